import { type Blessing, bless } from '../blessing';
import type { Content } from '../Content';
import { openAt } from '../steps';

/** Soul pets: the thing that calls them, its picture, what a level gives, and the skill. */
const PETS: readonly (readonly [name: string, icon: string, model: number, gains: string, skill?: Blessing])[] = [
  ['灯灵兔', 'rabbit', 4001, '1#220', { 生命: 120 }],
  ['雪团狐', 'fox-head', 4007, '7#18', { 防御: 10 }],
  ['踏云鹿', 'deer', 4002, '1#160|12#4'],
  ['衔火雀', 'feathered-wing', 4012, '4#6|5#14', { 攻击: 12 }],
  ['听潮龟', 'sea-turtle', 4014, '6#10|7#20', { 生命: 160 }],
];
const BUFF = 6050;
/** The shapes that they lend their masters: one after the other by their kinds, and what such a buff does. */
export const SHAPES = 6060;
const TRANSFORMS = 1019;
const HIGHEST = 10;

export function write(c: Content): void {
  c.refers('huaxing', 'cost', 'item', 'cost');
  for (const [i, [name, icon, model, attribute, skill]] of PETS.entries()) {
    const type = i + 1;
    const item = c.item({ name, icon, quality: 4, stack: 999, description: '唤来一只魂宠，再得可让它更强。' });
    if (skill) bless(c, BUFF + i, `${name}之技`, icon, skill);
    const shape = { id: SHAPES + type, buffName: `${name}之形`, name: `${name}之形`, icon, tipstxt: `化作${name}的模样` };
    c.row('buff', shape.id, { ...shape, buffeffect: TRANSFORMS, parameter: String(model) });
    const row = { type, attribute, cost: `${item}#1`, maxuse: HIGHEST, condition: openAt(1) };
    c.row('huaxing', type, { ...row, ...(skill && { buffers: `${BUFF + i}#1` }) });
  }
}
