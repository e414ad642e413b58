import type { Cell } from '../../../config/cm';
import type { ActivityGoalRow, ActivityRow } from '../../../config/rows';
import { activities } from '../../../core/doors';
import { cm } from '../../../core/live';
import { logOnce } from '../../../core/logOnce';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { type GoalFace, RewardCell } from '../../../ui/RewardRow';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { goalFace, goalRecord } from '../goalRows';

/** A goal as the lists of a page hold it. */
export interface GoalItem {
  config: ActivityGoalRow;
  msg: ActivityRow;
}

/** A goal: what to do, how far the player is, what it brings, and a button that claims it. */
export class GoalRender extends RewardCell {
  get item(): GoalItem | undefined {
    return this.data as GoalItem | undefined;
  }

  protected override dataChanged(): void {
    if (!this.item) return;
    const { config, msg } = this.item;
    this.txt_limit.html = this.goalText(config, msg);
    this.showRewards(BoxUtil.getItemOrBox(config.showReward));
    this.showProgress(config);
    this.showFace(this.faceOf(config, msg));
  }

  protected goalText({ goalShow = '' }: ActivityGoalRow, _activity: ActivityRow): string {
    return goalShow;
  }

  protected faceOf(goal: ActivityGoalRow, activity: ActivityRow): GoalFace {
    return goalFace(goal, activity);
  }

  protected showProgress(goal: ActivityGoalRow): void {
    const definition = cm.goals[goal.goal];
    if (!definition) logOnce(`activity ${goal.id} has the goal ${goal.goal}, and the table goals no such row: it says how much is needed`);
    this.showCount(goalRecord(goal)?.now.toNumber() ?? 0, definition?.count ?? 0);
  }

  /** Claims the reward, or leads to where the goal is reached. */
  protected override onClickHandler(): void {
    if (!this.item) return;
    const { config, msg } = this.item;
    if (this.status === 1) ActivityModel.ins().send1(msg.id, config.type, config.goal, 1);
    if (this.status !== 99) return;
    activities.close(); // first: the way may lead back into the hub
    Logic.checkLinkOpen2(this.wayTo(config));
  }

  protected wayTo({ link, goal }: ActivityGoalRow): Cell {
    return link || cm.goals[goal]?.link;
  }
}
