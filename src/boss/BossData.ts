import type { MapPlayRow } from '../config/rows';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';
import type { In } from '../net/records';
import { type FloorBoss, floors, type GroupCount } from './store/floors';
import { instances } from './store/instances';
import { mapBosses } from './store/mapBosses';
import { records } from './store/records';

declare module '../data/gd' {
  interface Gd {
    boss: BossData;
  }
}

/** The boss of a map: whether it lives, who owns it and what the player may still win there. */
export interface Mapplayinfo {
  mapcfg: MapPlayRow;
  num: number;
  reliveTime: number;
  reliveFixTime: number;
  surplusNum: number;
  totalCount: number;
  forgeryId: number;
  ownerDropCount: number;
  totalOwnerDropCount: number;
  ownerDropNextAddTime: number;
  helperDropCount: number;
  totalHelperDropCount: number;
  helperDropNextAddTime: number;
  leftOwnerDropBuyCount: number;
  leftEnterBuyCount: number;
  addCount: number;
  isActive: number;
  hp: number;
  hpTotal: number;
  dieState: number;
  ownerName: string;
  oldOwnerName: string;
  isCan: number;
  state: number;
}

/** A boss of the cross-server relics. */
export interface Kuafuyjinfo {
  mid: number;
  uid: string;
  name: string;
  uniqueId: Long;
  time: number;
}

const parts = [mapBosses, instances, floors, records];
type Parts = typeof mapBosses & typeof instances & typeof floors & typeof records;

/** What the files beside add to the class. */
export interface BossData extends Parts {}

/** Bosses of maps, instances and floors: when they come back, what is left to win, whom they remember. The operations stand in store/, by kind. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the operations are put on the prototype below
export class BossData extends DataBase {
  override readonly news = [
    'bosses',
    'kills',
    'life',
    'attempts',
    'settings',
    'called',
    'materials',
    'samsara',
    'worldBosses',
    'crossBosses',
    'crossBoss',
    'crossCount',
    'autoFight',
    'garden',
    'gardenCounts',
    'gardenGroups',
    'personal',
    'fairyland',
    'gates',
    'gateDrops',
    'drops',
    'entries',
    'damageRanks',
    'trial',
    'trialDrops',
    'trialBosses',
    'trialRanks',
    'trialRewards',
    'doubled',
    'owners',
    'worldBoss',
    'dragonCalls',
    'dragonPlaces',
    'dragonKills',
  ] as const;
  declare readonly told: {
    attempts: number | undefined;
    bosses: number | undefined;
    life: number;
    autoFight: number;
  };

  /** Kinds of lists: by round, or the bosses of maps. */
  readonly Play_Arpg = 2;
  /** The boss shown in the open revival prompt; 0 when none is. */
  mapPlayType = 0;
  mapPlayId = 0;
  /** Map types whose revival prompts are never shown. */
  popMPTypeArr: number[] = [];
  insType = 0;
  arpgBossListDic: Record<number, Mapplayinfo[]> = {}; // map type -> bosses
  arpgBossInfoDic: Record<number, Mapplayinfo> = {}; // map id -> boss
  arpgBossTimeDic: Record<number, number> = {};
  arpgMapTimeDic: Record<number, number> = {};
  arpgMapInfo: Record<number, { curNum: number; maxNum: number }> = {};
  arpgBossSetDic: Record<number, number> = {};
  bossDoubleDic: Record<number, number | boolean> = {};
  mapPlayBossTimeDic: Record<number, number> = {};
  shendianboss?: Record<number, MapPlayRow[]>; // temple bosses by `param`
  bossGoalDic: Record<number, { goalId: number; curCount: Long; isDone: boolean }[]> = {};
  isbossRemin = true;
  /** By instance: attempts left and in all, when the boss returns, and when an attempt is added. */
  dupCountData: Record<number, number> = {};
  dupTolCountData: Record<number, number> = {};
  dupTimeData: Record<number, number> = {};
  dupAddTime: Record<number, number> = {};
  dupTimeTip: Record<number, boolean> = {};
  dupDoubleState = 0;
  grTimerId = 0;
  selPersonBossDupId = 0;
  miJingNowDupId = 0;
  miJingFrees: Record<number, boolean> = {};
  materialbossdic: Record<number, number> = {};
  materialbosstimedic: Record<number, number> = {};
  mervokdupNum = 0;
  mervokdupBuyNum = 0;
  bossDropCount: Record<number, { count: number }> = {};
  bossDropAddCount: Record<number, { group: number; count: number }> = {};
  fistKillArr: number[] = [];
  bossHurtRankInfo: Record<string, object> = {};
  tianGuanData?: { group: number; storey: number; alreadyGrade?: number; leftCount: number };
  qunXingData = 0;
  qunXingFundTurn = 0;
  qxFundIsActive = 0;
  qxFundReward: Record<number, boolean> = {};
  qxHasReward: Record<number, 1> = {};
  qxBossDieInfo?: number[];
  qunxingRankData?: object;
  xingGongBossData: Record<number, In<67098>[number] & object> = {};
  worldBossCount = 0;
  hurtHighList: Record<number, string> = {};
  callDragonCount: Record<number, number> = {};
  callDragonPos: Record<string, object> = {};
  systemDragonPos?: object;
  myDragonInMap = false;
  killDragonLogs: (In<67207>[number] & object)[] = [];
  callDragonItem = 2600;
  callDragonTime = 0;
  kuafuyjDic: Record<number, Kuafuyjinfo> = {};
  kuafuyjNumb: unknown = 0;
  lunhuiData?: object;
  worldData?: object;
  fairylandBossDic: object = [];
  actBtnState = true;
  oldActBtnState = true;
  xingdouData?: object;
  nowGSBossData?: object;
  worldBossLid?: Long;
  bossSummonData?: object;
  showBossSummon?: Long;
  /** The last calls to a boss, by who was called. */
  bossCalls: { union?: In<73022>; team?: In<73038> } = {};
  personalBossList: (In<71043>[number] & object)[] = [];
  kuafuyjState?: In<67050>;
  /** How often the groups of floor bosses may still be fought. */
  worldGardenBossNum: GroupCount[] = [];
  /** Bosses of the floors, absent until they arrive. */
  worldGardenBossInfo?: Record<number, FloorBoss>;
  /** Where they stand, by monster. */
  gardenPlaces: Record<number, In<162004>[number] & object> = {};
  /** By map: how many plants or ores are there. */
  kuangjingList: Record<number, number> = {};
  /** By group: 1 while its reward is doubled. */
  doubleStateArr: Record<number, number> = {};
  timerId = 0;
  firstShengyu = false;
  zqbossOpen = false;
  /** Groups of floor bosses: the boundless sea, the guardian beasts, and the low and high veins beside them. */
  wjhyGroupId = 9;
  ssBossGroupId = 11;
  ssCaiJi1GroupId = 12;
  ssCaiJi2GroupId = 13;
  readonly ssNames = ['青龙', '白虎', '朱雀', '玄武'];

  /** Who hurt the bosses most, a record for each, as long as the character is on their map. */
  setBossHurtRank(records: In<314001>): void {
    for (const record of present(records)) this.bossHurtRankInfo[record.bossId.toString()] = record;
    this.tell('damageRanks', records);
  }

  /** The player leads the character himself. */
  manualFight(): void {
    this.tell('autoFight', 999);
  }
  trialChanged(): void {
    this.tell('trial');
  }

  setMaterialBosses({ bean, doubleList }: In<71051>): void {
    for (const { duplicateId, leftChallengeCount } of present(bean)) this.materialbossdic[duplicateId[0]!] = leftChallengeCount;
    this.materialbosstimedic = Object.fromEntries(doubleList.map(id => [id, id]));
    this.tell('materials');
  }

  setDoubled({ mapId, isDoubleChallenge }: In<73028>): void {
    this.bossDoubleDic[mapId] = isDoubleChallenge;
    this.tell('kills');
  }
  /** How often bosses can be called, and how often that was bought. */
  setCalls({ count, hasBuyCount }: In<71039>): void {
    Object.assign(this, { mervokdupNum: count, mervokdupBuyNum: hasBuyCount });
    this.tell('called');
  }
}

for (const part of parts) Object.defineProperties(BossData.prototype, Object.getOwnPropertyDescriptors(part));
