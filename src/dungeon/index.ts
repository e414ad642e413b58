import { feature } from '../core/features';
import { BloodMainView } from './blood/BloodMainView';
import { FishData } from './FishData';
import { GodTowerData } from './GodTowerData';
import { hudPages, hudWindows } from './hud';
import { LayEggsData } from './LayEggsData';
import { MapPanel } from './maps/MapPanel';
import { NestData } from './NestData';
import { results } from './results';
import { GodTowerDupResultPop } from './tower/GodTowerDupResultPop';
import { GodTowerPage } from './tower/GodTowerPage';
import { GodTowerPop } from './tower/GodTowerPop';
import { GodTowerFundPop, GodTowerRewardsPop } from './tower/prizes';
import './hints';

feature({
  windows: {
    199: BloodMainView,
    547: MapPanel,
    ...results,
    ...hudWindows,
    528: GodTowerPop,
    697: GodTowerFundPop,
    706: GodTowerRewardsPop,
    801: GodTowerDupResultPop,
  },
  pages: { ...hudPages, GodTowerPage },
  stores: {
    fish: FishData,
    godTower: GodTowerData,
    layeggs: LayEggsData,
    nest: NestData,
  },
});
