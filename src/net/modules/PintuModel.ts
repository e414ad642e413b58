import { defineModel } from '../defineModel';
import { list } from '../schema';

/** The jigsaw. */
export const PintuModel = defineModel('PintuModel', 329, {
  in: {
    329002: { group: 'v', type: 'v', lv: 'v' },
    329003: list({ group: 'v', type: 'v', lv: 'v' }),
  },
  out: {
    1: ['v', 'v'], // group, type
  },
});
