import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Reputation tasks and the ladder of military titles. */
export const ReputationModel = defineModel('ReputationModel', 334, {
  in: {
    334002: {
      dailyLimit: 'v',
      weekLimit: 'v',
      dailyAcquire: 'v',
      weekAcquire: 'v',
      lifeAcquire: 'v',
      dailyStatus: 'v',
      weekStatus: 'v',
      beans: list({ cfgId: 'v', goalId: 'v', count: 'v', isFinish: 'b', isTaked: 'b' }),
    },
    334006: 'v',
  },
  out: {
    1: [],
    3: ['v'], // task row id
    4: ['v'], // group
    5: [],
  },
});
