import type { Cell } from '../../config/cm';
import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { RewardTier } from './ZhanGuItem';

/** The war drum among the growth tracks, and the rows of `global` that say what it gives every day and from when on. */
export const DRUM = 4;
const TIERS = 135615;

export const stageAt = (level: number): number => cm.fashenlv[DRUM]?.[level]?.group ?? 0;

/** What each stage gives, the lowest one first; the table names levels of the drum. */
function rewards(): [stage: number, reward: Cell][] {
  const byStage: Record<number, Cell> = {};
  for (const entry of splitText(cm.global[TIERS]?.value, '|')) {
    const [level = '', ...reward] = entry.split('#');
    byStage[stageAt(Number(level))] = reward.join('#');
  }
  return Object.entries(byStage).map(([stage, reward]) => [Number(stage), reward]);
}

/** The stage from which on something can be claimed: that of the first entry. */
export const firstStage = (): number => stageAt(Number.parseInt(splitText(cm.global[TIERS]?.value, '|')[0] ?? '', 10));

/** All tiers as the drum stands now. */
export function rewardTiers(): RewardTier[] {
  const curGroup = stageAt(gd.fashen.zgstar);
  const all = rewards();
  const reached = all.filter(([stage]) => stage <= curGroup).at(-1)?.[0];
  const bGet = gd.fashen.rewardGetCnt === 0 && curGroup >= firstStage();
  return all.map(([level, reward], i) => ({ level, nextLevel: all[i + 1]?.[0], reward, bGet, bCome: level === reached, curGroup }));
}
