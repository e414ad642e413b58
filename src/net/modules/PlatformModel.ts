import { defineModel } from '../defineModel';
import { arr, list, rec } from '../schema';

/** A goal of sharing and inviting: 0 not reached, 1 to be claimed, 2 claimed. */
const Invitation = { yaoQingId: 'v', isReceivePrize: 'v', curnum: 'v' } as const;
/** Rewards by login day. */
const days = list({ day: 'v', state: 'v' });

/** What ties the game to the hosting platform: orders, shares, invitations and gifts. All messages of the zone are ours. */
export const PlatformModel = defineModel('PlatformModel', 44, {
  in: {
    44026: { rechargeId: 'v', orderId: 's', sign: 's' }, // the order that 44025 asked for, ready to be paid
    44032: { key: 's', leftCount: 'v' }, // the next share, and how many are still rewarded
    44035: list({ type: 'v', yaoQingGoalList: list(Invitation) }),
    44037: rec(Invitation),
    44039: list({ type: 'v', lastYaoQingTime: 'v' }),
    44041: 'v', // 1 once the messages of the host were subscribed to
    44044: 'v', // 1 once the reward for the sidebar was claimed
    44049: 'v', // the phone binding that the channel pays for
    44053: { state: 'v' }, // the welfare gift: 1 while it can be claimed
    44057: { zmSetState: 'v', zmState: 'v', beans: days },
    44060: { zCSetState: 'v', zCRewardState: 'v', beans: days },
  },
  out: {
    25: ['v', 's'], // row of `recharge`, JSON text of a mini-game host
    27: ['s', 's', 's'],
    29: [],
    31: ['s'], // share key
    34: [],
    36: ['v', 'v'], // invitation index, invitation id
    38: ['v', 'L', 'v'], // invitation index, role id, 1
    39: ['v', 'L', arr('v'), 'v'],
    40: ['v', 'v', 's'], // type, state, template
    43: [],
    45: [],
    47: [],
    48: [],
    50: [],
    52: ['v'], // 1
    55: [],
    56: ['v'], // index
    58: [],
    59: ['v'], // index
  },
});
