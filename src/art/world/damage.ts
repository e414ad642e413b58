import type { Canvas } from '../brush';
import { grad } from '../brush';
import { FONT } from '../fonts';
import type { Painting } from '../Painting';

/** Numbers change too often for texts: they are laid out from the glyphs of a sheet. */

/** Where a glyph lies in its sheet. The next one starts `advance` further on, so their dark edges overlap. */
export interface Glyph {
  x: number;
  y: number;
  w: number;
  h: number;
  advance: number;
}

export interface GlyphSheet extends Painting {
  glyphs: Readonly<Record<string, Glyph>>;
}

interface Style {
  size: number;
  top: string;
  bottom: string;
  edge: number;
  font: string;
  /** What the sheet holds; a word is one glyph. */
  signs: readonly string[];
}

const NUMBER = [...'0123456789+-.万亿'];
export const WORDS = ['暴击', '会心', '合击', '连击', '闪避', '格挡', '吸收', '免疫', '反伤', '麻痹', '冰冻'];
const big = (size: number, top: string, bottom: string): Style => ({
  size,
  top,
  bottom,
  edge: 5,
  font: `400 ${size}px ${FONT.title}`,
  signs: [...NUMBER, ...WORDS],
});

const STYLES = {
  /** A hit on somebody else. */
  hit: big(22, '#FFFFFF', '#FFD9A0'),
  critical: big(30, '#FFF3B8', '#FF8A2B'),
  heal: big(19, '#E2FFD0', '#5FD768'),
  /** What the own side loses. */
  taken: big(20, '#FFD9CF', '#FF5A45'),
  /** The small digits over a life bar, and the career behind them. */
  life: { size: 12, top: '#FFFFFF', bottom: '#E8F0E4', edge: 3, font: `700 12px ${FONT.text}`, signs: [...'0123456789-.万亿ZFD'] },
  /** Seconds on a round key. */
  cooldown: { size: 20, top: '#FFFFFF', bottom: '#F4EAD3', edge: 4, font: `700 20px ${FONT.text}`, signs: [...'0123456789.'] },
} satisfies Record<string, Style>;

export type DamageKind = keyof typeof STYLES;

/** How wide a sign is, as a part of the font's size: digits all have the same width, so a number that counts doesn't tremble. */
const widthOf = (sign: string): number => [...sign].reduce((sum, one) => sum + (one === '.' ? 0.3 : /[\d+-]/.test(one) ? 0.6 : 1.02), 0);

const COLUMNS = 10;

/** The glyphs of one kind of number. The title font must be loaded before it is painted. */
export function damageGlyphs(kind: DamageKind): GlyphSheet {
  const { size, edge, signs } = STYLES[kind];
  const h = Math.ceil(size * 1.24 + edge);
  const glyphs: Record<string, Glyph> = {};
  let [x, y, w] = [0, 0, 0];
  signs.forEach((sign, i) => {
    if (i && i % COLUMNS === 0) [x, y] = [0, y + h];
    const advance = Math.ceil(widthOf(sign) * size);
    glyphs[sign] = { x, y, w: advance + edge, h, advance };
    x += advance + edge;
    w = Math.max(w, x);
  });
  return { key: `damage-${kind}`, w, h: y + h, glyphs, paint: g => paintGlyphs(g, STYLES[kind], glyphs) };
}

function paintGlyphs(g: Canvas, { size, top, bottom, edge, font }: Style, glyphs: Readonly<Record<string, Glyph>>): void {
  g.save();
  g.font = font;
  g.textAlign = 'center';
  g.textBaseline = 'alphabetic';
  g.lineJoin = 'round';
  g.lineWidth = edge;
  g.strokeStyle = '#2A0E08';
  for (const [sign, { x, y, w, h }] of Object.entries(glyphs)) {
    const base = y + h - edge / 2 - size * 0.2;
    g.fillStyle = grad(g, 0, base - size * 0.85, 0, base, top, bottom);
    g.strokeText(sign, x + w / 2, base);
    g.fillText(sign, x + w / 2, base);
  }
  g.restore();
}
