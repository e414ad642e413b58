import { feature } from '../../core/features';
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
  windows: { 515: WingPop, 692: RingZhenHunDialog, 6890: LightRingCaoDialog },
  pages: { FashionFoot, LightRingPop },
  tabs: {
    LightRingPop: { window: 560, tab: 9, name: '灵阵', hint: a => a.wingLvlUp === 1 || a.wingZengFu === 1 || a.wingHeroZengFu === 1 },
  },
});
