import type { BossTiaoZhanRow } from '../config/rows';
import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';
import type { In } from '../net/records';
import type { Entity } from '../scene/Entity';
import type { OwnerInfo } from '../scene/GameObject';
import type { Npc } from '../scene/Npc';
import { battlefield } from './store/battlefield';
import { dialogs } from './store/dialogs';
import { fighting } from './store/fighting';
import { moments, type Progress } from './store/moments';
import { records } from './store/records';
import { relics } from './store/relics';
import { relive } from './store/relive';
import { rift } from './store/rift';

declare module '../data/gd' {
  interface Gd {
    arpgInst: ArpgInstanceData;
  }
}

const parts = [battlefield, dialogs, fighting, moments, records, relics, relive, rift];
type Parts = typeof battlefield &
  typeof dialogs &
  typeof fighting &
  typeof moments &
  typeof records &
  typeof relics &
  typeof relive &
  typeof rift;

/** What the files in store/ add to the class. */
export interface ArpgInstanceData extends Parts {}

/** The running instance or map activity, the fight and its targets. Its fields stand here; what changes them stands in store/. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the operations are put on the prototype below
export class ArpgInstanceData extends DataBase {
  override readonly news = [
    'fuzhanArr',
    'nowWorldBossAllDamage',
    'tiaoZhanFuben',
    'playerMonsterArr',
    'dreamlandTime',
    'mapPlayRemainTime',
    'biqiEndPanel',
    'biqiMyGroup',
    'shout',
    'countdown',
    'life',
    'mana',
    'settled',
    'target',
    'owner',
    'targetGone',
    'settledOnMap',
    'entered',
    'map',
    'SlaveState',
    'mount',
    'prize',
    'fightMode',
    'buff',
    'buffGone',
    'shownBuff',
    'shownBuffGone',
    'journeyCount',
    'journeyStage',
    'enemyArr',
    'meleeTime',
    'meleeScore',
    'meleeKill',
    'biqiRankData',
    'killcunt',
    'shenmoRank',
    'shenmoRankData',
    'campState',
    'campLeader',
    'monsterCame',
    'ended',
    'begin',
    'stopped',
    'leftMap',
    'treasurePoint',
    'chests',
    'chestEnd',
    'lsTreasureOwner',
    'lsJifen',
    'escortEnd',
    'receivedId',
    'fightBegins',
    'countdownEnds',
    'ymsyRewardState',
    'mosterSum',
    'time',
    'pkStartTime',
    'fmpkRankInfo',
    'mined',
    'hunt',
    'recovers',
    'crownOwner',
    'guildFightOwner',
    'guildFightScore',
    'guildFightRanks',
    'guildFight',
    'guildFightStage',
    'guildFightBuffs',
    'guildFightPlace',
    'monsterTimes',
    'springNear',
    'noSpring',
    'invasion',
    'invasionRewards',
    'relicFloors',
    'relicBoss',
    'blood',
    'riftMonsters',
    'riftMonsterDied',
    'emptyRift',
    'revivalTime',
    'cooldownsOver',
    'comes',
    'goes',
    'bossView',
    'bossCame',
    'bossGone',
    'servers',
    'duration',
    'accepted',
    'mazeBattle',
    'trialBuffs',
    'doubled',
    'shield',
    'relicPoints',
    'dragonCame',
    'dragonGone',
    'view',
    'reported',
    'begun',
  ] as const;
  declare readonly told: {
    buff: { entity: Entity; id: number };
    buffGone: { entity: Entity; id: number };
    shownBuff: { entity: Entity; id: number };
    shownBuffGone: { entity: Entity; id: number };
    campLeader: { x: number; y: number };
    guildFightOwner: Long | undefined;
    guildFightPlace: In<191009>;
    invasionRewards: In<73046>;
    springNear: string;
    target: Entity;
    begin: Progress;
    meleeTime: In<79005>;
    shield: In<40026>;
  };

  cfgId?: number; // the duplicate that runs
  createTime?: number;
  uniqueId?: Long;
  dupstate = 0; // 0 none, 1 running, 2 finished
  dupsuc = 0;
  /** The second of the server's time at which the instance ends, and how many bosses are left in it. */
  duplicateTime?: { end: number; mnum: number };
  /** Buffs that were won in the present star trial, in their order. */
  trialBuffs = new Map<number, number>();
  tiaoZhanFuben?: object;
  playerMonsterArr?: In<71007>;
  mosterSum = 0;
  mapPlayRemainTime = 0;
  dreamlandTime = 0;
  mapComMonsterTime?: In<67075>;
  mpDoubleState: number[] = [];
  mapUnionAdd: Record<number, Long> = {};
  energyFloor?: number;
  hunShouMapID?: number;
  isMaptype_35 = false;
  dieCount = 0;
  issafe = true;
  fightModel = 0;
  autoFightType?: number;
  autoBattleType?: number;
  freeAutoSkllID = 0;
  skillSort: Record<number, number[]> = {}; // skills by kind, in the order of trying
  readonly freeAutoSkills = [11031, 11041, 12051, 12081, 12131, 12141, 12151, 13041, 13141];
  petSkill: Record<number, number> = {};
  attacketRole: Record<string, { curTime: number; initTime: number }> = {};
  isAtkPlayer = false;
  clickType = -1;
  shiftset = true;
  shiftKey = false;
  ctrlKey = false;
  mapskillid = 0;
  mapskillLevel = 0;
  findCaiJiid?: Long;
  findX = 0;
  findY = 0;
  reqSerPoint = 0;
  jumpBossId = 0;
  autoSummonBoss = false;
  isDirectFly = false; // a direct teleport waits for its answer
  markMsg?: Record<string, object>;
  mDialogNPC?: Npc;
  ownerDic: Record<string, OwnerInfo> = {};
  ownerData?: object;
  votbOwnerList: Record<number, In<67102>[number]> = {};
  miningTargetUid: Long | null = null;
  /** What was gathered last: it is seen for a moment after it has gone. */
  harvested?: Entity;
  diging = false;
  digCd = 0;
  cjLimitDay = 0;
  treasurePoint?: object;
  lj_release_time = 0;
  dumTimes = 0;
  hpRemindBol = true;
  testSkillOn = true;
  curGuajiIndex = -1;
  attackYouList: object[] = [];
  myLeague = 0;
  sbkHp = 100;
  sbkSheild = false;
  defendCityGuys: Record<string, object> = {};
  monsterTotalHp: Record<string, number> = {};
  playerTotalHp: Record<string, number> = {};
  roundControlPlayers: object[] = [];
  guwuTimes = 0;
  myGoldTimes = 0;
  myDiamondCount = 0;
  cbtRunning = false;
  kingTombUseFirst = false;
  digCrystalLeftCount = 0;
  digCrystal?: In<67064>;
  crystalDiggers: Record<string, number> = {};
  miningInfo?: In<67043>; // who gathers, and for how long
  horseState = 0;
  horseType = 0;
  SlaveState = 0;
  Slaveinfo?: object;
  enemyArr?: object;

  // The war of gods and demons
  shenmoMyGroup = 1;
  shenmoRankData: object = [];
  shenmoRank?: object;
  shenmobossId?: Long;
  shenmobossname = '';
  shenmostate = 1;
  shenmosytime = 0;

  // The camp battlefield
  biqiRank = 0;
  biqiScore = 0;
  biqiRankData: object = [];
  biqiMyGroup = 1;
  /** How the melee has ended. */
  biqiEndPanel: In<79012> | 0 = 0;
  killcunt: unknown = 0;
  killCount = 0;

  // Duels
  pkStartTime: unknown = 0;
  fmpkRankInfo: object = [];
  tiantiTimeOut = false;
  fuzhanArr?: object;

  // World boss
  WorldBossMonsterId?: number;
  WorldBossDuplicateId?: number;
  WorldBossCountInfo?: number;
  WorldBossBuyCountInfo?: number;
  todayWorldBossAllDamage?: Long;
  nowWorldBossAllDamage?: Long | number;
  WorldBossEndTimes?: number;
  WorldAttributeGroup?: Long;
  worldBossZhiye?: number;
  lastworldBossOpenDay?: number;
  tokenExpirationTime?: number;
  tfl_jh = false;
  worldBossRank?: object;
  lastworldBossRank?: object;

  // Guild fight
  /** How the guilds stand. */
  guildFightRanks?: In<191001>;
  wnfbuffcount = 0;
  wnfsource = 0;
  wnfcurRewardStage = 1;
  wnfalreadyStage = 0;
  gangFightingWNFCPosUIFlag = false;
  gangFightingWNFCOwner?: Long;

  // Bosses of the demon-world relics
  devildomRelicsData?: Record<number, object[]>;
  devildomRelicsBossAlive: number[] = [];
  devildomRelicsBossKilled: number[] = [];
  devildomRelicsBossSweepMap: number[] = [];
  devildomRelicsBossKeepAliveInMap: number[] = [];
  devildomRelicsMapBoss: Record<number, number[]> = {};
  devildomPoint = 0;
  devildomPointFullTime = 0;
  mojieBossTZCfgDic?: Record<number, BossTiaoZhanRow>;
  mojieMapSwaapDic: Record<number, number> = {};
  devildomRelicsSelectdBossId?: number;

  // Time rift
  isSKLFMap = false;
  readonly SKLFBossId = 3209;
  SKLFBossCount = 0;
  SKLFMonsterCount = 0;
  SKLFNextReliveTime = 0;
  needCheckShowNextReliveLeftTime = false;
  SKLFAllMonsterData: Record<number, number> | null = null;
  /** How many of each kind live. */
  SKLFLiving: Record<number, number> = {};
  SKLFAllMonsterPos: { monsterId: number; monsterX: number; monsterY: number }[] | null = null;

  // Cross-server battlefield
  playerAndMonsterBloodData?: In<71006>;
  votbZhizunBossId?: number;
  votbGerenBossId?: number;
  votbZhuRongBossId?: number;
  votbBossLid?: Long;
  votbServersInfo?: object;
  dragonBossLid?: Long;
  QunxiongBossId?: number;

  // Further activities, each as its message brought it
  hurtBossRank?: In<73031>;
  nmgzInfo?: In<71015>;
  nmgzReward?: In<71016>;
  nmgzBossState?: In<71018>;
  ymsyInfo?: In<71019>;
  ymsyBossState?: In<71020>;
  guwuEndTime = 0;
  zombieHunterInfo?: In<71056>;
  zombieHunterRewardList?: object;
  crownFallInfo?: In<71064>;
  lsTreasureOwner?: object;
  lsJifen?: unknown;
  receivedId?: unknown;
  ymsyRewardState?: unknown;
}

for (const part of parts) Object.defineProperties(ArpgInstanceData.prototype, Object.getOwnPropertyDescriptors(part));
