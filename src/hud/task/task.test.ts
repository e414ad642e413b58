import { afterEach, describe, expect, it, test, vi } from 'vitest';
import { cm, gd } from '../../core/live';
import { js_gameVars, zara } from '../../core/settings';
import { TaskState } from '../../core/tasks';
import { letTell } from '../../data/letTell';
import '../../game/features';
import { requests } from '../../data/testGame';
import type { TaskInfo } from '../../guild/TaskRun';
import { Long } from '../../net/Long';
import { TaskModel } from '../../net/modules/TaskModel';
import { testWindows } from '../../ui/testWindows';
import { checkshowlist1 } from './guideRows';
import { MobileNewTaskAlert } from './MobileNewTaskAlert';
import { MobileTaskViewItem } from './MobileTaskViewItem';
import { TaskNewDialog } from './TaskNewDialog';
import { CalculateRenderHeight, kindOf, wordsOf } from './taskRows';

const goal = (id: number) => ({ id, count: 10, goInfo: `目标${id}` });
const tables = {
  task: {
    1: { id: 1, type: 1, name: '山雨欲来', next: 2, goals: '7|8|9', completeinfo: '话|镇长', tip3: '辛苦了', sec: 3, tnpc: 77 },
    2: { id: 2, type: 1, name: '最后一章', next: '' },
    3: { id: 3, type: 1, name: '分岔', next: '4#5', goals: '7|8' },
    4: { id: 4, type: 1, name: '独行', next: 5, goals: '7' },
    5: { id: 5, type: 5, name: '日常', goals: '7' },
    6: { id: 6, type: 6, name: '收起', close: 1 },
    8: { id: 8, type: 8, name: '登录' },
    103001: { id: 103001, type: 1, goals: '7|8|9' },
  },
  goals: { 7: goal(7), 8: goal(8), 9: goal(9) },
  global: { 9201: { value: '5#1&1001&1002&8&6' } },
  taskguide: {
    1: { type: 4, index: 2, name: '首领', disappear: 1 },
    2: { type: 2, index: 1, name: '护送' },
    3: { type: 2, index: 3, condition: 99 },
  },
  conditions: { 99: { conditionType: 1, conditionParam: 999 } },
  xsGoals: { 9: { goal: '7#8', typeName: '悬赏' }, 3: { goal: '7' }, 12: { goal: '7', typeName: '大悬赏' } },
  storyline: { 1: { storyName: '听蝉' }, 2: { storyName: '望月' } },
};
const task = (id: number, state: number, type = 1, counts: number[] = []): TaskInfo => ({
  id,
  state,
  type,
  goalDataList: counts.map((curCount, at) => ({ goalId: 7 + at, curCount })),
});
const { Accepted, Finish } = TaskState;

let world: ReturnType<typeof testWindows>;
const start = () => {
  world = testWindows(tables);
  Object.assign(gd.player, { level: 100 });
  gd.xuanShang.curType = 0;
};
afterEach(() => {
  js_gameVars.banshu = js_gameVars.foreignSH = zara.isIOSbuild = undefined;
  world.close();
});
const open = () => world.open(MobileNewTaskAlert);
/** The kinds of the rows from top to bottom, with their upper edges. */
const rows = (list: MobileNewTaskAlert) =>
  list.taskPanel1.children.map(row => [row instanceof MobileTaskViewItem ? kindOf(row.data) : 'guide', row.y]);

describe('the task list', () => {
  test.each([
    [task(1, Accepted), 99],
    [task(1, Finish), 61],
    [task(103001, Accepted), 61],
    [task(4711, Accepted), 42],
  ])('gives a task as many lines as it has open goals', (one, height) => {
    start();
    expect(CalculateRenderHeight(one)).toBe(height);
  });

  it('follows the order of its setting, without what is closed, unknown or never listed', () => {
    start();
    gd.task.currentMainTask = task(1, Accepted);
    gd.task.dailyTaskDic = { 5: task(5, Accepted, 5), 6: task(6, Finish, 6), 8: task(8, Accepted, 8) };
    gd.xuanShang.curType = 12;
    expect(rows(open())).toEqual([
      [1, 0],
      [5, 99],
      [98, 160],
      ['guide', 221],
    ]);
  });

  it('leaves out the main task when the story is told, and bounties whose reward was taken', () => {
    start();
    gd.task.currentMainTask = task(2, Accepted);
    Object.assign(gd.xuanShang, { curType: 3, curRewardType: 3 });
    const list = open();
    expect(rows(list)).toEqual([['guide', 0]]);
    gd.xuanShang.curRewardType = 0;
    letTell(gd.xuanShang, 'targets');
    world.pass(16);
    expect((list.taskPanel1.children[0] as MobileTaskViewItem).data).toEqual({ kind: 98, stage: 9 });
  });

  it('shows the first chapter of the story that still has something for the player', () => {
    start();
    const story = (reward: number, ...states: number[]) => ({
      reward,
      goalList: states.map((rewardState, at) => ({ goal: at, now: Long.Zero, rewardState })),
    });
    gd.player.storyInfo = { 1: story(1, 1, 2), 2: story(0, 0) };
    const list = open();
    const line = () => wordsOf((list.taskPanel1.children[0] as MobileTaskViewItem).data)?.lines[0]?.replace(/<[^>]*>/g, '');
    expect(line()).toBe('完成 征途：望月');
    gd.player.updateStoryLineInfo([{ cfgId: 1, ...story(0, 1, 2) }]);
    world.pass(16);
    expect(line()).toBe('领取 章节奖励');
  });

  it('marks what can be handed in, and draws only the row whose task has gone on', () => {
    start();
    gd.task.currentMainTask = task(4, Accepted, 1, [3]);
    const list = open();
    const [row] = list.taskPanel1.children;
    gd.task.currentMainTask = task(4, Finish, 1, [10]);
    gd.task.taskChanged(gd.task.currentMainTask);
    expect([list.taskPanel1.children[0] === row, list.eff_group.numChildren]).toEqual([true, 1]);
    gd.task.listChanged();
    world.pass(16);
    expect(list.taskPanel1.children[0] === row).toBe(false);
  });

  it('takes a tap in the middle of which it has to be built anew', () => {
    start();
    gd.task.currentMainTask = task(4, Accepted, 1, [3]);
    const list = open();
    const [row] = list.taskPanel1.children;
    const tapped = vi.fn();
    row!.on('tap', tapped);
    const { x, y } = row!.localToGlobal(40, 20);
    world.stage.touches.begin(1, x, y);
    gd.task.listChanged();
    world.pass(50);
    world.stage.touches.end(1, x, y);
    world.pass(200);
    expect([tapped.mock.calls.length, list.taskPanel1.children[0] === row]).toEqual([1, false]);
  });

  it('moves its rows when the main task comes, has other goals or goes', () => {
    start();
    world.live({ emIns: { getAllNpc: () => ({}) } as never });
    const list = open();
    const seen = [rows(list)];
    for (const taskId of [3, 1, 2]) {
      gd.task.TaskProcessUpdate({ taskId, state: Accepted, goalDataList: [{ goalId: 7, curCount: 1 }] });
      seen.push(rows(list));
    }
    const guide = (y: number) => ['guide', y];
    expect(seen).toEqual([[guide(0)], [[1, 0], guide(80)], [[1, 0], guide(99)], [guide(0)]]);
  });
});

test.each([
  ['escorts are left', { type: 2, disappear: 1 }, () => (gd.yabiao.emsMaxNum = 2), true],
  ['no escort is left', { type: 2, disappear: 1 }, () => undefined, false],
  ['the row never hides', { type: 2 }, () => undefined, true],
  ['nothing is known of the boss map', { type: 4, disappear: 1 }, () => undefined, false],
  ['the boss map can be entered', { type: 4, disappear: 1 }, () => (gd.boss.arpgMapInfo[1] = { curNum: 1, maxNum: 2 }), true],
  ['the review build leaves it out', { type: 19 }, () => (js_gameVars.banshu = true), false],
  ['it counts nothing', { type: 19, disappear: 1 }, () => (js_gameVars.banshu = true), true],
])('a reminder shows or hides when %s', (_, row, set, shown) => {
  start();
  set();
  expect(checkshowlist1({ index: 0, ...row })).toBe(shown);
});

describe('the dialog of a task', () => {
  it('counts down, and then hands the task in', () => {
    start();
    const sent = requests(TaskModel.ins(), 'send2');
    gd.task.ingTaskid = gd.task.currentMainTask = task(1, Finish);
    const dialog = world.open(TaskNewDialog, null, 800);
    const label = () => dialog.btn_fun.labelDisplay.text;
    const first = label();
    world.pass(1000);
    expect([first, label(), dialog.txt_name.text]).toEqual(['点击前往任务(3)', '点击前往任务(2)', '镇长']);
    world.pass(2100);
    expect([sent, world.uim.getUI(800)]).toEqual([[['send2', 1, 1]], undefined]);
  });

  it('grows upwards with what somebody says, so that it can be read and covers nothing', () => {
    start();
    gd.task.ingTaskid = gd.task.currentMainTask = task(1, Finish);
    const dialog = world.open(TaskNewDialog, null, 800);
    const { txt_des, txt_reward, btn_fun, grp_box } = dialog;
    const [size, foot] = [txt_des.shownSize, grp_box.y + btn_fun.y];
    cm.task[1]!.tip3 = '话'.repeat(100);
    dialog.setinfo();
    expect([txt_des.shownSize, grp_box.y + btn_fun.y]).toEqual([size, foot]);
    expect(txt_des.y + txt_des.textHeight).toBeLessThanOrEqual(txt_reward.y);
  });

  it('hands the first tasks of a review build in by itself, once', () => {
    start();
    const sent = requests(TaskModel.ins(), 'send2');
    js_gameVars.foreignSH = zara.isIOSbuild = true;
    gd.task.ingTaskid = gd.task.currentMainTask = task(1, Finish);
    world.open(TaskNewDialog, null, 800);
    for (let second = 0; second < 10; second++) world.pass(1000);
    expect([sent, world.uim.getUI(800)]).toEqual([[['send2', 1, 1]], undefined]);
  });

  it('tells of the task that it will hand in, also when that has changed meanwhile', () => {
    start();
    gd.task.ingTaskid = gd.task.currentMainTask = task(1, Finish);
    const dialog = world.open(TaskNewDialog, null, 800);
    gd.task.ingTaskid = gd.task.currentMainTask = task(2, Finish);
    dialog.setinfo();
    const name = dialog.txt_name.text;
    world.pass(1000);
    expect([name === '镇长', dialog.txt_name.text]).toEqual([false, name]);
  });

  it('waits until the last window has closed, when the hero comes again, and gives way to a later one', () => {
    start();
    const sent = requests(TaskModel.ins(), 'send4');
    world.live({ emIns: { firstPlayer: {} } as never });
    gd.task.ingTaskid = gd.task.currentMainTask = task(1, Finish);
    const comes = () => {
      gd.arpgInst.openNPCDialog({ mapnpcid: 77, npcObject: { config: {} } } as never);
      gd.way.check();
      return [world.uim.getUI(800)?.visible, sent.length];
    };
    world.uim.show(570);
    const seen = [comes()];
    world.uim.hide(570);
    gd.way.check();
    seen.push(comes());
    world.uim.show(570);
    expect([...seen, world.uim.getUI(800)?.visible]).toEqual([[undefined, 0], [true, 1], false]);
  });

  it('closes when the store knows nothing of the task', () => {
    start();
    gd.task.ingTaskid = task(5, Finish, 5);
    world.open(TaskNewDialog, null, 800);
    expect(world.uim.getUI(800)).toBe(undefined);
  });
});
