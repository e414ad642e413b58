import { splitCosts } from '../../src/config/split';
import { counted, deedsOf } from './activity';
import { gain } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

interface Line {
  id: number;
  activityid: number;
  type: number;
  param: number;
  goals?: string;
  rewards: string;
}
const COLUMNS = 4;
const Kind = { task: 1, row: 2, column: 3 } as const;

const linesOf = (player: Player) => Object.values(player.zone.content.tables.activityline!) as Line[];

function tasksOf(player: Player) {
  const tasks = linesOf(player).filter(({ type }) => type === Kind.task);
  return tasks.map(({ activityid, goals }, at) => {
    const { now, needed } = counted(player, Number(goals), activityid);
    return { x: 1 + (at % COLUMNS), y: 1 + Math.floor(at / COLUMNS), goalId: Number(goals), count: now, done: now >= needed };
  });
}

/** The board of tasks, and which of its lines were paid. */
export function sendBoard(player: Player): void {
  const { lines = [] } = deedsOf(player);
  const taken = (kind: number) => linesOf(player).flatMap(({ id, type }) => (type === kind && lines.includes(id) ? id : []));
  const activityId = linesOf(player)[0]!.activityid;
  const bingoBeanList = tasksOf(player).map(({ done: _, ...cell }) => cell);
  player.send(4331, { activityId, bingoBeanList, rewardX: taken(Kind.row), rewardY: taken(Kind.column), totalReward: taken(4)[0] ?? 0 });
}

export const boardHandlers: Handlers = {
  /** Claims the reward of a line. */
  4332(player, [, id]: [number, number]) {
    const line = linesOf(player).find(one => one.id === id);
    const lines = (deedsOf(player).lines ??= []);
    if (!line || line.type === Kind.task || lines.includes(id)) return;
    const along = tasksOf(player).filter(
      ({ x, y }) => (line.type === Kind.row ? y : line.type === Kind.column ? x : line.param) === line.param,
    );
    if (!along.every(({ done }) => done)) return;
    lines.push(id);
    for (const [itemId, count] of splitCosts(line.rewards)) gain(player, itemId, count);
    sendBoard(player);
  },
};

export const boardMoments: Moments = { logsIn: sendBoard };
