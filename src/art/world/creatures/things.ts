/*
 * Builds four things to gather, which ignore the action. Herb, ore and tablet change with `t`,
 * while the chest is the same in every frame. Each takes its light from the third skin colour; the
 * chest and the tablet use no other skin colour, so their wood, brass and stone look alike in
 * every skin.
 */
import { mix } from '../../palette';
import type { Ball, Part } from '../parts';
import { band, both, frontOnly, hull, lights, sheet, TAU, wave } from '../parts';
import type { Creature } from './creature';

/** What travellers gather: it stands still, and its light shows that it is ripe. */

/** A herb: a tuft of long leaves around three lit flowers. */
export const herb: Creature = {
  shadow: 18,
  parts(_action, t, [main, , lit]) {
    const s = wave(t);
    const green = mix(main, '#4F8A5A', 0.8);
    // Leaves rise from the middle, arch over at height 19 and hang to a tip at 16, 13 or 10,
    // depending on `i % 3`. The sway is added to the tip alone, so the roots hold still. As seven
    // is odd, leaves 6 and 0 are neighbours with the same lighter green.
    const leaf = (i: number) => {
      const [x, z] = [Math.sin((i * TAU) / 7), Math.cos((i * TAU) / 7)];
      return band(
        i % 2 ? green : mix(green, '#CFE8A0', 0.35),
        0,
        [x * 3, 3, z * 3, 3],
        [x * 13, 19, z * 13, 4.4],
        [x * 24 + s, 16 - (i % 3) * 3, z * 22, 0.6],
      );
    };
    const flower = (x: number, y: number, z: number): Part[] => {
      const top: Ball = [x + s * 1.5, y, z];
      // Petals stand in a circle in the x-y plane, so the flower faces forward. Neighbours are
      // about 5.4 apart with radius 3, so they overlap without gaps. They are placed from `top`,
      // which keeps them on the swaying stem.
      const petals = [0, 1, 2, 3, 4].map((i): Ball => [top[0] + Math.sin(i * 1.257) * 4.6, y + Math.cos(i * 1.257) * 4.6, z, 3]);
      return [
        band(green, 1, [x * 0.2, 4, z * 0.2, 1.6], [x * 0.8, y * 0.6, z, 1.4], [top[0], y, z, 1.2]),
        ...petals.map(petal => hull('#F7E3E6', 6, petal)),
        lights(lit, 20, [top[0], y, z + 0.1, 3]),
      ];
    };
    return [...[0, 1, 2, 3, 4, 5, 6].map(leaf), ...flower(1, 42, 0), ...flower(-11, 29, 5), ...flower(12, 31, 3)];
  },
};

/** A vein of ore: crystals that grow out of a rock. */
export const ore: Creature = {
  shadow: 24,
  parts(_action, t, [main, , lit]) {
    const stone = mix(main, '#6F7A80', 0.6);
    // The shoulder has 70% of both height and lean, so the crystal stays straight up to its point:
    // `crystal(-13, 3, 34, -9)` has its shoulder at x -19.3, y 23.8 and its tip at x -22, y 34.
    // The foot at y 10 is sunk in the rock. The white streak lies 3 further forward and ends just
    // below the shoulder.
    const crystal = (x: number, z: number, high: number, lean: number) => [
      hull(mix(lit, '#FFFFFF', 0.3), 4, [x, 10, z, 5], [x + lean * 0.7, high * 0.7, z, 4.4], [x + lean, high, z, 0.5]),
      hull('#FFFFFF', 4.5, [x - 1, 14, z + 3, 1], [x + lean * 0.7 - 1, high * 0.68, z + 3, 0.8]),
    ];
    return [
      hull(stone, 0, [-16, 6, 4, 8], [14, 6, 6, 9], [2, 12, -6, 9]),
      hull(mix(stone, '#FFFFFF', 0.14), 6, [-18, 5, 14, 5], [-8, 8, 15, 5]),
      hull(mix(stone, '#101820', 0.2), 6, [13, 5, 14, 6]),
      ...crystal(0, 0, 50, 2),
      ...crystal(-13, 3, 34, -9),
      ...crystal(13, 2, 38, 9),
      lights(lit, 20, [0, 26, 6, 2.4 + wave(t) * 0.8]),
    ];
  },
};

const WOOD = '#7A4A2C';
const BRASS = '#E3B23A';

/** A chest with brass bands. */
export const chest: Creature = {
  shadow: 24,
  parts(_action, _t, [, , lit]) {
    const corner = (x: number, y: number, z: number): Ball => [x, y, z, 2.4];
    // `wide` and `deep` are half sizes, measured from the middle. Two sides, two depths and two
    // heights give eight corner balls, whose radius of 2.4 rounds the edges and adds that much to
    // each side.
    const block = (color: string, z: number, wide: number, low: number, high: number, deep: number) =>
      hull(color, z, ...both(k => [-deep, deep].flatMap(d => [corner(wide * k, low, d), corner(wide * k, high, d)])));
    // The lid narrows from a depth of 12 to 6 at the top, and the brass bands follow that slope
    // one unit further out. Clasp and light lie at 15 and 16, each in front of what it covers.
    return [
      block(WOOD, 0, 19, 4, 19, 12),
      hull(
        mix(WOOD, '#E0A060', 0.3),
        2,
        ...both(k => [-12, 12].map(d => corner(20 * k, 24, d))),
        ...both(k => [-6, 6].map(d => corner(20 * k, 32, d))),
      ),
      ...both(k => hull(BRASS, 3, corner(12 * k, 5, 13), corner(12 * k, 24, 13), corner(12 * k, 33, 6))),
      frontOnly(sheet(BRASS, 16, [-5, 27, 15], [5, 27, 15], [4, 16, 15], [0, 13, 15], [-4, 16, 15])),
      lights(lit, 24, [0, 21, 16, 2.6]),
    ];
  },
};

const STONE = '#7E888E';

/** A tablet of stone with three lit signs, on its foot. */
export const tablet: Creature = {
  shadow: 24,
  parts(_action, t, [, , lit]) {
    // Eight balls make a plain block. The extra ball that the caller adds at height 56 pulls the
    // top up into a peak between sloping shoulders.
    const slab = (wide: number, deep: number): Ball[] =>
      both(k =>
        [-deep, deep].flatMap((z): Ball[] => [
          [wide * k, 10, z, 3],
          [wide * k, 46, z, 3],
        ]),
      );
    // The slab's lowest balls reach down to 7 and the foot up to 10, so no gap shows between them.
    // Each lit sign runs a third of a cycle ahead of the one above, so they swell in turn.
    return [
      hull(mix(STONE, '#101820', 0.25), 0, ...both(k => [-8, 8].map((z): Ball => [19 * k, 5, z, 5]))),
      hull(STONE, 2, ...slab(13, 4), [0, 56, 0, 5]),
      frontOnly(hull(mix(STONE, '#FFFFFF', 0.16), 6, ...both(k => [16, 44].map((y): Ball => [8 * k, y, 7, 2])))),
      lights(lit, 20, ...[42, 32, 22].map((y, i): Ball => [0, y, 9, 2.4 + 0.5 * wave(t + i / 3)])),
    ];
  },
};
