import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { HomeButtons } from '../../hud/activity/buttonRules';
import { goalWaits, whileGoalsLeft } from '../../hud/activity/buttonRules';
import { Logic } from '../../util/Logic';
import { loginDays, loginGifts, loginTreasures, masterTrial } from '../doors';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [masterTrial.type]: { dot: () => gd.activity.checkMasterHint(), shown: () => !js_gameVars.banshu && !!Logic.getMasterid() },
  [loginDays.type]: { dot: goalWaits, shown: whileGoalsLeft },
  [loginGifts.type]: { dot: goalWaits, shown: whileGoalsLeft },
  [loginTreasures.type]: { dot: goalWaits, shown: whileGoalsLeft },
} satisfies HomeButtons;
