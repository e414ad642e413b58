import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** Exclusive items and their levels. */
export const ExclusiveModel = defineModel('ExclusiveModel', 231, {
  in: {
    231002: list({ type: 'v', eid: arr('v'), level: arr('v') }),
    231004: { type: 'v', eid: 'v', level: 'v' },
  },
  out: {
    1: [],
    3: ['v'], // exclusive row id
  },
});
