import { box, type Canvas, diamond, faded, fill, glow, grad, line, notch, within } from '../brush';
import { icon } from '../icons/icons';
import { COLORS, mix, QUALITY } from '../palette';

/** The drawing square of an item cell. */
const SIDE = 60;

/** Draws on a square of 60, scaled into the middle of the box. */
function inCell(g: Canvas, w: number, h: number, draw: () => void): void {
  const scale = Math.min(w, h) / SIDE;
  g.save();
  g.translate((w - SIDE * scale) / 2, (h - SIDE * scale) / 2);
  g.scale(scale, scale);
  draw();
  g.restore();
}

/** The ground of an item cell: a well, lit from below in the colour of the quality; from quality 4 on with a diamond on each side. */
export function cell(g: Canvas, w: number, h: number, quality: number): void {
  const { frame, text } = QUALITY[quality]!;
  inCell(g, w, h, () => {
    const outline = notch(2, 2, 56, 56, 6);
    fill(g, outline, COLORS.well);
    if (quality) {
      within(g, outline, () => {
        box(g, 0, 0, SIDE, SIDE, grad(g, 0, 2, 0, 58, COLORS.well, `${frame}55`, `${frame}CC`));
        glow(g, 30, 60, 40, text, 0.45, 0.6);
      });
    }
    line(g, outline, COLORS.ink, 3);
    line(g, outline, quality ? frame : COLORS.line, quality ? 2 : 1.2);
    if (quality < 4) return;
    faded(g, 0.8, () => {
      for (const [x, y] of [
        [30, 2],
        [30, 58],
        [2, 30],
        [58, 30],
      ] as const)
        diamond(g, x, y, 3.2, text);
    });
  });
}

/** A cell that isn't open yet. */
export function lockedCell(g: Canvas, w: number, h: number): void {
  cell(g, w, h, 0);
  inCell(g, w, h, () => icon(g, 'padlock', 30, 30, 26, COLORS.dim));
}

/** The shadow of what belongs into an empty cell. */
export function ghost(g: Canvas, w: number, h: number, silhouette: string): void {
  faded(g, 0.32, () => icon(g, silhouette, w / 2, h / 2, Math.min(w, h) * 0.7, COLORS.dim));
}

/** The silhouette of an item: ivory that takes the colour of its quality towards the bottom. */
export function itemIcon(g: Canvas, w: number, h: number, quality: number, silhouette: string): void {
  icon(g, silhouette, w / 2, h / 2, Math.min(w, h) * 0.9, COLORS.ivory, mix(QUALITY[quality]!.text, COLORS.ivory, 0.25));
}
