import type { Cell } from '../../config/cm';
import { condition, lists, named, setting, texts } from '../../config/setting';
import { cm, gd } from '../../core/live';
import type { RewardTier } from './ZhanGuItem';

/** The war drum among the growth tracks. */
export const DRUM = 4;
/** What the war drum pays every day from one of its levels on (rows of `fashenlv` 4); below the first of them it pays nothing. */
const tiers = setting(135615, lists('|', named('level#box', texts())));
/** Who gets the daily reward of the war drum. */
export const drumRewardOpen = setting(135616, condition);

export const stageAt = (level: number): number => cm.fashenlv[DRUM]?.[level]?.group ?? 0;

/** What each stage gives, the lowest one first; the table names levels of the drum. */
function rewards(): [stage: number, reward: Cell][] {
  const byStage: Record<number, Cell> = {};
  for (const [level, ...reward] of tiers()) byStage[stageAt(Number(level))] = reward.join('#');
  return Object.entries(byStage).map(([stage, reward]) => [Number(stage), reward]);
}

/** The stage from which on something can be claimed: that of the first entry. */
export const firstStage = (): number => stageAt(Number(tiers()[0]?.[0]));

/** There is a reward today, and it hasn't been taken yet. */
export const rewardWaits = (): boolean => firstStage() > 0 && gd.fashen.rewardGetCnt === 0 && stageAt(gd.fashen.zgstar) >= firstStage();

/** All tiers as the drum stands now. */
export function rewardTiers(): RewardTier[] {
  const curGroup = stageAt(gd.fashen.zgstar);
  const all = rewards();
  const reached = all.filter(([stage]) => stage <= curGroup).at(-1)?.[0];
  const bGet = rewardWaits();
  return all.map(([level, reward], i) => ({ level, nextLevel: all[i + 1]?.[0], reward, bGet, bCome: level === reached, curGroup }));
}
