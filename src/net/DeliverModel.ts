import { defineModel, open } from './defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const DeliverModel = defineModel('DeliverModel', 346, {
  in: {},
  out: {
    1: open(),
    4: open(),
  },
});
