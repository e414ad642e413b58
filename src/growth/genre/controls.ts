import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const FeiJianControl = defineControl('FeiJianControl', { 339002: r => gd.feijian.updateFjlpData(r) });
