import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { Long } from '../../net/Long';
import { GossipModel } from '../../net/modules/GossipModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { BaGuaPanel } from './BaGuaPanel';
import { BaGuaResolve } from './BaGuaResolve';

/** Pieces by kind and grade: 12 is of kind 1 and grade 2. */
const item = (kind: number, grade: number) =>
  [kind * 10 + grade, { 1: 11, 2: `${kind}-${grade}`, 4: grade, 12: '1#50', 23: kind }] as const;
const tables = {
  item: Object.fromEntries([item(1, 1), item(1, 2), item(1, 3), item(2, 2), item(3, 1)]),
  gossip: { 12: { 1: { cost: '7#1' }, 2: { cost: '8#1', showhuishou: '1#30' } } },
};
const piece = (itemId: number, intensifySize = 0) => ({ gridIndex: 0, lid: new Long(itemId, 0), itemId, intensifySize });
const position = (subtype: number, itemId = 0, isLock = false) => ({ subtype, isLock, ...piece(itemId) });

let game: ReturnType<typeof testWindows>;
const sent: unknown[] = [];
beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.bag, { getCount: (id: number) => (id === 7 ? 9 : 0) });
  sent.length = 0;
  gd.gossip.updateInfo([position(1, 12), position(2), position(3, 0, true)]);
  const bagGossipList = [piece(11, 2), piece(12), piece(13), piece(22), piece(31)];
  gd.gossip.updateBaGuaBag({ emptyGossipCount: 0, maxGossipCount: 6, bagGossipList });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it.each([
  ['lower', 11, false],
  ['equal', 12, false],
  ['higher', 13, true],
  ['of a kind that is not worn', 22, true],
])('compares a piece that is %s', (_, itemId, better) => {
  expect(gd.gossip.judgePower({ itemId })).toBe(better);
});

it('tells what comes and goes once, and marks the positions that can be better', () => {
  expect([1, 2, 3].map(at => gd.gossip.checkByPos(at))).toEqual([true, true, false]);
  gd.gossip.changeBag({ action: 1, bagGossipList: [piece(13, 9)], removedIdList: [new Long(13, 0), new Long(99, 0)] });
  expect([gd.gossip.itemList.length, gd.gossip.checkByPos(1)]).toEqual([4, false]);
});

it('wears a piece with two taps, one of a kind, while a position is free', () => {
  vi.spyOn(GossipModel.ins(), 'send3').mockImplementation((at, lid) => void sent.push([at, String(lid)]));
  const page = game.open(BaGuaPanel);
  const twice = (cell: number) => {
    for (let i = 0; i < 2; i++) game.tap(page.list_bag.cells[cell]!);
  };
  twice(2);
  twice(3);
  gd.gossip.updateInfo([position(2, 22)]);
  game.pass();
  twice(4);
  expect([sent, game.notices]).toEqual([
    [[2, '22']],
    [
      ['err', '已装备同类型，请先卸下'],
      ['err', '暂无空余位置装备'],
    ],
  ]);
});

it('raises the piece of the chosen position', () => {
  vi.spyOn(GossipModel.ins(), 'send5').mockImplementation(lid => void sent.push(String(lid)));
  const page = game.open(BaGuaPanel);
  game.tap(page.btn_up);
  game.tap(page.btn_up);
  game.tap(page.list_positions.cells[1]!);
  expect([sent, page.btn_up.visible]).toEqual([['12'], false]);
});

it('chooses whole grades for resolving, but better pieces only by hand', () => {
  vi.spyOn(RoleModel.ins(), 'send23').mockImplementation(key => void sent.push(key));
  vi.spyOn(GossipModel.ins(), 'send7').mockImplementation(lids => void sent.push(lids?.map(String)));
  const page = game.open(BaGuaResolve);
  const [first, second] = (page.grp_grades as unknown as { children: { selected: boolean }[] }).children;
  for (const check of [first!, second!]) game.tap(check as never);
  expect(page.txt_money.text).toBe('100');
  game.tap(page.list_bag.cells[3]!);
  game.tap(page.btn_resolve);
  expect(sent).toEqual([3007, 3008, ['11', '12', '22']]);
});

it('keeps the best piece when it is taken off, whether the zone tells of the bag or of the position first', () => {
  gd.gossip.setlist[3008] = true;
  const page = game.open(BaGuaResolve);
  const chosen = () => page.list_bag.data.items.flatMap(({ itemId, selected }) => (selected ? itemId : []));
  gd.gossip.updateBaGuaBag({ emptyGossipCount: 0, maxGossipCount: 6, bagGossipList: [] });
  gd.gossip.changeBag({ action: 1, bagGossipList: [piece(12)], removedIdList: [] });
  const before = chosen();
  gd.gossip.updateInfo([position(1)]);
  expect([before, chosen()]).toEqual([[12], []]);
});
