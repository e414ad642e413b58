import type { TitleRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { title_type } from '../../core/title_type';
import { DateUtil } from '../../util/DateUtil';
import { wornLook } from './wornLooks';

export const HERO = 2;
/** Some wings end here on most platforms. */
const CAP = 40;

export const isCapped = (titleId: number): boolean => gd.fame.getFashionLevel(titleId) >= CAP && gd.fame.getSpecChiBangLvMaxShow(titleId);

/** Seconds that an owned appearance still has; a negative number: it stays. */
export function timeLeft(titleId: number): number {
  const { timeout = 0 } = gd.fame.titleDic[titleId] ?? {};
  return timeout ? DateUtil.leftServerTime(timeout) : -1;
}

/** The title slots of the role or the hero. */
export function titleSlots(body: number) {
  const { onTitleDic, titleCaoLv, caoSpecialNum, heroOnTitleDic, heroTitleCaoLv, heroCaoSpecialNum } = gd.fame;
  const [worn, level, special] =
    body === HERO ? [heroOnTitleDic, heroTitleCaoLv, heroCaoSpecialNum] : [onTitleDic, titleCaoLv, caoSpecialNum];
  // A second slot comes with the last level, a third one from an item.
  const count = 1 + Number(!cm.chenghaoStrengthen[level + 1]) + Number(special > 0);
  return {
    worn,
    level,
    special,
    count,
    /** The slots that hold a title, but for one. */
    taken: (except = 0): number[] => {
      const held = Object.values(worn).map(({ index }) => index);
      return Array.from({ length: count }, (_, i) => i + 1).filter(slot => slot !== except && held.includes(slot));
    },
  };
}

/** Whether an appearance is worn; a title may stand in any slot. */
export function isWear({ id, type }: TitleRow, body: number): boolean {
  if (!(id in gd.fame.titleDic)) return false;
  return (type === title_type.title && id in titleSlots(body).worn) || wornLook(type) === id;
}
