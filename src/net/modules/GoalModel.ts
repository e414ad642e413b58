import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Goals of bosses. */
export const GoalModel = defineModel('GoalModel', 15, {
  in: {
    15001: list({ goalId: 'v', goalCount: 'v' }),
    15002: list({ cfgId: 'v', goalBeans: list({ goalId: 'v', curCount: 'L', isDone: 'b' }) }),
  },
  out: {},
});
