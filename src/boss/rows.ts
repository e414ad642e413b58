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
    /** For several bosses a list for each, joined by "|". */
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
    /** The way to the map, or to each of its monsters. */
    deliver1?: Cell;
    /** The activity with an offer for the floor. */
    activity?: number;
    /** Minutes between the attempts that are given back, and how many come at once. */
    fixTimeAdd?: Cell;
    fixTimeAddCount?: number;
    param1?: Cell;
    /** Lets the player switch the sweep on, and shows the switch. */
    sweepCondition?: Cell;
    sweepCondition2?: Cell;
    /** The activity with gifts for the boss. */
    param2?: Cell;
    /** Reaches the rank of the boss. */
    typeCondition?: Cell;
    /** Minutes of the day from which it can be fought: "condition#minute&…". */
    text?: Cell;
    /** What it asks for, and how the hour is told. */
    showText?: string;
  }
  interface MonsterRow {
    /** Milliseconds until it returns; several by the last day of the server on which each holds: "ms#day|ms#day". */
    reliveDelay?: Cell;
    showLevel?: number;
    /** What is special about the boss. */
    txt?: string;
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

declare module './hints/floors' {
  interface XingdouRow {
    name?: string;
    /** Name of the floor, and what it asks for. */
    showText1?: string;
    showText?: string;
    /** Minutes of the day from which it is open: "condition#minute&…". */
    text?: Cell;
    deliver1?: Cell;
    showRewards?: Cell;
    /** How often attempts can be bought, and for how much. */
    param1?: Cell;
    /** Seconds until attempts are given back, and how many. */
    Add2Time?: number;
    belongingAdd2?: number;
    ownerDropCount?: number;
    /** Lets the player switch the sweep on, and shows the switch. */
    sweepCondition?: Cell;
    sweepCondition2?: Cell;
  }
}
