import type { Ball, PaperPart, View } from './parts';
import { TAU } from './parts';

type Point = readonly [x: number, y: number];
/** A ball on the picture. */
type Dot = readonly [x: number, y: number, r: number];

/** The puppet turned by 45 degrees a facing (0 away from the viewer, clockwise), seen a little from above. */
export function viewOf(facing: number): View {
  const s = Math.sin((facing * Math.PI) / 4);
  const c = Math.cos((facing * Math.PI) / 4);
  return {
    at: ([x, y, z]) => {
      const near = x * s - z * c;
      return [x * c + z * s, near / 2 - y, near];
    },
    toward: (x, z) => x * s - z * c,
  };
}

export function polygon(points: readonly Point[]): Path2D {
  const path = new Path2D();
  for (const [x, y] of points) path.lineTo(x, y);
  path.closePath();
  return path;
}

/** The outline of a part on the picture. */
export function outlineOf(part: PaperPart, view: View): Path2D {
  const dots = part.balls.map((ball): Dot => {
    const [x, y] = view.at(ball);
    return [x, y, ball[3] ?? 0];
  });
  if (part.shape === 'sheet') return polygon(dots.map(([x, y]): Point => [x, y]));
  return part.shape === 'band' ? ribbon(dots) : polygon(convex(dots.flatMap(around)));
}

const STEPS = 18;
const around = ([x, y, r]: Dot): Point[] =>
  Array.from({ length: STEPS }, (_, i) => [x + r * Math.cos((i * TAU) / STEPS), y + r * Math.sin((i * TAU) / STEPS)]);

/** The smallest outline without dents around all points. */
function convex(points: Point[]): Point[] {
  points.sort((a, b) => a[0] - b[0] || a[1] - b[1]);
  const half = (list: Point[]) => {
    const out: Point[] = [];
    for (const p of list) {
      while (out.length > 1 && !turnsLeft(out[out.length - 2]!, out[out.length - 1]!, p)) out.pop();
      out.push(p);
    }
    return out.slice(0, -1);
  };
  const upper = half(points);
  return [...upper, ...half(points.reverse())];
}
const turnsLeft = (a: Point, b: Point, p: Point) => (b[0] - a[0]) * (p[1] - a[1]) - (b[1] - a[1]) * (p[0] - a[0]) > 0;

/** A smooth band through the dots, as wide as they are, with round ends. */
export function ribbon(dots: readonly Dot[]): Path2D {
  const spine = smooth(dots);
  const last = spine.length - 1;
  const heading = spine.map((_, i) => {
    const [from, to] = [spine[Math.max(0, i - 1)]!, spine[Math.min(last, i + 1)]!];
    return Math.atan2(to[1] - from[1], to[0] - from[0]);
  });
  const edge = (i: number, turn: number): Point => {
    const [x, y, r] = spine[i]!;
    return [x + r * Math.cos(heading[i]! + turn), y + r * Math.sin(heading[i]! + turn)];
  };
  const cap = (i: number, from: number) => [0, 1, 2, 3, 4].map(k => edge(i, from - (k * Math.PI) / 4));
  const right = spine.map((_, i) => edge(i, Math.PI / 2));
  const left = spine.map((_, i) => edge(i, -Math.PI / 2)).reverse();
  return polygon([...right, ...cap(last, Math.PI / 2), ...left, ...cap(0, -Math.PI / 2)]);
}

/** Three more dots between each two, on a curve that passes through all of them. */
function smooth(dots: readonly Dot[]): Dot[] {
  return dots.flatMap((p, i) => {
    const q = dots[i + 1];
    if (!q) return [p];
    const before = dots[i - 1] ?? p;
    const after = dots[i + 2] ?? q;
    const on = (k: 0 | 1 | 2, t: number) =>
      p[k] +
      (t / 2) * (q[k] - before[k] + t * (2 * before[k] - 5 * p[k] + 4 * q[k] - after[k] + t * (3 * (p[k] - q[k]) + after[k] - before[k])));
    return [0, 0.25, 0.5, 0.75].map((t): Dot => [on(0, t), on(1, t), Math.max(0, on(2, t))]);
  });
}

/** Dots along a band, about 7 px apart, each with the direction in which the band goes on: where its scales stand. */
export function along(balls: readonly Ball[], view: View): { x: number; y: number; r: number; turn: number }[] {
  return balls.slice(0, -1).flatMap((ball, i) => {
    const next = balls[i + 1]!;
    const steps = Math.max(2, Math.round(Math.hypot(next[0] - ball[0], next[1] - ball[1], next[2] - ball[2]) / 7));
    const [u, v] = view.at(next);
    return Array.from({ length: steps }, (_, step) => {
      const t = step / steps;
      const [x, y] = view.at([ball[0] + (next[0] - ball[0]) * t, ball[1] + (next[1] - ball[1]) * t, ball[2] + (next[2] - ball[2]) * t]);
      return { x, y, r: (ball[3] ?? 0) + ((next[3] ?? 0) - (ball[3] ?? 0)) * t, turn: Math.atan2(v - y, u - x) };
    });
  });
}
