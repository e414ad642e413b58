import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const ZhanChongControl = defineControl('ZhanChongControl', {
  103010: r => gd.zhanchong.setZhanChongData(r),
  103012: r => gd.zhanchong.changeBattlePet(r),
  103013: r => gd.zhanchong.mapViewChange(r),
});
