import { Capability } from '../src/core/Capability';
import { mStage, tips, uim } from '../src/core/live';
import { RadioButton, type RadioGroup } from '../src/engine/Button';
import { clock } from '../src/engine/clock';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { Input } from '../src/engine/Input';
import { List } from '../src/engine/List';
import { Scroller } from '../src/engine/Scroller';
import { AlertDlgManager } from '../src/ui/AlertDialog';
import { chosen, isIn, open, type Shown, takesTaps } from './check';
import { startGame } from './game';

/** Some windows bring new things to press for ever. */
const MOST = 1500;
/** What only a page can do. */
const PAGE_ONLY = /(window|document|location) is not defined/;

/** Everything that can be pressed: tabs come last, since they put others in the place of what is there. */
function pressables(): DisplayObject[] {
  const found: DisplayObject[] = [];
  const search = (object: DisplayObject) => {
    if (!object.visible || object instanceof Input || object.name.startsWith('btn_close')) return;
    if (takesTaps(object)) found.push(object);
    if (object instanceof Group && object.touchChildren) object.children.forEach(search);
  };
  for (const layer of mStage.children) if (layer instanceof Group) layer.children.forEach(search);
  return [...found.filter(one => !(one instanceof RadioButton)), ...found.filter(one => one instanceof RadioButton)];
}

/** Where a part stands, so that it is known again when its window opens anew. */
function pathOf(object: DisplayObject): string {
  const steps: string[] = [];
  for (let at: DisplayObject | null = object; at && at !== mStage; at = at.parent)
    steps.unshift(at.name || `${at.constructor.name}${at.parent instanceof List ? at.parent.getChildIndex(at) : ''}`);
  return steps.join('/');
}

/** The middle of a part in stage pixels; none when it is scrolled away or has no size. */
function middleOf(object: DisplayObject): { x: number; y: number } | null {
  const middle = object.localToGlobal(object.width / 2, object.height / 2);
  for (let at: DisplayObject | null = object.parent; at; at = at.parent)
    if ((at instanceof Scroller || at === mStage) && !at.contains(middle.x, middle.y)) return null;
  return object.width * object.height > 0 ? middle : null;
}

export function pass(frames: number): void {
  for (let frame = 0; frame < frames; frame++) {
    clock.advance(50, 50);
    mStage.settle(0);
  }
}

/** Opens one thing and each of its tabs, to look at all that shows or at the window of the tab. */
export function visit(name: Shown, see: (shown: DisplayObject, tab?: string) => void): void {
  const close = open(name);
  pass(6);
  see(mStage);
  for (const view of uim.open) {
    const { occupation } = view as { occupation?: RadioGroup | null };
    for (let at = 0; at < (occupation?.numRadioButtons ?? 0) && !view.disposed; at++) {
      const tab = occupation!.getRadioButtonAt(at);
      if (!tab || tab.selected || tab.disposed) continue;
      occupation!.choose(tab);
      pass(2);
      see(view as unknown as DisplayObject, `tab ${at}`);
    }
  }
  close();
  for (const { uiType } of uim.open) uim.hide(uiType);
  pass(3);
}

/** Opens one thing, presses everything in it once, as a finger would, and tells what went wrong. */
function press(name: Shown): string[] {
  const faults = new Set<string>();
  const { error } = console;
  console.error = (...parts: unknown[]) => void faults.add(parts.map(part => (part instanceof Error ? part.stack : part)).join(' '));
  const before = new Set(uim.open);
  const begin = () => {
    const close = open(name);
    pass(14);
    return { close, windows: new Set(uim.open) };
  };
  const done = new Set<string>();
  let shown = begin();
  try {
    for (let next = pressables()[0]; next && done.size < MOST; next = pressables().find(one => !done.has(pathOf(one)))!) {
      done.add(pathOf(next));
      const at = middleOf(next);
      if (!at || !isIn(mStage.touches.find(at.x, at.y), next)) continue;
      mStage.touches.tap(at.x, at.y);
      pass(1);
      AlertDlgManager.ins.destroy();
      tips.closeTip();
      for (const view of uim.open) if (!shown.windows.has(view)) uim.hide(view.uiType);
      if ([...shown.windows].every(view => uim.open.includes(view))) continue;
      shown.close();
      shown = begin();
    }
  } catch (fault) {
    faults.add(String((fault as Error).stack));
  }
  shown.close();
  for (const view of uim.open) if (!before.has(view)) uim.hide(view.uiType);
  pass(3);
  console.error = error;
  return [...faults].filter(fault => !PAGE_ONLY.test(fault));
}

/** The game on a phone that nobody sees, with the samples of all windows. */
export async function startOnPhone(): Promise<void> {
  clock.freeze();
  Capability.mobileUI = true;
  await startGame();
  import.meta.glob('./samples/*.ts', { eager: true });
}

/** Presses everything in all windows and scenes of the gallery, or in those whose names hold one of the words. */
export async function pressEverything(words: string[] = []): Promise<Record<Shown, string[]>> {
  await startOnPhone();
  return Object.fromEntries(
    chosen(words)
      .map(name => [name, press(name)] as const)
      .filter(([, faults]) => faults.length > 0),
  );
}
