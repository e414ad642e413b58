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
  /** The same in fewer signs, for a line that would be cut. */
  shorter: (text: string): string => text,
};

/** A colour as it is shown. What tables give as a text is toned like a number. */
export function cssColor(color: number | string): string {
  if (typeof color === 'number') return typography.tone(color);
  return /^#[0-9a-f]{6}$/i.test(color) ? typography.tone(Number.parseInt(color.slice(1), 16)) : color;
}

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

/** Signs that no line may start with. */
const NEVER_FIRST = '，。！？、；：）》」』”’…,.!?;:)%';

/** What stands in brackets keeps together, up to so many signs. */
const BRACKETS: Readonly<Record<string, string | undefined>> = { '(': ')', '（': '）' };
const TOGETHER = 12;

/** Numbers, times and Latin words: half of one would be read as another. */
const WORD = /[\w.,:/+%-]/;

/** The width of what stays on the line of a sign: the rest of a remark that it begins, and signs that may not begin a line. */
function widthBehind(signs: readonly string[], at: number, font: string): number {
  let end = at + 1;
  const closing = BRACKETS[signs[at]!];
  if (closing) {
    const remark = signs.slice(at, at + TOGETHER + 1);
    const length = remark.indexOf(closing) + 1;
    if (length && !remark.slice(0, length).includes('\n')) end = at + length;
  }
  if (WORD.test(signs[at]!) && !WORD.test(signs[at - 1] ?? ' ')) while (end < at + TOGETHER && WORD.test(signs[end] ?? ' ')) end++;
  while (end < signs.length && NEVER_FIRST.includes(signs[end]!)) end++;
  let width = 0;
  for (let next = at + 1; next < end; next++) width += signWidth(signs[next]!, font);
  return width;
}

/** The distance to the next line. Signs that have grown use up what was free between the lines before they push them apart. */
const pitchOf = (look: TextLook, run?: TextRun): number => {
  const size = run?.size ?? look.size;
  const shown = sizeOf(look, run);
  const asked = look.pitch || size * 1.5;
  return Math.round(Math.max(asked, Math.min((asked * shown) / size, shown * 1.3)));
};

export const heightOf = (lines: readonly Line[]): number => lines.reduce((all, line) => all + line.height, 0);

/** Breaks runs into lines. `wrap` is the width at which a line ends; none lets only "\n" end one. */
export function breakLines(runs: readonly TextRun[], look: TextLook, wrap = Number.POSITIVE_INFINITY): Line[] {
  const lines: Line[] = [];
  let line: Line = { pieces: [], width: 0, height: 0, length: 0 };
  const close = (run?: TextRun) => {
    line.height ||= pitchOf(look, run);
    lines.push(line);
    line = { pieces: [], width: 0, height: 0, length: 0 };
  };
  for (const run of runs) {
    const font = fontOf(look, run);
    let piece: Piece | null = null;
    const signs = [...run.text];
    for (const [at, sign] of signs.entries()) {
      if (sign === '\n') {
        close(run);
        piece = null;
        continue;
      }
      const width = signWidth(sign, font) + spacing(look);
      const needed = width - spacing(look);
      const behind = wrap < Number.POSITIVE_INFINITY ? widthBehind(signs, at, font) : 0;
      // What is longer than a line is parted all the same.
      const together = needed + (needed + behind <= wrap ? behind : 0);
      if (line.width + together > wrap + 0.5 && line.length > 0 && !NEVER_FIRST.includes(sign)) {
        close(run);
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
      line.height = Math.max(line.height, pitchOf(look, run));
    }
  }
  if (line.length > 0 || lines.length === 0 || runs.at(-1)?.text.endsWith('\n')) close(runs.at(-1));
  for (const one of lines) one.width = Math.max(0, one.width - spacing(look));
  return lines;
}

/** So close lines may stand, and so far the last one may reach beyond its place, in heights of their signs. */
const TIGHT = 1.05;
const HANGING = 0.2;

/** Each step of a text that must become smaller than is good to read, and the size at which even that ends. */
const STEP = 0.94;
const SMALLEST = 8;

/**
 * Running text that is too high for its place shrinks and closes up, as far as it can be read; then it is said shorter. Where somebody wrote
 * more than that it goes on shrinking: what stands below must be seen, too.
 */
export function fitBox(runs: readonly TextRun[], look: TextLook, width: number, height: number): { look: TextLook; lines: Line[] } {
  const lines = breakLines(runs, look, width);
  const full = heightOf(lines);
  if (full <= height) return { look, lines };
  const fit = (content: readonly TextRun[], part = 1): { look: TextLook; lines: Line[] } => {
    const shrink: Shrink = size => part * shrunkSize(size, full, height, look.exact);
    const size = shrink(sizeOf(look), full);
    const small = resized(content, look, shrink, full);
    const smaller = { ...look, size, exact: true };
    const { length } = breakLines(small, smaller, width);
    const closer = { ...smaller, pitch: Math.min(lines[0].height, Math.max(size * TIGHT, height / length)) };
    const fitted = { look: closer, lines: breakLines(small, closer, width) };
    // The last line may hang over a little: its lower part is free.
    const isWithin = heightOf(fitted.lines) <= height + size * HANGING;
    if (isWithin || size * STEP < SMALLEST) return fitted;
    return content === runs ? fit(shorterRuns(runs)) : fit(content, part * STEP);
  };
  return fit(runs);
}

/** So far signs can be condensed. */
const DENSE = 0.88;

/** A name: what tells it from its like stands at both ends. */
const NAME = /^[^\s\d，。；：！？、…]{5,20}$/;

/** Takes signs out of the middle of a name: "·神话·九天玄雷沧浪战甲" stays "·神话…战甲". */
function cutName(run: TextRun, look: TextLook, max: number): TextRun {
  const font = fontOf(look, run);
  const signs = [...run.text];
  let room = max - signWidth('…', font);
  let [first, last] = [0, signs.length];
  for (let kept = 0; first < last; kept++) {
    const isTail = kept % 2 === 1;
    room -= signWidth(signs[isTail ? last - 1 : first]!, font) + look.letterSpacing;
    if (room < 0 && kept > 0) break;
    if (isTail) last--;
    else first++;
  }
  return { ...run, text: `${signs.slice(0, first).join('')}…${signs.slice(last).join('')}` };
}

/** As much of a line as fits a width, a sign at least; "…" stands where something is missing: in the middle of a name, else at the end. */
export function cutLine(runs: readonly TextRun[], look: TextLook, max: number): readonly TextRun[] {
  if (breakLines(runs, look)[0].width <= max) return runs;
  if (runs.length === 1 && NAME.test(runs[0].text)) return [cutName(runs[0], look, max)];
  const kept: TextRun[] = [];
  let room = max;
  for (const run of runs) {
    const font = fontOf(look, run);
    const end = signWidth('…', font);
    let text = '';
    for (const sign of run.text) {
      const width = signWidth(sign, font) + look.letterSpacing;
      if (width + end > room && (text || kept.length > 0)) return [...kept, { ...run, text: `${text}…` }];
      text += sign;
      room -= width;
    }
    kept.push({ ...run, text });
  }
  return kept;
}

const wordsOf = (runs: readonly TextRun[]): string => runs.map(({ text }) => text).join('');

/** A longer line is a sentence, which may end before its numbers. */
const SENTENCE = 16;
/** Whether a cut line has lost a number, or a part of one, which would be another number. */
function lacksNumber(kept: readonly TextRun[], runs: readonly TextRun[]): boolean {
  const [shown, full] = [wordsOf(kept), wordsOf(runs)];
  return /[\d.]…/.test(shown) || (full.length <= SENTENCE && shown.replace(/\D/g, '') !== full.replace(/\D/g, ''));
}

/** The size of a sign, from the one that it has and the width of its line. */
type Shrink = (size: number, width: number) => number;

const resized = (runs: readonly TextRun[], look: TextLook, shrink: Shrink, width: number): readonly TextRun[] =>
  runs.map(run => (run.size ? { ...run, size: shrink(sizeOf(look, run), width) } : run));

const shorterRuns = (runs: readonly TextRun[]): readonly TextRun[] => runs.map(run => ({ ...run, text: typography.shorter(run.text) }));

interface Fitted {
  look: TextLook;
  condense: number;
  runs: readonly TextRun[];
}

/** Makes one line fit a width: its signs shrink, then they are condensed, at last the line is cut. */
function shrinkLine(runs: readonly TextRun[], look: TextLook, max: number, shrink: Shrink): Fitted & { isCut: boolean } {
  const { width: full, height: pitch } = breakLines(runs, look)[0];
  if (full <= max) return { look, condense: 1, runs, isCut: false };
  const smaller = { ...look, size: shrink(sizeOf(look), full), pitch, exact: true };
  const small = resized(runs, look, shrink, full);
  const condense = Math.min(1, Math.max(DENSE, max / breakLines(small, smaller)[0].width));
  const kept = cutLine(small, smaller, (max + 0.5) / condense);
  return { look: smaller, condense, runs: kept, isCut: kept !== small };
}

/**
 * Makes one line fit a width: first the signs shrink to 70 % (never below what can be read), then they are condensed to 88 %. What is still too
 * long is said shorter, and then cut; but a number becomes as small as it must. Gives the look, the condensing and the runs to show.
 */
export function fitLine(runs: readonly TextRun[], look: TextLook, max: number): Fitted {
  const shrink: Shrink = (size, width) => shrunkSize(size, width, max, look.exact);
  const full = shrinkLine(runs, look, max, shrink);
  if (!full.isCut) return full;
  const shorter = shorterRuns(runs);
  const fitted = shrinkLine(shorter, look, max, shrink);
  if (!fitted.isCut || !lacksNumber(fitted.runs, shorter)) return fitted;
  return shrinkLine(shorter, look, max, (size, width) => Math.floor((size * max) / width / DENSE));
}

/** Makes lines that end where the text says so fit a width together, as a single one does; but none is cut. */
export function fitLines(runs: readonly TextRun[], look: TextLook, max: number): { look: TextLook; condense: number; lines: Line[] } {
  const far = (lines: readonly Line[]): number => Math.max(...lines.map(({ width }) => width));
  const shrink: Shrink = (size, width) => shrunkSize(size, width, max, look.exact);
  const fit = (content: readonly TextRun[]) => {
    const full = breakLines(content, look);
    const width = far(full);
    if (width <= max) return { look, condense: 1, lines: full };
    const smaller = { ...look, size: shrink(sizeOf(look), width), pitch: full[0].height, exact: true };
    const lines = breakLines(resized(content, look, shrink, width), smaller);
    return { look: smaller, condense: Math.min(1, Math.max(DENSE, max / far(lines))), lines };
  };
  const full = fit(runs);
  return far(full.lines) * full.condense <= max + 0.5 ? full : fit(shorterRuns(runs));
}
