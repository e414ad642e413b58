import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { Long } from '../../net/Long';
import { BagModel } from '../../net/modules/BagModel';
import { HuntModel } from '../../net/modules/HuntModel';
import { InscriptionModel } from '../../net/modules/InscriptionModel';
import { NewmingwenModel } from '../../net/modules/NewmingwenModel';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import '../../game/features';
import { MWItemJueXing, MWItemUpgrade } from './betterInscriptions';
import type { EpigraphListItem } from './EpigraphListItem';
import { EpigraphPanel } from './EpigraphPanel';
import { MingWen } from './MingWen';
import { MingWenQieGe } from './MingWenQieGe';
import { MingWenRecycle } from './MingWenRecycle';

const [SHARP, SHARPER, WEAPON_ONLY, STONE, FEATHER] = [71, 72, 73, 74, 7];
const [WEAPON, ARMOUR] = [1, 5];
const tables = {
  item: {
    [SHARP]: { 0: SHARP, 12: '2#5', 21: 228 },
    [SHARPER]: { 0: SHARPER, 12: '2#3', 21: 228 },
    [WEAPON_ONLY]: { 0: WEAPON_ONLY, 21: 228 },
    [STONE]: { 0: STONE, 21: 229, 22: `${FEATHER}#2` },
    [FEATHER]: { 0: FEATHER },
  },
  mingwen: {
    [SHARP]: { name: '锐', group: 1, level: 1, type1: 2, quality: 2, attribute: '1#5' },
    [SHARPER]: { name: '利', group: 1, level: 2, type1: 2, quality: 3, juexing: 1 },
    [WEAPON_ONLY]: { name: '锋', group: 2, level: 1, type1: 2 },
  },
  mwjuexing: { 11: { id: 11, group: 1, starlv: 1, cost: `${FEATHER}#3` }, 12: { id: 12, group: 1, starlv: 2, cost: `${FEATHER}#3` } },
  upgrade: { [SHARP]: { cost: `${SHARP}#1&${FEATHER}#4`, product: `${SHARPER}#1` } },
  xunbaoNum: { 1000: { id: 1000, type: 4, num: 10 }, 1001: { id: 1001, type: 4, num: 20 }, 1002: { id: 1002, type: 4, num: 30 } },
  global: {
    36701: { value: '1' },
    36702: { value: `${WEAPON}#${ARMOUR}` },
    36704: { value: `${FEATHER}#1|${FEATHER}#99|${FEATHER}#99` },
    36706: { value: `${WEAPON_ONLY}&${WEAPON}` },
  },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
};

let game: ReturnType<typeof testWindows>;
let feathers = 0;
const sent: unknown[] = [];
const fill = (...items: number[]) => {
  gd.bag.itemList = items.map((itemId, i) => ({ lid: new Long(itemId, 0), itemId, count: 1, gridIndex: i }));
};
/** A hole as the zone tells of it: open ones say so. */
const hole = (equipIndex: number, index: number, itemId = 0, awake = 0) => ({
  equipIndex,
  index,
  itemId,
  awake,
  time: index,
  isLock: true,
});
beforeEach(() => {
  game = testWindows(tables);
  feathers = 5;
  sent.length = 0;
  Object.assign(gd.bag, { getCount: (id: number) => (id === FEATHER ? feathers : 1) });
  const requests = NewmingwenModel.ins();
  for (const name of ['send1', 'send2', 'send5', 'send6'] as const)
    vi.spyOn(requests, name).mockImplementation((...fields: unknown[]) => void sent.push([name, ...fields.map(String)]));
  vi.spyOn(HuntModel.ins(), 'send30').mockImplementation(() => {});
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('opens a hole, sets an inscription into it and takes it out', () => {
  fill(SHARP);
  const page = game.open(EpigraphPanel);
  game.tap(page.upBtn);
  gd.mingwen.updateEpigraphData({ roleType: 1, equipIndex: WEAPON, newMingWenList: [hole(WEAPON, 1)] });
  game.pass();
  game.tap(page.upBtn);
  gd.mingwen.setEpigraphData([hole(WEAPON, 1, SHARP)]);
  game.pass();
  game.tap(page.upBtn);
  expect(sent).toEqual([
    ['send5', '1', '1', '1'],
    ['send1', '1', '71', '71', '1', '1'],
    ['send2', '1', '1', '1'],
  ]);
});

it('shows beside a piece what was set into it', () => {
  Object.assign(
    gd.player.equipInfo,
    Object.fromEntries([WEAPON, ARMOUR].map(index => [index, { index, itemId: SHARP, lid: new Long(index, 0) }])),
  );
  vi.spyOn(gd.mingwen, 'checkMingWenXQ').mockReturnValue(true);
  const page = game.open(MingWen);
  game.tap(page.list_slots.cells[1]!);
  const open = { mingWenId: 0, IsLock: false, setTime: Long.Zero };
  gd.mingwen.updateResult({
    index: ARMOUR,
    roleType: 1,
    lid: new Long(ARMOUR, 0),
    mingWenListBean: { mingwen1: open, mingwen2: null, mingwen3: null },
  });
  game.pass();
  const [, armour] = page.list_slots.cells as EpigraphListItem[];
  expect([page.list_slots.selectedIndex, armour!.list_holes.data.getItemAt(0)]).toMatchObject([1, { record: { isLock: false } }]);
});

it('asks before an inscription is set in vain, and keeps those for weapons off other slots', () => {
  fill(SHARPER, WEAPON_ONLY);
  gd.mingwen.setEpigraphData([hole(WEAPON, 1, SHARP), hole(ARMOUR, 1)]);
  const page = game.open(EpigraphPanel);
  game.tap(page.list_slots.cells[1]!);
  game.pass();
  game.tap(page.upBtn);
  expect(game.questions.at(-1)?.slice(0, 2)[1]).toBe(187);
  game.tap(page.list_items.cells[1]!);
  game.tap(page.upBtn);
  expect([sent, game.notices.at(-1)]).toEqual([[], ['err', '该道具只能镶嵌在武器上']]);
});

it('keeps the chosen inscription for another hole, whatever comes into the bag meanwhile', () => {
  fill(SHARPER, SHARP);
  gd.mingwen.setEpigraphData([hole(WEAPON, 1), hole(WEAPON, 2)]);
  const page = game.open(EpigraphPanel);
  game.tap(page.list_items.cells[1]!);
  fill(WEAPON_ONLY, SHARPER, SHARP);
  gd.bag.itemsChanged();
  game.pass();
  game.tap(page.list_holes.cells[1]!);
  game.tap(page.upBtn);
  expect(sent).toEqual([['send1', '1', String(SHARP), String(SHARP), '2', '1']]);
});

it('leads to better inscriptions beside their hole, and hides the way at a second tap', () => {
  gd.mingwen.setEpigraphData([hole(WEAPON, 1, SHARP), hole(WEAPON, 2, SHARPER)]);
  const page = game.open(EpigraphPanel);
  const ways = () => [page.btn_upgrade.visible, page.btn_juexing.visible];
  const tapped = [0, 0, 1].map(at => {
    game.tap(page.list_holes.cells[at]!);
    game.pass();
    return ways();
  });
  expect(tapped).toEqual([
    [false, false],
    [true, false],
    [false, true],
  ]);
});

it('tells by red dots what can be done in a slot', () => {
  const slot = { index: WEAPON };
  const hints = () => [
    gd.mingwen.checkXiangQianHint1(slot),
    gd.mingwen.checkMingWenUnlock(slot),
    gd.mingwen.checkMingWenUpHint(slot),
    gd.mingwen.checkMingWenJueXingHint(slot),
  ];
  fill(SHARP);
  expect(hints()).toEqual([false, true, false, false]);
  gd.mingwen.setEpigraphData([hole(WEAPON, 1)]);
  expect(hints()).toEqual([true, false, false, false]);
  gd.mingwen.setEpigraphData([hole(WEAPON, 1, SHARP)]);
  expect(hints()).toEqual([false, false, true, true]);
  feathers = 0;
  expect(hints()).toEqual([false, false, false, false]);
});

it('follows an inscription that rises until it can rise no more', () => {
  const window = game.open(MWItemUpgrade, new UIData(1, SHARP, WEAPON, 1), 539);
  expect([window.txt_count0.text, window.txt_count1.text, window.item_cost2.visible]).toEqual(['', '4/5', false]);
  gd.bag.getUpgradeInfo(SHARPER);
  expect(game.uim.getUI(539)).toBeFalsy();
});

it.each([
  [0, '觉 醒', 11],
  [11, '觉 醒', 12],
  [12, '已满级', 12],
])('previews the star after %i', (awake, button, shown) => {
  gd.mingwen.setEpigraphData([hole(WEAPON, 1, SHARPER, awake)]);
  const window = game.open(MWItemJueXing, new UIData(1, SHARPER, WEAPON, 1), 476);
  expect([window.btn_click.label, window.item_mingwen.data?.extraValue]).toEqual([button, [shown]]);
});

it('cuts stone after stone by itself while it can pay, and counts towards rewards', () => {
  const cut = vi.spyOn(InscriptionModel.ins(), 'send1').mockImplementation(() => {});
  fill(SHARP, STONE);
  const window = game.open(MingWenQieGe);
  const progress = [
    [12, []],
    [25, [10, 20]],
    [30, [10, 20]],
    [35, [10, 20, 30]],
  ].map(([cutCount, drawRecord]) => {
    gd.xunbao.setStoneRecord({ cutCount, drawRecord } as never);
    return window.txt_progress.text;
  });
  expect(progress).toEqual(['12/10', '25/30', '30/30', '35/30']);
  game.tap(window.checkbox);
  game.pass(1100);
  feathers = 1;
  game.pass(600);
  expect([cut.mock.calls.length, window.checkbox.selected]).toEqual([2, false]);
});

it('cuts the stone that was chosen, whatever comes into the bag meanwhile', () => {
  const cut = vi.spyOn(InscriptionModel.ins(), 'send1').mockImplementation(() => {});
  const stones = [7, 8, 9].map(id => ({ lid: new Long(id, 0), itemId: STONE, count: 1, gridIndex: id }));
  gd.bag.itemList = stones.slice(1);
  const window = game.open(MingWenQieGe);
  game.tap(window.list_stones.cells[1]!);
  gd.bag.itemList = stones;
  gd.bag.itemsChanged();
  game.pass();
  game.tap(window.list_stones.cells[7]!); // holds none
  game.tap(window.btn);
  const marked = window.list_stones.data.items.flatMap(({ lid, selected }) => (selected ? [lid] : []));
  expect([cut.mock.calls, marked]).toEqual([[[stones[2]!.lid]], [stones[2]!.lid]]);
});

it('recycles inscriptions by quality and sums what they return', () => {
  const asked = vi.spyOn(BagModel.ins(), 'send7').mockImplementation(() => {});
  const held = [SHARP, SHARPER, SHARP].map((mingWenId, i) => ({ lid: new Long(i + 1, 0), mingWenId, gridIndex: i }));
  gd.bag.setMingweninfo({ mingWenList: held as never });
  const window = game.open(MingWenRecycle, null, 625);
  game.tap(window.btn1);
  game.tap(window.cbox1);
  game.tap(window.btn0);
  expect([window.list.data.length, window.txt_num.text, window.getGro.visible]).toEqual([2, '10', false]);
  game.tap(window.btn1);
  gd.bag.changeMingweninfo({ mingWenList: [], removedIdList: [new Long(1, 0)] });
  expect(window.list.data.length).toBe(1);
  game.uim.hide(625);
  expect([asked.mock.calls.map(([lids]) => lids?.length), gd.mingwen.toRecycle()]).toEqual([[2], []]);
});
