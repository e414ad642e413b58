import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** Goals that open features, and counters that conditions read. */
export const FuncopenModel = defineModel('FuncopenModel', 17, {
  in: {
    17001: list({ funcId: 'v', goalBean: list({ goalId: 'v', goalState: 'v' }), state: 'v' }),
    17002: { funcId: 'v', goalId: 'v' },
    17004: 'v',
    17005: { typeList: arr('v'), valueList: arr('L') },
    17006: { type: arr('v'), value: arr('L') },
  },
  out: {
    3: ['v'],
  },
});
