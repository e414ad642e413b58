import { splitNum, splitText } from '../../src/config/split';
import { gain, pay, unpack } from './bag';
import { DAY, weekdayOf } from './calendar';
import { write } from './mail';
import { type Rules, startMatch } from './matches';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { World } from './World';
import type { Zone } from './Zone';

declare module './Character' {
  interface Character {
    /** The last race of a role: how many stages it has won, and whether it is out or paid. */
    race?: { day: number; wins: number; isOut: boolean; isPaid: boolean };
  }
}

/** The race of the best, as the zone plays it: in each pair the one who stands first wins, unless the player fights. */
const FIGHTERS = 64;
const STAGES = 6;
/** Where the player stands. */
const SEAT = 8;
const OWN_GROUP = 1;
const NAMES = ['一剑霜寒', '月下听蝉', '山中人', '不系舟', '陆听澜', '南山南', '小满', '青灯客'];
const WAITING = [12018, 12020];
const MATCH = 12019;
/** The zone races for the first time on this day, and then on Sundays. */
const FIRST_DAY = 5;
const SUNDAY = 7;
/** A won bet pays so many times the stake. */
const WIN = 2;
const Rule = {
  bouts: [136041, 136042, 136010, 136011, 136012, 136013],
  ends: [136030, 136037, 136038, 136039, 136040, 136057],
  coin: 136049,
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
/** What each role has staked today, when it began to wait, and which rewards for that it has taken. */
interface Guest {
  bets: Bet[];
  since: number;
  taken: number[];
}
const guests = new WeakMap<object, Guest>();
const guestOf = ({ character, zone }: Player): Guest =>
  guests.get(character) ?? guests.set(character, { bets: [], since: zone.now, taken: [] }).get(character)!;

const rule = ({ zone }: Player, id: number): string => String((zone.content.tables.global[id] as { value: string }).value);

const secondOf = ({ zone }: Player): number => (zone.now - zone.midnight) / 1000;
/** How many stages are decided at this second of the day. */
const decided = (player: Player): number => Rule.ends.filter(id => secondOf(player) >= Number(rule(player, id))).length;

/** Sundays of a zone that is old enough. */
function isRaceDay({ age, opened, now }: Zone): boolean {
  const weekday = weekdayOf(opened + FIRST_DAY * DAY);
  const first = (weekday <= 3 ? 13 : 20) - weekday;
  return age === FIRST_DAY || (age >= first && weekdayOf(now) === SUNDAY);
}
function raceOf({ character, zone }: Player) {
  const day = zone.midnight;
  if (character.race?.day !== day) character.race = { day, wins: 0, isOut: false, isPaid: false };
  return character.race;
}

/** How many stages each seat has won: who didn't come to his match has lost it. */
function winsIn(player: Player, group: number): number[] {
  const wins: number[] = Array(FIGHTERS).fill(0);
  const own = raceOf(player).wins;
  let seats = wins.map((_, seat) => seat);
  for (let stage = 0; stage < decided(player); stage++) {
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

function fighters(player: Player, group: number) {
  return winsIn(player, group).map((winCount, seat) => {
    const isOwn = group === OWN_GROUP && seat === SEAT;
    const { name, career, sex } = isOwn
      ? player.character
      : { name: NAMES[(seat + group) % 8]!, career: 1 + (seat % 3), sex: 1 + (seat % 2) };
    const rid = isOwn ? player.lid : 900_000 + 100 * group + seat;
    return { rid, name, career, sex, group, winCount, power: 10_000 * (FIGHTERS - seat) };
  });
}

/** All bets of a group, by fighter. */
function stakes(player: Player, group: number) {
  const own = guestOf(player).bets.filter(bet => bet.group === group);
  return fighters(player, group).map(({ rid }, seat) => ({
    rid,
    rCount: 1000 * (FIGHTERS - seat) + own.filter(bet => bet.rid === rid).reduce((sum, { count }) => sum + count, 0),
  }));
}
const stakedNow = (player: Player): number =>
  guestOf(player)
    .bets.filter(({ stage }) => stage === decided(player))
    .reduce((sum, { count }) => sum + count, 0);

/** In how many games the match of two fighters was won, and by whom. */
function gamesOf(player: Player, one: number, other: number) {
  const winsOf = (rid: number): number => {
    const group = rid === player.lid ? OWN_GROUP : Math.floor((rid - 900_000) / 100);
    return winsIn(player, group)[rid === player.lid ? SEAT : rid % 100] ?? 0;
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
  const { since, taken } = guestOf(player);
  const { wins, isOut } = raceOf(player);
  const time = Math.floor((player.zone.now - since) / 1000);
  player.send(321018, OWN_GROUP);
  player.send(321011, taken);
  player.send(321009, { curWinCount: wins, group: OWN_GROUP, totalWinCount: wins, totalLoseCount: Number(isOut), time });
}

const match: Rules = {
  map: MATCH,
  rivals: 1,
  back: WAITING[0],
  show: () => {},
  settle({ fighters: all }, won) {
    for (const player of all.keys()) {
      const race = raceOf(player);
      if (won) race.wins++;
      else race.isOut = true;
    }
    return player => player.send(321016, Number(won));
  },
};

/** The stage that is fought at this second, from 0. */
const stageNow = (player: Player): number => Rule.bouts.findLastIndex(id => secondOf(player) >= Number(rule(player, id)));

/** Pays bets on winners, as soon as their stage is decided. */
function payBets(player: Player): void {
  const coin = rule(player, Rule.coin);
  for (const bet of guestOf(player).bets) {
    if (bet.isSettled || bet.stage >= decided(player)) continue;
    bet.isSettled = true;
    const winner = fighters(player, bet.group).find(({ rid }) => rid === bet.rid);
    if (winner && winner.winCount > bet.stage) write(player, '竞猜获胜', `${winner.name}不负所望。`, `${coin}#${WIN * bet.count}`);
  }
}
/** The end of the race pays each fighter for the place that he has reached. */
function payPlace(player: Player): void {
  const race = raceOf(player);
  if (race.isPaid || decided(player) < STAGES || !(race.wins || race.isOut)) return;
  race.isPaid = true;
  const places = (player.zone.content.tables.pvpsingle as Record<number, Record<number, { section: string; box: number }[]>>)[1]![0]!;
  const { section, box } = places[STAGES - race.wins]!;
  const { items } = player.zone.content.tables.box[box] as { items: string };
  write(player, '决赛奖励', `本届决赛止步于${section}。`, items.replaceAll('-', '#').replaceAll(';', '&'));
}

/** A match begins for who waits and has won all before; who comes too late has lost it. */
function raceOfBestOn(world: World): void {
  for (const player of world.players) {
    payBets(player);
    if (!isRaceDay(player.zone)) continue;
    payPlace(player);
    const race = raceOf(player);
    const stage = stageNow(player);
    if (!WAITING.includes(world.id) || race.isOut || race.wins !== stage || decided(player) > stage || !player.alive) continue;
    startMatch(match, [player]);
  }
}

export const peakRaceHandlers: Handlers = {
  321001(player, [group]: [number]) {
    const peakPanelList = fighters(player, group || OWN_GROUP);
    player.send(321002, { peakPanelList, bettingLog: stakes(player, group || OWN_GROUP), selfBettingCount: stakedNow(player) });
  },
  321003(player, [rid, count]: [number, number]) {
    const group = rid === player.lid ? OWN_GROUP : Math.floor((rid - 900_000) / 100);
    if (count <= 0 || stakedNow(player) || !pay(player, `${rule(player, Rule.coin)}#${count}`)) return;
    guestOf(player).bets.push({ group, stage: decided(player), rid, count });
    player.send(321004, { bettingLog: stakes(player, group).filter(bet => bet.rid === rid), selfBettingCount: count });
  },
  321005(player, [one, other]: [number, number]) {
    const bettingList = [one, other].map((rid, at) => ({ rid, bettingCount: 32_000 - 9000 * at }));
    player.send(321006, { battleLog: [gamesOf(player, one, other)], bettingList });
  },
  /** Pays for the time that somebody has waited. */
  321010(player) {
    const guest = guestOf(player);
    const waited = (player.zone.now - guest.since) / 1000;
    const next = splitText(rule(player, Rule.waits), '&')
      .map(tier => splitNum(tier))
      .find(([seconds]) => !guest.taken.includes(seconds!));
    if (!next || next[0]! > waited) return;
    guest.taken.push(next[0]!);
    gain(player, next[1]!, next[2]!);
    player.send(321011, guest.taken);
  },
  321012: player =>
    player.send(
      321013,
      guestOf(player).bets.map(({ group, stage, count }) => ({ group, winCount: stage, bettingCount: count })),
    ),
  321014(player) {
    const { wins, isOut } = raceOf(player);
    const battles = Array.from({ length: wins + Number(isOut) }, (_, winCount) => {
      const battleBean = { rid: player.lid, winCount: Number(winCount < wins), targetWinCount: Number(winCount >= wins) };
      return { group: OWN_GROUP, winCount, targetName: NAMES[winCount]!, battleBean };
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

export const peakRaceMoments: Moments = { passes: raceOfBestOn, arrives: tellWaiting };
