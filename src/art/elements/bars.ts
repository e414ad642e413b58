import { box, type Canvas, circle, fill, glow, grad, line, notch, round, within } from '../brush';
import { COLORS, mix } from '../palette';

const WHITE = '#FFFFFF';
const BLACK = '#000000';

/** The groove of a progress bar. */
export function bar(g: Canvas, w: number, h: number): void {
  const outline = round(0, 0, w, h, h / 2);
  fill(g, outline, COLORS.ink);
  line(g, outline, COLORS.line, 1);
}

/** What fills a progress bar: it lies in the groove with a rim of 1.5 around. */
export function barFill(g: Canvas, w: number, h: number, color: string): void {
  const outline = round(1.5, 1.5, w - 3, h - 3, h / 2);
  fill(g, outline, grad(g, 0, 0, 0, h, mix(color, WHITE, 0.35), color, mix(color, BLACK, 0.3)));
}

/** The bar over a figure: ink, or filled with the light colour above and the deep one below. */
export function lifeBar(g: Canvas, w: number, h: number, fillColor: string | null): void {
  if (fillColor) box(g, 0, 0, w, h, grad(g, 0, 0, 0, h, mix(fillColor, WHITE, 0.35), fillColor));
  else box(g, -1, -1, w + 2, h + 2, COLORS.ink);
}

/** One of a boss's bars of life. */
export function bossBar(g: Canvas, w: number, h: number, color: string): void {
  box(g, 0, 0, w, h, grad(g, 0, 0, 0, h, mix(color, WHITE, 0.35), color, mix(color, BLACK, 0.35)));
}

/** The line around a boss's life. */
export function bossFrame(g: Canvas, w: number, h: number): void {
  const outline = notch(0, 0, w, h, 6);
  line(g, outline, COLORS.ink, 4);
  line(g, outline, COLORS.gilt, 1.6);
}

/** The glass ball of life or mana, filled up to a level from 0 to 1 with a small wave on top. */
export function orb(g: Canvas, w: number, h: number, color: string, level: number): void {
  const r = Math.min(w, h) / 2;
  const outline = circle(w / 2, h / 2, r);
  const top = h / 2 + r - 2 * r * level;
  const liquid = new Path2D();
  liquid.moveTo(0, h);
  for (let x = 0; x <= w; x += 2) liquid.lineTo(x, top + Math.sin(x / 7) * 2);
  liquid.lineTo(w, h);
  fill(g, outline, '#0B1216', 8);
  within(g, outline, () => {
    if (level > 0) fill(g, liquid, grad(g, 0, top, 0, h / 2 + r + 0.1, mix(color, WHITE, 0.35), color, mix(color, BLACK, 0.45)));
    glow(g, w / 2 - r * 0.3, h / 2 - r * 0.4, r * 0.7, WHITE, 0.4);
  });
  line(g, outline, COLORS.ink, 4);
  line(g, outline, COLORS.gilt, 2);
}
