import type { ItemEntry } from '../bag/BagData';
import type { Cell } from '../config/cm';
import { Item } from '../config/item';
import { cm, gd } from '../core/live';
import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    forge: ForgeData;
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
  shenQiData?: Record<number, { level: number; cost?: Cell }[]>; // slot -> its rows of the divine-artifact table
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
}
