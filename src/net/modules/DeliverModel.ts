import { defineModel } from '../defineModel';

/** Travelling to a place that a table names, or to any cell. The layouts are ours. */
export const DeliverModel = defineModel('DeliverModel', 346, {
  in: {},
  out: {
    1: ['v'], // row of the `deliver` table
    4: ['v', 'v', 'v'], // map, cell x, cell y
  },
});
