import { feature } from '../../core/features';
import { castleHolder, loginDays, loginGifts, loginTreasures, masterTrial, privilegeGoals, raceRanking, siegeRewards } from '../doors';
import { buttons } from './buttons';
import { activityDots } from './dots';
import { ActivitySBKOwnShow } from './events/castle/ActivitySBKOwnShow';
import { ActivitySBKRewardShow } from './events/castle/ActivitySBKRewardShow';
import { ActivityBossFight, ActivityBossFuli, ActivityBossFuli2 } from './goals/ActivityBossFuli';
import { ActivityGoal, ActivityGoal1, ActivityGoal5 } from './goals/ActivityGoal';
import { ActivityGoal2 } from './goals/ActivityGoal2';
import { ActivityGoal6 } from './goals/ActivityGoal6';
import { ActivityLevelGift } from './goals/ActivityLevelGift';
import { ActivityLianXianTask } from './goals/ActivityLianXianTask';
import { ActivityWeeklyPanel } from './goals/ActivityWeeklyPanel';
import { DailyTeQuanGoalsPop } from './goals/DailyTeQuanGoalsPop';
import { ActivityGoal3, ActivityGoal4 } from './goals/goalCards';
import { ActivityGuiXuTask, ActivityYuanGuTask } from './goals/killTasks';
import { ActivityMasterKill } from './goals/master/ActivityMasterKill';
import { ActivityMasterTrialPop } from './goals/master/ActivityMasterTrialPop';
import { ActivityFestivalSign } from './logins/ActivityFestivalSign';
import { ActivityLoginAward } from './logins/ActivityLoginAward';
import { ActivityLoginAwardNew } from './logins/ActivityLoginAwardNew';
import { ActivityLoginReward } from './logins/ActivityLoginReward';
import { ActivityLoginDays, ActivityLoginDays1, ActivityLoginDays2, ActivityLoginDaysPage } from './logins/loginWindows';
import { ActivityAlthletis } from './races/ActivityAlthletis';
import { ActivityGradePunching } from './races/ActivityGradePunching';
import { ActivityGradeRankDialog } from './races/ActivityGradeRankDialog';
import { ActivityLevelAlthletics } from './races/ActivityLevelAlthletics';
import { ActivityReduceBurden } from './welfare/ActivityReduceBurden';
import { FuliPopSignin } from './welfare/FuliPopSignin';

/** Pages by the kind of their activity. */
feature({
  activityDots,
  buttons,
  stage: 'market',
  activityPages: {
    2: ActivityLevelAlthletics,
    3: ActivityGradePunching,
    26: ActivityLevelAlthletics,
    27: ActivityGradePunching,
    69: ActivityBossFight,
    99: FuliPopSignin,
    19824: ActivityLoginAward,
    19826: ActivityBossFuli,
    19828: ActivityLoginAwardNew,
    19829: ActivityBossFuli2,
    30007: ActivityMasterKill,
    34000: ActivityGoal,
    34001: ActivityLoginReward,
    34002: ActivityGoal1,
    34010: ActivityGoal3,
    34011: ActivityGoal4,
    34012: ActivityGoal6,
    34016: ActivityGoal5,
    35000: ActivityAlthletis,
    35021: ActivityLoginDaysPage,
    35033: ActivityLianXianTask,
    40000: ActivityGoal2,
    100016: ActivityFestivalSign,
    101001: ActivityReduceBurden,
    200008: ActivityLevelGift,
  },
  pages: { ActivityGuiXuTask, ActivityWeeklyPanel, ActivityYuanGuTask, FuliPopSignin },
  windows: {
    [raceRanking.type]: ActivityGradeRankDialog,
    [siegeRewards.type]: ActivitySBKRewardShow,
    [castleHolder.type]: ActivitySBKOwnShow,
    [privilegeGoals.type]: DailyTeQuanGoalsPop,
    [masterTrial.type]: ActivityMasterTrialPop,
    [loginDays.type]: ActivityLoginDays,
    [loginGifts.type]: ActivityLoginDays1,
    [loginTreasures.type]: ActivityLoginDays2,
  },
});
