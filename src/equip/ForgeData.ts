import type { Cell } from '../config/cm';
import { DataBase } from '../data/DataBase';
import { EquipGridData } from '../data/EquipGridData';
import type { Long } from '../net/Long';
import type { In } from '../net/records';
import { checks } from './forge/store/checks';
import { levels } from './forge/store/levels';

declare module '../data/gd' {
  interface Gd {
    forge: ForgeData;
  }
}

declare module '../util/conditions/equipment' {
  interface ShenZhuRow {
    /** The effect that a piece of this level shows. */
    evolution?: Cell;
    cost?: Cell;
    condition?: Cell;
  }
}

/** A slot and its level, as the server sends them. */
export interface SlotLevel {
  type: number;
  level: number;
}

/** The level of one slot: `index` is the server's slot, `cindex` its place on the screen, `luck` its blessing. */
export interface ReinForceVo {
  index: number;
  level: number;
  luck: number;
  cindex: number;
  roletype: number;
}

/** The strengthen state of the own role. */
export interface StrengthenMsg {
  lid?: Long;
  fightValue: number;
  list: Record<number, ReinForceVo>;
}

/** The refine state of the own role and its hero. */
export interface RefineMsg {
  lid?: Long;
  fightValue: number;
  list: Record<number, ReinForceVo>;
  herolist: Record<number, ReinForceVo>;
}

/** A slot's record; its place on the screen follows from the slot. */
export const slotLevel = (index: number, level = 0, luck = 0, roletype = 1): ReinForceVo => ({
  index,
  level,
  luck,
  roletype,
  cindex: EquipGridData.getClientIndexByServerIndex(index),
});

/** A row of the divine-artefact table. */
export interface ShenqiRow {
  equipSlot: number;
  level: number;
  cost?: Cell;
  attribute?: Cell;
}

const parts = [levels, checks];
type Parts = typeof levels & typeof checks;

/** What the files beside add to the class. */
export interface ForgeData extends Parts {}

/** Strengthening, refining and their relatives, by server slot. The zone decides every level; this keeps them. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the operations are put on the prototype below
export class ForgeData extends DataBase {
  override readonly news = [
    'hints',
    'refining',
    'refined',
    'stages',
    'disassembled',
    'souls',
    'castings',
    'strengthened',
    'artifacts',
    'infusions',
    'refinements',
  ] as const;
  declare readonly told: {
    refined: { result: number; vo: ReinForceVo };
    strengthened: { vo: ReinForceVo; result: number; type: number; heroId: Long };
  };

  mineStrength?: StrengthenMsg; // strengthening, by slot
  mineRefine?: RefineMsg; // refining, by slot
  zhuHunData: Record<number, SlotLevel> = {}; // soul casting, by slot
  shenZhuData: Record<number, SlotLevel> = {}; // divine casting, by slot
  shenQiData?: Record<number, ShenqiRow[]>; // slot -> its rows of the divine-artefact table
  shenQiAllLevel?: Record<number, number>; // divine artefacts: slot -> level
  shenQiTotalLv = 0;
  guanZhuData?: Record<number, In<12011>[number] & object>; // infusion, by slot
  jinglianData: Record<number, number> = {}; // fine refining: slot -> level
  starSubtype?: number[]; // slots for star pieces

  // The same of the player who is looked at, and of its hero
  OtherForgeDic: Record<number, object> = {};
  OtherHeroForgeDic: Record<number, object> = {};
  otherzhuhunData: Record<number, SlotLevel> = {};
  otherzhuhunDataHero: Record<number, SlotLevel> = {};
  othershenzhuData: Record<number, SlotLevel> = {};
  othershenzhuDataHero: Record<number, SlotLevel> = {};
  otherGuanZhuData?: Record<number, { index: number; level: number }>;
}

for (const part of parts) Object.defineProperties(ForgeData.prototype, Object.getOwnPropertyDescriptors(part));
