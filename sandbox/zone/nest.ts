import { asPrize, gain } from './bag';
import { Monster } from './Monster';
import { beginAtHome, hindrance } from './matches';
import type { Moments } from './moments';
import type { Player } from './Player';
import { closeRound } from './rankings';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import type { World } from './World';
import type { Zone } from './Zone';

declare module './Character' {
  interface Character {
    nests?: Nests;
  }
}

interface Nest {
  readonly id: number;
  readonly duplicateType: number;
  readonly monsterId: number;
  readonly showRewards: string;
  readonly sweepCondition: number;
}
interface Team {
  readonly id: number;
  readonly nest: number;
  /** The captain first. */
  members: Player[];
  readonly ready: Set<Player>;
}
/** A fight through a nest: its two waves, and what each role did. */
interface Run {
  wave: number;
  killed: number;
  readonly began: number;
  readonly hurts: Map<number, number>;
}
/** How far a role has come in the nests. */
export interface Nests {
  cleared: number[];
  claimed: number[];
  /** The fastest run of the highest nest, in seconds. */
  best?: { nest: number; seconds: number };
}

const NEST = 10;
const MOST = 4;
const PACK = 4;
const WAVES = 2;
/** What a nest counts for in the ranks that wasn't fought for, in seconds. */
const SWEPT = 600;

const teams = new WeakMap<Zone, Team[]>();
const runs = new WeakMap<World, Run>();

const teamsOf = ({ zone }: Player): Team[] => {
  if (!teams.has(zone)) teams.set(zone, []);
  return teams.get(zone)!;
};
const teamOf = (player: Player): Team | undefined => teamsOf(player).find(({ members }) => members.includes(player));
const progressOf = ({ character }: Player): Nests => (character.nests ??= { cleared: [], claimed: [] });
const nestsOf = ({ zone }: Player): Nest[] =>
  (Object.values(zone.content.tables.duplicate!) as Nest[]).filter(({ duplicateType }) => duplicateType === NEST);

function isOpen(player: Player, id: number): boolean {
  const all = nestsOf(player).map(nest => nest.id);
  const at = all.indexOf(id);
  return at === 0 || (at > 0 && progressOf(player).cleared.includes(all[at - 1]!));
}

function grant(player: Player, reward: string): { itemId: number; count: number }[] {
  const items = reward.split('&').map(part => part.split('#').map(Number));
  for (const [itemId = 0, count = 0] of items) gain(player, itemId, count);
  return items.map(([itemId = 0, count = 0]) => ({ itemId, count }));
}

function tell(player: Player): void {
  const { cleared } = progressOf(player);
  player.send(83002, { duplicateId: cleared, currentScore: 0, maxSweepDuplicateId: 0 });
  player.send(83018, { myCount: cleared.length, highestLayer: cleared.length, monsterDamageBoost: 0 });
}
function tellSingles(player: Player): void {
  const { cleared, claimed } = progressOf(player);
  player.send(
    83024,
    nestsOf(player).map(({ id }) => ({ duplicateId: id, state: claimed.includes(id) ? 2 : cleared.includes(id) ? 1 : 0 })),
  );
}
function tellTeam({ id, nest, members, ready }: Team): void {
  const memberList = members.map(one => {
    const { name, level, career, sex } = one.character;
    return { rid: one.lid, name, level, career, sex, power: one.attributes[1], prepare: ready.has(one) };
  });
  for (const one of members) one.send(83006, { teamId: id, duplicateId: nest, leaderId: members[0]!.lid, memberList });
}

function leave(player: Player): void {
  const team = teamOf(player);
  if (!team) return;
  team.members = team.members.filter(one => one !== player);
  team.ready.delete(player);
  if (!team.members.length) teamsOf(player).splice(teamsOf(player).indexOf(team), 1);
  player.send(83012);
  if (team.members.length) tellTeam(team);
}

/** Lets the creatures of a wave out: the small ones, or their mother. */
function release(world: World, mother: number, wave: number): void {
  const herd = { monster: wave === WAVES ? mother : mother - 1, x: 17, y: 13, radius: 3, count: 1 };
  for (let i = 0; i < (wave === WAVES ? 1 : PACK); i++) world.put(new Monster(world, world.number(), herd));
}

function tellWave(world: World, { wave, killed, hurts }: Run, success = 0): void {
  const monsterList = world.monsters.filter(one => !one.died).map(({ x, y, monsterId }) => ({ x, y, mid: monsterId }));
  for (const player of world.players) {
    player.send(83017, { wave, totalWave: WAVES, monsterList, killCount: killed, totalCount: PACK + 1, success });
    player.send(
      83021,
      [...hurts].map(([rid, hurt]) => ({ rid, hurt })),
    );
  }
}

/** Tells who has come into a nest what waits there. */
export function showWave({ world }: Player): void {
  const run = runs.get(world);
  if (run) tellWave(world, run);
}

function begin(team: Team): void {
  const [captain] = team.members;
  const nest = nestsOf(captain!).find(({ id }) => id === team.nest)!;
  const { zone } = captain!;
  const world = zone.world(nest.id, captain!.lid);
  for (const monster of world.monsters) world.remove(monster);
  runs.set(world, { wave: 1, killed: 0, began: zone.now, hurts: new Map(team.members.map(({ lid }) => [lid, 0])) });
  release(world, nest.monsterId, 1);
  const fighters = [...team.members];
  for (const fighter of fighters) leave(fighter);
  for (const fighter of fighters) zone.travel(fighter, nest.id, undefined, undefined, captain!.lid);
}

/** A creature of a nest has fallen: the next wave comes, or the nest is cleared. False on other maps. */
export function fightOn(slayer: Player, { world, facts }: Monster): boolean {
  const run = runs.get(world);
  const nest = nestsOf(slayer).find(({ id }) => id === world.id);
  if (!run || !nest) return false;
  run.killed++;
  run.hurts.set(slayer.lid, (run.hurts.get(slayer.lid) ?? 0) + facts.hp);
  if (run.wave < WAVES && run.killed === PACK) release(world, nest.monsterId, ++run.wave);
  const isWon = run.killed === PACK + 1;
  tellWave(world, run, Number(isWon));
  if (!isWon) return true;
  runs.delete(world);
  const seconds = Math.max(1, Math.round((slayer.zone.now - run.began) / 1000));
  for (const player of world.players) win(player, nest, seconds);
  return true;
}

/** Tells one of the team how the run has ended. */
function conclude(player: Player, duplicateId: number, success: boolean, itemBean: ReturnType<typeof asPrize>[]): void {
  const nobody = { bossOwnerName: '', bossOwnerUnionName: '', isShowOwner: 1 };
  player.conclude(() => player.send(83016, { duplicateId, success, itemBean, dropType: 0, ...nobody, effect: 0 }));
}

function win(player: Player, { id, showRewards }: Nest, seconds: number): void {
  const progress = progressOf(player);
  const { best } = progress;
  if (!progress.cleared.includes(id)) progress.cleared.push(id);
  if (!best || id > best.nest || (id === best.nest && seconds < best.seconds)) progress.best = { nest: id, seconds };
  conclude(player, id, true, grant(player, showRewards).map(asPrize));
  tell(player);
  tellSingles(player);
}

/** The time of a nest is over, and its mother lives: the team has lost. Who only falls there fights on. */
function lose(player: Player): void {
  const { world, zone } = player;
  if (world.ends || !nestsOf(player).some(({ id }) => id === world.id)) return;
  runs.delete(world);
  world.finish(zone.now);
  player.relive(true);
  conclude(player, world.id, false, []);
}

/** Who has come furthest, and fastest there. */
const ranking = ({ characters }: Zone) =>
  characters.everybody
    .filter(({ nests }) => nests?.best)
    .sort(({ nests: a }, { nests: b }) => b!.best!.nest - a!.best!.nest || a!.best!.seconds - b!.best!.seconds);

/** The first places are paid every night. */
function payNight(zone: Zone): void {
  const rows = zone.content.tables.shouchaorewardrank as Record<number, { reward: string }>;
  closeRound(zone, '巢穴排行奖励', zone.midnight, () =>
    ranking(zone).map((character, at) => ({ character, words: `昨日巢穴排行第 ${at + 1} 名。`, goods: rows[at + 1]?.reward })),
  );
}

export const nestHandlers: Handlers = {
  83001(player) {
    tell(player);
    tellSingles(player);
    const team = teamOf(player);
    // Who was away for long has lost his team, and hasn't heard of it.
    if (team) tellTeam(team);
    else player.send(83012);
  },
  83003(player, [nest]: [number]) {
    const open = teamsOf(player).filter(team => team.nest === nest);
    player.send(
      83004,
      open.map(({ id, members }) => ({ teamId: id, duplicateId: nest, leaderName: members[0]!.character.name, count: members.length })),
    );
  },
  /** Joins a team (1), or forms one (2). */
  83005(player, [kind, nest, id]: [number, number, number]) {
    if (teamOf(player) || !isOpen(player, nest)) return;
    const joined = teamsOf(player).find(team => team.id === Number(id) && team.nest === nest && team.members.length < MOST);
    if (kind === 1 && !joined) return;
    const team = joined ?? { id: player.zone.characters.number(), nest, members: [], ready: new Set<Player>() };
    if (!joined) teamsOf(player).push(team);
    team.members.push(player);
    tellTeam(team);
  },
  83007(player, [isReady]: [boolean]) {
    const team = teamOf(player);
    if (!team) return;
    if (isReady) team.ready.add(player);
    else team.ready.delete(player);
    tellTeam(team);
  },
  83009: leave,
  83011(player) {
    const team = teamOf(player);
    if (team?.members[0] !== player || !team.members.every(one => one === player || team.ready.has(one))) return;
    const busy = team.members.find(hindrance);
    if (busy) refuse(player, `${busy.character.name}${hindrance(busy)}`);
    else begin(team);
  },
  /** The captain sends a member out. */
  83013(player, [id]: [number]) {
    const team = teamOf(player);
    const other = team?.members.find(({ lid }) => lid === id);
    if (!other || team?.members[0] !== player || other === player) return;
    leave(other);
    refuse(other, '你已被请离队伍');
  },
  83019(player) {
    const ranks = ranking(player.zone).map(({ id, name, nests }, at) => ({
      id,
      rank: at + 1,
      roleName: name,
      duplicateId: nests!.best!.nest,
      useTime: nests!.best!.seconds,
    }));
    player.send(83020, { SpiritRankList: ranks.slice(0, 10), personBean: ranks.find(({ id }) => id === player.lid) ?? null });
  },
  /** Clears the next nest without a fight, for those who have outgrown it. */
  83022(player, [, id]: [number, number]) {
    const nest = nestsOf(player).find(one => one.id === id);
    const needs = player.zone.content.tables.conditions as Record<number, { conditionParam: number }>;
    if (!nest || !isOpen(player, id) || progressOf(player).cleared.includes(id)) return;
    if (player.character.level >= needs[nest.sweepCondition]!.conditionParam) win(player, nest, SWEPT);
  },
  83023: tellSingles,
  83025(player, [id]: [number]) {
    const { cleared, claimed } = progressOf(player);
    if (!cleared.includes(id) || claimed.includes(id)) return;
    claimed.push(id);
    const rows = player.zone.content.tables.nestReward![id] as Record<number, { singleReward: string }>;
    for (const { singleReward } of Object.values(rows)) grant(player, singleReward);
    tellSingles(player);
  },
};

/** The fight goes on as long as somebody is there. */
function enter(player: Player): void {
  const { world } = player;
  if (nestsOf(player).some(({ id }) => id === world.id) && !world.players.length) beginAtHome(player);
}

export const nestMoments: Moments = { loses: lose, vanishes: leave, enters: enter, goesOn: payNight, logsIn: tell };
