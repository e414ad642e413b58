import { Door } from '../core/door';

/** Who has the most of an attribute. */
export const attributeRanking = new Door<[attribute: readonly [name: string, id: number]]>(482);

export const assistantTasks = new Door(403);
export const heroIllusions = new Door(413);
export const dragonSleep = new Door(422);
export const swordHub = new Door(436);
export const bladeBossDetail = new Door<[data: number, tab: number, more: number, more2: number, more3: boolean]>(468);
export const tribulationBossDetail = new Door<[data: unknown]>(473);
export const realmGift = new Door<[data: unknown]>(491);
export const crossRewards = new Door(600);
export const borderBosses = new Door(715);
export const spiritStones = new Door(734);
export const worldBossBonus = new Door(750);
export const doubleToken = new Door(757);
export const personalBossPrompt = new Door<[data: number]>(851);
export const powerItems = new Door(872);
export const challengeWindow = new Door<[data: unknown]>(3014);
export const asuraRewards = new Door(3024);
export const trialsHub = new Door(3040);
export const trialGifts = new Door<[data: null, tab: number]>(3054);
export const beastScroll = new Door(6810);

export const crossBattles = new Door(430);
export const crossWorldBosses = new Door(534);
export const temple = new Door(795);
