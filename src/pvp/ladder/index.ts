import { feature } from '../../core/features';
import { KuafuWzzbPipeiAlert, KuafuWzzbReportAlert } from './alerts';
import { KFTiamtiTorchAlert } from './KFTiamtiTorchAlert';
import { KFTianTiPop_tt } from './KFTianTiPop_tt';
import { KuafuWzzbDialog, TianTiDialog } from './rankings';
import { TianTiData } from './TianTiData';
import { TianTiPop_tt } from './TianTiPop_tt';

feature({
  windows: { 607: TianTiDialog, 756: KuafuWzzbPipeiAlert, 759: KuafuWzzbReportAlert, 811: KFTiamtiTorchAlert, 837: KuafuWzzbDialog },
  pages: { KFTianTiPop_tt, TianTiPop_tt },
  stores: { tianti: TianTiData },
  stage: 'arena',
});
