import { defineModel } from '../defineModel';
import { list } from '../schema';

/** The robot that plays on while the player is away. */
export const OnHookRobotModel = defineModel('OnHookRobotModel', 318, {
  in: {
    318002: {
      needBack: 'v',
      needRecycle: 'v',
      mapCfgId: 'v',
      needBuyPotion: 'v',
      needOnHook: 'v',
      todayCanGetTime: 'v',
      totalLeftTime: 'v',
      endTime: 'v',
    },
    318004: {
      logData: list({ time: 'L', context: 's', type: 'v' }),
      OnHookTotalTime: 'v',
      leftOnHookTime: 'v',
      killMonsterCount: 'v',
      dieCount: 'v',
      beFightCount: 'v',
      recycleCount: 'v',
      pickUpItemCount: 'v',
    },
  },
  out: {
    1: [],
    3: ['v', 'v'], // kind, value
    5: [],
    6: [],
  },
});
