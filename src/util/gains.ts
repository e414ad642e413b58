import type { Cell } from '../config/cm';
import { CommonUtils } from './CommonUtils';
import { getAttr } from './common/attrText';
import { Html } from './Html';
import { ink } from './logic/colours';

/** What a level of anything adds. */
export interface Gains {
  attribute?: Cell;
  percentage?: Cell;
}

export const bonusLines = (percentage: Cell, nameColor?: number, valueColor?: number): string[] =>
  CommonUtils.getpreceAttrSimple(percentage, nameColor, valueColor).map(({ name, attribute }) => name + attribute);

const joined = (lines: readonly (string | null | undefined)[]): string => lines.filter(Boolean).join('\n');

/** What something adds in colours of its own: its attributes, then those in percent, one a line. */
export const gainLines = (attribute: Cell, percentage?: Cell, nameColor = ink.plain, valueColor = nameColor): string =>
  joined([
    getAttr(attribute, true, nameColor, valueColor),
    ...CommonUtils.getpreceAttr(percentage, nameColor, valueColor).map(({ name, attribute: share }) => name + share),
  ]);

/** The gains of the present or of the next level, a line each: values, bonuses in percent, and what else a page tells. */
export const gainText = (row: Gains | undefined, now: boolean, ...more: (string | null | undefined)[]): string =>
  row ? joined([CommonUtils.getUIShowAttr(row.attribute, now), ...bonusLines(row.percentage), ...more]) : '';

/** The same with the attacks of all careers, and both defences, as one line each. */
export const simpleGainText = (row: Gains | undefined, now: boolean, nameColor = ink.plain, bonusColor?: number): string =>
  row
    ? joined([
        CommonUtils.getAttrSimple(row.attribute, null, nameColor, now ? ink.plain : ink.good),
        ...bonusLines(row.percentage, bonusColor === undefined ? undefined : nameColor, bonusColor),
      ])
    : '';

const LATER = 0x9a9da0;
/** A rich text in the grey of what is still to come. */
export const later = (text: string): string => Html.inOneColor(text, LATER);
const ofNext = (line: string): string => Html.str('(下级：', LATER) + line + Html.str(')', LATER);

/** The gains of a level, each with that of the next level behind it in grey. */
export function gainsAndLater(now: Gains | undefined, next: Gains | undefined): string {
  const lines = (row: Gains | undefined, color: number) =>
    row ? CommonUtils.getAttrSimple(row.attribute, null, color, color, false, 1, 1, 0, true, false).split('\n') : [];
  const later = lines(next, LATER).map(ofNext);
  if (!now) return later.join('\n');
  return lines(now, ink.plain)
    .map((line, i) => (later[i] ? `${line} ${later[i]}` : line))
    .join('\n');
}

/** The bonuses in percent of a level in the same way. */
export function bonusAndLater(now: Cell, next: Cell): string {
  const later = bonusLines(next, LATER, LATER).map(ofNext);
  const own = bonusLines(now);
  return (own.length > 0 ? own.map((line, i) => `${line} ${later[i] ?? ''}`) : later).join('\n');
}
