import type { Cell } from '../../config/cm';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { In } from '../../net/records';

export type Ranking = In<209002>;
export type Ranked = Ranking['rankBean'][number] & object;
/** Panels of the ranking: the present period and the last one. */
export const Period = { now: 1, last: 2 } as const;
const MORE_COUNTS = 1060;

export const rankingOf = (period: number): Ranking | undefined =>
  period === Period.now ? gd.arpgInst.worldBossRank : gd.arpgInst.lastworldBossRank;

/** How often the fight still pays today, and in all. */
export function countsOf(): { left: number; most: number } {
  const { WorldBossCountInfo: left = 0, WorldBossDuplicateId = 0 } = gd.arpgInst;
  const most = (splitNum(cm.duplicate[WorldBossDuplicateId]?.limitTimes)[1] ?? 0) + (gd.player.attribute[MORE_COUNTS] ?? 0);
  return { left, most: Math.max(left, most) };
}

/** What the next attempt costs, by steps "number#price&…": the price rises with how many were bought today. */
export function priceOf(steps: Cell, left: number): { price: number; bought: number; most: number } {
  const prices = splitText(steps, '&').map(step => splitNum(step));
  const [most = 0, last = 0] = prices.at(-1) ?? [];
  const bought = most - left;
  const price = left ? (prices.find(([number = 0]) => number >= bought + 1)?.[1] ?? last) : last;
  return { price, bought, most };
}
