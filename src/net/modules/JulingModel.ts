import { defineModel } from '../defineModel';

/** Spirit gathering. */
export const JulingModel = defineModel('JulingModel', 211, {
  in: {
    211002: 'v',
  },
  out: {
    1: [],
    3: [],
  },
});
