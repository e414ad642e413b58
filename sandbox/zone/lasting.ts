import type { Content } from '../content/Content';
import { seconds } from './boards';
import type { Character } from './Character';
import { trainsTimes } from './dayFields';
import { pieceGains } from './gains';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { World } from './World';

declare module './Character' {
  interface Character {
    /** Items that work for a while: until when, in seconds. */
    lasting?: Record<number, number>;
    /** Marks that were set on the emblem of a slot, in their order. */
    marks?: Record<number, number[]>;
  }
}

/** So many times the experience brings who burns incense. */
const INCENSE = 2;

const incense = ({ zone }: Player): number => zone.content.id('item', '聚灵香');
/** How many times the experience of a creature counts. */
export const learnsTimes = (player: Player): number => trainsTimes(player) * (player.character.lasting?.[incense(player)] ? INCENSE : 1);
/** What each was told of it. */
const told = new WeakMap<Player, number>();

/** Tells which items work for the role, and whether they bring more experience. */
function sendLasting(player: Player): void {
  const { lasting = {}, marks = {} } = player.character;
  const times = (itemId: number) => (itemId === incense(player) ? INCENSE : 1);
  player.send(
    10090,
    Object.entries(lasting).map(([id, expiredTime]) => ({ itemId: Number(id), expiredTime, type: 0, quantity: times(Number(id)) })),
  );
  told.set(player, learnsTimes(player));
  player.send(8110, learnsTimes(player) - 1);
  player.send(
    10091,
    Object.entries(marks).map(([slot, items]) => ({
      subtype: Number(slot),
      itemBean: items.map((itemId, at) => ({ itemId, index: at + 1 })),
    })),
  );
}

/** Lets an item work, or work longer. */
export function light(player: Player, itemId: number, time: number): void {
  const lasting = (player.character.lasting ??= {});
  lasting[itemId] = Math.max(lasting[itemId] ?? 0, seconds(player)) + time;
  sendLasting(player);
  player.send(8055);
}

/** Sets a mark on the emblem that the role wears. */
export function mark(player: Player, slot: number, itemId: number): boolean {
  if (!player.character.worn[slot]) return false;
  ((player.character.marks ??= {})[slot] ??= []).push(itemId);
  sendLasting(player);
  return true;
}

export const markAttributes = (content: Content, { marks = {} }: Character): string[] =>
  Object.values(marks).flatMap(items => items.map(itemId => pieceGains(content, itemId)));

/** What has burnt down ends, and so does the training of the morning. */
function burnDown({ players }: World, now: number): void {
  for (const player of players) {
    const { lasting = {} } = player.character;
    const over = Object.keys(lasting).filter(id => lasting[Number(id)]! * 1000 <= now);
    for (const id of over) delete lasting[Number(id)];
    if (over.length || told.get(player) !== learnsTimes(player)) sendLasting(player);
  }
}

export const lastingMoments: Moments = { passes: burnDown, logsIn: sendLasting };
