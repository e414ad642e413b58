import type { ActivityRow } from '../config/rows';
import { Door } from '../core/door';

/** The whole ranking of a race. */
export const raceRanking = new Door<[race: ActivityRow]>(736);
/** What the siege pays that begins in so many days. */
export const siegeRewards = new Door<[days: number]>(780);
export const castleHolder = new Door(781);

export const goldenEggs = new Door(320);
export const boxPrizes = new Door<[data: unknown, tab: boolean]>(330);
export const hammerWheel = new Door(336);
export const lordNotice = new Door<[data: unknown, tab: number]>(405);
export const lordRecords = new Door(406);
export const chosenPrizes = new Door<[data: number, tab: number]>(424);
export const turnedCards = new Door<[data: null, tab: number]>(454);
export const turnedReward = new Door<[data: null, tab: number, more: number, more2: number]>(455);
export const dragonChest = new Door(458);
export const koiWinners = new Door<[data: number]>(481);
export const singlePayment = new Door<[data: unknown, tab: number]>(582);
export const refiningReward = new Door<[data: unknown, tab: number, more: number]>(602);
export const huntReward = new Door(606);
export const dragonBallGuide = new Door<[data: number]>(639);
export const namingRanks = new Door(640);
export const newHuntReward = new Door(647);
export const namingWindow = new Door(651);
export const hallBox = new Door<[data: null, tab: number]>(703);
export const hallWinner = new Door<[data: null, tab: number, more: number, more2: number]>(704);
export const batchExchange = new Door<[data: unknown]>(739);
export const wheelReward = new Door<[data: unknown]>(740);
export const rewardShow = new Door<
  [data: null, tab: undefined | null | string | number, more: number, more2: undefined | number, more3: number]
>(748);
export const drawnCardResult = new Door<[data: null, tab: number, more: number]>(751);
export const dragonBallRewards = new Door(805);
export const freeMoney = new Door<[data: string]>(842);
export const generalPurchase = new Door<[data: unknown]>(853);
export const luckyHuntLog = new Door<[data: number]>(870);
export const luckyHuntStore = new Door(871);
export const crossJumps = new Door(3001);
export const bladeTrials = new Door(3020);
export const decreeLevels = new Door<[data: unknown]>(3023);
export const packPurchase = new Door<[data: unknown]>(3051);
export const decreeGoals = new Door<[data: unknown]>(3058);
export const cardBook = new Door(7150);
