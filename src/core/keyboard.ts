import type { DisplayObject } from '../engine/DisplayObject';
import { lateness } from '../engine/TouchInput';
import { mStage } from './live';

/** Numbers of the keys that the desktop layout knows. */
// biome-ignore format: a list, in lines that belong together
export const PcKeyCode = {
  A: 65, B: 66, C: 67, D: 68, E: 69, F: 70, G: 71, H: 72, I: 73, J: 74, K: 75, L: 76, M: 77,
  N: 78, O: 79, P: 80, Q: 81, R: 82, S: 83, T: 84, U: 85, V: 86, W: 87, X: 88, Y: 89, Z: 90,
  NUMBER_0: 48, NUMBER_1: 49, NUMBER_2: 50, NUMBER_3: 51, NUMBER_4: 52, NUMBER_5: 53,
  NUMBER_6: 54, NUMBER_7: 55, NUMBER_8: 56, NUMBER_9: 57,
  F1: 112, F2: 113, F3: 114, F4: 115, F5: 116, F6: 117, F7: 118, F8: 119, F9: 120, F10: 121, F11: 122, F12: 123,
  LEFT: 37, UP: 38, RIGHT: 39, DOWN: 40,
  TAB: 9,
  ENTER: 13,
  ESCAPE: 27,
  SPACE: 32,
  HOME: 36,
  SEMICOLON: 186,
  EQUAL: 187,
  MINUS: 189,

  /** What stands on the key. */
  getStrByCode(code: number): string {
    const name = Object.entries(PcKeyCode).find(([, value]) => value === code)?.[0] ?? '';
    return SIGNS[name] ?? name.replace('NUMBER_', '');
  },
};

const SIGNS: Record<string, string> = { SEMICOLON: ';', EQUAL: '=', MINUS: '-', ESCAPE: 'Esc', ENTER: 'Enter', SPACE: 'Space', TAB: 'Tab' };

export const PcKeyBoardEvent = { PCKeyDown: 'keyDown', PCKeyUp: 'keyUp' } as const;
type KeyEvent = (typeof PcKeyBoardEvent)[keyof typeof PcKeyBoardEvent];

/** Keys that only change what the mouse does are heard by all. A text that is being typed keeps its keys. */
export const PcKeyBoardManager = {
  on(event: KeyEvent, run: (key: KeyboardEvent) => void, owner?: object): void {
    mStage.on(event, run, owner);
  },
  off(event: KeyEvent, run: (key: KeyboardEvent) => void, owner?: object): void {
    mStage.off(event, run, owner);
  },
};

/** A key that was pressed, by the numbers of `PcKeyCode` in every browser. */
export interface Key extends Pick<KeyboardEvent, 'key' | 'keyCode' | 'altKey' | 'repeat'> {
  /** It ends what was typed in a field. */
  typed: boolean;
}
/** Hears a key; true when it has used it. */
type Taker = (key: Key) => unknown;

/** Firefox has numbers of its own for these. */
const OTHERS: Readonly<Record<number, number>> = { 59: PcKeyCode.SEMICOLON, 61: PcKeyCode.EQUAL, 173: PcKeyCode.MINUS };

/** From the stage down to a view: what is drawn later lies in front. */
export function path(view: DisplayObject): number[] {
  const steps: number[] = [];
  for (let at = view; at.parent; at = at.parent) steps.unshift(at.parent.getChildIndex(at));
  return steps;
}
export function inFront(one: number[], other: number[]): number {
  const at = one.findIndex((step, depth) => step !== other[depth]);
  return at < 0 ? 1 : (other[at] ?? -1) - one[at]!;
}

/**
 * The owner of the keys: each goes to the view that lies in front of all others, then to the next one behind it, until one has used it.
 * Keys together with Ctrl, Alt or Meta are the browser's, but for Alt+X.
 */
class Keyboard {
  private readonly takers = new Map<DisplayObject, Taker>();
  private last = 0;
  /** By how much the page has heard of it late. */
  private late = 0;

  /** A view hears keys as long as it lives. */
  take(view: DisplayObject, run: Taker): void {
    mStage.on('keyDown', this.press, this);
    this.takers.set(view, run);
  }

  /** A key that does what a tap on a control does, while the control is there. */
  bind(control: DisplayObject, keyCode: number): void {
    this.take(control, key => key.keyCode === keyCode && (key.repeat || this.tap(control)));
  }

  /** Presses a control as a finger on its middle would, or does what else the key is for. False when it can't be seen. */
  tap(control: DisplayObject, act?: () => void): boolean {
    for (let at: DisplayObject | null = control; at; at = at.parent) if (!at.visible) return false;
    mStage.touches.press(control, this.last, this.late, act);
    return true;
  }

  private press(event: KeyboardEvent): void {
    const { key, altKey, ctrlKey, metaKey, repeat } = event;
    const keyCode = OTHERS[event.keyCode] ?? event.keyCode;
    if (ctrlKey || metaKey || (altKey && keyCode !== PcKeyCode.X)) return;
    const typed = (event.target as Partial<Element> | null)?.tagName === 'INPUT';
    this.last = keyCode;
    this.late = lateness(event);
    for (const view of this.takers.keys()) if (view.disposed) this.takers.delete(view);
    const views = [...this.takers].filter(([{ stage }]) => stage).map(([view, run]) => ({ run, at: path(view) }));
    for (const { run } of views.sort((one, other) => inFront(one.at, other.at)))
      if (run({ key, keyCode, altKey, repeat, typed })) return event.preventDefault?.();
  }
}
export const keyboard = new Keyboard();
