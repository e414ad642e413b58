import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const OnHookRobotControl = defineControl('OnHookRobotControl', {
  318002: r => gd.aiguaji.setPanelData(r),
  318004: r => gd.aiguaji.setLog(r),
});
