import { Reward } from '../beans';
import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

/** Who cleared which nest, and in how many seconds. */
const Clear = rec({ rank: 'v', roleName: 's', duplicateId: 'v', useTime: 'v' });
const Mate = rec({ rid: 'L', name: 's', level: 'v', career: 'v', sex: 'v', power: 'L', prepare: 'b' });

/** Nests: duplicates for teams. All messages of the zone and the requests 1 to 13 are ours. */
export const SpiritmonsterModel = defineModel('SpiritmonsterModel', 83, {
  in: {
    83002: { duplicateId: arr('v'), currentScore: 'v', maxSweepDuplicateId: 'v' },
    83004: list({ teamId: 'L', duplicateId: 'v', leaderName: 's', count: 'v' }),
    83006: { teamId: 'L', duplicateId: 'v', leaderId: 'L', memberList: list(Mate) },
    83012: null, // the player is in no team any more; answers 83001 without one
    83015: null,
    83016: Reward,
    83017: { wave: 'v', totalWave: 'v', monsterList: list({ x: 'v', y: 'v', mid: 'v' }), killCount: 'v', totalCount: 'v', success: 'v' },
    83018: { myCount: 'v', highestLayer: 'v', monsterDamageBoost: 'v' },
    83020: { SpiritRankList: list(Clear), personBean: opt(Clear) },
    83021: list({ rid: 'L', hurt: 'L' }),
    83024: list({ duplicateId: 'v', state: 'v' }),
  },
  out: {
    1: [],
    3: ['v'], // whose teams
    5: ['v', 'v', 'L'], // 1 joins a team, 2 forms one; nest; team
    7: ['b'], // ready
    9: [], // leaves the team
    11: [], // the captain begins
    13: ['L'], // the captain sends a member out
    19: [],
    22: ['v', 'v'], // kind, id
    23: [],
    25: ['v'], // instance id
  },
});
