import { gd } from '../../core/live';
import { atLeast, atMost, below, between, equal, partWithin, type Test, type Tests } from './need';

const attribute = (id: number): number => gd.player.attribute[id] ?? 0;
const attributeAtLeast = (id: number): Test => atLeast(() => attribute(id));

/** The main attack of careers 1, 2 and 3. */
const MAIN_ATTACK: Record<number, number> = { 1: 5, 2: 93, 3: 95 };

/** Level, rebirth, sex, career, VIP, power and attributes. */
export const playerTests: Tests = {
  1: atLeast(() => gd.player.level),
  2: below(() => gd.player.level),
  3: atLeast(() => gd.player.reinId),
  4: below(() => gd.player.reinId),
  5: atLeast(() => gd.union.unionLevel),
  6: atLeast(() => gd.player.level),
  8: atLeast(() => gd.player.vipLevel),
  12: atMost(() => gd.player.vipLevel),
  15: atLeast(() => gd.player.totalPower),
  16: below(() => gd.player.totalPower),
  32: atLeast(() => gd.player.equipBasePower),
  34: ({ parts }) => between(gd.player.level, parts[0]!, parts[1]!) && between(gd.player.reinId, parts[2]!, parts[3]!),
  41: attributeAtLeast(63),
  42: attributeAtLeast(65),
  43: attributeAtLeast(64),
  44: attributeAtLeast(66),
  48: atLeast(() => gd.goalVipData.lv),
  61: atLeast(() => gd.player.totalPower),
  62({ parts, text }) {
    const value = attribute(parts[0]!);
    return value >= parts[1]! && (parts.length < 3 || text.endsWith('#') || value <= parts[2]!);
  },
  64: equal(() => gd.player.career),
  72: equal(() => gd.player.sex),
  73: ({ parts: [min] }) => attribute(MAIN_ATTACK[gd.player.career]!) >= min!,
  120: atLeast(() => gd.newFakeVipData.lv),
  125: attributeAtLeast(63),
  126: attributeAtLeast(65),
  127: attributeAtLeast(64),
  128: attributeAtLeast(66),
  250: atMost(() => gd.newFakeVipData.lv),
  262: ({ value }) => gd.player.reinId < gd.player.worldReinLevel - value,
  299: partWithin(id => gd.player.historyAttribute[id] ?? 0),
  320: partWithin(attribute),
};
