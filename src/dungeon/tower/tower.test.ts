import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import '../../game/features';
import { Long } from '../../net/Long';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { TokusentowerModel } from '../../net/modules/TokusentowerModel';
import { testWindows } from '../../ui/testWindows';
import { canSkip } from './floors';
import { GodTowerDupResultPop } from './GodTowerDupResultPop';
import { GodTowerPage } from './GodTowerPage';

const NEVER = 7;
const ALWAYS = 8;
const FLOORS = 8;
const numbers = Array.from({ length: FLOORS }, (_, at) => at + 1);
const tables = {
  TowerDx: { 1: Object.fromEntries(numbers.map(id => [id, { id, duplicate: 100 + id }])) },
  TowerFund: { 1: { 1: { id: 1, nun: 5 }, 2: { id: 2, nun: 7 } } },
  duplicate: Object.fromEntries(numbers.map(id => [100 + id, { id: 100 + id, mapId: 100 + id, ...(id === 4 && { condition: NEVER }) }])),
  conditions: { [NEVER]: { conditionType: 1, conditionParam: 999, txt: '需要999级' }, [ALWAYS]: { conditionType: 1, conditionParam: 0 } },
};
const record = (storey: number, more: object = {}) => ({
  storey,
  firstType: 0,
  dailyStorey: 0,
  dailyType: 0,
  turn: 1,
  reward: [],
  isActive: 1,
  ...more,
});

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
});
afterEach(() => world.close());

it('lights up while the fund or a prize waits', () => {
  const lit = (storey: number, more?: object): boolean => {
    gd.godTower.setTowerInfo(record(storey, more));
    return gd.godTower.getHint();
  };
  expect(gd.godTower.getHint()).toBe(false);
  expect([lit(5), lit(6), lit(6, { reward: [1] }), lit(8, { reward: [1] }), lit(6, { isActive: 0 })]).toEqual([
    false,
    true,
    false,
    true,
    false,
  ]);
  expect([lit(2, { firstType: 1 }), lit(2, { dailyType: 1 }), lit(2, { dailyType: 2 })]).toEqual([true, true, false]);
});

it('lists climbers by rank', () => {
  const entry = (rank: number) => ({ rank, name: `${rank}`, storey: 1, updateTime: 0, roleId: Long.Zero });
  gd.godTower.setRankInfo({ rank: 0, rankInfos: [entry(3), null, entry(1)] as never });
  expect(gd.godTower.rankInfo?.rankInfos.map(({ rank }) => rank)).toEqual([1, 3]);
});

test.each([
  ['500#2#11000', true],
  ['500#2#11001', false],
  [undefined, false],
])('skips a floor by strength (%s)', (param, skips) => {
  Object.assign(gd.player.attribute, { 4: 1000, 5: 3000 });
  expect(canSkip({ id: 1, duplicateType: 69, mapId: 1, sweepCondition: ALWAYS, param })).toBe(skips);
});

it('climbs the next floor, and says what it needs', () => {
  const sent = requests(TokusentowerModel.ins(), 'send1', 'send5', 'send10');
  const page = world.open(GodTowerPage);
  const press = (storey: number) => {
    gd.godTower.setTowerInfo(record(storey));
    world.tap(page.btn_go);
    return [page.btn_go.label, page.towerSelectIndex];
  };
  expect(press(2)).toEqual(['挑战', FLOORS - 2]);
  expect(press(4)).toEqual(['挑战', FLOORS - 4]);
  expect(press(FLOORS + 1)).toEqual(['已通关', 0]);
  expect(sent).toEqual([['send1'], ['send5', 2], ['send5', FLOORS]]);
  expect(world.notices.at(-1)?.[0]).toBe('err');
});

it('goes on to the next floor after six seconds; a skipped one and the last one stay', () => {
  const sent = requests(TokusentowerModel.ins(), 'send5');
  const open = (level: number, isQuick: boolean) => {
    const window = world.open(GodTowerDupResultPop, new UIData({ level, success: true, isQuick }));
    const offers = window.btn_continue.visible;
    world.pass(5900);
    const before = sent.length;
    world.pass(200);
    const shown = [offers, before, sent.length];
    world.uim.hide(5000);
    return shown;
  };
  expect([open(1, true), open(FLOORS, false), open(1, false)]).toEqual([
    [false, 0, 0],
    [false, 0, 0],
    [true, 0, 1],
  ]);
});

it('leads out of the floor unless the player climbs: the next one is closed to him, or he ends the result; a sweep leads out of no other place', () => {
  requests(TokusentowerModel.ins(), 'send5');
  const leaves = requests(DuplicateModel.ins(), 'send3');
  const after = (level: number, end: (window: GodTowerDupResultPop) => void, map = 100 + level) => {
    gd.map.curMapId = map;
    leaves.length = 0;
    end(world.open(GodTowerDupResultPop, new UIData({ level, success: true, isQuick: false })));
    return [leaves.length, !!world.uim.getUI(5000)];
  };
  const wait = () => world.pass(6100);
  const close = (window: GodTowerDupResultPop) => window.closeUI();
  expect([after(1, wait), after(3, wait), after(1, close), after(1, close, 1)]).toEqual([
    [0, false],
    [1, false],
    [1, false],
    [0, false],
  ]);
});
