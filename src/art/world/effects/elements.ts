/*
 * Draws fire, ice and lightning around a foot point at 0 0, with negative y upwards. Each frame
 * depends only on `t` and the height: the irregular shapes come from `fixed` and `scatter`, so
 * nothing is kept between frames. Fire and ice paint solid shapes in the normal mode and add light
 * around them, while the lightning is additive throughout. Canvas state is saved and restored
 * around each change.
 */
import type { Canvas } from '../../brush';
import { fill, glow, grad, line } from '../../brush';
import { polygon } from '../outline';
import { ease, fixed, oval } from '../parts';
import { additive, fade, groundRing, scatter } from './light';

type Point = readonly [x: number, y: number];

/** Tongues rise, split and leave sparks. The foot point is 0 0, `h` the height. */
export function fire(g: Canvas, t: number, h = 92): void {
  // Stays 1 until `t` is 0.55 and is 0.5 at 0.775. It narrows the tongues, lifts them and shrinks
  // the sparks.
  const left = fade(t, 0.55);
  additive(g, () => {
    groundRing(g, h * (0.25 + 0.25 * t), '#FF8A3A', fade(t, 0.5));
    glow(g, 0, -h * 0.35, h * 0.75, '#FF7A2B', 0.5 * left);
  });
  g.save();
  // Doubling `left` keeps the flames at full strength until it drops below a half, so they thin
  // out before they fade.
  g.globalAlpha *= 0.92 * Math.min(1, left * 2);
  for (const [color, k] of [
    ['#D8401F', 1],
    ['#FF9430', 0.72],
    ['#FFE9A0', 0.42],
  ] as const) {
    const tongues = new Path2D();
    // The seven tongues are filled as one path; filled singly, their overlaps would show, because
    // the paint is slightly transparent.
    for (let i = 0; i < 7; i++) tongues.addPath(flame(i, t, h, k, left));
    fill(g, tongues, color);
  }
  scatter(9, (_i, random) => {
    const up = (t * 1.3 + random(1) * 0.4) * h;
    if (t > 0.2) oval(g, (random(2) - 0.5) * h * (0.6 + t * 0.6), -up, 2.2 * left + 0.6, 3 * left + 0.6, '#FFC061');
  });
  g.restore();
}

/** One tongue of flame; `k` is smaller for the inner, brighter ones. */
function flame(i: number, t: number, h: number, k: number, left: number): Path2D {
  // Runs from -1 to 1 across the seven tongues; the outermost reach 45% of the middle one's
  // height.
  const u = (i - 3) / 3;
  const grown = ease(Math.min(1, t * 2.4 + 0.15));
  // The last factor changes once in each eighth of the time, which makes the flame flicker in
  // steps instead of gliding.
  const high = h * k * grown * (1 - u * u * 0.55) * (0.75 + 0.35 * fixed(i, Math.floor(t * 8)));
  const w = h * 0.13 * k * left;
  const x = u * h * 0.36;
  const bend = Math.sin(t * 9 + i) * h * 0.07;
  // Lifts the foot as the fire dies: with `h` 92 and `left` 0.5 it hangs 32.2 above the ground.
  const base = -h * 0.7 * (1 - left);
  const tip = base - high;
  return new Path2D(
    `M${x - w} ${base}C${x - w * 1.5} ${base - high * 0.4} ${x + bend} ${base - high * 0.5} ${x + bend * 1.6} ${tip}` +
      `C${x + w * 0.6 + bend} ${base - high * 0.6} ${x + w * 1.7} ${base - high * 0.3} ${x + w} ${base}Q${x} ${base + w * 0.8} ${x - w} ${base}z`,
  );
}

/** Crystals shoot up in a fan, stand, then break. */
export function ice(g: Canvas, t: number, h = 80): void {
  // 0 while the crystals stand, 0.5 at `t` 0.84 and 1 at the end; it drives the fading, the
  // drifting apart and the falling splinters.
  const broken = Math.max(0, (t - 0.68) / 0.32);
  groundRing(g, h * 0.5 * Math.min(1, t * 3), '#8FD9FF', fade(t, 0.6) * 0.8);
  g.save();
  g.globalAlpha *= 1 - broken;
  // The middle one stands in front.
  for (const i of [0, 6, 1, 5, 2, 4, 3]) crystal(g, (i - 3) / 3, t, h, broken);
  g.restore();
  additive(g, () => {
    glow(g, 0, -h * 0.35, h * 0.7, '#8FD9FF', 0.5 * fade(t, 0.5));
    if (!broken) return;
    scatter(10, (_i, random) => {
      oval(g, (random(1) - 0.5) * h * (1 + broken), -random(2) * h * 0.9 + broken * 24, 1.6, 3.4, '#CFF1FF');
    });
  });
}

function crystal(g: Canvas, lean: number, t: number, h: number, broken: number): void {
  // Fast at first, then slowing: at `t` 0.15625 a crystal already has 87.5% of its height, and at
  // 0.3125 all of it.
  const grown = 1 - (1 - Math.min(1, t * 3.2)) ** 3;
  const high = h * grown * (1 - Math.abs(lean) * 0.45);
  const w = h * 0.11;
  const x = lean * h * 0.34;
  const bend = lean * high * 0.35;
  const tip: Point = [x + lean * high * 0.55, -high];
  const shoulder: Point = [x + w * 0.8 + bend, -high * 0.66];
  const whole = polygon([[x - w, 0], [x - w * 0.7 + bend, -high * 0.72], tip, shoulder, [x + w, 2]]);
  g.save();
  // Pieces drift to the side they lean to. With `h` 80 the middle one rises 20 by the end and the
  // outermost 12.
  g.translate(lean * broken * h * 0.5, -broken * h * (0.25 - Math.abs(lean) * 0.1));
  g.rotate(lean * broken);
  line(g, whole, '#174A6E', 3);
  fill(g, whole, grad(g, 0, -high, 0, 0, '#F2FCFF', '#8FD9FF', '#3C86C4'));
  // The shaded face shares tip, shoulder and right foot with the whole crystal; change these
  // points in both outlines or the shade will leave the edge.
  fill(g, polygon([[x, 1], [x + bend, -high * 0.68], tip, shoulder, [x + w, 2]]), 'rgba(28,84,140,.45)');
  g.restore();
}

/** How bright the bolt is in each eighth of its time: a thin leader, the full bolt, then two flickers. */
const FLICKER = [0.3, 1, 0.85, 0.25, 0.7, 0.35, 0.15, 0.06] as const;

export function thunder(g: Canvas, t: number, h = 190): void {
  // The clamp matters at `t` 1, where the product is 8 and would point past the last entry.
  const power = FLICKER[Math.max(0, Math.min(7, Math.floor(t * 8)))]!;
  // The shape holds for three eighths of the time, so the leader and the full bolt follow one
  // path; the next shapes come at 0.375 and 0.75.
  const seed = Math.floor((t * 8) / 3);
  additive(g, () => {
    g.globalAlpha *= Math.min(1, power + 0.15);
    g.lineJoin = 'round';
    groundRing(g, 26 + 40 * t, '#B9A2FF', power);
    glow(g, 0, -h * 0.3, h * 0.55, '#8E7BFF', power * 0.8);
    // The main bolt falls its whole height to the ground. With `h` 190 the first branch leaves at
    // -117.8 and ends in the air at -53.2.
    for (const bolt of [
      zigzag([0, -h], h, 7, 7 * power + 1, 0, seed),
      zigzag([6, -h * 0.62], h * 0.34, 4, 4 * power, 1, seed),
      zigzag([-5, -h * 0.42], h * 0.3, 4, 4 * power, -1, seed),
    ]) {
      line(g, bolt, '#7A5CFF', 7, 0.5);
      fill(g, bolt, '#FFFFFF');
    }
    g.fillStyle = '#E6DCFF';
    scatter(8, (_i, random) => {
      const angle = random(1) * Math.PI;
      const way = 20 + 56 * t;
      g.save();
      g.translate(Math.cos(angle) * way, -Math.sin(angle) * way * 0.5);
      g.rotate(-angle);
      g.fillRect(0, -1, 12 * power, 2);
      g.restore();
    });
  });
}

/** A jagged bolt down from a point; a branch leaves it to one side and thins out. */
function zigzag([x, y]: Point, length: number, steps: number, wide: number, side: -1 | 0 | 1, seed: number): Path2D {
  // The left edge is collected downwards and the right edge upwards, so joining them gives one
  // closed outline that doesn't cross itself.
  const left: Point[] = [];
  const right: Point[] = [];
  for (let i = 0; i <= steps; i++) {
    const u = i / steps;
    // The last point gets no jag, so the main bolt lands exactly below its start.
    const jag = i === steps ? 0 : (fixed(i, seed + side) - 0.5) * length * 0.2;
    const cx = x + jag + side * u * length * 0.5;
    const cy = y + u * length;
    // Half the width: a branch thins to nothing, while the main bolt is full in the middle and
    // 72.5% at its ends.
    const w = wide * (side ? 1 - u : 0.45 + 0.55 * (1 - Math.abs(u - 0.5)));
    left.push([cx - w, cy]);
    right.unshift([cx + w, cy + 2]);
  }
  return polygon([...left, ...right]);
}
