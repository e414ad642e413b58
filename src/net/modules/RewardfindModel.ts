import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Taking rewards that were missed. All layouts are ours. */
export const RewardfindModel = defineModel('RewardfindModel', 109, {
  in: {
    109001: list({ index: 'v', leftFindCount: 'v' }),
    109003: { index: 'v', leftFindCount: 'v' },
  },
  out: {
    2: ['v', 'v', 'v'], // type, sub type, 1 or 2 for how it is paid
    4: ['v'], // 3 or 4, the currency of all that is taken
  },
});
