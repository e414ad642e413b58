import { defineModel } from '../defineModel';
import { arr, list, opt } from '../schema';

/** Suits of rare treasures. */
export const AncienttreasureModel = defineModel('AncienttreasureModel', 222, {
  in: {
    222001: list({ suitId: 'v', itemIds: arr('v'), level: 'v', count: 'v', maxLevel: 'v', percentage: 'v' }),
    222002: opt({ suitId: 'v', itemIds: arr('v'), level: 'v', count: 'v', maxLevel: 'v', percentage: 'v' }),
  },
  out: {
    3: ['v'], // suit id
  },
});
