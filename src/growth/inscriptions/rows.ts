import type { Cell, Table } from '../../config/cm';
import type { UpgradeRow } from '../../config/rows';

declare module '../../config/rows' {
  interface UpgradeRow {
    condition?: Cell;
    cost?: Cell;
    product?: Cell;
  }
  interface MingwenRow {
    /** 2: it is set into a slot, not into a piece. */
    type1?: number;
    quality?: number;
    /** 1: it can be awakened. */
    juexing?: number;
    /** The number of the animation around its icon, from 0; none for an empty cell. */
    dizuokuang?: Cell;
    /** What a better chance to take it out costs; absent: it always comes out. */
    probabilityCost?: Cell;
    /** For inscriptions of single pieces: what they do, and what it costs to take them out. */
    tips?: string;
    cost?: Cell;
    /** Groups that a compound inscription combines. */
    newgroup?: Cell;
  }
}

declare module '../../tips/rows' {
  interface MwjuexingRow {
    id: number;
    group: number;
    starlv: number;
    cost?: Cell;
    condition?: Cell;
    txt?: string;
  }
}

/** What all active inscriptions give together, from a sum of their levels on. */
export interface MingwensuitRow {
  level: number;
  name?: string;
  txt?: string;
  attribute?: Cell;
  percentage?: Cell;
}

/** An entry of the atlas. */
export interface MingwenTujianRow {
  itemId: number;
  condition?: Cell;
  /** Names of its category and its part of it. */
  name1?: string;
  name2?: string;
}

declare module '../../config/cm' {
  interface Cm {
    mingwensuit: Table<MingwensuitRow>;
    /** What makes and raises pieces of many kinds. */
    upgrade: Table<UpgradeRow>;
    mingwenTujian: Table<Table<Table<MingwenTujianRow>>>;
    equipQuality: Table<{ inscription?: Cell }>;
  }
}

export const INSCRIPTION = 228;
export const CUTTING_STONE = 229;
export const HOLES = [1, 2, 3] as const;
export const SLOT_BOUND = 2;
