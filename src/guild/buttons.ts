import { friendsHub } from '../core/doors';
import { gd } from '../core/live';
import type { HomeButtons } from '../hud/activity/buttonRules';
import { hiddenIf } from '../hud/activity/buttonRules';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [friendsHub.type]: {
    dot: () => gd.email.emails.some(({ state }) => state === 0),
    shown: () => hiddenIf(!gd.email.emails.length && !gd.email.baodians.length),
  },
} satisfies HomeButtons;
