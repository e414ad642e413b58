import type { Cell, Table } from '../../config/cm';
import type { XsGoalsRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { TaskState, TaskType } from '../../core/tasks';
import type { TaskInfo, TaskRow } from '../../guild/TaskRun';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';

declare module '../../config/rows' {
  /** A stage of the bounties. */
  interface XsGoalsRow {
    condition?: Cell;
    goal: Cell;
    typeName: string;
  }
}
declare module '../../config/cm' {
  interface Cm {
    xsGoals: Table<XsGoalsRow>;
    xuanShang: Table<{ typeName: string; monsterId: Cell }>;
  }
}

/** What stands in one row of the task list: a task, or the kind of a row and which record of its store it shows. */
export type TaskEntry =
  | TaskInfo
  | { kind: typeof TaskType.newxuanshang; stage: number }
  | { kind: typeof TaskType.xuanshang; bounty: number }
  | { kind: typeof TaskType.GuildCrystal }
  | { kind: typeof TaskType.WEEKLY_BOSS }
  | { kind: typeof TaskType.storyTask; chapter: number };

/** What the player reads of an entry. The lines are rich texts. */
export interface TaskWords {
  tag: string;
  title: string;
  lines: string[];
  height: number;
}

export const isTask = (entry: TaskEntry): entry is TaskInfo => 'state' in entry;
export const kindOf = (entry: TaskEntry): number => (isTask(entry) ? entry.type : entry.kind);

const col = (text: string, style: number, underline = false): string => Html.str(text, getCol(style), underline);

/** Tags of the kinds of tasks; all others are daily ones. */
const TAGS: Record<number, string> = { [TaskType.Main]: '[主线]', [TaskType.fishTask]: '[钓鱼]' };

/** The name of a task; review builds have names of their own. */
const getTaskName = (row: TaskRow): string => (js_gameVars.WXGS && row.name2) || row.name;

/** This task shows one line whatever its goals. */
const ONE_LINE = 103001;

/** The height that a task takes in the list: one line for each goal while it runs. */
export function CalculateRenderHeight({ id, state }: TaskInfo): number {
  const row = cm.task[id];
  if (!row) return 42;
  const lines = state === TaskState.Accepted && row.goals && id !== ONE_LINE ? splitText(row.goals, '|').length : 1;
  return 42 + 19 * lines;
}

function wordsOfTask(task: TaskInfo): TaskWords {
  const row = cm.task[task.id];
  const words = { tag: TAGS[task.type] ?? '[日常]', height: CalculateRenderHeight(task) };
  if (!row) return { ...words, title: '', lines: [] };
  const title = getTaskName(row);
  const person = splitText(row.completeinfo, '|')[1] ?? '';
  if (task.state === TaskState.Finish) return { ...words, title, lines: [col('回报 ', 31) + col(person, 32, true)] };
  if (task.state !== TaskState.Accepted) return { ...words, title, lines: [col('接取 ', 31) + col(title, 32, true)] };
  const lines = splitNum(row.goals, '|').map(id => {
    const goal = cm.goals[id];
    const now = task.goalDataList.find(one => one?.goalId === id)?.curCount ?? 0;
    const done = now >= (goal?.count ?? 0);
    return `${col(goal?.goInfo ?? '', 31)} ${col(`(${now}/${goal?.count ?? 0})`, done ? 50 : 33)}`;
  });
  return { ...words, title, lines: task.id === ONE_LINE ? lines.slice(0, 1) : lines };
}

function wordsOfBounty(stage: number): TaskWords {
  const row = cm.xsGoals[stage];
  const tag = '[讨伐]';
  if (!row) return { tag, title: '敬请期待', lines: ['敬请期待'], height: 76 };
  const goals = splitNum(row.goal);
  const open = goals.filter(id => !gd.xuanShang.isGoalFinish(id));
  const title = `${row.typeName}(${goals.length - open.length}/${goals.length})`;
  const height = cm.xsGoals[gd.xuanShang.curType] && gd.xuanShang.isAllFinish() !== false ? 61 : 76;
  if (!open.length) return { tag, title, lines: [col('打开', 31) + col('领取奖励', 32)], height };
  const goal = cm.goals[open[0]!];
  const now = gd.xuanShang.curGoal[open[0]!] ?? 0;
  return { tag, title, lines: goal ? [(goal.goInfo ?? '') + col(`(${now}/${goal.count})`, 49)] : [], height };
}

function wordsOfStory(chapter: number): TaskWords | undefined {
  const row = cm.storyline[chapter];
  const story = gd.player.storyInfo[chapter];
  if (!row || !story) return undefined;
  const all = gd.player.storyGoalAllDone(story.goalList) && story.reward === 0;
  const line = all ? col('领取 ', 31) + col('章节奖励', 50, true) : `完成 ${col(`征途：${row.storyName}`, 50, true)}`;
  return { tag: '[引导]', title: '征途', lines: [line], height: 58 };
}

function wordsOfOldBounty(type: number): TaskWords | undefined {
  const row = cm.xuanShang[type];
  if (!row) return undefined;
  const kills = gd.xuanShang.allTypeData[type]?.killInfoList ?? [];
  const words = { tag: '[经验]', height: 61 };
  if (!kills.includes(0)) return { ...words, title: `${row.typeName}(2/2)`, lines: [col('打开', 31) + col('领取奖励', 32)] };
  const target = kills[0] === 0 ? 0 : 1;
  const monster = cm.getMonsterConfig(gd.xuanShang.targetsOf(type)[target]);
  const title = `${row.typeName}(${kills[0] === 0 && kills[1] === 0 ? 0 : 1}/2)`;
  return { ...words, title, lines: monster ? [col(`击杀${monster.name}(${kills[target]}/1)`, 32, true)] : [] };
}

function wordsOfCrystal(): TaskWords | undefined {
  if (!gd.task.jingheSubmitData) return undefined;
  const { curWheel, curCount, hasTask } = gd.task.jingheSubmitData;
  const done = curCount <= 4 ? curCount : curCount % 4;
  const crystal = (underline: boolean) => col('行会晶核', 32, underline);
  let line = `找${crystal(true)}领取任务`;
  if (hasTask) line = done === 4 ? `前往${crystal(false)}领取奖励` : col(`完成晶核任务(${done}/4)`, 32, true);
  return { tag: '[日常]', title: `晶核任务(${Logic.SectionToChinese1(curWheel + 1)})`, lines: [line], height: 61 };
}

/** What a row of the list tells; nothing when the tables don't know its record. */
export function wordsOf(entry: TaskEntry): TaskWords | undefined {
  if (isTask(entry)) return wordsOfTask(entry);
  switch (entry.kind) {
    case TaskType.newxuanshang:
      return wordsOfBounty(entry.stage);
    case TaskType.xuanshang:
      return wordsOfOldBounty(entry.bounty);
    case TaskType.storyTask:
      return wordsOfStory(entry.chapter);
    case TaskType.GuildCrystal:
      return wordsOfCrystal();
    default:
      return { tag: '[首领]', title: '每周首领', lines: [], height: 61 };
  }
}
