import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const ShenBaoControl = defineControl('ShenBaoControl', { 200002: r => gd.shenbao.updateModel(r) });
