import { ItemBean } from '../beans';
import { defineModel } from '../defineModel';
import { arr, list, rec } from '../schema';

const Member = rec({ memberId: 'L', name: 's', union: 's', career: 'v', sex: 'v', level: 'v', attack: 'L', online: 'b' });

/** Team duels over points across servers. */
export const DuelModel = defineModel('DuelModel', 330, {
  in: {
    330002: { teamId: 'L', index: 'v', teamInfoList: list(Member), hasInviteRisList: arr('L') },
    330003: { leaderId: 'L', leaderName: 's', type: 'v' },
    330006: list({ leaderId: 'L', leaderName: 's' }),
    330010: { duelPoints: list({ level: 'v', index: 'v', num: 'v' }), crossGroup: arr('v'), selfScore: 'v', totalScore: 'v' },
    330013: { level: 'v', index: 'v', teamId: 'L', teamInfoList: list(Member), totalAtk: 'L' },
    330014: { level: 'v', index: 'v' },
    330018: { duelRank: list({ rid: 'L', name: 's', score: 'v' }), serverRank: list({ sid: 'v', score: 'v' }) },
    330019: 'v',
    330020: { bossOwnerName: arr('s'), itemBean: list(ItemBean), dropType: 'y' },
    330021: { x: 'v', y: 'v', hpPer: 'v', ownerId: 'L', name: 's', group: 'v', unionName: 's', monHpPer: 'v', monId: 'v' },
  },
  out: {
    1: ['L'],
    4: ['L', 'b'],
    5: ['L'],
    7: [],
    8: [],
    9: [],
    11: ['v', 'v'], // rank, point id
    12: ['v', 'v'], // rank, point id
    15: [],
    16: [],
    17: [],
  },
});
