import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const AegisControl = defineControl('AegisControl', {
  354002: r => gd.aegis.setAegisResult(r),
  354004: r => gd.aegis.setAegisSuccesstNum(r),
});
