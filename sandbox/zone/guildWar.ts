import { splitText } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { HEROES } from './contestants';
import { guildIdOf, guildMembers, guildOf } from './guild';
import { battleNow, battlesOver, GROUP_DAYS, seasonOf, stageOf } from './guildSeason';
import { post, write } from './mail';
import { type Battle, battleOf, isAhead, MAZE, RIVAL, scoresOf, tellEnd } from './maze';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { World } from './World';
import type { Zone } from './Zone';

const RIVALS = [RIVAL.unionName, '长风盟', '断桥残雪堂', '不夜城', '青衫会', '寒潭帮', '天下第一庄'];
const DUELS = 5;
/** Ends a season, with all that was told of it, and opens the next one. */
const Season = { ends: -1, opens: 0 } as const;
const LEADER = 99;
const STRONG = 60;
/** The row of what a round pays. */
const PAY = 4;
const JACKPOT = 128_000;
/** What the strikes in the maze are worth, by the place that they bring: the first three, the ten best, and the others. */
const KILLS = 45_204;
const FIRSTS = [1, 2, 3, 10];

/** The order of the masters of a guild, or of somebody without one. */
const orders = new WeakMap<object, number[]>();

declare module './Character' {
  interface Character {
    /** How many rounds of a month were over when it was paid for them last. */
    rounds?: { month: number; over: number };
  }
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
/** How each guild has fought, by the month and the battle; in battles that nobody saw it has won. */
const outcomes = new WeakMap<Zone, Map<string, boolean>>();
const keyOf = (month: number, battle: number, guild = 0): string => `${month} ${battle} ${guild}`;
const hasWon = (player: Player, battle: number): boolean =>
  outcomes.get(player.zone)?.get(keyOf(seasonOf(player.zone).month, battle, guildIdOf(player))) ?? true;
/** Whether the first of two guilds wins a round: the own one is the first of all. */
const wins = (player: Player, round: number, one: number, other: number): boolean =>
  one && other ? one < other : hasWon(player, round) === !one;
const roundsOver = ({ zone }: Player): number => Math.min(GROUP_DAYS, battlesOver(zone));

/** The group by its points. */
function standings(player: Player) {
  const winners = Array.from({ length: roundsOver(player) }, (_, round) =>
    pairsOf(round).map(([one, other]) => (wins(player, round, one, other) ? one : other)),
  ).flat();
  return sides(player)
    .map((side, at) => {
      const winCount = winners.filter(winner => winner === at).length;
      return { ...side, winCount, loseCount: roundsOver(player) - winCount, score: 3 * winCount };
    })
    .sort((one, other) => other.score - one.score)
    .map((side, at) => ({ ...side, rank: at + 1 }));
}

/** How many of a group come into each bracket of the world stage. */
const PROMOTED = 4;
const OTHERS = [
  ['松风', '竹月', '梅雪'],
  ['江流', '湖光', '沧海'],
] as const;
const HOUSES = ['堂', '阁', '盟', '会'] as const;
/** A bracket before a battle: each of the own group begins in a quarter of its own, among guilds from elsewhere. */
function bracketOf(player: Player, type: number, stages: number) {
  const group = standings(player).slice(PROMOTED * (type - 1), PROMOTED * type);
  const guilds = group.flatMap((side, quarter) => [
    side,
    ...OTHERS[type - 1]!.map((name, at) => {
      const sid = 10 * type + 3 * quarter + at;
      return { sid, serverName: side.serverName, unionId: 100 + sid, unionName: name + HOUSES[quarter] };
    }),
  ]);
  const all = guilds.map(({ sid, serverName, unionId, unionName }, index) => ({
    sid,
    serverName,
    unionId,
    unionName,
    index,
    fail: false,
    round: 1,
  }));
  const own = sides(player)[0]!.unionId;
  let left = all;
  for (let stage = 0; stage < stages; stage++)
    left = left.flatMap((one, at) => {
      const other = left[at + 1];
      if (at % 2 || !other) return [];
      const isFirst =
        one.unionId === own ? hasWon(player, GROUP_DAYS + stage) : other.unionId !== own || !hasWon(player, GROUP_DAYS + stage);
      const [winner, loser] = isFirst ? [one, other] : [other, one];
      winner.round++;
      loser.fail = true;
      return [winner];
    });
  return { all, left };
}

/** Whom the own guild meets in a battle; nobody once it is out. */
function enemyIn(player: Player, battle: number): Side | undefined {
  if (battle < GROUP_DAYS) return sides(player)[pairsOf(battle)[0]![1]];
  const own = sides(player)[0]!.unionId;
  for (const type of [1, 2]) {
    const { left } = bracketOf(player, type, battle - GROUP_DAYS);
    const at = left.findIndex(({ unionId }) => unionId === own);
    if (at >= 0) return left[at % 2 ? at - 1 : at + 1];
  }
  return undefined;
}
const isOut = (player: Player): boolean => {
  const over = battlesOver(player.zone);
  return over > GROUP_DAYS && !Array.from({ length: over - GROUP_DAYS }, (_, stage) => hasWon(player, GROUP_DAYS + stage)).every(Boolean);
};

/** The masters of a guild: its own members, and nobody in the places that are left. */
function ownMasters({ zone, lid, character }: Player): number[] {
  const guild = guildOf(zone, lid);
  const members = guild?.members.map(({ id }) => id) ?? [lid];
  const known = (orders.get(guild ?? character) ?? []).map(id => (members.includes(id) ? id : 0));
  const others = members.filter(id => !known.includes(id));
  const order = Array.from({ length: DUELS }, (_, at) => known[at] || (others.shift() ?? 0));
  orders.set(guild ?? character, order);
  return order;
}
const Duel = { open: 0, won: 1, lost: -1 } as const;
const resultOf = (won: boolean | undefined): number => (won === undefined ? Duel.open : won ? Duel.won : Duel.lost);
const lineUp = (player: Player, duels?: Battle['duels']) =>
  ownMasters(player).map((id, at) => {
    const { name = '', sex = 1, career = 1 } = player.zone.characters.get(id) ?? {};
    return { roleId: id, roleName: name, rank: at || LEADER, sex, career, index: at + 1, result: resultOf(duels?.get(at)) };
  });
const rivals = () =>
  HEROES.map((roleName, at) => ({ roleId: at + 1, roleName, rank: at || LEADER, sex: 1 + (at % 2), career: 1 + (at % 3) }));

/** What the client must know of the season before it asks. */
function sendSeason(player: Player): void {
  const { zone } = player;
  player.send(237001, seasonOf(zone));
  const stage = stageOf(zone);
  if (stage !== 'runs') player.send(237026, Season.ends);
  if (stage === 'over') return;
  player.send(237026, Season.opens);
  player.send(237027, isOut(player));
  player.send(
    237003,
    sides(player).map((side, at) => ({ ...side, rank: at + 1, leaderName: at ? HEROES[at % HEROES.length]! : player.character.name })),
  );
  player.send(
    237004,
    sides(player).map(({ unionId }) => Long.createLongFromNumber(unionId)),
  );
}
/** The battle of this evening in which members of a guild are. */
function battleFor(player: Player): { at: number; minute: number; enemy: Side } | undefined {
  const now = guildOf(player.zone, player.lid) && battleNow(player.zone);
  const enemy = now && enemyIn(player, now.at);
  return enemy && { ...now, enemy };
}
/** Tells both line-ups, as far as they are known, and how their duels have ended. */
function callToBattle(player: Player): void {
  const { enemy, minute = 0 } = battleFor(player) ?? {};
  if (!enemy) return;
  const [own] = sides(player) as [Side];
  const battle = battleOf(player);
  const { duels } = battle;
  battle.rival = enemy.unionName;
  const isLost = (at: number) => (duels.has(at) ? !duels.get(at) : undefined);
  player.send(237013, {
    selfOrderList: lineUp(player, duels),
    selfSid: own.sid,
    selfServerName: own.serverName,
    selfUnionId: own.unionId,
    selfUnionName: own.unionName,
    targetOrderList: rivals()
      .slice(0, Math.min(minute, DUELS))
      .map((master, at) => ({ ...master, index: at + 1, result: resultOf(isLost(at)) })),
    targetSid: enemy.sid,
    targetServerName: enemy.serverName,
    targetUnionId: enemy.unionId,
    targetUnionName: enemy.unionName,
  });
  player.send(237025, scoresOf(battle, guildIdOf(player)));
}

/** A master beats his rival when he is there and has come far enough. */
function duel(player: Player, round: number): void {
  const { level = 0 } = player.zone.characters.get(ownMasters(player)[round] ?? 0) ?? {};
  const result = level >= STRONG;
  const battle = battleOf(player);
  if (!battle.duels.has(round)) {
    battle.duels.set(round, result);
    battle.war.add(result ? (guildIdOf(player) ?? 0) : RIVAL.unionId, 1);
  }
  player.send(237012, { round, result });
  player.send(237025, scoresOf(battle, guildIdOf(player)));
}
function reveal(player: Player, round: number): void {
  const { roleId, roleName, rank, sex, career } = rivals()[round]!;
  player.send(237011, { round, targetRoleId: roleId, targetRoleName: roleName, targetRank: rank, targetSex: sex, targetCareer: career });
}

/** The minute of which each player has heard last, and the battle of the evening. */
interface Evening {
  at: number;
  minute: number;
  battle: Battle;
}
const evenings = new WeakMap<Player, Evening>();

/** Whoever has struck somebody down in the maze is paid for it once the round is over, wherever he is then. */
function payKills(zone: Zone, battle: Battle): void {
  const tiers = splitText((zone.content.tables.global[KILLS] as { value: string }).value, '|');
  const fighters = [...battle.deeds].filter(([, { kills }]) => kills > 0).sort(([, one], [, other]) => other.kills - one.kills);
  for (const [at, [character, { kills }]] of fighters.entries()) {
    const tier = FIRSTS.filter(last => at >= last).length;
    post(zone, character, '行会争霸杀敌奖励', `本轮击败 ${kills} 人，名列第 ${at + 1}。`, tiers[tier]);
  }
}

/** The round that is fought, or was fought when somebody was here last, with the battle of each guild. */
interface Round {
  month: number;
  at: number;
  battles: Map<number, Battle>;
}
const rounds = new WeakMap<Zone, Round>();
/** Once a round is over it has its winners, and its fighters are paid. */
function closeRound(zone: Zone): void {
  const round = rounds.get(zone);
  if (!round || battleNow(zone)?.at === round.at) return;
  rounds.delete(zone);
  const { month, at } = round;
  const won = outcomes.get(zone) ?? new Map<string, boolean>();
  outcomes.set(zone, won);
  for (const [guild, battle] of round.battles) {
    won.set(keyOf(month, at, guild), isAhead(battle, guild));
    payKills(zone, battle);
  }
}

/** Pays a member for each round that has ended since he was paid last, also while he was away. */
function payRounds(player: Player): void {
  const { zone, character } = player;
  const { month } = seasonOf(zone);
  const over = battlesOver(zone);
  const last = character.rounds ?? { month, over };
  character.rounds = { month, over };
  if (!guildOf(zone, player.lid)) return;
  const rows = zone.content.tables.fzRewardConfig![PAY] as Record<number, { item: string; item2: string }>;
  for (let round = last.month === month ? last.over : 0; round < over; round++) {
    if (!enemyIn(player, round)) continue;
    const isWon = hasWon(player, round);
    const { item, item2 } = rows[isWon ? 1 : 2]!;
    const words = isWon ? '本轮对战获胜，这是行会的战利品。' : '本轮对战惜败，来日再战。';
    write(player, '行会争霸奖励', words, character.guild ? item : item2);
  }
}

/** The round is over for a member of a guild, or he has left it. */
function endRound(player: Player, { battle }: Evening): void {
  payRounds(player);
  player.send(237027, isOut(player));
  if (player.world.id !== MAZE && guildIdOf(player)) tellEnd(battle, player);
}

/** Who belongs to a guild hears of its battle minute by minute, wherever he is. */
function evening(world: World): void {
  for (const { zone } of world.players.slice(0, 1)) closeRound(zone);
  for (const player of world.players) {
    const now = battleFor(player);
    const before = evenings.get(player);
    if (!now || (before && now.at !== before.at)) {
      evenings.delete(player);
      if (before) endRound(player, before);
      continue;
    }
    const { at, minute } = now;
    if (minute === before?.minute) continue;
    const battle = before?.battle ?? battleOf(player);
    evenings.set(player, { at, minute, battle });
    const round = rounds.get(player.zone) ?? { month: seasonOf(player.zone).month, at, battles: new Map() };
    rounds.set(player.zone, round);
    round.battles.set(guildIdOf(player)!, battle);
    for (let passed = (before?.minute ?? -1) + 1; passed <= minute; passed++) {
      if (passed > 1 && passed <= DUELS + 1) duel(player, passed - 2);
      if (before && passed > 0 && passed <= DUELS) reveal(player, passed - 1);
    }
    if (!before) callToBattle(player);
  }
}

/** Whose page has begun anew in the middle of a battle knows of none: its window ends with the way onto the map. */
function enter(player: Player): void {
  if (evenings.has(player)) callToBattle(player);
}
/** Who comes back hears what he has missed. */
function arrive(player: Player): void {
  const { minute = 0, battle } = evenings.get(player) ?? {};
  if (!battle) return;
  for (let round = 0; round < Math.min(minute, DUELS); round++) reveal(player, round);
  for (const [round, result] of battle.duels) player.send(237012, { round, result });
  player.send(237025, scoresOf(battle, guildIdOf(player)));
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
    const roundList = Array.from({ length: stageOf(player.zone) === 'runs' ? GROUP_DAYS : 0 }, (_, round) => ({
      round: round + 1,
      resultList: pairsOf(round).flatMap(([one, other]) => [
        { ...all[one]!, result: round >= over ? 0 : wins(player, round, one, other) ? 1 : 2 },
        { ...all[other]!, result: round >= over ? 0 : wins(player, round, one, other) ? 2 : 1 },
      ]),
    }));
    player.send(237006, { unionId: all[0]!.unionId, roundList });
  },
  237007(player) {
    player.send(237008, { unionId: sides(player)[0]!.unionId, rankList: standings(player) });
  },
  237010(player, [one, other]: [number, number]) {
    const order = ownMasters(player);
    if (order[one - 1] === undefined || order[other - 1] === undefined) return;
    [order[one - 1], order[other - 1]] = [order[other - 1]!, order[one - 1]!];
    for (const member of guildMembers(player)) member.send(237009, lineUp(member));
  },
  /** The line-ups of the round before. */
  237014(player) {
    const over = roundsOver(player);
    const enemy = over && enemyIn(player, over - 1);
    if (!enemy) return;
    const mine = lineUp(player).map(({ index: _, result: __, ...master }) => ({ ...master, param: '' }));
    const theirs = rivals().map(master => ({ ...master, param: '' }));
    player.send(237015, [
      { ...sides(player)[0]!, playBeanList: mine },
      { ...enemy, playBeanList: theirs },
    ]);
  },
  237016(player, [type]: [number]) {
    const stages = battlesOver(player.zone) - GROUP_DAYS;
    if (stages >= 0) player.send(237017, { type, scheduleInfo: bracketOf(player, type, stages).all });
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

export const guildWarMoments: Moments = {
  logsIn(player) {
    closeRound(player.zone);
    sendSeason(player);
  },
  isIn: payRounds,
  enters: enter,
  arrives: arrive,
  passes: evening,
};
