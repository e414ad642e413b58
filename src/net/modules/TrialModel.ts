import { defineModel } from '../defineModel';
import { list, opt } from '../schema';

/** Trials and their goals. */
export const TrialModel = defineModel('TrialModel', 309, {
  in: {
    309001: list({ cfgId: 'v', hasAllReward: 'b', beans: list({ goalId: 'v', count: 'v', boxId: 'v', isFinish: 'b', isTaked: 'b' }) }),
    309003: opt({ cfgId: 'v', hasAllReward: 'b', beans: list({ goalId: 'v', count: 'v', boxId: 'v', isFinish: 'b', isTaked: 'b' }) }),
  },
  out: {
    2: ['v', 'v'], // trial config id, goal id
  },
});
