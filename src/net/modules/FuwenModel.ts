import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Runes in the ancient swords. */
export const FuwenModel = defineModel('FuwenModel', 325, {
  in: {
    325003: { fuwenList: list({ place: 'v', lid: 'L', itemId: 'v' }), subtype: 'v' },
    325005: list({ subType: 'v', rank: 'v', num: 'v', suitlevel: 'v' }),
  },
  out: {
    1: ['L', 'v', 'v', 'v'], // sets a rune: lid, item id, index, position
    2: ['v', 'v'], // takes a rune out, into the bag: index, position
    4: ['v', 'v', 'v'], // sub-type, rank, number
  },
});
