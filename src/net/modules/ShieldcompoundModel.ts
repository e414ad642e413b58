import { defineModel, open } from '../defineModel';

/** Making shields. All layouts are ours. */
export const ShieldcompoundModel = defineModel('ShieldcompoundModel', 354, {
  in: {},
  out: {
    1: open(),
    3: ['v'], // recipe id
  },
});
