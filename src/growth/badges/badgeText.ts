import type { Cell } from '../../config/cm';
import type { TitleStrengRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';

/** The two attributes that a badge can tell of with words of its own, and how far the next star raises them. */
const TOLD = [103, 105];
const STEP = 10;

/** Attributes and shares of a badge, in one colour. Shares are in hundredths of a percent. */
export function badgeText(attribute: Cell, percentage: Cell, index: number): string {
  const color = getCol(index);
  const shares = CommonUtils.attributesOf(percentage, { hiddenToo: true }).map(({ row, value }) => {
    const name = row.description.includes('切割伤害') ? '切割伤害提升' : row.description;
    return Html.str(`${name}：${(value / 100).toFixed(2)}%`, color);
  });
  return [CommonUtils.getHuijiAttr(attribute, true, color, color), ...shares].filter(Boolean).join('\n');
}

/** What a star gives. An owned badge has attributes of its own. */
export function starText(row: TitleStrengRow, index: number): string {
  const isOwned = row.title in gd.fame.titleDic && !!row.attribute2;
  const gains = isOwned ? badgeText(row.attribute2, row.percentage2, index) : badgeText(row.attribute, row.percentage, index);
  const own = CommonUtils.getAttrMapByStr(row.attribute);
  const values = TOLD.map(id => {
    const added = own[id] ?? 0;
    const sum = (gd.player.attribute[id] ?? 0) + (index === NEXT ? STEP : 0);
    return `${sum - added}+${added}`;
  });
  const words = row.showText?.replace('{0}', values[0]!).replace('{1}', values[1]!);
  return [gains, words].filter(Boolean).join('\n');
}

/** Colours of what is and of what comes next. */
export const NOW = 46;
export const NEXT = 50;

/** The stars of a badge by their level; the first row says what holds for all. */
export const starsOf = (titleId: number) => cm.titleStreng[1]?.[titleId] ?? {};
