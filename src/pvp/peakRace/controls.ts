import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

/** The peak race. */
export const PeakRaceControl = defineControl('PeakRaceControl', {
  321002: r => (gd.peakRace.isOpenAlert ? gd.peakRace.selectEnemyOpen(r) : gd.peakRace.updateInfo(r)),
  321004: r => gd.peakRace.resPeakBetting(r),
  321006: r => gd.peakRace.resPeakBattleInfo(r),
  321009: r => gd.peakRace.resPeakTimeRewardPress(r),
  321011: r => gd.peakRace.resPeakTimeReward(r),
  321013: r => gd.peakRace.resPeakSelfBettingInfo(r),
  321015: r => gd.peakRace.resPeakSelfBattleInfo(r),
  321016: r => gd.peakRace.resPeakWarReport(r),
  321018: r => gd.peakRace.resPeakSelfGroup(r),
  321019: r => gd.peakRace.resSendPlayerCrossServerCount(r),
  321021: r => gd.peakRace.resPeakWorship(r),
  321023: r => gd.peakRace.resPeakWorshipPanel(r),
});
