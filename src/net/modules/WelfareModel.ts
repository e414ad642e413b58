import { defineModel, open } from '../defineModel';
import { arr, list } from '../schema';

/** Signing in and gift codes. All layouts are ours. */
export const WelfareModel = defineModel('WelfareModel', 27, {
  in: {
    27001: { round: 'v', qiandaoDay: 'v', curIsQianDao: 'b', qiandaoList: list({ id: 'v', state: 'v' }), getGiftList: arr('v') }, // the sign-in: `round` of the rows of `qiandao` that count now; `qiandaoDay`, on how many days the player has signed; `curIsQianDao`, whether today; `qiandaoList`, each row of the round with `state` 1 can be signed, 2 was missed and can still be signed, 3 signed; `getGiftList`, the claimed rows of `qiandaoLeiji`
    27004: { id: 'v', state: 'v' },
    27006: open(),
    27009: 'v',
    27010: 'v', // the gift for following the game: 1 waits
    27011: 'v', // the gift for a bookmark: 1 was taken
  },
  out: {
    2: ['v'], // signs: row of `qiandao`
    5: ['v'], // claims the reward for a number of days: row of `qiandaoLeiji`
    10: ['s'],
  },
});
