import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const XiuXianControl = defineControl('XiuXianControl', { 212002: r => gd.xiuxian.onXiuXianMessageResponse(r) });
