import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { HomeButtons } from '../../hud/activity/buttonRules';
import { hiddenIf } from '../../hud/activity/buttonRules';
import { Logic } from '../../util/Logic';
import { platformOffers } from '../doors';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [platformOffers.type]: {
    dot: () => gd.activity.checkSpecChargeReward(607001),
    shown: () => hiddenIf(js_gameVars.WXGS || !gd.recharge.specNames.some((name, tab) => name && Logic.checkShowPageBtn(513, tab))),
  },
} satisfies HomeButtons;
