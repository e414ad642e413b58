import { line } from '../brush';
import { mix } from '../palette';
import { CAREERS } from './careers';
import { crane } from './creatures/birds';
import { tiger } from './creatures/fourLegged';
import { skinOf } from './creatures/kinds';
import { weaponParts } from './gear';
import type { Move, Part } from './parts';
import { band, by, free, hull, moveParts, pick, spread, wave } from './parts';
import type { Look } from './person';
import { seatedParts } from './person';
import { ACTION, isMoving, poseOf } from './pose';

interface Mount {
  /** Height of its back above the ground. */
  seat: number;
  /** The legs of the rider hang at the sides. */
  astride: boolean;
  signs: string;
  parts(action: number, t: number, model: number): Part[];
}

const larger: Move = ([x, y, z, r = 0]) => [x * 1.2, y * 1.2, z * 1.2, r * 1.2];
const SADDLE = hull('#A8382F', 5, [-9, 34, -11, 4], [9, 34, -11, 4], [-9, 34, 4, 4], [9, 34, 4, 4]);
const CLOUDS = ['#9FD3DC', '#E9B7A8', '#C7B2E6', '#F3D08A', '#A9D6A4'] as const;

const MOUNTS: readonly Mount[] = [
  {
    seat: 42,
    astride: true,
    signs: '虎豹狮狼马麟牛熊',
    parts: (action, t, model) => moveParts([...tiger.parts(action, t, skinOf(model % 7)), SADDLE], larger),
  },
  {
    seat: 46,
    astride: true,
    signs: '鹤凤雀鸟鹰鸾雕',
    parts: (action, t, model) => moveParts(crane.parts(action, t, skinOf(model % 7)), larger),
  },
  { seat: 20, astride: false, signs: '云剑莲舟筋斗', parts: (_action, t, model) => cloudParts(t, model) },
];

/** Which mount a name calls for; the model decides where it says nothing. */
export function mountNumber(name: string, model: number): number {
  const said = MOUNTS.findIndex(({ signs }) => [...signs].some(sign => name.includes(sign)));
  return said < 0 ? spread(model) % MOUNTS.length : said;
}

export const seatOf = (mount: number): number => MOUNTS[mount]!.seat;

/** Mount and rider together: their parts are sorted as one figure. */
export function riderParts(mount: number, model: number, look: Look, action: number, t: number): Part[] {
  const { seat, astride, parts } = MOUNTS[mount]!;
  const pose = poseOf(isMoving(action) ? ACTION.idle : action, t, CAREERS[look.career]!.hold);
  const rider = [...seatedParts(pose, model, look, astride), ...weaponParts(pose, model, look)];
  return [...parts(action, t, model), ...moveParts(rider, by(0, seat - 17 + wave(t) * 1.5, -3))];
}

/** A cloud to stand or sit on. */
export function cloudParts(t: number, model: number): Part[] {
  const s = wave(t);
  const tint = pick(CLOUDS, model);
  const shade = (k: number) => mix('#FFF9EA', tint, k);
  const puff = (x: number, y: number, z: number, r: number, k = 0) => hull(shade(k), 0, [x, y + s * 1.5, z, r]);
  return [
    hull(shade(0.45), -6, [-20, 13, -4, 8], [20, 13, -4, 8], [0, 11, 10, 8]),
    puff(-24, 15, 2, 9, 0.2),
    puff(24, 15, 2, 9, 0.2),
    puff(-13, 17, 13, 9.5),
    puff(13, 17, 13, 9.5),
    puff(0, 15, 18, 9),
    puff(-12, 20, -13, 9, 0.25),
    puff(12, 20, -13, 9, 0.25),
    band(shade(0.3), -3, [-10, 15, -18, 7], [-4 + s * 3, 11, -34, 5], [4 + s * 4, 15, -47, 3.4], [s * 5, 21, -54, 0.8]),
    free(60, [0, 15, 26], (g, view) => {
      for (const [x, z] of [
        [-24, 8],
        [24, 8],
        [0, 26],
      ] as const) {
        if (view.toward(x, z) < -2) continue;
        const [u, v] = view.at([x, 15, z]);
        line(g, new Path2D(`M${u - 5} ${v + 2}a5 5 0 1 1 6 3a3 3 0 1 1 1 -5`), mix(tint, '#5F8A96', 0.5), 1.5);
      }
    }),
  ];
}
