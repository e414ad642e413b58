import { defineModel } from '../defineModel';

/** Turning an item into its next form. The layouts are ours. */
export const UpgradeModel = defineModel('UpgradeModel', 357, {
  in: {
    357002: 'v', // the item that it became
  },
  out: {
    1: ['v', 'v', 'v', 'v', 'v'], // recipe id, 0, slot, hole, role type
  },
});
