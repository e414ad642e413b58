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

/** A boss in sight: its monster and its figure. */
export interface SeenBoss {
  readonly mid: number;
  readonly lid: Long;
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
    'turns',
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
    turns: number; // type of the map whose boss has fallen or is back
    autoFight: number;
  };

  /** Kinds of lists: by round, or the bosses of maps. */
  readonly Play_Arpg = 2;
  /** The boss shown in the open revival prompt; 0 when none is. */
  mapPlayType = 0;
  mapPlayId = 0; // map that the open prompt of a boss tells of, 0 none
  /** Map types whose revival prompts are never shown. */
  popMPTypeArr: number[] = [];
  insType = 0; // tab with which window 509 opens by a link
  arpgBossListDic: Record<number, Mapplayinfo[]> = {}; // map type -> bosses
  arpgBossInfoDic: Record<number, Mapplayinfo> = {}; // map id -> boss
  arpgBossTimeDic: Record<number, number> = {}; // map -> seconds until its boss comes back
  arpgMapTimeDic: Record<number, number> = {}; // map type -> seconds until there is one more attempt
  arpgMapInfo: Record<number, { curNum: number; maxNum: number }> = {}; // attempts by map type: left, and of a day
  arpgBossSetDic: Record<number, number> = {}; // map -> 1 tells when its boss comes back
  bossDoubleDic: Record<number, number | boolean> = {}; // map -> whether an attempt counts and pays twice
  mapPlayBossTimeDic: Record<number, number> = {}; // monster -> second at which it comes back
  shendianboss?: Record<number, MapPlayRow[]>; // temple bosses by `param`
  bossGoalDic: Record<number, { goalId: number; curCount: Long; isDone: boolean }[]> = {}; // by group of goals
  isbossRemin = true; // prompts for bosses that come back haven't been switched off
  /** By instance: attempts left and in all, when the boss returns, and when an attempt is added. */
  dupCountData: Record<number, number> = {};
  dupTolCountData: Record<number, number> = {}; // instance -> its rewards of a day
  dupTimeData: Record<number, number> = {}; // instance -> second at which its boss comes back
  dupAddTime: Record<number, number> = {}; // instance -> second at which there is one more attempt
  dupTimeTip: Record<number, boolean> = {}; // instances whose boss is still to be announced
  dupDoubleState = 0; // 1 while attempts count and pay twice
  grTimerId = 0; // timer for these announcements
  selPersonBossDupId = 0; // instance with which the page of personal bosses opens
  miJingNowDupId = 0; // instance of the secret realm in which the player fights
  miJingFrees: Record<number, boolean> = {}; // instances there that take an attempt
  materialbossdic: Record<number, number> = {}; // instance -> attempts left
  materialbosstimedic: Record<number, number> = {}; // instances that pay twice, by themselves
  mervokdupNum = 0; // attempts left in an instance that only some editions have
  mervokdupBuyNum = 0; // attempts bought for it
  bossDropCount: Record<number, { count: number }> = {}; // drops taken, by group
  bossDropAddCount: Record<number, { group: number; count: number }> = {}; // drops granted beyond the usual most, by group
  fistKillArr: number[] = []; // instances that have been won once, by themselves
  bossHurtRankInfo: Record<string, (In<314001>[number] & object) | undefined> = {}; // damage by player, by id of the boss
  tianGuanData?: { group: number; storey: number; alreadyGrade?: number; leftCount: number }; // heavenly pass; leftCount: attempts
  qunXingData = 0; // star trial: the floor to be won next
  qunXingFundTurn = 0; // round of its fund, key of `hjztFund`
  qxFundIsActive = 0; // not 0 once that fund is bought
  qxFundReward: Record<number, boolean> = {}; // claimed steps of the fund
  qxHasReward: Record<number, 1> = {}; // floors whose reward is claimed
  qxBossDieInfo?: number[]; // monsters that have fallen on the present floor
  qunxingRankData?: In<326007>;
  xingGongBossData: Record<number, In<67098>[number] & object> = {}; // bosses in the relics of the gods, by map
  worldBossCount = 0; // fights done against the world boss
  hurtHighList: Record<number, string> = {}; // map of a world boss -> who hurts it most
  callDragonCount: Record<number, number> = {}; // monster -> how many are alive
  callDragonPos: Record<string, In<67203>[number] & object> = {}; // dragons that players have called, by id
  systemDragonPos?: In<67203>[number] & object; // the dragon that the zone has called
  myDragonInMap = false; // a dragon called by a player is there
  killDragonLogs: (In<67207>[number] & object)[] = [];
  callDragonItem = 2600; // item that calls one
  callDragonTime = 0; // millisecond at which the player has called a dragon, 0 once it is there
  kuafuyjDic: Record<number, Kuafuyjinfo> = {}; // bosses of the relics between zones, by monster
  kuafuyjNumb: unknown = 0; // attempts there
  lunhuiData?: object;
  worldData?: object;
  fairylandBossDic: object = [];
  actBtnState = true; // the buttons of the home screen are unfolded
  oldActBtnState = true; // the same as it was before the present map
  xingdouData?: SeenBoss; // boss of the present floor, as long as it is in sight
  nowGSBossData?: SeenBoss; // guild boss that is in sight
  worldBossLid?: Long; // world boss that is in sight
  bossSummonData?: SeenBoss; // tomb nearby whose boss the player can pay for
  showBossSummon?: Long; // that tomb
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
  timerId = 0; // looks for floor bosses that come back
  firstShengyu = false; // the page of the holy domain has been seen
  zqbossOpen = false; // bosses that pay mounts can be fought
  /** Groups of floor bosses: the boundless sea, the guardian beasts, and the low and high veins beside them. */
  wjhyGroupId = 9;
  ssBossGroupId = 11; // sacred beasts: group of their bosses
  ssCaiJi1GroupId = 12; // group of poor veins
  ssCaiJi2GroupId = 13; // group of rich veins
  readonly ssNames = ['青龙', '白虎', '朱雀', '玄武']; // sacred beasts in their order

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
