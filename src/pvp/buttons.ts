import { gd } from '../core/live';
import type { HomeButtons } from '../hud/activity/buttonRules';
import { box, flags, lit } from '../hud/activity/buttonRules';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  318: {
    dot: () => gd.activity.zblibaoHint() || gd.angler.checkLeishenHint(false) || gd.angler.checkLeishenHeroHint(false),
    shown: () => gd.honourbattle.isopen === 1,
  },
  590: { dot: () => lit('tianti_times') || (gd.peakRace.peakWorshipNum > 0 && !!gd.peakRace.worshipRoleInfo?.name) },
  664: { dot: () => gd.tvt.checkMatchRewardHint() || gd.tvt.checkTvTBmHint() },
  3025: { dot: flags('duelHint') },
  3072: { dot: () => box(501124) },
} satisfies HomeButtons;
