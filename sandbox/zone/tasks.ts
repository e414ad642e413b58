import { Item } from '../../src/config/item';
import { Goal } from '../content/features/tasks';
import { deedsOf } from './activity';
import { gain } from './bag';
import { bountyKill, claimBounty } from './bounty';
import { genreKill } from './genre';
import { companyOf } from './groups';
import { goalKill } from './killGoals';
import type { Moments } from './moments';
import type { Player } from './Player';
import { itemRow } from './rules';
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
interface GoalRow {
  id: number;
  type: number;
  count: number;
  param: number;
}
const goalOf = (player: Player) => player.zone.content.tables.goals[rowOf(player)?.goals ?? ''] as GoalRow | undefined;

/** What a role has reached, whenever that was: goals of these types ask for so much of it. All others count what falls. */
const REACHED: Record<number, (player: Player, param: number) => number> = {
  [Goal.strengthen]: ({ character: { forged } }) => Object.values(forged?.strengthen ?? {}).reduce((sum, level) => sum + level, 0),
  [Goal.climb]: ({ character: { climb } }) => (climb?.storey ?? 1) - 1,
  [Goal.sign]: player => Number(deedsOf(player).signedAt === player.zone.midnight),
  [Goal.boxes]: player => deedsOf(player).boxes?.length ?? 0,
  [Goal.match]: ({ character: { climber } }) => climber?.fights ?? 0,
  [Goal.wear]: ({ zone, character: { worn } }, tier) =>
    Object.entries(worn).filter(([slot, { itemId }]) => Number(slot) <= 10 && (itemRow(zone.content, itemId)[Item.step] ?? 0) >= tier)
      .length,
};

/** The main task as the client reads it; null when the story is told. */
export function taskRecord(player: Player) {
  const { task } = player.character;
  const goal = goalOf(player);
  return rowOf(player)
    ? { taskId: task.id, state: task.state, goalDataList: goal ? [{ goalId: goal.id, curCount: task.count }] : [] }
    : null;
}

/** So much of the present goal is done. */
function count(player: Player, done: number): void {
  const { task } = player.character;
  const needed = goalOf(player)?.count ?? 0;
  task.count = Math.min(needed, done);
  task.state = task.count === needed ? FINISHED : ACCEPTED;
}

/** Begins the task whose number the role has; one without a goal, or with one that was reached long ago, can be handed in at once. */
function beginTask(player: Player): void {
  const goal = goalOf(player);
  count(player, (goal && REACHED[goal.type]?.(player, goal.param)) ?? 0);
}

/** The role has done something: it may be what its task waits for. */
export function followTask(player: Player): void {
  const goal = goalOf(player);
  const done = goal && REACHED[goal.type]?.(player, goal.param);
  const { task } = player.character;
  if (done === undefined || task.state !== ACCEPTED || Math.min(done, goal!.count) === task.count) return;
  count(player, done);
  player.send(102001, taskRecord(player));
}

/** A monster fell: the main task or a bounty may count it. */
export function taskKill(player: Player, monsterId: number): void {
  bountyKill(player, monsterId);
  goalKill(player, monsterId);
  genreKill(player, monsterId);
  const { task } = player.character;
  const goal = goalOf(player);
  if (task.state !== ACCEPTED || goal?.param !== monsterId || REACHED[goal.type]) return;
  count(player, task.count + 1);
  player.send(102001, taskRecord(player));
}

export const taskHandlers: Handlers = {
  /** Hands in a bounty, or the main task, and begins the next of those. */
  102002(player, [id]: [number]) {
    const row = rowOf(player);
    const { task } = player.character;
    if (task.id !== id) return claimBounty(player, id);
    if (!row || task.state !== FINISHED) return;
    player.learn(row.exp); // first: the pieces are for the level that is reached now
    for (const reward of row.rewards.split('&')) {
      const [itemId, each] = reward.split('-').map(Number);
      const { career } = player.character;
      if ([0, career].includes(itemRow(player.zone.content, itemId)[Item.career] ?? 0)) gain(player, itemId, each);
    }
    task.id = row.next;
    beginTask(player);
    player.send(102001, taskRecord(player) ?? { taskId: -1, state: 0, goalDataList: [] });
  },

  /** Takes the role to a goal (kind 0) or to who takes the task (1) or gives it (2). */
  102004(player, [id, kind]: [number, number]) {
    const { tables } = player.zone.content;
    // Who is being called to a fight goes there: he has asked before he heard of it.
    const isCalled = !player.present && (tables.map[player.world.id] as { duplicate?: number }).duplicate;
    if (isCalled) return player.send(102001, taskRecord(player));
    const task = tables.task[id] as TaskRow | undefined;
    const place = kind === 0 ? tables.goals[id] : task && tables.mapnpc[kind === 1 ? task.tnpc : task.fnpc];
    if (!place) return;
    const { mapid, mapId, x, y } = place as Record<string, string | number>;
    // Beside a person, whose name would lie on the role's; at a goal within a step, where the hunt begins.
    const [dx, dy] = kind === 0 ? [0, 1] : [1, 2];
    const map = Number(mapid ?? mapId);
    const { npcs } = player.zone.content.places.get(map)!;
    const people = (column: number) => npcs.some(one => Math.abs(one.x - column) < 2 && Math.abs(one.y - Number(y) - dy) < 2);
    const side = [dx, -dx, 2 * dx, -2 * dx].find(step => !people(Number(x) + step)) ?? dx;
    player.zone.travel(player, map, Number(x) + side, Number(y) + dy);
  },
};

/** What falls counts for all of the group who are near. */
export const tasksMoments: Moments = {
  slays(player, monster) {
    for (const one of companyOf(player, monster)) taskKill(one, monster.monsterId);
  },
};
