import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { HomeButtons } from '../../hud/activity/buttonRules';
import { goalWaits, whileGoalsLeft } from '../../hud/activity/buttonRules';
import { Logic } from '../../util/Logic';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  512: { dot: () => gd.activity.checkMasterHint(), shown: () => !js_gameVars.banshu && !!Logic.getMasterid() },
  783: { dot: goalWaits, shown: whileGoalsLeft },
  3010: { dot: goalWaits, shown: whileGoalsLeft },
  3056: { dot: goalWaits, shown: whileGoalsLeft },
} satisfies HomeButtons;
