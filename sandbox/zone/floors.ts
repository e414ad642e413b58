import { splitNum } from '../../src/config/split';
import { pay } from './bag';
import { activityOf, type Board, type Boards, type Bough, boardOf, type Opened, tellBoard, win } from './boards';
import type { Player } from './Player';
import { anyOf, common, type Gain, gainsOf, inBox, random, table } from './prizes';
import { refuse } from './refuse';
import type { Handlers } from './Session';

interface Great {
  id: number;
  floor: number;
  type?: number;
  cost?: string;
  boxid?: number;
  reward?: number;
  /** How often it can be won. */
  num?: number;
}

const CHESTS = 24;
const CARDS = 21;
const TOP = 5;
const TREES = [35_024, 35_026];
/** Prizes on the boughs of a tree, from the lowest on. */
const BOUGHS = [4, 4, 3, 2];

/** What was found of the prizes that the player has chosen for a layer opens the next one. */
const doorOf = ({ open }: Board): Opened | undefined => open.find(({ special }) => special);
/** Nobody chooses another prize for a layer on which he has found one. */
const FOUND = '本层大奖已翻出，到下一层再选';

export const floorBoards: Boards = {
  27000(player, activityId, { floor, chosen, door, open }) {
    const cellBeans = open.map(({ special: specialIndex, ...cell }) => ({ ...cell, specialIndex }));
    player.send(4176, { activityId, floor, special1: chosen[1] ?? [], special2: chosen[2] ?? [], nextIndex: door, cellBeans });
  },
  27001(player, activityId, board) {
    const { special: specialCfgId = board.chosen[0]?.[0] ?? 0, index: specialIndex = -1 } = doorOf(board) ?? {};
    const spList = Object.entries(board.bought).map(([id, count]) => ({ cfgId: Number(id), count }));
    player.send(4305, { activityId, floor: board.floor, turnList: openCards(board), specialCfgId, specialIndex, spList });
  },
  ...Object.fromEntries(TREES.map(kind => [kind, sendTree])),
};

function sendTree(player: Player, activityId: number, board: Board): void {
  const spList = Object.entries(board.bought).map(([id, count]) => ({ cfgId: Number(id), count }));
  const { turn, floor, chosen } = board;
  player.send(4317, { activityId, turn, floor, turnList: (board.tree ??= plant(player)), specialCfgId: chosen[0]?.[0] ?? 0, spList });
}

const great = (player: Player, activity: number): Great[] => [
  ...table<Great>(player, 'activityfloor', activity),
  ...table<Great>(player, 'activityfloor2', activity),
];
const priceOf = (player: Player, activity: number): string | undefined =>
  great(player, activity).find(({ floor, cost }) => cost && floor === Math.min(TOP - 1, boardOf(player, activity).floor))?.cost;
const isLeft = ({ bought }: Board, { id, num }: Great): boolean => !num || (bought[id] ?? 0) < num;
/** The great prize that the player has chosen, as long as it can be won. */
function chosenOf(player: Player, activity: number): Great | undefined {
  const board = boardOf(player, activity);
  return great(player, activity).find(row => row.id === board.chosen[0]?.[0] && isLeft(board, row));
}
const anyInBox = (player: Player, box: number | undefined): Gain => anyOf(inBox(player, box))!;

function plant(player: Player): Bough[] {
  return BOUGHS.map((length, at) => ({
    floor: at + 1,
    list: Array.from({ length }, (_, index) => {
      const { itemId: ItemId, count } = common(player);
      return { ItemId, count, isSpecial: Number(index === length - 1), isHas: 0, index };
    }),
  }));
}

/** Chests hold the chosen treasures of ordinary layers, and others on each so many of them. */
function layerOf(player: Player, activity: number): 1 | 2 {
  const [cycle = 5] = splitNum(activityOf(player, activity)?.param2);
  return boardOf(player, activity).floor % cycle ? 1 : 2;
}
const openCards = ({ open }: Board) => open.map(({ index, itemId, itemCount: count, special: cfgId }) => ({ index, itemId, count, cfgId }));

/** Opens a place of a layer: a treasure comes the sooner the fewer places are left. */
function uncover(
  player: Player,
  activity: number,
  index: number,
  places: number,
  specials: readonly { special: number; gain: Gain }[],
): Opened {
  const board = boardOf(player, activity);
  const hidden = specials.filter(({ special }) => board.open.every(cell => cell.special !== special));
  const found = random(places - board.open.length) < hidden.length ? anyOf(hidden) : undefined;
  const { itemId, count: itemCount } = found?.gain ?? common(player);
  const cell = { index, itemId, itemCount, special: found?.special ?? 0 };
  win(player, activity, [{ itemId, count: itemCount }]);
  if (found && !board.door) board.door = index;
  board.open.push(cell);
  return cell;
}
const closed = ({ open }: Board, first: number, places: number): number[] =>
  Array.from({ length: places }, (_, at) => at + first).filter(index => open.every(cell => cell.index !== index));

/** Opens chests, as many as the role can pay for. */
function openChests(player: Player, activity: number, places: readonly number[]): Opened[] {
  const [, itemId = 0, count = 0] = splitNum(activityOf(player, activity)?.param2);
  const chosen = boardOf(player, activity).chosen[layerOf(player, activity)] ?? [];
  const treasures = table<{ id: number; item: string }>(player, 'activitycard', activity);
  const specials = chosen.map((id, at) => ({ special: at + 1, gain: gainsOf(treasures.find(row => row.id === id)?.item)[0]! }));
  if (!specials.length) return [];
  const cells: Opened[] = [];
  for (const index of places) {
    if (!pay(player, `${itemId}#${count}`)) break;
    cells.push(uncover(player, activity, index, CHESTS, specials));
  }
  return cells;
}

function turnCards(player: Player, activityId: number, places: readonly number[]): void {
  const board = boardOf(player, activityId);
  const chosen = chosenOf(player, activityId);
  if (!chosen && !doorOf(board)) return refuse(player, '请先选择本层大奖');
  const specials = chosen ? [{ special: chosen.id, gain: anyInBox(player, chosen.boxid) }] : [];
  const cells: Opened[] = [];
  for (const index of places) {
    if (!pay(player, priceOf(player, activityId))) break;
    cells.push(uncover(player, activityId, index, CARDS, specials));
  }
  if (!cells.length) return;
  if (chosen && cells.some(({ special }) => special)) board.bought[chosen.id] = (board.bought[chosen.id] ?? 0) + 1;
  player.send(4310, { activityId, cellBeans: openCards({ ...board, open: cells }) });
  tellBoard(player, activityId);
}

/** The door leads to the next layer. */
function goOn(player: Player, [activity]: [number]): void {
  const board = boardOf(player, activity);
  if (!doorOf(board)) return refuse(player, '还没有找到通往下一层的门');
  Object.assign(board, { floor: board.floor + 1, open: [], door: 0 });
  tellBoard(player, activity);
}

function choose(player: Player, [activity, id]: [number, number]): void {
  const board = boardOf(player, activity);
  const row = great(player, activity).find(one => one.id === id && one.type === 2);
  if (!row) return;
  if (doorOf(board)) return refuse(player, FOUND);
  if (!isLeft(board, row)) return refuse(player, '这份大奖已经领完');
  board.chosen[0] = [id];
  tellBoard(player, activity);
}

export const floorHandlers: Handlers = {
  /** Opens a chest, or all that the role can pay for. */
  4177(player, [activityId, index]: [number, number]) {
    const board = boardOf(player, activityId);
    if (!closed(board, 1, CHESTS).includes(index)) return;
    const [cell] = openChests(player, activityId, [index]);
    if (!cell) return;
    const { special: specialIndex, ...bean } = cell;
    player.send(4178, { activityId, index, nextIndex: board.door, cellBean: { ...bean, specialIndex }, baoji: 0 });
  },
  4182(player, [activityId]: [number]) {
    const board = boardOf(player, activityId);
    const cells = openChests(player, activityId, closed(board, 1, CHESTS));
    const cellBeans = cells.map(({ special: specialIndex, ...bean }) => ({ ...bean, specialIndex }));
    if (cells.length) player.send(4183, { activityId, nextIndex: board.door, cellBeans, baojis: cells.map(() => 0) });
  },
  4181: goOn,
  /** Chooses the treasures of the layers of a kind. */
  4179(player, [activityId, special]: [number, number[]]) {
    const rows = table<{ id: number; type: number }>(player, 'activitycard', activityId);
    const type = rows.find(({ id }) => id === special[0])?.type;
    if (!type || special.length !== 3) return;
    const board = boardOf(player, activityId);
    if (type === layerOf(player, activityId) && doorOf(board)) return refuse(player, FOUND);
    board.chosen[type] = special;
    player.send(4180, { activityId, type, special });
  },
  4306: goOn,
  4307: choose,
  4316: choose,
  4308(player, [activity, index]: [number, number]) {
    if (closed(boardOf(player, activity), 0, CARDS).includes(index)) turnCards(player, activity, [index]);
  },
  4309: (player, [activity]: [number]) => turnCards(player, activity, closed(boardOf(player, activity), 0, CARDS)),
  /** A wish wins something of the floor. The lucky prize leads up at once, and the top holds the chosen one. */
  4315(player, [activityId]: [number]) {
    const board = boardOf(player, activityId, ...TREES);
    if (board.floor === TOP - 1 && !chosenOf(player, activityId)) return refuse(player, '请先选择心愿大奖');
    if (board.floor === TOP) Object.assign(board, { floor: 1, turn: board.turn + 1, tree: plant(player) });
    const bough = (board.tree ??= plant(player)).find(({ floor }) => floor === board.floor)!;
    if (!pay(player, priceOf(player, activityId))) return;
    const prize = anyOf(bough.list.filter(({ isHas }) => !isHas))!;
    prize.isHas = 1;
    const cellBeans = [{ itemId: prize.ItemId, count: prize.count }];
    if (prize.isSpecial) board.floor++;
    const wish = board.floor === TOP ? chosenOf(player, activityId) : undefined;
    if (wish) {
      cellBeans.push(anyInBox(player, wish.reward));
      board.bought[wish.id] = (board.bought[wish.id] ?? 0) + 1;
    }
    win(player, activityId, cellBeans, 1);
    player.send(4318, { activityId, cellBeans });
    tellBoard(player, activityId);
  },
};
