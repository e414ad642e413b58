import type { HomeButtons } from '../hud/activity/buttonRules';
import { flags } from '../hud/activity/buttonRules';
import { rareExchange } from './doors';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [rareExchange.type]: { dot: flags('forgeCompound998') },
} satisfies HomeButtons;
