import { splitCosts } from '../../config/split';
import type { CellRecord } from '../../ui/item/CellRecord';
import { BoxUtil, givenItem, isBox } from '../../util/BoxUtil';

/** Currencies that are told in a sum of their own, each with its bound twin. */
const SUMS = [
  [20, 41],
  [2, 6],
  [1, 499],
] as const;

/** The cell of an attached item: stamped and grey once it was taken. */
export interface MailItemGridData extends CellRecord {
  getShow?: boolean;
}

export interface Attached {
  /** Ingots, tokens and coins. */
  sums: readonly [number, number, number];
  cells: MailItemGridData[];
}

/** What is attached to a letter: currencies are added up, and boxes show what they hold. */
export function attached(items: string, claimed = false): Attached {
  const sums: [number, number, number] = [0, 0, 0];
  const cells: MailItemGridData[] = [];
  for (const [itemId, count] of splitCosts(items)) {
    const sum = SUMS.findIndex(ids => (ids as readonly number[]).includes(itemId));
    if (sum >= 0) {
      sums[sum]! += count;
      continue;
    }
    const config = givenItem(itemId);
    cells.push(...(isBox({ itemId, row: config }) ? BoxUtil.getBoxList(itemId) : [{ itemId, count, config }]));
  }
  return { sums, cells: cells.map(cell => ({ ...cell, getShow: claimed, showGray: claimed })) };
}
