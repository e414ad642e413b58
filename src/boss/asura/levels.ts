import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { marked } from '../../ui/item/ActivityMiling1Item';
import type { PassItem } from '../../ui/PassRow';
import type { GoalFace } from '../../ui/RewardRow';
import { BoxUtil } from '../../util/BoxUtil';

/** The pass for those who fight the asura's bosses. */
export const PASS = 900_519;
const SHORT = 49;

type Level = NonNullable<NonNullable<typeof gd.activity.KaoshangdDic>[number]>[number];

export const isActive = (): boolean => !!gd.activity.buyKaoshangDic?.[PASS];
const isDone = ({ freeRewardState, payRewardState }: Level): boolean => freeRewardState === Reward.taken && payRewardState === Reward.taken;

/** What the button of a level offers. The paid side comes with the pass. */
export function faceOf(level: Level, isReached: boolean, hasPass: boolean): GoalFace {
  if (!isReached) return { status: 0, side: '条件不足', color: SHORT };
  if (!hasPass && level.freeRewardState === Reward.taken) return { status: 0, side: '激活后可领取' };
  return hasPass && isDone(level) ? { status: 2 } : { status: 1, button: '领取' };
}

function itemOf(id: number, level: Level): PassItem {
  const { goal = 0, reward, reward2 } = cm.milin[id] ?? {};
  const { count = 0, goInfo = '' } = cm.goals[goal] ?? {};
  const { freeRewardState: free, payRewardState: paid, process = 0 } = level;
  const hasPass = isActive();
  const isReached = process >= count;
  return {
    text: goInfo,
    progress: [Math.min(process, count), count],
    rewards: marked(BoxUtil.getItemOrBox(reward), { miLingKlq: isReached && free === Reward.ready, miLingYlq: free === Reward.taken }),
    paid: marked(BoxUtil.getItemOrBox(reward2), {
      miLingLock: !hasPass,
      miLingKlq: isReached && hasPass && paid === Reward.ready,
      miLingYlq: paid === Reward.taken,
    }),
    ...faceOf(level, isReached, hasPass),
    tap() {
      if (hasPass) ActivityModel.ins().send293(id, 1);
      ActivityModel.ins().send293(id, 0);
    },
  };
}

/** All levels, from the first one up; those with nothing left stand behind the others. */
export function asuraLevels(): PassItem[] {
  const levels = Object.entries(gd.activity.KaoshangdDic?.[PASS] ?? {});
  return levels.sort(([, one], [, other]) => Number(isDone(one)) - Number(isDone(other))).map(([id, level]) => itemOf(Number(id), level));
}
