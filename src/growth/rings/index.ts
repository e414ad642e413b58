import { furnace, lightRing } from '../../core/doors';
import { feature } from '../../core/features';
import { ringAndFootprints, ringBoost } from '../doors';
import * as controls from './controls';
import { LightRingCaoDialog, RingZhenHunDialog } from './dialogs';
import { FootData } from './FootData';
import { FashionFoot, LightRingPop } from './pages';
import { WingData } from './WingData';
import { WingPop } from './WingPop';

feature({
  stores: { foot: FootData, wing: WingData },
  controls,
  stage: 'crystal',
  windows: { [ringAndFootprints.type]: WingPop, [ringBoost.type]: RingZhenHunDialog, [lightRing.type]: LightRingCaoDialog },
  pages: { FashionFoot, LightRingPop },
  tabs: {
    LightRingPop: {
      window: furnace.type,
      tab: 9,
      name: '灵阵',
      hint: a => a.wingLvlUp === 1 || a.wingZengFu === 1 || a.wingHeroZengFu === 1,
    },
  },
});
