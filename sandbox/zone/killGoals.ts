import type { Cell } from '../../src/config/cm';
import { splitCosts, splitNum } from '../../src/config/split';
import { gain } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    killGoals?: KillGoals;
  }
}

/** How often each goal was met, and the kinds whose reward was paid. */
export interface KillGoals {
  counts: Record<number, number>;
  paid: number[];
  /** Targets of bounties that fell. */
  fallen?: number[];
}
interface Kind {
  type: number;
  goal: Cell;
  reward: Cell;
}
interface Bounty {
  id: number;
  monsterId: Cell;
  reward: Cell;
}
interface Goal {
  count: number;
  param: number;
}

const kindsOf = ({ zone }: Player) => zone.content.tables.xsGoals as Record<number, Kind>;
const goalOf = ({ zone }: Player, id: number) => zone.content.tables.goals[id] as Goal;
const goalsOf = ({ character }: Player): KillGoals => (character.killGoals ??= { counts: {}, paid: [] });

function send(player: Player): void {
  const { counts, paid } = goalsOf(player);
  const all = Object.values(kindsOf(player)).flatMap(({ goal }) => splitNum(goal));
  player.send(108014, { goals: all.map(goalId => ({ goalId, curCount: counts[goalId] ?? 0 })), reward: paid });
}

const bountiesOf = ({ zone }: Player) => Object.values(zone.content.tables.xuanShang as Record<number, Bounty>);
const targetsOf = ({ monsterId }: Bounty): number[] => splitNum(monsterId, '&');
const isDone = (bounty: Bounty, fallen: readonly number[]): boolean => targetsOf(bounty).every(target => fallen.includes(target));

/** Bounties on several bosses each; the last one that falls pays. */
function sendBossBounties(player: Player): void {
  const { fallen = [] } = goalsOf(player);
  const bounties = bountiesOf(player).map(bounty => ({
    type: bounty.id,
    hasDraw: isDone(bounty, fallen),
    killInfoList: targetsOf(bounty).map(target => Number(fallen.includes(target))),
  }));
  player.send(108001, bounties);
}

function bossKill(player: Player, monsterId: number): void {
  const fallen = (goalsOf(player).fallen ??= []);
  const wanted = bountiesOf(player).filter(bounty => targetsOf(bounty).includes(monsterId));
  if (!wanted.length || fallen.includes(monsterId)) return;
  fallen.push(monsterId);
  for (const bounty of wanted)
    if (isDone(bounty, fallen)) for (const [itemId, count] of splitCosts(bounty.reward)) gain(player, itemId, count);
  sendBossBounties(player);
}

/** A monster fell: the goals that name it count it. */
export function goalKill(player: Player, monsterId: number): void {
  bossKill(player, monsterId);
  const { counts } = goalsOf(player);
  const met = Object.values(kindsOf(player))
    .flatMap(({ goal }) => splitNum(goal))
    .filter(id => goalOf(player, id).param === monsterId && (counts[id] ?? 0) < goalOf(player, id).count);
  for (const id of met) counts[id] = (counts[id] ?? 0) + 1;
  if (met.length) send(player);
}

export const killGoalHandlers: Handlers = {
  108015: send,
  /** Claims the reward of a kind. */
  108013(player, [type]: [number]) {
    const { counts, paid } = goalsOf(player);
    const kind = kindsOf(player)[type];
    if (!kind || paid.includes(type) || splitNum(kind.goal).some(id => (counts[id] ?? 0) < goalOf(player, id).count)) return;
    paid.push(type);
    for (const [itemId, count] of splitCosts(kind.reward)) gain(player, itemId, count);
    send(player);
  },
};

export const killGoalsMoments: Moments = { logsIn: sendBossBounties };
