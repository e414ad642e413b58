import { type Cell, entriesOf, type Table } from '../config/cm';
import type { UpgradeRow, ZhanlingtwoRow } from '../config/rows';
import { splitCosts } from '../config/split';
import { cm, gd } from '../core/live';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';
import { covered, type Step } from '../ui/hints/steps';
import type { PopCommon } from '../ui/PopCommon';
import { Logic } from '../util/Logic';
import { spiritForms } from './doors';

declare module '../data/gd' {
  interface Gd {
    zhanling: ZhanlingData;
  }
}
declare module '../config/rows' {
  interface UpgradeRow {
    id?: number;
    type?: number;
    cost?: Cell;
    product?: Cell;
  }
  interface ZhanlingtwoRow extends Step {}
}
declare module '../config/cm' {
  interface Cm {
    /** Ranks of the war spirit, by level. */
    zhanlingtwo: Table<ZhanlingtwoRow>;
    /** What makes and raises pieces of many kinds. */
    upgrade: Table<UpgradeRow>;
  }
}

/** Makes a piece of war-spirit equipment: the cost is its base piece and a material. */
export type SpiritRecipe = UpgradeRow;
const FORMS_TAB = 1;
const RECIPES = { equipment: 14, ornaments: 15 } as const;

type Levels = Record<number, number>;
interface Leveled {
  type: number;
  level: number;
}
const keep = (levels: Levels, list: readonly (Leveled | null)[] | null): void => {
  for (const { type, level } of present(list)) levels[type] = level;
};

/** War spirits and mounts: the levels of both tracks, the forms, and the recipes of their pieces. */
export class ZhanlingData extends DataBase {
  override readonly news = ['mount', 'spirit', 'form', 'zlHuanhuaType', 'stages', 'fit', 'asura'] as const;

  zlLevel = 0; // row of `zhanlingup`
  zlLevel2 = 0; // row of `zhanlingtwo`
  /** Form -> level; a key means active. */
  huanhuaDic: Levels = {};
  zlHuanhuaType?: number; // shape that is worn, 0 none
  /** Form -> stage. */
  huanhuaZLDic: Levels = {};
  /** Mount -> how well it fits its rider. */
  newHuanhuaZLDic: Levels = {};
  /** Asura form -> stage; a key means active. */
  xiuLuoHuanHua: Levels = {};
  xiuLuoHuanhuaType?: number; // Asura shape that is worn, 0 none
  upgrade: Record<number, SpiritRecipe> = {}; // recipes for equipment
  upgrade1: Record<number, SpiritRecipe> = {}; // recipes for ornaments
  /** Asks before a rank is bought that a card would give. */
  zlUpTip = true;

  // Groups and their talents

  getZhanlingInfo(list: In<196003>): void {
    for (const { group, level } of present(list)) gd.player.zhanlingDic[group] = level;
  }
  updateZhanlingInfo(record: In<196002>): void {
    if (record) gd.player.zhanlingDic[record.group] = record.level;
  }
  getZhanlingTianfuInfo(list: In<196006>): void {
    for (const { group, level } of present(list)) gd.player.zhanlingTfDic[group] = level;
  }
  updateZhanlingTfInfo(record: In<196005>): void {
    if (record) gd.player.zhanlingTfDic[record.group] = record.level;
  }

  /** Finds the recipes of war-spirit pieces among all. */
  initConfigData(): void {
    const ofType = (type: number) => Object.fromEntries(entriesOf(cm.upgrade).filter(([, recipe]) => recipe.type === type));
    this.upgrade = ofType(RECIPES.equipment);
    this.upgrade1 = ofType(RECIPES.ornaments);
  }

  // Levels

  setZhanlingLevel(level: number): void {
    if (!level) return;
    this.zlLevel = level;
    this.tell('mount');
  }
  setZhanlingLevel2(level: number): void {
    if (!level) return;
    this.zlLevel2 = level;
    gd.angler.checkZhanlingHit2();
    this.tell('spirit');
  }
  checkZhanlingUp(): boolean {
    return canRise(cm.zhanlingup[this.zlLevel]);
  }
  checkZhanlingUp2(): boolean {
    return canRise(cm.zhanlingtwo[this.zlLevel2]);
  }

  // Forms

  setZhanlingHuanhuaInfo({ huanHuanList, moduleType }: In<210003>): void {
    keep(this.huanhuaDic, huanHuanList);
    this.zlHuanhuaType = moduleType;
  }
  /** A form was activated or rose. The first sight of it is the window that shows it. */
  changeZhanlingHuanhuaInfo(record: In<210005> | null): void {
    if (record) {
      const isNew = !this.huanhuaDic[record.type] && record.level === 0;
      this.huanhuaDic[record.type] = record.level;
      const shown = spiritForms.window as PopCommon | undefined;
      if (isNew && shown?.currSelectRadioIndex !== FORMS_TAB) spiritForms.open(null, FORMS_TAB);
    }
    this.tell('form');
  }
  checkZhanlingHuanhuaUp(form: number): boolean {
    const level = this.huanhuaDic[form];
    const [cost] = splitCosts(level === undefined ? undefined : cm.zhanlinghuanhua[form]?.[level]?.cost);
    return !!cost && gd.bag.getCount(cost[0], true) >= cost[1];
  }
  getHuanhuaZLDic(list: In<210009>): void {
    keep(this.huanhuaZLDic, list);
    this.tell('stages');
  }
  updateHuanhuaZLDic(record: In<210010>): void {
    this.getHuanhuaZLDic([record]);
  }
  initNewHuanHua(list: In<210014>): void {
    keep(this.newHuanhuaZLDic, list);
    this.tell('fit');
  }
  updateNewHuanHua(record: In<210012>): void {
    this.initNewHuanHua([record]);
  }
  updateXiuLuoHuanHua({ huanHuanList, moduleType }: In<210020>): void {
    this.xiuLuoHuanHua = {};
    keep(this.xiuLuoHuanHua, huanHuanList);
    this.xiuLuoHuanhuaType = moduleType;
    gd.angler.checkXiuLuoHunhuaHint2();
    this.tell('asura');
  }
}

/** The row of the present level has the price of the next one. */
const canRise = (row: Step | undefined): boolean => !!row && Logic.checkCondition(row.condition) && covered(row.cost);
