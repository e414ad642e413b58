import { towerResult } from '../../core/doors';
import { feature } from '../../core/features';
import { godTower, towerFund, towerRewards } from '../doors';
import * as controls from './controls';
import { GodTowerData } from './GodTowerData';
import { GodTowerDupResultPop } from './GodTowerDupResultPop';
import { GodTowerPage } from './GodTowerPage';
import { GodTowerPop } from './GodTowerPop';
import { GodTowerFundPop, GodTowerRewardsPop } from './prizes';

feature({
  windows: {
    [godTower.type]: GodTowerPop,
    [towerFund.type]: GodTowerFundPop,
    [towerRewards.type]: GodTowerRewardsPop,
    [towerResult.type]: GodTowerDupResultPop,
  },
  // Its page of teams waits for the captain.
  standing: { [godTower.type]: { endsWithMap: true }, [towerResult.type]: { endsWithMap: true, leadsOut: true } },
  pages: { GodTowerPage },
  stores: { godTower: GodTowerData },
  controls,
  stage: 'crystal',
});
