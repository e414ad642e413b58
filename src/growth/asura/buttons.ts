import { asuraHub } from '../../core/doors';
import { gd } from '../../core/live';
import type { HomeButtons } from '../../hud/activity/buttonRules';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [asuraHub.type]: { dot: () => gd.angler.tianfuClsHint[2] },
} satisfies HomeButtons;
