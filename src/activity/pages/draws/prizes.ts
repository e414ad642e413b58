import { type Cell, rowsOf } from '../../../config/cm';
import type { FuliwheelRow } from '../../../config/rows';
import { gained } from '../../../core/doors';
import type { GridData } from '../../../core/GridData';
import { cm } from '../../../core/live';
import type { Label } from '../../../engine/Label';
import { cellRecord } from '../../../ui/item/CellRecord';
import type { UIBase } from '../../../ui/UIBase';
import { BoxUtil } from '../../../util/BoxUtil';
import { Html } from '../../../util/Html';
import { getCol, ink } from '../../../util/logic/colours';
import { drawOdds } from '../../doors';

declare module '../../../config/rows' {
  interface FuliwheelRow {
    /** Place of the prize on the wheel, from 1; a wheel of looks lists those from 0 on. */
    number?: number;
    /** The prize. */
    item?: Cell;
  }
}

/** The prizes of a set: those without a set are in all of them. */
export const prizesOf = (activity: number, turn: number | undefined): FuliwheelRow[] =>
  rowsOf(cm.fuliwheel[activity]).filter(row => !row.turn || row.turn === turn);

/** What the cell of a prize shows: the first of its items. */
export const prizeCell = ({ item }: FuliwheelRow): GridData | undefined => BoxUtil.getItemOrBox(item)[0];

/** The place of a drawn prize on its wheel, from 0. */
export function slotOf(activity: number, index: number): number | undefined {
  const number = rowsOf(cm.fuliwheel[activity]).find(row => row.index === index)?.number;
  return number ? number - 1 : undefined;
}

interface Gain {
  itemId: number;
  count: number;
}

/** Shows what was won. */
export function showGained(gains: readonly (Gain | null | undefined)[]): void {
  gained.open(Object.fromEntries(gains.flatMap(gain => (gain ? [[gain.itemId, gain.count]] : []))));
}

export const cellOfGain = ({ itemId, count }: Gain) => cellRecord(itemId, count);
/** A link that tells how likely the prizes of an activity are. */
export function linkOdds(page: UIBase, link: Label, activity: () => number): void {
  link.html = Html.str('概率公示', ink.good, true);
  page.addAutoEventListener(() => {
    if (cm.activitys[activity()]) drawOdds.toggle(activity());
  }, link);
}

const LIT = 50;
/** A number or word that stands out in a sentence. */
export const lit = (text: string | number, color = LIT): string => Html.str(text, getCol(color));
