import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

/** The hero catalogue. */
export const TuLuControl = defineControl('TuLuControl', {
  234002: r => gd.tuluData.setTuluData(r),
  234004: r => gd.tuluData.updateTuluData(r),
  234006: r => gd.boss.setQunXingHasReward(r),
  234009: r => gd.tuluData.setTuLuEquipInfo(r),
  234010: r => gd.tuluData.updateTuLuEquipInfo(r),
  234012: r => gd.tuluData.updateTuLuSuitInfo(r),
});
