/*
 * Gathers players into teams of up to three, signs them up for a round and sends them into matches
 * against rivals whom the zone plays. Teams live in a list for each zone, with the leader first;
 * sign-up, counts, points and records live on the characters instead. Joining, leaving and getting
 * ready end in `tellTeam`, which sends the new state to the members. A search for opponents passes
 * the checks of `start`, which hands `contest` to `startMatch`; its `settle` books the result, and
 * `payRound` turns the leaders' points into rewards.
 */
import { splitCosts, splitNum } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { Camp } from './Body';
import { gain } from './bag';
import type { Character } from './Character';
import { hindrance, type Match, type Rules, startMatch, staying, sumOf } from './matches';
import type { Moments } from './moments';
import { outfitFor } from './outfits';
import type { Player } from './Player';
import { closeRound, contenders } from './rankings';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import { type Entry, openEntry, pauseOf, roundAt, roundsOver } from './teamSeason';
import type { Zone } from './Zone';

declare module './Character' {
  interface Character {
    /** Matches of the team contest, and the rewards for them that were taken. */
    matches?: Matches;
  }
}
interface Matches {
  /**
   * Matches stayed in until the end, won or lost. It runs on over days and rounds, and the rewards
   * of 98025 are measured by it.
   */
  count: number;
  taken: number[];
  score?: number;
  records?: MatchRecord[];
  day?: number;
  today?: number;
  /** For what his team has signed up. */
  entry?: Entry;
}
/** Who looked for opponents, and who of the others was ready. */
interface MatchRecord {
  matchTime: number;
  name: string;
  readyStatusList: { roleName: string; readyStatus: boolean }[];
}

const MOST = 3;
const Invitation = { arrived: 1, gone: 2 } as const;
/** Matches a day. */
const MATCHES = 330_004;
const RECORDS = 20;
/** The zone plays the places of a team that stay empty, and the three whom it meets. */
const COMPANY = ['一剑霜寒', '月下听蝉'].map((name, at) => ({ id: 900_001 + at, name, career: 1 + at, sex: 1 + at }));
const isHelper = (id: number): boolean => COMPANY.some(one => one.id === id);
const HELPS = '这位侠客只来助战，队友到齐时自会离开';
const RIVALS = ['山中人', '不系舟', '陆听澜'];
const RING = 1315;
/** What a victory brings. The result tells the others of no points, and they get none. */
const VICTORY = 30;
const SLOT = { weapon: 1, clothes: 5 } as const;

/** Three who fight together: whoever opens the contest has a team of his own. */
interface Team {
  /**
   * The founder's lid. It stays the same when somebody else comes to lead, so the leader must be
   * read from `members`.
   */
  id: number;
  /** The leader first. */
  members: number[];
  invited: number[];
  ready: Set<number>;
}
/**
 * Weak keys: a zone's teams go with the zone, and zones never share a list.
 */
const teams = new WeakMap<Zone, Team[]>();
const teamsOf = (zone: Zone): Team[] => teams.get(zone) ?? teams.set(zone, []).get(zone)!;

/**
 * Looking somebody up founds a team of one when he has none, so this also writes. Nobody may stand
 * in two teams: the search would find the first alone.
 */
function teamOf({ zone, lid }: Player): Team {
  const all = teamsOf(zone);
  const own = all.find(({ members }) => members.includes(lid));
  if (own) return own;
  const team: Team = { id: lid, members: [lid], invited: [], ready: new Set() };
  all.push(team);
  return team;
}
const online = (zone: Zone, id: number): Player | undefined => zone.online.find(one => one.lid === id);
const charactersOf = (zone: Zone, { members }: Team): Character[] => members.flatMap(id => zone.characters.get(id) ?? []);
/** Whom the zone plays beside so many. */
const besides = (fighters: number) => COMPANY.slice(0, MOST - fighters);
/**
 * Counts all members, also those who are offline: their places aren't empty in the lists.
 */
const companyOf = ({ members }: Team) => besides(members.length);

const ownOf = (character: Character): Matches => (character.matches ??= { count: 0, taken: [] });
/** What the team of a leader takes part in. */
function entryOf(zone: Zone, team: Team): Entry | undefined {
  // The leader's character decides. An entry past its end stays there but counts as none, so
  // nothing has to clear it.
  const entry = charactersOf(zone, team)[0]?.matches?.entry;
  return entry && zone.now < entry.ends ? entry : undefined;
}
/** Each member knows of it: anybody may lead the team some day. */
function enter(zone: Zone, team: Team, entry: Entry | undefined): void {
  for (const one of charactersOf(zone, team)) ownOf(one).entry = entry;
}

/** Why a member can't do it. */
const LEADER = '只有队长可以操作';

function matchesOf({ character, zone: { midnight } }: Player) {
  const own = ownOf(character);
  // The first look on a new day starts the count again, so no timer is needed, but `today` must
  // not be read without passing through here.
  if (own.day !== midnight) Object.assign(own, { day: midnight, today: 0 });
  return own;
}
function leftOf(player: Player): number {
  const [most = 0] = splitNum((player.zone.content.tables.global[MATCHES] as { value: string }).value);
  return most - (matchesOf(player).today ?? 0);
}

function tellTeam(zone: Zone, team: Team): void {
  const entry = entryOf(zone, team);
  // The helpers take the leader's level. Without a first member this fails, which is why `leave`
  // doesn't call it for an emptied team.
  const { level } = zone.characters.get(team.members[0]!)!;
  const company = entry ? companyOf(team) : [];
  const teamInfoList = charactersOf(zone, team).map(({ id, name, level }) => ({
    memberId: id,
    name,
    level,
    attack: 1000 * level,
    online: !!online(zone, id),
  }));
  for (const { id, name } of company) teamInfoList.push({ memberId: id, name, level, attack: 1000 * level, online: true });
  const none = { windId: 0, fashionTitle: 0, fashionCloth: 0, fashionWeapon: 0, fashionWing: 0, douLi: 0, dunPai: 0, head: 0, veil: 0 };
  const memberList = charactersOf(zone, team).map(({ id, name, sex, level, worn }) => ({
    ...none,
    memberId: id,
    name,
    sex,
    attack: 1000 * level,
    prepare: team.ready.has(id),
    online: !!online(zone, id),
    weapon: worn[SLOT.weapon]?.itemId ?? 0,
    cloth: worn[SLOT.clothes]?.itemId ?? 0,
  }));
  for (const { id, name, career, sex } of company) {
    const { [SLOT.weapon]: weapon = 0, [SLOT.clothes]: cloth = 0 } = outfitFor(zone.content, level, career);
    memberList.push({ ...none, memberId: id, name, sex, attack: 1000 * level, prepare: true, online: true, weapon, cloth });
  }
  const round = entry?.round ?? 0;
  const leaderId = team.members[0]!;
  for (const id of team.members) {
    const player = online(zone, id);
    player?.send(98003, {
      teamId: team.id,
      signUp: !!entry,
      round,
      teamInfoList,
      hasInviteRisList: team.invited.map(Long.createLongFromNumber),
    });
    player?.send(98014, { canPromote: false, leftTimes: leftOf(player), leaderId, round, matchStatus: 0, memberList });
  }
}
/**
 * Whoever stood second leads when the leader goes, as the order is kept. The one who leaves keeps
 * his `entry`, so a team that he leads afterwards is signed up as well until that entry ends.
 */
function leave(zone: Zone, id: number): void {
  const team = teamsOf(zone).find(({ members }) => members.includes(id));
  if (!team) return;
  team.members = team.members.filter(one => one !== id);
  team.ready.delete(id);
  if (team.members.length) tellTeam(zone, team);
  else teamsOf(zone).splice(teamsOf(zone).indexOf(team), 1);
}

const tell = (player: Player): void => tellTeam(player.zone, teamOf(player));
const leads = (player: Player): boolean => teamOf(player).members[0] === player.lid;
const ready = (isReady: boolean) => (player: Player) => {
  const { ready: all } = teamOf(player);
  if (isReady) all.add(player.lid);
  else all.delete(player.lid);
  tell(player);
};
const signUp = (signsUp: boolean) => (player: Player) => {
  const { zone } = player;
  const entry = openEntry(zone);
  if (!entry) return refuse(player, '今日不是报名日');
  // Anybody else changes nothing and merely gets the present state. Withdrawing writes undefined
  // to each member, and like signing up it works on sign-up days only.
  if (leads(player)) enter(zone, teamOf(player), signsUp ? entry : undefined);
  tell(player);
};

function tellMatches(player: Player): void {
  const { count: challengeCount, taken: hasRewardList } = matchesOf(player);
  player.send(98024, { challengeCount, hasRewardList });
}

/** The leaders of the best teams: a team bears his name, and has as many points as he. */
const ranking = (zone: Zone): Character[] =>
  zone.characters.everybody
    .filter(({ id, matches: own }) => own?.score && teamsOf(zone).every(({ members }) => members.indexOf(id) <= 0))
    .sort((one, other) => other.matches!.score! - one.matches!.score!);

/** A round is over: its best teams are paid, each member alike, and points begin anew. */
function payRound(zone: Zone): void {
  // A round counts as over from the day after its last match day. `roundAt` turns 3 into month 1,
  // round 3, and 4 into month 2, round 1.
  const over = roundsOver(zone);
  closeRound(zone, '战队排行奖励', over, () => {
    const { month, round } = roundAt(over);
    const rows = (zone.content.tables.newpvpladderrankreward as Record<number, Record<number, { item: string; item1: string }>>)[round]!;
    // The list must be complete before the points are set to 0 below, as `ranking` reads them.
    // Each place goes to all members of the team, offline ones too; a leader without a team is
    // paid alone, and a place beyond the table has no goods.
    const earned = ranking(zone).flatMap(({ id }, at) => {
      const { members } = teamsOf(zone).find(team => team.members[0] === id) ?? { members: [id] };
      const goods = rows[at + 1]?.[month % 2 ? 'item' : 'item1'];
      const words = `第${'一二三'[round - 1]}轮已经结束，你的战队名列第 ${at + 1}。`;
      return members.flatMap(member => zone.characters.get(member) ?? []).map(character => ({ character, words, goods }));
    });
    for (const { matches } of contenders(zone)) if (matches) matches.score = 0;
    return earned;
  });
}

function tellRanks(player: Player): void {
  const { zone } = player;
  const [leader] = teamOf(player).members;
  // Teammates see their leader's score and rank. Without points he isn't in the list, and -1 + 1
  // gives rank 0.
  const best = ranking(zone);
  player.send(98017, {
    selfScore: zone.characters.get(leader!)?.matches?.score ?? 0,
    selfRank: best.findIndex(({ id }) => id === leader) + 1,
    rankBean: best.map(({ name, matches: own }, at) => ({ teamName: `${name}的战队`, serverName: '', rank: at + 1, score: own!.score! })),
  });
}

/** All who are here travel to a ring of their own; the zone plays the places that are empty. */
function start(leader: Player): void {
  const { zone } = leader;
  const team = teamOf(leader);
  // Offline members stay behind and don't lose a match of their day.
  const fighters = team.members.flatMap(id => online(zone, id) ?? []);
  // Both checks cover everybody before anything is counted, so a refusal costs nobody a match.
  const tired = fighters.find(one => leftOf(one) <= 0);
  if (tired) return refuse(leader, `${tired.character.name}今日的挑战次数已用完`);
  const busy = fighters.find(hindrance);
  if (busy) return refuse(leader, `${busy.character.name}${hindrance(busy)}`);
  // Readiness is only noted for the record here; a member who isn't ready travels all the same.
  const readyStatusList = [
    ...charactersOf(zone, team)
      .filter(({ id }) => id !== leader.lid)
      .map(({ id, name }) => ({ roleName: name, readyStatus: team.ready.has(id) })),
    ...companyOf(team).map(({ name }) => ({ roleName: name, readyStatus: true })),
  ];
  const record = { matchTime: Math.floor(zone.now / 1000), name: leader.character.name, readyStatusList };
  for (const one of fighters) {
    const own = matchesOf(one);
    // Counted at the start, so leaving early costs the match too, while `count` grows in `settle`.
    own.today = (own.today ?? 0) + 1;
    // Newest first, and the 21st drops out.
    own.records = [record, ...(own.records ?? [])].slice(0, RECORDS);
    one.send(98027);
  }
  startMatch(contest, fighters, team.id);
}

/**
 * Spread first in a row, so fields named after it win; the rivals keep these zeros.
 */
const fighter = { KillCount: 0, reliveCount: 0, exist: false };
const combatant = { canLeader: false, canRobot: true, serverName: '', sid: 1, killCount: 0, exist: false, showReward: [] };
const beside = ({ helpers }: Match) =>
  [...helpers].map(([{ lid: rid, name: roleName }, { kills, falls }]) => ({ rid, roleName, kills, falls }));

const contest: Rules = {
  map: RING,
  rivals: RIVALS,
  helpers: besides,
  leads: match => sumOf(match, 'kills') > sumOf(match, 'falls'),
  show(player, match) {
    const duplicateInfoBean = [
      ...[...match.fighters].map(([{ lid, character }, { kills, falls }]) => ({
        ...fighter,
        rid: lid,
        camp: Camp.own,
        roleName: character.name,
        KillCount: kills,
        reliveCount: falls,
      })),
      ...beside(match).map(({ rid, roleName, kills, falls }) => ({
        ...fighter,
        rid,
        camp: Camp.own,
        roleName,
        KillCount: kills,
        reliveCount: falls,
      })),
      ...RIVALS.map((roleName, at) => ({ ...fighter, rid: at + 1, camp: Camp.rivals, roleName })),
    ];
    player.send(126045, { selfTeamKillCount: sumOf(match, 'kills'), otherTeamKillCount: sumOf(match, 'falls'), duplicateInfoBean });
  },
  settle(match, won) {
    const [kills, falls] = [sumOf(match, 'kills'), sumOf(match, 'falls')];
    // One list for everybody. The first rival bears all the falls of the team: 3 falls give 3, 0,
    // 0, so the rows add up to the rivals' total.
    const rankList = [
      ...[...match.fighters].map(([{ character }, { kills: killCount, hasLeft: exist }], at) => ({
        ...combatant,
        exist,
        camp: Camp.own,
        canLeader: !at,
        canRobot: false,
        roleName: character.name,
        killCount,
      })),
      ...beside(match).map(({ roleName, kills: killCount }) => ({ ...combatant, camp: Camp.own, roleName, killCount })),
      ...RIVALS.map((roleName, at) => ({ ...combatant, camp: Camp.rivals, canLeader: !at, roleName, killCount: at ? 0 : falls })),
    ];
    // Whoever isn't among `staying` gets neither the count nor points. After a victory each of the
    // others gains 30, though `ranking` looks at the leader's points alone.
    for (const player of staying(match)) {
      const own = matchesOf(player);
      own.count++;
      if (won) own.score = (own.score ?? 0) + VICTORY;
    }
    return player =>
      player.send(126046, {
        winCamp: won ? Camp.own : Camp.rivals,
        addScore: VICTORY,
        rankList,
        winKillCount: won ? kills : falls,
        loseKillCount: won ? falls : kills,
      });
  },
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
    // Any member may ask. The invitation bears his name but the leader's id, by which 98005 finds
    // the team.
    const team = teamOf(player);
    const other = online(player.zone, id);
    if (!other) return refuse(player, '对方不在线');
    if (team.members.includes(id)) return refuse(player, '对方已在战队中');
    if (team.members.length >= MOST) return refuse(player, '战队人数已满');
    team.invited.push(id);
    other.send(98004, { leaderId: team.members[0]!, leaderName: player.character.name, type: Invitation.arrived });
  },
  98005(player, [leader, yes]: [number, boolean]) {
    const team = teamsOf(player.zone).find(({ members, invited }) => members[0] === leader && invited.includes(player.lid));
    // Sent before the checks, so an outdated invitation is called off as well, such as one from a
    // team whose leader has changed since.
    player.send(98004, { leaderId: leader, leaderName: '', type: Invitation.gone });
    if (!team) return;
    team.invited = team.invited.filter(id => id !== player.lid);
    // The size is checked again, since others may have joined after he was asked.
    if (!yes || team.members.length >= MOST) return;
    // He leaves his old team first, or he would stand in two.
    leave(player.zone, player.lid);
    team.members.push(player.lid);
    // After the push, so that the newcomer takes over the team's entry, or loses his own when it
    // has none.
    enter(player.zone, team, entryOf(player.zone, team));
    tellTeam(player.zone, team);
  },
  98006(player, [id]: [number]) {
    if (isHelper(id)) return refuse(player, HELPS);
    if (!leads(player)) return refuse(player, LEADER);
    if (teamOf(player).members.includes(id)) leave(player.zone, id);
  },
  98010(player) {
    leave(player.zone, player.lid);
    tell(player);
  },
  /** Looks for opponents: they are there at once. A member who is ready may do so, too. */
  98013(player) {
    const { zone } = player;
    const team = teamOf(player);
    const entry = entryOf(zone, team);
    const why = entry ? pauseOf(zone, entry.round) : '战队尚未报名';
    // A member who neither leads nor is ready gets no answer when there is no reason to refuse.
    if (why) refuse(player, why);
    else if (leads(player) || team.ready.has(player.lid)) start(player);
  },
  98016: tellRanks,
  98018(player, [id]: [number]) {
    const team = teamOf(player);
    if (isHelper(id)) return refuse(player, HELPS);
    if (!leads(player)) return refuse(player, LEADER);
    if (!team.members.includes(id)) return;
    // Members 1, 2, 3 with 3 chosen become 3, 1, 2. The team keeps its id, but its score is now
    // the new leader's.
    team.members = [id, ...team.members.filter(one => one !== id)];
    tell(player);
  },
  98023: tellMatches,
  /** The reward for so many matches. */
  98025(player, [id]: [number]) {
    const row = player.zone.content.tables.newpvpladdernumberreward![id] as { num: number; item: string } | undefined;
    const own = matchesOf(player);
    if (!row || own.count < row.num || own.taken.includes(id)) return;
    own.taken.push(id);
    for (const [itemId, held] of splitCosts(row.item)) gain(player, itemId, held);
    tellMatches(player);
  },
  98028: player => player.send(98029, player.character.matches?.records ?? []),
};

export const teamContestMoments: Moments = { goesOn: payRound };
