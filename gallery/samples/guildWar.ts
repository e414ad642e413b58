/*
 * Builds a guild war from fixed tables of names and pushes it into the server war state as if the
 * server had answered. The stages stack: season() sets the clock and fills the tables, battle()
 * calls it and adds two teams, and maze() calls battle() and overwrites the score. Samples and
 * scenes pick one stage, change a detail where needed and then open a window, so the state is
 * there before the window asks for it.
 */
import { captureProgress, guildWarKills, guildWarResult } from '../../src/core/doors';
import { gd, uim } from '../../src/core/live';
import { clock } from '../../src/engine/clock';
import { Long } from '../../src/net/Long';
import { guildWarHub } from '../../src/pvp/doors';
import { FuzhanCtrl } from '../../src/pvp/guildWar/FuzhanCtrl';
import type { FuzhanGamePanel } from '../../src/pvp/guildWar/FuzhanGamePanel';
import { type FuzhanPop, FuzhanRadio } from '../../src/pvp/guildWar/FuzhanPop';
import { samples, scenes } from '../game';
import { item, pageScene } from '../props';

const id = (value: number): Long => Long.createLongFromNumber(value);
const GUILDS = ['听雨楼', '云海阁', '长风盟', '断桥残雪堂', '不夜城', '青衫会', '寒潭帮', '天下第一庄'];
const NAMES = ['青衫不改', '一剑霜寒十四', '月下听蝉', '山中人', '不系舟', '陆听澜', '南山南', '小满'];
const OWN = 1;
/**
 * Guild ids run on from 1 while names wrap after eight, so side(0) and side(8) share a name but
 * differ in id and server. side(0) is the player's own guild, as its id equals OWN.
 */
const side = (at: number) => ({ sid: 3 + 17 * at, serverName: '青岚镇_混服', unionId: id(at + 1), unionName: GUILDS[at % GUILDS.length]! });

/** An evening of the season, in China. */
function at(day: number, hour: number, minute: number): void {
  const { serv } = gd;
  // Server time is read as servertime + clock.now, so the difference to the wanted moment goes
  // into servertime alone. Month 2 is March, and hour - 8 turns China time into UTC: 20:00 becomes
  // 12:00.
  serv.servertime += Date.UTC(2026, 2, day, hour - 8, minute, 20) - (serv.servertime + clock.now);
  serv.openDay = 90;
}
const MASTERS = [0, 1, 2, 3, 4];
/**
 * The result is a function of the place, so it can go straight into map(). The person at from + at
 * = 4 gets role id 0: that is the fifth place of master(0) and the second of master(3). The first
 * place has rank 99, the others have rank 1 to 4.
 */
const master = (from: number, result: (at: number) => number) => (at: number) => ({
  roleId: id(from + at === 4 ? 0 : from + at + 1),
  roleName: NAMES[(from + at) % NAMES.length]!,
  rank: at ? at : 99,
  sex: 1 + (at % 2),
  career: 1 + (at % 3),
  index: at + 1,
  result: result(at),
});

/** A guild in the middle of its season. */
function season(day = 6, hour = 20, minute = 0): void {
  at(day, hour, minute);
  const { serverWar, union, player } = gd;
  // The same id as the first master of the own team has, so the player is one of the fighters.
  player.uid = id(1);
  union.unionInfo = {
    unionId: id(OWN),
    unionName: GUILDS[0]!,
    unionLevel: 5,
    leaderName: player.roleName,
    unionGold: 0,
    unionNum: 40,
    announcement: '',
    assistCompetence: 0,
  };
  serverWar.cleanAlldata();
  serverWar.isCleanData = 0;
  // Month 3 counts from one, unlike the month in Date.UTC. The default day 6 is the third date of
  // the list, which fits the two finished rounds below.
  serverWar.getDateInfo({ month: 3, dateList: [4, 5, 6, 7, 8, 9, 10, 14, 15] });
  serverWar.getUnionPowerList(MASTERS.map(at => ({ ...side(at), rank: at + 1, leaderName: NAMES[at]! })));
  serverWar.getActUnion(GUILDS.map((_, at) => id(at + 1)));
  serverWar.updateJackpot(id(1_286_400));
  // Neighbours are meant as pairs, and the indexes of each pair add up to 7: 0 and 7, 1 and 6, 2
  // and 5, 3 and 4.
  const order = [0, 7, 1, 6, 2, 5, 3, 4];
  // Rounds 1 and 2 carry results that alternate between 1 and 2 within each pair; the five later
  // rounds stay at 0. The last place of round 2 has guild id 0, which gives one pair without a
  // real opponent.
  const roundList = Array.from({ length: 7 }, (_, round) => ({
    round: round + 1,
    resultList: order.map((one, at) => ({
      ...side(one),
      unionId: id(round === 1 && at === 7 ? 0 : one + 1),
      result: round < 2 ? 1 + (at % 2) : 0,
    })),
  }));
  serverWar.getTeamInfo({ unionId: id(OWN), roundList });
  serverWar.getTeamRank(
    GUILDS.map((_, at) => ({ ...side(at), rank: at + 1, winCount: 2 - (at >> 2), loseCount: at >> 2, score: 12_860 - 900 * at })),
  );
  const playBeanList = (from: number) => MASTERS.map(at => ({ ...master(from, () => 0)(at), param: '' }));
  serverWar.updateLastTeamInfo([
    { ...side(0), playBeanList: playBeanList(0) },
    { ...side(3), playBeanList: playBeanList(3) },
  ]);
  const scheduleInfo = Array.from({ length: 16 }, (_, at) => {
    // The most specific test comes first, since 8 is also a multiple of 4 and 2. Of 16 guilds
    // eight end in round 1, four in round 2 and two in round 3; places 0 and 8 reach round 4 and
    // have not failed.
    const round = at % 8 === 0 ? 4 : at % 4 === 0 ? 3 : at % 2 === 0 ? 2 : 1;
    return { ...side(at), fail: round < 4, round, index: at };
  });
  serverWar.updateWorldDic({ type: 1, scheduleInfo });
  const looks = {
    wing: 0,
    fashionTitle: 0,
    fashionCloth: 0,
    fashionWing: 0,
    fashionWeapon: 0,
    fashionFootMark: 0,
    head: 0,
    douli: 0,
    dunpai: 0,
    veil: 0,
    zhenfa: 0,
  };
  // Both lists follow the order of the careers: place 1 has career 2 and takes the second weapon
  // and the second cloth.
  const weapons = ['沧浪阔刀', '寒玉月杖', '流火长剑'];
  const clothes = ['沧浪战甲', '寒玉法袍', '流火道衣'];
  serverWar.updateStarList(['2025-12', '2026-1', '2026-2']);
  // The index must be one of the seasons listed just above; it is the last of them.
  serverWar.getDetailDic({
    seasonIndex: '2026-2',
    rankList: Array.from({ length: 16 }, (_, at) => ({ ...side(at), round: 5, leaderName: NAMES[at % NAMES.length]! })),
    topUnionMemberList: [99, 1, 2, 3, 4, 5].map((rank, at) => ({
      ...looks,
      rank,
      roleId: id(at),
      roleName: NAMES[at]!,
      sex: 1 + (at % 2),
      career: 1 + (at % 3),
      weapon: item(weapons[at % 3]!),
      cloth: item(clothes[at % 3]!),
    })),
  });
}

/** A battle runs: two duels are over, and the third is fought. */
function battle(day = 6, minute = 33): void {
  season(day, 21, minute);
  const { serverWar } = gd;
  // The results mirror each other, 1 and -1 against -1 and 1, and the third duel is still 0 on
  // both sides. The enemy brings three masters against five, and its guild id 4 belongs to
  // GUILDS[3].
  Object.assign(serverWar, {
    curMineSeverSid: 3,
    curMineServerName: '青岚镇_混服',
    curMineUnionName: GUILDS[0],
    curMineUnionId: id(OWN),
    curEnemySeverSid: 128,
    curEnemyServerName: '沧浪_混服',
    curEnemyUnionName: GUILDS[3],
    curEnemyUnionId: id(4),
    curMineTeam: MASTERS.map(master(0, at => [1, -1][at] ?? 0)),
    curEnemyTeam: MASTERS.slice(0, 3).map(master(3, at => [-1, 1][at] ?? 0)),
  });
  serverWar.updateMasterBlood({ round: 2, selfHP: id(64_000), selfMaxHP: id(82_640), targetHP: id(1), targetMaxHP: id(90_000) });
  serverWar.updateScore({ selfScore: 1, targetScore: 1 });
}

/** The fight for the maze, with its master up. */
function maze(): void {
  battle(6, 41);
  const { serverWar } = gd;
  const now = Math.floor((gd.serv.servertime + clock.now) / 1000);
  // Replaces the 1:1 that battle() left from the duels.
  serverWar.updateScore({ selfScore: 1280, targetScore: 960 });
  serverWar.getMizhenInfo({ hasReward: [1], personScore: 128 });
  const point = (cfgId: number, unionId: number) => ({
    cfgId,
    state: 2,
    occupyTime: id(0),
    occupyUnionId: id(0),
    unionName: '',
    unionId: id(unionId),
  });
  // One point belongs to the own guild, one to the enemy of battle() and one, with id 0, to
  // nobody.
  serverWar.updatePoint([point(1, OWN), point(2, 4), point(3, 0)]);
  // These times are in seconds, so the maze closes in 3 minutes and 10 seconds.
  serverWar.updateMazeBattleTime({ time1: 0, time2: now + 190 });
  serverWar.updateMazeBattleOwner({ x: 9, y: 9, hpPer: 8640, ownerId: id(7), name: NAMES[1]! });
}

/**
 * Kills fall from 36 to 13 while deaths rise from 0 to 23, so the list is already sorted. The two
 * guilds take turns, and only the first player is mvp.
 */
const board = (isWin: number) => ({
  selfScore: 1280,
  targetScore: 960,
  isWin,
  playerScoreList: Array.from({ length: 24 }, (_, at) => ({
    name: NAMES[at % NAMES.length]!,
    killQuantity: 36 - at,
    deadQuantity: at,
    assistsQuantity: 12 + (at % 5),
    unionId: id(at % 2 ? 4 : OWN),
    unionName: GUILDS[at % 2 ? 3 : 0]!,
    mvp: Number(at === 0),
    ownTime: 420 - 13 * at,
  })),
});
/**
 * The changes in `more` run after the preparation, which would otherwise overwrite them, and
 * before the window opens. Whatever open() returns is handed on, and sheet() relies on that.
 */
const hub =
  (tab: number, prepare: () => void, ...more: (() => void)[]) =>
  () => {
    prepare();
    for (const one of more) one();
    guildWarHub.open(null, tab);
  };
samples[335] = () => {
  season();
  gd.serverWar.isLookkda = false;
  guildWarResult.open(board(1));
};
samples[407] = () => {
  season();
  gd.serverWar.isLookkda = true;
  guildWarKills.open(board(2));
};
samples[400] = () => {
  maze();
};
samples[218] = () => {
  maze();
  // The time is in milliseconds here, nine seconds ahead. The spread makes a copy, so the point in
  // the shared state keeps its own time; maze() has to run first to fill that point.
  captureProgress.open({ ...gd.serverWar.mizhenPoint[0]!, occupyTime: id(gd.serv.servertime + clock.now + 9000) });
};

scenes['331 guild war, groups'] = hub(FuzhanRadio.team, season);
/** One of the sheets over the page lies open. */
const sheet = (name: 'grp_fight' | 'grp_kill') => () => {
  const close = hub(FuzhanRadio.team, season)();
  // The page comes with the first refresh.
  clock.after(40, () => {
    // The window may be gone or its page not yet there when the timer fires, so both are checked.
    const page = (uim.getUI(331) as FuzhanPop | undefined)?.page as FuzhanGamePanel | null | undefined;
    if (page) page[name].visible = true;
  });
  return close;
};
scenes['331 guild war, rewards of a battle'] = sheet('grp_fight');
scenes['331 guild war, rewards for kills'] = sheet('grp_kill');
scenes['331 guild war, before the season'] = hub(FuzhanRadio.team, season, () => (gd.serverWar.teamInfoList = []));
// season() sets openDay to 90, so this has to come after it.
scenes['331 guild war, next season'] = hub(FuzhanRadio.team, season, () => (gd.serv.openDay = -99));
scenes['331 guild war, duels'] = hub(FuzhanRadio.team, battle);
scenes['331 guild war, order of the duels'] = hub(FuzhanRadio.team, () => battle(6, 30));
scenes['331 guild war, maze'] = hub(FuzhanRadio.team, maze);
scenes['331 guild war, world stage'] = hub(FuzhanRadio.world, season);
scenes['331 guild war, rules'] = hub(FuzhanRadio.rule, season);
scenes['331 guild war, rewards'] = hub(FuzhanRadio.reward, season);
scenes['331 guild war, hall of fame'] = hub(FuzhanRadio.star, season);
scenes['maze of the guild war'] = pageScene(FuzhanCtrl, undefined, maze);
