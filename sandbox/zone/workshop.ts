import type { Cell } from '../../src/config/cm';
import { Item } from '../../src/config/item';
import type { ShieldCompoundRow } from '../../src/config/rows';
import { splitCosts, splitNum } from '../../src/config/split';
import type { CompoundRow } from '../../src/data/player/prompts';
import { CELLS, dress, FULL, fits, gain, pay, placeAll, putOn, receive, stackRecord, take } from './bag';
import type { Stack } from './Character';
import { WINGS } from './looks';
import type { Moments } from './moments';
import type { Player } from './Player';
import { takeInscription } from './pieceInscriptions';
import { refuse } from './refuse';
import { itemRow } from './rules';
import type { Handlers } from './Session';
import { heldAside, takeAside } from './sideBags';

declare module './Character' {
  interface Character {
    warehouse?: Stack[];
    /** Cells of it that were bought. */
    shelves?: number;
    /** How often each recipe for casting anew has succeeded. */
    casts?: Record<number, number>;
    /** How often each recipe has failed since it succeeded. */
    failures?: Record<number, number>;
  }
}

const give = (player: Player, what: Cell, times = 1): void => {
  for (const [itemId, count] of splitCosts(what)) gain(player, itemId, count * times);
};

/** Pays for a recipe. The wings on the back are a part of the next ones. */
function payParts(player: Player, parts: Cell): boolean {
  const { worn } = player.character;
  const costs = splitCosts(parts);
  const others = costs.filter(([itemId]) => itemId !== worn[WINGS]?.itemId);
  if (!pay(player, others.map(cost => cost.join('#')).join('&'))) return false;
  if (others.length < costs.length) delete worn[WINGS];
  return true;
}

const WHOLE = 10_000;
/** What a role's failures add to the chance of a recipe. */
const bonusRecord = (configId: number, failCount: number) => ({ configId, addRate: Number(failCount > 0), failCount });
const sendBonuses = (player: Player): void =>
  player.send(
    31010,
    Object.entries(player.character.failures ?? {}).map(([id, count]) => bonusRecord(Number(id), count)),
  );

/** Makes a recipe. A failure costs all but the main material, and raises the next chance. New wings go on the back when none are there. */
function make(player: Player, [id, count]: [number, number]): void {
  const { zone, character } = player;
  const before = character.worn[WINGS];
  const recipe = zone.content.tables.compound_id?.[id] as CompoundRow | undefined;
  const { probability = WHOLE, probability4 = 0 } = recipe ?? {};
  const failures = (character.failures ??= {});
  let made = 0;
  for (let i = 0; recipe && i < count && payParts(player, recipe.itemid1); i++) {
    const failed = failures[id] ?? 0;
    if (Math.random() * WHOLE < probability + failed * probability4) {
      made++;
      delete failures[id];
    } else {
      gain(player, ...splitCosts(recipe.itemid1)[0]!);
      failures[id] = failed + 1;
    }
  }
  if (probability4) player.send(31009, bonusRecord(id, failures[id] ?? 0));
  if (recipe && made > 0) give(player, recipe.product, made);
  const [product] = splitNum(recipe?.product);
  const wings = character.bag.find(({ itemId }) => made > 0 && itemId === product && itemRow(zone.content, itemId)[Item.slot] === WINGS);
  if (wings && !character.worn[WINGS]) putOn(player, character.worn, WINGS, wings);
  if (character.worn[WINGS] !== before) dress(player, [WINGS]);
  player.send(31004, made);
}

interface Part {
  itemId: number;
  count: number;
}
const MOST_EXTRAS = 8;
const choices = (cell: Cell): [number, number][] => splitCosts(String(cell ?? '').replaceAll('|', '&'));

/** Casts a piece anew into one of the next kind. Which one is left to chance, but for each so many successes. */
function recast(player: Player, [id, main, extras]: [number, Part | undefined, Part[]]): void {
  const { zone, character } = player;
  const recipe = zone.content.tables.shieldCompound?.[id] as ShieldCompoundRow | undefined;
  if (!recipe || extras.length > MOST_EXTRAS) return;
  const fits = !recipe.item2 || choices(recipe.item2).some(([itemId]) => itemId === main?.itemId);
  const bonuses = extras.map(({ itemId }) => choices(recipe.increase).find(([extra]) => extra === itemId)?.[1] ?? 0);
  if (!fits || bonuses.includes(0)) return;
  const cost = [recipe.itemid1, recipe.item3, ...[main, ...extras].map(part => part && `${part.itemId}#1`)].filter(Boolean);
  if (!pay(player, cost.join('&'))) return;
  const made = Math.random() * WHOLE < bonuses.reduce((sum, bonus) => sum + bonus, recipe.probability);
  if (made) {
    const casts = (character.casts ??= {});
    casts[id] = (casts[id] ?? 0) + 1;
    const pieces = splitNum(recipe.showRewards);
    if (recipe.param && casts[id] % recipe.param === 0) give(player, recipe.product);
    else gain(player, pieces[Math.floor(Math.random() * pieces.length)]!, 1);
  }
  player.send(354002, made);
}

/** Gives items back for what they are worth, from whichever bag they lie in. */
function recycle(player: Player, lids: readonly number[]): void {
  const worthOf = (itemId: number) => itemRow(player.zone.content, itemId)[Item.recycle];
  for (const stack of player.character.bag.filter(({ lid, itemId }) => lids.includes(lid) && worthOf(itemId))) {
    const { itemId, count } = stack;
    take(player, stack, count);
    give(player, worthOf(itemId), count);
  }
  for (const { lid, itemId } of heldAside(player).filter(one => lids.includes(one.lid) && worthOf(one.itemId))) {
    if (!takeInscription(player, lid)) takeAside(player, lid);
    give(player, worthOf(itemId));
  }
}

const Mode = { one: 1, all: 2, counted: 3 };

function resolve(player: Player, [mode, type, , lid, count]: [number, number, number, number, number]): void {
  const rows = player.zone.content.tables.resolve?.[type] as Record<number, { harvest?: string }> | undefined;
  for (const stack of player.character.bag.filter(one => rows?.[one.itemId] && (mode === Mode.all || one.lid === lid))) {
    const part = mode === Mode.counted ? count : mode === Mode.all ? stack.count : 1;
    if (part < 1 || part > stack.count) continue;
    take(player, stack, part);
    give(player, rows![stack.itemId]!.harvest, part);
  }
}

/** Gear of a group that the player has switched on is taken apart as soon as it comes. */
export function takeApart(player: Player, itemId: number): void {
  const { groups, kept } = switchesOf(player);
  const isOn = groupsOf(player).some(
    ({ id, type, itemId: items }) => type === APART && groups.includes(id) && !kept.includes(itemId) && splitNum(items).includes(itemId),
  );
  const piece = isOn && player.character.bag.findLast(one => one.itemId === itemId);
  if (piece) resolve(player, [Mode.one, GEAR, 0, piece.lid, 1]);
}

const room = ({ character }: Player): number => CELLS + (character.shelves ?? 0);
const PRICES = 135_320;

/** Sells further cells: "item|last cell#price&…". */
function buyCells(player: Player, [count]: [number]): void {
  const { value } = player.zone.content.tables.global[PRICES] as { value: string };
  const [item, ...parts] = value.split(/[|&]/);
  const priceOf = (cell: number) => parts.map(part => splitNum(part)).find(([last = 0]) => cell <= last)?.[1];
  let sum = 0;
  for (let cell = 1; cell <= count; cell++) {
    const price = priceOf(room(player) + cell);
    if (price === undefined) return;
    sum += price;
  }
  if (count < 1 || !pay(player, `${item}#${sum}`)) return;
  player.character.shelves = (player.character.shelves ?? 0) + count;
  showWarehouse(player);
}

/** Moves some of a stack between the bag and the warehouse, onto a free cell that the player has chosen (-1: any). */
function store(player: Player, into: boolean, [lid, cell, count]: [number, number, number]): void {
  const { character } = player;
  const warehouse = (character.warehouse ??= []);
  const stack = (into ? character.bag : warehouse).find(one => one.lid === lid);
  if (!stack || count < 1 || count > stack.count) return;
  if (into ? warehouse.length >= room(player) : !fits(player, `${stack.itemId}#${count}`)) return refuse(player, into ? '仓库已满' : FULL);
  const moved: Stack = { ...stack, count, cell: cell < 0 ? undefined : cell };
  if (count < stack.count) moved.lid = player.zone.characters.number();
  if (into) {
    take(player, stack, count);
    warehouse.push(moved);
  } else {
    stack.count -= count;
    if (stack.count === 0) warehouse.splice(warehouse.indexOf(stack), 1);
    if (itemRow(player.zone.content, stack.itemId)[Item.stack]! > 1 && !stack.awake) gain(player, stack.itemId, count);
    else receive(player, moved);
  }
  showWarehouse(player);
}
const showWarehouse = (player: Player): void =>
  player.send(10022, {
    maxGridCount: room(player),
    itemList: placeAll(player.character.warehouse ?? []).map(one => stackRecord(one, one.cell!)),
  });

/** The switch of the whole. */
const ALL = -1;
declare module './Character' {
  interface Character {
    /** Switches of what goes by itself: the groups that are on, and the items that are off. */
    recycling?: { groups: number[]; kept: number[] };
  }
}

interface Group {
  id: number;
  type: number;
  itemId: string;
}
const GEAR = 1;
/** Groups that are taken apart. */
const APART = 3;
const groupsOf = ({ zone }: Player) => Object.values(zone.content.tables.huishou as Record<number, Group>);
/** All gear may go from the start: what is better than the worn pieces stays anyway. */
const switchesOf = (player: Player) =>
  (player.character.recycling ??= { groups: groupsOf(player).flatMap(({ id, type }) => (type === GEAR ? [id] : [])), kept: [] });

function sendRecycling(player: Player): void {
  const { groups, kept } = switchesOf(player);
  const rows = groupsOf(player);
  const isOn = (id: number) => groups.includes(id);
  player.send(
    10037,
    [{ id: ALL, itemId: '' }, ...rows].map(({ id, itemId }) => ({
      equipLevelId: id,
      state: isOn(id),
      itemIdList: splitNum(itemId).filter(one => !kept.includes(one)),
    })),
  );
}

/** A group of items that go by themselves, or one item of it, is switched. */
function switchRecycling(player: Player, [group, itemId, state]: [number, number, boolean]): void {
  const { groups, kept } = switchesOf(player);
  const [list, one, listed] = itemId ? [kept, itemId, !state] : [groups, group, state];
  if (listed !== list.includes(one)) listed ? list.push(one) : list.splice(list.indexOf(one), 1);
  player.send(10038, { equipLevelId: group, itemId, state });
}

/** What the player makes of things, and where it keeps them. */
export const workshopHandlers: Handlers = {
  10007: (player, [lids]: [number[], number]) => recycle(player, lids),
  /** Smelted equipment brings the same. */
  131021: (player, [lids]: [number[]]) => recycle(player, lids),
  10021: showWarehouse,
  10024: (player, move: [number, number, number]) => store(player, false, move),
  10025: (player, move: [number, number, number]) => store(player, true, move),
  /** Arranges the warehouse in the order of the items. */
  10026(player) {
    player.character.warehouse?.sort((a, b) => a.itemId - b.itemId).forEach((stack, cell) => Object.assign(stack, { cell }));
    showWarehouse(player);
  },
  10066: buyCells,
  10036: switchRecycling,
  31003: make,
  354001: recast,
  354003: (player, [recipe]: [number]) => player.send(354004, player.character.casts?.[recipe] ?? 0),
  345001: resolve,
};

export const workshopMoments: Moments = {
  logsIn(player) {
    sendRecycling(player);
    sendBonuses(player);
  },
};
