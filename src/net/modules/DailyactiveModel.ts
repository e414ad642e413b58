import { defineModel } from '../defineModel';
import { arr, list, opt } from '../schema';

/** Liveness points, the dial of daily rewards and the mission lists. All messages of the zone and request 2 are ours. */
export const DailyactiveModel = defineModel('DailyactiveModel', 56, {
  in: {
    56001: {
      dailyPoint: 'v',
      weekPoint: 'v',
      dailyRewardDrawList: arr('v'),
      weekRewardList: arr('v'),
      dailyTaskInfoList: list({ id: 'v', progress: 'v', target: 'v', completedNum: 'v' }),
    },
    56003: { taskType: 'v', rewardDrawList: arr('v') },
    56006: { goalList: list({ id: 'v', status: 'v', progress: 'v' }), count: 'v', useCount: 'v', hasTurn: arr('v') },
    56009: { type: 'v', goalList: list({ id: 'v', progress: 'v', status: 'v' }) },
    56012: 'v', // where the dial stops
    56013: { currCount: 'v', totalCount: 'v', turnCount: 'v' },
    56016: list({ unionId: 'L', unionName: 's', count: 'v' }),
    56017: opt({ unionName: 's' }),
  },
  out: {
    2: ['v'], // reward id
    5: [],
    7: ['v', 'v'], // type, goal
    8: ['v'], // mission type
    10: ['v', 'v'], // type, goal
    11: [],
    14: [],
    15: [],
  },
});
