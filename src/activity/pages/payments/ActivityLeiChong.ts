import type { ActivityGoalRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { skin, withSkin } from '../../../engine/skin';
import type { GoalFace } from '../../../ui/RewardRow';
import { Logic } from '../../../util/Logic';
import { byIndex, goalRecord } from '../goalRows';
import { ActivityGoal, goalPageParts } from '../goals/ActivityGoal';
import { GoalRender } from '../goals/GoalRender';
import { PAGE } from '../head';

/** What was paid towards the present turn. */
const paidInTurn = (): number => gd.recharge.allChargeState - gd.recharge.getHisCountByTurn();

/** A sum of payments and its reward. */
class ActivityLeiChongItem extends GoalRender {
  protected override goalText({ goalShow }: ActivityGoalRow): string {
    return `累计充值${goalShow}元`;
  }

  protected override showProgress({ goalShow }: ActivityGoalRow): void {
    this.showCount(paidInTurn(), Number(goalShow));
  }

  protected override faceOf(goal: ActivityGoalRow): GoalFace {
    const state = goalRecord(goal)?.rewardState ?? 0;
    if (state === Reward.taken) return { status: 2 };
    return state === Reward.ready ? { status: 1, button: '立即领取' } : { status: 99, button: '前往充值' };
  }

  protected override onClickHandler(): void {
    if (this.status === 99) Logic.openPay();
    else super.onClickHandler();
  }
}

const ActivityLeiChongSkin = skin('ActivityLeiChongSkin', {
  ...PAGE,
  parts: {
    ...goalPageParts,
    totalCnt: { kind: 'label', at: [176, 11], w: 284, h: 30, size: 16, stroke: 1.4, valign: 'middle', color: '#F4C566' },
  },
});

/** Rewards for what was paid in all, turn by turn: the next one counts from where the last one ended. */
export class ActivityLeiChong extends withSkin(ActivityGoal, ActivityLeiChongSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.list.renderer = ActivityLeiChongItem;

    this.hear(gd.recharge, { payments: this.updateTxt });
    this.hear(gd.activity, { activity: this.updateTxt, goal: this.updateTxt });
  }

  /** The hub has asked for the group. */
  protected override ask(): void {}

  protected override showPage(): void {
    this.updateTxt();
  }

  protected override showTime(): void {}

  /** The goals of the first turn with something left, or of the last. */
  protected override goals(): ActivityGoalRow[] {
    const rows = cm.activitygoals[this.actMsg.id] ?? [];
    const turn = (rows.find(goal => goalRecord(goal)?.rewardState !== Reward.taken) ?? rows.at(-1))?.turn;
    return rows.filter(goal => goal.turn === turn).sort(byIndex);
  }

  private updateTxt(): void {
    this.totalCnt.text = `已累计充值：${paidInTurn()}元`;
    gd.angler.redraw();
  }
}
