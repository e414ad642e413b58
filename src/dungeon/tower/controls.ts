import { defineControl } from '../../control/defineControl';
import { towerResult } from '../../core/doors';
import { gd } from '../../core/live';
import type { In } from '../../net/records';

export const GodTowerControl = defineControl('GodTowerControl', {
  215002: r => gd.godTower.setTowerInfo(r),
  215003: r => gd.godTower.setRankInfo(r),
  215006: ({ isSuccess, size, isSwap }: In<215006>) => isSuccess && towerResult.open({ level: size, success: true, isQuick: isSwap }),
});
