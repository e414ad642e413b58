import { gd } from '../../../core/live';
import { type ActivityDots, besides, early } from '../../../hud/activity/pageDots';

const levels = early(({ id }) => gd.activity.checkKaoshangHint(id));

/** What the pages have to do, for the home screen and the hub. */
export const activityDots = {
  162: ({ id }) => gd.activity.checkMilingHint(id),
  165: levels,
  175: levels,
  1751: besides(row => gd.angler.checkChaoZHijjHint(row)),
  10102: ({ param2 }) => gd.activity.checkMilingHint(Number(param2)),
  30005: besides(row => gd.activity.checkxlzlHint(row)),
  35025: ({ id }) => gd.activity.checkMilingHint1(id),
} satisfies ActivityDots;
