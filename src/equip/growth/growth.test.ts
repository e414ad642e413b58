import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { EquipGridData } from '../../data/EquipGridData';
import { CompoundModel } from '../../net/modules/CompoundModel';
import { FashenModel } from '../../net/modules/FashenModel';
import { JulingModel } from '../../net/modules/JulingModel';
import { testWindows } from '../../ui/testWindows';
import { CommonUtils } from '../../util/CommonUtils';
import { YiHuoPanel } from '../furnace/YiHuoPanel';
import '../../ui/hints/hintWorld';
import { JuLingPanel } from './JuLingPanel';
import { XingChengPanel } from './XingChengPanel';
import { XiuXianPop } from './XiuXianPop';

const [HOLDS, FAILS] = [1, 2];
const WINGS = 40;
const realm = (id: number, condition = HOLDS) => ({ id, name: `境${id}`, condition, cost: '7#1' });
const recipe = (id: number, itemid1: string) => ({ id, product: `${WINGS + id}#1`, itemid1 });
const star = (cost: string) => ({ cost, attribute: '1#5' });
const tables = {
  conditions: { [HOLDS]: { conditionType: 1, conditionParam: 0 }, [FAILS]: { conditionType: 1, conditionParam: 999 } },
  item: { 7: {}, 8: {}, 41: { 1: 2, 23: 404 }, 42: { 1: 2, 23: 404 } },
  xiuxian: { 1: realm(1), 2: realm(2), 3: realm(3, FAILS), 4: realm(4) },
  fashenlv: { 9: { 0: star('7#1'), 1: star('8#1') }, 10: { 0: star('7#1') }, 11: {} },
  hunzhu: { 12: { group: 1, lv: 12, attribute: '1#5' }, 13: { group: 1, lv: 13, attribute: '1#9', cost: '7#2' } },
  yihuo: { 1: { id: 1, compound: 1, product: '41#1' }, 2: { id: 2, compound: 2, product: '42#1' } },
  compound: { 504: { 2: [recipe(1, '7#1'), recipe(2, '41#1&8#20000')] } },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
};

let game: ReturnType<typeof testWindows>;
const held: Record<number, number> = {};
const sent: unknown[] = [];
beforeEach(() => {
  game = testWindows(tables);
  game.live({ sounds: { playSound: () => {} } as never });
  Object.assign(held, { 7: 9, 8: 15_000, 41: 0 });
  Object.assign(gd.bag, { getCount: (id: number) => held[id] ?? 0 });
  Object.assign(gd.activity, { checkIsOpenActivity: () => false });
  sent.length = 0;
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('offers the levels of cultivation up to the first closed one, and only the next one', () => {
  const page = game.open(XiuXianPop);
  expect([page.list_levels.data.length, page.btn_up.visible]).toEqual([2, true]);
  game.tap(page.list_levels.cells[1]!);
  expect([page.btn_up.visible, page.txt_tip.visible]).toEqual([false, true]);
  gd.xiuxian.onXiuXianMessageResponse(2);
  expect([page.list_levels.selectedIndex, page.btn_up.visible, page.txt_tip.visible]).toEqual([1, false, false]);
});

it('turns the stars one place at a time and raises the one in front', () => {
  vi.spyOn(FashenModel.ins(), 'send1').mockImplementation(type => void sent.push(type));
  const page = game.open(XingChengPanel);
  game.tap(page.btn_up);
  game.tap(page.btn_left);
  game.tap(page.btn_left);
  game.pass(500);
  expect([page.txt_title.text, page.btn_up.visible]).toEqual(['玉衡 · 0星', false]);
  game.tap(page.btn_right);
  game.pass(500);
  gd.fashen.updateFsData({ type: 9, rank: 1, star: 1, huanhuaId: 0 });
  expect([sent, page.txt_title.text, page.txt_attr1.text]).toEqual([[9], '天枢 · 1星', '生命 5 已满级']);
});

it('celebrates a level of spirit gathering that was gained, not the one it opens with', () => {
  vi.spyOn(JulingModel.ins(), 'send1').mockImplementation(() => {});
  const effects = vi.spyOn(CommonUtils, 'showonceEffect').mockImplementation(() => {});
  const page = game.open(JuLingPanel);
  gd.juling.setInfo(12);
  gd.juling.setInfo(12);
  expect([effects.mock.calls.length, page.btn_up.visible]).toEqual([0, true]);
  expect(page.list_pips.data.items.filter(pip => pip === 'ui:lamp.on').length).toBe(2);
  gd.juling.setInfo(13);
  expect([effects.mock.calls.length, page.btn_up.visible, page.txt_attr1.text]).toEqual([2, false, '生命 9 已满级']);
});

it('makes the next wings, of the worn ones too, and helps to what is short', () => {
  vi.spyOn(CompoundModel.ins(), 'send3').mockImplementation(id => void sent.push(id));
  Object.assign(gd.bag, { showLack: (itemId: number) => sent.push(`lacks ${itemId}`) });
  const page = game.open(YiHuoPanel);
  game.tap(page.btn_fuse);
  gd.player.equipInfo[404] = Object.assign(new EquipGridData(), { index: 404, itemId: 41 });
  gd.player.wornChanged();
  game.pass();
  expect([page.itemList.selectedIndex, page.btn_fuse.visible]).toEqual([1, true]);
  game.tap(page.btn_fuse);
  held[8] = 20_000;
  gd.bag.itemsChanged();
  game.tap(page.btn_fuse);
  expect(sent).toEqual([1, 'lacks 8', 2]);
  game.tap(page.itemList.cells[0]!);
  expect([page.btn_fuse.visible, page.txt_way.visible]).toEqual([false, false]);
});
