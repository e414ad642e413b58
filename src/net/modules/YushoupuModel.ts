import { defineModel } from '../defineModel';

/** The book of tamed beasts. The layouts are ours. */
export const YushoupuModel = defineModel('YushoupuModel', 358, {
  in: {
    358001: 'b', // whether it is active
  },
  out: {
    2: [],
  },
});
