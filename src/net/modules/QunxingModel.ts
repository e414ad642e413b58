import { ItemBean } from '../beans';
import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

const QunXingRankBean = rec({ rank: 'v', roleName: 's', duplicateId: 'v', useTime: 'L' });

/** Who cleared which floor, and in what time. */
const QunXingRecordBean = rec({ hostId: 'v', rid: 'L', roleName: 's', duplicateId: 'v', useTime: 'L', update: 'L' });

/** The trial of the star group, floor by floor. */
export const QunxingModel = defineModel('QunxingModel', 326, {
  in: {
    326001: { cfgId: 'v', turn: 'v', reward: arr('v'), isActive: 'v' },
    326004: { itemBeanList: list(ItemBean), success: 'b' },
    326005: arr('v'),
    326007: { qunXingRankList: list(QunXingRankBean), personRank: opt(QunXingRankBean) },
    326078: list(QunXingRecordBean),
  },
  out: {
    2: [],
    3: [],
    6: [],
    8: ['v'], // fund row id
    77: [list(QunXingRecordBean)],
    79: ['v', list(QunXingRecordBean)],
  },
});
