/*
 * Builds three upright fighters from a shared pose: the pose gives hands, feet, stride and aim,
 * and `upperBody` turns it into a mover for the trunk. The ogre and the general keep their legs
 * outside that mover, while the golem sends every boulder through it. Weapons start from a hand
 * that has already been moved and run along the aim, so their points must not pass through the
 * mover again.
 */
import { glow, line } from '../../brush';
import { mix } from '../../palette';
import type { Ball, Move, Part } from '../parts';
import { band, between, both, free, frontOnly, hull, lights, sheet, wave } from '../parts';
import { poseOf, upperBody } from '../pose';
import type { Creature } from './creature';

/** A horned brute with a club. */
export const ogre: Creature = {
  scale: 0.8,
  shadow: 26,
  parts(action, t, [main, light, lit]) {
    const pose = poseOf(action, t);
    const up = upperBody(pose);
    // The offset (8, 2, 4) is the one that ends the right forearm below, so the club starts inside
    // the fist. Change both together.
    const fist = up([pose.right[0] + 8, pose.right[1] + 2, pose.right[2] + 4]);
    const tip: Ball = [fist[0] + pose.aim[0] * 38, fist[1] + pose.aim[1] * 38, fist[2] + pose.aim[2] * 38];
    // Here `t` is the share of the club from fist (0) to tip (1) and hides the animation time of
    // the same name. The ring at 0.7 to 0.78 thus sits near the thick end whatever the aim.
    const onClub = (t: number, r: number): Ball => {
      const [x, y, z] = between(fist, tip, t);
      return [x, y, z, r];
    };
    return [
      ...both(k => hull(main, 0, [9 * k, 20, 0, 7], [10 * k, 5 + pose.feet[k > 0 ? 0 : 1], pose.legs[k > 0 ? 0 : 1] + 2, 6])),
      ...both(k => {
        // A positive `k` is the right side, which also takes index 0 of `feet` and `legs`; the
        // left side takes index 1.
        const [x, y, z] = k > 0 ? pose.right : pose.left;
        return hull(main, 3, up([17 * k, 50, 0, 8]), up([x + 8 * k, y + 2, z + 4, 7]));
      }),
      hull('#7A5634', 1, onClub(0, 3), onClub(1, 8)),
      hull('#C9A25E', 1.2, onClub(0.7, 7.4), onClub(0.78, 7.6)),
      hull(main, 0, up([-10, 28, 0, 10]), up([10, 28, 0, 10]), up([-13, 50, 0, 10]), up([13, 50, 0, 10])),
      hull('#5A2F22', 3, up([-11, 25, 0, 9]), up([11, 25, 0, 9])),
      frontOnly(hull(light, 9, up([0, 38, 9, 9]))),
      hull(main, 8, up([0, 67, 5, 13])),
      frontOnly(hull(light, 12, up([-4, 61, 15, 5.5]), up([4, 61, 15, 5.5]))),
      ...both(k => [
        band('#F0E3C4', 7, up([9 * k, 73, 3, 4.6]), up([20 * k, 78, 3, 3.6]), up([24 * k, 92, 5, 0.8])),
        frontOnly(hull('#FFF6E0', 14, up([5 * k, 62, 20, 1.8]), up([5.5 * k, 68, 21, 0.5]))),
      ]),
      lights(lit, 30, up([5.5, 69, 17]), up([-5.5, 69, 17])),
    ];
  },
};

const GOLD = '#C9A25E';
const RED = '#C23B2C';

/** A dead general: flags on the back, two long pheasant plumes, a crescent halberd; no face, only eyes. */
export const general: Creature = {
  scale: 0.78,
  shadow: 24,
  parts(action, t, [main, light, lit]) {
    // The third argument is an almost upright direction for the halberd.
    const pose = poseOf(action, t, [0.08, 1, 0.05]);
    const up = upperBody(pose);
    const s = wave(t);
    const steel = mix(main, '#39424E', 0.35);
    // This matches the end of the right forearm below, where k = 1 gives the same (5, 3, 3), so
    // hand and shaft stay together.
    const [hx, hy, hz] = up([pose.right[0] + 5, pose.right[1] + 3, pose.right[2] + 3]);
    const [ax, ay, az] = pose.aim;
    // `k` is the distance along the shaft, negative below the hand, and `side` steps off it at a
    // right angle in the plane of y and z. With the aim (0.08, 1, 0.05) a side of 5 adds -0.25 to
    // y and 5 to z. The blade uses sides 2, 5, 3 and -7, which bends it into a crescent.
    const onHalberd = (k: number, r: number, side = 0): Ball => [hx + ax * k, hy + ay * k - az * side, hz + az * k + ay * side, r];
    return [
      ...flags(up, s),
      ...both(k => {
        const i = k > 0 ? 0 : 1;
        return hull('#2A2620', -10, [7 * k, 18, 0, 5.5], [8 * k, 5 + pose.feet[i], pose.legs[i] + 2, 5.4]);
      }),
      hull('#7A2A22', 0, up([-8, 30, 0, 5]), up([8, 30, 0, 5]), [-13, 13, pose.sway - 3, 3], [13, 13, pose.sway + 3, 3]),
      ...both(k => hull(steel, 5, up([8 * k, 31, 4, 4]), [13 * k, 16, 5 + pose.sway * 0.3, 4])),
      hull(steel, 3, up([-8, 34, 0, 7]), up([8, 34, 0, 7]), up([-11, 48, 0, 7]), up([11, 48, 0, 7])),
      frontOnly(hull(light, 11, up([0, 42, 8, 5.4]))),
      ...both(k => {
        const [x, y, z] = k > 0 ? pose.right : pose.left;
        return [
          hull(steel, 4, up([15 * k, 46, 0, 6]), up([x + 5 * k, y + 3, z + 3, 5.4])),
          hull(GOLD, 8, up([16 * k, 50, 0, 7.4]), up([23 * k, 47, 0, 3.4])),
        ];
      }),
      hull('#1C1A1E', 8, up([0, 62, 2, 11])),
      hull(steel, 10, up([0, 67, 1, 11.6])),
      hull(GOLD, 12, up([-10, 65, 6, 2.6]), up([10, 65, 6, 2.6]), up([0, 66, 12, 2.6])),
      ...both(k =>
        band(
          '#D9A441',
          9,
          up([4 * k, 76, 0, 1.8]),
          up([12 * k, 94, -6, 2.2]),
          up([26 * k + s * 2, 97, -16, 1.8]),
          up([36 * k + s * 4, 84, -24, 0.7]),
        ),
      ),
      hull('#5A2F22', 1, onHalberd(-34, 1.8), onHalberd(30, 1.8)),
      band(light, 1.5, onHalberd(28, 2, 2), onHalberd(38, 5.5, 5), onHalberd(50, 4.4, 3), onHalberd(57, 0.6, -7)),
      hull(RED, 2, onHalberd(27, 3.4)),
      lights(lit, 30, up([4.6, 60, 13, 2.6]), up([-4.6, 60, 13, 2.6])),
    ];
  },
};

/**
 * Two poles on each side, each with a cloth. The sign of `k` is already in `x`, so scaling `x`
 * keeps the mirror: for 15 the pole starts at 4.5 and the cloth reaches out to 32. Only that outer
 * corner takes the wave; the other two stay by the pole.
 */
const flags = (up: Move, s: number): Part[] =>
  both(k =>
    [
      [15 * k, 82],
      [29 * k, 70],
    ].flatMap(([x, y]) => [
      hull(GOLD, -8, up([x! * 0.3, 40, -9, 1]), up([x!, y!, -12, 1])),
      sheet(RED, -7, up([x!, y!, -12]), up([x! + k * 17, y! - 7 + s * 2, -15]), up([x! * 0.72, y! - 22, -12])),
    ]),
  );

/** The corners of a rough boulder, as parts of its half width, half height and depth. */
const BOULDER = [
  [-1, -0.7, 0.8],
  [1, -0.9, 0.6],
  [1.05, 0.5, 0.7],
  [-0.8, 0.9, 0.7],
  [0.5, 1, -0.6],
  [-1.1, 0.2, -0.7],
  [0.9, -0.8, -0.7],
] as const;

/** A stone giant: huge fists, a small head, runes in the cracks. */
export const golem: Creature = {
  scale: 0.94,
  shadow: 30,
  parts(action, t, [main, light, lit]) {
    const pose = poseOf(action, t);
    const up = upperBody(pose);
    const stone = mix(main, '#7C8580', 0.6);
    const moss = mix(light, '#7FA05A', 0.55);
    // Scales the seven corners by `w` and `h` around a centre. The depth is 0.8 of the width but
    // at least 8, so w = 20 gives 16 and w = 5 still gives 8. The mover is applied in here, so
    // callers pass centres that have not been moved.
    const boulder = (color: string, z: number, [x, y, d]: Ball, w: number, h: number) =>
      hull(color, z, ...BOULDER.map(([a, b, c]) => up([x + a * w, y + b * h, d + c * Math.max(8, w * 0.8), 2])));
    return [
      boulder(stone, 0, [11, 9 + pose.feet[0], pose.legs[0] * 0.8], 7, 7),
      boulder(stone, 0, [-11, 9 + pose.feet[1], pose.legs[1] * 0.8], 7, 7),
      boulder(stone, 0, [0, 28, 0], 13, 8),
      boulder(stone, 2, [0, 47, 0], 20, 12),
      boulder(mix(stone, '#20262A', 0.2), 0, [0, 50, -14], 12, 10),
      boulder(moss, 4, [-6, 58, -3], 13, 3),
      ...both(k => {
        // The fist is left unmoved because `boulder` moves it. The stone at 0.45 of the way from
        // shoulder to fist is found from the same point and follows the arm in every pose.
        const [x, y, z] = k > 0 ? pose.right : pose.left;
        const fist: Ball = [x + 15 * k, y - 8 + wave(t), z + 10];
        return [
          boulder(stone, 3, [24 * k, 51, 0], 8, 8),
          boulder(stone, 3, between([25 * k, 46, 0], fist, 0.45), 5, 5),
          boulder(stone, 6, fist, 10.5, 10),
          boulder(moss, 6, [25 * k, 59, 0], 5, 1.6),
        ];
      }),
      boulder(mix(stone, '#FFFFFF', 0.16), 10, [0, 67, 9], 8, 7),
      free(40, up([0, 46, 18]), (g, view) => {
        // The rune belongs to the chest, so it is skipped unless the front is turned far enough
        // towards the viewer.
        if (view.toward(0, 1) < 0.3) return;
        // Only this one point is projected; the strokes are fixed offsets from it, so the rune
        // moves with the chest but keeps its shape.
        const [x, y] = view.at(up([0, 46, 18]));
        glow(g, x, y, 17, lit, 0.7);
        line(g, new Path2D(`M${x - 7} ${y - 6}l7 -3l7 3l-7 12zM${x} ${y - 9}v15M${x - 12} ${y + 2}l-4 6M${x + 12} ${y}l4 7`), lit, 2.2);
      }),
      lights(lit, 34, up([4, 67, 17, 2.4]), up([-4, 67, 17, 2.4])),
    ];
  },
};
