import { defineModel, open } from './defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const JewelryinlayModel = defineModel('JewelryinlayModel', 351, {
  in: {},
  out: {
    1: open(),
    2: open(),
    5: open(),
  },
});
