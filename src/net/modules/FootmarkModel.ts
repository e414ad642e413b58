import { defineModel } from '../defineModel';
import { opt, rec } from '../schema';

const Footprint = rec({ footmarkId: 'v', illusionId: 'v', blessingValue: 'v', canActivity: 'b' });

/** Footprints. */
export const FootmarkModel = defineModel('FootmarkModel', 198, {
  in: {
    198001: { fightValue: 'v', footmarkBean: opt(Footprint) },
    198002: { fightValue: 'v', footmarkBean: opt(Footprint) },
    198004: { fightValue: 'v', footmarkBean: opt(Footprint), from: 'v' },
  },
  out: {
    3: ['v'], // auto-buy flag
    5: ['v', 'v'], // footprint id, hero type
  },
});
