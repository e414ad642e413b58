import { afterEach, beforeEach, expect, it, test, vi } from 'vitest';
import { Answer } from '../core/Answer';
import type { CallBack3 } from '../core/callbacks';
import { cm, gd, goLive, uim } from '../core/live';
import { TaskState, TaskType } from '../core/tasks';
import { heard, requests, testGame } from '../data/testGame';
import { clock } from '../engine/clock';
import { TaskModel } from '../net/modules/TaskModel';
import { Press } from '../net/Press';
import { Logic } from '../util/Logic';
import '../game/features';

const { NotAccepted, Accepted, Finish, Committed, fangqi } = TaskState;
const at = { mapId: '5#7', x: '40#80', y: '60#90' };
const tables = {
  task: {
    1: { id: 1, type: 1, fnpc: 11, tnpc: 12, goals: '101|102', next: 2 },
    2: { id: 2, type: 1, fnpc: 11, tnpc: 12, goals: '101', chuansong: 2 },
    52: { id: 52, type: 1, fnpc: 11, tnpc: 12, overchuan: 1 },
    53: { id: 53, type: 1, fnpc: 11, tnpc: 12, overchuan: 1 },
    60: { id: 60, type: 5, fnpc: 11, tnpc: 12 },
    70: { id: 70, type: 201, fnpc: 11, tnpc: 12 },
    80: { id: 80, type: 3, fnpc: 11, tnpc: 12 },
    90: { id: 90, type: 1, fnpc: 11, tnpc: 12, goals: '103' },
  },
  goals: {
    101: { id: 101, count: 5, type: 1, param: '55', ...at },
    102: { id: 102, count: 1, type: 335, param: '77' },
    103: { id: 103, count: 1, link: '1#708' },
  },
  mapnpc: { 12: { mapid: 5 } },
  map: { 5: { name: '青岚镇' } },
};
const goals = (...counts: number[]) => counts.map((curCount, index) => ({ goalId: 101 + index, curCount }));
const record = (taskId: number, state: number, goalDataList = goals()) => ({ taskId, state, goalDataList });

let told: unknown[][];
let sent: unknown[][];
let game: ReturnType<typeof testGame>;
beforeEach(() => {
  clock.freeze();
  game = testGame(tables);
  goLive({ uim: { open: [], isInUse: false, hideTaskUI: () => undefined, showWay: () => undefined, getUI: () => undefined } as never });
  goLive({ emIns: { getAllNpc: () => ({}), firstPlayer: {} } as never });
  told = heard(gd.task);
  sent = requests(TaskModel.ins(), 'send4');
});
afterEach(() => clock.release());
const ids = () => told.splice(0).map(([id]) => id);

it('tells a next goal from progress on the same one', () => {
  const steps = [goals(0, 0), goals(3, 0), goals(5, 0), goals(5, 0)].map(list => {
    gd.task.TaskProcessUpdate(record(1, Accepted, list));
    return [gd.task.nowgoalid, ids()];
  });
  expect(steps).toEqual([
    [101, ['nextGoal', 'changed']],
    [101, ['changed', 'changed']],
    [102, ['nextGoal', 'changed']],
    [102, ['changed', 'changed']],
  ]);
  gd.task.TaskProcessUpdate(record(-1, 0));
  expect([gd.task.currentMainTask, ids()]).toEqual([undefined, ['list']]);
});

it('leads nobody away when a finished task is told again after a lost connection', () => {
  goLive({ emIns: { getAllNpc: () => ({}), firstPlayer: {} } as never });
  const again = { mainTaskData: record(1, Finish, goals(5, 1)), otherTaskDataList: [] };
  const tells = [again, again].map(all => {
    gd.task.setAllTaskInfo(all as never);
    return ids().includes('nextGoal');
  });
  expect(tells).toEqual([true, false]);
});

it('knows after a lost connection that the story is over', () => {
  gd.task.TaskProcessUpdate(record(1, Finish, goals(5, 1)));
  gd.task.setAllTaskInfo({ mainTaskData: null, otherTaskDataList: [] });
  expect([gd.task.currentMainTask, gd.task.ingTaskid]).toEqual([undefined, undefined]);
});

it('keeps one task of each kind; only kinds above 100 come by their first progress', () => {
  gd.task.TaskProcessUpdate(record(70, Accepted));
  expect(ids()).toEqual(['list']);
  gd.task.TaskProcessUpdate(record(70, Finish));
  expect([ids(), gd.task.dailyTaskDic[201]?.state]).toEqual([['changed'], Finish]);
  gd.task.TaskProcessUpdate(record(80, Accepted));
  expect([ids(), gd.task.dailyTaskDic[3]]).toEqual([['changed'], undefined]);
});

it('marks who takes the finished task only until the next one comes, whoever gives that', () => {
  const marked = new Set<number>();
  const npcs = [11, 12].map(mapnpcid => ({
    mapnpcid,
    setTask: (on: boolean) => void (on ? marked.add(mapnpcid) : marked.delete(mapnpcid)),
  }));
  goLive({ emIns: { getAllNpc: () => npcs, firstPlayer: {} } as never });
  const seen = [record(1, Finish, goals(5, 1)), record(2, NotAccepted, goals(0)), record(-1, 0)].map(task => {
    gd.task.TaskProcessUpdate(task);
    return [...marked];
  });
  expect(seen).toEqual([[12], [], []]);
});

const info = (id: number, state: number, list = goals()) => ({ id, state, type: 1, goalDataList: list });
test.each([
  ['who gives it', info(1, NotAccepted, goals(0, 0)), [1, 2, 1], { npc: 11 }],
  ['its first open goal', info(1, Accepted, goals(5, 0)), [102, 0, 1], { monster: 77 }],
  ['its open goal, past the window of one that is met', info(1, Accepted, goals(5, 0, 1).reverse()), [102, 0, 1], { monster: 77 }],
  ['who takes it, once it is finished', info(1, Finish, goals(5, 1)), [1, 1, 1], { npc: 12 }],
  ['who takes it, when all goals are met', info(1, Accepted, goals(5, 1)), [1, 1, 1], { npc: 12 }],
])('a task leads to %s', (_, task, request, wanted) => {
  gd.task.gotask(task, { asked: true });
  expect(sent).toEqual([['send4', ...request]]);
  expect(gd.way.to).toMatchObject(wanted);
});

it('opens a window by itself only when it is its turn and the step still lasts, and at once when the player asks for it', () => {
  const follow = vi.spyOn(Logic, 'checkLinkOpen2').mockReturnValue();
  const offers: (() => void)[] = [];
  Object.assign(uim, { offer: (_: unknown, open: () => void) => offers.push(open) });
  const tell = (state: number) => gd.task.TaskProcessUpdate(record(90, state, [{ goalId: 103, curCount: 0 }]));
  const opened = [Accepted, Finish].map(later => {
    tell(Accepted);
    gd.task.gotask(gd.task.currentMainTask);
    gd.way.check();
    const before = follow.mock.calls.length;
    tell(later);
    offers.pop()!();
    return [before, follow.mock.calls.length];
  });
  tell(Accepted);
  new Press().run(() => gd.task.gotask(gd.task.currentMainTask, { asked: true }));
  const asked = follow.mock.calls.length;
  follow.mockRestore();
  expect([opened, asked]).toEqual([
    [
      [0, 1],
      [1, 1],
    ],
    2,
  ]);
});

it('asks before it teleports, and goes on by itself without an answer', () => {
  gd.task.TaskProcessUpdate(record(2, Accepted, goals(0)));
  const [question] = game.questions;
  expect([question?.[1], question?.[3]]).toEqual([66, ['青岚镇']]);
  gd.task.gotask(gd.task.currentMainTask);
  gd.way.check();
  expect(sent.length).toBe(0);
  clock.advance(5000);
  gd.way.check();
  expect(sent.length).toBe(1);
  gd.task.TaskProcessUpdate(record(2, Accepted, goals(0)));
  (game.questions.at(-1)![2] as CallBack3).exec(Answer.CANCEL);
  clock.advance(6000);
  gd.way.check();
  expect(sent.length).toBe(1);
});

it('asks no longer once the task has moved on or the player has set out', () => {
  const far = () => gd.task.TaskProcessUpdate(record(2, Accepted, goals(0)));
  far();
  gd.task.TaskProcessUpdate(record(2, Finish, goals(9)));
  clock.advance(6000);
  const ended = sent.length;
  far();
  gd.task.gotask(gd.task.currentMainTask, { asked: true });
  const asked = sent.length;
  clock.advance(6000);
  expect([ended, asked, sent.length]).toEqual([0, 1, 1]);
});

it('takes nobody back from task 52', () => {
  for (const id of [52, 53]) gd.task.TaskProcessUpdate(record(id, Finish));
  expect(game.questions.length).toBe(1);
});

test.each([
  [41, 61, true],
  [79, 90, true],
  [42, 60, false],
  [40, 90, false],
])('begins the fight at a goal, with its monster: cell %i,%i', (x, y, fights) => {
  Object.assign(gd.arpgInst, { setAutoFight: () => undefined });
  goLive({ emIns: { getAllNpc: () => ({}), firstPlayer: {} } as never });
  gd.task.ingTaskid = info(1, Accepted, goals(0, 0));
  gd.task.checkChangePos({ x, y });
  expect([gd.way.by === 'story', gd.task.prey === 55]).toEqual([fights, fights]);
});

test.each([60, 70])('hunts for the next goal once the first one is met, also on task %i of the day', id => {
  const tell = (...counts: number[]) => gd.task.TaskProcessUpdate(record(id, Accepted, goals(...counts)));
  gd.task.dailyTaskDic[5] = { ...info(60, Accepted), type: 5 };
  tell(0, 0);
  gd.task.gotask(gd.task.dailyTaskDic[cm.task[id]!.type], { asked: true });
  const preys = [0, 5].map(count => {
    tell(count, 0);
    return gd.task.prey;
  });
  expect(preys).toEqual([55, 77]);
});

it('stays on a task of the day while the story comes nearer to its goal, also over a lost connection', () => {
  const story = (count: number) => record(1, Accepted, goals(count, 0));
  const all = { mainTaskData: story(2), otherTaskDataList: [{ taskType: 5, taskDataBean: record(60, Accepted, goals(5, 0)) }] };
  gd.task.setAllTaskInfo(all);
  gd.task.gotask(gd.task.dailyTaskDic[5], { asked: true });
  gd.way.arrive();
  const handIn = () => gd.task.dailyTaskUpdate({ taskType: 5, state: Committed });
  const preys = [() => gd.task.TaskProcessUpdate(story(3)), () => gd.task.setAllTaskInfo(all), handIn].map(tell => {
    tell();
    return gd.task.prey;
  });
  expect(preys).toEqual([77, 77, 0]); // then whatever is there
});

test.each([
  ['near the goal of his task', 35, 0, true],
  ['far from it', 20, 0, false],
  ['on a cruise', 35, 2, false],
])('hunts for the story where the player switches auto-fight on %s', (_, gridX, state, hunts) => {
  goLive({ emIns: { getAllNpc: () => ({}), firstPlayer: { gridX, gridY: 60 } } as never });
  Object.assign(gd.map, { curMapId: 5 });
  Object.assign(gd.xunhang, { state });
  gd.task.ingTaskid = info(1, Accepted, goals(0, 0));
  gd.task.huntOn();
  expect(gd.way.by === 'story').toBe(hunts);
});

it('goes back to the goal after a death only where a fight began by itself', () => {
  gd.task.ingTaskid = info(1, Accepted, goals(0, 0));
  for (const by of ['zone', 'story'] as const) {
    gd.way.by = by;
    gd.task.fightOn();
    gd.way.check();
  }
  gd.task.ingTaskid = info(1, Finish, goals(9, 9));
  gd.task.fightOn();
  gd.way.check();
  expect(sent).toHaveLength(1);
});

it('shows the running one of a list of tasks, else the first that can still be done', () => {
  gd.task.dailyTaskDic[TaskType.Shenwei] = { ...info(0, 0), type: TaskType.Shenwei };
  const shown = (...states: number[]) => {
    gd.task.updateShenWeiTaskInfo(states.map((state, index) => record(index + 1, state)));
    return gd.task.dailyTaskDic[TaskType.Shenwei]?.id;
  };
  expect([shown(Committed, NotAccepted, fangqi), shown(NotAccepted, Accepted, Finish, NotAccepted)]).toEqual([2, 3]);
});

it('turns to the finished task that an NPC takes when the player speaks to him, and afterwards back to the story', () => {
  gd.task.TaskProcessUpdate(record(1, Accepted, goals(0, 0)));
  gd.task.dailyTaskDic[3] = { ...info(80, Finish), type: 3 };
  const on = [() => gd.task.turnTo(11), () => gd.task.turnTo(12), () => gd.task.dailyTaskUpdate({ taskType: 3, state: Committed })].map(
    run => {
      run();
      return gd.task.ingTaskid?.id;
    },
  );
  expect(on).toEqual([1, 80, 1]);
});

it('knows whom a task is about', () => {
  const about = (state: number) => {
    gd.task.ingTaskid = info(1, state, goals(0, 0));
    return [11, 12].map(npc => gd.task.isAbout(npc));
  };
  expect([about(NotAccepted), about(Accepted), about(Finish)]).toEqual([
    [true, false],
    [false, false],
    [false, true],
  ]);
});
