import { defineControl, keep } from '../../control/defineControl';
import { gd } from '../../core/live';

export const LayEggsControl = defineControl('LayEggsControl', { 208002: r => gd.layeggs.setLayEggsInfo(r) });

export const LayEggsControlTJ = defineControl('LayEggsControlTJ', {
  76001: r => gd.layeggs.initIllustration(r),
  76003: r => gd.layeggs.updateIllustration(r),
  76005: keep('layeggs', 'monsterId'),
});
