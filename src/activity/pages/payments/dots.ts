import { rowsOf } from '../../../config/cm';
import { splitNum } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { type ActivityDots, before, besides, claimable, goalsMet, Kind, neverOpened, type Rule } from '../../../hud/activity/pageDots';

const WELFARE_GOALS = 1_010_101;

/** Paying on consecutive days. */
const consecutive: Rule = ({ id }) => {
  const { lianchongData, lianchongBean } = gd.activity;
  const rewards = rowsOf(cm.sevenpay[lianchongData?.[id]?.turn ?? -1]).flat();
  return rewards.some(({ group, type, day }) => {
    const paid = lianchongBean?.[id]?.[group];
    return !!paid && paid.day >= day && !(type === 1 ? paid.rewardList : paid.bigRewardList).includes(day);
  });
};

/** Payments are doubled a number of times. */
const doubled: Rule = row => {
  const most = splitNum(row.param)[1];
  const { currentDrawRewardCount: drawn = 0, totalRechargeCount: paid = 0 } = gd.activity.RechargeDoubleInfo?.[row.id] ?? {};
  return drawn !== most && (neverOpened(row) || paid !== drawn);
};

/** What the pages have to do, for the home screen and the hub. */
export const activityDots = {
  23000: { tab: ({ id }) => !!gd.activity.monthRechargeData?.[id]?.goalList.some(goal => goal?.rewardState === Reward.ready) },
  100008: besides(consecutive),
  ...before(
    { tab: Kind.payments },
    {
      21: { tab: () => gd.activity.lcRechargeRewardHint() },
      220: { tab: goalsMet },
      100003: { tab: doubled },
    },
  ),
  ...before(
    { home: Kind.payments, tab: Kind.payments },
    {
      171: () => gd.activity.checkOneRechargeHint(),
    },
  ),
  ...before(
    { tab: Kind.wishes },
    {
      19827: { tab: () => claimable(WELFARE_GOALS) },
    },
  ),
  ...before(
    { home: Kind.news, tab: Kind.payments },
    {
      21000: ({ id }) => gd.activity.checkSurGIftHint(id) || gd.activity.rechargeRewardHint(),
    },
  ),
  ...before(
    { home: Kind.news },
    {
      30010: ({ id }) => gd.activity.checkDailyRecharge(id),
    },
  ),
} satisfies ActivityDots;
