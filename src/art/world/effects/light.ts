import type { Canvas } from '../../brush';
import { fill, glow } from '../../brush';
import { fixed, TAU } from '../parts';

/** Effects are flat cut shapes in additive light. `t` runs from 0 to 1. */
export function additive(g: Canvas, draw: () => void): void {
  g.save();
  g.globalCompositeOperation = 'lighter';
  draw();
  g.restore();
}

/** 1 until `from`, then down to 0 at the end. */
export const fade = (t: number, from: number): number => (t < from ? 1 : Math.max(0, 1 - (t - from) / (1 - from)));

/** Runs `draw` n times, each time with its own random numbers, so a frame always looks the same. */
export function scatter(n: number, draw: (i: number, random: (k: number) => number) => void): void {
  for (let i = 0; i < n; i++) draw(i, k => fixed(i, k));
}

/** A crescent that thins out; it cuts in the direction of a facing. */
export function slash(g: Canvas, x: number, y: number, facing: number, t: number, color = '#FFE9A8', r = 46): void {
  if (t <= 0 || t >= 1) return;
  additive(g, () => {
    g.translate(x, y);
    g.globalAlpha *= 1 - t * t;
    g.scale(1, 0.72);
    g.rotate(((facing - 2) * Math.PI) / 4);
    const end = -1.3 + 2.6 * Math.min(1, t * 2.2);
    for (const [k, width, paint] of [
      [1, 15, `${color}55`],
      [0.96, 9, color],
      [0.94, 4, '#FFFFFF'],
    ] as const) {
      const path = new Path2D();
      path.arc(0, 0, r * k, -1.5, end);
      path.arc(-width * 0.9, 0, r * k - width * 0.4, end, -1.5, true);
      fill(g, path, paint);
    }
  });
}

/** A turning ring with the eight trigrams: aura, cast, the ground of a boss. Its light reaches beyond it. */
export function sigil(g: Canvas, x: number, y: number, r: number, t: number, color = '#8FF0DC', reach = 2): void {
  additive(g, () => {
    g.translate(x, y);
    glow(g, 0, 0, r * reach, color, 0.55);
    g.rotate((t * TAU) / 4);
    g.strokeStyle = color;
    g.fillStyle = color;
    g.lineWidth = Math.max(1.4, r / 26);
    for (const k of [1, 0.74]) {
      g.beginPath();
      g.arc(0, 0, r * k, 0, TAU);
      g.stroke();
    }
    for (let trigram = 0; trigram < 8; trigram++) {
      g.rotate(TAU / 8);
      for (let row = 0; row < 3; row++) trigramLine(g, -r * (0.94 - row * 0.065), r, Boolean((trigram >> row) & 1));
    }
  });
}

function trigramLine(g: Canvas, y: number, r: number, broken: boolean): void {
  const half = r * 0.17;
  const h = r * 0.035;
  if (!broken) {
    g.fillRect(-half, y, half * 2, h);
    return;
  }
  g.fillRect(-half, y, half * 0.8, h);
  g.fillRect(half * 0.2, y, half * 0.8, h);
}

/** A ring on the ground: players see the area before anything falls on it. */
export function groundRing(g: Canvas, r: number, color: string, alpha: number): void {
  g.save();
  g.scale(1, 0.42);
  g.globalAlpha *= alpha;
  glow(g, 0, 0, r * 1.2, color, 0.8);
  g.strokeStyle = color;
  g.lineWidth = 3;
  g.beginPath();
  g.arc(0, 0, r, 0, TAU);
  g.stroke();
  g.restore();
}

/** A hit or a reward: rays leave a ring. */
export function burst(g: Canvas, t: number, color = '#FFC061', r = 70): void {
  additive(g, () => {
    g.globalAlpha *= 1 - t;
    g.save();
    g.scale(1, 0.55);
    sigil(g, 0, 0, r * (0.6 + 0.4 * t), t, color);
    g.restore();
    for (let i = 0; i < 9; i++) {
      const angle = (i * TAU) / 9 + 0.3;
      const way = r * (0.25 + 0.75 * t);
      g.save();
      g.translate(Math.cos(angle) * way, Math.sin(angle) * way * 0.55 - 30 * t);
      g.rotate(angle);
      fill(g, new Path2D('M0-3q14 3 22 3q-8 0-22 3q-4-3 0-6z'), color);
      g.restore();
    }
  });
}
