import { defineModel } from '../defineModel';
import { arr, list, rec } from '../schema';

const Leader = rec({ leaderId: 'L', leaderName: 's' });

/** The arena of three against three. */
export const ThreevsthreeModel = defineModel('ThreevsthreeModel', 98, {
  in: {
    98003: {
      teamId: 'L',
      signUp: 'b',
      round: 'v',
      teamInfoList: list({ memberId: 'L', name: 's', level: 'v', attack: 'L', online: 'b' }),
      hasInviteRisList: arr('L'),
    },
    98004: { leaderId: 'L', leaderName: 's', type: 'v' },
    98014: {
      canPromote: 'b',
      leftTimes: 'v',
      leaderId: 'L',
      round: 'v',
      matchStatus: 'v',
      memberList: list({
        memberId: 'L',
        name: 's',
        windId: 'v',
        sex: 'v',
        fashionTitle: 'v',
        fashionCloth: 'v',
        fashionWeapon: 'v',
        fashionWing: 'v',
        cloth: 'v',
        weapon: 'v',
        douLi: 'v',
        dunPai: 'v',
        head: 'v',
        veil: 'v',
        attack: 'L',
        prepare: 'b',
        online: 'b',
      }),
    },
    98017: { selfScore: 'v', selfRank: 'v', rankBean: list({ teamName: 's', serverName: 's', rank: 'v', score: 'v' }) },
    98021: list(Leader),
    98022: null,
    98024: { challengeCount: 'v', hasRewardList: arr('v') },
    98026: 'v',
    98027: null,
    98029: list({ matchTime: 'v', name: 's', readyStatusList: list({ roleName: 's', readyStatus: 'b' }) }),
  },
  out: {
    2: ['L'],
    5: ['L', 'b'], // leader id, accept
    6: ['L'],
    7: [],
    8: [],
    9: [],
    10: [],
    11: [],
    12: [],
    13: [],
    15: [],
    16: [],
    18: ['L'], // member id
    19: [],
    20: [],
    23: [],
    25: ['v'], // reward id
    28: [],
    30: [],
  },
});
