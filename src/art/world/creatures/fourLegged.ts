/*
 * Builds four animals that share a way of moving. For wolf, tiger and fox, `bodyMove` gives a
 * mover that lifts the trunk with the steps and pushes it forward in an attack, and `legs` hangs
 * the legs between that trunk and the ground. The rabbit has a mover of its own that takes the
 * paws along, because it hops. Marks drawn freely on a body pass through the same mover before
 * they are projected.
 */
import { line } from '../../brush';
import { mix } from '../../palette';
import type { Ball, Move, Part } from '../parts';
import { band, both, by, free, frontOnly, hull, INK, lights, oval, sheet, wave } from '../parts';
import type { Creature } from './creature';
import { lunge, whenMoving } from './creature';

/** Moves head and body with the steps and forward with an attack. */
const bodyMove = (action: number, t: number, reach: number) => by(0, Math.abs(wave(t)) * whenMoving(action, 2.4), lunge(action, t, reach));

/**
 * Place of the hip from side to side and along the body, then the sign of the step. Legs on one
 * diagonal share a sign, so they swing together as in a trot.
 */
const LEGS = [
  [7, 13, 1],
  [-7, 13, -1],
  [7, -15, -1],
  [-7, -15, 1],
] as const;

/**
 * Only the hip goes through `at`. The foot stays at height 4 and does not follow the lunge, so the
 * legs stretch while the trunk moves over them. At rest the step is 0. `thick` scales both ends:
 * 1.25 gives radii 6.25 and 4.25.
 */
function legs(color: string, action: number, t: number, at: Move, thick = 1): Part[] {
  const step = whenMoving(action, 8) * wave(t);
  return LEGS.map(([x, z, k]) => hull(color, 0, at([x, 20, z, 5 * thick]), [x, 4, z + step * k, 3.4 * thick]));
}

/** A wolf: raised brush, long snout. */
export const beast: Creature = {
  parts(action, t, [main, light, lit]) {
    const at = bodyMove(action, t, 13);
    // Used for the tail alone: the shift grows from 0 at the root through 4 and 7 to 9 at the tip.
    const s = wave(t);
    return [
      ...legs(main, action, t, at),
      hull(main, 0, at([0, 25, 13, 12]), at([0, 23, -14, 9.5])),
      hull(light, 3, at([0, 33, 13, 9]), at([0, 30, -4, 5])),
      band(light, 0, at([0, 27, -20, 3.5]), at([s * 4, 36, -32, 6.5]), at([s * 7, 49, -35, 5]), at([s * 9, 58, -31, 0.8])),
      hull(main, 5, at([0, 37, 23, 10.5])),
      hull(light, 7, at([0, 33, 27, 6]), at([0, 31, 36, 3.4])),
      hull(INK, 9, at([0, 33, 38, 1.8])),
      ...both(k => hull(main, 4, at([6 * k, 44, 21, 4]), at([9 * k, 56, 20, 0.8]))),
      lights(lit, 30, at([5, 40, 31]), at([-5, 40, 31])),
    ];
  },
};

const STRIPE = '#3A241A';

/** A tiger: striped, with a broad head and the king's mark. Also a mount. */
export const tiger: Creature = {
  scale: 1.05,
  parts(action, t, [main, , lit]) {
    const at = bodyMove(action, t, 14);
    const s = wave(t);
    const orange = mix(main, '#E58A35', 0.8);
    const cream = '#FBEBCB';
    // `z` is the place along the back. The outline runs over the back from flank to flank and
    // returns 3 to 4 further forward, so it closes into a narrow strip.
    const stripe = (z: number) => {
      const edge: Ball[] = [
        [-9, 33, z + 1],
        [-5, 38, z],
        [5, 38, z],
        [9, 33, z + 1],
        [5, 35.5, z + 4],
        [-5, 35.5, z + 4],
      ];
      return sheet(STRIPE, 4, ...edge.map(at));
    };
    return [
      ...legs(orange, action, t, at, 1.25),
      hull(orange, 0, at([0, 26, 14, 13]), at([0, 25, -15, 11])),
      ...both(k => [-14, -6, 2].map(z => sheet(STRIPE, 9, at([12 * k, 31, z]), at([13 * k, 20, z + 2]), at([12 * k, 31, z + 5])))),
      ...[-16, -8].map(stripe),
      band(orange, -1, at([0, 28, -24, 3.4]), at([s * 6, 30, -38, 3.2]), at([s * 9, 44, -43, 3.2]), at([s * 6, 53, -37, 2.6])),
      hull(STRIPE, -1, at([s * 6, 53, -37, 3.4])),
      hull(orange, 8, at([-5, 38, 25, 11]), at([5, 38, 25, 11])),
      hull(cream, 11, at([-4, 32, 33, 5.4]), at([4, 32, 33, 5.4])),
      hull('#B5533A', 14, at([0, 35, 38, 2.2])),
      ...both(k => [
        hull(orange, 6, at([12 * k, 48, 22, 4.6])),
        hull(cream, 7, at([12 * k, 48, 24, 2.4])),
        hull(cream, 5, at([13 * k, 33, 25, 4]), at([18 * k, 30, 24, 1])),
      ]),
      free(34, at([0, 44, 34]), (g, view) => {
        // The mark is on the forehead and is left out unless the face is turned far enough towards
        // the viewer.
        if (view.toward(0, 1) < 0.3) return;
        const [x, y] = view.at(at([0, 44, 34]));
        line(g, new Path2D(`M${x - 4} ${y - 4}h8M${x - 3} ${y}h6M${x - 4.5} ${y + 4}h9M${x} ${y - 4}v8`), STRIPE, 1.7);
      }),
      lights(lit, 34, at([6.5, 39, 34, 2.2]), at([-6.5, 39, 34, 2.2])),
    ];
  },
};

/** A fox with nine tails in a fan. Small it is a pet. */
export const fox: Creature = {
  scale: 0.9,
  parts(action, t, [main, , lit]) {
    const at = bodyMove(action, t, 13);
    const s = wave(t);
    const fur = '#FFEFD8';
    // Nine tails fan out evenly, with the fifth straight up and the outer two about 76 degrees to
    // either side.
    const tail = (i: number) => {
      const angle = ((i - 4) * Math.PI) / 9.5;
      // The angle is measured from upright, so the sine gives the sideways part and the cosine the
      // height.
      const [x, y] = [Math.sin(angle), Math.cos(angle)];
      // The sway grows from 2 to 4.4 across the fan, so the tails do not all move by the same
      // amount.
      const sway = s * (2 + i * 0.3);
      const z = -22 - (i % 2) * 2;
      // The fur and the coloured end share this point, which makes them finish together. The
      // coloured end is 0.3 higher in layer than its own tail.
      const tip = at([x * 46 + sway, 25 + y * 48, z - 3, 0.8]);
      return [
        band(fur, -i * 0.1, at([0, 24, -15, 2.4]), at([x * 20, 26 + y * 20, z, 4.6]), at([x * 36 + sway, 25 + y * 37, z - 5, 5.6]), tip),
        hull(main, 0.3 - i * 0.1, at([x * 38 + sway, 25 + y * 39, z - 4, 4]), tip),
      ];
    };
    return [
      ...[0, 1, 2, 3, 4, 5, 6, 7, 8].flatMap(tail),
      ...legs(fur, action, t, at, 0.7),
      hull(fur, 2, at([0, 24, 12, 9.5]), at([0, 22, -13, 7.5])),
      hull(fur, 6, at([0, 36, 20, 10])),
      hull('#FFFFFF', 8, at([0, 32, 25, 5.4]), at([0, 30, 33, 2])),
      hull(INK, 10, at([0, 31, 35, 1.6])),
      ...both(k => [
        hull(fur, 5, at([6 * k, 42, 18, 4.4]), at([11 * k, 58, 17, 0.8])),
        hull(main, 6, at([7 * k, 44, 20, 2.2]), at([10.4 * k, 54, 18.4, 0.6])),
      ]),
      lights(lit, 30, at([5, 37, 29]), at([-5, 37, 29])),
    ];
  },
};

/** A jade rabbit: round, with long ears and a moon on its back. A pet. */
export const rabbit: Creature = {
  shadow: 14,
  parts(action, t, [, light]) {
    const s = wave(t);
    // `whenMoving` gives 0 at rest, and `||` then puts in 1.2, so a still rabbit bobs a little
    // instead of hopping by 7. The absolute value keeps it from sinking below its resting height.
    const at = by(0, Math.abs(s) * (whenMoving(action, 7) || 1.2), lunge(action, t));
    const fur = mix(light, '#FFFFFF', 0.7);
    return [
      hull(fur, 0, at([0, 13, -6, 12]), at([0, 13, 4, 10])),
      hull('#FFFFFF', 0, at([0, 16, -19, 4.6])),
      ...both<Part>(k => [
        hull(fur, 1, at([7 * k, 4, 8, 3.6])),
        hull(fur, 0, at([9 * k, 5, -8, 5]), at([9 * k, 3, 0, 3])),
        band(fur, 4, at([4 * k, 34, 8, 3]), at([6 * k, 44, 5, 4]), at([(8 + s) * k, 54, 2, 2.4])),
        frontOnly(band('#F2B8A8', 6, at([4.4 * k, 37, 10, 1]), at([6 * k, 44, 8, 1.8]), at([7.6 * k, 50, 5, 0.8]))),
        free(24, at([5 * k, 28, 17]), (g, view) => {
          // Each eye is tested against its own side and the front together; the limit of -0.3
          // keeps it in sight until it has turned somewhat past the edge.
          if (view.toward(k, 1) < -0.3) return;
          const [x, y] = view.at(at([5 * k, 28, 17]));
          oval(g, x, y, 1.9, 2.6, '#A8322A');
        }),
      ]),
      hull(fur, 4, at([0, 26, 10, 10.5])),
      hull('#F2A090', 12, at([0, 25, 20, 1.6])),
      free(12, at([0, 18, -16]), (g, view) => {
        // The moon lies on the back, so it appears only when the rear faces the viewer.
        if (view.toward(0, -1) <= 0) return;
        const [x, y] = view.at(at([0, 24, -12]));
        g.fillStyle = '#F4C566';
        // A long arc of radius 5.5 goes round the outside and a short one of radius 5 comes back
        // to the start, which leaves a crescent.
        g.fill(new Path2D(`M${x + 2} ${y - 5}a5.5 5.5 0 1 0 3.5 8a5 5 0 0 1 -3.5 -8z`));
      }),
    ];
  },
};
