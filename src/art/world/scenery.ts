import { penOf } from '../../engine/pen';
import type { Canvas } from '../brush';
import { box, circle, fill, glow, grad, hills, line } from '../brush';
import type { Painting } from '../Painting';
import { COLORS, mix } from '../palette';
import { FIGURES } from './figures';
import { drawPerson } from './people';
import { paperLamp } from './places/woodwork';
import { ACTION } from './pose';
import type { SheetPainting } from './sheets';

/** The shadow play behind login, loading and large pictures: a lamp as the moon over layered hills. */

export type Mood = 'dawn' | 'night' | 'ember';

const SKIES: Readonly<Record<Mood, readonly string[]>> = {
  dawn: ['#14303E', '#3F6A72', '#C79A62', '#F0C888'],
  night: ['#0B1620', '#1B3442', '#3A5A62', '#8A7A58'],
  ember: ['#160E12', '#3A1C1E', '#7A3426', '#C9713A'],
};
const RANGES: Readonly<Record<Mood, readonly string[]>> = {
  dawn: ['#A9A384', '#7D9488', '#567A7B', '#375E68', '#204552', '#12303C'],
  night: ['#6C7F7C', '#47646A', '#2F4F5A', '#1F3C48', '#142B36', '#0C1D26'],
  ember: ['#8E4A36', '#6B3630', '#4C2829', '#331D22', '#21151B', '#140E13'],
};
/** x and y as parts of the picture, and the width. */
const CLOUDS = [
  [0.11, 0.15, 150],
  [0.37, 0.09, 190],
  [0.73, 0.19, 170],
  [0.89, 0.11, 120],
  [0.55, 0.3, 130],
] as const;
const SHADE = '#0C1D26';
const DARK = '#0B1820';

/** The lamp as a moon: its middle and its radius. */
export type Moon = readonly [x: number, y: number, r: number];

const middleOf = (w: number, h: number): Moon => [w / 2, h * 0.39, h * 0.275];

/**
 * Fills a picture; where nothing else is said, the lamp hangs in its middle. The seed moves the hills.
 * `dim` takes the colours back toward the night, for scenery that words lie on.
 */
export function drawLampSky(g: Canvas, w: number, h: number, mood: Mood, seed: number, moon = middleOf(w, h), dim = 0): void {
  const [x, y, r] = moon;
  const dimmed = (colors: readonly string[]) => colors.map(color => mix(color, '#0E1A22', dim));
  drawSoftly(g, w, h, light => {
    box(light, 0, 0, w, h, grad(light, 0, 0, 0, h, ...dimmed(SKIES[mood])));
    glow(light, x, y, r * 3.4, COLORS.lamp0, 0.8 - dim / 2);
  });
  fill(g, circle(x, y, r), grad(g, 0, y - r, 0, y + r, '#FFF9E4', '#FBD48C'));
  for (const [u, v, width] of CLOUDS) {
    const size = h / 640;
    const [cx, cy, cw] = [u * w, v * h, width * size];
    const cloud = new Path2D();
    cloud.roundRect(cx, cy, cw, 9 * size, 5 * size);
    cloud.roundRect(cx + cw * 0.2, cy - 10 * size, cw * 0.5, 11 * size, 5 * size);
    cloud.roundRect(cx + cw * 0.36, cy + 8 * size, cw * 0.5, 8 * size, 4 * size);
    fill(g, cloud, 'rgba(255,246,220,.3)');
  }
  hills(g, 0, h * 0.39, w, h * 0.625, dimmed(RANGES[mood]), seed, 0.72);
}

/** Light has no edges: painted at half the size it costs a fraction and looks the same. */
function drawSoftly(g: Canvas, w: number, h: number, draw: (light: Canvas) => void): void {
  const canvas = document.createElement('canvas');
  canvas.width = Math.ceil(w / 2);
  canvas.height = Math.ceil(h / 2);
  const light = penOf(canvas);
  light.scale(canvas.width / w, canvas.height / h);
  draw(light);
  g.drawImage(canvas, 0, 0, w, h);
}

export const lampSky = (mood: Mood, seed: number, w = 1136, h = 640): Painting => ({
  key: `sky-${mood}-${seed}-${w}x${h}`,
  w,
  h,
  paint: g => drawLampSky(g, w, h, mood, seed),
});

/** The height at which the road over the hill lies, for a point from its left (0) to its right end (1). */
export const roadHeight = (u: number, h = 640): number => h * (0.747 - 0.531 * u * (1 - u));

/** The dark hill in front, with the road on its back and a tower at each end. */
export const nightRoad = (w = 1136, h = 640): Painting => ({
  key: `night-road-${w}x${h}`,
  w,
  h,
  paint(g) {
    drawPagoda(g, w * 0.132, roadHeight(0.132, h) + 8, 1.1, 6);
    drawPagoda(g, w * 0.88, roadHeight(0.88, h) + 8, 0.9, 5);
    const hill = new Path2D(
      `M0 ${roadHeight(0, h)}Q${w / 2} ${2 * roadHeight(0.5, h) - roadHeight(0, h)} ${w} ${roadHeight(1, h)}V${h}H0z`,
    );
    fill(g, hill, grad(g, 0, h * 0.61, 0, h, '#13303B', DARK));
  },
});

/** A far tower with lit windows. */
export function drawPagoda(g: Canvas, x: number, y: number, size: number, floors: number): void {
  const eaves = (w: number, v: number) =>
    new Path2D(
      `M${x - w} ${v - 13 * size}q${w * 0.5} ${-2 * size} ${w * 0.62} ${-12 * size}h${w * 0.76}` +
        `q${w * 0.12} ${10 * size} ${w * 0.62} ${12 * size}q${-w} ${-4 * size} ${-2 * w} 0z`,
    );
  for (let floor = 0; floor < floors; floor++) {
    const w = (46 - floor * 6) * size;
    const v = y - floor * 25 * size;
    box(g, x - w * 0.55, v - 17 * size, w * 1.1, 17 * size, mix(SHADE, '#2A5566', 0.25));
    for (const k of [-1, 0, 1]) box(g, x + k * w * 0.3 - 2.4 * size, v - 12 * size, 4.8 * size, 8 * size, COLORS.lamp1);
    fill(g, eaves(w, v), SHADE);
  }
  box(g, x - 1.5 * size, y - floors * 25 * size - 18 * size, 3 * size, 22 * size, SHADE);
}

const STEPS = 8;

/** Figures as dark cut-outs in front of the light, and what is lit over them. Both have the foot point of the first figure at 0 0. */
const cutOuts = (
  key: string,
  { w, h, footX, footY }: Pick<SheetPainting, 'w' | 'h' | 'footX' | 'footY'>,
  draw: (g: Canvas, t: number) => void,
  lit?: (g: Canvas) => void,
): SheetPainting => ({
  key,
  frames: STEPS,
  fps: 10,
  w,
  h,
  footX,
  footY,
  flip: false,
  additive: false,
  shadow: 0,
  seat: 0,
  paint(g, frame) {
    g.save();
    g.save();
    g.translate(footX, footY);
    draw(g, (frame % STEPS) / STEPS);
    g.restore();
    g.globalCompositeOperation = 'source-atop';
    g.globalAlpha = 0.66;
    g.fillStyle = DARK;
    g.fillRect(0, 0, w, h);
    g.restore();
    if (!lit) return;
    g.save();
    g.translate(footX, footY);
    lit(g);
    g.restore();
  },
});

/** The party that walks as far as the loading has come, and the lamp that its leader carries: a rider on a tiger, a mage, a taoist and a fox. */
export const travellers = (): SheetPainting =>
  cutOuts(
    'travellers',
    { w: 470, h: 200, footX: 300, footY: 176 },
    (g, t) => {
      const walk = (behind: number, size: number, draw: (t: number) => void) => {
        g.save();
        // The road falls away behind the leader.
        g.translate(-behind, (behind / 242) ** 2 * 8);
        g.scale(size, size);
        draw((t + behind / 400) % 1);
        g.restore();
      };
      walk(222, 0.75, t => FIGURES.monster({ name: '狐', model: 4 }).draw(g, ACTION.walk, t, 2));
      walk(166, 1.45, t => drawPerson(g, { career: 3, sex: 1, body: 0, weapon: 0 }, 2, ACTION.walk, t));
      walk(92, 1.45, t => drawPerson(g, { career: 2, sex: 2, body: 0, weapon: 1 }, 2, ACTION.walk, t));
      walk(0, 1.45, t => FIGURES.mount({ name: '虎', career: 1, sex: 1, model: 0 }).draw(g, ACTION.walk, t, 2));
    },
    g => {
      line(g, new Path2D('M6 -78Q40 -122 86 -112'), DARK, 3.4);
      glow(g, 86, -88, 80, COLORS.lamp1, 0.8);
      paperLamp(g, 86, -90, 12);
    },
  );

/** A crane that crosses the lamp. */
export const flyingCrane = (): SheetPainting =>
  cutOuts('flying-crane', { w: 120, h: 100, footX: 60, footY: 80 }, (g, t) => {
    g.scale(0.7, 0.7);
    FIGURES.monster({ name: '鹤', model: 0 }).draw(g, ACTION.idle, t, 2);
  });
