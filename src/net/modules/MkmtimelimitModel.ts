import { defineModel } from '../defineModel';

/** A time limit that nothing in the game reads. */
export const MkmtimelimitModel = defineModel('MkmtimelimitModel', 192, {
  in: {
    192001: 'v',
  },
  out: {
    2: ['v'],
  },
});
