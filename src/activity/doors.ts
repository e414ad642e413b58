import type { ActivityGoalRow, ActivityRow } from '../config/rows';
import { Door } from '../core/door';
import type { In } from '../net/records';
import type { HuntResult } from './pages/hunt/HuntResult';

/** The whole ranking of a race. */
export const raceRanking = new Door<[race: ActivityRow]>(736);
/** What the siege pays that begins in so many days. */
export const siegeRewards = new Door<[days: number]>(780);
export const castleHolder = new Door(781);

export const goldenEggs = new Door(320);
export const boxPrizes = new Door<[gained: In<4212>, unfolds: boolean]>(330);
export const hammerWheel = new Door(336);
export const lordRecords = new Door(406);
export const chosenPrizes = new Door<[activity: number, turn: number]>(424);
export const turnedCards = new Door<[nothing: null, activity: number]>(454);
export const turnedReward = new Door<[nothing: null, activity: number, itemId: number, count: number]>(455);
export const dragonChest = new Door(458);
export const koiWinners = new Door<[activity: number]>(481);
export const singlePayment = new Door<[nothing: null, activity: number]>(582);
export const refiningReward = new Door<[gained: In<4143> | undefined, activity: number, count: number]>(602);
export const huntReward = new Door<[result: HuntResult]>(606);
export const dragonBallGuide = new Door<[activity: number]>(639);
export const namingRanks = new Door(640);
export const newHuntReward = new Door<[result: HuntResult]>(647);
export const namingWindow = new Door(651);
export const hallBox = new Door<[nothing: null, activity: number]>(703);
export const hallWinner = new Door<[nothing: null, activity: number, itemId: number, count: number]>(704);
export const drawnCardResult = new Door<[nothing: null, activity: number, count: number]>(751);
export const dragonBallRewards = new Door<[result: HuntResult]>(805);
export const luckyHuntLog = new Door<[activity: number]>(870);
export const luckyHuntStore = new Door(871);
export const crossJumps = new Door(3001);
export const bladeTrials = new Door(3020);
export const decreeLevels = new Door<[pass: ActivityRow]>(3023);
export const decreeGoals = new Door<[activity: ActivityRow]>(3058);
export const cardBook = new Door(7150);
export const privilegeGoals = new Door<[activity: number, goals: readonly ActivityGoalRow[]]>(447);
export const paymentRewards = new Door<[activity?: number]>(558);
