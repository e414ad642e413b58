import { defineModel, open } from './defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const YushoupuModel = defineModel('YushoupuModel', 358, {
  in: {},
  out: {
    2: open(),
  },
});
