import { ItemBean } from '../beans';
import { defineModel } from '../defineModel';
import { list, opt } from '../schema';

/** Making shields. All layouts are ours. */
export const ShieldcompoundModel = defineModel('ShieldcompoundModel', 354, {
  in: {
    354002: 'b', // whether it succeeded
    354004: 'v', // how often the recipe has succeeded
  },
  out: {
    1: ['v', opt(ItemBean), list(ItemBean)], // recipe id, main material, further materials
    3: ['v'], // recipe id
  },
});
