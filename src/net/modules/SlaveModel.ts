import { defineModel } from '../defineModel';

/** The summoned beast. The layout is ours. */
export const SlaveModel = defineModel('SlaveModel', 355, {
  in: {},
  out: {
    1: ['v'], // state, 1 to 4
  },
});
