import { question } from '../core/Answer';
import { currentMap } from '../core/currentMap';
import { fightResult, forbiddenBossPrompt, guildFightResult, nestWar, trialFailed, trialResult } from '../core/doors';
import { cm, gd, ncm, objectCreator } from '../core/live';
import { DuplicateModel } from '../net/modules/DuplicateModel';
import type { In } from '../net/records';
import { Html } from '../util/Html';
import { getCol } from '../util/logic/colours';
import { hint, ignored, keep, notif, notifWith, openWith, type Routes } from './defineControl';

const mapClass = (mapId: number = gd.map.curMapId): number => cm.map[mapId]?.cls ?? 0;

const gathered = (kind: In<67042>): void => ncm.err(Html.str(kind === 2 ? '你搜索了一次尸体' : '采集完成', getCol(83)));

/** What a map or instance paid: a window with the items, or word to its panel. */
function settleReward(record: In<73001>): void {
  console.log('副本奖励结算');
  const items = (record.itemBean ?? []).length > 0;
  if (items) fightResult.open(record, mapClass());
  gd.arpgInst.settle(!items && mapClass() === 50 ? undefined : cm.mapPlay[gd.map.curMapId]?.mapType || 1);
}

function instanceReward(record: In<71012>): void {
  const mapId = cm.duplicate[record.duplicateId]?.mapId;
  if (mapId !== undefined) fightResult.open(record, mapClass(mapId), record.success ? 1 : 0);
}

/** The own attack mode. A new one is also told in the chat. */
function attackMode(mode: In<67030>): void {
  const { arpgInst } = gd;
  if (mode !== arpgInst.fightModel) {
    const name = gd.arpgInst.getFightModelStr(mode);
    gd.chat.onRecivedAnnouce2({ content: `[攻击模式:${name}]`, type: 10 });
  }
  arpgInst.setFightMode(mode);
  currentMap()?.updateFightMode();
}

function instanceBegins({ cfgId, createTime, instnceId }: In<71001>): void {
  gd.arpgInst.setRun(cfgId, createTime.toNumber(), instnceId);
  nestWar.close();
  currentMap()?.beginInstance();
  gd.arpgInst.begun();
}

/** Some kinds of instances have a result of their own. */
function instanceEnds({ sucess }: In<71005>): void {
  gd.arpgInst.endRun(sucess);
  const kind = cm.duplicate[gd.arpgInst.cfgId ?? 0]?.duplicateType;
  if (kind === 69) gd.godTower.setDupWin(sucess === 1);
  if (kind === 80 && sucess === 0) trialFailed.open();
  if (kind === 82) gd.mochao.showBossDupResult(sucess === 1);
}

function bossInstance(record: In<71009>): void {
  const kind = cm.duplicate[record.duplicateId]?.duplicateType;
  if (kind === 8) gd.boss.setSamsaraData(record);
  if (kind === 9) gd.boss.setWorldBossData(record);
}

/** When the zone invites a player into an instance. */
const invite = question<[map: string]>(118);
function askToEnter(duplicateId: In<71030>): void {
  const map = cm.map[cm.duplicate[duplicateId]?.mapId ?? 0];
  if (map) invite(() => DuplicateModel.ins().send2(duplicateId), map.name);
}

function remindOfBoss(record: In<73034>): void {
  const wanted = gd.map.config?.convene === 1 && gd.boss.isbossRemin && gd.arpgInst.checkMonsterRemind(record);
  if (wanted) forbiddenBossPrompt.open(record, gd.boss.Play_Arpg);
}

function trainingRoom({ mapId, timeStamp }: In<73043>): void {
  if (mapId !== gd.map.curMapId) return;
  gd.player.setTrainingEnd(timeStamp);
  currentMap()?.showTrainRoomTime();
}

/** What is applied at once while a map is there, and dropped without one. */
export const onMapRoutes: Routes = {
  67027: r => currentMap()?.updateFashion(r),
  67077: r => currentMap()?.updateshowFashion(r),
  67078: r => currentMap()?.updateFashenModel(r),
  67079: r => currentMap()?.updateFashenDefModel(r),
  67080: r => currentMap()?.updateHuashenModel(r),
  67032: r => currentMap()?.updateAttr(r),
  67028: r => currentMap()?.updateJunXian(r),
  67024: r => currentMap()?.updateUnion(r),
  67038: r => currentMap()?.updateAsuram(r),
  67015: (drop: In<67015>) => currentMap()?.addDrop(objectCreator.createDrop(drop)),
  67014: r => currentMap()?.relive(r),
  67016: r => currentMap()?.updateEquip(r),
  67023: r => currentMap()?.updateLight(r),
  67039: r => gd.yabiao.updateEmsState(r),
  67040: [r => gd.map.setTombs(r), r => currentMap()?.checkNpc(r), notifWith('player', 'summoned')],
  67043: r => gd.arpgInst.setMiningInfo(r),
  67042: [gathered, () => gd.arpgInst.gathered()],
  67056: [() => ncm.err('采集失败'), () => gd.arpgInst.stopMinig()],
  67045: [keep('arpgInst', 'treasurePoint')],
  67048: r => gd.arpgInst.setDigEnd(r),
  35001: [keep('arpgInst', 'lsTreasureOwner')],
  35002: [keep('arpgInst', 'lsJifen')],
  35004: notifWith('arpgInst', 'escortEnd'),
  35005: keep('arpgInst', 'receivedId'),
  35007: [keep('arpgInst', 'receivedId')],
  67049: r => currentMap()?.updateChuanshuo(r),
  46003: r => currentMap()?.updateSoulPetSay(r),
  67058: r => currentMap()?.updatePlayerSex(r),
  67062: r => currentMap()?.addEffDrop(r),
  67063: r => currentMap()?.updatePlayerInvisibale(r),
  67068: r => currentMap()?.updatePlayerPunishment(r),
  67070: r => gd.map.attract(r),
  26002: r => currentMap()?.updateNpcNameByRank(r),
  200003: r => currentMap()?.updateDouqiLv(r),
  67081: r => currentMap()?.updateHorseState(r),
  67100: r => currentMap()?.updateHenShinModel(r),
};

/** What is applied at once in any case. */
export const alwaysRoutes: Routes = {
  67026: r => gd.arpgInst.reliveHandle(r),
  67050: r => gd.boss.updateKuafuyjInfo(r),
  67051: r => gd.boss.updateKuafuyjNum(r),
  67052: r => gd.boss.getKuafuyjInfo(r.monsters),
  67022: r => gd.arpgInst.setOwner(r),
  67094: r => gd.arpgInst.setOwnerList(r),
  67102: r => gd.arpgInst.setVOTBOwner(r),
  67057: r => gd.arpgInst.setMapSkill(r),
  67059: r => currentMap()?.updatePlayerAssistInfo(r),
  67064: r => gd.arpgInst.setDigCrystal(r),
  67065: r => gd.arpgInst.setDigCrystalLeftCount(r),
  67066: r => gd.arpgInst.updatePlayerDigCrystal(r),
  67072: r => currentMap()?.updateMonsterPickState(r),
  67075: r => gd.arpgInst.setComMapMonsterTime(r),
  73001: settleReward,
  67030: attackMode,
  73013: r => gd.inst.markUses(r),
  73031: r => gd.arpgInst.setHurtBossRank(r),
  73044: notifWith('arpgInst', 'shout'),
  71001: instanceBegins,
  71007: keep('arpgInst', 'playerMonsterArr'),
  71005: instanceEnds,
  71006: r => gd.arpgInst.updatePlayerAndMonsterBlood(r),
  71009: bossInstance,
  71010: notifWith('arpgInst', 'countdown'),
  71013: r => gd.cangbaotu.getDugBookInfo(r),
  71014: r => gd.cangbaotu.changeDugBook(r),
  71021: r => gd.cangbaotu.getCbtBossState(r),
  71015: r => gd.arpgInst.getNMGZInfo(r),
  71016: r => gd.arpgInst.getNMGZReward(r),
  71018: r => gd.arpgInst.getNMGZBossState(r),
  71019: r => gd.arpgInst.getYMSYInfo(r),
  71020: r => gd.arpgInst.getYMSYBossState(r),
  71023: [keep('arpgInst', 'mosterSum')],
  71012: instanceReward,
  71026: [keep('arpgInst', 'ymsyRewardState')],
  71030: askToEnter,
  71031: notifWith('arpgInst', 'prize'),
  73028: r => gd.boss.setDoubled(r),
  71039: r => gd.boss.setCalls(r),
  71038: r => gd.boss.setCalls(r),
  71043: [r => gd.boss.setPersonalBossData(r), hint('checkPersonalBossHint')],
  71061: r => gd.boss.setDuplicateCount(r),
  71045: r => gd.boss.updateDuplicateCount(r),
  71046: r => gd.boss.setFairylandBossDic(r),
  73033: r => gd.setting.updateChuangShiRemind(r),
  73034: remindOfBoss,
  73040: r => gd.arpgInst.getGuwuTime(r),
  73041: r => gd.arpgInst.setGuwuAllCount(r),
  73043: trainingRoom,
  73042: [keep('arpgInst', 'mapPlayRemainTime'), notif('arpgInst', 'time')],
  170001: [keep('arpgInst', 'dreamlandTime'), notif('arpgInst', 'time')],
  71051: r => gd.boss.setMaterialBosses(r),
  71053: openWith(trialResult),
  71059: notifWith('arpgInst', 'mined'),
  71060: [keep('arpgInst', 'pkStartTime')],
  71057: [keep('arpgInst', 'fmpkRankInfo')],
  71056: [r => gd.arpgInst.updateZombieHunter(r), () => currentMap()?.updateOwner()],
  71074: r => gd.arpgInst.showZombieHunterResult(r),
  71064: [r => gd.arpgInst.updateCrownFallInfo(r), () => currentMap()?.updateOwner()],
  67071: r => gd.arpgInst.bossRecovers(r),
  67083: r => gd.arpgInst.goSerPoint(r),
  191001: r => gd.arpgInst.updateGangFightingUnionRankInfo(r),
  191004: r => gd.arpgInst.updateGangFightingMyInitData(r),
  191002: r => gd.arpgInst.updateGangFightingWNFCOwner(r),
  191003: r => gd.arpgInst.updateGangFightingMyScore(r),
  191006: r => gd.arpgInst.updateGangFightingRewardInfo(r),
  191007: openWith(guildFightResult),
  191008: r => gd.arpgInst.updateGangFightingBuffInfo(r),
  191009: r => gd.arpgInst.updateGangFightingBuffPlayerPosInfo(r),
  67085: r => gd.map.updateChuanSongCd(r),
  73046: notifWith('arpgInst', 'invasionRewards'),
  71078: r => gd.arpgInst.updateDevildomRelics(r),
  71077: r => gd.arpgInst.updateDevildomRelicsBossRelive(r),
  71080: r => gd.arpgInst.showSweepDevildomRelicsReward(r),
  67087: r => gd.arpgInst.setHunShouRuQinMap(r),
  73047: r => gd.arpgInst.updateSKLFAllMonsterData(r),
  73048: r => gd.arpgInst.updateSKLFMonsterDie(r),
  67088: r => gd.player.setPlayerOrBoss(r),
  67090: () => gd.arpgInst.clearAllCD(),
  73050: r => gd.arpgInst.updateVOTBServersInfo(r),
  73052: r => gd.arpgInst.setMapPlayDoubleState(r),
  67091: r => gd.player.updateDaoDao(r),
  71082: r => gd.arpgInst.setDuration(r),
  71084: notif('arpgInst', 'accepted'),
  67093: keep('arpgInst', 'tiaoZhanFuben'),
  73057: r => gd.player.UpdateMapTeQuanItemList(r),
  67095: r => gd.arpgInst.setQunXingBuffList(r),
  67096: r => gd.arpgInst.setMapUnionAdd(r),
  67097: r => gd.arpgInst.setEnergyFloor(r),
  67098: r => gd.boss.updateXingGongInfo(r),
  71086: notifWith('player', 'sweepAnswer'),
  71100: r => gd.boss.updateMiJingNowDupId(r),
  73060: r => gd.arpgInst.updateDevildomPoint(r),
  67103: r => gd.boss.setWorldBossInfo(r),
  67118: r => gd.player.updateDailyMoneyCount(r),
  67202: r => gd.boss.updateCallDragonCount(r),
  67203: r => gd.boss.updateCallDragonPos(r),
  67207: r => gd.boss.updateKillDragonLog(r),
  ...ignored(67076, 67019, 67020, 67061, 73012, 71032, 71063, 71065, 71050, 71066, 71069, 71070, 192001),
};
