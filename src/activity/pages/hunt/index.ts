import { feature } from '../../../core/features';
import { ActivityDragonBallRew } from './ActivityDragonBallRew';
import { activityDots } from './dots';
import {
  ActiveLimitTreasurePop,
  ActiveLimitTreasurePop1,
  ActiveLimitTreasurePop2,
  ActivityDragonBallXunbaoPop,
  MergeXunbaoPop,
} from './HuntHost';
import { ActDragonBallRewardShow, NewXunBaoReward, XunBaoReward } from './HuntResult';
import { ActivityNewXingYun } from './lucky';
import { ActivityDragonBallGlgs } from './odds';
import { NewXYXunBaoLog, NewXYXunBaoWarehouse } from './storePages';

/** Treasure hunts of activities, and the windows around them. */
feature({
  activityDots,
  stage: 'vault',
  activityPages: {
    167: ActivityDragonBallXunbaoPop,
    169: MergeXunbaoPop,
    172: ActiveLimitTreasurePop,
    173: ActiveLimitTreasurePop1,
    174: ActiveLimitTreasurePop2,
    1671: ActivityNewXingYun,
  },
  windows: {
    424: ActivityDragonBallRew,
    606: XunBaoReward,
    639: ActivityDragonBallGlgs,
    647: NewXunBaoReward,
    805: ActDragonBallRewardShow,
    870: NewXYXunBaoLog,
    871: NewXYXunBaoWarehouse,
  },
});
