import { defineControl, ignored } from '../control/defineControl';
import { gd } from '../core/live';

export const DuoBaoControl = defineControl('DuoBaoControl', {
  ...ignored(50002, 50011),
  50017: r => gd.lingbao.changeInfo(r),
  50019: r => gd.lingbao.putOnEquip(r),
});

export const HuashenControl = defineControl('HuashenControl', { 214002: r => gd.huashen.setInfo(r) });
