import type { Cell } from '../../src/config/cm';
import { splitCosts } from '../../src/config/split';
import { gain, pay } from './bag';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** The genre of the flying sword, how often each goal of its tasks was met, and the tasks that were paid. */
    genre?: { id: number; counts: Record<number, number>; paid: number[] };
  }
}
interface Task {
  id: number;
  goals: number;
  reward: Cell;
}

const CHANGE = 500_301;

const genreOf = ({ character }: Player) => (character.genre ??= { id: 0, counts: {}, paid: [] });
const tasksOf = ({ zone }: Player) => Object.values(zone.content.tables.feijian_task as Record<number, Task>);
const goalOf = ({ zone }: Player, { goals }: Task) => zone.content.tables.goals[goals] as { id: number; count: number; param: number };

export function sendGenre(player: Player): void {
  const { id, counts, paid } = genreOf(player);
  const beans = tasksOf(player).map(task => ({
    goalId: task.goals,
    curCount: counts[task.goals] ?? 0,
    state: paid.includes(task.id) ? 1 : 0,
  }));
  player.send(339002, { feiJianId: player.character.raised?.sword?.[0] ?? 0, feiJianGenreId: id, beans });
}

/** A monster fell: the tasks that name it count it. */
export function genreKill(player: Player, monsterId: number): void {
  const { counts } = genreOf(player);
  const goals = tasksOf(player).map(task => goalOf(player, task));
  const met = goals.filter(({ id, param, count }) => param === monsterId && (counts[id] ?? 0) < count);
  for (const { id } of met) counts[id] = (counts[id] ?? 0) + 1;
  if (met.length) sendGenre(player);
}

export const genreHandlers: Handlers = {
  339003: sendGenre,
  /** Chooses a genre of the own career. The first one is free, another one has its price. */
  339004(player, [id]: [number]) {
    const genre = genreOf(player);
    const { feijian_genre, global } = player.zone.content.tables;
    const row = feijian_genre![id] as { profession: number } | undefined;
    if (row?.profession !== player.character.career) return refuse(player, '只能选择本职业的流派');
    if (id === genre.id) return refuse(player, '已是当前流派');
    if (genre.id && !pay(player, (global![CHANGE] as { value: string }).value)) return;
    genre.id = id;
    sendGenre(player);
  },
  /** Claims the reward of a task. */
  339005(player, [id]: [number]) {
    const { counts, paid } = genreOf(player);
    const task = tasksOf(player).find(one => one.id === id);
    if (!task || paid.includes(id) || (counts[task.goals] ?? 0) < goalOf(player, task).count) return;
    paid.push(id);
    for (const [itemId, count] of splitCosts(task.reward)) gain(player, itemId, count);
    sendGenre(player);
  },
};
