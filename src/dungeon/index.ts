import { feature } from '../core/features';
import { FishData } from './FishData';
import { GodTowerData } from './GodTowerData';
import { LayEggsData } from './LayEggsData';
import { NestData } from './NestData';
import './hints';

feature({
  stores: {
    fish: FishData,
    godTower: GodTowerData,
    layeggs: LayEggsData,
    nest: NestData,
  },
});
