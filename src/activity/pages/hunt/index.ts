import { feature } from '../../../core/features';
import { chosenPrizes, dragonBallPrizes, drawOdds, huntPrizes, luckyHuntLog, luckyHuntStore, newHuntReward } from '../../doors';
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
    [chosenPrizes.type]: ActivityDragonBallRew,
    [dragonBallPrizes.type]: XunBaoReward,
    [drawOdds.type]: ActivityDragonBallGlgs,
    [newHuntReward.type]: NewXunBaoReward,
    [huntPrizes.type]: ActDragonBallRewardShow,
    [luckyHuntLog.type]: NewXYXunBaoLog,
    [luckyHuntStore.type]: NewXYXunBaoWarehouse,
  },
});
