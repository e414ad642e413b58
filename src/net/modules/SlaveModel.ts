import { defineModel } from '../defineModel';

/** The summoned beast. The layouts are ours. */
export const SlaveModel = defineModel('SlaveModel', 355, {
  in: {
    355002: 'v', // its state; 0 when there is none
  },
  out: {
    1: ['v'], // state, 1 to 4
  },
});
