import { gd } from '../../core/live';
import { type ActivityDots, before, besides, early, Kind, neverOpened } from '../../hud/activity/pageDots';

/** What the pages have to do, for the home screen and the hub. */
export const activityDots = {
  19829: row => gd.activity.checkBossFuli2Hint(row),
  30007: early(() => gd.angler.monsterKillHint),
  200008: besides(({ id }) => gd.angler.levelGiftHints[id]),
  ...before(
    { tab: Kind.payments },
    {
      35033: early(({ id }) => gd.activity.checklineTaskHint(id)),
      101001: { tab: neverOpened },
    },
  ),
} satisfies ActivityDots;
