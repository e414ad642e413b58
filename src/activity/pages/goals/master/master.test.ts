import { afterEach, expect, it } from 'vitest';
import { cm, gd } from '../../../../core/live';
import { UIData } from '../../../../core/UIData';
import { requests } from '../../../../data/testGame';
import '../../../../game/features';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { testWindows } from '../../../../ui/testWindows';
import { ActivityTimeUtil } from '../../../ActivityTimeUtil';
import type { Tab } from '../../TabRender';
import { ActivityMasterKill } from './ActivityMasterKill';
import { filledShare } from './ActivityMasterTrialPop';

const TRIAL = 5;
let world: ReturnType<typeof testWindows>;
afterEach(() => world.close());

/** A trial on its second day. Each of its three days has two groups with one goal. */
function start(): void {
  const goal = (day: number, group: number) => {
    const index = 10 * day + group;
    return { [index]: { activityid: TRIAL, day, group, index, name: `组${group}`, goalShow: `目标${index}`, showReward: '7#1' } };
  };
  const days = Object.fromEntries([1, 2, 3].map(day => [day, { 1: goal(day, 1), 2: goal(day, 2) }]));
  const time = { timeType: 1, startTime: 1, overTime: 9, showStartTime: 1, showOverTime: 9 };
  world = testWindows({
    activitys: { [TRIAL]: { id: TRIAL, group: 8, name: '试炼', ...time }, 6: { id: 6 } },
    master: { [TRIAL]: days },
    mastershow: { [TRIAL]: { 1: { id: 31, value1: 20, index: 2 }, 2: { id: 32, value1: 50, index: 1 } } },
    purchase: { [TRIAL]: { 1: { id: 1, time: 1, rest: 1, reward: '7#1' }, 2: { id: 2, time: 1, recharge: 9, reward: '7#1' } } },
    item: { 7: { 0: 7 } },
  });
  world.live({ activityTimes: ActivityTimeUtil });
  Object.assign(gd.serv, { openDay: 2, servertime: 1.7e12, openTime: 1.7e12 - 86_400_000 });
}

function tell(huoyue: number, stateOf: (index: number) => number): void {
  const dayInfoList = [1, 2, 3].map(day => ({
    day,
    groupInfo: [1, 2].map(group => {
      const index = 10 * day + group;
      const task = { activityId: TRIAL, day, group, index, goal: index, completeCount: 3, total: 3, rewardState: stateOf(index) };
      return { group, indexInfo: [task] };
    }),
  }));
  gd.activity.updateMasterInfo({ activityId: TRIAL, huoyue, dayInfoList, cfgList: [], activeList: [], activityReward: [] });
  world.pass();
}

it('opens its days one after the other, and pays goals and points', () => {
  start();
  const sent = requests(ActivityModel.ins(), 'send3', 'send107', 'send115');
  const told: unknown[] = [];
  world.live({ ncm: { err: (words: string) => void told.push(words) } as never });
  // The hub opens it with another activity: the page shows the running trial all the same.
  const page = world.open(ActivityMasterKill, new UIData(cm.activitys[6]));
  tell(20, index => Number(index === 12));
  const shown = () => [page.curday, page.curgroup, page.items.cells.length];
  const dots = (list: typeof page.list_first) => list.cells.map(cell => (cell.data as Tab).hint);
  const tap = (part: Parameters<typeof world.tap>[0]) => {
    world.tap(part);
    world.pass();
  };

  tap(page.list_first.cells[2]!);
  expect([told, shown()]).toEqual([['不满足解锁条件'], [2, 1, 1]]);
  tap(page.list_first.cells[0]!);
  tap(page.list_second.cells[1]!);
  expect([shown(), dots(page.list_first), dots(page.list_second)]).toEqual([
    [1, 2, 1],
    [true, false, false],
    [false, true],
  ]);
  tap((page.items.cells[0] as unknown as { btn_get: typeof page.btn_gift }).btn_get);
  // Points that just suffice count: the second of the row needs 20, the first 50.
  for (const cell of page.list_reward.cells) tap((cell as unknown as { grp_get: typeof page.btn_gift }).grp_get);
  tap(page.btn_gift);
  tap((page.items.cells[0] as unknown as { btn_get: typeof page.btn_gift }).btn_get);
  expect(sent).toEqual([
    ['send3', 8],
    ['send107', 1, 12],
    ['send107', 2, 31],
    ['send115', 1, 1],
  ]);

  // The day leads back from a store.
  tap(page.list_first.cells[0]!);
  expect([shown(), page.btn_gift.selected]).toEqual([[1, 1, 1], false]);
});

it('stays empty between two trials', () => {
  start();
  gd.serv.openDay = 99;
  const sent = requests(ActivityModel.ins(), 'send3');
  const page = world.open(ActivityMasterKill, new UIData(cm.activitys[6]));
  tell(20, () => 1);
  expect([sent, page.list_first.cells.length, page.btn_gift.visible]).toEqual([[], 0, false]);
});

it.each([
  [300, [100, 200, 400, 800], 0.625],
  [50, [100, 200, 400, 800], 0.125],
  [100, [100, 200, 400, 800], 0.25],
  [900, [100, 200, 400, 800], 1],
  [40, [100], 0.4],
  [100, [100], 1],
])('fills the bar of the trial: %i points for %j', (points, thresholds, share) => {
  expect(filledShare(points, thresholds)).toBeCloseTo(share);
});
