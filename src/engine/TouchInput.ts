import { clock } from './clock';
import type { DisplayObject, Point } from './DisplayObject';
import { type Events, Touch } from './events';
import { isIn, reach } from './reach';
import type { Stage } from './Stage';

/** No page is busy for longer: some web views date events by another clock, or not at all. */
const BUSY = 5000;
/** Milliseconds for which the page was too busy to hear of something. */
export const lateness = ({ timeStamp }: Event): number => {
  const late = performance.now() - timeStamp;
  return late > 0 && late < BUSY ? late : 0;
};

/** Keys lie beside the screen, far from each other. */
const BESIDE = 1000;

/** A tap of a finger, or of a key that does the same. */
export interface Tap {
  /** Where the finger is; a key has a place of its own. */
  readonly x: number;
  readonly y: number;
  /** What it would touch in some place now; a key always touches its control. */
  find(place: Point): DisplayObject;
  send(target: DisplayObject): void;
}
export interface TakesTaps {
  /** Whether a touch still belongs to the one before. */
  isEcho(tap: Tap): boolean;
  /** Lets a tap count, at once, later or not at all. */
  take(tap: Tap): void;
}

type TouchKind = { [K in keyof Events]: Events[K] extends Touch ? K : never }[keyof Events];

/** Turns the page's pointer, wheel and key events into events of the tree. */
export class TouchInput {
  /** Where the mouse or the last finger is, in stage pixels. */
  x = 0;
  y = 0;
  /** The finger that was felt last. */
  finger = 0;
  /** When something was touched or let go last. The game may hear of it later. */
  at = 0;
  /** How many touches have begun. */
  begun = 0;
  /** The mouse button that is or was last pressed: 0 left, 2 right; -1 for a finger. */
  button = -1;
  /** Replaceable: without it each tap counts. */
  taps: TakesTaps = { isEcho: () => false, take: tap => tap.send(tap.find(tap)) };
  /** By finger: the object where the touch began. */
  private readonly held = new Map<number, DisplayObject>();
  private over: DisplayObject | null = null;

  constructor(private readonly stage: Stage) {}

  listen(canvas: HTMLCanvasElement): void {
    const { stage } = this;
    const at = (event: PointerEvent | WheelEvent) => stage.fromPage(event.clientX, event.clientY);
    canvas.addEventListener('pointerdown', event => {
      if (event.button > 2) return; // a mouse has keys for back and forward: they press nothing here
      canvas.setPointerCapture(event.pointerId);
      this.button = event.pointerType === 'mouse' ? event.button : -1;
      const { x, y } = at(event);
      this.begin(event.pointerId, x, y, lateness(event));
      // Keys are for the game while the mouse is held. A finger leaves the field when it lets go: the keyboard would move the page below it.
      if (this.button >= 0) stage.field?.leave();
    });
    // After a finger browsers tell of a mouse, where the page was before the tap. It would take the cursor from the field that was tapped.
    canvas.addEventListener('mousedown', event => this.button < 0 && event.preventDefault());
    canvas.addEventListener('pointermove', event => {
      const { x, y } = at(event);
      if (this.held.has(event.pointerId)) this.move(event.pointerId, x, y);
      else if (event.pointerType === 'mouse') this.hover(x, y);
    });
    // The mouse is over another window now: what it had opened here would stay.
    canvas.addEventListener('pointerleave', () => this.forget(stage));
    canvas.addEventListener('pointerup', event => {
      const { x, y } = at(event);
      stage.field?.leave();
      this.end(event.pointerId, x, y, lateness(event));
      stage.letGo();
    });
    canvas.addEventListener('pointercancel', event => {
      this.cancel(event.pointerId);
      stage.letGo();
    });
    canvas.addEventListener('contextmenu', event => event.preventDefault());
    // After Ctrl+A Firefox would drag a picture of the page, and nothing in it.
    canvas.addEventListener('dragstart', event => event.preventDefault());
    canvas.addEventListener(
      'wheel',
      event => {
        event.preventDefault();
        const { x, y } = at(event);
        this.send('wheel', 0, x, y, this.find(x, y), event.deltaY);
      },
      { passive: false },
    );
    addEventListener('keydown', event => {
      if (event.key === 'Tab' && !event.ctrlKey) event.preventDefault(); // it would leave the page, and the browser's buttons would get the next keys
      if (['/', "'"].includes(event.key) && event.target === document.body) event.preventDefault(); // Firefox would search the page for the next keys
      if (!stage.typing) stage.emit('keyDown', event);
    });
    // A key may be let go in a field that has got the cursor meanwhile.
    addEventListener('keyup', event => stage.emit('keyUp', event));
    // Another page hears the end of what is held now.
    addEventListener('blur', () => {
      for (const id of [...this.held.keys()]) this.cancel(id);
      stage.emit('keyUp', new KeyboardEvent('keyup'));
      stage.letGo();
    });
  }

  /** The object that takes a touch at a stage point; the stage itself where there is none. */
  find(x: number, y: number): DisplayObject {
    return reach(this.stage, x, y);
  }

  begin(id: number, x: number, y: number, late = 0): void {
    this.at = clock.now - late;
    if (this.taps.isEcho(this.tapAt(id, x, y))) return;
    const target = this.find(x, y);
    this.held.set(id, target);
    this.begun++;
    this.send('begin', id, x, y, target);
  }

  /** Moves are told to the object where the touch began, so that a drag never loses its finger. */
  move(id: number, x: number, y: number): void {
    const target = this.held.get(id);
    if (target) this.send('move', id, x, y, target);
  }

  end(id: number, x: number, y: number, late = 0): void {
    this.at = clock.now - late;
    const target = this.held.get(id);
    if (!target) return;
    const inside = this.find(x, y) === target;
    this.send('end', id, x, y, target);
    // Whoever heard the end may have taken the touch for something else, or away what was touched.
    const isLeft = this.held.get(id) === target && target.canBeSeen;
    this.held.delete(id);
    if (isLeft && inside) this.taps.take(this.tapAt(id, x, y));
    else if (isLeft) this.send('outside', id, x, y, target);
  }

  /** The touch becomes something else (a scroll, a drag): its object hears `cancel` and no tap. */
  cancel(id: number, next?: DisplayObject): void {
    const target = this.held.get(id);
    if (!target) return;
    if (next) {
      this.held.set(id, next);
      this.stage.field?.leave(); // it may move with what is dragged
    } else this.held.delete(id);
    this.send('cancel', id, this.x, this.y, target);
  }

  private tapAt(id: number, x: number, y: number): Tap {
    return { x, y, find: at => this.find(at.x, at.y), send: target => this.send('tap', id, x, y, target) };
  }

  /** Taps a control in its middle without a finger, as a key does; or does what else the key is for. */
  press(control: DisplayObject, key = 0, late = 0, act?: () => void): void {
    const { x, y } = control.localToGlobal(control.width / 2, control.height / 2);
    const send = act ?? (() => control.emit('tap', new Touch('tap', 0, x, y, control)));
    const tap: Tap = { x: -BESIDE * (key + 1), y: 0, find: () => control, send };
    this.at = clock.now - late;
    if (!this.taps.isEcho(tap)) this.taps.take(tap);
  }

  /** One whole tap, as tests do it. */
  tap(x: number, y: number): void {
    this.begin(1, x, y);
    this.end(1, x, y);
  }

  /** A finger or the mouse touches something. */
  get holds(): boolean {
    return this.held.size > 0;
  }

  /** Whether one touches something in a thing. */
  isOn(thing: DisplayObject): boolean {
    return [...this.held.values()].some(one => isIn(one, thing));
  }

  /** The mouse moves, and no button is held. */
  hover(x: number, y: number): void {
    const target = this.find(x, y);
    this.x = x;
    this.y = y;
    if (target === this.over) return;
    if (this.over && !this.over.disposed) this.send('out', 0, x, y, this.over);
    this.over = target;
    this.send('over', 0, x, y, target);
    this.showPointer();
  }

  /** A thing shows something else from now on: the mouse hasn't been over that yet. */
  forget(thing: DisplayObject): void {
    if (!this.over || !isIn(this.over, thing)) return;
    this.send('out', 0, this.x, this.y, this.over);
    this.over = null;
  }

  /** What the mouse is over; none while it is held or where there is none. */
  get hovered(): DisplayObject | null {
    return this.held.size || this.over?.disposed ? null : this.over;
  }

  /** The pointer tells what a click would do. */
  showPointer(): void {
    let kind = '';
    for (let at = this.over; at && !kind; at = at.parent) kind = at.mouseShape;
    if (this.stage.canvas) this.stage.canvas.style.cursor = kind;
  }

  /** Tells the target and then its parents, until one stops it. */
  private send(type: TouchKind, id: number, x: number, y: number, target: DisplayObject, delta = 0): void {
    this.x = x;
    this.y = y;
    this.finger = id;
    const touch = new Touch(type, id, x, y, target, delta);
    for (let at: DisplayObject | null = target; at && !touch.stopped; at = at.parent) {
      touch.currentTarget = at;
      at.emit(type, touch);
    }
  }
}
