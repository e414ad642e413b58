import { defineModel } from '../defineModel';
import { opt } from '../schema';

/** Footprints. */
export const FootmarkModel = defineModel('FootmarkModel', 198, {
  in: {
    198001: { fightValue: 'v', footmarkBean: opt({ footmarkId: 'v', illusionId: 'v', blessingValue: 'v', canActivity: 'b' }) },
    198002: { fightValue: 'v', footmarkBean: opt({ footmarkId: 'v', illusionId: 'v', blessingValue: 'v', canActivity: 'b' }) },
    198004: { fightValue: 'v', footmarkBean: opt({ footmarkId: 'v', illusionId: 'v', blessingValue: 'v', canActivity: 'b' }), from: 'v' },
  },
  out: {
    3: ['v'], // auto-buy flag
    5: ['v', 'v'], // footprint id, hero type
  },
});
