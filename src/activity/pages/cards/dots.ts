import { gd } from '../../../core/live';
import { type ActivityDots, before, Kind, LATER, neverOpened, type Rule } from '../../../hud/activity/pageDots';

const monthCard: Rule = row => (neverOpened(row) ? gd.angler.checkMonthCardHint2(row.id) : gd.angler.MonthCardHint);

/** What the pages have to do, for the home screen and the hub. */
export const activityDots = {
  ...before(
    { tab: Kind.payments },
    {
      35030: {
        early: row => monthCard(row) || (neverOpened(row) && LATER),
        tab: monthCard,
      },
      119001: { tab: monthCard },
    },
  ),
} satisfies ActivityDots;
