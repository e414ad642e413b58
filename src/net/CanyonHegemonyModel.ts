import { defineModel, open } from './defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const CanyonHegemonyModel = defineModel('CanyonHegemonyModel', 342, {
  in: {},
  out: {
    13: open(),
    14: open(),
  },
});
