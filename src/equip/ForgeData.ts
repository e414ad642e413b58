import type { ItemEntry } from '../bag/BagData';
import { type Cell, rowsOf } from '../config/cm';
import { Item } from '../config/item';
import { cm, gd } from '../core/live';
import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';
import type { StarRow } from '../util/conditions/equipment';

declare module '../data/gd' {
  interface Gd {
    forge: ForgeData;
  }
}

declare module '../util/conditions/equipment' {
  interface ShenZhuRow {
    /** The effect that a piece of this level shows. */
    evolution?: Cell;
  }
}

/** A slot and its level, as the server sends them. */
export interface SlotLevel {
  type: number;
  level: number;
}

/** The strengthen state of the own role. */
export interface StrengthenMsg {
  fightValue: number;
  list: Record<number, ReinForceVo>;
}

/** The refine state of the own role and its hero. */
export interface RefineMsg {
  lid: Long;
  fightValue: number;
  list: Record<number, ReinForceVo>;
  herolist: Record<number, ReinForceVo>;
}

/** The level of one slot: `index` is the server's slot, `cindex` its place on the screen. */
export interface ReinForceVo {
  index: number;
  level: number;
  luck: number;
  cindex: number;
  roletype: number;
}

/** Strengthening, refining and their relatives, by server slot. */
export class ForgeData extends DataBase {
  mineStrength?: StrengthenMsg;
  mineRefine?: RefineMsg;
  OtherForgeDic: Record<number, object> = {}; // another player's refine entries
  OtherHeroForgeDic: Record<number, object> = {};
  zhuHunData: Record<number, SlotLevel> = {};
  otherzhuhunData: Record<number, SlotLevel> = {};
  otherzhuhunDataHero: Record<number, SlotLevel> = {};
  shenZhuData: Record<number, SlotLevel> = {};
  othershenzhuData: Record<number, SlotLevel> = {};
  othershenzhuDataHero: Record<number, SlotLevel> = {};
  shenQiData?: Record<number, { level: number; cost?: Cell; attribute?: Cell }[]>; // slot -> its rows of the divine-artifact table
  shenQiAllLevel?: Record<number, number>;
  shenQiTotalLv = 0;
  guanZhuData?: Record<number, { index: number; level: number }>;
  otherGuanZhuData?: Record<number, { index: number; level: number }>;
  jinglianData: Record<number, number> = {};
  starSubtype?: number[];

  /** Whether a piece can take in a star-arm. */
  isStarBuildBase(piece: Pick<ItemEntry, 'itemId' | 'extraType' | 'extraValue'> | undefined): boolean {
    const row = cm.item[piece?.itemId ?? 0];
    if (!piece || !row || gd.bag.getStarArmId(piece.extraType, piece.extraValue)) return false;
    return row[Item.kind] !== 999 && (row[Item.step] ?? 0) >= Number(cm.global[20701]?.value);
  }

  /** The star-arm that an item stands for. */
  getStarConfBySpec(itemId: number): StarRow | undefined {
    return rowsOf(cm.star).find(row => row.itemid === itemId);
  }

  /** The effect that a god-cast slot shows in place of its icon; 0 for none. Modes 0 and 4 are those of another player. */
  isShenZhuAndNeedShowEff(from: number, slot: number): number {
    const casts = from === 2 || from === 7 ? this.shenZhuData : from === 4 || from === 0 ? this.othershenzhuData : {};
    const level = casts[slot]?.level ?? 0;
    return level > 0 ? Number(cm.shenZhu[slot]?.[level]?.evolution) || 0 : 0;
  }

  /** The sum of the strengthen levels of all slots of a kind. */
  getAllEquipQhLevel(kind: number): number {
    const ofKind = rowsOf(this.mineStrength?.list).filter(({ index }) => cm.strengthen[index]?.[1]?.type === kind);
    return ofKind.reduce((sum, { level }) => sum + level, 0);
  }
}
