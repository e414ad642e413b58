import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

/** One node. */
const GeniusSkillBean = rec({ sId: 'v', group: 'v', level: 'v' });

/** Talent nodes and their level. */
export const NewgeniusModel = defineModel('NewgeniusModel', 230, {
  in: {
    230002: { geniusCount: 'v', geniusLevel: 'v', geniusExp: 'v' },
    230004: list(GeniusSkillBean),
    230005: opt(GeniusSkillBean),
  },
  out: {
    1: [],
    3: ['v'], // group
  },
});
