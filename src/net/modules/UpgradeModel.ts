import { defineModel } from '../defineModel';

/** Turning an item into its next form. The layout is ours. */
export const UpgradeModel = defineModel('UpgradeModel', 357, {
  in: {},
  out: {
    1: ['v', 'v', 'v', 'v', 'v'], // recipe id, 0, slot, hole, role type
  },
});
