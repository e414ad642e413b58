import { rowsOf } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { Reward } from '../../core/Reward';
import type { In } from '../../net/records';
import { leftOf } from '../../util/conditions/purchase';
import type { ActivityData } from '../ActivityData';

type MergeGoal = NonNullable<In<4118>['bean']>;

declare module '../ActivityData' {
  interface ActivityData {
    /** Goals of merged servers by activity. */
    mergeServerGoals: Record<number, Record<number, MergeGoal> | undefined>;
    /** How far the refining of an activity has come, by activity. */
    lianzhiDic?: Record<string, In<4010>>;
    /** The rows of activities and goals that the operator changed while the game runs. */
    changedConfig?: In<4015>;
  }
}

/** What can be taken in activities that keep their goals apart from the others. */
export const claims = {
  updateMergeServer({ activityId, list }: In<4119>): void {
    this.mergeServerGoals[activityId] = Object.fromEntries(present(list).map(goal => [goal.cfgId, goal]));
    gd.angler.redraw();
  },
  updateMergeServerBean({ activityId, bean }: In<4118>): void {
    if (bean) (this.mergeServerGoals[activityId] ??= {})[bean.cfgId] = bean;
    gd.angler.redraw();
  },
  checkMergeServerHint(activityId: number): boolean {
    return Object.values(this.mergeServerGoals[activityId] ?? {}).some(({ status }) => status === Reward.ready);
  },

  updateLianzhiInfo(record: In<4010>): void {
    (this.lianzhiDic ??= {})[record.activityId] = record;
  },
  checkLianzhi({ id }: ActivityRow): boolean {
    return this.lianzhiDic?.[id]?.state === Reward.ready;
  },

  /** Nothing is left to buy or to claim. */
  RechargeIsOver(activityId: number): boolean {
    const packs = rowsOf(cm.purchase[activityId]);
    const goals = this.activitygroups[cm.activitys[activityId]?.group ?? 0]?.[activityId]?.goalBean ?? [];
    return packs.every(pack => leftOf(pack) <= 0) && goals.every(({ rewardState }) => rewardState === Reward.taken);
  },

  changeActivityConfig(record: In<4015>): void {
    this.changedConfig = record;
  },
} satisfies ThisType<ActivityData>;
