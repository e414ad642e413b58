/** How fast things move on their way: all run from 0 to 1. */
const EASES = {
  line: (t: number) => t,
  /** For what comes. */
  out: (t: number) => 1 - (1 - t) ** 3,
  /** For what goes. */
  in: (t: number) => t ** 2,
  /** For what settles: it comes 5 % too far, then back. */
  back: (t: number) => 1 + 2.4 * (t - 1) ** 3 + 1.4 * (t - 1) ** 2,
  /** For a hop: up and down again. */
  arc: (t: number) => 4 * t * (1 - t),
} as const;

/** Moves one value from one number to another between two moments, in milliseconds. */
export type Track = readonly [value: string, from: number, to: number, start: number, end: number, ease: keyof typeof EASES];

/**
 * Every motion of the interface. The effect of a tap happens at 0 ms, the motion only shows it: nothing that moves takes touches,
 * and a second tap ends the motion at once.
 */
const MOTIONS = {
  /** A window opens: backdrop, window, then the lamp behind its title. */
  open: [
    ['veil', 0, 1, 0, 120, 'out'],
    ['alpha', 0, 1, 0, 80, 'out'],
    ['scale', 0.9, 1, 0, 180, 'back'],
    ['lamp', 0, 1, 60, 200, 'out'],
  ],
  close: [
    ['alpha', 1, 0, 0, 100, 'in'],
    ['scale', 1, 0.96, 0, 100, 'in'],
    ['veil', 1, 0, 0, 100, 'in'],
  ],
  /** The finger is on a button. */
  press: [
    ['scale', 1, 0.95, 0, 60, 'out'],
    ['shade', 0, 0.16, 0, 60, 'out'],
  ],
  /** The finger has left it. */
  release: [
    ['scale', 0.95, 1, 0, 80, 'back'],
    ['shade', 0.16, 0, 0, 60, 'out'],
  ],
  /** The light moves to the chosen tab. */
  tab: [['light', 0, 1, 0, 90, 'out']],
  /** A reward is claimed: the icon flies to the bag, the row gets its seal. Of many the first five fly, 40 ms apart. */
  claim: [
    ['flash', 1, 0, 0, 140, 'out'],
    ['fly', 0, 1, 20, 340, 'in'],
    ['hop', 0, 22, 20, 340, 'arc'],
    ['seal', 1.7, 1, 120, 240, 'out'],
    ['sealAlpha', 0, 1, 120, 180, 'line'],
    ['row', 1, 0.6, 200, 320, 'out'],
    ['bag', 0, 3, 320, 380, 'arc'],
  ],
  /** A number counts up to its new value. */
  count: [['value', 0, 1, 0, 300, 'out']],
  /** A notice line comes from 8 px below, stays and goes. */
  notice: [
    ['alpha', 0, 1, 0, 120, 'out'],
    ['below', 8, 0, 0, 120, 'out'],
    ['alpha', 1, 0, 1720, 1920, 'out'],
  ],
  /** Celebration of a new level; play goes on meanwhile. */
  level: [
    ['pillar', 0, 1, 0, 220, 'out'],
    ['ring', 0, 1, 0, 400, 'out'],
    ['word', 1.7, 1, 140, 320, 'back'],
    ['wordAlpha', 0, 1, 140, 240, 'line'],
    ['sparks', 0, 1, 200, 1500, 'out'],
    ['pillar', 1, 0, 900, 1500, 'in'],
    ['wordAlpha', 1, 0, 1200, 1500, 'in'],
  ],
  /** Celebration of a rare drop; it can be picked up from the start. */
  drop: [
    ['fly', 0, 1, 0, 280, 'line'],
    ['hop', 0, 66, 0, 280, 'arc'],
    ['bounce', 0, 1, 280, 400, 'arc'],
    ['ring', 0, 1, 280, 640, 'out'],
    ['beam', 0, 1, 280, 460, 'out'],
    ['name', 0, 1, 360, 460, 'line'],
  ],
} as const satisfies Record<string, readonly Track[]>;

export type Motion = keyof typeof MOTIONS;

/** Endless motions: the length of one round and how far the value swings. */
export const LOOPS = {
  /** The red dot grows, where its window asks for it. */
  dot: { ms: 900, from: 1, to: 1.12 },
  /** The light of a lamp. */
  lamp: { ms: 2400, from: 0.92, to: 1.08 },
  /** A drop on the ground bobs, in pixels. */
  drop: { ms: 1200, from: 0, to: 2 },
  /** A portal turns, in turns. */
  portal: { ms: 6000, from: 0, to: 1 },
  /** The two lights that run round the cell of a rare item, in turns. */
  quality: { ms: 1600, from: 0, to: 1 },
} as const;

/** What a motion moves. */
export type Moved<M extends Motion> = (typeof MOTIONS)[M][number][0];

/** All values of a motion at a moment. A value with several tracks follows the last one that has begun. */
export function motionAt<M extends Motion>(motion: M, ms: number): Record<Moved<M>, number> {
  const values: Partial<Record<string, number>> = {};
  for (const [value, from, to, start, end, ease] of MOTIONS[motion] as readonly Track[]) {
    if (value in values && ms < start) continue;
    const t = Math.max(0, Math.min(1, (ms - start) / (end - start)));
    values[value] = from + (to - from) * EASES[ease](t);
  }
  return values as Record<Moved<M>, number>;
}

/** How long a motion takes. */
export const lengthOf = (motion: Motion): number => Math.max(...MOTIONS[motion].map(track => track[4]));
