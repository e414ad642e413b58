import { ItemBean } from '../beans';
import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Ancient digs and hoards. */
export const ShangguModel = defineModel('ShangguModel', 316, {
  in: {
    316001: { nextTime: 'v', beans: list({ cfgId: 'v', state: 'v', itemId: 'v', itemCount: 'v' }) },
    316004: 'v',
    316005: { itemBean: list(ItemBean), type: 'v' },
  },
  out: {
    2: ['v'], // hoard row id
    3: [],
    6: ['v', 'L'], // treasure-map id, entity uid
  },
});
