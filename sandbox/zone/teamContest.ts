import { splitCosts } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { gain } from './bag';
import type { Character } from './Character';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { Zone } from './Zone';

declare module './Character' {
  interface Character {
    /** Matches of the team contest, and the rewards for them that were taken. */
    matches?: { count: number; taken: number[] };
  }
}

const MOST = 3;
const Invitation = { arrived: 1, gone: 2 } as const;
const MATCHES = 10;
/** Whoever signs up alone gets company that the zone plays, and meets three that it plays, too. */
const COMPANY = ['一剑霜寒', '月下听蝉'].map((name, at) => ({ id: 900_001 + at, name, level: 60, sex: 1 + at }));
const RIVALS = ['山中人', '不系舟', '陆听澜'];
const RING = 1315;
const Camp = { own: 1, rivals: 2 } as const;
const SCORE = 30;
const kills = new WeakMap<Player, number>();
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
  const company = team.signedUp ? COMPANY.slice(0, MOST - team.members.length) : [];
  const teamInfoList = charactersOf(zone, team).map(({ id, name, level }) => ({
    ...{ memberId: id, name, level, attack: 1000 * level, online: !!online(zone, id) },
  }));
  for (const { id, name, level } of company) teamInfoList.push({ memberId: id, name, level, attack: 1000 * level, online: true });
  const none = { windId: 0, fashionTitle: 0, fashionCloth: 0, fashionWeapon: 0, fashionWing: 0, douLi: 0, dunPai: 0, head: 0, veil: 0 };
  const memberList = charactersOf(zone, team).map(({ id, name, sex, level, worn }) => ({
    ...{ ...none, memberId: id, name, sex, attack: 1000 * level, prepare: team.ready.has(id), online: !!online(zone, id) },
    ...{ weapon: worn[SLOT.weapon]?.itemId ?? 0, cloth: worn[SLOT.clothes]?.itemId ?? 0 },
  }));
  for (const { id, name, level, sex } of company)
    memberList.push({ ...none, memberId: id, name, sex, attack: 1000 * level, prepare: true, online: true, weapon: 0, cloth: 0 });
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

const matchesOf = ({ character }: Player) => (character.matches ??= { count: 0, taken: [] });
function tellMatches(player: Player): void {
  const { count, taken } = matchesOf(player);
  player.send(98024, { challengeCount: count, hasRewardList: taken });
}

/** Tells somebody in the ring how the match stands. */
function showTeamMatch(player: Player): void {
  if (player.world.id !== RING) return;
  const own = kills.get(player) ?? 0;
  const fighter = { KillCount: 0, reliveCount: 0, exist: false };
  player.send(126045, {
    selfTeamKillCount: own,
    otherTeamKillCount: 0,
    duplicateInfoBean: [
      { ...fighter, rid: player.lid, camp: Camp.own, roleName: player.character.name, KillCount: own },
      ...COMPANY.map(({ id, name }) => ({ ...fighter, rid: id, camp: Camp.own, roleName: name })),
      ...RIVALS.map((roleName, at) => ({ ...fighter, rid: at + 1, camp: Camp.rivals, roleName })),
    ],
  });
}

/** A rival has fallen, or the player has: the match is over once all three are beaten, or he is. */
export function countTeamMatch(player: Player, won: boolean): void {
  if (player.world.id !== RING) return;
  const own = (kills.get(player) ?? 0) + Number(won);
  kills.set(player, own);
  showTeamMatch(player);
  if (won && own < RIVALS.length) return;
  matchesOf(player).count++;
  const fighter = { canLeader: false, canRobot: true, serverName: '', sid: 1, killCount: 0, exist: false, showReward: [] };
  const side = (names: readonly string[], camp: number) => names.map(roleName => ({ ...fighter, roleName, camp }));
  player.send(126046, {
    winCamp: won ? Camp.own : Camp.rivals,
    winKillCount: won ? own : 1,
    loseKillCount: won ? 0 : own,
    addScore: won ? SCORE : 0,
    rankList: [
      { ...fighter, camp: Camp.own, canLeader: true, canRobot: false, roleName: player.character.name, killCount: own },
      ...side(
        COMPANY.map(({ name }) => name),
        Camp.own,
      ),
      ...side(RIVALS, Camp.rivals),
    ],
  });
  kills.delete(player);
  // Who was beaten stands up first.
  if (won) player.zone.travel(player, player.zone.home);
}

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
  /** The leader looks for opponents: they are there at once. */
  98013(player) {
    if (!leads(player) || !teamOf(player).signedUp) return;
    kills.delete(player);
    player.send(98027);
    player.send(126037, Camp.own);
    player.zone.travel(player, RING);
  },
  98016: player => player.send(98017, { selfScore: 0, selfRank: 0, rankBean: [] }),
  98018(player, [id]: [number]) {
    const team = teamOf(player);
    if (!leads(player) || !team.members.includes(id)) return;
    team.members = [id, ...team.members.filter(one => one !== id)];
    tell(player);
  },
  98023: tellMatches,
  /** The reward for so many matches. */
  98025(player, [id]: [number]) {
    const row = player.zone.content.tables.newpvpladdernumberreward![id] as { num: number; item: string } | undefined;
    const matches = matchesOf(player);
    if (!row || matches.count < row.num || matches.taken.includes(id)) return;
    matches.taken.push(id);
    for (const [itemId, count] of splitCosts(row.item)) gain(player, itemId, count);
    tellMatches(player);
  },
  98028: player => player.send(98029, []),
};

export const teamContestMoments: Moments = { arrives: showTeamMatch, slays: player => countTeamMatch(player, true) };
