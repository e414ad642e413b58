import { defineModel, open } from './defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const UpgradeModel = defineModel('UpgradeModel', 357, {
  in: {},
  out: {
    1: open(),
  },
});
