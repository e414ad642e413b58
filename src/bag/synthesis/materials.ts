import { type Cell, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import type { ShieldCompoundRow } from '../../config/rows';
import { splitCosts, splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { Long } from '../../net/Long';
import { takesWornMain } from '../store/shields';

declare module '../../config/rows' {
  interface ShieldCompoundRow {
    product?: Cell;
    name?: string;
    pageName?: string;
    /** Further materials, and what each adds to the chance: "item#bonus|…". */
    increase?: Cell;
    /** In ten-thousandths, and where no further material is taken. */
    probability: number;
    upProbability?: number;
    showRewards?: Cell;
    /** After so many successes `desc1` is certain. */
    param?: number;
    desc1?: string;
    desc2?: string;
    hide?: number;
  }
}

/** A piece that goes into a synthesis. */
export interface Picked {
  itemId: number;
  lid: Long;
  count: number;
}

/** What the picker is open for. */
export const PickFor = { main: 0, extra: 1 } as const;

const choices = (cell: Cell): [number, number][] => splitCosts(String(cell ?? '').replaceAll('|', '&'));

/** The items that fit: also those that a main material counts as. */
export function fitting(row: ShieldCompoundRow, mode: number): number[] {
  if (mode === PickFor.extra) return choices(row.increase).map(([itemId]) => itemId);
  return choices(row.item2).flatMap(([itemId]) => [itemId, cm.item[itemId]?.[Item.base] || itemId]);
}

/** What the player has of them; for some recipes also what is worn. */
export function offered(row: ShieldCompoundRow, mode: number, without: readonly Picked[]): Picked[] {
  const fits = fitting(row, mode);
  const worn = takesWornMain(row) ? rowsOf(gd.player.equipInfo as unknown as Table<Picked>) : [];
  const all = [...rowsOf(gd.bag.bagDic), ...worn.map(({ itemId, lid }) => ({ itemId, lid, count: 1 }))];
  const isTaken = ({ lid }: Picked) => without.some(one => one.lid.toString() === lid.toString());
  return all.filter(one => fits.includes(one.itemId) && !isTaken(one));
}

/** The chance with some further materials. */
export function rateOf(row: ShieldCompoundRow, extras: readonly Picked[]): number {
  const bonuses = choices(row.increase);
  const bonusOf = ({ itemId }: Picked) => bonuses.find(([item]) => item === itemId)?.[1] ?? 0;
  return extras.reduce((rate, piece) => rate + bonusOf(piece), row.probability);
}

export const firstChoice = (cell: Cell): number => splitNum(String(cell ?? '').split('|')[0])[0] ?? 0;
