import { worldBossToken } from '../../config/sharedSettings';
import { guildFightPlaces, huntOver } from '../../core/doors';
import { emIns, gd } from '../../core/live';
import { present } from '../../core/present';
import type { Long } from '../../net/Long';
import type { In } from '../../net/records';
import { EntityCollectFsm } from '../../scene/fsm';
import { DateUtil } from '../../util/DateUtil';
import { Lang } from '../../util/Lang';
import type { ArpgInstanceData } from '../ArpgInstanceData';

/** The end of a gathering may come so much later than its time. */
const LATE = 1000;
const RUNNING_RANK = 1;
type Report = 'hurtBossRank' | 'nmgzInfo' | 'nmgzReward' | 'nmgzBossState' | 'ymsyInfo' | 'ymsyBossState' | 'guwuEndTime';

/** What the zone reports about the activities of a map: kept for its head-up display, and announced. */
export const records = {
  setComMapMonsterTime(this: ArpgInstanceData, time: In<67075>): void {
    this.mapComMonsterTime = time;
    this.tell('monsterTimes');
  },
  setMapPlayDoubleState(this: ArpgInstanceData, doubled: readonly number[] | null): void {
    this.mpDoubleState = [];
    for (const play of doubled ?? []) this.mpDoubleState[play] = 1;
    this.tell('doubled');
  },
  setMapUnionAdd(this: ArpgInstanceData, { mapId, unionId }: In<67096>): void {
    this.mapUnionAdd = { [mapId]: unionId };
  },
  setEnergyFloor(this: ArpgInstanceData, floor: number): void {
    this.energyFloor = floor;
  },
  /** Buffs that were won in the star trial; the list may name earlier ones again. */
  setQunXingBuffList(this: ArpgInstanceData, list: In<67095>): void {
    for (const { bid, cfgId } of present(list)) {
      if (this.trialBuffs.has(bid)) continue;
      this.trialBuffs.set(bid, cfgId);
      this.tell('trialBuffs', cfgId);
    }
  },
  /** An instance begins, or is told once more after a lost line. */
  setRun(this: ArpgInstanceData, cfgId: number, createTime: number, uniqueId: In<71001>['instnceId']): void {
    if (createTime !== this.createTime) this.forgetRun();
    Object.assign(this, { cfgId, createTime, uniqueId, dupstate: 1 });
  },
  endRun(this: ArpgInstanceData, success: number): void {
    this.dupsuc = success;
    this.dupstate = 2;
  },
  /** The side of the own character on a battlefield of two camps. */
  setCamp(this: ArpgInstanceData, camp: number): void {
    this.biqiMyGroup = camp;
  },
  /** What was told of the last instance or play doesn't count for the next one. */
  forgetRun(this: ArpgInstanceData): void {
    Object.assign(this, { duplicateTime: undefined, biqiRank: 0, biqiScore: 0, biqiRankData: [], killcunt: 0 });
    this.guildFightRanks = this.crownFallInfo = this.zombieHunterInfo = undefined;
    this.trialBuffs.clear();
    gd.nest.wave = gd.godTower.dupWin = gd.boss.qxBossDieInfo = undefined;
    gd.honourbattle.forgetScores();
    gd.tvt.forgetScores();
    gd.fightLeague.allianceInfo = gd.fightLeague.monHpPer = gd.kuafuDuel.duelOwner = undefined;
  },
  setMeleeScore(this: ArpgInstanceData, record: In<79007>): void {
    this.biqiRank = record.rank;
    this.biqiScore = record.score;
    this.tell('meleeScore', record);
  },
  setHunShouRuQinMap(this: ArpgInstanceData, mapId: number): void {
    this.hunShouMapID = mapId;
    this.tell('invasion', mapId);
  },

  /** A place that the zone sends the character to. */
  goSerPoint(this: ArpgInstanceData, { x, y }: In<67083>): void {
    this.reqSerPoint = 0;
    const { firstPlayer } = emIns;
    if (!firstPlayer) return;
    if (this.isSKLFMap) Object.assign(this, { findX: x, findY: y });
    firstPlayer.ai?.preMovePoint(x, y, true);
  },

  // Gathering and digging

  setMiningInfo(this: ArpgInstanceData, record: In<67043>): void {
    this.miningInfo = record;
    emIns.getEntity(record.lid.toString())?.changeFSMState(EntityCollectFsm, record.time + LATE);
    const seconds = record.time / 1000;
    if (gd.player.uid?.equals(record.lid))
      this.tell('begin', { totalTime: seconds, limitTime: seconds, typeStr: Lang.get('采集中'), digType: 0 });
  },
  setDigCrystal(this: ArpgInstanceData, record: In<67064>): void {
    this.digCrystal = record;
    this.digCrystalLeftCount = record.leftCount;
  },
  setDigCrystalLeftCount(this: ArpgInstanceData, count: number): void {
    this.digCrystalLeftCount = count;
  },
  /** Who digs a crystal, and who has stopped. */
  updatePlayerDigCrystal(this: ArpgInstanceData, { lid, state }: In<67066>): void {
    this.crystalDiggers[lid.toString()] = state;
  },

  // World boss

  /** Whether the player's token for the world boss works now. */
  tokenWorks(this: ArpgInstanceData): boolean {
    return !!this.tokenExpirationTime && Math.trunc(this.tokenExpirationTime - DateUtil.serverNow() / 1000) >= 0;
  },
  /** Whether a token for the world boss lies in the bag while none is in use. */
  tflHint(this: ArpgInstanceData): boolean {
    return !this.tokenWorks() && gd.bag.getCount(worldBossToken()[0] ?? 0) > 0;
  },
  setworldBossRank(this: ArpgInstanceData, rank: In<209002>): void {
    this[rank.panelType === RUNNING_RANK ? 'worldBossRank' : 'lastworldBossRank'] = rank;
    gd.player.worldBossChanged('worldBossRanks');
  },
  setworldBossInfo(this: ArpgInstanceData, record: In<209005>): void {
    this.WorldBossMonsterId = record.monsterId;
    this.WorldBossDuplicateId = record.duplicateId;
    this.WorldBossCountInfo = record.duplicateLeftCount;
    this.WorldBossBuyCountInfo = record.duplicateLeftBuyCount;
    this.todayWorldBossAllDamage = record.historyMaxHurt;
    this.WorldBossEndTimes = record.remainingTime;
    this.WorldAttributeGroup = record.group;
    this.worldBossZhiye = record.career;
    this.lastworldBossOpenDay = record.lastOpenServerDay;
    this.tokenExpirationTime = record.tokenExpirationTime;
    gd.player.worldBossChanged('worldBossInfo');
    gd.angler.checkWorldBoss();
  },

  // Guild fight

  updateGangFightingUnionRankInfo(this: ArpgInstanceData, record: In<191001>): void {
    this.guildFightRanks = record;
    this.tell('guildFightRanks');
  },
  updateGangFightingMyInitData(this: ArpgInstanceData, record: In<191004>): void {
    this.wnfsource = record.score;
    this.wnfcurRewardStage = record.stage;
    this.wnfalreadyStage = record.alreadyStage;
    this.tell('guildFight', record);
  },
  /** The map keeps the owner: it must know whom the effect leaves. */
  updateGangFightingWNFCOwner(this: ArpgInstanceData, owner: Long): void {
    if (gd.player.uid?.equals(owner)) guildFightPlaces.close();
    this.tell('guildFightOwner', owner);
  },
  updateGangFightingMyScore(this: ArpgInstanceData, score: number): void {
    this.wnfsource = score;
    this.tell('guildFightScore', score);
  },
  updateGangFightingRewardInfo(this: ArpgInstanceData, record: In<191006>): void {
    this.wnfcurRewardStage = record.stage;
    this.wnfalreadyStage = record.alreadyStage;
    this.tell('guildFightStage', record);
  },
  updateGangFightingBuffInfo(this: ArpgInstanceData, count: number): void {
    this.wnfbuffcount = count;
    this.tell('guildFightBuffs', count);
  },
  updateGangFightingBuffPlayerPosInfo(this: ArpgInstanceData, record: In<191009>): void {
    if (!this.gangFightingWNFCPosUIFlag) guildFightPlaces.open();
    this.gangFightingWNFCPosUIFlag = true;
    this.guildFightPlace = record;
    this.tell('guildFightPlace', record);
  },

  // Records that only the head-up displays of their maps read

  keepReport(this: ArpgInstanceData, field: Report, record: unknown): void {
    Object.assign(this, { [field]: record });
    this.tell('reported', field);
  },
  setHurtBossRank(this: ArpgInstanceData, ranks: In<73031>): void {
    this.keepReport('hurtBossRank', ranks);
  },
  getNMGZInfo(this: ArpgInstanceData, record: In<71015>): void {
    this.keepReport('nmgzInfo', record);
  },
  getNMGZReward(this: ArpgInstanceData, record: In<71016>): void {
    this.keepReport('nmgzReward', record);
  },
  getNMGZBossState(this: ArpgInstanceData, record: In<71018>): void {
    this.keepReport('nmgzBossState', record);
  },
  getYMSYInfo(this: ArpgInstanceData, record: In<71019>): void {
    this.keepReport('ymsyInfo', record);
  },
  getYMSYBossState(this: ArpgInstanceData, record: In<71020>): void {
    this.keepReport('ymsyBossState', record);
  },
  /** Courage that the player has bought: until when it lasts, and how often he may buy more. */
  getGuwuTime(this: ArpgInstanceData, { endTime }: In<73040>): void {
    this.keepReport('guwuEndTime', endTime);
  },
  setGuwuAllCount(this: ArpgInstanceData, { goldCount, yuanBaoCount }: In<73041>): void {
    this.myGoldTimes = goldCount;
    this.myDiamondCount = yuanBaoCount;
    this.guwuTimes = goldCount + yuanBaoCount;
    this.tell('reported', 'guwuEndTime');
  },

  // Hunts and contests

  updateZombieHunter(this: ArpgInstanceData, record: In<71056>): void {
    this.zombieHunterInfo = record;
    this.tell('hunt');
  },
  showZombieHunterResult(this: ArpgInstanceData, rewards: In<71074>): void {
    this.zombieHunterRewardList = rewards;
    huntOver.toggle();
  },
  updateCrownFallInfo(this: ArpgInstanceData, record: In<71064>): void {
    this.crownFallInfo = record;
    this.tell('crownOwner');
  },
  /** An instance is over and gave nothing. */
  settle(this: ArpgInstanceData, mapType?: number): void {
    if (mapType !== undefined) return this.tell('settledOnMap', mapType);
    this.ownerData = undefined;
    this.tell('settled');
  },
  setFightMode(this: ArpgInstanceData, mode: number): void {
    this.fightModel = mode;
    this.tell('fightMode', mode);
  },
  /** A boss gets its life back then. */
  bossRecovers(this: ArpgInstanceData, { lid, recoverLeftTime }: In<67071>): void {
    const boss = emIns.getAllMonster()[lid.toString()];
    if (!boss) return;
    boss.monsterObject.nextRecoverHpTime = recoverLeftTime;
    this.tell('recovers');
  },
  updateMazeBattle(this: ArpgInstanceData): void {
    this.tell('mazeBattle');
  },
  setMapSkill(this: ArpgInstanceData, { skillId, level }: In<67057>): void {
    Object.assign(this, { mapskillid: skillId, mapskillLevel: level });
    this.tell('journeyCount');
  },
  setDuration(this: ArpgInstanceData, { time, mnum }: In<71082>): void {
    this.duplicateTime = { end: DateUtil.serverNow() / 1000 + time, mnum };
    this.tell('duration');
  },
  /** Chests can be dug again then. */
  setDigEnd(this: ArpgInstanceData, end: In<67048>): void {
    this.digCd = end.toNumber();
    this.tell('chests');
  },
  setOwnCamp(this: ArpgInstanceData, camp: number): void {
    this.shenmoMyGroup = camp;
  },
};
