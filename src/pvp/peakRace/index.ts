import { contestHub } from '../../core/doors';
import { feature } from '../../core/features';
import { contestBet, contestSchedule, peakRaceCall, peakRaceResult, raceRewards } from '../doors';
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
    [peakRaceCall.type]: KuafuReadyAlert,
    [peakRaceResult.type]: DianfengResultAlert,
    [contestHub.type]: WzzbPop,
    [contestSchedule.type]: KuafuWzzbSchedulePop,
    [contestBet.type]: KuafuBetAlert,
    [raceRewards.type]: RaceRewardPop,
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
  standing: {
    [contestHub.type]: { endsWithMap: true },
    [contestSchedule.type]: { endsWithMap: true },
    [peakRaceResult.type]: { leadsOut: true },
  },
  controls,
  stage: 'arena',
});
