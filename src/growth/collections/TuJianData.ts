import { type Cell, rowsOf } from '../../config/cm';
import { splitCosts, splitText } from '../../config/split';
import { rebirthHub } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import type { CollectionRow } from '../../tips/rows';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';

declare module '../../data/gd' {
  interface Gd {
    tujian: TuJianData;
  }
}

declare module '../../tips/rows' {
  /** An entry of the collection book. Those of one third-level page are a suit. */
  interface CollectionRow {
    page1: number;
    page2: number;
    page3: number;
    icon?: Cell;
    /** The entry is there for the player while this holds. */
    condition?: Cell;
    /** "list|list": for men and for women. */
    cost?: Cell;
    /** The highest level; none for an entry that is only activated. */
    upgrada?: number;
    attribute?: Cell;
    percentage?: Cell;
    banner1?: string;
    banner3?: string;
    /** Where to get what it costs. */
    link?: string;
    /** Points at the button. */
    guide?: number;
    /** A change closes the book. */
    close?: number;
  }
}

declare module '../../util/conditions/growth' {
  interface AtlasRow extends CollectionRow {}
}

/** Collection types; the first one is the book. */
const TYPES = [1, 2, 3];
const BOOK = 1;
const MAN = 1;
const ANY = -1;
const NAMES = 0xe1dac0;
const VALUES = 0x01f801;

/** How far the suit of a third-level page has come. */
export interface CollectionSuit {
  state: boolean;
  count: number;
  max: number;
  /** The lowest level of its entries. */
  lv: number;
}
type Entry = Pick<CollectionRow, 'type' | 'id'>;

/** The collections: the level of each entry, and what can be activated or raised. */
export class TuJianData extends DataBase {
  override readonly news = ['levels', 'dots'] as const;

  tujianData: Record<number, Record<number, number>> = {}; // type -> entry -> level
  /** The third-level pages on which something can be done. */
  tujianConfigRedInfo: Record<number, Record<number, Record<number, Record<number, 1>>>> = {};

  updateTuJianData(list: In<231002>): void {
    if (!list) return;
    this.tujianData = {};
    for (const { type, eid, level } of present(list))
      for (const [at, id] of eid.entries()) (this.tujianData[type] ??= {})[id] = level[at] ?? 0;
    for (const type of TYPES) this.checkTuJianConfigRedInfo(type);
    gd.angler.immediatelyCheck('checkXiangYangPuHint');
    this.tell('levels');
  }
  updateSingleTuJianData(record: In<231004>): void {
    if (!record) return;
    const { type, eid, level } = record;
    (this.tujianData[type] ??= {})[eid] = level;
    this.checkTuJianConfigRedInfo(type);
    if (type === BOOK) {
      gd.angler.immediatelyCheck('checkXiangYangPuHint');
      if (cm.tujian1id[type]?.[eid]?.close) rebirthHub.close();
    }
    this.tell('levels');
  }

  /** The level of an entry; 0 while it is missing. */
  getTuJianLevel(entry?: Entry): number {
    return (entry && this.tujianData[entry.type]?.[entry.id]) ?? 0;
  }
  checkTuJianState(entry?: Entry): boolean {
    return this.getTuJianLevel(entry) > 0;
  }

  /** What an entry costs the own character. */
  costOf({ cost }: CollectionRow): string | undefined {
    const [forMen, forWomen = forMen] = splitText(cost, '|');
    return gd.player.sex === MAN ? forMen : forWomen;
  }
  /** Whether an entry can be activated or raised now. Its condition is up to the caller. */
  checkSingleCfgRedState(entry?: CollectionRow): boolean {
    if (!entry) return false;
    const level = this.getTuJianLevel(entry);
    if (entry.upgrada ? level === entry.upgrada : level > 0) return false;
    return splitCosts(this.costOf(entry)).every(([itemId, count]) => gd.bag.getCount(itemId, true) >= count);
  }

  /** Marks the pages of a type anew. */
  checkTuJianConfigRedInfo(type: number): void {
    const pages: (typeof this.tujianConfigRedInfo)[number] = {};
    this.tujianConfigRedInfo[type] = pages;
    for (const entry of rowsOf(cm.tujian1id[type])) {
      const { page1, page2, page3 } = entry;
      if (pages[page1]?.[page2]?.[page3] || !Logic.checkCondition(entry.condition)) continue;
      if (this.checkSingleCfgRedState(entry)) ((pages[page1] ??= {})[page2] ??= {})[page3] = 1;
    }
    this.tell('dots');
  }
  checkConfigRedState(type: number, page1: number, page2 = ANY, page3 = ANY): boolean {
    const first = this.tujianConfigRedInfo[type]?.[page1];
    if (page2 === ANY) return !!first;
    return page3 === ANY ? !!first?.[page2] : !!first?.[page2]?.[page3];
  }

  /** The suit of an entry; nothing when it has none. */
  checkGroupSuitInfo(entry?: CollectionRow): CollectionSuit | undefined {
    if (!entry?.suitAttribute && !entry?.suitPercentage) return undefined;
    const { type, page1, page2, page3 } = entry;
    const levels = rowsOf(cm.tujian1[type]?.[page1]?.[page2]?.[page3]).map(one => this.getTuJianLevel(one));
    const count = levels.filter(level => level > 0).length;
    return { state: count === levels.length, count, max: levels.length, lv: Math.min(...levels) };
  }

  /** What all active entries of a type give together. */
  getAttrStrByType(type: number): string {
    const owned = rowsOf(cm.tujian1id[type]).flatMap(entry => (this.checkTuJianState(entry) && entry.attribute) || []);
    return owned.length > 0 ? CommonUtils.getAttr(CommonUtils.getNewAttr(owned, gd.player.career), true, NAMES, VALUES) : '';
  }

  /** The name of a first-level page, or of one of its tabs. */
  getConfigName(type: number, page1: number, page2?: number): string {
    const tabs = cm.tujian1[type]?.[page1];
    const [first] = rowsOf(rowsOf(page2 === undefined ? rowsOf(tabs)[0] : tabs?.[page2])[0]);
    return (page2 === undefined ? first?.banner1 : first?.banner2) ?? '';
  }
  getActiveNum(page1: number): number {
    return rowsOf(cm.tujian1id[BOOK]).filter(entry => entry.page1 === page1 && this.checkTuJianState(entry)).length;
  }

  /** The first entry within some pages that isn't active yet. */
  findWjhCfg(page1 = ANY, page2 = ANY, page3 = ANY): CollectionRow | undefined {
    return this.find(entry => !this.checkTuJianState(entry), page1, page2, page3);
  }
  /** The first one that can be activated or raised now. */
  findCanUpCfg(page1 = ANY, page2 = ANY, page3 = ANY): CollectionRow | undefined {
    return this.find(entry => this.checkSingleCfgRedState(entry), page1, page2, page3);
  }
  private find(test: (entry: CollectionRow) => boolean, ...pages: number[]): CollectionRow | undefined {
    return rowsOf(cm.tujian1id[BOOK]).find(
      entry =>
        [entry.page1, entry.page2, entry.page3].every((page, at) => pages[at] === ANY || pages[at] === page) &&
        Logic.checkCondition(entry.condition) &&
        test(entry),
    );
  }
}
