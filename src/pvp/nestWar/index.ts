import { feature } from '../../core/features';
import * as controls from './controls';
import { MoChaoChooseSkillPop } from './MoChaoChooseSkillPop';
import { MoChaoData } from './MoChaoData';
import { MoChaoJiFenReward } from './MoChaoJiFenReward';
import { MoChaoPanel } from './MoChaoPanel';
import { MoChaoPop } from './MoChaoPop';
import { MoChaoRecord } from './MoChaoRecord';

feature({
  windows: { 412: MoChaoPop, 474: MoChaoChooseSkillPop, 478: MoChaoJiFenReward, 479: MoChaoRecord },
  pages: { MoChaoPanel },
  stores: { mochao: MoChaoData },
  controls,
  stage: 'arena',
});
