import type { Cell } from '../config/cm';

declare module '../config/rows' {
  /** A boss that can be challenged, and the maps where it lives. */
  interface BossTiaoZhanRow {
    type: number;
    /** The group within the kind, and the part of the group. */
    type2?: number;
    group?: number;
    sort?: number;
    /** Travels to the maps of `mapid`: entries of one column joined by "#", columns by "|". */
    deliver?: Cell;
    showReward?: Cell;
    toLast?: Cell;
    typeName?: string;
    typeNameSh?: string;
    txt?: string;
    mark?: number;
  }
  interface MapPlayRow {
    type?: number;
    typeName?: string;
    /** Rank among the maps whose bosses return at once. */
    nbValue?: number;
    deliver1?: number;
    /** Minutes between the attempts that are given back, and how many come at once. */
    fixTimeAdd?: Cell;
    fixTimeAddCount?: number;
    param1?: Cell;
  }
  interface MonsterRow {
    /** Milliseconds until it returns; several by the last day of the server on which each holds: "ms#day|ms#day". */
    reliveDelay?: Cell;
    showLevel?: number;
  }
  interface DuplicateRow {
    /** Seconds until attempts are added, and how many. */
    enterCountAddTime?: number;
    eachAddCount?: number;
    sweepCondition2?: Cell;
    limitTimes?: Cell;
    showText?: string;
  }
}
