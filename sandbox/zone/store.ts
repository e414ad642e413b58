import { splitCosts, splitNum } from '../../src/config/split';
import { FULL, fits, gain, pay } from './bag';
import type { Character } from './Character';
import { DAY, mondayOf, ofZone } from './calendar';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import { buyTier } from './sponsor';

interface Offer {
  id: number;
  sellId: number;
  /** "id", or "id#count&id#count". */
  itemId: number | string;
  price: number | string;
  moneyType: number;
  singleLimit?: string;
  allLimit?: string;
}

const offersOf = (player: Player) => player.zone.content.tables.store as Record<number, Offer | undefined>;

/** How often some roles bought a row since a time. */
const boughtSince = (buyers: readonly Character[], id: number, time: number): number =>
  buyers.flatMap(({ purchases }) => purchases).reduce((sum, [row, count, at]) => sum + (row === id && at >= time ? count : 0), 0);

/** How often a row was bought, by the player and, where that is limited, by the whole server. */
function countsOf({ character, zone }: Player, id: number) {
  const own = [character];
  const { midnight, content, characters } = zone;
  const all = (content.tables.store as Record<number, Offer>)[id]?.allLimit ? characters.everybody : [];
  return {
    storeId: id,
    dayBuyNum: boughtSince(own, id, midnight),
    weekBuyNum: boughtSince(own, id, mondayOf(midnight)),
    monthBuyNum: boughtSince(own, id, midnight - (ofZone(midnight).getUTCDate() - 1) * DAY),
    lifeBuyNum: boughtSince(own, id, 0),
    serverDayBuyNum: boughtSince(all, id, midnight),
    serverLifeBuyNum: boughtSince(all, id, 0),
    buyState: 0,
    isDiscount: 0,
  };
}

/** How often the player may still buy a row. */
function leftOf(player: Player, { id, singleLimit, allLimit }: Offer): number {
  const counts = countsOf(player, id);
  const { dayBuyNum: day, weekBuyNum: week, monthBuyNum: month } = counts;
  const left = (limit: string | undefined, periods: Record<number, number>, always: number) => {
    const [period = 0, most = Number.POSITIVE_INFINITY] = splitNum(limit);
    return most - (periods[period] ?? always);
  };
  const own = left(singleLimit, { 1: day, 4: week, 5: day, 6: month }, counts.lifeBuyNum);
  return Math.min(own, left(allLimit, { 1: counts.serverDayBuyNum }, counts.serverLifeBuyNum));
}

export const storeHandlers: Handlers = {
  /** Buys some of a row. */
  16001(player, [id, count]: [number, number]) {
    const offer = offersOf(player)[id];
    if (!offer || count < 1) return;
    if (count > leftOf(player, offer)) return refuse(player, '已经售罄');
    const steps = splitNum(offer.price);
    const cost = count * (steps[countsOf(player, id).dayBuyNum] ?? steps.at(-1)!);
    const goods = splitCosts(offer.itemId).map(([itemId, each]) => [itemId, (each || 1) * count] as const);
    if (!fits(player, goods.map(one => one.join('#')).join('&'))) return refuse(player, FULL);
    if (!pay(player, `${offer.moneyType}#${cost}`)) return;
    for (const [itemId, bought] of goods) gain(player, itemId, bought);
    player.character.purchases.push([id, count, player.zone.now]);
    player.send(16004, countsOf(player, id));
    buyTier(player, id);
  },
  /** A whole store. */
  16002(player, [type]: [number]) {
    const offers = Object.values(offersOf(player)).filter(offer => offer?.sellId === type);
    const storeInfo = offers.map(offer => countsOf(player, offer!.id));
    player.send(16003, { state: 0, nextFreshTime: (player.zone.midnight + DAY) / 1000, storeClassId: type, storeInfo });
  },
  /** What is left of a row today. */
  16005(player, [id]: [number]) {
    const offer = offersOf(player)[id];
    if (!offer) return;
    const left = leftOf(player, offer);
    player.send(16006, { storeId: id, maxCount: Number.isFinite(left) ? left : 0, dayCount: countsOf(player, id).dayBuyNum });
  },
};

/** Not every page asks for its store: what was bought before is told at login. */
export const storeMoments: Moments = {
  logsIn(player) {
    const bought = new Set(player.character.purchases.map(([id]) => id));
    for (const id of bought) if (offersOf(player)[id]) player.send(16004, countsOf(player, id));
  },
};
