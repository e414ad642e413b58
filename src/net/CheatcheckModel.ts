import { defineModel, open } from './defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const CheatcheckModel = defineModel('CheatcheckModel', 343, {
  in: {},
  out: {
    1: open(),
    2: open(),
  },
});
