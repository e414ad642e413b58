import type { Moments } from './moments';
import type { Player } from './Player';

interface Task {
  id: number;
  type: number;
  group: number;
}
declare module './Character' {
  interface Character {
    /** Monsters that fell for the tasks of the divine selection, all in all. */
    selection?: number;
  }
}

const State = { locked: 1, current: 2, done: 3 } as const;
const GOAL = 57_700;

const countOf = ({ zone }: Player, { id }: Task): number => (zone.content.tables.goals[GOAL + id] as { count: number }).count;

/** The tasks in their order: of each set one after the other, and the sets one after the other. */
function tasks(player: Player) {
  let left = player.character.selection ?? 0;
  let isOpen = true;
  return Object.values(player.zone.content.tables.shenxuantask as Record<number, Task>).map(task => {
    const count = countOf(player, task);
    const curCount = isOpen ? Math.min(count, left) : 0;
    const state = !isOpen ? State.locked : curCount < count ? State.current : State.done;
    isOpen = state === State.done;
    left -= curCount;
    return { taskId: task.id, state, goalDataList: [{ goalId: GOAL + task.id, curCount }] };
  });
}

function sendTrials(player: Player): void {
  const taskList = tasks(player);
  player.send(169001, { nowTaskId: taskList.find(({ state }) => state === State.current)?.taskId ?? 0, taskList });
}

/** Any monster counts for the present task. */
function trialKill(player: Player): void {
  if (tasks(player).every(({ state }) => state === State.done)) return;
  player.character.selection = (player.character.selection ?? 0) + 1;
  sendTrials(player);
}

export const selectionMoments: Moments = { slays: trialKill, logsIn: sendTrials };
