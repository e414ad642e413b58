import { entriesOf, rowsOf } from '../../config/cm';
import type { TaskGuideRow } from '../../config/rows';
import { condition, least, lists, numbers, setting } from '../../config/setting';
import { cm, gd } from '../../core/live';
import { TaskState, TaskType } from '../../core/tasks';
import type { DisplayObject } from '../../engine/DisplayObject';
import { Label } from '../../engine/Label';
import { skin, withSkin } from '../../engine/skin';
import type { TaskInfo } from '../../guild/TaskRun';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { checkshowlist1, nestLimit } from './guideRows';
import { MobileTaskSecondView } from './MobileTaskSecondView';
import { MobileTaskViewItem } from './MobileTaskViewItem';
import { CalculateRenderHeight, isTask, kindOf, type TaskEntry } from './taskRows';

const WIDTH = 212;
/** Four rows of one goal are seen at once. */
const MOST_SEEN = 244;

const MobileTaskNewAlertSkin = skin('MobileTaskNewAlertSkin', {
  w: WIDTH,
  parts: {
    scro_tasks: { w: WIDTH },
    grp_content: { w: WIDTH, in: 'scro_tasks' },
    taskPanel1: { in: 'grp_content' },
    eff_group: { in: 'grp_content', touch: false },
  },
});

/**
 * What the list of tasks shows below the main task, in this order: kinds of tasks (`type`), 1001 for the bounty and 1002 for the rows of
 * `taskguide`. The first number of each entry counts.
 */
const order = setting(9201, lists('&', numbers()));
/** Who sees the bounty in the list of tasks. */
const bounties = setting(100013, condition);
/** From which main task on, up to 999, a hand points to the map of the task. Without it none does. */
const guidedFrom = setting(240004, least);
/** Markers of the order: here stand the bounty and the guide rows. */
const BOUNTY_PLACE = 1001;
const GUIDE_PLACE = 1002;
const ROW = 61;
const STORY_ROW = 58;
const REBIRTH_TASK = 201;
const NOTE_UNTIL = 70;
/** So long a tap may take, in milliseconds. */
const TAP = 100;
/** Types of boss maps whose attempts are among the rows. */
const BOSS_CHANGES = [1, 6, 7, 35, 39];

/** Whether a task has a row at all: the last chapter of the story has none, nor has what closes when it is done. */
function isListed({ id, type, state }: TaskInfo): boolean {
  const { next, close } = cm.task[id] ?? {};
  if (type === TaskType.Main) return !!next;
  return type !== TaskType.WdLogin && !(close === 1 && state === TaskState.Finish);
}

/** The task list of the home screen: what the player can do next, from the main task down to daily reminders. */
export class MobileNewTaskAlert extends withSkin(UIBase, MobileTaskNewAlertSkin) {
  private taskheight = 0;
  private readonly taskRenderDic = new Map<number, MobileTaskViewItem>();
  private readonly taskRender1Dic = new Map<number, MobileTaskSecondView>();
  private readonly taskeffDic = new Map<number, NameMovieClip>();
  private txt_show?: Label;

  protected override myCreated(): void {
    // Much of what it tells comes together.
    const build = () => this.soon(this.addZhuXianTask);
    this.hear(gd.task, { list: build, crystalRecord: build, nextGoal: this.goOn, changed: this.showChanged });
    this.hear(gd.xuanShang, { targets: build, goals: build });
    this.hear(gd.boss, {
      bosses: build,
      materials: build,
      gates: build,
      drops: build,
      called: build,
      attempts: (kind = 0) => BOSS_CHANGES.includes(kind) && this.addZhuXianTask(),
    });
    this.hear(gd.tianti, { ladder: build });
    this.hear(gd.cangbaotu, { changed: build });
    this.hear(gd.lilian, { tasks: build });
    this.hear(gd.yabiao, { counts: build });
    this.hear(gd.nest, { boost: build });
    this.hear(gd.union, { assists: build, members: build });
    this.hear(gd.newFakeVipData, { all: build, rewards: build, goals: build });
    this.hear(gd.player, { worldBossInfo: build, story: build, recommended: this.showRecommended, map: this.guideMainTask });
    this.hear(gd.recharge, { purchases: () => (gd.nest.rewardinfo ?? 0) < nestLimit() && this.addZhuXianTask() });
  }

  override refr(): void {
    this.addZhuXianTask();
  }

  /** Builds the whole list anew, but never below a finger: its tap would be lost. */
  addZhuXianTask(): void {
    if (this.stage?.touches.isOn(this.taskPanel1)) return void this.after(TAP, () => this.soon(this.addZhuXianTask));
    this.taskheight = 0;
    this.taskPanel1.disposeChildren();
    this.taskRenderDic.clear();
    this.taskRender1Dic.clear();
    const main = gd.task.currentMainTask;
    if (main && isListed(main)) this.addTask(main);
    if (Logic.checkOpenLevel(577, 3)) this.addStoryTask();
    for (const [kind = 0] of order()) {
      const task = gd.task.dailyTaskDic[kind];
      if (task) {
        if (isListed(task)) this.addTask(task);
      } else if (kind === BOUNTY_PLACE) this.addXuanShengTask();
      else if (kind === GUIDE_PLACE) this.setlist1();
    }
    this.showTxt();
    this.setGuideInfo();
  }

  private addTask(task: TaskInfo): void {
    this.addRow(task, CalculateRenderHeight(task));
  }

  private addRow(data: TaskEntry, height: number): void {
    this.taskRenderDic.set(kindOf(data), this.place(new MobileTaskViewItem(data), height));
  }

  private place<T extends DisplayObject>(row: T, height: number): T {
    row.y = this.taskheight;
    this.taskheight += height;
    return this.taskPanel1.addChild(row);
  }

  /** The first chapter that still has something to do or to claim. */
  private addStoryTask(): void {
    const open = entriesOf(cm.storyline).find(([id, row]) => {
      const story = Logic.checkCondition(row.openCondition) && gd.player.storyInfo[Number(id)];
      return story && (!gd.player.storyGoalAllDone(story.goalList) || story.reward === 0);
    });
    if (open) this.addRow({ kind: TaskType.storyTask, chapter: Number(open[0]) }, STORY_ROW);
  }

  private addXuanShengTask(): void {
    const { curType, curRewardType } = gd.xuanShang;
    if (!curType || curType === curRewardType || !Logic.checkCondition(bounties())) return;
    const row = cm.xsGoals[curType];
    if (curType !== -1 && !(row && Logic.checkCondition(row.condition))) return;
    this.addRow({ kind: TaskType.newxuanshang, stage: curType >= 1 && curType <= 8 ? 9 : curType }, ROW);
  }

  private setlist1(): void {
    this.addGuideRows(rowsOf(cm.taskguide));
  }

  private addGuideRows(rows: readonly TaskGuideRow[]): void {
    for (const row of [...rows].sort((a, b) => a.index - b.index))
      if (Logic.checkCondition(row.condition) && checkshowlist1(row))
        this.taskRender1Dic.set(row.type, this.place(new MobileTaskSecondView(row), ROW));
  }

  /** Marks what is done, and fits the list to its rows. */
  private setGuideInfo(): void {
    this.addTaskEffect();
    this.eff_group.height = this.taskheight;
    const height = this.taskheight + (this.txt_show ? this.txt_show.height + 10 : 0);
    this.grp_content.height = height;
    this.scro_tasks.height = Math.min(MOST_SEEN, height);
    this.scro_tasks.scrollV = Math.min(this.scro_tasks.scrollV, this.scro_tasks.maxV);
  }

  private addTaskEffect(): void {
    this.eff_group.disposeChildren();
    this.taskeffDic.clear();
    for (const [kind, row] of this.taskRenderDic) this.markRow(kind, row);
  }

  private markRow(kind: number, row: MobileTaskViewItem): void {
    const done = this.isDone(row.data);
    row.setOtherTaskInfo(done);
    this.taskeffDic.get(kind)?.dispose();
    this.taskeffDic.delete(kind);
    if (!done) return;
    const mark = this.eff_group.addChild(new NameMovieClip());
    NameMovieClipResManager.Instance.getMcByRes('y_task_complete', mark);
    mark.setPosition(row.x - 14, row.y - 13);
    mark.scaleX = 0.75;
    mark.scaleY = 0.8;
    mark.play(-1);
    this.taskeffDic.set(kind, mark);
  }

  /** Whether a row wears the mark: its reward waits. */
  private isDone(entry: TaskEntry): boolean {
    if (isTask(entry)) return this.isTaskDone(entry);
    const { jingheSubmitData: crystal } = gd.task;
    if (entry.kind === TaskType.WEEKLY_BOSS) return false;
    if (entry.kind === TaskType.newxuanshang) return gd.xuanShang.isAllFinish() === true;
    if (entry.kind === TaskType.GuildCrystal) return !!crystal?.hasTask && crystal.curCount >= 4;
    if (entry.kind === TaskType.xuanshang) {
      const { minType, allTypeData } = gd.xuanShang;
      return minType !== undefined && !allTypeData[minType]?.killInfoList.includes(0);
    }
    const story = gd.player.storyInfo[entry.chapter];
    return !!story && story.reward !== 1 && gd.player.storyGoalAllDone(story.goalList);
  }

  private isTaskDone({ type, state }: TaskInfo): boolean {
    if (type === TaskType.Main ? !gd.task.currentMainTask : !gd.task.dailyTaskDic[type]) return false;
    if (state === TaskState.Finish) return true;
    const rebirth = cm.rein[gd.player.reinId]?.reinLevel ?? 0;
    return state === TaskState.Accepted && type === REBIRTH_TASK && rebirth < 10 && Number(gd.angler.role_rein_levelup) === 1;
  }

  /** Newcomers read where good equipment comes from. */
  private showTxt(): void {
    this.txt_show?.dispose();
    this.txt_show = undefined;
    if (gd.player.level >= NOTE_UNTIL) return;
    this.txt_show = this.taskPanel1.addChild(new Label({ size: 13, stroke: 1, pitch: 18, wrap: true }));
    this.txt_show.setPosition(11, this.taskheight + 5).width = 196;
    this.txt_show.html = `注：\n${Html.str('本服装备全靠爆，散人打金天堂', getCol(90))}`;
  }

  /** Draws the row of one task again. The rows below have to move when it comes, goes or takes another height. */
  private updateSingleTask(task?: TaskInfo): void {
    const row = this.taskRenderDic.get(task?.type ?? TaskType.Main);
    const listed = !!task && isListed(task);
    if (!row && !(listed && task.type === TaskType.Main)) return; // of other kinds the store tells the list when one comes
    if (!row || !listed || CalculateRenderHeight(task) !== row.height) return this.addZhuXianTask();
    row.data = task;
    this.markRow(task.type, row);
  }

  /** Draws the row of a kind again; false when there is none. */
  updateTuiJian(type: number): boolean {
    this.taskRender1Dic.get(type)?.updateView();
    return this.taskRender1Dic.has(type);
  }

  private goOn(): void {
    this.updateSingleTask(gd.task.currentMainTask);
    gd.task.gotask(gd.task.currentMainTask);
  }
  private showChanged(task: TaskInfo): void {
    this.updateSingleTask(task);
    const rebuilds = task.type === TaskType.kuafuhuoyun || task.type === TaskType.huoyun || cm.task[task.id]?.close === 1;
    if (rebuilds) this.addZhuXianTask();
  }
  private showRecommended(): void {
    const shown = [10001, 10002].map(type => this.updateTuiJian(type));
    if (shown.includes(false)) this.addZhuXianTask();
  }
  private guideMainTask(): void {
    const main = gd.task.currentMainTask?.id ?? 0;
    if (main >= guidedFrom() && main <= 999) this.taskRenderDic.get(TaskType.Main)?.checkGuide();
  }
}
