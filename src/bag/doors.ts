import type { ShieldCompoundRow } from '../config/rows';
import { Door } from '../core/door';
import type { CompoundRow } from '../data/player/prompts';
import type { CellRecord } from '../ui/item/CellRecord';
import type { ItemEntry } from './BagData';
import type { LimitedRecord } from './store/use';
import type { Picked } from './synthesis/materials';

export const equipmentPouch = new Door(421);
export const blindBox = new Door<[box: ItemEntry, contents: number]>(451);
export const batchResolve = new Door<[stack: CellRecord, way: number]>(500);
export const warehouse = new Door(542);
export const giftBag = new Door<[box: CellRecord]>(559);
export const exchangeRecipe = new Door<[recipe: CompoundRow]>(633);
export const refinedUp = new Door<[mode: number, picked: readonly Picked[], recipe: ShieldCompoundRow | null, others: readonly Picked[]]>(
  636,
);
export const batchUse = new Door<[stack: CellRecord]>(735);
export const recycleTips = new Door<[group?: number]>(791);
export const wealthGod = new Door<[visit: LimitedRecord]>(808);
/** Where a treasure map leads. */
export const treasureMap = new Door<[place: { deliverId: number; x: number; y: number }]>(761);
export const renaming = new Door<[stack: CellRecord | null, card: number]>(771);
export const rareExchange = new Door(544);
export const secretSkills = new Door(581);
export const ascendedForge = new Door(3069);
