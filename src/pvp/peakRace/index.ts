import { feature } from '../../core/features';
import { DianfengResultAlert, KuafuReadyAlert } from './alerts';
import * as controls from './controls';
import { DianfengRwardAlert, RaceRewardPop } from './DianfengRwardAlert';
import { KuafuBetAlert } from './KuafuBetAlert';
import { KuafuSchedule } from './KuafuSchedule';
import { KuafuWzzbBehindFinal } from './KuafuWzzbBehindFinal';
import { KuafuWzzbSchedulePop } from './KuafuWzzbSchedulePop';
import { H5dfdjReadyCtrl, H5dfdjStartCtrl } from './mapPanels';
import { PeakRaceData } from './PeakRaceData';
import { KuafuWzzbEightFinal, KuafuWzzbFourFinal } from './posters';
import { WzzbPop } from './WzzbPop';

feature({
  windows: {
    332: KuafuReadyAlert,
    333: DianfengResultAlert,
    590: WzzbPop,
    728: KuafuWzzbSchedulePop,
    732: KuafuBetAlert,
    822: RaceRewardPop,
  },
  pages: {
    DianfengRwardAlert,
    KuafuSchedule,
    KuafuWzzbBehindFinal,
    KuafuWzzbEightFinal,
    KuafuWzzbFourFinal,
    H5dfdjReadyCtrl,
    H5dfdjStartCtrl,
  },
  stores: { peakRace: PeakRaceData },
  standing: { 590: { high: true }, 728: { high: true } },
  controls,
  stage: 'arena',
});
