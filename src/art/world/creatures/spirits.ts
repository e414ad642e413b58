/*
 * Builds two creatures, each as a list of parts computed from the action, the time `t` and the
 * three skin colours. Solid parts are made of balls given as x, y, z and radius, while the free
 * parts draw straight onto the canvas after `view.at` has projected their points. The lantern
 * sends its points, the face included, through one shared move. The treant instead adds its sway
 * point by point, so that its feet can stay where they are.
 */
import type { Canvas } from '../../brush';
import { fill, glow, line, round } from '../../brush';
import { mix } from '../../palette';
import type { Move, Part, View } from '../parts';
import { band, both, by, free, frontOnly, hull, INK, lights, oval, TAU, wave } from '../parts';
import type { Creature } from './creature';
import { lunge, whenMoving } from './creature';

/** A lantern spirit: a grinning paper lamp with a flame for a tail. */
export const lantern: Creature = {
  scale: 0.98,
  parts(action, t, [main, light, lit]) {
    const s = wave(t);
    // Body, arms, flame and face all take this one move, so they bob and lunge together; a part
    // added without `at` would stay behind.
    const at = by(0, 6 + s * 3, lunge(action, t, 18));
    const red = mix(main, '#E2553A', 0.6);
    // The two body balls span heights 21 to 60, and the rims sit at 57.5 and 23.5, just inside
    // those ends. The test against 40 gives the upper rim 8 and the lower one -2. Lower points of
    // the flame swing further, so the tail whips.
    return [
      hull(red, 0, at([0, 43, 0, 17]), at([0, 38, 0, 17])),
      ...[57.5, 23.5].map(y => hull(light, y > 40 ? 8 : -2, at([-7, y, 0, 3.4]), at([7, y, 0, 3.4]), at([0, y, 5, 3.4]))),
      ...both(k => band(light, -1, at([16 * k, 36, 0, 2.6]), at([25 * k, 34 + s * 2, 4, 2.4]), at([31 * k, 44 + s * 5, 6, 2.6]))),
      band(light, 0, at([0, 60, 0, 1.6]), at([0, 66, 0, 1.4]), at([4, 70, 0, 1.2])),
      band(lit, -4, at([0, 20, 0, 3]), at([s * 4, 11, -3, 4.4]), at([s * 6, 3, -4, 0.8])),
      free(24, at([0, 40, 0]), (g, view) => drawLampFace(g, view, at)),
    ];
  },
};

const SOOT = '#2A100A';

/** Light from inside, the ribs of the lamp, a jagged grin. */
function drawLampFace(g: Canvas, view: View, at: Move): void {
  const [x, y] = view.at(at([0, 40, 0]));
  glow(g, x, y, 17, '#FFE28A', 0.8);
  const ribs = new Path2D();
  for (const r of [5.5, 12]) {
    // Starts a new subpath where the ellipse begins; otherwise a straight stroke would join the
    // inner rib to the outer one.
    ribs.moveTo(x + r, y);
    ribs.ellipse(x, y, r, 18, 0, 0, TAU);
  }
  line(g, ribs, 'rgba(60,18,10,.4)', 1.3);
  // Glow and ribs show from every side, but the mouth and eyes only while the front is turned to
  // the viewer.
  if (view.toward(0, 1) < 0) return;
  const [u, v] = view.at(at([0, 34, 16]));
  line(g, new Path2D(`M${u - 7} ${v - 2}l3 4l4 -3l4 3l3 -4`), SOOT, 2.4);
  // Each eye is projected by itself, so their distance changes as the lamp turns.
  for (const k of [-6, 6]) {
    const [ex, ey] = view.at(at([k, 43, 15]));
    oval(g, ex, ey, 2.8, 3.2, SOOT);
  }
}

const LEAVES = ['#3E6B4C', '#5B8C5A', '#8FB56A'] as const;
/** Clumps of leaves: x, y, z, radius, and which of the three greens. */
const CROWN = [
  [0, 56, -10, 15, 0],
  [17, 54, -2, 12, 0],
  [-17, 55, -2, 12, 0],
  [0, 58, 8, 13, 1],
  [11, 66, -3, 12, 1],
  [-11, 67, -2, 12, 1],
  [0, 74, 0, 11, 2],
] as const;
/**
 * Serves both the roots and the balls of each leaf clump: five steps of 1.257 radians make one
 * full turn.
 */
const FIVE = [0, 1, 2, 3, 4] as const;

/** A tree spirit: a crown of leaves, a hollow face, and a lantern that it took from a traveller. */
export const treant: Creature = {
  scale: 0.92,
  shadow: 26,
  parts(action, t, [main, , lit]) {
    const s = wave(t);
    const j = lunge(action, t, 12);
    const bark = mix(main, '#6A4A34', 0.75);
    // The trunk's top and the face move by this amount and the crown by twice as much, so the tree
    // bends from a fixed foot.
    const sway = s * 1.5;
    const step = whenMoving(action, 4) * s;
    // Three fingers start inside the end of the arm and taper outwards. With `k` 1, `high` 0 and
    // no lunge, the finger for `f` 6 ends at 40, 27, 19. One arm gets the lunge as its height too,
    // so it rises as it reaches out.
    const arm = (k: 1 | -1, high: number): Part[] => [
      band(bark, 2, [8 * k, 34, 0, 5], [22 * k, 38 + high, 5 + j, 3.8], [31 * k, 30 + high, 12 + j, 3]),
      ...[-4, 1, 6].map(f =>
        band(
          bark,
          2.2,
          [30 * k, 31 + high, 11 + j, 2],
          [(34 + f * 0.5) * k, 25 + high + f, 16 + j, 1.6],
          [(34 + f) * k, 18 + high + f * 1.5, 19 + j, 0.7],
        ),
      ),
    ];
    return [
      ...FIVE.map(i => {
        const [x, z] = [Math.sin(i * 1.257 + 0.5), Math.cos(i * 1.257 + 0.5)];
        return band(bark, 0, [0, 12, 0, 7], [x * 13, 5, z * 13, 4], [x * 23, 2, z * 21 + (i % 2 ? step : -step), 1]);
      }),
      hull(bark, 1, [0, 10, 0, 11], [sway, 46, 0, 10]),
      ...arm(1, j),
      ...arm(-1, -2),
      ...CROWN.map(([x, y, z, r, green]) =>
        hull(
          LEAVES[green],
          4 + green,
          ...FIVE.map(i => [x + sway * 2 + Math.sin(i * 1.257) * r * 0.5, y, z + Math.cos(i * 1.257) * r * 0.6, r * 0.66] as const),
        ),
      ),
      frontOnly(hull('#20140F', 12, [sway, 26, 10, 3.4], [sway, 22, 10.5, 4.6])),
      lights(lit, 30, [5 + sway, 36, 10, 3], [-5 + sway, 36, 10, 3]),
      free(20, [-34, 20, 14], (g, view) => {
        const [x, y] = view.at([-34, 14, 17]);
        // Built around the projected point, so the lamp stays upright and faces the viewer from
        // any side; its handle ends exactly at the top edge.
        const lamp = round(x - 5, y - 6, 10, 12, 4);
        line(g, new Path2D(`M${x} ${y - 13}v7`), INK, 1.4);
        line(g, lamp, INK, 3);
        fill(g, lamp, '#F4A24A');
        glow(g, x, y, 17, '#FFD98A', 0.8);
      }),
    ];
  },
};
