import { defineModel } from '../defineModel';
import { list } from '../schema';

export const IconReceiveModel = defineModel('IconReceiveModel', 205, {
  in: {
    205002: list({ iconId: 'v', name: 's' }),
  },
  out: {
    1: ['v'], // activity button id
    3: ['v'], // activity button id
  },
});
