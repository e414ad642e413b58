import { type Cell, entriesOf, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import type { ShieldCompoundRow } from '../../config/rows';
import { named, numbers, setting } from '../../config/setting';
import { splitCosts, splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { Logic } from '../../util/Logic';
import type { BagData } from '../BagData';
import { reduced } from './recipes';

declare module '../../config/rows' {
  interface ShieldCompoundRow {
    id: number;
    /** The group of recipes that it stands in; in 12 and 13 a worn piece can be the main material. */
    type: number;
    condition?: Cell;
    hongdian?: Cell;
    /** Fixed materials; those of which one is the main material ("item#count|…"); a further cost. */
    itemid1?: Cell;
    item2?: Cell;
    item3?: Cell;
  }
}

declare module '../../ui/item/EquipItemRender' {
  interface JuexingSuitRow {
    subType?: number;
    opencondition?: Cell;
  }
}
declare module '../../tips/rows' {
  interface Bonus {
    /** What the level of an awakening costs and needs. */
    itemid?: Cell;
    condition?: Cell;
  }
}

/** A piece that saves materials while it is worn, and how much of them in hundredths of a percent. */
const saver = setting(35602, named('item#share', numbers()));
/** The materials of which that piece saves some. */
const saved = setting(35603, numbers());
/** For these groups a worn piece can be the main material. */
export const takesWornMain = ({ type }: ShieldCompoundRow): boolean => type === 12 || type === 13;

const wornItems = (): number[] => rowsOf(gd.player.equipInfo as Table<{ itemId: number }>).map(({ itemId }) => itemId);

/** Equipment that is made from other pieces, and awakenings: what can be paid now. */
export const shields = {
  checkCompoundInGroup2(row: ShieldCompoundRow): boolean {
    if (!Logic.checkCondition(row.condition) || (row.hongdian && Logic.checkCondition(row.hongdian))) return false;
    const choices = splitCosts(String(row.item2 ?? '').replaceAll('|', '&'));
    const isWorn = (itemId: number) => takesWornMain(row) && wornItems().includes(itemId);
    if (choices.length > 0 && !choices.some(([itemId]) => this.getCount(itemId, true) > 0 || isWorn(itemId))) return false;
    const [extra = 0, needed = 0] = splitNum(row.item3);
    if (extra && this.getCount(extra, true) < needed) return false;
    return splitCosts(row.itemid1).every(([itemId, count]) => this.getBodyOrBagItemNum(itemId) >= this.shieldPrice(itemId, count));
  },
  /** What is paid of a material: less with a certain piece worn. */
  shieldPrice(itemId: number, count: number): number {
    const [reducer = 0, reduction = 0] = saver();
    const isWorn = reducer > 0 && gd.player.getEquipByPos(cm.item[reducer]?.[Item.slot] ?? 0)?.itemId === reducer;
    return isWorn && saved().includes(itemId) ? reduced(count, reduction) : count;
  },

  /** Whether some level of an awakening can be paid: of all slots, of one, or of one of its groups. */
  checkJueXingHint(): boolean {
    return entriesOf(cm.juexingSuit).some(
      ([slot, row]) => Logic.checkCondition(row.opencondition) && this.checkJueXingHintByType(row.subType || Number(slot)),
    );
  },
  checkJueXingHintByType(slot: number): boolean {
    return Object.keys(cm.juexing[slot] ?? {}).some(group => this.checkJueXingHintByGroup(slot, Number(group)));
  },
  checkJueXingHintByGroup(slot: number, group: number): boolean {
    const worn = gd.player.getEquipByPos(slot);
    const groups = ((worn ? worn.groupList : gd.player.allRingGroupList[slot]) ?? []) as { group: number; level: number }[];
    const level = groups.find(one => one.group === group)?.level ?? 0;
    const next = cm.juexing[slot]?.[group]?.[level + 1];
    if (!next?.itemid || !Logic.checkCondition(next.condition)) return false;
    return splitCosts(next.itemid).every(([itemId, count]) => this.getCount(itemId) >= count);
  },
} satisfies ThisType<BagData>;
