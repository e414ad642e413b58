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

/**
 * Chinese signs are all as wide as this one, but for the latest, which a font may lack. Measuring takes a browser longer than anything
 * else that it does for a text.
 */
const ANY_CHINESE = '国';

function signWidth(one: string, font: string): number {
  const sign = one >= '\u4e00' && one <= '\u9fa5' ? ANY_CHINESE : one;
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

/** Numbers with their units, times and Latin words: half of one would be read as another. */
const WORD = /[\w.,:/+%万亿-]/;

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
  while (end < Math.min(signs.length, at + 2 * TOGETHER) && NEVER_FIRST.includes(signs[end]!)) end++;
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
export const widthOf = (lines: readonly Line[]): number => lines.reduce((far, line) => Math.max(far, line.width), 0);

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
      // One that may not begin a line hangs over its end, but not a whole row of them.
      if (line.width + together > wrap + 0.5 && line.length > 0 && !(NEVER_FIRST.includes(sign) && line.width <= wrap)) {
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
  if (widthOf(breakLines(runs, look)) <= max) return runs;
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

/** So far signs can be condensed, so close lines may stand, and so far the last one may reach beyond its place, in heights of their signs. */
const DENSE = 0.88;
const TIGHT = 1.05;
const HANGING = 0.2;

/** Each step of a text that must become smaller than is good to read, and the size at which running text stops. */
const STEP = 0.94;
const SMALLEST = 8;

/** A text as it stands in its place. */
export interface Layout {
  look: TextLook;
  condense: number;
  lines: Line[];
}

/** The place of a text. A size that isn't above 0 is no limit. */
export interface Room {
  width: number;
  height: number;
  /** Lines end at the width, so that it's the height which may lack. */
  wrap: boolean;
}

/**
 * Lets a text fit its place, in the first of these ways that does: as it is; smaller and closer, as far as it can be read; the same without what can
 * be left out; cut, if it is one line and loses no number; smaller than is good to read, since half a number is another one, and what stands below
 * must be seen, too.
 */
export function fit(runs: readonly TextRun[], look: TextLook, room: Room): Layout {
  const { width, height, wrap } = room;
  const [measure, most] = wrap ? [heightOf, height] : [widthOf, width];
  const end = wrap && width > 0 ? width : undefined;
  const full = breakLines(runs, look, end);
  const needed = measure(full);
  if (!(width > 0 && most > 0 && needed > most)) return { look, condense: 1, lines: full };

  const smaller = (part = 1): Layout => {
    const sized = (run?: TextRun) => part * shrunkSize(sizeOf(look, run), needed, most, look.exact);
    const size = sized();
    const lines = breakLines(
      runs.map(run => (run.size ? { ...run, size: sized(run) } : run)),
      { ...look, size, exact: true },
      end,
    );
    const pitch = wrap ? Math.min(full[0].height, Math.max(size * TIGHT, height / lines.length)) : full[0].height;
    for (const line of lines) line.height = Math.round(pitch);
    const condense = wrap ? 1 : Math.min(1, Math.max(DENSE, width / widthOf(lines)));
    return { look: { ...look, size, pitch, exact: true }, condense, lines };
  };
  const fits = ({ look: { size }, condense, lines }: Layout): boolean =>
    wrap ? heightOf(lines) <= height + size * HANGING : widthOf(lines) * condense <= width + 0.5;

  let layout = smaller();
  if (fits(layout)) return layout;
  const shorter = runs.map(run => ({ ...run, text: typography.shorter(run.text) }));
  if (wordsOf(shorter) !== wordsOf(runs)) return fit(shorter, look, room);
  if (!wrap && full.length === 1) {
    const small = layout.lines[0].pieces.map(({ run }) => run);
    const kept = cutLine(small, layout.look, (width + 0.5) / layout.condense);
    if (!lacksNumber(kept, runs)) return { ...layout, lines: breakLines(kept, layout.look) };
  }
  const first = wrap ? STEP : width / (widthOf(layout.lines) * layout.condense);
  for (let part = first; !fits(layout) && layout.look.size * STEP >= (wrap ? SMALLEST : 1); part *= STEP) layout = smaller(part);
  return layout;
}
