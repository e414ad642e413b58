import { defineModel, open } from '../defineModel';
import { arr, list, rec } from '../schema';

/** One line of a ranking. */
const Rank = rec({ rank: 'v', name: 's', unionName: 's', score: 'v' });

/** The castle siege: ranks, holders, strongholds and donations. All messages of the zone and request 14 are ours. */
export const ShobakModel = defineModel('ShobakModel', 40, {
  in: {
    40002: { unionList: list(Rank), personList: list(Rank) },
    40004: { state: 'v', unionName: 's', lastTime: 'v' },
    40006: { unionList: list(Rank), personList: list(Rank) },
    40007: { personScore: 'v', hasReward: arr('v') },
    40009: { unionName: 's' },
    40010: 'v', // seconds until the next rise
    40012: arr('L'), // enemies
    40013: open(),
    40016: arr('s'), // lines, empty ones are skipped
    40017: { cfgId: 'v', unionId: 'L', unionName: 's', occupyUnionId: 'L', state: 'v', occupyTime: 'L' },
    40019: { myHistoryDonateNum: 'v', personDonateInfos: list({ rank: 'v', roleName: 's', donateNum: 'v' }) },
    40021: { unionName: 's' },
    40022: {
      unionName: 's',
      ladderList: list({
        name: 's',
        sex: 'v',
        equipList: list({ index: 'v', subtype: 'v', itemId: 'v' }),
        showFashion: list({ type: 'v', fashionId: 'v' }),
      }),
    },
    40025: list({ roleName: 's', unionName: 's', score: 'v', kill: 'v', dead: 'v', assist: 'v', rank: 'v' }),
    40026: { count: 'v' },
  },
  out: {
    14: ['v'], // floor
    18: ['v'], // amount
    20: [],
    23: [],
    24: [],
  },
});
