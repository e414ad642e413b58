import type { Content } from '../Content';
import { openAt } from './forge';

/** Soul pets: the thing that calls them, its picture, what a level gives, and the skill. */
const PETS: readonly (readonly [name: string, icon: string, gains: string, skill?: string])[] = [
  ['灯灵兔', 'rabbit', '1#220', '夜里看得更远一些。'],
  ['雪团狐', 'fox-head', '7#18', '拾取的铜钱多一成。'],
  ['踏云鹿', 'paw', '1#160|12#4'],
  ['衔火雀', 'feathered-wing', '4#6|5#14', '攻击附带一点火光。'],
  ['听潮龟', 'sea-turtle', '6#10|7#20', '静立时慢慢恢复生命。'],
];
const BUFF = 6050;
const HIGHEST = 10;

export function write(c: Content): void {
  c.refers('huaxing', 'cost', 'item', 'cost');
  for (const [i, [name, icon, attribute, skill]] of PETS.entries()) {
    const type = i + 1;
    const item = c.item({ name, icon, quality: 4, stack: 999, description: '唤来一只魂宠，再得可让它更强。' });
    if (skill) c.row('buff', BUFF + i, { id: BUFF + i, buffName: `${name}之技`, name: `${name}之技`, icon, tipstxt: skill });
    const row = { type, attribute, cost: `${item}#1`, maxuse: HIGHEST, condition: openAt(1) };
    c.row('huaxing', type, { ...row, ...(skill && { buffers: `${BUFF + i}#1` }) });
  }
}
