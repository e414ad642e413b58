import { box, type Canvas, diamond, fill, glow, grad, hills, line, notch, round, within } from '../brush';
import { COLORS, mix, QUALITY } from '../palette';

/** The height of a window's title bar. */
const HEAD = 46;

/** A window: lacquer over faint hills, with lines of ink and gilt. */
export function frame(g: Canvas, w: number, h: number, titled: boolean): void {
  const outline = notch(0, 0, w, h, 12);
  fill(g, outline, COLORS.ink, 24);
  within(g, outline, () => {
    box(g, 0, 0, w, h, grad(g, 0, 0, 0, h, '#22333D', COLORS.panel, '#141F27'));
    hills(g, 0, h - 90, w, 90, ['#1B2B34', '#192831', '#16242C'], 3);
    if (!titled) return;
    box(g, 0, 0, w, HEAD, grad(g, 0, 0, 0, HEAD, '#0E171D', '#16232B'));
    box(g, 0, HEAD, w, 1.5, grad(g, 0, 0, w, 0, `${COLORS.gilt}22`, COLORS.lamp1, `${COLORS.gilt}22`));
  });
  line(g, outline, COLORS.ink, 4);
  line(g, notch(2, 2, w - 4, h - 4, 11), COLORS.gilt, 1.5);
  line(g, notch(6, 6, w - 12, h - 12, 11), COLORS.giltDim, 1, 0.55);
}

/** The flat lamp behind a title or a great number. */
export function lampGlow(g: Canvas, w: number, h: number): void {
  glow(g, w / 2, h / 2, w / 2, COLORS.lamp2, 0.5, h / w);
}

/** The lamp behind the title of a window: little of its light falls below the bar, where words stand. */
export function titleGlow(g: Canvas, w: number, h: number): void {
  for (const [top, high] of [
    [0, HEAD],
    [HEAD, h - HEAD],
  ] as const)
    within(g, round(0, top, w, high, 0), () => glow(g, w / 2, HEAD, w / 2, COLORS.lamp2, 0.5, (2 * high) / w));
}

/** A diamond and a line that fades away from it: they stand on both sides of a title. `side` 1 points right, -1 left. */
export function flourish(g: Canvas, w: number, h: number, side: 1 | -1): void {
  const start = side > 0 ? 4 : w - 4;
  const end = side > 0 ? w : 0;
  diamond(g, start, h / 2, 4);
  const from = start + side * 8;
  box(g, Math.min(from, end), h / 2 - 0.5, Math.abs(end - from), 1, grad(g, start, 0, end, 0, COLORS.gilt, `${COLORS.gilt}00`));
}

/** Signs of headings grow on phones. */
const PHONE_SIGN = 18.5;

/** What stands around the words of a heading: a diamond before them and behind them a line that fades. */
export function heading(g: Canvas, w: number, h: number, signs: number): void {
  const wordsEnd = 26 + PHONE_SIGN * signs;
  const middle = h / 2 + 2;
  diamond(g, 5, middle, 4);
  if (wordsEnd < w) box(g, wordsEnd, middle, w - wordsEnd, 1, grad(g, 0, 0, w, 0, `${COLORS.gilt}AA`, `${COLORS.gilt}00`));
}

/** A line that fades at both ends. */
export function rule(g: Canvas, w: number, h: number): void {
  box(g, 0, (h - 1) / 2, w, 1, grad(g, 0, 0, w, 0, `${COLORS.gilt}00`, `${COLORS.gilt}AA`, `${COLORS.gilt}00`));
}

/** A list row in the colour of a side: a mark at its left end, and a shade that fades. */
export function sidePlate(g: Canvas, w: number, h: number, color: string): void {
  const outline = notch(0, 0, w, h, 7);
  fill(g, outline, grad(g, 0, 0, w, 0, mix(COLORS.raised, color, 0.34), mix(COLORS.raised, color, 0.1), '#213440'));
  box(g, 1, 8, 3, h - 16, color);
  line(g, outline, mix(COLORS.line, color, 0.35), 1, 0.8);
}

/** A list row; lit when something on it can be claimed or it is chosen. */
export function plate(g: Canvas, w: number, h: number, lit: boolean): void {
  const outline = notch(0, 0, w, h, 7);
  fill(g, outline, lit ? grad(g, 0, 0, w, 0, '#46371F', '#2F3632', COLORS.raised) : grad(g, 0, 0, 0, h, '#283B47', '#213440'));
  line(g, outline, lit ? COLORS.lamp1 : COLORS.line, lit ? 1.5 : 1, lit ? 0.9 : 0.8);
}

/** A well that holds a list, a picture or a column of values. */
export function inset(g: Canvas, w: number, h: number): void {
  const outline = notch(0, 0, w, h, 8);
  fill(g, outline, 'rgba(9,15,19,.5)');
  line(g, outline, COLORS.line, 1, 0.7);
}

/** Dark glass over the world: strips and boxes of the home screen. */
export function glass(g: Canvas, w: number, h: number): void {
  const outline = notch(0, 0, w, h, 6);
  fill(g, outline, 'rgba(14,23,29,.62)');
  line(g, outline, COLORS.gilt, 1, 0.45);
}

/** A field that takes typed text or shows what was picked. */
export function field(g: Canvas, w: number, h: number): void {
  const outline = notch(0, 0, w, h, 7);
  fill(g, outline, 'rgba(12,19,24,.86)');
  line(g, outline, COLORS.gilt, 1.4, 0.85);
}

/** The ground of a tooltip, its head lit by the quality of what it tells about. */
export function tooltip(g: Canvas, w: number, h: number, quality: number): void {
  const outline = notch(0, 0, w, h, 8);
  const { frame: color } = QUALITY[quality]!;
  fill(g, outline, 'rgba(12,19,24,.97)', 18);
  within(g, outline, () => box(g, 0, 0, w, 92, grad(g, 0, 0, 0, 92, `${color}77`, `${color}00`)));
  line(g, outline, COLORS.ink, 3);
  line(g, outline, quality ? color : COLORS.gilt, 1.5);
}

/** The foot of a tooltip that goes on below: its ground comes in over the last line. */
export function tooltipFoot(g: Canvas, w: number, h: number): void {
  box(g, 0, 0, w, h, grad(g, 0, 0, 0, h, 'rgba(12,19,24,0)', 'rgba(12,19,24,1)'));
}

/** The dark band under a notice line; it fades at both ends. */
export function band(g: Canvas, w: number, h: number, dense = false): void {
  const middle = `${COLORS.ink}${dense ? 'FF' : 'DD'}`;
  box(g, 0, 0, w, h, grad(g, 0, 0, w, 0, `${COLORS.ink}00`, middle, middle, `${COLORS.ink}00`));
}

/** The line around what is chosen. */
export function selection(g: Canvas, w: number, h: number): void {
  line(g, notch(1, 1, w - 2, h - 2, 6), COLORS.lamp0, 2.5);
}
