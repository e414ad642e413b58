import { gd } from '../../core/live';
import type { HomeButtons } from '../../hud/activity/buttonRules';
import { crossAuction } from '../doors';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [crossAuction.type]: { shown: () => gd.paimai.open_kf },
} satisfies HomeButtons;
