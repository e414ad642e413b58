import { rowsOf } from '../../../config/cm';
import { splitNum } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { type ActivityDots, before, END, early, Kind, type Rule } from '../../../hud/activity/pageDots';

const fund = (id: number, all: boolean): boolean => gd.activity.checkPayTZHintByAid(id, all);
const paired = early(({ id, param3 }) => fund(id, false) || fund(splitNum(param3)[0] ?? 0, false));
const bought = { tab: ({ id }) => fund(id, true) } satisfies { tab: Rule };

/** An investment of three days. */
const investment: Rule = ({ id }) => {
  const entries = rowsOf(cm.activityinvest[id]);
  if (!entries.length) return END;
  const pays = entries.some(({ type, overtime }) => gd.activity.getThreeDayGetState(id, type, overtime) === 1);
  return pays || gd.activity.bFirstThreeDayTouZi || gd.activity.extraRewardWaits(id);
};

/** What the pages have to do, for the home screen and the hub. */
export const activityDots = {
  30009: early(investment),
  35010: { tab: () => gd.angler.touZi1Hint },
  ...before(
    { tab: Kind.payments },
    {
      137: bought,
      176: bought,
    },
  ),
  ...before(
    { tab: Kind.news },
    {
      138: paired,
      139: paired,
    },
  ),
} satisfies ActivityDots;
