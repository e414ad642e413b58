import type { ActivityGoalRow, ActivityRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { skin, withSkin } from '../../../engine/skin';
import { activityOf } from '../../../ui/activityOf';
import { hearGoals } from '../../../ui/hearGoals';
import { plain } from '../../../ui/words';
import { Html } from '../../../util/Html';
import { ink } from '../../../util/logic/colours';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import { goalRecord } from '../goalRows';
import { chargeItem, YUAN } from './chargeGoals';
import { ROWS, RowsWindow, rowsWindowParts } from './RowsWindow';

const USUAL = 17_021;

/** What can be claimed comes first, what was claimed last. Goals that the server hasn't told of may be reached by the player's state. */
function rankOf(goal: ActivityGoalRow): number {
  const record = goalRecord(goal);
  if (!record) return ActivityTimeUtil.checkActivityReach(goal) ? 1 : 2;
  return [2, 1, 3][record.rewardState] ?? 2;
}
const byRank = (one: ActivityGoalRow, other: ActivityGoalRow): number =>
  rankOf(one) - rankOf(other) || one.type - other.type || one.goal - other.goal;

/** The rewards for what is paid on one day. */
export class ActivityOneChargeRew extends withSkin(RowsWindow, skin('ActivityOneChargeRewSkin', { ...ROWS, parts: rowsWindowParts })) {
  protected override myCreated(): void {
    super.myCreated();
    hearGoals(this, this.showGoals, () => this.activity?.id);
    this.hear(gd.recharge, { payments: this.showTotal });
  }

  private get activity(): ActivityRow | undefined {
    return activityOf(this, USUAL);
  }

  override refr(): void {
    this.txt_title.text = this.activity?.name;
    this.showGoals();
    this.showTotal();
  }

  private showGoals(): void {
    const { activity } = this;
    if (!activity) return;
    const goals = [...(cm.activitygoals[activity.id] ?? [])].sort(byRank);
    this.list.data = goals.map(goal => chargeItem(goal, '立即领取', { status: 99, button: '前往充值' }));
  }

  private showTotal(): void {
    const sum = Html.str(gd.recharge.dayTotalRecharge / YUAN, ink.good);
    this.txt_total.html = plain('今日累充：') + sum;
  }
}
