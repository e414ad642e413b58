import { defineModel } from '../defineModel';
import { list, rec } from '../schema';

/** Who holds a stronghold: nobody (0) or one of the teams. */
const Stronghold = rec({ lid: 'v', belong: 'v' });

/** The battle for strongholds. All layouts and the number are ours. */
export const CanyonHegemonyModel = defineModel('CanyonHegemonyModel', 144, {
  in: {
    144001: list(Stronghold),
    144002: Stronghold,
    144003: { redScore: 'v', blueScore: 'v' },
    144004: 'v', // own score
    144006: { playerInfoBeans: list({ rid: 'L', roleName: 's', killCount: 'v', team: 'v', score: 'v' }), end: 'b' },
    144008: { buyCount: 'v' },
    144009: { score: 'v', killCount: 'v', rank: 'v' },
    144010: { belong: 'v', process: 'v', targetProcess: 'v' }, // in ms
    144011: null,
    144012: null,
    144015: list({ rid: 'L', name: 's', team: 'v', x: 'v', y: 'v' }),
    144017: 'v', // kills that were rewarded
    144018: 'v', // own kills
  },
  out: {
    13: [], // begins to hear where the players are
    14: [], // ends it
  },
});
