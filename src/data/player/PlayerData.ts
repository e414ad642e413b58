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
  career = 0; // 1 warrior, 2 mage, 3 taoist
  sex = 0; // 1 male, 2 female
  createTime?: Long | number;
  level = 0;
  /** The level before the last level message: a level was crossed when oldlevel < it <= level. */
  oldlevel = 1;
  /** What waits until the own character stands on its next map. */
  onArrival?: () => void;
  exp?: Long;
  levelNbvalue = 0; // fight power that the level gives
  /** Key of the `rein` table; `reinLevel` is the rebirth level of that row. */
  reinId = 0;
  reinLevel = 0;
  curRepair = 0; // reincarnation points, item 11, which aren't in the bag
  reinPower = 0; // fight power that reincarnation gives
  xl_reinLevel = 0; // reincarnation of the immortal pet, a row of `reinxianling`
  xl_upLevel = 0; // its level, of the same table
  worldReinLevel = 0; // row of `rein` that the zone has reached
  power = 0; // fight power
  totalPower = 0;
  vipLevel = 0;
  readonly vipMax = 12;
  punishmentNum = 0; // evil, which turns the name red
  monthCardList: { cardId: number; expiredTime: number }[] = [];
  /** Goal levels of activity 113: 1 when reached. */
  levjj: Record<number, 0 | 1> = {};
  levjjMin = 10000; // lowest of these goal levels
  xuanshangbol = true; // the bounties haven't been announced yet

  // Life
  inner = 0;
  hp = 0;
  hpMax = 0;
  mp = 0;
  mpMax = 0;
  huDun = 0; // shield
  maxHuDun = 0; // shield when it is full
  trueHushen = 0; // inner protection, attribute 38

  // Appearance
  titleId = 0;
  fashionId = 0;
  petFashion = 0; // row of `title`, as for all looks here
  fashionWing = 0;
  weaponId = 0;
  footId = 0;
  huiJiId = 0; // badge
  douqiLv = 0; // level of the divine furnace, which shows on the figure
  zuoqi = 0; // mount
  wingId = 0; // row of `ring`
  showFashion: Record<number, number> = {}; // by type of look

  // Attributes
  attribute: Record<number, number> = {};
  /** Milliseconds between two normal attacks. */
  attIntval = 400;
  /** The main attack of each career as the player last saw it. */
  lastAttribute: Record<number, number> = {};
  historyAttribute: Record<number, number> = {}; // the highest values so far
  tuiJianValue = 0; // own strength, to be compared with what maps and bosses recommend
  tuiJianMJValue = 0; // the same for bosses of the demon world

  // Role settings
  settingDic: Record<number, RoleSetting> = {};
  /** The same records by "key-value". */
  settingDic2: Record<string, RoleSetting> = {};
  /** Items to pick up, and drops whose name shows. */
  settingSqDic: Record<number, boolean> = {};
  settingXsDic: Record<number, boolean> = {};
  customShortCutkeyDic: Record<number, string> = {}; // by key code: the window that it opens, as in the list below
  readonly customShortCutkeyUItypes = ['501#0', '501#3', '541#0', '579#0']; // "window#tab"

  // Worn equipment
  equipInfo: Record<number, EquipGridData> = {};
  /** Slots of the main equipment that are filled, and the unique ids of what was worn before. */
  mainSlots = new Set<number>();
  readonly wornBefore = new Set<string>();
  xgEquipInfo: Record<number, Record<number, EquipGridData>> = {}; // star palace: by group, then by slot
  xgActiveGroup: Record<number, number> = {}; // the group that works, by series: 0 for slots from 620, 1 from 630, 2 from 640
  xgOpenList: Record<number, boolean> = {}; // groups that are unlocked
  lwEquipsAll: Record<string, ZZEquipsAllVo> = {}; // dragon pieces, by role id
  zzEquipsAll: Record<string, ZZEquipsAllVo> = {}; // supreme pieces, by role id
  shiShenEquipsAll: Record<string, ZZEquipsAllVo> = {}; // patron pieces, by role id
  allRingGroupList: Record<number, object[]> = {}; // awakening of special rings, by slot
  equipBasePower = 0; // fight power that worn pieces give
  zxPower = 0;
  shenqiEquipPower = 0;
  pomoEquipPower = 0;
  tuJianData: Record<number, { equipId: number[]; hasReward: number | boolean }> = {}; // collected pieces, by row of `illustrated`
  shenZhuInfoLid: Record<string, { type: number }> = {}; // divine casting, by unique id of a piece; type: its stage
  mhIsAct: number | boolean = 0;
  equipGrowInfo: Record<number, { level: number }> = {}; // by slot
  shengHunUpList: Record<number, number> = {}; // strength of holy souls, by slot
  /** Where the flying icon of a newly worn piece starts. */
  equipPoint: { x: number; y: number } | null = null;
  /** Active rune suit of each rune kind, and the tuned level of the suits. */
  fuwenSuitData: Record<number, { cfg: FuwenSuitRow }> = {};
  fwSuitLvInfo: { subType: number; rank: number; num: number; suitlevel: number }[] = [];

  // Slots in the order in which the equipment pages show them; 0 is a gap
  readonly equipIndex_6 = [0, 4, 0, 8, 3, 10, 2, 9];
  readonly equipIndex_0 = [404, 7, 0, 6, 723];
  readonly equipIndex_1 = [402, 401];
  readonly equipIndex_4 = [3013, 3014, 3015, 3016];
  readonly pm_equipIndex_0 = [801, 802, 805, 828, 806, 829];
  readonly pm_equipIndex_1 = [804, 803, 807, 808];
  readonly hunZhuangIndex = [91, 95, 98, 92, 94, 100, 93, 99, 97, 96];
  readonly ZLEquipSubType = [220, 221, 222, 223, 224, 225, 226, 227]; // pieces of the war spirit

  // Quick slots
  readonly handyCount = 16;
  handyKeys: HandyKey[] = [];
  itemKeys: Record<number, number> = {}; // item -> quick slot
  readonly mSkillHandCount = 9; // skill buttons a page on phones
  readonly mSkillHandKeyStartIndex = 20; // first quick slot of phones; the next two are counted from it
  readonly mSkillHandHjIndex = 5; // combined skill
  readonly mSkillTunShiIndex = 18; // devouring skill
  mSkillHandKeysArr: HandyKey[] = []; // quick slots of phones, the devouring skill last
  mSkillHandDic: Record<number, HandyKey> = {}; // the same by index
  isfirstHandyKey = true; // the skill buttons aren't built yet
  /** Key codes of Q, W, E, R, T, 1 to 8 and F1 to F8. */
  readonly handItemKeys = [81, 87, 69, 82, 84, 49, 50, 51, 52, 53, 54, 55, 56, 112, 113, 114, 115, 116, 117, 118, 119];
  /** The key code of each slot index. */
  keysindex: number[] = [];

  // Free use, cards and special items
  lwBuffStaticByItemid: Record<number, FreeUse> = {};
  lwBuffTimeId = 0; // timer
  minBuffTime = 0; // second at which the next free use begins or ends
  isExpBuff = false; // a buff brings experience from time to time
  TQData: Record<number, { cardId: number }> = {}; // privilege cards, by row of `monthCard`
  TQAutoUse: Record<number, true> = {}; // items that are used by themselves as long as such a card is held
  AutoUseItems: Record<number, true> = {}; // items that privilege card 31 uses by itself; who lacks it is told
  TQGlobel: Record<number, number> = {}; // card -> its row of `buff`
  TQFlag = false;
  needCheckAutoTakeBackHero = true;
  ZZyuekaInfo?: { cardId: number };
  useSpeItemList: SpecialItem[] = [];
  useSpeItemList2: Record<number, { itemId: number; index: number }[]> = {}; // by slot
  subtypeQuality: Record<number, number> = {}; // better frame of an item, by slot
  tequanItemList: number[] = []; // privilege items that work on this map
  flagItemUseList: { itemId: number; useNum: number }[] = [];
  /** Who picks up for the player: 1 by item 87, 2 by item 90. */
  shiquState = 0;
  petOverTime = 0; // second until which the pet picks up drops
  petOverTime2 = 0; // second at which it stopped last
  spBuff: Record<number, SpecialBuff> = {}; // by row of `buff`
  spBuffCd: Record<number, number> = {}; // second at which the pause ends, by the same
  slBuff = { shenlong: false, endTime: 0 }; // call of the dragon god
  bufferMark: Record<number, object> = {};
  attackMonsterHurtAdd = 0;
  fuhuoState = -1; // standing up by itself: 0 ready, 1 used, 2 after a pause, -1 can't

  // Prompts, server records and timed offers
  advanceState: { key: number; value: number }[] = [];
  readonly advanceIdx = 1; // `key` of what tells that new features were announced
  showCfg: object[] = []; // features to announce, rows of `activitytraile`
  showIdx = 0; // the one that shows
  dailyMoneyCount?: Long; // money picked up today
  daodaoToday?: { YuanBaoCount: Long; DUDCount: Long }; // money won today blow by blow
  bindMobileState = 0; // phone number: 1 bound
  bindMobileStateTwo = 0; // the same on other channels: 2 bound
  wdState = 0; // gift for the own client: 1 taken
  scState = 0; // gift for the bookmark: 1 taken
  sdState = 0; // gift for a code sent to the phone: 1 waits
  fsflState = 0; // gift for fans: 1 offered
  iconList: { iconId: number }[] = []; // buttons that lie in the box of the home screen

  // Records of small features
  petData: { petId: Long; type: number; master: Long }[] = [];
  luckatrb: Record<number, number> = {}; // `leftCount` by type
  reinLzNum = 0;
  underlineinfo?: { offSummaryTime: number; rewardState: number; rewardList: object[]; recycleCount: number }; // of the time offline
  underlineState = 0; // what was earned offline: 1 taken
  expPopAll = 0;
  mxs?: In<13030>; // magic stone that fills life and mana
  trialInfo: NonNullable<In<309003>>[] = []; // days of the first week
  freeGiftState?: In<8062>; // claimed gifts
  advanceRewArr: number[] = []; // claimed rows of `advance`
  xingXiuData: Record<number, Record<number, number>> = {}; // constellations: by type, then by star: its level
  invitationData: Record<number, Record<number, { yaoQingId: number; isReceivePrize?: number }>> = {}; // by type and `yaoQingId`; 1: waits
  yaoQingCfgIdAndTypeMap: Record<number, number> = {}; // goal -> its type
  lastWxShareDic: Record<number, number> = {}; // second of the last invitation, by type
  ttGRwardSate = 0; // gift for coming by the sidebar: 1 taken
  zhapianTime = 0; // second from which the reward for reading the warning of fraud can be claimed
  isLingQuZhaPian = false; // that time has come
  sealValue = 0; // the sleeping dragon's force of the day, which pays for its bosses
  /** Monsters and players on a map that takes of the seal value. */
  mijiObjNum?: In<67088>;
  killRolePanelXY?: { setX: number; setY: number }; // where the player has put the list of targets
  xisuilv = 0; // level of marrow washing
  xisuisubnum = 0; // levels by which slots 1 to 10 ask for less
  gmChangeCareerInfo?: In<8054>;
  specMonsterDies: Record<number, number> = {}; // kills, by monster
  monsterSummonCount: Record<number, number> = {}; // by monster
  isDoubleKill: number | boolean = 0; // 1 while kills count twice
  sbkCallTime: Record<number, Long> = {}; // second at which a call to the castle ends, by map type
  mapUnionCallTime: Record<number, Long> = {}; // second at which a call of the guild ends, by map
  worldRankData: Record<number, number> = {}; // best values of the zone, by ranking
  chanShiData: Record<number, { group: number; level: number }> = {}; // creation pieces, by group
  hasItemSetList: Record<number, 1> = {}; // items whose recycling has been switched on
  getItemSetList = false; // the list above has come
  SYFYInfo: Record<number, number> = {}; // 2 stamina for the demon realm, 100 points against sacred beasts
  punishmentTime = 0; // second at which evil was cleared last
  timeRewardData: Record<number, number> = {}; // second at which a look ends, by item
  duJieCfgId = 1; // row of `dujie`: tribulations
  shenyinLv = 0; // divine seal, row of `shenyin`
  shenyinPoint = 0; // points towards the next level
  jifenList: Record<number, true> = {}; // claimed steps, by their points
  GameClubTask = [0, 0, 0]; // joined, likes, posts
  resGameClubInfoMessage?: In<331002>;
  storyInfo: Record<number, { goalList: StoryGoal[]; reward: number }> = {}; // by row of `storyline`; reward: 1 taken
  tunshiLv: Record<number, number> = {}; // devoured pieces: level by slot
  tunshiAttrs: Record<number, object[]> = {}; // what they give, by slot
  honorCount = 0; // honour gained today
  guanzhuUpList: Record<number, { group: number; rank: number; level: number }> = {}; // infusion, by group
  zmSetState = 0; // coming by the desktop icon: 0 while the gifts can be claimed
  zmState = 0; // gift for the first time, as in `Reward`
  zmLoginBean: Record<number, number> = {}; // gifts by day, as in `Reward`
  zcSetState = 0; // the same for coming by the sidebar
  zcState = 0;
  zcLoginBean: Record<number, number> = {};
  zhanlingDic: Record<number, number> = {}; // war spirit: level by group
  zhanlingTfDic: Record<number, number> = {}; // its talents: level by group
  isGetWXSubscribeReward = 0; // 1 taken

  // Kept for other features, which set and read them
  main_show = true;
  killMonsterSet = false; // the list of targets shows monsters, not players
  waitToStart = true; // a newcomer is still being greeted
  isAdult = 0;
  restartServer = false; // the zone has said that it restarts
  timeStamp = 0; // second at which training ends
  InBtnBoxDialog = false; // the box of buttons is open
  sjGiftHint = true; // the key of these gifts glows until it is pressed, as all below do
  sgjzGiftHint = true;
  jianzhenGiftHint = true;
  xinggongGiftHint = true;
  xinggongFirstHint = true; // the relics haven't been opened yet
  wzzbGiftHint = true;
  jianzhongGiftHint = true;
  feijianGiftHint = true;
  hjtowerGiftHint = true;
  commonGiftHint: Record<number, boolean> = {}; // by activity: such a key was pressed
  tw_supervip_hint = true; // the contact for large payers hasn't been opened yet
  ss_hasShowVipSpecial = false; // the bubble of the partner's members has shown
  ss_hasShowSuperVip = false; // their page has been opened
  taskType106_finish = false; // page 600 was seen, as a task asks
  taskType107_finish = false; // page 601
  bossGuideType = 0; // `BossGuide`
  LockTasktype = 0; // 1 while the panel of tasks stays on its page
  /** While set, gained attributes aren't shown. */
  isChargeXwSending = false;
  shenbingShow = false; // the window of divine weapons is open
  shareCount = 0; // today
  isAndiGet = false; // the gift for a verified account was taken
  iAssistPlayer?: Long; // role that the player helps
  playerAssistMe: object[] = []; // who helps the player
  openKfzb = false; // a window to come back to after the next change of maps
  openNest = false; // the same for the nests
  unionid?: Long;
  asuramid?: Long; // alliance
  readonly moshiStr = ['和平', '队伍', '帮会', '善恶', '全体', '同盟']; // attack modes
}

for (const part of parts) Object.defineProperties(PlayerData.prototype, Object.getOwnPropertyDescriptors(part));
