import { type Cell, rowsOf, type Table } from '../../../../config/cm';
import type { ActivityRow } from '../../../../config/rows';
import { splitCosts, splitNum, splitText } from '../../../../config/split';
import { cm, gd } from '../../../../core/live';
import { DateUtil } from '../../../../util/DateUtil';
import { Logic } from '../../../../util/Logic';

/** An offer that can come onto the shelf. */
export interface MysteriousRow {
  id: number;
  activityid: number;
  goods: Cell;
  /** "item#amount"; the second price counts for whoever has enough of it. */
  price: Cell;
  price2?: Cell;
  discount?: number;
  singleLimit: Cell;
  /** Sold only so often in all. */
  buytimes?: number;
  index?: number;
  /** Place in the showcase; 0: not there. */
  display?: number;
  condition?: Cell;
}

declare module '../../../../config/cm' {
  interface Cm {
    mysterious: Table<MysteriousRow>;
  }
}

/** An offer on the shelf, and how often it was bought. */
export interface ShelfRow {
  cfg: MysteriousRow;
  count: number;
  itemAllBuyCount: number;
}

const NUMERALS = ['', '', '二', '三', '四', '五', '六', '七', '八', '九'];
export const timesWords = (times: number): string => (times > 1 ? `${NUMERALS[times] ?? times}倍购买` : '购买');

export const isReminded = ({ id }: MysteriousRow): boolean => gd.activity.remindList[id] === 1;
export const leftOnShelf = ({ cfg, count }: ShelfRow): number => (splitNum(cfg.singleLimit)[1] ?? 0) - count;

/** What lies on the shelf, in its order. */
export function shelfRows(): ShelfRow[] {
  const { flushList = [], buyCountList = [], totalCount = [] } = gd.store.sm_storeData1 ?? {};
  return flushList
    .flatMap((id, slot) => {
      const cfg = cm.mysterious[id];
      return cfg ? [{ cfg, count: buyCountList[slot] ?? 0, itemAllBuyCount: totalCount[slot] ?? 0 }] : [];
    })
    .sort((one, other) => (one.cfg.index ?? 0) - (other.cfg.index ?? 0));
}

/** The best offers, whether they lie on the shelf or not. */
export const showcaseRows = ({ id }: ActivityRow): MysteriousRow[] =>
  rowsOf(cm.mysterious)
    .filter(row => row.activityid === id && row.display && Logic.checkCondition(row.condition))
    .sort((one, other) => (one.display ?? 0) - (other.display ?? 0));

/** How many pieces a purchase brings now. */
export const buyRate = (): number => Math.max(1, gd.store.sm_storeData1?.rate ?? 1);

/** What one piece costs: the second price as soon as the player has enough for it. */
export function priceOf({ price, price2 }: MysteriousRow): [itemId: number, amount: number] {
  const [first = [0, 0]] = splitCosts(price);
  const [second] = splitCosts(price2);
  return second && holds(second) ? second : first;
}
export const holds = ([itemId, amount]: readonly [number, number]): boolean => gd.bag.getCount(itemId, true) >= amount * buyRate();

/** What fills the shelf anew: after so many seconds it is free; before, it costs an item or money. */
export function refreshRule({ param }: ActivityRow): { money: number; interval: number; cost: string } {
  const [money, interval, cost = ''] = splitText(param, '|');
  return { money: Number(money) || 0, interval: Number(interval) || 0, cost };
}

/** Seconds until the shelf is filled anew for nothing. */
export const waitOf = (row: ActivityRow): number =>
  DateUtil.leftServerTime((gd.store.sm_storeData1?.flushTime ?? 0) + refreshRule(row).interval);
