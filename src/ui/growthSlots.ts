import type { Part } from '../engine/skin';

/**
 * Where things stand on a page that raises something: its picture on the left, what it gives now and on the next level on the
 * right, below a rule the cost on the left and the button on the right.
 */
export const PAGE = { w: 604, h: 484 };
export const STAGE = { w: 350, h: 400 };
const SIDE = 376;
const gains = { kind: 'longText', w: 204, pitch: 22 } as const;

export const slots = {
  stage: { source: 'ui:stage', ...STAGE, touch: false },
  /** A line over the picture. */
  title: { at: [0, 20], w: STAGE.w, align: 'center', size: 21, font: 'title', color: '#F4EAD3', stroke: 1.5 },
  side: { at: [SIDE - 14, 0], source: 'ui:inset', w: 242, h: STAGE.h },
  nowHeading: { at: [SIDE, 14], style: 'heading', text: '当前' },
  now: { at: [SIDE, 42], h: 150, ...gains },
  /** Both levels in one list, with an arrow from value to value. */
  gainsHeading: { at: [SIDE, 14], style: 'heading', text: '属性提升' },
  gains: { kind: 'gains', at: [SIDE, 48], w: 214, h: 310 },
  /** Beside the heading: from which level to which. */
  steps: { at: [SIDE + 84, 16], w: 130, align: 'right', style: 'strong' },
  nextHeading: { at: [SIDE, 206], style: 'heading', text: '下一级' },
  next: { at: [SIDE, 234], h: 154, ...gains },
  rule: { at: [0, 412], source: 'ui:rule', w: PAGE.w, h: 2 },
  button: { kind: 'button', at: [484, 432], look: 'main', text: '升 级', w: 120 },
} as const satisfies Record<string, Part>;
/** The heading of gains, a note beside it, and their rows, within a place. */
export const gainsIn = (x: number, y: number, w: number, h: number) =>
  ({
    heading: { ...slots.gainsHeading, at: [x, y] },
    note: { at: [x + 84, y + 1], w: w - 84, align: 'right', style: 'dim' },
    rows: { ...slots.gains, at: [x, y + 34], w, h: h - 34 },
  }) as const satisfies Record<string, Part>;
/** The chosen one of many things: large (its cell at 1.5 times its size), with its name, and its gains below. */
export const chosenIn = (x: number, y: number, w: number, h: number) =>
  ({
    item: { kind: 'item', at: [x + (w - 90) / 2, y], touch: false },
    name: { at: [x, y + 98], w, align: 'center', size: 19, font: 'title', color: '#FFF0C4' },
    ...gainsIn(x, y + 134, w, h - 134),
  }) as const satisfies Record<string, Part>;
/** What stands on the picture while the operator has no effect for it. */
export const SUBJECT = { at: [(STAGE.w - 160) / 2, 108], w: 160, h: 160, touch: false } as const;
/** A thing and how far it has come, in one line. */
export const titleLine = (title: string, rank: string): string => [title, rank].filter(Boolean).join(' · ');
/** From one level to the next one, where there is one. */
export const stepLine = (now: string | number, next: string | number | undefined): string =>
  next === undefined ? String(now) : `${now} › ${next}`;
export { costLine } from './item/UseConsumptionOb';

/** The cost line. */
export const COST = { x: 0, y: 438 };

/** Parts that are called alike and have a number: `numbered('star', [1, 2], i => …)` gives star1 and star2. */
export const numbered = <const Name extends string, const N extends number, const Look extends Part>(
  name: Name,
  numbers: readonly N[],
  look: (number: N) => Look,
) => Object.fromEntries(numbers.map(number => [name + number, look(number)])) as Record<`${Name}${N}`, Look>;
