import { type Cell, entriesOf, type Table } from '../../config/cm';
import { Item, type ItemRow } from '../../config/item';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import type { EquipGridData } from '../EquipGridData';
import type { PlayerData } from './PlayerData';

/** A suit of runes at one of its levels. */
export interface FuwenSuitRow {
  /** The item that names the suit. */
  item: number;
  num: number;
  txt: string;
  career?: number;
  condition2?: Cell;
  conditions?: Cell;
  cost?: Cell;
}

declare module '../../config/cm' {
  interface Cm {
    /** By kind of rune, rank, number of runes and level. */
    fuwensuit: Table<Table<Table<Table<FuwenSuitRow>>>>;
  }
}

const FIRST_SWORD = 3331;
const LAST_SWORD = 3342;
const GREY = 0xb2b2b2;

type Rune = NonNullable<NonNullable<EquipGridData['fuwenList']>[number]>;

const columnOf = (itemId: number, column: typeof Item.slot | typeof Item.step): number => cm.item[itemId]?.[column] ?? 0;

/** The suits of a kind of rune in rising order of rank and number. */
function suitsOf(kind: number): { rank: number; num: number; levels: Table<FuwenSuitRow> }[] {
  const ranks = entriesOf(cm.fuwensuit?.[kind] ?? {});
  return ranks.flatMap(([rank, nums]) => entriesOf(nums).map(([num, levels]) => ({ rank: Number(rank), num: Number(num), levels })));
}

/** Runes in the worn ancient swords, and the suits they form. */
export const runes = {
  /** The worn swords. */
  swords(): EquipGridData[] {
    const worn: EquipGridData[] = [];
    for (let slot = FIRST_SWORD; slot <= LAST_SWORD; slot++) if (this.equipInfo[slot]) worn.push(this.equipInfo[slot]!);
    return worn;
  },

  /** Finds the suit of each kind of rune: the highest one that enough runes of at least its rank are worn for. */
  getFuwenSuit(): Record<number, { cfg: FuwenSuitRow }> {
    this.fuwenSuitData = {};
    for (const kind of Object.keys(cm.fuwensuit ?? {}).map(Number)) {
      const suit = suitsOf(kind).findLast(({ rank, num }) => this.getFuWenActiveNum(kind, rank) >= num);
      if (suit) this.fuwenSuitData[kind] = { cfg: suit.levels[0]! };
    }
    return this.fuwenSuitData;
  },

  updateGuJianFuWen({ subtype, fuwenList }: In<325003>): void {
    const sword = this.equipInfo[subtype];
    if (!sword) return;
    sword.fuwenList = present(fuwenList);
    this.getFuwenSuit();
    this.tell('swordRunes');
  },

  updateFuWenSuitLv(list: In<325005>): void {
    this.fwSuitLvInfo = present(list);
    this.tell('runeSuits');
  },

  /** How many runes of a kind are worn that have at least this rank. */
  getFuWenActiveNum(kind: number, rank: number): number {
    const counts = (rune: Rune): boolean => columnOf(rune.itemId, Item.slot) === kind && columnOf(rune.itemId, Item.step) >= rank;
    return this.swords().flatMap(sword => present(sword.fuwenList).filter(counts)).length;
  },

  getEquipFuwenByPos(slot: number, place: number): { place: number; itemId?: number } {
    return this.equipInfo[slot]?.fuwenList?.find(rune => rune?.place === place) ?? { place };
  },

  /** How many places of the worn swords hold this very rune. */
  getEquipFuWenNum(itemId: number): number {
    const places = (sword: EquipGridData): number => Number(sword.config?.[Item.useParam] ?? 0);
    const inSword = (sword: EquipGridData): number =>
      present(sword.fuwenList).filter(rune => rune.itemId === itemId && rune.place >= 1 && rune.place <= places(sword)).length;
    return this.swords().reduce((sum, sword) => sum + inSword(sword), 0);
  },

  /** The suits of a rune's kind with how many runes of each are worn. */
  getFuWenSuitTxt(itemId: number, level = 0): string {
    const kind = columnOf(itemId, Item.slot);
    return suitTexts(kind, level, rank => this.getFuWenActiveNum(kind, rank));
  },

  /** The same as if all were complete. */
  getFuWenSuitTxtShow(itemId: number, level = 0): string {
    return suitTexts(columnOf(itemId, Item.slot), level, (_, num) => num);
  },

  /** The level to which a suit was tuned. */
  getFWSuitLv(kind: number, rank: number, num: number): number {
    return this.fwSuitLvInfo.find(one => one.subType === kind && one.rank === rank && one.num === num)?.suitlevel ?? 0;
  },

  /** Whether a suit can be tuned further now. */
  getFWTiaoXiaoHint(kind: number, rank: number, num: number): boolean {
    const next = cm.fuwensuit?.[kind]?.[rank]?.[num]?.[this.getFWSuitLv(kind, rank, num) + 1];
    if (!next?.cost || (next.career && next.career !== this.career)) return false;
    if (!Logic.checkCondition(next.condition2) || !Logic.checkCondition(next.conditions)) return false;
    return gd.angler.checkFinishByCost(next.cost) === true;
  },

  checkFWTiaoXiaoByType(kind: number): boolean {
    return suitsOf(kind).some(({ rank, num }) => this.getFWTiaoXiaoHint(kind, rank, num));
  },

  /** Whether the bag holds a stronger sword for the same slot. */
  hasBetterGuJian(row: ItemRow): boolean {
    const better = (other: ItemRow | undefined): boolean =>
      other?.[Item.slot] === row[Item.slot] && (other?.[Item.power] ?? 0) > (row[Item.power] ?? 0);
    return Object.values(gd.bag.bagDic).some(item => better(cm.item[item.itemId]));
  },
} satisfies ThisType<PlayerData>;

function suitTexts(kind: number, level: number, worn: (rank: number, num: number) => number): string {
  const lines = suitsOf(kind).map(({ rank, num, levels }) => {
    const suit = levels[level];
    if (!suit) return '';
    const color = Html.getFuWenItemColor(columnOf(suit.item, Item.step));
    const have = worn(rank, num);
    const count =
      have >= suit.num
        ? Html.str(`[${have}/${num}]`, color)
        : Html.str('[', color) + Html.str(String(have), GREY) + Html.str(`/${num}]`, color);
    return `${Html.str(cm.item[suit.item]?.[Item.name] ?? '', color)}${count}<br>${suit.txt}<br>`;
  });
  return lines.join('');
}
