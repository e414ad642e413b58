import { itemPicture } from '../art/names';
import { Item, type ItemRow } from '../config/item';
import { MONSTER } from '../core/entityType';
import { ItemGridData } from '../core/GridData';
import { cm, gd } from '../core/live';
import { present } from '../core/present';
import { ResUrl } from '../core/ResUrl';
import type { Group } from '../engine/Group';
import type { Label } from '../engine/Label';
import { addresses } from '../engine/resources';
import type { Scroller } from '../engine/Scroller';
import * as attributes from './common/attributes';
import * as attrLists from './common/attrLists';
import * as attrSums from './common/attrSums';
import * as attrText from './common/attrText';
import * as comparison from './common/comparison';
import * as labelMarks from './common/labelMarks';
import { Html } from './Html';
import { ink } from './logic/colours';
import { getHatModel } from './logic/looks';
import { playOnce } from './NameMovieClip';
import { commonState, quickGetItem } from './quickGetItem';

/** Icons of currencies that are no item icon. */
const MONEY_ICONS: Readonly<Record<number, string>> = {
  1: 'bag_7',
  499: 'bag_7',
  2: 'c_zuanshi1',
  6: 'c_zuanshi1',
  3: 'img_bossjifen_png',
  7: 'img_banggong_png',
  14: 'ryzc_jf',
  20: 'c_mifashi1',
  26: 'img_xbj_png',
  41: 'c_korrinbi1',
  3024353: 'icon_xyzx',
};

/** Windows that the keys of a desktop open, by key code. */
const WINDOW_KEYS: Readonly<Record<number, number>> = {
  77: 547, // M
  79: 520, // O
  80: 591, // P
  73: 518, // I
  70: 506, // F
  76: 3012, // L
  71: 526, // G
  74: 507, // J
  75: 545, // K
  78: 529, // N
  85: 560, // U
  189: 708, // -
  36: 492, // Home
  187: 596, // =
  34: 3005, // Page Down
  33: 465, // Page Up
  186: 693, // ;
  222: 674, // '
};

/** An item as stores and messages hold it. */
export interface HeldItem {
  itemId: number;
  count: number;
  bestAttBean?: object | null;
  jiPinBean?: object | null;
}

const isCurrency = (row: ItemRow): boolean => row[Item.bigType] === 1;
const isStackable = (row: ItemRow): boolean => row[Item.bigType] === 3 && (row[Item.stack] ?? 0) > 1;
const cell = (itemId: number, count: number, config: ItemRow, more: Partial<HeldItem> = {}): ItemGridData =>
  Object.assign(new ItemGridData(), more, { itemId, count, config });

const GATHERED = [7, 16];
/** Maps with the button of the combined-attack instance. */
const COMBINED_MAPS = [24, 25, 26, 36];

/** Small helpers that many windows share: attribute texts, comparisons of equipment, item lists, press effects. */
export const CommonUtils = Object.assign(commonState, {
  ...attributes,
  ...attrLists,
  ...attrSums,
  ...attrText,
  ...comparison,
  ...labelMarks,
  getHatModel,
  quickGetItem,

  /** Slots of rings and bracelets, each pair first. */
  starPosArr: [
    [2, 9, 3, 10],
    [3, 10, 2, 9],
    [9, 2, 10, 3],
    [10, 3, 9, 2],
  ] as const,

  /** Fills the operator's values; once, when the tables are there. */

  /** The picture of a currency: the operator's, else its silhouette. */
  getMoneyIcon(itemId: number): string {
    const row = cm.item[itemId];
    const icon = String(row?.[Item.icon] ?? itemId);
    const address = ResUrl.url(icon, 8);
    return MONEY_ICONS[itemId] ?? (addresses.of(address) ? address : itemPicture({ icon, quality: row?.[Item.quality] }));
  },

  /** The window that a key opens; 0 for none. */
  getUIByKey: (key: number): number => WINDOW_KEYS[key] ?? 0,

  /** The cells of an item list: currencies and stackable items summed and in front, all others one by one. */
  getItemList(items: readonly (HeldItem | null)[] | null | undefined, leaveOut = 0): ItemGridData[] {
    const sums: Record<number, number> = {};
    const single: ItemGridData[] = [];
    for (const item of present(items)) {
      const row = cm.item[item.itemId];
      if (!row || item.itemId === leaveOut) continue;
      const { itemId, count, bestAttBean, jiPinBean } = item;
      if (isCurrency(row) || isStackable(row)) sums[itemId] = (sums[itemId] ?? 0) + Number(count);
      else single.push(cell(itemId, count, row, { bestAttBean, jiPinBean }));
    }
    const summed = Object.entries(sums).map(([id, count]) => cell(Number(id), count, cm.item[id]!));
    return [...summed.reverse(), ...single];
  },

  /** Whether a button of the instance bar belongs on the present map. */
  checkFuBenBtn: (button: string): boolean =>
    !!gd.map.config && button === 'hj' && COMBINED_MAPS.includes(cm.mapPlay[gd.map.curMapId]?.mapType ?? 0),

  /** Whether an entity can be gathered. */
  checkIsCJ(
    entity: { entityType?: number; monsterObject?: { isDead: boolean; config?: { type?: number; gather?: number } } } | null,
  ): boolean {
    const monster = entity?.entityType === MONSTER ? entity.monsterObject : undefined;
    if (!monster) return false;
    return monster.isDead ? !!monster.config?.gather : GATHERED.includes(monster.config?.type ?? 0);
  },

  /** Plays a named effect once on a parent. */
  showonceEffect(name: string, parent: Group, x: number, y: number, done?: (() => void) | boolean | null, scale = 1): void {
    playOnce(name, parent, x, y, scale, typeof done === 'function' ? done : undefined);
  },

  /** The rotation of an arrow that points up, for a facing. */
  getHeroDirByArrow: (facing: number): number => facing * 45,

  /** Writes "name：held/needed", in the colour of whether it is enough. */
  showCostInfo0(name: string, held: number, needed: number, label: Label): void {
    label.html = `${name}：${Html.str(`${Html.numToWan(held)}/${Html.costToWan(needed)}`, held >= needed ? ink.good : ink.bad)}`;
  },

  /** Scrolls so that a row is seen. */
  showInViewport(scroller: Scroller, rowHeight: number, index: number): void {
    const top = index * rowHeight;
    if (top < scroller.scrollV) scroller.scrollV = top;
    else if (top + rowHeight > scroller.scrollV + scroller.height) scroller.scrollV = top + rowHeight - scroller.height;
  },
});
