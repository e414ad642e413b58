import { BigType, Item } from '../../src/config/item';
import { splitNum, splitText } from '../../src/config/split';
import { gain, gainAsIs, pay, stackRecord, take } from './bag';
import type { Character, Stack } from './Character';
import { guildOf } from './guild';
import { post } from './mail';
import type { Moments } from './moments';
import { neighboursOf } from './neighbours';
import type { Player } from './Player';
import { refuse } from './refuse';
import { itemRow } from './rules';
import type { Handlers } from './Session';
import type { World } from './World';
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
const SHELF = 14;
/** So many of his last deals a role finds among the records. */
const DEALS = 50;
/** What neighbours sell on their stalls. */
const STALLS: [name: string, count: number, each: number][][] = [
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
    ['回春丹', 20, 30],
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
  /** What its seller asks for: the first bid, and at once; in a currency of his choice. */
  start?: number;
  ban: number;
  money: number;
  rare: number;
}
interface Deal {
  id: number;
  kind: number;
  end: number;
  goods: Stack;
  price: number;
  time: number;
}
interface Stall {
  named: boolean;
  closesAt: number;
  goods: { stack: Stack; price: number }[];
}
declare module './Character' {
  interface Character {
    /** What the role has up for auction, and what it leads of the house's own. */
    auctions?: Product[];
    deals?: Deal[];
    stall?: Stall;
  }
}

const houses = new WeakMap<Zone, Product[]>();
const seconds = (zone: Zone) => Math.floor(zone.now / 1000);

const offered = (zone: Zone, list: number, seller: number, goods: Stack, rare = 0): Product => ({
  id: goods.lid,
  list,
  seller,
  goods,
  at: seconds(zone),
  rare,
  bid: 0,
  bidder: NOBODY,
  bidders: [],
  ban: 0,
  money: 0,
});

/** All that is up for auction. The zone begins with what its roles kept, and with the house's own goods. */
function productsOf(zone: Zone): Product[] {
  const known = houses.get(zone);
  if (known) return known;
  const products = zone.characters.everybody.flatMap(({ auctions }) => auctions ?? []);
  const offer = (list: number, itemId: number, rare = 0): void => {
    if (products.some(one => one.seller === NOBODY && one.list === list && one.goods.itemId === itemId)) return;
    products.push(offered(zone, list, NOBODY, { lid: zone.characters.number(), itemId, count: 1 }, rare));
  };
  for (const name of STOCK) offer(List.world, zone.content.id('item', name));
  for (const name of GUILD_STOCK) offer(List.guild, zone.content.id('item', name));
  const rare = Object.entries(zone.content.tables.kfpaima ?? {}) as [string, { itemId: number }][];
  for (const [id, { itemId }] of rare) offer(List.allServers, itemId, Number(id));
  houses.set(zone, products);
  return products;
}
/** Goods outlive the zone with their seller, those of the house with whoever has bid for them. */
function keep(zone: Zone): void {
  const products = productsOf(zone);
  for (const character of zone.characters.everybody) {
    const own = products.filter(({ seller, bidder }) => (seller || bidder) === character.id);
    character.auctions = own.length ? own : undefined;
  }
}

/** Stalls that sell. Neighbours fill theirs once they are empty. */
function stallsOf(zone: Zone): [owner: Character, stall: Stall][] {
  for (const [at, shelf] of STALLS.entries()) {
    const neighbour = neighboursOf(zone)[at];
    if (!neighbour || neighbour.stall?.goods.length) continue;
    const goods = shelf.map(([name, count, each]) => ({
      stack: { lid: zone.characters.number(), itemId: zone.content.id('item', name), count },
      price: each * count,
    }));
    neighbour.stall = { named: true, closesAt: Number.MAX_SAFE_INTEGER, goods };
  }
  return zone.characters.everybody.flatMap(one => (one.stall && one.stall.closesAt > seconds(zone) ? [[one, one.stall]] : []));
}

/** Kind, preparation, first price, step, buyout, minutes, protected time, currency, free prices. */
const termsOf = (zone: Zone, { list, goods }: Product): number[] =>
  splitText(itemRow(zone.content, goods.itemId)[Item.auction], '&')
    .map(entry => splitNum(entry))
    .find(([kind]) => kind === list) ?? [];
const moneyOf = (zone: Zone, product: Product) => product.money || termsOf(zone, product)[7]!;
/** The first price: that of the seller, where he sets it. */
const startOf = (zone: Zone, product: Product) => product.start || (termsOf(zone, product)[2] ?? 0);
const buyoutOf = (zone: Zone, product: Product) => product.ban || termsOf(zone, product)[4]!;
const online = (zone: Zone, id: number) => zone.online.find(({ lid }) => lid === id);

const goodsRecord = (goods: Stack) => stackRecord(goods, 0);
function record(zone: Zone, product: Product) {
  const { id: productId, list: joinType, goods, at: putOnSecStamp, bid, bidder, bidders: bidderList, ban, money, rare } = product;
  return {
    productId,
    joinType,
    putOnSecStamp,
    bidderList,
    itemBean: goodsRecord(goods),
    banPrice: ban,
    buyCostItemId: money,
    // The client raises the price of goods for all servers, and of those with free prices, also where nobody has bid.
    curBiddingPrice: bid || (joinType === List.allServers || termsOf(zone, product)[8] === 1 ? startOf(zone, product) : 0),
    maxBidder: bidder,
    maxBidderName: zone.characters.get(bidder)?.name ?? '',
    maxBidderSid: bidder ? 1 : 0,
    bourseSystemCfgId: rare,
  };
}

/** Sends somebody goods as they are: into the bag, or by letter when he isn't here. */
function deliver(zone: Zone, id: number, goods: Stack, why: string): void {
  const player = online(zone, id);
  const character = zone.characters.get(id);
  if (player) gainAsIs(player, goods);
  else if (character) post(zone, character, '拍卖行', why, `${goods.itemId}#${goods.count}`, goods);
}
const deliverMoney = (zone: Zone, id: number, itemId: number, count: number, why: string): void =>
  deliver(zone, id, { lid: 0, itemId, count }, why);

function refund(zone: Zone, product: Product): void {
  if (!product.bidder) return;
  const money = moneyOf(zone, product);
  const { itemId, count } = product.goods;
  deliverMoney(zone, product.bidder, money, product.bid, '你的出价被超过，钱款已退回。');
  online(zone, product.bidder)?.send(131019, { itemId, count, costItemId: money, cost: product.bid });
}

/** Takes a price: what the player himself has bid counts, anybody else gets his bid back. */
function payBid(player: Player, product: Product, price: number): boolean {
  const own = product.bidder === player.lid ? product.bid : 0;
  if (!pay(player, `${moneyOf(player.zone, product)}#${price - own}`, true)) return false;
  if (!own) refund(player.zone, product);
  return true;
}

/** Who has sold something gets the price without the tax, and hears of it. */
function payOut(zone: Zone, seller: number, { itemId }: Stack, money: number, price: number): void {
  const sum = price - Math.max(1, Math.floor(price * TAX));
  const [name, currency] = [itemId, money].map(id => itemRow(zone.content, id)[Item.name]);
  const words = `${name} 已售出，收入${sum}${currency}`;
  deliverMoney(zone, seller, money, sum, words);
  online(zone, seller)?.send(7001, words);
}

/** An auction is over: the goods go to the buyer, the money without the tax to the seller. */
function close(zone: Zone, product: Product, buyer: number, price: number, end: number): void {
  const products = productsOf(zone);
  products.splice(products.indexOf(product), 1);
  keep(zone);
  const { goods, seller } = product;
  const log = (to: number, kind: number) => {
    const character = zone.characters.get(to);
    const deal = { id: zone.characters.number(), kind, end, goods, price, time: seconds(zone) };
    if (character) character.deals = [deal, ...(character.deals ?? [])].slice(0, DEALS);
  };
  deliver(zone, buyer || seller, goods, buyer ? '你拍得的物品。' : '无人出价，物品退回。');
  if (buyer && seller) payOut(zone, seller, goods, moneyOf(zone, product), price);
  if (buyer) log(buyer, 1);
  log(seller, 2);
  for (const player of zone.online) player.send(131003, { type: GONE, productInfo: record(zone, product) });
  const owner = online(zone, seller);
  if (!owner) return;
  sendOwn(owner);
  if (!buyer) owner.send(7001, `${itemRow(zone.content, goods.itemId)[Item.name]} 无人出价，已退回`);
}
function closeOld(zone: Zone): void {
  for (const product of [...productsOf(zone)]) {
    const [, preparation = 0, , , , minutes = 0] = termsOf(zone, product);
    if (product.at + preparation + 60 * minutes >= seconds(zone)) continue;
    // What nobody wanted the house offers again.
    if (product.seller === NOBODY && !product.bidder) product.at = seconds(zone);
    else close(zone, product, product.bidder, product.bid, product.bidder ? 2 : 3);
  }
}

/** Stalls close when their time is over: what is left stays on the shelf. */
function closeStalls(zone: Zone): void {
  for (const { id, stall } of zone.characters.everybody) {
    if (!stall?.closesAt || stall.closesAt > seconds(zone)) continue;
    stall.closesAt = 0;
    const owner = online(zone, id);
    owner?.send(7001, '摆摊时间已到，未售出的物品仍在货架上');
    if (owner) sendStall(owner);
    for (const one of zone.online) sendStalls(one);
  }
}

/** Auctions end by themselves, also when nobody looks. */
const LOOK = 5000;
const lookedAt = new WeakMap<Zone, number>();
function lookAfter({ players: [somebody] }: World, now: number): void {
  if (!somebody || now - (lookedAt.get(somebody.zone) ?? 0) < LOOK) return;
  lookedAt.set(somebody.zone, now);
  closeOld(somebody.zone);
  closeStalls(somebody.zone);
}

/** What somebody sells to his guild is for its members alone. */
const isFor = ({ zone, lid }: Player, { list, seller }: Product): boolean =>
  list !== List.guild || seller === NOBODY || !!guildOf(zone, lid)?.members.some(({ id }) => id === seller);

/** Something that the player can bid for; else he hears why he can't. */
function find(player: Player, id: number): Product | undefined {
  closeOld(player.zone);
  const product = productsOf(player.zone).find(one => one.id === id && isFor(player, one));
  if (product && product.seller !== player.lid) return product;
  refuse(player, product ? '不能竞拍自己的物品' : '该拍品已成交或下架');
  return undefined;
}

function sendOwn(player: Player): void {
  const own = productsOf(player.zone).filter(({ seller }) => seller === player.lid);
  player.send(131002, { type: List.own, productList: own.map(one => record(player.zone, one)) });
}

const stallRecord = ({ id, name }: Character, { named, goods }: Stall) => ({
  rid: id,
  name: named ? name : '',
  items: goods.map(({ stack, price }) => ({ itemBean: goodsRecord(stack), price })),
});
const stallOf = ({ character }: Player): Stall => (character.stall ??= { named: true, closesAt: 0, goods: [] });
function sendStall(player: Player): void {
  const stall = stallOf(player);
  const countdown = stall.closesAt > seconds(player.zone) ? stall.closesAt : 0;
  player.send(332003, { ...stallRecord(player.character, stall), countdown });
}
const sendStalls = (player: Player): void =>
  player.send(
    332002,
    stallsOf(player.zone).map(([owner, stall]) => stallRecord(owner, stall)),
  );
/** A stall has changed: its owner sees it, and so does everybody who looks at it. */
function showStall(owner: Player): void {
  sendStall(owner);
  for (const one of owner.zone.online) sendStalls(one);
}

/** Takes something out of the bag to sell it. */
function fromBag(player: Player, lid: number, count: number): Stack | undefined {
  const stack = player.character.bag.find(one => one.lid === lid);
  if (!stack || count < 1 || count > stack.count || itemRow(player.zone.content, stack.itemId)[Item.bigType] === BigType.currency) return;
  take(player, stack, count);
  return { ...stack, lid: player.zone.characters.number(), cell: undefined, count };
}

const SOLD = '物品已售出或下架';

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
    const products = productsOf(zone);
    if (type === List.own) return sendOwn(player);
    if (type === List.guildRecords) return player.send(131010, []);
    if (type === List.records) {
      const list = (player.character.deals ?? []).map(({ id: logId, kind: logType, end: subType, goods, price, time }) => ({
        itemId: goods.itemId,
        count: goods.count,
        logId,
        logType,
        subType,
        price,
        time,
      }));
      return player.send(131008, list);
    }
    const shown = products.filter(one => (type === List.bids ? one.bidders.includes(lid) : one.list === type && isFor(player, one)));
    player.send(131002, { type, productList: shown.map(one => record(zone, one)) });
  },
  /** Bids. */
  131012(player, [, id, price]: [boolean, number, number]) {
    const { zone, lid } = player;
    const product = find(player, id);
    if (!product) return;
    if (price < startOf(zone, product) || price <= product.bid) return refuse(player, '出价已被超过，请重新出价');
    if (!payBid(player, product, price)) return;
    Object.assign(product, { bid: price, bidder: lid, bidders: [...new Set([...product.bidders, lid])] });
    keep(zone);
    for (const one of zone.online) one.send(131003, { type: 2, productInfo: record(zone, product) });
  },
  /** Buys outright. */
  131013(player, [id]: [number]) {
    const { zone, lid } = player;
    const product = find(player, id);
    if (!product) return;
    const price = buyoutOf(zone, product);
    if (price && payBid(player, product, price)) close(zone, product, lid, price, 1);
  },
  /** Puts something up for auction. */
  131014(player, [lid, count, start, ban, money, list]: [number, number, number, number, number, number]) {
    const { zone } = player;
    if (list === List.guild && !guildOf(zone, player.lid)) return refuse(player, '您还没有行会');
    const goods = fromBag(player, lid, count);
    if (!goods) return;
    const product = offered(zone, list, player.lid, goods);
    if (termsOf(zone, product)[8] === 1) Object.assign(product, { start, ban, money });
    productsOf(zone).push(product);
    keep(zone);
    sendOwn(player);
  },
  /** Takes it back, as long as nobody has bid. */
  131016(player, [id]: [number]) {
    const { zone, lid } = player;
    const products = productsOf(zone);
    const own = products.find(one => one.id === id && one.seller === lid);
    if (!own || own.bidder) return refuse(player, own ? '已有人出价，不能下架' : '该拍品已成交或下架');
    products.splice(products.indexOf(own), 1);
    keep(zone);
    gainAsIs(player, own.goods);
    sendOwn(player);
    for (const one of zone.online) one.send(131003, { type: GONE, productInfo: record(zone, own) });
  },
  332001: (player, [kind]: [number]) => (kind === 1 ? sendStall(player) : sendStalls(player)),
  /** Puts something on the own stall, at a price for each piece. */
  332004(player, [lid, count, price]: [number, number, number]) {
    const { goods } = stallOf(player);
    if (goods.length >= SHELF) return refuse(player, '货架已满');
    const stack = price > 0 && fromBag(player, lid, count);
    if (!stack) return;
    goods.push({ stack, price: price * count });
    showStall(player);
  },
  332005(player, [lid]: [number]) {
    const { goods } = stallOf(player);
    const at = goods.findIndex(({ stack }) => stack.lid === lid);
    if (at < 0) return refuse(player, SOLD);
    const [{ stack }] = goods.splice(at, 1) as [Stall['goods'][number]];
    gainAsIs(player, stack);
    showStall(player);
  },
  /** Opens the stall (1 without a name, 2 with it) or closes it (0). */
  332006(player, [mode]: [number]) {
    Object.assign(stallOf(player), { named: mode === 2, closesAt: mode ? seconds(player.zone) + STALL_HOURS * 3600 : 0 });
    showStall(player);
  },
  /** Buys something from a stall. */
  332007(player, [owner, lid]: [number, number]) {
    const { zone } = player;
    const goods = stallsOf(zone).find(([{ id }]) => id === owner)?.[1].goods;
    const at = goods?.findIndex(({ stack }) => stack.lid === lid) ?? -1;
    if (!goods || at < 0) return refuse(player, goods ? SOLD : '摊主已收摊');
    if (owner === player.lid) return refuse(player, '不能购买自己的物品');
    if (!pay(player, `${CHARM}#${goods[at]!.price}`, true)) return;
    const [{ stack, price }] = goods.splice(at, 1) as [Stall['goods'][number]];
    gainAsIs(player, stack);
    payOut(zone, owner, stack, CHARM, price);
    for (const one of zone.online) sendStalls(one);
    const seller = online(zone, owner);
    if (seller) sendStall(seller);
  },
};

export const auctionMoments: Moments = { passes: lookAfter };
