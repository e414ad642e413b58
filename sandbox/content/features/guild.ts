import type { Content } from '../Content';
import { hollow } from '../lords';
import { bossFacts } from '../monsters';

/** What a guild needs for its next level, and how many members it may have. */
const LEVELS = [
  [2000, 20],
  [6000, 30],
  [16_000, 40],
  [0, 50],
] as const;

/** Beasts that the guild raises: how often each wants to be fed, its level and model. */
const ARENA = 7501;
const LEAVES = 97;
const DAYS = 86_400;
const FIRST_BEAST = 2791;
const BEASTS = [
  ['九尾雪狐', 10, 23, 4007],
  ['断崖牛魔', 20, 38, 4011],
  ['离火朱雀', 40, 42, 4012],
] as const;

/** What newcomers should know, from which level on its reward can be taken, and the reward. */
const HANDBOOK: [title: string, desc: string, level: number, items: string][] = [
  ['初入江湖', '跟着任务走，等级升得最快。点任务栏里的一行，角色会自己走过去。', 1, '强化石#5'],
  ['背包与药品', '战斗中会自动服药。药品快用完时，到镇上的药铺补足。', 5, '金创药#20&凝神散#20'],
  ['加入行会', '行会里有人照应，还能互送红包。打开行会窗口，选一家申请加入。', 10, '强化石#10&赤晶#1'],
  ['挑战首领', '首领守着最好的装备。等级不够时，约上朋友一起去。', 20, '经验丹#1&龙骨#2'],
];

export function write(c: Content): void {
  for (const [index, [needGold, member]] of LEVELS.entries()) c.row('union', index + 1, { level: index + 1, needGold, member });
  // Ways to donate: coins, then an item. Each gives contribution to the member and funds to the guild.
  c.row('unionContribution', 1, { id: 1, cost: '1#1000', contribution: 10, gold: 10 });
  c.row('unionContribution', 2, { id: 2, cost: `${c.id('item', '强化石')}#1`, contribution: 20, gold: 20 });
  // Founding a guild costs charms. Each expansion brings room for five, and has a price. Any sum may be given on the sample's platform.
  c.row('global', 3, { value: '2#100' });
  c.row('global', 37_701, { value: '5&2#500' });
  c.row('global', 370_110, { value: '0#1' });
  c.row('tipsBox', 92, { id: 92, title: '发红包', text: '确定发出{0}灵符的红包吗？', buttons: '取 消#确 定' });
  c.row('tipsBox', 246, { id: 246, title: '发红包', text: '红包金额需要全是8，改为{0}灵符吗？', buttons: '取 消#确 定' });
  c.row('lang', 156, '成员可以发红包，其他成员各抢一次，金额随机。发出的灵符不会退回。');
  c.row('lang', 1016, '成员一起喂养神兽，喂满之后即可召出。打败神兽，人人有奖。');
  c.row('duplicate', ARENA, { id: ARENA, duplicateType: 75, mapId: ARENA });
  const size = 30;
  c.map(
    { id: ARENA, name: '神兽台', img: ARENA, cls: LEAVES, safe: 0, duplicate: 1, night: 1 },
    { ground: hollow(size), start: [size / 2, size - 8], npcs: [], herds: [] },
  );
  const item = `${c.id('item', '灵羽')}#5`;
  const beasts = BEASTS.map(([name, upper, level, model], at) => {
    const looks = { id: FIRST_BEAST + at, name, model, head: model, scale: 170, type: 4, isBoss: 1, bloodY: 116 };
    return { monsters: c.monster(looks, { ...bossFacts(level), respawn: DAYS }), upper, item, showRewards: 2 };
  });
  c.row('duplicatehh', ARENA, Object.fromEntries(beasts.map((row, at) => [at + 1, row])));
  const items = (text: string) => text.replace(/[^#&\d]+/g, name => String(c.id('item', name)));
  for (const [index, [title, desc, level, reward]] of HANDBOOK.entries())
    c.row('handbook', index + 1, { id: index + 1, title, desc, level, items: items(reward) });
}
