import { type Canvas, circle, fill, grad, line } from '../brush';
import { COLORS } from '../palette';

const INK = '#4A2A08';
/** Everything is drawn on a face of radius 15 around the origin. */
type Feature = (g: Canvas) => void;

const stroke = (g: Canvas, path: string, width = 2): void => line(g, new Path2D(path), INK, width);
const both = (draw: (g: Canvas, side: -1 | 1) => void) => (g: Canvas) => {
  draw(g, -1);
  draw(g, 1);
};
const dotEye = (g: Canvas, x: number): void => fill(g, circle(x, -3, 2), INK);
const shutEye = (g: Canvas, x: number): void => stroke(g, `M${x - 3} -3q3 3 6 0`);

const EYES: readonly Feature[] = [
  both((g, side) => dotEye(g, side * 5.5)),
  both((g, side) => stroke(g, `M${side * 5.5 - 3} -2q3 -4 6 0`)),
  both((g, side) => shutEye(g, side * 5.5)),
  both((g, side) => {
    const x = side * 5.5;
    fill(g, new Path2D(`M${x} -7.5l1.3 3.2 3.2 1.3-3.2 1.3-1.3 3.2-1.3-3.2-3.2-1.3 3.2-1.3z`), COLORS.cinnabar);
  }),
  g => {
    dotEye(g, -5.5);
    stroke(g, 'M2.5 -3h6');
  },
  both((g, side) => {
    dotEye(g, side * 5.5);
    fill(g, new Path2D(`M${side * 7.5} 0c-3 4-2 6 0 6s3-2 0-6z`), '#4FA8DA');
  }),
  both((g, side) => {
    dotEye(g, side * 5.5);
    stroke(g, `M${side * 2.5} -5.5l${side * 6} -3`);
  }),
];

const blush: Feature = both((g, side) => fill(g, circle(side * 9, 2.5, 2.6), 'rgba(224,74,58,.5)'));
const openMouth = (path: string, inner = '#8E2A1E'): Feature => {
  return g => {
    fill(g, new Path2D(path), inner);
    stroke(g, path, 1.4);
  };
};

const MOUTHS: readonly Feature[] = [
  g => stroke(g, 'M-5 4q5 5 10 0'),
  openMouth('M-6 3h12q-1 8-6 8t-6-8z'),
  g => stroke(g, 'M-4 6h8'),
  g => stroke(g, 'M-5 8q5 -5 10 0'),
  openMouth('M0 3a3 3.6 0 1 0 .01 0z'),
  g => {
    stroke(g, 'M-5 4q5 3 10 0');
    openMouth('M0 5.5h5v3a2.5 2.5 0 0 1-5 0z', '#F07A62')(g);
  },
  g => fill(g, new Path2D('M0 10.5l-4-4a2.4 2.4 0 0 1 4-2.6 2.4 2.4 0 0 1 4 2.6z'), COLORS.cinnabar),
  g => stroke(g, 'M-3 6q5 1 8 -3'),
  g => {
    blush(g);
    stroke(g, 'M-3 5q3 3 6 0');
  },
  g => {
    openMouth('M-6 3.5h12v4h-12z', '#FFFFFF')(g);
    stroke(g, 'M-2 3.5v4M2 3.5v4', 1);
  },
  g => {
    stroke(g, 'M-5 4q5 5 10 0');
    fill(g, new Path2D('M4 5.5c-2 3-1.5 5 0 5s2-2 0-5z'), '#4FA8DA');
  },
  g => stroke(g, 'M-6 6q2 -3 4 0t4 0 4 0'),
  g => {
    stroke(g, 'M-4 7q4 -3 8 0');
    fill(g, new Path2D('M11 -11c-4 5-3 7 0 7s3-3 0-7z'), '#4FA8DA');
  },
];

/** A face of the chat: its number, from 1 on, chooses eyes and mouth. */
export function emoji(g: Canvas, w: number, h: number, number: number): void {
  const index = Math.max(0, number - 1);
  const face = circle(0, 0, 15);
  g.save();
  g.translate(w / 2, h / 2);
  g.scale(Math.min(w, h) / 34, Math.min(w, h) / 34);
  g.lineCap = g.lineJoin = 'round';
  fill(g, face, grad(g, 0, -15, 0, 15, COLORS.lamp0, COLORS.lamp1, '#E09A36'));
  line(g, face, COLORS.ink, 1.6);
  EYES[index % EYES.length]!(g);
  MOUTHS[Math.floor(index / EYES.length) % MOUTHS.length]!(g);
  g.restore();
}
