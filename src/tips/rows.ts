import type { Cell, Table } from '../config/cm';
import type { SkillSpecialRow } from '../config/rows';

/** What tooltips read of the tables. */

/** A tier of what the three pieces of a hero give together. */
export interface AtlasTierRow {
  level: number;
  txt: string;
  /** How the bonus grows with the levels of all pieces, and how often it counts at most. */
  type?: number;
  param?: Cell;
  limit?: number;
}

/** What a level, a stage or a tier gives. */
export interface Bonus {
  attribute?: Cell;
  percentage?: Cell;
  txt?: string;
}

/** A tier of a thunder-god suit. */
export interface LeishenSuitRow extends Bonus {
  buffdesc?: string;
}

/** A tier of the demon-soul suit. */
export interface GuanzhuSuitRow extends Bonus {}

/** A level of a trigram piece. */
export interface GossipRow extends Bonus {}

/** A tier of a suit that is named by its number of pieces. */
export interface TierRow {
  name: string;
  /** How many pieces it needs. */
  param: number;
}

/** A tier of a suit whose pieces are items. */
export interface ItemTierRow extends TierRow {
  equipid?: string;
  attribute?: Cell;
  buff?: number;
}

/** A tier of the suits of war souls and war spirits; the first row of the first step names the pieces. */
export interface SoulTierRow extends TierRow {
  txt?: string;
  attribute1?: Cell;
  txt1?: string;
}

/** A tier that a sum of levels unlocks. */
export interface LevelTierRow {
  id: number;
  type: Cell;
  level: number;
  name: string;
  tips?: string;
  attribute?: Cell;
  percentage?: Cell;
}

/** A member of the collection book; the first one of a group tells of its suit. */
export interface CollectionRow {
  id: number;
  type: number;
  name: string;
  banner2?: string;
  suitAttribute?: Cell;
  suitPercentage?: Cell;
  skilldesc?: string;
}

declare module '../config/cm' {
  interface Cm {
    skillSpecial: Table<SkillSpecialRow>;

    // What was done to a piece
    growup: Table<Bonus & { limit: number }>;
    awakeStrong: Table<Bonus & { cost?: Cell }>;
    gossip: Table<Table<GossipRow>>;
    cover: Table<Table<Bonus & { itemid: number }>>;
    shenbin: Table<Bonus>;
    teshu: Table<Bonus>;
    zhenyanup: Table<Table<Bonus>>;
    xlsub: Table<Table<{ txt: string; condition1?: Cell; condition2?: Cell }>>;
    /** Awakening groups by slot, group and level; books name theirs too. */
    juexing: Table<Table<Table<Bonus & { name?: string }>>>;
    mwjuexing: Table<MwjuexingRow>;
    /** Enchantments by their item. */
    mohun: Table<{ itemid: number; name?: string }>;

    // Suits
    mergesuit: Table<MergesuitRow>;
    baguasuit: Table<MergesuitRow>;
    shishensuit: Table<ItemTierRow>;
    wingSuit: Table<WingSuitRow>;
    zhanhunSuit: Table<Table<SoulTierRow>>;
    zhanlingSuit1: Table<Table<SoulTierRow>>;
    mohunSuit: Table<{ equipid: string; show: string; name: string; attribute?: Cell }>;
    shenqiupsuit: Table<{ id: number; level: number; attr?: Cell; txt?: string; buff?: number }>;
    equipguanzhusuit: Table<Table<GuanzhuSuitRow>>;
    zhenyanupsuit: Table<Bonus & { pos: string }>;
    leishensuit: Table<Table<Table<LeishenSuitRow>>>;
    tuluEquip: Table<Table<Table<Bonus & { typename: string; icon?: Cell; syatt?: Cell }>>>;
    tuluEquipSuit: Table<Table<AtlasTierRow>>;
    tujian1: Table<Table<Table<Table<Table<CollectionRow>>>>>;
    tuluLv: Table<Table<Bonus & { playAttribute?: Cell; playPercentage?: Cell }>>;

    // Totals and their tiers
    baoshiSuit: Table<LevelTierRow>;
    strengthensuit: Table<LevelTierRow>;
    skillwakesuit: Table<Bonus & { level: number }>;
    tfSuit: Table<Bonus & { level: number }>;
    attgrowup: Table<Bonus & { name?: string }>;

    // Skills and talents
    skillawaken: Table<Table<Table<{ level: number; desc?: string }>>>;
    monstertalent: Table<TalentRow>;
    vip: Table<Bonus>;
    shouhu: Table<{ type: number; tianfu?: number; effect?: number }>;
    shouhuskill: Table<{ type: number; name: string; desc: string; level: string }>;
  }
}

export interface TalentRow {
  name: string;
  desc: string;
}

/** A merged suit. */
/** An awakened inscription: what its name begins with, and what it adds. */
export interface MwjuexingRow {
  name?: string;
  tipstxt?: string;
}

export interface MergesuitRow {
  num: number;
  subType: string;
  name?: string;
  suit_name?: string;
  superClass?: Cell;
  desc1?: string;
  desc2?: string;
  att?: Cell;
  percentage?: Cell;
  buffid?: number;
}

export interface WingSuitRow extends TierRow {
  subType: string;
  describe: string;
  attribute?: Cell;
  special?: number;
  buff?: number;
  buffName?: string;
}

declare module '../config/rows' {
  interface StrengthenRow extends Bonus {}
  interface StrengthengujianRow extends Bonus {
    /** Further places for runes. */
    fushi?: number;
  }
  interface FaBaoNewRow extends Bonus {}
  interface LeishenRow extends Bonus {}
  interface ReinxianlingRow {
    youxiaatt?: Cell;
  }
  interface TitleRow {
    /** 1 when the look can devour others. */
    devour?: number;
  }
  interface BuffRow {
    txt1?: string;
  }
}

declare module '../config/ConfigManager' {
  interface ShenghunStrengthenRow extends Bonus {}
}

declare module '../util/common/comparison' {
  interface Equipsuit2Row {
    /** The tier is told of only while this holds. */
    showcondition?: Cell;
    syatt?: Cell;
    teshudesc?: string;
  }
}

declare module '../util/conditions/equipment' {
  interface ItemSuitRow extends Partial<ItemTierRow> {}
  interface ShenZhuRow extends Bonus {
    /** Stands before the name of the piece. */
    prefix?: string;
    specialTips?: string;
  }
  interface StarRow extends Bonus {
    name?: string;
    attribute1?: Cell;
    icon?: string;
    effect?: number;
    suitID?: Cell;
  }
}

declare module '../util/logic/slots' {
  interface ChanshiRow extends Bonus {
    /** What it adds to the base attributes of its slot, in hundredths of a percent. */
    pos?: number;
  }
  interface EquipshenzhuRow extends Bonus {
    /** What it adds to the base attributes, in ten-thousandths. */
    equip_add?: number;
  }
}

declare module '../data/player/equipment' {
  interface NiepanRow extends Bonus {
    text?: string;
  }
  interface UpStarRow {
    attributeShow?: Cell;
  }
}

declare module '../ui/item/EquipItemRender' {
  interface JuexingSuitRow {
    /** The names of its groups. */
    txt?: string;
  }
}

declare module '../scene/preview/skillShow' {
  interface SkillsShowRow {
    /** Pictures beside and below the demonstration. */
    left?: string;
    down?: string;
    /** 1: it stands beside the text, else below it. */
    display?: number;
  }
}
