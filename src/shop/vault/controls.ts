import { defineControl, keep } from '../../control/defineControl';
import { gd } from '../../core/live';

export const JuBaoControl = defineControl('JuBaoControl', { 218003: r => gd.jubao.updateInfo(r) });

export const ShangGuControl = defineControl('ShangGuControl', {
  316001: r => gd.shanggu.updateInfo(r),
  316004: keep('shanggu', 'shangGuWaBaoNum'),
});
