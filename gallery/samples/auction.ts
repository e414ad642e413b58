/*
 * Fills the auction, the stalls, the bag and the player trade with invented goods and registers
 * their windows. trade is the common first step: it answers list requests locally, sets the
 * player's id to 500 and stores the products, records and stalls, and the openers then read their
 * entries back from gd. So trade has to run before gd.paimai is read, as it does in fromBag and
 * bid.
 */
import { auctionHouse, hubPage } from '../../src/core/doors';
import { cm, gd, uim } from '../../src/core/live';
import { letTell } from '../../src/data/letTell';
import { Long } from '../../src/net/Long';
import { BourseModel } from '../../src/net/modules/BourseModel';
import type { PaimaiProduct } from '../../src/shop/auction/terms';
import { bidding, putUpForSale, stallGoods, stallOffer, takeOffSale } from '../../src/shop/doors';
import { DateUtil } from '../../src/util/DateUtil';
import { samples, scenes } from '../game';
import { item } from '../props';

const GOODS = ['流火阔刀', '沧浪法袍', '龙骨', '赤晶', '寒玉戒指', '灵羽', '经验丹', '山君宝箱'];
const BIDDERS = ['', '一剑霜寒', '', '青衫不改', '山中人'];
const HUB = 591;
const long = Long.createLongFromNumber;
/**
 * Whole seconds, not milliseconds; the offsets added to it below are seconds as well.
 */
const now = () => Math.floor(DateUtil.serverNow() / 1000);
const goods = (name: string, at: number) => ({ lid: long(900 + at), itemId: item(name), count: 1 + at * 3 }) as never;

/** Products in all states: new ones, wanted ones, some that the player leads. */
function products(list: number): PaimaiProduct[] {
  return GOODS.map((name, at) => {
    const maxBidderName = BIDDERS[at % BIDDERS.length]!;
    // Id 500 is the one that trade gives the player, so at place 3 the player leads. That product
    // costs 260 × 4 = 1040. Where the name is empty, the price is 0, the list of bidders is empty
    // and the highest bidder is Long.Zero.
    const bidder = long(at % BIDDERS.length === 3 ? 500 : 501);
    return {
      productId: long(at + 1),
      itemBean: goods(name, at),
      joinType: list,
      putOnSecStamp: now() - at * 1000,
      curBiddingPrice: maxBidderName ? 260 * (at + 1) : 0,
      bidderList: maxBidderName ? [bidder] : [],
      maxBidder: maxBidderName ? bidder : Long.Zero,
      maxBidderName,
      maxBidderSid: 12,
      banPrice: 0,
      buyCostItemId: 0,
      bourseSystemCfgId: (at % 4) + 1,
    };
  });
}

function trade(list = 1): void {
  const { paimai } = gd;
  // Requests of types 4, 5 and 10 get no answer. Type 3 is stored as type 3, but its products
  // carry a joinType of 1.
  const answer = (type: number) =>
    type !== 4 && type !== 5 && type !== 10 && paimai.setPaimaiList({ type, productList: products(type === 3 ? 1 : type) });
  Object.assign(BourseModel.ins(), { send1: answer });
  gd.player.uid = long(500);
  gd.serv.openDay = 5;
  paimai.setPaimaiList({ type: 4, productList: products(1).slice(0, 3) });
  paimai.setPaimaiList({ type: list, productList: products(list) });
  // Older entries have higher places: place 3 is priced 1400 and lies 27,000 seconds, or 7.5
  // hours, back.
  const deal = (at: number, logType: number, subType: number) => ({
    logId: long(at),
    logType,
    subType,
    itemId: item(GOODS[at]!),
    count: at + 1,
    price: 350 * (at + 1),
    time: now() - at * 9000,
  });
  paimai.setPaimaiRecordList([deal(0, 1, 2), deal(1, 2, 2), deal(2, 2, 1), deal(3, 2, 3)]);
  paimai.setUnionRecordList(
    GOODS.map((name, at) => ({
      name: '月下听蝉',
      buyCostItemId: 20,
      productItemCfgId: item(name),
      productItemCount: 1,
      dealPrice: 900,
      time: now(),
      type: at % 3,
    })),
  );
  const items = GOODS.map((name, at) => ({ itemBean: goods(name, at), price: long(19 + at * 80) }));
  // The player's own stall holds the first four goods and counts down from 9000 seconds, which is
  // 2.5 hours.
  paimai.updateMyBaiTan({ rid: long(500), name: '青衫不改', items: items.slice(0, 4), countdown: now() + 9000 });
  // One stall has an empty name, and the player's own stall is part of the list too.
  paimai.updateAllBaiTan([
    { rid: long(501), name: '一剑霜寒', items },
    { rid: long(502), name: '', items: items.slice(2, 5) },
    { rid: long(500), name: '青衫不改', items: items.slice(0, 4) },
  ]);
  // The fourth item is the one with business 0; the others have 1.
  const itemList = GOODS.map((name, at) => ({ ...(goods(name, at) as object), gridIndex: at, business: Number(at !== 3) }));
  gd.bag.setBagInfo({ emptyGridCount: 7, maxGridCount: 40, addGridCount: 0, coinList: [], itemList } as never);
}

/** Tab of the window, tab within it, and what they show. */
const PAGES: [side: number, tab: number, name: string][] = [
  [0, 7, 'stalls'],
  [0, 8, 'own stall'],
  [1, 0, 'world'],
  [1, 1, 'guild'],
  [1, 2, 'bids'],
  [1, 3, 'own goods'],
  [1, 4, 'records'],
];
for (const [side, tab, name] of PAGES)
  scenes[`${HUB} auction and ${name}`] = () => {
    // Tab 1 is the guild's auction, which needs products of type 2; the other tabs start with type
    // 1. The data is set before the window opens.
    trade(tab === 1 ? 2 : 1);
    auctionHouse.open(null, side, tab);
    return () => {
      gd.paimai.clearTipstt(); // a guild auction goes on without its window
      uim.hide(HUB);
    };
  };
const bid =
  (at: number, kind: number, list = 1) =>
  () => {
    // Fills paimaiListData, from which the next line picks the product by its place.
    trade(list);
    bidding.open(gd.paimai.paimaiListData![at]!, kind);
  };
scenes['686 bid for a fixed step'] = bid(1, 1);
scenes['686 bid freely'] = bid(3, 1);
samples[686] = bid(0, 2);
/**
 * Refills the state through trade and returns the bag record with its config row attached. As an
 * argument it is evaluated before open is called, so the window finds the data ready.
 */
const fromBag = (at: number) => {
  trade();
  const record = goods(GOODS[at]!, at) as { itemId: number };
  return { ...record, config: cm.item[record.itemId] };
};
Object.assign(samples, {
  540() {
    trade(8);
  },
  571() {
    trade();
    uim.show(571, hubPage.tell(undefined, 1, 3));
  },
  // The costs are 350, 1250 and 2150.
  611() {
    trade();
    gd.paimai.costBackData = [0, 1, 2].map(at => ({ itemId: item(GOODS[at]!), count: 1, costItemId: 20, cost: 350 + at * 900 }));
  },
  615: () => putUpForSale.open(fromBag(2)),
  619() {
    trade();
    takeOffSale.open(gd.paimai.myPutonListData![0]!);
  },
  847: trade,
  3048: () => stallOffer.open(fromBag(5)),
  3049() {
    trade();
    stallGoods.open(gd.paimai.allBaiTanData![0]!);
  },
});

/** Two players in the middle of a trade. */
samples[543] = () => {
  trade();
  // Places are counted after the cut, so both offers start again at lid 900 with a count of 1.
  const offer = (from: number, to: number) => GOODS.slice(from, to).map((name, at) => goods(name, at));
  Object.assign(gd.trade, { tradeTargetUid: long(501), partnerName: '一剑霜寒' });
  gd.bag.tradeItemChange({ rid: long(500), itemList: offer(0, 3) });
  gd.bag.tradeItemChange({ rid: long(501), itemList: offer(3, 8) });
  gd.trade.setStep({ uid: long(501), step: 1 });
};
samples[663] = () => {
  gd.trade.invitations = [{ uid: long(501), name: '一剑霜寒' }];
};
samples[5773] = () => {
  const itemList = GOODS.map((name, at) => ({ itemId: item(name), count: 1, career: at % 4, price: 90 * (at + 1) }));
  // Stores nothing by itself; the goods are told when send22 is called.
  Object.assign(BourseModel.ins(), { send22: () => letTell(gd.paimai, 'blackMarket', { itemList }) });
};
