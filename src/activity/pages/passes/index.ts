import { feature } from '../../../core/features';
import { decreeGoals, decreeLevels } from '../../doors';
import { PassGoals } from '../goals/ActivityGoal2';
import { pageWindow } from '../pageWindow';
import { ActivityKaoShang, ActivityKaoShang1 } from './ActivityKaoShang';
import { ActivityMiling } from './ActivityMiling';
import { ActivityMiling1 } from './ActivityMiling1';
import { ActivityMiling1Alert } from './ActivityMiling1Alert';
import { ActivityMilingGoal } from './ActivityMilingGoal';
import { ActivityNewKaoShang } from './ActivityNewKaoShang';
import { ActivityXianLingZhanLing } from './ActivityXianLingZhanLing';
import { activityDots } from './dots';

/** Pages of passes, by the kind of their activity, and the windows that they open. */
feature({
  activityDots,
  stage: 'market',
  activityPages: {
    162: ActivityMiling,
    165: ActivityKaoShang,
    175: ActivityKaoShang1,
    1751: ActivityNewKaoShang,
    10102: ActivityMilingGoal,
    30005: ActivityXianLingZhanLing,
    35025: ActivityMiling1,
  },
  windows: { [decreeLevels.type]: ActivityMiling1Alert, [decreeGoals.type]: pageWindow('MilingGoalDialogSkin', PassGoals) },
});
