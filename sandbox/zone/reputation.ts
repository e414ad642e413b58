import { splitNum } from '../../src/config/split';
import { counted } from './activity';
import { gain, pay } from './bag';
import { mondayOf } from './calendar';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    reputation?: Reputation;
  }
}

/** What a role got for reputation tasks. */
export interface Reputation {
  /** The midnight and the Monday that the points of the day and of the week belong to. */
  since: [day: number, week: number];
  points: [day: number, week: number];
  total: number;
  /** The row of the military ladder; the first until it rises. */
  rank?: number;
  /** Tasks and boxes that were claimed, by group. */
  claimed: [day: number[], week: number[]];
}

interface Task {
  id: number;
  group: 1 | 2;
  goalID: number;
  reward: number;
}
interface Rank {
  dailyLimit: number;
  weekLimit: number;
  /** What a star costs; a rank asks for the reputation of a life. */
  cost?: string;
  swValue?: number;
  dailyReward?: string;
  weekReward?: string;
}

const POINTS = 116;
/** Stands among the claimed tasks for the box of the group. */
const BOX = 0;
const FIRST_RANK = 1;

/** What was claimed in this day and week; a new one begins anew. */
function reputationOf({ character, zone: { midnight } }: Player): Reputation {
  const monday = mondayOf(midnight);
  const own = (character.reputation ??= { since: [0, 0], points: [0, 0], total: 0, claimed: [[], []] });
  for (const [at, begin] of [midnight, monday].entries()) {
    if (own.since[at] === begin) continue;
    own.since[at] = begin;
    own.points[at] = 0;
    own.claimed[at] = [];
  }
  return own;
}

const tasksOf = ({ zone }: Player) => Object.values(zone.content.tables.taskNiuMa!) as Task[];
const rankOf = (player: Player): number => reputationOf(player).rank ?? FIRST_RANK;
const rowOf = ({ zone }: Player, rank: number) => zone.content.tables.jx_rank?.[rank] as Rank | undefined;
const limits = (player: Player): [number, number] => {
  const { dailyLimit = 0, weekLimit = 0 } = rowOf(player, rankOf(player)) ?? {};
  return [dailyLimit, weekLimit];
};

function send(player: Player): void {
  const { points, total, claimed } = reputationOf(player);
  player.send(334002, {
    dailyLimit: rankOf(player),
    weekLimit: rankOf(player),
    dailyAcquire: points[0],
    weekAcquire: points[1],
    lifeAcquire: total,
    dailyStatus: Number(claimed[0].includes(BOX)),
    weekStatus: Number(claimed[1].includes(BOX)),
    beans: tasksOf(player).map(({ id, group, goalID }) => {
      const { now, needed } = counted(player, goalID, 0);
      return { cfgId: id, goalId: goalID, count: now, isFinish: now >= needed, isTaked: claimed[group - 1].includes(id) };
    }),
  });
}

export const reputationHandlers: Handlers = {
  334001: send,
  /** Hands in a task; beyond the cap it brings nothing. */
  334003(player, [id]: [number]) {
    const task = tasksOf(player).find(one => one.id === id);
    const own = reputationOf(player);
    if (!task) return;
    const at = task.group - 1;
    const { now, needed } = counted(player, task.goalID, 0);
    const brought = Math.min(task.reward, limits(player)[at] - own.points[at]);
    if (now < needed || own.claimed[at].includes(id) || brought <= 0) return;
    own.claimed[at].push(id);
    own.points[at] += brought;
    own.total += brought;
    gain(player, POINTS, brought);
    send(player);
  },
  /** Climbs the military ladder by one row. */
  334005(player) {
    const own = reputationOf(player);
    const rank = rankOf(player) + 1;
    const next = rowOf(player, rank);
    if (!next) return refuse(player, '已达到最高军衔');
    if (own.total < (next.swValue ?? 0)) return refuse(player, '累计声望不足');
    if (!pay(player, next.cost)) return;
    own.rank = rank;
    player.send(334006, rank);
  },
  /** Opens the box of the day (1) or of the week (2). */
  334004(player, [group]: [number]) {
    const own = reputationOf(player);
    const at = group - 1;
    const rank = rowOf(player, rankOf(player));
    if (!rank || own.claimed[at]?.includes(BOX) !== false || own.points[at] < limits(player)[at]) return;
    own.claimed[at].push(BOX);
    const [itemId = 0, count = 1] = splitNum(at ? rank.weekReward : rank.dailyReward);
    if (itemId) gain(player, itemId, count);
    send(player);
  },
};

export const reputationMoments: Moments = {
  slays: send,
  rises: send,
  logsIn(player) {
    const { rank } = reputationOf(player);
    if (rank) player.send(334006, rank); // who has none yet has no title over his head either
    send(player);
  },
};
