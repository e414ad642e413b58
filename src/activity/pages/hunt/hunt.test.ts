import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Item } from '../../../config/item';
import type { ActivityRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import '../../../game/features';
import { letTell } from '../../../data/letTell';
import type { Group } from '../../../engine/Group';
import { Long } from '../../../net/Long';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { HuntModel } from '../../../net/modules/HuntModel';
import { RoleModel } from '../../../net/modules/RoleModel';
import type { CellRecord } from '../../../ui/item/CellRecord';
import { testWindows } from '../../../ui/testWindows';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import { huntCosts } from '../../huntCosts';
import { ActivityDragonBallAct } from './ActivityDragonBallAct';
import { ballsOf } from './balls';
import { priceOf } from './costLines';
import { ActivityDragonBallXunbaoPop, type HuntHost, MergeXunbaoPop } from './HuntHost';
import type { ActDragonBallRewardShow } from './HuntResult';
import { LimitXunBaoPage } from './limited';
import { ActivityXingYunXunBao, roundOf } from './lucky';
import { NewXYXunBaoWarehouse, XunBaoPopNewWarehouseGX } from './storePages';

const ID = 7;
const TICKET = 5;
const GOLD = 2;
const MONEY = 6;
const One = 647;
const Many = 805;
let world: ReturnType<typeof testWindows>;
let sent: unknown[];
let held: Record<number, number>;

const hunt = (more: Partial<ActivityRow> = {}): ActivityRow => ({
  id: ID,
  group: 1,
  showType: 167,
  name: '寻宝',
  activityType: 2,
  timeType: 1,
  startTime: 1,
  overTime: 9,
  param2: `${TICKET}|${GOLD}`,
  param3: '1#10#100|150#1500#15000&x',
  ...more,
});

beforeEach(() => {
  const item = Object.fromEntries([TICKET, GOLD, MONEY].map(id => [id, { 0: id, 1: 3, 2: `物品${id}`, 9: id }]));
  const prizes = Object.fromEntries(Array.from({ length: 20 }, (_, at) => [at, { index: 20 - at, itemid: TICKET, itemNum: 20 - at }]));
  world = testWindows({ activitys: { [ID]: hunt() }, item, xunbaoAct: { [ID]: prizes }, global: { 1: { value: '0#4' } }, box: {} });
  world.live({ activityTimes: ActivityTimeUtil });
  sent = [];
  held = {};
  Object.assign(gd.bag, { getCount: (id: number) => held[id] ?? 0, emptyItemGridCount: 0 });
  for (const [module, sends] of [[HuntModel, [4, 6, 11, 13, 18]] as const, [ActivityModel, [3, 281, 288]] as const])
    for (const send of sends)
      vi.spyOn(module.ins() as ReturnType<typeof HuntModel.ins>, `send${send}` as 'send11').mockImplementation(
        (...values: unknown[]) => void sent.push([send, ...values]),
      );
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

test.each([
  [{ [TICKET]: 12, [GOLD]: 99_999 }, [`${TICKET}: 12/1`, `${TICKET}: 12/10`, `${GOLD}: 99999/15000`]],
  [{}, [`${GOLD}: 0/150`, `${GOLD}: 0/1500`, `${GOLD}: 0/15000`]],
])('each button shows what pays it when the player holds %j', (bag, shown) => {
  held = bag;
  const prices = [0, 1, 2].map(size => priceOf(huntCosts(hunt()), size)!);
  expect(prices.map(({ itemId, owned, needed }) => `${itemId}: ${owned}/${needed}`)).toEqual(shown);
});

test('money alone never calls the player to a hunt', () => {
  Object.assign(cm.activitys, { 8: hunt({ id: 8, param2: String(MONEY), param3: '1#10#100' }) });
  held = { [MONEY]: 999, [TICKET]: 1 };
  expect([gd.xunbao.checkXunBaoCostHint(8), gd.xunbao.checkXunBaoCostHint(ID)]).toEqual([false, true]);
});

test('records name only what is known, the newest first, and no name can hide markup', () => {
  const found = [
    [TICKET, '甲'],
    [99, '乙'],
    [GOLD, '<u>丙'],
  ].map(([itemId, name], id) => ({ id, itemId: itemId as number, name: name as string }));
  gd.xunbao.setRecordsInfo({ huntCount: 3, records: found, record: found.slice(0, 1), equipHuntExtInfo: null });
  expect(gd.xunbao.records.map(({ id }) => id)).toEqual([2, 0]);
  expect(gd.xunbao.records[0]!.desc).toContain('&lt;u&gt;丙');
  gd.xunbao.setActivityRecordsInfo({ huntCount: 4 });
  expect([gd.xunbao.records, gd.xunbao.myRecords.length, gd.xunbao.dayCount]).toEqual([[], 1, 4]);
});

test('marks for cut stones wait until each was claimed', () => {
  cm.xunbaoNum = Object.fromEntries([10, 20, 30].map((num, at) => [1000 + at, { id: 1000 + at, type: 4, num }]));
  const judge = (cutCount: number, drawRecord: number[]) => {
    gd.xunbao.setStoneRecord({ cutCount, drawRecord });
    return [gd.xunbao.judgestone(), gd.xunbao.stonerewardArr];
  };
  expect([judge(5, []), judge(25, []), judge(25, [10, 20]), judge(40, [10, 20, 30])]).toEqual([
    [10, []],
    [10_001, [10, 20]],
    [30, []],
    [10_002, []],
  ]);
});

const result = (count: number) =>
  gd.xunbao.showActivityHuntResult({
    huntCount: 1,
    activityId: ID,
    count,
    otherItem: [],
    item: Array.from({ length: count }, () => ({ itemId: TICKET, count: 1 })),
  });
const shown = () => [One, Many].map(type => Boolean(world.uim.getUI(type)));

test('eighteen prizes lie on the board, and each result has its window', () => {
  const page = world.open(LimitXunBaoPage, new UIData(ID));
  const counts = (list: typeof page.itemlist) => (list.data.items as { count?: number }[]).map(cell => cell.count ?? 0);
  expect(counts(page.itemlist0)).toEqual([1, 2]);
  held = { [TICKET]: 7 };
  gd.bag.change({ action: 0, itemList: [], coinList: [{ itemId: MONEY, count: Long.Zero }] } as never);
  expect(page.price1.text).toMatch(/^7\//);
  expect(counts(page.itemlist).join(' ')).toBe('3 4 5 6 7 8 9 0 0 0 0 10 11 0 0 0 0 12 13 14 15 16 17 18');
  world.tap(page.btn_sc);
  result(10);
  expect([shown(), sent.at(-1)]).toEqual([
    [false, true],
    [11, ID, 10],
  ]);
  world.pass(20);
  held = { [TICKET]: 33 };
  gd.bag.change({ action: 0, itemList: [], coinList: [{ itemId: MONEY, count: Long.Zero }] } as never);
  expect((world.uim.getUI(Many) as ActDragonBallRewardShow).price.text).toMatch(/^33\//);
  result(1);
  expect(shown()).toEqual([true, true]);
  result(10);
  expect(shown()).toEqual([false, true]);
});

test('of each prize of the seven balls there is one, or what lies first in its box', () => {
  const prize = { itemid: TICKET, itemNum: 8 };
  cm.xunbaoAct = { [ID]: { 1: { index: 1, ...prize }, 2: { index: 2, ...prize, box: `${MONEY}#3` } } };
  const page = world.open(ActivityDragonBallAct, new UIData(ID));
  expect((page.list_reward.data.items as CellRecord[]).map(({ itemId, count }) => [itemId, Number(count)])).toEqual([
    [TICKET, 1],
    [MONEY, 3],
  ]);
});

test('a hunt with luck shows one window at a time, and its last round goes on', () => {
  const row = (id: number, activityId = ID) => [id, { id, activityId, boxid: `${TICKET}#${id}`, max: 100 * id }];
  cm.dajiangxunbao = { 1: Object.fromEntries([row(1), row(2, 8)]), 2: Object.fromEntries([row(3), row(4)]) };
  expect([1, 2, 9].map(round => roundOf(ID, round).map(({ id }) => id))).toEqual([[1], [3, 4], [3, 4]]);
  Object.assign(cm.activitys, { [ID]: hunt({ activityType: 5 }) });
  const page = world.open(ActivityXingYunXunBao, new UIData(ID));
  gd.activity.updateDJXunBao({ activityId: ID, curRound: 2, luckNum: 50, getRewards: [4], rewardOrder: [4, 3] });
  expect([page.xyz_txt.text, page.xy_reward_list.data.items.map(cell => (cell as { status: boolean }).status)]).toEqual([
    '当前幸运值：50/300',
    [true, false],
  ]);
  result(10);
  result(1);
  expect(shown()).toEqual([true, false]);
  world.tap(page.btn_yc);
  expect(sent.at(-1)).toEqual([281, ID, 1]);
  // What came stays when the page closes, and goes on showing what it draws itself.
  world.uim.hide(5000);
  world.pass();
  result(10);
  world.pass();
  const many = shown();
  const finds = () => (world.uim.getUI(Many) as ActDragonBallRewardShow).list_item.data.length;
  const before = finds();
  result(12);
  expect([many, before, finds()]).toEqual([[false, true], 10, 12]);
  result(1);
  expect(shown()).toEqual([true, false]);
});

test.each([
  [25, 1, ['1/2', '1/1', '0.5/0', '0/0', '0/0', '0/0', '0/0']],
  [9.9999, 1, ['0.99/0', '0/0', '0/0', '0/0', '0/0', '0/0', '0/0']],
  [5, 2, ['0/0', '0/0', '0/0', '0/0', '0/0', '0/0', '0/0']],
])('%f hunts fill the balls of turn %i', (count, curTurn, balls) => {
  cm.goals = Object.fromEntries(Array.from({ length: 8 }, (_, at) => [at, { id: at, count: 10 * at }])) as never;
  if (curTurn > 1) Object.assign(cm.goals[0]!, { count: 5 });
  const list = Array.from({ length: 7 }, (_, at) => ({
    goalId: at + 1,
    count: 0,
    state: [2, 1][at] ?? 0,
    index: at,
    mustReward: [],
    chooseReward: [],
  }));
  gd.activity.updateChooseRewardGoal({ activityId: 9, list, curTurn });
  expect(ballsOf(9, count).map(({ part, state }) => `${part}/${state}`)).toEqual(balls);
});

test('the tabs of a hunt open what they name', () => {
  const names = (Host: new () => HuntHost, type: number) => {
    const host = world.open(Host, new UIData(cm.activitys[ID], 0), type);
    return [host.r0, host.r1, host.r2].map(tab => {
      world.tap(tab);
      world.pass();
      return `${tab.label} ${host.curpage?.constructor.name}`;
    });
  };
  expect(names(MergeXunbaoPop, 5001)).toEqual(['寻宝 ActiveMergeXunBaoAct', '仓库 XunBaoPopNewWarehouseGX', '记录 XunBaoLogGX']);
  expect(names(ActivityDragonBallXunbaoPop, 5002)).toEqual([
    '寻宝 ActivityDragonBallAct',
    '记录 XunBaoLogGX',
    '仓库 XunBaoPopNewWarehouseGX',
  ]);
});

test('the warehouse in a window of its own asks for the finds once each time it opens', () => {
  const asked = () => sent.splice(0).filter(one => (one as unknown[])[0] === 4).length;
  const open = () => {
    world.open(NewXYXunBaoWarehouse);
    world.pass();
    return asked();
  };
  const first = open();
  world.uim.hide(5000);
  expect([first, open()]).toEqual([1, 1]);
});

test('two taps take a find out of the warehouse; a full bag is told of', () => {
  const window = world.open(XunBaoPopNewWarehouseGX);
  const item = [GOLD, MONEY].map((itemId, at) => ({
    itemId,
    count: 2,
    uniqueId: Long.createLongFromNumber(at + 2),
    bestAttBean: null,
    jiPinBean: null,
  }));
  gd.xunbao.setWareHouseInfo({ warehouseType: 1, item });
  world.pass();
  expect(window.txt_num.text).toBe('仓库容量：2/4');
  const [best, , empty] = window.list_items.cells;
  for (const cell of [best!, empty!, best!]) world.tap(cell);
  const taken = () => (sent as unknown[][]).filter(([send]) => send === 6).map(values => values.join(' '));
  expect(taken()).toEqual([`6 1 3 ${MONEY} 2 0`]);
  world.tap(window.btn_recovery);
  expect([taken()[1], world.notices]).toEqual(['6 1 0 0 0 1', [['err', '背包容量不足']]]);
});

test('all finds that can be used are used as they come to the bag, and nothing of what the player had', () => {
  cm.item[TICKET]![Item.useType] = 5;
  Object.assign(cm.global, { 27: { value: '5' } });
  const used: unknown[] = [];
  vi.spyOn(gd.bag, 'sendReqUseItem').mockImplementation(count => void used.push(`${count} of ${held[TICKET]}`));
  gd.bag.emptyItemGridCount = 9;
  const holds = (count: number) => {
    held[TICKET] = count;
    gd.bag.itemList = [{ lid: Long.createLongFromNumber(1), itemId: TICKET, count } as never];
    letTell(gd.bag, 'items', true);
  };
  const page = world.open(XunBaoPopNewWarehouseGX);
  holds(2);
  const item = [3, 5].map((count, at) => ({
    itemId: TICKET,
    count,
    uniqueId: Long.createLongFromNumber(at + 2),
    bestAttBean: null,
    jiPinBean: null,
  }));
  gd.xunbao.setWareHouseInfo({ warehouseType: 1, item });
  world.pass();
  world.tap(page.btn_use);
  for (const count of [2, 5, 10, 7, 2, 4]) holds(count);
  expect(used).toEqual(['3 of 5', '5 of 10']);
});

test('finds are recycled up to the step that the player chooses in the warehouse', () => {
  const gear = (id: number, rebirth: number) => [id, { 0: id, 1: 2, 2: `甲${id}`, 23: 1, 25: rebirth }];
  Object.assign(cm.item, Object.fromEntries([gear(31, 3), gear(32, 4)]));
  cm.rein = Object.fromEntries([1, 2, 3, 4].map(id => [id, { id, reinLevel: id }])) as never;
  gd.bag.emptyItemGridCount = 9;
  const chosen = vi.spyOn(RoleModel.ins(), 'send23').mockReturnValue(undefined as never);
  const page = world.open(XunBaoPopNewWarehouseGX);
  const item = [31, 32].map(itemId => ({
    itemId,
    count: 1,
    uniqueId: Long.createLongFromNumber(itemId),
    bestAttBean: null,
    jiPinBean: null,
  }));
  gd.xunbao.setWareHouseInfo({ warehouseType: 1, item });
  const before = page.btn_lv.label;
  world.tap(page.btn_lv);
  const choice = page.children.at(-1) as Group;
  world.tap((choice.children[1] as Group).children[2]!); // behind the ground and the first choice
  expect([before, page.btn_lv.label, chosen.mock.calls]).toEqual(['不回收 ▾', '1阶及以下 ▾', [[1175, undefined, undefined, 13, -1]]]);
  gd.setting.xunbaoCKLv = 13;
  world.tap(page.btn_huishou);
  expect((sent as unknown[][]).filter(([send]) => send === 6).map(([, , , itemId]) => itemId)).toEqual([31]);
});
