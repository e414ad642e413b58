/*
 * Merges the tests of all areas into one lookup by condition type; a number given twice would take
 * the later entry.
 */
import { equipmentTests } from './equipment';
import { eventTests } from './events';
import { growthTests } from './growth';
import { hostTests } from './host';
import { itemTests } from './items';
import { always, never, type Tests } from './need';
import { playerTests } from './player';
import { purchaseTests } from './purchase';
import { timeTests } from './time';

/** What each type of the `conditions` table tests. */
export const conditionTests: Tests = {
  ...playerTests,
  ...timeTests,
  ...hostTests,
  ...purchaseTests,
  ...itemTests,
  ...equipmentTests,
  ...growthTests,
  ...eventTests,
  14: never,
  17: always,
  18: always,
  20: always,
  53: always,
  // Each piece is checked as a list of its own, and all must hold.
  241: ({ text }, check) => text.split('#').every(check),
  416: ({ row }, check) => !check(row.conditionParam),
};
