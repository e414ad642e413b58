import { feature } from '../../core/features';
import { ActivityGoal, ActivityGoal1, ActivityGoal5 } from './goals/ActivityGoal';
import { ActivityGoal2 } from './goals/ActivityGoal2';
import { ActivityAlthletis } from './races/ActivityAlthletis';
import { ActivityGradePunching } from './races/ActivityGradePunching';
import { ActivityLevelAlthletics } from './races/ActivityLevelAlthletics';
import { FuliPopSignin } from './welfare/FuliPopSignin';

/** Pages by the kind of their activity. */
feature({
  activityPages: {
    2: ActivityLevelAlthletics,
    3: ActivityGradePunching,
    26: ActivityLevelAlthletics,
    27: ActivityGradePunching,
    99: FuliPopSignin,
    34000: ActivityGoal,
    34002: ActivityGoal1,
    34016: ActivityGoal5,
    35000: ActivityAlthletis,
    40000: ActivityGoal2,
  },
  pages: { FuliPopSignin },
});
