import { distance } from './Body';
import { gain } from './bag';
import { guildOf } from './guild';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { World } from './World';

/** Guilds race for flags: who holds one gains points for his guild and himself. */
const ISLAND = 1310;
const State = { free: 0, taking: 1, held: 2 } as const;
/** Milliseconds between two gains. */
const PERIOD = 5000;
const PERSONAL = 1;

interface FlagRow {
  id: number;
  posX: number;
  posY: number;
  round: number;
  /** Seconds that taking it lasts, and what holding it brings. */
  time: number;
  score: number;
  /** Only the flags of the race have one. */
  reward?: string;
}
interface Flag {
  row: FlagRow;
  state: number;
  holder?: number;
  taker?: number;
  until: number;
}
interface Race {
  flags: Flag[];
  guilds: Map<number, number>;
  pays: number;
}
interface Runner {
  score: number;
  taken: number[];
}
const races = new WeakMap<World, Race>();
const runners = new WeakMap<object, Runner>();

const raceOf = (world: World): Race =>
  races.get(world) ??
  races
    .set(world, {
      flags: Object.values(world.content.tables.xiandao as Record<number, FlagRow>)
        .filter(({ reward }) => reward)
        .map(row => ({ row, state: State.free, until: 0 })),
      guilds: new Map(),
      pays: 0,
    })
    .get(world)!;
const runnerOf = ({ character }: Player): Runner =>
  runners.get(character) ?? runners.set(character, { score: 0, taken: [] }).get(character)!;

const nameOf = ({ zone }: Player, guild: number | undefined): string =>
  zone.characters.everybody.find(one => one.guild?.id === guild)?.guild?.name ?? '';

function tellFlags(player: Player): void {
  const flags = raceOf(player.world).flags.map(({ row, state, holder, taker, until }) => ({
    ...{ cfgId: row.id, unionName: nameOf(player, holder), unionId: holder ?? 0, state },
    ...{ occupyUnionId: taker ?? 0, occupyTime: until },
  }));
  player.send(197004, flags);
}
function tellScores(player: Player): void {
  const { score, taken } = runnerOf(player);
  player.send(197002, { personScore: score, hasReward: taken });
  const guilds = [...raceOf(player.world).guilds].sort(([, one], [, other]) => other - one);
  const unionInfos = guilds.map(([unionId, points], at) => ({ rank: at + 1, unionId, unionName: nameOf(player, unionId), score: points }));
  player.send(197001, { unionInfos, isEnd: false });
}

/** Whose guild stands at a flag: the one that takes it already, or another. */
function guildAt(world: World, { row, taker, holder }: Flag): number | undefined {
  const near = [...world.players].filter(player => player.alive && distance(player, { x: row.posX, y: row.posY }) <= row.round);
  const guilds = near.map(({ zone, lid }) => guildOf(zone, lid)?.id).filter(id => id !== undefined && id !== holder);
  return guilds.includes(taker) ? taker : guilds[0];
}

/** Moves one flag on; true when something has changed. */
function take(world: World, flag: Flag, now: number): boolean {
  const guild = guildAt(world, flag);
  const isTaken = guild !== undefined && guild === flag.taker && now >= flag.until;
  if (isTaken) Object.assign(flag, { state: State.held, holder: guild, taker: undefined, until: 0 });
  else if (guild !== flag.taker) {
    const rest = flag.holder === undefined ? State.free : State.held;
    Object.assign(flag, { state: guild === undefined ? rest : State.taking, taker: guild, until: guild ? now + 1000 * flag.row.time : 0 });
  } else return false;
  return true;
}

/** The race goes on as long as somebody is there. */
function raceOn(world: World, now: number): void {
  if (world.id !== ISLAND) return;
  const race = raceOf(world);
  const players = [...world.players];
  const changed = race.flags.filter(flag => take(world, flag, now));
  if (changed.length) for (const player of players) tellFlags(player);
  if (now < race.pays) return;
  race.pays = now + PERIOD;
  for (const { holder, row } of race.flags) {
    if (holder === undefined) continue;
    race.guilds.set(holder, (race.guilds.get(holder) ?? 0) + row.score);
    for (const player of players) if (guildOf(player.zone, player.lid)?.id === holder) runnerOf(player).score += row.score;
  }
  if (race.guilds.size) for (const player of players) tellScores(player);
}

/** Somebody has come to the island. */
function showRace(player: Player): void {
  if (player.world.id !== ISLAND) return;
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
