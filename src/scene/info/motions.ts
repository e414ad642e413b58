import { type Ease, ease, tween } from '../../engine/tween';
import type { DamageRow, Lane } from '../rows';
import type { BloodMovie } from './BloodMovie';

/** One part of a flight: where it leads from the start, the size and alpha at its end, milliseconds and curve. */
type Step = readonly [x: number, y: number, scale: number, alpha: number, ms: number, curve?: Ease];

interface Motion {
  /** Where and how it begins. */
  from: readonly [x: number, y: number, scale: number];
  /** How far chance may move the start. */
  spread?: readonly [x: number, y: number];
  /** So many milliseconds pass before it is seen. */
  delay?: number;
  steps: readonly Step[];
}

const { circ, sine } = ease;

/** Flights that are the same for every number of a kind, by the `performance` of its row. */
const MOTIONS: Readonly<Record<number, Motion>> = {
  /** A combined attack. */
  2: {
    from: [0, 30, 0.1],
    spread: [100, 100],
    steps: [
      [100, -10, 1.2, 1, 80, circ.inOut],
      [100, -10, 1.2, 1, 300, circ.inOut],
      [100, -10, 1.2, 0.6, 200, sine.in],
      [100, -10, 1.2, 0.6, 100],
      [120, -30, 1.2, 0, 1000],
      [120, -30, 1.2, 0, 1200, sine.in],
    ],
  },
  /** A plain hit pops up, settles and drifts down to the left. */
  3: {
    from: [90, 30, 1.2],
    steps: [
      [0, 0, 0.4, 1, 60, circ.inOut],
      [0, 0, 0.75, 1, 80, circ.inOut],
      [0, 0, 0.6, 0.9, 80, sine.in],
      [0, 0, 0.6, 0.9, 100],
      [-18, 10, 0.6, 0.6, 600],
      [-20, 13, 0.6, 0.5, 200],
      [-23, 16, 0.6, 0.4, 400],
      [-30, 20, 0.6, 0, 400],
      [-30, 10, 0.6, 0, 720, sine.in],
    ],
  },
  /** A critical or lucky hit. */
  4: {
    from: [0, 40, 0.1],
    steps: [
      [100, -10, 0.8, 1, 80, circ.inOut],
      [100, -10, 0.8, 1, 200, circ.inOut],
      [100, -10, 0.8, 0.6, 200, sine.in],
      [100, -10, 0.8, 0.6, 100],
      [120, 10, 0.6, 0, 1000],
      [120, 10, 0.1, 0, 1200, sine.in],
    ],
  },
  /** What one suffers rises, stays and fades. */
  5: {
    from: [0, -15, 1.3],
    steps: [
      [0, -65, 1.3, 1, 600],
      [0, -65, 1.3, 1, 200],
      [0, -65, 1.3, 0, 200],
    ],
  },
  6: {
    from: [0, -20, 1],
    steps: [
      [0, -100, 1, 1, 250],
      [0, -100, 1, 1, 300],
      [0, -100, 1, 0, 500],
    ],
  },
};

const NOWHERE: Lane = [0, 0, 0];

/** The way that a row itself describes: to its stop, a rest there, and on to its end; or straight to the end. */
function wayOf(row: DamageRow, lane: number, stops: boolean): Motion {
  const at = row.startarr?.length === 3 ? lane : 0;
  const [startX, startY, rise] = row.startarr?.[at] ?? NOWHERE;
  const [stopX, stopY, rest] = row.stoparr?.[at] ?? NOWHERE;
  const [endX, endY, fade] = row.endarr?.[at] ?? NOWHERE;
  const far = Math.random() > 0.5;
  const asideX = ((far ? row.random_x_max : row.random_x_min) ?? 0) * Math.random();
  const asideY = ((far ? row.random_y_max : row.random_y_min) ?? 0) * Math.random();
  const from = [startX, startY, 1] as const;
  const stop = [stopX + asideX, stopY + asideY] as const;
  const end = [endX + asideX, endY + asideY, 1, 0] as const;
  if (!stops) return { from, steps: [[...end, rise, sine.in]] };
  return {
    from,
    delay: row.delay,
    steps: [
      [...stop, row.scaling / 100, 1, rise, sine.in],
      [...stop, 1, 1, 50, sine.in],
      [...stop, 1, 1, rest],
      [...end, fade, sine.in],
    ],
  };
}

/** Lets a number fly from a point as its row wants it; `size` makes it smaller in windows. */
export function fly(movie: BloodMovie, row: DamageRow, x: number, y: number, lane = 0, size = 1, performance = row.performance): void {
  const { from, spread = [0, 0], delay, steps } = MOTIONS[performance] ?? wayOf(row, lane, performance === 0);
  const big = (row.enlarge / 100) * size;
  const x0 = x + from[0] + (Math.random() - 0.5) * spread[0];
  const y0 = y + from[1] - Math.random() * spread[1];
  Object.assign(movie, { x: x0, y: y0, scale: from[2] * big, alpha: 1 });
  const chain = tween<BloodMovie>(movie);
  if (delay) {
    movie.visible = false;
    chain.wait(delay).set({ visible: true });
  }
  for (const [dx, dy, scale, alpha, ms, curve] of steps) chain.to({ x: x0 + dx, y: y0 + dy, scale: scale * big, alpha }, ms, curve);
  chain.call(() => movie.recycle());
}
