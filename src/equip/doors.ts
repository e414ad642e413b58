import type { ItemRow } from '../config/item';
import { Door } from '../core/door';
import type { PartRecord } from './divine/pieces';

export const divineStrengthening = new Door<[piece: PartRecord]>(440);
export const divineTip = new Door<[piece: PartRecord]>(441);
export const divineSkillTip = new Door<[suit: { skillid: number; sbId: number }]>(442);
export const runeBook = new Door(475);
export const divineExchange = new Door<[place: { sbid: number; index: number }]>(496);
export const trigramResolving = new Door(588);
export const thunderBoost = new Door<[boost: { group: number; herotype: number }]>(746);
export const soulStrengthening = new Door(3078);
export const thunderResolving = new Door<[series: number]>(6880);
export const demonStrengthening = new Door<[piece: ItemRow | undefined]>(466);
export const demonExchange = new Door<[piece: ItemRow | undefined]>(467);
