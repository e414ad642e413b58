import { Door } from '../core/door';
import type { In } from '../net/records';
import type { Share } from './results/FightResultOrUnionLz';

/** Counts down at the top of the screen to a time of the server, in seconds. */
export const topCountdown = new Door<[count: { head: string; timeout: number }]>(234);

export const heroCards = new Door<[record: In<11012>]>(414);
export const illusionRanking = new Door(416);
export const illusionRewards = new Door(417);
export const illusionFund = new Door(497);
export const soloNestReward = new Door(527);
export const godTower = new Door(528);
export const nestRanking = new Door(533);
export const moreEggs = new Door<[platform: number]>(563);
export const eggWays = new Door<[shop: number, platform: number]>(575);
export const springRewards = new Door(654);
export const flagHolders = new Door(694);
export const flagRewards = new Door(695);
export const inspiration = new Door(696);
export const towerFund = new Door(697);
export const towerRewards = new Door(706);
export const guildLordRewards = new Door(709);
export const siegeRanks = new Door(714);
export const campRewards = new Door(723);
export const wonBuff = new Door<[buff: number]>(794);
export const nestTeams = new Door<[nest: { dupId: number; lookOtherTeam: boolean }]>(798);
export const invasionResult = new Door<[nothing: null, own: Share, guild: Share]>(804);
export const guildFightRanks = new Door(844);
export const guildFightRewards = new Door(845);

export const siegeKills = new Door(471);
export const campRanks = new Door(718);
export const darkGate = new Door(5280);
export const eggGoals = new Door<[activity: number]>(564);
export const boundlessSea = new Door(338);
export const tileGame = new Door(553);
export const hatchery = new Door(556);
export const seaMaps = new Door(3062);
