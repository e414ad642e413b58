import { splitCosts } from '../../src/config/split';
import { deedsOf } from './activity';
import { gain } from './bag';
import { mondayOf } from './calendar';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

interface Task {
  id: number;
  point: number;
  target: number;
  counts: 'signed' | 'kills';
}
interface Reward {
  id: number;
  type: number;
  needPoints: number;
  reward: string;
}

const DAILY = 1;

const rowsOf = <Row>(player: Player, table: string) => Object.values(player.zone.content.tables[table]!) as Row[];

function progressOf(player: Player, { target, counts }: Task): number {
  const { kills, signedAt } = deedsOf(player);
  return Math.min(target, counts === 'kills' ? kills : Number(signedAt === player.zone.midnight));
}

/** The points of today and of the week. What days before brought is kept with its week. */
function pointsOf(player: Player) {
  const deeds = deedsOf(player);
  const { midnight } = player.zone;
  const monday = mondayOf(midnight);
  const today = rowsOf<Task>(player, 'dailytask').reduce(
    (sum, task) => sum + (progressOf(player, task) === task.target ? task.point : 0),
    0,
  );
  const week = deeds.week?.monday === monday ? deeds.week : { monday, points: {}, taken: [] };
  week.points[midnight] = today;
  deeds.week = week;
  return { today, week, total: Object.values(week.points).reduce((sum, points) => sum + points, 0) };
}

/** Tasks of the day, their points and the rewards that were taken. */
export function sendDaily(player: Player): void {
  const { today, total, week } = pointsOf(player);
  const tasks = rowsOf<Task>(player, 'dailytask');
  player.send(56001, {
    dailyPoint: today,
    weekPoint: total,
    dailyRewardDrawList: deedsOf(player).boxes ?? [],
    weekRewardList: week.taken,
    dailyTaskInfoList: tasks.map(task => ({ id: task.id, progress: progressOf(player, task), target: task.target, completedNum: 0 })),
  });
}

export const dailyHandlers: Handlers = {
  /** Takes a box of the day or a reward of the week. */
  56002(player, [id]: [number]) {
    const row = rowsOf<Reward>(player, 'dailyReward').find(one => one.id === id);
    if (!row) return;
    const { today, total, week } = pointsOf(player);
    const taken = row.type === DAILY ? (deedsOf(player).boxes ??= []) : week.taken;
    if (taken.includes(id) || (row.type === DAILY ? today : total) < row.needPoints) return;
    for (const [itemId, count] of splitCosts(row.reward)) gain(player, itemId, count);
    taken.push(id);
    player.send(56003, { taskType: row.type, rewardDrawList: taken });
  },
};

export const dailyMoments: Moments = { logsIn: sendDaily };
