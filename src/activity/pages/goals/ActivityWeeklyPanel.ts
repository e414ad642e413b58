import { type Cell, rowsOf } from '../../../config/cm';
import type { ActivityGoalRow, ActivityRow } from '../../../config/rows';
import { crossJumps } from '../../../core/doors';
import { activityTimes, cm, gd } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { horizontal, vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { type GoalFace, type RewardItem, RewardRow } from '../../../ui/RewardRow';
import { UIBase } from '../../../ui/UIBase';
import { Logic } from '../../../util/Logic';
import { goalRecord } from '../goalRows';
import { PAGE } from '../head';
import { type Tab, TabRender } from '../TabRender';
import { linkedGoal, progressOf } from './linkedGoal';

declare module '../../../config/rows' {
  interface ActivityGoalRow {
    /** A weekly task is listed while this holds. */
    condition?: Cell;
  }
}
const GROUP = 200;
const TASKS = 100;

/** The weekly tasks that run, in their order. */
const weeklyActivities = (): ActivityRow[] =>
  rowsOf(cm.activitys)
    .filter(row => row.group === GROUP && row.showType === TASKS)
    .filter(row => activityTimes.checkActivityState(row) && Logic.checkCondition(row.conditions))
    .sort((one, other) => (one.index ?? 0) - (other.index ?? 0));

/** What can be claimed comes first, what was claimed last. */
function rankOf(goal: ActivityGoalRow): number {
  const [now, target] = progressOf(goal);
  const state = now >= target ? goalRecord(goal)?.rewardState : 0;
  return state === Reward.ready ? 0 : state === Reward.taken ? 2 : 1;
}

const FACES: Partial<Record<number, GoalFace>> = { 1: { status: 1, button: '领 取' }, 2: { status: 2 } };
const LEADS: GoalFace = { status: 99, button: '前 往' };

/** The tasks of an activity as its page lists them. */
export const weeklyTasks = ({ id }: ActivityRow): RewardItem[] =>
  (cm.activitygoals[id] ?? [])
    .filter(({ condition }) => Logic.checkCondition(condition))
    .sort((one, other) => rankOf(one) - rankOf(other) || (one.index && other.index ? one.index - other.index : 0))
    .map(goal => linkedGoal(goal, FACES[goalRecord(goal)?.rewardState ?? 0] ?? LEADS));

const ActivityWeeklyPopSkin = skin('ActivityWeeklyPopSkin', {
  ...PAGE,
  parts: {
    list_tab: { w: PAGE.w, h: 43, scroll: 'sideways', cell: TabRender, layout: horizontal({ gap: 6 }) },
    img_des: { source: 'ui:inset', at: [0, 50], w: PAGE.w, h: 44 },
    txt_des: { at: [16, 50], w: PAGE.w - 32, h: 44, valign: 'middle', wrap: true },
    scro_task: { at: [0, 100], w: PAGE.w, h: PAGE.h - 100 },
    list_task: { in: 'scro_task', cell: RewardRow, layout: vertical({ gap: 6 }), empty: '这一天没有任务' },
  },
});

/** The tasks of the week, a tab for each kind. */
export class ActivityWeeklyPanel extends withSkin(UIBase, ActivityWeeklyPopSkin) {
  private activities: ActivityRow[] = [];

  protected override myCreated(): void {
    this.listen(this.list_tab, 'change', () => {
      this.scro_task.scrollV = 0;
      this.showTasks();
    });

    const changed = () => {
      this.showTasks();
      this.showTabs();
    };
    this.hear(gd.activity, { activity: changed, goal: changed, goalBeside: changed, hints: this.showTabs });
    this.hear(gd.angler, { hints: this.showTabs });
  }

  override refr(): void {
    this.activities = weeklyActivities();
    if (!this.activities.length) {
      crossJumps.close();
      gd.angler.checkActivityAngler(true, GROUP);
      return;
    }
    this.list_tab.selectedIndex = 0;
    this.showTabs();
    this.showTasks();
    ActivityModel.ins().send3(GROUP);
  }

  private showTabs(): void {
    this.list_tab.data = this.activities.map(
      ({ id, name = '' }): Tab => ({ label: name, value: id, hint: gd.angler.activity_groups[GROUP]?.[id] === 1 }),
    );
  }

  private showTasks(): void {
    const activity = this.activities[this.list_tab.selectedIndex];
    if (!activity) return;
    this.txt_des.html = activity.description ?? '';
    this.list_task.data = weeklyTasks(activity);
  }
}
