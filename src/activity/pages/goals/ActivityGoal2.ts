import type { Cell, Table } from '../../../config/cm';
import type { ActivityRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import type { GoalFace } from '../../../ui/RewardRow';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { ink } from '../../../util/logic/colours';
import { ActivityGoal } from './ActivityGoal';
import { GoalRender } from './GoalRender';

/** A goal that counts how often it was reached. */
export interface RepeatGoalRow {
  activityid: number;
  id: number;
  text: string;
  reward: Cell;
  link?: Cell;
  time: number;
  condition?: Cell;
}

declare module '../../../config/cm' {
  interface Cm {
    activitygoals2: Table<Table<RepeatGoalRow>>;
  }
}
const DONE: GoalFace = { status: 3, side: '已完成', color: 50 };
const OPEN: GoalFace = { status: 0, side: '未完成', color: 48 };

/** Goals that can be reached several times. */
export class ActivityGoal2 extends ActivityGoal {
  protected override myCreated(): void {
    super.myCreated();
    this.list.renderer = GoalRender2;

    this.hear(gd.activity, { repeated: this.updateInfo });
  }

  protected override ask(): void {}
  /** Nothing is claimed here. */
  protected override celebrate(): void {}

  override updateInfo(): void {
    const goals = Object.values(cm.activitygoals2[this.actMsg.id] ?? {}).filter(goal => Logic.checkCondition(goal?.condition));
    this.list.data = goals.map(repeated => ({ repeated, msg: this.actMsg }));
  }
}

class GoalRender2 extends GoalRender {
  private get goal(): RepeatGoalRow | undefined {
    return (this.data as { repeated?: RepeatGoalRow; msg: ActivityRow } | undefined)?.repeated;
  }

  protected override dataChanged(): void {
    const { goal } = this;
    if (!goal) return;
    const count = gd.activity.getRepeatGoal(goal.activityid, goal.id);
    const done = count > 0 && count >= goal.time;
    this.txt_limit.html = goal.text;
    this.showRewards(BoxUtil.getItemOrBox(goal.reward));
    this.showCount(count, goal.time);
    this.showTimes(count, goal.time);
    const way = !done && Boolean(goal.link);
    this.showFace(done ? DONE : way ? { ...OPEN, status: 99, button: '前 往' } : OPEN);
    this.txt_ylq.visible = true;
    // Above the button, where there is one
    this.txt_ylq.y = way ? 6 : 19;
    this.txt_ylq.height = way ? 22 : 40;
    this.btn_get.y = way ? 30 : 19;
  }

  protected showTimes(count: number, most: number): void {
    this.txt_jindu.text = `次数：${count}/${most}`;
  }

  /** The hub stays open. */
  protected override onClickHandler(): void {
    if (this.status === 99) Logic.checkLinkOpen2(this.goal?.link);
  }
}

/** The goals of a pass in a window of their own: a count that can still rise is green. */
class PassGoalRender extends GoalRender2 {
  protected override showTimes(count: number, most: number): void {
    this.txt_jindu.text = `${count}/${most}`;
    this.txt_jindu.color = count < most ? ink.good : ink.bad;
  }
}

export class PassGoals extends ActivityGoal2 {
  protected override myCreated(): void {
    super.myCreated();
    this.list.renderer = PassGoalRender;
  }
}
