import { bless } from '../blessing';
import type { Content } from '../Content';
import { openAt } from '../steps';

const DRUM = 4;
const STARS = 60;
/** What the drum gives every day, from the level of the drum on. */
const TIERS: readonly (readonly [level: number, reward: Record<string, number>])[] = [
  [10, { 灵羽: 10, 强化石: 20 }],
  [30, { 灵羽: 20, 赤晶: 10, 强化石: 40 }],
  [50, { 灵羽: 40, 赤晶: 20, 龙骨: 2, 强化石: 80 }],
];
const BOX = 7800;
const BUFF = 6020;

/** The war drum, and what it gives every day. */
export function write(c: Content): void {
  const crystal = c.id('item', '赤晶');
  for (let lv = 0; lv <= STARS; lv++)
    c.row('fashenIds', DRUM * 1000 + lv, {
      type: DRUM,
      group: Math.floor(lv / 10),
      lv,
      ...(lv && { attribute: `1#${lv * 80}|4#${lv * 2}|5#${lv * 4}`, buff: BUFF }),
      ...(lv >= 10 && { attributeAdd: `5#${Math.floor(lv / 10) * 100}` }),
      ...(lv < STARS && { cost: `${crystal}#${1 + Math.floor(lv / 2)}` }),
    });
  for (const [i, [, reward]] of TIERS.entries())
    c.row('box', BOX + i, {
      items: Object.entries(reward)
        .map(([name, count]) => `${c.id('item', name)}-${count}`)
        .join(';'),
    });
  bless(c, BUFF, '鼓舞', 'drum', { 攻击: 20 });
  c.rows('global', {
    223001: { value: BUFF },
    135615: { value: TIERS.map(([level], i) => `${level}#${BOX + i}`).join('|') },
    135616: { value: openAt(1) },
  });
}
