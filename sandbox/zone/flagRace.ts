import { gain } from './bag';
import { FlagWar, flagRecord, plantFlags } from './flags';
import { guildIdOf, guildNameOf } from './guild';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import type { World } from './World';

/** Guilds race for flags: who holds one gains points for his guild and himself. */
const ISLAND = 1310;
/** Milliseconds between two gains. */
const PERIOD = 5000;
const PERSONAL = 1;

interface Runner {
  score: number;
  taken: number[];
}
const races = new WeakMap<World, FlagWar>();
const runners = new WeakMap<object, Runner>();

const raceOf = (world: World): FlagWar => {
  const race =
    races.get(world) ??
    new FlagWar(
      plantFlags(world, ({ reward }) => !!reward),
      PERIOD,
      guildIdOf,
    );
  races.set(world, race);
  return race;
};
const runnerOf = ({ character }: Player): Runner =>
  runners.get(character) ?? runners.set(character, { score: 0, taken: [] }).get(character)!;

function tellFlags(player: Player): void {
  player.send(
    197004,
    raceOf(player.world).flags.map(flag => flagRecord(flag, guild => guildNameOf(player.zone, guild))),
  );
}
function tellScores(player: Player): void {
  const { score, taken } = runnerOf(player);
  player.send(197002, { personScore: score, hasReward: taken });
  const unionInfos = raceOf(player.world).ranks.map(([unionId, points], at) => ({
    rank: at + 1,
    unionId,
    unionName: guildNameOf(player.zone, unionId),
    score: points,
  }));
  player.send(197001, { unionInfos, isEnd: false });
}

/** The race goes on as long as somebody is there. */
function raceOn(world: World, now: number): void {
  if (world.id !== ISLAND) return;
  const race = raceOf(world);
  if (race.move(world, now)) for (const player of world.players) tellFlags(player);
  const isPaid = race.pay(world, now, (player, points) => {
    runnerOf(player).score += points;
  });
  if (isPaid) for (const player of world.players) tellScores(player);
}

/** Somebody has come to the island. */
function showRace(player: Player): void {
  if (player.world.id !== ISLAND) return;
  if (guildIdOf(player) === undefined) refuse(player, '加入行会后才能夺旗');
  tellFlags(player);
  tellScores(player);
}

export const flagRaceHandlers: Handlers = {
  /** Claims the reward of a score. */
  197003(player, [id]: [number]) {
    const { score, taken } = runnerOf(player);
    const tiers = (player.zone.content.tables.xiandaoreward as Record<number, Record<number, { param: number; reward: string }>>)[
      PERSONAL
    ]!;
    const tier = tiers[id];
    if (!tier || score < tier.param || taken.includes(id)) return;
    taken.push(id);
    for (const [itemId = 0, count = 0] of tier.reward.split('&').map(held => held.split('#').map(Number))) gain(player, itemId, count);
    tellScores(player);
  },
};

export const flagRaceMoments: Moments = { passes: raceOn, arrives: showRace };
