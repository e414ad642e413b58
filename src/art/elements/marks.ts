import { box, type Canvas, circle, fill, glow, grad, line, round } from '../brush';
import { letters } from '../lettering';
import { COLORS } from '../palette';
import { disc } from './buttons';

/** The red dot; wider than high it is the capsule behind a number. */
export function dot(g: Canvas, w: number, h: number): void {
  const outline = round(0, 0, w, h, h / 2);
  line(g, outline, COLORS.ink, 3.2);
  line(g, outline, '#FFE1CF', 1.3);
  fill(g, outline, grad(g, 0, 0, 0, h, '#FF7A5C', '#D62A1E'));
}

/** A small point on a map or beside a name; it shines a little. */
export function point(g: Canvas, w: number, h: number, color: string): void {
  const r = Math.min(w, h) * 0.4;
  const outline = circle(w / 2, h / 2, r);
  glow(g, w / 2, h / 2, r * 2.4, color, 0.6);
  line(g, outline, COLORS.ink, 2);
  fill(g, outline, color);
}

/** The cinnabar stamp of a finished state, turned a little. */
export function seal(g: Canvas, w: number, h: number, words: string): void {
  const r = Math.min(h * 0.9, w / Math.max(2, words.length) / 0.7);
  const wide = r * 0.62 * words.length + 12;
  const outline = round(-wide / 2, -r * 0.55, wide, r * 1.1, 4);
  g.save();
  g.translate(w / 2, h / 2);
  g.rotate(-0.16);
  fill(g, outline, 'rgba(60,14,10,.78)');
  line(g, outline, '#F07A62', 1.8);
  letters(g, words, 0, 1, { size: r * 0.6, color: '#FFB29C', exact: true });
  g.restore();
}

/** The age from which one may play, over what the mark is. */
export function ageMark(g: Canvas, w: number, h: number, words: string): void {
  const outline = round(1, 1, w - 2, h - 2, 5);
  fill(g, outline, COLORS.ivory);
  line(g, outline, COLORS.jade, 2);
  fill(g, new Path2D(`M1 ${h * 0.66}h${w - 2}v${h * 0.34 - 6}q0 5 -5 5h${12 - w}q-5 0 -5 -5z`), COLORS.jade);
  letters(g, words, w / 2, h * 0.34, { size: h * 0.38, font: 'text', bold: true, color: COLORS.ink, max: w - 6, exact: true });
  letters(g, '适龄提示', w / 2, h * 0.83, { size: h * 0.2, font: 'text', color: COLORS.ivory, max: w - 4, exact: true });
}

/** Tags that tell good news aren't red. */
const TAGS: Readonly<Record<string, string>> = { 流畅: '#1F6E8F', 新服: '#2E7D4A', 维护: '#4E5C62' };

/** A corner tag with one to three signs. */
export function ribbon(g: Canvas, w: number, h: number, words: string): void {
  const high = Math.min(h, w * 0.55); // it stays a ribbon in a square
  const top = (h - high) / 2;
  fill(g, new Path2D(`M0 ${top}h${w}l${-high * 0.3} ${high}h${high * 0.3 - w}z`), TAGS[words] ?? COLORS.cinnabar);
  letters(g, words, w / 2 - high * 0.1, h / 2 + 0.5, {
    size: Math.max(11, high * 0.66),
    font: 'text',
    color: COLORS.ivory,
    max: w - 6,
    exact: true,
  });
}

const MEDALS = [COLORS.gilt, COLORS.lamp1, '#C9D6DE', '#D08A54'];

/** A rank on a medal: gold, silver, bronze, then steel. */
export function medal(g: Canvas, w: number, h: number, rank: string): void {
  const side = Math.min(w, h);
  const x = w / 2;
  const y = h / 2 - side * 0.06;
  const outline = circle(x, y, side * 0.36);
  for (const k of [-1, 1]) {
    const tail = `M${x} ${y}l${k * side * 0.34} ${side * 0.48}l${-k * side * 0.16} ${-side * 0.04}l${-k * side * 0.08} ${side * 0.1}z`;
    fill(g, new Path2D(tail), COLORS.cinnabar);
  }
  fill(g, outline, MEDALS[Number.parseInt(rank, 10) || 0] ?? '#7FA7B8');
  line(g, outline, COLORS.ink, 2.6);
  line(g, outline, COLORS.lamp0, 1.2);
  if (rank) letters(g, rank, x, y + 1, { size: side * 0.4, color: COLORS.lampInk, max: side * 0.6, exact: true });
}

/** A star that is earned, or the hollow place of one. */
export function star(g: Canvas, w: number, h: number, color: string | null): void {
  const r = Math.min(w, h) * 0.48;
  const outline = new Path2D();
  for (let i = 0; i < 10; i++) {
    const angle = (i * Math.PI) / 5 - Math.PI / 2;
    const reach = i % 2 ? r * 0.42 : r;
    outline.lineTo(w / 2 + Math.cos(angle) * reach, h / 2 + r * 0.06 + Math.sin(angle) * reach);
  }
  outline.closePath();
  g.save();
  g.lineJoin = 'round';
  line(g, outline, COLORS.ink, 3);
  if (color) fill(g, outline, grad(g, 0, 0, 0, h, COLORS.lamp0, color, color));
  else {
    fill(g, outline, COLORS.well);
    line(g, outline, COLORS.off, 1.2);
  }
  g.restore();
}

/** A fat arrow upwards: green when something is better, grey when it isn't. */
export function upArrow(g: Canvas, w: number, h: number, better: boolean): void {
  const outline = new Path2D(`M${w / 2} 1l${w / 2} ${h * 0.5}h${-w * 0.28}v${h * 0.4}h${-w * 0.44}v${-h * 0.4}h${-w * 0.28}z`);
  line(g, outline, COLORS.ink, 3);
  fill(g, outline, better ? COLORS.yes : COLORS.off);
}

/** A pointer that leads on; `turn` counts quarters from pointing right. */
export function arrow(g: Canvas, w: number, h: number, turn: number): void {
  const side = Math.min(w, h);
  const r = side / 2 - 1;
  const outline = new Path2D(`M${-r} ${-r * 0.8}l${2 * r} ${r * 0.8}l${-2 * r} ${r * 0.8}l${r * 0.6} ${-r * 0.8}z`);
  g.save();
  g.translate(w / 2, h / 2);
  g.rotate((turn * Math.PI) / 2);
  line(g, outline, COLORS.ink, 2.4);
  fill(g, outline, COLORS.lamp1);
  g.restore();
}

/** A lamp in a row of levels: it glows when the level is reached. */
export function lamp(g: Canvas, w: number, h: number, lit: boolean): void {
  const side = Math.min(w, h);
  if (lit) glow(g, w / 2, h / 2, side, COLORS.lamp1, 0.6);
  disc(g, w / 2, h / 2, side * 0.36, lit);
}

/** The thread between two lamps. */
export function thread(g: Canvas, w: number, h: number, lit: boolean): void {
  const [long, thick] = w >= h ? [w, 3] : [3, h];
  box(g, (w - long) / 2, (h - thick) / 2, long, thick, lit ? COLORS.lamp1 : COLORS.line);
  if (lit) glow(g, w / 2, h / 2, Math.max(w, h) * 0.5, COLORS.lamp1, 0.5, w >= h ? 0.2 : 1);
}

/** The disc of a wheel of prizes, as many fields as it has; the middle of the first is at the top, or `turn` fields beside it. */
export function wheel(g: Canvas, w: number, h: number, fields: number, turn: number): void {
  const [x, y, r] = [w / 2, h / 2, Math.min(w, h) / 2 - 3];
  const disc = circle(x, y, r);
  fill(g, disc, grad(g, 0, y - r, 0, y + r, '#24384A', '#101A26'), 12);
  const [dark, spokes] = [new Path2D(), new Path2D()];
  for (let i = 0; i < fields; i++) {
    const from = (2 * Math.PI * (i - 0.5 + turn)) / fields - Math.PI / 2;
    spokes.moveTo(x, y);
    spokes.lineTo(x + r * Math.cos(from), y + r * Math.sin(from));
    if (i % 2) continue;
    dark.moveTo(x, y);
    dark.arc(x, y, r, from, from + (2 * Math.PI) / fields);
    dark.closePath();
  }
  fill(g, dark, 'rgba(120,160,190,.1)');
  line(g, spokes, COLORS.giltDim, 1, 0.7);
  line(g, disc, COLORS.ink, 6);
  line(g, disc, COLORS.gilt, 2.5);
  line(g, circle(x, y, r - 6), COLORS.giltDim, 1);
  glow(g, x, y, r * 0.5, COLORS.lamp1, 0.22);
}

/** The hand of a wheel of prizes: it lies across its picture, points up and turns around the hub in the middle. */
export function needle(g: Canvas, w: number, h: number): void {
  const [x, y] = [w / 2, h / 2];
  const hub = w * 0.44;
  const hand = new Path2D(`M${x} 2L${x + w * 0.2} ${y}H${x - w * 0.2}Z`);
  line(g, hand, COLORS.ink, 4);
  fill(g, hand, grad(g, x - w * 0.2, 0, x + w * 0.2, 0, '#8F2A20', COLORS.cinnabar, '#8F2A20'), 6);
  line(g, hand, COLORS.lamp1, 1.2);
  const outline = circle(x, y, hub);
  line(g, outline, COLORS.ink, 5);
  fill(g, outline, grad(g, 0, y - hub, 0, y + hub, '#2D424E', '#141F27'), 8);
  line(g, outline, COLORS.lamp1, 2);
  line(g, circle(x, y, hub - 5), COLORS.giltDim, 1);
}
