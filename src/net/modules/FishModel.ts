import { defineModel } from '../defineModel';
import { list } from '../schema';

/** The fish pond. */
export const FishModel = defineModel('FishModel', 324, {
  in: {
    324002: {
      fishpondID: 'v',
      fishes: list({ cfgId: 'v', count: 'v' }),
      tasks: list({ goalId: 'v', curCount: 'v' }),
      time: 'v',
      num: 'L',
      catches: list({ name: 's', count: 'v', size: 'v' }),
    },
    324006: list({ cfgId: 'v', count: 'v' }),
  },
  out: {
    1: [],
    3: [],
    5: [],
  },
});
