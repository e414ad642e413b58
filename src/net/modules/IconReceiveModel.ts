import { defineModel } from '../defineModel';
import { list } from '../schema';

/** The box into which icons of the home screen can be put. */
export const IconReceiveModel = defineModel('IconReceiveModel', 205, {
  in: {
    205002: list({ iconId: 'v', name: 's' }),
  },
  out: {
    1: ['v'], // activity button id
    3: ['v'], // activity button id
  },
});
