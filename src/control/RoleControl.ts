import { Capability } from '../core/Capability';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { cm, emIns, game, gd, ncm, platform, uim } from '../core/live';
import { present } from '../core/present';
import { js_gameVars, Vars } from '../core/settings';
import { toMap, toStore } from '../core/toStore';
import { UIData } from '../core/UIData';
import { load } from '../engine/resources';
import { ActivityModel } from '../net/modules/ActivityModel';
import { FabaoModel } from '../net/modules/FabaoModel';
import { RoleModel } from '../net/modules/RoleModel';
import { XuanshangModel } from '../net/modules/XuanshangModel';
import type { In } from '../net/records';
import { DateUtil } from '../util/DateUtil';
import { Html } from '../util/Html';
import { Logic } from '../util/Logic';
import { call, defineControl, hint, ignored, notif, notifWith, openWindow, set, to } from './defineControl';

declare module '../core/settings' {
  interface StartSettings {
    /** A test page. */
    zaraTest?: boolean;
  }
}

const HOME_STATE = 6;
/** Buttons of the home screen that count down for a new player. */
const COUNTDOWN_BUTTON = 100191;
const FIRST_CHARGE_BUTTON = 100196;
const FIRST_CHARGE_TIME = 1800;
/** The page of offline gains in the daily hub. */
const OFFLINE_TAB = 10;

const seconds = (): number => DateUtil.serverNow() / 1000;

/** The role's base information: from here on the client is logged in, for the first time or again. */
function baseInfo(record: In<8002>): void {
  const { serv, player } = gd;
  player.setBaseInfo(record);
  toStore('angler', 'init');
  if (Logic.checkOpenLevel(423, 0)) FabaoModel.ins().send5();
  serv.enterComp = true;
  if (record.level !== 1) toStore('angler', 'checkAllAngler');
  ActivityModel.ins().send167();
  ActivityModel.ins().send165();
  if (Capability.isNewPlayer) welcome(record.name);
  if (serv.reconnecting) {
    console.log('重连成功');
    Logic.hideAllPopup();
    GameEventCenter.dispatch(GameEvent.RECONNECTED);
  } else {
    game.changeState(HOME_STATE);
    if (!js_gameVars.zaraTest) console.log('start上报');
    reportLogin(record);
  }
  serv.reconnecting = false;
  platform.apiEnterGame(Vars.username, Vars.roleid, Math.round(seconds()));
  XuanshangModel.ins().send15();
  Vars.mergedServerid = record.sid;
}

/** Starts the offers that a new player has for a while. */
function welcome(name: string): void {
  (globalThis as { mervokInviteSend?: (name: string) => void }).mervokInviteSend?.(name);
  const shown = (id: number): boolean => !!cm.activebuttons[id] && Logic.checkCondition(cm.activebuttons[id].showCondition);
  const length = Number.parseInt(cm.global[630008]?.value ?? '', 10);
  if (shown(COUNTDOWN_BUTTON) && length > 0) {
    gd.activity.khsqLefttime = length;
    RoleModel.ins().send78(2, Math.floor(seconds()) + length);
  }
  if (shown(FIRST_CHARGE_BUTTON)) RoleModel.ins().send78(3, Math.floor(seconds()) + FIRST_CHARGE_TIME);
}

/** Tells the operator who has come. Nothing depends on the answer. */
function reportLogin({ name, level, reinLevel }: In<8002>): void {
  const query = new URLSearchParams({
    platform: Vars.qudao,
    type: 'update',
    serverid: String(Vars.serverid),
    loginname: Vars.username,
    rolename: name,
    power: String(gd.player.totalPower),
    level: String(level),
    rein: String(reinLevel),
  });
  void load(`${js_gameVars.APIlocation ?? ''}pelnapi/query_loginname.php?${query}`, 'text');
}

const tellExperience = ({ exp }: In<8003>): void => ncm.show(`${Html.str('获得 ', Logic.getCol(50))}基础经验*${exp.toNumber()}`, 0xffffff);

/** Without the own character on the map there is nobody whose level could rise. */
function newLevel(record: In<8004>): void {
  if (!emIns.firstPlayer) return;
  gd.player.setExpLevelUID(record);
  toStore('angler', 'checkAllAngler');
  platform.dataReport(4);
}

function totalPower(record: In<8011>): void {
  const power = record.toNumber();
  if (power === gd.player.totalPower) return;
  gd.player.setTotalPower(power);
  gd.player.sendNotif(1);
}

function addPet({ petId, type, master }: In<8013>): void {
  const pet = { petId, type, master };
  gd.player.petData.push(pet);
  gd.player.sendNotif(299, pet);
}

function offlineGains(record: In<8037>): void {
  gd.player.underlineinfo = { ...record, rewardList: present(record.rewardList) };
  gd.player.underlineState = record.rewardState;
  if (record.rewardList.length > 0) uim.show(604, new UIData(null, OFFLINE_TAB));
  toStore('angler', 'checkUnderLine', true);
}

function offlineGainsTaken(): void {
  const { player } = gd;
  Object.assign((player.underlineinfo ??= {} as NonNullable<typeof player.underlineinfo>), {
    offSummaryTime: 0,
    rewardState: 1,
    rewardList: [],
    recycleCount: 0,
  });
  player.underlineState = 1;
  toStore('angler', 'checkUnderLine', true);
  player.sendNotif(67);
  uim.hide(526);
}

/** One trial: it takes the place of its earlier record. */
function trial(record?: In<309003>): void {
  if (!record) return;
  const { trialInfo } = gd.player;
  const at = trialInfo.findIndex(one => one.cfgId === record.cfgId);
  trialInfo[at < 0 ? trialInfo.length : at] = record;
  toStore('angler', 'checkTrialHint');
  gd.player.sendNotif(1001, record);
}

/** The role, its privileges and small records that are kept with it. */
export const RoleControl = defineControl('RoleControl', {
  8001: to('player', 'attributeChange'),
  8002: baseInfo,
  8003: [to('player', 'setExp'), tellExperience],
  8004: newLevel,
  8005: [({ type, leftCount }: In<8005>) => void (gd.player.luckatrb[type] = leftCount), notif('player', 287)],
  8007: [to('player', 'updateReinInfo'), hint('checkRoleReinLevelUp')],
  8011: totalPower,
  8012: set('player', 'petData'),
  8013: addPet,
  8024: to('player', 'changeRoleSettingInfo'),
  8025: to('player', 'setRoleSettingInfo'),
  8033: to('player', 'sethandyKeys'),
  8036: [set('player', 'reinLzNum'), notif('player', 104)],
  8037: offlineGains,
  8039: offlineGainsTaken,
  8040: openWindow(604, 2, 0),
  8041: [set('player', 'sex'), notif('player', 68), notif('player', 58)],
  8042: notifWith('player', 70),
  8045: to('player', 'setKillPanelXY'),
  8047: to('player', 'setShenlong'),
  8050: [set('player', 'expPopAll'), notif('player', 72)],
  8054: to('player', 'updateChangeCareerInfo'),
  8055: () => toMap('checkPetAttractTime'),
  8059: to('xunhang', 'updateState'),
  8060: to('player', 'setDoubleKill'),
  8062: [set('player', 'freeGiftState'), notifWith('player', 1004)],
  8064: [to('player', 'initXingXiuData'), notifWith('player', 1016)],
  8066: to('player', 'showAdvanceState'),
  8068: to('player', 'updateXLReinInfo'),
  8070: to('player', 'updateZhaPianTime'),
  8071: to('player', 'setSealValue'),
  8072: to('player', 'setWorldReinLevel'),
  8074: to('player', 'setItemSetting'),
  8075: to('player', 'setHistoryAttribute'),
  8076: to('player', 'setSYFYInfo'),
  8077: to('player', 'setTimeRewardData'),
  8079: to('player', 'setRecordMsg'),
  8080: notifWith('player', 71),
  8081: to('player', 'updateDuJieInfo'),
  8085: to('player', 'updateJiFen'),
  8086: to('player', 'UpdateFlagItemUseList'),
  8087: to('player', 'updateSpecMonsterDies'),
  8092: to('player', 'updateMonsterSummonCount'),
  8093: to('player', 'updateMingGeInfo'),
  8099: to('player', 'updateStoryLineInfo'),
  8100: to('player', 'updateTunShiInfo'),
  8103: to('player', 'updateHonorCount'),
  8105: to('player', 'updateEquipGrowInfo'),
  8107: [set('player', 'advanceRewArr'), notif('player', 1251), hint('checkAdvanceHint')],
  26008: to('player', 'updateWorldRank'),
  26009: to('player', 'updateSingleWorldRank'),
  28001: to('player', 'initTQData'),
  28003: to('player', 'changeTQData'),
  28005: to('player', 'changeVipInfo'),
  28006: to('player', 'setVipInfo'),
  28011: openWindow(785),
  28071: to('player', 'setClearPunishmentTime'),
  81006: to('lianhunEq', 'updateLianHunEquip'),
  205002: [to('player', 'updateIconBox'), notif('player', 944), notif('angler', 151)],
  309001: [set('player', 'trialInfo'), hint('checkTrialHint')],
  309003: trial,
  322002: to('player', 'updateChanShiData'),
  328002: to('player', 'updateShenYinInfo'),
  331002: [set('player', 'resGameClubInfoMessage'), call('player', 'updateGameClubTaskState')],
  331005: [set('player', 'GameClubTask'), call('player', 'updateGameClubTaskState')],
  333002: to('player', 'changeGuanZhuUp'),
  333003: to('player', 'setGuanZhuUp'),
  ...ignored(8010, 8022, 8058, 28007, 28008, 28010, 81007),
});
