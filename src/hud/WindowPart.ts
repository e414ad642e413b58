/**
 * One concern of a window of the home screen, with the skin parts that it needs. It wires its controls when it is made;
 * what it takes through the window is given back by the window.
 */
export interface WindowPart {
  /** What it does on notifications of the stores that the window watches. */
  readonly hears?: Readonly<Record<number, (data: never) => void>>;
  /** Brings everything in line with the stores: when the window opens, and as often as it is shown again. */
  refr?(): void;
  onResize?(width: number, height: number): void;
  dispose?(): void;
}

/** Several notifications with the same answer. */
export const onEach = (ids: readonly number[], run: (data: never) => void): Record<number, (data: never) => void> =>
  Object.fromEntries(ids.map(id => [id, run]));
