import { Door } from '../core/door';
import type { ShownBoss } from './gardens/DuJieBossPop';
import type { Challenge } from './realms/MultipleChallengePanel';

/** Who has the most of an attribute. */
export const attributeRanking = new Door<[attribute: readonly [name: string, id: number]]>(482);
export const dragonSleep = new Door<[nothing?: null, tab?: number]>(422);
export const bladeBossDetail = new Door<[slot: number, monster: number, floor: number, way: number, isHighest: boolean]>(468);
export const tribulationBossDetail = new Door<[boss: ShownBoss]>(473);
export const crossRewards = new Door(600);
export const borderBosses = new Door(715);
export const worldBossBonus = new Door(750);
export const personalBossPrompt = new Door<[instance: number]>(851);
export const challengeWindow = new Door<[challenge: Challenge]>(3014);
export const asuraRewards = new Door(3024);
export const beastScroll = new Door(6810);

export const crossBattles = new Door(430);
export const crossWorldBosses = new Door(534);
export const temple = new Door(795);
export const tribulationBosses = new Door(472);
export const forbiddenLands = new Door(561);
export const bountyGoals = new Door(3050);
export const soulHunt = new Door(3057);
export const dragonLands = new Door(3064);
export const darkGateBosses = new Door(3066);
export const starRealm = new Door(3070);
