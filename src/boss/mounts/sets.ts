import { gd } from '../../core/live';
import { Logic } from '../../util/Logic';
import type { XingdouRow } from '../hints/floors';

/** A tab of the page: its text with the rules, and what stands on the page of two bosses with a gain. */
interface BossSet {
  readonly rules: number;
  readonly buff?: number;
  readonly name?: string;
}
/** The mounts, the holy domain, and the pairs of bosses behind them. */
export const SETS: readonly BossSet[] = [
  { rules: 6071 },
  { rules: 8021 },
  { rules: 7743, buff: 40_006_001 },
  { rules: 7745, buff: 4_422_001, name: 'zqboss_name2' },
  { rules: 7748, buff: 4_453_001, name: 'zqboss_name3' },
  { rules: 7749, buff: 4_454_001, name: 'zqboss_name4' },
  { rules: 7752, buff: 4_423_101, name: 'zqboss_name5' },
];
const FIRST_FLOOR = 101;
const GATES = 40_402;

export const isPair = (set: number): boolean => SETS[set]?.buff !== undefined;
/** All but the mounts open with the player's progress. */
export const isSetOpen = (set: number): boolean => set === 0 || Logic.checkOpenLevel(GATES, set);

/** The bosses of a tab. The greatest one leads, but in a pair both are equal. */
export function bossesOf(set: number): XingdouRow[] {
  if (set === 0) return gd.boss.getZQBossArr();
  const rows = gd.boss.getShengyuBoss(FIRST_FLOOR + set - 1);
  return isPair(set) ? rows : [...rows.slice(-1), ...rows.slice(0, -1)];
}
/** The boss that is chosen first: the one behind the leader. */
export const firstOf = (set: number, bosses: readonly XingdouRow[]): number => (isPair(set) || bosses.length < 2 ? 0 : 1);
