import { gd } from '../../../core/live';
import { type ActivityDots, before, besides, early, Kind } from '../../../hud/activity/pageDots';

const levels = early(({ id }) => gd.activity.checkKaoshangHint(id));

/** What the pages have to do, for the home screen and the hub. */
export const activityDots = {
  1751: besides(row => gd.angler.checkChaoZHijjHint(row)),
  30005: besides(row => gd.activity.checkxlzlHint(row)),
  ...before(
    { home: Kind.news, tab: Kind.payments },
    {
      162: ({ id }) => gd.activity.checkMilingHint(id),
      10102: ({ param2 }) => gd.activity.checkMilingHint(Number(param2)),
      35025: ({ id }) => gd.activity.checkMilingHint1(id),
    },
  ),
  ...before(
    { tab: Kind.payments },
    {
      165: levels,
      175: levels,
    },
  ),
} satisfies ActivityDots;
