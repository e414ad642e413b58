import { defineModel, open } from './defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const DecomposeModel = defineModel('DecomposeModel', 345, {
  in: {},
  out: {
    1: open(),
  },
});
