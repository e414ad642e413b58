import type { Cell } from '../../config/cm';
import type { ChangeRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import { heldToGive } from '../../ui/item/held';
import { BoxUtil } from '../../util/BoxUtil';
import { getConditionListShow } from '../../util/conditions/conditions';
import { Logic } from '../../util/Logic';
import type { ActivityData } from '../ActivityData';

declare module '../../config/rows' {
  interface ChangeRow {
    activityid?: number;
    /** Two lists of conditions, joined by "&". */
    condition?: Cell;
  }
}

declare module '../ActivityData' {
  interface ActivityData {
    LuxuryExchargeCnt?: Record<number, number>;
  }
}

/** How often an exchange can be made, by all players or by one; 0: without end. */
export const capOf = ({ all, limit }: ChangeRow): number => Number(all) || Number(limit) || 0;

/** Why an exchange can't be made: words where the player must do something first. */
export function exchangeBar(row: ChangeRow, made: number): { closed: boolean; words: string } {
  const failed = splitText(row.condition, '&').find(list => !Logic.checkCondition(list));
  const words = failed === undefined ? '' : `兑换条件：${getConditionListShow(failed)}`;
  const cap = capOf(row);
  const covered = BoxUtil.getItemOrBox(row.costid).every(({ itemId, count = 1 }) => heldToGive(itemId) >= count);
  return { closed: (cap > 0 && made >= cap) || !covered || failed !== undefined, words };
}

/** Items that are exchanged for better ones. */
export const exchanges = {
  updateLuxuryExcharge(record: In<4126>): void {
    (this.LuxuryExchargeDic ??= {})[record.activityId] = present(record.beanList);
    (this.LuxuryExchargeCnt ??= {})[record.activityId] = record.count;
    gd.angler.redraw();
    this.tell('exchanges', record);
  },

  /** One of these exchanges can still be made: others wait for it before they call the player. */
  luxuryExchangeHideHint(rows: string, activityId: number): boolean {
    const made = this.LuxuryExchargeDic?.[activityId] ?? [];
    return splitNum(rows).some(id => made.some(({ cfgId, changeCount }) => cfgId === id && changeCount < capOf(cm.change[id] ?? {})));
  },

  /** Something can be exchanged that isn't to be had without end. */
  checkLuxuryHint(activityId: number): boolean {
    return (this.LuxuryExchargeDic?.[activityId] ?? []).some(({ cfgId, changeCount }) => {
      const row = cm.change[cfgId];
      if (!row || changeCount >= capOf(row) || !Logic.checkCondition(row.showConditions)) return false;
      return !exchangeBar(row, changeCount).closed && !this.luxuryExchangeHideHint(String(row.red ?? ''), activityId);
    });
  },
} satisfies ThisType<ActivityData>;
