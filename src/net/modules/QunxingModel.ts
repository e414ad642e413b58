import { defineModel } from '../defineModel';
import { arr, list, opt } from '../schema';

/** The trial of the star group, floor by floor. */
export const QunxingModel = defineModel('QunxingModel', 326, {
  in: {
    326001: { cfgId: 'v', turn: 'v', reward: arr('v'), isActive: 'v' },
    326004: { itemBeanList: list({ itemId: 'v', count: 'v' }), success: 'b' },
    326005: arr('v'),
    326007: {
      qunXingRankList: list({ rank: 'v', roleName: 's', duplicateId: 'v', useTime: 'L' }),
      personRank: opt({ rank: 'v', roleName: 's', duplicateId: 'v', useTime: 'L' }),
    },
    326078: list({ hostId: 'v', rid: 'L', roleName: 's', duplicateId: 'v', useTime: 'L', update: 'L' }),
  },
  out: {
    2: [],
    3: [],
    6: [],
    8: ['v'], // fund row id
    77: [list({ hostId: 'v', rid: 'L', roleName: 's', duplicateId: 'v', useTime: 'L', update: 'L' })],
    79: ['v', list({ hostId: 'v', rid: 'L', roleName: 's', duplicateId: 'v', useTime: 'L', update: 'L' })],
  },
});
