import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Making items from others by recipe. All layouts are ours. */
export const CompoundModel = defineModel('CompoundModel', 31, {
  in: {
    31002: { configId: 'v' },
    31004: 'v', // how many were made, 0 when it failed
    31008: list({ cfgId: 'v', count: 'v' }),
    31009: { configId: 'v', addRate: 'v', failCount: 'v' },
    31010: list({ configId: 'v', addRate: 'v', failCount: 'v' }),
  },
  out: {
    3: ['v', 'v', 'b'], // makes something by a recipe: its row, count, quick. Where it fails, the main material stays: the first of `itemid1`
  },
});
