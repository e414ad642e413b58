import { defineControl, queueHint } from '../../control/defineControl';
import { gd } from '../../core/live';

/** Inscriptions. */
export const MingWenControl = defineControl('MingWenControl', {
  182004: r => gd.mingwen.updateResult(r),
  182005: r => gd.mingwen.updateQieGeReslt(r),
  182006: r => gd.mingwen.setChance(r),
  213003: [r => gd.mingwen.updateEpigraphData(r), queueHint('checkNewMingwenHit')],
  213004: [r => gd.mingwen.setEpigraphData(r.newMingWenBeans), queueHint('checkNewMingwenHit')],
});
