import type { TitleRow } from '../../config/rows';
import { title_type } from '../../core/title_type';
import type { AnglerData } from '../../ui/AnglerData';

interface LookTab {
  /** None: another window shows it. */
  name?: string;
  /** The kind that it lists. */
  type?: number;
  /** Clothes and weapons have several tabs. */
  paging?: number;
  hint?(angler: AnglerData): unknown;
}

const raise =
  (type: number) =>
  ({ cosPlayRedHit }: AnglerData): unknown =>
    cosPlayRedHit[type];
const raiseOrDevour =
  (type: number) =>
  ({ cosPlayRedHit, cosPlayDevourRedHit }: AnglerData): unknown =>
    cosPlayRedHit[type] ?? cosPlayDevourRedHit[type];
const { cloth, weapon, foot, title, petFashion, bingLong, flying, zuoqi, cloak, fashen } = title_type;
const { yxwing, matrix, shouhu, dun, chibang, huolongshen, enter } = title_type;

export const BADGES = 9;
/** Kinds that no other tab lists. */
const OTHERS = 8;

/** The tabs of the appearance window by their number. */
export const LOOK_TABS: Readonly<Record<number, LookTab>> = {
  0: { name: '衣服', type: cloth, paging: 0 },
  1: { name: '衣服', type: cloth, paging: 1, hint: raise(cloth) },
  2: { name: '时装（经典）', type: cloth, paging: 2 },
  3: { name: '武器', type: weapon, paging: 0 },
  4: { name: '武器', type: weapon, paging: 1, hint: raise(weapon) },
  5: { name: '幻武（经典）', type: weapon, paging: 2 },
  6: { name: '足迹', type: foot, hint: raise(foot) },
  7: { name: '称号', type: title, hint: a => raiseOrDevour(title)(a) ?? (a.cosPlayRewardRedHit[title] || a.bzscHint) },
  [OTHERS]: { name: '时装' },
  [BADGES]: { name: '徽记' },
  10: { name: '灵兽', type: petFashion, hint: raiseOrDevour(petFashion) },
  11: { type: bingLong },
  12: { name: '飞剑', type: flying, hint: raise(flying) },
  13: { name: '坐骑', type: zuoqi, hint: raise(zuoqi) },
  14: { name: '披风', type: cloak },
  15: { name: '化身', type: fashen },
  16: { name: '羽翼', type: yxwing },
  17: { name: '光环', type: matrix, hint: raiseOrDevour(matrix) },
  19: { name: '守护', type: shouhu, hint: raise(shouhu) },
  20: { name: '盾牌', type: dun },
  21: { name: '光翼', type: chibang, hint: raise(chibang) },
  23: { type: huolongshen },
  24: { name: '登场', type: enter },
};

/** The tab of the appearance window that lists an appearance. No tab lists clothes and weapons without a sub-tab. */
export function getBtnIndex({ type, paging = Number.NaN }: TitleRow): number {
  if (type === title_type.huiji) return BADGES;
  if (type === cloth) return paging;
  if (type === weapon) return 3 + paging;
  const tab = Object.entries(LOOK_TABS).find(([, one]) => one.type === type && type !== huolongshen);
  return tab ? Number(tab[0]) : OTHERS;
}
