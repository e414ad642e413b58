import { ItemBean } from '../beans';
import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** Recharges, first charges, sponsor levels and what they bring. The requests 3 to 14 are ours. */
export const RechargeModel = defineModel('RechargeModel', 39, {
  in: {
    39002: {
      cfgId: arr('v'), // rows of `recharge` that were paid in this round of extra gifts
      first: arr('v'), // all rows that were ever paid: they lose their mark 首充
      rounds: 'v',
    },
    39004: list({ rechargeId: 'v', state: 'v' }),
    39006: {
      infos: list({ sequence: 'v', state: 'v' }),
      rechargeGold: 'v', // hundredths of a yuan that were just given without a payment: a notice tells of them
      dayTotalRecharge: 'v', // today, in hundredths of a yuan, with what was given
      lifeTotalRecharge: 'v', // ever, in yuan, with what was given
      realLifeTotalRecharge: 'v', // ever, in yuan, really paid
      dayRealTotalRecharge: 'v', // today, in yuan, really paid
      turn: 'v',
    },
    39007: { rmb: 'v', orderId: 's' }, // a payment has come: yuan and the order of 44026
    39008: { cfgId: 'v', state: 'v', autoPopup: 'v' },
    39011: list({ cfgId: 'v', hasDrawCount: 'v', count: 'v' }),
    39013: { activityId: 'v', state: 'v' },
    39015: list({ cfgId: 'v', state: 'v', hasBuyTimes: 'v' }),
    39017: { actId: 'v', optionRechargeInfoList: list({ cfgId: 'v', itemIndex1: 'v', itemIndex2: 'v', state: 'v', count: 'v' }) },
    39019: list({ rewardType: 'v', curPos: 'v' }),
    39021: null,
    39022: 'v',
    39023: { rechargeCnt: 'v', recharges: arr('v') },
    39026: arr('v'),
    39028: { totalMoney: 'v', totalReward: list(ItemBean) },
    39029: { money: 'v', rewardList: arr('v') },
    39031: { count: 'v', turn: 'v', cfgIdList: arr('v'), recharge: 'v' },
    39033: 'v',
    39035: { money: 'v', isOpen: 'v' },
    39037: list(ItemBean),
    39039: 'v',
  },
  out: {
    1: [], // the page of payments opens
    3: ['v'], // step
    5: ['v'], // row id
    10: ['v'], // pack id
    14: ['v'], // recharge row id of a welfare pack
    24: ['v'], // recharge row id
    25: ['v'], // id
    27: [],
    30: ['v'], // level
    32: [],
    34: [],
    36: [],
    38: [],
  },
});
