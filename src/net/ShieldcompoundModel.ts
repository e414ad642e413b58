import { defineModel, open } from './defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const ShieldcompoundModel = defineModel('ShieldcompoundModel', 354, {
  in: {},
  out: {
    1: open(),
    3: open(),
  },
});
