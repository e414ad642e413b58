import { defineModel } from '../defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const DeliverModel = defineModel('DeliverModel', 346, {
  in: {},
  out: {
    1: ['v'], // row of the `deliver` table
    4: ['v', 'v', 'v'], // map, cell x, cell y
  },
});
