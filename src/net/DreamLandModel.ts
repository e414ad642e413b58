import { defineModel, open } from './defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const DreamLandModel = defineModel('DreamLandModel', 347, {
  in: {},
  out: {
    2: open(),
  },
});
