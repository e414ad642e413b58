import { defineModel } from '../defineModel';
import { arr } from '../schema';

/** Rewards for joining the platform's game club. */
export const GameclubModel = defineModel('GameclubModel', 331, {
  in: {
    331005: arr('v'), // joined, likes, posts; ours
    331002: { joinGameClubRewardState: 'v', likesRewardState: 'v', postRewardState: 'v' },
  },
  out: {
    1: [],
    3: ['v'], // 1 join
    4: ['v'], // 1 join
  },
});
