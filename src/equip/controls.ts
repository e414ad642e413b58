import { defineControl, hint, ignored, notifWith, queueHint } from '../control/defineControl';
import { gd } from '../core/live';

export const AntiqueControl = defineControl('AntiqueControl', { 337004: r => gd.antique.setInfo(r) });

export const CompoundControl = defineControl('CompoundControl', {
  31009: r => gd.compoundData.updateCompoundAddRateData(r),
  31010: r => gd.compoundData.setCompoundAddRateData(r),
});

export const GossipControl = defineControl('GossipControl', {
  216001: r => gd.gossip.updateInfo(r),
  216002: r => gd.gossip.updateBaGuaBag(r),
  216006: r => gd.gossip.changeBag(r),
});

export const NiepanControl = defineControl('NiepanControl', {
  95002: [r => gd.niepan.setNiePanInfo(r), queueHint('checkForgeNirvanaAngler')],
  95003: [r => gd.niepan.setNiepanChangeInfo(r), queueHint('checkForgeNirvanaAngler')],
});

export const ShenBaoControl = defineControl('ShenBaoControl', { 200002: r => gd.shenbao.updateModel(r) });

export const ShenXuanControl = defineControl('ShenXuanControl', {
  169007: r => gd.shenxuan.setShenxuanJfInfo(r),
  169009: r => gd.shenxuan.updateShenxuanJfInfo(r),
  169011: r => gd.shenxuan.setShenxuanZfInfo(r),
});

export const XiuXianControl = defineControl('XiuXianControl', { 212002: r => gd.xiuxian.onXiuXianMessageResponse(r) });

export const ThorEquipControl = defineControl('ThorEquipControl', {
  93001: r => gd.thor.setInfo(r),
  93003: r => gd.thor.updateThorEquipData(r),
  93008: r => gd.thor.setThorPuInfo(r),
  93010: r => gd.thor.updateThorPuInfo(r),
});
export const AwakeControl = defineControl('AwakeControl', {
  341001: r => gd.awake.setAwakeInfo(r),
  341002: r => gd.awake.changeAwakeInfo(r),
  341003: r => gd.awake.changeAwakeLevel(r),
});
export const BaoshiControl = defineControl('BaoshiControl', {
  351003: r => gd.baoshi.initWearData(r),
  351004: r => gd.baoshi.changeWearData(r),
  351006: r => gd.baoshi.initOpenIngData(r),
  351007: r => gd.baoshi.changOpenIngData(r),
});
export const EquipTaskControl = defineControl('EquipTaskControl', {
  169001: r => gd.equiptask.setTasks(r),
  169002: r => gd.equiptask.updateTask(r),
});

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
