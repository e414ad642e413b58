import { agreed } from '../core/Answer';
import { CallBack3 } from '../core/callbacks';
import { alerts, arpgControl, cm, emIns, gd, ncm, objectCreator, uim } from '../core/live';
import { present } from '../core/present';
import { toMap, toStore } from '../core/toStore';
import { UIData } from '../core/UIData';
import type { MonsterEntity } from '../core/world';
import { DuplicateModel } from '../net/modules/DuplicateModel';
import type { In } from '../net/records';
import { Html } from '../util/Html';
import { Logic } from '../util/Logic';
import { call, hint, ignored, notif, notifWith, onMap, openWith, part, type Routes, set, to } from './defineControl';

const mapClass = (mapId: number = gd.map.curMapId): number => cm.map[mapId]?.cls ?? 0;

const gathered = (kind: In<67042>): void => ncm.err(Html.str(kind === 2 ? '你搜索了一次尸体' : '采集完成', Logic.getCol(83)));

/** Entities that draw attention, when the player wants to see it. The marks stay. */
function markAttracting(ids: In<67070>): void {
  if (!gd.player.getSetState(2013)) return;
  for (const id of ids) gd.map.attractLid[id.toString()] = true;
}

/** What a map or instance paid: a window with the items, or word to its panel. */
function settleReward(record: In<73001>): void {
  console.log('副本奖励结算');
  const items = (record.itemBean ?? []).length > 0;
  if (items) uim.show(789, new UIData(record, mapClass()));
  if (!items && mapClass() === 50) {
    gd.arpgInst.ownerData = undefined;
    gd.arpgInst.sendNotif(419);
  } else gd.arpgInst.sendNotif(430, cm.mapPlay[gd.map.curMapId]?.mapType ?? 1);
}

function instanceReward(record: In<71012>): void {
  const mapId = cm.duplicate[record.duplicateId]?.mapId;
  if (mapId !== undefined) uim.show(789, new UIData(record, mapClass(mapId), record.success ? 1 : 0));
}

/** The own attack mode. A new one is also told in the chat. */
function attackMode(mode: In<67030>): void {
  const { arpgInst } = gd;
  if (mode !== arpgInst.fightModel) {
    const name = toStore('arpgInst', 'getFightModelStr', mode);
    toStore('chat', 'onRecivedAnnouce2', { content: `[攻击模式:${name}]`, type: 10 });
  }
  arpgInst.fightModel = mode;
  arpgInst.sendNotif(475, mode);
  toMap('updateFightMode');
}

/** Who defeated whom. Names are players' own words: they must not become markup. */
function killReport({ killerId, killName, playerName }: In<73018>): void {
  const colored = (text: string): string => Html.str(Html.esc(text), Html.New105);
  const won = gd.player.uid?.equals(killerId);
  const msg = won ? `${colored(playerName)}被${colored('你')}击败了` : `${colored('你')}被${colored(killName)}击败了`;
  gd.inst.sendNotif(474, { state: won ? 1 : 0, msg });
}

function keepItemUse(list: In<73013>): void {
  for (const { globalId, useNum } of present(list)) gd.inst.itemUseMark[globalId] = useNum;
}

function instanceBegins({ cfgId, createTime, instnceId }: In<71001>): void {
  Object.assign(gd.arpgInst, { cfgId, createTime: createTime.toNumber(), uniqueId: instnceId, dupstate: 1 });
  uim.hide(412);
}

/** Some kinds of instances have a result of their own. */
function instanceEnds({ sucess }: In<71005>): void {
  const { arpgInst } = gd;
  arpgInst.dupsuc = sucess;
  arpgInst.dupstate = 2;
  const kind = cm.duplicate[arpgInst.cfgId ?? 0]?.duplicateType;
  if (kind === 69) toStore('godTower', 'setDupWin', sucess === 1);
  if (kind === 80 && sucess === 0) uim.show(797);
  if (kind === 82) toStore('mochao', 'showBossDupResult', sucess === 1);
}

function bossInstance(record: In<71009>): void {
  const kind = cm.duplicate[record.duplicateId]?.duplicateType;
  if (kind === 8) toStore('boss', 'setSamsaraData', record);
  if (kind === 9) toStore('boss', 'setWorldBossData', record);
}

/** Somebody invites into an instance. */
function askToEnter(duplicateId: In<71030>): void {
  const map = cm.map[cm.duplicate[duplicateId]?.mapId ?? 0];
  if (map) alerts.showAlertById(118, new CallBack3(answer => agreed(answer) && DuplicateModel.ins().send2(duplicateId)), [map.name]);
}

function remindOfBoss(record: In<73034>): void {
  const wanted = gd.map.config?.convene === 1 && gd.boss.isbossRemin && toStore('arpgInst', 'checkMonsterRemind', record);
  if (wanted) uim.show(857, new UIData(record, gd.boss.Play_Arpg));
}

function trainingRoom({ mapId, timeStamp }: In<73043>): void {
  if (mapId !== gd.map.curMapId) return;
  gd.player.timeStamp = timeStamp;
  toMap('showTrainRoomTime');
}

function materialBosses({ bean, doubleList }: In<71051>): void {
  for (const { duplicateId, leftChallengeCount } of present(bean)) gd.boss.materialbossdic[duplicateId[0]!] = leftChallengeCount;
  gd.boss.materialbosstimedic = Object.fromEntries(doubleList.map(id => [id, id]));
  gd.boss.sendNotif(318);
}

/** On maps where players fight for one owner, his mark moves. */
function ownerChanged(): void {
  const map = arpgControl.curInstance;
  if (map && 'updateOwner' in map) toMap('updateOwner');
}

function monsterRecovers({ lid, recoverLeftTime }: In<67071>): void {
  const monster = emIns.getEntity(lid.toString());
  if (!monster || !('nextRecoverHpTime' in monster)) return;
  (monster as MonsterEntity).nextRecoverHpTime = recoverLeftTime;
  gd.arpgInst.sendNotif(882);
}

/** What is applied at once while a map is there, and dropped without one. */
export const onMapRoutes: Routes = {
  67027: onMap('updateFashion'),
  67077: onMap('updateshowFashion'),
  67078: onMap('updateFashenModel'),
  67079: onMap('updateFashenDefModel'),
  67080: onMap('updateHuashenModel'),
  67032: onMap('updateAttr'),
  67028: onMap('updateJunXian'),
  67024: onMap('updateUnion'),
  67038: onMap('updateAsuram'),
  67015: (drop: In<67015>) => toMap('addDrop', objectCreator.createDrop(drop)),
  67014: onMap('relive'),
  67016: onMap('updateEquip'),
  67023: onMap('updateLight'),
  67039: to('yabiao', 'updateEmsState'),
  67040: [set('map', 'tombInfo'), onMap('checkNpc'), notifWith('player', 662)],
  67043: to('arpgInst', 'setMiningInfo'),
  67042: [gathered, to('arpgInst', 'stopMinig'), notif('arpgInst', 656)],
  67056: [() => ncm.err('采集失败'), to('arpgInst', 'stopMinig')],
  67045: [set('arpgInst', 'treasurePoint'), notifWith('arpgInst', 676)],
  67048: [(end: In<67048>) => void (gd.arpgInst.digCd = end.toNumber()), notif('arpgInst', 677)],
  35001: [set('arpgInst', 'lsTreasureOwner'), notifWith('arpgInst', 696)],
  35002: [set('arpgInst', 'lsJifen'), notif('arpgInst', 697)],
  35004: notifWith('arpgInst', 698),
  35005: set('arpgInst', 'receivedId'),
  35007: [set('arpgInst', 'receivedId'), notifWith('arpgInst', 699)],
  67049: onMap('updateChuanshuo'),
  46003: onMap('updateSoulPetSay'),
  67058: onMap('updatePlayerSex'),
  67062: onMap('addEffDrop'),
  67063: onMap('updatePlayerInvisibale'),
  67068: onMap('updatePlayerPunishment'),
  67070: markAttracting,
  26002: onMap('updateNpcNameByRank'),
  200003: onMap('updateDouqiLv'),
  67081: onMap('updateHorseState'),
  67100: onMap('updateHenShinModel'),
};

/** What is applied at once in any case. */
export const alwaysRoutes: Routes = {
  67026: to('arpgInst', 'reliveHandle'),
  67050: to('boss', 'updateKuafuyjInfo'),
  67051: to('boss', 'updateKuafuyjNum'),
  67052: part('boss', 'getKuafuyjInfo', 'monsters'),
  67022: to('arpgInst', 'setOwner'),
  67094: to('arpgInst', 'setOwnerList'),
  67102: to('arpgInst', 'setVOTBOwner'),
  67057: [set('arpgInst', 'mapskillid', 'skillId'), set('arpgInst', 'mapskillLevel', 'level'), notif('arpgInst', 532)],
  67059: onMap('updatePlayerAssistInfo'),
  67064: to('arpgInst', 'setDigCrystal'),
  67065: to('arpgInst', 'setDigCrystalLeftCount'),
  67066: to('arpgInst', 'updatePlayerDigCrystal'),
  67072: onMap('updateMonsterPickState'),
  67075: to('arpgInst', 'setComMapMonsterTime'),
  73001: settleReward,
  73007: notifWith('inst', 406),
  73008: notifWith('inst', 407),
  67030: attackMode,
  73018: killReport,
  73013: [keepItemUse, notifWith('inst', 324)],
  73031: to('arpgInst', 'setHurtBossRank'),
  73044: notifWith('arpgInst', 81),
  71001: instanceBegins,
  71007: set('arpgInst', 'playerMonsterArr'),
  71005: instanceEnds,
  71006: to('arpgInst', 'updatePlayerAndMonsterBlood'),
  71009: bossInstance,
  71010: notifWith('arpgInst', 307),
  71013: to('cangbaotu', 'getDugBookInfo'),
  71014: to('cangbaotu', 'changeDugBook'),
  71021: to('cangbaotu', 'getCbtBossState'),
  71015: to('arpgInst', 'getNMGZInfo'),
  71016: to('arpgInst', 'getNMGZReward'),
  71018: to('arpgInst', 'getNMGZBossState'),
  71019: to('arpgInst', 'getYMSYInfo'),
  71020: to('arpgInst', 'getYMSYBossState'),
  71023: [set('arpgInst', 'mosterSum'), notifWith('arpgInst', 746)],
  71012: instanceReward,
  71026: [set('arpgInst', 'ymsyRewardState'), notif('arpgInst', 740)],
  71030: askToEnter,
  71031: notifWith('arpgInst', 453),
  73028: [({ mapId, isDoubleChallenge }: In<73028>) => void (gd.boss.bossDoubleDic[mapId] = isDoubleChallenge), notif('boss', 156)],
  71039: [set('boss', 'mervokdupNum', 'count'), set('boss', 'mervokdupBuyNum', 'hasBuyCount'), notif('boss', 179)],
  71038: [set('boss', 'mervokdupNum', 'count'), set('boss', 'mervokdupBuyNum', 'hasBuyCount'), notif('boss', 179)],
  71043: [to('boss', 'setPersonalBossData'), hint('checkPersonalBossHint')],
  71061: to('boss', 'setDuplicateCount'),
  71045: to('boss', 'updateDuplicateCount'),
  71046: to('boss', 'setFairylandBossDic'),
  73033: to('setting', 'updateChuangShiRemind'),
  73034: remindOfBoss,
  73040: to('arpgInst', 'getGuwuTime'),
  73041: to('arpgInst', 'setGuwuAllCount'),
  73043: trainingRoom,
  73042: [set('arpgInst', 'mapPlayRemainTime'), notif('arpgInst', 835)],
  170001: [set('arpgInst', 'dreamlandTime'), notif('arpgInst', 835)],
  71051: materialBosses,
  71053: openWith(730),
  71059: notifWith('arpgInst', 861),
  71060: [set('arpgInst', 'pkStartTime'), notif('arpgInst', 859)],
  71057: [set('arpgInst', 'fmpkRankInfo'), notif('arpgInst', 860)],
  71056: [to('arpgInst', 'updateZombieHunter'), ownerChanged],
  71074: to('arpgInst', 'showZombieHunterResult'),
  71064: [to('arpgInst', 'updateCrownFallInfo'), ownerChanged],
  67071: monsterRecovers,
  67083: to('arpgInst', 'goSerPoint'),
  191001: to('arpgInst', 'updateGangFightingUnionRankInfo'),
  191004: to('arpgInst', 'updateGangFightingMyInitData'),
  191002: to('arpgInst', 'updateGangFightingWNFCOwner'),
  191003: to('arpgInst', 'updateGangFightingMyScore'),
  191006: to('arpgInst', 'updateGangFightingRewardInfo'),
  191007: openWith(846),
  191008: to('arpgInst', 'updateGangFightingBuffInfo'),
  191009: to('arpgInst', 'updateGangFightingBuffPlayerPosInfo'),
  67085: to('map', 'updateChuanSongCd'),
  73046: notifWith('arpgInst', 1034),
  71078: to('arpgInst', 'updateDevildomRelics'),
  71077: to('arpgInst', 'updateDevildomRelicsBossRelive'),
  71080: to('arpgInst', 'showSweepDevildomRelicsReward'),
  67087: to('arpgInst', 'setHunShouRuQinMap'),
  73047: to('arpgInst', 'updateSKLFAllMonsterData'),
  73048: to('arpgInst', 'updateSKLFMonsterDie'),
  67088: to('player', 'setPlayerOrBoss'),
  67090: call('arpgInst', 'clearAllCD'),
  73050: to('arpgInst', 'updateVOTBServersInfo'),
  73052: to('arpgInst', 'setMapPlayDoubleState'),
  67091: to('player', 'updateDaoDao'),
  71082: [set('arpgInst', 'duplicateTime'), notif('arpgInst', 1110)],
  71084: notif('arpgInst', 1111),
  67093: set('arpgInst', 'tiaoZhanFuben'),
  73057: to('player', 'UpdateMapTeQuanItemList'),
  67095: to('arpgInst', 'setQunXingBuffList'),
  67096: to('arpgInst', 'setMapUnionAdd'),
  67097: to('arpgInst', 'setEnergyFloor'),
  67098: to('boss', 'updateXingGongInfo'),
  71086: notifWith('player', 1187),
  71100: to('boss', 'updateMiJingNowDupId'),
  73060: to('arpgInst', 'updateDevildomPoint'),
  67103: to('boss', 'setWorldBossInfo'),
  67118: to('player', 'updateDailyMoneyCount'),
  67202: to('boss', 'updateCallDragonCount'),
  67203: to('boss', 'updateCallDragonPos'),
  67207: to('boss', 'updateKillDragonLog'),
  ...ignored(67076, 67019, 67020, 67061, 73012, 71032, 71063, 71065, 71050, 71055, 71066, 71069, 71070, 192001),
};
