import { splitCosts } from '../../src/config/split';
import { distance } from './Body';
import { gain } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { World } from './World';

const SPRINGS = 1303;
const TALISMAN = 2;
/** So near one must stand. */
const REACH = 2;
const PAID = { talismans: 5, points: 20 } as const;
const MOST = 5;
/** Seconds between two payouts. */
const PERIOD = 43_901;

declare module './Character' {
  interface Character {
    /** What the springs have paid on a day. */
    springs?: Visit;
  }
}

interface Visit {
  day: number;
  rate: number;
  talismans: number;
  points: number;
}
function visitOf({ character, zone: { midnight: day } }: Player): Visit {
  if (character.springs?.day !== day) character.springs = { day, rate: 1, talismans: 0, points: 0 };
  return character.springs;
}
const payouts = new WeakMap<World, number>();

const springsOf = ({ content }: World): { x: number; y: number }[] =>
  (content.tables.kfpaodianPoint as Record<number, { points: string }>)[1]!.points.split('&').map(point => {
    const [x = 0, y = 0] = point.split('#').map(Number);
    return { x, y };
  });

function tell(player: Player, next: number): void {
  const { rate, talismans, points } = visitOf(player);
  player.send(317001, { rate, summaryRewardCount: talismans, summaryScore: points, nextRewardTimes: next });
}

/** Whoever stands at a spring is paid from time to time, and each time more; who falls begins anew. */
function flow(world: World, now: number): void {
  if (world.id !== SPRINGS || now < (payouts.get(world) ?? 0)) return;
  const next = now + 1000 * Number((world.content.tables.global[PERIOD] as { value: number }).value);
  payouts.set(world, next);
  for (const player of world.players) {
    const visit = visitOf(player);
    if (!player.alive) visit.rate = 1;
    else if (springsOf(world).some(spring => distance(player, spring) <= REACH)) {
      visit.talismans += visit.rate * PAID.talismans;
      const before = visit.points;
      visit.points += visit.rate * PAID.points;
      for (const { needPoints, reward } of Object.values(
        world.content.tables.kfpaodianReward as Record<number, { needPoints: number; reward: string }>,
      ))
        if (before < needPoints && needPoints <= visit.points)
          for (const [itemId, count] of splitCosts(reward)) gain(player, itemId, count);
      gain(player, TALISMAN, visit.rate * PAID.talismans);
      visit.rate = Math.min(MOST, visit.rate + 1);
    }
    tell(player, next);
  }
}

/** Somebody has come to the springs. */
function showSprings(player: Player): void {
  if (player.world.id === SPRINGS) tell(player, payouts.get(player.world) ?? 0);
}

export const springHandlers: Handlers = {
  /** Out of a map between servers leads the way home. */
  73024: player => player.zone.travel(player, player.zone.home),
};

export const springsMoments: Moments = { passes: flow, arrives: showSprings };
