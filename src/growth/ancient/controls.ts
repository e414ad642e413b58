import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const MiBaoControl = defineControl('MiBaoControl', {
  222001: r => gd.miBao.updateDate(r),
  222002: r => gd.miBao.updateSingleDate(r),
});
