/**
 * Rows of the tables that many features read. A feature that needs a further column adds it from its own file:
 * `declare module '../config/rows' { interface MapRow { symbol?: number } }`.
 * A column typed `Cell` is split by its reader; a column that a row may leave out has a "?".
 */
import type { Cell, Table } from './cm';

/** One setting of the game. */
export interface GlobalRow {
  value: Cell;
}

/** A need of the player: the kind of test and its parameter. */
export interface ConditionRow {
  /** 1 at least this level, 2 below it, 3 at least this rebirth, 8 at least this VIP level, 15 at least this power, 64 the career, 72 the sex … */
  conditionType: number;
  conditionParam?: Cell;
  conditionParam2?: Cell;
  /** Text of `lang` that is filled with the parameter. */
  show?: number;
  txt?: string;
}

export interface OpenLevelRow {
  /** Platforms on which the function is closed. */
  platform?: Cell;
  /** When set, the only platforms on which it is open. */
  Openplatform?: Cell;
  openCondition?: Cell;
  tips?: string;
  /** `openCondition` and `tips` for the second character. */
  openCondition1?: Cell;
  tips1?: string;
  /** Condition under which the button shows at all. */
  conceal?: Cell;
}

export interface LevelRow {
  levelParam: number;
  /** Experience that the next level needs; the last one has none. */
  upgrade?: number;
}

export interface MapRow {
  id: number;
  /** Number of its pictures. */
  img: Cell;
  name: string;
  nameSh?: string;
  /** In pixels: the size of all its cells. */
  width: number;
  height: number;
  /** How the map is played: 1 is an ordinary one, others belong to instances and wars. */
  cls: number;
  mapType?: number;
  /** Name of the ground's file below `map/grid/`; without one the cells are drawn. */
  fmap?: string;
  serverType?: number;
  group?: number;
  /** 1 for the map of an instance: the story waits until the player is back. */
  duplicate?: number;
  convene?: number;
  condition?: Cell;
}

export interface MapPlayRow {
  id: number;
  name: string;
  mapType: number;
  groupId?: number;
  monsterId?: Cell;
  condition?: Cell;
  xscondition?: Cell;
  showRewards?: Cell;
}

export interface DuplicateRow {
  id: number;
  /** What the left edge of the screen tells there: 26 of a boss, with the way out; others of plays of their own. */
  duplicateType: number;
  mapId: number;
  totalTime?: number;
  monsterId?: Cell;
  condition?: Cell;
  showCondition?: Cell;
  showRewards?: Cell;
  param?: Cell;
}

export interface DeliverRow {
  id: number;
  toMapId?: number;
  toNpcId?: number;
  condition?: Cell;
  showCondition?: Cell;
  showName?: string;
  showNameSh?: string;
  showText?: string;
}

export interface MonsterRow {
  id: number;
  name: string;
  nameSh?: string;
  /** 9 an ordinary one, 4 a boss, 7 something to gather, 6 the cart of an escort. */
  type?: number;
  level?: number;
  /** Number of its pictures; without one it can't be seen. */
  model?: Cell;
  head?: Cell;
  gather?: number;
}

export interface SkillRow {
  id: number;
  name: string;
  icon?: Cell;
}

/** A special effect that pieces add to a skill. */
export interface SkillSpecialRow {
  desc?: string;
}

export interface BuffRow {
  id?: number;
  name?: string;
  buffName?: string;
  icon?: Cell;
  tipstxt?: string;
  txt?: string;
  /** What the buff adds to the power of a piece. */
  nbvalue?: number;
}

/** A title or an appearance: clothes, weapon, wings, guard, mount … */
export interface TitleRow {
  id: number;
  /** `title_type`. */
  type: number;
  name?: string;
  model?: Cell;
  effectmodel?: Cell;
  /** Goes on after the title is owned: the title can be raised. */
  fslevelup?: Cell;
  /** Entrance animation, one for each sex where it holds two. */
  entermodel?: Cell;
  /** The look that comes with this one: "id#show", one for each sex. */
  connecttitle?: Cell;
  roles?: number;
  weapons?: number;
  cloak?: number;
  wing?: number;
}

export interface RingRow {
  id: number;
  group: number;
  effect?: number;
}

export interface ReinRow {
  id: number;
  reinLevel: number;
  pointLevel?: number;
  condition?: Cell;
}

export interface AttributeScoreRow {
  /** The attribute's name. Attributes without a row don't show. */
  description: string;
  /** Its name in the ranger's words. */
  xldescription?: string;
  /** 1 a value, 3 a value with a share of the level parameter, else hundredths of a percent. */
  type: number;
  /** Whether lists show it. */
  display?: number;
  color?: string;
  xlcolor?: string;
  /** Group in tooltips. */
  group?: number;
  /** Place in lists; the id decides among equals. */
  sort: number;
}

export interface GoalRow {
  id: number;
  count: number;
  /** 1: monsters of the kind that `param` names; the zone counts all others. */
  type?: number;
  /** What the task list says. */
  goInfo?: string;
  link?: Cell;
  param?: Cell;
}

/** A box of the day (type 1) or a reward of the week, on the days of the server on which it is offered. */
export interface DailyRewardRow {
  id: number;
  needPoints: number;
  type: number;
  startTime: number;
  overTime: number;
  reward?: Cell;
}

/** A goal of an activity, whose number is `id`. */
export interface ActivityGoalRow {
  id: number;
  /** The row of `goals` that says what to do, and by its `count` how often. */
  goal: number;
  type: number;
}

export interface ActivityRow {
  /** Some have rules of their own; 7200 to 7600 are free. */
  id: number;
  /**
   * Activities that a button opens together, with `825#GROUP` under their own names, with `536#GROUP` under 开服活动. Some groups have rules of
   * their own; 7200 to 7600 are free.
   */
  group: number;
  index?: number;
  name?: string;
  /** Kind of the page: 34000 lists goals with their rewards; all others stand below. */
  showType: number;
  activityType?: number;
  conditions?: Cell;
  param?: Cell;
  param2?: Cell;
  param3?: Cell;
  /** Place in another window: its type, tab and index. */
  extand?: Cell;
  /** What must hold on the day on which the fixed window begins. */
  openConditions?: Cell;
  /**
   * By what it runs: 1 days of the server, 2 days since a merger, 3 a window in seconds, 6 days of the role, 7 when message 4037
   * says so, 13 Sundays, 15 Wednesdays, 16 Fridays, 18 Thursdays, 19 weekends.
   */
  timeType?: number;
  /** When it runs: server days, or a window in seconds. */
  startTime?: number;
  overTime?: number;
  fixStartTime?: number;
  fixOverTime?: number;
  /** When its page is listed, in the same units; without them it never is. */
  showStartTime?: number;
  showOverTime?: number;
  showFixStart?: number;
  showFixOver?: number;
  /** Weekdays "from#to|mode" or "from#to#weeks#week". */
  timeParam?: Cell;
  /** For servers merged this often; 0 for all. */
  hftime?: number;
  /** Platforms on which it is closed, and the only ones on which it is open. */
  unopen?: Cell;
  Platform?: Cell;
  /** The same with ranges of servers: "platform#from#to&…". */
  unopen2?: Cell;
  Platform2?: Cell;
  OutPay?: unknown;
  /** Rich text for its page. */
  description?: string;
}

/** A world event that runs at a fixed time of the day. */
export interface DailyActivityRow {
  id: number;
  name?: string;
  activityType: number;
  condition?: Cell;
  /** First and last day of the server on which it runs. */
  serviceStart?: number;
  serviceFinish?: number;
  /** Days of the server on which it runs in the first weeks. */
  serviceTime?: Cell;
  /** Weekdays, 1 Monday to 7 Sunday; every day when empty. */
  weekday?: Cell;
  /** Minutes after the server's midnight. */
  startTime: number;
  overTime: number;
  link?: Cell;
  param?: Cell;
}

export interface StoreRow {
  id: number;
  itemId: Cell;
  /** A price for each purchase of the day, or one for all. */
  price: Cell;
  moneyType: number;
  buyCondition?: Cell;
  /** How often a player may buy it: type and number; 1 a day, 4 a week, 6 a month, 3 in all, 5 a day at percentages that follow. */
  singleLimit?: Cell;
}

export interface RechargeRow {
  id: number;
  /** Price in yuan. */
  rmb: number;
  name?: string;
  /** Items that pay for the row: "id#count". */
  cost?: Cell;
  cost2?: Cell;
  /** Points that a payment of the row gives. */
  rechargePoint?: number;
  condition?: Cell;
  /** Set on rows that a host may hide. */
  OutPay?: number;
}

export interface BoxRow {
  /** "id-count-x-career-sex-day-day-condition;…" */
  items: string;
}

/** Where an item can be had. */
export interface WayGeterRow {
  name?: string;
  /** Rows of `iconLinker`. */
  iconLink?: Cell;
  /** How many of them are marked as shown first. */
  bset?: number;
}

export interface IconLinkerRow {
  id: number;
  conditions?: Cell;
  icon?: Cell;
  link?: Cell;
  txt?: string;
  recommend?: number;
  isCheck?: number;
}

/** An exchange: what is given for what, and how often. */
export interface ChangeRow {
  costid?: Cell;
  reward?: Cell;
  showConditions?: Cell;
  /** How often in all, or else a day. */
  all?: number;
  limit?: number;
  /** Exchanges that come first (numbers with "#" between them): while one of them can be made, this one doesn't glow. */
  red?: Cell;
}

/** A step of the rebate on all payments: the total from which on it is paid, and the yuan a day. */
export interface RebateRow {
  id: number;
  tired: number;
  money: number;
}

/** A button of the home screen that opens an activity, a page of the operator or a service of the host. */
export interface ActiveButtonRow {
  /** Some have rules of their own; 1002 is the pattern for all that announce an activity of the day; 500 to 799 are free. */
  id: number;
  name?: string;
  /** Where it stands: 0 or none the third line of the grid, 2 the first, 3 the second; 1 and 4 the left edge. */
  group?: number;
  index?: number;
  /** Number of the picture or name of a drawing, and others for single platforms: "platform#number&…". */
  icon?: Cell;
  param1?: Cell;
  /** Platforms and channels that see the button, and platforms that don't. */
  oper?: Cell;
  channel?: Cell;
  unopen?: Cell;
  showCondition?: Cell;
  /** Link of the tap: a window and up to three arguments. */
  data?: Cell;
  param?: Cell;
  /** Glow: 2 until the hub was opened, other numbers always. */
  effect?: number;
  /** Fixed caption of a button of the third line. */
  text?: string;
  /** The caption counts down to the end of an activity. */
  timer?: number;
  tips?: string;
  /** The button can't be put into the icon box. */
  move?: number;
  /** 1: it stands in the gifts box while there is one. */
  move2?: number;
  /** 1: it goes while the grid is collapsed. */
  minimize?: number;
  /** An address that opens in a page of its own. */
  clickLink?: string;
  /** Open day and seconds of the mark "new". */
  new?: Cell;
}

/** A row of the task list that reminds of something that can be done a number of times a day. */
export interface TaskGuideRow {
  type: number;
  index: number;
  name?: string;
  condition?: Cell;
  /** 1: it hides once nothing is left. */
  disappear?: number;
  link?: Cell;
}

/** An inscription, by its item. */
export interface MingwenRow {
  name: string;
  level: number;
  /** The family; only a few of one family take effect. */
  group?: number;
  attribute?: Cell;
  percentage?: Cell;
  /** The first number is a row of `skillSpecial`. */
  skillSpecel?: Cell;
}

declare module './cm' {
  interface Cm {
    mingwen: Table<MingwenRow>;
    /** Settings of the game, each in a form of its own. */
    global: Table<GlobalRow>;
    /**
     * What other rows ask of the player, by the id that they name. The game itself asks for 480002 (he can have bosses called by
     * themselves), 480003 and 480004 (he has the ring and the pet of sponsors: until then they are offered) and 1200017 (maps are recommended to him).
     */
    conditions: Table<ConditionRow>;
    /** When something opens: by the number of its window, then by the tab (0: the window itself and its first tab). What has no row is open. */
    open_level: Table<Table<OpenLevelRow>>;
    lang: Table<string>;
    map: Table<MapRow>;
    mapPlay: Table<MapPlayRow>;
    duplicate: Table<DuplicateRow>;
    /** Ways to a place or an NPC. */
    deliver: Table<DeliverRow>;
    monster: Table<MonsterRow>;
    skill: Table<SkillRow>;
    buff: Table<BuffRow>;
    title: Table<TitleRow>;
    ring: Table<RingRow>;
    rein: Table<ReinRow>;
    attribute_score: Table<AttributeScoreRow>;
    /** What tasks and activities ask for. */
    goals: Table<GoalRow>;
    activitys: Table<ActivityRow>;
    dailyActivityTime: Table<DailyActivityRow>;
    store: Table<StoreRow>;
    recharge: Table<RechargeRow>;
    /** Lists of things: what a box holds, a boss drops or a level pays. */
    box: Table<BoxRow>;
    wayGeter: Table<WayGeterRow>;
    iconLinker: Table<IconLinkerRow>;
    taskguide: Table<TaskGuideRow>;
    /** The buttons of the home screen. */
    activebuttons: Table<ActiveButtonRow>;
    change: Table<ChangeRow>;
    forlifeRebate: Table<RebateRow>;
  }
}
