import { feature } from '../../core/features';
import { contestReport, contestWindow, ladderOpponent, ladderRewards, ladderTorch } from '../doors';
import { KuafuWzzbPipeiAlert, KuafuWzzbReportAlert } from './alerts';
import { KFTiamtiTorchAlert } from './KFTiamtiTorchAlert';
import { KFTianTiPop_tt } from './KFTianTiPop_tt';
import { KuafuWzzbDialog, TianTiDialog } from './rankings';
import { TianTiData } from './TianTiData';
import { TianTiPop_tt } from './TianTiPop_tt';

feature({
  windows: {
    [ladderRewards.type]: TianTiDialog,
    [ladderOpponent.type]: KuafuWzzbPipeiAlert,
    [contestReport.type]: KuafuWzzbReportAlert,
    [ladderTorch.type]: KFTiamtiTorchAlert,
    [contestWindow.type]: KuafuWzzbDialog,
  },
  pages: { KFTianTiPop_tt, TianTiPop_tt },
  stores: { tianti: TianTiData },
  stage: 'arena',
});
