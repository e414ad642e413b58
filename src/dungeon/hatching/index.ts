import { feature } from '../../core/features';
import * as controls from './controls';
import { LayEggsAddAlert } from './LayEggsAddAlert';
import { LayEggsData } from './LayEggsData';
import { LayEggsGiftAlert } from './LayEggsGiftAlert';
import { LayEggsPanel, LayEggsPop } from './LayEggsPanel';
import { LayEggsTJPanel } from './LayEggsTJPanel';
import { LayEggsWayAlert } from './LayEggsWayAlert';

feature({
  windows: { 556: LayEggsPop, 563: LayEggsAddAlert, 564: LayEggsGiftAlert, 575: LayEggsWayAlert },
  pages: { LayEggsPanel, LayEggsTJPanel },
  stores: { layeggs: LayEggsData },
  controls,
  stage: 'crystal',
});
