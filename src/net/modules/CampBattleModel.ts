import { defineModel, open } from '../defineModel';
import { arr, list, rec } from '../schema';

/** A line of the ranking; self is 1 for the own one. */
const Score = rec({ rank: 'v', name: 's', score: 'v', self: 'v' });

/** The battle of two camps. All layouts are ours. */
export const CampBattleModel = defineModel('CampBattleModel', 79, {
  in: {
    79001: open(),
    79002: open(),
    79003: arr('L'), // enemies
    79004: list(Score),
    79005: { count: 'v', newCount: 'v' },
    79006: open(),
    79007: { rank: 'v', score: 'v' },
    79009: { groupOne: arr('L'), groupTwo: arr('L') },
    79010: { state: 'v', endTime: 'v' },
    79011: 'v',
    79012: { winCamp: 'v', rankList: list(Score) },
    79013: 'v', // own kills
  },
  out: {},
});
