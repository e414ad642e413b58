import { type Blessing, gainsOf, wordsOf } from '../blessing';
import type { Content } from '../Content';
import { openAt } from '../steps';

const FATES: readonly (readonly [name: string, gives: Blessing, words: string])[][] = [
  [
    ['破军', { 攻击: 80 }, '首领越强，锋芒越盛。'],
    ['天府', { 防御: 80 }, '不动如山，万法不侵。'],
  ],
  [
    ['贪狼', { 生命: 1200 }, '所见皆可取。'],
    ['天梁', { 生命: 600, 防御: 40 }, '所历皆为师。'],
  ],
  [
    ['七杀', { 攻击: 60, 生命: 300 }, '狭路相逢，先出手者胜。'],
    ['天同', { 防御: 60, 生命: 300 }, '以和为贵，以守为攻。'],
  ],
];
const LEVELS = 10;

/** Fate: its levels, and what can be chosen at the end of them. */
export function write(c: Content): void {
  c.row('global', 422013, { value: `${LEVELS}|${c.id('item', '赤晶')}#5` });
  c.row('tipsBox', 1316, { id: 1316, title: '天命', text: '重选后，原来的天命不再生效。是否重选？', buttons: '取 消#确 定' });
  for (const [i, fates] of FATES.entries()) {
    const rows = fates.map(([name, gives, words], j) => [
      j + 1,
      {
        id: (i + 1) * 10 + j + 1,
        txt: `<font color="#F4C566">${name}</font>\n<font color="#62E06A">${wordsOf(gives)}</font>。${words}`,
        attribute: gainsOf(gives),
        tuijian: Number(j === i % 2),
        ...(j === 0 && { openCondition: openAt(i * 20 + 1), txt2: `达到${i * 20}级开启` }),
      },
    ]);
    c.row('mingge', i + 1, Object.fromEntries(rows));
  }
}
