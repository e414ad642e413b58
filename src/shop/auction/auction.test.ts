import { afterEach, beforeEach, describe, expect, it, test } from 'vitest';
import { fromZone } from '../../control/fromZone';
import { Answer } from '../../core/Answer';
import type { CallBack3 } from '../../core/callbacks';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { heard, requests } from '../../data/testGame';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { BourseModel } from '../../net/modules/BourseModel';
import { StallModel } from '../../net/modules/StallModel';
import { testWindows } from '../../ui/testWindows';
import '../../game/features';
import { PaimaiBaiTanListAlert } from '../stalls/PaimaiAllBaiTanPop';
import { BlackMarketPanel } from './BlackMarketPanel';
import { settleCount, settlePrice } from './goods';
import { offeredToday } from './KFPaimaiPop';
import type { PaimaiWorldRender } from './ListingRow';
import { PaimaiWorldPop, sorted } from './listings';
import { PaimaiJingPaiAlert } from './PaimaiJingPaiAlert';
import { PaimaiPutOnAlert2 } from './PaimaiPutOnAlert2';
import { type PaimaiProduct, phaseOf } from './terms';

const [WORLD, UNION, OWN] = [1, 2, 4];
const [FIXED, FREE] = [5, 6];
const CHARM = 2;
// Kind, preparation, first price, step, buyout, minutes, protected seconds, currency, free prices.
const item = {
  [CHARM]: { 0: CHARM, 1: 1, 2: '灵符' },
  [FIXED]: { 0: FIXED, 2: '戒指', 51: '1#60#100#10#900#10#120#2#0&2#0#100#10#900#10#120#2#0' },
  [FREE]: { 0: FREE, 2: '宝箱', 51: '1#0#40#0#0#10#120#2#1' },
};
const long = Long.createLongFromNumber;
const ME = 500;

let world: ReturnType<typeof testWindows>;
let sent: unknown[][];
beforeEach(() => {
  world = testWindows({
    item,
    kfpaima: { 1: { startday: 1, overday: 5 }, 2: { startday: 6, overday: 9 }, 3: { startday: 5, overday: 5 } },
  });
  Object.assign(gd.bag, { getCount: () => 850, getMohunId: () => 0 });
  gd.player.uid = long(ME);
  gd.serv.servertime = 1_000_000 - clock.now;
  sent = requests(BourseModel.ins(), 'send12', 'send13');
});
afterEach(() => {
  gd.paimai.clearTipstt();
  world.close();
});

const product = (id: number, more: Partial<PaimaiProduct> = {}): PaimaiProduct => ({
  productId: long(id),
  itemBean: { itemId: FIXED, count: 1 } as never,
  joinType: WORLD!,
  putOnSecStamp: 1000,
  curBiddingPrice: 0,
  bidderList: [],
  maxBidder: long(0),
  maxBidderName: '',
  maxBidderSid: 0,
  banPrice: 0,
  buyCostItemId: 0,
  bourseSystemCfgId: 0,
  ...more,
});
const list = (type: number, ...productList: PaimaiProduct[]) => gd.paimai.setPaimaiList({ type, productList });
const ids = (products: readonly PaimaiProduct[] = []) => products.map(({ productId }) => productId.toNumber());

describe('the lists', () => {
  it('keep the own goods apart, and mark what the player has bid on', () => {
    list(WORLD!, product(1, { bidderList: [long(7), long(ME)] }), product(2));
    list(OWN!, product(3));
    expect(gd.paimai.paimaiListData?.map(({ hasjoin }) => hasjoin)).toEqual([true, false]);
    expect(gd.paimai.myPutonListData?.map(({ type, info }) => [type, info.productId.toNumber()])).toEqual([[2, 3]]);
  });

  it('change by one product; one that nobody has only asks for a new picture', () => {
    const told = heard(gd.paimai);
    gd.paimai.updateSingleData({ type: 2, productInfo: product(1) });
    expect(told).toEqual([]);
    list(WORLD!, product(1), product(2));
    gd.paimai.updateSingleData({ type: 1, productInfo: product(1) });
    gd.paimai.updateSingleData({ type: 2, productInfo: product(2, { curBiddingPrice: 110, bidderList: [long(ME)] }) });
    gd.paimai.updateSingleData({ type: 1, productInfo: product(9) });
    expect([ids(gd.paimai.paimaiListData), gd.paimai.paimaiListData?.[0]?.hasjoin, told.length]).toEqual([[2], true, 4]);
  });

  it('are sorted both ways, but of equals the one that ends first leads', () => {
    const products = [
      product(1, { curBiddingPrice: 5, putOnSecStamp: 30 }),
      product(2, { curBiddingPrice: 5, putOnSecStamp: 20 }),
      product(3),
    ];
    expect([1, -1].map(sign => ids(sorted(products, 'now', sign)))).toEqual([
      [3, 2, 1],
      [2, 1, 3],
    ]);
  });

  it('of all servers hold what is offered today, first what the player has bid on', () => {
    gd.serv.openDay = 5;
    const offers = [3, 1, 2, 0].map((bourseSystemCfgId, at) => product(at, { bourseSystemCfgId, hasjoin: bourseSystemCfgId === 3 }));
    expect(offeredToday(offers).map(({ bourseSystemCfgId }) => bourseSystemCfgId)).toEqual([3, 1]);
  });
});

it('shows a thousand offers below a finger, and a bid of somebody else changes its row alone', () => {
  requests(BourseModel.ins(), 'send1');
  const page = world.open(PaimaiWorldPop);
  list(WORLD!, ...Array.from({ length: 1000 }, (_, at) => product(at + 1)));
  world.pass();
  const { touches } = world.stage;
  const { x, y } = page.scro_list.localToGlobal(200, 300);
  touches.begin(1, x, y);
  for (let way = 50; way <= 250; way += 50) {
    touches.move(1, x, y - way);
    world.pass(16);
  }
  touches.end(1, x, y - 250);
  world.pass(2000);

  const seen = () => (page.list.cells as readonly PaimaiWorldRender[]).map(cell => [cell.itemIndex, cell.y, cell.data.curBiddingPrice]);
  const [place, before, cells] = [page.scro_list.scrollV, seen(), [...page.list.cells]];
  const [at, top] = before[3]!;
  fromZone(131003, { type: 2, productInfo: product(at! + 1, { curBiddingPrice: 120, maxBidderName: '小满' }) });
  world.pass();
  expect([place > 200, cells.length < 20, page.scro_list.scrollV]).toEqual([true, true, place]);
  expect(seen()).toEqual(before.with(3, [at!, top!, 120]));
  expect(page.list.cells.every((cell, i) => cell === cells[i])).toBe(true);
});

test.each([
  [1, 'preparation'],
  [59, 'preparation'],
  [61, 'bidding'],
  [60 + 600 - 120, 'protected'],
  [661, 'over'],
])('%i seconds after the start an auction is in %s', (passed, phase) => {
  expect(phaseOf(product(1, { putOnSecStamp: 1000 - passed })).phase).toBe(phase);
});

it('tells the last minutes of a guild auction once, and again in the next one', () => {
  const begun = (left: number) =>
    product(1, { joinType: UNION!, putOnSecStamp: Math.floor(gd.serv.servertime / 1000 + clock.now / 1000) - 600 + left });
  const told = () => world.questions.splice(0).map(question => question[3]);
  list(UNION!, begun(100));
  list(UNION!, begun(100));
  clock.advance(3000);
  expect(told()).toEqual([['最后7'], ['最后3']]);
  clock.advance(100_000);
  list(UNION!, begun(400));
  clock.advance(5000);
  expect(told()).toEqual([['最后7']]);
});

describe('a bid', () => {
  const open = (one: PaimaiProduct, kind: number) => world.open(PaimaiJingPaiAlert, new UIData(one, kind));
  const [BID, BUY] = [1, 2];
  test.each([
    ['begins with the first price', {}, BID, ['send12', false, long(1), 100]],
    ['adds a step', { curBiddingPrice: 200, bidderList: [long(7)] }, BID, ['send12', false, long(1), 210]],
    ['that the player leads counts when he buys outright', { curBiddingPrice: 200, maxBidder: long(ME) }, BUY, ['send13', long(1), 1]],
  ])('%s', (_, more, kind, request) => {
    const page = open(product(1, more), kind!);
    world.tap(page.btn_ok);
    expect([sent, world.notices]).toEqual([[request], []]);
  });

  it('of any height begins with the price of the list, then above the last one, and ends with the time', () => {
    const shown = (more: Partial<PaimaiProduct>) => {
      const page = open(product(1, { itemBean: { itemId: FREE } as never, ...more }), BID!);
      return [page.txt_free.text, page.txt_bid.text, page.btn_ok.enabled];
    };
    expect([shown({}), shown({ curBiddingPrice: 70, bidderList: [long(7)] }), shown({ putOnSecStamp: 1 })]).toEqual([
      ['40', '40', true],
      ['70', '71', true],
      ['40', '40', false],
    ]);
  });

  it('that the purse does not cover is not sent', () => {
    world.tap(open(product(1), BUY!).btn_ok);
    expect([sent, world.notices]).toEqual([[], [['err', '灵符不足']]]);
  });

  it('of any height asks first when it reaches the price for an outright sale', () => {
    const free = product(1, { itemBean: { itemId: FREE } as never, curBiddingPrice: 50, banPrice: 5000 });
    const type = (bid: string) => {
      const page = open(free, BID!);
      page.txt_bid.text = bid;
      world.tap(page.btn_ok);
    };
    type('49');
    expect([sent, world.notices]).toEqual([[], [['err', '出价金额必须大于当前竞价']]]);
    type('4999');
    type('5000');
    (world.questions.at(-1)![2] as CallBack3).exec(Answer.AGREE);
    expect(sent).toEqual([
      ['send12', false, long(1), 4999],
      ['send13', long(1), 1],
    ]);
  });

  it('that was asked about is not sent once the auction is over', () => {
    const page = open(product(1, { itemBean: { itemId: FREE } as never, banPrice: 5000 }), BID!);
    page.txt_bid.text = '5000';
    world.tap(page.btn_ok);
    clock.advance(700_000);
    (world.questions.at(-1)![2] as CallBack3).exec(Answer.AGREE);
    expect([sent, world.notices]).toEqual([[], [['err', '竞拍已结束，出价未送出']]]);
  });

  it('follows what others bid, once it was read, and ends with the auction', () => {
    const page = open(product(1, { curBiddingPrice: 200, bidderList: [long(7)] }), BID!);
    list(WORLD!, product(1), product(2));
    const tell = (type: number, id = 1) =>
      gd.paimai.updateSingleData({ type, productInfo: product(id, { curBiddingPrice: 300, bidderList: [long(8)] }) });
    tell(1, 2);
    tell(2);
    world.pass(600);
    tell(2);
    world.pass(600);
    world.tap(page.btn_ok);
    expect([page.totalPrice, sent]).toEqual([310, []]);
    page.show(new UIData(product(3), BID)); // the window turns to another listing
    const other = page.totalPrice;
    tell(1, 3);
    expect([other, page.disposed, world.notices]).toEqual([100, true, [['err', '该拍品已成交或下架']]]);
  });
});

test.each([
  ['5', '19', '最小必须为19'],
  ['19', '19'],
  ['250', '299', '除首位外其他位数必须为9'],
  ['123456789', '99999999'],
  ['abc', '0', '请输入数字！'],
])('a price of %s becomes %s', (typed, text, why?: string) => {
  const field = { text: typed };
  settlePrice(field, 19, '最小必须为19');
  expect([field.text, world.notices]).toEqual([text, why ? [['err', why]] : []]);
});

it('nothing is sold outright for less than bidding begins with', () => {
  const offered = requests(BourseModel.ins(), 'send14');
  const window = world.open(PaimaiPutOnAlert2, new UIData({ lid: long(1), itemId: FREE, count: 1 }));
  window.txt_start.text = '9999';
  world.tap(window.btn_ok);
  expect([offered, world.notices]).toEqual([[], [['err', '一口价不能低于起拍价']]]);
  window.txt_once.text = '19999';
  world.tap(window.btn_ok);
  expect(offered.map(([, , , ...prices]) => prices)).toEqual([[9999, 19999, CHARM, WORLD]]);
});

it('a stall sells nothing that has just come under the finger', () => {
  const bought = requests(StallModel.ins(), 'send7');
  const stall = (...lids: number[]) => ({
    rid: long(7),
    name: '',
    items: lids.map(lid => ({ itemBean: { lid: long(lid), itemId: FIXED, count: 1 } as never, price: long(lid) })),
  });
  const window = world.open(PaimaiBaiTanListAlert, new UIData(stall(1, 2)));
  const buy = () => world.tap((window.list.cells[0] as unknown as { btn_buy: never }).btn_buy);
  fromZone(332002, [stall(2)]);
  buy();
  expect(bought).toEqual([]);
  world.pass(500);
  buy();
  expect(bought.map(([, , lid]) => Number(lid))).toEqual([2]);
});

it('nobody sells more than he has', () => {
  const field = { text: '7' };
  expect([settleCount(field, 5), field.text]).toEqual([5, '5']);
});

test('who turns pages quickly sees and buys only what is on the last one', () => {
  const sent = requests(BourseModel.ins(), 'send22', 'send26');
  const page = world.open(BlackMarketPanel);
  const answer = (price: number) => fromZone(131023, { itemList: [{ itemId: 7, count: 1, career: 0, price }] });
  const prices = () => page.list.data.items.map(({ dat }) => dat.price);
  answer(1);
  for (const _ of [2, 3]) world.tap(page.btn_right);
  answer(2);
  const between = [prices(), page.list.touchChildren];
  answer(3);
  expect([between, prices(), page.list.touchChildren]).toEqual([[[1], false], [3], true]);
  expect(sent.at(-1)).toEqual(['send22', 1, 3, 0, 0]);
  world.tap(page.btn_right); // never answered
  world.pass(3000);
  world.tap(page.btn_left);
  answer(4);
  expect([prices(), page.list.touchChildren]).toEqual([[4], true]);
});
