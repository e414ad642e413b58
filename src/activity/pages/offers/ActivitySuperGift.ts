import type { ActivityGoalRow, ActivityRow } from '../../../config/rows';
import { cm } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { skin, withSkin } from '../../../engine/skin';
import { activityOf } from '../../../ui/activityOf';
import { hearGoals } from '../../../ui/hearGoals';
import { Html } from '../../../util/Html';
import { ink } from '../../../util/logic/colours';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import { ALWAYS, showTimeLeft } from '../Countdown';
import { goalRecord } from '../goalRows';
import { loopClip } from '../packs/loopClip';
import { chargeItem, paidFor } from './chargeGoals';
import { ROWS, RowsWindow, rowsWindowParts } from './RowsWindow';

/** Larger goals wait until this one was claimed; in one activity it is lower. */
const GATE = 500_000;
const GATES: Record<number, number> = { 89: 300_000 };
/** So many of the larger ones are seen at a time. */
const AHEAD = 2;
const PICTURE = 192;
const EFFECT = { x: 36, y: 180 };

/** The goals that are listed, from the smallest on. */
export function superGoals({ id }: Pick<ActivityRow, 'id'>): ActivityGoalRow[] {
  const gate = GATES[id] ?? GATE;
  let ahead = AHEAD;
  return [...(cm.activitygoals[id] ?? [])]
    .sort((one, other) => one.goal - other.goal)
    .filter(goal => {
      const state = goalRecord(goal)?.rewardState;
      const open = state !== undefined && state !== Reward.taken;
      if (goal.goal === gate && open) ahead = 0;
      return goal.goal <= gate || state === Reward.taken || (open && ahead-- > 0);
    });
}

const wide = <const P extends { at: readonly [number, number] }>(part: P) => ({ ...part, at: [part.at[0] + PICTURE, part.at[1]] as const });
const ActivitySuperGiftSkin = skin('ActivitySuperGiftSkin', {
  ...ROWS,
  w: ROWS.w + PICTURE,
  parts: {
    ...rowsWindowParts,
    img_stage: { source: 'ui:stage:present', at: [16, 60], w: PICTURE - 8, h: 430, touch: false },
    grp_ani: { at: [108, 240], touch: false },
    txt_time: wide(rowsWindowParts.txt_time),
    txt_total: wide(rowsWindowParts.txt_total),
    scro_list: wide(rowsWindowParts.scro_list),
  },
});

/** Goals of payments, of which the largest show themselves late. */
export class ActivitySuperGift extends withSkin(RowsWindow, ActivitySuperGiftSkin) {
  private get activity(): ActivityRow | undefined {
    return activityOf(this);
  }

  protected override myCreated(): void {
    super.myCreated();
    loopClip('superGift1Eff', this.grp_ani, { x: EFFECT.x - this.grp_ani.x, y: EFFECT.y - this.grp_ani.y, covers: true });

    hearGoals(
      this,
      () => this.showGoals(this.activity!),
      () => this.activity?.id,
    );
  }

  override refr(): void {
    const { activity } = this;
    if (!activity) return;
    this.txt_title.text = activity.name;
    showTimeLeft(this, activity, { ...ALWAYS, caption: '活动剩余时间：' });
    this.showGoals(activity);
  }

  private showGoals(activity: ActivityRow): void {
    if (!ActivityTimeUtil.checkActivityState(activity)) return this.closeUI();
    const goals = superGoals(activity);
    this.list.data = goals.map(goal => chargeItem(goal, '领 取', { status: 99, button: '前往充值' }));
    const paid = Math.max(0, ...(cm.activitygoals[activity.id] ?? []).map(paidFor));
    this.txt_total.html = `活动内已充值：${Html.str(paid, ink.good)}元`;
  }
}
