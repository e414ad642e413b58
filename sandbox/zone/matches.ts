import type { Moments } from './moments';
import type { Player } from './Player';
import { attackOf } from './rules';
import type { World } from './World';

export const Camp = { own: 1, rivals: 2 } as const;

interface Deeds {
  kills: number;
  falls: number;
  /** He ran away while others fought on. */
  hasLeft: boolean;
}
/** Players against figures that the zone plays, on a map of their own. */
export interface Match {
  readonly world: World;
  readonly rules: Rules;
  readonly fighters: Map<Player, Deeds>;
}
export interface Rules {
  readonly map: number;
  /** Whom the fighters meet: all have to fall. */
  readonly rivals: readonly string[];
  /** Tells somebody there how the match stands. */
  show(player: Player, match: Match): void;
  /** Time goes on for a match: true or false once that has decided it. */
  passes?(match: Match, now: number): boolean | undefined;
  /** Whether the fighters have more points, which counts when time is over. */
  leads?(match: Match): boolean;
  /** Pays the fighters. Each is told how it has ended with what this gives back. */
  settle(match: Match, won: boolean): (player: Player) => void;
  /** Who has read the result leaves by himself; else all go home at once, or where they came from, and read it there. */
  readonly leaves?: boolean;
  readonly back?: number;
}

const matches = new WeakMap<Player, Match>();
/** What somebody hears as soon as he is home. */
const results = new WeakMap<Player, () => void>();
const isFighting = (player: Player): boolean => matches.has(player);
/** Why somebody can't be called to a match now. */
export function hindrance(player: Player): string | undefined {
  const { alive, world, zone } = player;
  if (!alive) return '重伤未愈';
  if (isFighting(player)) return '正在比赛中';
  if ((zone.content.tables.map[world.id] as { duplicate?: number }).duplicate) return '还在副本中';
  return world.monsters.some(one => one.isBoss && !one.died && one.hurts.has(player)) ? '正在与首领交战' : undefined;
}
export const sumOf = ({ fighters }: Match, what: 'kills' | 'falls'): number =>
  [...fighters.values()].reduce((all, one) => all + one[what], 0);

/** Who has fought to the end. */
export const staying = ({ fighters }: Match): Player[] => [...fighters].flatMap(([player, { hasLeft }]) => (hasLeft ? [] : player));

/** So much of a fighter's attack each of those has who stand against him. */
const SHARE = 0.5;

/** Whoever stands against a player is one, too, in his eyes, and of his level. */
export function giveFaces(world: World, names: readonly string[], { character: { career, level }, attributes }: Player): void {
  world.hasSides = true;
  const [low, high] = attackOf(career, attributes);
  const { monsters } = world;
  // The more there are, the sooner each falls.
  const hp = Math.ceil((1.5 * attributes[1]) / (1 + monsters.length));
  for (const [at, one] of monsters.entries()) {
    one.figure = { name: names[at % names.length]!, career: 1 + (at % 3), sex: 1 + (at % 2) };
    one.facts = {
      ...{ level, hp, attack: [Math.ceil(SHARE * low), Math.ceil(SHARE * high)], defence: attributes[6] },
      ...{ exp: one.facts.exp, fierce: true },
    };
    one.rise();
  }
}

/** The fighters travel to a map of their own. */
export function startMatch(rules: Rules, players: readonly Player[], holder = players[0]!.lid): void {
  const { zone } = players[0]!;
  const match: Match = {
    rules,
    world: zone.world(rules.map, holder),
    fighters: new Map(players.map(one => [one, { kills: 0, falls: 0, hasLeft: false }])),
  };
  giveFaces(match.world, rules.rivals, players[0]!);
  for (const player of players) {
    matches.set(player, match);
    player.send(126037, Camp.own);
    zone.travel(player, rules.map, undefined, undefined, holder);
  }
}

/** A figure has fallen, or a fighter: the match is over once all figures are beaten, or nobody stands against them any more. */
function count(player: Player, won: boolean): void {
  const match = matches.get(player);
  if (!match || match.world !== player.world) return;
  const { world, fighters, rules } = match;
  if (!won && !world.ends && rules.leads) return end(match, rules.leads(match));
  fighters.get(player)![won ? 'kills' : 'falls']++;
  for (const one of world.players) rules.show(one, match);
  if (won ? sumOf(match, 'kills') >= rules.rivals.length : !world.ends || !world.players.some(one => one.alive)) end(match, won);
}

/** A match may be won by more than blows. */
function goOn(world: World, now: number): void {
  const match = world.players.map(one => matches.get(one)).find(one => one?.world === world);
  const won = match?.rules.passes?.(match, now);
  if (won !== undefined) end(match!, won);
}

function end(match: Match, won: boolean): void {
  const { world, fighters, rules } = match;
  const [first] = fighters.keys();
  world.finish(first!.zone.now);
  for (const player of fighters.keys()) if (matches.get(player) === match) matches.delete(player);
  const tell = rules.settle(match, won);
  for (const player of staying(match)) {
    if (player.world === world && !rules.leaves) goHome(player, () => tell(player), rules.back);
    else {
      player.relive(true);
      player.conclude(() => tell(player));
    }
  }
}

/** A fight is over for somebody: he stands up elsewhere, and hears there how it has ended. */
export function goHome(player: Player, tell: () => void, home = player.zone.home): void {
  player.relive(true);
  results.set(player, tell);
  player.zone.travel(player, home);
}

/** Somebody is on a map: that of his match, or he has run away from it. The last one to do so has lost it. */
function arrive(player: Player): void {
  const tell = results.get(player);
  results.delete(player);
  if (tell) player.conclude(tell);
  const match = matches.get(player);
  if (match?.world === player.world) match.rules.show(player, match);
  else if (match) {
    matches.delete(player);
    if (match.world.players.length) match.fighters.get(player)!.hasLeft = true;
    else end(match, false);
  }
}

export const matchMoments: Moments = {
  arrives: arrive,
  passes: goOn,
  slays: player => count(player, true),
  loses: player => count(player, false),
};
