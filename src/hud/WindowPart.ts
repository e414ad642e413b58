import type { Answers, Teller } from '../core/Ears';
import type { NewsId } from '../core/Subject';
import type { UIBase } from '../ui/UIBase';

/**
 * One concern of a window of the home screen, with the skin parts that it needs. It wires its controls when it is made;
 * what it takes through the window is given back by the window.
 */
export interface WindowPart {
  /** What it does when stores tell something. */
  readonly hears?: readonly Hearing[];
  /** Brings everything in line with the stores: when the window opens, and as often as it is shown again. */
  refr?(): void;
  onResize?(width: number, height: number): void;
  dispose?(): void;
}

declare module '../core/features' {
  interface Contributions {
    /** What features add to the home screen: to its frame, or to the bar at its lower edge. */
    frameParts: Record<string, new (frame: UIBase) => WindowPart>;
    barParts: Record<string, new (bar: UIBase) => WindowPart>;
  }
}

type Hearing = (window: UIBase) => void;

/** Answers to a store, by the names of its news. */
export const from =
  <Name extends NewsId, Told>(store: Teller<Name, Told>, answers: Answers<Name, Told>): Hearing =>
  window =>
    window.hear(store, answers);

/** Several news with the same answer. */
export const onEach = <const Name extends string, Data = unknown>(names: readonly Name[], run: (data: Data) => void) =>
  Object.fromEntries(names.map(name => [name, run])) as Record<Name, (data: NoInfer<Data>) => void>;
