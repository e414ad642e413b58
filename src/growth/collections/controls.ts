import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const TuJianControl = defineControl('TuJianControl', {
  231002: r => gd.tujian.updateTuJianData(r),
  231004: r => gd.tujian.updateSingleTuJianData(r),
});
