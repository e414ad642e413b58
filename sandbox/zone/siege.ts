import { splitCosts, splitNum } from '../../src/config/split';
import { asPrize, gain } from './bag';
import { settledOwner } from './bosses';
import type { Character } from './Character';
import { clockOf, MINUTE } from './calendar';
import { FlagWar, flagRecord, plantFlags } from './flags';
import { CASTLE, castleHolder, guildIdOf, guildNameOf, guildOf, guildRecord, guildsOf, sendOwnMaps, VICE } from './guild';
import { post } from './mail';
import { goHome } from './matches';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import type { World } from './World';
import type { Zone } from './Zone';

const DAY = 24 * 60;
const PERIOD = 10_000;
/** Minutes for which the whole castle must be held, and those of the day at which a siege ends at the latest. */
const Rule = { hold: 26_605, ends: 42_310 } as const;
/** The guilds that the zone plays hold a point each at first. */
const RIVALS = ['云海阁', '长风盟', '断桥残雪堂'];
const LORDS = ['一剑霜寒', '月下听蝉', '山中人'];
/** Who is paid, in the order of the table. */
const Paid = { leader: 1, vice: 2, member: 3, loser: 4 } as const;
const KILL = 5;

interface Deeds {
  score: number;
  kill: number;
  dead: number;
}
interface Siege {
  readonly war: FlagWar;
  readonly ends: number;
  readonly deeds: Map<Character, Deeds>;
  /** The guild that holds the whole castle, and since when. */
  holder?: number;
  since: number;
  /** The castle has a lord: nobody can take it before the next siege begins. */
  isWon?: boolean;
}
const sieges = new WeakMap<Zone, Siege>();
const rule = ({ content }: Zone, id: number): string => String((content.tables.global[id] as { value: unknown }).value);

function siegeOf(zone: Zone): Siege {
  const known = sieges.get(zone);
  if (known) return known;
  const minute = (zone.now - zone.midnight) / MINUTE;
  const end = splitNum(rule(zone, Rule.ends)).find(one => one > minute) ?? DAY;
  const war = new FlagWar(plantFlags(zone.world(CASTLE), undefined, 'sbkjudian'), PERIOD, guildIdOf);
  for (const [at, flag] of war.flags.entries()) flag.holder = at + 1;
  const siege: Siege = { war, ends: zone.midnight + end * MINUTE, deeds: new Map(), since: 0 };
  sieges.set(zone, siege);
  return siege;
}
function deedsOf({ zone, character }: Player): Deeds {
  const { deeds } = siegeOf(zone);
  const own = deeds.get(character) ?? { score: 0, kill: 0, dead: 0 };
  deeds.set(character, own);
  return own;
}
/** All who have fought, the best first. */
const fightersOf = (zone: Zone) =>
  [...siegeOf(zone).deeds]
    .sort(([, one], [, other]) => other.score - one.score)
    .map(([{ id, name }, deeds], at) => ({ ...deeds, rank: at + 1, name, unionName: guildRecord({ zone, lid: id }).unionName }));
const nameIn = (zone: Zone, guild = 0): string => RIVALS[guild - 1] ?? guildNameOf(zone, guild);

/** Tells somebody at the castle how the siege stands. */
function show(player: Player): void {
  if (player.world.id !== CASTLE) return;
  const { zone } = player;
  const { war, holder } = siegeOf(zone);
  const nameOf = (guild: number | undefined) => nameIn(zone, guild);
  for (const flag of war.flags) player.send(40017, flagRecord(flag, nameOf));
  player.send(84010, { points: war.flags.map(({ row, holder: side }) => ({ index: row.id, unionName: nameOf(side) })) });
  const guilds = war.ranks.map(([side, score], at) => ({ rank: at + 1, name: nameOf(side), unionName: nameOf(side), score }));
  player.send(84011, { list: guilds.map(({ rank, unionName, score }) => ({ rank, unionName, score })) });
  player.send(40006, { unionList: guilds, personList: fightersOf(zone) });
  player.send(40007, { personScore: deedsOf(player).score, hasReward: [] });
  player.send(40009, { unionName: nameOf(holder) });
  const lord = (name: string, at: number) => ({ name, unionName: RIVALS[at]!, career: at + 1, sex: 1 + (at % 2) });
  const [leaderBean, secondBean, thirdBean] = LORDS.map(lord);
  player.send(84012, { allyName: castleHolder(zone)?.name ?? RIVALS[0], leaderBean, secondBean, thirdBean });
}

/** Whoever comes first begins anew when nobody has seen the last siege end. */
function arrive(player: Player): void {
  const { world, zone } = player;
  if (world.id !== CASTLE) return;
  if (world.players.length === 1 && zone.now >= siegeOf(zone).ends) sieges.delete(zone);
  const { isWon, holder, ends } = siegeOf(zone);
  if (isWon) refuse(player, `${nameIn(zone, holder)}已占领沙城，下一场攻城${clockOf(ends)}开始`);
  else if (!guildOf(zone, player.lid)) refuse(player, '加入行会后才能占领据点');
  show(player);
}

/** Who waits at the castle sees the next siege begin. */
function beginAnew({ players }: World): void {
  for (const { zone } of players.slice(0, 1)) sieges.delete(zone);
  for (const player of players) show(player);
}

/** Whoever holds every point holds the castle; it is his once he has held it long enough. */
function besiege(world: World, now: number): void {
  const [first] = world.players;
  if (world.id !== CASTLE || !first) return;
  const { zone } = first;
  const siege = siegeOf(zone);
  if (siege.isWon && now < siege.ends) return;
  if (siege.isWon) return beginAnew(world);
  const { war } = siege;
  const isMoved = war.move(world, now);
  const isPaid = war.pay(world, now, (player, points) => {
    deedsOf(player).score += points;
  });
  const [{ holder } = {}] = war.flags;
  const lord = war.flags.every(flag => flag.holder === holder) ? holder : undefined;
  if (lord !== siege.holder) {
    Object.assign(siege, { holder: lord, since: now });
    for (const player of world.players) player.send(40021, { unionName: nameIn(zone, lord) });
  }
  if (isMoved || isPaid) for (const player of world.players) show(player);
  const isHeld = lord !== undefined && now >= siege.since + Number(rule(zone, Rule.hold)) * MINUTE;
  if (isHeld || now >= siege.ends) end(siege, world, now);
}

function end(siege: Siege, world: World, now: number): void {
  const [{ zone }] = world.players as [Player];
  const winner = guildsOf(zone).find(({ id }) => id === siege.holder);
  if (winner) winner.castle = now;
  if (winner && now < siege.ends) siege.isWon = true;
  else sieges.delete(zone);
  for (const one of zone.online) sendOwnMaps(one);
  const rows = zone.content.tables.sbkrewardshow as Record<number, { reward: string }>;
  const hasWon = ({ id }: Character): boolean => !!winner && guildOf(zone, id) === winner;
  const placeOf = (one: Character): number => {
    if (!hasWon(one)) return Paid.loser;
    if (one.guild) return Paid.leader;
    return winner!.members.some(({ id, position }) => id === one.id && position === VICE) ? Paid.vice : Paid.member;
  };
  const prizeOf = (one: Character): string => rows[placeOf(one)]!.reward;
  const { players } = world;
  for (const one of siege.deeds.keys())
    if (one.map === CASTLE && !players.some(({ character }) => character === one))
      post(zone, one, '攻城奖励', '攻城已经结束，这是你的奖励。', prizeOf(one));
  for (const player of players) {
    const success = hasWon(player.character);
    const itemBean = splitCosts(prizeOf(player.character)).map(([itemId, count]) => asPrize({ itemId, count }));
    for (const { itemId, count } of itemBean) gain(player, itemId, count);
    goHome(player, () =>
      player.send(71012, { duplicateId: CASTLE, success, itemBean, dropType: 0, ...settledOwner(player), isShowOwner: 1 }),
    );
  }
}

const isThere = ({ world }: Player): boolean => world.id === CASTLE;
function slay(player: Player): void {
  if (!isThere(player)) return;
  const own = deedsOf(player);
  own.kill++;
  own.score += KILL;
  show(player);
}

export const siegeHandlers: Handlers = {
  40024(player) {
    player.send(
      40025,
      fightersOf(player.zone).map(({ name: roleName, ...fighter }) => ({ ...fighter, roleName, assist: 0 })),
    );
  },
};

export const siegeMoments: Moments = {
  passes: besiege,
  arrives: arrive,
  slays: slay,
  loses: player => void (isThere(player) && deedsOf(player).dead++),
};
