import { splitNum } from '../../src/config/split';
import { deedsOf, timesDone } from './activity';
import { CHARMS, gain, pay } from './bag';
import { type Activity, activityOf, type Board, type Boards, boardOf, tellBoard } from './boards';
import type { Player } from './Player';
import { gainsOf, table } from './prizes';
import { refuse } from './refuse';
import type { Handlers } from './Session';

/** A level that is reached by holding enough of an item, with a reward for each side of the pass. */
interface Level {
  id: number;
  activityid: number;
  count?: number;
  reward: string;
  reward2?: string;
  reward3?: string;
}
interface Day {
  id: number;
  day: number;
  freebox: string;
  costbox1: string;
  costbox2: string;
}
/** A task that pays each time it is done, up to so many times. */
interface Task {
  id: number;
  reward: string;
  time: number;
  goalsid: number;
}

const Kind = { counting: 162, tasks: 10_102, days: 30_005, three: 35_025 } as const;
/** The sides of a pass by days: free, for who has paid with items, and with money. */
const DAY_SIDES = { 1: 'freebox', 2: 'costbox1', 4: 'costbox2' } as const;
const BY_ITEMS = 2;
const BY_MONEY = 4;

const give = (player: Player, items: string | undefined): void => {
  for (const { itemId, count } of gainsOf(items)) gain(player, itemId, count);
};
/** What was taken is kept as one number: the row and its side. */
const mark = (id: number, side: number): number => 10 * id + side;
const hasTaken = ({ taken }: Board, id: number, side: number): boolean => taken.includes(mark(id, side));

const levelsOf = (player: Player, name: 'milin' | 'milin1', pass: number): Level[] =>
  Object.values((player.zone.content.tables[name] ?? {}) as Record<number, Level>).filter(({ activityid }) => activityid === pass);

function sendCounting(player: Player, activityId: number): void {
  const board = boardOf(player, activityId);
  const miLingBeanList = levelsOf(player, 'milin', activityId).map(({ id }) => ({
    id,
    freeRewardState: hasTaken(board, id, 0),
    payRewardState: hasTaken(board, id, 1),
  }));
  player.send(4122, { activityId, isPaid: Boolean(board.bought[1]), miLingBeanList });
}

const tasksOf = (player: Player, activity: number) =>
  table<Task>(player, 'activitygoals2', activity).map(task => ({
    ...task,
    done: Math.min(task.time, timesDone(player, task.goalsid, activity)),
  }));
/** Tasks pay as soon as they are done, while their activity lasts. */
export function payTasks(player: Player): void {
  for (const activity of Object.keys(player.zone.content.tables.activitygoals2!).map(Number)) {
    if (player.zone.age > (activityOf(player, activity)?.overTime ?? 0)) continue;
    const { bought } = boardOf(player, activity);
    const due = tasksOf(player, activity).filter(({ id, done }) => (bought[id] ?? 0) < done);
    for (const { id, done, reward } of due) for (; (bought[id] ?? 0) < done; bought[id] = (bought[id] ?? 0) + 1) give(player, reward);
    if (due.length) tellBoard(player, activity);
  }
}
function sendTasks(player: Player, activity: number): void {
  const list = tasksOf(player, activity).map(({ id, done: hasCount }) => ({ id, hasCount }));
  player.send(4346, { activity, list });
}

export const passBoards: Boards = {
  40000: sendTasks,
  [Kind.counting]: sendCounting,
  /** The page has the tasks; the levels belong to an activity of their own. */
  [Kind.tasks](player, activity, _, { param2 }) {
    sendTasks(player, activity);
    sendCounting(player, Number(param2));
  },
  [Kind.three](player, activityId, board) {
    const miLingBeanList = levelsOf(player, 'milin1', activityId).map(({ id }) => ({
      id,
      freeRewardState: hasTaken(board, id, 0),
      payRewardState: hasTaken(board, id, 1),
      hightPayRewardState: hasTaken(board, id, 2),
    }));
    player.send(4320, { activityId, isPaid: Boolean(board.bought[1]), isPaidHight: Boolean(board.bought[2]), miLingBeanList });
  },
  /** Each day with a login opens one more. */
  [Kind.days](player, activityId, board) {
    const { bought } = board;
    const rewardList = table<Day>(player, 'activityzhanling', activityId).map(({ id: cfgId }) => ({
      cfgId,
      free: hasTaken(board, cfgId, 1),
      lingFu: hasTaken(board, cfgId, BY_ITEMS),
      zhiGou: hasTaken(board, cfgId, BY_MONEY),
    }));
    const sides = { hasBuyByItem: Boolean(bought[BY_ITEMS]), hasBuyByZhiGou: Boolean(bought[BY_MONEY]) };
    player.send(4195, { activityId, days: deedsOf(player).logins, ...sides, rewardList });
  },
};

/** What unlocks the sides of a page's pass: the pass, the payment and the side. */
function sold(player: Player, { id, showType, param, param2 }: Activity): [pass: number, recharge: number | undefined, side: number][] {
  const prices = splitNum(param);
  if (showType === Kind.counting) return [[id, prices[0], 1]];
  if (showType === Kind.tasks) return [[Number(param2), splitNum(activityOf(player, Number(param2))?.param)[0], 1]];
  if (showType === Kind.days) return [[id, splitNum(param, '&')[1], BY_MONEY]];
  return showType === Kind.three ? [1, 2].map(side => [id, prices[side - 1], side]) : [];
}

/** Unlocks a side of a pass. False when the payment stands for none, or can't be made. */
export function buyPass(player: Player, recharge: number, cost: string): boolean {
  for (const activity of Object.values(player.zone.content.tables.activitys) as Activity[]) {
    const [pass, , side] = sold(player, activity).find(([, price]) => price === recharge) ?? [];
    if (!pass || !side) continue;
    const { bought } = boardOf(player, pass);
    if (bought[side] || !pay(player, cost)) return false;
    bought[side] = 1;
    tellBoard(player, activity.id);
    return true;
  }
  return false;
}

/** Takes a side of a level: whoever holds enough of the item, and has unlocked the side. */
function claim(player: Player, name: 'milin' | 'milin1', id: number, side: number): void {
  const level = (player.zone.content.tables[name] as Record<number, Level | undefined>)[id];
  if (!level?.count) return;
  const pass = level.activityid;
  const board = boardOf(player, pass);
  const item = splitNum(activityOf(player, pass)?.param)[name === 'milin' ? 1 : 2];
  const held = player.character.bag.reduce((sum, { itemId, count }) => sum + (itemId === item ? count : 0), 0);
  if (held < level.count) return refuse(player, '活跃值不足');
  if (side && !board.bought[side]) return refuse(player, '请先解锁战令');
  if (hasTaken(board, id, side)) return;
  board.taken.push(mark(id, side));
  give(player, [level.reward, level.reward2, level.reward3][side]);
  if (name === 'milin') sendCounting(player, pass);
  else tellBoard(player, pass);
}

export const passHandlers: Handlers = {
  4121: (player, [id, side]: [number, number]) => claim(player, 'milin', id, side),
  4319: (player, [id, side]: [number, number]) => claim(player, 'milin1', id, side),
  /** Buys the side of a pass by days that costs items. */
  4193(player, [activity]: [number]) {
    const { bought } = boardOf(player, activity);
    const [price] = splitNum(activityOf(player, activity)?.param, '&');
    if (bought[BY_ITEMS] || !price || !pay(player, `${CHARMS}#${price}`)) return;
    bought[BY_ITEMS] = 1;
    tellBoard(player, activity);
  },
  /** Takes a side of a day. */
  4194(player, [id, side]: [number, 1 | 2 | 4]) {
    const activities = Object.values(player.zone.content.tables.activitys) as Activity[];
    const activity = activities.find(({ showType }) => showType === Kind.days)?.id ?? 0;
    const row = table<Day>(player, 'activityzhanling', activity).find(one => one.id === id);
    const board = boardOf(player, activity);
    if (!row || row.day > deedsOf(player).logins || hasTaken(board, id, side) || (side > 1 && !board.bought[side])) return;
    board.taken.push(mark(id, side));
    give(player, row[DAY_SIDES[side]]);
    tellBoard(player, activity);
  },
};
