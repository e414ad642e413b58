/*
 * Builds two flying creatures as lists of paper parts, worked out anew from the action and the
 * time on each call. One wave value drives both the wing beat and the bob of the body. The bob and
 * the attack lunge go into a single mover, `at`, and every point passes through it, so wings, tail
 * and eyes stay joined to the body.
 */
import { mix } from '../../palette';
import type { Ball } from '../parts';
import { band, both, by, frontOnly, hull, INK, lights, sheet, wave } from '../parts';
import type { Creature } from './creature';
import { lunge } from './creature';

/** A crane folded from paper. Also a mount. */
export const crane: Creature = {
  scale: 0.9,
  parts(action, t, [, , lit]) {
    const s = wave(t);
    const at = by(0, 34 + s * 3, lunge(action, t));
    const white = '#F7F3E8';
    return [
      ...both(k => [
        sheet(
          white,
          2,
          at([4 * k, 4, 12]),
          at([26 * k, 13 + s * 12, 6]),
          at([52 * k, 8 + s * 20, -6]),
          at([30 * k, 4 + s * 11, -12]),
          at([4 * k, 0, -11]),
        ),
        ...[0, 1, 2].map(i => {
          // Each feather further in starts 9 closer to the body and beats 4 less, as the wing
          // swings less there. For i = 0 the first corner is (52, 8 + 20s, -6), the same as the
          // wing's outer corner, so it stays attached through the beat.
          const tip = (x: number, y: number, z: number, beat: number) => at([(x - i * 9) * k, y + s * (beat - i * 4), z - i * 2]);
          return sheet(INK, 1.5, tip(52, 8, -6, 20), tip(57, 4, -16, 21), tip(45, 6, -9, 16));
        }),
      ]),
      hull(white, 0, at([0, 0, 10, 7.5]), at([0, -1, -12, 4])),
      sheet(INK, -1, at([-5, 0, -12]), at([5, 0, -12]), at([8, -2, -28]), at([0, 0, -24]), at([-8, -2, -28])),
      band(white, 3, at([0, 2, 14, 4.4]), at([0, 10, 24, 3]), at([0, 20, 27, 3])),
      band(INK, 3.4, at([0, 8, 25, 3.2]), at([0, 14, 27, 3])),
      hull(white, 4, at([0, 21, 29, 4.6])),
      hull('#D3443A', 4.6, at([0, 25, 28, 2.8])),
      hull('#E0A23A', 4, at([0, 20, 32, 2.2]), at([0, 17, 45, 0.6])),
      ...both(k => band('#5A4636', -3, at([3 * k, -4, -10, 1.4]), at([3 * k, -7, -24, 1.2]), at([4 * k, -6, -34, 1]))),
      lights(lit, 10, at([3.6, 22, 31, 1.5]), at([-3.6, 22, 31, 1.5])),
    ];
  },
};

/** A bird of fire: raised wings of flame, five long tail feathers with lit eyes. */
export const firebird: Creature = {
  scale: 0.86,
  parts(action, t, [main, , lit]) {
    const s = wave(t);
    const at = by(0, 28 + s * 2, lunge(action, t));
    const red = mix(main, '#D8432C', 0.7);
    const gold = '#F7B23E';
    // Six feathers fan out from the shoulder at (4, 8), from 0.1 to 1.4 radians before the beat is
    // added. The fourth is the longest at 50; the first is 38 and the last 42.
    const feather = (k: 1 | -1, i: number) => {
      const angle = 0.1 + i * 0.26 + s * 0.13;
      const r = 50 - Math.abs(i - 3) * 4;
      // `u` is the share of the feather's length and `turn` bends the outline away from its axis.
      // Points further out also lie further back.
      const on = (u: number, turn: number): Ball =>
        at([k * (4 + Math.cos(angle + turn) * r * u), 8 + Math.sin(angle + turn) * r * u, -2 - u * 14]);
      return sheet(
        i % 2 ? gold : red,
        1 + i * 0.05,
        on(0.1, 0),
        on(0.55, -0.17),
        on(0.8, -0.1),
        on(1.06, 0.1),
        on(0.8, 0.1),
        on(0.5, 0.15),
      );
    };
    // The sway is 0 at the root, 2s at the third joint and 4s at the tip, so the plume bends like
    // a whip. Its eye takes the same 2s as the joint beside it and therefore stays on the feather.
    const plume = (i: number) => {
      const x = (i - 2) * 9;
      const y = -16 + Math.abs(i - 2) * 2;
      const quill = [
        at([0, -2, -12, 3]),
        at([x * 0.7, -6, -28, 2.8]),
        at([x * 1.4 + s * 2, y, -46, 2.4]),
        at([x * 2 + s * 4, -12, -58, 0.8]),
      ];
      return [band(i % 2 ? gold : red, -3, ...quill), hull('#FFE9A8', -2, at([x * 1.5 + s * 2, y, -48, 3.4]))];
    };
    return [
      ...[0, 1, 2, 3, 4].flatMap(plume),
      ...both(k => [0, 1, 2, 3, 4, 5].map(i => feather(k, i))),
      hull(red, 3, at([0, 4, 8, 9]), at([0, 0, -10, 5])),
      frontOnly(hull(gold, 8, at([0, 2, 13, 6.4]))),
      band(red, 5, at([0, 8, 13, 5]), at([0, 19, 18, 4]), at([0, 27, 20, 4.4])),
      hull(red, 6, at([0, 29, 21, 6])),
      ...[-1, 0, 1].map(i => band(gold, 6, at([i, 34, 20, 1.6]), at([i * 4, 42, 15, 1.8]), at([i * 8, 47, 8, 0.6]))),
      hull(gold, 8, at([0, 28, 26, 2.8]), at([0, 25, 34, 0.6])),
      lights(lit, 30, at([3.6, 31, 25, 2]), at([-3.6, 31, 25, 2])),
    ];
  },
};
