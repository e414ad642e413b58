import { feature } from '../../core/features';
import { eggGoals, eggWays, hatchery, moreEggs } from '../doors';
import * as controls from './controls';
import { LayEggsAddAlert } from './LayEggsAddAlert';
import { LayEggsData } from './LayEggsData';
import { LayEggsGiftAlert } from './LayEggsGiftAlert';
import { LayEggsPanel, LayEggsPop } from './LayEggsPanel';
import { LayEggsTJPanel } from './LayEggsTJPanel';
import { LayEggsWayAlert } from './LayEggsWayAlert';

feature({
  windows: {
    [hatchery.type]: LayEggsPop,
    [moreEggs.type]: LayEggsAddAlert,
    [eggGoals.type]: LayEggsGiftAlert,
    [eggWays.type]: LayEggsWayAlert,
  },
  pages: { LayEggsPanel, LayEggsTJPanel },
  stores: { layeggs: LayEggsData },
  controls,
  stage: 'crystal',
});
