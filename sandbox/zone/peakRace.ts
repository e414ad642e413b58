import { splitNum, splitText } from '../../src/config/split';
import { nameLastArr } from '../../src/util/logic/names';
import { gain, pay, unpack } from './bag';
import { DAY, weekdayOf } from './calendar';
import { enclosed, write } from './mail';
import { type Rules, startMatch } from './matches';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import type { World } from './World';
import type { Zone } from './Zone';

declare module './Character' {
  interface Character {
    race?: Race;
  }
}

/** The race of the best, as the zone plays it: in each pair the one who stands first wins, unless the player fights. */
const FIGHTERS = 64;
const STAGES = 6;
/** Where the player stands. */
const SEAT = 8;
const OWN_GROUP = 1;
const FAMILIES = '赵钱孙李周吴郑王';
const WAITING = [12018, 12020];
const MATCH = 12019;
/** The zone races for the first time on this day, and then on Sundays. */
const FIRST_DAY = 5;
const SUNDAY = 7;
/** The second of a race day at which the ladder's season ends; no season has so many days. */
const TRUCE = 136_056;
const LONGEST = 21;
/** A won bet pays so many times the stake. */
const WIN = 2;
const Rule = {
  bouts: [136041, 136042, 136010, 136011, 136012, 136013],
  ends: [136030, 136037, 136038, 136039, 136040, 136057],
  coin: 136049,
  game: 136015,
  pause: 136053,
  waits: 136050,
  worships: 136055,
  worship: 136021,
} as const;
const Kept = { worships: 321_020, day: 321_021 } as const;

interface Bet {
  group: number;
  stage: number;
  rid: number;
  count: number;
  isSettled?: boolean;
}
/** A day of a role: how many stages it has won, whether it is out or paid, and what it has staked on others. */
interface Race {
  day: number;
  wins: number;
  isOut: boolean;
  isPaid: boolean;
  /** The games of each stage. */
  games: [won: number, lost: number][];
  bets: Bet[];
  /** When it began to wait for a match, and which rewards for that it has taken. */
  since: number;
  taken: number[];
}

const rule = ({ zone }: Player, id: number): string => String((zone.content.tables.global[id] as { value: string }).value);

const secondOf = ({ zone }: Player): number => (zone.now - zone.midnight) / 1000;
/** How many stages are decided at this second of the day. */
const decided = (player: Player): number => Rule.ends.filter(id => secondOf(player) >= Number(rule(player, id))).length;

/** Sundays of a zone that is old enough. */
function isRaceDay({ age, opened, now }: Pick<Zone, 'age' | 'opened' | 'now'>): boolean {
  const weekday = weekdayOf(opened + FIRST_DAY * DAY);
  const first = (weekday <= 3 ? 13 : 20) - weekday;
  return age === FIRST_DAY || (age >= first && weekdayOf(now) === SUNDAY);
}
/** The ladder leads to the race: the midnight of the last day on which its season ended before that. */
export function seasonSince(zone: Zone): number {
  const { age, opened, midnight } = zone;
  const ends = 1000 * Number((zone.content.tables.global[TRUCE] as { value: string }).value);
  const days = Array.from({ length: LONGEST }, (_, before) => before);
  const last = days.find(before => {
    const now = midnight - before * DAY;
    return zone.now >= now + ends && isRaceDay({ age: age - before, opened, now });
  });
  return last === undefined ? 0 : midnight - last * DAY;
}
/** The race of today. Who has left before the end of the last one is paid now. */
function raceOf(player: Player): Race {
  const { character, zone } = player;
  const before = character.race;
  if (before?.games && before.day === zone.midnight) return before;
  character.race = { day: zone.midnight, wins: 0, isOut: false, isPaid: false, games: [], bets: [], since: 0, taken: [] };
  if (before?.games) settle(player, before, STAGES);
  return character.race;
}

/** How many stages each seat has won: who didn't come to his match has lost it. */
function winsIn({ wins: own }: Race, stages: number, group: number): number[] {
  const wins: number[] = Array(FIGHTERS).fill(0);
  let seats = wins.map((_, seat) => seat);
  for (let stage = 0; stage < stages; stage++) {
    seats = seats.flatMap((seat, at) => {
      if (at % 2) return [];
      const pair = [seat, seats[at + 1]!];
      if (group !== OWN_GROUP || !pair.includes(SEAT)) return seat;
      return own > stage ? SEAT : pair.find(one => one !== SEAT)!;
    });
    for (const seat of seats) wins[seat]!++;
  }
  return wins;
}

/** No name comes twice in a group. */
const nameAt = (seat: number, group: number): string =>
  FAMILIES[(seat >> 3) % FAMILIES.length]! + nameLastArr[(7 * seat + 13 * group) % nameLastArr.length]!;
function fighters(player: Player, group: number, race = raceOf(player), stages = decided(player)) {
  return winsIn(race, stages, group).map((winCount, seat) => {
    const isOwn = group === OWN_GROUP && seat === SEAT;
    const { name, career, sex } = isOwn ? player.character : { name: nameAt(seat, group), career: 1 + (seat % 3), sex: 1 + (seat % 2) };
    const rid = isOwn ? player.lid : 900_000 + 100 * group + seat;
    return { rid, name, career, sex, group, winCount, power: 10_000 * (FIGHTERS - seat) };
  });
}

/** Whom the player meets at a stage: the winner of the seats beside those from which he has come. */
const rivalAt = (stage: number): string => nameAt(((SEAT >> stage) ^ 1) << stage, OWN_GROUP);

/** All bets of a group, by fighter. */
function stakes(player: Player, group: number) {
  const own = raceOf(player).bets.filter(bet => bet.group === group);
  return fighters(player, group).map(({ rid }, seat) => ({
    rid,
    rCount: 1000 * (FIGHTERS - seat) + own.filter(bet => bet.rid === rid).reduce((sum, { count }) => sum + count, 0),
  }));
}
const stakedNow = (player: Player): number =>
  raceOf(player)
    .bets.filter(({ stage }) => stage === decided(player))
    .reduce((sum, { count }) => sum + count, 0);

/** In how many games the match of two fighters was won, and by whom. */
function gamesOf(player: Player, one: number, other: number) {
  const winsOf = (rid: number): number => {
    const group = rid === player.lid ? OWN_GROUP : Math.floor((rid - 900_000) / 100);
    return winsIn(raceOf(player), decided(player), group)[rid === player.lid ? SEAT : rid % 100] ?? 0;
  };
  const first = winsOf(one) > winsOf(other);
  return { rid: one, winCount: first ? 2 : 1, targetWinCount: first ? 1 : 2 };
}

/** The last one who has won all stages. */
const championOf = ({ characters }: Zone) =>
  characters.everybody.filter(({ race }) => race?.wins === STAGES).sort((one, other) => other.race!.day - one.race!.day)[0];

function tellWorship(player: Player): void {
  const { records } = player.character;
  const worshipCount = records[Kept.day] === player.zone.midnight / 1000 ? (records[Kept.worships] ?? 0) : 0;
  const { name = '月下听蝉', sex = 2 } = championOf(player.zone) ?? {};
  player.send(321023, { name, sex, fashionWeapon: 0, fashionCloth: 0, worshipCount });
}

/** Somebody has come to the map where fighters wait. */
function tellWaiting(player: Player): void {
  if (!WAITING.includes(player.world.id)) return;
  const race = raceOf(player);
  race.since ||= player.zone.now;
  const { wins, isOut, taken } = race;
  const time = Math.floor((player.zone.now - race.since) / 1000);
  player.send(321018, OWN_GROUP);
  player.send(321011, taken);
  player.send(321009, { curWinCount: wins, group: OWN_GROUP, totalWinCount: wins, totalLoseCount: Number(isOut), time });
}

/** A game is over. Two won or lost decide a stage, three the last one; undefined while it goes on. */
function countGame(race: Race, won: boolean): boolean | undefined {
  const games = (race.games[race.wins] ??= [0, 0]);
  const need = race.wins === STAGES - 1 ? 3 : 2;
  if (++games[won ? 0 : 1]! < need) return undefined;
  if (won) race.wins++;
  else race.isOut = true;
  return won;
}

const match: Omit<Rules, 'rivals'> = {
  map: MATCH,
  back: WAITING[0],
  show: () => {},
  settle({ fighters: all }, won) {
    const ends = new Map([...all.keys()].map(player => [player, countGame(raceOf(player), won)]));
    return player => {
      const end = ends.get(player);
      if (end === undefined) player.send(7001, won ? '本局获胜' : '本局落败');
      else player.send(321016, Number(end));
    };
  },
};

/** The stage that is fought at this second, from 0. */
const stageNow = (player: Player): number => Rule.bouts.findLastIndex(id => secondOf(player) >= Number(rule(player, id)));

/** Pays bets on winners as soon as their stage is decided, and at the end each fighter for the place that he has reached. */
function settle(player: Player, race: Race, stages: number): void {
  for (const bet of race.bets) {
    if (bet.isSettled || bet.stage >= stages) continue;
    bet.isSettled = true;
    const winner = fighters(player, bet.group, race, stages).find(({ rid }) => rid === bet.rid);
    const paid = `${rule(player, Rule.coin)}#${WIN * bet.count}`;
    if (winner && winner.winCount > bet.stage) write(player, '竞猜获胜', `${winner.name}不负所望。`, paid);
  }
  if (race.isPaid || stages < STAGES || !(race.wins || race.isOut)) return;
  race.isPaid = true;
  const places = (player.zone.content.tables.pvpsingle as Record<number, Record<number, { section: string; box: number }[]>>)[1]![0]!;
  const { section, box } = places[STAGES - race.wins]!;
  write(player, '决赛奖励', `本届决赛止步于${section}。`, enclosed(player.zone, box));
}

/** A match begins for who waits and has won all before; who comes too late has lost it. */
function raceOfBestOn(world: World): void {
  for (const player of world.players) {
    const race = raceOf(player);
    if (race.bets.length || race.wins || race.isOut) settle(player, race, decided(player));
    if (!WAITING.includes(world.id) || race.isOut || !player.alive) continue;
    const stage = stageNow(player);
    if (race.wins !== stage || decided(player) > stage || !isRaceDay(player.zone)) continue;
    const since = secondOf(player) - Number(rule(player, Rule.bouts[stage]!));
    const game = Math.floor(since / (Number(rule(player, Rule.game)) + Number(rule(player, Rule.pause))));
    const played = () => race.games[stage]?.reduce((sum, count) => sum + count, 0) ?? 0;
    // Who wasn't there has lost.
    while (!race.isOut && played() < game) countGame(race, false);
    if (race.isOut) player.send(321016, 0);
    if (race.isOut || played() > game) continue;
    startMatch({ ...match, rivals: [rivalAt(stage)] }, [player]);
  }
}

export const peakRaceHandlers: Handlers = {
  321001(player, [group]: [number]) {
    const peakPanelList = fighters(player, group || OWN_GROUP);
    player.send(321002, { peakPanelList, bettingLog: stakes(player, group || OWN_GROUP), selfBettingCount: stakedNow(player) });
  },
  321003(player, [rid, count]: [number, number]) {
    const group = rid === player.lid ? OWN_GROUP : Math.floor((rid - 900_000) / 100);
    if (!isRaceDay(player.zone)) return refuse(player, '今日没有决赛');
    if (count <= 0 || stakedNow(player) || !pay(player, `${rule(player, Rule.coin)}#${count}`)) return;
    raceOf(player).bets.push({ group, stage: decided(player), rid, count });
    player.send(321004, { bettingLog: stakes(player, group).filter(bet => bet.rid === rid), selfBettingCount: count });
  },
  321005(player, [one, other]: [number, number]) {
    const bettingList = [one, other].map((rid, at) => ({ rid, bettingCount: 32_000 - 9000 * at }));
    player.send(321006, { battleLog: [gamesOf(player, one, other)], bettingList });
  },
  /** Pays for the time that somebody has waited. */
  321010(player) {
    const { since, taken } = raceOf(player);
    const waited = since && (player.zone.now - since) / 1000;
    const next = splitText(rule(player, Rule.waits), '&')
      .map(tier => splitNum(tier))
      .find(([seconds]) => !taken.includes(seconds!));
    if (!next || next[0]! > waited) return;
    taken.push(next[0]!);
    gain(player, next[1]!, next[2]!);
    player.send(321011, taken);
  },
  321012: player =>
    player.send(
      321013,
      raceOf(player).bets.map(({ group, stage, count }) => ({ group, winCount: stage, bettingCount: count })),
    ),
  321014(player) {
    const { wins, isOut, games } = raceOf(player);
    const battles = Array.from({ length: wins + Number(isOut) }, (_, winCount) => {
      const [won, lost] = games[winCount]!;
      const battleBean = { rid: player.lid, winCount: won, targetWinCount: lost };
      return { group: OWN_GROUP, winCount, targetName: rivalAt(winCount), battleBean };
    });
    player.send(321015, battles);
  },
  321017: player => player.send(321018, OWN_GROUP),
  321020(player) {
    const { records } = player.character;
    const today = player.zone.midnight / 1000;
    const [most = 0] = splitNum(rule(player, Rule.worships));
    const done = records[Kept.day] === today ? (records[Kept.worships] ?? 0) : 0;
    if (done >= most) return;
    Object.assign(records, { [Kept.day]: today, [Kept.worships]: done + 1 });
    unpack(player, rule(player, Rule.worship));
    player.send(321021, most - done - 1);
  },
  321022: tellWorship,
};

export const peakRaceMoments: Moments = { passes: raceOfBestOn, arrives: tellWaiting, isIn: tellWorship };
