import { sameGuild } from './guild';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import { welcomes } from './settings';
import type { Zone } from './Zone';

const MOST = 5;

/** A group: its members by role, the leader first. */
interface Group {
  id: number;
  members: number[];
}

/** Groups live as long as the zone runs. */
const groups = new WeakMap<Zone, Group[]>();
const groupsOf = (zone: Zone): Group[] => {
  if (!groups.has(zone)) groups.set(zone, []);
  return groups.get(zone)!;
};
const groupOf = ({ zone, lid }: Player): Group | undefined => groupsOf(zone).find(one => one.members.includes(lid));
const isLeader = (player: Player): boolean => groupOf(player)?.members[0] === player.lid;
const playerOf = (zone: Zone, id: number | undefined): Player | undefined => zone.online.find(one => one.lid === id);

/** Who hears what is said to the group. */
export const groupMembers = (player: Player): Player[] => {
  const members = groupOf(player)?.members ?? [player.lid];
  return player.zone.online.filter(one => members.includes(one.lid));
};

function memberRecord(zone: Zone, id: number) {
  const { name = '', level = 1, career = 1, sex = 1 } = zone.characters.get(id) ?? {};
  return { roleId: id, name, level, career, sex };
}

/** Tells everybody in a group who is in it. */
function tell(zone: Zone, group: Group): void {
  const groupBean = { groupId: group.id, members: group.members.map(id => memberRecord(zone, id)) };
  for (const id of group.members) playerOf(zone, id)?.send(101008, { groupBean });
}

function join(player: Player, group: Group): void {
  if (groupOf(player) || group.members.length >= MOST) return;
  group.members.push(player.lid);
  tell(player.zone, group);
}

function leave(zone: Zone, id: number): void {
  const all = groupsOf(zone);
  const group = all.find(one => one.members.includes(id));
  if (!group) return;
  group.members = group.members.filter(one => one !== id);
  playerOf(zone, id)?.send(101008, {});
  if (group.members.length) tell(zone, group);
  else all.splice(all.indexOf(group), 1);
}

function found(player: Player): Group {
  const own = groupOf(player);
  if (own) return own;
  const group = { id: player.zone.characters.number(), members: [player.lid] };
  groupsOf(player.zone).push(group);
  tell(player.zone, group);
  return group;
}

/** What a role finds when it logs in: its group may have ended while the line was lost. */
function sendGroup(player: Player): void {
  const group = groupOf(player);
  if (group) tell(player.zone, group);
  else player.send(101008, {});
}

export const groupHandlers: Handlers = {
  101001: player => leave(player.zone, player.lid),
  101002(player, [id]: [number]) {
    if (isLeader(player) && groupOf(player)!.members.includes(id)) leave(player.zone, id);
  },
  101003(player, [id]: [number]) {
    const group = groupOf(player);
    if (!group?.members.includes(id) || !isLeader(player)) return;
    group.members = [id, ...group.members.filter(one => one !== id)];
    tell(player.zone, group);
  },
  /** Invites somebody; who has no group yet founds one. */
  101004(player, [id]: [number]) {
    const other = playerOf(player.zone, id);
    if (!other || groupOf(other)) return;
    if (!welcomes(other.character, 'group')) return refuse(player, '对方不接受组队邀请');
    other.send(101016, [{ groupId: found(player).id, roleId: player.lid, name: player.character.name }]);
  },
  101005(player, [id, yes]: [number, boolean]) {
    const applicant = playerOf(player.zone, id);
    const group = groupOf(player);
    if (yes && applicant && group && isLeader(player)) join(applicant, group);
  },
  101006(player, [groupId]: [number]) {
    const group = groupsOf(player.zone).find(one => one.id === groupId);
    const { name, level, career } = player.character;
    if (group && !groupOf(player))
      playerOf(player.zone, group.members[0])?.send(101011, { groupId, roleId: player.lid, name, level, career });
  },
  101007(player) {
    const { zone, world } = player;
    const near = groupsOf(zone).filter(({ members: [leader] }) => playerOf(zone, leader)?.world === world);
    player.send(
      101013,
      near.map(({ id, members }) => {
        const { name, level } = memberRecord(zone, members[0]!);
        return { groupId: id, leaderName: name, level, count: members.length };
      }),
    );
  },
  /** Who can be invited: around, friends, members of the guild. */
  101008(player, [from]: [number]) {
    const { zone, world, character } = player;
    const free = zone.online.filter(one => one !== player && !groupOf(one));
    const records = (list: Player[]) => list.map(one => memberRecord(zone, one.lid));
    if (from === 1) player.send(101018, records(free.filter(one => one.world === world)));
    if (from === 2) player.send(101020, records(free.filter(one => character.friends?.includes(one.lid))));
    if (from === 3) player.send(101022, records(free.filter(one => sameGuild(player, one))));
  },
  101009: player => player.send(101016, []),
  101012: player => void found(player),
  101014(player, [groupId]: [number]) {
    const group = groupsOf(player.zone).find(one => one.id === groupId);
    if (group) join(player, group);
    player.send(101016, []);
  },
};

export const groupsMoments: Moments = { isIn: sendGroup };
