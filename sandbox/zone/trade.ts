import { gain, receive, stackRecord, take } from './bag';
import type { Stack } from './Character';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import { welcomes } from './settings';

/** One side of a trade: how far it is (1 its offer stands, 2 it agrees), and what it offers by bag entry. */
interface Side {
  partner: Player;
  step: number;
  offer: Map<number, number>;
}

const NOBODY = 0;
const Step = { stands: 1, agrees: 2, cancel: 5 } as const;
const MOST = 10;
const sides = new WeakMap<Player, Side>();

const find = (player: Player, id: number) => player.zone.online.find(one => one.lid === id && one !== player && one.world === player.world);
const stackOf = ({ character }: Player, lid: number): Stack | undefined => character.bag.find(one => one.lid === lid);

function end(player: Player): void {
  const side = sides.get(player);
  if (!side) return;
  for (const one of [player, side.partner]) {
    sides.delete(one);
    one.send(356003, { uid: NOBODY, name: '' });
  }
}

/** Both agree: each gets what the other offers, as it is. When something isn't there any more nobody gives anything. */
function settle(one: Player, other: Player): void {
  const goodsOf = (player: Player) => [...sides.get(player)!.offer].map(([lid, count]) => ({ stack: stackOf(player, lid), count }));
  const given = [goodsOf(one), goodsOf(other)];
  if (given.flat().some(({ stack, count }) => !stack || stack.count < count)) {
    for (const player of [one, other]) refuse(player, '交易物品已有变动，交易取消');
    return end(one);
  }
  const hand = (from: Player, to: Player, goods: ReturnType<typeof goodsOf>) => {
    for (const { stack, count } of goods) {
      const piece = { ...stack!, cell: undefined };
      take(from, stack!, count);
      // Only single pieces carry what was done to them.
      if (piece.star || piece.inscribed) receive(to, piece);
      else gain(to, piece.itemId, count);
    }
  };
  hand(one, other, given[0]!);
  hand(other, one, given[1]!);
  end(one);
}

export const barterHandlers: Handlers = {
  /** Asks somebody on the same map. */
  356001(player, [id]: [number]) {
    const other = find(player, id);
    if (!other || sides.has(player) || sides.has(other)) return;
    if (!welcomes(other.character, 'trade')) return refuse(player, '对方不接受交易请求');
    other.send(356002, { uid: player.lid, name: player.character.name });
  },
  356005(player, [id, accepts]: [number, boolean]) {
    const other = accepts ? find(player, id) : undefined;
    if (!other || sides.has(player) || sides.has(other)) return;
    for (const [one, partner] of [
      [player, other],
      [other, player],
    ] as const) {
      sides.set(one, { partner, step: 0, offer: new Map() });
      one.send(356003, { uid: partner.lid, name: partner.character.name });
    }
  },
  /** Offers some of a bag entry; 0 takes it back. An offer that changes no longer stands. */
  10029(player, [lid, , count]: [number, number, number]) {
    const side = sides.get(player);
    const stack = stackOf(player, lid);
    if (!side || side.step || !stack || count > stack.count || (side.offer.size >= MOST && !side.offer.has(lid))) return;
    if (count > 0) side.offer.set(lid, count);
    else side.offer.delete(lid);
    const itemList = [...side.offer].map(([id, offered], at) => ({ ...stackRecord(stackOf(player, id)!, at), count: offered }));
    for (const one of [player, side.partner]) one.send(10030, { rid: player.lid, itemList });
  },
  356006(player, [step]: [number]) {
    const side = sides.get(player);
    const other = side && sides.get(side.partner);
    if (!side || !other) return;
    if (step === Step.cancel) return end(player);
    if (step === Step.agrees && (side.step < Step.stands || other.step < Step.stands)) return;
    side.step = step;
    for (const one of [player, side.partner]) one.send(356004, { uid: player.lid, step });
    if (side.step === Step.agrees && other.step === Step.agrees) settle(player, side.partner);
  },
};

/** Who comes into the game anew has no trade, and his partner hears it. */
export const barterMoments: Moments = { enters: end };
