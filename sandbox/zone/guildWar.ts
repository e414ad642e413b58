import { Long } from '../../src/net/Long';
import { ofZone } from './calendar';
import { HEROES } from './contestants';
import { guildIdOf, guildOf } from './guild';
import { write } from './mail';
import { type Battle, battleOf, isAhead, MAZE, RIVAL, scoresOf, tellEnd } from './maze';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { World } from './World';
import type { Zone } from './Zone';

const RIVALS = [RIVAL.unionName, '长风盟', '断桥残雪堂', '不夜城', '青衫会', '寒潭帮', '天下第一庄'];
const GROUP_DAYS = 7;
const SEASON_DAYS = 9;
const LAST_START = 20;
const DUELS = 5;
const LEADER = 99;
/** Minutes of the day. */
const BATTLE = { starts: 21 * 60 + 30, lasts: 26 } as const;
const STRONG = 60;
/** The row of what a round pays. */
const PAY = 4;
const JACKPOT = 128_000;

/** The order of the own masters. */
const orders = new WeakMap<Player, number[]>();

const chinese = (player: Player): Date => ofZone(player.zone.now);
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
/** How the own guild has fought, by the day of the month; in rounds that nobody saw it has won. */
const outcomes = new WeakMap<Zone, Map<number, boolean>>();
const outcomeOf = (player: Player, round: number): boolean | undefined => outcomes.get(player.zone)?.get(calendar(player).dateList[round]!);
/** Whether the first of two guilds wins a round: the own one is the first of all. */
const wins = (player: Player, round: number, one: number, other: number): boolean =>
  one && other ? one < other : (outcomeOf(player, round) ?? true) === !one;
const roundsOver = (player: Player): number => {
  const today = chinese(player).getUTCDate();
  return calendar(player)
    .dateList.slice(0, GROUP_DAYS)
    .filter((day, round) => day < today || (day === today && outcomeOf(player, round) !== undefined)).length;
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
/** The minute of the battle of this evening in which members of a guild are. */
function minuteOf(player: Player): number | undefined {
  const now = chinese(player);
  const minute = 60 * now.getUTCHours() + now.getUTCMinutes() - BATTLE.starts;
  const isBattle = minute >= 0 && minute < BATTLE.lasts && calendar(player).dateList.includes(now.getUTCDate());
  return isBattle && guildOf(player.zone, player.lid) ? minute : undefined;
}
function callToBattle(player: Player): void {
  if (minuteOf(player) === undefined) return;
  const [own, enemy] = sides(player) as [Side, Side];
  player.send(237013, {
    ...{ selfOrderList: lineUp(player), selfSid: own.sid, selfServerName: own.serverName },
    ...{ selfUnionId: own.unionId, selfUnionName: own.unionName },
    ...{ targetOrderList: [], targetSid: enemy.sid, targetServerName: enemy.serverName },
    ...{ targetUnionId: enemy.unionId, targetUnionName: enemy.unionName },
  });
}

/** A master beats his rival when he is there and has come far enough. */
function duel(player: Player, round: number): void {
  const { level = 0 } = player.zone.characters.get(ownMasters(player)[round] ?? 0) ?? {};
  const result = level >= STRONG;
  const battle = battleOf(player.zone);
  if (!battle.duels.has(round)) {
    battle.duels.add(round);
    battle.war.add(result ? (guildIdOf(player) ?? 0) : RIVAL.unionId, 1);
  }
  player.send(237012, { round, result });
  player.send(237025, scoresOf(battle, player));
}
function reveal(player: Player, round: number): void {
  const { roleId, roleName, rank, sex, career } = rivals()[round]!;
  player.send(237011, { round, targetRoleId: roleId, targetRoleName: roleName, targetRank: rank, targetSex: sex, targetCareer: career });
}

/** The round is over for a member of a guild: the letter pays him. */
function endRound(player: Player, battle: Battle): void {
  const isWon = isAhead(battle, player);
  const won = outcomes.get(player.zone) ?? new Map<number, boolean>();
  outcomes.set(player.zone, won.set(chinese(player).getUTCDate(), isWon));
  const row = (player.zone.content.tables.fzRewardConfig![PAY] as Record<number, { item: string; item2: string }>)[isWon ? 1 : 2]!;
  const isLeader = player.character.guild?.id === guildIdOf(player);
  const words = isWon ? '本轮对战获胜，这是行会的战利品。' : '本轮对战惜败，来日再战。';
  write(player, '行会争霸奖励', words, isLeader ? row.item : row.item2);
  if (player.world.id !== MAZE) tellEnd(battle, player);
}

/** The minute of which each player has heard last, and the battle of the evening. */
const evenings = new WeakMap<Player, { minute: number; battle: Battle }>();

/** Who belongs to a guild hears of its battle minute by minute, wherever he is. */
function evening(world: World): void {
  for (const player of world.players) {
    const minute = minuteOf(player);
    const before = evenings.get(player);
    if (minute === before?.minute) continue;
    evenings.delete(player);
    if (minute === undefined) {
      if (before) endRound(player, before.battle);
      continue;
    }
    evenings.set(player, { minute, battle: before?.battle ?? battleOf(player.zone) });
    if (!before) callToBattle(player);
    if (minute > 1 && minute <= DUELS + 1) duel(player, minute - 2);
    if (minute > 0 && minute <= DUELS) reveal(player, minute - 1);
  }
}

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
        { ...all[one]!, result: round >= over ? 0 : wins(player, round, one, other) ? 1 : 2 },
        { ...all[other]!, result: round >= over ? 0 : wins(player, round, one, other) ? 2 : 1 },
      ]),
    }));
    player.send(237006, { unionId: all[0]!.unionId, roundList });
  },
  237007(player) {
    const winners = Array.from({ length: roundsOver(player) }, (_, round) =>
      pairsOf(round).map(([one, other]) => (wins(player, round, one, other) ? one : other)),
    ).flat();
    const rankList = sides(player)
      .map((side, at) => {
        const winCount = winners.filter(winner => winner === at).length;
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
};

export const guildWarMoments: Moments = { logsIn: sendSeason, passes: evening };
