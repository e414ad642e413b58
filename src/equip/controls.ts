import { defineControl, hint, ignored, notifWith, queueHint } from '../control/defineControl';
import { gd } from '../core/live';

export const CompoundControl = defineControl('CompoundControl', {
  31009: r => gd.compoundData.updateCompoundAddRateData(r),
  31010: r => gd.compoundData.setCompoundAddRateData(r),
});

export const NiepanControl = defineControl('NiepanControl', {
  95002: [r => gd.niepan.setNiePanInfo(r), queueHint('checkForgeNirvanaAngler')],
  95003: [r => gd.niepan.setNiepanChangeInfo(r), queueHint('checkForgeNirvanaAngler')],
});

/** Strengthening, refining and their relatives. */
export const ForgeControl = defineControl('ForgeControl', {
  12002: [r => gd.forge.setReinForceInfo(r), hint('checkQhAngler')],
  12004: [r => gd.forge.setReinForceChange(r), hint('checkQhAngler')],
  55001: [r => gd.forge.setRefineInfo(r), hint('checkCuillian')],
  55003: [r => gd.forge.changeRefine(r), hint('checkCuillian')],
  119002: [hint('checkStarArmBuild'), notifWith('forge', 'stages')],
  119004: [hint('checkStarArmBuild'), notifWith('forge', 'disassembled')],
  12009: r => gd.forge.dealShenQiData(r),
  12011: r => gd.forge.dealGuanZhuData(r),
  57004: r => gd.fabao.updateFabaoData(r),
  12013: r => gd.forge.updateJinglianData(r),
  ...ignored(13029, 13028, 13034, 13036),
});
