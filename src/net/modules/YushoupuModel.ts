import { defineModel } from '../defineModel';

/** The book of tamed beasts. The layout is ours. */
export const YushoupuModel = defineModel('YushoupuModel', 358, {
  in: {},
  out: {
    2: [],
  },
});
