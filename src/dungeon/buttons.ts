import { heroIllusions } from '../core/doors';
import { cm, gd } from '../core/live';
import type { HomeButtons } from '../hud/activity/buttonRules';
import { godTower } from './doors';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [heroIllusions.type]: {
    dot() {
      const group = cm.activitys[3101]?.group;
      return group !== undefined && gd.angler.activity_groups[group]?.[3101] === 1;
    },
  },
  [godTower.type]: { dot: () => gd.nest.isSingleRewardHint },
} satisfies HomeButtons;
