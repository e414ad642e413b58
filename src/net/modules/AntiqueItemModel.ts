import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Antiques: appraised and worn. */
export const AntiqueItemModel = defineModel('AntiqueItemModel', 337, {
  in: {
    337004: list({ key: 'v', value: 'v' }),
  },
  out: {
    1: ['L'], // item unique id
    2: ['v', 'L'], // antique slot, item unique id
    3: ['v'], // antique slot
  },
});
