import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { gd, uim } from '../core/live';
import { toStore } from '../core/toStore';
import { UIData } from '../core/UIData';
import { GroupModel } from '../net/modules/GroupModel';
import type { In } from '../net/records';
import { defineControl, hint, ignored, notif, notifWith, openWindow, set, to } from './defineControl';

/** A record without a group means that the player has none; no record at all means nothing. */
function teamChanged(record?: In<101008>): void {
  if (!record) return;
  gd.group.myTeamUpdate(record);
  if (!record.groupBean) {
    gd.group.clearApplication();
    gd.group.sendNotif(604);
  } else if (gd.group.fromId) {
    GroupModel.ins().send14(gd.group.fromId);
    gd.group.fromId = null;
  }
}

/** The player's group. */
export const GroupControl = defineControl('GroupControl', {
  101008: teamChanged,
  101011: to('group', 'applyInforUpdate'),
  101013: to('group', 'nearTeamUpdate'),
  101016: to('group', 'invitationsUpdate'),
  101018: [set('group', 'nearPlayer'), () => gd.group.sendNotif(605, 1)],
  101020: [set('group', 'myFriend'), () => gd.group.sendNotif(605, 2)],
  101022: [set('group', 'unionMember'), () => gd.group.sendNotif(605, 3)],
  101024: [to('group', 'updateOtherPlayerGroupid'), notifWith('group', 607)],
  101026: [to('group', 'setallteamMember'), notifWith('group', 608)],
});

/** The rewards of the day or the week that were taken, anew. */
function pointRewards(record: In<56003>): void {
  if (!record.taskType) return;
  const taken: Record<number, 1> = Object.fromEntries(record.rewardDrawList.map(id => [id, 1]));
  gd.lilian[record.taskType === 1 ? 'dailyRewards' : 'weekRewards'] = taken;
  gd.lilian.sendNotif(550);
  toStore('angler', 'checkDailyOrWeekPointRewardHint');
}

/** Liveness, military rank and missions. */
export const LiLianControl = defineControl('LiLianControl', {
  56001: to('lilian', 'initOfficialData'),
  56003: pointRewards,
  59003: [to('lilian', 'setJunXianInfo'), hint('checkJunXianAngler')],
  59002: [to('lilian', 'updateJueXian'), hint('checkJunXianAngler')],
  56006: [to('lilian', 'updateQnbzInfo'), hint('checkQnbzHint')],
  56009: to('lilian', 'updateMissionTaskData'),
  56012: notifWith('lilian', 1027),
  56013: to('lilian', 'updateDailyMissionnPlane'),
  56016: to('lilian', 'sendUnionsRankInfo'),
  56017: to('lilian', 'sendUnionWinInfo'),
  ...ignored(59005),
});

/** Tasks. */
export const TaskControl = defineControl('TaskControl', {
  102001: to('task', 'TaskProcessUpdate'),
  102003: to('task', 'setAllTaskInfo'),
  102005: to('task', 'dailyTaskUpdate'),
  102007: to('task', 'updateBossTaskInfo'),
  102014: to('task', 'updateRecoveryTaskInfo'),
  102015: to('task', 'updateShenWeiTaskInfo'),
  102016: to('task', 'updateChuMoTaskInfo'),
  102018: to('task', 'updateRecoverytimes'),
  102019: to('task', 'setCrystalTaskInfo'),
  102020: to('task', 'updateCrystalTaskInfo'),
  ...ignored(102026),
});

/** Bounties. */
export const XuanShangControl = defineControl('XuanShangControl', {
  108001: to('xuanShang', 'setXuanShangData'),
  108004: to('xuanShang', 'setMapMonsterNumber'),
  108005: to('xuanShang', 'setMapMonsterTime'),
  108007: to('xuanShang', 'setAllCsNumData'),
  108009: to('xuanShang', 'setshoulingtop'),
  108012: to('xuanShang', 'setType4BossData'),
  108014: to('xuanShang', 'setXuanShangGoals'),
  108016: to('xuanShang', 'setXuanShangBtnTime'),
});

/** The button that tells of the limits. */
const limitsButton = (limited: In<34001>): void => GameEventCenter.dispatch(limited ? GameEvent.REMOVE_BUTTON : GameEvent.ADD_BUTTON, 9);

/** Limits on playing time and the binding of an identity. */
export const FcmControl = defineControl('FcmControl', {
  34001: [set('fcm', 'statue'), notif('fcm', 189), limitsButton],
  34004: [(open: In<34004>) => void (gd.fcm.fcmOpen ||= open !== 0), notif('fcm', 189)],
  34005: to('fcm', 'changeBindIdentityState'),
  34006: set('fcm', 'isAdult'),
  34007: openWindow(1007),
  34008: () => uim.show(1007, new UIData({ canClose: true })),
  ...ignored(34003),
});

/** The sign-in calendar and invitations. */
export const FuliControl = defineControl('FuliControl', {
  27001: [to('fuli', 'setAllQiandaoInfo'), hint('checkFuliQDAngler', true)],
  27004: notifWith('fuli', 207),
  109001: [to('fuli', 'initFindData'), hint('checkFuliRetrieve', true)],
  109003: [to('fuli', 'changeFindData'), hint('checkFuliRetrieve', true)],
  1025: to('fuli', 'changeInviteCode'),
  1027: to('fuli', 'changeNeedInviteCode'),
  27009: to('player', 'changeBindSJState'),
  ...ignored(27006),
});
