import { splitNum } from '../../src/config/split';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

interface Suit {
  itemIds: number[];
  level: number;
  count: number;
}
declare module './Character' {
  interface Character {
    /** Sets of ancient treasures, by the suit that their layers are kept with. */
    ancient?: Record<number, Suit>;
  }
}

const SIZE = 6;
const MOST = 20;

const bean = (suitId: number, suit: Suit) => ({ suitId, ...suit, maxLevel: MOST, percentage: 0 });

function sendAncient(player: Player): void {
  const suits = Object.entries(player.character.ancient ?? {});
  player.send(
    222001,
    suits.map(([suitId, suit]) => bean(Number(suitId), suit)),
  );
}

/** A piece joins its set. One more of a whole set is worth a layer. Answers whether it was used up. */
export function joinSet(player: Player, itemId: number): boolean {
  const sets = Object.values(player.zone.content.tables.mibaoUpgrade as Record<number, { equipid: string; suitid: string }>);
  const set = sets.find(({ equipid }) => splitNum(equipid).includes(itemId));
  const suitId = splitNum(set?.suitid)[1];
  if (!suitId) return false;
  const suit = ((player.character.ancient ??= {})[suitId] ??= { itemIds: [], level: 0, count: 0 });
  if (!suit.itemIds.includes(itemId)) suit.itemIds.push(itemId);
  else if (suit.itemIds.length === SIZE) suit.count++;
  else return false;
  player.send(222002, bean(suitId, suit));
  return true;
}

export const ancientHandlers: Handlers = {
  /** Adds a layer to a whole set. */
  222003(player, [suitId]: [number]) {
    const suit = player.character.ancient?.[suitId];
    if (!suit || suit.count < 1 || suit.level >= MOST) return;
    suit.count--;
    suit.level++;
    player.send(222002, bean(suitId, suit));
  },
};

export const ancientMoments: Moments = { logsIn: sendAncient };
