import type { Character } from './Character';
import { guildOf } from './guild';
import type { Moments } from './moments';
import { isNeighbour } from './neighbours';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import { welcomes } from './settings';
import type { Zone } from './Zone';

const FRIENDS = 1;
const WISHES = 5;
const FOUND = 6;
const MOST = 100;
const FOUND_AT_ONCE = 20;

const playerOf = (zone: Zone, id: number): Player | undefined => zone.online.find(one => one.lid === id);

const friendRecord = (zone: Zone, { id, name, sex, career, level, left }: Character) => ({
  uid: id,
  name,
  sex,
  career,
  level,
  unionName: guildOf(zone, id)?.name ?? '',
  offline: playerOf(zone, id) ? 0 : Math.floor((left || zone.now) / 1000),
});

function sendList(player: Player, type: number, ids: readonly number[] = []): void {
  const { zone } = player;
  const known = ids.map(id => zone.characters.get(id)).filter(one => one !== undefined);
  player.send(349003, { type, list: known.map(one => friendRecord(zone, one)) });
}

const add = (list: number[] | undefined, id: number): number[] => [...new Set([...(list ?? []), id])];
const without = (list: number[] | undefined, id: number): number[] => (list ?? []).filter(one => one !== id);

const sendWishes = (player: Player): void => sendList(player, WISHES, player.character.wishes);
/** What a role finds when it logs in: others may have asked it, or left it, while the line was lost. */
function sendFriends(player: Player): void {
  sendList(player, FRIENDS, player.character.friends);
  sendWishes(player);
}

function befriend(player: Player, other: Character): void {
  const { character, zone, lid } = player;
  if ((character.friends?.length ?? 0) >= MOST) return refuse(player, '好友已满');
  for (const [one, partner] of [
    [character, other.id],
    [other, lid],
  ] as const) {
    one.friends = add(one.friends, partner);
    one.wishes = without(one.wishes, partner); // both may have asked
    const there = playerOf(zone, one.id);
    if (there) sendFriends(there);
  }
}

export const friendHandlers: Handlers = {
  349002: (player, [type]: [number]) => sendList(player, type, type === FRIENDS ? player.character.friends : player.character.wishes),
  349005(player, [name]: [string]) {
    const { everybody } = player.zone.characters;
    const found = name ? everybody.filter(one => one.id !== player.lid && one.name.includes(name)) : [];
    sendList(
      player,
      FOUND,
      found.slice(0, FOUND_AT_ONCE).map(one => one.id),
    );
  },
  /** Asks to be friends. */
  349006(player, [id]: [number]) {
    const other = player.zone.characters.get(id);
    if (!other || other.id === player.lid) return refuse(player, '对方现在不能加为好友');
    if (other.friends?.includes(player.lid)) return refuse(player, '对方已是您的好友');
    if (!welcomes(other, 'friend')) return refuse(player, '对方不接受好友申请');
    if (isNeighbour(other) || player.character.wishes?.includes(id)) return befriend(player, other);
    other.wishes = add(other.wishes, player.lid);
    const there = playerOf(player.zone, id);
    if (there) sendWishes(there);
    player.send(7001, '申请已发送');
  },
  349007(player, [id, yes]: [number, boolean]) {
    const { character, zone } = player;
    const other = zone.characters.get(id);
    if (!other || !character.wishes?.includes(id)) return;
    character.wishes = without(character.wishes, id);
    player.send(349004, { type: WISHES, uid: id });
    if (yes) befriend(player, other);
  },
  /** Ends a friendship, for both. */
  349008(player, [id]: [number]) {
    const { character, zone, lid } = player;
    const other = zone.characters.get(id);
    character.friends = without(character.friends, id);
    player.send(349004, { type: FRIENDS, uid: id });
    if (!other) return;
    other.friends = without(other.friends, lid);
    playerOf(zone, id)?.send(349004, { type: FRIENDS, uid: lid });
  },
};

export const friendsMoments: Moments = { isIn: sendFriends };
