import { Door } from '../core/door';

export const divineStrengthening = new Door<[data: unknown]>(440);
export const divineTip = new Door<[data: unknown]>(441);
export const divineSkillTip = new Door<[data: unknown]>(442);
export const runeBook = new Door(475);
export const divineExchange = new Door<[data: unknown, tab: unknown]>(496);
export const trigramResolving = new Door(588);
export const thunderBoost = new Door<[data: unknown]>(746);
export const soulStrengthening = new Door(3078);
export const thunderResolving = new Door<[data: number]>(6880);
