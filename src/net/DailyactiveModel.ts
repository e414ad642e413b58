import { defineModel, open } from './defineModel';
import { arr } from './schema';

export const DailyactiveModel = defineModel('DailyactiveModel', 56, {
  in: {
    56001: open(),
    56003: { taskType: 'v', rewardDrawList: arr('v') }, // ours
    56006: open(),
    56009: open(),
    56012: open(),
    56013: open(),
    56016: open(),
    56017: open(),
  },
  out: {
    2: open(),
    5: [],
    7: ['v', 'v'], // type, goal
    8: ['v'], // mission type
    10: ['v', 'v'], // type, goal
    11: [],
    14: [],
    15: [],
  },
});
