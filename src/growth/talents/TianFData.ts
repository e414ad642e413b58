import { type Cell, entriesOf, type Table } from '../../config/cm';
import type { TianfRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import { nodePlaces } from './nodePlaces';

declare module '../../data/gd' {
  interface Gd {
    tianf: TianFData;
  }
}

declare module '../../config/rows' {
  /** A node of the talent tree at a level. Level 0 stands for one that isn't learned. */
  interface TianfRow {
    cls: number;
    classify: number;
    group: number;
    level: number;
    maxlevel: number;
    /** Of the step to the next level: one item with its count. */
    cost?: Cell;
    /** On level 0: the node that shuts this one out. */
    huchi?: number;
    /** On level 0: what must be learned before, "node#level&node#level", with "|" between two ways. */
    condition?: Cell;
    name?: string;
    tips?: string;
    icon?: Cell;
    /** The title picture of the panel. */
    icon1?: Cell;
    /** The creature that a great node shows. */
    model?: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    /** Talent trees: page, panel, node, level. */
    tianf: Table<Table<Table<Table<TianfRow>>>>;
  }
}

/** Whether what must be learned before is learned; else the level and the node that are missing. */
export type Prerequisite = readonly [isMet: boolean, level: number, node?: number];

/** The talent tree: the level of each node, and what can be learned. */
export class TianFData extends DataBase {
  override readonly news = ['all', 'node', 'points', 'page'] as const;

  tianFInfo: Record<number, Record<number, Record<number, number>>> = {}; // page -> panel -> node -> level
  /** The page in effect. */
  validCls = 1;
  /** Points left by page. */
  tianfuDian: Record<number, number> = {};
  useItemId = 0;
  readonly tianfuDianPos = nodePlaces; // [x, y, scale] of each node

  updateTianFInfo({ panelBeans, effectCls, activeItemId }: In<323004>): void {
    this.validCls = effectCls;
    this.useItemId = activeItemId;
    for (const { mainPanel, beanlist, remainCount } of present(panelBeans)) {
      this.tianfuDian[mainPanel] = remainCount;
      const nodes = present(beanlist);
      if (nodes.length === 0 && this.tianFInfo[mainPanel]) this.tianFInfo[mainPanel] = {};
      for (const node of nodes) this.learned(node);
    }
    this.changed('all');
  }
  updateTianFUpInfo({ remainCount, mainPanel, tianfuBean }: In<323002>): void {
    this.tianfuDian[mainPanel] = remainCount;
    if (tianfuBean) this.learned(tianfuBean);
    this.changed('node');
  }
  updateTianFuDian(list: In<323006>): void {
    for (const { mainPanel, remainCount } of present(list)) this.tianfuDian[mainPanel] = remainCount;
    this.changed('points');
  }
  updateTianFuValidCls(page: In<323008>): void {
    this.validCls = page;
    this.tell('page');
  }
  private learned({ mainPanel, subPanel, group, level }: NonNullable<In<323002>['tianfuBean']>): void {
    ((this.tianFInfo[mainPanel] ??= {})[subPanel] ??= {})[group] = level;
  }
  private changed(what: TianFData['news'][number]): void {
    gd.angler.checkTianFuHint();
    this.tell(what);
  }

  /** The level of a node, 0 while it isn't learned. */
  getTianFLevel(page: number, panel: number, node: number): number {
    return this.tianFInfo[page]?.[panel]?.[node] ?? 0;
  }
  /** The sum of all levels of a page. */
  levelSum(page: number): number {
    return Object.values(this.tianFInfo[page] ?? {})
      .flatMap(nodes => Object.values(nodes))
      .reduce((sum, level) => sum + level, 0);
  }

  /** Whether another node of the same layer is learned, so that this one can't be. */
  checkTianFHuChi(page: number, panel: number, node: number): boolean {
    const partner = cm.tianf[page]?.[panel]?.[node]?.[0]?.huchi;
    return !!partner && this.getTianFLevel(page, panel, partner) > 0;
  }

  /** One of several lists of nodes must be learned as far as it says; the last list names what is missing. */
  checkTianFQianZhi(page: number, panel: number, node: number): Prerequisite {
    let missing: Prerequisite = [true, 0];
    for (const list of splitText(cm.tianf[page]?.[panel]?.[node]?.[0]?.condition, '|')) {
      const terms = splitText(list, '&').map(term => splitNum(term));
      const failing = terms.find(([before = 0, level = 0]) => this.getTianFLevel(page, panel, before) < level);
      if (!failing) return [true, 0];
      missing = [false, failing[1] ?? 0, failing[0]];
    }
    return missing;
  }

  /** Whether a node can be learned, or raised from the level of the row. */
  checkTianFUpgrade({ cls, classify, group, level, maxlevel, cost }: TianfRow): boolean {
    if (level === maxlevel || !cost || this.getTianFLevel(cls, classify, group) > level) return false;
    const isShut = level === 0 && (this.checkTianFHuChi(cls, classify, group) || !this.checkTianFQianZhi(cls, classify, group)[0]);
    const [itemId = 0, count = 0] = splitNum(cost);
    return !isShut && gd.bag.getCount(itemId) >= count;
  }

  /** Marks the pages on which something can be learned, and answers whether there is one. */
  checkAllTianFUpgrade(): boolean {
    const pages = Object.keys(cm.tianf).map(Number);
    const ready = pages.filter(page =>
      entriesOf(cm.tianf[page]).some(([panel, nodes]) =>
        entriesOf(nodes).some(([node]) => this.canRise(page, Number(panel), Number(node))),
      ),
    );
    for (const page of ready) gd.angler.tianfuClsHint[page] = 1;
    return ready.length > 0;
  }
  /** The row of a node at its present level. */
  rowOf(page: number, panel: number, node: number): TianfRow | undefined {
    return cm.tianf[page]?.[panel]?.[node]?.[this.getTianFLevel(page, panel, node)];
  }
  private canRise(page: number, panel: number, node: number): boolean {
    const row = this.rowOf(page, panel, node);
    return !!row && this.checkTianFUpgrade(row);
  }

  /** The highest node of a panel that is learned; 0 for none. After a reset the zone names them all, with level 0. */
  getClsMaxGroup(page: number, panel: number): number {
    return Math.max(0, ...entriesOf(this.tianFInfo[page]?.[panel]).flatMap(([node, level]) => (level > 0 ? Number(node) : [])));
  }
  /** The lowest that the zone has named and that can rise; 0 for none. */
  getClsFirstGroup(page: number, panel: number): number {
    const nodes = Object.keys(this.tianFInfo[page]?.[panel] ?? {}).map(Number);
    return nodes.find(node => this.canRise(page, panel, node)) ?? 0;
  }
}
