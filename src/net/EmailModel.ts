import { defineModel, open } from './defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const EmailModel = defineModel('EmailModel', 348, {
  in: {},
  out: {
    3: open(),
    10: [], // ours
  },
});
