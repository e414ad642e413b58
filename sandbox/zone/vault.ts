import { splitCosts } from '../../src/config/split';
import { deedsOf } from './activity';
import { gain, pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

interface Offer {
  id: number;
  goods: string;
  product: string;
  recycle: number;
}

/** How much a role hands in a day. Who has none left is led to the payments: they bring more on the same day. */
const Limit = { usual: 10, paid: 20 } as const;
const limitOf = (player: Player): number => (deedsOf(player).yuanToday ? Limit.paid : Limit.usual);
/** Recycled offers stand among the purchases, far below zero. */
const keyOf = (id: number): number => -500_000 - id;
const offers = ({ zone }: Player) => (zone.content.tables.exchange ?? {}) as Record<number, Offer>;

/** What a role handed in today. */
function recycled(player: Player): Offer[] {
  const { purchases } = player.character;
  return Object.values(offers(player)).flatMap(offer =>
    purchases.flatMap(([id, , at]) => (id === keyOf(offer.id) && at >= player.zone.midnight ? offer : [])),
  );
}

export function sendVault(player: Player): void {
  const today = recycled(player);
  const itemList = today.flatMap(({ product }) => splitCosts(product).map(([itemId, count]) => ({ itemId, count })));
  player.send(4186, { activityId: 0, itemList, count: today.filter(({ recycle }) => recycle).length, limitCount: limitOf(player) });
}

export const vaultHandlers: Handlers = {
  /** Takes the goods of an offer and pays for them. */
  4187(player, [, id]: [number, number]) {
    const offer = offers(player)[id];
    const used = recycled(player).filter(({ recycle }) => recycle).length;
    if (!offer || (offer.recycle && used >= limitOf(player)) || !pay(player, offer.goods)) return;
    for (const [itemId, count] of splitCosts(offer.product)) gain(player, itemId, count);
    player.character.purchases.push([keyOf(id), 1, player.zone.now]);
    sendVault(player);
  },
};

export const vaultMoments: Moments = { logsIn: sendVault };
