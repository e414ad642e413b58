import type { Long } from '../../net/Long';
import type { In } from '../../net/records';
import type { EquipGridData } from '../EquipGridData';
import { attributes } from './attributes';
import { equipment } from './equipment';
import { features } from './features';
import { level } from './level';
import { moments } from './moments';
import { playerNews } from './news';
import { OtherPlayer } from './OtherPlayer';
import { privileges } from './privileges';
import { prompts } from './prompts';
import { quickSlots } from './quickSlots';
import { type FuwenSuitRow, runes } from './runes';
import { type RoleSetting, settings } from './settings';

declare module '../gd' {
  interface Gd {
    player: PlayerData;
  }
}

/** A series of worn equipment that is kept for each role id. */
export class ZZEquipsAllVo {
  equips: Record<number, EquipGridData> = {};
  fightValue = 0;
}

/** A quick slot: `type` 0 is empty, 1 a skill, 2 an item, whose id is `param`. */
export interface HandyKey {
  index: number;
  type: number;
  param: number;
}

/** Free use of an item: `endTime` -1 ready, a time while it is active, 0 not available; `cdEndTime` 0 no cooldown. */
export interface FreeUse {
  buffId: number;
  endTime: number;
  cdEndTime: number;
}

/** A buff with a pause of its own, which ends at a time of the server in seconds. */
export interface SpecialBuff {
  buffId: number;
  id: number;
  cdTime: number;
}

/** A special item in use. */
export interface SpecialItem {
  itemId: number;
  expiredTime: number;
  quantity?: number;
}

const parts = [attributes, equipment, features, level, moments, privileges, prompts, quickSlots, runes, settings];
type Parts = typeof attributes &
  typeof equipment &
  typeof features &
  typeof level &
  typeof moments &
  typeof privileges &
  typeof prompts &
  typeof quickSlots &
  typeof runes &
  typeof settings;

/** What the files beside add to the class. */
export interface PlayerData extends Parts {}

/** Progress of a goal of the story: 1 its reward waits, 2 it was taken. */
export interface StoryGoal {
  goal: number;
  now?: Long;
  rewardState: number;
}

/** The own character. Its fields stand here; what changes them stands in the files beside, by concern. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the operations are put on the prototype below
export class PlayerData extends OtherPlayer {
  override readonly news = playerNews;
  declare readonly told: {
    activityButton: boolean;
    button: number;
    buttonEffect: { id: number; bool: boolean };
    privacy: In<219002>;
    setting: number | { key: number };
    autoFight: number;
    cooldowns: { type: number; param: number; only?: boolean } | readonly number[];
    keyMarked: string;
    keyUnmarked: string;
    taskPanel: boolean;
    collapsed: boolean;
  };

  // Identity and progress
  uid?: Long;
  roleName = '';
  career = 0;
  sex = 0;
  createTime?: Long | number;
  level = 0;
  /** The level before the last level message: a level was crossed when oldlevel < it <= level. */
  oldlevel = 1;
  /** What waits until the own character stands on its next map. */
  onArrival?: () => void;
  exp?: Long;
  levelNbvalue = 0;
  /** Key of the `rein` table; `reinLevel` is the rebirth level of that row. */
  reinId = 0;
  reinLevel = 0;
  curRepair = 0;
  reinPower = 0;
  xl_reinLevel = 0;
  xl_upLevel = 0;
  worldReinLevel = 0;
  power = 0;
  totalPower = 0;
  vipLevel = 0;
  readonly vipMax = 12;
  punishmentNum = 0;
  monthCardList: { cardId: number; expiredTime: number }[] = [];
  randomName = '';
  kaifuhaoliTipsLv = 0;
  /** Goal levels of activity 113: 1 when reached. */
  levjj: Record<number, 0 | 1> = {};
  levjjMin = 10000;
  xuanshangbol = true;

  // Life
  inner = 0;
  hp = 0;
  hpMax = 0;
  mp = 0;
  mpMax = 0;
  huDun = 0;
  maxHuDun = 0;
  trueHushen = 0;

  // Appearance
  titleId = 0;
  fashionId = 0;
  petFashion = 0;
  fashionWing = 0;
  weaponId = 0;
  footId = 0;
  huiJiId = 0;
  douqiLv = 0;
  zuoqi = 0;
  wingId = 0;
  showFashion: Record<number, number> = {};

  // Attributes
  attribute: Record<number, number> = {};
  /** Milliseconds between two normal attacks. */
  attIntval = 400;
  /** The main attack of each career as the player last saw it. */
  lastAttribute: Record<number, number> = {};
  historyAttribute: Record<number, number> = {};
  tuiJianValue = 0;
  tuiJianMJValue = 0;

  // Role settings
  settingDic: Record<number, RoleSetting> = {};
  /** The same records by "key-value". */
  settingDic2: Record<string, RoleSetting> = {};
  /** Items to pick up, and drops whose name shows. */
  settingSqDic: Record<number, boolean> = {};
  settingXsDic: Record<number, boolean> = {};
  customShortCutkeyDic: Record<number, string> = {};
  readonly customShortCutkeyUItypes = ['501#0', '501#3', '541#0', '579#0'];

  // Worn equipment
  equipInfo: Record<number, EquipGridData> = {};
  /** Slots of the main equipment that are filled, and the unique ids of what was worn before. */
  mainSlots = new Set<number>();
  readonly wornBefore = new Set<string>();
  xgEquipInfo: Record<number, Record<number, EquipGridData>> = {};
  xgActiveGroup: Record<number, number> = {};
  xgOpenList: Record<number, boolean> = {};
  lwEquipsAll: Record<string, ZZEquipsAllVo> = {};
  zzEquipsAll: Record<string, ZZEquipsAllVo> = {};
  shiShenEquipsAll: Record<string, ZZEquipsAllVo> = {};
  allRingGroupList: Record<number, object[]> = {};
  equipBasePower = 0;
  zxPower = 0;
  shenqiEquipPower = 0;
  pomoEquipPower = 0;
  tuJianData: Record<number, { equipId: number[]; hasReward: number | boolean }> = {};
  shenZhuInfoLid: Record<string, { type: number }> = {};
  mhIsAct: number | boolean = 0;
  equipGrowInfo: Record<number, { level: number }> = {};
  shengHunUpList: Record<number, number> = {};
  /** Where the flying icon of a newly worn piece starts. */
  equipPoint: { x: number; y: number } | null = null;
  /** Active rune suit of each rune kind, and the tuned level of the suits. */
  fuwenSuitData: Record<number, { cfg: FuwenSuitRow }> = {};
  fwSuitLvInfo: { subType: number; rank: number; num: number; suitlevel: number }[] = [];

  // Slots in the order in which the equipment pages show them; 0 is a gap
  readonly equipIndex_6 = [0, 4, 0, 8, 3, 10, 2, 9];
  readonly equipIndex_0 = [404, 7, 0, 6, 723];
  readonly equipIndex_1 = [402, 401];
  readonly equipIndex_2 = [61, 62];
  readonly equipIndex_3 = [430];
  readonly equipIndex_4 = [3013, 3014, 3015, 3016];
  readonly equipIndex_601_604 = [601, 602, 603, 604];
  readonly pm_equipIndex_0 = [801, 802, 805, 828, 806, 829];
  readonly pm_equipIndex_1 = [804, 803, 807, 808];
  readonly hunZhuangIndex = [91, 95, 98, 92, 94, 100, 93, 99, 97, 96];
  readonly ZLEquipSubType = [220, 221, 222, 223, 224, 225, 226, 227];

  // Quick slots
  readonly handyCount = 16;
  handyKeys: HandyKey[] = [];
  itemKeys: Record<number, number> = {};
  readonly mSkillHandCount = 9;
  readonly mSkillHandKeyStartIndex = 20;
  readonly mSkillHandHjIndex = 5;
  readonly mSkillTunShiIndex = 18;
  mSkillHandKeysArr: HandyKey[] = [];
  mSkillHandDic: Record<number, HandyKey> = {};
  isfirstHandyKey = true;
  /** Key codes of Q, W, E, R, T, 1 to 8 and F1 to F8. */
  readonly handItemKeys = [81, 87, 69, 82, 84, 49, 50, 51, 52, 53, 54, 55, 56, 112, 113, 114, 115, 116, 117, 118, 119];
  /** The key code of each slot index. */
  keysindex: number[] = [];

  // Free use, cards and special items
  lwBuffStaticByItemid: Record<number, FreeUse> = {};
  lwBuffTimeId = 0;
  minBuffTime = 0;
  isExpBuff = false;
  TQData: Record<number, { cardId: number }> = {};
  TQAutoUse: Record<number, true> = {};
  AutoUseItems: Record<number, true> = {};
  TQGlobel: Record<number, number> = {};
  TQFlag = false;
  needCheckAutoTakeBackHero = true;
  BuyTQTipsFlag = true;
  ZZyuekaInfo?: { cardId: number };
  useSpeItemList: SpecialItem[] = [];
  useSpeItemList2: Record<number, { itemId: number; index: number }[]> = {};
  subtypeQuality: Record<number, number> = {};
  tequanItemList: number[] = [];
  flagItemUseList: { itemId: number; useNum: number }[] = [];
  /** Who picks up for the player: 1 by item 87, 2 by item 90. */
  shiquState = 0;
  petOverTime = 0;
  petOverTime2 = 0;
  spBuff: Record<number, SpecialBuff> = {};
  spBuffCd: Record<number, number> = {};
  slBuff = { shenlong: false, endTime: 0 };
  bufferMark: Record<number, object> = {};
  attackMonsterHurtAdd = 0;
  fuhuoState = -1;
  heroFuhuoState = -1;

  // Prompts, server records and timed offers
  advanceState: { key: number; value: number }[] = [];
  readonly advanceIdx = 1;
  showCfg: object[] = [];
  showIdx = 0;
  dailyMoneyCount?: object;
  daodaoToday?: { YuanBaoCount: Long; DUDCount: Long };
  bindMobileState = 0;
  bindMobileStateTwo = 0;
  wdState = 0;
  scState = 0;
  sdState = 0;
  fsflState = 0;
  iconList: { iconId: number }[] = [];
  wjzhFreeTimes: { startTime: number; endTime: number }[] = [];
  wjzhFreeHint = false;
  useDisPlats?: number[];

  // Records of small features
  petData: { petId: Long; type: number; master: Long }[] = [];
  luckatrb: Record<number, number> = {};
  reinLzNum = 0;
  underlineinfo?: { offSummaryTime: number; rewardState: number; rewardList: object[]; recycleCount: number };
  underlineState = 0;
  expPopAll = 0;
  mxs?: In<13030>;
  trialInfo: NonNullable<In<309003>>[] = [];
  freeGiftState?: unknown;
  advanceRewArr: number[] = [];
  xingXiuData: Record<number, Record<number, number>> = {};
  invitationData: Record<number, Record<number, { yaoQingId: number; isReceivePrize?: number }>> = {};
  yaoQingCfgIdAndTypeMap: Record<number, number> = {};
  lastWxShareDic: Record<number, number> = {};
  ttGRwardSate = 0;
  zhapianTime = 0;
  isLingQuZhaPian = false;
  sealValue = 0;
  /** Monsters and players on a map that takes of the seal value. */
  mijiObjNum?: In<67088>;
  killRolePanelXY?: { setX: number; setY: number };
  xisuilv = 0;
  xisuisubnum = 0;
  gmChangeCareerInfo?: In<8054>;
  specMonsterDies: Record<number, number> = {};
  monsterSummonCount: Record<number, number> = {};
  isDoubleKill: number | boolean = 0;
  sbkCallTime: Record<number, Long> = {};
  mapUnionCallTime: Record<number, Long> = {};
  worldRankData: Record<number, number> = {};
  chanShiData: Record<number, { group: number; level: number }> = {};
  hasItemSetList: Record<number, 1> = {};
  getItemSetList = false;
  SYFYInfo: Record<number, number> = {};
  punishmentTime = 0;
  timeRewardData: Record<number, number> = {};
  duJieCfgId = 1;
  shenyinLv = 0;
  shenyinPoint = 0;
  jifenList: Record<number, true> = {};
  rewardParams?: { point: number; reward: string }[];
  GameClubTask = [0, 0, 0];
  resGameClubInfoMessage?: In<331002>;
  storyInfo: Record<number, { goalList: StoryGoal[]; reward: number }> = {};
  tunshiLv: Record<number, number> = {};
  tunshiAttrs: Record<number, object[]> = {};
  honorCount = 0;
  guanzhuUpList: Record<number, { group: number; rank: number; level: number }> = {};
  zmSetState = 0;
  zmState = 0;
  zmLoginBean: Record<number, number> = {};
  zcSetState = 0;
  zcState = 0;
  zcLoginBean: Record<number, number> = {};
  zhanlingDic: Record<number, number> = {};
  zhanlingTfDic: Record<number, number> = {};
  isGetWXSubscribeReward = 0;
  notShowHead?: number[];

  // Kept for other features, which set and read them
  main_show = true;
  killMonsterSet = false;
  waitToStart = true;
  createClient = -1;
  isAdult = 0;
  restartServer = false;
  timeStamp = 0;
  InBtnBoxDialog = false;
  sjGiftHint = true;
  sgjzGiftHint = true;
  jianzhenGiftHint = true;
  xinggongGiftHint = true;
  xinggongFirstHint = true;
  xiuluoGiftHint = true;
  wzzbGiftHint = true;
  jianzhongGiftHint = true;
  feijianGiftHint = true;
  hjtowerGiftHint = true;
  mykzHint = true;
  commonGiftHint: Record<number, boolean> = {};
  tw_supervip_hint = true;
  ss_hasShowVipSpecial = false;
  ss_hasShowSuperVip = false;
  wx_hasShowPop = false;
  taskType106_finish = false;
  taskType107_finish = false;
  bossGuideType = 0;
  LockTasktype = 0;
  Locktasktype2 = 0;
  autoBuyQStarNum = false;
  /** While set, gained attributes aren't shown. */
  isChargeXwSending = false;
  shenbingShow = false;
  shareCount = 0;
  isAndiGet = false;
  angerTop = 0;
  iAssistPlayer?: Long;
  playerAssistMe: object[] = [];
  havePlayer = true;
  mainUIState = 0;
  openKfzb = false;
  openNest = false;
  unionid?: Long;
  asuramid?: Long;
  readonly moshiStr = ['和平', '队伍', '帮会', '善恶', '全体', '同盟'];
}

for (const part of parts) Object.defineProperties(PlayerData.prototype, Object.getOwnPropertyDescriptors(part));
