import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

/** Divine weapons. */
export const ShenbingControl = defineControl('ShenbingControl', {
  89001: r => gd.shenbing.setInfo(r),
  89004: r => gd.shenbing.changeZhan(r),
  89007: r => gd.shenbing.changeFragmen(r),
  89009: r => gd.shenbing.qianghauFragmen(r),
  89010: r => gd.shenbing.sbLimitFunc(r),
  89011: r => gd.shenbing.sbStrengInfoFunc(r),
  89014: r => gd.shenbing.changeFragmen2(r),
});
