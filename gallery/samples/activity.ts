import { gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { Long } from '../../src/net/Long';
import { ActivityModel } from '../../src/net/modules/ActivityModel';
import { content, samples } from '../game';

type Goal = { id: number; goal: number; type: number };

/** Answers at once what a zone would: the first goal of each activity is claimed, the second can be, the third is half done. */
function answerGroups(): void {
  const activities = Object.values(content.tables.activitys!) as { id: number; group: number }[];
  ActivityModel.ins().send3 = groupId => {
    const activityList = activities
      .filter(({ group }) => group === groupId)
      .map(({ id: activityId }) => ({
        activityId,
        goalBean: ((content.tables.activitygoals?.[activityId] ?? []) as Goal[]).map(({ goal, type: goalType }, at) => {
          const total = (content.tables.goals![goal] as { count: number }).count;
          const now = Math.floor([total, total, total / 2][at] ?? 0);
          const rewardState = [2, 1][at] ?? 0;
          return {
            goalType,
            goal,
            rewardState,
            leftCount: 12,
            now: Long.createLongFromNumber(now),
            total: Long.createLongFromNumber(total),
          };
        }),
      }));
    gd.activity.updateActivity({ groupId: Number(groupId), activityList });
  };
}

const hub =
  (...args: unknown[]) =>
  () => {
    gd.serv.openDay = 2;
    gd.serv.openTime = gd.serv.servertime - 86_400_000;
    answerGroups();
    return new UIData(null, ...args);
  };
Object.assign(samples, { 339: hub(8, 802), 536: hub(8, 802) });
