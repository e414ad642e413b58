import { nestWar } from '../../core/doors';
import { feature } from '../../core/features';
import { nestBoon, nestRecords, nestRewards } from '../doors';
import * as controls from './controls';
import { MoChaoChooseSkillPop } from './MoChaoChooseSkillPop';
import { MoChaoData } from './MoChaoData';
import { MoChaoJiFenReward } from './MoChaoJiFenReward';
import { MoChaoPanel } from './MoChaoPanel';
import { MoChaoPop } from './MoChaoPop';
import { MoChaoRecord } from './MoChaoRecord';

feature({
  windows: {
    [nestWar.type]: MoChaoPop,
    [nestBoon.type]: MoChaoChooseSkillPop,
    [nestRewards.type]: MoChaoJiFenReward,
    [nestRecords.type]: MoChaoRecord,
  },
  standing: { [nestWar.type]: { endsWithMap: true } },
  pages: { MoChaoPanel },
  stores: { mochao: MoChaoData },
  controls,
  stage: 'arena',
});
