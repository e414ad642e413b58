import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cm, gd } from '../../core/live';
import { heard, requests } from '../../data/testGame';
import { WingModel } from '../../net/modules/WingModel';
import { testWindows } from '../../ui/testWindows';
import '../hints';
import '../../role/hints';
import '../../ui/hints/hintWorld';
import { LightRingPop } from './pages';

const FAILS = 2;
const level = (id: number, group: number, more: object = {}) => ({
  id,
  group,
  lv: id - 8000,
  totalLv: id - 8000,
  costValue: 100,
  cost: '7#1',
  ...more,
});
let game: ReturnType<typeof testWindows>;
beforeEach(() => {
  game = testWindows({
    conditions: { [FAILS]: { conditionType: 1, conditionParam: 999 } },
    item: { 7: {} },
    lang: { 1149: '每次十元宝' },
    ring: { 8001: level(8001, 0), 8002: level(8002, 1), 8003: level(8003, 2), 8004: { id: 8004, group: 3, totalLv: 4 } },
    ringzengfu: { 1: { cost: '7#5', condition2: FAILS } },
  });
  Object.assign(gd.bag, { getCount: () => 5 });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

const ring = (wingId: number, blessingValue = 0, canActivity = false, illusionId = wingId): void =>
  gd.wing.updateRoleWingInfo(9, { wingId, illusionId, blessingValue, danNum: 0, canActivity }, 1);

it('tells of a new level and of a new look, each once', () => {
  const told = heard(gd.wing);
  ring(8001);
  ring(8002);
  ring(8002, 50);
  gd.wing.updateRoleWingInfo(9, null, 1);
  expect(told.map(([id]) => id)).toEqual(['record', 'level', 'record', 'look', 'record']);
  expect([gd.wing.wingGroup, gd.player.wingId, gd.wing.checkWingCanZengFu(), gd.wing.checkWingCanZengFu(2)]).toEqual([
    1,
    8002,
    true,
    false,
  ]);
});

it('goes on by itself until a stage is over', () => {
  const sent = requests(WingModel.ins(), 'send4');
  ring(8002, 50);
  const page = game.open(LightRingPop);
  expect(page.bar_blessing.labelDisplay.text).toBe('50/100');
  game.tap(page.btn_yjsx);
  game.pass(200);
  game.pass(200);
  game.tap(page.btn_up); // already at it
  expect([sent.length, page.btn_yjsx.label]).toEqual([3, '停止升级']);
  ring(8003);
  game.pass(1000);
  expect([sent.length, page.btn_yjsx.label]).toEqual([3, '自动升级']);
  ring(8004);
  expect([page.bar_blessing.labelDisplay.text, page.btn_up.visible, page.btn_yjsx.visible]).toEqual(['已升满', false, false]);
});

it('tells the price as long as it buys what is missing', () => {
  ring(8002, 50);
  const page = game.open(LightRingPop);
  game.tap(page.autoBuy);
  const told = [page.lab_condition.text];
  ring(8002, 60);
  told.push(page.lab_condition.text);
  ring(8003);
  told.push(page.lab_condition.text);
  game.tap(page.autoBuy);
  expect([...told, page.lab_condition.text]).toEqual(['每次十元宝', '每次十元宝', '每次十元宝', '']);
});

it('lets the player look one stage ahead, and show one that was reached', () => {
  const sent = requests(WingModel.ins(), 'send13');
  ring(8003, 0, true);
  const page = game.open(LightRingPop);
  game.tap(page.btn_right);
  expect([page.btn_hh.visible, page.btn_right.visible]).toEqual([false, false]);
  game.tap(page.btn_left);
  game.tap(page.btn_left);
  expect([page.btn_hh.label, page.btn_left.visible]).toEqual(['幻 化', false]);
  game.tap(page.btn_hh);
  expect(sent).toEqual([['send13', 8002, 1]]);
});

it('asks for the first level of the stage that is seen, however many levels the stages have', () => {
  const sent = requests(WingModel.ins(), 'send13');
  Object.assign(cm, { ring: Object.fromEntries([0, 1, 1, 2, 2, 3].map((group, at) => [8001 + at, level(8001 + at, group)])) });
  ring(8006, 0, true);
  const page = game.open(LightRingPop);
  game.tap(page.btn_left);
  game.tap(page.btn_hh);
  expect(sent).toEqual([['send13', 8004, 1]]);
});

it('begins the bar anew with a new level, though it was still filling', () => {
  ring(8002, 66);
  const page = game.open(LightRingPop);
  ring(8002, 90);
  game.pass(40);
  ring(8003);
  for (let i = 0; i < 6; i++) game.pass(50);
  expect([page.bar_blessing.value, page.bar_blessing.labelDisplay.text]).toEqual([0, '0/100']);
});
