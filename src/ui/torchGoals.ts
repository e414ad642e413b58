import type { Cell } from '../config/cm';
import { cm, gd, ncm } from '../core/live';
import { Reward } from '../core/Reward';
import { ActivityModel } from '../net/modules/ActivityModel';
import { BoxUtil } from '../util/BoxUtil';
import type { RewardItem } from './RewardRow';

const Kind = { free: 0, paid: 1 } as const;

interface Goal {
  id: number;
  /** Free, or else for whoever lit the torch. */
  isFree: boolean;
  reward: Cell;
  state: number;
  process: number;
  goal: number;
}

export const isTorchLit = (activityId: number): boolean => !!gd.activity.buyKaoshangDic?.[activityId];

/** The goals of an activity: paid ones show once every free one before them is claimed; what is claimed comes last. */
export function torchGoals(activityId: number): Goal[] {
  const shown: Goal[] = [];
  let isFreeOpen = false;
  for (const [id, { process = 0, freeRewardState, payRewardState }] of Object.entries(gd.activity.KaoshangdDic?.[activityId] ?? {})) {
    const row = cm.milin[id];
    if (!row) continue;
    const isFree = !!row.reward;
    if (!isFree && isFreeOpen) break;
    const state = isFree ? freeRewardState : payRewardState;
    if (isFree && state !== Reward.taken) isFreeOpen = true;
    shown.push({ id: row.id, isFree, reward: row.reward || row.reward2, state, process, goal: row.goal ?? 0 });
  }
  return shown.sort((a, b) => Number(a.state === Reward.taken) - Number(b.state === Reward.taken));
}
/** Whether nothing free is left. */
export const isFreeClaimed = (goals: readonly Goal[]): boolean => goals.every(({ isFree, state }) => !isFree || state === Reward.taken);

/** How far the player has come, whatever goal counts it. */
export const torchProcess = (activityId: number): number =>
  Math.max(0, ...Object.values(gd.activity.KaoshangdDic?.[activityId] ?? {}).map(({ process = 0 }) => process));

/** The goals as rows that claim their rewards. */
export const torchRows = (activityId: number): RewardItem[] =>
  torchGoals(activityId).map(({ id, isFree, reward, state, process, goal }) => {
    const { count = 0, goInfo = '' } = cm.goals[goal] ?? {};
    const isReady = state === Reward.ready && (isFree || isTorchLit(activityId));
    return {
      status: state === Reward.taken ? 2 : isReady ? 1 : 0,
      ...(state === Reward.ready && { button: '可领取' }),
      side: '未达成',
      color: 46,
      text: goInfo,
      progress: [process, count],
      rewards: BoxUtil.getItemOrBox(reward),
      tap: () => {
        if (!isFree && !isTorchLit(activityId)) ncm.err('请先点燃火炬!');
        else ActivityModel.ins().send141(id, isFree ? Kind.free : Kind.paid);
      },
    };
  });
