import { defineControl, openWith } from '../control/defineControl';
import { gd } from '../core/live';
import { treasureMap } from './doors';

export const AegisControl = defineControl('AegisControl', {
  354002: r => gd.aegis.setAegisResult(r),
  354004: r => gd.aegis.setAegisSuccesstNum(r),
});
export const CangBaoTuControl = defineControl('CangBaoTuControl', {
  71022: r => gd.cangbaotu.getReward(r),
  67119: openWith(treasureMap),
});
