import { defineModel } from '../defineModel';

/** Letters. The layouts are ours. */
export const EmailModel = defineModel('EmailModel', 348, {
  in: {},
  out: {
    3: ['v', 'v'], // 0, letter id
    10: [],
  },
});
