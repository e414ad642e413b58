import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

const FakeVipGoalBean = rec({ goalId: 'v', curCount: 'v', isDone: 'v' });

/** All levels with their goals, and how many items were used for them. */
const Levels = rec({
  fakeVipList: list({ level: 'v', fakeVipGoalBean: list(FakeVipGoalBean), isReceivePrize: 'v' }),
  hasUseItemCount: 'v',
});

/** Levels that goals earn, each with a prize. The messages from 92012 on are ours. */
export const NewfakevipModel = defineModel('NewfakevipModel', 92, {
  in: {
    92002: Levels,
    92004: { level: 'v', isReceivePrize: 'v' },
    92005: { level: 'v', fakeVipGoalBean: opt(FakeVipGoalBean) },
    // the same for the tiers that are bought
    92012: Levels,
    92014: { level: 'v', isReceivePrize: 'v' },
    92015: { level: 'v', fakeVipGoalBean: opt(FakeVipGoalBean) },
    92006: { lockLevel: 'v', completeNum: 'v', duplicateLeftCount: 'v' },
  },
  out: {
    3: ['v'], // level
  },
});
