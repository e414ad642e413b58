import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const AwakeControl = defineControl('AwakeControl', {
  341001: r => gd.awake.setAwakeInfo(r),
  341002: r => gd.awake.changeAwakeInfo(r),
  341003: r => gd.awake.changeAwakeLevel(r),
});
