import { box, type Canvas, circle, faded, fill, glow, grad, line, notch } from '../brush';
import { icon } from '../icons/icons';
import { letters } from '../lettering';
import { COLORS } from '../palette';

/** A round key of the home screen: deeper and with a stronger shadow than those in windows. */
export function roundKey(g: Canvas, w: number, h: number, lit: boolean): void {
  const r = Math.min(w, h) / 2;
  const outline = circle(w / 2, h / 2, r);
  fill(g, outline, lit ? grad(g, 0, 0, 0, h, COLORS.lamp1, '#8F5A22') : grad(g, 0, 0, 0, h, '#2E4551', '#121D24'), 6);
  line(g, outline, COLORS.ink, 4);
  line(g, outline, lit ? COLORS.lamp0 : COLORS.gilt, 1.8);
}

/** What lies over a round key until it can be used again; `left` runs from 1 to 0. */
export function cooldown(g: Canvas, w: number, h: number, left: number): void {
  const sector = new Path2D();
  sector.moveTo(w / 2, h / 2);
  sector.arc(w / 2, h / 2, Math.min(w, h) / 2 - 1, -Math.PI / 2, -Math.PI / 2 - 2 * Math.PI * left, true);
  fill(g, sector, 'rgba(8,13,17,.72)');
}

/** A button of the home screen: a silhouette in front of a small lamp. */
export function activity(g: Canvas, w: number, h: number, silhouette: string, color: string): void {
  const side = Math.min(w, h);
  const x = w / 2;
  const y = h / 2;
  const outline = circle(x, y, side * 0.42);
  glow(g, x, y, side * 0.6, color, 0.55);
  fill(g, outline, 'rgba(14,23,29,.66)');
  line(g, outline, COLORS.gilt, 1.3, 0.8);
  if (silhouette) icon(g, silhouette, x, y - 1, side * 0.63, COLORS.lamp0, color);
}

/** The same with its name below, as the pictures of activity buttons have it. */
export function namedActivity(g: Canvas, w: number, h: number, silhouette: string, color: string, words: string): void {
  const side = h * 0.82;
  g.save();
  g.translate((w - side) / 2, -2);
  activity(g, side, side, silhouette, color);
  g.restore();
  letters(g, words, w / 2, h - 9, { size: 13, bold: true, font: 'text', color: COLORS.ivory, max: w - 2, stroke: 1.6 });
}

const TASK_SHADES: Readonly<Record<string, string>> = { now: 'rgba(88,66,30,.85)', done: 'rgba(64,92,58,.85)' };

/** The ground of a row of the task list, with a strip in the colour of its kind. */
export function taskRow(g: Canvas, w: number, h: number, state: string, color: string): void {
  const shade = TASK_SHADES[state];
  box(g, 0, 0, w, h, shade ? grad(g, 0, 0, w, 0, shade, 'rgba(14,23,29,.4)') : 'rgba(14,23,29,.56)');
  box(g, 0, 0, 3, h, color);
}

/** The ground of the joystick with its four pointers. */
export function joystick(g: Canvas, w: number, h: number): void {
  const r = Math.min(w, h) / 2;
  const outline = circle(w / 2, h / 2, r);
  faded(g, 0.8, () => {
    fill(g, outline, 'rgba(14,23,29,.38)');
    line(g, outline, COLORS.gilt, 1.6, 0.7);
    for (let i = 0; i < 4; i++) {
      g.save();
      g.translate(w / 2, h / 2);
      g.rotate((i * Math.PI) / 2);
      fill(g, new Path2D(`M0 ${-r * 0.88}l8 9h-16z`), COLORS.ivory);
      g.restore();
    }
  });
}

/** The line and the name strip that lie over the small map. */
export function mapFrame(g: Canvas, w: number, h: number): void {
  const outline = notch(0, 0, w, h, 8);
  g.save();
  g.clip(outline);
  box(g, 0, 0, w, 22, 'rgba(10,18,24,.78)');
  g.restore();
  line(g, outline, COLORS.ink, 3);
  line(g, outline, COLORS.gilt, 1.6);
}

/** The dark strip along the lower edge of the screen. */
export function strip(g: Canvas, w: number, h: number): void {
  box(g, 0, 0, w, h, 'rgba(12,19,24,.9)');
  box(g, 0, 0, w, 1, `${COLORS.gilt}99`);
}
