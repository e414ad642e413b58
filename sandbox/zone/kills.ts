import { splitCosts } from '../../src/config/split';
import { deedsOf } from './activity';
import { gain } from './bag';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './activity' {
  interface Deeds {
    /** Bosses that fell today, the goals of it that were paid, and the places where the wheel has stopped. */
    hunt?: { fallen: number; claimed: number[]; turns: number[] };
  }
}

/** The list of goals that ask for fallen bosses. */
const BOSSES = 1;
interface Goal {
  id: number;
  goal: number;
  reward: string;
  /** How many turns of the wheel it brings. */
  count: number;
}

const huntOf = (player: Player) => (deedsOf(player).hunt ??= { fallen: 0, claimed: [], turns: [] });
const rowsOf = <Row>({ zone }: Player, table: string, key?: number): Row[] => {
  const rows = zone.content.tables[table] ?? {};
  return Object.values((key === undefined ? rows : rows[key]) ?? {}) as Row[];
};
/** Gives what a row promises. */
function give(player: Player, reward: string): void {
  for (const [itemId, count] of splitCosts(reward)) gain(player, itemId, count);
}
const neededFor = ({ zone }: Player, { goal }: Goal): number => (zone.content.tables.goals[goal] as { count: number }).count;

function sendHunt(player: Player): void {
  const { fallen, claimed, turns } = huntOf(player);
  const goals = rowsOf<Goal>(player, 'dailymission', BOSSES);
  const isMet = (goal: Goal) => fallen >= neededFor(player, goal);
  const status = (goal: Goal) => (claimed.includes(goal.goal) ? 2 : Number(isMet(goal)));
  player.send(56006, {
    goalList: goals.map(goal => ({ id: goal.goal, status: status(goal), progress: fallen })),
    count: goals.filter(isMet).reduce((sum, { count }) => sum + count, 0),
    useCount: turns.length,
    hasTurn: turns,
  });
}

/** A boss has fallen, wherever it was. */
export function countHunted(player: Player): void {
  huntOf(player).fallen++;
  sendHunt(player);
}

export const huntHandlers: Handlers = {
  56005: sendHunt,
  56007(player, [, wanted]: [number, number]) {
    const goal = rowsOf<Goal>(player, 'dailymission', BOSSES).find(({ goal }) => goal === wanted);
    const { fallen, claimed } = huntOf(player);
    if (!goal || claimed.includes(wanted) || fallen < neededFor(player, goal)) return refuse(player, '目标尚未达成');
    claimed.push(wanted);
    give(player, goal.reward);
    sendHunt(player);
  },
  /** Turns the wheel: it stops where it hasn't yet. */
  56011(player) {
    const hunt = huntOf(player);
    const prizes = rowsOf<{ num: number; reward: string }>(player, 'hongbaoturntable').filter(({ num }) => !hunt.turns.includes(num));
    const earned = rowsOf<Goal>(player, 'dailymission', BOSSES).filter(goal => hunt.fallen >= neededFor(player, goal));
    const turns = earned.reduce((sum, { count }) => sum + count, 0) - hunt.turns.length;
    const prize = prizes[Math.floor(Math.random() * prizes.length)];
    if (turns <= 0 || !prize) return refuse(player, '没有可用的抽奖次数');
    hunt.turns.push(prize.num);
    give(player, prize.reward);
    player.send(56012, prize.num);
  },
};
