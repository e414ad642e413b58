import { splitCosts, splitNum, splitText } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { deedsOf } from './activities';
import { gain, pay } from './bag';
import { anyOf, countDraws, drawnOf, earnedBy, gainOf, type Prize, prizesOf, table } from './draws';
import type { Player } from './Player';
import { purchasesOf } from './packs';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import { SAVED } from './savings';

/** How far a role is on a board that has more to it than a wheel. */
export interface Board {
  /** Midnight of the day whose draws are counted. */
  day: number;
  today: number;
  /** What was drawn of the present set, the set, and the floor. */
  taken: number[];
  turn: number;
  floor: number;
  /** Great prizes that the role has chosen, by the kind of the floor. */
  chosen: Record<number, number[]>;
  /** What lies open, and where the way leads on. */
  open: Opened[];
  door: number;
  /** All that a wheel has paid, the luck or the blessing so far, what was bought, and when the next draw is free. */
  income: number;
  points: number;
  bought: Record<number, number>;
  free: number;
  /** What was won, for the list of winners. */
  won: { itemId: number; time: number }[];
  /** The boughs of a tree. */
  tree?: Bough[];
}
interface Opened {
  index: number;
  itemId: number;
  itemCount: number;
  special: number;
}
interface Bough {
  floor: number;
  list: { ItemId: number; count: number; isSpecial: number; isHas: number; index: number }[];
}
interface Activity {
  id: number;
  name: string;
  showType: number;
  activityType?: number;
  param?: string | number;
  param2?: string;
}
interface Great {
  id: number;
  floor: number;
  type?: number;
  cost?: string;
  boxid?: number;
  reward?: number;
}
interface Step {
  id: number;
  activityId: number;
  boxid: string;
  max: number;
}

const TALISMAN = 2;
/** What a wheel of currency can pay. */
const INCOMES = [8, 18, 28, 38, 58, 88, 128, 188];
const LUCK = 10;
const BLESSING = 12;
const FREE_AGAIN = 6 * 3600;
const CHESTS = 24;
const CARDS = 21;
const TOP = 5;
/** Prizes on the boughs of a tree, from the lowest on. */
const BOUGHS = [4, 4, 3, 2];
/** The activity whose goals the balls of a hunt stand for. */
const BALLS = 6911;
const BALL_HUNT = 6901;

export const activityOf = (player: Player, id: number) => player.zone.content.tables.activitys[id] as Activity | undefined;
const random = (below: number): number => Math.floor(Math.random() * below);
const seconds = (player: Player): number => Math.floor(player.zone.now / 1000);

export function boardOf(player: Player, activity: number): Board {
  const { midnight } = player.zone;
  const fresh = { taken: [], turn: 1, floor: 1, chosen: {}, open: [], door: 0, income: 0, points: 0, bought: {}, free: 0, won: [] };
  const board = ((drawnOf(player).boards ??= {})[activity] ??= { day: midnight, today: 0, ...fresh });
  if (board.day !== midnight) Object.assign(board, { day: midnight, today: 0 });
  return board;
}

interface Gain {
  itemId: number;
  count: number;
}
/** Gives what was won, and remembers it for the list of winners. */
function win(player: Player, activity: number, gains: readonly Gain[], draws = gains.length): void {
  for (const { itemId, count } of gains) gain(player, itemId, count);
  boardOf(player, activity).won.push(...gains.map(({ itemId }) => ({ itemId, time: seconds(player) })));
  countDraws(player, activity, draws);
}
const gainsOf = (items: string | undefined): Gain[] => splitCosts(items).map(([itemId, count]) => ({ itemId, count }));
/** What lies in a box, "id-count;…". */
export function inBox(player: Player, box: number | undefined): Gain[] {
  const { items } = (player.zone.content.tables.box[box ?? 0] ?? {}) as { items?: string };
  return splitText(items, ';').map(part => {
    const [itemId = 0, count = 1] = splitNum(part, '-');
    return { itemId, count };
  });
}
const anyInBox = (player: Player, box: number | undefined): Gain => anyOf(inBox(player, box))!;
/** The next prize of a set; once all were drawn the set begins anew. */
function nextPrize(player: Player, activity: number): Prize {
  const board = boardOf(player, activity);
  const prizes = prizesOf(player, activity);
  if (board.taken.length >= prizes.length) board.taken = [];
  const prize = anyOf(prizes.filter(({ index }) => !board.taken.includes(index)))!;
  board.taken.push(prize.index);
  return prize;
}

const great = (player: Player, activity: number): Great[] => [
  ...table<Great>(player, 'activityfloor', activity),
  ...table<Great>(player, 'activityfloor2', activity),
];
const priceOf = (player: Player, activity: number): string | undefined =>
  great(player, activity).find(({ floor, cost }) => cost && floor === Math.min(TOP - 1, boardOf(player, activity).floor))?.cost;
const chosenOf = (player: Player, activity: number): Great | undefined =>
  great(player, activity).find(({ id }) => id === boardOf(player, activity).chosen[0]?.[0]);
const POOL_OF_FLOORS = 5201;
/** Something common for a place that holds nothing great. */
const common = (player: Player): Gain => gainOf(anyOf(prizesOf(player, POOL_OF_FLOORS))!);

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

/** Steps of the luck of an activity, in their order. */
const luckSteps = (player: Player, activity: number): Step[] =>
  table<Step>(player, 'dajiangxunbao', 1).filter(({ activityId }) => activityId === activity);

function sendBalls(player: Player): void {
  const { taken, chosen } = boardOf(player, BALLS);
  const hunts = drawnOf(player).counts?.[BALL_HUNT] ?? 0;
  const goals = Object.values(player.zone.content.tables.goals) as { id: number; count: number }[];
  const list = goals
    .filter(({ id }) => Math.floor(id / 100) === BALLS)
    .map(({ id: goalId, count: needed }, index) => ({
      ...{ goalId, count: hunts, index, state: taken.includes(goalId) ? 2 : Number(hunts >= needed) },
      mustReward: ballReward(player, index),
      chooseReward: ballChoices(player, index).map((one, cfgId) => ({
        ...one,
        cfgId,
        choosing: Number((chosen[goalId]?.[0] ?? 0) === cfgId),
      })),
    }));
  player.send(4358, { list, curTurn: 1, activityId: BALLS });
}
const ballReward = (player: Player, ball: number): Gain[] => inBox(player, 69_110).slice(ball % 6, (ball % 6) + 1);
const ballChoices = (player: Player, ball: number): Gain[] => inBox(player, 69_111 + (ball % 2)).slice(0, 3);

const koiRows = (player: Player, activity: number) =>
  table<{ type: number; id: number; goalsid: number; reward2: string; rechargeid?: number; time?: number }>(
    player,
    'brocadedcarp',
    activity,
  );
const killsNeeded = (player: Player, goal: number) => (player.zone.content.tables.goals[goal] as { count: number }).count;

function sendKoi(player: Player, activityId: number): void {
  const { taken, bought } = boardOf(player, activityId);
  const number = Long.createLongFromNumber;
  const { kills } = deedsOf(player);
  const goals = koiRows(player, activityId).filter(({ type }) => type === 1);
  const goalBean = goals.map(({ id, goalsid: goal }) => {
    const needed = killsNeeded(player, goal);
    const rewardState = taken.includes(id) ? 2 : Number(kills >= needed);
    return { goalType: 1, goal, rewardState, leftCount: 0, now: number(Math.min(kills, needed)), total: number(needed) };
  });
  const ticketsOf = (board: Board | undefined) => 5 * (board?.taken.length ?? 0) + 10 * (board?.bought[9] ?? 0);
  const count = player.zone.characters.everybody.reduce((sum, { drawn }) => sum + ticketsOf(drawn?.boards?.[activityId]), 0);
  const score = ticketsOf(boardOf(player, activityId));
  player.send(4302, { activityId, goalBean, rechargeList: [{ cfgId: 9, count: bought[9] ?? 0 }], score, quota: 5, count });
}

function sendTiers(player: Player, activityId: number): void {
  const { bought, taken } = boardOf(player, activityId);
  const tiers = splitNum(activityOf(player, activityId)?.param);
  const beans = tiers.map((_, at) => {
    const num = at + 1;
    return {
      num,
      display: Number(!at || taken.includes(at)),
      count: Number(!!bought[num] && !taken.includes(num)),
      isPaid: bought[num] ?? 0,
    };
  });
  player.send(4267, { activityId, beans });
}

/** Tells how far the role is, by the kind of the page. */
const SENDERS: Record<number, (player: Player, activityId: number, board: Board, activity: Activity) => void> = {
  45(player, activityId, { today, income, taken }) {
    const { earned, missing } = earnedBy(player);
    const wheelNum = earned - (drawnOf(player).counts?.[activityId] ?? 0);
    player.send(4029, { activityId, extraRechargeCount: 100 * missing, wheelNum, income, cost: 0, index: today ? taken[0]! : 0 });
  },
  406: (player, activity, { today, turn, taken }) => player.send(4351, { activity, count: today, turn, list: taken }),
  610: (player, activityId, { points, taken, today }) =>
    player.send(4140, { activityId, value: points, turn: 1, reward: taken, count: today }),
  720: sendTiers,
  2002(player, activityId, { bought, today }) {
    const totalCount = bought[0] ?? 0;
    player.send(4155, { activityId, buyCount: totalCount, turnCount: totalCount - (bought[1] ?? 0), totalCount, turnId: today, turn: 1 });
  },
  27000(player, activityId, { floor, chosen, door, open }) {
    const cellBeans = open.map(({ special: specialIndex, ...cell }) => ({ ...cell, specialIndex }));
    player.send(4176, { activityId, floor, special1: chosen[1] ?? [], special2: chosen[2] ?? [], nextIndex: door, cellBeans });
  },
  27001(player, activityId, board) {
    const specialCfgId = board.chosen[0]?.[0] ?? 0;
    const specialIndex = board.open.find(({ special }) => special && special === specialCfgId)?.index ?? -1;
    const spList = Object.entries(board.bought).map(([id, count]) => ({ cfgId: Number(id), count }));
    player.send(4305, { activityId, floor: board.floor, turnList: openCards(board), specialCfgId, specialIndex, spList });
  },
  30003: (player, activityId, { points, free }) => player.send(4189, { activityId, count: points, time: free }),
  /** Who buys all has the great prize at once. */
  30008(player, activityId, board, { param }) {
    const { taken } = board;
    const count = purchasesOf(player, activityId);
    while (taken.length < Math.min(9, count)) taken.push(anyOf([1, 2, 3, 4, 5, 6, 7, 8, 9].filter(star => !taken.includes(star)))!);
    if (count >= 9 && !board.income) {
      board.income = 1;
      for (const { itemId, count: many } of gainsOf(splitText(String(param), '|')[1])) gain(player, itemId, many);
    }
    player.send(4199, { activityId, count, luckStar: 0, activeStar: taken });
  },
  30011: (player, activityId, { bought }) => player.send(4204, { activityId, buyCount: bought[0] ?? 0, turnId: 1 }),
  35009(player, activityId, { taken, chosen, bought }, { param }) {
    const itemCount = splitCosts(param).map(([itemId, most]) => ({ itemId, count: most - (bought[itemId] ?? 0) }));
    player.send(4209, { activityId, rewards: taken, selectItem: chosen[0]?.[0] ?? 0, itemCount });
  },
  35022: sendKoi,
  35024: sendTree,
  35026: sendTree,
  36000: (player, activityId, { turn, taken }) => player.send(4273, { activityId, turn, turnList: taken }),
  100006: (player, activityId) =>
    player.send(4152, {
      activityId,
      beans: prizesOf(player, activityId).map(prize => {
        const { itemId, count: itemCount } = gainOf(prize);
        return { index: prize.index, itemId, itemCount };
      }),
    }),
  100019: (player, activity, { today, taken }) => player.send(4354, { activity, count: today, list: taken }),
  167: sendHunt,
  1671: sendHunt,
};

function sendTree(player: Player, activityId: number, board: Board): void {
  const spList = Object.entries(board.bought).map(([id, count]) => ({ cfgId: Number(id), count }));
  const { turn, floor, chosen } = board;
  player.send(4317, { activityId, turn, floor, turnList: (board.tree ??= plant(player)), specialCfgId: chosen[0]?.[0] ?? 0, spList });
}

function sendHunt(player: Player, activityId: number, { points: luckNum, taken }: Board): void {
  const rewardOrder = luckSteps(player, activityId).map(({ id }) => id);
  if (rewardOrder.length) player.send(4280, { activityId, curRound: 1, luckNum, getRewards: taken, rewardOrder });
  else sendBalls(player);
}

/** How far the role is on a board; pages of other kinds have none. */
export function sendWonder(player: Player, id: number): void {
  const activity = activityOf(player, id);
  if (activity) (SENDERS[activity.showType] ?? SAVED[activity.showType])?.(player, id, boardOf(player, id), activity);
}

/** Luck grows with each draw, until it brings the next great reward. */
export function tryLuck(player: Player, activity: number, draws: number): Gain[] {
  const board = boardOf(player, activity);
  board.points += LUCK * draws;
  const steps = luckSteps(player, activity);
  if (board.taken.length >= steps.length) board.taken = [];
  const next = steps[board.taken.length];
  if (!next || board.points < next.max) return [];
  board.taken.push(next.id);
  board.points = 0;
  return gainsOf(next.boxid);
}

/** Buys what a draw sells. False when the payment stands for none, or can't be made. */
export function buyDraw(player: Player, recharge: number, cost: string): boolean {
  const activities = Object.values(player.zone.content.tables.activitys) as Activity[];
  const rolls = activities.find(({ showType, param }) => [720, 2002, 30_011].includes(showType) && splitNum(param).includes(recharge));
  const koi = activities.find(
    ({ showType, id }) => showType === 35_022 && koiRows(player, id).some(({ rechargeid }) => rechargeid === recharge),
  );
  const activity = rolls ?? koi;
  if (!activity || !pay(player, cost)) return false;
  const { id, showType, param } = activity;
  const { bought } = boardOf(player, id);
  if (showType === 720) bought[splitNum(param).indexOf(recharge) + 1] = 1;
  else if (showType === 35_022) {
    bought[9] = (bought[9] ?? 0) + 1;
    for (const { itemId, count } of gainsOf(koiRows(player, id).find(({ rechargeid }) => rechargeid)?.reward2)) gain(player, itemId, count);
  } else bought[0] = (bought[0] ?? 0) + 1;
  if (showType === 2002) bought[1] = (bought[1] ?? 0) + 1;
  if (showType === 30_011) spin(player, id);
  sendWonder(player, id);
  return true;
}

/** A dial turns to one of the prizes in its box. */
function spin(player: Player, activityId: number): void {
  const { showType, param } = activityOf(player, activityId)!;
  const prizes = inBox(player, splitNum(param)[0]);
  const index = random(prizes.length);
  const items = [prizes[index]!];
  win(player, activityId, items);
  player.send(showType === 2002 ? 4157 : 4205, { activityId, index, items });
}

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
  if (!chosen) return refuse(player, '请先选择本层大奖');
  const specials = [{ special: chosen.id, gain: anyInBox(player, chosen.boxid) }];
  const cells: Opened[] = [];
  for (const index of places) {
    if (!pay(player, priceOf(player, activityId))) break;
    cells.push(uncover(player, activityId, index, CARDS, specials));
  }
  if (!cells.length) return;
  if (cells.some(({ special }) => special)) board.bought[chosen.id] = (board.bought[chosen.id] ?? 0) + 1;
  player.send(4310, { activityId, cellBeans: openCards({ ...board, open: cells }) });
  sendWonder(player, activityId);
}

/** The door leads to the next layer. */
function goOn(player: Player, [activity]: [number]): void {
  const board = boardOf(player, activity);
  if (!board.open.some(({ special }) => special)) return refuse(player, '还没有找到通往下一层的门');
  Object.assign(board, { floor: board.floor + 1, open: [], door: 0 });
  sendWonder(player, activity);
}

function choose(player: Player, [activity, id]: [number, number]): void {
  if (!great(player, activity).some(row => row.id === id && row.type === 2)) return;
  boardOf(player, activity).chosen[0] = [id];
  sendWonder(player, activity);
}

/** Refines so many times: each brings something, and blessing. False for what is no tower. */
export function refine(player: Player, [activity, count]: [number, number]): boolean {
  if (activityOf(player, activity)?.showType !== 610) return false;
  const board = boardOf(player, activity);
  const [first] = towerOf(player, activity);
  const cost = splitCosts(first?.cost).map(([itemId, each]) => `${itemId}#${each * count}`);
  if (board.today + count > Number(activityOf(player, activity)?.param)) refuse(player, '今日次数不足');
  else if (first && pay(player, cost.join('&'))) {
    const itemList = Array.from({ length: count }, () => common(player));
    const value = BLESSING * count;
    Object.assign(board, { today: board.today + count, points: board.points + value });
    win(player, activity, itemList);
    player.send(4143, { itemList, value, count: board.today });
  }
  return true;
}
interface TowerStep {
  id: number;
  line: number;
  rewards: string;
  cost: string;
}
const towerOf = (player: Player, activity: number): TowerStep[] =>
  Object.values(table<Record<number, TowerStep>>(player, 'lianqi', activity)[0] ?? {});

export const wonderHandlers: Handlers = {
  /** Turns the wheel that pays in currency. */
  4030(player, [activity]: [number]) {
    const board = boardOf(player, activity);
    if (earnedBy(player).earned <= (drawnOf(player).counts?.[activity] ?? 0)) return refuse(player, '抽奖次数不足');
    const slot = random(INCOMES.length) + 1;
    const count = INCOMES[slot - 1]!;
    Object.assign(board, { taken: [slot], income: board.income + count, today: board.today + 1 });
    win(player, activity, [{ itemId: TALISMAN, count }]);
    sendWonder(player, activity);
  },
  /** Takes the reward of a step of the tower. */
  4142(player, [activity, line]: [number, number]) {
    const board = boardOf(player, activity);
    const step = towerOf(player, activity).find(one => one.line === line);
    if (!step || board.points < line || board.taken.includes(step.id)) return;
    board.taken.push(step.id);
    for (const { itemId, count } of gainsOf(step.rewards)) gain(player, itemId, count);
    sendWonder(player, activity);
  },
  /** Turns the table whose prizes stay. */
  4150(player, [activityId]: [number]) {
    if (!pay(player, String(activityOf(player, activityId)?.param))) return;
    const prize = anyOf(prizesOf(player, activityId))!;
    const item = gainOf(prize);
    win(player, activityId, [item]);
    player.send(4151, { activityId, bean: { index: prize.index, itemId: item.itemId, itemCount: item.count } });
  },
  /** Uses a turn of the dial that was bought. */
  4156(player, [activity]: [number]) {
    const { bought } = boardOf(player, activity);
    if (!bought[1]) return refuse(player, '抽奖次数不足');
    bought[1]--;
    spin(player, activity);
    sendWonder(player, activity);
  },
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
    boardOf(player, activityId).chosen[type] = special;
    player.send(4180, { activityId, type, special });
  },
  /** Draws cards: now and then one is free. */
  4188(player, [activityId, count]: [number, number]) {
    const board = boardOf(player, activityId);
    const isFree = count === 1 && board.free <= seconds(player);
    const cost = splitCosts(activityOf(player, activityId)?.param).map(([itemId, each]) => `${itemId}#${each * count}`);
    if (!isFree && !pay(player, cost.join('&'))) return;
    if (isFree) board.free = seconds(player) + FREE_AGAIN;
    const cards = [135_332, 135_331, 135_330, 135_329].flatMap(row =>
      splitNum((player.zone.content.tables.global[row] as { value: string }).value.split('|')[0]),
    );
    const reward = Array.from({ length: count }, () => ({ cfgId: anyOf(cards)!, count: 1, debrisId: 0, debris: 0 }));
    board.points = (board.points + count) % 10;
    win(
      player,
      activityId,
      reward.map(({ cfgId: itemId }) => ({ itemId, count: 1 })),
    );
    player.send(4190, { activityId, reward });
    sendWonder(player, activityId);
  },
  /** Turns out a capsule: one place holds the prize that the role has chosen. */
  4210(player, [activity]: [number]) {
    const board = boardOf(player, activity);
    const prizes = prizesOf(player, activity);
    const wish = board.chosen[0]?.[0];
    const left = prizes.filter(({ index }) => !board.taken.includes(index) && (index !== 1 || wish));
    const prize = anyOf(left);
    if (!prize) return refuse(player, wish ? '奖池已经抽完' : '请先选择大奖');
    if (!pay(player, prizes[board.taken.length]?.cost)) return;
    board.taken.push(prize.index);
    const item = prize.index === 1 ? { itemId: wish!, count: 1 } : gainOf(prize);
    if (prize.index === 1) board.bought[wish!] = (board.bought[wish!] ?? 0) + 1;
    win(player, activity, [item]);
    sendWonder(player, activity);
    player.send(4212, [item]);
  },
  4211(player, [activity, itemId]: [number, number]) {
    const board = boardOf(player, activity);
    if (board.taken.includes(1) || !splitCosts(activityOf(player, activity)?.param).some(([id]) => id === itemId)) return;
    board.chosen[0] = [itemId];
    sendWonder(player, activity);
  },
  /** Turns the wheel that multiplies what a step has brought. */
  4266(player, [activityId, num]: [number, number]) {
    const board = boardOf(player, activityId);
    if (!board.bought[num] || board.taken.includes(num)) return refuse(player, '抽奖次数不足');
    const rows = (player.zone.content.tables.activityCrtgift![activityId] as Record<number, { box: number; multiple: number }[]>)[num]!;
    const index = random(rows.length);
    const { box, multiple } = rows[index]!;
    board.taken.push(num);
    win(
      player,
      activityId,
      inBox(player, box).map(({ itemId, count }) => ({ itemId, count: count * multiple })),
      1,
    );
    player.send(4268, { activityId, num, index });
    sendWonder(player, activityId);
  },
  /** Draws with a ticket from the present set. */
  4274(player, [activity]: [number]) {
    const board = boardOf(player, activity);
    const left = prizesOf(player, activity).filter(({ index, turn }) => turn === board.turn && !board.taken.includes(index));
    const prize = anyOf(left);
    if (!prize) return refuse(player, '奖池已经抽完');
    if (!pay(player, `${activityOf(player, activity)?.param}#1`)) return;
    board.taken.push(prize.index);
    win(player, activity, [gainOf(prize)]);
    sendWonder(player, activity);
  },
  /** Who has won what. Once everything was seen the next set is laid out. */
  4278(player, [activityId]: [number]) {
    const found = player.zone.characters.everybody.flatMap(({ name, drawn }) =>
      (drawn?.boards?.[activityId]?.won ?? []).slice(-10).map(one => ({ ...one, name })),
    );
    player.send(4277, { activityId, RecordList: found.sort((one, other) => one.time - other.time).slice(-30) });
    const board = boardOf(player, activityId);
    const sets = prizesOf(player, activityId);
    const isOver = sets.every(({ index, turn }) => turn !== board.turn || board.taken.includes(index));
    if (!isOver || !sets.some(({ turn }) => turn === board.turn + 1)) return;
    Object.assign(board, { turn: board.turn + 1, taken: [] });
    sendWonder(player, activityId);
  },
  /** Takes the reward of a task of the koi, which also brings lots. */
  4301(player, [activity, id]: [number, number]) {
    const { taken } = boardOf(player, activity);
    const row = koiRows(player, activity).find(one => one.type === 1 && one.id === id);
    if (!row || taken.includes(id) || deedsOf(player).kills < killsNeeded(player, row.goalsid)) return;
    taken.push(id);
    for (const { itemId, count } of gainsOf(row.reward2)) gain(player, itemId, count);
    sendWonder(player, activity);
  },
  /** Winners of the koi: the first lots are drawn tonight. */
  4303: (player, [activityId]: [number]) => player.send(4303, { activityId, roleBean: [] }),
  4306: goOn,
  4307: choose,
  4316: choose,
  4308(player, [activity, index]: [number, number]) {
    if (closed(boardOf(player, activity), 0, CARDS).includes(index)) turnCards(player, activity, [index]);
  },
  4309: (player, [activity]: [number]) => turnCards(player, activity, closed(boardOf(player, activity), 0, CARDS)),
  /** A wish wins something of the floor. The lucky prize leads up at once, and the top holds the chosen one. */
  4315(player, [activityId]: [number]) {
    const board = boardOf(player, activityId);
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
    sendWonder(player, activityId);
  },
  /** The two draws of a day. */
  4350(player, [activity]: [number]) {
    const board = boardOf(player, activity);
    const { yuanToday = 0 } = deedsOf(player);
    if (!(yuanToday > 0 && !board.today) && !(yuanToday >= 100 && board.today < 2)) return refuse(player, '不满足抽奖条件');
    drawFrom(player, activity);
  },
  4353(player, [activity]: [number]) {
    const board = boardOf(player, activity);
    if (!board.today || pay(player, prizesOf(player, activity)[board.taken.length]?.cost)) drawFrom(player, activity);
  },
  /** Chooses one of the rewards of a ball, and takes them. */
  4359(player, [, goal, choice]: [number, number, number]) {
    boardOf(player, BALLS).chosen[goal] = [choice];
    sendBalls(player);
  },
  4360(player, [, goal]: [number, number]) {
    const { taken, chosen } = boardOf(player, BALLS);
    const row = player.zone.content.tables.goals[goal] as { count: number } | undefined;
    if (!row || taken.includes(goal) || (drawnOf(player).counts?.[BALL_HUNT] ?? 0) < row.count) return;
    taken.push(goal);
    const ball = goal % 100;
    const choice = ballChoices(player, ball)[chosen[goal]?.[0] ?? 0];
    for (const { itemId, count } of [...ballReward(player, ball), ...(choice ? [choice] : [])]) gain(player, itemId, count);
    sendBalls(player);
  },
};

/** Draws one of the prizes that are left, and shows it. */
function drawFrom(player: Player, activity: number): void {
  const board = boardOf(player, activity);
  const item = gainOf(nextPrize(player, activity));
  board.today++;
  win(player, activity, [item]);
  player.send(4352, [item]);
  sendWonder(player, activity);
}
