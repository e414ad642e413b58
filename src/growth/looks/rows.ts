import type { Cell, Table } from '../../config/cm';

declare module '../../config/rows' {
  interface TitleRow {
    /** Whether lists name it while it isn't owned: 0 never, 1 for the role, 2 for the hero, 3 for both. */
    isShow?: number;
    showCondition?: Cell;
    /** How to get it. */
    showText?: string;
    /** The tab of clothes and of weapons: 0, 1 or 2. */
    paging?: number;
    index?: number;
    attribute?: Cell;
    percentage?: Cell;
    /** Its special feature; "{0}" stands for the days that a timed bonus still has. */
    tips?: string;
    /** The group of soul rings that it belongs to; a list shows one of a group. */
    useparam2?: number;
    growupId?: number;
    /** The item that raises it once it is owned, and the highest level so reached. */
    needItem?: Cell;
    upgrade?: number;
    /** Told to everybody when its owner enters; "{u}" stands for his name. */
    enterTxt?: string;
    /** The quality of a companion form. */
    value?: Cell;
  }
  interface FashionlevelRow {
    attr?: Cell;
    percent?: Cell;
    bufftxt?: string;
    /** The buff that tells the feature of a mount. */
    buffers?: number;
    /** "buff#…": what a flying sword gives besides. */
    buff2?: Cell;
    /** Look and name from this level on. */
    model?: Cell;
    name?: string;
    icon?: Cell;
  }
}

/** What is special about a title: floors that are spent (1), or a reward that grows with time (17). */
export interface TitleSpecialRow {
  titleId: number;
  type: number;
  value?: Cell;
  /** Attributes of each floor. */
  value2?: Cell;
}

export interface HunhuanRow {
  titleid: number;
  rank: number;
  /** Of each layer: for the role, the ranger and the war pet. */
  attribute1?: Cell;
  attribute2?: Cell;
  attribute3?: Cell;
}

declare module '../../config/cm' {
  interface Cm {
    titleSpecial: Table<TitleSpecialRow>;
    chenghaoStrengthen: Table<{ cost?: Cell }>;
    hunhuan: Table<HunhuanRow>;
  }
}
