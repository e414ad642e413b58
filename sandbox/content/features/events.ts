import type { Content } from '../Content';
import { reward } from '../goods';
import { homeButton } from '../homeButton';
import { Counted } from './activity';
import { SIEGE_TIME } from './sieges';

/** The group that a button of the home screen opens. */
export const EVENTS = 97;
const FIRST = 8_000_000;
/** The activity of a page, by the kind of the page. */
export const eventOf = (page: number): number => FIRST + page;

interface Event {
  page: number;
  name: string;
  description: string;
  more?: Record<string, unknown>;
}

/** The stores of the exchange pages, and their goods: price in ingots, and the limits. */
const STORE = 8801;
const GOODS: [goods: string, price: number, limits: Record<string, unknown>][] = [
  ['强化石 20', 120, { singleLimit: '1#3' }],
  ['灵羽 10', 240, { singleLimit: '2#5' }],
  ['赤晶 2', 300, { singleLimit: '1#1' }],
  ['经验丹 1', 160, {}],
  ['龙骨 1', 880_000, { allLimit: '2#50' }],
  ['山君宝箱 1', 120, { singleLimit: '2#3', buyCondition: 40_101, showText2: '80级可兑换' }],
];

const BOX = 46_020;
/** Days of the festival: tasks by what they count (1 levels, 3 logins, 13 kills) and how much of it. */
const DAYS: [name: string, tasks: [counts: number, needed: number, words: string][], all: string][] = [
  [
    '初灯',
    [
      [1, 10, '达到 10 级'],
      [13, 10, '击败 10 只怪物'],
      [3, 1, '登录游戏'],
    ],
    '赤晶 10',
  ],
  [
    '巡山',
    [
      [1, 30, '达到 30 级'],
      [13, 50, '击败 50 只怪物'],
      [3, 2, '累计登录 2 天'],
    ],
    '龙骨 1',
  ],
  [
    '夜宴',
    [
      [1, 50, '达到 50 级'],
      [13, 200, '击败 200 只怪物'],
      [3, 3, '累计登录 3 天'],
    ],
    '山君宝箱 3',
  ],
];
const FIRST_TASK = 46_300;
const LUXURY: [costs: string, reward: string, limit: number][] = [
  ['灵羽 10', '赤晶 1', 5],
  ['赤晶 5，强化石 50', '龙骨 1', 3],
  ['龙骨 3，灵羽 30', '山君宝箱 2', 1],
  ['回春丹 20', '凝神散 20', 0],
];
const SIEGE = 1110;
/** The map whose bosses players compete for, with three of them. */
const LAIR = 1002;
/** Where the dragon of the pool lives. */
const POOL = 2103;
/** The lair of the king of wolves. */
const WOLF = 83_001;
const RECIPE = 9_990_001;
/** Sums of today that open the welfare boxes: their numbers are hundredths of a yuan and a little more, since others have the round ones. */
const SUMS: [sum: number, goods: string][] = [
  [698, '金创药 20，强化石 10，灵羽 2'],
  [3097, '赤晶 3，灵羽 10'],
  [9897, '龙骨 1，赤晶 10，经验丹 1'],
  [19_897, '山君宝箱 2，龙骨 2'],
];
/** What must be paid today for each welfare boss. */
const OWNED = ['断崖牛魔', '离火朱雀', '寒潭水蛟'];
const LORDS: [monster: string, yuan: number, goods: string][] = [
  ['断崖牛魔', 0, '赤晶-5;灵羽-10'],
  ['离火朱雀', 30, '龙骨-1;赤晶-10'],
  ['寒潭水蛟', 98, '山君宝箱-2;龙骨-2'],
];
const WEEKEND_DAYS = 15;
const WEEKEND: Record<string, unknown> = {};
const POINTS = [10, 20, 40, 60, 80, 100];
const PIECES: [piece: string, count: number, goods: string][] = [
  ['流火阔刀', 5, '20#888'],
  ['流火战甲', 5, '20#888'],
  ['沧浪阔刀', 20, '20#300'],
  ['青岚阔刀', 50, '20#100'],
];
const HELP = 46_290;

const BOXES = ['灵羽-10;强化石-30;回春丹-20', '龙骨-1;赤晶-10;经验丹-2'];

const PAGES: Event[] = [
  { page: 19, name: '冠名之争', description: '', more: { param: `${BOX}#100#${BOX + 1}#500#31` } },
  { page: 18, name: '开区冠名', description: '', more: { param: `${BOX}#100#${BOX + 1}#500#7` } },
  { page: 88, name: '活动商铺', description: '拿闲钱换好货。', more: { param: `${STORE}#20#2#63`, param3: 9578 } },
  { page: 312, name: '分季商铺', description: '', more: { param: `${STORE}#20#日用|${STORE + 1}#2#珍品` } },
  { page: 100_014, name: '灯市小铺', description: '灯会里的小玩意，换回家去。', more: { param: `${STORE + 1}#2` } },
  { page: 1701, name: '累充添礼', description: '今日充得越多，礼越厚。' },
  { page: 311, name: '豪华兑换', description: '用得上的换更好的。', more: { param3: 20, activityType: 311 } },
  { page: 30_006, name: '七夜灯会', description: '一夜一盏灯，夜夜有任务。' },
  { page: 1110, name: '攻沙预告', description: '城头的灯，谁来点亮？', more: { param: `${SIEGE}&${BOX}#${BOX + 1}` } },
  { page: 23, name: '城主风采', description: '城头的灯，由他们点着。', more: { param: `${SIEGE}&${BOX}#${BOX + 1}` } },
  { page: 508, name: '每日助力', description: '给用得着的人一点便宜。', more: { param: HELP } },
  { page: 154, name: '红装福利', description: '首领一倒，见者有份。', more: { param: WOLF, param2: '0#1440', param3: BOX + 1 } },
  {
    page: 155,
    name: '深山红装',
    description: '每晚八点到九点，路远一些，礼厚一些。',
    more: { param: LAIR, param2: '1200#1260', param3: BOX },
  },
  { page: 69, name: '神龙降世', description: '蛟影落在千尺潭，先出手的人得归属。', more: { param3: POOL } },
  { page: 111, name: '灯会将至', description: '满街灯笼，等你来看。' },
  {
    page: 29_000,
    name: '首领争霸',
    description: '谁先出手，归属就是谁的。',
    more: { param: LAIR, param2: BOX + 1, param3: `${LAIR}#1` },
  },
  { page: 35_027, name: '福利首领', description: '' },
  { page: 2004, name: '福利宝箱', description: '今日充得越多，箱子越沉。' },
  { page: 35_032, name: '灯树结缘', description: '做任务，攒积分，一盏一盏点亮它。' },
  { page: 20_004, name: '天宫秘宝', description: '' },
  { page: 421, name: '周末狂欢', description: '每天几件小事，做完另有大礼。', more: WEEKEND },
  { page: 611, name: '灵符兑换', description: '攒够了，就来换。', more: { param: `${RECIPE}#500` } },
  { page: 132, name: '行会争霸', description: '头四位会长，另有谢礼。', more: { param: `0&${BOX + 1}#0` } },
  { page: 419, name: '全服首爆', description: '第一个找到它的人，值得一份大礼。' },
  { page: 420, name: '装备回收', description: '旧刀旧甲，也有去处。' },
  { page: 418, name: '神兵回炉', description: '旧日神兵，回炉也值一把好价钱。' },
  { page: 426, name: '回收榜', description: '谁交了什么，换了什么。' },
  { page: 35_031, name: '一区之名', description: '谁的灯最亮，这片山水就叫谁的名字。', more: { param: `${BOX + 1}#100#7`, param3: 1 } },
];

/** What the vault takes back, and what it pays in gold. The first ones are great finds. */
const EXCHANGES: [goods: string, gold: number, counted: number][] = [
  ['龙骨 1', 80_000, 0],
  ['山君宝箱 1', 30_000, 1],
  ['赤晶 1', 12_000, 1],
  ['灵羽 10', 9000, 1],
  ['强化石 20', 6000, 1],
  ['经验丹 1', 8000, 1],
  ['回春丹 20', 2000, 1],
  ['金创药 50', 1000, 1],
];
const VAULT = 4273;
const GOLD = 63;
/** What the store of the events sells for it: a little dearer than the vault buys. */
const FOR_GOLD: [goods: string, price: number][] = [
  ['龙骨 1', 120_000],
  ['赤晶 5', 80_000],
  ['灵羽 10', 12_000],
  ['强化石 20', 8000],
];

function writeVault(c: Content): void {
  c.row('activitys', VAULT, { id: VAULT, group: VAULT, name: '宝库', showType: 0, timeType: 1, startTime: 1, overTime: 9999 });
  for (const [at, [goods, gold, recycle]] of EXCHANGES.entries()) {
    const id = at + 1;
    c.row('exchange', id, { id, goods: reward(c, goods), product: `${GOLD}#${gold}`, recycle, activityID: VAULT });
  }
  c.row('lang', 9578, '把用不上的东西交给宝库，当场换成金票。<br>每天可回收的次数有限。');
  c.row('tipsBox', 229, { id: 229, title: '回收', text: '将{0}回收为{1}？', buttons: '取 消#确 定', select: '不再询问' });
}

/** The days of the festival, the exchanges, and when the castle is fought for. */
function writeFestival(c: Content): void {
  for (const [day, [typename, tasks, all]] of DAYS.entries()) {
    const id = day + 1;
    const goals = tasks.map(([type, count, goInfo], at) => {
      const goal = FIRST_TASK + 10 * day + at;
      c.row('goals', goal, { id: goal, type, count, goInfo, link: type === 13 ? '1#549' : undefined });
      return [goal, BOX + (at === 2 ? 1 : 0)];
    });
    c.row('trial', id, { id, sort: id, type: id, type2: day || undefined, typename, allreward: reward(c, all), tasks: goals });
  }
  c.row('lang', 6038, '第{0}夜：完成今夜的全部任务，另有大礼。');
  for (const [at, [costs, given, limit]] of LUXURY.entries()) {
    const row = { id: at + 1, activityid: eventOf(311), costid: reward(c, costs), reward: reward(c, given), limit };
    c.row('change', row.id, row);
  }
  c.row('tipsBox', 238, { id: 238, title: '兑换', text: '用{0}换{1}？', buttons: '取 消#确 定', select: '不再询问' });
  const siege = { ...SIEGE_TIME, name: '攻沙', activityType: SIEGE, showTime: SIEGE_TIME.overTime, link: '2#1309' };
  c.row('dailyActivityTime', SIEGE, { ...siege, id: SIEGE, serviceStart: 3 });
  c.row('dailyActivityTime', SIEGE + 1, { ...siege, id: SIEGE + 1, serviceStart: 4 });
}

/** The weekend event: two tasks a day, and a box for both. Its lists stand in the row of the activity. */
function writeWeekends(c: Content): void {
  const id = eventOf(421);
  const days = [...Array(WEEKEND_DAYS).keys()];
  const rows = days.flatMap(day =>
    [Counted.kills, Counted.logins].map((type, at) => {
      const goal = FIRST_TASK + 200 + 2 * day + at;
      const count = type === Counted.kills ? 10 * (day + 1) : day + 1;
      c.row('goals', goal, {
        id: goal,
        type,
        count,
        goInfo: type === Counted.kills ? `击败 ${count} 只怪物` : `累计登录 ${count} 天`,
        link: '1#549',
      });
      return { id, goal, type: 1, index: 2 * day + at, showReward: reward(c, at ? '灵羽 5' : '强化石 10') };
    }),
  );
  c.row('activitygoals', id, rows);
  const pictures = ['灵羽', '赤晶', '龙骨', '经验丹'].map(name => `${c.id('item', name)}#1`.replace('#', '-'));
  Object.assign(WEEKEND, {
    param: days.map(day => `${FIRST_TASK + 200 + 2 * day}&${FIRST_TASK + 201 + 2 * day}`).join(';'),
    param2: days.map(day => BOX + (day % 2)).join('#'),
    param3: days
      .slice(0, 8)
      .map(day => `第${day + 1}天&${46_380 + (day % pictures.length)}&`)
      .join('#'),
  });
  for (const [at, picture] of pictures.entries()) c.row('box', 46_380 + at, { items: picture });
}

/** Rows that pages keep in tables of their own. */
function writePages(c: Content): void {
  const welfare = eventOf(2004);
  c.row(
    'activitygoals',
    welfare,
    SUMS.map(([goal, goods], at) => {
      c.row('goals', goal, { id: goal, count: 100 * Math.floor(goal / 100), type: 9 });
      const row = { id: welfare, goal, type: 1, index: at + 1, interpret: '1#2' };
      return { ...row, goalShow: `今日累充${Math.floor(goal / 100)}元`, showReward: reward(c, goods) };
    }),
  );
  const added = eventOf(1701);
  c.row(
    'activitygoals',
    added,
    SUMS.map(([sum, goods], at) => {
      const [goal, yuan] = [46_250 + at, Math.floor(sum / 100)];
      c.row('goals', goal, { id: goal, count: yuan, type: 6 });
      return { id: added, goal, type: 1, index: at + 1, goalShow: `今日累充${yuan}元`, showReward: reward(c, goods) };
    }),
  );
  for (const [at, [monster, yuan, goods]] of LORDS.entries()) {
    const id = 46_350 + at;
    c.row('box', id, { items: words(c, goods) });
    if (yuan) c.row('conditions', id, { conditionType: 336, conditionParam: yuan, txt: `今日真充${yuan}元` });
    const row = { id, duplicateType: 0, mapId: LAIR, monsterId: c.id('monster', monster), param: eventOf(35_027), showRewards: id };
    c.row('duplicate', id, { ...row, showCondition: yuan ? id : undefined });
    c.row('deliver', id, { id, showName: monster, toMapId: LAIR });
  }
  const tree = eventOf(35_032);
  const task = (at: number) => ({ id: at + 1, activityid: tree, goals: FIRST_TASK + at, rewards: reward(c, '灵羽 3，强化石 10') });
  const lamp = (goals: number, at: number) => ({ id: 11 + at, activityid: tree, goals, rewards: reward(c, at % 2 ? '赤晶 3' : '龙骨 1') });
  c.row('doublegoals', tree, {
    1: Object.fromEntries([0, 1, 2].map(at => [at, task(at)])),
    2: Object.fromEntries(POINTS.map(lamp).entries()),
  });
  writeWeekends(c);
  const owned = OWNED.map(name => c.id('monster', name));
  c.row('global', 142_001, { value: [LAIR, ...owned].join('#') });
  for (const [at, monsterId] of owned.entries()) {
    const id = 46_390 + at;
    c.row('xingdou', id, { id, groupId: 46_390, map: LAIR, monsterId, maxEnterCount: 5, showRewards: BOX + 1 });
  }
  c.row('global', 201_001, { value: `${c.id('item', '灵羽')}#10#0#${BOX}|${c.id('item', '赤晶')}#3#0#${BOX + 1}` });
  c.row('global', 201_002, { value: '5#3' });
  c.row('compound_id', RECIPE, { id: RECIPE, page1: 999, page2: 1, name2: '灵符', itemid1: '20#300', product: reward(c, '灵羽 10') });
  for (const [page, first] of [
    [419, 46_400],
    [420, 46_410],
    [418, 46_430],
  ] as const)
    for (const [at, [piece, count, given]] of PIECES.entries()) {
      const id = first + at;
      c.row('huishouQuanFu', id, { id, activityId: eventOf(page), sort: at, count, showId: c.id('item', piece), reward: given });
    }
}

const words = (c: Content, goods: string): string => goods.replace(/\p{Script=Han}+/gu, name => String(c.id('item', name)));

/** Events that gather players: each has a page of its own. */
export function write(c: Content): void {
  for (const [at, items] of BOXES.entries()) c.row('box', BOX + at, { items: words(c, items) });
  writeVault(c);
  writeFestival(c);
  writePages(c);
  c.item({
    id: HELP,
    name: '助力礼匣',
    icon: 'chest',
    quality: 4,
    stack: 99,
    useType: 3,
    useParam: HELP,
    description: '打开便有好礼。',
  });
  c.row('box', HELP, { items: words(c, BOXES[1]!) });
  const help = { itemId: `${HELP}#1`, moneyType: 20, price: 88, originalPrice: 388, singleLimit: '1#2' };
  c.row('store', HELP, { id: HELP, sellId: HELP, ...help });
  for (const store of [0, 1])
    for (const [at, [goods, price, limits]] of GOODS.entries()) {
      const id = 46_200 + 10 * store + at;
      c.row('store', id, {
        id,
        sellId: STORE + store,
        index: at,
        itemId: reward(c, goods),
        moneyType: store ? 2 : 20,
        price,
        red: 1,
        ...limits,
      });
    }
  for (const [at, [goods, price]] of FOR_GOLD.entries()) {
    const id = 46_220 + at;
    const offer = { itemId: reward(c, goods), moneyType: GOLD, price, singleLimit: '1#5', red: 1 };
    c.row('store', id, { id, sellId: STORE, index: GOODS.length + at, ...offer });
  }
  const naming = '充值最多的玩家，可以为这片山水取一个名字。';
  for (const id of [210_010, 210_011, 210_012]) c.row('global', id, { value: naming });
  c.row('global', 210_023, { value: BOX + 1 });
  homeButton(c, { id: 482, name: '精彩活动', icon: 'butterfly', data: `536#${EVENTS}`, from: 28, move2: 1 });
  const time = { timeType: 1, startTime: 1, overTime: 30, showStartTime: 1, showOverTime: 30 };
  for (const [index, { page, name, description, more }] of PAGES.entries()) {
    const id = eventOf(page);
    const prizes = page === 69 && { param: ['龙骨', '山君宝箱', '赤晶', '灵羽'].map(item => c.id('item', item)).join('#') };
    c.row('activitys', id, { id, group: EVENTS, index, name, showType: page, description, ...time, ...more, ...prizes });
  }
}
