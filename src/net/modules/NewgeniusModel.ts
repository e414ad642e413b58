import { defineModel } from '../defineModel';
import { list, opt } from '../schema';

/** Talent nodes and their level. */
export const NewgeniusModel = defineModel('NewgeniusModel', 230, {
  in: {
    230002: { geniusCount: 'v', geniusLevel: 'v', geniusExp: 'v' },
    230004: list({ sId: 'v', group: 'v', level: 'v' }),
    230005: opt({ sId: 'v', group: 'v', level: 'v' }),
  },
  out: {
    1: [],
    3: ['v'], // group
  },
});
