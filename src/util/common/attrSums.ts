import type { Cell } from '../../config/cm';
import { splitText } from '../../config/split';
import { cm } from '../../core/live';
import { Html } from '../Html';
import { getCol, ink } from '../logic/colours';
import { attributePer } from '../logic/numbers';
import { type Attributes, getAttributeBycareer, getAttrMapByStr, isSpecialAttr, isSpecialAttrMax } from './attributes';

const toText = (entries: Iterable<readonly [number | string, number]>): string =>
  [...entries].map(([id, value]) => `${id}#${value}`).join('|');

/** The sum of several attribute texts for a career, in the order in which the ids first stand. */
export function getNewAttr(texts: readonly Cell[], career: number | null = null, leaveOut: Readonly<Record<number, unknown>> = {}): string {
  const sums = new Map<number, number>();
  for (const text of texts)
    for (const entry of splitText(getAttributeBycareer(text, career), '|')) {
      const [id, value] = entry.split('#').map(Number);
      if (entry && !(id! in leaveOut)) sums.set(id!, (sums.get(id!) ?? 0) + value!);
    }
  return toText(sums);
}

/** The sum of two attribute texts, by ascending id. */
export function mergeAttrObj1(one: Cell, other: Cell): string {
  if (!one || !other) return String(one || other || '');
  const sums: Attributes = {};
  for (const text of [one, other])
    for (const entry of splitText(getAttributeBycareer(text), '|')) {
      const [id, value] = entry.split('#').map(Number);
      sums[id!] = (sums[id!] ?? 0) + value!;
    }
  return toText(Object.entries(sums));
}

/** A text whose ranges are reduced to their upper values, which stand under the lower ids. */
export function spliceSrt(text: Cell): string {
  return splitText(getAttributeBycareer(text), '|')
    .filter(entry => !isSpecialAttr(Number.parseInt(entry, 10)))
    .map(entry => {
      const [id, value] = entry.split('#');
      return isSpecialAttrMax(Number(id)) ? `${Number(id) - 1}#${value}` : entry;
    })
    .join('|');
}

/** What the second text has more than the first, for the player's career. */
export function get2AttributeDiff(before: Cell, after: Cell): string {
  const old = getAttrMapByStr(getAttributeBycareer(before));
  const more = Object.entries(getAttrMapByStr(getAttributeBycareer(after))).map(
    ([id, value]) => [id, value - (old[Number(id)] ?? 0)] as const,
  );
  return toText(more.filter(([, value]) => value > 0));
}

/** The entries of a text for a career with every value multiplied, as growth by level gives them. */
export const getNewAttrMap = (entries: Cell | readonly string[], factor: number): string =>
  toText(
    Object.entries(getAttrMapByStr(typeof entries === 'object' && entries ? entries.join('|') : getAttributeBycareer(entries))).map(
      ([id, value]) => [id, value * factor] as const,
    ),
  );

/** The same attributes with the value 0: what stands before the first level. */
export const getZeroAttr = (text: Cell, career = 0): string => getNewAttrMap(getAttributeBycareer(text, career), 0);

/** The attributes of a text by the groups of tooltips. */
export function divideAttrByGrp(text: Cell): [string, string, string] {
  const groups: [string[], string[], string[]] = [[], [], []];
  for (const entry of splitText(getAttributeBycareer(text), '|')) {
    const { group } = cm.attribute_score[Number.parseInt(entry, 10)] ?? {};
    groups[group === 1 || group === 2 ? group : 0].push(entry);
  }
  return groups.map(entries => entries.join('|')) as [string, string, string];
}

/** What several sources add, each "(+value)" in a colour of its own; mode 1 shows plain values, others percents. */
export function getAttrGrowth(records: readonly (Readonly<Record<string, number | undefined>> | null)[], field: string, mode = 1): string {
  const colors = [getCol(229), getCol(230), ink.good, Html.New101, getCol(229), getCol(229)];
  return records
    .map((record, i) => {
      const value = record?.[field];
      return value ? Html.str(`(+${mode === 1 ? value : `${attributePer(value)}%`})`, colors[i]!) : '';
    })
    .join('');
}
