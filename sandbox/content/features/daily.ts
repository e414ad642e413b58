import type { Content } from '../Content';
import { openAt } from '../steps';

/** Leads to the list of bosses. */
const HUNT = '1#549';
/** Tasks of the day: name, how often, points, the link that helps, and what the zone counts. */
const TASKS: [name: string, count: number, points: number, link: string, counts: string][] = [
  ['每日签到', 1, 10, '1#536#8#801', 'signed'],
  ['击败 10 只怪物', 10, 20, HUNT, 'kills'],
  ['击败 50 只怪物', 50, 30, HUNT, 'kills'],
  ['击败 200 只怪物', 200, 40, HUNT, 'kills'],
];
const EVERY_DAY = 9999;

/** Boxes of the day, and rewards of the week. */
const REWARDS: [type: number, points: number, reward: string][] = [
  [1, 20, '金创药 10'],
  [1, 50, '强化石 5，回春丹 5'],
  [1, 80, '灵羽 5'],
  [1, 100, '赤晶 2，经验丹 1'],
  [2, 200, '灵羽 20，强化石 30'],
  [2, 400, '赤晶 10，经验丹 3'],
  [2, 600, '龙骨 1，赤晶 20'],
  [2, 800, '龙骨 2，经验丹 5'],
];

/** What runs at a time of the day: name, hours, weekdays, level, rewards, and where it is played. */
const EVENTS: [
  name: string,
  icon: string,
  from: number,
  to: number,
  weekday: string,
  level: number,
  words: string,
  reward: string,
  link: string,
][] = [
  ['晨练', 'sunrise', 8, 10, '', 10, '经验加倍，击败30只怪有赏。', '经验丹 1', '2#1002'],
  ['守护青岚', 'torch', 12, 13, '', 20, '山妖下山，守住镇口的灯。', '强化石 10，回春丹 5', '2#1321'],
  ['寒潭夺宝', 'open-treasure-chest', 16, 17, '2#4#6', 30, '潭底的宝箱只开一个小时。', '赤晶 2，灵羽 5', '2#1322'],
  ['行会围猎', 'spiked-dragon-head', 19, 20, '1#3#5', 40, '和行会一起追猎山君。', '山君宝箱 1', '2#1323'],
  ['攻城战', 'castle', 20, 21, '7', 50, '谁点亮城头的灯，谁就是城主。', '龙骨 1，赤晶 10', '2#1309'],
  ['黄金战场', 'gold-nuggets', 14, 15, '', 45, '三位首领，讨伐消耗封印值。', '赤晶 5，灵羽 10', '2#1311'],
];
const FIRST_EVENT = 601;
/** Conditions that keep the events from newcomers. */
const FIRST_GATE = 60_101;

/** What can be bought later when it was missed. */
const MISSED: [name: string, reward: string, money: number, price: number][] = [
  ['守护青岚', '强化石 10，回春丹 5', 41, 50],
  ['寒潭夺宝', '赤晶 2，灵羽 5', 6, 30],
];

/** Where a character hunts while its player is away. */
const GROUNDS: [map: string, words: string][] = [
  ['青岚镇', '青岚镇郊'],
  ['听松谷', '听松谷'],
  ['月影沼', '月影沼（40 级）'],
  ['流沙故道', '流沙故道（60 级）'],
  ['云上天阙', '云上天阙（80 级）'],
];

const GUIDES: [name: string, text: string][] = [
  [
    '新手入门',
    '跟着左侧的任务走，灯会告诉你方向。<br>受伤时用 itemId:金创药 恢复生命。<br>回城卷放在快捷栏里，随时都能用。<br>' +
      '怪物身上的装备捡起来就能比较，绿色箭头表示更好。<br>背包满了，就把旧装备回收成材料。<br>每天的目标和签到，都有一份好礼。',
  ],
  [
    '变强之路',
    '强化装备要用 itemId:强化石 ，商铺里就有。<br>羽翼靠 itemId:灵羽 生长。<br>宝石让每一件装备更强，镶上就见效。<br>' +
      '封神塔每过一层，战力都会考一考你。<br>加入行会，可以抢红包、喂养神兽。<br>首领掉落最好的装备，二十级起还会留下稀罕的部件，角色页里都有它们的位置。',
  ],
];

export function write(c: Content): void {
  c.refers('dailyReward', 'reward', 'item', 'cost');
  c.refers('gameactive', 'items', 'item', 'cost');
  c.refers('retrieve', 'items', 'item', 'cost');
  c.refers('retrieve', 'cost', 'item', 'cost');
  const rewardOf = (text: string) =>
    text
      .split('，')
      .map(part => part.split(' '))
      .map(([name, count]) => `${c.id('item', name)}#${count}`)
      .join('&');
  for (const [at, [showAim, target, point, link, counts]] of TASKS.entries())
    c.row('dailytask', at + 1, { id: at + 1, showAim, point, link, target, counts, ...(at > 1 && { preid: at }) });
  for (const [at, [type, needPoints, reward]] of REWARDS.entries())
    c.row('dailyReward', at + 1, { id: at + 1, type, needPoints, startTime: 1, overTime: EVERY_DAY, reward: rewardOf(reward) });
  for (const [at, [name, icon, from, to, weekday, level, info1, items, link]] of EVENTS.entries()) {
    const id = FIRST_EVENT + at;
    const times = { startTime: from * 60, overTime: to * 60, serviceStart: 1, serviceFinish: EVERY_DAY, weekday };
    const condition = FIRST_GATE + at;
    c.row('conditions', condition, { conditionType: 1, conditionParam: level, txt: `达到${level}级` });
    c.row('dailyActivityTime', id, { id, name, activityType: id, reminder: 1, icon, condition, link, ...times });
    c.row('gameactive', at + 1, {
      id: at + 1,
      activityid: id,
      sort: at,
      name,
      icon,
      level,
      info1,
      time: `${from}:00-${to}:00`,
      items: rewardOf(items),
    });
  }
  for (const [at, [name, items, money, price]] of MISSED.entries())
    c.row('retrieve', at + 1, { type: 1, subType: at + 1, name, items: rewardOf(items), cost: `${money}#${price}`, show: at });
  // The list of tasks reminds of bosses while some are left today.
  c.row('global', 9201, { value: '1002' });
  c.row('taskguide', 1, { type: 35, index: 0, name: '讨伐首领', condition: openAt(20), disappear: 1, link: '1#549#16' });
  // The second guide book is empty, and what opens later is told elsewhere.
  const never = 60_401;
  c.row('conditions', never, { conditionType: 1, conditionParam: 9999, txt: '敬请期待' });
  const hidden = { conceal: never, openCondition: never, tips: '敬请期待' };
  c.row('open_level', 604, { 4: hidden, 9: hidden });
  for (const [at, [map, text]] of GROUNDS.entries()) c.row('guaji', at + 1, { map: c.id('map', map), text });
  c.row(
    'lang',
    1000,
    '青岚镇的灯亮了。<br><br>每天登录签到，完成每日目标，都能得到奖励。<br>等级冲榜在开服的前两周举行。<br><br>加入行会，便可参加周日晚上的攻城。<br>离线时，角色会继续在野外历练。<br>错过的奖励，可以在找回一页里领取。<br><br>愿你一路有光。',
  );
  c.row('lang', 5000, '错过的奖励可以在这里找回。');
  c.row('lang', 2292, '离线时角色会继续在野外历练，最多累计 24 小时。');
  for (const [at, [typeName, text]] of GUIDES.entries()) {
    const written = text.replace(/itemId:(\p{Script=Han}+)/gu, (_, name) => `itemId:${c.id('item', name)}`);
    c.row('zn', at + 1, { id: at + 1, type2: 1, type: 1, typeName, sort: at, prompt: 1, text: written });
  }
}
