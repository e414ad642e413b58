import { Door } from '../core/door';
import type { In } from '../net/records';
import type { Ranked } from './king/contest';
import type { Fighter, MatchPair } from './peakRace/bracket';

/** Somebody from the ranking of the king contest, in what he wears. */
export const contestFighter = new Door<[fighter: Ranked]>(7880);

export const guildWarHub = new Door<[nothing?: null, tab?: number]>(331);
export const duelReady = new Door<[opponent: Pick<Fighter, 'name' | 'group' | 'winCount'>]>(332);
export const duelResult = new Door<[result: number]>(333);
export const guildWarRules = new Door(334);
export const nestRewards = new Door(478);
export const nestRecords = new Door(479);
export const ladderRewards = new Door(607);
export const contestSchedule = new Door(728);
export const contestBet = new Door<[match: MatchPair, isReport: boolean]>(732);
export const contestReport = new Door(759);
export const battleTeam = new Door<[which: { lookOtherTeam: boolean }]>(767);
export const contestRewards = new Door(774);
export const matchRecords = new Door(776);
export const matchWindow = new Door(777);
export const friendsToInvite = new Door(778);
export const contestResult = new Door(793);
export const raceRewards = new Door(822);
export const contestWindow = new Door(837);
export const matchResult = new Door(865);
export const duelHub = new Door(3025);
export const duelApplication = new Door<[point: number]>(3027);
export const duelResults = new Door(3028);
export const duelTeam = new Door(3029);
export const duelInvitation = new Door(3030);
export const duelInvitations = new Door(3031);
export const duelRanking = new Door(3032);
export const allianceBoss = new Door<[record: In<67113>]>(3073);

export const guildWarTime = new Door(400);
