import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ActivityGoalRow, ActivityRow, FuliwheelRow } from '../../../config/rows';
import { fromZone } from '../../../control/fromZone';
import { Answer } from '../../../core/Answer';
import type { CallBack3 } from '../../../core/callbacks';
import { cm, gd, goLive } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import { Button } from '../../../engine/Button';
import { Group } from '../../../engine/Group';
import '../../../game/features';
import { Long } from '../../../net/Long';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { testWindows } from '../../../ui/testWindows';
import type { UIBase } from '../../../ui/UIBase';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import { cardPool } from './ActivityDrawCard';
import { ActivityBaoJiDial } from './crits/ActivityBaoJiDial';
import { ActivityBaoJiGift, shownStage } from './crits/ActivityBaoJiGift';
import { ActivityDailyDial } from './dials/ActivityDailyDial';
import { ActivityDial } from './dials/ActivityDial';
import { ActivityFashionDial } from './dials/ActivityFashionDial';
import { ActivityLuckDial, type DialParam } from './dials/ActivityLuckDial';
import { ActivityLuckDial3 } from './dials/ActivityLuckDial3';
import { ActivityLuckTurntable } from './dials/ActivityLuckTurntable';
import { ActivityNewPrizeWheel } from './dials/ActivityNewPrizeWheel';
import { ActivityGoldEgg2 } from './eggs/ActivityGoldEgg2';
import { LightRun } from './eggs/ActivityGoldEgg3';
import { GuaGuaLeDialog, groupDigits } from './GuaGuaLeDialog';
import { Shengdianbaoxia } from './hall/Shengdianbaoxia';
import { ShengdianFlipCard } from './hall/ShengdianFlipCard';
import { layerKind } from './hall/treasures';
import { ActivityGuanXing } from './series/ActivityGuanXing';
import { ActivityLuckKoi, type GoalRewardItemRender } from './series/ActivityLuckKoi';
import { ActivityNiuDan } from './series/ActivityNiuDan';
import { WheelSpin } from './WheelSpin';

const ID = 7;
const HAMMER = 5;
const MONEY = 6;
let world: ReturnType<typeof testWindows>;
/** Requests, and questions of which the test gives the answer. */
let sent: unknown[];
let answer: number;
let held: Record<number, number>;

const prize = (index: number, turn = 0): FuliwheelRow => ({
  index,
  number: index,
  turn,
  item: `${HAMMER}#${index}`,
  cost: `${HAMMER}#${index}`,
});
const rows = (count: number, turn = 0) => Object.fromEntries(Array.from({ length: count }, (_, at) => [at + 1, prize(at + 1, turn)]));

function start(row: Partial<ActivityRow> = {}, tables: object = {}): void {
  const activity = {
    id: ID,
    group: 1,
    showType: 1,
    name: '抽奖',
    timeType: 1,
    startTime: 1,
    overTime: 9,
    showStartTime: 1,
    showOverTime: 9,
  };
  const item = Object.fromEntries([HAMMER, MONEY].map(id => [id, { 0: id, 1: 3, 2: `物品${id}`, 9: 1 }]));
  world = testWindows({
    activitys: { [ID]: { ...activity, ...row } },
    item,
    fuliwheel: { [ID]: rows(10) },
    global: {},
    box: {},
    ...tables,
  });
  world.live({ activityTimes: ActivityTimeUtil });
  sent = [];
  held = { [HAMMER]: 99 };
  answer = Answer.AGREE;
  Object.assign(gd.bag, { getCount: (id: number) => held[id] ?? 0, showLack: (id: number) => sent.push(`lacks ${id}`) });
  goLive({
    alerts: {
      showAlertById(id: number, back: CallBack3, values: unknown[] = []) {
        sent.push(`ask ${[id, ...values].join(' ')}`);
        back.exec(answer);
      },
    } as never,
    ncm: { err: (text: string) => void sent.push(text), show: () => {} } as never,
  });
  for (const send of [3, 30, 88, 132, 177, 182, 211, 266, 274, 278, 299, 350])
    vi.spyOn(ActivityModel.ins(), `send${send}` as 'send88').mockImplementation(
      (...values: unknown[]) => void sent.push([send, ...values]),
    );
}
beforeEach(() => start());
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

const open = <Page extends UIBase>(Page: new () => Page): Page => world.open(Page, new UIData(cm.activitys[ID], 0));
const wheel = (alreadyExtractIndex: number[], turn = 1, canDrawCount = 1, extraRechargeCount = 0) =>
  gd.activity.updateFuliWheelInfo({ activityId: ID, alreadyExtractIndex, canDrawCount, extraRechargeCount, turn });

test('the hand of a wheel makes at least three turns and begins where it stands', () => {
  const hand = new Group();
  const button = new Button();
  const spin = new WheelSpin(hand, 10, [button]);
  const ends: number[] = [];
  const turn = (slot: number) => {
    spin.turnTo(slot, () => ends.push(hand.rotation));
    expect(button.touchEnabled).toBe(false);
    for (let frame = 0; frame < 40; frame++) world.pass(100);
  };
  turn(9);
  turn(3);
  spin.turnTo(1, () => ends.push(hand.rotation), true);
  expect([ends, button.touchEnabled]).toEqual([[1764, 1548, 1476], true]);
});

test('a turn that is cut off ends at once, and leaves no button locked', () => {
  const button = new Button();
  const spin = new WheelSpin(new Group(), 10, [button]);
  const ends: string[] = [];
  const turn = (name: string, atOnce = false) => spin.turnTo(1, () => void ends.push(name), atOnce);
  turn('first');
  turn('second');
  expect(ends).toEqual(['first']);
  turn('third', true);
  expect([ends, button.touchEnabled]).toEqual([['first', 'second', 'third'], true]);
});

test('what was drawn before the server told of it is no news', () => {
  const page = open(ActivityLuckDial);
  wheel([2, 4]);
  const param = (slot: number) => (page.list_item.data.getItemAt(slot) as { param: DialParam }).param.state;
  expect([page.btn_go.touchEnabled, param(0), param(1), param(3)]).toEqual([true, 1, 0, 0]);
});

test('a dial turns to what is new, and marks it once the hand rests', () => {
  wheel([2]);
  const page = open(ActivityLuckDial);
  const drawn = () => (page.list_item.data.items as { param: DialParam }[]).flatMap(prize => (prize.param.state ? [] : prize.param.index));
  expect(drawn()).toEqual([2]);
  wheel([2, 4], 1, 0, 1050);
  expect([page.btn_go.touchEnabled, page.txt_desc.text]).toEqual([false, '再真实充值10.5元\n即可获得得一次抽奖次数']);
  for (let frame = 0; frame < 40; frame++) world.pass(100);
  expect([page.btn_go.touchEnabled, page.rotationGro.rotation % 360]).toEqual([true, 108]);
  gd.activity.updateSettingInfo([{ type: 1, activityId: [ID] }]);
  wheel([2, 4, 1]);
  expect([page.btn_auto.selected, page.btn_go.touchEnabled, page.rotationGro.rotation % 360]).toEqual([true, true, 0]);
});

test('the prize of a dial is framed only while the hand rests, also when it is sent on before', () => {
  const page = open(ActivityBaoJiDial);
  const drawn = (index: number) => {
    gd.activity.setNewBaoJiResult({ index, items: [] } as never);
    return page.light.visible;
  };
  const after = (ms: number) => {
    world.pass(ms);
    return page.light.visible;
  };
  expect([drawn(2), after(1000), drawn(3), after(1500), after(2500)]).toEqual([false, false, false, false, true]);
  expect([drawn(1), after(5000)]).toEqual([false, true]);
});

test('a turntable turns to the prize that the server drew', () => {
  const page = open(ActivityLuckTurntable);
  gd.activity.updateLuckyTurntableResult({ activityId: ID, bean: { index: 3, itemId: HAMMER, itemCount: 1 } });
  for (let frame = 0; frame < 40; frame++) world.pass(100);
  expect(page.rotationGro.rotation % 360).toBe(90);
});

test('a payment brings the turntable its draws while the page is open', () => {
  const page = open(ActivityLuckTurntable);
  wheel([], 1, 2);
  expect(page.txt_num.text).toBe('可抽奖次数：2次');
});

test.each([
  [2, 1, 10, 1],
  [2, 2, 10, 1],
  [2, 3, 10, 0],
  ['', 1, 10, 0],
  [2, 1, 9, 0],
])('with %s renewals, set %i and %i prizes drawn, a board asks for %4$i new set', (param3, turn, drawn, renewals) => {
  world.close();
  start({ param3 });
  wheel(
    Array.from({ length: drawn }, (_, at) => at + 1),
    turn,
  );
  open(ActivityLuckDial3);
  expect(sent.filter(one => Array.isArray(one) && one[0] === 299)).toHaveLength(renewals);
});

test('money is asked for before it turns a wheel, until the player says so', () => {
  const page = open(ActivityDial);
  const draw = () => world.tap(page.btn_goTo);
  draw();
  const record = (cost: number) =>
    gd.activity.setDialInfo({ activityId: ID, extraRechargeCount: 0, wheelNum: 1, income: 0, cost, index: 1 });
  record(0);
  draw();
  record(20);
  answer = Answer.CANCEL;
  draw();
  answer = Answer.AGREE_SELECT;
  draw();
  draw();
  expect(sent).toEqual([[30, ID], 'ask 123 20', 'ask 123 20', [30, ID], [30, ID]]);
});

test.each([
  [0, 0, ['不满足抽奖条件', '不满足抽奖条件']],
  [0, 50, [[350, ID], '不满足抽奖条件']],
  [
    0,
    120,
    [
      [350, ID],
      [350, ID],
    ],
  ],
  [1, 120, [[350, ID]]],
  [2, 120, []],
])('after %i draws and %i yuan today', (count, paid, answers) => {
  gd.recharge.dayRealTotalRecharge = paid;
  gd.activity.updateDailyDial({ activity: ID, count, turn: 1, list: [] });
  const page = open(ActivityDailyDial);
  for (const button of [page.btn_smoke, page.btn_smoke2]) if (button.visible) world.tap(button);
  expect(sent).toEqual(answers);
});

test('a wheel of looks lists its prizes from place 0 on; others only count', () => {
  world.close();
  const prizes = [2, 0, -1].map((number, at) => [at + 1, { index: at + 1, number, item: `${HAMMER}#${at + 1}` }]);
  start({}, { fuliwheel: { [ID]: Object.fromEntries(prizes) } });
  const page = open(ActivityFashionDial);
  expect([page.list_item.data.items.map(({ count }) => count), page.left_time.text]).toEqual([[2, 1], '3']);
});

test('a prize wheel has eight prizes a turn, and a bar up to the last goal that was reached', () => {
  world.close();
  const goals = Array.from({ length: 16 }, (_, goal): ActivityGoalRow => ({ id: ID, goal, type: 1 + Math.floor(goal / 8), index: goal }));
  start({ param: HAMMER }, { fuliwheel: { [ID]: rows(8, 1) }, activitygoals: { [ID]: goals }, goals: {} });
  const zero = Long.createLongFromNumber(3);
  const goalBean = [2, 2, 1, 0].map((rewardState, goal) => ({ goalType: 1, goal, rewardState, leftCount: 0, now: zero, total: zero }));
  gd.activity.activitygroups = { 1: { [ID]: { activityId: ID, goalBean } } };
  gd.activity.setNewPrizeWheelData({ activityId: ID, turn: 1, turnList: [] });
  const page = open(ActivityNewPrizeWheel);
  expect([page.slider_grp.value, page.jiantou_grp.x - page.slider_grp.x, page.get_num.text]).toEqual([3 / 8, 201.5, '剩余次数：99']);
  held = { [HAMMER]: 42 };
  gd.bag.change({ action: 0, itemList: [], coinList: [{ itemId: MONEY, count: zero }] } as never);
  expect(page.get_num.text).toBe('剩余次数：42');
  gd.activity.setNewPrizeWheelData({ activityId: ID, turn: 1, turnList: [1, 2, 3, 4, 5, 6, 7, 8] });
  for (let frame = 0; frame < 40; frame++) world.pass(100);
  expect([page.get_num.text, page.hint.visible]).toEqual(['您已获得所有奖励', false]);
  const firstGoal = () => page.targetItems[0]!.globalCfg?.goal;
  gd.activity.setNewPrizeWheelData({ activityId: ID, turn: 2, turnList: [] });
  expect(firstGoal()).toBe(0); // a reward of the first turn still waits
  goalBean[2]!.rewardState = 2;
  page.refr();
  expect(firstGoal()).toBe(8);
});

test('an egg is smashed for the first price that can be paid', () => {
  world.close();
  start({ param3: 300 }, { fuliwheel: { [ID]: { 1: { cost: `${HAMMER}#5|${MONEY}#1` }, 2: { cost: `${HAMMER}#9` } } } });
  const board = { itemId: HAMMER, count: 1 };
  gd.activity.setGoldEgg({ activityId: ID, rewardList: [], allReward: [board, board, { itemId: MONEY, count: 2 }], count: 0 });
  const page = open(ActivityGoldEgg2);
  const smash = (egg: number) => {
    world.tap(page.list_eggItem.cells[egg]!);
    for (let frame = 0; frame < 30; frame++) world.pass(100);
  };
  held = { [HAMMER]: 2 };
  smash(0);
  held = { [HAMMER]: 2, [MONEY]: 1 };
  answer = Answer.CANCEL_SELECT;
  smash(0);
  smash(1);
  expect(sent).toEqual(['材料不足', 'ask 300 物品6*1', [132, ID, 2]]);
  gd.activity.updateGoldEgg({ activityId: ID, eggPos: 2, item: board, num: 1 });
  expect(gd.activity.allReward![ID]!.map(({ isOpen }) => isOpen)).toEqual([true, false, false]);
  gd.activity.updateGoldEgg({ activityId: ID, eggPos: 1, item: null, num: 1 });
  smash(2);
  expect(sent).toHaveLength(3); // an egg without a prize counts, too: no price is left
});

test('an egg that is being smashed takes no second tap, also when another one opens meanwhile', () => {
  world.close();
  start({ param3: 300 }, { fuliwheel: { [ID]: Object.fromEntries([1, 2, 3].map(egg => [egg, { cost: `${HAMMER}#1` }])) } });
  gd.activity.setGoldEgg({ activityId: ID, rewardList: [], allReward: Array(3).fill({ itemId: HAMMER, count: 1 }), count: 0 });
  const page = open(ActivityGoldEgg2);
  world.tap(page.list_eggItem.cells[0]!);
  world.pass(100);
  gd.activity.updateGoldEgg({ activityId: ID, eggPos: 2, item: { itemId: MONEY, count: 1 }, num: 1 });
  world.pass(100);
  world.tap(page.list_eggItem.cells[0]!);
  for (let frame = 0; frame < 30; frame++) world.pass(100);
  expect(sent.filter(one => Array.isArray(one) && one[0] === 132)).toEqual([[132, ID, 1]]);
});

test('a light runs three rounds, or four when it stood further', () => {
  const light = new Group();
  const run = new LightRun(light);
  const places: number[][] = [];
  for (const slot of [7, 2, 8]) {
    run.to(slot, () => places.push([light.x, light.y]));
    for (let frame = 0; frame < 60; frame++) world.pass(100);
  }
  expect([places, run.isRunning]).toEqual([
    [
      [80, 172],
      [10, 102],
      [150, 172],
    ],
    false,
  ]);
});

test('the great prize of a machine can be changed until one of it was won', () => {
  world.close();
  start({ param: `${MONEY}#3&${HAMMER}#1` });
  const page = open(ActivityNiuDan);
  const tell = (count: number) =>
    gd.activity.setNiuDanData({ activityId: ID, rewards: [], selectItem: MONEY, itemCount: [{ itemId: MONEY, count }] });
  tell(3);
  expect([page.img_change.visible, page.lab_rewardCnt.text]).toEqual([true, '3/3']);
  tell(2);
  expect([page.img_change.visible, page.img_add.visible]).toEqual([false, false]);
});

test('layers at the end of a round have treasures of their own', () => {
  world.close();
  start({ param2: `5#${HAMMER}#1` });
  const kinds = [0, 4, 5, 6, 10].map(floor => {
    gd.activity.updateCardInfo({ activityId: ID, floor, special1: [], special2: [], nextIndex: 0, cellBeans: [] });
    return layerKind(ID);
  });
  expect(kinds).toEqual([2, 1, 2, 1, 2]);
});

test('chests open for a price, and only once treasures lie in them', () => {
  world.close();
  start({ param2: `5#${HAMMER}#1` }, { activitycard: { [ID]: {} } });
  const tell = (special1: number[], cellBeans: object[] = []) =>
    gd.activity.updateCardInfo({ activityId: ID, floor: 1, special1, special2: [], nextIndex: 3, cellBeans: cellBeans as never });
  tell([1, 2, 3]);
  const page = open(Shengdianbaoxia);
  const touch = (chest: number) => {
    world.pass();
    world.tap(page.list.cells[chest - 1]!);
  };
  held = {};
  touch(1);
  held = { [HAMMER]: 1 };
  touch(1);
  tell([1, 2, 3], [{ index: 3, itemId: HAMMER, itemCount: 1, specialIndex: 2 }]);
  touch(4);
  world.tap(page.btn_oneTurn);
  expect(sent).toEqual([`lacks ${HAMMER}`, [177, ID, 1], 'ask 223', [177, ID, 4], 'ask 223', [182, ID]]);
});

test('the card that was found leads on, also when another reward was chosen since', () => {
  const goOn = vi.spyOn(ActivityModel.ins(), 'send306').mockReturnValue(undefined as never);
  const page = open(ShengdianFlipCard);
  const touch = (specialCfgId: number) => {
    const turnList = [{ index: 2, itemId: HAMMER, count: 1, cfgId: 11 }];
    gd.activity.updateNewCardInfo({ activityId: ID, floor: 1, turnList, specialCfgId, specialIndex: 2, spList: [] });
    world.pass();
    world.tap(page.list.cells[2]!);
  };
  touch(11);
  touch(12);
  expect(goOn.mock.calls).toEqual([[ID], [ID]]);
});

test('goals of earlier stages come first as long as something is left of them', () => {
  const goals = [1, 1, 2, 3].map((turn, goal): ActivityGoalRow => ({ id: ID, goal, type: 1, turn }));
  const stage = (claimed: number[]) => {
    const bean = (goal: number) => ({ goalType: 1, goal, rewardState: claimed.includes(goal) ? 2 : 0, leftCount: 0 });
    gd.activity.activitygroups = { 1: { [ID]: { activityId: ID, goalBean: goals.map(({ goal }) => bean(goal)) as never } } };
    return shownStage(goals, 3);
  };
  expect([stage([]), stage([0]), stage([0, 1]), stage([0, 1, 2, 3]), shownStage(goals, 9)]).toEqual([1, 1, 2, 3, 3]);
});

test('cards of the present stage are new, and the best come first', () => {
  Object.assign(cm, { fashionlevel: { 1: { 1: { quality: 3 } }, 2: { 1: { quality: 5 } }, 3: { 1: { quality: 3 } }, 4: { 1: {} } } });
  Object.assign(cm.global, { 135326: { value: '1#2|3|4' }, 135327: { value: '1|8|15' } });
  const pool = (day: number) => cardPool(day).map(({ id, isNew }) => `${id}${isNew ? ' new' : ''}`);
  expect([pool(0), pool(10)]).toEqual([
    ['2', '1'],
    ['2', '1', '3 new'],
  ]);
});

test('the sum of the scratch cards is grouped from the left', () => {
  expect([12_345_678_901, 10_000_000_000, 123_456, 12].map(groupDigits)).toEqual(['1234,5678,901', '1000,0000,000', '1234,56', '12']);
});

test('what a scratch card changes in the bag counts once it lies open, and at once when nobody scratches', () => {
  const use = vi.spyOn(gd.bag, 'sendReqUseItem').mockReturnValue(undefined);
  const dialog = world.open(GuaGuaLeDialog, new UIData({ itemId: HAMMER }), 444);
  const win = (sum: number) => {
    const coinList = [{ itemId: MONEY, count: Long.createLongFromNumber(sum) }];
    gd.bag.change({ action: 962, coinList, itemList: [], removedIdList: [] } as never);
  };
  win(500);
  expect(gd.bag.coins[MONEY]).toBeUndefined();
  world.tap(dialog.coverGroup);
  world.tap(dialog.coverGroup);
  expect([use.mock.calls.length, gd.bag.coins[MONEY]]).toEqual([1, 500]);
  world.uim.hide(444);
  win(900);
  expect(gd.bag.coins[MONEY]).toBe(900);
});

test('who gets more scratch cards while one lies open can go on', () => {
  vi.spyOn(gd.bag, 'sendReqUseItem').mockReturnValue(undefined);
  held = {};
  const dialog = world.open(GuaGuaLeDialog, new UIData({ itemId: HAMMER }), 444);
  const offered = () => dialog.btn_again.visible;
  const get = (count: number) => {
    held = { [HAMMER]: count };
    gd.bag.itemsChanged();
    return offered();
  };
  const covered = get(1);
  held = {};
  world.tap(dialog.coverGroup);
  expect([covered, offered(), get(2)]).toEqual([false, false, true]);
});

test('a goal of the lottery can be claimed; the pack is sold up to its limit', () => {
  const claim = vi.spyOn(ActivityModel.ins(), 'send301').mockReturnValue(undefined as never);
  Object.assign(cm, {
    brocadedcarp: {
      [ID]: [
        { type: 1, id: 3, activityid: ID, goalsid: 44 },
        { type: 2, id: 4, rechargeid: 1, time: 2 },
      ],
    },
    goals: { 44: { count: 1, goInfo: '充值' } },
    recharge: { 1: { id: 1, rmb: 6 } },
  });
  const page = open(ActivityLuckKoi);
  const goal = { goal: 44, rewardState: 1, now: Long.createLongFromNumber(1) };
  fromZone(4302, { activityId: ID, goalBean: [goal as never], rechargeList: [{ cfgId: 4, count: 2 }], score: 1, quota: 1, count: 1 });
  world.pass();
  world.tap((page.list_reward.cells[0] as GoalRewardItemRender).btn_get);
  expect([claim.mock.calls, page.btn_buy.label]).toEqual([[[ID, 3]], '售罄']);
});

test('a new drawing of the lucky star opens the shop again', () => {
  cm.purchase = { [ID]: { 1: { id: 1, time: 3, rmb: 6 } } } as never;
  const page = open(ActivityGuanXing);
  const shop = (luckStar: number, count: number) => {
    gd.activity.setStarGift({ activityId: ID, count, luckStar, activeStar: [] });
    return [page.btn_recharge.label, page.btn_recharge.touchEnabled];
  };
  expect([shop(4, 1), shop(0, 0), shop(0, 3)]).toEqual([
    ['已截至', false],
    ['6元购买', true],
    ['6元购买', false],
  ]);
});

test('the goals of a stage stand from what can be claimed to what was claimed, whatever their type', () => {
  const state = [0, 2, 1, 0, 1, 0];
  const goals = state.map((_, at): ActivityGoalRow => ({ id: ID, goal: at, type: 6 - at, turn: 1, index: at }));
  cm.activitygoals = { [ID]: goals };
  const goalBean = goals.map(({ goal, type }) => ({ goal, goalType: type, rewardState: state[goal], leftCount: 0 }));
  gd.activity.activitygroups = { 1: { [ID]: { activityId: ID, goalBean: goalBean as never } } };
  const page = open(ActivityBaoJiGift);
  gd.activity.updateBaoJiGiftInfo({ activityId: ID, buyCount: 0, turnCount: 0, totalCount: 0, turnId: 1, turn: 1 });
  expect((page.countReward.data.items as { goal: ActivityGoalRow }[]).map(({ goal }) => goal.goal)).toEqual([2, 4, 0, 3, 1]);
});
