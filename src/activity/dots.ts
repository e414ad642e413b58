import { gd } from '../core/live';
import { type ActivityDots, before, goalsMet, Kind, neverOpened } from '../hud/activity/pageDots';

/** What the pages have to do, for the home screen and the hub. */
export const activityDots = {
  ...before(
    { home: Kind.payments, tab: Kind.payments },
    {
      160: ({ id }) => gd.activity.checkMergeServerHint(id),
      161: row => (neverOpened(row) ? gd.activity.RechargeIsOver(row.id) === false : goalsMet(row)),
    },
  ),
  ...before(
    { home: Kind.sales, tab: Kind.news },
    {
      410: row => neverOpened(row) && gd.activity.checkStoreSellOut(row),
      422: row => neverOpened(row) && gd.activity.ContractLevel !== 3,
    },
  ),
  ...before(
    { tab: Kind.payments },
    {
      997: {
        tab(row) {
          const state = gd.activity.aDiscountInfo?.[row.id]?.state;
          return state === 1 || (state === 0 && neverOpened(row));
        },
      },
    },
  ),
  ...before(
    { home: Kind.news, tab: Kind.payments },
    {
      20000: ({ id }) => gd.activity.checkSurGIftHint(id),
    },
  ),
} satisfies ActivityDots;
