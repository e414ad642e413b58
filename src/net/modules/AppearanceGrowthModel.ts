import { defineModel } from '../defineModel';
import { list } from '../schema';

/** How far appearances have grown. All layouts are ours. */
export const AppearanceGrowthModel = defineModel('AppearanceGrowthModel', 45, {
  in: {
    45001: list({ titleId: 'v', level: 'v' }),
    45002: { titleId: 'v', level: 'v' },
  },
  out: {},
});
