import { afterAll, afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import type { Cm } from '../../config/cm';
import type { StoreRow } from '../../config/rows';
import { Answer } from '../../core/Answer';
import type { CallBack3 } from '../../core/callbacks';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { alerts, cm, gd, goLive } from '../../core/live';
import type { Gd } from '../../data/gd';
import { StoreModel } from '../../net/modules/StoreModel';
import { StoreData } from './StoreData';

const before = { cm, gd, alerts };
let store: StoreData;
let asked: { id: number; values: unknown[]; answer: CallBack3 }[];
let bought: MockInstance;

const row = (id: number, more: Partial<StoreRow> = {}): StoreRow => ({ id, sellId: 3, itemId: 5, price: 30, moneyType: 20, ...more });
const record = (storeId: number, more = {}) => ({ storeId, dayBuyNum: 0, weekBuyNum: 0, ...more }) as never;

beforeEach(() => {
  store = new StoreData();
  asked = [];
  bought = vi.spyOn(StoreModel.ins(), 'send1').mockReturnValue(undefined);
  const rows = [row(1), row(2, { singleLimit: '4#3' }), row(3, { sellId: 4 }), row(4, { sellId: 4 }), row(5, { sellId: 8 })];
  goLive({
    cm: { store: Object.fromEntries(rows.map(one => [one.id, one])), item: { 20: { 2: '银两' } }, conditions: {} } as unknown as Cm,
    gd: { store, player: { career: 2 }, angler: { checkUnionAngler: () => store.sendNotif(0, 'red dot') } } as unknown as Gd,
    alerts: {
      showAlertById: (id: number, answer: CallBack3, values: unknown[]) => void asked.push({ id, values, answer }),
    } as unknown as typeof alerts,
  });
});
afterEach(() => bought.mockRestore());
afterAll(() => goLive(before));

test.each([
  ['a week', '4#3', { weekBuyNum: 3, dayBuyNum: 1 }, 0],
  ['a day with prices of its own', '5#5#100#90', { dayBuyNum: 2, lifeBuyNum: 9 }, 3],
  ['a month', '6#10', { monthBuyNum: 4 }, 6],
  ['a life', '2#1', { lifeBuyNum: 1, dayBuyNum: 0 }, 0],
  ['nothing', undefined, {}, -1],
])('a limit for %s', (_, singleLimit, counts, left) => {
  expect(store.getLimitCount(row(9, { singleLimit }))).toBe(singleLimit ? Number(singleLimit.split('#')[1]) : -1);
  store.changeStore(record(9, counts));
  expect(store.getLimitCount(row(9, { singleLimit }))).toBe(left);
  expect(store.getLimitCount(row(311, { singleLimit }))).toBe(-1);
});

test('each purchase of the day has its price, and the last one stays', () => {
  const prices = [0, 1, 2, 7].map(dayBuyNum => {
    store.changeStore(record(9, { dayBuyNum }));
    return store.getStoreItemPrice(row(9, { price: '10#20#50' }));
  });
  expect(prices).toEqual([10, 20, 50, 50]);
  expect([store.getStoreItemPrice(row(9)), store.getStoreItemPrice(undefined)]).toEqual([30, 0]);
});

test('the mystery store offers what the zone names, the others all of their rows', () => {
  const send = (storeClassId: number, storeInfo: unknown[]) =>
    store.updateStore({ state: 0, nextFreshTime: 77, storeClassId, storeInfo: storeInfo as never });
  send(3, [null, record(2, { weekBuyNum: 3 })]);
  send(4, [record(4, { buyState: 1 })]);
  expect(store.getStroeListById(3).map(({ id, limitState }) => [id, limitState])).toEqual([
    [1, 1],
    [2, 0],
  ]);
  expect(store.getStroeListById(4)).toMatchObject([{ id: 4, buyState: 1 }]);
  expect(store.getStroeListById(5)).toEqual([]);
});

test('after a purchase the red dots look first, then the windows', () => {
  const heard: unknown[] = [];
  store.addObserver({ update: (id: number, data: unknown) => void heard.push([id, data]) });
  store.changeStore(record(5));
  expect(heard).toEqual([
    [0, 'red dot'],
    ['row', 5],
    ['privileges', undefined],
  ]);
});

test('asks before buying what wants it, until the player ticks the box', () => {
  const dear = row(1, { price: '10#20', remind: 1 });
  store.changeStore(record(1, { dayBuyNum: 1 }));
  store.commonBuy(dear, 3);
  store.storeBargain[1] = 7;
  store.commonBuy(dear, 3);
  store.commonBuy(row(2, { price: '19', remind: 1, singleLimit: '5#3#70' }), 1); // 70 % for the first of the day
  expect(asked.map(({ id, values }) => [id, ...values])).toEqual([
    [87, '60', '银两'],
    [87, '21', '银两'],
    [87, '13.3', '银两'],
  ]);
  asked[0]!.answer.exec(Answer.CANCEL);
  expect(bought).not.toHaveBeenCalled();
  asked[0]!.answer.exec(Answer.AGREE_SELECT);
  store.commonBuy(dear, 2);
  store.commonBuy(dear, 0);
  expect(bought.mock.calls).toEqual([
    [1, 3, 0],
    [1, 2, 0],
  ]);
});

test('merchants have a question of their own: silenced there, it still comes in the shop', () => {
  const dear = row(1, { remind: 1 });
  store.commonBuy(dear, 1, 'npcstoreBuyShowAlert');
  asked[0]!.answer.exec(Answer.AGREE_SELECT);
  store.commonBuy(dear, 1, 'npcstoreBuyShowAlert');
  store.commonBuy(dear, 1);
  expect([asked.length, bought.mock.calls.length]).toEqual([2, 2]);
});

test('a merchant whose row names two stores sells the first, and the console says so', () => {
  const told = vi.spyOn(console, 'error').mockReturnValue();
  const sold = [31, '31#32', ''].map(param => store.ofNpc({ id: 42, name: '货郎', param }));
  expect([sold, told.mock.calls]).toEqual([[31, 31, 0], [[expect.stringContaining('npc 42 has the param 31#32')]]]);
});

test('a gift asks in the words of the career', () => {
  store.GiftsBuy(row(1, { remind: 1, announce: '6039', showText: '刀#杖#剑' }), 1);
  store.GiftsBuy(row(1, { remind: 1 }), 1);
  expect(asked.map(({ id, values }) => [id, ...values])).toEqual([
    [212, '30', '杖'],
    [213, '30'],
  ]);
});

test('who offers a row hears what is left of it today', () => {
  const heard = vi.fn();
  const listener = { centerEventHandler: heard };
  GameEventCenter.addListener(GameEvent.STORE_ROW_LEFT, listener);
  const left = { storeId: 1025, maxCount: 4, dayCount: 1 };
  store.changeStore2(left);
  GameEventCenter.removeListener(GameEvent.STORE_ROW_LEFT, listener);
  expect(heard).toHaveBeenCalledWith(5, left);
  expect(store.getLimitCount(row(1025, { singleLimit: '1#0' }))).toBe(4);
});
