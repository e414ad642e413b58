/*
 * Tests items held, worn or used from the player's live records. Use is recorded in separate lists
 * with different shapes, by quantity, by index or by number of uses, and each test reads the list
 * it belongs to.
 */
import { gd } from '../../core/live';
import { partAtLeast, type Tests, within } from './need';

const used = (item: number): boolean => gd.player.useSpeItemList.some(entry => entry.itemId === item && (entry.quantity ?? 0) > 0);

const usedFrom = ([key, index]: readonly number[]): boolean => (gd.player.useSpeItemList2[key!] ?? []).some(entry => entry.index >= index!);

/** Items held and used, and records that belong to the player. */
export const itemTests: Tests = {
  234: ({ value }) => used(value),
  // Not the opposite of 234: an entry with quantity 0 fails both tests.
  235: ({ value }) => !gd.player.useSpeItemList.some(entry => entry.itemId === value),
  259: ({ parts }) => usedFrom(parts),
  260: ({ parts }) => !usedFrom(parts),
  280: () => gd.player.shiquState === 2,
  283: ({ value }) => gd.bag.getCount(value) > 0 || Object.values(gd.player.equipInfo).some(worn => worn?.itemId === value),
  305: ({ parts }) => parts.some(used),
  // The sum must exceed the count: "2#501#502" passes with three in all, not with two.
  330: ({ parts: [count, ...items] }) =>
    items.reduce((sum, item) => sum + gd.bag.getCount(item) + gd.player.getEquipFuWenNum(item), 0) > count!,
  342: within(() => gd.player.SYFYInfo[100] ?? 0),
  343: ({ value }) => !gd.player.specMonsterDies[value],
  344: ({ value }) => gd.player.flagItemUseList.some(entry => entry.itemId === value && entry.useNum > 0),
  350: ({ value }) => gd.bag.getCount(value) !== 0,
  413: partAtLeast(item => gd.bag.consumeItemList[item] ?? 0),
};
