import { readableSize, shrunkSize } from './device';
import { canPaint } from './view';

/** A piece of text in one look. */
export interface TextRun {
  text: string;
  /** 0xRRGGBB as tables give it, or a CSS colour of the theme. */
  color?: number | string;
  size?: number;
  bold?: boolean;
  underline?: boolean;
  /** Tapping the run tells this to the listeners of `link`. */
  href?: string;
}

export type FontName = 'text' | 'title' | 'brush';

export interface TextLook {
  size: number;
  color: number | string;
  font: FontName;
  bold: boolean;
  /** Width of the outline around each sign. */
  stroke: number;
  strokeColor: number | string;
  letterSpacing: number;
  /** Distance from line to line; 0 takes one and a half times the size. */
  pitch: number;
  /** The sizes are shown as they stand, also on phones, where other texts grow until they can be read. */
  exact?: boolean;
}

/** One run within a line, with its place. */
export interface Piece {
  run: TextRun;
  text: string;
  x: number;
  width: number;
}

export interface Line {
  pieces: Piece[];
  width: number;
  height: number;
  /** How many signs stand on the line. */
  length: number;
}

/** What the theme says about texts: font families and the colours that prescribed numbers are shown as. */
export const typography = {
  fonts: { text: 'sans-serif', title: 'serif', brush: 'serif' } as Record<FontName, string>,
  tone: (color: number): string => `#${color.toString(16).padStart(6, '0')}`,
  /** Every text passes this before it is shown. */
  filter: (text: string): string => text,
};

export const cssColor = (color: number | string): string => (typeof color === 'number' ? typography.tone(color) : color);

/** The size in which a run is shown. */
export const sizeOf = (look: TextLook, run?: TextRun): number => {
  const size = run?.size ?? look.size;
  return look.exact ? size : readableSize(size);
};

export const fontOf = (look: TextLook, run?: TextRun): string =>
  `${(run?.bold ?? look.bold) ? 700 : 400} ${sizeOf(look, run)}px ${typography.fonts[look.font]}`;

/** Older browsers can't draw signs apart: then they aren't measured so either, and stay in the middle. */
const canSpace = !canPaint || 'letterSpacing' in CanvasRenderingContext2D.prototype;
const spacing = (look: TextLook): number => (canSpace ? look.letterSpacing : 0);

const ruler = canPaint ? document.createElement('canvas').getContext('2d') : null;
const widths = new Map<string, Map<string, number>>();

/** How many fonts have arrived: texts look different after each. */
export let fontCount = 0;

/** Forgets measured signs: a font has arrived. */
export function remeasure(): void {
  widths.clear();
  fontCount++;
}

function signWidth(sign: string, font: string): number {
  let known = widths.get(font);
  if (!known) widths.set(font, (known = new Map()));
  let width = known.get(sign);
  if (width === undefined) {
    if (ruler) {
      ruler.font = font;
      width = ruler.measureText(sign).width;
    } else width = Number.parseFloat(font.slice(4)) * (sign > '\u2e80' ? 1 : sign === ' ' ? 0.25 : 0.55);
    known.set(sign, width);
  }
  return width;
}

export function textWidth(text: string, look: TextLook, run?: TextRun): number {
  const font = fontOf(look, run);
  let width = 0;
  for (const sign of text) width += signWidth(sign, font) + spacing(look);
  return text ? width - spacing(look) : 0;
}

/** Signs that no line may start with. */
const NEVER_FIRST = '，。！？、；：）》」』”’…,.!?;:)%';

/** Breaks runs into lines. `wrap` is the width at which a line ends; none lets only "\n" end one. */
export function breakLines(runs: readonly TextRun[], look: TextLook, wrap = Number.POSITIVE_INFINITY): Line[] {
  const lines: Line[] = [];
  let line: Line = { pieces: [], width: 0, height: 0, length: 0 };
  // A prescribed distance grows with the signs.
  const pitch = look.pitch && (look.pitch * sizeOf(look)) / look.size;
  const close = (size: number) => {
    line.height ||= Math.round(pitch || size * 1.5);
    lines.push(line);
    line = { pieces: [], width: 0, height: 0, length: 0 };
  };
  let size = sizeOf(look);
  for (const run of runs) {
    size = sizeOf(look, run);
    const font = fontOf(look, run);
    let piece: Piece | null = null;
    for (const sign of run.text) {
      if (sign === '\n') {
        close(size);
        piece = null;
        continue;
      }
      const width = signWidth(sign, font) + spacing(look);
      if (line.width + width - spacing(look) > wrap + 0.5 && line.length > 0 && !NEVER_FIRST.includes(sign)) {
        close(size);
        piece = null;
      }
      if (!piece) {
        piece = { run, text: '', x: line.width, width: 0 };
        line.pieces.push(piece);
      }
      piece.text += sign;
      piece.width += width;
      line.width += width;
      line.length++;
      line.height = Math.max(line.height, Math.round(pitch || size * 1.5));
    }
  }
  if (line.length > 0 || lines.length === 0 || runs.at(-1)?.text.endsWith('\n')) close(size);
  for (const one of lines) one.width = Math.max(0, one.width - spacing(look));
  return lines;
}

/**
 * Makes one line fit a width: first the size shrinks to 70 % (never below what can be read), then the signs are condensed to 88 %,
 * at last the end is cut with "…". Gives the look, the condensing and the text to show.
 */
export function fitLine(text: string, look: TextLook, max: number): { look: TextLook; condense: number; text: string } {
  let width = textWidth(text, look);
  if (width <= max) return { look, condense: 1, text };
  const smaller = { ...look, size: shrunkSize(sizeOf(look), width, max, look.exact), exact: true };
  width = textWidth(text, smaller);
  if (width <= max) return { look: smaller, condense: 1, text };
  const condense = Math.max(0.88, max / width);
  const signs = [...text];
  while (textWidth(text, smaller) * condense > max + 0.5 && signs.length > 1) {
    signs.pop();
    text = `${signs.join('')}…`;
  }
  return { look: smaller, condense, text };
}
