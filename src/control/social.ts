import { playingTimeOver } from '../core/doors';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { gd } from '../core/live';
import { GroupModel } from '../net/modules/GroupModel';
import type { In } from '../net/records';
import { defineControl, hint, ignored, notif, notifWith, openWindow } from './defineControl';

/** A record without a group means that the player has none; no record at all means nothing. */
function teamChanged(record?: In<101008>): void {
  if (!record) return;
  gd.group.myTeamUpdate(record);
  if (!record.groupBean) {
    gd.group.clearApplication();
    gd.group.tell('team');
  } else if (gd.group.fromId) {
    GroupModel.ins().send14(gd.group.fromId);
    gd.group.fromId = null;
  }
}

/** The player's group. */
export const GroupControl = defineControl('GroupControl', {
  101008: teamChanged,
  101011: r => gd.group.applyInforUpdate(r),
  101013: r => gd.group.nearTeamUpdate(r),
  101016: r => gd.group.invitationsUpdate(r),
  101018: [r => void (gd.group.nearPlayer = r), () => gd.group.tell('settings', 1)],
  101020: [r => void (gd.group.myFriend = r), () => gd.group.tell('settings', 2)],
  101022: [r => void (gd.group.unionMember = r), () => gd.group.tell('settings', 3)],
  101024: [r => gd.group.updateOtherPlayerGroupid(r), notifWith('group', 'memberMoved')],
  101026: [r => gd.group.setallteamMember(r), notifWith('group', 'memberPlaces')],
});

/** The rewards of the day or the week that were taken, anew. */
function pointRewards(record: In<56003>): void {
  if (!record.taskType) return;
  const taken: Record<number, 1> = Object.fromEntries(record.rewardDrawList.map(id => [id, 1]));
  gd.lilian[record.taskType === 1 ? 'dailyRewards' : 'weekRewards'] = taken;
  gd.lilian.tell('points');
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

/** Bounties. */
export const XuanShangControl = defineControl('XuanShangControl', {
  108001: r => gd.xuanShang.setXuanShangData(r),
  108004: r => gd.xuanShang.setMapMonsterNumber(r),
  108005: r => gd.xuanShang.setMapMonsterTime(r),
  108007: r => gd.xuanShang.setAllCsNumData(r),
  108009: r => gd.xuanShang.setshoulingtop(r),
  108012: r => gd.xuanShang.setType4BossData(r),
  108014: r => gd.xuanShang.setXuanShangGoals(r),
  108016: r => gd.xuanShang.setXuanShangBtnTime(r),
});

/** The button that tells of the limits. */
const limitsButton = (limited: In<34001>): void => GameEventCenter.dispatch(limited ? GameEvent.REMOVE_BUTTON : GameEvent.ADD_BUTTON, 9);

/** Limits on playing time and the binding of an identity. */
export const FcmControl = defineControl('FcmControl', {
  34001: [r => void (gd.fcm.statue = r), notif('fcm', 'state'), limitsButton],
  34004: [(open: In<34004>) => void (gd.fcm.fcmOpen ||= open !== 0), notif('fcm', 'state')],
  34005: r => gd.fcm.changeBindIdentityState(r),
  34006: r => void (gd.fcm.isAdult = r),
  34007: openWindow(1007),
  34008: () => playingTimeOver.open({ canClose: true }),
  ...ignored(34003),
});

/** The sign-in calendar and invitations. */
export const FuliControl = defineControl('FuliControl', {
  27001: [r => gd.fuli.setAllQiandaoInfo(r), hint('checkFuliQDAngler', true)],
  27004: notifWith('fuli', 'signInRewards'),
  109001: [r => gd.fuli.initFindData(r), hint('checkFuliRetrieve', true)],
  109003: [r => gd.fuli.changeFindData(r), hint('checkFuliRetrieve', true)],
  1025: r => gd.fuli.changeInviteCode(r),
  1027: r => gd.fuli.changeNeedInviteCode(r),
  27009: r => gd.player.changeBindSJState(r),
  27010: r => gd.player.changeSdState(r),
  27011: r => gd.player.changeSCState(r),
  ...ignored(27006),
});
