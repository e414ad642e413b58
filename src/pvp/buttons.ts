import { allianceWar, arenaHub, contestHub } from '../core/doors';
import { gd } from '../core/live';
import type { HomeButtons } from '../hud/activity/buttonRules';
import { box, flags, lit } from '../hud/activity/buttonRules';
import { duelHub, matchHub } from './doors';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [arenaHub.type]: {
    dot: () => gd.activity.zblibaoHint() || gd.angler.checkLeishenHint(false) || gd.angler.checkLeishenHeroHint(false),
    shown: () => gd.honourbattle.isopen === 1,
  },
  [contestHub.type]: { dot: () => lit('tianti_times') || (gd.peakRace.peakWorshipNum > 0 && !!gd.peakRace.worshipRoleInfo?.name) },
  [matchHub.type]: { dot: () => gd.tvt.checkMatchRewardHint() || gd.tvt.checkTvTBmHint() },
  [duelHub.type]: { dot: flags('duelHint') },
  [allianceWar.type]: { dot: () => box(501124) },
} satisfies HomeButtons;
