import { cm, gd } from '../../../core/live';
import { present } from '../../../core/present';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { In } from '../../../net/records';
import { marked } from '../../../ui/item/ActivityMiling1Item';
import type { PassItem } from '../../../ui/PassRow';
import type { GoalFace } from '../../../ui/RewardRow';
import { BoxUtil } from '../../../util/BoxUtil';
import { Html } from '../../../util/Html';
import { ink } from '../../../util/logic/colours';

/** A level of a pass that counts an item: which of its rewards were taken. */
export type HeldLevel = NonNullable<In<4122>['miLingBeanList'][number]>;

export const levelsOf = (pass: number): HeldLevel[] => present(gd.activity.milingInfor[pass]?.miLingBeanList ?? []);
export const isPaidPass = (pass: number): boolean => gd.activity.milingInfor[pass]?.isPaid === true;
export const neededFor = ({ id }: HeldLevel): number => cm.milin[id]?.count ?? 0;

/** Which sides of a level can be claimed: 0 the free one, 1 that of the unlocked pass. */
export function waiting(level: HeldLevel, held: number, isPaid: boolean): (0 | 1)[] {
  if (held < neededFor(level)) return [];
  return [...(level.freeRewardState ? [] : [0 as const]), ...(isPaid && !level.payRewardState ? [1 as const] : [])];
}

export function claimSides(level: HeldLevel, sides: readonly (0 | 1)[]): void {
  for (const side of sides) ActivityModel.ins().send121(level.id, side);
}

function faceOf(level: HeldLevel, sides: readonly unknown[], held: number): GoalFace {
  if (level.payRewardState) return { status: 2 };
  if (sides.length > 0) return { status: 1, button: '领取' };
  return held < neededFor(level) ? { status: 0, side: '未达成', color: 49 } : { status: 4, button: '领取' };
}

/** The rewards of both sides, with what was taken and what is still locked. */
export function sidesOf(level: HeldLevel, isPaid: boolean): Pick<PassItem, 'rewards' | 'paid'> {
  const { reward, reward2 } = cm.milin[level.id] ?? {};
  return {
    rewards: marked(BoxUtil.getItemOrBox(reward).slice(0, 1), { miLingYlq: level.freeRewardState }),
    paid: marked(BoxUtil.getItemOrBox(reward2).slice(0, 2), { miLingYlq: level.payRewardState, miLingLock: !isPaid }),
  };
}

export function heldLevels(pass: number, held: number): PassItem[] {
  const isPaid = isPaidPass(pass);
  return levelsOf(pass).map(level => {
    const sides = waiting(level, held, isPaid);
    return {
      text: `累计获得${Html.str(neededFor(level), ink.good)}活跃值`,
      progress: [held, neededFor(level)],
      ...sidesOf(level, isPaid),
      ...faceOf(level, sides, held),
      tap: () => claimSides(level, sides),
    };
  });
}
