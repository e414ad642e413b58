import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { purchase } from '../../core/doors';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import type { ItemRenderer } from '../../engine/List';
import { BagModel } from '../../net/modules/BagModel';
import { StoreModel } from '../../net/modules/StoreModel';
import { StoreBuyItemAlert } from '../../ui/dialogs/StoreBuyItemAlert';
import { testWindows } from '../../ui/testWindows';
import { ink } from '../../util/logic/colours';
import { StoreType } from '../storeTypes';
import { Store } from './Store';
import { StoreData } from './StoreData';
import type { Offer, StoreItemRender } from './StoreItemRender';

const GOLD = 20;
const item = { [GOLD]: { 0: GOLD, 1: 1, 2: '元宝' }, 7: { 0: 7, 1: 3, 2: '金锤' } };
const row = (id: number, more = {}) => ({ [id]: { id, index: id, sellId: 3, itemId: 7, price: 100, moneyType: GOLD, ...more } });
const DAILY = '5#5#100#90#80#70#60';

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  const rows = {
    ...row(1, { remai: 3 }),
    ...row(2, { remai: 1 }),
    ...row(3, { remai: 2 }),
    ...row(4, { remai: 5 }),
    ...row(5, { remai: 4 }),
    ...row(8),
    ...row(7, { hide: 1, singleLimit: '1#1' }),
    ...row(6, { singleLimit: DAILY }),
    ...row(20, { sellId: StoreType.Store_XiangMo }),
    ...row(21, { sellId: 98, price: '20#40#80' }),
    ...row(30, { sellId: StoreType.Store_Hanghui }),
    ...row(40, { sellId: StoreType.Store_TianMo }),
  };
  const colours = { 49: { textColor: 'ff0000' }, 50: { textColor: '00ff00' } };
  world = testWindows({ item, store: rows, textstyle: colours, textstyle2: colours, global: { 146001: { value: '13' } } });
  const store = new StoreData();
  Object.assign(gd, { store });
  Object.assign(gd.bag, { getCount: () => 95, consumeItemList: {} });
  vi.spyOn(StoreModel.ins(), 'send2').mockImplementation(type =>
    store.updateStore({ state: 0, nextFreshTime: 0, storeClassId: Number(type), storeInfo: [] }),
  );
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

const ids = (cells: readonly ItemRenderer<Offer>[]) => cells.map(cell => cell.data!.cfg.id);
const bought = (storeId: number, dayBuyNum: number) => gd.store.changeStore({ storeId, dayBuyNum } as never);

test('the three best rows stand above, the others behind them in their order', () => {
  const page = world.open(Store, new UIData(StoreType.Store_Prop));
  expect([ids(page.hotList.cells), ids(page.storeList.cells)]).toEqual([
    [2, 3, 1],
    [5, 4, 6, 7, 8],
  ]);
  bought(7, 1);
  world.pass();
  expect(ids(page.storeList.cells)).toEqual([5, 4, 6, 8]);
});

test('the prices on the shelf tell at once what the purse pays for', () => {
  const page = world.open(Store, new UIData(StoreType.Store_Prop));
  const colours = () => [page.hotList, page.storeList].map(({ cells }) => (cells[0] as StoreItemRender).txt_price.color);
  expect(colours()).toEqual([ink.bad, ink.bad]);
  Object.assign(gd.bag, { getCount: () => 100 });
  letTell(gd.bag, 'items');
  world.pass();
  expect(colours()).toEqual([ink.good, ink.good]);
});

test('what is chosen stays chosen after a purchase, in one of both lists', () => {
  const page = world.open(Store, new UIData(StoreType.Store_Prop));
  const opened = vi.spyOn(world.uim, 'show').mockReturnValue(undefined);
  world.tap(page.btn_cz);
  expect(opened).not.toHaveBeenCalled();
  world.tap((page.hotList.cells[0] as StoreItemRender).img_priceGround);
  world.live({ tips: { showTips() {}, closeTip() {} } as never });
  world.tap((page.storeList.cells[2] as StoreItemRender).item);
  bought(6, 2);
  world.pass();
  expect([page.hotList.selectedIndex, page.storeList.selectedIndex]).toEqual([-1, 2]);
  world.tap(page.btn_cz);
  expect(opened).toHaveBeenCalledWith(711, new UIData({ storeId: 6, initNum: 1, limitNum: 3 }));
});

test('the guild sells its goods by a tap on them, as its button tells how to come by the money', () => {
  const page = world.open(Store, new UIData(StoreType.Store_Hanghui));
  const opened = vi.spyOn(world.uim, 'show').mockReturnValue(undefined);
  world.live({ tips: { showTips() {}, closeTip() {} } as never });
  const [cell] = page.storeList.cells as StoreItemRender[];
  world.tap(cell!.item); // reads what it is
  expect([page.curItem?.cfg.id, opened.mock.calls.length]).toEqual([30, 0]);
  world.tap(cell!.img_priceGround);
  world.tap(page.btn_cz);
  expect(opened.mock.calls.map(([type]) => type)).toEqual([711, 792]);
});

test('each purchase asks anew how much was spent: some goods wait for that', () => {
  const asked = requests(BagModel.ins(), 'send71');
  world.open(Store, new UIData(StoreType.Store_TianMo));
  bought(40, 1);
  gd.store.rowChanged(); // the answer
  expect(asked).toEqual([
    ['send71', 13],
    ['send71', 13],
  ]);
});

test('a shop is called sold out only once the zone has told', () => {
  const answers = vi.spyOn(StoreModel.ins(), 'send2').mockReturnValue(undefined as never);
  const page = world.open(Store, new UIData(99));
  const lines = () => page.storeList.children.map(({ name }) => name);
  expect(lines()).toEqual([]);
  gd.store.updateStore({ state: 0, nextFreshTime: 0, storeClassId: 99, storeInfo: [] });
  world.pass();
  expect([lines(), answers.mock.calls]).toEqual([['empty'], [[99]]]);
  expect(world.told()).toEqual([expect.stringContaining('a window shows store 99')]);
});

test('the dialog takes the price of the next purchase, also when the last one is only told now', () => {
  Object.assign(gd.bag, { getCount: () => 100 });
  const dialog = world.open(StoreBuyItemAlert, purchase.tell({ storeId: 21, initNum: 9 }), purchase.type);
  const seen = () => [dialog.priceLabel.text, dialog.buyNum.text, dialog.totalPrice.text];
  const first = seen();
  bought(21, 1);
  expect([first, seen()]).toEqual([
    ['20', '5', '100'],
    ['40', '2', '80'],
  ]);
});

test.each([
  [0, '100'],
  [1, '90'],
  [5, '60'],
])('after %i purchases of the day a row costs %s', (count, price) => {
  const page = world.open(Store, new UIData(StoreType.Store_Prop));
  bought(6, count);
  world.pass();
  const cell = page.storeList.cells[2] as StoreItemRender;
  expect([cell.txt_price.text, cell.img_soldOut.visible]).toEqual([price, count === 5]);
});

test('the spirit store has a discount of the player’s own', () => {
  gd.player.attribute[1115] = 8000;
  const page = world.open(Store, new UIData(StoreType.Store_XiangMo));
  const cell = page.storeList.cells[0] as StoreItemRender;
  expect([cell.txt_price.text, cell.txt_old.text, cell.img_badge.source]).toEqual(['80', '100', 'discount_8']);
  delete gd.player.attribute[1115];
});
