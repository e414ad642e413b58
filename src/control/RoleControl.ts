import { number, setting } from '../config/setting';
import { Capability } from '../core/Capability';
import { currentMap } from '../core/currentMap';
import { daily, friendsHub, membershipOver } from '../core/doors';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { cm, emIns, game, gd, ncm, platform, uim } from '../core/live';
import { js_gameVars, Vars } from '../core/settings';
import { guarded } from '../engine/clock';
import { load } from '../engine/resources';
import { FabaoModel } from '../net/modules/FabaoModel';
import { MapModel } from '../net/modules/MapModel';
import { RoleModel } from '../net/modules/RoleModel';
import { XuanshangModel } from '../net/modules/XuanshangModel';
import type { In } from '../net/records';
import { DateUtil } from '../util/DateUtil';
import { gainVerb } from '../util/itemLines';
import { Logic } from '../util/Logic';
import { defineControl, hint, ignored, keep, notif, notifWith } from './defineControl';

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
  const entered = serv.enterComp;
  // Whatever fails here, the home screen has to come.
  const tryTo = (run: () => unknown): void => guarded('a step of the login', () => void run());
  tryTo(() => player.setBaseInfo(record));
  tryTo(() => gd.bag.checkHuiShouChangeSet());
  tryTo(() => player.countLevelGoals());
  player.onArrival = undefined; // this is the level of now
  tryTo(() => gd.angler.init());
  tryTo(() => Logic.checkOpenLevel(423, 0) && FabaoModel.ins().send5());
  serv.enterComp = true;
  tryTo(() => record.level !== 1 && gd.angler.checkAllAngler());
  tryTo(() => Capability.isNewPlayer && welcome(record.name));
  if (serv.reconnecting && entered) {
    console.log('重连成功');
    Logic.hideAllPopup(true);
    // The zone may have let the role onto its next map, and the answer was lost with the line.
    if (gd.map.isOnTheWay) MapModel.ins().send12();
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

/** How many seconds a new player has the offer of button 100191; none while it is empty. */
const countdown = setting(630008, number());
/** Starts the offers that a new player has for a while. */
function welcome(name: string): void {
  (globalThis as { mervokInviteSend?: (name: string) => void }).mervokInviteSend?.(name);
  const shown = (id: number): boolean => !!cm.activebuttons[id] && Logic.checkCondition(cm.activebuttons[id].showCondition);
  if (shown(COUNTDOWN_BUTTON) && countdown() > 0) {
    gd.activity.startCountdown(countdown());
    RoleModel.ins().send78(2, Math.floor(seconds()) + countdown());
  }
  if (shown(FIRST_CHARGE_BUTTON)) RoleModel.ins().send78(3, Math.floor(seconds()) + FIRST_CHARGE_TIME);
}

/** Tells the operator who has come. Nothing depends on the answer. */
function reportLogin({ name, level, reinLevel }: In<8002>): void {
  const fields = {
    platform: Vars.qudao,
    type: 'update',
    serverid: String(Vars.serverid),
    loginname: Vars.username,
    rolename: name,
    power: String(gd.player.totalPower),
    level: String(level),
    rein: String(reinLevel),
  };
  const query = Object.entries(fields).map(([field, value]) => `${field}=${encodeURIComponent(value)}`);
  void load(`${js_gameVars.APIlocation ?? ''}pelnapi/query_loginname.php?${query.join('&')}`, 'text');
}

const tellExperience = ({ exp }: In<8003>): void => ncm.show(`${gainVerb()}基础经验*${exp.toNumber()}`, 0xffffff);

/** Between two maps there is nobody whose level could rise: it does so on the next one. */
function newLevel(record: In<8004>): void {
  if (!emIns.firstPlayer) {
    gd.player.onArrival = () => newLevel(record);
    return;
  }
  gd.player.setExpLevelUID(record);
  gd.angler.checkAllAngler();
  platform.dataReport(4);
}

function totalPower(record: In<8011>): void {
  const power = record.toNumber();
  if (power !== gd.player.totalPower) gd.player.setTotalPower(power);
}

function offlineGains(record: In<8037>): void {
  gd.player.setOfflineGains(record);
  if (record.rewardList.length > 0) daily.open(null, OFFLINE_TAB);
  gd.angler.checkUnderLine(true);
}

function offlineGainsTaken(): void {
  gd.player.offlineGainsTaken();
  gd.angler.checkUnderLine(true);
  friendsHub.close();
}

/** One trial: it takes the place of its earlier record. */
function trial(record?: In<309003>): void {
  if (!record) return;
  gd.player.setTrial(record);
  gd.angler.checkTrialHint();
}

/** The role, its privileges and small records that are kept with it. */
export const RoleControl = defineControl('RoleControl', {
  1013: r => gd.player.changeRoleName(r),
  1038: notifWith('player', 'answerer'),
  8110: r => gd.player.getExpBuff(r),
  22001: r => gd.hero.setInfo(r),
  22004: r => gd.hero.updateFightstate(r),
  22007: r => gd.hero.updateMsstate(r),
  22009: r => gd.hero.setTotalPower(r.toNumber()),
  22010: r => gd.hero.attributeChange(r),
  22011: r => gd.hero.setExpLevelUID(r),
  22012: r => gd.hero.updateReinInfo(r),
  22013: r => gd.hero.setGodXuanEquipInfo(r),
  22014: r => gd.hero.changeGodXuanEquip(r),
  22015: r => gd.hero.updateEquipAnger(r),
  8001: r => gd.player.attributeChange(r),
  8002: baseInfo,
  8003: [r => gd.player.setExp(r), tellExperience],
  8004: newLevel,
  8005: r => gd.player.setLuck(r),
  8007: [r => gd.player.updateReinInfo(r), hint('checkRoleReinLevelUp')],
  8011: totalPower,
  8012: r => gd.player.setPets(r),
  8013: r => gd.player.addPet(r),
  8024: r => gd.player.changeRoleSettingInfo(r),
  8025: r => gd.player.setRoleSettingInfo(r),
  8033: r => gd.player.sethandyKeys(r),
  8036: [keep('player', 'reinLzNum')],
  8037: offlineGains,
  8039: offlineGainsTaken,
  8040: () => daily.open(null, 2),
  8041: [keep('player', 'sex'), notif('player', 'awakening')],
  8042: notifWith('player', 'rebirthResult'),
  8045: r => gd.player.setKillPanelXY(r),
  8047: r => gd.player.setShenlong(r),
  8050: [keep('player', 'expPopAll')],
  8054: r => gd.player.updateChangeCareerInfo(r),
  8055: () => currentMap()?.checkPetAttractTime(),
  8059: () => gd.xunhang.updateState(),
  8060: r => gd.player.setDoubleKill(r),
  8062: [keep('player', 'freeGiftState')],
  8064: [r => gd.player.initXingXiuData(r), notifWith('player', 'constellationRanks')],
  8066: r => gd.player.showAdvanceState(r),
  8068: r => gd.player.updateXLReinInfo(r),
  8070: r => gd.player.updateZhaPianTime(r),
  8071: r => gd.player.setSealValue(r),
  8072: r => gd.player.setWorldReinLevel(r),
  8074: r => gd.player.setItemSetting(r),
  8075: r => gd.player.setHistoryAttribute(r),
  8076: r => gd.player.setSYFYInfo(r),
  8077: r => gd.player.setTimeRewardData(r),
  8079: r => gd.player.setRecordMsg(r),
  8080: notifWith('player', 'tribulationResult'),
  8081: r => gd.player.updateDuJieInfo(r),
  8085: r => gd.player.updateJiFen(r),
  8086: r => gd.player.UpdateFlagItemUseList(r),
  8087: r => gd.player.updateSpecMonsterDies(r),
  8092: r => gd.player.updateMonsterSummonCount(r),
  8099: r => gd.player.updateStoryLineInfo(r),
  8100: r => gd.player.updateTunShiInfo(r),
  8103: r => gd.player.updateHonorCount(r),
  8105: r => gd.player.updateEquipGrowInfo(r),
  8107: [keep('player', 'advanceRewArr'), hint('checkAdvanceHint')],
  26008: r => gd.player.updateWorldRank(r),
  26009: r => gd.player.updateSingleWorldRank(r),
  28001: r => gd.player.initTQData(r),
  28003: r => gd.player.changeTQData(r),
  28005: r => gd.player.changeVipInfo(r),
  28006: r => gd.player.setVipInfo(r),
  28011: () => uim.offer(membershipOver, () => membershipOver.open()),
  28071: r => gd.player.setClearPunishmentTime(r),
  81008: r => gd.lianhunEq.setLianHunEquip(r),
  81006: r => gd.lianhunEq.updateLianHunEquip(r),
  205002: [r => gd.player.updateIconBox(r), notif('player', 'buttonBox'), notif('angler', 'hints')],
  309001: [r => gd.player.setTrials(r), hint('checkTrialHint')],
  309003: trial,
  322002: r => gd.player.updateChanShiData(r),
  328002: r => gd.player.updateShenYinInfo(r),
  331002: [keep('player', 'resGameClubInfoMessage'), () => gd.player.updateGameClubTaskState()],
  331005: [keep('player', 'GameClubTask'), () => gd.player.updateGameClubTaskState()],
  333002: r => gd.player.changeGuanZhuUp(r),
  333003: r => gd.player.setGuanZhuUp(r),
  ...ignored(8010, 8022, 8058, 28007, 28008, 28010, 81007),
});
