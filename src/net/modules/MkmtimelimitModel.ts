import { defineModel } from '../defineModel';

export const MkmtimelimitModel = defineModel('MkmtimelimitModel', 192, {
  in: {
    192001: 'v',
  },
  out: {
    2: ['v'],
  },
});
