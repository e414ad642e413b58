/*
 * Compares the player's level, rebirth, VIP state, power and attributes with a condition's
 * numbers. Attribute tests go through `attribute`, which gives 0 for an id the player lacks, so a
 * missing attribute fails any positive minimum.
 */
import { gd } from '../../core/live';
import { between, partWithin, type Test, type Tests } from './need';

const attribute = (id: number): number => gd.player.attribute[id] ?? 0;
const attributeAtLeast =
  (id: number): Test =>
  ({ value }) =>
    attribute(id) >= value;

/** The main attack of careers 1, 2 and 3. */
const MAIN_ATTACK: Record<number, number> = { 1: 5, 2: 93, 3: 95 };

/** Level, rebirth, sex, career, VIP, power and attributes. */
export const playerTests: Tests = {
  1: ({ value }) => gd.player.level >= value,
  2: ({ value }) => gd.player.level < value,
  3: ({ value }) => gd.player.reinId >= value,
  4: ({ value }) => gd.player.reinId < value,
  5: ({ value }) => gd.union.unionLevel >= value,
  6: ({ value }) => gd.player.level >= value,
  8: ({ value }) => gd.player.vipLevel >= value,
  12: ({ value }) => gd.player.vipLevel <= value,
  15: ({ value }) => gd.player.totalPower >= value,
  16: ({ value }) => gd.player.totalPower < value,
  32: ({ value }) => gd.player.equipBasePower >= value,
  // Both ranges must hold, level first: "80#100#2#3" means level 80 to 100 and `reinId` 2 to 3.
  34: ({ parts }) => between(gd.player.level, parts[0]!, parts[1]!) && between(gd.player.reinId, parts[2]!, parts[3]!),
  41: attributeAtLeast(63),
  42: attributeAtLeast(65),
  43: attributeAtLeast(64),
  44: attributeAtLeast(66),
  48: ({ value }) => gd.goalVipData.lv! >= value,
  61: ({ value }) => gd.player.totalPower >= value,
  // The upper bound is optional: "5#100" and "5#100#" have none, while "5#100#200" stops at 200.
  // The check for the trailing "#" keeps an empty last piece from acting as a bound.
  62({ parts, text }) {
    const value = attribute(parts[0]!);
    return value >= parts[1]! && (parts.length < 3 || text.endsWith('#') || value <= parts[2]!);
  },
  64: ({ value }) => gd.player.career === value,
  72: ({ value }) => gd.player.sex === value,
  // Career 2 reads attribute 93; a career outside the table reads as 0.
  73: ({ parts: [min] }) => attribute(MAIN_ATTACK[gd.player.career]!) >= min!,
  120: ({ value }) => gd.newFakeVipData.lv! >= value,
  125: attributeAtLeast(63),
  126: attributeAtLeast(65),
  127: attributeAtLeast(64),
  128: attributeAtLeast(66),
  250: ({ value }) => gd.newFakeVipData.lv! <= value,
  // With a world level of 8 and a value of 4, `reinId` 3 passes and 4 doesn't.
  262: ({ value }) => gd.player.reinId < gd.player.worldReinLevel - value,
  299: partWithin(id => gd.player.historyAttribute[id] ?? 0),
  320: partWithin(attribute),
};
