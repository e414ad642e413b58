import { feature } from '../../core/features';
import * as controls from './controls';
import { GodTowerData } from './GodTowerData';
import { GodTowerDupResultPop } from './GodTowerDupResultPop';
import { GodTowerPage } from './GodTowerPage';
import { GodTowerPop } from './GodTowerPop';
import { GodTowerFundPop, GodTowerRewardsPop } from './prizes';

feature({
  windows: { 528: GodTowerPop, 697: GodTowerFundPop, 706: GodTowerRewardsPop, 801: GodTowerDupResultPop },
  pages: { GodTowerPage },
  stores: { godTower: GodTowerData },
  controls,
  stage: 'crystal',
});
