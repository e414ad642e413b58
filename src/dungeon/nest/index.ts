import { feature } from '../../core/features';
import { nestRanking, nestTeams, soloNestReward } from '../doors';
import * as controls from './controls';
import { NestData } from './NestData';
import { NestPop } from './NestPop';
import { NestTeamDialog } from './NestTeamDialog';
import { NestTeamRank } from './NestTeamRank';
import { NestSingleReward } from './singleRewards';

feature({
  windows: { [soloNestReward.type]: NestSingleReward, [nestRanking.type]: NestTeamRank, [nestTeams.type]: NestTeamDialog },
  standing: { [nestTeams.type]: { endsWithMap: true } },
  pages: { NestPop },
  stores: { nest: NestData },
  controls,
  stage: 'crystal',
});
