/*
 * Takes a guild's beast through a cycle: it is fed until full, called, fought in an arena of the
 * guild's own, and set back to unfed when it falls. Progress is kept in guild.beasts by monster
 * id, and letIn makes the monsters of the arena match it. A new state must therefore be stored
 * before letIn runs, and before the members are told, as both read it back through stateOf.
 */
import { asPrize, pay, unpack } from './bag';
import { settledOwner } from './bosses';
import type { Guild } from './Character';
import { asRank, guildMembers, guildOf } from './guild';
import { Monster } from './Monster';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import type { Zone } from './Zone';

const FIGHTS = 75;
const CALLED = 1;

interface Arena {
  readonly id: number;
  readonly mapId: number;
  readonly duplicateType: number;
}
interface Beast {
  readonly monsters: number;
  readonly upper: number;
  readonly item: string;
  readonly showRewards: number;
}
/**
 * Needs nothing but content, so a World can be passed too, as passes does at the end.
 */
const arenaOf = ({ content: { tables } }: Pick<Zone, 'content'>): Arena =>
  (Object.values(tables.duplicate!) as Arena[]).find(({ duplicateType }) => duplicateType === FIGHTS)!;
const beastsOf = (zone: Zone): Beast[] => Object.values(zone.content.tables.duplicatehh![arenaOf(zone).id] as Record<string, Beast>);
const beastOf = (zone: Zone, monster: number): Beast | undefined => beastsOf(zone).find(({ monsters }) => monsters === monster);
/**
 * A beast without an entry reads as state 0 and process 0, so a guild needs no setup before its
 * first feeding.
 */
const stateOf = (guild: Guild, monsterId: number) => ({ monsterId, ...(guild.beasts?.[monsterId] ?? { state: 0, process: 0 }) });

/** How all beasts of a guild are. */
export const sendBeasts = (player: Player, guild: Guild): void =>
  player.send(
    23028,
    beastsOf(player.zone).map(({ monsters }) => stateOf(guild, monsters)),
  );

/** Those that were called wait in the guild's arena, and no others. */
function letIn(zone: Zone, guild: Guild): void {
  const world = zone.world(arenaOf(zone).mapId, guild.id);
  // Removal goes first: a fallen beast that was called again would still count as present below,
  // and no new one would be put.
  for (const one of world.monsters) if (one.died || !stateOf(guild, one.monsterId).state) world.remove(one);
  // Skips what already stands there, so a second run adds nothing. Places follow the table: the
  // third beast has at 2 and stands at x 19.
  for (const [at, { monsters: monster }] of beastsOf(zone).entries())
    if (stateOf(guild, monster).state && !world.monsters.some(({ monsterId }) => monsterId === monster))
      world.put(new Monster(world, world.number(), { monster, x: 11 + 4 * at, y: 12, radius: 0, count: 1 }));
}

/** A beast has fallen: it pays everybody who fought it, and wants to be fed anew. False on other maps. */
export function tameBeast(slayer: Player, fallen: Monster): boolean {
  const { zone } = slayer;
  const { id: duplicateId, mapId } = arenaOf(zone);
  const beast = beastOf(zone, fallen.monsterId);
  const guild = guildOf(zone, slayer.lid);
  // All checks come before the first change, so false means that the guild's progress is as it
  // was.
  if (fallen.world.id !== mapId || !beast || !guild) return false;
  guild.beasts = { ...guild.beasts, [fallen.monsterId]: { state: 0, process: 0 } };
  for (const member of guildMembers(slayer)) member.send(23074, stateOf(guild, fallen.monsterId));
  for (const player of fallen.hurts.keys()) {
    const itemBean = unpack(player, beast.showRewards).map(asPrize);
    player.conclude(() =>
      player.send(71012, { duplicateId, success: true, itemBean, dropType: Number(player === slayer), ...settledOwner(slayer) }),
    );
  }
  return true;
}

export const guildBeastHandlers: Handlers = {
  /** Fights the beast that was called. */
  71024(player, [monster]: [number]) {
    const { zone, lid } = player;
    const guild = guildOf(zone, lid);
    if (!guild?.beasts?.[monster]?.state) return refuse(player, '神兽还没有召唤');
    // Before the journey, so that the called beast already stands there on arrival.
    letIn(zone, guild);
    zone.travel(player, arenaOf(zone).mapId, undefined, undefined, guild.id);
  },
  /** Feeds a beast. */
  23073(player, [monster]: [number]) {
    const beast = beastOf(player.zone, monster);
    asRank(player, 1, guild => {
      const { state, process } = stateOf(guild, monster);
      // Payment is tried last, so an unknown, called or full beast costs nothing. With upper 10, a
      // feeding at process 9 makes it 10, and the next one is turned away.
      if (!beast || state || process >= beast.upper || !pay(player, beast.item)) return;
      guild.beasts = { ...guild.beasts, [monster]: { state, process: process + 1 } };
      for (const member of guildMembers(player)) member.send(23074, stateOf(guild, monster));
    });
  },
  /** Calls one that has eaten its fill. */
  23075(player, [monster]: [number]) {
    const beast = beastOf(player.zone, monster);
    asRank(player, 1, guild => {
      const { state, process } = stateOf(guild, monster);
      if (!beast || state || process < beast.upper) return;
      // process stays full while the beast is out; tameBeast clears both values.
      guild.beasts = { ...guild.beasts, [monster]: { state: CALLED, process } };
      letIn(player.zone, guild);
      for (const member of guildMembers(player)) {
        member.send(23076, stateOf(guild, monster));
        if (member !== player) member.send(23131, monster);
      }
    });
  },
};

export const guildBeastMoments: Moments = {
  /** Who comes back to the arena doesn't find the fallen one risen. */
  passes(world) {
    if (world.id === arenaOf(world).mapId) for (const beast of world.monsters) if (beast.goneSince) world.remove(beast);
  },
};
