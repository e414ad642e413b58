import { splitNum } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { type ActivityDots, before, besides, END, early, Kind, neverOpened, orGoals, type Rule } from '../../../hud/activity/pageDots';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';

const EXCHANGE = 61_101;

/** Server naming: a reward for what was paid waits, or the player may name the server. */
const naming: Rule = ({ param }) => {
  const { zaraGuanmingInfo: name, zaraGuanmingMoneyInfo: paid, zaraGuanmRewards: taken = {} } = gd.activity;
  if (!name || !paid) return END;
  const [, first = Number.POSITIVE_INFINITY, , second = Number.POSITIVE_INFINITY] = splitNum(param);
  const waits = (amount: number) => paid.totalRecharge >= amount && !taken[amount];
  return waits(first) || waits(second) || (name.statue === 0 && String(name.rid) === String(gd.player.uid));
};

const exchange = orGoals(row => gd.activity.checkExchangeStoreHint(row));

/** What the pages have to do, for the home screen and the hub. */
export const activityDots = {
  155: early(row => ActivityTimeUtil.mergeRedEquipTime(row) === 2),
  29000: besides(({ param }) => gd.boss.getWlszHint(Number(param))),
  35027: { tab: ({ id }) => gd.angler.checkFuLiBossHint(id) },
  35031: besides(row => gd.angler.checkGuanMingHint(row)),
  35032: besides(({ id }) => gd.angler.checkActivityTreeGoalHint(id)),
  ...before(
    { tab: Kind.wishes },
    {
      18: besides(naming),
      19: besides(naming),
    },
  ),
  ...before(
    { tab: Kind.luxury },
    {
      88: exchange,
      312: exchange,
    },
  ),
  ...before(
    { tab: Kind.payments },
    {
      419: { tab: ({ id }) => (id === 419 ? gd.angler.activitySingleArmHint === 1 : END) },
      420: { tab: ({ id }) => (id === 420 ? gd.angler.activityArmRecycleHint === 1 : END) },
      508: neverOpened,
      611: { tab: () => (ActivityTimeUtil.checkActivityState(cm.activitys[EXCHANGE]!, false) ? gd.angler.lfdhHint : END) },
      19834: orGoals(neverOpened),
      30006: { tab: () => gd.angler.trialHint },
    },
  ),
} satisfies ActivityDots;
