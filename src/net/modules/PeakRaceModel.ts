import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

/** What was bet on a player. */
const Bet = rec({ rid: 'L', rCount: 'L' });

/** How a pairing ended. */
const Duel = rec({ rid: 'L', winCount: 'v', targetWinCount: 'v' });

/** The peak race: groups, bets, rewards and worship. All messages of the zone and request 17 are ours. */
export const PeakRaceModel = defineModel('PeakRaceModel', 321, {
  in: {
    321002: {
      peakPanelList: list({ rid: 'L', name: 's', winCount: 'v', group: 'v', career: 'v', sex: 'v', power: 'L' }),
      bettingLog: list(Bet),
      selfBettingCount: 'L',
    },
    321004: { bettingLog: list(Bet), selfBettingCount: 'L' },
    321006: { battleLog: list(Duel), bettingList: list({ rid: 'L', bettingCount: 'L' }) },
    321009: { curWinCount: 'v', group: 'v', totalWinCount: 'v', totalLoseCount: 'v', time: 'v' },
    321011: arr('v'), // seconds of the rewards that were taken
    321013: list({ group: 'v', winCount: 'v', bettingCount: 'L' }),
    321015: list({ group: 'v', winCount: 'v', targetName: 's', battleBean: opt(Duel) }),
    321016: 'v', // 1 for a victory
    321018: 'v', // own group
    321019: { count: 'v', newCrossCount: 'v' },
    321021: 'v', // worships left
    321023: { name: 's', sex: 'v', fashionWeapon: 'v', fashionCloth: 'v', worshipCount: 'v' },
  },
  out: {
    1: ['v'], // group
    3: ['L', 'L'], // role id, amount
    5: ['L', 'L'], // role id, role id
    7: ['L'],
    10: [],
    12: [],
    14: [],
    17: [],
    20: [],
    22: [],
  },
});
