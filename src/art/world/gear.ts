import type { Canvas } from '../brush';
import { fill, glow, line } from '../brush';
import { BLADES, CAREERS, WINGS } from './careers';
import { viewOf } from './outline';
import type { Ball, Part } from './parts';
import { band, both, free, hull, INK, oval, pick, sheet, TAU, wave } from './parts';
import type { Look } from './person';
import type { Pose } from './pose';
import { upperBody } from './pose';

const CINNABAR = '#CF4330';

/** Places points on the weapon: `k` along it, `side` across it. */
type OnWeapon = (k: number, r: number, side?: number) => Ball;

function alongWeapon(pose: Pose): OnWeapon {
  const [x, y, z] = upperBody(pose)(pose.right);
  const length = Math.hypot(pose.aim[0], pose.aim[1], pose.aim[2]);
  const [dx, dy, dz] = [pose.aim[0] / length, pose.aim[1] / length, pose.aim[2] / length];
  return (k, r, side = 0) => [x + dx * k + side * 0.85, y + dy * k - dz * side * 0.6, z + dz * k + dy * side * 0.6, r];
}

/** One form a career: broad blade with a curved back, staff with a moon ring, slim sword with a tassel. */
const FORMS: Readonly<Record<number, (at: OnWeapon, blade: string, grip: string) => Part[]>> = {
  1: (at, blade, grip) => [
    hull(grip, 0, at(-10, 2), at(6, 2)),
    hull(CINNABAR, 0, at(-11, 2.8)),
    hull(grip, 0.5, at(7, 2, -5), at(7, 2, 5)),
    hull(blade, 0.2, at(9, 2.6), at(28, 2, -5), at(34, 2, 8), at(44, 1.2, 8), at(50, 0.8, -5)),
    hull(CINNABAR, 0.4, at(36, 1.6, 5)),
  ],
  2: (at, blade, grip) => [
    hull(grip, 0, at(-26, 1.8), at(32, 1.8)),
    band(blade, 1, at(47, 0.8, 9), at(38, 2.2, 9), at(33, 2.8, 0), at(38, 2.2, -9), at(47, 0.8, -9)),
    free(6, at(43, 1), (g, view) => {
      const [x, y] = view.at(at(43, 1));
      glow(g, x, y, 13, blade, 0.9);
      oval(g, x, y, 4, 4, '#FFFDF0');
    }),
  ],
  3: (at, blade, grip) => {
    const [x, y, z] = at(-12, 0);
    return [
      hull(grip, 0, at(-7, 1.8), at(5, 1.8)),
      hull(grip, 0.5, at(6, 1.8, -4), at(6, 1.8, 4)),
      hull(blade, 0.2, at(8, 2.2), at(42, 2), at(48, 0.4)),
      band(CINNABAR, -1, at(-8, 1), [x, y - 5, z, 1.8], [x, y - 11, z, 1]),
    ];
  },
};

export const weaponParts = (pose: Pose, model: number, look: Look): Part[] =>
  FORMS[look.career]!(alongWeapon(pose), ...pick(BLADES, model));

/** The light that runs along a strengthened weapon. */
export function paintWeaponGlow(g: Canvas, pose: Pose, model: number, facing: number, t: number): void {
  const at = alongWeapon(pose);
  const view = viewOf(facing);
  const color = pick(BLADES, model)[0];
  for (let i = 0; i < 6; i++) {
    const [x, y] = view.at(at(12 + i * 7, 0));
    glow(g, x, y, 11 + 3 * wave(t - i / 6), color, 0.35 + 0.2 * wave(t - i / 6));
  }
}

/** Seven curved feathers a side, the upper ones longest. The first five models are the stages of a growing pair. */
export function wingParts(pose: Pose, model: number, t: number): Part[] {
  const up = upperBody(pose);
  const [dark, light] = pick(WINGS, model);
  const flap = wave(t) * 4 + (pose.cut ?? 0) * 4;
  const size = model < 5 ? 0.8 + 0.1 * model : 1;
  return both(k =>
    [0, 1, 2, 3, 4, 5, 6].map(i => {
      const angle = -0.5 + i * 0.27 + flap * 0.012 * i;
      const r = (22 + i * 4.6) * size;
      const at = (u: number, turn: number): Ball =>
        up([k * (5 + Math.cos(angle + turn) * r * u), 42 + Math.sin(angle + turn) * r * u + u * u * 7 - u * 6, -9 - u * (26 - i * 2)]);
      const edge = [at(0.12, 0), at(0.5, -0.2), at(0.82, -0.17), at(1, 0.03), at(0.86, 0.16), at(0.5, 0.14)];
      return sheet(i % 2 ? light : dark, -5 + i * 0.05, ...edge);
    }),
  );
}

/** A crown with a small flame. */
export function hatParts(pose: Pose, model: number, look: Look): Part[] {
  const up = upperBody(pose);
  const gold = pick(CAREERS[look.career]!.clothes, model)[2];
  return [
    hull(gold, 20, up([-8, 70, 3, 3.4]), up([8, 70, 3, 3.4]), up([0, 71, 8, 3])),
    hull('#FFE9A8', 21, up([0, 71, 8, 3]), up([0, 80, 6, 1.6])),
  ];
}

/** A cloth over the lower half of the face. */
export function veilParts(pose: Pose, model: number, look: Look): Part[] {
  const head = upperBody(pose)([0, 60, 1]);
  const [color, , hem] = pick(CAREERS[look.career]!.clothes, model + 2);
  return [
    free(23, head, (g, view) => {
      if (view.toward(0, 1) < -0.2) return;
      const dx = view.toward(1, 0);
      const [x, y] = view.at(head);
      const [middle, top, half] = [x + dx * 6.5, y + 8, 12 - Math.abs(dx) * 3];
      const upper = `M${middle - half} ${top}Q${middle} ${top + 4} ${middle + half} ${top}`;
      const cloth = new Path2D(`${upper}L${middle + half * 0.6} ${top + 10}Q${middle} ${top + 15} ${middle - half * 0.6} ${top + 10}Z`);
      line(g, cloth, INK, 2.6);
      fill(g, cloth, color);
      line(g, new Path2D(upper), hem, 1.6);
    }),
  ];
}

/** A round shield on the left hand. */
export function shieldParts(pose: Pose, model: number, look: Look): Part[] {
  const [x, y, z] = upperBody(pose)(pose.left);
  const [color, , rim] = pick(CAREERS[look.career]!.clothes, model + 1);
  /** A point of the disc, which is turned a little outwards. */
  const at = (turn: number, far: number, ahead: number, r: number): Ball => {
    const side = Math.cos(turn) * far;
    return [x + side * 0.87 - ahead * 0.5, y + 2 + Math.sin(turn) * far, z + side * 0.5 + ahead * 0.87, r];
  };
  const disc = (far: number, ahead: number, r: number) => Array.from({ length: 8 }, (_, i) => at((i * TAU) / 8, far, ahead, r));
  return [hull(rim, 3, ...disc(10, 3, 1.8)), hull(color, 4, ...disc(7, 4, 1)), hull(rim, 5, at(0, 0, 6, 2.6))];
}

export function cloakParts(pose: Pose, model: number, look: Look): Part[] {
  const up = upperBody(pose);
  const color = pick(CAREERS[look.career]!.clothes, model + 1)[0];
  return [hull(color, -6, up([-8, 44, -6, 3]), up([8, 44, -6, 3]), [-13, 12, -11 + pose.sway, 3], [13, 12, -11 + pose.sway, 3])];
}
