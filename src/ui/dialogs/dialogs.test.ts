import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import type { Input } from '../../engine/Input';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { StoreData } from '../../shop/store/StoreData';
import { ink } from '../../util/logic/colours';
import { NameMovieClip } from '../../util/NameMovieClip';
import { testWindows } from '../testWindows';
import { CureNpcDialog } from './CureNpcDialog';
import { GetItemShowAlert } from './GetItemShowAlert';
import { LjbzDialog } from './LjbzDialog';
import { NoticeBuyDialog } from './NoticeBuyDialog';
import { StoreBuyItemAlert } from './StoreBuyItemAlert';
import { UnionBossPromptDialog } from './UnionBossPromptDialog';

const GOLD = 2;
const HAMMER = 7;
const item = { [GOLD]: { 0: GOLD, 1: 1, 2: '元宝' }, [HAMMER]: { 0: HAMMER, 1: 3, 2: '金锤' } };
const store = {
  1: { id: 1, itemId: `${HAMMER}#1`, price: 100, moneyType: GOLD },
  2: { id: 2, itemId: `${HAMMER}#1`, price: 100, moneyType: GOLD, singleLimit: '5#3' },
  3: { id: 3, itemId: `${HAMMER}#1`, price: 100, moneyType: GOLD, singleLimit: '1#5' },
  4: { id: 4, itemId: `${HAMMER}#1`, price: 100, moneyType: GOLD, allLimit: '0#4' },
  5: { id: 5, itemId: `${HAMMER}#1`, price: '100', moneyType: GOLD, singleLimit: '5#5#100#90#80#70#60' },
};

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  const colours = { 49: { textColor: 'ff0000' }, 50: { textColor: '00ff00' } };
  const npcs = { mapnpc: { 2103: { x: 10, y: 20, mapid: 3 } }, getMonsterConfig: () => ({ name: '山君' }) };
  world = testWindows({ item, store, textstyle: colours, textstyle2: colours, ...npcs });
  Object.assign(gd, { store: new StoreData() });
});
afterEach(() => world.close());

const purse = (gold: number) => Object.assign(gd.bag, { getCount: (id: number) => (id === GOLD ? gold : 0) });
/** What the player does in the field itself. */
const type = (input: Input, text: string) => {
  input.text = text;
  input.emit('change', text);
};

test.each([
  ['what the purse pays for', 1, { limitNum: -1 }, 750, '40', 7],
  ['what its caller allows', 1, { limitNum: 3 }, 5000, '40', 3],
  ['what the store still sells, whatever its caller knows', 3, { limitNum: 0 }, 5000, '40', 2],
  ['what is left to the whole server', 4, { limitNum: 0 }, 5000, '40', 4],
  ['no more than can be counted', 1, {}, 5_000_000, '20000', 9999],
  ['what was typed', 1, {}, 5000, '12', 12],
  ['one when the field is cleared', 1, {}, 5000, '', 1],
  ['what was typed, not less than one', 1, {}, 5000, '0', 1],
])('a purchase counts %s', (_, storeId, limits, gold, typed, bought) => {
  purse(gold);
  const buy = vi.spyOn(gd.store, 'commonBuy').mockReturnValue();
  gd.store.storeInfoDic[3] = { storeId: 3, dayBuyNum: 3 };
  const dialog = world.open(StoreBuyItemAlert, new UIData({ storeId, ...limits }));
  type(dialog.buyNum, typed);
  expect(dialog.totalPrice.text).toBe(String(bought * 100));
  world.tap(dialog.buyBtn);
  expect(buy.mock.calls).toEqual([[store[storeId as 1], bought, undefined]]);
  expect(dialog.disposed).toBe(true);
});

test('a purchase steps between one and the most, unless its count is fixed', () => {
  purse(300);
  const dialog = world.open(StoreBuyItemAlert, new UIData({ storeId: 1 }));
  const counts = [dialog.jianBtn, dialog.jiaBtn, dialog.maxBtn, dialog.jiaBtn, dialog.jianBtn].map(button => {
    world.tap(button);
    return dialog.buyNum.text;
  });
  expect(counts).toEqual(['1', '2', '3', '3', '2']);
  world.uim.hide(dialog.uiType);
  const fixed = world.open(StoreBuyItemAlert, new UIData({ storeId: 2 }));
  world.tap(fixed.jiaBtn);
  type(fixed.buyNum, '3');
  expect(fixed.buyNum.text).toBe('1');
});

test('the count of a purchase stays while the purse fills, and never goes beyond it', () => {
  purse(300);
  const dialog = world.open(StoreBuyItemAlert, new UIData({ storeId: 1 }));
  type(dialog.buyNum, '2');
  const counts = [900, 100, 0, 500].map(gold => {
    purse(gold);
    letTell(gd.bag, 'items');
    return [dialog.buyNum.text, dialog.maxBtn.enabled, dialog.priceLabel.color === ink.good];
  });
  expect(counts).toEqual([
    ['2', true, true],
    ['1', false, true],
    ['0', false, false],
    ['1', true, true],
  ]);
});

test('goods that get cheaper during the day cost what the shelf shows', () => {
  purse(95);
  const buy = vi.spyOn(gd.store, 'commonBuy').mockReturnValue();
  gd.store.storeInfoDic[5] = { storeId: 5, dayBuyNum: 1 };
  const dialog = world.open(StoreBuyItemAlert, new UIData({ storeId: 5 }));
  expect([dialog.priceLabel.text, dialog.buyNum.text]).toEqual(['90', '1']);
  world.tap(dialog.buyBtn);
  expect(buy).toHaveBeenCalledWith(store[5], 1, undefined);
});

test('who can pay nothing is led to more of the currency', () => {
  purse(50);
  const show = vi.spyOn(world.uim, 'show');
  const dialog = world.open(StoreBuyItemAlert, new UIData({ storeId: 1 }));
  show.mockClear();
  show.mockReturnValue(undefined);
  world.tap(dialog.buyBtn);
  expect(show.mock.calls).toEqual([[792, new UIData(null, GOLD)]]);
  expect(dialog.disposed).toBe(false);
});

test('who has the money and may buy no more is told so', () => {
  purse(5000);
  const told = vi.fn();
  world.live({ ncm: { err: told } as never });
  gd.store.storeInfoDic[3] = { storeId: 3, dayBuyNum: 5 };
  world.tap(world.open(StoreBuyItemAlert, new UIData({ storeId: 3 })).buyBtn);
  expect(told.mock.calls).toEqual([['购买次数已用完']]);
});

test("the general purchase hands the count to the caller's function", () => {
  purse(500);
  const bought = vi.fn();
  const costs = { buyItem: `${HAMMER}#1`, costItem: `${GOLD}#120`, fakeItem: `${GOLD}#0`, maxNum: 99 };
  const dialog = world.open(NoticeBuyDialog, new UIData({ ...costs, buyCallFunc: bought }));
  const colours = ['3', '5'].map(count => {
    type(dialog.buyNum, count);
    return [dialog.totalPrice.text, dialog.totalPrice.color];
  });
  expect(colours).toEqual([
    ['360', '#62E06A'],
    ['600', '#FF7A66'],
  ]);
  world.tap(dialog.buyBtn);
  expect(bought).toHaveBeenCalledWith(5);
});

test('what a box has given comes with the effect of the box', () => {
  const dialog = world.open(GetItemShowAlert, new UIData({ [HAMMER]: 1 }, { showEffectUrl: 'openbox/open_box_2' }));
  expect(dialog.children.some(part => part instanceof NameMovieClip)).toBe(true);
});

test('the offer of the guild closes by itself after twenty seconds', () => {
  const sent = requests(DuplicateModel.ins(), 'send24');
  const dialog = world.open(UnionBossPromptDialog, new UIData(2001));
  expect(dialog.btn_qx.label).toBe('取消(20)');
  world.pass(20_000);
  expect([dialog.btn_qx.label, dialog.disposed]).toEqual(['取消(0)', false]);
  world.pass(1000);
  expect(dialog.disposed).toBe(true);
  world.tap(world.open(UnionBossPromptDialog, new UIData(2001)).btn_tz);
  expect(sent).toEqual([['send24', 2001]]);
});

test('a badly hurt player goes to the healer after five seconds', () => {
  const go = vi.spyOn(gd.map, 'gotoStagePoint').mockReturnValue(undefined as never);
  const dialog = world.open(CureNpcDialog);
  world.pass(4000);
  expect([dialog.txt_time.text, go.mock.calls]).toEqual(['(1)', []]);
  world.pass(2000);
  expect([dialog.disposed, go.mock.calls]).toEqual([true, [[10, 20, 3, { npc: 2103 }]]]);
});

test('the light of the treasure wheel stops on the prize that was won', () => {
  const prizes = (won: number) => Array.from({ length: 12 }, (_, i) => ({ cfgId: HAMMER, count: i, hasTake: i === won }));
  Object.assign(gd.xunbao, { liujinArr: prizes(-1), itemCost: [], isJump: false });
  const dialog = world.open(LjbzDialog);
  gd.xunbao.liujinArr = prizes(8);
  letTell(gd.xunbao, 'prizes');
  world.pass(2000);
  expect(dialog.img_ylq8.visible).toBe(false);
  world.pass(8000);
  const { x, y } = dialog.item8;
  expect([dialog.img_select.x, dialog.img_select.y, dialog.img_ylq8.visible]).toEqual([x - 2, y - 2, true]);
});

test('a treasure wheel with nothing left to win asks for no price any more, also when the bag changes', () => {
  purse(5000);
  const prizes = (hasTake: boolean) => Array.from({ length: 12 }, (_, i) => ({ cfgId: HAMMER, count: i, hasTake }));
  Object.assign(gd.xunbao, { liujinArr: prizes(false), itemCost: [{ itemId: GOLD, count: 10 }], isJump: true });
  const dialog = world.open(LjbzDialog);
  const price = vi.spyOn(dialog, 'addUseConsumption');
  letTell(gd.bag, 'items');
  expect(price).toHaveBeenCalledOnce();
  gd.xunbao.liujinArr = prizes(true);
  letTell(gd.xunbao, 'prizes');
  letTell(gd.bag, 'items');
  expect([dialog.btn_cj.enabled, price.mock.calls.length]).toEqual([false, 1]);
});
