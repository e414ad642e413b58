import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Levels of chanshi equipment. */
export const ChanshiequipModel = defineModel('ChanshiequipModel', 322, {
  in: {
    322002: list({ group: 'v', level: 'v' }),
  },
  out: {
    1: ['v'], // group
  },
});
