import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Magic treasures. */
export const FabaoModel = defineModel('FabaoModel', 57, {
  in: {
    57002: 'v',
    57004: list({ type: 'v', exp: 'v', lv: 'v' }),
  },
  out: {
    1: ['v'],
    3: ['v'], // treasure type
    5: [],
  },
});
