import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const BaoshiControl = defineControl('BaoshiControl', {
  351003: r => gd.baoshi.initWearData(r),
  351004: r => gd.baoshi.changeWearData(r),
  351006: r => gd.baoshi.initOpenIngData(r),
  351007: r => gd.baoshi.changOpenIngData(r),
});
