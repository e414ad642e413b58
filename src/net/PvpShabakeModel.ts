import { defineModel, open } from './defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const PvpShabakeModel = defineModel('PvpShabakeModel', 353, {
  in: {},
  out: {
    10: open(),
  },
});
