import { distance } from './Body';
import { sameGuild } from './guild';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import { welcomes } from './settings';
import type { Zone } from './Zone';

const MOST = 5;
/** So near, in cells, members share what one of them does. */
const NEAR = 20;

/** A group: its members by role, the leader first; who asks to join, and whom it has invited by whom. */
interface Group {
  id: number;
  members: number[];
  applicants: number[];
  invited: Map<number, number>;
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
const nameOf = (zone: Zone, id: number): string => zone.characters.get(id)?.name ?? '';

/** The number of a role's group, as others on the map hear it; 0 without one. */
export const groupIdOf = (player: Player): number => groupOf(player)?.id ?? 0;

/** Who hears what is said to the group. */
export const groupMembers = (player: Player): Player[] => {
  const members = groupOf(player)?.members ?? [player.lid];
  return player.zone.online.filter(one => members.includes(one.lid));
};
/** Who has a part in what a player does somewhere: he himself, and those of his group who live and stand near by. */
export const companyOf = (player: Player, at: { x: number; y: number }): Player[] =>
  groupMembers(player).filter(one => one === player || (one.alive && one.world === player.world && distance(one, at) <= NEAR));

function memberRecord(zone: Zone, id: number) {
  const { name = '', level = 1, career = 1, sex = 1 } = zone.characters.get(id) ?? {};
  return { roleId: id, name, level, career, sex };
}

/** Tells everybody in a group who is in it, and what has happened. */
function tell(zone: Zone, group: Group, news?: string): void {
  const groupBean = { groupId: group.id, members: group.members.map(id => memberRecord(zone, id)) };
  for (const id of group.members) {
    const member = playerOf(zone, id);
    member?.send(101008, { groupBean });
    if (news) member?.send(7001, news);
  }
}
/** Tells those around to which group somebody belongs now. */
const showGroup = (player: Player): void => player.world.tellAll(player, 101024, { roleId: player.lid, groupId: groupIdOf(player) });

function sendApplicants(zone: Zone, group: Group): void {
  const leader = playerOf(zone, group.members[0]);
  for (const id of group.applicants) leader?.send(101011, { ...memberRecord(zone, id), groupId: group.id });
}
function sendInvitations(player: Player): void {
  const invitations = groupsOf(player.zone).flatMap(({ id: groupId, invited }) => {
    const roleId = invited.get(player.lid);
    return roleId ? [{ groupId, roleId, name: nameOf(player.zone, roleId) }] : [];
  });
  player.send(101016, invitations);
}

function join(player: Player, group: Group): void {
  const { zone, lid, character } = player;
  for (const one of groupsOf(zone)) {
    one.applicants = one.applicants.filter(id => id !== lid);
    one.invited.delete(lid);
  }
  group.members.push(lid);
  tell(zone, group, `${character.name}加入了队伍`);
  showGroup(player);
  sendInvitations(player);
}

function leave(zone: Zone, id: number): void {
  const all = groupsOf(zone);
  const group = all.find(one => one.members.includes(id));
  if (!group) return;
  group.members = group.members.filter(one => one !== id);
  const player = playerOf(zone, id);
  player?.send(101008, {});
  if (player) showGroup(player);
  if (!group.members.length) return void all.splice(all.indexOf(group), 1);
  tell(zone, group, `${nameOf(zone, id)}离开了队伍`);
  sendApplicants(zone, group);
  replaceLeader(zone, group);
}

function lead(zone: Zone, group: Group, id: number): void {
  group.members = [id, ...group.members.filter(one => one !== id)];
  tell(zone, group, `${nameOf(zone, id)}成为队长`);
  sendApplicants(zone, group);
}
/** Whose leader has gone is led by the next one who is there. */
function replaceLeader(zone: Zone, group: Group): void {
  const next = group.members.find(id => playerOf(zone, id));
  if (next && !zone.stands(group.members[0]!)) lead(zone, group, next);
}

function found(player: Player): Group {
  const own = groupOf(player);
  if (own) return own;
  const group = { id: player.zone.characters.number(), members: [player.lid], applicants: [], invited: new Map() };
  groupsOf(player.zone).push(group);
  tell(player.zone, group);
  showGroup(player);
  return group;
}

/** What a role finds when it logs in: much may have changed while the line was lost. */
function sendGroup(player: Player): void {
  const group = groupOf(player);
  sendInvitations(player);
  if (!group) return player.send(101008, {});
  tell(player.zone, group);
  replaceLeader(player.zone, group);
  if (isLeader(player)) sendApplicants(player.zone, group);
}

/** Why somebody can't come into a group. */
function obstacle(player: Player | undefined, members: readonly number[] | undefined): string | undefined {
  if (!members) return '队伍已解散';
  if (!player) return '对方不在线';
  if (groupOf(player)) return `${player.character.name}已有队伍`;
  return members.length >= MOST ? '队伍已满' : undefined;
}

export const groupHandlers: Handlers = {
  101001: player => leave(player.zone, player.lid),
  101002(player, [id]: [number]) {
    if (!isLeader(player) || id === player.lid || !groupOf(player)!.members.includes(id)) return;
    leave(player.zone, id);
    playerOf(player.zone, id)?.send(7002, '你已被请离队伍');
  },
  101003(player, [id]: [number]) {
    const group = groupOf(player);
    if (!group?.members.includes(id) || !isLeader(player)) return;
    if (player.zone.stands(id)) lead(player.zone, group, id);
    else refuse(player, '对方不在线');
  },
  /** Invites somebody; who has no group yet founds one. */
  101004(player, [id]: [number]) {
    const other = playerOf(player.zone, id);
    if (other === player) return;
    const why = other && !welcomes(other.character, 'group') ? '对方不接受组队邀请' : obstacle(other, groupOf(player)?.members ?? []);
    if (why) return refuse(player, why);
    found(player).invited.set(id, player.lid);
    sendInvitations(other!);
    player.send(7001, '邀请已发送');
  },
  101005(player, [id, yes]: [number, boolean]) {
    const group = groupOf(player);
    if (!group?.applicants.includes(id) || !isLeader(player)) return refuse(player, '申请已失效');
    group.applicants = group.applicants.filter(one => one !== id);
    const applicant = playerOf(player.zone, id);
    if (!yes) {
      if (applicant) refuse(applicant, `${player.character.name}拒绝了你的入队申请`);
      return player.send(7001, '已拒绝');
    }
    const why = obstacle(applicant, group.members);
    if (!why) return join(applicant!, group);
    refuse(player, why);
    if (applicant && !groupOf(applicant)) refuse(applicant, `${player.character.name}的${why}`);
  },
  101006(player, [groupId]: [number]) {
    const group = groupsOf(player.zone).find(one => one.id === groupId);
    const why = obstacle(player, group?.members);
    if (why) return refuse(player, why);
    group!.applicants = [...new Set([...group!.applicants, player.lid])];
    sendApplicants(player.zone, group!);
    player.send(7001, '申请已发送');
  },
  101007(player) {
    const { zone, world } = player;
    const near = groupsOf(zone).filter(({ members }) => members.some(id => playerOf(zone, id)?.world === world));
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
  /** Declines an invitation. */
  101009(player, [groupId]: [number]) {
    const { zone, lid, character } = player;
    const invited = groupsOf(zone).find(one => one.id === groupId)?.invited;
    const host = playerOf(zone, invited?.get(lid));
    if (host) refuse(host, `${character.name}拒绝了你的组队邀请`);
    invited?.delete(lid);
    sendInvitations(player);
  },
  101012: player => void found(player),
  101014(player, [groupId]: [number]) {
    const group = groupsOf(player.zone).find(one => one.id === groupId);
    const why = obstacle(player, group?.members) ?? (group!.invited.has(player.lid) ? undefined : '邀请已失效');
    if (!why) return join(player, group!);
    refuse(player, why);
    group?.invited.delete(player.lid);
    sendInvitations(player);
  },
};

export const groupsMoments: Moments = {
  isIn: sendGroup,
  rises(player) {
    const group = groupOf(player);
    if (group) tell(player.zone, group);
  },
  vanishes(player) {
    const group = groupOf(player);
    if (group) replaceLeader(player.zone, group);
  },
};
