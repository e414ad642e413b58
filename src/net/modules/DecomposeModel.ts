import { defineModel } from '../defineModel';

/** Taking items apart. The layout is ours. */
export const DecomposeModel = defineModel('DecomposeModel', 345, {
  in: {},
  out: {
    1: ['v', 'v', 'v', 'L', 'v', 'b'], // takes apart for the `harvest` of `resolve`: 1 one piece, 2 all of the bag that its type lists, 3 so many of a stack; type, item id, lid, count, -
  },
});
