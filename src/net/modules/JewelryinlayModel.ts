import { defineModel } from '../defineModel';

/** Gems in worn equipment. The layouts are ours. */
export const JewelryinlayModel = defineModel('JewelryinlayModel', 351, {
  in: {},
  out: {
    1: ['L', 'v', 'v', 'v'], // lid, item id, groove, slot
    2: ['v', 'v'], // groove, slot
    5: ['v', 'v'], // slot, groove
  },
});
