import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { activityTimes, gd, goLive } from '../../core/live';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { StoreModel } from '../../net/modules/StoreModel';
import { answer, FAILS, HOLDS, hintWorld } from '../../ui/hints/hintWorld';

const before = { activityTimes };
/** Activities whose id is even are open. */
const rows = (list: Record<number, object>) =>
  Object.fromEntries(Object.entries(list).map(([id, row]) => [id, { id: Number(id), group: 1, showType: 34_000, ...row }]));
let asked: string[];

beforeAll(() => clock.freeze());
afterAll(() => {
  clock.release();
  goLive(before);
  vi.restoreAllMocks();
});
beforeEach(() => {
  asked = [];
  vi.spyOn(ActivityModel.ins(), 'send3').mockImplementation(group => void asked.push(`group ${group}`));
  vi.spyOn(StoreModel.ins(), 'send2').mockImplementation(store => void asked.push(`store ${store}`));
});

function world(activitys: Record<number, object>, tables: object = {}) {
  hintWorld({ activitys: rows(activitys), ...tables });
  goLive({ activityTimes: { checkActivityState: (row: { id: number }) => row.id % 2 === 0 } as never });
  const told: unknown[] = [];
  gd.activity.addObserver({ update: id => void told.push(id) });
  return told;
}

const number = Long.createLongFromNumber;
const goal = (goalType: number, rewardState: number) => ({
  goalType,
  goal: 5,
  rewardState,
  leftCount: 3,
  now: number(0),
  total: number(9),
});

test('a group is replaced whole, and a patch changes only the goal it names', () => {
  const told = world({ 2: {}, 4: {} });
  const bean = (activityId: number) => ({ activityId, goalBean: [goal(1, 0), null, goal(2, 0)] });
  gd.activity.updateActivity({ groupId: 1, activityList: [bean(2), null, bean(4)] });
  gd.activity.updateActivity({ groupId: 1, activityList: [bean(2)] });
  const patch = { activityId: 2, group: 1, goal: 5, type: 2, state: 1 };
  gd.activity.changeActivity({ ...patch, leftCount: 7 });
  gd.activity.changeActivity({ ...patch, type: 3, leftCount: 8 });
  gd.activity.changeActivity2({ ...patch, type: 1, now: number(4), total: number(6) });
  gd.activity.changeActivity2({ ...patch, group: 9, now: number(5), total: number(6) });
  expect(Object.keys(gd.activity.activitygroups[1]!)).toEqual(['2']);
  const goals = gd.activity.activitygroups[1]![2]!.goalBean;
  expect(goals.map(({ leftCount, rewardState, now }) => [leftCount, rewardState, now.toNumber()])).toEqual([
    [3, 1, 4],
    [7, 1, 0],
  ]);
  expect([told, gd.angler.activity_groups[1]]).toEqual([['activity', 'activity', 'goal', 'goal', 'goalBeside'], { 2: 1 }]);
});

test('after the login it asks for the stores and groups of what is open or was bought, each once', () => {
  const sellIds = { 31: 310, 32: 320, 33: 330, 41: 410, 42: 420, 43: 430, 44: 440, 45: 410 };
  const store = Object.fromEntries(Object.entries(sellIds).map(([id, sellId]) => [id, { sellId }]));
  const tiers = {
    killVip: { 0: { level: 0 }, 1: { store: 41 } },
    killSB: { 1: { store: 42, storeid: 43 } },
    viptired: { 1: { store: 31 } },
  };
  world(
    {
      2: { group: 8, showType: 410, param: 77 },
      3: { group: 7, showType: 410, param: 78 },
      4: { group: 8, showType: 1, param: '31#5&32#6' },
      6: { group: 5, showType: 50, param: '32&1|33&1' },
      8: { group: 5, showType: 463, param2: '33#2' },
      10: { group: 5, showType: 508, param: 99 },
    },
    { store, ...tiers },
  );
  Object.assign(gd.store, { storeInfoDic: { 44: { storeId: 44 }, 45: { storeId: 45 } } });
  gd.activity.checkReqActivityData();
  const stores = [55, 111, 20077, 20080, 20081, 77, 310, 320, 330, 410, 420, 430, 440].map(id => `store ${id}`);
  expect(asked).toEqual([...stores, 'group 8', 'group 5', 'group 999']);
});

test('a window that has passed is kept, but asks for no group', () => {
  const told = world({ 2: { group: 8 }, 4: { group: 6 } });
  gd.activity.updateType14Info([{ activityId: 2, endTime: 0 }]);
  expect([asked, told]).toEqual([[], []]);
  gd.serv.servertime = 0;
  gd.activity.updateType14Info([2, 4].map(activityId => ({ activityId, endTime: 9e9 })));
  expect([asked, told, gd.activity.activityType14]).toEqual([['group 6', 'group 8'], ['cards'], { 2: 9e9, 4: 9e9 }]);
});

/** Ids that are odd are closed by time. */
test.each<[string, id: number, row: object, state: object, shown: boolean]>([
  ['an open page', 2, {}, {}, true],
  ['an open page whose conditions fail', 2, { conditions: FAILS }, {}, false],
  ['a closed page', 3, {}, {}, false],
  ['a paid fund whose conditions fail', 2, { showType: 137, conditions: FAILS }, { payTZHasBought: [2] }, true],
  ['a pass that has ended with a reward left', 3, { showType: 165 }, { KaoshangdDic: { 3: { 1: { freeRewardState: 1 } } } }, true],
  ['a pass that was used up', 3, { showType: 165 }, { KaoshangdDic: { 3: { 1: { freeRewardState: 2, payRewardState: 1 } } } }, false],
  [
    'a pass whose paid reward is left',
    3,
    { showType: 1751, param: '8#3' },
    { KaoshangdDic: { 3: { 1: { freeRewardState: 2 } } }, buyKaoshangDic: { 3: 1 } },
    true,
  ],
  ['a pass whose conditions fail', 2, { showType: 165, conditions: FAILS }, { KaoshangdDic: { 2: { 1: { freeRewardState: 1 } } } }, false],
  ['a fund of a pair that still pays', 2, { showType: 138, conditions: FAILS }, { checkPayTouzi: () => true }, true],
  ['the same after its time', 3, { showType: 138, conditions: HOLDS }, { checkPayTouzi: () => true }, false],
  ['a gift whose goals are claimed', 2, { showType: 34 }, {}, false],
])('%s', (_, id, row, state, shown) => {
  world({ [id]: row }, { activitygoals: { 2: [{ id: 2, goal: 5, type: 1 }] } });
  gd.activity.activitygroups = { 1: { 2: { activityId: 2, goalBean: [goal(1, 2)] } } };
  answer(gd.activity, state as never);
  expect([gd.activity.checkIsOpenActivity(id), gd.activity.checkActivityGroupOpen(1)]).toEqual([shown, shown]);
});

test('an investment over three days stays while it pays, and for the reward of buying all of it', () => {
  const days = [1, 1, 2, 2].map((type, overtime) => ({ type, overtime }));
  world({ 3: { showType: 30_009 } }, { activityinvest: { 3: days } });
  const shown = (states: number[], otherReward: number): boolean => {
    gd.activity.threeDayTouZiData = { 3: { otherReward } };
    answer(gd.activity, { getThreeDayGetState: (_id: number, type: number, day = 2 * (type - 1)) => states[day] });
    return gd.activity.checkIsOpenActivity(3);
  };
  expect([shown([2, 3, 0, 0], 1), shown([2, 2, 2, 2], 0), shown([2, 2, 2, 2], 1), shown([2, 2, 0, 2], 0)]).toEqual([
    true,
    true,
    false,
    false,
  ]);
  // A tier is bought also while none of its goals is met.
  answer(gd.activity, { getThreeDayGetState: (_id: number, _type: number, day?: number) => Number(day === undefined) });
  gd.activity.threeDayTouZiData = { 3: { otherReward: 0 } };
  expect(gd.activity.checkIsOpenActivity(3)).toBe(true);
});
