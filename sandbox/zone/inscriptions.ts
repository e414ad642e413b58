import { splitCosts, splitText } from '../../src/config/split';
import { gain, gainAsIs, pay, take } from './bag';
import type { Character } from './Character';
import type { Moments } from './moments';
import type { Player } from './Player';
import { comesOut } from './pieceInscriptions';
import type { Handlers } from './Session';

/** A hole of a slot that was opened. */
interface Hole {
  itemId: number;
  time: number;
  awake: number;
}
declare module './Character' {
  interface Character {
    /** Holes by slot and number. */
    inscriptions?: Record<number, Record<number, Hole>>;
    stonesCut?: number;
    cutRewards?: number[];
  }
}

interface Row {
  cost?: string;
  product?: string;
  group?: number;
  level?: number;
  starlv?: number;
  id?: number;
  value?: string;
  num?: number;
}
const ROLE = 1;
const HOLE_COSTS = 36_704;
/** Every other stone holds an inscription. */
const LUCK = 0.5;

const table = ({ zone }: Player, name: string): Record<number, Row | undefined> =>
  zone.content.tables[name] as Record<number, Row | undefined>;
const slotsOf = ({ character }: Player) => (character.inscriptions ??= {});
const beans = (slot: number, holes: Record<number, Hole>) =>
  Object.entries(holes).map(([index, hole]) => ({ ...hole, index: Number(index), equipIndex: slot, isLock: true }));

const sendSlot = (player: Player, slot: number): void =>
  player.send(213003, { roleType: ROLE, equipIndex: slot, newMingWenList: beans(slot, slotsOf(player)[slot] ?? {}) });
/** What is inscribed on the slots of a role. */
export const inscribed = ({ inscriptions = {} }: Character) =>
  Object.entries(inscriptions).flatMap(([slot, holes]) => beans(Number(slot), holes));
const sendInscriptions = (player: Player): void => player.send(213004, { roleType: ROLE, newMingWenBeans: inscribed(player.character) });
const sendCuts = (player: Player): void =>
  player.send(11031, { cutCount: player.character.stonesCut ?? 0, drawRecord: player.character.cutRewards ?? [] });

/** The inscription in a hole becomes a better one; the rest of the price comes from the bag. Answers whether it was one. */
export function raiseInscription(player: Player, itemId: number, slot: number, hole: number): boolean {
  const place = slotsOf(player)[slot]?.[hole];
  if (!place || place.itemId !== itemId) return false;
  const recipe = table(player, 'upgrade')[itemId];
  const [product] = splitCosts(recipe?.product);
  const [, ...others] = splitText(recipe?.cost, '&');
  if (!product || !pay(player, others.join('&'))) return true;
  place.itemId = product[0];
  sendSlot(player, slot);
  player.send(357002, product[0]);
  return true;
}

export const inscriptionHandlers: Handlers = {
  213001(player, [, lid, itemId, hole, slot]: [number, number, number, number, number]) {
    const place = slotsOf(player)[slot]?.[hole];
    const stack = player.character.bag.find(one => one.lid === lid && one.itemId === itemId);
    if (!place || place.itemId || !stack) return;
    take(player, stack, 1);
    Object.assign(place, { itemId, time: Math.floor(player.zone.now / 1000), awake: stack.awake ?? 0 });
    sendSlot(player, slot);
  },
  213002(player, [, hole, slot]: [number, number, number]) {
    const place = slotsOf(player)[slot]?.[hole];
    if (!place?.itemId || !comesOut(player, place.itemId)) return;
    // Its stars go with it.
    gainAsIs(player, { lid: player.zone.characters.number(), itemId: place.itemId, count: 1, ...(place.awake && { awake: place.awake }) });
    Object.assign(place, { itemId: 0, awake: 0 });
    sendSlot(player, slot);
  },
  213005(player, [, slot, hole]: [number, number, number]) {
    const holes = (slotsOf(player)[slot] ??= {});
    const cost = splitText(table(player, 'global')[HOLE_COSTS]?.value, '|')[hole - 1];
    if (holes[hole] || !cost || !pay(player, cost)) return;
    holes[hole] = { itemId: 0, time: 0, awake: 0 };
    sendSlot(player, slot);
  },
  213006(player, [hole, slot]: [number, number]) {
    const place = slotsOf(player)[slot]?.[hole];
    const stars = table(player, 'mwjuexing');
    const group = table(player, 'mingwen')[place?.itemId ?? 0]?.group;
    const next = place?.awake ? stars[place.awake + 1] : Object.values(stars).find(star => star?.group === group && star?.starlv === 1);
    if (!place || !next?.id || !pay(player, next.cost)) return;
    place.awake = next.id;
    sendSlot(player, slot);
  },
  11030: sendCuts,
  182001(player, [lid]: [number]) {
    const { bag } = player.character;
    const stone = bag.find(one => one.lid === lid);
    const price = stone && (player.zone.content.tables.item[stone.itemId] as Record<number, string>)[22];
    if (!stone || !pay(player, price)) return;
    take(player, stone, 1);
    player.character.stonesCut = (player.character.stonesCut ?? 0) + 1;
    const found = Math.random() < LUCK;
    const inscriptions = Object.entries(table(player, 'mingwen')).filter(([, row]) => row?.level === 1);
    if (found) gain(player, Number(inscriptions[Math.floor(Math.random() * inscriptions.length)]![0]), 1);
    player.send(182005, found);
    sendCuts(player);
  },
  11032(player, [num]: [number]) {
    const claimed = (player.character.cutRewards ??= []);
    if (claimed.includes(num) || (player.character.stonesCut ?? 0) < num) return;
    claimed.push(num);
    gain(player, player.zone.content.id('item', '龙骨'), num);
    sendCuts(player);
  },
};

export const inscriptionsMoments: Moments = { logsIn: sendInscriptions };
