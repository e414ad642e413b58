import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** The race for flags on the fairy island. All layouts are ours. */
export const FairyislandModel = defineModel('FairyislandModel', 197, {
  in: {
    197001: { unionInfos: list({ rank: 'v', unionId: 'L', unionName: 's', score: 'v' }), isEnd: 'b' },
    197002: { personScore: 'v', hasReward: arr('v') },
    197004: list({ cfgId: 'v', unionName: 's', unionId: 'L', state: 'v', occupyUnionId: 'L', occupyTime: 'L' }),
  },
  out: {
    3: ['v'], // id of the reward step
  },
});
