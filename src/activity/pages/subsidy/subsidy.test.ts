import { afterEach, expect, it, vi } from 'vitest';
import type { StoreRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { requests } from '../../../data/testGame';
import '../../../game/features';
import { Long } from '../../../net/Long';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { PlatformModel } from '../../../net/modules/PlatformModel';
import { StoreModel } from '../../../net/modules/StoreModel';
import { testWindows } from '../../../ui/testWindows';
import { Logic } from '../../../util/Logic';
import { type ActivityMergeStoreRender2, BybtActivityDialog, subsidyGoals } from './BybtActivityDialog';
import { BybtRewardDialog } from './BybtRewardDialog';

const STORE = 77;
let world: ReturnType<typeof testWindows>;
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

it('lists goals that can be claimed, then those that lead somewhere, and none whose places are taken', () => {
  const goal = (id: number, more = {}) => ({ id: 5, goal: id, type: 1, goalShow: `${id}`, ...more });
  world = testWindows({
    activitys: { 5: { id: 5, group: 201 } },
    activitygoals: {
      5: [goal(1), goal(2, { link: '1#547' }), goal(3, { count: 9 }), goal(4), goal(5, { goalsid: 0 }), goal(6, { goalsid: '2#1' })],
    },
    goals: {},
  });
  const zero = Long.createLongFromNumber(0);
  const states = [2, 0, 1, 1, 0].map((rewardState, at) => ({
    goal: at + 1,
    goalType: 1,
    rewardState,
    leftCount: 0,
    now: zero,
    total: zero,
  }));
  gd.activity.updateActivity({ groupId: 201, activityList: [{ activityId: 5, goalBean: states }] });
  const sent = requests(ActivityModel.ins(), 'send1');
  const links: unknown[] = [];
  vi.spyOn(Logic, 'checkLinkOpen2').mockImplementation(link => void links.push(link));
  const rows = subsidyGoals(cm.activitys[5]!);
  expect(rows.map(({ text, status, side }) => [text, status, side])).toEqual([
    ['3', 3, '已领完'],
    ['4', 1, undefined],
    ['2', 99, undefined],
    ['5', 0, '条件不足'],
    ['1', 2, undefined],
  ]);
  for (const row of rows) row.tap?.();
  expect([sent, links]).toEqual([[['send1', 5, 1, 4, 1]], ['1#547']]);
});

it('sells behind tabs, and begins with the first again once a goal was claimed', () => {
  const row = (id: number, subtabname: string, more = {}): [number, object] => [
    id,
    { id, index: id, sellId: STORE, subtab: subtabname === '甲' ? 4 : 2, subtabname, itemId: '7#1', moneyType: 20, price: 5, ...more },
  ];
  const time = { timeType: 1, startTime: 1, overTime: 9, showStartTime: 1, showOverTime: 9 };
  const rows = [
    row(1, '甲', { price: 0 }),
    row(2, '乙'),
    row(3, '甲', { singleLimit: '2#1' }),
    row(4, '甲', { singleLimit: '2#1', hide: 1 }),
  ];
  world = testWindows({
    activitys: { 5: { id: 5, group: 201, name: '店', showType: 88, param: `${STORE}#20`, ...time } },
    store: Object.fromEntries(rows),
    item: { 7: { 0: 7, 2: '灯' } },
  });
  gd.activity.checkIsOpenActivity = () => true;
  gd.bag.getCount = () => 3;
  gd.store.getLimitCount = offer => (offer?.singleLimit ? 0 : -1);
  requests(ActivityModel.ins(), 'send3');
  const sent = requests(StoreModel.ins(), 'send2');
  const window = world.open(BybtActivityDialog);
  gd.store.updateStore({ state: 0, storeClassId: STORE, nextFreshTime: 0, storeInfo: [] });
  world.pass();
  const goods = () =>
    (window.list.cells as ActivityMergeStoreRender2[]).map(({ data, btn_buy, img_hint }) => [
      (data as StoreRow).id,
      btn_buy.label,
      btn_buy.enabled,
      img_hint.visible,
    ]);
  expect(goods()).toEqual([
    [1, '免 费', true, true],
    [3, '兑 换', false, false], // sold out; the fourth hides itself then
  ]);
  world.tap(window.store_btns.cells[1]!);
  world.pass();
  expect(goods()).toEqual([[2, '兑 换', true, false]]);
  gd.activity.changeActivity({ activityId: 1, group: 1, goal: 1, type: 1, leftCount: 0, state: 2 });
  world.pass();
  expect([goods().length, sent]).toEqual([
    2,
    [
      ['send2', STORE],
      ['send2', STORE],
    ],
  ]);
});

it('keeps its buttons in sight while another is chosen', () => {
  const time = { timeType: 1, startTime: 1, overTime: 9, showStartTime: 1, showOverTime: 9 };
  const goals = (id: number) => ({ id, group: 201, name: `${id}`, showType: 34_000, ...time });
  world = testWindows({ activitys: { 5: goals(5), 6: goals(6) }, activitygoals: {} });
  gd.activity.checkIsOpenActivity = () => true;
  requests(ActivityModel.ins(), 'send3');
  const window = world.open(BybtActivityDialog);
  world.pass();
  world.tap(window.btnList.cells[1]!);
  world.pass();
  expect([window.txt_title.text, Math.abs(window.btnList.x)]).toEqual(['6', 0]);
});

it('gives the gift of the platform, flies away, and lets the main task go on', () => {
  world = testWindows({ global: { 50807: { value: '7#2' } }, item: { 7: { 0: 7 } } });
  const sent = requests(PlatformModel.ins(), 'send52');
  const walked: unknown[] = [];
  gd.task.gotask = (...args) => void walked.push(args);
  const window = world.open(BybtRewardDialog, null, 448);
  world.tap(window.btn_get);
  gd.player.changeFansFl({ state: 2 });
  world.pass(700);
  expect([sent, walked, world.uim.getUI(448)]).toEqual([[['send52', 1]], [], window]);
  world.pass(200);
  expect([walked.length, world.uim.getUI(448)]).toEqual([1, undefined]);
});
