import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** The challenge tower and its fund. */
export const TokusentowerModel = defineModel('TokusentowerModel', 215, {
  in: {
    215002: { storey: 'v', firstType: 'v', dailyStorey: 'v', dailyType: 'v', turn: 'v', reward: arr('v'), isActive: 'v' },
    215003: { rank: 'v', rankInfos: list({ roleId: 'L', name: 's', rank: 'v', storey: 'v', updateTime: 'v' }) },
    215006: { isSuccess: 'b', size: 'v', isSwap: 'b' },
  },
  out: {
    1: [],
    5: ['v'], // floor
    7: [],
    8: [],
    9: ['v'], // fund reward id
    10: [],
  },
});
