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
  createTime?: number; // second at which the running instance began
  uniqueId?: Long; // of the running instance
  dupstate = 0; // 0 none, 1 running, 2 finished
  dupsuc = 0; // 1 once the instance has been won
  /** The second of the server's time at which the instance ends, and how many bosses are left in it. */
  duplicateTime?: { end: number; mnum: number };
  /** Buffs that were won in the present star trial, in their order. */
  trialBuffs = new Map<number, number>();
  tiaoZhanFuben?: In<67093>; // instances under way, rows of `duplicate`
  playerMonsterArr?: In<71007>; // images of players that fight as monsters
  mosterSum = 0;
  mapPlayRemainTime = 0; // play time left on the map
  dreamlandTime = 0; // seconds left in the dreamland
  mapComMonsterTime?: In<67075>; // when the monsters of plain maps come back
  mpDoubleState: number[] = []; // by row of `mapPlay`: 1 while it brings twice as much
  mapUnionAdd: Record<number, Long> = {}; // map -> guild that has its bonus
  energyFloor?: number; // number on the buff of the energy map
  hunShouMapID?: number; // map of the invading beasts
  isMaptype_35 = false; // the player is in the dark palace
  dieCount = 0; // times that the player has died here, which raises the price of standing up
  issafe = true; // the player stands in a safe zone
  fightModel = 0; // attack mode: place in `moshiStr`
  autoFightType?: number; // who leads the character: core/autoFight
  autoBattleType?: number; // 2 fights for a boss, which turns to 1 once it is won
  freeAutoSkllID = 0; // always 0
  skillSort: Record<number, number[]> = {}; // skills by kind, in the order of trying
  petSkill: Record<number, number> = {}; // slot of a summoned pet -> skill that calls it, 0 while it is there
  attacketRole: Record<string, { curTime: number; initTime: number }> = {}; // who has hurt the player lately, by id; in seconds
  isAtkPlayer = false; // auto-fight has a player for its target
  clickType = -1; // mouse button that is down, -1 none
  shiftset = true; // shift forces an attack
  shiftKey = false;
  ctrlKey = false;
  mapskillid = 0; // skill that this map gives
  mapskillLevel = 0;
  findCaiJiid?: Long; // what is to be gathered
  findX = 0; // cell in the time rift to which the zone has sent the player
  findY = 0;
  reqSerPoint = 0;
  autoSummonBoss = false; // that monster is called if it isn't there
  isDirectFly = false; // a direct teleport waits for its answer
  markMsg?: Record<string, object>; // by player
  mDialogNPC?: Npc; // who is spoken to
  ownerDic: Record<string, OwnerInfo> = {}; // by id of a boss
  ownerData?: object; // the latest of them
  votbOwnerList: Record<number, In<67102>[number]> = {}; // battlefield between zones: by `cfgId`
  miningTargetUid: Long | null = null; // what is being dug for
  /** What was gathered last: it is seen for a moment after it has gone. */
  harvested?: Entity;
  diging = false;
  digCd = 0; // second from which the player can dig again
  cjLimitDay = 0; // day of the zone from which corpses can be searched
  treasurePoint?: object;
  guwuTimes = 0;
  myGoldTimes = 0;
  myDiamondCount = 0;
  digCrystalLeftCount = 0; // crystals that can still be dug today
  digCrystal?: In<67064>;
  crystalDiggers: Record<string, number> = {}; // state by role id
  miningInfo?: In<67043>; // who gathers, and for how long
  horseState = 0; // 1 rides
  horseType = 0; // 2 mount, 4 flies
  SlaveState = 0; // order that the summoned beast follows, 0 has none
  Slaveinfo?: object; // buff of that beast
  enemyArr?: object;

  // The war of gods and demons
  shenmoMyGroup = 1;
  shenmoRankData: In<194003> = []; // war of gods and demons
  shenmoRank?: In<194004>;
  shenmobossId?: Long; // leader of the demons
  shenmobossname = ''; // the same by name
  shenmostate = 1;
  shenmosytime = 0; // second at which it ends

  // The camp battlefield
  biqiRank = 0;
  biqiScore = 0; // war of two camps
  biqiRankData: In<79004> = [];
  biqiMyGroup = 1; // own camp
  /** How the melee has ended. */
  biqiEndPanel: In<79012> | 0 = 0;
  killcunt: unknown = 0; // kills there
  killCount = 0;

  // Duels
  pkStartTime: unknown = 0;
  fmpkRankInfo: object = [];
  tiantiTimeOut = false; // the time of a match is over: the own character does nothing more
  fuzhanArr?: object;

  // World boss
  WorldBossMonsterId?: number;
  WorldBossDuplicateId?: number; // row of `duplicate`
  WorldBossCountInfo?: number; // fights left today
  WorldBossBuyCountInfo?: number; // fights that can still be bought today
  todayWorldBossAllDamage?: Long; // own best so far
  nowWorldBossAllDamage?: Long | number; // in this fight
  WorldBossEndTimes?: number; // second at which the period ends
  WorldAttributeGroup?: Long; // place among the tiers of the bonus
  worldBossZhiye?: number; // career that the boss belongs to, 0 none
  lastworldBossOpenDay?: number; // day of the zone on which the last period was
  tokenExpirationTime?: number; // second at which the player's token for the boss ends, 0 none
  worldBossRank?: In<209002>;
  lastworldBossRank?: In<209002>; // ranking of the last period

  // Guild fight
  /** How the guilds stand. */
  guildFightRanks?: In<191001>;
  wnfbuffcount = 0; // guild fight: layers of its buff
  wnfsource = 0; // own score there
  wnfcurRewardStage = 1; // step of rewards reached there
  wnfalreadyStage = 0; // last step that was claimed
  guildFightPlace?: In<191009>; // where the effect is that all hunt
  gangFightingWNFCPosUIFlag = false; // the window of its places has been opened
  gangFightingWNFCOwner?: Long; // role that wears its effect

  // Bosses of the demon-world relics
  devildomRelicsData?: Record<number, object[]>;
  devildomRelicsBossAlive: number[] = [];
  devildomRelicsBossKilled: number[] = [];
  devildomRelicsBossSweepMap: number[] = []; // maps that can be swept
  devildomRelicsBossKeepAliveInMap: number[] = []; // maps with a boss for this player
  devildomRelicsMapBoss: Record<number, number[]> = {}; // map -> such bosses
  devildomPoint = 0; // stamina for its bosses
  devildomPointFullTime = 0; // second at which the stamina is full
  mojieBossTZCfgDic?: Record<number, BossTiaoZhanRow>; // by map
  mojieMapSwaapDic: Record<number, number> = {}; // map -> condition for sweeping it
  devildomRelicsSelectdBossId?: number; // monster

  // Time rift
  isSKLFMap = false;
  readonly SKLFBossId = 3209; // time rift: its king
  SKLFBossCount = 0; // kings alive
  SKLFMonsterCount = 0; // other beasts alive
  SKLFNextReliveTime = 0; // second at which they come back
  needCheckShowNextReliveLeftTime = false; // that is still to be announced
  SKLFAllMonsterData: Record<number, number> | null = null; // by monster: 1 alive
  /** How many of each kind live. */
  SKLFLiving: Record<number, number> = {};

  // Cross-server battlefield
  playerAndMonsterBloodData?: In<71006>;
  votbZhizunBossId?: number; // monsters of the battlefield between zones; only one of these three is there
  votbGerenBossId?: number;
  votbZhuRongBossId?: number;
  votbBossLid?: Long; // the same as a figure on the map
  votbServersInfo?: In<73050>; // where each zone stands there
  dragonBossLid?: Long; // the called dragon on the map

  // Further activities, each as its message brought it
  hurtBossRank?: In<73031>;
  nmgzInfo?: In<71015>;
  nmgzReward?: In<71016>;
  nmgzBossState?: In<71018>;
  ymsyInfo?: In<71019>;
  ymsyBossState?: In<71020>;
  guwuEndTime = 0; // second at which bought courage ends
  zombieHunterInfo?: In<71056>; // its wave, and who gets the reward
  zombieHunterRewardList?: In<71074>;
  crownFallInfo?: In<71064>; // who wears the crown
  lsTreasureOwner?: object;
  lsJifen?: unknown;
  receivedId?: unknown;
  ymsyRewardState?: unknown;
}

for (const part of parts) Object.defineProperties(ArpgInstanceData.prototype, Object.getOwnPropertyDescriptors(part));
