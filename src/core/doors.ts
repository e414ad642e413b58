import type { FloorBoss } from '../boss/store/floors';
import type { Cell } from '../config/cm';
import type { ItemRow } from '../config/item';
import type { ActiveButtonRow, ActivityRow, BossTiaoZhanRow, DailyActivityRow, RechargeRow } from '../config/rows';
import type { CompoundRow } from '../data/player/prompts';
import type { TuluRow } from '../dungeon/cards/cards';
import type { RewardRecord } from '../dungeon/results/rewards';
import type { TowerResult } from '../dungeon/tower/GodTowerDupResultPop';
import type { Long } from '../net/Long';
import type { In } from '../net/records';
import type { CapturePoint } from '../pvp/guildWar/ServerWarData';
import type { RaceFlag } from '../pvp/XdRaceData';
import type { AnimalEntity } from '../scene/AnimalEntity';
import type { NpcRow } from '../scene/rows';
import type { ReadyCodes } from '../settings/pay/payWindows';
import type { CollectionRow, TalentRow } from '../tips/rows';
import type { ExplainedBuff } from '../tips/windows/BuffSmallTips';
import type { Friend_selectData } from '../tips/windows/Friend_SelectListTips';
import type { TipPoint } from '../tips/windows/SmallTip';
import type { Death } from '../ui/AlertReliveDialog';
import type { Notice } from '../ui/dialogs/AdvanceNoticePop';
import type { Gains } from '../ui/dialogs/GetItemShowAlert';
import type { GeneralPurchase } from '../ui/dialogs/NoticeBuyDialog';
import type { Purchase } from '../ui/dialogs/StoreBuyItemAlert';
import type { CellRecord } from '../ui/item/CellRecord';
import { Brief, Door } from './door';

/** Explains a page: by the number of a text, and what is filled in there; or with the text itself behind a 0. */
export const rules = new Door<[text: number, ...filledIn: unknown[]]>(749);

/** Asks how many pieces of a row of a store to buy. */
export const purchase = new Door<[what: Purchase]>(711);
/** What a merchant sells: its row. */
export const merchant = new Door<[npc: NpcRow]>(779);
/** Equipment is melted into points. */
export const smelting = new Door(589);

/** Pages that the fixed tabs of their subject's window have no place for. The numbers are ours. */
export const spiritGathering = new Door(5775);
export const divineSelection = new Door(5776);
export const killGoals = new Door(5777);
/** Worn equipment is refined. */
export const refining = new Door(537);
/** The thunder-god series of the player who is looked at. */
export const othersThunder = new Door<[nothing: null, series: number]>(480);
/** When the bosses of the star palace are back. */
export const starPalace = new Door(548);

/** Counts the seconds until a battle of teams begins. */
export const battleCountdown = new Door(7881);
/** How the siege between servers stands. */
export const crossSiege = new Door(7882);

/** The bosses of the field on which the character stands. */
export const fieldBosses = new Door(838);

/** Says where an item can be had. */
export const waysToGet = new Door<[nothing: null, itemId: Cell]>(792);

/** Packs: of an offer, or all of a group. */
export const packs = new Door<[offer?: ActivityRow | null, group?: number]>(488);

/** The shop, on a tab and one of its pages. */
export const store = new Door<[page?: number | null, tab?: number, part?: number]>(520);

/** Sponsors and their privileges. */
export const sponsors = new Door<[nothing?: null, tab?: number]>(546);

/** The hub of the activities, on a group and one of its activities. */
export const activities = new Door<[nothing: null, group?: number, activity?: number, part?: number, more?: number]>(536);

/** The map of the area. */
export const areaMap = new Door<[chooses?: boolean]>(547);

/** What is on today. */
export const daily = new Door<[nothing?: null, tab?: number]>(604);

/** Shows what was gained: counts by item, or the items themselves, and how they come. */
export const gained = new Door<[gains: Gains, way?: unknown]>(337);

/** The chat: 1 on a channel, with one of the texts that `|` divides; 2 with somebody alone; 3 on a channel. */
export const chatBox = new Door<
  | [nothing?: null, wish?: undefined, first?: undefined, second?: undefined]
  | [nothing: null, wish: 1, channel: number, text: string]
  | [nothing: null, wish: 2, uid: Long, name: string]
  | [nothing: null, wish: 3, channel: number, second?: undefined]
>(302);

/** Rewards of the platform. */
export const platformReward = new Door(448);

export const loading = new Door(11);
export const targetLife = new Door<[target: AnimalEntity]>(199);
export const phoneHome = new Door(202);
export const springPayout = new Door(210);
export const chatStrip = new Door(212);
export const surpriseSkill = new Door(214);
export const homeButtons = new Door(217);
export const phoneBar = new Door(220);
export const advanceNotice = new Brief<[activity?: DailyActivityRow]>(221);
export const runningActivities = new Door<[nothing?: null, type?: number]>(226);
export const experienceBuff = new Door(237);
export const dailyMoney = new Door(298);
export const blades = new Door(299);
export const crossHub = new Door<[group: number, tab: number, map?: number]>(314);
export const arenaHub = new Door<[nothing: null, tab: number, part: number]>(318);
export const tierRebates = new Door(401);
export const assistants = new Door(408);
export const nestWar = new Door(412);
export const heroStorage = new Door(415);
export const heroCatalogue = new Door<[hero?: TuluRow | null, tab?: number]>(419);
export const npcPlaces = new Door<[npc: NpcRow, tab?: number, place?: number]>(460);
export const skills = new Door(504);
export const guildHub = new Door<[nothing?: null, tab?: number]>(506);
export const rebirthHub = new Door<[entry?: CollectionRow, tab?: number, page1?: number, page2?: number, page3?: number, id?: number]>(507);
export const compoundHub = new Door<[nothing?: null, tab?: number, part?: number, recipe?: number]>(518);
export const guildAssists = new Door(524);
export const friendsHub = new Door<[nothing?: null, tab?: number]>(526);
export const bagWindow = new Door<[inscriptions?: number]>(541);
export const tradeWindow = new Door(543);
export const vipBubble = new Door<[bubble: { url: string; x: number; y: number }]>(562);
export const superVipWindow = new Door(567);
export const timedGifts = new Door(569);
export const worldGarden = new Door<[nothing?: null, tab?: number]>(583);
export const offlineHand = new Door(585);
export const dailyWindow = new Door(586);
export const contestHub = new Door<[nothing?: null, tab?: number]>(590);
export const auctionHouse = new Door<[nothing: null, side: number, tab: number]>(591);
export const superGift = new Door<[nothing: null, activity: number]>(592);
export const firstScreen = new Door(593);
export const betweenServers = new Door(601);
export const otherRole = new Door(609);
export const sponsorWindow = new Door(614);
export const npcDialog = new Door<[npc: NpcRow]>(617);
export const meleeOver = new Door(620);
export const firstPiece = new Door(622);
export const treasureVault = new Door<[nothing?: null, tab?: number]>(629);
export const batchCompound = new Door<[recipe: CompoundRow]>(634);
export const dugRewards = new Door(648);
export const friendApplications = new Door(660);
export const huntOver = new Door(666);
export const chatPicker = new Door(669);
export const recyclingWindow = new Door(671);
export const immortalPets = new Door<[nothing?: null, tab?: number]>(674);
export const liveAssist = new Door(677);
export const limitedGift = new Door<[nothing: null, activity: number | undefined]>(678);
/** A stack of the bag: its item, its number, its cell, and how many of it can be handled. */
export type HandledStack = readonly [itemId: number, lid: Long, cell: number | null, most: number];
export const itemHandling = new Door<[operation: number, stack: HandledStack]>(683);
export const cruise = new Door<[nothing?: null, tab?: number]>(693);
export const npcTransfers = new Door<[npc: NpcRow]>(698);
export const npcTreasures = new Door<[nothing: null, kind: number]>(699);
export const claimedGains = new Door<[gains: Gains]>(700);
export const buffList = new Door(702);
export const guildFounding = new Door(705);
export const paymentChoice = new Door<[choice: { rcfg: RechargeRow; type: 1 | 2 }]>(731);
export const honourTitle = new Door(742);
export const demonResult = new Door<[rewards: In<71080>]>(747);
export const strongholdRanking = new Door(753);
export const crossServerHub = new Door<[nothing?: null, tab?: number, part?: number]>(766);
export const fightResult = new Door<[record: RewardRecord, mapClass: number, success?: number]>(789);
export const nestResult = new Door<[record: RewardRecord, mapClass: number | undefined, kind: number]>(790);
/** What an instance of the trials has paid. */
export const trialResult = new Door<[record: RewardRecord]>(730);
export const trialFailed = new Door(797);
export const towerResult = new Door<[result: TowerResult]>(801);
export const appOffer = new Door<[picture?: string]>(815);
export const commonBosses = new Door(820);
export const constellationTips = new Door(823);
export const randomBox = new Door<[record: In<10041>]>(832);
export const assistResult = new Door<[record: Pick<In<23108>, 'itemBean'>]>(839);
export const welcomeBack = new Door(840);
export const crossChatTip = new Door(841);
export const guildFightPlaces = new Door(848);
export const platformInfo = new Door(850);
export const petPurchase = new Door(852);
export const bossPrompt = new Door<[boss: { mapId: number; mid: number }, kind: number]>(854);
export const buffTip = new Door<[buff: ExplainedBuff]>(856);
export const forbiddenBossPrompt = new Door<[boss: { mapId: number; monsterId: number }, kind: number]>(857);
export const campCountdown = new Door(867);
export const attackTip = new Door(868);
export const healer = new Door(869);
export const suitShown = new Door<[slot: number]>(873);
export const giftContents = new Door<[gained: In<4212>]>(899);
export const operatorConsole = new Door(901);
export const revival = new Door<[death: Death]>(992);
export const gateResult = new Door(623);
export const campWarResult = new Door(631);
export const membershipOver = new Door(785);
export const playingTimeOver = new Door<[how: { canClose: boolean }]>(1007);
export const roleCreation = new Door(2000);
export const featurePreview = new Door<[notice: Notice]>(3013);
export const pointRewards = new Door<[steps: readonly { point: number; reward: Cell }[]]>(3041);
export const giftBagContents = new Door<[box: CellRecord]>(3042);
export const firstChargeWindow = new Door(3045);
export const immortalLooks = new Door(3046);
export const companionLooks = new Door(3047);
export const soulGifts = new Door<[activity?: ActivityRow]>(3052);
export const firstChargeTier = new Door<[nothing: null, tier: number]>(3055);
export const allianceWar = new Door<[nothing?: null, tab?: number]>(3072);
export const antiques = new Door(3075);
export const dragonLog = new Door(3082);
export const limitedSurprise = new Door(6410);
export const scannedPayment = new Door<[what: RechargeRow | string]>(10001);
export const wechatPayment = new Door<[codes: ReadyCodes | string]>(10002);

export const battlefields = new Door<[nothing?: null, tab?: number]>(404);
export const goalRoads = new Door<[nothing?: null, tab?: number, line?: number]>(577);
export const desktopBar = new Door(203);
export const oldFirstCharge = new Door(550);
/** How a war of guilds has ended, and who struck whom in it. */
export const guildWarResult = new Door<[record: In<237031>]>(335);
export const guildWarKills = new Door<[record: In<237031>]>(407);
export const bossHub = new Door<[nothing?: null, tab?: number, ...more: number[]]>(549);
export const privilegeGifts = new Door<[activity: number]>(484);
export const choiceList = new Door<[choices: Friend_selectData]>(831);
export const lordNotice = new Door<[boss: FloorBoss, place: number]>(405);
export const batchExchange = new Door<[exchange: { cfgId: number; changeCount: number }]>(739);
export const wheelReward = new Door<[activity: ActivityRow]>(740);
export const rewardShow = new Door<[nothing: null, reward: Cell, state: number, row: number | undefined, kind: number]>(748);
export const freeMoney = new Door<[money: string]>(842);
export const generalPurchase = new Door<[offer: GeneralPurchase]>(853);
export const packPurchase = new Door<[what: Purchase]>(3051);
export const luxuryPack = new Door<[box: CellRecord]>(307);
export const scratchCard = new Door<[card: CellRecord]>(444);
export const companionChoice = new Door<[box: { config?: ItemRow }]>(446);
export const dragonBones = new Door<[item?: number]>(494);
export const fourSymbols = new Door<[nothing?: null, tab?: number, type?: number, star?: number]>(502);
export const wardrobe = new Door<[title?: number, tab?: number, body?: number]>(545);
export const demonBookPiece = new Door<[entry: CollectionRow]>(662);
export const careerCard = new Door<[body: number]>(672);
export const forgeHub = new Door<[item?: number, tab?: number]>(708);
export const cutGains = new Door<[gains: Readonly<Record<number, number>>]>(836);
export const titlePlaces = new Door<[whose: { selectBoby: number }]>(6870);
export const invincibility = new Door<[seconds: number]>(233);
export const escortResult = new Door<[record: Partial<In<105003>>]>(665);
export const doubleToken = new Door<[isHonoured?: boolean]>(757);
export const newImmortal = new Door<[model: number]>(490);
export const drawnCards = new Door<[activity?: ActivityRow]>(418);
export const rankings = new Door<[nothing: null, ranking: number]>(529);
export const titleDetail = new Door<[looks: { type: number; selectBoby?: number }]>(743);
export const personMenu = new Door<[who: { gameObject: { id: Long; name: string } }]>(796);
export const monsterTalentTip = new Door<[talent: TipPoint & { info: TalentRow }]>(858);
export const worldBossResult = new Door<[result: Pick<In<209004>, 'hurt' | 'itemBean'>]>(775);
export const extraRewards = new Door<[items: readonly CellRecord[], words: string]>(809);
export const guildFightResult = new Door<[record: In<191007>]>(846);
export const flagProgress = new Door<[flag: RaceFlag & { from?: 'sbk' }]>(211);
export const robberyResult = new Door<[result: number]>(483);
export const ladderResult = new Door<[record: In<77009> | In<206009>]>(772);
export const lightRing = new Door<[boost: { from: number; herotype: number }]>(6890);
export const captureProgress = new Door<[point: CapturePoint]>(218);
export const memories = new Door<[goOn?: () => void]>(902);
export const heroShown = new Door<[hero: { sex: number; career: number }]>(903);
export const talentBatch = new Door<[body: number, page: number, panel: number, level: number, most: number]>(738);
export const guildBossPrompt = new Door<[monster: number]>(3009);
export const swordHub = new Door(436);
export const heroIllusions = new Door(413);
export const powerItems = new Door(872);
export const spiritStones = new Door(734);
export const trialsHub = new Door<[nothing?: null, tab?: number]>(3040);
export const realmGift = new Door<[activity?: ActivityRow]>(491);
export const trialGifts = new Door<[nothing: null, activity: number]>(3054);
export const assistantTasks = new Door(403);
export const crossJumps = new Door(3001);
export const hammerWheel = new Door(336);
export const lordRecords = new Door(406);
export const bladeTrials = new Door(3020);
export const smallMap = new Door(213);
export const summonTokens = new Door(855);
export const rebateTips = new Door(745);
export const smeltedGains = new Door<[gains: Gains]>(340);
export const castleHolderTip = new Door(3003);
export const guildShop = new Door(514);
export const recoveredGains = new Door<[gains: Gains]>(670);
export const ingotGains = new Door<[gains: Gains]>(835);
export const inscriptionRecycling = new Door(625);
export const secondPassword = new Door(516);
export const campBattleRanks = new Door(763);
export const dragonBalls = new Door(3033);
export const desktopHome = new Door(201);
export const desktopChat = new Door<[nothing?: null, wish?: 1, channel?: number, text?: string]>(204);
export const asuraHub = new Door<[nothing?: null, tab?: number]>(435);
export const soulsAndInsurance = new Door(492);
export const featureButton = new Door(498);
export const character = new Door<[nothing?: null, tab?: number]>(501);
export const furnace = new Door(560);
export const bossBounties = new Door(595);
export const questionBox = new Door(2001);

/** What pages of tabbed windows are told: the window's value, its tab, the page's own tab, and what to choose there. */
export const hubPage = new Brief<[value?: unknown, tab?: number, part?: number, choice?: number, more?: number]>();
/** The page of an activity, with the part of it to begin with. */
export const activityPage = new Brief<[activity?: ActivityRow, part?: number]>();
/** Windows that are about one activity: see `activityIdOf`. */
export const ofActivity = new Brief<[activity?: ActivityRow | null, id?: number]>();
/** What some buttons of the home screen tell their window: its tab, and their own row. */
export const byButton = new Brief<[nothing: null, tab?: number, button?: ActiveButtonRow]>();
/** The row that the hubs of bosses open a page with. */
export const challengePage = new Brief<[place: BossTiaoZhanRow]>();
/** The page beside the tasks on some maps: its time, and whether several servers share the map. */
export const instancePage = new Brief<[seconds?: number, isShared?: boolean]>();
/** The store that a page shows. */
export const storePage = new Brief<[store?: number]>();
/** The line with which the page of stories begins. */
export const storyPage = new Brief<[line?: number]>();
/** Every window that an NPC opens. */
export const npcWindow = new Brief<[npc: NpcRow]>();
