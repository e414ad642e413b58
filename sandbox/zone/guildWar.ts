import { splitCosts } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { gain } from './bag';
import { guildOf } from './guild';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

const MAZE = 1306;
const RIVALS = ['云海阁', '长风盟', '断桥残雪堂', '不夜城', '青衫会', '寒潭帮', '天下第一庄'];
const HEROES = ['一剑霜寒', '月下听蝉', '山中人', '不系舟', '陆听澜'];
const CHINA = 8 * 3_600_000;
const GROUP_DAYS = 7;
const SEASON_DAYS = 9;
const LAST_START = 20;
const DUELS = 5;
const LEADER = 99;
const BATTLE = { from: 21 * 60 + 30, until: 21 * 60 + 56 } as const;
const JACKPOT = 128_000;
/** What it is worth to have come to the maze. */
const PRESENCE = 100;

/** The order of the own masters, and what a player has earned in the maze. */
const orders = new WeakMap<Player, number[]>();
const earned = new WeakMap<Player, { score: number; claimed: number[] }>();

const chinese = (player: Player): Date => new Date(player.zone.now + CHINA);
/** A season of nine days in a row, in which today is the third where the month allows it. */
function calendar(player: Player): { month: number; dateList: number[] } {
  const today = chinese(player);
  const first = Math.max(1, Math.min(LAST_START, today.getUTCDate() - 2));
  return { month: today.getUTCMonth() + 1, dateList: Array.from({ length: SEASON_DAYS }, (_, at) => first + at) };
}

interface Side {
  sid: number;
  serverName: string;
  unionId: number;
  unionName: string;
}
/** The own guild and seven invented ones. */
function sides(player: Player): Side[] {
  const own = guildOf(player.zone, player.lid);
  const names = [own?.name ?? '听雨楼', ...RIVALS];
  return names.map((unionName, at) => ({
    sid: at + 1,
    serverName: '青岚镇_混服',
    unionId: at ? at : (own?.id ?? RIVALS.length + 1),
    unionName,
  }));
}

/** Everybody meets everybody once: the first stays, the others move on around him. */
function pairsOf(round: number): [number, number][] {
  const others = Array.from({ length: GROUP_DAYS }, (_, at) => 1 + ((at + round) % GROUP_DAYS));
  const [first = 1, ...rest] = others;
  return [[0, first], ...[0, 1, 2].map((at): [number, number] => [rest[at]!, rest[5 - at]!])];
}
const wins = (one: number, other: number): boolean => one < other;
const roundsOver = (player: Player): number => {
  const today = chinese(player).getUTCDate();
  return calendar(player)
    .dateList.slice(0, GROUP_DAYS)
    .filter(day => day < today).length;
};

/** The masters of a guild: its own members, and nobody in the places that are left. */
function ownMasters(player: Player): number[] {
  const members = guildOf(player.zone, player.lid)?.members.map(({ id }) => id) ?? [player.lid];
  const known = orders.get(player) ?? Array.from({ length: DUELS }, (_, at) => members[at] ?? 0);
  orders.set(player, known);
  return known;
}
const lineUp = (player: Player) =>
  ownMasters(player).map((id, at) => {
    const { name = '', sex = 1, career = 1 } = player.zone.characters.get(id) ?? {};
    return { roleId: id, roleName: name, rank: at || LEADER, sex, career, index: at + 1, result: 0 };
  });
const rivals = () =>
  HEROES.map((roleName, at) => ({ roleId: at + 1, roleName, rank: at || LEADER, sex: 1 + (at % 2), career: 1 + (at % 3) }));

/** What the client must know of the season before it asks. */
function sendSeason(player: Player): void {
  player.send(237001, calendar(player));
  player.send(
    237003,
    sides(player).map((side, at) => ({ ...side, rank: at + 1, leaderName: at ? HEROES[at % HEROES.length]! : player.character.name })),
  );
  player.send(
    237004,
    sides(player).map(({ unionId }) => Long.createLongFromNumber(unionId)),
  );
}
function callToBattle(player: Player): void {
  const now = chinese(player);
  const minute = now.getUTCHours() * 60 + now.getUTCMinutes();
  const isBattle = minute >= BATTLE.from && minute < BATTLE.until && calendar(player).dateList.includes(now.getUTCDate());
  if (!isBattle || !guildOf(player.zone, player.lid)) return;
  const [own, enemy] = sides(player) as [Side, Side];
  player.send(237013, {
    ...{
      selfOrderList: lineUp(player),
      selfSid: own.sid,
      selfServerName: own.serverName,
      selfUnionId: own.unionId,
      selfUnionName: own.unionName,
    },
    ...{
      targetOrderList: [],
      targetSid: enemy.sid,
      targetServerName: enemy.serverName,
      targetUnionId: enemy.unionId,
      targetUnionName: enemy.unionName,
    },
  });
}
const tellEarned = (player: Player): void => {
  const { score, claimed } = earned.get(player) ?? { score: 0, claimed: [] };
  player.send(237033, { hasReward: claimed, personScore: score });
};

export const guildWarHandlers: Handlers = {
  237020(player) {
    sendSeason(player);
    player.send(237021, ['1']);
    callToBattle(player);
  },
  237005(player) {
    const over = roundsOver(player);
    const all = sides(player);
    const roundList = Array.from({ length: GROUP_DAYS }, (_, round) => ({
      round: round + 1,
      resultList: pairsOf(round).flatMap(([one, other]) => [
        { ...all[one]!, result: round >= over ? 0 : wins(one, other) ? 1 : 2 },
        { ...all[other]!, result: round >= over ? 0 : wins(one, other) ? 2 : 1 },
      ]),
    }));
    player.send(237006, { unionId: all[0]!.unionId, roundList });
  },
  237007(player) {
    const met = Array.from({ length: roundsOver(player) }, (_, round) => pairsOf(round)).flat();
    const rankList = sides(player)
      .map((side, at) => {
        const winCount = met.filter(([one, other]) => (wins(one, other) ? one : other) === at).length;
        return { ...side, winCount, loseCount: roundsOver(player) - winCount, score: 3 * winCount };
      })
      .sort((one, other) => other.score - one.score)
      .map((side, at) => ({ ...side, rank: at + 1 }));
    player.send(237008, { unionId: sides(player)[0]!.unionId, rankList });
  },
  237010(player, [one, other]: [number, number]) {
    const order = ownMasters(player);
    if (order[one - 1] === undefined || order[other - 1] === undefined) return;
    [order[one - 1], order[other - 1]] = [order[other - 1]!, order[one - 1]!];
    player.send(237009, lineUp(player));
  },
  237014(player) {
    const [own, enemy] = sides(player) as [Side, Side];
    const mine = lineUp(player).map(({ index: _, result: __, ...master }) => ({ ...master, param: '' }));
    const theirs = rivals().map(master => ({ ...master, param: '' }));
    if (roundsOver(player))
      player.send(237015, [
        { ...own, playBeanList: mine },
        { ...enemy, playBeanList: theirs },
      ]);
  },
  237016(player, [type]: [number]) {
    if (roundsOver(player) < GROUP_DAYS) return;
    const scheduleInfo = sides(player).map((side, at) => ({ ...side, fail: false, round: 1, index: at }));
    player.send(237017, { type, scheduleInfo });
  },
  237019: player => player.send(237018, JACKPOT),
  237022(player, [seasonIndex]: [string]) {
    const none = { cloth: 0, weapon: 0, wing: 0, fashionTitle: 0, fashionCloth: 0, fashionWing: 0, fashionWeapon: 0 };
    const rest = { fashionFootMark: 0, head: 0, douli: 0, dunpai: 0, veil: 0, zhenfa: 0 };
    player.send(237023, {
      seasonIndex,
      rankList: sides(player)
        .slice(1)
        .map((side, at) => ({ ...side, round: 5 - Math.min(4, at), leaderName: HEROES[at % HEROES.length]! })),
      topUnionMemberList: rivals().map(hero => ({ ...none, ...rest, ...hero })),
    });
  },
  /** Enters the maze. Its flags are free, and its master comes soon. */
  237024(player) {
    const { now } = player.zone;
    if (!earned.has(player)) earned.set(player, { score: PRESENCE, claimed: [] });
    player.zone.travel(player, MAZE);
    player.send(237025, { selfScore: 0, targetScore: 0 });
    const free = { state: 0, occupyTime: 0, occupyUnionId: 0, unionName: '', unionId: 0 };
    player.send(
      237035,
      Object.keys(player.zone.content.tables.xiandao ?? {}).map(id => ({ ...free, cfgId: Number(id) })),
    );
    player.send(237039, { time1: Math.floor(now / 1000) + 300, time2: 0 });
    tellEarned(player);
  },
  237034(player, [id]: [number]) {
    const own = earned.get(player);
    const rows = (player.zone.content.tables.xiandaoreward as Record<number, Record<number, { param: number; reward: string }>>)[1]!;
    const row = rows[id];
    if (!own || !row || own.claimed.includes(id) || own.score < row.param) return;
    own.claimed.push(id);
    for (const [itemId, count] of splitCosts(row.reward)) gain(player, itemId, count);
    tellEarned(player);
  },
  237040(player) {
    const [own] = sides(player) as [Side];
    const { name } = player.character;
    const fighter = { name, killQuantity: 0, deadQuantity: 0, assistsQuantity: 0, unionId: own.unionId, unionName: own.unionName };
    player.send(237031, { selfScore: 0, targetScore: 0, isWin: 2, playerScoreList: [{ ...fighter, mvp: 0, ownTime: 0 }] });
  },
};

export const guildWarMoments: Moments = { logsIn: sendSeason };
