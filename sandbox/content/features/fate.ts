import type { Content } from '../Content';
import { openAt } from '../steps';

const FATES: readonly (readonly [name: string, words: string])[][] = [
  [
    ['破军', '攻击首领时，伤害提升 <font color="#62E06A">8%</font>。首领越强，锋芒越盛。'],
    ['天府', '受到首领的伤害降低 <font color="#62E06A">8%</font>。不动如山，万法不侵。'],
  ],
  [
    ['贪狼', '击败怪物时，掉落提升 <font color="#62E06A">5%</font>。所见皆可取。'],
    ['天梁', '击败怪物时，经验提升 <font color="#62E06A">10%</font>。所历皆为师。'],
  ],
  [
    ['七杀', '对玩家的伤害提升 <font color="#62E06A">5%</font>。狭路相逢，先出手者胜。'],
    ['天同', '受到玩家的伤害降低 <font color="#62E06A">5%</font>。以和为贵，以守为攻。'],
  ],
];
const LEVELS = 10;

/** Fate: its levels, and what can be chosen at the end of them. */
export function write(c: Content): void {
  c.row('global', 422013, { value: `${LEVELS}|${c.id('item', '赤晶')}#5` });
  c.row('tipsBox', 1316, { id: 1316, title: '天命', text: '重选后，原来的天命不再生效。是否重选？', buttons: '取 消#确 定' });
  for (const [i, fates] of FATES.entries()) {
    const rows = fates.map(([name, words], j) => [
      j + 1,
      {
        ...{ id: (i + 1) * 10 + j + 1, txt: `<font color="#F4C566">${name}</font>\n${words}`, tuijian: Number(j === i % 2) },
        ...(j === 0 && { openCondition: openAt(i * 20 + 1), txt2: `达到${i * 20}级开启` }),
      },
    ]);
    c.row('mingge', i + 1, Object.fromEntries(rows));
  }
}
