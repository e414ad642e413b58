import type { Canvas } from '../brush';
import { glow, grad, line } from '../brush';
import type { Painting } from '../Painting';
import { COLORS, QUALITY } from '../palette';
import { INK, oval, TAU } from './parts';

const SHADE = '#0A1218';
/** How steeply a long shadow falls. */
const FALL = 0.36;

/** What lies on the ground below figures and things. The middle of each picture belongs on the foot point, but for the drop light. */
const mark = (key: string, w: number, h: number, draw: (g: Canvas) => void): Painting => ({
  key,
  w,
  h,
  paint(g) {
    g.save();
    g.translate(w / 2, h / 2);
    draw(g);
    g.restore();
  },
});

/** The shadow of a person, half 19 wide; the sheet of a figure says how wide its own is. */
export const shadow = (): Painting => mark('shadow', 40, 18, g => oval(g, 0, 0, 19, 8, 'rgba(10,18,24,.36)'));

/** The own one is softer, and falls to the lower right as those of houses do. */
export const longShadow = (): Painting =>
  mark('long-shadow', 104, 60, g => {
    glow(g, 0, 0, 24, SHADE, 0.5, 0.42);
    g.rotate(FALL);
    glow(g, 20, 0, 32, SHADE, 0.62, 0.3);
  });

/** The own character stands in the light of a lamp. */
export const ownLight = (): Painting => mark('own-light', 92, 42, g => glow(g, 0, 0, 46, COLORS.lamp0, 0.7, 0.45));

/** In it a figure poses in a window. */
export const poseLight = (): Painting =>
  mark('pose-light', 256, 92, g => {
    glow(g, 0, 0, 118, '#FFE0A0', 0.34, 0.32);
    oval(g, 0, 2, 58, 16, 'rgba(6,10,14,.5)');
  });

/** Around the feet of the one who is attacked. */
export const targetRing = (): Painting => mark('target-ring', 80, 40, drawTargetRing);

export function drawTargetRing(g: Canvas): void {
  const ring = new Path2D();
  ring.ellipse(0, 0, 34, 15, 0, 0, TAU);
  g.fillStyle = 'rgba(207,67,48,.22)';
  g.fill(ring);
  line(g, ring, INK, 4.4, 0.5);
  line(g, ring, COLORS.cinnabar, 2.6);
  const dashes = new Path2D();
  for (const start of [0, 1, 2, 3]) {
    dashes.moveTo(38 * Math.cos((start * TAU) / 4 - 0.3), 17 * Math.sin((start * TAU) / 4 - 0.3));
    dashes.ellipse(0, 0, 38, 17, 0, (start * TAU) / 4 - 0.3, (start * TAU) / 4 + 0.3);
  }
  line(g, dashes, '#FFB29C', 1.6);
}

/** Where the foot point lies in the picture of a drop light. */
export const DROP_FOOT = { x: 26, y: 82 } as const;

/** The light below an item on the ground; from quality 3 on it is a column. */
export const dropLight = (quality: number): Painting => {
  const { text: color } = QUALITY[quality] ?? QUALITY[0]!;
  return {
    key: `drop-light-${quality}`,
    w: 52,
    h: 96,
    paint(g) {
      g.save();
      g.translate(DROP_FOOT.x, DROP_FOOT.y);
      if (quality > 2) {
        g.fillStyle = grad(g, 0, -74, 0, 0, `${color}00`, `${color}88`);
        g.fillRect(-7, -74, 14, 74);
      }
      glow(g, 0, 0, 26, color, 0.7, 0.5);
      g.restore();
    },
  };
};
