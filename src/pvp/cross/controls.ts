import { defineControl, keep } from '../../control/defineControl';
import { gd } from '../../core/live';

export const KuafuControl = defineControl('KuafuControl', {
  84002: r => gd.kuafu.setListData(r),
  84006: r => gd.kuafu.setZone(r),
  84007: r => gd.kuafu.setMidListData(r),
  84008: keep('kuafu', 'loginState'),
});

export const KuafuSbkControl = defineControl('KuafuSbkControl', {
  84010: r => gd.kuafusbk.updateMapPanelInfo(r),
  84011: r => gd.kuafusbk.updateScoreRankInfo(r),
  84012: r => gd.kuafusbk.updatesbkPanelInfo(r),
});
