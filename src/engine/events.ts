import type { DisplayObject } from './DisplayObject';

/** One finger (or the mouse) on its way through the tree. */
export class Touch {
  /** The object under the finger, and the one whose listener is being called. */
  currentTarget: DisplayObject;
  stopped = false;

  constructor(
    readonly type: keyof Events,
    /** Tells two thumbs apart. */
    readonly id: number,
    readonly stageX: number,
    readonly stageY: number,
    readonly target: DisplayObject,
    /** Wheel: how far, in pixels. */
    readonly delta = 0,
  ) {
    this.currentTarget = target;
  }

  /** The event ends here: parents hear nothing of it. */
  stop(): void {
    this.stopped = true;
  }
}

/** Every event of the engine with what its listeners get. */
export interface Events {
  begin: Touch;
  move: Touch;
  end: Touch;
  /** The touch ended somewhere else than it began: told to the object where it began. */
  outside: Touch;
  cancel: Touch;
  /** Begin and end on the same object. */
  tap: Touch;
  /** The mouse came over the object or left it. */
  over: Touch;
  out: Touch;
  wheel: Touch;
  added: undefined;
  removed: undefined;
  resize: undefined;
  /** The player changed a value: never raised for a change by code. */
  change: unknown;
  /** A picture is there, a clip has played to its end, a text was entered. */
  complete: unknown;
  itemTap: { item: unknown; index: number; cell: DisplayObject };
  /** A list has made or refilled its cells. */
  drawn: undefined;
  scroll: undefined;
  scrollEnd: undefined;
  focus: undefined;
  blur: undefined;
  /** A link in a rich text was tapped. */
  link: { href: string; touch: Touch };
  activate: undefined;
  deactivate: undefined;
  keyDown: KeyboardEvent;
  keyUp: KeyboardEvent;
}

type Listener = { run: (event: never) => void; owner: object | undefined; once: boolean };

/** Something that others listen to. */
export class Emitter {
  /** What its listeners get: who knows more than `Events` says so here. */
  declare readonly heard: Events;
  private listeners: Map<keyof Events, Listener[]> | null = null;

  /** Calls `run` (with `owner` as `this`) at every event of the type. The same pair counts once. */
  on<K extends keyof Events>(type: K, run: (event: this['heard'][K]) => void, owner?: object): this {
    return this.add(type, { run, owner, once: false });
  }

  once<K extends keyof Events>(type: K, run: (event: this['heard'][K]) => void, owner?: object): this {
    return this.add(type, { run, owner, once: true });
  }

  /** Takes back one listener, or without `run` all of the type. */
  off<K extends keyof Events>(type: K, run?: (event: this['heard'][K]) => void, owner?: object): this {
    const list = this.listeners?.get(type);
    if (list) this.listeners?.set(type, run ? list.filter(one => one.run !== run || one.owner !== owner) : []);
    return this;
  }

  /** Calls the listeners at once. One that throws does not stop the others. */
  emit<K extends keyof Events>(type: K, event: Events[K]): void {
    for (const listener of this.listeners?.get(type) ?? []) {
      if (listener.once) this.off(type, listener.run as (event: Events[K]) => void, listener.owner);
      try {
        listener.run.call(listener.owner, event as never);
      } catch (error) {
        console.error(`listener of "${type}" failed:`, error);
      }
    }
  }

  /** Whether more than so many listen to a type of event. */
  hears(type: keyof Events, others = 0): boolean {
    return (this.listeners?.get(type)?.length ?? 0) > others;
  }

  protected dropListeners(): void {
    this.listeners = null;
  }

  private add(type: keyof Events, listener: Listener): this {
    this.listeners ??= new Map();
    const list = this.listeners.get(type) ?? [];
    if (!list.some(one => one.run === listener.run && one.owner === listener.owner)) this.listeners.set(type, [...list, listener]);
    return this;
  }
}
