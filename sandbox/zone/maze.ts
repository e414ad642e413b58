import { splitCosts } from '../../src/config/split';
import { MAZE_DRAGON } from '../content/features/guildWar';
import { gain } from './bag';
import type { Character } from './Character';
import { MINUTE } from './calendar';
import { FlagWar, flagRecord, plantFlags } from './flags';
import { guildIdOf, guildNameOf, guildRecord } from './guild';
import { Monster } from './Monster';
import { post } from './mail';
import { beginAtHome, goHome, tellThere } from './matches';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { World } from './World';
import type { Zone } from './Zone';

export const MAZE = 1306;
/** The guild that the zone plays: its usual name is another one where the season has paired others. */
export const RIVAL = { unionId: 1, unionName: '云海阁' } as const;
const HOUR = 60 * MINUTE;
/** Minutes of the hour at which a battle ends: the client counts down to them. */
const ENDS = [26, 56] as const;
/** The rival takes a flag in each of these spaces unless somebody defends it. */
const ADVANCE = MINUTE / 2;
/** When the dragon comes, how long it stays, where, and what it is worth to the guild of its owner. */
const DRAGON = { comes: MINUTE, stays: 5 * MINUTE, x: 22, y: 18, points: 10 } as const;
/** What it is worth to have come, to hold a flag for a minute and to strike somebody down. */
const Personal = { presence: 100, flag: 20, kill: 10 } as const;
const Result = { lost: 0, won: 1, underWay: 2 } as const;

/** What a player has done in the battle, and which rewards for it he has claimed. */
interface Deeds {
  score: number;
  claimed: number[];
  kills: number;
  falls: number;
  /** Seconds for which his guild held flags. */
  held: number;
}
export interface Battle {
  readonly began: number;
  readonly ends: number;
  readonly war: FlagWar;
  readonly deeds: Map<Character, Deeds>;
  readonly told: Set<Character>;
  /** The duels that were decided before, and whether the own master has won. */
  readonly duels: Map<number, boolean>;
  rival: string;
  dragon?: Monster;
  dragonGoes: number;
}
/** The last battle in each maze: every guild has its own, since each meets another one. */
const battles = new WeakMap<Zone, Map<World, Battle>>();
function battlesOf(zone: Zone): Map<World, Battle> {
  const known = battles.get(zone) ?? new Map<World, Battle>();
  battles.set(zone, known);
  return known;
}

function nextEnd(now: number): number {
  const hour = Math.floor(now / HOUR) * HOUR;
  return ENDS.map(minute => hour + minute * MINUTE).find(end => end > now) ?? hour + HOUR + ENDS[0] * MINUTE;
}
/** The battle of somebody's guild, or the one in which he is: that is his until he was sent home. */
export function battleOf(player: Player): Battle {
  const { zone, world } = player;
  const maze = world.id === MAZE ? world : zone.world(MAZE, guildIdOf(player) ?? player.lid);
  const known = battlesOf(zone).get(maze);
  return known && (zone.now < known.ends || maze === world) ? known : begin(zone, maze);
}
function begin(zone: Zone, maze: World): Battle {
  const known = battlesOf(zone).get(maze);
  if (known) sendUnclaimed(zone, known);
  if (known?.dragon) maze.remove(known.dragon);
  const flags = plantFlags(maze, ({ reward }) => !reward);
  const battle: Battle = {
    began: zone.now,
    ends: nextEnd(zone.now),
    deeds: new Map(),
    told: new Set(),
    duels: new Map(),
    dragonGoes: 0,
    war: new FlagWar(flags, MINUTE, guildIdOf),
    rival: RIVAL.unionName,
  };
  battlesOf(zone).set(maze, battle);
  return battle;
}
function deedsIn({ deeds }: Battle, { character }: Player): Deeds {
  const own = deeds.get(character) ?? { score: Personal.presence, claimed: [], kills: 0, falls: 0, held: 0 };
  deeds.set(character, own);
  return own;
}
const rewardsOf = ({ content }: Zone) =>
  (content.tables.xiandaoreward as Record<number, Record<number, { id: number; param: number; reward: string }>>)[1]!;

/** What was reached in a battle and not taken until its end comes by mail. */
function sendUnclaimed(zone: Zone, { deeds }: Battle): void {
  for (const [character, { score, claimed }] of deeds) {
    const left = Object.values(rewardsOf(zone)).filter(({ id, param }) => !claimed.includes(id) && score >= param);
    if (!left.length) continue;
    claimed.push(...left.map(({ id }) => id));
    post(zone, character, '迷阵奖励', '迷阵已经关闭，这是尚未领取的奖励。', left.map(({ reward }) => reward).join('&'));
  }
}
export const scoresOf = ({ war }: Battle, own = 0) => {
  return { selfScore: war.scores.get(own) ?? 0, targetScore: war.ranks.find(([side]) => side !== own)?.[1] ?? 0 };
};

function tellOwn(player: Player): void {
  const { score, claimed } = deedsIn(battleOf(player), player);
  player.send(237033, { hasReward: claimed, personScore: score });
}
function tellDragon(player: Player): void {
  const { began, dragon, dragonGoes } = battleOf(player);
  const owner = dragon?.claimant;
  const { unionId, unionName } = owner ? guildRecord(owner) : { unionId: 0, unionName: '' };
  const isUp = !!dragon && !dragon.died;
  const comes = Math.ceil((began + DRAGON.comes) / 1000);
  player.send(237039, { time1: dragon ? 0 : comes, time2: isUp ? Math.ceil(dragonGoes / 1000) : 0 });
  player.send(237038, { x: DRAGON.x, y: DRAGON.y, state: Number(isUp), unionId, unionName, ownerId: owner?.lid ?? 0 });
  const hpPer = owner ? Math.round((10_000 * owner.hp) / owner.attributes[1]) : 0;
  const where = owner ?? DRAGON;
  player.send(237041, { x: where.x, y: where.y, hpPer, ownerId: owner?.lid ?? 0, name: owner?.character.name ?? '' });
}
/** Tells somebody in the maze how the battle stands. */
function show(player: Player): void {
  if (player.world.id !== MAZE) return;
  const battle = battleOf(player);
  player.send(237025, scoresOf(battle, guildIdOf(player)));
  player.send(
    237035,
    battle.war.flags.map(flag => flagRecord(flag, guild => (guild === RIVAL.unionId ? battle.rival : guildNameOf(player.zone, guild)))),
  );
  tellDragon(player);
  tellOwn(player);
}

const boardOf = (battle: Battle, player: Player, isWin: number) => {
  const fighters = [...battle.deeds].sort(([, one], [, other]) => other.score - one.score);
  return {
    ...scoresOf(battle, guildIdOf(player)),
    isWin,
    playerScoreList: fighters.map(([one, { kills, falls, held }], at) => {
      const { unionId, unionName } = guildRecord({ zone: player.zone, lid: one.id });
      const done = { killQuantity: kills, deadQuantity: falls, assistsQuantity: 0, ownTime: held };
      return { ...done, name: one.name, unionId, unionName, mvp: Number(!at) };
    }),
  };
};

/** Whether a guild has more points than the other one. */
export function isAhead(battle: Battle, guild: number | undefined): boolean {
  const { selfScore, targetScore } = scoresOf(battle, guild);
  return selfScore > targetScore;
}
/** Tells a member of a guild how the battle has ended, unless he knows. */
export function tellEnd(battle: Battle, player: Player): void {
  if (battle.told.has(player.character)) return;
  battle.told.add(player.character);
  player.send(237031, boardOf(battle, player, isAhead(battle, guildIdOf(player)) ? Result.won : Result.lost));
}

/** The dragon comes once, and goes unbeaten when its time is over. */
function moveDragon(battle: Battle, world: World, now: number): boolean {
  const { dragon } = battle;
  if (!dragon && now >= battle.began + DRAGON.comes) {
    const { x, y } = DRAGON;
    const herd = { monster: world.content.id('monster', MAZE_DRAGON), x, y, radius: 0, count: 1 };
    battle.dragon = world.put(new Monster(world, world.number(), herd));
    battle.dragonGoes = now + DRAGON.stays;
    return true;
  }
  if (!dragon || dragon.died || now < battle.dragonGoes) return false;
  dragon.leave(now);
  return true;
}

function fight(world: World, now: number): void {
  const { players } = world;
  const [first] = players;
  if (!first) return;
  const known = battlesOf(first.zone);
  for (const battle of known.values()) if (now >= battle.ends) sendUnclaimed(first.zone, battle);
  if (world.id !== MAZE) return;
  const over = known.get(world);
  if (over && now >= over.ends) return players.forEach(player => goHome(player, () => tellEnd(over, player)));
  const battle = battleOf(first);
  const { war, began } = battle;
  const open = war.flags.filter(({ holder, taker }, at) => !holder && !taker && now >= began + (at + 1) * ADVANCE);
  for (const flag of open) flag.holder = RIVAL.unionId;
  const isMoved = war.move(world, now);
  const isPaid = war.pay(world, now, player => {
    const own = deedsIn(battle, player);
    own.score += Personal.flag;
    own.held += MINUTE / 1000;
  });
  if (moveDragon(battle, world, now) || isMoved || isPaid || open.length) for (const player of players) show(player);
}

/** Whoever comes first after the end of a battle begins the next one. */
function arrive(player: Player): void {
  const { zone, world } = player;
  if (world.id === MAZE && world.players.length === 1 && zone.now >= battleOf(player).ends) begin(zone, world);
  show(player);
}
/** Whose battle has ended before he comes into the game again finds himself at home, and hears of it there. */
function enter(player: Player): void {
  const { zone, world } = player;
  const battle = battlesOf(zone).get(world);
  if (world.id !== MAZE || (battle && zone.now < battle.ends)) return;
  beginAtHome(player);
  if (battle) tellThere(player, () => tellEnd(battle, player));
}

/** Somebody in the maze has struck down a beast, or the dragon itself. */
function slay(player: Player, monster: Monster): void {
  if (player.world.id !== MAZE) return;
  const battle = battleOf(player);
  const own = deedsIn(battle, player);
  own.kills++;
  own.score += Personal.kill;
  const guild = guildIdOf(player);
  if (monster === battle.dragon && guild) battle.war.add(guild, DRAGON.points);
  for (const one of player.world.players) show(one);
}

export const mazeHandlers: Handlers = {
  237024: player => player.zone.travel(player, MAZE),
  237034(player, [id]: [number]) {
    const own = deedsIn(battleOf(player), player);
    const row = rewardsOf(player.zone)[id];
    if (!row || own.claimed.includes(id) || own.score < row.param) return;
    own.claimed.push(id);
    for (const [itemId, count] of splitCosts(row.reward)) gain(player, itemId, count);
    tellOwn(player);
  },
  237040: player => player.send(237031, boardOf(battleOf(player), player, Result.underWay)),
};

export const mazeMoments: Moments = {
  passes: fight,
  enters: enter,
  arrives: arrive,
  slays: slay,
  loses: player => void (player.world.id === MAZE && deedsIn(battleOf(player), player).falls++),
};
