import { feature } from '../core/features';
import { BloodMainView } from './blood/BloodMainView';
import { FishData } from './FishData';
import { GodTowerData } from './GodTowerData';
import { hudPages } from './hud';
import { LayEggsData } from './LayEggsData';
import { MapPanel } from './maps/MapPanel';
import { NestData } from './NestData';
import { results } from './results';
import './hints';

feature({
  windows: {
    199: BloodMainView,
    547: MapPanel,
    ...results,
  },
  pages: hudPages,
  stores: {
    fish: FishData,
    godTower: GodTowerData,
    layeggs: LayEggsData,
    nest: NestData,
  },
});
