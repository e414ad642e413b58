import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** Insurance of worn equipment. */
export const InsureequipModel = defineModel('InsureequipModel', 116, {
  in: {
    116002: { isInsure: 'b', equipBean: list({ count: 'v', iId: 'L', insureType: 'v' }) },
    116004: 'L',
    116006: { subtype: arr('v'), auto: arr('v') },
  },
  out: {
    1: ['L'],
    3: ['L'],
    5: ['v'], // insures the piece in a slot once: slot
    7: ['v'], // switches the insurance of a slot on or off: slot
  },
});
