import type { Cell, Table } from '../config/cm';
import { cm } from '../core/live';
import { readMarkup } from '../engine/markup';
import type { TextRun } from '../engine/text';
import { getCol } from './logic/colours';
import { filterText } from './logic/wordFilter';
import { StringUtil } from './StringUtil';

declare module '../config/cm' {
  interface Cm {
    /** Colours of item qualities, as hexadecimal texts. */
    qualitycolor: Table<{ color: string }>;
  }
}

/** The named colours of the interface. */
const colours = {
  New100: 0xce1af5,
  New101: 0x01f801,
  New102: 0xc7a56d,
  New103: 0xe1ce94,
  New104: 0xaed6b1,
  New105: 0xfcd132,
  New106: 0xe70909,
  New107: 0xa38d70,
  New108: 0x4ba0de,
  New109: 0xa6a6a6,
  New110: 0x766b62,
  New111: 0x958d76,
  New112: 0xb9774b,
  New113: 0xf7d187,
  New114: 0xffe4c7,
  New115: 0xb11010,
  New116: 0x000000,
  New117: 0x483617,
  New118: 0xa41414,
  New119: 0x39db15,
  New120: 0xe1dac0,
  New121: 0x9a805a,
  New122: 0xf0ff45,
  New123: 0xdedeb6,
  New124: 0xffef97,
  New125: 0x9d7521,
  New131: 0xfff1dd,
  New132: 0x958d76,
  New133: 0x594a35,
  New160: 0xe1dac0,
  New161: 0x01f801,
  New162: 0x02afe8,
  New163: 0xdb0bf3,
  New164: 0xe27d07,
  New165: 0xe70909,
  New166: 0xffffff,
  New167: 0xeb0000,
  New168: 0x995c35,
  New169: 0xebeb00,
  New170: 0x3759bf,
  New171: 0xbf5600,
  New172: 0x008800,
  New201: 0xe1dac0,
  New202: 0xd7a53c,
};

/** Item colours by quality, for qualities without a row of their own. */
const ITEM_COLORS_ARR = [
  0xfffefe, 0x00ff00, 0x00ffff, 0xff00ff, 0xff4500, 0xff0000, 0xffe400, 0xfcd132, 0xe70909, 0xfcd132, 0xfffefe, 0x00ff00, 0x00ffff,
  0xff00ff, 0xff4500, 0xfb65c9, 0xffe400, 0xff0000, 0x007adf,
];
while (ITEM_COLORS_ARR.length < 48) ITEM_COLORS_ARR.push(0xff0000);

const ITEM_COLORS_ARR1: Record<number, number> = {
  45: 0xff0000,
  46: 0xff0000,
  47: 0xff0000,
  102: 0xff00ff,
  109: 0xff00ff,
  113: 0xff0000,
  123: 0xff4500,
  124: 0xfcd132,
  127: 0xe70909,
};

/** Indexes of the numbered colour table for rune qualities 1 to 4. */
const FUWENITEM_COLORS = [288, 289, 290, 291];

const HTML_FORMAT = '<font color="{0}">{1}</font>';
const HTML_U = '<u>{0}</u>';

/** A number in units of ten thousand and a hundred million, of four digits. What is beyond is cut: a price must not look lower than it is. */
function shorten(value: number, mark = '', round = Math.trunc): string {
  const number = Number(value) || 0;
  const size = Math.abs(number);
  if (size < 1e4) return String(number);
  const [unit, name] = size < 1e8 ? [1e4, '万'] : [1e8, '亿'];
  const parts = size < 100 * unit ? 100 : size < 1000 * unit ? 10 : 1;
  const told = round(number / (unit / parts)) / parts;
  return told === 1e4 && unit === 1e4 ? `1${mark}亿` : told + mark + name;
}
const numToWan = (value: number): string => shorten(value);

/** Coloured text: builds the markup that all texts use, and turns it into the runs that a label shows. */
export const Html = {
  ...colours,
  HTML_FORMAT,
  HTML_U,
  ITEM_COLORS_ARR,
  ITEM_COLORS_ARR1,
  FUWENITEM_COLORS,

  /** A text in a colour; underlined when it leads somewhere. Texts may be nested, so names go through `esc` first. */
  str(text: string | number, color: number, underline = false, size = 0): string {
    const colored = StringUtil.substitute(HTML_FORMAT, color, size ? `<font size="${size}">${text}</font>` : text);
    return underline ? StringUtil.substitute(HTML_U, colored) : colored;
  },

  /** Makes text from outside (names of players and guilds, chat) harmless within markup. */
  esc(text: string): string {
    return text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;');
  },

  /** Markup in which whatever is put in stays words: names are values. */
  safe: (markup: TemplateStringsArray, ...values: (string | number | null | undefined)[]): string =>
    markup.reduce((text, part, at) => text + Html.esc(String(values[at - 1] ?? '')) + part),

  /** The runs of a markup text, for what isn't a label (that takes it as `html`). Tables hold numbers where a text is one, and 0 for none. */
  toEle(markup: Cell): TextRun[] {
    return readMarkup(markup && filterText(String(markup)));
  },

  /** A rich text all in one colour: what isn't reached yet. Without a colour it has that of its label. */
  inOneColor(markup: string, color?: number): string {
    const plain = markup.replace(/(<font[^>]*?)\s+color\s*=\s*("[^"]*"|'[^']*'|[^\s>]+)/gi, '$1');
    return color === undefined || !plain ? plain : Html.str(plain, color);
  },

  isHtml: (text: string): boolean => text.includes('<font'),

  getItemColor(quality: number): number {
    const row = cm.qualitycolor[quality];
    return row ? Number.parseInt(row.color, 16) : (ITEM_COLORS_ARR[quality] ?? ITEM_COLORS_ARR1[quality] ?? 0xff0000);
  },

  /** The colour of a rune of quality 1 to 4. */
  getFuWenItemColor: (quality: number): number => getCol(FUWENITEM_COLORS[quality - 1]!),

  numToWan,
  numToWan1: numToWan,
  numToWan3: numToWan,
  numToWan5: numToWan,
  /** A score or a count of which each point matters: whole up to seven digits. */
  amount: (value: number): string => (Math.abs(value) < 1e7 ? String(value) : numToWan(value)),
  /** What has to be paid, rounded up: nobody pays more than he reads. */
  costToWan: (value: number): string => shorten(value, '', Math.ceil),
  /** With a "$" between number and unit. */
  numToWan2: (value: number): string => shorten(value, '$'),

  /** Without decimals. */
  numToWan7(value: number): string {
    const [number, unit = ''] = Html.numToWan8(value).split('$');
    return number!.split('.')[0] + unit;
  },

  /** Also in the units above a thousand billion, with a "$" before the unit. */
  numToWan8(value: number): string {
    const number = Number(value) || 0;
    if (number >= 1e16) return `${number / 1e16}$亿亿`;
    if (number >= 1e12) return `${number / 1e12}$万亿`;
    return Html.numToWan2(number);
  },
};
