import { gd } from '../../core/live';
import type { HomeButtons } from '../../hud/activity/buttonRules';
import { box } from '../../hud/activity/buttonRules';
import { greatWorld } from '../doors';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [greatWorld.type]: {
    dot: () =>
      gd.angler.zhuanShuMiJingHint(1) ||
      box(500424) ||
      gd.arpgInst.dreamlandTime > 0 ||
      [901007, 901008].some(id => gd.activity.checkKaoshangHint(id, true)) ||
      gd.activity.checkYhRewardBean(501125),
  },
} satisfies HomeButtons;
