import { defineModel } from '../defineModel';

/** Taking items apart. The layout is ours. */
export const DecomposeModel = defineModel('DecomposeModel', 345, {
  in: {},
  out: {
    1: ['v', 'v', 'v', 'L', 'v', 'b'], // mode, type, item id, lid, count, flag
  },
});
