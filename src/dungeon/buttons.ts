import { cm, gd } from '../core/live';
import type { HomeButtons } from '../hud/activity/buttonRules';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  413: {
    dot() {
      const group = cm.activitys[3101]?.group;
      return group !== undefined && gd.angler.activity_groups[group]?.[3101] === 1;
    },
  },
  528: { dot: () => gd.nest.isSingleRewardHint },
} satisfies HomeButtons;
