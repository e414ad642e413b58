import { defineModel, open } from './defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const TradeModel = defineModel('TradeModel', 356, {
  in: {},
  out: {
    6: open(),
  },
});
