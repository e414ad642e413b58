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
    3: ['v'], // claims for 1 joining, 2 likes, 3 a post
    4: ['v'], // the same, as soon as the host tells that it is done
  },
});
