import { defineControl } from '../control/defineControl';
import { gd } from '../core/live';

export const ZanZhuControl = defineControl('ZanZhuControl', { 217003: r => gd.activity.updateZanZhu(r) });
