import { feature } from '../../core/features';
import { HuanJingFundPop, HuanJingTowerRankDialog, HuanJingTowerRewardsPop } from './dialogs';
import { HuanJingTowerPanel } from './HuanJingTowerPanel';
import { QunXiongHuanJingPop } from './QunXiongHuanJingPop';

feature({
  windows: { 413: QunXiongHuanJingPop, 416: HuanJingTowerRankDialog, 417: HuanJingTowerRewardsPop, 497: HuanJingFundPop },
  pages: { HuanJingTowerPanel },
  stage: 'crystal',
});
