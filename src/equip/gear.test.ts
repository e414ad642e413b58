import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cm, gd } from '../core/live';
import { EquipGridData } from '../data/EquipGridData';
import { letTell } from '../data/letTell';
import type { Button } from '../engine/Button';
import type { Label } from '../engine/Label';
import { Long } from '../net/Long';
import { BagModel } from '../net/modules/BagModel';
import { EquipModel } from '../net/modules/EquipModel';
import { StarequipsModel } from '../net/modules/StarequipsModel';
import { XuanshangModel } from '../net/modules/XuanshangModel';
import { hasDot, testWindows } from '../ui/testWindows';
import '../ui/hints/hintWorld';
import { AntiqueItemsPanel } from './antiques/AntiqueItemsPanel';
import { EquipGuanZhu } from './infusion/EquipGuanZhu';
import type { LevelRow } from './levels/LevelRow';
import { sortedFor } from './realms/realms';
import { ShengHunEquipPanel } from './realms/ShengHunEquipPanel';
import { ShengHunQiangHuaPanel } from './realms/ShengHunQiangHuaPanel';
import { shenxuan_soul } from './selection/shenxuan_soul';
import { wholeSets } from './selection/stars';
import { XingGongAlert } from './selection/XingGongAlert';
import { StarArmBuild } from './stararm/StarArmBuild';

const [SWORD, HELMET, STAR_SWORD, STAR_HELMET] = [11, 14, 21, 24];
const antique = (position: number, step: number) => ({ 4: step, 8: 1200, 22: String(position) });
const tables = {
  item: {
    7: { 2: '石' },
    [SWORD]: { 2: '刀', 4: 3, 23: 1 },
    [HELMET]: { 2: '冠', 4: 3, 23: 4 },
    [STAR_SWORD]: { 4: 1, 8: 999, 23: 1 },
    [STAR_HELMET]: { 4: 1, 8: 999, 23: 4 },
    31: antique(1, 2),
    32: antique(1, 3),
    33: antique(2, 1),
    34: antique(1, 1),
  },
  star: { 5: { id: 5, itemid: STAR_SWORD, cost: '7#1' }, 6: { id: 6, itemid: STAR_HELMET, cost: '7#1' } },
  global: { 80101: { value: '1#4' }, 20701: { value: 3 } },
  equipguanzhu: { 1: { 0: { cost: '7#1' }, 1: {} }, 4: { 0: { cost: '8#1' }, 1: {} } },
  shenghun: { 1: { id: 1, name: '一' } },
  getShengHunStrength: (_slot: number, level: number) => ({ level, cost: '7#1' }),
  getMonsterConfig: (id: number) => ({ id, name: '星' }),
  xgsuit: { 1: { 1: { subType: '620#621', rank: 2, num: 1 } } },
};

let game: ReturnType<typeof testWindows>;
const entry = (itemId: number) => ({ lid: new Long(itemId, 0), itemId, count: 1, gridIndex: 0 });
const sent: unknown[] = [];
beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.bag, { getCount: (id: number) => (id === 7 ? 9 : 0), equipList: [] });
  sent.length = 0;
  for (const [index, itemId] of [
    [1, SWORD],
    [4, HELMET],
  ] as const) {
    const config = tables.item[itemId as 11] as never;
    gd.player.equipInfo[index] = Object.assign(new EquipGridData(), { index, itemId, config, lid: new Long(index, 0) });
  }
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('fuses a star-arm into a piece of its own slot, step by step', () => {
  vi.spyOn(StarequipsModel.ins(), 'send1').mockImplementation((...fields) => void sent.push(fields.map(String)));
  gd.bag.equipList = [STAR_SWORD, STAR_HELMET].map(entry);
  Reflect.deleteProperty(gd.forge, 'isStarBuildBase'); // other tests need no forge
  gd.forge.dealGuanZhuData([{ index: 1, level: 1 }]);
  const page = game.open(StarArmBuild);
  const listed = () => page.list_targets.data.items.map(target => (target as { itemId: number }).itemId);
  expect(listed()).toEqual([SWORD, HELMET]);
  game.tap(page.list_targets.cells[1]!);
  expect(listed()).toEqual([STAR_HELMET]);
  game.tap(page.base);
  game.tap(page.list_targets.cells[0]!);
  game.tap(page.list_targets.cells[0]!);
  expect(page.whole.data).toMatchObject({ itemId: SWORD, extraType: [1], extraValue: [5], bGuanZhu: true });
  game.tap(page.btn_act);
  expect(sent).toEqual([['1', '1', String(STAR_SWORD)]]);
});

it('recycles antiques that are no better than the worn one of their position', () => {
  vi.spyOn(BagModel.ins(), 'send7').mockImplementation(lids => void sent.push(lids?.map(String)));
  gd.antique.setInfo([{ key: 1, value: 31 }]);
  gd.bag.SpecBagDic[1200] = Object.fromEntries([31, 32, 33, 34].map(id => [id, entry(id)])) as never;
  const page = game.open(AntiqueItemsPanel);
  game.tap(page.btn_recycle);
  expect(sent).toEqual([['31', '34']]);
});

it('tells of a material in a list of levels as of an item that nobody wears', () => {
  const showTips = vi.fn();
  game.live({ tips: { showTips, closeTip() {} } as never });
  cm.shenxuanzengfu = { 1: { 1: { cost: '7#1' } } } as never;
  const page = game.open(shenxuan_soul);
  game.tap((page.equipList.cells[0] as LevelRow).item);
  expect(showTips.mock.calls.map(([type, { itemId }, mode]) => [type, itemId, mode])).toEqual([[1, 7, 3]]);
});

it('asks of each kind of star-palace bosses when they are back, and says nothing before the answer', () => {
  const ask = vi.spyOn(XuanshangModel.ins(), 'send3').mockReturnValue(undefined);
  const kind = (type: number, showid: string) => ({ type, type1: 8, typeName: '宫', showid });
  cm.bossTiaoZhan = { 5: kind(5, '71|72'), 6: kind(6, '73|74') } as never;
  Object.assign(gd.xuanShang, { mapMonster1Time: {} });
  const alert = game.open(XingGongAlert);
  const shown = (): string => {
    game.pass();
    return (alert.list_bosses.cells[0] as unknown as { txt_time0: Label }).txt_time0.text;
  };
  const texts = [shown()];
  letTell(gd.xuanShang, 'returns');
  texts.push(shown());
  game.tap(alert.list_types.cells[1]!);
  texts.push(shown());
  letTell(gd.xuanShang, 'returns');
  texts.push(shown());
  expect([texts, ask.mock.calls]).toEqual([
    ['查询中…', '已刷新', '查询中…', '已刷新'],
    [[5], [6]],
  ]);
});

it('marks the ways to realm pieces as the bag changes', () => {
  const checkCompound = vi.fn(() => false);
  Object.assign(gd.bag, { checkCompound });
  const page = game.open(ShengHunEquipPanel);
  const dots = () => [hasDot(page.btn_strengthen), hasDot(page.btn_compound)];
  const before = dots();
  checkCompound.mockReturnValue(true);
  letTell(gd.bag, 'items');
  gd.angler.shengHunQiangHuaHint = true;
  gd.angler.redraw();
  expect([before, dots()]).toEqual([
    [false, false],
    [true, true],
  ]);
});

it('begins the infusion with the first piece that can be paid', () => {
  const page = game.open(EquipGuanZhu);
  expect([page.list_slots.selectedItem, page.btn_act.enabled]).toEqual([1, true]);
  gd.forge.dealGuanZhuData([{ index: 1, level: 1 }]);
  expect([page.list_slots.selectedItem, page.btn_act.label]).toEqual([4, '觉 醒']);
  game.tap(page.list_slots.cells[1]!); // nothing is worn there
  expect([page.list_slots.selectedItem, page.btn_act.label]).toEqual([4, '觉 醒']);
  game.tap(page.list_slots.cells.at(-1)!);
  expect([page.list_slots.selectedItem, page.btn_act.enabled, page.btn_act.label]).toEqual([1, false, '已满级']);
});

it('counts a star set only where one group holds it in every slot', () => {
  const worn = (set: number, step = 2) => ({ config: { 22: String(set), 4: step } }) as never;
  gd.player.xgEquipInfo = { 1: { 620: worn(1), 621: worn(1) }, 2: { 620: worn(2), 621: worn(3) }, 3: { 620: worn(3), 621: worn(2, 1) } };
  expect(wholeSets(0)).toEqual([true, false, false]);
});

it('strengthens a realm piece once for each answer, whatever else changes meanwhile', () => {
  vi.spyOn(EquipModel.ins(), 'send71').mockImplementation(slot => void sent.push(slot));
  Object.assign(gd.bag, { getCount: (_item: number, bound: boolean) => (bound ? 9 : 0) }); // the cost line counts bound ones, too
  gd.player.equipInfo[6000] = Object.assign(new EquipGridData(), { index: 6000, itemId: SWORD, lid: new Long(1, 0) });
  const page = game.open(ShengHunQiangHuaPanel) as unknown as { btn_auto: Button };
  const pass = (): number => {
    game.pass(250);
    return sent.splice(0).length;
  };
  game.tap(page.btn_auto);
  const begun = pass();
  gd.player.setShengHunUpList([]);
  gd.player.wornChanged([6000]);
  const answered = pass();
  gd.player.setShengHunUpList([]);
  game.tap(page.btn_auto);
  expect([begun, answered, pass()]).toEqual([1, 1, 0]);
});

it('puts the realm pieces of a slot first, the best in front, and free cells last', () => {
  const cell = (id: string, slot?: number, step = 1) => ({ id, config: slot ? { 23: slot, 4: step } : undefined });
  const sorted = sortedFor([cell('free'), cell('other', 2), cell('low', 1), cell('high', 1, 3)], 1);
  expect(sorted.map(({ id }) => id)).toEqual(['high', 'low', 'other', 'free']);
});
