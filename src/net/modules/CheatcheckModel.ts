import { defineModel } from '../defineModel';

/** Reports against cheating. The layouts are ours. */
export const CheatcheckModel = defineModel('CheatcheckModel', 343, {
  in: {},
  out: {
    1: ['v'],
    2: [],
  },
});
