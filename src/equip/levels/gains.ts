import type { Cell } from '../../config/cm';
import { CommonUtils } from '../../util/CommonUtils';
import { getCol } from '../../util/logic/colours';

/** What a level of anything adds. */
export interface Gains {
  attribute?: Cell;
  percentage?: Cell;
}

const CALM = 46;
const GAIN = 50;

export const bonusLines = (percentage: Cell, nameColor?: number, valueColor?: number): string[] =>
  CommonUtils.getpreceAttrSimple(percentage, nameColor, valueColor).map(({ name, attribute }) => name + attribute);

const joined = (lines: readonly (string | null | undefined)[]): string => lines.filter(Boolean).join('\n');

/** The gains of the present or of the next level, a line each: values, bonuses in percent, and what else a page tells. */
export const gainText = (row: Gains | undefined, now: boolean, ...more: (string | null | undefined)[]): string =>
  row ? joined([CommonUtils.getUIShowAttr(row.attribute, now), ...bonusLines(row.percentage), ...more]) : '';

/** The same with the attacks of all careers, and both defences, as one line each. */
export const simpleGainText = (row: Gains | undefined, now: boolean, nameColor = getCol(CALM), bonusColor?: number): string =>
  row
    ? joined([
        CommonUtils.getAttrSimple(row.attribute, null, nameColor, getCol(now ? CALM : GAIN)),
        ...bonusLines(row.percentage, bonusColor === undefined ? undefined : nameColor, bonusColor),
      ])
    : '';
