import type { Cell } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { Html } from '../Html';
import { getCol, ink } from '../logic/colours';
import { attBigNumShow, attributePer } from '../logic/numbers';
import {
  type Attribute,
  attributesOf,
  getAttrIndex,
  getAttributeBycareer,
  getAttrMapByStr,
  getSpecialAttrName,
  isSpecialAttr,
} from './attributes';

/** Name and value of an attribute as rich texts. */
export type AttrEntry = [name: string, value: string];

/** The entries of the last text that was built, for windows that lay them out themselves. */
let curDataArr: AttrEntry[] = [];
export const getCurData = (): AttrEntry[] => curDataArr;

const RANGE = 1;
const LEVEL_SHARE = 3;
const WIDE = '\u3000';

/** "MP" is set a little smaller. */
export const smallMP = (name: string, size = 14.5): string => name.replace('MP', `<font size="${size}">MP</font>`);

/** The value of an attribute by its type, without its name. */
export function valueText({ row, value, upper }: Attribute, number: (value: number) => string = attBigNumShow): string {
  if (row.type === RANGE) return upper === undefined ? number(value) : `${number(value)}-${number(upper)}`;
  return row.type === LEVEL_SHARE ? number(value) : `${attributePer(value)}%`;
}

interface Style {
  /** Colour of the value where none is given: bright or calm. */
  bright?: boolean;
  nameColor?: number | null;
  valueColor?: number | null;
  perLine?: number;
  /** Entries with a neighbour are filled up to this width. */
  width?: number;
  /** Values that grow with the level also show their share of it. */
  levelShare?: boolean;
  names?: boolean;
  highlightLast?: boolean;
  colon?: boolean;
  wideGap?: boolean;
  multiplier?: number;
  wideNames?: boolean;
  career?: number;
  indented?: boolean;
  compactNames?: boolean;
  hiddenToo?: boolean;
  /** The ranger's words for the attributes. */
  rangerNames?: boolean;
}

/** How a name is set off from its value. */
function setName(name: string, { wideNames, compactNames, colon = true, wideGap, indented }: Style): string {
  if (wideNames && compactNames) return `${WIDE}${name}：`;
  if (wideNames) return (colon ? WIDE.repeat(2) : '') + name + (wideGap ? WIDE.repeat(6) : '');
  if (indented) return WIDE + name + ' '.repeat(12);
  return colon && wideGap ? name + ' '.repeat(8) : `${name}：`;
}

function nameOf({ id, row }: Attribute, style: Style): string {
  if (style.rangerNames) return setName(row.xldescription || row.description, style);
  return row.type === RANGE && isSpecialAttr(id) ? `${getSpecialAttrName(id)}：` : setName(row.description, style);
}

/** Width of a text in letters; a Chinese sign counts as two. */
function letters(text: string): number {
  let count = 0;
  for (const sign of text) count += sign >= '\u0391' && sign <= '\uffe5' ? 2 : 1;
  return count;
}

/** The attributes of a text, in lines. */
export function attrText(text: Cell, style: Style = {}): string {
  if (!text) return '';
  const { perLine = 1, width = 0, names = true } = style;
  const nameColor = style.nameColor ?? getCol(196);
  const valueColor = style.valueColor ?? getCol((style.bright ?? true) ? 184 : 50);
  const attributes = attributesOf(text, style);
  const lastId = style.highlightLast && getAttrIndex(Object.keys(getAttrMapByStr(getAttributeBycareer(text, style.career)))).at(-1);
  const entries: AttrEntry[] = [];
  let lines = '';
  attributes.forEach((attribute, i) => {
    const name = nameOf(attribute, style);
    let value = valueText(attribute);
    if (style.levelShare && attribute.row.type === LEVEL_SHARE)
      value += `(${((100 * attribute.value) / gd.player.getLvParam()).toFixed(2)}%)`;
    const light = attribute.id === lastId ? getCol(57) : undefined;
    const entry: AttrEntry = [Html.str(smallMP(name), light ?? nameColor), Html.str(value, light ?? valueColor)];
    entries.push(entry);
    lines += (names ? entry[0] : '') + entry[1];
    if (i === attributes.length - 1) return;
    if ((i + 1) % perLine === 0) lines += '\n';
    else lines += ' '.repeat(Math.max(0, width - letters(name + value)));
  });
  curDataArr = entries;
  return lines;
}

/** The attributes of a text with all display options in their old order. */
export function getAttr(
  text: Cell,
  bright = true,
  nameColor?: number | null,
  valueColor?: number | null,
  perLine = 1,
  width = 0,
  levelShare = false,
  names = true,
  highlightLast = false,
  colon = true,
  wideGap = false,
  multiplier = 1,
  wideNames = false,
  career = 0,
  indented = false,
  compactNames = false,
  _numberText = true,
  hiddenToo = false,
  rangerNames = false,
): string {
  return attrText(text, {
    bright,
    nameColor,
    valueColor,
    perLine,
    width,
    levelShare,
    names,
    highlightLast,
    colon,
    wideGap,
    multiplier,
    wideNames,
    career,
    indented,
    compactNames,
    hiddenToo,
    rangerNames,
  });
}

type Color = number | null;

// The same lines as different pages set them.
export const getspaceAttr = (text: Cell): string => attrText(text, { valueColor: getCol(196), wideGap: true });

export const getbaowuAttr = (text: Cell, bright = true, highlightLast = false): string =>
  attrText(text, { bright, highlightLast, wideGap: true, wideNames: true });

export const getZSAttr = (
  text: Cell,
  bright = true,
  highlightLast = false,
  compactNames = false,
  nameColor?: Color,
  valueColor: Color = ink.plain,
  levelShare = false,
): string => attrText(text, { bright, highlightLast, compactNames, nameColor, valueColor, levelShare, wideGap: true, wideNames: true });

export const getHuijiAttr = (
  text: Cell,
  bright = true,
  nameColor?: Color,
  valueColor?: Color,
  perLine = 1,
  width = 0,
  levelShare = false,
  hiddenToo = true,
): string => attrText(text, { bright, nameColor, valueColor, perLine, width, levelShare, hiddenToo });

export const getCosplayAttr = (
  text: Cell,
  bright = true,
  highlightLast = false,
  compactNames = false,
  nameColor?: Color,
  valueColor: Color = ink.plain,
  levelShare = false,
): string => attrText(text, { bright, highlightLast, compactNames, nameColor, valueColor, levelShare, colon: false });

export const getXianLingAttr = (text: Cell, bright = true, nameColor?: Color, valueColor?: Color): string =>
  attrText(text, { bright, nameColor, valueColor, rangerNames: true });

/** The lines that upgrade pages show: of the present level, or of the next one. */
export const getUIShowAttr = (text: Cell, current = true, _flag = false, multiplier = 1, color?: Color): string =>
  attrText(text, { nameColor: ink.plain, valueColor: color ?? (current ? ink.plain : ink.good), multiplier });

interface Grouped {
  ids: readonly number[];
  name: string;
  rangerName: string;
}
/** The attacks of all careers, and both defences, as one entry each. */
const GROUPS: readonly Grouped[] = [
  { ids: [4, 92, 94], name: '攻  魔  道：', rangerName: '游侠攻击：' },
  { ids: [6, 20], name: '双       防：', rangerName: '游侠双防：' },
];

/** Attribute lines that show the attacks and the defences as one entry each. The second argument has no effect. */
export function getAttrSimple(
  text: Cell,
  _unused: unknown,
  nameColor: number,
  valueColor: number,
  ranger = false,
  multiplier = 1,
  perLine = 1,
  spaces = 0,
  names = true,
  ownColors = true,
): string {
  if (!text) return '';
  const attributes = attributesOf(text, { multiplier });
  const values = getAttrMapByStr(getAttributeBycareer(text));
  const toColor = (color?: string): number | undefined => (color ? Number.parseInt(color, 16) : undefined);
  const entries: AttrEntry[] = [];
  const add = (name: string, value: string, color?: number) =>
    entries.push([names ? Html.str(smallMP(name), color ?? nameColor) : '', Html.str(value, color ?? valueColor)]);
  const grouped = new Set<number>();
  for (const group of GROUPS) {
    if (!group.ids.every(id => values[id] !== undefined)) continue;
    const mean = (shift: number): number => {
      const sum = group.ids.reduce((all, id) => all + (values[id + shift] ?? 0), 0);
      return Math.round((sum * multiplier * 100) / group.ids.length) / 100;
    };
    const row = cm.attribute_score[group.ids[0]!];
    const value = mean(1) ? `${mean(0)}-${mean(1)}` : String(mean(0));
    add(ranger ? group.rangerName : group.name, value, toColor((ranger && row?.xlcolor) || row?.color));
    for (const id of group.ids) grouped.add(id);
  }
  for (const attribute of attributes) {
    const { id, row } = attribute;
    if (grouped.has(id)) continue;
    const name = isSpecialAttr(id) ? getSpecialAttrName(id) : (ranger && row.xldescription) || row.description;
    add(`${name}：`, valueText(attribute, String), toColor((ranger && row.xlcolor) || (ownColors ? row.color : undefined)));
  }
  curDataArr = entries;
  return entries
    .map(([name, value], i) => {
      if (i === entries.length - 1) return name + value;
      return name + value + ((i + 1) % perLine === 0 ? '\n' : name ? ' '.repeat(spaces) : '');
    })
    .join('');
}
