import { feature } from '../../core/features';
import * as controls from './controls';
import { NestData } from './NestData';
import { NestPop } from './NestPop';
import { NestTeamDialog } from './NestTeamDialog';
import { NestTeamRank } from './NestTeamRank';
import { NestSingleReward } from './singleRewards';

feature({
  windows: { 527: NestSingleReward, 533: NestTeamRank, 798: NestTeamDialog },
  pages: { NestPop },
  stores: { nest: NestData },
  controls,
  stage: 'crystal',
});
