import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** The group of servers that play together. All layouts are ours. */
export const CrossModel = defineModel('CrossModel', 84, {
  in: {
    84002: list({ sid: 'v', name: 's' }),
    84006: { state: 'v', crossCount: 'v', twoState: 'v' },
    84007: arr('v'), // server ids
  },
  out: {
    1: [],
    4: [],
  },
});
