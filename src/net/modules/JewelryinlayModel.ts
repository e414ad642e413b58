import { defineModel } from '../defineModel';
import { list, rec } from '../schema';

const Gem = rec({ equipIndex: 'v', index: 'v', jewelryId: 'v' });
const Groove = rec({ equipIndex: 'v', grooveIndex: 'v' });

/** Gems in the grooves of worn equipment. All layouts are ours. */
export const JewelryinlayModel = defineModel('JewelryinlayModel', 351, {
  in: {
    351003: list(Gem),
    351004: { equipIndex: 'v', jewelryBeans: list(Gem) }, // the gems of one slot
    351006: list(Groove),
    351007: { equipIndex: 'v', grooveBeans: list(Groove) }, // the open grooves of one slot
  },
  out: {
    1: ['L', 'v', 'v', 'v'], // sets a gem: lid, item id, groove, slot. The one before it comes back
    2: ['v', 'v'], // takes a gem out, into the bag: groove, slot
    5: ['v', 'v'], // slot, groove
  },
});
