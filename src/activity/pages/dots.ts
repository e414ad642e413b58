import { gd } from '../../core/live';
import { type ActivityDots, besides, early, neverOpened } from '../../hud/activity/pageDots';

/** What the pages have to do, for the home screen and the hub. */
export const activityDots = {
  19829: row => gd.activity.checkBossFuli2Hint(row),
  30007: early(() => gd.angler.monsterKillHint),
  35033: early(({ id }) => gd.activity.checklineTaskHint(id)),
  101001: { tab: neverOpened },
  200008: besides(({ id }) => gd.angler.levelGiftHints[id]),
} satisfies ActivityDots;
