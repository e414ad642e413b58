import { defineControl, hint, ignored, keep, notifWith } from '../control/defineControl';
import { gd } from '../core/live';
import { E_LookOtherPlayer_From } from '../data/E_LookOtherPlayer_From';
import type { In } from '../net/records';

export const YaBiaoControl = defineControl('YaBiaoControl', {
  105002: r => gd.yabiao.updateEms(r),
  105003: r => gd.yabiao.getEmsResult(r),
  105010: r => gd.yabiao.updateRobCount(r),
});
/** Looks whose answer no window waits for. */
const { chat_menu, dfs, zbcb } = E_LookOtherPlayer_From;
const NOBODY_WAITS: readonly (number | undefined)[] = [chat_menu, dfs, zbcb];
/** How far another player's pieces were raised: comes before the record of the player. */
function seenLevels({ pomoList, refineList, zhuhunList, shenzhuList, guanzhuList, niepanList, ...raised }: In<6011>): void {
  gd.player.setotherPomoData(pomoList);
  gd.forge.setOtherRefineInfo(refineList);
  gd.forge.setOtherZhuhunData(zhuhunList);
  gd.forge.setotherShenzhuData(shenzhuList);
  gd.forge.dealOtherGuanZhuData(guanzhuList);
  gd.niepan.setOther(niepanList);
  gd.player.setOtherRaised(raised);
}
export const ChatControl = defineControl('ChatControl', {
  6001: r => gd.chat.onRecivedMsg(r),
  6002: r => gd.chat.onRecivedAnnouce(r),
  6004: r => gd.chat.removeMsg(r),
  6005: r => gd.chat.removeMsgByUid(r),
  6007: (view: In<6007>) => void (NOBODY_WAITS.includes(gd.chat.from) && gd.player.showOther(view)),
  6011: seenLevels,
  6008: [keep('chat', 'nextMsgTime')],
  6009: r => gd.chat.setPartner(r),
  6010: [keep('chat', 'partners')],
});
export const YuShouPuControl = defineControl('YuShouPuControl', { 358001: r => gd.yabiao.setYspActive(r) });

/** The rewards of the day or the week that were taken, anew. */
function pointRewards(record: In<56003>): void {
  if (!record.taskType) return;
  gd.lilian.setPointRewards(record);
  gd.angler.checkDailyOrWeekPointRewardHint();
}

/** Liveness, military rank and missions. */
export const LiLianControl = defineControl('LiLianControl', {
  56001: r => gd.lilian.initOfficialData(r),
  56003: pointRewards,
  59003: [r => gd.lilian.setJunXianInfo(r), hint('checkJunXianAngler')],
  59002: [r => gd.lilian.updateJueXian(r), hint('checkJunXianAngler')],
  56006: [r => gd.lilian.updateQnbzInfo(r), hint('checkQnbzHint')],
  56009: r => gd.lilian.updateMissionTaskData(r),
  56012: notifWith('lilian', 'turn'),
  56013: r => gd.lilian.updateDailyMissionnPlane(r),
  56016: r => gd.lilian.sendUnionsRankInfo(r),
  56017: r => gd.lilian.sendUnionWinInfo(r),
  ...ignored(59005),
});

/** Tasks. */
export const TaskControl = defineControl('TaskControl', {
  102001: r => gd.task.TaskProcessUpdate(r),
  102003: r => gd.task.setAllTaskInfo(r),
  102005: r => gd.task.dailyTaskUpdate(r),
  102007: r => gd.task.updateBossTaskInfo(r),
  102014: r => gd.task.updateRecoveryTaskInfo(r),
  102015: r => gd.task.updateShenWeiTaskInfo(r),
  102016: r => gd.task.updateChuMoTaskInfo(r),
  102018: r => gd.task.updateRecoverytimes(r),
  102019: r => gd.task.setCrystalTaskInfo(r),
  102020: r => gd.task.updateCrystalTaskInfo(r),
  ...ignored(102026),
});
