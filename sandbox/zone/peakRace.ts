import { splitNum, splitText } from '../../src/config/split';
import { gain, pay, unpack } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { World } from './World';

/** The race of the best, as the zone plays it: in each pair the one who stands first wins. */
const FIGHTERS = 64;
const STAGES = 6;
/** Where the player stands: he wins three stages. */
const SEAT = 8;
const OWN_GROUP = 1;
const NAMES = ['一剑霜寒', '月下听蝉', '山中人', '不系舟', '陆听澜', '南山南', '小满', '青灯客'];
const WAITING = [12018, 12020];
const Rule = {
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

/** How many stages are decided at this second of the day. */
const decided = (player: Player): number => {
  const second = (player.zone.now - player.zone.midnight) / 1000;
  return Rule.ends.filter(id => second >= Number(rule(player, id))).length;
};
/** The number of stages that a seat wins. */
const strength = (seat: number): number => {
  let wins = 0;
  while (wins < STAGES && seat % 2 ** (wins + 1) === 0) wins++;
  return wins;
};

function fighters(player: Player, group: number) {
  const stages = decided(player);
  return Array.from({ length: FIGHTERS }, (_, seat) => {
    const isOwn = group === OWN_GROUP && seat === SEAT;
    const { name, career, sex } = isOwn
      ? player.character
      : { name: NAMES[(seat + group) % 8]!, career: 1 + (seat % 3), sex: 1 + (seat % 2) };
    const rid = isOwn ? player.lid : 900_000 + 100 * group + seat;
    return { rid, name, career, sex, group, winCount: Math.min(stages, strength(seat)), power: 10_000 * (FIGHTERS - seat) };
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

/** The seat that two fighters' match was won from, and in how many games. */
function gamesOf(player: Player, one: number, other: number) {
  const seatOf = (rid: number): number => (rid === player.lid ? SEAT : rid % 100);
  const first = strength(seatOf(one)) > strength(seatOf(other));
  return { rid: one, winCount: first ? 2 : 1, targetWinCount: first ? 1 : 2 };
}

function tellWorship(player: Player): void {
  const { records } = player.character;
  const worshipCount = records[Kept.day] === player.zone.midnight / 1000 ? (records[Kept.worships] ?? 0) : 0;
  player.send(321023, { name: '月下听蝉', sex: 2, fashionWeapon: 0, fashionCloth: 0, worshipCount });
}

/** Somebody has come to the map where fighters wait. */
function tellWaiting(player: Player): void {
  if (!WAITING.includes(player.world.id)) return;
  const { since, taken } = guestOf(player);
  const curWinCount = Math.min(decided(player), strength(SEAT));
  const time = Math.floor((player.zone.now - since) / 1000);
  player.send(321018, OWN_GROUP);
  player.send(321011, taken);
  player.send(321009, { curWinCount, group: OWN_GROUP, totalWinCount: 2 * curWinCount, totalLoseCount: curWinCount, time });
}

const stages = new WeakMap<World, number>();

/** A stage has been decided: who waits for it hears how his match has ended. */
function raceOfBestOn(world: World): void {
  const [first] = world.players;
  if (!WAITING.includes(world.id) || !first) return;
  const now = decided(first);
  const before = stages.get(world) ?? now;
  stages.set(world, now);
  if (now > before) for (const player of world.players) player.send(321016, Number(now <= strength(SEAT)));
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
    const battles = Array.from({ length: Math.min(decided(player), strength(SEAT) + 1) }, (_, winCount) => {
      const battleBean = { rid: player.lid, winCount: winCount < strength(SEAT) ? 2 : 0, targetWinCount: 1 };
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
