import { splitCosts } from '../../src/config/split';
import { gain, pay } from './bag';
import { activityOf, type Board, type Boards, boardOf, tellBoard, win } from './boards';
import type { Player } from './Player';
import { common, drawnOf, type Gain, gainsOf, inBox, table } from './prizes';
import { refuse } from './refuse';
import type { Handlers } from './Session';

interface Step {
  id: number;
  activityId: number;
  boxid: string;
  max: number;
}
interface TowerStep {
  id: number;
  line: number;
  rewards: string;
  cost: string;
}

const LUCK = 10;
const BLESSING = 12;
/** The activity whose goals the balls of a hunt stand for. */
const BALLS = 6911;
const BALL_HUNT = 6901;

export const luckBoards: Boards = {
  610: (player, activityId, { points, taken, today }) =>
    player.send(4140, { activityId, value: points, turn: 1, reward: taken, count: today }),
  167: sendHunt,
  1671: sendHunt,
};

/** Steps of the luck of an activity, in their order. */
const luckSteps = (player: Player, activity: number): Step[] =>
  table<Step>(player, 'dajiangxunbao', 1).filter(({ activityId }) => activityId === activity);
const towerOf = (player: Player, activity: number): TowerStep[] =>
  Object.values(table<Record<number, TowerStep>>(player, 'lianqi', activity)[0] ?? {});

function sendHunt(player: Player, activityId: number, { points: luckNum, taken }: Board): void {
  const rewardOrder = luckSteps(player, activityId).map(({ id }) => id);
  if (rewardOrder.length) player.send(4280, { activityId, curRound: 1, luckNum, getRewards: taken, rewardOrder });
  else sendBalls(player);
}

function sendBalls(player: Player): void {
  const { taken, chosen } = boardOf(player, BALLS);
  const hunts = drawnOf(player).counts?.[BALL_HUNT] ?? 0;
  const goals = Object.values(player.zone.content.tables.goals) as { id: number; count: number }[];
  const list = goals
    .filter(({ id }) => Math.floor(id / 100) === BALLS)
    .map(({ id: goalId, count: needed }, index) => ({
      goalId,
      count: hunts,
      index,
      state: taken.includes(goalId) ? 2 : Number(hunts >= needed),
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

export const luckHandlers: Handlers = {
  /** Takes the reward of a step of the tower. */
  4142(player, [activity, line]: [number, number]) {
    const board = boardOf(player, activity);
    const step = towerOf(player, activity).find(one => one.line === line);
    if (!step || board.points < line || board.taken.includes(step.id)) return;
    board.taken.push(step.id);
    for (const { itemId, count } of gainsOf(step.rewards)) gain(player, itemId, count);
    tellBoard(player, activity);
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
