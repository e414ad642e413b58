import { heroIllusions } from '../../core/doors';
import { feature } from '../../core/features';
import { illusionFund, illusionRanking, illusionRewards } from '../doors';
import { HuanJingFundPop, HuanJingTowerRankDialog, HuanJingTowerRewardsPop } from './dialogs';
import { HuanJingTowerPanel } from './HuanJingTowerPanel';
import { QunXiongHuanJingPop } from './QunXiongHuanJingPop';

feature({
  windows: {
    [heroIllusions.type]: QunXiongHuanJingPop,
    [illusionRanking.type]: HuanJingTowerRankDialog,
    [illusionRewards.type]: HuanJingTowerRewardsPop,
    [illusionFund.type]: HuanJingFundPop,
  },
  pages: { HuanJingTowerPanel },
  stage: 'crystal',
});
