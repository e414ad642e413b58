import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Soul casting, slot by slot. All layouts are ours. */
export const CastsoulModel = defineModel('CastsoulModel', 181, {
  in: {
    181002: { type: 'v', level: 'v', exp: 'v' },
    181003: list({ type: 'v', level: 'v', exp: 'v' }),
  },
  out: {
    1: ['v'], // slot
  },
});
