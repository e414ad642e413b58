import { Door } from '../core/door';

/** Counts down at the top of the screen to a time of the server, in seconds. */
export const topCountdown = new Door<[count: { head: string; timeout: number }]>(234);

export const heroCards = new Door<[data: unknown]>(414);
export const illusionRanking = new Door(416);
export const illusionRewards = new Door(417);
export const drawnCards = new Door<[data: unknown]>(418);
export const illusionFund = new Door(497);
export const soloNestReward = new Door(527);
export const godTower = new Door(528);
export const rankings = new Door<[data: null, tab: number]>(529);
export const nestRanking = new Door(533);
export const moreEggs = new Door<[data: number]>(563);
export const eggWays = new Door<[data: number, tab: number]>(575);
export const springRewards = new Door(654);
export const flagHolders = new Door(694);
export const flagRewards = new Door(695);
export const inspiration = new Door(696);
export const towerFund = new Door(697);
export const towerRewards = new Door(706);
export const guildLordRewards = new Door(709);
export const siegeRanks = new Door(714);
export const campRewards = new Door(723);
export const titleDetail = new Door<[data: unknown]>(743);
export const campBattleRanks = new Door(763);
export const wonBuff = new Door<[data: number]>(794);
export const personMenu = new Door<[data: unknown]>(796);
export const nestTeams = new Door<[data: unknown]>(798);
export const towerResult = new Door<[data: unknown]>(801);
export const invasionResult = new Door<[data: null, tab: unknown, more: unknown]>(804);
export const guildFightRanks = new Door(844);
export const guildFightRewards = new Door(845);
export const monsterTalentTip = new Door<[data: unknown]>(858);

export const siegeKills = new Door(471);
export const campRanks = new Door(718);
export const darkGate = new Door(5280);
