import { SPOILS } from '../content/features/showdowns';
import { gain } from './bag';
import { settledOwner, shareOut } from './bosses';
import type { Monster } from './Monster';
import { goHome } from './matches';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { World } from './World';
import type { Zone } from './Zone';

/** Instances that the alliances fight for. */
const TERRITORY = 96;
/** The sample server and some others are one side; the rest have taken two territories before anybody came. */
const OURS = 1;
const THEIRS = 2;
const SERVERS = ['青岚镇', '听松谷', '望月楼', '寒潭渡', '流火岭', '云海阁'];
const STRONGEST = ['一剑霜寒', '月下听蝉', '山中人', '不系舟', '陆听澜'];
const TAKEN = 2;
/** All players stand in the same territories. */
const ALL = 0;
const POINTS = 10;
const FULL = 10_000;

interface Territory {
  readonly id: number;
  readonly duplicateType: number;
  readonly showRewards: number;
}
/** Who has taken a territory: nobody where others held it from the beginning. */
interface Holding {
  side: number;
  owner?: Player;
}
const wars = new WeakMap<Zone, Map<number, Holding>>();

const territories = ({ content }: Zone): Territory[] =>
  Object.values(content.tables.duplicate as Record<number, Territory>).filter(({ duplicateType }) => duplicateType === TERRITORY);
const isTerritory = ({ id, content }: World): boolean =>
  (content.tables.duplicate as Record<number, Territory | undefined>)[id]?.duplicateType === TERRITORY;

/** What is held in the war of a zone. */
function warOf(zone: Zone): Map<number, Holding> {
  const known = wars.get(zone);
  if (known) return known;
  const begun = new Map(
    territories(zone)
      .slice(0, TAKEN)
      .map(({ id }) => [id, { side: THEIRS }]),
  );
  wars.set(zone, begun);
  return begun;
}
const heldBy = (zone: Zone, side: number): number[] => [...warOf(zone)].filter(([, held]) => held.side === side).map(([id]) => id);

/** Both sides, their scores, and who holds what. */
function sendWar(player: Player): void {
  const { zone, character } = player;
  const [ours, theirs] = [heldBy(zone, OURS), heldBy(zone, THEIRS)];
  const servers = SERVERS.map((serverName, at) => ({ sid: at + 1, serverName, firstName: at ? STRONGEST[at - 1]! : character.name }));
  const [selfs, others] = [servers.slice(0, 3), servers.slice(3)];
  player.send(67105, { group: 10 + OURS, selfScore: POINTS * ours.length, otherScore: POINTS * theirs.length, selfs, others });
  player.send(67107, { duplicateIds: ours, otherDupIds: theirs, free: 0, dupIds: character.boxes ?? [], count: ours.length });
}

/** Who owns the boss of a territory while it is fought. */
const fighterIn = ({ monsters }: World): Player | undefined => monsters[0]?.claimant;
const fighters = new WeakMap<World, Player>();

/** Whose the territory is in which a player stands. */
function tellTerritory(player: Player): void {
  const { zone, world } = player;
  const holding = warOf(zone).get(world.id);
  const fighter = fighterIn(world);
  const owner = fighter ?? holding?.owner;
  const side = fighter ? OURS : (holding?.side ?? 0);
  const ownerName = owner?.character.name ?? '';
  player.send(67110, { ownerId: owner?.lid ?? 0, ownerName, ownerGroup: side, num1: world.players.length, num2: 0 });
  const [boss] = world.monsters;
  if (boss) player.send(67115, Math.ceil((FULL * boss.hp) / boss.facts.hp));
}

/** Somebody else fights for a territory: everybody there hears it. */
function watch(world: World): void {
  const fighter = isTerritory(world) ? fighterIn(world) : undefined;
  if (fighter === fighters.get(world)) return;
  if (fighter) fighters.set(world, fighter);
  else fighters.delete(world);
  for (const player of world.players) tellTerritory(player);
}

/** Who has taken a territory, and finds its box on the page of the battlefield as soon as he is out. */
const takers = new WeakSet<Player>();

/** The boss of a territory has fallen: it is its slayer's from now on, and all who fought it are paid. False elsewhere. */
export function takeTerritory(slayer: Player, { world, hurts }: Monster, fallen: readonly number[]): boolean {
  if (!isTerritory(world)) return false;
  warOf(slayer.zone).set(world.id, { side: OURS, owner: slayer });
  world.finish(slayer.zone.now);
  slayer.send(7001, '领地已为本盟占领，可领取宝箱');
  for (const player of world.players) tellTerritory(player);
  for (const player of slayer.zone.online) sendWar(player);
  for (const player of hurts.keys()) {
    const result = shareOut(player, slayer, SPOILS, fallen);
    takers.add(player);
    player.conclude(() => player.send(71012, { duplicateId: world.id, ...result }));
  }
  return true;
}

/** Somebody is on a map: in a territory he hears whose it is. */
function arrive(player: Player): void {
  if (isTerritory(player.world)) tellTerritory(player);
  else if (takers.delete(player)) player.send(67117);
}

/** The time of a territory is over, and its boss stands: who is there has lost. Who only falls may try again. */
function lose(player: Player): void {
  const { world } = player;
  if (!isTerritory(world) || world.ends) return;
  const result = { duplicateId: world.id, success: false, itemBean: [], dropType: 0, ...settledOwner(player), isShowOwner: 1 };
  goHome(player, () => player.send(71012, result));
}

export const allianceHandlers: Handlers = {
  67114: sendWar,
  /** How many of each side stand in the territories. */
  67112(player) {
    const count = (id: number) => player.zone.online.filter(({ world }) => world.id === id).length;
    player.send(
      67111,
      territories(player.zone).map(({ id }) => ({ duplicateId: id, num1: count(id), num2: 0 })),
    );
  },
  /** Looks at a territory (1), or goes there. */
  67108(player, [id, looks]: [number, number]) {
    if (!territories(player.zone).some(territory => territory.id === id)) return;
    if (!looks) return player.zone.travel(player, id, undefined, undefined, ALL);
    const there = player.zone.online.filter(({ world }) => world.id === id);
    player.send(67113, { dupId: id, beans: there.map(({ character }) => ({ sid: 1, name: character.name, group: 10 + OURS })) });
  },
  /** The box of a territory that somebody has taken. */
  67116(player, [id]: [number]) {
    const { zone, character } = player;
    const territory = territories(zone).find(one => one.id === id);
    const taken = (character.boxes ??= []);
    if (!territory || !warOf(zone).has(id) || taken.includes(id)) return;
    taken.push(id);
    const { items } = zone.content.tables.box[territory.showRewards] as { items: string };
    for (const [itemId = 0, count = 0] of items.split(';').map(held => held.split('-').map(Number))) gain(player, itemId, count);
    sendWar(player);
  },
  /** No dragon has been called here yet. */
  67204: player => player.send(67202, []),
  67206: player => player.send(67207, []),
};

export const allianceMoments: Moments = { arrives: arrive, loses: lose, logsIn: sendWar, passes: watch };
