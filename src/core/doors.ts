import type { Cell } from '../config/cm';
import type { NpcRow } from '../scene/rows';
import type { Purchase } from '../ui/dialogs/StoreBuyItemAlert';
import { Door } from './door';

/** Explains a page: by the number of a text, and what is filled in there; or with the text itself behind a 0. */
export const rules = new Door<[text: number, ...filledIn: unknown[]]>(749);

/** Asks how many pieces of a row of a store to buy. */
export const purchase = new Door<[what: Purchase, more?: number]>(711);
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
export const othersThunder = new Door<[value: null, tab: number]>(480);
/** When the bosses of the star palace are back. */
export const starPalace = new Door(548);

/** Counts the seconds until a battle of teams begins. */
export const battleCountdown = new Door(7881);
/** How the siege between servers stands. */
export const crossSiege = new Door(7882);

export const guildQuiz = new Door(578);
/** The bosses of the field on which the character stands. */
export const fieldBosses = new Door(838);

/** Says where an item can be had. */
export const waysToGet = new Door<[anItem: unknown, itemId?: Cell]>(792);

/** Packs: of an offer, or all of a group. */
export const packs = new Door<[offer?: unknown, group?: number]>(488);

/** The shop, on a tab and one of its pages. */
export const store = new Door<[page?: unknown, tab?: number]>(520);

/** Sponsors and their privileges. */
export const sponsors = new Door<[nothing?: null, tab?: number]>(546);

/** The hub of the activities, on a group and one of its activities. */
export const activities = new Door<[nothing: null, group?: number, activity?: number]>(536);

/** The map of the area. */
export const areaMap = new Door<[withPlaces?: unknown]>(547);

/** What is on today. */
export const daily = new Door<[nothing?: null, tab?: number]>(604);

/** Shows what was gained: counts by item, or the items themselves, and how they come. */
export const gained = new Door<[gains: unknown, more?: unknown]>(337);

/** The chat, on a channel; private lines go to somebody. */
export const chatBox = new Door<[nothing?: null, channel?: number, uid?: unknown, name?: string]>(302);

/** Rewards of the platform. */
export const platformReward = new Door(448);

export const loading = new Door(11);
export const targetLife = new Door<[data: unknown]>(199);
export const phoneHome = new Door(202);
export const springPayout = new Door(210);
export const chatStrip = new Door(212);
export const surpriseSkill = new Door(214);
export const homeButtons = new Door(217);
export const phoneBar = new Door(220);
export const advanceNotice = new Door(221);
export const runningActivities = new Door(226);
export const experienceBuff = new Door(237);
export const dailyMoney = new Door(298);
export const blades = new Door(299);
export const crossHub = new Door<[data: number, tab: number, more?: number]>(314);
export const arenaHub = new Door<[data: null, tab: number, more: number]>(318);
export const tierRebates = new Door(401);
export const assistants = new Door(408);
export const nestWar = new Door(412);
export const heroStorage = new Door(415);
export const heroCatalogue = new Door<[data: unknown, tab: number]>(419);
export const fishPondWindow = new Door(420);
export const npcPlaces = new Door(460);
export const skills = new Door(504);
export const guildHub = new Door<[data?: null, tab?: number]>(506);
export const rebirthHub = new Door<[data: unknown, tab: number]>(507);
export const compoundHub = new Door<[data: null, tab: number, more?: number, more2?: number]>(518);
export const guildAssists = new Door(524);
export const friendsHub = new Door<[data: null, tab: number]>(526);
export const bagWindow = new Door(541);
export const tradeWindow = new Door(543);
export const vipBubble = new Door<[data: unknown]>(562);
export const superVipWindow = new Door(567);
export const timedGifts = new Door(569);
export const worldGarden = new Door<[data?: null, tab?: number]>(583);
export const offlineHand = new Door(585);
export const dailyWindow = new Door(586);
export const contestHub = new Door<[data?: number]>(590);
export const auctionHouse = new Door<[data: null, tab: number, more: number]>(591);
export const superGift = new Door<[data: null, tab: number]>(592);
export const firstScreen = new Door(593);
export const betweenServers = new Door(601);
export const otherRole = new Door<[data: null, tab: number, more: number]>(609);
export const sponsorWindow = new Door(614);
export const npcDialog = new Door(617);
export const meleeOver = new Door(620);
export const firstPiece = new Door(622);
export const treasureVault = new Door<[data: null, tab: number]>(629);
export const batchCompound = new Door<[data: unknown]>(634);
export const dugRewards = new Door(648);
export const friendApplications = new Door(660);
export const huntOver = new Door(666);
export const chatPicker = new Door(669);
export const recyclingWindow = new Door(671);
export const immortalPets = new Door<[data?: null, tab?: number]>(674);
export const liveAssist = new Door(677);
export const limitedGift = new Door<[data: null, tab: undefined | number]>(678);
export const itemHandling = new Door<[data: number, tab: unknown]>(683);
export const cruise = new Door(693);
export const npcTransfers = new Door(698);
export const npcTreasures = new Door<[data: null, tab: number]>(699);
export const claimedGains = new Door<[data: unknown, tab?: unknown]>(700);
export const buffList = new Door(702);
export const guildFounding = new Door(705);
export const paymentChoice = new Door<[data: unknown]>(731);
export const honourTitle = new Door(742);
export const demonResult = new Door<[data: unknown]>(747);
export const strongholdRanking = new Door(753);
export const crossServerHub = new Door(766);
export const fightResult = new Door<[data: unknown, tab: number, more?: number]>(789);
export const nestResult = new Door<[data: unknown, tab: undefined | number, more: number]>(790);
export const trialFailed = new Door(797);
export const appOffer = new Door<[data?: string]>(815);
export const commonBosses = new Door(820);
export const constellationTips = new Door(823);
export const randomBox = new Door<[data: unknown]>(832);
export const assistResult = new Door<[data: unknown]>(839);
export const welcomeBack = new Door(840);
export const crossChatTip = new Door(841);
export const guildFightPlaces = new Door(848);
export const platformInfo = new Door(850);
export const petPurchase = new Door(852);
export const bossPrompt = new Door<[data: unknown, tab: number]>(854);
export const buffTip = new Door<[data: unknown]>(856);
export const forbiddenBossPrompt = new Door<[data: unknown, tab: number]>(857);
export const campCountdown = new Door(867);
export const attackTip = new Door(868);
export const healer = new Door(869);
export const suitShown = new Door<[data: number]>(873);
export const giftContents = new Door<[data: unknown]>(899);
export const operatorConsole = new Door(901);
export const revival = new Door(992);
export const playingTimeOver = new Door<[data: unknown]>(1007);
export const roleCreation = new Door(2000);
export const featurePreview = new Door<[data: unknown]>(3013);
export const pointRewards = new Door<[data: unknown]>(3041);
export const giftBagContents = new Door<[data: unknown]>(3042);
export const firstChargeWindow = new Door(3045);
export const immortalLooks = new Door(3046);
export const companionLooks = new Door(3047);
export const soulGifts = new Door<[data: unknown]>(3052);
export const firstChargeTier = new Door<[data: null, tab: number]>(3055);
export const allianceWar = new Door(3072);
export const antiques = new Door(3075);
export const dragonLog = new Door(3082);
export const limitedSurprise = new Door(6410);
export const scannedPayment = new Door<[data: unknown]>(10001);
export const wechatPayment = new Door<[data: unknown]>(10002);

export const battlefields = new Door<[data: null, tab: number]>(404);
export const goalRoads = new Door<[data?: null, tab?: number]>(577);
export const desktopBar = new Door(203);
export const oldFirstCharge = new Door(550);
/** How a war of guilds has ended, and who struck whom in it. */
export const guildWarResult = new Door<[record: unknown]>(335);
export const guildWarKills = new Door<[record: unknown]>(407);
export const bossHub = new Door<[data?: null, tab?: number, ...more: number[]]>(549);
