import type { ActivityRow } from '../config/rows';
import { Door } from '../core/door';
import type { ShownBoss } from './gardens/DuJieBossPop';
import type { Challenge } from './realms/MultipleChallengePanel';

/** Who has the most of an attribute. */
export const attributeRanking = new Door<[attribute: readonly [name: string, id: number]]>(482);

export const assistantTasks = new Door(403);
export const heroIllusions = new Door(413);
export const dragonSleep = new Door<[nothing?: null, tab?: number]>(422);
export const swordHub = new Door(436);
export const bladeBossDetail = new Door<[slot: number, monster: number, floor: number, way: number, isHighest: boolean]>(468);
export const tribulationBossDetail = new Door<[boss: ShownBoss]>(473);
export const realmGift = new Door<[activity?: ActivityRow]>(491);
export const crossRewards = new Door(600);
export const borderBosses = new Door(715);
export const spiritStones = new Door(734);
export const worldBossBonus = new Door(750);
export const personalBossPrompt = new Door<[instance: number]>(851);
export const powerItems = new Door(872);
export const challengeWindow = new Door<[challenge: Challenge]>(3014);
export const asuraRewards = new Door(3024);
export const trialsHub = new Door<[nothing?: null, tab?: number]>(3040);
export const trialGifts = new Door<[nothing: null, activity: number]>(3054);
export const beastScroll = new Door(6810);

export const crossBattles = new Door(430);
export const crossWorldBosses = new Door(534);
export const temple = new Door(795);
