import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** Bounties: bosses, goals and their counts. All messages of the zone and the requests 3 to 17 are ours. */
export const XuanshangModel = defineModel('XuanshangModel', 108, {
  in: {
    108001: list({ type: 'v', hasDraw: 'b', killInfoList: arr('v') }),
    108004: list({ mapId: 'v', count: 'v' }),
    108005: { monsters: list({ monsterId: 'v', reliveTime: 'v' }), maps: list({ mapId: 'v', reliveTime: 'v' }) },
    108007: list({ type: 'v', liveCount: 'v', totalCount: 'v', reliveTime: 'v' }),
    108009: { sortTypeList: arr('v'), mapPlaySortTypeList: arr('v') },
    108012: { type: 'v', counts: arr('v') },
    108014: { goals: list({ goalId: 'v', curCount: 'v' }), reward: arr('v') },
    108016: 'v', // end in seconds
  },
  out: {
    3: ['v'], // bounty type
    6: [],
    8: ['v', 'v', 'b'], // 1 bounty or 2 map play, id, whether to pin it
    13: ['v'], // bounty type
    15: [],
    17: [arr('v')], // map ids
    18: ['v'], // kind
  },
});
