import type { Cell, Table } from '../../config/cm';
import { BigType, Item, type ItemRow } from '../../config/item';
import { lists, numbers, setting } from '../../config/setting';
import { splitCosts, splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { checkCondition } from '../conditions/conditions';

declare module '../../config/cm' {
  interface Cm {
    /** Cutting stones by item and level. */
    yuanshi: Table<Table<{ cost?: Cell }>>;
  }
}

type LongLike = { toNumber(): number };
type Progress = { current: LongLike; target: LongLike };

/** What the rules read of a bag entry. */
interface BagEntry {
  extraType?: number[];
  extraValue?: number[];
  extraExp?: Progress;
  goals?: { current: number; target: number }[];
  stoneLevel?: number;
}

/** "min#max"; more may follow behind ";". */
const inLevels = (row: ItemRow): boolean => {
  const [min, max] = splitNum(splitText(row[Item.useParam], ';')[0]);
  return min === undefined || (gd.player.level >= min && gd.player.level <= max!);
};

const skillBook = (row: ItemRow): boolean => gd.bag.checkSkillBookCanUse(row[Item.id] ?? 0);

/** Not on the server's day that the stack is marked with. */
const notToday = (_row: ItemRow, entry?: BagEntry): boolean => entry?.extraValue?.[entry.extraType?.indexOf(2) ?? -1] !== gd.serv.openDay;

type UseCheck = (row: ItemRow, entry: BagEntry | undefined, lid: string) => boolean;

const checksByItem: Record<number, UseCheck> = {
  20445513: () => !gd.angler.onceRedDic[2],
  20445514: () => false,
  1072: notToday,
  1181: notToday,
};

const checksByUseType: Record<number, UseCheck> = {
  10: inLevels,
  64: skillBook,
  112: () => !!gd.fame.checkTitleCaoAngle(1) || !!gd.fame.checkSelectAnger(2),
  210: (_row, entry) => !entry?.goals?.some(goal => goal.current < goal.target),
  216: skillBook,
  229(row, entry) {
    const cost = cm.yuanshi[row[Item.id]!]?.[entry?.stoneLevel ?? 0]?.cost;
    return !!cost && checkCostItems(cost);
  },
  232: inLevels,
  247(_row, entry, lid) {
    const progress = gd.bag.itemPro[lid] ?? entry?.extraExp;
    return !!progress && progress.current.toNumber() >= progress.target.toNumber();
  },
};

/** Use types of items with a red dot in the bag as long as they can be used. Items of other types can be used as well, but never by themselves (column 33). */
export const usableTypes = setting(66, numbers());

/** The packs of potions that are never offered for use. */
const potionPacks = setting(990103, lists('|', numbers()));

/** Whether a bag item can be used now. */
export function check_item_can_be_use(row: ItemRow, uniqueId: { toString(): string }): boolean {
  const id = row[Item.id] ?? 0;
  const useType = row[Item.useType] ?? 0;
  if (!usableTypes().includes(useType) || !itemConditon(row)) return false;
  if (gd.bag.itemSurplusNum[id] === 0 || potionPacks().some(pack => pack.includes(id))) return false;
  const lid = String(uniqueId);
  const check = checksByItem[id] ?? checksByUseType[useType];
  return check?.(row, gd.bag.bagDic[lid] as BagEntry | undefined, lid) ?? true;
}

/** Whether the player has the level or the rebirth that an item asks for, and meets its wear conditions. */
export function itemConditon(row: ItemRow | null | undefined): boolean {
  if (!row) return false;
  let level = row[Item.level] ?? 0;
  const rebirth = row[Item.rebirth] ?? 0;
  if (row[Item.bigType] === BigType.equipment) {
    const slot = row[Item.slot] ?? 0;
    if (level && slot >= 1 && slot <= 10) level -= gd.player.xisuisubnum;
    if (!checkCondition(row[Item.wearCondition])) return false;
  }
  return (!level && !rebirth) || (!!level && gd.player.level >= level) || (!!rebirth && gd.player.reinId >= rebirth);
}

/** Whether the bag marks an item. */
export const checkBagItemHint = (row: ItemRow): boolean => !!row[Item.hintCondition] && checkCondition(row[Item.hintCondition]);

/** Whether the bag holds every item of a cost "id#count&id#count". */
export const checkCostItems = (cost: Cell): boolean => splitCosts(cost).every(([item, count]) => gd.bag.getCount(item) >= count);

/** Needs of an item that only the player (hero type 1) can meet; none is always met. */
export const sameCareerByHeroType = (career: number | undefined, heroType: number): boolean =>
  !career || (heroType === 1 && gd.player.career === career);
export const sameSexByHeroType = (sex: number | undefined, heroType: number): boolean => !sex || (heroType === 1 && gd.player.sex === sex);
export const sameItemUseByHeroType = (role: number | undefined, heroType: number): boolean => !role || role === heroType;
