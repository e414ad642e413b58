import { splitCosts, splitNum, splitText } from '../../src/config/split';
import type { Sent } from '../../src/net/zone';
import { deedsOf } from './activity';
import { asPrize, gain } from './bag';
import { guildMembers, guildOf } from './guild';
import type { Monster } from './Monster';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import type { Zone } from './Zone';

declare module './activity' {
  interface Deeds {
    /** How often the role has helped today, by the kind of the call. */
    helps?: Record<number, number>;
  }
}

type Call = NonNullable<Sent<23091>['infos']>;
const Change = { added: 1, gone: 2 } as const;
/** Seconds for which a call is heard. */
const LASTS = 300;

/** The last call of each role. */
const calls = new WeakMap<Zone, Map<number, Call>>();
const callsOf = (zone: Zone): Map<number, Call> => calls.get(zone) ?? calls.set(zone, new Map()).get(zone)!;
/** Whom a role helps. */
const helped = new WeakMap<Player, Call>();

function help(player: Player, call: Call | undefined): void {
  if (call) helped.set(player, call);
  else helped.delete(player);
  const { seekerId = 0, seekerName = '', recordId = 0, assistType = 0 } = call ?? {};
  const renownList = Object.entries(deedsOf(player).helps ?? {}).map(([kind, AlreadyCount]) => ({
    assistType: Number(kind),
    AlreadyCount,
  }));
  player.send(23089, { seekerId, seekerName, recordId, assistType, renownList });
}

/** "kind#item#most a day": so often helping pays. */
const LIMITS = 16_803;

/** Help has led to its end: it pays, as often as a day allows. */
function thank(player: Player, kind: number): void {
  const { global, xiezhu } = player.zone.content.tables;
  const limits = splitText((global[LIMITS] as { value: string }).value, '&').map(part => splitNum(part));
  const most = limits.find(([limited]) => limited === kind)?.[2] ?? Number.POSITIVE_INFINITY;
  const helps = (deedsOf(player).helps ??= {});
  const count = helps[kind] ?? 0;
  if (count < most) {
    helps[kind] = count + 1;
    const { reward } = (xiezhu![kind] as Record<number, { reward: string }>)[1]!;
    const itemBean = splitCosts(reward).map(([itemId, each]) => asPrize({ itemId, count: each }));
    for (const { itemId, count: each } of itemBean) gain(player, itemId, each);
    player.send(23108, { itemBean });
  }
  help(player, undefined);
}

/** The boss to which somebody has called his guild has fallen. */
function endCalls({ world, zone }: Player, { monsterId, isBoss }: Monster): void {
  for (const [seeker, call] of callsOf(zone)) {
    if (call.assistMapId !== world.id || (call.assistMonsterId ? call.assistMonsterId !== monsterId : !isBoss)) continue;
    callsOf(zone).delete(seeker);
    for (const player of world.players) if (helped.get(player) === call) thank(player, call.assistType!);
    for (const player of zone.online)
      if (guildMembers(player).some(({ lid }) => lid === seeker)) player.send(23091, { type: Change.gone, infos: call });
  }
}

export const assistHandlers: Handlers = {
  /** Calls the guild to a boss. */
  23085(player, [assistType, assistMapId, assistMonsterId, uniqueMid]: [number, number, number, number]) {
    const { zone, lid, x, y, character } = player;
    if (!guildOf(zone, lid)) return refuse(player, '您还没有行会');
    const others = guildMembers(player).filter(one => one !== player);
    if (!others.length) return refuse(player, '行会中暂时没有其他人在线');
    const old = callsOf(zone).get(lid);
    const endTime = Math.floor(zone.now / 1000) + LASTS;
    const seeker = { recordId: zone.characters.number(), seekerId: lid, seekerName: character.name, seekerLv: character.level };
    const call = { ...seeker, assistType, assistMapId, assistMonsterId, x, y, endTime, uniqueMid, goldWashAssistInfo: null };
    callsOf(zone).set(lid, call);
    for (const other of others) {
      if (old) other.send(23091, { type: Change.gone, infos: old });
      other.send(23091, { type: Change.added, infos: call });
    }
    refuse(player, '已向行会成员求助');
  },
  /** Helps on the own map, or no longer. */
  23088(player, [record]: [number]) {
    const call = [...callsOf(player.zone).values()].find(({ recordId }) => recordId === record);
    help(player, helped.get(player) === call ? undefined : call);
  },
  /** Sets out to help on another map. */
  176001(player, [seeker]: [number]) {
    const call = callsOf(player.zone).get(seeker);
    if (!call || !guildMembers(player).some(({ lid }) => lid === seeker)) return refuse(player, '求助已经结束');
    help(player, call);
    player.zone.travel(player, call.assistMapId!, call.x!, call.y!, player.zone.characters.get(seeker)?.holder);
  },
};

export const assistMoments: Moments = { slays: endCalls };
