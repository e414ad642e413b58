import { Long } from '../../src/net/Long';
import type { Character } from './Character';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { Zone } from './Zone';

const MOST = 3;
const Invitation = { arrived: 1, gone: 2 } as const;
const MATCHES = 10;
const SLOT = { weapon: 1, clothes: 5 } as const;

/** Three who fight together: whoever opens the contest has a team of his own. */
interface Team {
  id: number;
  /** The leader first. */
  members: number[];
  invited: number[];
  ready: Set<number>;
  signedUp: boolean;
}
const teams = new WeakMap<Zone, Team[]>();
const teamsOf = (zone: Zone): Team[] => teams.get(zone) ?? teams.set(zone, []).get(zone)!;

function teamOf({ zone, lid }: Player): Team {
  const all = teamsOf(zone);
  const own = all.find(({ members }) => members.includes(lid));
  if (own) return own;
  const team: Team = { id: lid, members: [lid], invited: [], ready: new Set(), signedUp: false };
  all.push(team);
  return team;
}
const online = (zone: Zone, id: number): Player | undefined => zone.online.find(one => one.lid === id);
const charactersOf = (zone: Zone, { members }: Team): Character[] => members.flatMap(id => zone.characters.get(id) ?? []);

function tellTeam(zone: Zone, team: Team): void {
  const teamInfoList = charactersOf(zone, team).map(({ id, name, level }) => ({
    ...{ memberId: id, name, level, attack: 1000 * level, online: !!online(zone, id) },
  }));
  const none = { windId: 0, fashionTitle: 0, fashionCloth: 0, fashionWeapon: 0, fashionWing: 0, douLi: 0, dunPai: 0, head: 0, veil: 0 };
  const memberList = charactersOf(zone, team).map(({ id, name, sex, level, worn }) => ({
    ...{ ...none, memberId: id, name, sex, attack: 1000 * level, prepare: team.ready.has(id), online: !!online(zone, id) },
    ...{ weapon: worn[SLOT.weapon]?.itemId ?? 0, cloth: worn[SLOT.clothes]?.itemId ?? 0 },
  }));
  const leaderId = team.members[0]!;
  for (const id of team.members) {
    const player = online(zone, id);
    player?.send(98003, {
      teamId: team.id,
      signUp: team.signedUp,
      round: 0,
      teamInfoList,
      hasInviteRisList: team.invited.map(Long.createLongFromNumber),
    });
    player?.send(98014, { canPromote: false, leftTimes: MATCHES, leaderId, round: 0, matchStatus: 0, memberList });
  }
}
function leave(zone: Zone, id: number): void {
  const team = teamsOf(zone).find(({ members }) => members.includes(id));
  if (!team) return;
  team.members = team.members.filter(one => one !== id);
  team.ready.delete(id);
  tellTeam(zone, team);
}

const tell = (player: Player): void => tellTeam(player.zone, teamOf(player));
const leads = (player: Player): boolean => teamOf(player).members[0] === player.lid;
const ready = (isReady: boolean) => (player: Player) => {
  const { ready: all } = teamOf(player);
  if (isReady) all.add(player.lid);
  else all.delete(player.lid);
  tell(player);
};
const signUp = (signedUp: boolean) => (player: Player) => {
  if (leads(player)) teamOf(player).signedUp = signedUp;
  tell(player);
};

export const teamContestHandlers: Handlers = {
  98007: signUp(true),
  98008: signUp(false),
  98009: tell,
  98020: tell,
  98011: ready(true),
  98012: ready(false),
  /** Asks somebody into the team. */
  98002(player, [id]: [number]) {
    const team = teamOf(player);
    const other = online(player.zone, id);
    if (!other || team.members.length >= MOST || team.members.includes(id)) return;
    team.invited.push(id);
    other.send(98004, { leaderId: team.members[0]!, leaderName: player.character.name, type: Invitation.arrived });
  },
  98005(player, [leader, yes]: [number, boolean]) {
    const team = teamsOf(player.zone).find(({ members, invited }) => members[0] === leader && invited.includes(player.lid));
    player.send(98004, { leaderId: leader, leaderName: '', type: Invitation.gone });
    if (!team) return;
    team.invited = team.invited.filter(id => id !== player.lid);
    if (!yes || team.members.length >= MOST) return;
    leave(player.zone, player.lid);
    team.members.push(player.lid);
    tellTeam(player.zone, team);
  },
  98006(player, [id]: [number]) {
    if (leads(player) && teamOf(player).members.includes(id)) leave(player.zone, id);
  },
  98010(player) {
    leave(player.zone, player.lid);
    tell(player);
  },
  98016: player => player.send(98017, { selfScore: 0, selfRank: 0, rankBean: [] }),
  98018(player, [id]: [number]) {
    const team = teamOf(player);
    if (!leads(player) || !team.members.includes(id)) return;
    team.members = [id, ...team.members.filter(one => one !== id)];
    tell(player);
  },
  98023: player => player.send(98024, { challengeCount: 0, hasRewardList: [] }),
  98028: player => player.send(98029, []),
};
