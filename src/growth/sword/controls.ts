import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const PinTuControl = defineControl('PinTuControl', {
  329002: r => gd.pintu.changeInfo(r),
  329003: r => gd.pintu.setInfo(r),
});
