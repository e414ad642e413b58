import type { Canvas } from '../brush';
import { letters } from '../lettering';
import { COLORS } from '../palette';
import { BUTTON_INK, type ButtonKind, button, rowTab, sideTab } from './buttons';
import type { Ask } from './index';
import { rule } from './panels';

/** A button; a picture of one that has its words in it shows them. */
export function wordedButton(g: Canvas, { w, h, args, words }: Ask): void {
  const kind = args[0] && args[0] in BUTTON_INK ? (args[0] as ButtonKind) : 'quiet';
  button(g, w, h, kind);
  const size = h >= 44 ? 21 : h >= 36 ? 18 : 15;
  if (words)
    letters(g, words, w / 2, h / 2 + 1, { size, color: BUTTON_INK[kind], max: w - 18, space: words.length === 2 && w > 80 ? 5 : 0 });
}

export function wordedRow(g: Canvas, { w, h, args, words }: Ask): void {
  const lit = args[0] === 'on';
  rowTab(g, w, h, lit);
  if (words) letters(g, words, w / 2, h / 2 + 1, { size: Math.min(18, h * 0.5), color: lit ? COLORS.lampInk : COLORS.bone, max: w - 24 });
}

/** A side tab; its words stand upright, one sign below the other. */
export function wordedTab(g: Canvas, { w, h, args, words }: Ask): void {
  const lit = args[0] === 'on';
  sideTab(g, w, h, lit);
  const signs = [...words];
  const [size, pitch] = signs.length > 2 ? [14, 15] : [18, 20];
  signs.forEach((sign, i) => {
    letters(g, sign, w / 2 - 2, h / 2 - 8 + (i - (signs.length - 1) / 2) * pitch, { size, color: lit ? COLORS.lampInk : COLORS.bone });
  });
}

/** Words that are a picture of their own; without any there is a line in their place. */
export function wordPicture(g: Canvas, { w, h, args, words }: Ask): void {
  if (!words) return rule(g, w, h);
  letters(g, words, w / 2, h / 2, {
    size: Math.min(h * 0.8, 30),
    color: args[0] === 'off' ? COLORS.off : COLORS.lamp0,
    stroke: 1.5,
    max: w,
  });
}

export function digits(g: Canvas, { w, h, words }: Ask): void {
  letters(g, words || '0', w / 2, h / 2, { size: Math.min(h * 0.8, 40), color: COLORS.lamp1, stroke: 2, max: w });
}
