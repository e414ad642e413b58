import { BigType, Item } from '../../src/config/item';
import { splitNum, splitText } from '../../src/config/split';
import { gain, pay, take } from './bag';
import type { Stack } from './Character';
import { post } from './mail';
import { neighboursOf } from './neighbours';
import type { Player } from './Player';
import { itemRow } from './rules';
import type { Handlers } from './Session';
import type { Zone } from './Zone';

/** Lists of the auction house, by their numbers. */
const List = { world: 1, guild: 2, bids: 3, own: 4, records: 5, allServers: 8, guildRecords: 10 } as const;
const GONE = 1;
const NOBODY = 0;
const CHARM = 2;
const TAX = 0.1;
/** What the house itself offers at the start. */
const STOCK = ['流火阔刀', '流火月杖', '流火长剑', '沧浪战甲', '沧浪法袍', '沧浪道衣', '寒玉戒指', '龙骨', '赤晶', '灵羽', '经验丹'];
const GUILD_STOCK = ['沧浪项链', '山君宝箱', '强化石'];
const STALL_HOURS = 8;
/** What neighbours sell on their stalls. */
const STALLS: [name: string, count: number, price: number][][] = [
  [
    ['强化石', 20, 18],
    ['灯油', 30, 6],
    ['寒玉戒指', 1, 60],
  ],
  [
    ['灵羽', 5, 30],
    ['赤晶', 2, 88],
  ],
  [
    ['金创药', 50, 5],
    ['回春丹', 20, 12],
    ['玄铁长靴', 1, 25],
  ],
];
/** Points of the black market, and the pieces on one of its pages. */
const POINTS = 13;
const ON_PAGE = 8;

interface Product {
  id: number;
  list: number;
  /** NOBODY: the house. */
  seller: number;
  goods: Stack;
  at: number;
  bid: number;
  bidder: number;
  bidders: number[];
  ban: number;
  money: number;
  rare: number;
}
interface Log {
  id: number;
  to: number;
  kind: number;
  end: number;
  goods: Stack;
  price: number;
  time: number;
}
interface Stall {
  owner: number;
  named: boolean;
  closesAt: number;
  goods: { stack: Stack; price: number }[];
}
interface House {
  products: Product[];
  logs: Log[];
  stalls: Map<number, Stall>;
}

const houses = new WeakMap<Zone, House>();
const seconds = (zone: Zone) => Math.floor(zone.now / 1000);

function houseOf(zone: Zone): House {
  const known = houses.get(zone);
  if (known) return known;
  const offer = (list: number, itemId: number, rare = 0): Product => {
    const goods = { lid: zone.characters.number(), itemId, count: 1 };
    return {
      ...{ id: goods.lid, list, seller: NOBODY, goods, at: seconds(zone), rare },
      bid: 0,
      bidder: NOBODY,
      bidders: [],
      ban: 0,
      money: 0,
    };
  };
  const named = (list: number) => (name: string) => offer(list, zone.content.id('item', name));
  const rare = Object.entries(zone.content.tables.kfpaima ?? {}) as [string, { itemId: number }][];
  const products = [
    ...STOCK.map(named(List.world)),
    ...GUILD_STOCK.map(named(List.guild)),
    ...rare.map(([id, { itemId }]) => offer(List.allServers, itemId, Number(id))),
  ];
  const stalls = neighboursOf(zone).flatMap(({ id: owner }, at): [number, Stall][] => {
    const goods = (STALLS[at] ?? []).map(([name, count, price]) => ({
      stack: { lid: zone.characters.number(), itemId: zone.content.id('item', name), count },
      price,
    }));
    return goods.length ? [[owner, { owner, named: true, closesAt: Number.MAX_SAFE_INTEGER, goods }]] : [];
  });
  const house: House = { products, logs: [], stalls: new Map(stalls) };
  houses.set(zone, house);
  return house;
}

/** Kind, preparation, first price, step, buyout, minutes, protected time, currency, free prices. */
const termsOf = (zone: Zone, { list, goods }: Product): number[] =>
  splitText(itemRow(zone.content, goods.itemId)[Item.auction], '&')
    .map(entry => splitNum(entry))
    .find(([kind]) => kind === list) ?? [];
const moneyOf = (zone: Zone, product: Product) => product.money || termsOf(zone, product)[7]!;
const buyoutOf = (zone: Zone, product: Product) => product.ban || termsOf(zone, product)[4]!;
const online = (zone: Zone, id: number) => zone.online.find(({ lid }) => lid === id);

const goodsRecord = ({ lid, itemId, count }: Stack) => ({ lid, itemId, count });
function record(zone: Zone, product: Product) {
  const { id: productId, list: joinType, goods, at: putOnSecStamp, bid, bidder, bidders: bidderList, ban, money, rare } = product;
  return {
    ...{ productId, joinType, putOnSecStamp, bidderList, itemBean: goodsRecord(goods), banPrice: ban, buyCostItemId: money },
    // The client raises the price of goods for all servers by a step, also where nobody has bid.
    ...{
      curBiddingPrice: bid || (joinType === List.allServers ? termsOf(zone, product)[2] : 0),
      maxBidder: bidder,
      maxBidderName: zone.characters.get(bidder)?.name ?? '',
      maxBidderSid: bidder ? 1 : 0,
    },
    bourseSystemCfgId: rare,
  };
}

/** Sends somebody goods or money: into the bag, or by letter when he isn't here. */
function deliver(zone: Zone, id: number, itemId: number, count: number, why: string): void {
  const player = online(zone, id);
  const character = zone.characters.get(id);
  if (player) gain(player, itemId, count);
  else if (character) post(zone, character, '拍卖行', why, `${itemId}#${count}`);
}
function refund(zone: Zone, product: Product): void {
  if (!product.bidder) return;
  const money = moneyOf(zone, product);
  const { itemId, count } = product.goods;
  deliver(zone, product.bidder, money, product.bid, '你的出价被超过，钱款已退回。');
  online(zone, product.bidder)?.send(131019, { itemId, count, costItemId: money, cost: product.bid });
}

/** Who has sold something gets the price without the tax, and hears of it. */
function payOut(zone: Zone, seller: number, { itemId }: Stack, money: number, price: number): void {
  const sum = price - Math.max(1, Math.floor(price * TAX));
  const [name, currency] = [itemId, money].map(id => itemRow(zone.content, id)[Item.name]);
  const words = `${name} 已售出，收入${sum}${currency}`;
  deliver(zone, seller, money, sum, words);
  online(zone, seller)?.send(7001, words);
}

/** An auction is over: the goods go to the buyer, the money without the tax to the seller. */
function close(zone: Zone, product: Product, buyer: number, price: number, end: number): void {
  const house = houseOf(zone);
  house.products.splice(house.products.indexOf(product), 1);
  const { goods, seller } = product;
  const log = (to: number, kind: number) =>
    to && house.logs.unshift({ id: zone.characters.number(), to, kind, end, goods, price, time: seconds(zone) });
  deliver(zone, buyer || seller, goods.itemId, goods.count, buyer ? '你拍得的物品。' : '无人出价，物品退回。');
  if (buyer && seller) payOut(zone, seller, goods, moneyOf(zone, product), price);
  if (buyer) log(buyer, 1);
  log(seller, 2);
  for (const player of zone.online) player.send(131003, { type: GONE, productInfo: record(zone, product) });
}
function closeOld(zone: Zone): void {
  for (const product of [...houseOf(zone).products]) {
    const [, preparation = 0, , , , minutes = 0] = termsOf(zone, product);
    if (product.at + preparation + 60 * minutes >= seconds(zone)) continue;
    // What nobody wanted the house offers again.
    if (product.seller === NOBODY && !product.bidder) product.at = seconds(zone);
    else close(zone, product, product.bidder, product.bid, product.bidder ? 2 : 3);
  }
}
const find = (player: Player, id: number) => houseOf(player.zone).products.find(one => one.id === id && one.seller !== player.lid);

function sendOwn(player: Player): void {
  const own = houseOf(player.zone).products.filter(({ seller }) => seller === player.lid);
  player.send(131002, { type: List.own, productList: own.map(one => record(player.zone, one)) });
}

const stallRecord = (zone: Zone, { owner, named, goods }: Stall) => ({
  ...{ rid: owner, name: named ? zone.characters.get(owner)!.name : '' },
  items: goods.map(({ stack, price }) => ({ itemBean: goodsRecord(stack), price })),
});
function stallOf({ zone, lid: owner }: Player): Stall {
  const { stalls } = houseOf(zone);
  if (!stalls.has(owner)) stalls.set(owner, { owner, named: true, closesAt: 0, goods: [] });
  return stalls.get(owner)!;
}
function sendStall(player: Player): void {
  const stall = stallOf(player);
  player.send(332003, { ...stallRecord(player.zone, stall), countdown: stall.closesAt });
}
function sendStalls(player: Player): void {
  const open = [...houseOf(player.zone).stalls.values()].filter(({ closesAt }) => closesAt > seconds(player.zone));
  player.send(
    332002,
    open.map(stall => stallRecord(player.zone, stall)),
  );
}

/** Takes something out of the bag to sell it. */
function fromBag(player: Player, lid: number, count: number): Stack | undefined {
  const stack = player.character.bag.find(one => one.lid === lid);
  if (!stack || count < 1 || count > stack.count || itemRow(player.zone.content, stack.itemId)[Item.bigType] === BigType.currency) return;
  take(player, stack, count);
  return { ...stack, lid: player.zone.characters.number(), count };
}

/** A page of the black market: worn pieces that fit the filters, for points. */
function blackMarket({ zone }: Player, family: number, page: number, career: number) {
  const rows = Object.values(zone.content.tables.item!) as Record<number, number>[];
  const fits = rows.filter(row => row[Item.slot] && row[Item.quality]! >= 2 + family && (!career || row[Item.career] === career));
  const pieces = fits.slice((page - 1) * ON_PAGE, page * ON_PAGE);
  return pieces.map(row => ({ itemId: row[Item.id]!, count: 1, career: row[Item.career] ?? 0, price: 50 * 2 ** row[Item.quality]! }));
}

export const tradeHandlers: Handlers = {
  131022: (player, [family, page, career]: [number, number, number]) =>
    player.send(131023, { itemList: blackMarket(player, family, page, career) }),
  /** Buys what stands at a place of a page. */
  131026(player, [family, page, career, , at]: [number, number, number, number, number]) {
    const piece = blackMarket(player, family, page, career)[at];
    if (piece && pay(player, `${POINTS}#${piece.price}`)) gain(player, piece.itemId, 1);
  },
  /** A list of the auction house. */
  131001(player, [type]: [number]) {
    const { zone, lid } = player;
    closeOld(zone);
    const { products, logs } = houseOf(zone);
    if (type === List.own) return sendOwn(player);
    if (type === List.guildRecords) return player.send(131010, []);
    if (type === List.records) {
      const own = logs.filter(({ to }) => to === lid);
      const list = own.map(({ id: logId, kind: logType, end: subType, goods, price, time }) => ({
        ...goodsRecord(goods),
        logId,
        logType,
        subType,
        price,
        time,
      }));
      return player.send(131008, list);
    }
    const shown = products.filter(one => (type === List.bids ? one.bidders.includes(lid) : one.list === type));
    player.send(131002, { type, productList: shown.map(one => record(zone, one)) });
  },
  /** Bids. Who is outbid gets the money back. */
  131012(player, [, id, price]: [boolean, number, number]) {
    const { zone, lid } = player;
    const product = find(player, id);
    const [, , start = 0] = product ? termsOf(zone, product) : [];
    if (!product || price < start || price <= product.bid || !pay(player, `${moneyOf(zone, product)}#${price}`)) return;
    refund(zone, product);
    Object.assign(product, { bid: price, bidder: lid, bidders: [...new Set([...product.bidders, lid])] });
    for (const one of zone.online) one.send(131003, { type: 2, productInfo: record(zone, product) });
  },
  /** Buys outright; the own bid counts. */
  131013(player, [id]: [number]) {
    const { zone, lid } = player;
    const product = find(player, id);
    if (!product) return;
    const price = buyoutOf(zone, product);
    const own = product.bidder === lid ? product.bid : 0;
    if (!price || !pay(player, `${moneyOf(zone, product)}#${price - own}`)) return;
    if (!own) refund(zone, product);
    close(zone, product, lid, price, 1);
  },
  /** Puts something up for auction. */
  131014(player, [lid, count, , ban, money, list]: [number, number, number, number, number, number]) {
    const { zone } = player;
    const goods = fromBag(player, lid, count);
    if (!goods) return;
    const product: Product = {
      ...{ id: goods.lid, list, seller: player.lid, goods, at: seconds(zone), rare: 0 },
      bid: 0,
      bidder: NOBODY,
      bidders: [],
      ban: 0,
      money: 0,
    };
    if (termsOf(zone, product)[8] === 1) Object.assign(product, { ban, money });
    houseOf(zone).products.push(product);
    sendOwn(player);
  },
  /** Takes it back, as long as nobody has bid. */
  131016(player, [id]: [number]) {
    const { products } = houseOf(player.zone);
    const own = products.find(one => one.id === id && one.seller === player.lid && !one.bidder);
    if (!own) return;
    products.splice(products.indexOf(own), 1);
    gain(player, own.goods.itemId, own.goods.count);
    sendOwn(player);
  },
  332001: (player, [kind]: [number]) => (kind === 1 ? sendStall(player) : sendStalls(player)),
  /** Puts something on the own stall. */
  332004(player, [lid, count, price]: [number, number, number]) {
    const stack = stallOf(player).goods.length < 14 && price > 0 && fromBag(player, lid, count);
    if (!stack) return;
    stallOf(player).goods.push({ stack, price });
    sendStall(player);
  },
  332005(player, [lid]: [number]) {
    const { goods } = stallOf(player);
    const at = goods.findIndex(({ stack }) => stack.lid === lid);
    if (at < 0) return;
    const [{ stack }] = goods.splice(at, 1) as [Stall['goods'][number]];
    gain(player, stack.itemId, stack.count);
    sendStall(player);
  },
  /** Opens the stall (1 without a name, 2 with it) or closes it (0). */
  332006(player, [mode]: [number]) {
    Object.assign(stallOf(player), { named: mode === 2, closesAt: mode ? seconds(player.zone) + STALL_HOURS * 3600 : 0 });
    sendStall(player);
  },
  /** Buys something from a stall. */
  332007(player, [owner, lid]: [number, number]) {
    const stall = houseOf(player.zone).stalls.get(owner);
    const at = stall?.goods.findIndex(({ stack }) => stack.lid === lid) ?? -1;
    if (!stall || at < 0 || owner === player.lid || !pay(player, `${CHARM}#${stall.goods[at]!.price}`)) return;
    const [{ stack, price }] = stall.goods.splice(at, 1) as [Stall['goods'][number]];
    gain(player, stack.itemId, stack.count);
    payOut(player.zone, owner, stack, CHARM, price);
    for (const one of player.zone.online) sendStalls(one);
    const seller = online(player.zone, owner);
    if (seller) sendStall(seller);
  },
};
