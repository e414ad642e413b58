import { gain } from './bag';
import { bountyKill, claimBounty } from './bounty';
import { genreKill } from './genre';
import { goalKill } from './killGoals';
import type { Player } from './Player';
import type { Handlers } from './Session';

/** States of a task, as the zone numbers them. */
const ACCEPTED = 1;
const FINISHED = 2;

interface TaskRow {
  goals: string;
  next: number;
  fnpc: number;
  tnpc: number;
  rewards: string;
  exp: number;
}

const rowOf = (player: Player) => player.zone.content.tables.task[player.character.task.id] as TaskRow | undefined;
const goalOf = (player: Player) =>
  player.zone.content.tables.goals[rowOf(player)?.goals ?? ''] as { id: number; count: number; param: number } | undefined;

/** The main task as the client reads it; null when the story is told. */
export function taskRecord(player: Player) {
  const { task } = player.character;
  const goal = goalOf(player);
  return rowOf(player)
    ? { taskId: task.id, state: task.state, goalDataList: goal ? [{ goalId: goal.id, curCount: task.count }] : [] }
    : null;
}

/** Begins the task whose number the role has; one without a fight is ready to be handed in at once. */
export function beginTask(player: Player): void {
  player.character.task.count = 0;
  player.character.task.state = goalOf(player) ? ACCEPTED : FINISHED;
}

/** A monster fell: the main task or a bounty may count it. */
export function taskKill(player: Player, monsterId: number): void {
  bountyKill(player, monsterId);
  goalKill(player, monsterId);
  genreKill(player, monsterId);
  const { task } = player.character;
  const goal = goalOf(player);
  if (task.state !== ACCEPTED || goal?.param !== monsterId) return;
  task.count = Math.min(goal.count, task.count + 1);
  if (task.count === goal.count) task.state = FINISHED;
  player.send(102001, taskRecord(player));
}

export const taskHandlers: Handlers = {
  /** Hands in a bounty, or the main task, and begins the next of those. */
  102002(player, [id]: [number]) {
    const row = rowOf(player);
    const { task } = player.character;
    if (task.id !== id) return claimBounty(player, id);
    if (!row || task.state !== FINISHED) return;
    for (const reward of row.rewards.split('&')) {
      const [itemId, count] = reward.split('-').map(Number);
      gain(player, itemId, count);
    }
    task.id = row.next;
    beginTask(player);
    player.send(102001, taskRecord(player));
    player.learn(row.exp);
  },

  /** Takes the role to a goal (kind 0) or to who takes the task (1) or gives it (2). */
  102004(player, [id, kind]: [number, number]) {
    const { tables } = player.zone.content;
    const task = tables.task[id] as TaskRow | undefined;
    const place = kind === 0 ? tables.goals[id] : task && tables.mapnpc[kind === 1 ? task.tnpc : task.fnpc];
    if (!place) return;
    const { mapid, mapId, x, y } = place as Record<string, string | number>;
    player.zone.travel(player, Number(mapid ?? mapId), Number(x), Number(y) + 1);
  },
};
