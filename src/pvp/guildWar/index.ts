import { feature } from '../../core/features';
import * as controls from './controls';
import { FuzhanCtrl } from './FuzhanCtrl';
import { FuzhanGamePanel } from './FuzhanGamePanel';
import { FuzhanMasterPanel } from './FuzhanMasterPanel';
import { FuzhanMizhenPanel } from './FuzhanMizhenPanel';
import { FuzhanPop } from './FuzhanPop';
import { FuzhanRewardPanel } from './FuzhanRewardPanel';
import { FuzhanStarPanel } from './FuzhanStarPanel';
import { FuzhanWorldPanel } from './FuzhanWorldPanel';
import { FuZhanTime, FuzhanProgress } from './mazeBars';
import { FuzhanKdaDialog, FuzhanResultDialog } from './results';
import { FuzhanRuleDialog, FuzhanRulePanel } from './rules';
import { ServerWarData } from './ServerWarData';

feature({
  windows: { 218: FuzhanProgress, 331: FuzhanPop, 334: FuzhanRuleDialog, 335: FuzhanResultDialog, 400: FuZhanTime, 407: FuzhanKdaDialog },
  pages: {
    FuzhanCtrl,
    FuzhanGamePanel,
    FuzhanMasterPanel,
    FuzhanMizhenPanel,
    FuzhanRewardPanel,
    FuzhanRulePanel,
    FuzhanStarPanel,
    FuzhanWorldPanel,
  },
  stores: { serverWar: ServerWarData },
  standing: { 218: { layer: 'mainLayer' }, 400: { layer: 'commonLayer' } },
  controls,
  stage: 'arena',
});
