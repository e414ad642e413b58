/*
 * Builds one large creature around a fixed row of coils and a moving head. On each call the `head`
 * mover combines sway and lunge, and its origin is added to the coils as the last joint, so the
 * neck stretches between the two. `fins` reads that finished spine, while `headParts` and `eye`
 * place their points through `head`. The claws and the lamp add the lunge on their own; the coils
 * do not move.
 */
import { circle, fill, glow, grad, line } from '../../brush';
import { mix } from '../../palette';
import type { Ball, Move, PaperPart, Part } from '../parts';
import { band, between, both, free, frontOnly, hull, INK, lights, sheet, wave } from '../parts';
import type { Creature } from './creature';
import { lunge } from './creature';

const GOLD = '#E9B741';
const FLAME = '#DB5A2A';

/** The body from the tip of the tail, coiled on the ground, up to the neck. */
const COILS: readonly Ball[] = [
  [-62, 6, -8, 1],
  [-50, 9, 14, 5],
  [-18, 11, 34, 9],
  [22, 12, 30, 11.5],
  [42, 15, -2, 12.5],
  [22, 25, -30, 13],
  [-14, 40, -28, 13],
  [-28, 60, -10, 12.5],
  [-14, 80, 4, 11.5],
  [6, 95, -4, 10.5],
];

/** The great boss: coils on the ground, rears up and holds the lamp. */
export const dragon: Creature = {
  shadow: 56,
  box: { side: 108, above: 174, below: 26 },
  parts(action, t, [main, light, lit]) {
    const s = wave(t);
    // At its peak the lunge is 22, which takes the end of the neck 22 forward and, as `head`
    // subtracts it from y, 22 down.
    const j = lunge(action, t, 22);
    const belly = mix(light, '#FFF0C4', 0.5);
    /** Points of the head; 0 0 0 is where the neck ends. */
    const head: Move = ([x, y, z, r = 0]) => [x * 1.35 + s * 2, 106 + s * 1.5 - j + y * 1.35, 12 + j + z * 1.35, r * 1.35];
    // Ten coils and the head make indices 0 to 10. The fins use 1 to 8 and read one joint further,
    // so they stop before the stretching last piece. The four body bands below overlap by two
    // joints each, which keeps the body closed.
    const spine = [...COILS, head([0, 0, 0, 8])];
    // Returns a copy of the part with a colour for its scales and leaves the part itself
    // unchanged.
    const scaly = (part: PaperPart, scales = light): PaperPart => ({ ...part, scales });
    return [
      ...[1, 2, 3, 4, 5, 6, 7, 8].flatMap(i => fins(spine, i)),
      scaly(band(main, 0, ...spine.slice(0, 4))),
      scaly(band(main, 0, ...spine.slice(2, 6))),
      scaly(band(main, 0, ...spine.slice(4, 8))),
      scaly(band(main, 4, ...spine.slice(6))),
      sheet(GOLD, -2, [-56, 9, 0], [-74, 20, -14], [-58, 4, -8]),
      sheet(FLAME, -2, [-56, 9, 0], [-82, 8, -14], [-58, 4, -8]),
      sheet(GOLD, -2, [-56, 9, 0], [-72, -4, -14], [-58, 4, -8]),
      frontOnly(scaly(band(belly, 10, [-24, 56, 4, 6], [-12, 74, 14, 7], [2, 90, 10, 6]), FLAME)),
      ...both(k => [
        scaly(band(main, 10, [-14 + 10 * k, 72, 0, 6.5], [-6 + 32 * k, 64, 12, 5.6], [-2 + 25 * k, 52, 28 + j, 4.4])),
        ...[-1, 0, 1].map(f =>
          band(
            '#FFF3D6',
            12,
            [-2 + (25 + f * 5) * k, 51, 30 + j, 2.4],
            [-2 + (22 + f * 6) * k, 43, 38 + j, 2],
            [-2 + (18 + f * 5) * k, 37, 37 + j, 0.5],
          ),
        ),
      ]),
      ...headParts(head, s, main, light, belly),
      lights(lit, 60, eye(head, 1), eye(head, -1)),
      {
        lit: true,
        ...free(50, [0, 46, 38 + j], (g, view) => {
          // The point takes the same `j` as the claws, so the lamp stays between them during the
          // lunge.
          const [x, y] = view.at([-2, 50, 36 + j]);
          const lamp = circle(x, y, 10);
          // The order matters: the glow goes underneath, and the fill comes after the outline so
          // that it covers the line's inner half.
          glow(g, x, y, 44, '#FFE28A', 0.9);
          line(g, lamp, INK, 3);
          fill(g, lamp, grad(g, 0, y - 10, 0, y + 10, '#FFFDF0', '#FFC95A'));
        }),
      },
    ];
  },
};

/**
 * Drops the radius that `head` always returns, which would be 0 here, so `lights` gets a bare
 * point as it does from other creatures.
 */
function eye(head: Move, k: 1 | -1): Ball {
  const [x, y, z] = head([5.6 * k, 5.4, 14.5]);
  return [x, y, z];
}

/** Two flames along the back between one joint and the next. */
function fins(spine: readonly Ball[], i: number): Part[] {
  // Needs a joint after `i`, so `i` may be at most the second last index.
  const [from, to] = [spine[i]!, spine[i + 1]!];
  // From joint 6 on the body rears up, so the tips there lean back by 0.9 of the radius instead of
  // slightly forward.
  const out = i > 5 ? -0.9 : 0.1;
  // `k` counts in radii above the middle of the body. At radius 13 the feet at 0.6 lie 7.8 up,
  // hidden inside, and the tip at 1.9 stands 24.7 up. Only the tip, with k above 1, leans.
  const above = ([x, y, z, r = 0]: Ball, k: number): Ball => [x * (1 + 0.04 * k), y + r * k, z + (k > 1 ? r * out : 0)];
  return [0.05, 0.5].map((u, n) => {
    const foot = between(from, to, u);
    const end = between(from, to, u + 0.4);
    // The share of -0.6 puts the tip before the foot, so the flame sweeps towards the tail.
    return sheet(n ? GOLD : FLAME, 3, above(foot, 0.6), above(between(foot, end, -0.6), 1.9), above(end, 0.6));
  });
}

function headParts(head: Move, s: number, main: string, light: string, belly: string): Part[] {
  // Roots step down by 5 and tips by 8, which opens the mane into a fan. Odd strands reach 7 wider
  // and 5 further back and get a lower layer than the even ones. Only the tip takes the wave.
  const mane = (k: 1 | -1, i: number) => {
    const odd = i % 2;
    const tip = head([(20 + odd * 7) * k, 17 - i * 8 + s, -12 - odd * 5]);
    return sheet(odd ? GOLD : FLAME, odd ? -4 : 2, head([5 * k, 10 - i * 5, 2]), tip, head([7 * k, 3 - i * 5, 0]));
  };
  // All points are given relative to the end of the neck and must go through `head`, or they would
  // stay behind when it sways or lunges.
  return [
    ...both(k => [0, 1, 2, 3, 4].map(i => mane(k, i))),
    hull(main, 14, head([0, 4, 6, 10]), head([0, 0, 19, 6])),
    hull(belly, 12, head([0, -8, 8, 5]), head([0, -10, 20, 3.4])),
    hull(mix(main, light, 0.35), 18, head([-4, 1, 26, 3.6]), head([4, 1, 26, 3.6])),
    ...both(k => [
      // Antlers, brows, whiskers, fangs.
      band(GOLD, 15, head([5 * k, 12, 2, 2.8]), head([11 * k, 22, -5, 2.4]), head([10 * k, 37, -10, 0.7])),
      band(GOLD, 15, head([10 * k, 21, -5, 1.8]), head([19 * k, 25, -5, 1.6]), head([22 * k, 33, -3, 0.6])),
      hull(GOLD, 26, head([3 * k, 9, 15, 2]), head([11 * k, 13, 8, 0.8])),
      band(
        GOLD,
        20,
        head([6 * k, -1, 28, 1.3]),
        head([18 * k, 2 + s * 2, 30, 1.3]),
        head([28 * k, -8 + s * 3, 26, 1.1]),
        head([36 * k, -3 + s * 4, 18, 0.4]),
      ),
      hull('#FFF6E0', 17, head([4.4 * k, -4, 23, 1.5]), head([4.4 * k, -10, 23, 0.4])),
    ]),
  ];
}
