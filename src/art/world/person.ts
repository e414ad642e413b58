/*
 * Builds the parts of a person from a pose and the look. bodyParts and seatedParts add their own
 * legs and hem, and robeAndHead joins torso, arms, career marks and head. Points of the upper body
 * go through the pose's `up` move and so move together, while hem and feet are measured from the
 * foot point. Free parts hold closures that draw later, once a view is known. A career needs an
 * entry in both CAREERS and CAREER_MARKS, whereas the clothes model wraps around through pick.
 */
import type { Canvas } from '../brush';
import { fill, glow, within } from '../brush';
import { mix } from '../palette';
import type { Clothes } from './careers';
import { CAREERS, HAIR, SKIN, STEEL } from './careers';
import type { Ball, Move, Part, View } from './parts';
import { band, between, both, free, frontOnly, hull, INK, oval, pick, sheet, TAU } from './parts';
import type { Pose } from './pose';
import { upperBody } from './pose';

/** What a person looks like apart from the gear. */
export interface Look {
  career: number;
  sex: number;
}

const BOOT = '#33291F';

/** A standing or walking person: legs, robe, arms, the marks of the career and the head. */
export function bodyParts(pose: Pose, model: number, look: Look): Part[] {
  const legs = [pose.legs[0], pose.legs[1]].map((z, i) => {
    const x = i ? -5.5 : 5.5;
    const foot = 3.5 + pose.feet[i]!;
    // The upper ball takes 0.4 of the step, so the leg slants: with z = 10 it lies at 4, the ankle
    // at 10 and the toe at 14.
    return hull(BOOT, -16, [x, 16, z * 0.4, 4], [x, foot + 1.5, z, 4], [x, foot, z + 4, 3.4]);
  });
  return [...legs, ...robeAndHead(pose, model, look, CAREERS[look.career]!.skirt)];
}

/** A rider; astride the legs hang down at the sides, else they are crossed under the robe. */
export function seatedParts(pose: Pose, model: number, look: Look, astride: boolean): Part[] {
  const legs = both(k => [hull(BOOT, 0, [11 * k, 20, 5, 4], [15 * k, 10, 6, 3.8], [15.4 * k, 8, 10, 3.2])]);
  return [...(astride ? legs : []), ...robeAndHead(pose, model, look, [12, 17])];
}

function robeAndHead(pose: Pose, model: number, look: Look, [wide, low]: readonly [number, number]): Part[] {
  const clothes = pick(CAREERS[look.career]!.clothes, model);
  const [main, trim, belt] = clothes;
  const up = upperBody(pose);
  const hem = low + pose.hem;
  const sway = pose.sway;
  // The back of the hem follows the sway by 0.8 and the front by only 0.2: a sway of 5 brings them
  // from -5 and 5 to -1 and 6.
  const skirt = both<Ball>(k => [
    [k * wide, hem, sway * 0.8 - 5, 3],
    [k * (wide - 2), hem - 1, 5 + sway * 0.2, 3],
  ]);
  // The number after the colour is added to the depth when drawParts sorts. Equal sums keep the
  // order of this list, since the sort is stable.
  return [
    hull(main, 0, up([-6, 30, 0, 4]), up([6, 30, 0, 4]), ...skirt),
    frontOnly(sheet(trim, 7, up([-3.5, 29, 9]), up([3.5, 29, 9]), [5, hem - 2, 10 + sway * 0.2], [-5, hem - 2, 10 + sway * 0.2])),
    hull(main, 2, up([-6, 31, 0, 5]), up([6, 31, 0, 5]), up([-8, 43, 0, 5]), up([8, 43, 0, 5])),
    frontOnly(sheet(trim, 9, ...COLLAR.map(up))),
    hull(belt, 4, up([-6.5, 30, 0, 4.6]), up([6.5, 30, 0, 4.6])),
    ...armParts(up, up(pose.right), 1, clothes, look.career),
    ...armParts(up, up(pose.left), -1, clothes, look.career),
    ...CAREER_MARKS[look.career]!(up, sway, clothes),
    ...headParts(up([0, 60, 1]), pose, pick(HAIR, look.career), belt, look),
  ];
}

const COLLAR: readonly Ball[] = [
  [-6, 47, 6],
  [0, 33, 9],
  [6, 47, 6],
  [3, 48, 6],
  [0, 40, 8],
  [-3, 48, 6],
];

/**
 * `hand` has already gone through `up`; moving it again here would shift it twice. Shoulder and
 * elbow are still unmoved.
 */
function armParts(up: Move, hand: Ball, side: 1 | -1, [main, trim]: Clothes, career: number): Part[] {
  const sleeve = career === 2 ? 7.5 : 5.2;
  const elbow = up([13 * side, 38, 0, 5]);
  // A point on the forearm, 0 at the elbow and 1 at the hand, with a radius of its own instead of
  // the blended one. The cuff ends at 0.84, so the hand sticks out.
  const toHand = (t: number, r: number): Ball => {
    const [x, y, z] = between(elbow, hand, t);
    return [x, y, z, r];
  };
  return [
    hull(main, 2, up([9.5 * side, 43, 0, 4.6]), toHand(0.62, sleeve)),
    hull(SKIN, 2, [hand[0], hand[1], hand[2], 3.4]),
    hull(trim, 2.4, toHand(0.6, sleeve - 0.4), toHand(0.84, sleeve)),
  ];
}

/** What tells the career from afar, also from behind. */
const CAREER_MARKS: Readonly<Record<number, (up: Move, sway: number, clothes: Clothes) => Part[]>> = {
  // Shoulder and hip plates, a short torn cape.
  1: (up, sway, [, , belt]) => [
    ...both(k => [
      hull(STEEL, 8, up([12 * k, 46, 0, 6]), up([17 * k, 42, 0, 4.4])),
      hull(belt, 9, up([18 * k, 44, 0, 2]), up([14 * k, 51, 0, 1.6])),
      hull(STEEL, 5, up([10 * k, 28, 2, 3.6]), [13 * k, 19, 2 + sway * 0.4, 3]),
    ]),
    sheet(
      mix(belt, '#8E2A20', 0.65),
      3,
      up([-9, 47, -7]),
      up([9, 47, -7]),
      [13, 20, -13 + sway],
      [6, 15, -14 + sway],
      [1, 20, -14 + sway],
      [-5, 14, -14 + sway],
      [-13, 20, -13 + sway],
    ),
  ],
  // A mantle with a lit crescent on the back.
  2: (up, _sway, [, trim]) => [
    hull(trim, 3, up([-12, 44, 0, 4]), up([12, 44, 0, 4]), up([0, 46, -6, 4.4]), up([0, 45, 5, 4])),
    free(12, up([0, 24, -11]), (g, view) => {
      if (view.toward(0, -1) < 0.3) return;
      // Asks the view while drawing and not earlier, because moveParts hands in a view that moves
      // the point first.
      const [x, y] = view.at(up([0, 22, -11]));
      glow(g, x, y, 13, '#FFE9A8', 0.6);
      fill(g, new Path2D(`M${x + 3} ${y - 8}a8 8 0 1 0 5 11a7 7 0 0 1 -5 -11z`), '#FFE9A8');
    }),
  ],
  // A straw hat with yin and yang, carried on the back.
  3: up => [
    hull('#D9B36A', 3, ...ring(13, 8).map(([x, y]) => up([x, 42 + y, -9, 1.6])), up([0, 42, -15, 2])),
    free(12, up([0, 42, -17]), (g, view) => {
      if (view.toward(0, -1) < 0.5) return;
      const [x, y] = view.at(up([0, 42, -17]));
      oval(g, x, y, 6.5, 6.5, '#2B2A30');
      // The light half runs 13 down along the right edge and comes back in two half circles of 6.5
      // each, which gives the curved border.
      fill(g, new Path2D(`M${x} ${y - 6.5}a6.5 6.5 0 0 1 0 13a3.25 3.25 0 0 1 0 -6.5a3.25 3.25 0 0 0 0 -6.5z`), '#FFF3D6');
    }),
  ],
};

/**
 * Points evenly spread round a circle: 8 of them lie 45 degrees apart, and a radius of 13 around
 * height 42 reaches from 29 to 55.
 */
const ring = (r: number, n: number) =>
  Array.from({ length: n }, (_, i): [number, number] => [r * Math.cos((i * TAU) / n), r * Math.sin((i * TAU) / n)]);

function headParts(head: Ball, pose: Pose, hair: string, ribbon: string, look: Look): Part[] {
  const [x, y, z] = head;
  const woman = look.sex === 2;
  const parts: Part[] = [
    hull(hair, 6, [x, y, z, 14]),
    hull(hair, 2, [x, y + 15, z - 4, woman ? 4.6 : 5.4]),
    hull(ribbon, 2, [x, y + 11.5, z - 3, 3.6]),
  ];
  // The lower end keeps to the middle at height 34 even when the head moves; only its depth
  // follows the head and the sway.
  if (woman || look.career === 2) parts.push(hull(hair, -2, [x, y, z - 6, 9], [0, 34, z - 12 + pose.sway, 4]));
  if (woman) parts.push(...both(k => hull(hair, 2, [x + 9 * k, y + 11, z - 3, 5])));
  // The ends of the warrior's headband.
  if (look.career === 1) {
    parts.push(band(ribbon, -1, [x + 3, y + 3, z - 14, 1.6], [x + 8, y - 2, z - 20, 2], [x + 9, y - 9, z - 24 + pose.sway, 1.4]));
  }
  // Face and hair share the head point, so 22 against 6 puts the face on top in every view, and
  // drawFace itself must leave it out from behind. A pose without `fall` counts as awake.
  parts.push(free(22, head, (g, view) => drawFace(g, view, head, hair, (pose.fall ?? 0) > 0.2)));
  return parts;
}

/** A disc pushed forward on the head, two locks of hair, eyes and cheeks. */
function drawFace(g: Canvas, view: View, head: Ball, hair: string, asleep: boolean): void {
  const near = view.toward(0, 1);
  if (near < -0.2) return;
  const dx = view.toward(1, 0);
  const [x, y] = view.at(head);
  const skull = new Path2D();
  const disc = new Path2D();
  const locks = new Path2D();
  skull.arc(x, y, 13.4, 0, TAU);
  // The face slides and narrows as the head turns: with dx = 1 it moves 6.2 to the right and its
  // half width drops from 13.2 to 10.2.
  disc.ellipse(x + dx * 6.2, y + 3.8 + near, 13.2 - Math.abs(dx) * 3, 11.6, 0, 0, TAU);
  locks.ellipse(x + dx * 8 - 6, y - 8, 9.5, 6, -0.45, 0, TAU);
  locks.ellipse(x + dx * 8 + 6.5, y - 8, 9, 5.6, 0.5, 0, TAU);
  // In that side view the disc would reach 16.4 from the middle, past the skull's 13.4, so the
  // skull has to clip it. The locks are clipped to the disc in turn.
  within(g, skull, () => {
    fill(g, disc, SKIN);
    within(g, disc, () => fill(g, locks, hair));
  });
  for (const k of [-1, 1]) {
    // Leaves out the eye and cheek on the side that is turned away.
    if (view.toward(k, 1) < -0.3) continue;
    const [ex, ey] = view.at([head[0] + 5.2 * k, head[1] - 3.4, head[2] + 11]);
    oval(g, ex, ey - 3, 1.7, asleep ? 0.5 : 2.7, INK);
    oval(g, ex + k * 1.5 * near, ey + 1.6, 2.3, 1.3, 'rgba(226,96,80,.45)');
  }
}
