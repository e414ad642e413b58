import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

const FakeVipGoalBean = rec({ goalId: 'v', curCount: 'v', isDone: 'v' });

/** Levels that goals earn, each with a prize. */
export const NewfakevipModel = defineModel('NewfakevipModel', 92, {
  in: {
    92002: { fakeVipList: list({ level: 'v', fakeVipGoalBean: list(FakeVipGoalBean), isReceivePrize: 'v' }), hasUseItemCount: 'v' },
    92004: { level: 'v', isReceivePrize: 'v' },
    92005: { level: 'v', fakeVipGoalBean: opt(FakeVipGoalBean) },
    92006: { lockLevel: 'v', completeNum: 'v', duplicateLeftCount: 'v' },
  },
  out: {
    3: ['v'], // level
  },
});
