import { type Cell, entriesOf, rowsOf, type Table } from '../../config/cm';
import { Item, type ItemRow } from '../../config/item';
import { numbers, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import type { Long } from '../../net/Long';
import { BagModel } from '../../net/modules/BagModel';
import { BourseModel } from '../../net/modules/BourseModel';
import { RoleModel } from '../../net/modules/RoleModel';
import type { In } from '../../net/records';
import type { CellRecord } from '../../ui/item/CellRecord';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import type { BagData, ItemEntry } from '../BagData';

declare module '../../config/cm' {
  interface Cm {
    /** Groups of items that are recycled (type 1), smelted (2) or taken apart (3). */
    huishou: Table<HuishouRow>;
  }
  interface HuishouRow {
    id: number;
    name: string;
    itemId?: Cell;
    type: number;
    condition?: Cell;
    /** Tab of the settings, what it is called, and the order in it. */
    group?: number;
    groupName?: string;
    index?: number;
  }
}

export const Kind = { recycle: 1, smelt: 2, resolve: 3 } as const;
/** Group of the master switch. */
const ALL = -1;
/** What recycling by itself is told to the server as. */
export const Recycled = { byItself: 1, inscriptions: 2, byHand: 4 } as const;
const Attribute = { recycles: 1001, smelts: 1005 } as const;
/** So few free cells are nearly none. */
const FEW = 10;
/** The weapons with which players begin. As long as one is worn, the best weapon in the bag isn't recycled. */
const starterWeapons = setting(630007, numbers());
const WEAPON = 1;
const ZODIAC = { first: 3001, last: 3012, leftOut: 3005 };
const KEPT_RANK = 3;

const isZodiac = (row: ItemRow): boolean => (row[Item.slot] ?? 0) >= ZODIAC.first && (row[Item.slot] ?? 0) <= ZODIAC.last;
const baseOf = (itemId: number): number => cm.item[itemId]?.[Item.base] ?? 0;
const rankOf = (itemId: number): number => cm.item[itemId]?.[Item.step] ?? 0;

/** Old equipment goes by itself when the bag is full: what may go, and what is always kept. */
export const recycle = {
  /** Which item belongs to which group. */
  readRecycleTables(): void {
    for (const [key, row] of entriesOf(cm.huishou)) {
      const group = Number(key);
      const items = splitNum(row.itemId);
      if (items.length === 0) continue;
      const free = items.filter(item => !cm.item[item]?.[Item.recycleCondition]);
      this.recycleCfg[group] = new Set(row.type === Kind.recycle ? items : []);
      this.recycleCfgSort[group] = row.type === Kind.recycle ? items : [];
      this.reTraderCfg[group] = new Set(row.type === Kind.smelt ? free : []);
      this.resolveCfg[group] = new Set(row.type === Kind.resolve ? free : []);
      for (const item of items) {
        const condition = cm.item[item]?.[Item.recycleCondition];
        if (condition) this.huishouCdtCfg[item] = { cfgId: group, condition };
      }
    }
    for (const rows of rowsOf(cm.resolve)) {
      for (const row of rowsOf(rows)) {
        this.newResolve[row.itemid] = row.type;
        this.resolveRedCon[row.itemid] = row.redCondition;
      }
    }
  },

  /** All switches. They may come before the bag. */
  updateRecycleLog(list: In<10037>): void {
    this.readRecycleTables();
    this.recycleLog = {};
    this.canRecycle = {};
    this.canReTrader = {};
    this.canResolve = {};
    this.subRecycle = {};
    this.subReTrader = {};
    const groups = present(list);
    this.setSubRecycle(groups);
    for (const { equipLevelId: group, state, itemIdList } of groups) {
      this.switchGroup(group, state);
      if (this.reTraderCfg[group]?.size) for (const item of present(itemIdList)) this.subReTrader[item] = 1;
    }
    this.switched();
  },
  /** One switch: of an item, or (item 0) of its group. */
  updateRecycleInfo({ equipLevelId: group, itemId, state }: In<10038>): void {
    if (itemId) {
      this.subRecycle[itemId] = state ? 1 : 0;
      if (cm.huishou[group]) this.subReTrader[itemId] = state ? 1 : 0;
    } else this.switchGroup(group, state);
    this.switched();
    if (group === ALL && state) this.makeRoom();
  },
  setSubRecycle(list: readonly { itemIdList: readonly (number | null)[] }[]): void {
    for (const { itemIdList } of list) for (const item of present(itemIdList)) this.subRecycle[item] = 1;
  },
  switchGroup(group: number, on: boolean): void {
    const state = on ? 1 : 0;
    this.recycleLog[group] = state;
    for (const item of this.recycleCfg[group] ?? []) this.canRecycle[item] = state;
    for (const item of this.reTraderCfg[group] ?? []) this.canReTrader[item] = state;
    for (const item of this.resolveCfg[group] ?? []) this.canResolve[item] = state;
  },
  switched(): void {
    this.autoRecycleBoo = this.recycleLog[ALL] === 1;
    this.tell('switches');
  },
  /** What carries an upgrade is never given away. */
  isPlain({ extraType, extraValue }: Pick<CellRecord, 'extraType' | 'extraValue'>): boolean {
    return !this.getStarArmId(extraType, extraValue) && !this.getMohunId(extraType, extraValue);
  },
  /** Whether the player may give a piece away by hand: it is listed and carries no upgrade. */
  ifCanRecycle(record: CellRecord): boolean {
    const { itemId = 0 } = record;
    if (!cm.item[itemId] || !this.isPlain(record)) return false;
    return entriesOf(cm.huishou).some(([group, row]) => {
      const items = this.recycleCfg[Number(group)];
      return row.type === Kind.recycle && (items?.has(itemId) || items?.has(baseOf(itemId))) && Logic.checkCondition(row.condition);
    });
  },

  /** Chooses what the switches give away to be recycled by hand; the bag marks it. */
  chooseToRecycle(switched = false): void {
    const given = this.autoRecycle().map(lid => this.bagDic[lid.toString()]!);
    this.recycling.follow(
      given.filter(entry => this.ifCanRecycle(entry)),
      switched,
    );
    this.tell('selection');
  },
  /** Chooses one more, or puts it back. False: it can't be recycled. */
  toggleToRecycle(record: CellRecord): boolean {
    const { lid } = record;
    const isChosen = this.recycling.has(lid);
    if (!lid || (!isChosen && !this.ifCanRecycle(record))) return false;
    this.recycling.decide(lid, !isChosen);
    this.tell('selection');
    return true;
  },
  toRecycle(): Long[] {
    return rowsOf(this.bagDic).flatMap(({ lid }) => (this.recycling.has(lid) ? lid : []));
  },
  /** Puts all back that is chosen. */
  recycleNothing(): void {
    for (const lid of this.toRecycle()) this.recycling.decide(lid, false);
    this.tell('selection');
  },
  endRecycling(): void {
    this.recycling.clear();
    this.tell('selection');
  },

  /** Smelts or recycles what may go, once the bag is nearly full. */
  makeRoom(): void {
    if (this.emptyItemGridCount > FEW) return;
    const { attribute } = gd.player;
    if (this.autoRonglianBoo && (attribute[Attribute.smelts] ?? 0) > 0) {
      const smelted = this.equipList.filter(entry => this.smeltsItself(entry)).map(entry => entry.lid);
      if (smelted.length > 0) return BourseModel.ins().send21(smelted);
    }
    if (!this.autoRecycleBoo || !((attribute[Attribute.recycles] ?? 0) > 0)) return;
    const recycled = this.autoRecycle();
    if (recycled.length > 0) BagModel.ins().send7(recycled, Recycled.byItself);
  },
  /** The items whose switches decide about a piece: itself, or where it has none, those that count as it. */
  switchesFor(itemId: number): number[] {
    if (rowsOf(this.reTraderCfg).some(items => items.has(itemId))) return [itemId];
    return Object.keys(this.canReTrader)
      .map(Number)
      .filter(item => baseOf(item) === itemId);
  },
  /** Whether the trader chooses a piece: its group and the item are switched on. The player still looks at what goes. */
  canSmelt({ itemId }: ItemEntry): boolean {
    const switches = this.switchesFor(itemId);
    return switches.some(item => this.canReTrader[item]) && switches.some(item => this.subReTrader[item]);
  },
  /** Whether a piece goes by itself: the first of its switches decides alone. */
  smeltsItself(entry: ItemEntry): boolean {
    const [first = 0] = this.switchesFor(entry.itemId);
    return this.isPlain(entry) && !!this.canReTrader[first] && !!this.subReTrader[first];
  },

  /** The stacks that may be recycled now. */
  autoRecycle(): Long[] {
    const isOn = (item: number) => !!this.canRecycle[item] && !!this.subRecycle[item];
    const keep = this.testOfKept();
    return Object.values(this.bagDic)
      .filter(entry => (isOn(entry.itemId) || isOn(baseOf(entry.itemId))) && !keep(entry))
      .map(entry => entry.lid);
  },
  /**
   * A test for what stays: what was just taken off, better pieces, suits, protected ones, a better weapon for starters, and one zodiac piece
   * of each high rank.
   */
  testOfKept(): (entry: ItemEntry) => boolean {
    const weapon = this.weaponToKeep();
    const zodiac = this.zodiacToKeep();
    return entry => {
      const row = cm.item[entry.itemId];
      // The zone may tell of the bag first.
      if (!row || gd.player.wears(entry.lid)) return true;
      if (CommonUtils.isAboveWorn(entry) || CommonUtils.judgeSuit(entry) || holds(row[Item.keepCondition]) || zodiac.includes(entry))
        return true;
      return (!this.isLeftShengXiaoRank(row) && holds(row[Item.keepCondition2])) || entry === weapon;
    };
  },
  /** The best weapon of the bag, while the player still carries a starter's. */
  weaponToKeep(): ItemEntry | undefined {
    const worn = gd.player.equipInfo[WEAPON]?.itemId;
    if (!worn || !starterWeapons().includes(worn)) return undefined;
    const weapons = this.equipList.filter(({ itemId }) => cm.item[itemId]?.[Item.slot] === WEAPON);
    return weapons.reduce<ItemEntry | undefined>(
      (best, one) => (best && rankOf(best.itemId) >= rankOf(one.itemId) ? best : one),
      undefined,
    );
  },
  zodiacToKeep(): ItemEntry[] {
    const first = new Map<number, ItemEntry>();
    for (const entry of this.equipList) {
      const row = cm.item[entry.itemId];
      if (row && this.isLeftShengXiaoRank(row) && !first.has(rankOf(entry.itemId))) first.set(rankOf(entry.itemId), entry);
    }
    return [...first.values()];
  },
  isLeftShengXiaoRank(row: ItemRow): boolean {
    const rank = row[Item.step] ?? 0;
    return isZodiac(row) && rank >= KEPT_RANK && rank >= this.getMinShengXiaoRank();
  },
  /** The lowest rank that is worn in the zodiac slots; an empty one counts as 0. */
  getMinShengXiaoRank(): number {
    let lowest = Number.POSITIVE_INFINITY;
    for (let slot = ZODIAC.first; slot <= ZODIAC.last; slot++) {
      if (slot !== ZODIAC.leftOut) lowest = Math.min(lowest, rankOf(gd.player.equipInfo[slot]?.itemId ?? 0));
    }
    return lowest;
  },

  /** Switches items on whose time to be recycled has come; each once in a role's life. */
  checkHuiShouChangeSet(): void {
    if (!gd.player.getItemSetList) return;
    for (const [key, { cfgId, condition }] of Object.entries(this.huishouCdtCfg)) {
      const item = Number(key);
      if (gd.player.hasItemSetList[item] || !Logic.checkCondition(condition)) continue;
      RoleModel.ins().send73(item);
      BagModel.ins().send36(cfgId, item, true);
      BagModel.ins().send36(cfgId, 0, true);
    }
  },
} satisfies ThisType<BagData>;

const holds = (condition: Cell): boolean => !!condition && Logic.checkCondition(condition);
