import { gd } from '../core/live';
import { E_LookOtherPlayer_From } from '../data/E_LookOtherPlayer_From';
import type { In } from '../net/records';
import { defineControl, hint, notif } from './defineControl';

/** Controls whose messages come with their feature: it writes their routes here. */

export const AegisControl = defineControl('AegisControl', {
  354002: r => gd.aegis.setAegisResult(r),
  354004: r => gd.aegis.setAegisSuccesstNum(r),
});
export const AsuramControl = defineControl('AsuramControl', {});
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
export const CangBaoTuControl = defineControl('CangBaoTuControl', { 71022: r => gd.cangbaotu.getReward(r) });
/** Looks whose answer no window waits for. */
const { chat_menu, dfs, zbcb } = E_LookOtherPlayer_From;
const NOBODY_WAITS: readonly (number | undefined)[] = [chat_menu, dfs, zbcb];
/** How far another player's pieces were raised: comes before the record of the player. */
function seenLevels({ pomoList, refineList, zhuhunList, shenzhuList, guanzhuList }: In<6011>): void {
  gd.player.setotherPomoData(pomoList);
  gd.forge.setOtherRefineInfo(refineList);
  gd.forge.setOtherZhuhunData(zhuhunList);
  gd.forge.setotherShenzhuData(shenzhuList);
  gd.forge.dealOtherGuanZhuData(guanzhuList);
}
export const ChatControl = defineControl('ChatControl', {
  6001: r => gd.chat.onRecivedMsg(r),
  6002: r => gd.chat.onRecivedAnnouce(r),
  6004: r => gd.chat.removeMsg(r),
  6005: r => gd.chat.removeMsgByUid(r),
  6007: (view: In<6007>) => void (NOBODY_WAITS.includes(gd.chat.from) && gd.player.showOther(view)),
  6011: seenLevels,
  6008: [r => void (gd.chat.nextMsgTime = r), notif('chat', 177)],
  6009: r => gd.chat.setPartner(r),
  6010: [r => void (gd.chat.partners = r), notif('chat', 165)],
});
export const CountControl = defineControl('CountControl', {});
export const CureControl = defineControl('CureControl', {
  344001: r => gd.cure.setReadyTime(r),
  344003: r => gd.cure.setQuickCures(r),
});
export const EmailControl = defineControl('EmailControl', {
  348001: [r => gd.email.setEmails(r), hint('checkEmailRead')],
  348002: [r => gd.email.changeState(r), hint('checkEmailRead')],
  348004: [r => gd.email.removeEmails(r), hint('checkEmailRead')],
  348005: [r => gd.email.setBaodians(r), hint('checkEmailRead')],
});
export const EquipTaskControl = defineControl('EquipTaskControl', {
  169001: r => gd.equiptask.setTasks(r),
  169002: r => gd.equiptask.updateTask(r),
});
export const FriendControl = defineControl('FriendControl', {
  349003: r => gd.friend.setList(r),
  349004: r => gd.friend.removeFrom(r),
});
export const GoalVipControl = defineControl('GoalVipControl', {
  92012: r => gd.goalVipData.initData(r),
  92014: r => gd.goalVipData.changeRewardState(r),
  92015: r => gd.goalVipData.changeGoalInfo(r),
});
export const KuafuSbkControl = defineControl('KuafuSbkControl', {
  84010: r => gd.kuafusbk.updateMapPanelInfo(r),
  84011: r => gd.kuafusbk.updateScoreRankInfo(r),
  84012: r => gd.kuafusbk.updatesbkPanelInfo(r),
});
export const OnlineControl = defineControl('OnlineControl', {});
export const PlatFormControl = defineControl('PlatFormControl', {});
export const ResolveControl = defineControl('ResolveControl', {});
export const SecondaryCodeControl = defineControl('SecondaryCodeControl', {
  359001: r => gd.secondaryCode.updateSecondaryCode(r),
  359002: r => gd.secondaryCode.checkSecondaryCode(r),
});
export const SlaveControl = defineControl('SlaveControl', { 355002: [r => void (gd.arpgInst.SlaveState = r), notif('arpgInst', 437)] });
export const SoulPetControl = defineControl('SoulPetControl', {
  46001: r => gd.soulPet.setInfo(r),
  46002: r => gd.soulPet.changeLevel(r),
});
export const TradeControl = defineControl('TradeControl', {
  356002: r => gd.trade.setInvitation(r),
  356003: r => gd.trade.setPartner(r),
  356004: r => gd.trade.setStep(r),
});
export const UpgradeControl = defineControl('UpgradeControl', {});
export const YuShouPuControl = defineControl('YuShouPuControl', { 358001: r => gd.yabiao.setYspActive(r) });
export const ZhuZaiEquipControl = defineControl('ZhuZaiEquipControl', {
  13073: r => gd.player.setZhuZaiEquipInfo(r),
  13074: r => gd.player.updateZhuZaiEquipInfo(r),
});
