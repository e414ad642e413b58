import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import '../../game/features';
import { Long } from '../../net/Long';
import { FishModel } from '../../net/modules/FishModel';
import { testWindows } from '../../ui/testWindows';
import { DateUtil } from '../../util/DateUtil';
import { FishPondPanel } from './FishPondPanel';
import { saleLines } from './SaleLog';

const GOAL = 8;
const tables = {
  global: { 143001: { value: '600' } },
  fish: { 1: { storageLimit: 60 }, 2: { storageLimit: 90, cost: '5#3', goals: `${GOAL}` } },
  goals: { [GOAL]: { id: GOAL, count: 4, goInfo: '击败怪物' } },
  item: { 5: { 0: 5 }, 9: { 0: 9 } },
};
const pond = (count: number, more: object = {}) => ({
  fishpondID: 1,
  fishes: [{ cfgId: 9, count }],
  tasks: [],
  time: 0,
  num: Long.Zero,
  catches: [],
  ...more,
});

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
  gd.angler.checkFinishByCost = () => true;
});
afterEach(() => world.close());

test.each([
  ['five fish leave room', pond(5, { fishpondID: 2 }), true, false],
  ['six fill an hour', pond(6), true, true],
  ['a goal is open', pond(1, { tasks: [{ goalId: GOAL, curCount: 3 }] }), true, false],
  ['all goals are met', pond(1, { tasks: [{ goalId: GOAL, curCount: 4 }] }), true, true],
  ['the cost is too high', pond(1), false, false],
])('has something to do when %s', (_, record, canPay, hint) => {
  gd.angler.checkFinishByCost = () => canPay;
  gd.fish.setInfo(record);
  expect(gd.fish.checkFishHint()).toBe(hint);
});

it('asks for the pond every ten seconds while it fishes and nobody looks', () => {
  const sent = requests(FishModel.ins(), 'send1');
  gd.fish.setInfo(pond(1, { time: 5 }));
  world.pass(21_000);
  expect(sent.length).toBe(2);
  gd.fish.setInfo(pond(1));
  world.pass(30_000);
  expect([sent.length, gd.fish.timerId]).toEqual([2, 0]);
});

it('shows how full the pond is, and asks when the next fish is due', () => {
  const sent = requests(FishModel.ins(), 'send1');
  gd.serv.servertime = 1e9;
  gd.fish.setInfo(pond(3, { time: DateUtil.serverNow() / 1000 - 595 }));
  const page = world.open(FishPondPanel, null, 420);
  expect(page.txt_limit.text).toBe('存储上限：01:00:00');
  expect(page.bar_store.value).toBeCloseTo(0.5);
  sent.length = 0;
  world.pass(3000);
  expect(sent.length).toBe(0);
  for (let i = 0; i < 4; i++) world.pass(1000);
  expect(sent.length).toBeGreaterThan(0);
});

it('hides the way up at the highest level', () => {
  requests(FishModel.ins(), 'send1');
  gd.fish.setInfo(pond(1, { fishpondID: 2 }));
  const page = world.open(FishPondPanel);
  expect([page.btn_detail.visible, page.btn_up.visible]).toEqual([false, false]);
});

it('deals the newest sales to the first lines, and the rest to the last', () => {
  const names = (count: number) =>
    saleLines(Array.from({ length: count }, (_, at) => ({ name: `人${at}`, count: 1, size: 0 }))).map(line =>
      (line.match(/人\d/g) ?? []).join(''),
    );
  expect([names(2), names(7)]).toEqual([
    ['', '', '人1人0'],
    ['人6人5', '人4人3', '人2人1人0'],
  ]);
});
