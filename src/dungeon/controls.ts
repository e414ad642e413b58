import { defineControl } from '../control/defineControl';
import { gd } from '../core/live';
import type { In } from '../net/records';
import { towerResult } from './doors';

export const FishControl = defineControl('FishControl', {
  324002: r => gd.fish.setInfo(r),
  324006: r => gd.fish.newFishes(r),
});

export const GodTowerControl = defineControl('GodTowerControl', {
  215002: r => gd.godTower.setTowerInfo(r),
  215003: r => gd.godTower.setRankInfo(r),
  215006: ({ isSuccess, size, isSwap }: In<215006>) => isSuccess && towerResult.open({ level: size, success: true, isQuick: isSwap }),
});

export const LayEggsControl = defineControl('LayEggsControl', { 208002: r => gd.layeggs.setLayEggsInfo(r) });

export const LayEggsControlTJ = defineControl('LayEggsControlTJ', {
  76001: r => gd.layeggs.initIllustration(r),
  76003: r => gd.layeggs.updateIllustration(r),
  76005: r => void (gd.layeggs.monsterId = r),
});
