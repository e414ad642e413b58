import type { Canvas } from '../../brush';
import { circle, glow, grad, line, within } from '../../brush';
import { mix } from '../../palette';
import { scatter, sigil } from '../effects/light';
import { blob, tint } from '../ground/grid';
import { ribbon } from '../outline';
import { paper } from '../paper';
import { INK, oval, TAU } from '../parts';
import { block, groundShadow, PAINT, paperLamp } from './woodwork';

/** The middle of a moon gate above its foot point. */
export const MOON = 58;

/** The door to another map: a stone ring around a disc of light. The light itself turns, so it is a picture of its own. */
export function drawMoonGate(g: Canvas, color: string): void {
  g.save();
  g.scale(1, 0.36);
  g.globalAlpha *= 0.6;
  sigil(g, 0, 0, 62, 0.1, color);
  g.restore();
  const disc = circle(0, -MOON, 37);
  tint(g, disc, '#12303A');
  within(g, disc, () => glow(g, 0, -MOON, 40, color, 0.8));
  const ring = new Path2D();
  ring.arc(0, -MOON, 47, 0, TAU);
  ring.arc(0, -MOON, 35, 0, TAU, true);
  line(g, ring, INK, 3);
  tint(g, ring, grad(g, 0, -106, 0, -10, '#D8D2BE', '#8E8C82'));
  const joints = new Path2D();
  for (let i = 0; i < 12; i++) {
    const [x, y] = [Math.cos((i * TAU) / 12), Math.sin((i * TAU) / 12)];
    joints.moveTo(x * 36, y * 36 - MOON);
    joints.lineTo(x * 46, y * 46 - MOON);
  }
  line(g, joints, 'rgba(40,44,50,.55)', 1.4);
  block(g, -34, -14, 68, 14, PAINT.stone);
  block(g, -26, -14, 52, 5, '#C9C5B4', 0);
}

/** The whirl of light inside a moon gate, around 0 0. */
export function drawWhirl(g: Canvas, color: string): void {
  within(g, circle(0, 0, 34), () => {
    for (let i = 0; i < 7; i++) {
      g.save();
      g.rotate((i * TAU) / 7);
      line(g, new Path2D('M4 0q10 -12 34 -10'), i % 2 ? '#FFFDF0' : color, 3, 0.75);
      g.restore();
    }
    glow(g, 0, 0, 16, '#FFFFFF', 0.9);
  });
}

const BRANCHES = [
  [
    [0, 0, 13],
    [-5, -30, 9],
    [8, -62, 8],
    [-4, -96, 5],
  ],
  [
    [4, -46, 7],
    [30, -70, 5.5],
    [58, -82, 3],
  ],
  [
    [-2, -36, 6.5],
    [-32, -62, 5],
    [-60, -68, 3],
  ],
] as const;
/** Clouds of blossom: x, y, half width, half height, and how far away the light is. */
const BLOSSOM = [
  [-52, -74, 34, 18, 0],
  [54, -90, 36, 19, 0],
  [0, -100, 46, 24, 0],
  [-28, -98, 32, 17, 1],
  [30, -114, 30, 16, 1],
  [-2, -126, 30, 15, 2],
] as const;

/** The old tree in the middle of a square, in a stone bed. */
export function drawOldTree(g: Canvas, color: string): void {
  groundShadow(g, 14, 4, 84, 26);
  const bed = new Path2D();
  bed.ellipse(0, 6, 54, 17, 0, 0, TAU);
  line(g, bed, INK, 3);
  tint(g, bed, '#A59F8C');
  oval(g, 0, -3, 54, 17, '#CFC8B0');
  oval(g, 0, -4, 44, 12.5, '#6F8F63');
  for (const dots of BRANCHES) {
    const branch = ribbon(dots);
    line(g, branch, INK, 3.4);
    paper(g, branch, '#5E4636');
  }
  const tones = [mix(color, '#B5536A', 0.35), mix(color, '#B5536A', 0.08), mix(color, '#FFFFFF', 0.4)] as const;
  BLOSSOM.forEach(([x, y, rx, ry, tone], i) => {
    const cloud = blob(x, y, rx, ry, 9, i);
    line(g, cloud, INK, 2.2, 0.6);
    paper(g, cloud, tones[tone], 0.5);
  });
  scatter(16, (_i, random) => oval(g, (random(1) - 0.5) * 150, (random(2) - 0.4) * 34 - 4, 2.2, 1.5, '#FAD0C8'));
  paperLamp(g, -44, -44, 8);
  paperLamp(g, 40, -54, 8);
}
