import { gd } from '../core/live';
import { type ActivityDots, goalsMet, neverOpened } from '../hud/activity/pageDots';

/** What the pages have to do, for the home screen and the hub. */
export const activityDots = {
  160: ({ id }) => gd.activity.checkMergeServerHint(id),
  161: row => (neverOpened(row) ? gd.activity.RechargeIsOver(row.id) === false : goalsMet(row)),
  410: row => neverOpened(row) && gd.activity.checkStoreSellOut(row),
  422: row => neverOpened(row) && gd.activity.ContractLevel !== 3,
  997: {
    tab(row) {
      const state = gd.activity.aDiscountInfo?.[row.id]?.state;
      return state === 1 || (state === 0 && neverOpened(row));
    },
  },
  20000: ({ id }) => gd.activity.checkSurGIftHint(id),
} satisfies ActivityDots;
