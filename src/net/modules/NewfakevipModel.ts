import { defineModel } from '../defineModel';
import { list, opt } from '../schema';

/** Levels that goals earn, each with a prize. */
export const NewfakevipModel = defineModel('NewfakevipModel', 92, {
  in: {
    92002: {
      fakeVipList: list({ level: 'v', fakeVipGoalBean: list({ goalId: 'v', curCount: 'v', isDone: 'v' }), isReceivePrize: 'v' }),
      hasUseItemCount: 'v',
    },
    92004: { level: 'v', isReceivePrize: 'v' },
    92005: { level: 'v', fakeVipGoalBean: opt({ goalId: 'v', curCount: 'v', isDone: 'v' }) },
    92006: { lockLevel: 'v', completeNum: 'v', duplicateLeftCount: 'v' },
  },
  out: {
    3: ['v'], // level
  },
});
