import type { Cell } from '../../src/config/cm';
import { BigType, Item, type ItemRow } from '../../src/config/item';
import { splitCosts, splitNum, splitText } from '../../src/config/split';
import { deedsOf } from './activity';
import { CELLS as BAG, change, FULL, gain, pay, placeAll, receive, stackRecord } from './bag';
import type { Stack } from './Character';
import { allows, meets } from './forge';
import type { Moments } from './moments';
import type { Player } from './Player';
import { gainInscription, isInscription } from './pieceInscriptions';
import { refuse } from './refuse';
import { itemRow } from './rules';
import type { Handlers } from './Session';

/** A trigram piece with its level. */
interface Trigram {
  lid: number;
  itemId: number;
  level: number;
}
declare module './Character' {
  interface Character {
    /** Bags of a kind of items each. */
    sideBags?: Record<number, Stack[]>;
    /** Spare pieces in the pouch. */
    pouch?: Stack[];
    antiques?: Record<number, number>;
    appraised?: { day: number; count: number };
    trigrams?: Trigram[];
    /** Worn ones by their position. */
    positions?: Record<number, Trigram>;
  }
}

const ANTIQUES = 1200;
const REALMS = 2001;
/** Their bag has a message of its own. */
const RUNES = 12;
const KINDS = [ANTIQUES, REALMS, RUNES];
const bagOf = (row: ItemRow): number | undefined => KINDS.find(kind => kind === row[Item.kind]);
const CELLS = 60;
/** What opens each of the eight positions: "position#condition|…". */
const POSITIONS_OPEN = 210_021;
function conditionOf({ zone }: Player, at: number): number | undefined {
  const { value = '' } = zone.content.tables.global![POSITIONS_OPEN] as { value?: string };
  const positions = splitText(value, '|').map(entry => splitNum(entry));
  return positions.find(([position]) => position === at)?.[1];
}
const APPRAISALS = 5;
const APPRAISAL_EVENT = 501_201;

const sideBag = ({ character }: Player, group: number): Stack[] => ((character.sideBags ??= {})[group] ??= []);
const trigramsOf = ({ character }: Player): Trigram[] => (character.trigrams ??= []);

const sendBag = (player: Player, group: number): void => {
  const stacks = sideBag(player, group);
  const room = { maxGridCount: CELLS, emptyGridCount: CELLS - stacks.length };
  const list = placeAll(stacks).map(stack => stackRecord(stack, stack.cell!));
  if (group === RUNES) player.send(10069, { ...room, runewordList: list });
  else player.send(10085, { group, ...room, list });
};

/** Tells of the pieces that have come into such a bag, and of those that have left it. */
function changeBag(player: Player, group: number, come: Stack[], gone: number[] = []): void {
  const stacks = sideBag(player, group);
  placeAll(stacks); // the others keep their cells, so that a new one takes nobody's place
  const list = come.map(stack => stackRecord(stack, stack.cell!));
  if (group === RUNES) player.send(10068, { action: 1, runewordList: list, removedIdList: gone });
  else player.send(10084, { group, list, removedIdList: gone });
}

/** Whether an item has a bag of its own, where there is always room. */
export function isAside(player: Player, itemId: number): boolean {
  const row = itemRow(player.zone.content, itemId);
  return row[Item.bigType] === BigType.trigram || isInscription(player, itemId) || bagOf(row) !== undefined;
}

/** Takes items that have a bag of their own. Answers whether this was one. */
export function gainAside(player: Player, itemId: number, count: number): boolean {
  const row = itemRow(player.zone.content, itemId);
  const lid = () => player.zone.characters.number();
  if (row[Item.bigType] === BigType.trigram) {
    const come = Array.from({ length: count }, () => ({ lid: lid(), itemId, level: 0 }));
    const first = trigramsOf(player).push(...come) - count;
    player.send(216006, { action: 1, bagGossipList: come.map((piece, at) => trigramRecord(piece, first + at)), removedIdList: [] });
    return true;
  }
  if (gainInscription(player, itemId, count)) return true;
  const group = bagOf(row);
  if (!group) return false;
  const come = Array.from({ length: count }, () => ({ lid: lid(), itemId, count: 1 }));
  sideBag(player, group).push(...come);
  changeBag(player, group, come);
  return true;
}

/** The single pieces that lie in such bags, inscriptions among them. */
export const heldAside = (player: Player): { lid: number; itemId: number }[] => [
  ...KINDS.flatMap(group => sideBag(player, group)),
  ...(player.character.pieceInscriptions ?? []).map(({ lid, mingWenId }) => ({ lid, itemId: mingWenId })),
];

/** Takes a piece out of its bag, to be worn or given away. */
export function takeAside(player: Player, lid: number): Stack | undefined {
  for (const group of KINDS) {
    const stacks = sideBag(player, group);
    const stack = stacks.find(one => one.lid === lid);
    if (!stack) continue;
    stacks.splice(stacks.indexOf(stack), 1);
    changeBag(player, group, [], [lid]);
    return stack;
  }
  return undefined;
}
export function putAside(player: Player, stack: Stack): boolean {
  const group = bagOf(itemRow(player.zone.content, stack.itemId));
  if (group) {
    sideBag(player, group).push(stack);
    changeBag(player, group, [stack]);
  }
  return !!group;
}

const trigramRecord = ({ lid, itemId, level }: Trigram, gridIndex: number) => ({ gridIndex, lid, itemId, intensifySize: level });
function sendTrigrams(player: Player): void {
  const pieces = trigramsOf(player);
  player.send(216002, { emptyGossipCount: CELLS - pieces.length, maxGossipCount: CELLS, bagGossipList: pieces.map(trigramRecord) });
}
function sendPositions(player: Player): void {
  player.send(
    216001,
    [1, 2, 3, 4, 5, 6, 7, 8].map(subtype => {
      const { lid = 0, itemId = 0, level = 0 } = player.character.positions?.[subtype] ?? {};
      return { subtype, isLock: !meets(player, conditionOf(player, subtype)), lid, itemId, intensifySize: level };
    }),
  );
}

const sendAntiques = (player: Player): void =>
  player.send(
    337004,
    Object.entries(player.character.antiques ?? {}).map(([key, value]) => ({ key: Number(key), value })),
  );
const appraisedToday = ({ character, zone }: Player): number =>
  character.appraised?.day === zone.midnight ? character.appraised.count : 0;
/** How many a day. Who has paid anything today has more, as the page promises. */
function appraisals(player: Player): number {
  const { param } = player.zone.content.tables.activitys![APPRAISAL_EVENT] as { param: string };
  return APPRAISALS + (deedsOf(player).yuanToday ? splitNum(param)[1]! : 0);
}
export const sendAppraisals = (player: Player): void => {
  const countLimit = appraisals(player);
  player.send(4368, { activityId: APPRAISAL_EVENT, dropCount: 0, count: appraisedToday(player), countLimit, itemList: [] });
};

/** How many of each piece the pouch holds. */
function sendPouch(player: Player): void {
  const { pouch = [] } = player.character;
  player.send(
    10078,
    [...new Set(pouch.map(({ itemId }) => itemId))].map(itemId => ({
      itemId,
      itemCount: pouch.filter(one => one.itemId === itemId).length,
    })),
  );
}

function sendSideBags(player: Player): void {
  sendPouch(player);
  for (const group of KINDS) sendBag(player, group);
  sendTrigrams(player);
  sendPositions(player);
  sendAntiques(player);
  sendAppraisals(player);
}

const useParam = (player: Player, itemId: number): number => Number(itemRow(player.zone.content, itemId)[Item.useParam]) || 0;

export const sideBagHandlers: Handlers = {
  10079(player, [lid]: [number]) {
    const { bag } = player.character;
    const stack = bag.find(one => one.lid === lid);
    if (!stack) return;
    bag.splice(bag.indexOf(stack), 1);
    (player.character.pouch ??= []).push(stack);
    change(player, [], [stack]);
    sendPouch(player);
  },
  10080(player, [itemId]: [number]) {
    const { bag, pouch = [] } = player.character;
    const stack = pouch.find(one => one.itemId === itemId);
    if (!stack) return;
    if (bag.length >= BAG) return refuse(player, FULL);
    pouch.splice(pouch.indexOf(stack), 1);
    receive(player, stack);
    sendPouch(player);
  },
  10086(player, [group]: [number]) {
    if (!KINDS.includes(group)) return;
    const stacks = sideBag(player, group).sort((a, b) => a.itemId - b.itemId);
    for (const [cell, stack] of stacks.entries()) stack.cell = cell;
    sendBag(player, group);
  },
  /** Finds out what an unknown antique is. */
  337001(player, [lid]: [number]) {
    const count = appraisedToday(player);
    if (count >= appraisals(player)) return refuse(player, '今日鉴宝次数已用完');
    const unknown = sideBag(player, ANTIQUES).find(one => one.lid === lid && !useParam(player, one.itemId));
    if (!unknown) return;
    const known = Object.values(player.zone.content.tables.curio as Record<number, { showCurio: number }>);
    takeAside(player, lid);
    player.character.appraised = { day: player.zone.midnight, count: count + 1 };
    gainAside(player, known[Math.floor(Math.random() * known.length)]!.showCurio, 1);
    sendAppraisals(player);
  },
  337002(player, [at, lid]: [number, number]) {
    const stack = sideBag(player, ANTIQUES).find(one => one.lid === lid);
    if (!stack || useParam(player, stack.itemId) !== at) return;
    const worn = (player.character.antiques ??= {});
    const old = worn[at];
    worn[at] = stack.itemId;
    takeAside(player, lid);
    if (old) gainAside(player, old, 1);
    sendAntiques(player);
  },
  337003(player, [at]: [number]) {
    const itemId = player.character.antiques?.[at];
    if (!itemId) return;
    delete player.character.antiques![at];
    gainAside(player, itemId, 1);
    sendAntiques(player);
  },
  216003(player, [at, lid]: [number, number]) {
    const pieces = trigramsOf(player);
    const piece = pieces.find(one => one.lid === lid);
    const positions = (player.character.positions ??= {});
    if (!piece || positions[at] || !allows(player, conditionOf(player, at))) return;
    positions[at] = piece;
    pieces.splice(pieces.indexOf(piece), 1);
    sendTrigrams(player);
    sendPositions(player);
  },
  216004(player, [at]: [number]) {
    const piece = player.character.positions?.[at];
    if (!piece) return;
    delete player.character.positions![at];
    trigramsOf(player).push(piece);
    sendTrigrams(player);
    sendPositions(player);
  },
  216005(player, [lid]: [number]) {
    const piece = Object.values(player.character.positions ?? {}).find(one => one.lid === lid);
    const rows = player.zone.content.tables.gossip as Record<number, Record<number, { cost: string }>>;
    const next = piece && rows[piece.itemId]?.[piece.level + 1];
    if (!next || !pay(player, next.cost)) return;
    piece.level++;
    sendPositions(player);
  },
  216007(player, [lids]: [number[]]) {
    const pieces = trigramsOf(player);
    const rows = player.zone.content.tables.gossip as Record<number, Record<number, { showhuishou?: Cell }>>;
    for (const piece of pieces.filter(({ lid }) => lids.includes(lid))) {
      pieces.splice(pieces.indexOf(piece), 1);
      const worth = [itemRow(player.zone.content, piece.itemId)[Item.recycle], rows[piece.itemId]?.[piece.level]?.showhuishou];
      for (const [itemId, count] of worth.flatMap(splitCosts)) gain(player, itemId, count);
    }
    sendTrigrams(player);
  },
};

export const sideBagsMoments: Moments = { logsIn: sendSideBags, rises: sendPositions };
