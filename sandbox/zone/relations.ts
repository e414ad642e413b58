import { DAY } from './calendar';
import { asRank, guildOf, guildsOf, VICE } from './guild';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { Zone } from './Zone';

declare module './Character' {
  interface Guild {
    /** Guilds at war with this one or allied to it, by their number: until when. */
    wars?: Record<number, number>;
    allies?: Record<number, number>;
    /** Who asks for an alliance. */
    asking?: { unionId: number; unionName: string }[];
  }
}

const War = { declare: 1, ally: 2 } as const;

const listed = (until: Record<number, number> = {}) => Object.entries(until).map(([id, time]) => ({ unionId: Number(id), time }));
/** Who the own guild fights, whose friend it is, and who waits for its answer. */
function sendRelations(player: Player): void {
  const guild = guildOf(player.zone, player.lid);
  if (!guild) return;
  player.send(23125, { warList: listed(guild.wars), allianceList: listed(guild.allies) });
  player.send(
    23122,
    (guild.asking ?? []).map(one => ({ ...one, type: War.ally })),
  );
}
const tellAll = (zone: Zone): void => {
  for (const player of zone.online) sendRelations(player);
};

/** Whether the guilds of two players are allied at present. */
export function areAllied(one: Player, other: Player): boolean {
  const { zone } = one;
  const [own, theirs] = [guildOf(zone, one.lid), guildOf(zone, other.lid)];
  return !!own && !!theirs && (own.allies?.[theirs.id] ?? 0) > zone.now;
}

/** A guild from elsewhere asks every guild of the zone for an alliance. */
export function askForAlliance(zone: Zone, unionName: string): void {
  const unionId = zone.characters.number();
  for (const guild of guildsOf(zone)) (guild.asking ??= []).push({ unionId, unionName });
  tellAll(zone);
}

export const relationHandlers: Handlers = {
  23044(player, [id, act]: [number, number]) {
    asRank(player, VICE, own => {
      const other = guildsOf(player.zone).find(guild => guild.id === id);
      if (!other || other === own) return;
      const end = player.zone.now + DAY;
      if (act === War.ally) (other.asking ??= []).push({ unionId: own.id, unionName: own.name });
      else [(own.wars ??= {})[id], (other.wars ??= {})[own.id]] = [end, end];
      tellAll(player.zone);
    });
  },
  23132(player, [id, yes]: [number, boolean]) {
    asRank(player, VICE, own => {
      if (!own.asking?.some(({ unionId }) => unionId === id)) return;
      own.asking = own.asking.filter(({ unionId }) => unionId !== id);
      const other = guildsOf(player.zone).find(guild => guild.id === id);
      const end = player.zone.now + DAY;
      if (yes) (own.allies ??= {})[id] = end;
      if (yes && other) (other.allies ??= {})[own.id] = end;
      tellAll(player.zone);
    });
  },
};

export const relationsMoments: Moments = { isIn: sendRelations };
