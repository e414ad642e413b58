import type { Cell } from '../../config/cm';
import type { AttributeScoreRow } from '../../config/rows';
import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';

/** Attributes that come as a range: the lower id, its name; the upper id is the next one. */
const RANGES: Readonly<Record<number, string | undefined>> = { 4: '攻击', 92: '魔法', 94: '道术', 6: '防御', 20: '魔防' };

export const isSpecialAttr = (id: number): boolean => id in RANGES;
export const isSpecialAttrMax = (id: number): boolean => id - 1 in RANGES;
export const getMaxAttrId = (id: number): number => id + 1;
export const getSpecialAttrName = (id: number): string => RANGES[id] ?? '';

/** Values by attribute id. */
export type Attributes = Record<number, number>;

/** The part of an attribute text that applies to a career: texts for several careers are joined by "&". */
export function getAttributeBycareer(text: Cell, career: number | null = 0): string {
  const parts = splitText(text, '&');
  return parts[(career || gd.player.career) - 1] ?? parts[0] ?? '';
}

/** The values of the entries "id#value"; the last one counts where an id stands twice. */
export function getAttrMap(entries: readonly string[]): Attributes {
  const values: Attributes = {};
  for (const entry of entries) {
    const [id, value] = entry.split('#');
    if (id) values[Number(id)] = Number(value) || 0;
  }
  return values;
}

export const getAttrMapByStr = (text: Cell): Attributes => getAttrMap(splitText(text, '|'));

const placeOf = (id: number): number => cm.attribute_score[id]?.sort ?? Number.POSITIVE_INFINITY;

/** Attribute ids in the order in which lists show them. */
export function getAttrIndex(ids: Iterable<number | string>): number[] {
  return [...ids].map(Number).sort((a, b) => placeOf(a) - placeOf(b) || a - b);
}

/** An attribute that a list shows. */
export interface Attribute {
  id: number;
  row: AttributeScoreRow;
  value: number;
  /** The upper value of a range. */
  upper?: number;
}

/** The attributes of a text for a career in the order of lists; upper halves of ranges are part of their lower ones. */
export function attributesOf(text: Cell, { career = 0, multiplier = 1, hiddenToo = false }: AttributeChoice = {}): Attribute[] {
  const values = getAttrMapByStr(getAttributeBycareer(text, career));
  const shown: Attribute[] = [];
  for (const id of getAttrIndex(Object.keys(values))) {
    const row = cm.attribute_score[id];
    if (!row || isSpecialAttrMax(id) || !(row.display || hiddenToo)) continue;
    const upper = isSpecialAttr(id) ? values[getMaxAttrId(id)] : 0;
    shown.push({ id, row, value: values[id]! * multiplier, upper: upper ? upper * multiplier : undefined });
  }
  return shown;
}

export interface AttributeChoice {
  /** 0 is the player's. */
  career?: number;
  multiplier?: number;
  /** Also those that lists leave out. */
  hiddenToo?: boolean;
}
