import { feature } from '../../../core/features';
import { ActivityPayTouzi, ActivityPayTouzi3 } from './ActivityPayTouzi';
import { ActivityPayTouzi1, ActivityPayTouzi2 } from './ActivityPayTouzi1';
import { ActivityTouZi } from './ActivityTouZi';
import { ActivityTouZi1 } from './ActivityTouZi1';
import { ActivityTouZiThreeDay } from './ActivityTouZiThreeDay';
import { activityDots } from './dots';

/** Pages of funds and investments, by the kind of their activity. */
feature({
  activityDots,
  stage: 'vault',
  activityPages: {
    137: ActivityPayTouzi,
    138: ActivityPayTouzi1,
    139: ActivityPayTouzi2,
    176: ActivityPayTouzi3,
    501: ActivityTouZi,
    30009: ActivityTouZiThreeDay,
    35010: ActivityTouZi1,
  },
});
