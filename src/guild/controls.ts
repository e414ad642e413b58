import { defineControl, hint, notif, queueHint } from '../control/defineControl';
import { gd } from '../core/live';
import { E_LookOtherPlayer_From } from '../data/E_LookOtherPlayer_From';
import type { In } from '../net/records';

export const ReputationTaskControl = defineControl('ReputationTaskControl', {
  334002: [r => gd.reputationTask.setTaskInfo(r), queueHint('checkDailyTaskHint')],
  334006: r => gd.reputationTask.setJunXianRankInfo(r),
});

export const YaBiaoControl = defineControl('YaBiaoControl', {
  105002: r => gd.yabiao.updateEms(r),
  105003: r => gd.yabiao.getEmsResult(r),
  105010: r => gd.yabiao.updateRobCount(r),
});
/** Looks whose answer no window waits for. */
const { chat_menu, dfs, zbcb } = E_LookOtherPlayer_From;
const NOBODY_WAITS: readonly (number | undefined)[] = [chat_menu, dfs, zbcb];
/** How far another player's pieces were raised: comes before the record of the player. */
function seenLevels({ pomoList, refineList, zhuhunList, shenzhuList, guanzhuList, ...raised }: In<6011>): void {
  gd.player.setotherPomoData(pomoList);
  gd.forge.setOtherRefineInfo(refineList);
  gd.forge.setOtherZhuhunData(zhuhunList);
  gd.forge.setotherShenzhuData(shenzhuList);
  gd.forge.dealOtherGuanZhuData(guanzhuList);
  gd.player.setOtherRaised(raised);
}
export const ChatControl = defineControl('ChatControl', {
  6001: r => gd.chat.onRecivedMsg(r),
  6002: r => gd.chat.onRecivedAnnouce(r),
  6004: r => gd.chat.removeMsg(r),
  6005: r => gd.chat.removeMsgByUid(r),
  6007: (view: In<6007>) => void (NOBODY_WAITS.includes(gd.chat.from) && gd.player.showOther(view)),
  6011: seenLevels,
  6008: [r => void (gd.chat.nextMsgTime = r), notif('chat', 'cleared')],
  6009: r => gd.chat.setPartner(r),
  6010: [r => void (gd.chat.partners = r), notif('chat', 'blocked')],
});
export const EmailControl = defineControl('EmailControl', {
  348001: [r => gd.email.setEmails(r), hint('checkEmailRead')],
  348002: [r => gd.email.changeState(r), hint('checkEmailRead')],
  348004: [r => gd.email.removeEmails(r), hint('checkEmailRead')],
  348005: [r => gd.email.setBaodians(r), hint('checkEmailRead')],
});
export const YuShouPuControl = defineControl('YuShouPuControl', { 358001: r => gd.yabiao.setYspActive(r) });
