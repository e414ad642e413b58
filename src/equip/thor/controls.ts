import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const ThorEquipControl = defineControl('ThorEquipControl', {
  93001: r => gd.thor.setInfo(r),
  93003: r => gd.thor.updateThorEquipData(r),
  93008: r => gd.thor.setThorPuInfo(r),
  93010: r => gd.thor.updateThorPuInfo(r),
});
