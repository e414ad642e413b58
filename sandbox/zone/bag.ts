import type { Cell } from '../../src/config/cm';
import { BigType, Item, type ItemRow } from '../../src/config/item';
import { splitCosts, splitNum } from '../../src/config/split';
import { joinSet } from './ancient';
import { collect } from './atlas';
import type { Stack } from './Character';
import { placeAnywhere, raiseLimit } from './divine';
import { showLife } from './fight';
import { noteFirst } from './firstPieces';
import { sendCast } from './forge';
import { awakenGroup, groupsOf, isRuler, raiseEye, tellGear } from './gear';
import { restore, tryAgain } from './lairs';
import { light, mark } from './lasting';
import { gainLook, openTitlePlace, showWings, strengthenTitles, WINGS } from './looks';
import { write } from './mail';
import type { Player } from './Player';
import { holesRecord } from './pieceInscriptions';
import { unlock } from './raising';
import { refuse, Unknown } from './refuse';
import { expOf, gearPowerOf, itemRow } from './rules';
import type { Handlers } from './Session';
import { sailLonger } from './sea';
import { gainAside, isAside, putAside, takeAside } from './sideBags';
import { readTreasureMap } from './treasureMaps';
import { askVisitor } from './visitor';
import { gainSeal } from './weapons';

export const CELLS = 96;
/** Cells of the quick bar. */
const QUICK = { first: 10001, last: 10005 };
const isQuick = (cell = 0): boolean => cell >= QUICK.first && cell <= QUICK.last;

/** The codes under which a thing tells what was added to it. */
const Extra = { starArm: 1, awakening: 10 } as const;
const extras = ({ star, awake, inscribed }: Stack) => ({
  extraType: [...(star ? [Extra.starArm] : []), ...(awake ? [Extra.awakening] : [])],
  extraValue: [star, awake].flatMap(value => (value ? [value] : [])),
  mingWenListBean: holesRecord(inscribed),
});

export const stackRecord = (stack: Stack, gridIndex: number) => ({
  lid: stack.lid,
  itemId: stack.itemId,
  count: stack.count,
  gridIndex,
  business: 1,
  ...extras(stack),
});

/** A thing keeps its cell until it leaves the bag, and finds it again if it is still free; a new one takes the first free cell. */
export function placeAll<Thing extends { cell?: number }>(bag: readonly Thing[]): readonly Thing[] {
  const cells = new Map<number | undefined, Thing>();
  for (const stack of bag.toReversed()) cells.set(stack.cell, stack);
  let cell = 0;
  for (const stack of bag) {
    if (stack.cell !== undefined && cells.get(stack.cell) === stack) continue;
    while (cells.has(cell)) cell++;
    stack.cell = cell++;
  }
  return bag;
}

/** The whole bag, as it is sent at login. */
export function bagRecord({ character: { bag, coins } }: Player) {
  placeAll(bag);
  return {
    emptyGridCount: CELLS - bag.length,
    maxGridCount: CELLS,
    addGridCount: 0,
    coinList: Object.entries(coins).map(([id, count]) => ({ itemId: Number(id), count })),
    itemList: bag.map(stack => stackRecord(stack, stack.cell!)),
  };
}

/** Why the bag has changed. What is worn now isn't lost, so no line tells of it; and what comes from a slot isn't offered to be used. */
const Cause = { usual: 1, worn: 422, back: 27 } as const;

const changeRecord = ({ character }: Player, changed: Stack[], gone: Stack[], coins: number[]) => ({
  coinList: coins.map(itemId => ({ itemId, count: character.coins[itemId] ?? 0 })),
  itemList: changed.map(stack => stackRecord(stack, stack.cell!)),
  removedIdList: gone.map(stack => stack.lid),
});
/** Changes that wait to be told in one message. */
let together: ReturnType<typeof changeRecord>[] | null = null;

/** Tells the client which entries of its bag are new, changed or gone. */
export function change(player: Player, changed: Stack[], gone: Stack[] = [], coins: number[] = [], action: number = Cause.usual): void {
  placeAll(player.character.bag);
  const record = changeRecord(player, changed, gone, coins);
  if (together) together.push(record);
  else player.send(10003, { action, ...record });
}
/** Tells in one message all that `run` changes, and why. */
export function changeAtOnce(player: Player, action: number, run: () => void): void {
  const told: NonNullable<typeof together> = [];
  together = told;
  try {
    run();
  } finally {
    together = null;
  }
  player.send(10003, {
    action,
    coinList: told.flatMap(({ coinList }) => coinList),
    itemList: told.flatMap(({ itemList }) => itemList),
    removedIdList: told.flatMap(({ removedIdList }) => removedIdList),
  });
}

/** Something that was won, as results list it. */
export const asPrize = ({ itemId, count }: { itemId: number; count: number }) => ({ itemId, count, bestAttBean: null, jiPinBean: null });

/** Gives what a box of the content holds, and tells what that was. */
export function unpack(player: Player, box: Cell): { itemId: number; count: number }[] {
  const { items = '' } = (player.zone.content.tables.box![Number(box)] ?? {}) as { items?: string };
  const held = items.split(';').flatMap(entry => {
    const [itemId, count = 1] = splitNum(entry, '-');
    return itemId ? [{ itemId, count }] : [];
  });
  for (const { itemId, count } of held) gain(player, itemId, count);
  return held;
}

/** Each item once. */
export function summed(goods: readonly (readonly [number, number])[]): [number, number][] {
  const sums = new Map<number, number>();
  for (const [itemId, count] of goods) sums.set(itemId, (sums.get(itemId) ?? 0) + count);
  return [...sums];
}

/** Whether goods "id#count&id#count" find room in the bag, or in what will be left of it. */
export function fits(player: Player, goods: Cell, bag: readonly Stack[] = player.character.bag): boolean {
  const cells = summed(splitCosts(goods)).map(([itemId, count]) => {
    const row = itemRow(player.zone.content, itemId);
    if (row[Item.bigType] === BigType.currency || isAside(player, itemId)) return 0;
    const most = row[Item.stack] || 1;
    const room = bag.reduce((sum, one) => sum + (one.itemId === itemId && !one.awake ? most - one.count : 0), 0);
    return Math.ceil(Math.max(0, count - room) / most);
  });
  return cells.reduce((sum, one) => sum + one, 0) <= CELLS - bag.length;
}

/** Puts a stack into the bag as it is, with all that was done to it. */
export function receive(player: Player, stack: Stack): void {
  player.character.bag.push(stack);
  change(player, [stack], [], [], Cause.back);
}

/** A piece of the bag goes to its slot, and the one before it to its cell. */
export function putOn(player: Player, slots: Record<number, Stack>, slot: number, piece: Stack): void {
  const { bag } = player.character;
  const old = slots[slot];
  slots[slot] = piece;
  bag.splice(bag.indexOf(piece), 1);
  change(player, [], [piece], [], Cause.worn);
  if (old) receive(player, Object.assign(old, { cell: piece.cell }));
}

export const FULL = '背包已满';
const NO_ROOM = [FULL, '放不下的物品在此，整理背包后再领取。'] as const;
const MAILED = '背包已满，物品已随邮件寄出';

/** Puts items or money into the bag. What finds no room there comes by mail. */
export function gain(player: Player, itemId: number, count: number): void {
  const { character, zone } = player;
  const row = itemRow(zone.content, itemId);
  if (row[Item.bigType] === BigType.currency) {
    character.coins[itemId] = Math.max(0, (character.coins[itemId] ?? 0) + count);
    return change(player, [], [], [itemId]);
  }
  if (gainAside(player, itemId, count)) return;
  const most = row[Item.stack] || 1;
  const changed: Stack[] = [];
  let left = count;
  while (left > 0) {
    let stack = character.bag.find(one => one.itemId === itemId && one.count < most && !one.awake);
    if (!stack) {
      if (character.bag.length >= CELLS) break;
      stack = { lid: zone.characters.number(), itemId, count: 0 };
      character.bag.push(stack);
    }
    const part = Math.min(left, most - stack.count);
    stack.count += part;
    left -= part;
    if (!changed.includes(stack)) changed.push(stack);
  }
  if (changed.length) change(player, changed);
  if (changed.length) {
    noteFirst(player, itemId);
    collect(player, itemId);
  }
  if (left <= 0) return;
  write(player, ...NO_ROOM, `${itemId}#${left}`);
  refuse(player, MAILED);
}

/** What comes from somebody else, or comes back: a piece to which something was done stays as it is. What finds no room comes by mail. */
export function gainAsIs(player: Player, goods: Stack): void {
  const { star, inscribed, cast, awake, itemId, count } = goods;
  if (!star && !inscribed && !cast && !awake) return gain(player, itemId, count);
  const { bag } = player.character;
  const piece = { ...goods, cell: undefined };
  if (bag.length >= CELLS) {
    write(player, ...NO_ROOM, `${itemId}#${count}`, piece);
    return refuse(player, MAILED);
  }
  bag.push(piece);
  change(player, [piece]);
  if (cast) sendCast(player);
  noteFirst(player, itemId);
  collect(player, itemId);
}

/** Takes some of a bag entry. */
export function take(player: Player, stack: Stack, count: number): void {
  stack.count -= count;
  if (stack.count > 0) return change(player, [stack]);
  player.character.bag.splice(player.character.bag.indexOf(stack), 1);
  change(player, [], [stack]);
}

/** Money comes in two kinds, of which the bound one stays with its owner: there each pays for the other, and the bound one goes first. */
const MONEY = [
  [499, 1],
  [6, 2],
  [41, 20],
];

/** The money that the zone sells most of its services for. */
export const CHARMS = 2;

/**
 * Takes a cost "id#count&id#count", or nothing when the role can't pay all of it: it is told what it lacks unless another price fits.
 * What other players are paid with is free money.
 */
export function pay(player: Player, cost: Cell, toOthers = false): boolean {
  const { bag, coins } = player.character;
  const kindsOf = (itemId: number) => (!toOthers && MONEY.find(kinds => kinds.includes(itemId))) || [itemId];
  const parts = summed(splitCosts(cost).map(([itemId, count]) => [kindsOf(itemId).at(-1)!, count]));
  // What was awakened goes last.
  const stacksOf = (itemId: number) =>
    bag.filter(stack => stack.itemId === itemId).sort((one, other) => Number(!!one.awake) - Number(!!other.awake));
  const held = (itemId: number) =>
    kindsOf(itemId).reduce((sum, id) => sum + (coins[id] ?? 0), 0) + stacksOf(itemId).reduce((sum, { count }) => sum + count, 0);
  if (parts.some(([itemId]) => !(itemId in player.zone.content.tables.item))) throw new Unknown(`a price of ${cost}`);
  const missing = parts.find(([itemId, count]) => held(itemId) < count);
  player.lacks = missing?.[0] ?? 0;
  if (missing) return false;
  for (const [itemId, count] of parts) {
    let left = count;
    const spend = (most: number, takes: (part: number) => void) => {
      const part = Math.min(left, most);
      if (part > 0) takes(part);
      left -= part;
    };
    for (const kind of kindsOf(itemId)) spend(coins[kind] ?? 0, part => gain(player, kind, -part));
    for (const stack of stacksOf(itemId)) spend(stack.count, part => take(player, stack, part));
  }
  return true;
}

/** What the worn pieces look like after a change, for the player and for those around. */
export function dress(player: Player, slots: number[]): void {
  const { worn } = player.character;
  const changed = (slot: number, stack: Stack) => ({ ...wornPiece(player, slot, stack), extraVlaue: extras(stack).extraValue });
  const changes = (of: number[]) => of.map(slot => ({ equipIndex: slot, changeEquip: worn[slot] ? changed(slot, worn[slot]) : null }));
  const rulers = slots.filter(isRuler);
  player.send(13005, {
    fightPower: gearPowerOf(player.zone.content, player.character),
    equipChange: changes(slots.filter(slot => !isRuler(slot))),
  });
  if (rulers.length) player.send(13074, { equipChange: changes(rulers) });
  tellGear(player, slots);
  player.refresh();
  if (slots.includes(WINGS)) showWings(player);
  for (const slot of slots)
    player.world.tellAll(player, 67016, { lid: player.lid, equip: { equipIndex: slot, itemId: worn[slot]?.itemId ?? 0 } });
}

const wornPiece = ({ character }: Player, index: number, stack: Stack) => ({
  index,
  lid: stack.lid,
  itemId: stack.itemId,
  groupList: groupsOf(character, index),
  ...extras(stack),
});

/** Tells of all worn equipment, at login. The ruler's set can be worn here from the start. */
export function sendWorn(player: Player): void {
  const pieces = Object.entries(player.character.worn).map(([slot, stack]) => wornPiece(player, Number(slot), stack));
  player.send(13001, {
    fightPower: gearPowerOf(player.zone.content, player.character),
    equipList: pieces.filter(({ index }) => !isRuler(index)),
  });
  player.send(13019, 1);
  player.send(13073, { equipList: pieces.filter(({ index }) => isRuler(index)) });
}

/** Pieces that another career wears become the same ones for the present one. What only the other one has leaves its slot. */
export function refit(player: Player): void {
  const { character, zone } = player;
  const kindOf = (row: ItemRow) => [Item.slot, Item.step, Item.quality, Item.level].map(cell => row[cell] ?? 0).join();
  const own = Object.values(zone.content.tables.item as Record<number, ItemRow>).filter(row => row[Item.career] === character.career);
  const changed = Object.entries(character.worn).flatMap(([slot, piece]) => {
    const row = itemRow(zone.content, piece.itemId);
    if (!row[Item.career] || row[Item.career] === character.career) return [];
    const same = own.find(one => kindOf(one) === kindOf(row));
    if (same) piece.itemId = same[Item.id]!;
    else {
      delete character.worn[Number(slot)];
      gainAsIs(player, piece);
    }
    return Number(slot);
  });
  if (changed.length) dress(player, changed);
}

function wear(player: Player, slot: number, lid: number): void {
  const { bag, worn, level, career } = player.character;
  const stack = bag.find(one => one.lid === lid);
  if (!stack) return wearAside(player, slot, lid);
  const row = itemRow(player.zone.content, stack.itemId);
  if (isDivine(slot)) return placeAnywhere(player, slot, lid);
  // Rings and bracers fit both of their slots.
  const fits = row[Item.slot] === slot || (row[Item.slot] === 2 && slot === 9) || (row[Item.slot] === 3 && slot === 10);
  if (!fits || (row[Item.level] ?? 0) > level || (row[Item.career] && row[Item.career] !== career)) return;
  putOn(player, worn, slot, stack);
  dress(player, [slot]);
}

/** Realm pieces come from a bag of their own, and go back to it. */
function wearAside(player: Player, slot: number, lid: number): void {
  const stack = takeAside(player, lid);
  if (!stack) return;
  const { worn } = player.character;
  const old = worn[slot];
  if (old) putAside(player, old);
  worn[slot] = stack;
  dress(player, [slot]);
}

function takeOff(player: Player, slot: number): void {
  const { bag, worn } = player.character;
  const stack = worn[slot];
  if (!stack) return;
  if (bag.length >= CELLS && !isAside(player, stack.itemId)) return refuse(player, FULL);
  delete worn[slot];
  if (putAside(player, stack)) return dress(player, [slot]);
  receive(player, stack);
  dress(player, [slot]);
}

/** Parts of divine weapons are worn by those. */
const isDivine = (slot: number): boolean => slot >= 71 && slot <= 75;

/** Why an item can't be used now. */
const Why = {
  owned: '已经拥有',
  highest: '已达最高等级',
  noPiece: '请先穿戴这个部位的装备',
  full: '体力已满',
  unused: '今日的次数还没有用过',
  noSet: '集齐一套后才能继续累计',
  digging: '请先挖出上一处宝藏',
};

/**
 * What using an item does, by its use type. Answers how many were used up, where true is a single one, or why it can't be; nothing when it
 * helps and stays.
 */
const USES: Record<number, (player: Player, parameter: string, count: number, wanted: number, stack: Stack) => number | boolean | string> =
  {
    1(player, parameter, count) {
      const [kind, least, percent] = parameter.split('#').map(Number);
      if (!player.alive) return false;
      const most = player.attributes[kind === 1 ? 1 : 36];
      const amount = Math.max(least, Math.round((most * percent) / 100)) * count;
      if (kind === 1) player.hp = Math.min(most, player.hp + amount);
      else player.character.mp = Math.min(most, player.character.mp + amount);
      showLife(player);
      return count;
    },
    /** So many percent of what the level takes. */
    2(player, parameter, count) {
      const need = expOf(player.zone.content, player.character.level);
      if (!need) return Why.highest;
      player.learn(Math.round((need * Number(parameter) * count) / 100));
      return count;
    },
    3(player, parameter, count) {
      const box = (player.zone.content.tables.box[parameter] as { items: string }).items;
      for (const part of box.split(';')) {
        const [itemId, each] = part.split('-').map(Number);
        gain(player, itemId, each * count);
      }
      return count;
    },
    4: (player, parameter) => gainLook(player, Number(parameter)) || Why.owned,
    111: player => openTitlePlace(player) || Why.owned,
    112: (player, _parameter, count, _wanted, { itemId }) => strengthenTitles(player, itemId, count),
    5(player) {
      const { ground } = player.world.place;
      const anywhere = ground.nearestFree(Math.floor(Math.random() * ground.columns), Math.floor(Math.random() * ground.rows));
      player.zone.place(player, ...anywhere);
      return true;
    },
    6(player) {
      player.zone.travel(player, player.zone.home);
      return true;
    },
    409: (player, pet) => unlock(player, 'pets', Number(pet), 1) || Why.owned,
    410: (player, form) => unlock(player, 'forms', Number(form), 0) || Why.owned,
    411: (player, form) => unlock(player, 'asura', Number(form), 0) || Why.owned,
    301: (player, itemId) => joinSet(player, Number(itemId)) || Why.noSet,
    280(player, place, count) {
      const [slot, group] = place.split('#').map(Number);
      return awakenGroup(player, slot, group, count) && count;
    },
    412: (player, slot) => raiseEye(player, Number(slot)) || (!player.character.worn[Number(slot)] && Why.noPiece),
    6255: raiseLimit,
    275: (player, parameter, _count, _wanted, { lid }) => askVisitor(player, parameter, lid),
    761: (player, map) => readTreasureMap(player, map) || Why.digging,
    331(player, time, count, _wanted, { itemId }) {
      light(player, itemId, Number(time) * count);
      return count;
    },
    332: (player, slot, _count, _wanted, { itemId }) => mark(player, Number(slot), itemId) || Why.noPiece,
    328(player, points, count) {
      gainSeal(player, Number(points) * count);
      return count;
    },
    /** More minutes at sea. */
    170(player, minutes, count) {
      sailLonger(player, 60 * Number(minutes) * count);
      return count;
    },
    872: (player, points, count) => restore(player, Number(points.split('+')[1]), count) || Why.full,
    874: (player, _parameter, count) => tryAgain(player, count) || Why.unused,
    /** The player takes one thing for each box. */
    222(player, parameter, count, wanted) {
      const choices = parameter.split(';').map(entry => entry.split('#').map(Number));
      const each = choices.find(([itemId]) => itemId === wanted)?.[1];
      if (each !== undefined) gain(player, wanted, each * count);
      return each !== undefined && count;
    },
  };

/** Fills stacks up, and puts the best pieces first. What lies on the quick bar stays there. */
function tidy(player: Player): void {
  const { character, zone } = player;
  const most = (itemId: number) => itemRow(zone.content, itemId)[Item.stack] || 1;
  const rank = ({ itemId }: Stack) => {
    const row = itemRow(zone.content, itemId);
    return (row[Item.bigType] ?? 0) * 1000 - (row[Item.quality] ?? 0);
  };
  const tidied: Stack[] = [];
  const quick = character.bag.filter(({ cell }) => isQuick(cell));
  for (const stack of character.bag.filter(one => !quick.includes(one))) {
    const open = tidied.find(one => one.itemId === stack.itemId && one.count < most(one.itemId) && !one.awake && !stack.awake);
    const moved = open ? Math.min(stack.count, most(stack.itemId) - open.count) : 0;
    if (open) open.count += moved;
    if (stack.count > moved) tidied.push({ ...stack, count: stack.count - moved });
  }
  tidied.sort((a, b) => rank(a) - rank(b) || a.itemId - b.itemId);
  character.bag = [...tidied.map((stack, cell) => ({ ...stack, cell })), ...quick];
  player.send(10002, bagRecord(player));
}

export const bagHandlers: Handlers = {
  /** Throws some of a stack away. */
  67046(player, [lid, count]: [number, number]) {
    const stack = player.character.bag.find(one => one.lid === lid);
    if (stack && count > 0) take(player, stack, Math.min(count, stack.count));
  },
  /** Lays a thing on another cell. What lies there takes its place. */
  10033(player, [lid, cell]: [number, number]) {
    const { bag } = player.character;
    const stack = bag.find(one => one.lid === lid);
    if (!stack || cell < 0 || (cell >= CELLS && !isQuick(cell))) return;
    const other = bag.find(one => one.cell === cell);
    if (other) other.cell = stack.cell;
    stack.cell = cell;
    player.send(10002, bagRecord(player));
  },
  10034: tidy,
  10052: tidy,
  10004(player, [count, itemId, lid, wanted]: [number, number, number, number]) {
    const stack = player.character.bag.find(one => (lid ? one.lid === lid : one.itemId === itemId && one.count >= count));
    if (!stack || count < 1 || stack.count < count) {
      if (!player.zone.content.tables.item![itemId]) return refuse(player, '没有可用的物品');
      player.lacks = itemId;
      return;
    }
    const row = itemRow(player.zone.content, stack.itemId);
    const used = USES[row[Item.useType] ?? 0]?.(player, String(row[Item.useParam] ?? ''), count, wanted, stack) ?? false;
    if (used === '') return;
    if (!used || typeof used === 'string') return refuse(player, String(used || `现在不能使用${row[Item.name]}`));
    take(player, stack, Number(used));
  },
  13003: (player, [slot]: [number]) => takeOff(player, slot),
  13017: (player, [slot, lid]: [number, number]) => wear(player, slot, lid),
};
