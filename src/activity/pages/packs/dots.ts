import { rowsOf } from '../../../config/cm';
import { cm, gd } from '../../../core/live';
import {
  type ActivityDots,
  before,
  besides,
  claimable,
  END,
  goalsMet,
  isForPlayer,
  Kind,
  neverOpened,
  orGoals,
  type Rule,
} from '../../../hud/activity/pageDots';
import { boughtOf, leftOf } from '../../../util/conditions/purchase';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';

declare module '../../../util/conditions/purchase' {
  interface PurchaseRow {
    /** 2: the pack that is bought once with money. */
    index?: number;
  }
}

const shop: Rule = row => neverOpened(row) || gd.activity.checkStoreAngler(row);
const shopDot = { early: (row => isForPlayer(row) && shop(row)) satisfies Rule, tab: shop };
const packsLeft: Rule = row => {
  const [pack] = rowsOf(cm.purchase[row.id]);
  return neverOpened(row) && (!pack || leftOf(pack) > 0 || boughtOf(pack) === 0);
};

/** What the pages have to do, for the home screen and the hub. */
export const activityDots = {
  51: { home: goalsMet },
  144: { tab: row => (gd.activity.trolleyarr?.myTrolleyList.length ?? 0) > 0 || neverOpened(row) },
  2001: {
    early: ({ id }) => gd.activity.wuyouGift?.[id] !== 1 && gd.activity.checkIsOpenActivity(id),
    tab: ({ id }) => gd.activity.wuyouGift?.[id] !== 1,
  },
  4603: { tab: packsLeft },
  19995: { early: () => gd.angler.checkSMRed(false), tab: () => gd.angler.sm_redtab1 },
  21001: { home: goalsMet },
  200009: besides(({ id }) => gd.angler.packGiftHints[id]),
  ...before(
    { tab: Kind.news },
    {
      1: shopDot,
      50: shopDot,
    },
  ),
  ...before(
    { tab: Kind.payments },
    {
      46: besides(({ id }) => gd.recharge.checkShowHint(id)),
      461: { tab: row => (ActivityTimeUtil.checkActivityState(row, false) ? gd.angler.yhzgHint : END) },
      464: {
        tab(row) {
          const pack = rowsOf(cm.purchase[row.id]).find(({ index }) => index === 2);
          return neverOpened(row) && !!pack && boughtOf(pack) === 0;
        },
      },
      467: besides(row => neverOpened(row) || (gd.activity.rechargeRewardInfo?.[row.id] ?? 0) > 0),
      2003: ({ id }) => gd.angler.shenzhuangzlHint[id],
      35023: { tab: ({ id }) => gd.activity.checkPurchaseGiftHint(id) },
    },
  ),
  ...before(
    { tab: Kind.wishes },
    {
      30002: { tab: row => claimable(row.id) || neverOpened(row) },
    },
  ),
  ...before(
    { tab: Kind.luxury },
    {
      35017: orGoals(row => gd.activity.checkEveryDayLimitHint(row)),
    },
  ),
} satisfies ActivityDots;
