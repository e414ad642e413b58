import { Camp } from './Body';
import { type Figure, Monster } from './Monster';
import type { Moments } from './moments';
import type { Player } from './Player';
import { attackOf } from './rules';
import type { World } from './World';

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
  /** Whom the zone plays at their side. */
  readonly helpers: Map<Monster, Deeds>;
}
export interface Rules {
  readonly map: number;
  /** Whom the fighters meet: all have to fall. */
  readonly rivals: readonly string[];
  /** Who stands at the side of so many fighters. */
  helpers?(fighters: number): readonly Omit<Figure, 'camp'>[];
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
/** The last one that each has fought to its end: who stays there still sees how it stood. */
const fought = new WeakMap<Player, Match>();
/** Where matches were fought. */
const rings = new Set<number>();
/** What somebody hears as soon as he is home, and how long that waits for him. */
const results = new WeakMap<Player, () => void>();
const NEWS = 600_000;
const isFighting = (player: Player): boolean => matches.has(player);
/** Why somebody can't be called to a match now. */
export function hindrance(player: Player): string | undefined {
  const { alive, world, zone } = player;
  if (!alive) return '重伤未愈';
  if (isFighting(player)) return '正在比赛中';
  if ((zone.content.tables.map[world.id] as { duplicate?: number }).duplicate) return '还在副本中';
  return world.monsters.some(one => one.isBoss && !one.died && one.hurts.has(player)) ? '正在与首领交战' : undefined;
}
export const sumOf = ({ fighters, helpers }: Match, what: 'kills' | 'falls'): number =>
  [...fighters.values(), ...helpers.values()].reduce((all, one) => all + one[what], 0);

/** Who has fought to the end. */
export const staying = ({ fighters }: Match): Player[] => [...fighters].flatMap(([player, { hasLeft }]) => (hasLeft ? [] : player));

/** So much of a fighter's attack each of those has who stand against him alone. Who fights in company meets his equals. */
const SHARE = 0.5;

/** Whoever stands against players is one, too, in their eyes, and as strong as so many fighters need. */
export function giveFaces(
  world: World,
  names: readonly string[],
  { character: { career, level }, attributes }: Player,
  fighters = 1,
): void {
  world.hasSides = true;
  const share = Math.min(1, SHARE * fighters);
  const attack = attackOf(career, attributes).map(roll => Math.ceil(share * roll)) as [number, number];
  const { monsters } = world;
  // The more there are for each fighter, the sooner they fall.
  const hp = Math.ceil((1.5 * attributes[1]) / (1 + monsters.length / fighters));
  for (const [at, one] of monsters.entries()) {
    one.figure = { name: names[at % names.length]!, career: 1 + (at % 3), sex: 1 + (at % 2), camp: Camp.rivals };
    one.facts = {
      level,
      hp,
      attack,
      defence: attributes[6],
      exp: one.facts.exp,
      fierce: true,
    };
    one.rise();
  }
}

/** Beside the place where the fighters arrive, one on each side. */
const BESIDE = [3, -3];

/** They are as strong as those whom they meet. */
function callHelpers(world: World, figures: readonly Omit<Figure, 'camp'>[]): Monster[] {
  const [{ monsterId: monster, facts }] = world.monsters as [Monster];
  const [x, y] = world.place.start;
  return figures.map((figure, at) => {
    const helper = new Monster(world, world.number(), { monster, x: x + BESIDE[at]!, y, radius: 0, count: 1 });
    Object.assign(helper, { facts, hp: facts.hp, figure: { ...figure, camp: Camp.own } });
    return world.put(helper);
  });
}

const noDeeds = (): Deeds => ({ kills: 0, falls: 0, hasLeft: false });

/** The fighters travel to a map of their own. */
export function startMatch(rules: Rules, players: readonly Player[], holder = players[0]!.lid): void {
  const { zone } = players[0]!;
  const world = zone.world(rules.map, holder);
  for (const one of world.monsters) if (one.figure?.camp === Camp.own) world.remove(one);
  const company = rules.helpers?.(players.length) ?? [];
  giveFaces(world, rules.rivals, players[0]!, players.length + company.length);
  const helpers = callHelpers(world, company);
  const match: Match = {
    rules,
    world,
    fighters: new Map(players.map(one => [one, noDeeds()])),
    helpers: new Map(helpers.map(one => [one, noDeeds()])),
  };
  rings.add(rules.map);
  for (const player of players) {
    matches.set(player, match);
    player.send(126037, Camp.own);
    zone.travel(player, rules.map, undefined, undefined, holder);
    player.awaitedUntil = world.ends;
  }
}

const matchOn = (world: World): Match | undefined => world.players.map(one => matches.get(one)).find(one => one?.world === world);

/** Somebody has fallen: the match is over once a side was beaten as often as it has fighters, or nobody of the players' side stands. */
function count(one: Player | Monster, won: boolean): void {
  const match = matchOn(one.world);
  const deeds = match?.fighters.get(one as Player) ?? match?.helpers.get(one as Monster);
  if (!match || !deeds) return;
  const { world, fighters, helpers, rules } = match;
  if (!won && !world.ends && rules.leads) return end(match, rules.leads(match));
  deeds[won ? 'kills' : 'falls']++;
  for (const player of world.players) rules.show(player, match);
  const own = [...fighters.keys(), ...helpers.keys()];
  const isBeaten = sumOf(match, 'falls') >= own.length || !own.some(fighter => fighter.world === world && fighter.alive);
  if (won ? sumOf(match, 'kills') >= rules.rivals.length : !world.ends || isBeaten) end(match, won);
}

/** A match may be won by more than blows. */
function goOn(world: World, now: number): void {
  const match = matchOn(world);
  const won = match?.rules.passes?.(match, now);
  if (won !== undefined) end(match!, won);
}

function end(match: Match, won: boolean): void {
  const { world, fighters, rules } = match;
  const [first] = fighters.keys();
  world.finish(first!.zone.now);
  for (const player of fighters.keys())
    if (matches.get(player) === match) {
      matches.delete(player);
      fought.set(player, match);
    }
  const tell = rules.settle(match, won);
  for (const player of staying(match)) {
    if (player.world === world && !rules.leaves) goHome(player, () => tell(player), rules.back);
    else {
      player.relive(true);
      player.conclude(() => tell(player));
    }
  }
}

/** What somebody hears where he comes next. */
export const tellThere = (player: Player, tell: () => void): void => void results.set(player, tell);
/** A fight is over for somebody: he stands up elsewhere, and hears there how it has ended. */
export function goHome(player: Player, tell: () => void, home = player.zone.home): void {
  player.relive(true);
  tellThere(player, tell);
  player.awaitedUntil = player.zone.now + NEWS;
  player.zone.travel(player, home);
}

/** Somebody is on a map: that of his match, or he has run away from it. The last one to do so has lost it. */
function arrive(player: Player): void {
  const tell = results.get(player);
  results.delete(player);
  if (tell) {
    player.awaitedUntil = 0;
    player.conclude(tell);
  }
  const match = matches.get(player);
  const last = match ?? fought.get(player);
  if (last?.world === player.world) last.rules.show(player, last);
  else if (match) {
    matches.delete(player);
    player.awaitedUntil = 0;
    if (match.world.players.length) match.fighters.get(player)!.hasLeft = true;
    else end(match, false);
  }
}

/** Whose fight is over when he comes into the game anew finds himself at home. */
export function beginAtHome({ character, zone }: Player): void {
  const [x, y] = zone.content.places.get(zone.home)!.start;
  Object.assign(character, { map: zone.home, holder: undefined, x, y });
}
function enter(player: Player): void {
  if (rings.has(player.character.map) && !isFighting(player)) beginAtHome(player);
}

export const matchMoments: Moments = {
  enters: enter,
  arrives: arrive,
  passes: goOn,
  slays: player => count(player, true),
  fells: (one, other) => (one.figure?.camp === Camp.own ? count(one, true) : count(other, false)),
  loses: player => count(player, false),
};
