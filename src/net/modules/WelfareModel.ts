import { defineModel, open } from '../defineModel';
import { arr, list } from '../schema';

/** Signing in and gift codes. All layouts are ours. */
export const WelfareModel = defineModel('WelfareModel', 27, {
  in: {
    27001: { round: 'v', qiandaoDay: 'v', curIsQianDao: 'b', qiandaoList: list({ id: 'v', state: 'v' }), getGiftList: arr('v') },
    27004: { id: 'v', state: 'v' },
    27006: open(),
    27009: 'v',
    27010: 'v', // the gift for following the game: 1 waits
    27011: 'v', // the gift for a bookmark: 1 was taken
  },
  out: {
    2: ['v'], // day to sign
    5: ['v'], // row id
    10: ['s'],
  },
});
