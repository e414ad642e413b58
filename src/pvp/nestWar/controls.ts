import { defineControl, notif, openWith } from '../../control/defineControl';
import { robberyResult } from '../../core/doors';
import { gd } from '../../core/live';

/** The war for the nests. */
export const MoChaoControl = defineControl('MoChaoControl', {
  327002: r => gd.mochao.setMoChaoInfo(r),
  327004: r => gd.mochao.updateMoChaoState(r),
  327006: r => gd.mochao.updateRoleMoChaoInfo(r),
  327007: r => gd.mochao.mochaoCreateSuccess(r),
  327009: r => gd.mochao.setMoChaoRecored(r),
  327010: openWith(robberyResult),
  327012: r => gd.mochao.updateMoChaoJiFen(r),
  327014: r => gd.mochao.updateMoChaoUnionRank(r),
  327015: notif('mochao', 'hints'),
});
