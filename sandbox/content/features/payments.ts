import type { Content } from '../Content';
import { reward, sale } from '../goods';
import { Counted } from './activity';

/** 护体, which skills give as well. */
const GUARDED = 502;

/** Groups that buttons of the home screen open. */
const FUNDS = 210;
const PASSES = 212;
/** Numbers of what belongs to one of these pages begin with its activity. */
const FIRST = 8_000_000;

/** Writes what a page is about besides its activity, whose columns it may add. */
type Tables = (c: Content, activity: number) => Record<string, unknown> | undefined;

interface Page {
  /** Kind of the page. */
  page: number;
  name: string;
  description: string;
  group?: number;
  tables: Tables;
}

/** A box "name-count;…". */
const box = (c: Content, id: number, items: string): void =>
  c.row('box', id, { items: items.replace(/\p{Script=Han}+/gu, name => String(c.id('item', name))) });

const DAYS = [
  '灵羽 5，回春丹 10',
  '赤晶 2，灵羽 5',
  '强化石 50，经验丹 1',
  '赤晶 3，回春丹 20',
  '灵羽 20',
  '经验丹 3，赤晶 5',
  '龙骨 1，赤晶 10',
];

/** A fund of seven days. */
function fund(c: Content, activityId: number, name: string, rmb: number): void {
  const days = DAYS.map((goods, at) => [at + 1, { activityId, day: at + 1, txt: `第${at + 1}天`, reward: reward(c, goods) }]);
  c.row('payTZ', activityId, Object.fromEntries(days));
  const total = reward(c, '龙骨 1，赤晶 20，灵羽 30，经验丹 4，强化石 50，回春丹 30');
  Object.assign(c.tables.activitys![activityId] as object, { name, param: `${sale(c, name, rmb)}&${total}` });
}

/** Two funds on one page, each bought on its own. */
function pair(c: Content, id: number, first: string, second: string): Record<string, unknown> {
  const partner = id + 5000;
  c.row('activitys', partner, { ...(c.tables.activitys![id] as object), id: partner, param3: id });
  fund(c, id, first, 30);
  fund(c, partner, second, 98);
  return { param3: partner };
}

/** An investment of `tiers` tiers with three days each. */
function invest(c: Content, id: number, tiers: number): void {
  const days = [1, 2, 3].flatMap(type =>
    [1, 2, 3].map(overtime => ({ id, type, overtime, reward: reward(c, DAYS[(type + overtime) % DAYS.length]!) })),
  );
  c.row(
    'activityinvest',
    id,
    days.filter(({ type }) => type <= tiers),
  );
}

/** Tasks that pay each time: what to do, what is counted and how much of it, and how often it pays. */
const TASKS: [words: string, type: number, count: number, times: number][] = [
  ['击败 10 只怪物', Counted.kills, 10, 5],
  ['登录 1 天', Counted.logins, 1, 7],
  ['达到 60 级', Counted.level, 60, 1],
  ['击败 50 只怪物', Counted.kills, 50, 3],
  ['累计充值 30 元', Counted.payments, 30, 4],
  ['击败 200 只怪物', Counted.kills, 200, 1],
  ['累计充值 6 元', Counted.payments, 6, 1],
];
function tasks(c: Content, activityid: number, given: string): void {
  const rows = TASKS.map(([text, type, count, time], at) => {
    const goalsid = activityid * 10 + at;
    c.row('goals', goalsid, { id: goalsid, count, type });
    return [
      at + 1,
      { id: at + 1, activityid, text, reward: reward(c, given), time, goalsid, link: type !== Counted.payments ? '1#549' : '1#520#7' },
    ];
  });
  c.row('activitygoals2', activityid, Object.fromEntries(rows));
}

/** A pass of seven levels, reached by monsters that fall. Gives what its activity says of it. */
export function goalPass(c: Content, activityid: number): Record<string, unknown> {
  for (const at of DAYS.keys()) {
    const id = (activityid % 1_000_000) * 10 + at;
    const goal = activityid * 10 + at;
    c.row('goals', goal, { id: goal, count: 10 * (at + 1), type: Counted.kills, goInfo: `击败 ${10 * (at + 1)} 只怪物`, link: '549' });
    const rewards = { reward: reward(c, DAYS[at]!), reward2: reward(c, DAYS[(at + 3) % DAYS.length]!) };
    c.row('milin', id, { id, activityid, index: at + 1, goal, ...rewards });
  }
  return { param: sale(c, '战令', 68) };
}

/** Twelve levels of a pass that counts an item. Every fourth of those with three sides is a great one. */
function countingPass(c: Content, activityid: number, table: 'milin' | 'milin1'): void {
  for (let index = 1; index <= 12; index++) {
    const id = (activityid % 1_000_000) * 100 + index;
    const goods = [0, 2, 4].map(more => reward(c, DAYS[(index + more) % DAYS.length]!));
    const [first, second, third] = goods;
    const row = {
      id,
      activityid,
      index,
      count: 40 * index,
      reward: first!,
      reward2: second!,
      reward3: third!,
      grand: Number(index % 4 === 0),
    };
    c.row(table, id, row);
  }
}

/** Rewards for days with a payment; the last one is great, and few can have it. */
function paidDays(c: Content, id: number, isNumbered = false): void {
  const goals = [1, 3, 7, 14, 21, 30].map((days, at) => {
    const goal = isNumbered ? days : id * 10 + at;
    c.row('goals', goal, { id: goal, count: days, type: 14 });
    const rewards = { showReward: reward(c, DAYS[at]!), showReward2: reward(c, '龙骨 1，赤晶 20，灵羽 30') };
    return { id, goal, type: 1, index: at, goalShow: `累充 ${days} 天`, count: days > 7 ? 50 : 0, ...rewards };
  });
  c.row('activitygoals', id, goals);
}

const PAGES: Page[] = [
  {
    page: 137,
    group: FUNDS,
    name: '七日基金',
    description: '点一次灯，亮七天。&激活后每日领取，未领的可以补领。',
    tables: (c, id) => void fund(c, id, '七日基金', 68),
  },
  {
    page: 176,
    name: '天选基金',
    description: '每人的灯火不同，奖励也各不相同。',
    tables: (c, id) => void fund(c, id, '天选基金', 98),
  },
  { page: 138, name: '双生基金', description: '两盏灯，各自点亮。', tables: (c, id) => pair(c, id, '王者基金', '精灵基金') },
  { page: 139, name: '同心基金', description: '两盏灯里，都是为你备下的礼。', tables: (c, id) => pair(c, id, '山灯基金', '水灯基金') },
  {
    page: 40_000,
    name: '勤修不辍',
    description: '做一次，领一次，奖励随做随到。',
    tables: (c, id) => void tasks(c, id, '强化石 5，灵羽 1'),
  },
  {
    page: 30_009,
    name: '三日投资',
    description: '投一次，领三天；三档都投，另有大礼。',
    tables(c, id) {
      invest(c, id, 3);
      const tiers = [6, 30, 68].map((rmb, at) => `${sale(c, `${rmb}元投资`, rmb)}#${at + 1}`);
      return { param: `${reward(c, '龙骨 1')}|${tiers.join('&')}` };
    },
  },
  { page: 165, group: FUNDS, name: '论剑战令', description: '完成目标即可领取；解锁进阶，奖励翻番。', tables: goalPass },
  { page: 175, name: '天机战令', description: '每人的奖励都不相同。', tables: goalPass },
  {
    page: 1751,
    name: '双令同行',
    description: '两枚战令，一路同行。',
    tables(c, id) {
      const passes = ['降妖令', '修行令'].map((name, at) => {
        const pass = id + 5000 + at;
        c.row('activitys', pass, { ...(c.tables.activitys![id] as object), id: pass, name, showType: 175, group: 0 });
        Object.assign(c.tables.activitys![pass] as object, goalPass(c, pass), { param2: reward(c, '龙骨 1，赤晶 10，灵羽 30') });
        return pass;
      });
      return { param: passes.join('#') };
    },
  },
  {
    page: 162,
    name: '活跃战令',
    description: '攒下狼牙，一路点灯。',
    tables(c, id) {
      countingPass(c, id, 'milin');
      return { param: `${sale(c, '活跃战令', 30)}#${c.id('item', '狼牙')}`, param2: 8801 };
    },
  },
  {
    page: 10_102,
    name: '活跃目标',
    description: '完成任务，累计活跃值。',
    tables(c, id) {
      const pass = id + 5000;
      c.row('activitys', pass, { ...(c.tables.activitys![id] as object), id: pass, showType: 0, group: 0 });
      countingPass(c, pass, 'milin');
      Object.assign(c.tables.activitys![pass] as object, { param: `${sale(c, '活跃目标', 30)}#${c.id('item', '狼牙')}`, param2: 8801 });
      tasks(c, id, '狼牙 10');
      return { param2: pass };
    },
  },
  {
    page: 35_025,
    name: '三阶战令',
    description: '三条灯路，三份奖励。',
    tables(c, id) {
      countingPass(c, id, 'milin1');
      const sides = [68, 128].map(rmb => {
        const recharge = sale(c, '战令', rmb);
        Object.assign(c.tables.recharge![recharge] as object, { showReward: reward(c, '龙骨 1，赤晶 10，灵羽 30，经验丹 4') });
        return recharge;
      });
      return { param: `${sides.join('#')}#${c.id('item', '狼牙')}` };
    },
  },
  {
    page: 30_005,
    name: '仙令七日',
    description: '每到一天，多亮一盏。',
    tables(c, id) {
      const days = DAYS.map((goods, at) => {
        const boxes = { freebox: reward(c, goods), costbox1: reward(c, '赤晶 5'), costbox2: reward(c, '灵羽 10，龙骨 1') };
        return [at + 1, { id: at + 1, day: at + 1, ...boxes }];
      });
      c.row('activityzhanling', id, Object.fromEntries(days));
      return { param: `388&${sale(c, '仙令', 68)}&${c.id('item', '龙骨')}` };
    },
  },
  {
    page: 21,
    name: '每日累充',
    description: '今日累充，次次有礼；累充天数，另有大奖。',
    tables(c, id) {
      for (const [at, yuan] of [0, 6, 30, 68, 128].entries()) {
        const row = { id: at + 1, round: 1, startTime: 1, overTime: 9999, sequence: at + 1, show: yuan, money: yuan * 100 };
        c.row('dailypay', at + 1, { ...row, reward: reward(c, DAYS[at]!) });
      }
      const rebate = id + 5000;
      c.row('activitys', rebate, { ...(c.tables.activitys![id] as object), id: rebate, group: 114, showType: 39 });
      paidDays(c, rebate, true); // its page reads the days from the numbers of its goals
      return {};
    },
  },
  {
    page: 21_000,
    name: '每日礼包',
    description: '每天都有免费礼包，记得来领。',
    tables(c, id) {
      const packs = [0, 6, 30].map((buy, at) => {
        const row = {
          id: id * 10 + at,
          name: buy ? `${buy}元礼包` : '每日福利',
          limit: 1 + at,
          reward: reward(c, DAYS[at]!),
          activityid: id,
        };
        return [row.id, { ...row, recharge: buy && sale(c, row.name, buy) }];
      });
      c.row('m_spbox', id, Object.fromEntries(packs));
      return {};
    },
  },
  {
    page: 34,
    name: '累充返利',
    description: '充值满天数即可领取，先到先得。',
    tables(c, id) {
      paidDays(c, id);
      return { activityType: 34 };
    },
  },
  {
    page: 171,
    name: '单笔豪礼',
    description: '单笔充值达到金额，每次都有奖励。',
    tables(c, id) {
      const awards = [6, 30, 68, 128, 328].map((yuan, at) => {
        const row = { id: at + 1, activityid: id, index: at, rmb: yuan, goalShow: `单笔充值 ${yuan} 元`, reward: reward(c, DAYS[at]!) };
        return [row.id, row];
      });
      c.row('dbchongzhi', id, Object.fromEntries(awards));
      return {};
    },
  },
  {
    page: 23_000,
    name: '超值累充',
    description: '周期累充，达到目标即可领取。',
    tables(c, id) {
      const goals = [100, 500, 1000, 5000, 50_000].map((count, at) => {
        const goalid = id * 10 + at;
        c.row('goals', goalid, { id: goalid, count, type: 5, goInfo: `累充 ${count} 元` });
        return [at, { id, goalid, reward: reward(c, DAYS[at]!) }];
      });
      c.row('reloadactivity', id, { 1: Object.fromEntries(goals) });
      return {};
    },
  },
  {
    page: 30_010,
    name: '日充好礼',
    description: '每天充值一点，每天都有新礼。',
    tables(c) {
      box(c, FIRST + 4, '赤晶-3;灵羽-10;经验丹-1');
      return { param: `1#6#${FIRST + 4}&4#30#${FIRST + 4}` };
    },
  },
  {
    page: 100_003,
    name: '次次有礼',
    description: '每充值一次，就能领取一份奖励。',
    tables(c, id) {
      c.row('goals', id, { id, count: 1, type: Counted.unrewarded });
      c.row('activitygoals', id, [{ id, goal: id, type: 1, showReward: reward(c, '龙骨 1，赤晶 5，灵羽 10') }]);
      return { param: '0#5' };
    },
  },
  {
    page: 100_008,
    name: '七日连充',
    description: '每日充值满额，天数越多，灯越亮。',
    tables(c) {
      const sums = [18, 38, 58, 98].map((amount, group) => {
        const days = DAYS.slice(0, 6).map((goods, at) => ({ group, type: 1, day: at + 1, reward: reward(c, goods) }));
        return [amount, [...days, { group, type: 2, day: 7, reward: reward(c, '龙骨 1'), model: 609, icon: 'lianchong' }]];
      });
      c.row('sevenpay', 1, Object.fromEntries(sums));
      return {};
    },
  },
  {
    page: 718,
    group: FUNDS,
    name: '超值补贴',
    description: '充值越多，补贴越多。',
    tables: c => ({
      param: ['100', reward(c, '代金券 20'), reward(c, '灵羽 10，经验丹 1'), '', reward(c, '龙骨 1，赤晶 10，强化石 50')].join('|'),
      param2: 5,
    }),
  },
  {
    page: 998,
    group: FUNDS,
    name: '折扣礼包',
    description: '充值够了，好礼打折。',
    tables(c, id) {
      const pack = { moneyType: 20, price: 1280, offprice: 320, recharge: 64_800, reward: reward(c, '龙骨 1，赤晶 10，灵羽 20，经验丹 2') };
      c.row('onefold', id, { id, ...pack });
      return { param2: 3 };
    },
  },
  {
    page: 101_001,
    group: FUNDS,
    name: '减负福利',
    description: '走过的路不必再走，省下的力气换成好礼。',
    tables(c, activityId) {
      const levels = [10, 30, 50, 70];
      for (const level of levels)
        c.row('conditions', activityId + level, { conditionType: 1, conditionParam: level, txt: `达到${level}级` });
      for (const [at, name] of ['日常任务', '首领悬赏', '装备回收'].entries()) {
        const stages = levels.map((level, stage) => {
          const txt = `${name}减负：${level}级`;
          return [
            stage + 1,
            { activityId, id: stage + 1, type: at + 1, condition: activityId + level, txt, reward: reward(c, DAYS[at + stage]!) },
          ];
        });
        c.row('clean', at + 1, Object.fromEntries(stages));
      }
      return {};
    },
  },
  { page: 100_020, group: FUNDS, name: '聚宝盆', description: '每次充值，盆中都会聚财。', tables: () => ({ param: '0#1000' }) },
  {
    page: 10_103,
    group: FUNDS,
    name: '圣兽现世',
    description: '集齐五件部件，神兽便肯出战。',
    tables(c, id) {
      c.row('buff', id, { id, tipstxt: '神兽出战后，身上部件的属性全部归你。' });
      c.row('buff', id + 1, { id: id + 1, tipstxt: '几只神兽一同出战，可激活套装效果。' });
      const look = { posxy: '302#300#1.6', model: 11_002, buffid2: id, buffid3: id + 1, skill_pic: 'skill_icon_7', link: '507#10' };
      c.row('activityshow', id, { 1: look });
      return {};
    },
  },
  {
    page: 35_028,
    group: FUNDS,
    name: '登楼盛典',
    description: '每登一层，都有一份好礼。',
    tables(c, id) {
      const floors = TASKS.map((_, at) => {
        const row = { id: 500 + at, name: String(at + 1), rewards: reward(c, `${DAYS[at]}，金创药 10，强化石 5`), rechargeid: 0 };
        return [row.id, at % 3 === 2 ? { ...row, rechargeid: sale(c, '登楼礼', 6 * at) } : row];
      });
      c.row('activitymilin', id, Object.fromEntries(floors));
      return { param2: 8801 };
    },
  },
  {
    page: 35_029,
    group: FUNDS,
    name: '自选好礼',
    description: '充值达到档位，任选一份奖励。',
    tables(c, activityid) {
      const goods = ['龙骨 1', '赤晶 20', '灵羽 50', '经验丹 5', '山君宝箱 1'];
      const sums = [98, 198, 328, 648].map((money, at) => {
        const rows = goods.map((one, option) => ({ id: 600 + at * 10 + option, activityid, money, rewards: reward(c, one) }));
        return [money, Object.fromEntries(rows.map(row => [row.id, row]))];
      });
      c.row('activityRechange', activityid, Object.fromEntries(sums));
      return { link: '520#7' };
    },
  },
  {
    page: 47,
    name: '首充直购',
    description: '',
    tables(c, id) {
      const packs = [6, 30, 68].map((rmb, at) => {
        const row = {
          id: 700 + at,
          rmb,
          recharge: sale(c, `第${at + 1}天礼包`, rmb),
          time: 1,
          index: at,
          reward: reward(c, DAYS[at + 2]!),
        };
        return [row.id, row];
      });
      c.row('purchase', id, Object.fromEntries(packs));
      c.row('global', 32_105, { value: String(id) });
      return {};
    },
  },
  {
    page: 119_001,
    group: FUNDS,
    name: '周卡月卡',
    description: '持卡期间，每天都能领一份灯油钱。',
    tables(c) {
      box(c, FIRST, '经验丹-1;灵羽-5;元宝-60');
      box(c, FIRST + 1, '龙骨-1;赤晶-5;元宝-196');
      for (const [at, name, rmb] of [
        [1, '周卡', 30],
        [2, '月卡', 98],
      ] as const) {
        const txt = `每日可领取<font color="#62E06A">${rmb * 2}</font>元宝与随身灯礼，并可随身回收，持续${at === 1 ? 7 : 30}天。&${FIRST + at - 1}`;
        const rewards = { reward: reward(c, '赤晶 5，灵羽 20'), dailyreward: FIRST + at - 1, recovery: 1 };
        c.row('monthCard', at, { id: at, rechargeId: sale(c, name, rmb), price: rmb, txt, ...rewards });
      }
      // What the steward of the guests of honour gives for each card.
      c.row('global', 37_201, { value: [1, 2].map(card => `${card}#${GUARDED}`).join('&') });
      return {};
    },
  },
  { page: 35_030, group: FUNDS, name: '尊享月卡', description: '一次购买，三十天都有灯。', tables: () => ({}) },
  {
    page: 35_018,
    group: FUNDS,
    name: '终身卡',
    description: '一次激活，终身有效。每个目标都多领一份奖励。',
    tables(c, id) {
      box(c, FIRST + 2, '龙骨-1;赤晶-10;灵羽-30');
      box(c, FIRST + 3, '强化石-50;回春丹-20');
      const goals = DAYS.slice(0, 5).map((goods, at) => ({ goal: id * 10 + at, level: 20 * (at + 1), goods }));
      for (const { goal, level } of goals) c.row('goals', goal, { id: goal, count: level, type: 1 });
      const rewards = goals.map(({ goal, goods }) => ({
        goal,
        payreward: reward(c, '赤晶 5'),
        freereward: reward(c, goods).split('&')[0],
      }));
      c.row(
        'activitygoals',
        id,
        goals.map(({ goal, level }, index) => ({ id, goal, type: 1, index, goalShow: `达到 ${level} 级` })),
      );
      c.row('actlifetime', id, rewards);
      return { param: `${sale(c, '终身卡', 128)}#${FIRST + 2}#${FIRST + 3}` };
    },
  },
  {
    page: 35_010,
    name: '灵符投资',
    description: '三盏灯里，只能点一盏。',
    tables(c, id) {
      invest(c, id, 3);
      return { param: '1#初级投资#188#0&2#中级投资#388#0&3#至尊投资#888#0' };
    },
  },
  {
    page: 501,
    name: '登录投资',
    description: '投资之后，每次登录都有回报。',
    tables(c, id) {
      const goals = DAYS.map((goods, at) => {
        const goal = id * 10 + at;
        c.row('goals', goal, { id: goal, count: at + 1, type: 3 });
        return { id, goal, type: 1 + (at % 2), index: at, goalShow: `${at + 1}天`, showReward: reward(c, goods) };
      });
      c.row('activitygoals', id, goals);
      return { param: '0#500' };
    },
  },
];

/** Pages that go on paying after the days of an activity: what they owe can't be had elsewhere. */
const LASTING = [119_001, 35_030, 35_018, 30_005, 21, 34];

/** Kinds of pages that are about one activity with a number of its own. */
const OWN: Readonly<Record<number, number>> = { 35018: 500_278 };
export const activityOf = (page: number): number => OWN[page] ?? FIRST + page;

/** What is bought once and pays back over time, and what payments bring: one activity for each kind of page. */
export function write(c: Content): void {
  c.refers('activityinvest', 'reward', 'item', 'cost');
  c.refers('payTZ', 'reward', 'item', 'cost');
  for (const [index, { page, name, description, group = PASSES, tables }] of PAGES.entries()) {
    const id = activityOf(page);
    const overTime = LASTING.includes(page) ? 9999 : 14;
    const time = { timeType: 1, startTime: 1, overTime, showStartTime: 1, showOverTime: overTime };
    c.row('activitys', id, { id, group, index, name, showType: page, description, ...time });
    Object.assign(c.tables.activitys![id] as object, tables(c, id));
  }
}
