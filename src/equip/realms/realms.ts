import type { ShenghunRow } from '../../config/ConfigManager';
import { type Cell, rowsOf } from '../../config/cm';
import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { covered } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';

declare module '../../config/ConfigManager' {
  interface ShenghunRow {
    id: number;
    name: string;
    icon?: Cell;
    /** The tier is listed while these hold. */
    showconditions?: Cell;
    /** Of a locked tier; "{0}" is the rank of the one before it. */
    tips?: string;
    /** Of the first locked one. */
    tips1?: string;
    effect?: number;
  }
}

const FIRST_SLOT = 6000;
const SPECIAL_SLOT = 6200;
const TIER = 10;

/** The first slot of a tier, and the special one by its place in the list. */
const firstSlot = (tier: number): number => FIRST_SLOT + TIER * (tier - 1);
export const specialSlot = (place: number): number => SPECIAL_SLOT + place;
export const slotsOf = (tier: number): number[] => Array.from({ length: TIER }, (_, i) => firstSlot(tier) + i);
export const tierOf = (slot: number): number => Math.floor((slot - FIRST_SLOT) / TIER) + 1;

export const isOpen = (tier: number): boolean => !!cm.shenghun[tier] && Logic.checkCondition(cm.shenghun[tier].conditions);
export const listedTiers = (): ShenghunRow[] => rowsOf(cm.shenghun).filter(row => Logic.checkCondition(row.showconditions));
/** What the pieces of a tier are worth together; nothing while it is locked. */
export const rankOf = (tier: number): number => (isOpen(tier) ? Logic.getShengHunRank(firstSlot(tier)) : 0);

/** A strengthen level of a slot, the next one, and its condition: each slot has one of its own. */
export function strengthOf(slot: number) {
  const level = gd.player.shengHunUpList[slot] ?? 0;
  const next = cm.getShengHunStrength(slot, level + 1);
  const condition = splitText(next?.condition)[slot - FIRST_SLOT];
  const isMet = !!next && Logic.checkCondition(condition);
  return { level, now: cm.getShengHunStrength(slot, level), next, condition, isMet, canRise: isMet && covered(next.cost, true) };
}

/** The worn pieces that can be strengthened. */
export const strengthenedSlots = (): number[] =>
  rowsOf(cm.shenghun)
    .filter(({ id }) => isOpen(id))
    .flatMap(({ id }) => slotsOf(id))
    .filter(slot => gd.player.equipInfo[slot]?.itemId);

/** A copy of the bag of realm pieces, with those for a slot first, the best of them in front. */
export function sortedFor<Record extends { config?: { [column: number]: unknown } }>(records: readonly Record[], slot: number): Record[] {
  const group = ({ config }: Record): number => (config?.[23] === slot ? 0 : config ? 1 : 2);
  const step = ({ config }: Record): number => Number(config?.[4]) || 0;
  return [...records].sort((a, b) => group(a) - group(b) || (group(a) === 0 ? step(b) - step(a) : 0));
}
