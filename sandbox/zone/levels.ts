import { splitCosts, splitNum } from '../../src/config/split';
import { counted } from './activity';
import { gain } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

interface Level {
  level: number;
  goal: string;
  showReward: string;
}

/** The levels whose reward was taken have their places in the records of the role from here on. */
const TAKEN = 92_003_000;

const rowsOf = (player: Player) => Object.values(player.zone.content.tables.killSB!) as Level[];

/** The goals of a level lead to the next one. */
const goalsOf = (player: Player, { goal }: Level) =>
  splitNum(goal).map(goalId => {
    const { now: curCount, needed } = counted(player, goalId, 0);
    return { goalId, curCount, isDone: Number(curCount >= needed) };
  });

/** The highest level that was reached. */
function reached(player: Player): number {
  const rows = rowsOf(player);
  const open = rows.findIndex(row => !row.goal || goalsOf(player, row).some(({ isDone }) => !isDone));
  return rows[open]?.level ?? 0;
}

function sendLevels(player: Player): void {
  const { records } = player.character;
  const top = reached(player);
  const fakeVipList = rowsOf(player).map(row => ({
    level: row.level,
    fakeVipGoalBean: goalsOf(player, row),
    isReceivePrize: row.level > top ? 0 : records[TAKEN + row.level] ? 2 : 1,
  }));
  player.send(92002, { fakeVipList, hasUseItemCount: 0 });
}

export const levelHandlers: Handlers = {
  /** Takes the reward of a level. */
  92003(player, [level]: [number]) {
    const { records } = player.character;
    const row = rowsOf(player).find(one => one.level === level);
    if (!row || records[TAKEN + level] || level > reached(player)) return;
    records[TAKEN + level] = 1;
    for (const [itemId, count] of splitCosts(row.showReward)) gain(player, itemId, count);
    player.send(92004, { level, isReceivePrize: 2 });
  },
};

export const levelsMoments: Moments = { rises: sendLevels, logsIn: sendLevels };
