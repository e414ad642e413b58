import { rowsOf } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { rowsWith } from '../../config/rowsWith';
import { splitNum } from '../../config/split';
import { activityTimes, cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { ActivityData } from '../ActivityData';

/** Kinds of pages with a rule of their own. */
const Page = { threeDays: 30_009, investment: 35_010, passes: 1751 };
const FUNDS = [137, 176];
const PAIRED_FUNDS = [138, 139];
const PASSES = [165, 175];

const isOpen = (row: ActivityRow | undefined, show = true): row is ActivityRow => !!row && activityTimes.checkActivityState(row, show);

/** Whether a battle pass has rewards that were not taken: also those that are still to be reached. */
const passUnfinished = (pass: number): boolean =>
  rowsOf(gd.activity.KaoshangdDic?.[pass]).some(
    level => level.freeRewardState !== Reward.taken || (!!gd.activity.buyKaoshangDic?.[pass] && level.payRewardState !== Reward.taken),
  );

/** An open activity is shown; these kinds of pages ask for more. */
const MORE: Readonly<Record<number, (row: ActivityRow) => boolean>> = {
  501: ({ id, group }) => !gd.activity.checkFinshTouzi(id, group),
  100003: ({ id, group }) => gd.angler.activity_groups[group]?.[id] !== undefined,
  34: ({ id }) =>
    (cm.activitygoals[id] ?? []).some(({ goal, type }) => (gd.activity.getActivityBean(id, goal, type)?.rewardState ?? 2) < Reward.taken),
  461: ({ id }) => gd.activity.getyihuoGifts(id).length > 0,
  // The set is sold out, but its prize still waits on the page.
  35019: ({ id }) => gd.activity.getyihuoGifts(id).length > 0 || gd.activity.checkPurchaseGiftHint(id),
  23000: ({ id }) => !!gd.activity.monthRechargeData?.[id],
  406: ({ id }) => !gd.activity.dailyDialEnd(id),
};

/** An investment over three days stays as long as it pays, and until the reward for buying all of it was taken. */
function threeDaysPay({ id }: ActivityRow): boolean {
  const days = rowsOf(cm.activityinvest[id]);
  const states = days.map(({ type, overtime }) => gd.activity.getThreeDayGetState(id, type, overtime) ?? 0);
  return states.some(state => state === Reward.ready || state === 3) || gd.activity.extraRewardWaits(id);
}

/** Which activities this player sees. */
export const openings = {
  checkIsOpenActivity(activityId: number): boolean {
    const row = cm.activitys[activityId];
    if (!row) return false;
    const { showType: page } = row;
    const open = isOpen(row);
    if (FUNDS.includes(page) && this.payTZHasBought.includes(activityId)) return open;
    if (page === Page.investment) return !!gd.activity.isShowTouZiPanel(activityId);
    // Most activities are over: of those nothing more is asked.
    const isAllowed = () => Logic.checkCondition(row.conditions);
    if (PASSES.includes(page)) return isAllowed() && (open || passUnfinished(activityId));
    if (page === Page.passes) return isAllowed() && splitNum(row.param).some(passUnfinished);
    if (open && isAllowed()) return MORE[page]?.(row) ?? true;
    if (PAIRED_FUNDS.includes(page)) return open && !!gd.activity.checkPayTouzi(row);
    return page === Page.threeDays && threeDaysPay(row);
  },

  checkActivityGroupOpen(group: number): boolean {
    return rowsWith(cm.activitys, 'group', group).some(({ id }) => this.checkIsOpenActivity(id));
  },

  /** Whether an activity that runs has goals left to claim, and time left for them. */
  checkTimeLimitOver(activityId: number): boolean {
    const row = cm.activitys[activityId];
    if (!isOpen(row)) return false;
    const limit = this.timelimits[activityId];
    if (limit && DateUtil.leftServerTime(this.timelimits[29]?.time ?? 0) < 0) return false;
    return goalsLeft(this, row) || (!!limit && limit.state !== Reward.taken);
  },
} satisfies ThisType<ActivityData>;

const goalsLeft = ({ activitygroups }: ActivityData, { group, id }: ActivityRow): boolean =>
  !!activitygroups[group]?.[id]?.goalBean.some(goal => goal.rewardState !== Reward.taken);
