import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { BigType, Item } from '../../../config/item';
import { cm, gd } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import { letTell } from '../../../data/letTell';
import { Image } from '../../../engine/Image';
import '../../../game/features';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { KaoshangRender } from '../../../ui/PassRow';
import { hasDot, testWindows } from '../../../ui/testWindows';
import { getCol } from '../../../util/logic/colours';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import { PassGoals } from '../goals/ActivityGoal2';
import type { GoalRender } from '../goals/GoalRender';
import { ActivityKaoShang } from './ActivityKaoShang';
import { ActivityMiling, firstToShow, wayOf } from './ActivityMiling';
import { ActivityMilingGoal } from './ActivityMilingGoal';
import { ActivityXianLingZhanLing, dayItem } from './ActivityXianLingZhanLing';
import { chosenLevels, tabledLevels } from './goalPass';
import { heldLevels } from './itemPass';
import { claim, inOrder, levelsOf, nextGreat, standing } from './tierPass';

const PASS = 7;
let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  const ids = [1, 2, 3, 4, 5];
  const level = (id: number) => ({ id, activityid: PASS, index: id, goal: id, count: 100 * id, grand: Number(id === 2 || id === 4) });
  const rows = () => Object.fromEntries(ids.map(id => [id, level(id)]));
  world = testWindows({
    activitys: { [PASS]: { id: PASS, group: 1, name: '令', param: 9, timeType: 1, startTime: 1, overTime: 9, showOverTime: 9 } },
    milin: rows(),
    milin1: rows(),
    goals: Object.fromEntries(ids.map(id => [id, { id, count: 10, goInfo: String(id) }])),
    recharge: { 9: { id: 9, rmb: 68 } },
    item: { 6: { [Item.id]: 6, [Item.bigType]: BigType.currency } },
  });
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

type States = [free: number, paid: number][];
const tokens = (states: States) =>
  states.map(([freeRewardState, payRewardState], at) => ({ miLingid: at + 1, process: 0, freeRewardState, payRewardState }));
const faces = (items: readonly { text: string; button?: string; side?: string; status: number }[]) =>
  items.map(({ text, button, side, status }) => `${text} ${button ?? side ?? status}`);

test('the pass by days calls for its purchase as soon as there is money for it', () => {
  Object.assign(cm.activitys[PASS]!, { param: '30&9&1' });
  const page = world.open(ActivityXianLingZhanLing, new UIData(cm.activitys[PASS]));
  const before = hasDot(page.btn_item);
  gd.bag.coins[6] = 30;
  letTell(gd.bag, 'money');
  expect([before, hasDot(page.btn_item)]).toEqual([false, true]);
});

test('the levels of a pass stand from what can be claimed to what is done, and each side is claimed on its own', () => {
  const states: States = [
    [2, 2],
    [2, 1],
    [0, 0],
    [1, 1],
  ];
  const send = (isPaid: boolean) => gd.activity.setKaoshangInfo({ activityId: PASS, isPaid, rewardTokenBeanList: tokens(states) });
  send(false);
  expect(faces(tabledLevels(PASS))).toEqual(['4 未达成', '3 未达成', '1 未达成', '2 未达成']);
  send(true);
  expect(faces(tabledLevels(PASS))).toEqual(['2 可领取', '4 可领取', '3 未达成', '1 已领取']);
  const sent = vi.spyOn(ActivityModel.ins(), 'send147').mockReturnValue(undefined as never);
  const [second] = tabledLevels(PASS);
  second!.tap!();
  second!.free!.tap!();
  expect(sent.mock.calls).toEqual([
    [2, 1],
    [2, 0],
  ]);
});

test.each([
  ['locked', false, ['1 继续领取', '2 未达成', '3 可领取'], [[3, 0]]],
  ['unlocked', true, ['1 2', '2 未达成', '3 可领取'], [[3, 1], [3, 0]]], // biome-ignore format: one line a case
])('one button claims both sides of a level of a pass that is %s', (_is, isPaid, shown, claims) => {
  const levels = tokens([[2, 2], [0, 0], [1, 1]]).map(level => ({ ...level, freeReward: [], payReward: [] })); // biome-ignore format: pairs
  gd.activity.updateNewKaoShangReward({ activityId: PASS, isPaid, rewardTokenBeanList: levels });
  const items = chosenLevels(PASS, { open: () => ({ status: 0, side: '未达成' }), unlock: () => {} });
  expect(faces(items).sort()).toEqual(shown);
  expect(items[0]!.text).toBe('3');
  const sent = vi.spyOn(ActivityModel.ins(), 'send293').mockReturnValue(undefined as never);
  items[0]!.tap!();
  expect(sent.mock.calls).toEqual(claims);
});

/** Levels that counting an item reaches, at 100, 200 … */
const counted = (isPaid: boolean, ...taken: [free: boolean, paid: boolean][]) => {
  const miLingBeanList = taken.map(([freeRewardState, payRewardState], at) => ({ id: at + 1, freeRewardState, payRewardState }));
  gd.activity.updateMiLing({ activityId: PASS, isPaid, miLingBeanList });
  return miLingBeanList;
};

test('a level that enough of the item reaches gives all that the player has a right to', () => {
  counted(true, [true, true], [false, false], [true, false], [false, false]);
  expect(heldLevels(PASS, 300).map(({ status, button, side }) => button ?? side ?? status)).toEqual([2, '领取', '领取', '未达成']);
  const sent = vi.spyOn(ActivityModel.ins(), 'send121').mockReturnValue(undefined as never);
  for (const item of heldLevels(PASS, 300)) item.tap!();
  expect(sent.mock.calls).toEqual([
    [2, 0],
    [2, 1],
    [3, 1],
  ]);
});

test('the way of a pass fills halfway to the next level, and begins where something waits', () => {
  const levels = counted(false, [true, false], [true, false], [false, false], [false, false]);
  expect(wayOf(levels, 0, false).map(({ from, to }) => [from, to])).toEqual([
    [50, 150],
    [150, 250],
    [250, 350],
    [350, 400],
  ]);
  expect([firstToShow(levels, 350, false), firstToShow(levels, 200, false), firstToShow([], 0, false)]).toEqual([2, 2, 0]);
});

describe('a pass with three sides', () => {
  const send = (isPaid: boolean, isPaidHight: boolean, taken: [boolean, boolean, boolean][] = []) => {
    const miLingBeanList = [1, 2, 3, 4, 5].map((id, at) => {
      const [freeRewardState = false, payRewardState = false, hightPayRewardState = false] = taken[at] ?? [];
      return { id, freeRewardState, payRewardState, hightPayRewardState };
    });
    gd.activity.updateMiLing1({ activityId: PASS, isPaid, isPaidHight, miLingBeanList });
    return levelsOf(PASS);
  };

  test.each([
    ['everything', true, true, 0, [0, 1, 2], []],
    ['what the advanced side adds', true, false, 1, [0, 1], []],
    ['nothing from the side that it lacks', true, false, 2, [], ['请先激活超级战令']],
    ['nothing from the advanced side without it', false, true, 1, [], ['请先激活高级战令']],
    ['the free reward all the same', false, false, 2, [0], ['请先激活超级战令']],
  ])('gives %s', (_what, isPaid, isPaidHight, side, claimed, said) => {
    const told: string[] = [];
    world.live({ ncm: { err: (text: string) => void told.push(text) } as never });
    const sent = vi.spyOn(ActivityModel.ins(), 'send319').mockReturnValue(undefined as never);
    const [level] = send(isPaid, isPaidHight);
    claim(PASS, level!, 99, side);
    expect([sent.mock.calls, told]).toEqual([[], []]);
    claim(PASS, level!, 100, side);
    expect([sent.mock.calls, told]).toEqual([claimed.map(one => [1, one]), said]);
  });

  test('tells where the player stands, and which great level comes next', () => {
    const levels = send(true, true, [[true, true, true]]);
    expect([99, 100, 250, 500].map(held => standing(levels, held))).toEqual([
      { level: 0, now: 99, needed: 100 },
      { level: 1, now: 0, needed: 100 },
      { level: 2, now: 50, needed: 100 },
      { level: 5 },
    ]);
    expect([1, 2, 3, 4, 5].map(seen => nextGreat(levels, seen)?.id)).toEqual([4, 4, 4, 4, 4]);
    expect(inOrder(levels).map(({ id }) => id)).toEqual([2, 3, 4, 5, 1]);
  });
});

test('a pass by days opens each side to who has bought it, once the day has come', () => {
  const rewardList = [{ cfgId: 1, free: true, lingFu: false, zhiGou: false }];
  gd.activity.setZhanLingPanel({ activityId: PASS, days: 2, hasBuyByItem: true, hasBuyByZhiGou: false, rewardList });
  const sent = vi.spyOn(ActivityModel.ins(), 'send194').mockReturnValue(undefined as never);
  for (const day of [1, 2, 3]) for (const side of [0, 1, 2]) dayItem({ id: day, day }).tap(side);
  expect(sent.mock.calls).toEqual([
    [1, 2],
    [2, 1],
    [2, 2],
  ]);
});

test.each([
  [60, true, '活动倒计时：1分'],
  [0, false, '活动倒计时：活动已结束'],
])('with %i seconds left a pass can be unlocked: %s', (timedis, isOnSale, time) => {
  vi.spyOn(ActivityTimeUtil, 'checkActivityLastTime').mockReturnValue({ timelimit: '', timedis, endtime: 0, open: true });
  const page = world.open(ActivityKaoShang, new UIData(cm.activitys[PASS]));
  expect([page.btn_unlock.visible, page.btn_unlock.label, page.txt_time.text]).toEqual([isOnSale, '68元解锁', time]);
});

test('the free button of a level glows while it can claim, also in a locked pass', () => {
  const free = [1, 2].map(state => [state, 0] as [number, number]);
  gd.activity.setKaoshangInfo({ activityId: PASS, isPaid: false, rewardTokenBeanList: tokens(free) });
  const page = world.open(ActivityKaoShang, new UIData(cm.activitys[PASS]));
  const glows = (page.list.cells as KaoshangRender[]).map(({ btn_recyNor }) =>
    btn_recyNor.children.some(part => part instanceof Image && String(part.source).startsWith('ui:glow')),
  );
  expect(glows).toEqual([true, false]);
});

test('a pass that comes back after a merger is sold on the first days of its new run', () => {
  Object.assign(cm.activitys[PASS]!, { param2: PASS, param3: 2, timeType: 2 });
  vi.spyOn(ActivityTimeUtil, 'checkActivityLastTime').mockReturnValue({ timelimit: '', timedis: 60, endtime: 0, open: true });
  const sold = [2, 3].map(hefuDay => {
    Object.assign(gd.serv, { openDay: 200, hefuDay });
    return world.open(ActivityMilingGoal, new UIData(cm.activitys[PASS])).btn_unlock.visible;
  });
  expect(sold).toEqual([true, false]);
});

test('the goals of a pass tell in their window how often they were reached, green while they can be again', () => {
  cm.activitygoals2 = { [PASS]: { 1: { activityid: PASS, id: 1, text: '', reward: '', time: 3 } } };
  const page = world.open(PassGoals, new UIData(cm.activitys[PASS]));
  const seen = [2, 3].map(hasCount => {
    gd.activity.repeatGoalData = { [PASS]: { 1: hasCount } };
    page.updateInfo();
    world.pass();
    const { txt_jindu, txt_ylq } = page.list.cells[0] as GoalRender;
    return [txt_jindu.text, txt_jindu.color, txt_ylq.text];
  });
  expect(seen).toEqual([
    ['2/3', getCol(50), '未完成'],
    ['3/3', getCol(49), '已完成'],
  ]);
});

test('the way of a pass stays where the player scrolled it while other money comes in', () => {
  const [POINTS, GOLD] = [50, 51];
  cm.activitys[PASS]!.param = `9#${POINTS}`;
  const coins: Record<number, number> = { [POINTS]: 350 };
  gd.bag.getCount = itemId => coins[itemId] ?? 0;
  const ids = Array.from({ length: 12 }, (_, at) => at + 1);
  Object.assign(cm.milin, Object.fromEntries(ids.map(id => [id, { ...cm.milin[1], id, index: id, count: 100 * id }])));
  const miLingBeanList = ids.map(id => ({ id, freeRewardState: id < 4, payRewardState: false }));
  gd.activity.updateMiLing({ activityId: PASS, isPaid: false, miLingBeanList });
  const page = world.open(ActivityMiling, new UIData(cm.activitys[PASS]));
  world.pass(1000);
  const earn = (item: number) => {
    page.scroller.scrollH = 5;
    coins[item] = (coins[item] ?? 0) + 1;
    letTell(gd.bag, 'money');
    world.pass(1000);
    return page.scroller.scrollH;
  };
  // The fourth level is the next one.
  expect([earn(GOLD), earn(POINTS)]).toEqual([5, 279]);
});
