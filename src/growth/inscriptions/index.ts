import { feature } from '../../core/features';
import { MWItemJueXing, MWItemUpgrade } from './betterInscriptions';
import * as controls from './controls';
import { EpigraphPanel, EpigraphPop } from './EpigraphPanel';
import { EpigraphSuitPanel } from './EpigraphSuitPanel';
import { MingWen, MingWenPop } from './MingWen';
import { MingWenBuyGaiLvAlert } from './MingWenBuyGaiLvAlert';
import { MingWenData } from './MingWenData';
import { MingWenQieGe } from './MingWenQieGe';
import { MingWenQieGeGetAlert } from './MingWenQieGeGetAlert';
import { MingWenRecycle } from './MingWenRecycle';
import { MingWenTuJian, MingWenTuJianPop } from './MingWenTuJian';
import { XbProtect } from './XbProtect';

feature({
  stores: { mingwen: MingWenData },
  controls,
  stage: 'library',
  windows: {
    ...{ 329: EpigraphPop, 476: MWItemJueXing, 539: MWItemUpgrade, 598: MingWenTuJianPop, 603: EpigraphSuitPanel },
    ...{ 574: MingWenPop, 712: MingWenBuyGaiLvAlert, 624: MingWenQieGe, 625: MingWenRecycle, 758: XbProtect, 836: MingWenQieGeGetAlert },
  },
  standing: { 625: { aside: true, withBag: { at: [0, -202.5], bag: [-575, -202.5], shows: 1, keeps: true } } },
  pages: { EpigraphPanel, MingWen, MingWenTuJian },
});
