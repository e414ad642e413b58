import { Announced } from '../content/features/announcements';
import { takeTerritory } from './alliance';
import { announce } from './announcements';
import { climbOn } from './away';
import { distance } from './Body';
import { asPrize, gain, unpack } from './bag';
import { countGarden, paysOnFloor } from './gardens';
import { payGold } from './goldField';
import { guildRecord } from './guild';
import { tameBeast } from './guildBeasts';
import { countHunted } from './kills';
import { coOwners, countLair, countShared, takeMultiple } from './lairs';
import type { Monster } from './Monster';
import type { Moments } from './moments';
import { fightOn } from './nest';
import type { Player } from './Player';
import type { Handlers } from './Session';
import { winFloor } from './tower';
import { winTrial } from './trial';
import type { World } from './World';
import { tellWorldBoss } from './worldBoss';

/** Whose the drops of a boss are. */
export function ownerRecord(boss: Monster, owner: Player) {
  const { name, sex } = owner.character;
  const { unionId, unionName } = guildRecord(owner);
  const whose = { bossId: boss.lid, lid: owner.lid, name, sex, unionId, unionName, allianceName: '' };
  return { ...whose, minsterIsDead: !!boss.died, x: boss.x, y: boss.y };
}
/** The same where a fight is settled. */
export const settledOwner = (owner: Player) => ({
  bossOwnerName: owner.character.name,
  bossOwnerUnionName: guildRecord(owner).unionName,
  isShowOwner: 0,
  effect: 0,
});

/** Tombs are bodies of their own. */
const TOMBS = 1_000_000_000;

/** The graves of dead bosses on a map, and when these return. */
export const tombsOf = ({ monsters }: World) =>
  monsters
    .filter(one => one.isBoss && one.died)
    .map(({ lid, x, y, monsterId, returns }) => ({ lid: TOMBS + lid, x, y, mid: monsterId, nextReliveTime: Math.ceil(returns / 1000) }));
/** The map of the great boss, of whom the whole zone hears. */
const GREAT = 2104;

/** A boss has died or come back. */
export function showTombs(world: World): void {
  const tombs = tombsOf(world);
  for (const player of world.players) player.send(67040, tombs);
  const [witness] = world.players;
  if (world.id !== GREAT || !witness) return;
  const born = tombs.length ? 0 : Math.floor(witness.zone.now / 1000);
  for (const player of witness.zone.online) player.send(4125, born);
}

/** Instances that tell how many of their bosses are left. */
const ALONE = 74;

interface Instance {
  readonly id: number;
  readonly duplicateType: number;
  readonly totalTime: number;
  readonly showRewards: number;
}
/** Some events name bosses of open fields in the table of instances; the fields aren't instances for that. */
function instanceOf({ id, content: { tables } }: World): Instance | undefined {
  const { duplicate: isInstance } = tables.map[id] as { duplicate?: number };
  const rows = Object.values((tables.duplicate ?? {}) as Record<number, Instance & { mapId: number; duplicateType?: number }>);
  return rows.find(({ mapId, duplicateType }) => mapId === id && (isInstance || duplicateType));
}

/** Whoever has to be beaten there still stands: its bosses, or the guards where no boss lives. */
function isHeld({ monsters }: World): boolean {
  const bosses = monsters.filter(one => one.isBoss);
  return (bosses.length ? bosses : monsters).some(one => !one.died);
}

/** Some of its bosses haven't been beaten since the instance began. Who was, and is back, keeps nobody. */
const isUnfought = ({ monsters, began }: World): boolean => monsters.some(one => one.isBoss && one.fell < began);

/** Tells a player who has come which instance the map is. */
export function begin(player: Player): void {
  const { world, zone } = player;
  const instance = instanceOf(world);
  if (!instance) return;
  if (world.began) world.ends = world.began + 1000 * instance.totalTime;
  player.send(71021, Number(!isHeld(world)));
  player.send(71001, { cfgId: instance.id, createTime: Math.floor((world.began || zone.now) / 1000), instnceId: world.id });
  const mnum = player.world.monsters.filter(one => one.isBoss && !one.died).length;
  if (instance.duplicateType === ALONE) player.send(71082, { time: instance.totalTime, mnum });
}

/** Bosses that live alone may stand out of sight of who comes in. */
const SIGHT = 8;

/** Says where to go on a map of a boss alone, unless the character sets out by itself. */
export function pointOut(player: Player): void {
  const { monsters, id, content } = player.world;
  const [boss] = monsters;
  if ((content.tables.map[id] as { automatic?: number }).automatic) return;
  if (!monsters.every(one => one.isBoss && !one.died) || !boss || distance(player, boss) <= SIGHT) return;
  player.send(7001, `${boss.name}就在前方，点「自动」前去迎战`);
}

/** What a fallen boss brings one of its fighters: a box as for all, and to its owner what it held. Answers how the result tells it. */
export function shareOut(player: Player, owner: Player, box: number, fallen: readonly number[]) {
  const isOwner = player === owner;
  const held = isOwner ? fallen.map(itemId => ({ itemId, count: 1 })) : [];
  for (const { itemId, count } of held) gain(player, itemId, count);
  const itemBean = [...unpack(player, box), ...held].map(asPrize);
  return { itemBean, success: true, dropType: Number(isOwner), ...settledOwner(owner) };
}

/** The boss of an instance has fallen: all who fought it are paid at once, its slayer with what it held. False where it drops what it held. */
export function settle(slayer: Player, boss: Monster, fallen: readonly number[]): boolean {
  if (boss.isBoss) countHunted(slayer);
  if (instanceOf(boss.world) && !isHeld(boss.world)) for (const one of boss.world.players) one.send(71021, 1);
  if ([winFloor, fightOn, winTrial, takeTerritory, tameBeast, payGold].some(wins => wins(slayer, boss, fallen))) return true;
  const instance = boss.isBoss && instanceOf(boss.world);
  if (!instance) {
    const pays = paysOnFloor(slayer, boss);
    const drops = countGarden(slayer, boss);
    for (const owner of coOwners(slayer, boss))
      if (countShared(owner, boss)) for (const itemId of fallen) boss.world.drop(itemId, 1, boss, owner.lid, owner.zone.now);
    if (!countShared(slayer, boss, pays)) return true;
    for (let more = drops; more > 1; more--) for (const itemId of fallen) boss.world.drop(itemId, 1, boss, slayer.lid, slayer.zone.now);
    return false;
  }
  announce(slayer.zone, Announced.bossFell, slayer.character.name, boss.name);
  const { items } = boss.world.content.tables.box[instance.showRewards] as { items: string };
  const share = items.split(';').map(held => held.split('-').map(Number));
  for (const [player, hurt] of boss.hurts) {
    const isOwner = player === slayer;
    climbOn(player, instance.id);
    const pays = countLair(player, instance.id);
    const won = pays ? [...share, ...(isOwner ? fallen.map(itemId => [itemId, 1]) : [])] : [];
    const multiple = pays * takeMultiple(player);
    const itemBean = won.map(([itemId, count]) => asPrize({ itemId, count: count * multiple }));
    for (const { itemId, count } of itemBean) gain(player, itemId, count);
    if (tellWorldBoss(player, instance.id, itemBean, hurt)) continue;
    if (isUnfought(boss.world)) continue; // the result leads out
    player.conclude(() =>
      player.send(71012, { duplicateId: instance.id, success: true, itemBean, dropType: isOwner ? 1 : 0, ...settledOwner(slayer) }),
    );
  }
  return true;
}

/** The boss whose ranks somebody has asked for: he hears them anew as it is hurt, once a second. */
const watched = new WeakMap<Player, { bossId: number; at: number }>();
function tellRanks(player: Player, boss: Monster): void {
  const bossId = boss.lid;
  const { hurts, claimant: owner } = boss;
  const rankInfos = [...hurts]
    .sort(([, a], [, b]) => b - a)
    .map(([one, selfHurt], at) => ({ roleName: one.character.name, selfHurt, rank: at + 1, rId: one.lid }));
  const unionName = owner ? guildRecord(owner).unionName : '';
  const own = { ownerId: owner?.lid ?? 0, roleName: owner?.character.name ?? '', unionName };
  player.send(314001, [{ bossId, rankInfos, selfHurt: hurts.get(player) ?? 0, ...own }]);
}

export const bossHandlers: Handlers = {
  /** Who hurt a boss most. */
  314002(player, [bossId]: [number]) {
    const boss = player.world.monsters.find(({ lid }) => lid === bossId);
    if (!boss) return;
    watched.set(player, { bossId, at: player.zone.now });
    tellRanks(player, boss);
  },
};

export const rankMoments: Moments = {
  hurts(_, boss) {
    for (const player of boss.world.players) {
      const known = watched.get(player);
      if (known?.bossId !== boss.lid || player.zone.now < known.at + 1000) continue;
      known.at = player.zone.now;
      tellRanks(player, boss);
    }
  },
};
