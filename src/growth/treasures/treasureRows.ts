import type { Cell, Table } from '../../config/cm';
import type { FaBaoNewRow } from '../../config/rows';
import { cm, gd } from '../../core/live';

declare module '../../config/rows' {
  interface FaBaoNewRow {
    group: number;
    groupname?: string;
    /** Opens the tab of the group. */
    groupcondition?: Cell;
    type: number;
    name?: string;
    icon?: Cell;
    lv: number;
    /** The progress that a level needs where it rises by progress. */
    limit2?: number;
    showeffect?: number;
    /** The picture with its name. */
    tabConfig?: Cell;
    /** A buff that this level unlocks. */
    showbuff?: number;
    /** "buff#…": the buff of the present stage. */
    buff?: Cell;
  }
}

/** What treasures of a group give together, by the level that so many of them have. */
export interface NewfbsuitRow {
  buffdesc?: string;
  /** One for each career, joined by "|". */
  desc?: string;
}

declare module '../../config/cm' {
  interface Cm {
    newfbsuit: Table<Table<Table<NewfbsuitRow>>>;
  }
}

export const BY_PROGRESS = 2;
/** Its treasures have stars of their own, and a buff for each stage. */
export const HIGHEST_GROUP = 5;

export const levelsOf = ({ group, type }: FaBaoNewRow): Table<FaBaoNewRow> => cm.faBao_new[group]?.[type] ?? {};
export const levelOf = ({ type }: FaBaoNewRow): number => gd.fabao.fabaoData[type]?.lv ?? 0;
export const priceOf = (row: FaBaoNewRow | undefined): Cell => (row?.upWay === BY_PROGRESS ? row.cost2 : row?.cost);
