import { defineModel } from '../defineModel';

/** The sponsor privilege. */
export const ZanzhuModel = defineModel('ZanzhuModel', 217, {
  in: {
    217003: { level: 'v', hasReward: 'b' },
  },
  out: {
    1: [],
    2: [],
  },
});
