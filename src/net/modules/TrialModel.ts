import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

const Trial = rec({ cfgId: 'v', hasAllReward: 'b', beans: list({ goalId: 'v', count: 'v', boxId: 'v', isFinish: 'b', isTaked: 'b' }) });

/** Trials and their goals. */
export const TrialModel = defineModel('TrialModel', 309, {
  in: {
    309001: list(Trial),
    309003: opt(Trial),
  },
  out: {
    2: ['v', 'v'], // trial config id, goal id
  },
});
