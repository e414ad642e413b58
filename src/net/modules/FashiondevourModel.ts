import { defineModel } from '../defineModel';

/** Appearances that devour others. */
export const FashiondevourModel = defineModel('FashiondevourModel', 320, {
  in: {
    320002: { level: 'v', count: 'v' },
  },
  out: {
    1: ['v'], // feeds a spare layer of a look to the others: fashion id
  },
});
