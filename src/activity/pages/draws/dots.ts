import { splitNum } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import {
  type ActivityDots,
  before,
  besides,
  claimable,
  END,
  early,
  Kind,
  neverOpened,
  orGoals,
  type Rule,
  same,
} from '../../../hud/activity/pageDots';
import { covered } from '../../../ui/hints/steps';

const CRIT_GIFT = 2002;
const TREASURE = 150_001;

const critGift: Rule = () => {
  const most = splitNum(cm.activitys[CRIT_GIFT]?.param)[2] ?? 0;
  const info = gd.activity.baoJiGiftInfo;
  return gd.angler.baoJiGiftBtnHint || claimable(CRIT_GIFT) || (!!info && gd.angler.firstOpenBaoJiGift && most > info.buyCount);
};

/** The next egg can be paid without bound items. */
const nextEgg: Rule = ({ id }) => covered(cm.fuliwheel[id]?.[Object.keys(gd.activity.goldEggInfor?.[id] ?? {}).length + 1]?.cost);
/** Wheels that are not yet known leave the dot as it is. */
const wheel: Rule = ({ id }) => {
  const known = gd.activity.fuliWheelInfo?.[id];
  return known ? known.canDrawCount > 0 : END;
};

const starGift: Rule = row => {
  const gift = gd.activity.starGiftInfo?.[row.id];
  return neverOpened(row) && !!gift && !gift.luckStar;
};

/** What the pages have to do, for the home screen and the hub. */
export const activityDots = {
  406: early(({ id }) => gd.activity.checkDailyDialHint(id)),
  30003: besides(row => gd.activity.checkHuntCardHint(row)),
  35009: besides(row => gd.angler.checkNiuDanHint(row)),
  35022: { tab: ({ id }) => gd.activity.getLuckKoiHint(id) },
  36000: besides(({ id }) => gd.angler.newPrizeWheelRed(id)),
  ...same({ tab: wheel }, 100_004, 100_011, 100_013, 100_018),
  100010: { tab: nextEgg },
  100019: early(row => gd.activity.checkFashionDialRed(row)),
  ...same(
    besides(row => gd.angler.checkEggRed(row)),
    100_007,
    100_012,
    1_000_070,
  ),
  ...before(
    { tab: Kind.payments },
    {
      610: { tab: orGoals(({ id }) => !gd.activity.isFirstOpenZn[id] || gd.activity.checkLianQiTaHint()) },
      100006: besides(({ id }) => gd.activity.luckyRedCheck(id)),
    },
  ),
  ...before(
    { tab: Kind.wishes },
    {
      2002: { home: orGoals(() => gd.angler.baoJiGiftBtnHint), tab: critGift },
      27000: {
        home: orGoals(() => gd.activity.checksdbxHint(TREASURE)),
        tab: ({ id }) => (id === TREASURE ? gd.activity.checksdbxHint(id) : END),
      },
      27001: besides(({ id }) => gd.activity.checkNewCardHint(id)),
    },
  ),
  ...before(
    { home: Kind.news },
    {
      30008: { home: starGift, tab: row => (gd.activity.starGiftInfo?.[row.id] ? starGift(row) : END) },
      100005: ({ id }) => gd.activity.checkEggHint(id),
    },
  ),
} satisfies ActivityDots;
