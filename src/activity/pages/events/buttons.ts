import { treasureVault } from '../../../core/doors';
import type { HomeButtons } from '../../../hud/activity/buttonRules';
import { flags } from '../../../hud/activity/buttonRules';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [treasureVault.type]: { dot: flags('jubaoHint', 'jubaoUp') },
} satisfies HomeButtons;
