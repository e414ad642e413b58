import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const AntiqueControl = defineControl('AntiqueControl', { 337004: r => gd.antique.setInfo(r) });
