/*
 * Writes the ladder with its arena, tiers and prizes, the timetable of the race, the texts and
 * dialogs of the team contests, and the points fought over by pairs. Most rewards are computed
 * from a position or rank, so the order of the lists decides what is paid. Rewards go through
 * held, except at the points, which have boxes of their own. The global rows come last and take in
 * the timetable worked out earlier.
 */
import type { Content } from '../Content';
import { Ground } from '../Ground';

const SIZE = 26;
const LEAVES = 97;

/** Fights between players: tiers of the ladder, and what it pays. */
const TIERS = [
  { name: '青铜三段', group: 1, needStars: 3 },
  { name: '青铜二段', group: 1, needStars: 3 },
  { name: '青铜一段', group: 1, needStars: 3 },
  { name: '白银二段', group: 2, needStars: 4 },
  { name: '白银一段', group: 2, needStars: 4 },
  { name: '黄金二段', group: 3, needStars: 5 },
  { name: '黄金一段', group: 3, needStars: 5 },
  { name: '宗师', group: 4, needStars: 0 },
];
const LADDER = 1401;
/**
 * The text of lang row 1023 also speaks of ten bouts a day, in words, so it has to be changed
 * along with this number.
 */
const ATTEMPTS = 10;

/** The day of the race in seconds after midnight: six stages, a quarter of an hour apart. */
const RACE = { opens: 19 * 3600, ends: 22 * 3600, stage: 900, bets: 60, bout: 300 } as const;
/**
 * Global rows that hold the times, by stage. The numbers follow no regular step, so they are
 * listed, and the three lists need one entry for each stage.
 */
const STAGE_ROWS = {
  from: [136007, 136030, 136037, 136038, 136039, 136040],
  bets: [136014, 136031, 136043, 136044, 136045, 136046],
  bout: [136041, 136042, 136010, 136011, 136012, 136013],
} as const;

export function write(c: Content): void {
  // Joins goods as id#count with & between them, so held(['龙骨', 3], ['赤晶', 20]) gives two pairs.
  // Boxes use another format, with - and ;.
  const held = (...goods: [string, number][]) => goods.map(([name, count]) => `${c.id('item', name)}#${count}`).join('&');

  c.map(
    { id: LADDER, name: '试剑台', img: LADDER, cls: LEAVES, safe: 0, duplicate: 1 },
    {
      ground: new Ground(SIZE, SIZE, 't').patch('p', 3, 3, SIZE - 6, SIZE - 6),
      start: [13, 19],
      npcs: [],
      herds: [{ monster: c.id('monster', '无面阴将'), x: 13, y: 9, radius: 1, count: 1 }],
    },
  );
  c.row('duplicate', LADDER, {
    id: LADDER,
    mapId: LADDER,
    duplicateType: 0,
    totalTime: 180,
    tips: '试剑台',
    limitTimes: `1#${ATTEMPTS}`,
    buyTimes: '5#20',
  });
  // Both ladder tables get the same tiers. 宗师 needs 0 stars, so the && yields 0 and its order is 0
  // instead of its group.
  for (const [at, tier] of TIERS.entries())
    for (const table of ['ladderrank', 'kfladderrank']) c.row(table, at + 1, { id: at + 1, ...tier, order: tier.needStars && tier.group });
  // The lowest tier pays nothing, as it is left out here. 白银二段 is third among the rest: 300
  // points, 15 强化石, 3 赤晶 and 60 服战勋章.
  const paid = TIERS.slice(1).map(({ name }, at) => ({
    type: 1,
    levelname: name,
    needPoints: 100 * (at + 1),
    reward: held(['强化石', 5 * (at + 1)], ['赤晶', at + 1], ['服战勋章', 20 * (at + 1)]),
  }));
  const places = [
    { ranking: '1#1', reward: held(['龙骨', 3], ['赤晶', 20], ['灵羽', 30]) },
    { ranking: '2#3', reward: held(['龙骨', 2], ['赤晶', 12], ['灵羽', 20]) },
    { ranking: '4#10', reward: held(['赤晶', 8], ['灵羽', 10]) },
  ].map(row => ({ type: 2, ...row }));
  // Tier rewards and placings share one table: the seven tiers take rows 1 to 7 and the placings 8
  // to 10.
  c.rows('biqiReward', Object.fromEntries([...paid, ...places].map((row, at) => [at + 1, row])));

  const times = Object.fromEntries(
    STAGE_ROWS.from.flatMap((from, stage) => {
      // Seconds after midnight. Stage index 2 starts at 68400 + 1800 = 70200, which is 19:30; its
      // bets row holds 70260 and its bout row 70500.
      const start = RACE.opens + stage * RACE.stage;
      return [
        [from, { value: String(start) }],
        [STAGE_ROWS.bets[stage]!, { value: String(start + RACE.bets) }],
        [STAGE_ROWS.bout[stage]!, { value: String(start + RACE.bout) }],
      ];
    }),
  );
  // The id starts at 0 for players without a rank, and the added constants keep each reward above
  // zero there: 1 赤晶 on reaching it, 5 赤晶 and 5 灵羽 for the season, 1 强化石 a day.
  const dans = ['无段位', '青铜', '白银', '黄金', '宗师'].map((name, id) => [
    id,
    {
      id,
      name,
      rankReachReward: held(['赤晶', 4 * id + 1]),
      seasonReward: held(['赤晶', 10 * id + 5], ['灵羽', 5 * id + 5]),
      dayReward: held(['强化石', 5 * id + 1]),
    },
  ]);
  c.rows('pvpladderRank', Object.fromEntries(dans));
  // Falls from 30 赤晶 at rank 1 to 3 at rank 10. Rank 11 would come to 0, so a longer list needs
  // another formula.
  for (let rank = 1; rank <= 10; rank++) c.row('pvpladderRankReward', rank, { rank, item: held(['赤晶', 33 - 3 * rank]) });

  c.rows('lang', {
    1023: '与其他区服的高手对决，胜一场得一星，负一场失一星。<br>每日有十场，用去的每半个时辰恢复一场。',
    9587: '每月一个赛季，月底结束时按排行和段位发放奖励；每日奖励次日发放。奖励都随邮件送达。',
    9917: '每周一、三、五 20:00 开启，共三轮',
    9918: '两人一队，每轮先抢占据点，再进入秘境争夺首领归属。据点上的小队可被战力更高的小队取代。',
    9901: '每月三轮，三人一队。报名期内由队长报名，比赛日在指定时间内匹配对手。先击败对方三人者得胜。',
    9902: '第一轮\n报名：每月1日至7日\n比赛：8日、9日、10日\n时间：12:00-13:00、20:00-22:00\n胜一场得30分，负一场得10分。积分前五十的战队在本轮结束时获得排行奖励。',
    9903: '三人全部准备后，队长即可匹配对手。队员也可以强制匹配，但需等待冷却。',
    9904: '邀请你加入战队',
    9905: '第二轮\n报名：每月11日至17日\n比赛：18日、19日、20日\n时间：12:00-13:00、20:00-22:00\n胜一场得30分，负一场得10分。积分前五十的战队在本轮结束时获得排行奖励。',
    9906: '第三轮\n报名：每月21日至25日\n比赛：26日、27日、28日\n时间：12:00-13:00、20:00-22:00\n胜一场得30分，负一场得10分。积分前五十的战队在本轮结束时获得排行奖励。',
  });
  const ask = { title: '提示', buttons: '取 消#确 定' };
  c.rows('tipsBox', {
    1314: { ...ask, text: '据点占领有变化，是否查看？' },
    1007: { ...ask, text: '是否接任队长？' },
    1008: { ...ask, text: '是否将队长转移给该队员？' },
    1009: { ...ask, text: '还有队员未准备，是否仍要匹配？' },
    1010: { ...ask, text: '是否退出战队？', select: '不再提示' },
    1011: { ...ask, text: '队伍正在匹配对手，请稍候。' },
  });
  const counts = [1, 3, 5, 10, 20].map((num, at) => [at + 1, { id: at + 1, num, item: held(['强化石', 5 * (at + 1)], ['赤晶', at + 1]) }]);
  c.rows('newpvpladdernumberreward', Object.fromEntries(counts));
  const ranks = Object.fromEntries(
    Array.from({ length: 50 }, (_, at) => {
      // The first three get 龙骨 as well, with 30, 25 and 20 赤晶. Rank 4 drops to 12, then one less
      // per rank down to 3 at rank 13, where Math.max holds it up to rank 50.
      const item = at < 3 ? held(['龙骨', 3 - at], ['赤晶', 30 - 5 * at]) : held(['赤晶', Math.max(3, 15 - at)]);
      return [at + 1, { item, item1: item }];
    }),
  );
  c.rows('newpvpladderrankreward', { 1: ranks, 2: ranks, 3: ranks });

  // Sorted from the highest rank down. The loop below pays the ranking from these same entries, so
  // a new order changes prizes as well as places on the map.
  const POINTS: [rank: number, x: number, y: number][] = [
    [4, 440, 330],
    [3, 300, 420],
    [3, 590, 420],
    [2, 200, 540],
    [2, 450, 520],
    [2, 700, 540],
    [1, 150, 380],
    [1, 330, 620],
    [1, 580, 640],
    [1, 760, 390],
  ];
  for (const [at, [rank, x, y]] of POINTS.entries()) {
    const id = at + 1;
    // Writes the box and hands back its key, so the call can stand where a row needs a reference.
    const box = (key: number, ...goods: [string, number][]) => {
      c.row('box', key, { items: goods.map(([name, count]) => `${c.id('item', name)}-${count}`).join(';') });
      return key;
    };
    // Win boxes start at 97001 and lose boxes at 97101, which leaves room for a hundred points
    // before they meet. The first point, of rank 4, pays 16 赤晶 and 4 龙骨 for a win and 4 赤晶 for a
    // loss.
    const winShow = box(97_000 + id, ['赤晶', 4 * rank], ['龙骨', rank]);
    const loseShow = box(97_100 + id, ['赤晶', rank]);
    c.row('kfpkpoint', id, { id, rank, index: `${x}#${y}`, winShow, loseShow, spShow: winShow });
    // The win boxes of the first eight points double as prizes for places 1 to 8. Rows of type 2
    // start at 101 to keep clear of these keys.
    if (id <= 8) c.row('kfpkrank', id, { type: 1, rank: `${id}#${id}`, reward: winShow });
    c.row('kfpkrank', 100 + id, { type: 2, reward: winShow });
  }

  c.rows('global', {
    ...times,
    426001: { value: '1200#300#30#600' },
    426003: { value: '0|0|4#3#2#1' },
    426005: { value: '1#3#5' },
    330001: { value: '1#7|11#17|21#25' },
    330002: { value: '8#9#10|18#19#20|26#27#28' },
    330003: { value: '720#780&1200#1320' },
    330004: { value: '10' },
    330006: { value: '1#2#3#4#5#6#7#8#9#10#11#12' },
    330012: { value: '5' },
    330015: { value: '5' },
    177: { value: String(LADDER) },
    42404: { value: String(LADDER) },
    136015: { value: '60' },
    136053: { value: '10' },
    136054: { value: '50000' },
    136055: { value: '3#1' },
    136056: { value: String(RACE.opens - 1800) },
    136057: { value: String(RACE.ends) },
  });
}
