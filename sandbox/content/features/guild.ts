import type { Content } from '../Content';

/** What a guild needs for its next level, and how many members it may have. */
const LEVELS = [
  [2000, 20],
  [6000, 30],
  [16_000, 40],
  [0, 50],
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
  const items = (text: string) => text.replace(/[^#&\d]+/g, name => String(c.id('item', name)));
  for (const [index, [title, desc, level, reward]] of HANDBOOK.entries())
    c.row('handbook', index + 1, { id: index + 1, title, desc, level, items: items(reward) });
}
