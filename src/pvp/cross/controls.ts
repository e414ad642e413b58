import { defineControl, notif } from '../../control/defineControl';
import { gd } from '../../core/live';
import type { In } from '../../net/records';

export const KuafuControl = defineControl('KuafuControl', {
  84002: r => gd.kuafu.setListData(r),
  84006: [
    ({ state, crossCount, twoState }: In<84006>) => {
      gd.kuafu.iskuafu = state === 1;
      gd.kuafu.kuafuNum = crossCount;
      gd.kuafu.isMidKuafu = twoState === 1;
    },
    notif('kuafu', 'zone'),
  ],
  84007: r => gd.kuafu.setMidListData(r),
  84008: r => void (gd.kuafu.loginState = r),
});

export const KuafuSbkControl = defineControl('KuafuSbkControl', {
  84010: r => gd.kuafusbk.updateMapPanelInfo(r),
  84011: r => gd.kuafusbk.updateScoreRankInfo(r),
  84012: r => gd.kuafusbk.updatesbkPanelInfo(r),
});
