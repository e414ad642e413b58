import { readableSize, shrunkSize } from '../engine/device';
import type { Canvas, Paint } from './brush';
import { FONT } from './fonts';
import { COLORS } from './palette';

/** How painted words look. */
export interface Lettering {
  size: number;
  color?: Paint;
  font?: keyof typeof FONT;
  bold?: boolean;
  align?: 'left' | 'center' | 'right';
  /** The width that the words must fit. */
  max?: number;
  /** Width of the ink outline around each sign. */
  stroke?: number;
  /** Extra room between the signs. */
  space?: number;
  /** The size is shown as it stands, also on phones: signs on cells, ribbons and things. */
  exact?: boolean;
}

/**
 * Paints words that belong to a picture, on one line with its middle at y. Words that are too wide shrink to 70 %, never below what can be read,
 * then condense to 88 %, then end in "…"; but a number is condensed as far as it must be. Gives the width they took.
 */
export function letters(g: Canvas, words: string, x: number, y: number, look: Lettering): number {
  const { color = COLORS.bone, font = 'title', align = 'center', max = Number.POSITIVE_INFINITY, stroke = 0, exact } = look;
  const space = 'letterSpacing' in g ? (look.space ?? 0) : 0;
  const full = exact ? look.size : readableSize(look.size);
  const setSize = (size: number) => {
    g.font = `${look.bold ? 700 : 400} ${size}px ${FONT[font]}`;
    g.letterSpacing = `${space}px`;
  };
  g.save();
  setSize(full);
  let width = g.measureText(words).width - space;
  if (width > max) {
    setSize(shrunkSize(full, width, max, exact));
    width = g.measureText(words).width;
  }
  const condense = width > max ? Math.max(/\d/.test(words) ? 0 : 0.88, max / width) : 1;
  const signs = [...words];
  while (width * condense > max + 0.5 && signs.length > 1) {
    signs.pop();
    words = `${signs.join('')}…`;
    width = g.measureText(words).width;
  }
  const left = { left: 0, center: -width / 2, right: -width }[align];
  g.translate(x, y);
  g.scale(condense, 1);
  g.textBaseline = 'middle';
  g.lineJoin = 'round';
  // Without an outline a hair line keeps the thin strokes of the serif visible.
  g.lineWidth = stroke ? stroke * 2 : 0.25;
  g.strokeStyle = stroke ? COLORS.ink : color;
  if (stroke || font === 'title') g.strokeText(words, left, 0);
  g.fillStyle = color;
  g.fillText(words, left, 0);
  g.restore();
  return width * condense;
}
