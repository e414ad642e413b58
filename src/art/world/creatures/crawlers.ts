/*
 * Builds three low creatures from points written straight into the part lists, without a mover for
 * the whole body. Each point that should follow an attack adds the lunge `j` itself, often only a
 * share of it, while feet, tail and shell leave it out. A part added to a head therefore needs the
 * same `j` as its neighbours, or it is left behind in the attack.
 */
import { mix } from '../../palette';
import type { Ball, Part } from '../parts';
import { band, both, frontOnly, hull, lights, sheet, TAU, wave } from '../parts';
import type { Creature } from './creature';
import { lunge, whenMoving } from './creature';

/** A river serpent with a hood. */
export const snake: Creature = {
  parts(action, t, [main, light, lit]) {
    // The wave is added to the lunge, so the head also sways back and forth when there is no
    // attack.
    const j = lunge(action, t) + wave(t) * 2;
    // `u` runs from head (0) to tail (1). The swing is 0 at the head, which keeps the neck under
    // it, and reaches its full 15 from u = 0.625. Subtracting the time sends the bends towards the
    // tail, one full cycle as `t` goes from 0 to 1.
    const curl = (u: number) => Math.sin(u * 7 - t * TAU) * 15 * Math.min(1, u * 1.6);
    // The height falls from 41 at the head to 14.5 at u = 0.3 and stays at 7 from 0.46 on, so only
    // the front rears up.
    const spine = [0, 0.14, 0.3, 0.46, 0.62, 0.8, 1].map(
      (u): Ball => [curl(u), 7 + Math.max(0, 1 - u * 2.6) * 34, 20 - u * 56 + (u ? 0 : j), 9.5 - u * 8],
    );
    // The two bands share the third and fourth joints, so no gap opens where the raised neck meets
    // the body.
    return [
      band(main, -2, ...spine.slice(2)),
      band(main, 2, ...spine.slice(0, 4)),
      frontOnly(band(light, 8, [0, 38, 25 + j * 0.7, 4], [curl(0.14) * 0.8, 24, 20, 4.6], [curl(0.3) * 0.8, 10, 14, 4])),
      ...both(k => [
        hull(light, 3, [4 * k, 48, 16 + j, 4], [15 * k, 40, 14 + j, 2], [7 * k, 28, 14 + j * 0.6, 2]),
        band(light, 7, [5 * k, 52, 18 + j, 2.6], [10 * k, 60, 10 + j, 1.8], [14 * k, 66, 4 + j, 0.6]),
      ]),
      hull(main, 8, [0, 46, 20 + j, 9], [0, 42, 31 + j, 5.5]),
      lights(lit, 30, [5.5, 49, 28 + j], [-5.5, 49, 28 + j]),
    ];
  },
};

/** A spider: eight arched legs around a lit belly. */
export const spider: Creature = {
  shadow: 34,
  parts(action, t, [main, light, lit]) {
    const s = wave(t);
    const j = lunge(action, t);
    const dark = mix(main, '#1A1620', 0.45);
    // The legs swing by 6.5 while moving and still stir by 1.5 at rest.
    const step = whenMoving(action, 5) + 1.5;
    // The lunge counts fully at the hip, 0.6 at the knee and not at all further out, so the feet
    // stay planted while the body shoots forward. The growing factors on `z` spread the legs: the
    // front one runs from 6.4 to 33.6.
    const leg = (k: 1 | -1, i: number) => {
      const z = 16 - i * 11;
      const reach = 36 - Math.abs(i - 1.4) * 3;
      // Each leg has its own phase, and `k` sets the two sides 2 radians apart. The foot is lifted
      // only while this value is positive.
      const move = step * Math.sin(t * TAU + i * 1.7 + k);
      return band(
        dark,
        0,
        [5 * k, 18, z * 0.4 + j, 3],
        [reach * 0.55 * k, 44 - i * 2, z * 1.2 + move * 0.5 + j * 0.6, 2.8],
        [reach * 0.95 * k, 24, z * 1.8 + move, 2.2],
        [reach * 1.1 * k, 1 + Math.max(0, move) * 0.8, z * 2.1 + move, 0.9],
      );
    };
    return [
      ...both(k => [0, 1, 2, 3].map(i => leg(k, i))),
      hull(main, -2, [0, 28 + s, -18 + j, 17], [0, 32 + s, -26 + j, 13]),
      hull(light, -1, [0, 42 + s, -20 + j, 5], [0, 38 + s, -30 + j, 4]),
      hull(dark, 3, [0, 20, 4 + j, 9]),
      hull(main, 5, [0, 20, 15 + j, 7.5]),
      ...both(k => band('#F0E3C4', 7, [3 * k, 15, 21 + j, 2], [5 * k, 9, 25 + j, 1.8], [2 * k, 5, 26 + j, 0.5])),
      lights(lit, 30, [3, 24, 21 + j, 2.4], [-3, 24, 21 + j, 2.4], [6.4, 21, 19 + j, 1.6], [-6.4, 21, 19 + j, 1.6]),
      lights(lit, 12, [0, 34, -38 + j, 3], [0, 26, -37 + j, 4], [0, 18, -33 + j, 2.4]),
      ...both(k => lights(lit, 20, [13 * k, 34, -19 + j, 2.6], [15 * k, 26, -17 + j, 3.4])),
    ];
  },
};

const SERPENT = '#34303C';

/** A black tortoise: a plated dome with a snake rising over it. */
export const tortoise: Creature = {
  scale: 0.94,
  shadow: 31,
  parts(action, t, [main, light, lit]) {
    const j = lunge(action, t, 9);
    const walk = whenMoving(action, 4) * wave(t);
    const shell = mix(main, '#2F4F4A', 0.45);
    // Eight balls, 45 degrees apart and starting at the front, form an oval that is longer than
    // wide. For r = 24 it reaches 24 to each side, about 24.9 forward and 28.9 back.
    const rim = (r: number, y: number, thick: number) =>
      [0, 1, 2, 3, 4, 5, 6, 7].map((i): Ball => [Math.sin((i * TAU) / 8) * r, y, Math.cos((i * TAU) / 8) * r * 1.12 - 2, thick]);
    // Each plate has 60 degrees but fills only 0.68 of that at the lower edge, about 41, so the
    // shell shows between the plates.
    const plate = (i: number) => {
      const at = (turn: number, r: number, y: number): Ball => [
        Math.sin(((i + turn) * TAU) / 6) * r,
        y,
        Math.cos(((i + turn) * TAU) / 6) * r * 1.1 - 2,
      ];
      const edge = [at(-0.34, 25, 20), at(0.34, 25, 20), at(0.3, 17, 36), at(0, 14, 39), at(-0.3, 17, 36)];
      return sheet(mix(shell, light, 0.32), 6, ...edge);
    };
    // The signs of `z` and `k` together pair the legs diagonally: front right steps with rear
    // left.
    return [
      ...both(k => [15, -18].map(z => hull(light, 0, [18 * k, 10, z, 6.4], [20 * k, 4.5, z + 3 + (z > 0 ? -walk : walk) * k, 5]))),
      hull(mix(light, '#C9A25E', 0.5), 0, ...rim(24, 14, 4.4)),
      hull(shell, 1, ...rim(21, 17, 5), [0, 30, -2, 15]),
      ...[0, 1, 2, 3, 4, 5].map(plate),
      band(light, 4, [0, 14, 20, 6], [0, 17, 30 + j, 5], [0, 25, 36 + j, 5.6]),
      hull(light, 7, [0, 27, 37 + j, 7], [0, 24, 44 + j, 4.4]),
      lights(lit, 30, [5, 30, 42 + j, 2], [-5, 30, 42 + j, 2]),
      ...serpent(wave(t)),
    ];
  },
};

/**
 * Takes only the wave, so the snake does not follow the tortoise's lunge. The head and eyes use
 * the same 3s as the last joint of the band and stay attached to it.
 */
const serpent = (s: number): Part[] => [
  band(
    SERPENT,
    8,
    [17, 27, -14, 2],
    [4, 45, -20, 4.2],
    [-14, 48, -8, 4.6],
    [-12, 58, 6, 4.2],
    [4 + s * 2, 70, 4, 3.8],
    [6 + s * 3, 72, 15, 4],
  ),
  hull(SERPENT, 14, [6 + s * 3, 73, 17, 5], [6 + s * 3, 71, 25, 2.8]),
  lights('#FF7A5C', 40, [9.5 + s * 3, 75, 21, 1.7], [2.5 + s * 3, 75, 21, 1.7]),
];
