import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import '../../game/features';
import { TianguanModel } from '../../net/modules/TianguanModel';
import { testWindows } from '../../ui/testWindows';
import { rewardsOf } from './gates';
import { TianGuanPanel } from './TianGuanPanel';
import { TianGuanResultPop } from './TianGuanResultPop';

const NEVER = 7;
const upTo = (count: number) => Array.from({ length: count }, (_, at) => at + 1);
const storeys = (group: number) =>
  upTo(7).map(storey => {
    const row = { id: 7 * (group - 1) + storey, group, storey, duplicate: 1, txt: '还未开启', showReward: `${storey}#1|8#${group}` };
    return [storey, { ...row, ...(group === 9 && { condition: NEVER }) }] as const;
  });
const tables = {
  tianguan: Object.fromEntries(upTo(10).map(group => [group, Object.fromEntries(storeys(group))])),
  duplicate: { 1: { id: 1 } },
  conditions: { [NEVER]: { conditionType: 1, conditionParam: 999 } },
  item: Object.fromEntries(upTo(8).map(id => [id, { 0: id }])),
};

let world: ReturnType<typeof testWindows>;
let sent: unknown[][];
beforeEach(() => {
  world = testWindows(tables);
  sent = requests(TianguanModel.ins(), 'send3', 'send5');
});
afterEach(() => world.close());
const stand = (group: number, storey: number, alreadyGrade = 0) => gd.boss.setTianGuanData({ group, storey, alreadyGrade, leftCount: 5 });

test.each([
  ['the next storey is fought for', 3, 2, 3, '前往挑战', 'send3'],
  ['a later group is locked', 3, 2, 4, '前往挑战', undefined],
  ['everything is won', 11, 1, 10, '扫 荡', 'send5'],
])('%s', (_, group, storey, shown, label, request) => {
  stand(group, storey);
  const page = world.open(TianGuanPanel);
  world.tap(page.list_groups.cells[shown - 1]!);
  world.pass();
  expect(page.btn_go.label).toBe(label);
  world.tap(page.btn_go);
  expect(sent.at(-1)?.[0]).toBe(request);
  expect(world.notices.some(([kind]) => kind === 'err')).toBe(!request);
});

it('says why a group is closed, and stays', () => {
  stand(3, 2);
  const page = world.open(TianGuanPanel);
  world.tap(page.list_groups.cells[8]!);
  expect([world.notices.at(-1), page.list_groups.selectedIndex]).toEqual([['err', '还未开启'], 2]);
});

it('marks the grades that were obtained', () => {
  stand(3, 2, 1);
  const marks = (storey: number) => rewardsOf(tables.tianguan[3]![storey] as never).map(({ itemId, isObtained }) => [itemId, isObtained]);
  expect(marks(1)).toEqual([
    [8, true],
    [1, true],
  ]);
  expect(marks(2)).toEqual([
    [8, false],
    [2, true],
  ]);
});

it('tells what the storey before paid, and goes on after six seconds', () => {
  const open = (group: number, storey: number) => {
    stand(group, storey);
    const window = world.open(TianGuanResultPop);
    const paid = window.itemContainer.data.items.map(({ itemId }) => itemId);
    world.pass(5900);
    const before = sent.length;
    world.pass(200);
    return [paid, window.btn_continue.visible, before, sent.length];
  };
  expect(open(4, 1)).toEqual([[8, 7], true, 0, 1]);
  expect(open(11, 1)).toEqual([[8, 7], false, 1, 1]);
});

it('tells what was paid also when the zone names the new place after the victory', () => {
  stand(4, 2);
  const window = world.open(TianGuanResultPop);
  stand(4, 3);
  world.pass(5900);
  expect([window.itemContainer.data.items.map(({ itemId }) => itemId), sent.length]).toEqual([[8, 2], 0]);
});
