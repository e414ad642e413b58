import type { Table } from '../../config/cm';
import { Item } from '../../config/item';
import { numbers, setting } from '../../config/setting';
import { cm, gd } from '../../core/live';

declare module '../../config/cm' {
  interface Cm {
    /** Heirloom levels by id. */
    chanshi: Table<Table<ChanshiRow>>;
    /** God-cast rows by stage and item. */
    equipshenzhu: Table<Table<EquipshenzhuRow>>;
  }
}

export interface ChanshiRow {
  subtype: number;
}

export interface EquipshenzhuRow {
  jiaobiaoChange?: string;
  qualityChange?: number;
}

type Range = readonly [first: number, last: number];

/** Which equipment slots belong to each series. */
const series = {
  isLingBao: [[41, 44]],
  isFaBao: [[23, 28]],
  isZhuXian: [[11, 20]],
  isShenBingFiveEquip: [[71, 75]],
  isBaguaEquip: [[81, 88]],
  isAwakeEquip: [[101, 109]],
  isZhuZaiEquip: [[121, 132]],
  isMhSystem: [[121, 132]],
  isZhuXianPeiShi: [[141, 144]],
  isZhizun: [[141, 144]],
  isFuXi: [[145, 152]],
  isShenQi159_170: [[159, 167]],
  isShenXuan: [[171, 210]],
  isShenQi301_306: [[301, 306]],
  isXLEquip: [[381, 394]],
  isType407: [[407, 407]],
  isTejie: [[408, 413]],
  isShiShenEquip: [[408, 413]],
  isType430: [[430, 430]],
  isPomo: [[441, 448]],
  isShengFa: [[453, 458]],
  isShenQi: [[461, 466]],
  isShengLing: [[491, 496]],
  isZhanJiang: [[501, 510]],
  isMoHun: [[521, 526]],
  isZhanHunEquip: [[571, 575]],
  isXinTeJie: [[601, 604]],
  isJueXing: [
    [404, 404],
    [723, 723],
    [610, 613],
    [601, 604],
  ],
  isNewXZ: [[620, 649]],
  isShengXiao: [[666, 677]],
  isWangzi: [[666, 677]],
  isJianHun: [[3030, 3035]],
  isGuJian: [[3331, 3342]],
  isShengHunEquip: [[6000, 6099]],
  /** Pieces that change the figure. */
  isSpecialZhanZhuang: [
    [1, 1],
    [4, 5],
    [406, 406],
    [414, 415],
  ],
  /** The battle armour. */
  isZhanZhuang: [
    [1, 10],
    [401, 406],
    [414, 415],
  ],
  isXunYunBao: [],
} satisfies Record<string, readonly Range[]>;

type Slot = number | null | undefined;
const within = (ranges: readonly Range[]) => (slot: Slot) => !!slot && ranges.some(([first, last]) => slot >= first && slot <= last);

/** One test for each series: true for its slots, false for none. */
export const seriesTests = Object.fromEntries(Object.entries(series).map(([name, ranges]) => [name, within(ranges)])) as Record<
  keyof typeof series,
  (slot: Slot) => boolean
>;

const gems = within([[901, 903]]);
const greatGems = within([[1101, 1103]]);

/** Gem slots; kind 3 has its own. */
export const isBaoshi = (slot: Slot, kind: number): boolean => (kind === 3 ? greatGems : gems)(slot);

type ExtraSlots = Record<number, Record<number, number>>;

/** True for slots that titles or appearances add to a series, which runs from `first` to `last`. */
const isExtra = (slot: Slot, extra: ExtraSlots, first: number, last: number): boolean =>
  !!slot && Object.entries(extra[first] ?? {}).some(([key, from]) => slot >= from && slot <= (extra[last]?.[Number(key)] ?? 0));

export const isZLEquip = (slot: Slot): boolean => isExtra(slot, gd.player.zhSSD, 220, 227);
export const isZLEquip1 = (slot: Slot): boolean => isExtra(slot, gd.player.zhSSD1, 3101, 3104);

/** The heirloom that sits in a slot; 0 for none. */
export function isChanShiEquip(slot: number): number {
  return Number(Object.keys(cm.chanshi).find(id => cm.chanshi[id]?.[1]?.subtype === slot) ?? 0);
}

const RUNES: Record<number, number> = { 2: 915, 3: 913, 4: 911, 6: 918, 7: 917, 8: 912, 9: 916, 10: 914 };

/** The rune slot that belongs to a basic slot; 0 for others. */
export const getFWEquipSubType = (slot: number): number => RUNES[slot] ?? 0;

/** The god-cast row of a stage that fits an item or its base; 0 when none does, nothing for an unknown item. */
export function getShenZhuEquipId(stage: number, itemId: number): number | undefined {
  const row = cm.item[itemId];
  if (!row) return undefined;
  const rows = cm.equipshenzhu[stage] ?? {};
  return [itemId, row[Item.base] ?? 0].find(id => id in rows) ?? 0;
}

/** The slots whose pieces form the suits that the character's window shows. */
export const suitSlots = setting(630009, numbers());
/** True for slots whose pieces form suits. */
export const isShowEquipSuit = (slot: number): boolean => suitSlots().includes(slot);

/** How far the ten realm pieces from a slot on have come: the sum of their steps above the first. */
export function getShengHunRank(firstSlot: number): number {
  let rank = 0;
  for (let slot = firstSlot; slot < firstSlot + 10; slot++) {
    const step = gd.player.getEquipByPos(slot)?.config?.[Item.step];
    if (step) rank += step - 1;
  }
  return rank;
}
