import { feature } from '../../core/features';
import { ActivityGoal, ActivityGoal1, ActivityGoal5 } from './goals/ActivityGoal';
import { ActivityGoal2 } from './goals/ActivityGoal2';

/** Pages by the kind of their activity. */
feature({
  activityPages: {
    34000: ActivityGoal,
    34002: ActivityGoal1,
    34016: ActivityGoal5,
    40000: ActivityGoal2,
  },
});
