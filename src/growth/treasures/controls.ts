import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const FaqiControl = defineControl('FaqiControl', {
  123001: r => gd.faqi.setFaqiData(r),
  123003: r => gd.faqi.updateFaqiData(r),
});
