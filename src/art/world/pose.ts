import type { Ball, Move } from './parts';
import { between, ease, TAU } from './parts';

/** The actions of figures, as the world and the previews number them. */
export const ACTION = { idle: 1, walk: 2, run: 3, attack: 4, cast: 5, die: 10, show: 99 } as const;

export const isMoving = (action: number): boolean => action === ACTION.walk || action === ACTION.run;

type Pair = readonly [right: number, left: number];

/** Where hands, feet and weapon of a two-legged figure are. */
export interface Pose {
  /** How far the upper body is lifted and how far it leans forward. */
  bob: number;
  lean: number;
  /** Feet: forward or back, and above the ground. */
  legs: Pair;
  feet: Pair;
  /** Hands. */
  right: Ball;
  left: Ball;
  /** Direction of the weapon. */
  aim: Ball;
  /** How far hem and hair trail, and how far the hem is lifted. */
  sway: number;
  hem: number;
  /** Attack: from -1, wound up, to 1, cut through. */
  cut?: number;
  /** Cast: how far the sigil above the hands has grown. */
  orb?: number;
  /** Death: how far the figure has fallen. */
  fall?: number;
}

const HANGING: Ball = [0.25, -0.35, 0.9];

/** The pose at `t` (0 to 1) of an action; `hold` is the way in which the weapon is carried. */
export function poseOf(action: number, t: number, hold: Ball = HANGING): Pose {
  const s = Math.sin(t * TAU);
  const rest: Pose = {
    bob: s * 0.8,
    lean: 0,
    legs: [0, 0],
    feet: [0, 0],
    right: [17, 28 + s, 5],
    left: [-17, 27 + s, 3],
    aim: hold,
    sway: s * 0.6,
    hem: 0,
  };
  switch (action) {
    case ACTION.walk:
      return { ...rest, ...stepping(t, 10, 1.5, 2) };
    case ACTION.run:
      return { ...rest, ...stepping(t, 16, 3, 5), aim: [0.3, -0.1, -0.9] };
    case ACTION.attack:
      return { ...rest, bob: 0, ...striking(t) };
    case ACTION.cast:
      return { ...rest, ...casting(t) };
    case ACTION.die:
      return { ...rest, ...falling(t, hold) };
    default:
      return rest;
  }
}

function stepping(t: number, step: number, bounce: number, lean: number): Partial<Pose> {
  const s = Math.sin(t * TAU);
  const c = Math.cos(t * TAU);
  return {
    legs: [s * step, -s * step],
    feet: [Math.max(0, c) * step * 0.55, Math.max(0, -c) * step * 0.55],
    bob: Math.abs(c) * bounce,
    lean,
    sway: s - step * 0.45,
    hem: step * 0.25,
    right: [16, 28, -s * step * 0.9],
    left: [-16, 28, s * step * 0.9],
  };
}

/** Wind up, cut, hold. */
function striking(t: number): Partial<Pose> {
  const cut = t < 0.34 ? -ease(t / 0.34) : -1 + 2 * ease(Math.min(1, (t - 0.34) / 0.3));
  const k = (cut + 1) / 2;
  return {
    cut,
    lean: cut * 6,
    legs: [-7 * cut, 8 * cut],
    left: [-15, 30, -8 * cut],
    sway: -cut * 5,
    right: between([20, 52, -8], [2, 30, 21], k),
    aim: between([0.5, 0.9, -0.5], [-0.75, -0.15, 0.75], k),
  };
}

/** Both hands go up, and a sigil grows above them. */
function casting(t: number): Partial<Pose> {
  const k = ease(Math.min(1, t * 2));
  return {
    orb: k,
    bob: k * 3 + Math.sin(t * TAU),
    sway: -k * 4,
    right: between([17, 27, 4], [9, 52, 13], k),
    left: between([-17, 27, 3], [-9, 50, 13], k),
    aim: between([0.2, -0.3, 0.9], [0.05, 1, 0.1], k),
  };
}

/** The arms open, and the weapon comes to lie along the body. */
function falling(t: number, hold: Ball): Partial<Pose> {
  const fall = ease(Math.min(1, t * 1.25));
  return { fall, bob: 0, sway: 0, right: [20, 34, 2], left: [-20, 34, 2], aim: between(hold, [0.25, 1, 0.05], fall) };
}

/** The upper body follows bob and lean. */
export const upperBody =
  (pose: Pose): Move =>
  ([x, y, z, r]) => [x, y + pose.bob, z + (pose.lean * Math.max(0, y - 20)) / 40, r];
