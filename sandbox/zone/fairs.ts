import { splitCosts, splitNum, splitText } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { counted, deedsOf } from './activity';
import { gain, pay } from './bag';
import { type Activity, activityOf, type Boards, boardOf, seconds, tellBoard } from './boards';
import type { Player } from './Player';
import { countDraws, gainsOf, inBox, table } from './prizes';
import { refuse } from './refuse';
import type { Handlers } from './Session';

/** Goods that are put into a cart, "price" of a kind of money. */
interface Goods {
  id: number;
  itemId: string;
  moneyType: number;
  price: number;
  limit: number;
}
/** Goods of the secret shelf. */
interface Offer {
  id: number;
  activityid: number;
  goods: string;
  price: string;
  singleLimit: string;
}
/** A piece that is lent for money, for items or for a goal. */
interface Loan {
  index: number;
  itemId: string;
  recharge?: number;
  price?: string;
  goalsid?: number;
}

const Kind = { recycled: 50, carefree: 2001, loans: 2003, cart: 144, shelf: 19_995, daily: 30_010, privilege: 641 } as const;
const ON_SHELF = 8;

const give = (player: Player, items: string | undefined, times = 1): void => {
  for (const { itemId, count } of gainsOf(items)) gain(player, itemId, count * times);
};
const times = (price: string, count: number): string =>
  splitCosts(price)
    .map(([itemId, each]) => `${itemId}#${each * count}`)
    .join('&');
const ofKind = (player: Player, kind: number): number =>
  (Object.values(player.zone.content.tables.activitys) as Activity[]).find(({ showType }) => showType === kind)?.id ?? 0;

const offers = (player: Player) => player.zone.content.tables.mysterious as Record<number, Offer>;
/** How long a shelf stands, and what a new one costs before. */
function renewal(player: Player, activity: number): { wait: number; cost: string } {
  const [, wait, cost = ''] = splitText(String(activityOf(player, activity)?.param), '|');
  return { wait: Number(wait), cost };
}
function fillShelf(player: Player, activity: number): void {
  const all = Object.values(offers(player)).filter(({ activityid }) => activityid === activity);
  const taken = all.map(({ id }) => id).sort(() => Math.random() - 0.5);
  Object.assign(boardOf(player, activity), { taken: taken.slice(0, ON_SHELF), bought: {}, free: seconds(player) });
}

/** What lies in the cart, by the number of the goods. */
const cartOf = (player: Player, activity: number): [id: number, count: number][] =>
  Object.entries(boardOf(player, activity).chosen).map(([id, [count = 0]]) => [Number(id), count]);
function sumOf(player: Player, activity: number): number {
  const goods = table<Goods>(player, 'trolley', activity);
  const full = cartOf(player, activity).reduce((sum, [id, count]) => sum + count * (goods.find(one => one.id === id)?.price ?? 0), 0);
  const [step = 1, less = 0] = splitNum(activityOf(player, activity)?.param2);
  return full - Math.floor(full / step) * less;
}

const loansOf = (player: Player, activity: number) => table<Loan>(player, 'rental', activity);
function lend(player: Player, activity: number, loan: Loan): void {
  boardOf(player, activity).taken.push(loan.index);
  give(player, loan.itemId);
  tellBoard(player, activity);
}

export const fairBoards: Boards = {
  [Kind.recycled]: (player, activityId, _, { param }) => player.send(4135, { activityId, storeids: splitNum(param, '&') }),
  [Kind.carefree]: (player, activity, { income: isBuy }) => player.send(4326, { activity, isBuy }),
  [Kind.daily](player, activityId, { today }) {
    player.send(4203, { activityId, hasReward: today, day: 1, count: 0, coinCount: 0 });
  },
  [Kind.privilege](player, activityId, { today, points: count }) {
    player.send(4203, { activityId, hasReward: today, day: 1, count, coinCount: 0 });
  },
  [Kind.shelf](player, activityId, board) {
    if (!board.taken.length || seconds(player) - board.free >= renewal(player, activityId).wait) fillShelf(player, activityId);
    const { taken: flushList, bought, free: flushTime, points: rate } = board;
    const buyCountList = flushList.map(id => bought[id] ?? 0);
    player.send(4213, { activityId, flushList, buyCountList, totalCount: buyCountList, flushTime, flushcount: 0, rate });
  },
  [Kind.cart](player, activityId, { bought }) {
    const list = (counts: [number, number][]) => counts.map(([trolleyId, count]) => ({ trolleyId, count }));
    player.send(4253, { activityId, trolleyInfoList: list(Object.entries(bought).map(([id, count]) => [Number(id), count])) });
    player.send(4254, { activityId, myTrolleyList: list(cartOf(player, activityId)), discountPrice: sumOf(player, activityId) });
  },
  [Kind.loans](player, activityId, { taken: gifts, income }) {
    const goalList = loansOf(player, activityId).flatMap(({ goalsid: goal }) => {
      if (!goal) return [];
      const { now, needed } = counted(player, goal, activityId);
      const number = Long.createLongFromNumber;
      return { goalType: 1, goal, rewardState: Number(now >= needed), leftCount: 0, now: number(now), total: number(needed) };
    });
    player.send(4198, { activityId, gifts, haveBox: income > 0, goalList });
  },
};

/** Buys a piece that is lent for money. False when the payment stands for none, or can't be made. */
export function buyLoan(player: Player, recharge: number, cost: string): boolean {
  const activity = ofKind(player, Kind.loans);
  const loan = loansOf(player, activity).find(one => one.recharge === recharge);
  if (!loan || boardOf(player, activity).taken.includes(loan.index) || !pay(player, cost)) return false;
  lend(player, activity, loan);
  return true;
}

/** Buys the gift against worries, "links|?#box#box#payment#price", once. False when the payment stands for none, or can't be made. */
export function buyCarefree(player: Player, recharge: number, cost: string): boolean {
  const activity = ofKind(player, Kind.carefree);
  const [, first, second, payment] = splitNum(splitText(String(activityOf(player, activity)?.param), '|')[1]);
  const board = boardOf(player, activity);
  if (payment !== recharge || board.income || !pay(player, cost)) return false;
  board.income = 1;
  for (const { itemId, count } of [first, second].flatMap(box => inBox(player, box))) gain(player, itemId, count);
  tellBoard(player, activity);
  return true;
}

const firstOffer = (player: Player, activity: number): number[] => splitNum(splitText(String(activityOf(player, activity)?.param), '&')[0]);

/** Activates the privilege of the day. False when the payment stands for none, or can't be made. */
export function buyPrivilege(player: Player, recharge: number, cost: string): boolean {
  const activity = ofKind(player, Kind.privilege);
  const board = boardOf(player, activity);
  if (Number(activityOf(player, activity)?.param2) !== recharge || board.today || !pay(player, cost)) return false;
  board.today = 1;
  board.points++;
  for (const { itemId, count } of inBox(player, firstOffer(player, activity).at(-1))) gain(player, itemId, count);
  countDraws(player, activity, 1);
  tellBoard(player, activity);
  return true;
}

export const fairHandlers: Handlers = {
  /** What payments of the day have earned. */
  4202(player, [activity]: [number]) {
    const board = boardOf(player, activity, Kind.daily);
    const [, needed = 0, box] = firstOffer(player, activity);
    if (board.today) return;
    if ((deedsOf(player).yuanToday ?? 0) < needed) return refuse(player, '今日充值还未达到');
    board.today = 1;
    for (const { itemId, count } of inBox(player, box)) gain(player, itemId, count);
    tellBoard(player, activity);
  },

  4196(player, [activity, index]: [number, number]) {
    const loan = loansOf(player, activity).find(one => one.index === index);
    if (!loan?.price || boardOf(player, activity).taken.includes(index)) return;
    if (pay(player, loan.price)) lend(player, activity, loan);
  },
  4260(player, [activity, index]: [number, number]) {
    const loan = loansOf(player, activity).find(one => one.index === index);
    if (!loan?.goalsid || boardOf(player, activity).taken.includes(index)) return;
    const { now, needed } = counted(player, loan.goalsid, activity);
    if (now >= needed) lend(player, activity, loan);
  },
  /** The prize for who has every piece. */
  4197(player, [activity]: [number]) {
    const board = boardOf(player, activity, Kind.loans);
    if (board.income || board.taken.length < loansOf(player, activity).length) return refuse(player, '还没有集齐');
    board.income = 1;
    for (const { itemId, count } of inBox(player, Number(activityOf(player, activity)?.param))) gain(player, itemId, count);
    tellBoard(player, activity);
  },

  /** Puts one more into the cart (1), or takes the goods out (2). */
  4255(player, [id, act]: [number, number]) {
    const activity = ofKind(player, Kind.cart);
    const { chosen, bought } = boardOf(player, activity);
    const goods = table<Goods>(player, 'trolley', activity).find(one => one.id === id);
    const count = chosen[id]?.[0] ?? 0;
    if (!goods) return;
    if (act === 2) delete chosen[id];
    else if ((bought[id] ?? 0) + count < goods.limit) chosen[id] = [count + 1];
    else return refuse(player, '已达到限购次数');
    tellBoard(player, activity);
  },
  4256(player, [activity]: [number]) {
    const board = boardOf(player, activity, Kind.cart);
    const goods = table<Goods>(player, 'trolley', activity);
    if (!pay(player, `${goods[0]?.moneyType}#${sumOf(player, activity)}`)) return;
    for (const [id, count] of cartOf(player, activity)) {
      give(player, goods.find(one => one.id === id)?.itemId, count);
      board.bought[id] = (board.bought[id] ?? 0) + count;
    }
    board.chosen = {};
    tellBoard(player, activity);
  },

  /** Goods of which the role wants to be reminded. */
  4312: sendReminders,
  4314(player, [activity, id]: [number, number]) {
    const { chosen } = boardOf(player, activity);
    const wanted = chosen[0] ?? [];
    chosen[0] = wanted.includes(id) ? wanted.filter(one => one !== id) : [...wanted, id];
    sendReminders(player, [activity]);
  },
  /** Buys several at once, or no longer. */
  4304(player, [activity, rate]: [number, number]) {
    const board = boardOf(player, activity);
    board.points = board.points === rate ? 0 : rate;
    tellBoard(player, activity);
  },
  4214(player, [activityId, cfgId]: [number, number]) {
    const { taken, bought, points } = boardOf(player, activityId);
    const offer = offers(player)[cfgId];
    const count = points || 1;
    const buyCount = (bought[cfgId] ?? 0) + count;
    if (!offer || !taken.includes(cfgId)) return;
    if (buyCount > (splitNum(offer.singleLimit)[1] ?? 1)) return refuse(player, '已达到限购次数');
    if (!pay(player, times(offer.price, count))) return;
    bought[cfgId] = buyCount;
    give(player, offer.goods, count);
    player.send(4215, { activityId, cfgId, buyCount, totalCount: buyCount });
  },
  /** Fills the shelf anew: for nothing once it has stood long enough. */
  4216(player, [activity]: [number]) {
    const { wait, cost } = renewal(player, activity);
    if (seconds(player) - boardOf(player, activity).free < wait && !pay(player, cost)) return;
    fillShelf(player, activity);
    tellBoard(player, activity);
  },
};

function sendReminders(player: Player, [activity]: [number]): void {
  const wanted = boardOf(player, activity).chosen[0] ?? [];
  const rows = Object.values(offers(player)).filter(({ activityid }) => activityid === activity);
  player.send(
    4313,
    rows.map(({ id: cfgId }) => ({ cfgId, state: Number(wanted.includes(cfgId)) })),
  );
}
