import { box, type Canvas, circle, faded, fill, grad, line, notch, round, within } from '../brush';
import { icon } from '../icons/icons';
import { letters } from '../lettering';
import { COLORS } from '../palette';

const LOOKS = {
  main: { body: [COLORS.lamp0, COLORS.lamp1, COLORS.lamp2], edge: '#FFF6DA', shine: 0.4, shadow: 7 },
  // Light at its upper edge alone: ivory words are hard to read on it.
  next: { body: ['#4AA592', '#296E62', '#266559', '#225F54', '#1E5A50'], edge: COLORS.jadeLight, shine: 0.1, shadow: 7 },
  quiet: { body: ['#2D424E', '#22343E', '#1B2B34'], edge: COLORS.gilt, shine: 0.1, shadow: 0 },
  off: { body: ['#3A464B', '#313C41', '#2A3439'], edge: '#57656B', shine: 0.1, shadow: 0 },
};

/** The lit main button, the jade next step, the quiet outline, and the one that can't be pressed. */
export type ButtonKind = keyof typeof LOOKS;

/** The colour of the words on each kind of button. */
export const BUTTON_INK: Readonly<Record<ButtonKind, string>> = {
  main: COLORS.lampInk,
  next: COLORS.ivory,
  quiet: COLORS.bone,
  off: '#8A979B',
};

export function button(g: Canvas, w: number, h: number, kind: ButtonKind): void {
  const look = LOOKS[kind];
  const outline = notch(0, 0, w, h, 7);
  fill(g, outline, grad(g, 0, 0, 0, h, ...look.body), look.shadow);
  line(g, outline, COLORS.ink, 3);
  within(g, outline, () => faded(g, look.shine, () => box(g, 0, 2, w, 2, '#FFFFFF')));
  line(g, notch(1, 1, w - 2, h - 2, 7), look.edge, 1.2, kind === 'off' ? 0.6 : 0.85);
}

/** The light around a button that can do something now. The button lies 8 px inside of it. */
export function halo(g: Canvas, w: number, h: number): void {
  const outline = notch(8, 8, w - 16, h - 16, 7);
  g.save();
  g.shadowColor = COLORS.lamp1;
  g.shadowBlur = 7 * g.getTransform().a;
  for (const alpha of [0.9, 0.5]) line(g, outline, COLORS.lamp1, 2, alpha);
  g.restore();
}

/** The small button that adds one to a count or takes one off. */
export function step(g: Canvas, w: number, h: number, more: boolean): void {
  button(g, w, h, 'quiet');
  const arm = Math.min(w, h) * 0.22;
  box(g, w / 2 - arm, h / 2 - 1.5, 2 * arm, 3, COLORS.lamp0);
  if (more) box(g, w / 2 - 1.5, h / 2 - arm, 3, 2 * arm, COLORS.lamp0);
}

/** The red disc that closes a window. */
export function close(g: Canvas, w: number, h: number): void {
  const r = Math.min(w, h) * 0.425;
  const x = w / 2;
  const y = h / 2;
  const arm = r / 3;
  const outline = circle(x, y, r);
  fill(g, outline, grad(g, 0, y - r, 0, y + r, '#D9553F', '#8F2A20'), 6);
  line(g, outline, COLORS.ink, 3);
  line(g, outline, COLORS.lamp1, 1.5);
  g.save();
  g.lineCap = 'round';
  const cross = `M${x - arm} ${y - arm}l${2 * arm} ${2 * arm}M${x - arm} ${y + arm}l${2 * arm} ${-2 * arm}`;
  line(g, new Path2D(cross), COLORS.lamp0, r / 5.6);
  g.restore();
}

/** A tab at the side of a window, for upright words. Its right edge is round, its lower right corner cut. */
export function sideTab(g: Canvas, w: number, h: number, lit: boolean): void {
  const cut = Math.min(16, h / 4);
  const outline = new Path2D(`M0 0h${w - 12}q10 0 10 10v${h - 16 - cut}l${-0.75 * cut} ${cut}h${2 + 0.75 * cut - w}z`);
  fill(g, outline, lit ? grad(g, 0, 0, w, 0, COLORS.lamp1, COLORS.lamp0) : grad(g, 0, 0, w, 0, '#16232B', '#2B3F4A'), 8);
  line(g, outline, COLORS.ink, 3);
  line(g, outline, lit ? COLORS.lamp0 : COLORS.giltDim, 1.2);
}

/** A tab in a row or a column of the second level. */
export function rowTab(g: Canvas, w: number, h: number, lit: boolean): void {
  const outline = notch(0, 0, w, h, 7);
  fill(g, outline, lit ? grad(g, 0, 0, w, 0, COLORS.lamp0, COLORS.lamp1) : grad(g, 0, 0, 0, h, '#2A3E4A', '#1D2E38'));
  line(g, outline, lit ? COLORS.lamp0 : COLORS.line, 1.2);
}

/** A disc that lies under something: a knob, a lamp of a row, the ground of a key. */
export function disc(g: Canvas, x: number, y: number, r: number, lit: boolean, shadow = 0): void {
  const outline = circle(x, y, r);
  const [top, bottom] = lit ? [COLORS.lamp0, COLORS.lamp2] : ['#2E4551', '#121D24'];
  fill(g, outline, grad(g, 0, y - r, 0, y + r, top, bottom), shadow);
  line(g, outline, COLORS.ink, 3);
  line(g, outline, lit ? COLORS.lamp0 : COLORS.gilt, 1.4, lit ? 1 : 0.75);
}

/** A round switch or shortcut: a lamp when it is on, lacquer when it is off; with a silhouette or a sign on it. */
export function key(g: Canvas, w: number, h: number, lit: boolean, silhouette?: string, sign?: string): void {
  const r = Math.min(w, h) / 2 - 1;
  const ink = lit ? COLORS.lampInk : COLORS.ivory;
  disc(g, w / 2, h / 2, r, lit, 5);
  if (silhouette) icon(g, silhouette, w / 2, h / 2, r * 1.25, ink, lit ? ink : '#E9CF95');
  else if (sign) letters(g, sign, w / 2, h / 2 + 1, { size: r * 1.1, color: ink, max: r * 1.6, exact: true });
}

export function tickBox(g: Canvas, w: number, h: number, ticked: boolean): void {
  const side = Math.min(w, h) * 0.84;
  const x = w / 2;
  const y = h / 2;
  const outline = round(x - side / 2, y - side / 2, side, side, 4);
  fill(g, outline, ticked ? grad(g, 0, 0, 0, h, COLORS.lamp0, COLORS.lamp1) : COLORS.well);
  line(g, outline, ticked ? COLORS.lamp0 : COLORS.line, 1.6);
  if (!ticked) return;
  const r = side * 0.24;
  g.save();
  g.lineCap = 'round';
  g.lineJoin = 'round';
  line(g, new Path2D(`M${x - r} ${y}l${r * 0.75} ${r * 0.8}l${r * 1.3} ${-r * 1.7}`), COLORS.lampInk, Math.max(2.2, r * 0.45));
  g.restore();
}

/** The groove of a switch or a slider, lit as far as it is on. */
export function groove(g: Canvas, w: number, h: number, lit: boolean): void {
  const outline = round(0, 0, w, h, h / 2);
  fill(g, outline, lit ? grad(g, 0, 0, 0, h, COLORS.lamp1, COLORS.lamp2) : COLORS.well);
  line(g, outline, lit ? COLORS.lamp0 : COLORS.line, 1.4);
}
