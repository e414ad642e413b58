import type { ActivityGoalRow } from '../../../config/rows';
import { gd } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { In } from '../../../net/records';
import { flyToBag } from '../../../ui/flyToBag';
import { hearGoals } from '../../../ui/hearGoals';
import { ActivityPage } from '../ActivityPage';
import { goalsOf, isListed } from '../goalRows';
import { headParts, LIST, PAGE } from '../head';
import { GoalRender } from './GoalRender';

/** The one activity of the plain page that has rules, and their text. */
const EXPLAINED = 607_001;
const EXPLANATION = 8801;

export const goalPageParts = {
  ...headParts,
  scro_list: LIST,
  list: { kind: 'list', in: 'scro_list', cell: GoalRender, layout: vertical({ gap: 6 }), empty: '今天没有目标，明天再来看看' },
} as const;
const ActivityGoalSkin = skin('ActivityGoalSkin', { ...PAGE, parts: goalPageParts });

/** The goals of an activity, each with its reward. */
export class ActivityGoal extends withSkin(ActivityPage, ActivityGoalSkin) {
  protected override readonly rules = (): number | undefined => (this.actMsg.id === EXPLAINED ? EXPLANATION : undefined);

  protected override myCreated(): void {
    this.hear(gd.activity, { goal: told => told.state === Reward.taken && this.celebrate(told) });
    hearGoals(this, this.updateInfo, () => this.activity?.id);
  }

  protected override ask(): void {
    ActivityModel.ins().send3(this.actMsg.group);
  }

  protected override updateInfo(): void {
    this.list.data = this.goals().map(config => ({ config, msg: this.actMsg }));
  }

  protected goals(): ActivityGoalRow[] {
    return goalsOf(this.actMsg).filter(goal => isListed(goal));
  }

  /** The rewards of a goal that was claimed fly to the bag. */
  protected celebrate({ activityId, goal, type }: In<4002>): void {
    const cells = this.list.cells as readonly GoalRender[];
    const cell = cells.find(({ item }) => item?.config.id === activityId && item.config.goal === goal && item.config.type === type);
    if (cell) flyToBag(cell.list_item);
  }
}

/** The same for activities whose goals go once they are claimed, and which count in steps. */
export class ActivityGoal1 extends ActivityGoal {
  protected override readonly rules = () => Number(this.actMsg.param2) || undefined;

  protected override myCreated(): void {
    super.myCreated();
    this.list.renderer = GoalRender1;
  }

  protected override goals(): ActivityGoalRow[] {
    const left = ({ id, goal, type }: ActivityGoalRow) => gd.activity.getActivityBeanState(id, goal, type) < 2;
    return goalsOf(this.actMsg).filter(goal => left(goal) && isListed(goal, 2));
  }
}

const STEP = 5000;
/** How far a count is in its step. */
export const inStep = (count: number): number => (count > 0 ? count % STEP || STEP : count);

class GoalRender1 extends GoalRender {
  protected override showCount(now: number, target: number): void {
    super.showCount(inStep(now), inStep(target));
  }
}

/** A page of the same goals with a picture of its own. */
export class ActivityGoal5 extends ActivityGoal {}
