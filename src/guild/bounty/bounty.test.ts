import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { Answer } from '../../core/Answer';
import type { CallBack3 } from '../../core/callbacks';
import { gd } from '../../core/live';
import { TaskState } from '../../core/tasks';
import { requests } from '../../data/testGame';
import { TaskModel } from '../../net/modules/TaskModel';
import { testWindows } from '../../ui/testWindows';
import '../../game/features';
import type { BossTaskItem } from './BossTaskItem';
import { BossTaskView, costOfAll } from './BossTaskView';
import { ChuMoNewTaskView } from './ChuMoNewTaskView';

const { NotAccepted, Accepted, Finish, Committed } = TaskState;
const tables = {
  task: {
    1: { id: 1, type: 3, star: 2, immediately: '7#1' },
    2: { id: 2, type: 3, star: 5, immediately: '7#1&8#3' },
    3: { id: 3, type: 3, star: 1 },
    4: { id: 4, type: 2, name: '除魔' },
  },
  getMonsterConfig: () => undefined,
  taskparameter: { 3: { num: 3, parameter: '1&7#5' } },
};
let world: ReturnType<typeof testWindows>;
let sent: unknown[][];
beforeEach(() => {
  world = testWindows(tables);
  Object.assign(gd.bag, { getCount: () => 9 });
  sent = requests(TaskModel.ins(), 'send2', 'send6', 'send10', 'send11');
});
afterEach(() => world.close());

const offer = (states: number[], leftAcceptCount = 3, leftFreeRefreshCount = 0) => {
  const taskList = states.map((state, at) => ({ taskId: at + 1, state, goalDataList: [] }));
  gd.task.updateBossTaskInfo({ taskList, leftAcceptCount, leftFreeRefreshCount });
  world.pass();
};

it('sums what it costs to end the accepted ones', () => {
  offer([Accepted, Accepted, Finish]);
  expect(costOfAll(gd.task.bossTaskList)).toBe('7#2&8#3');
  offer([Accepted, NotAccepted, Committed]);
  expect(costOfAll(gd.task.bossTaskList)).toBe('7#1');
});

it('ends them after a question, until the player ticks that he wants no more', () => {
  const page = world.open(BossTaskView);
  offer([Accepted, NotAccepted, Accepted]);
  sent.length = 0;
  world.tap(page.btn_kill);
  expect(sent).toEqual([]);
  (world.questions.at(-1)![4] as CallBack3).exec(Answer.AGREE_SELECT);
  world.tap(page.btn_kill);
  expect(sent).toEqual([1, 3, 1, 3].map(id => ['send11', id]));
  offer([NotAccepted]);
  world.tap(page.btn_kill);
  expect(world.notices).toEqual([['err', '请先接取任务']]);
});

test.each([
  ['at once', [NotAccepted, Accepted], 0],
  ['after a question when a precious one would go', [NotAccepted, NotAccepted], 1],
])('replaces them %s', (_, states, asked) => {
  const page = world.open(BossTaskView);
  offer(states, 3, 2);
  expect([page.txt_times.text, page.btn_refresh.label]).toEqual(['完成次数：0/3', '免费刷新(2)']);
  world.tap(page.btn_refresh);
  expect([world.questions.length, sent.filter(([name]) => name === 'send10').length]).toEqual([asked, 1 - asked]);
});

it('leads to the boss of an accepted one by its name and its number, too', () => {
  const went: number[] = [];
  Object.assign(gd.task, { gotask: ({ id }: { id: number }) => went.push(id) });
  const page = world.open(BossTaskView);
  offer([Accepted, NotAccepted]);
  for (const card of page.list_task.cells as BossTaskItem[]) for (const part of [card.txt_title, card.txt_count]) world.tap(part);
  expect(went).toEqual([1, 1]);
});

it.each([
  ['only the list of tasks knows of', null],
  ['was done after the line was lost', { taskId: 4, state: Accepted, goalDataList: [] }],
])('hands in a hunt for demons that %s', (_, taskBean) => {
  const taskDataBean = { taskId: 4, state: Finish, goalDataList: [] };
  gd.task.updateChuMoTaskInfo({ taskBean, leftAcceptCount: 1 });
  gd.task.setAllTaskInfo({ mainTaskData: null, otherTaskDataList: [{ taskType: 2, taskDataBean }] });
  const window = world.open(ChuMoNewTaskView);
  world.tap(window.btn_act);
  expect(sent).toEqual([['send2', 4, 1]]);
  gd.task.dailyTaskUpdate({ taskType: 2, state: Committed });
  world.pass();
  expect(window.btn_act.enabled).toBe(false);
});
