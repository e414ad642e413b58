import { box, type Canvas, circle, fill, glow, grad, hills, round } from './brush';
import { COLORS, mix } from './palette';

/** The colours of a sky from top to bottom, and of its hills from far to near. */
const MOODS = {
  dawn: {
    sky: ['#14303E', '#3F6A72', '#C79A62', '#F0C888'],
    hills: ['#A9A384', '#7D9488', '#567A7B', '#375E68', '#204552', '#12303C'],
  },
  night: {
    sky: ['#0B1620', '#1B3442', '#3A5A62', '#8A7A58'],
    hills: ['#6C7F7C', '#47646A', '#2F4F5A', '#1F3C48', '#142B36', '#0C1D26'],
  },
  ember: {
    sky: ['#160E12', '#3A1C1E', '#7A3426', '#C9713A'],
    hills: ['#8E4A36', '#6B3630', '#4C2829', '#331D22', '#21151B', '#140E13'],
  },
};

export type Mood = keyof typeof MOODS;

export const isMood = (name: string): name is Mood => Object.hasOwn(MOODS, name);

/** Where the lamp of a sky hangs. */
export interface Moon {
  x: number;
  y: number;
  r: number;
}

/** Clouds as paper strips, in parts of the sky's width and height. */
const CLOUDS = [
  [0.106, 0.15, 0.132],
  [0.37, 0.094, 0.167],
  [0.73, 0.187, 0.15],
  [0.89, 0.11, 0.106],
  [0.546, 0.297, 0.114],
] as const;

/**
 * The house picture: the lamp as a moon over layered hills. The seed shapes the hills; `dim` takes the colours back toward the night,
 * for scenery that words lie on.
 */
export function lampSky(g: Canvas, w: number, h: number, mood: Mood, moon: Moon, seed = 1, dim = 0): void {
  const dimmed = (colors: readonly string[]) => colors.map(color => mix(color, '#0E1A22', dim));
  softly(g, w, h, small => {
    box(small, 0, 0, w, h, grad(small, 0, 0, 0, h, ...dimmed(MOODS[mood].sky)));
    glow(small, moon.x, moon.y, moon.r * 3.4, COLORS.lamp0, 0.8 - dim / 2);
  });
  fill(g, circle(moon.x, moon.y, moon.r), grad(g, 0, moon.y - moon.r, 0, moon.y + moon.r, '#FFF9E4', '#FBD48C'));
  for (const [x, y, wide] of CLOUDS) cloud(g, x * w, y * h, wide * w);
  hills(g, 0, h * 0.39, w, h * 0.62, dimmed(MOODS[mood].hills), seed, 0.72);
}

/** Light has no edges: painted at half the size it costs a fraction and looks the same. */
function softly(g: Canvas, w: number, h: number, draw: (small: Canvas) => void): void {
  const canvas = document.createElement('canvas');
  canvas.width = Math.ceil(w / 2);
  canvas.height = Math.ceil(h / 2);
  const small = canvas.getContext('2d')!;
  small.scale(canvas.width / w, canvas.height / h);
  draw(small);
  g.drawImage(canvas, 0, 0, w, h);
}

function cloud(g: Canvas, x: number, y: number, w: number): void {
  const thick = w / 16;
  const shape = round(x, y, w, thick, thick / 2);
  shape.addPath(round(x + w * 0.2, y - thick * 1.1, w * 0.5, thick * 1.2, thick / 2));
  shape.addPath(round(x + w * 0.36, y + thick * 0.85, w * 0.5, thick * 0.9, thick / 2));
  fill(g, shape, 'rgba(255,246,220,.3)');
}

/** A far tower with lit windows; it stands on the point. */
export function pagoda(g: Canvas, x: number, y: number, scale: number, floors = 5, dark = '#0E2430'): void {
  g.save();
  g.translate(x, y);
  g.scale(scale, scale);
  for (let floor = 0; floor < floors; floor++) {
    const half = 46 - floor * 6;
    const foot = -floor * 25;
    box(g, -half * 0.55, foot - 17, half * 1.1, 17, mix(dark, '#2A5566', 0.25));
    for (const side of [-1, 0, 1]) box(g, side * half * 0.3 - 2.4, foot - 12, 4.8, 8, COLORS.lamp1);
    const eaves = `q${half * 0.5} -2 ${half * 0.62} -12h${half * 0.76}q${half * 0.12} 10 ${half * 0.62} 12q${-half} -4 ${-2 * half} 0z`;
    fill(g, new Path2D(`M${-half} ${foot - 13}${eaves}`), dark);
  }
  box(g, -1.5, -floors * 25 - 18, 3, 22, dark);
  g.restore();
}
