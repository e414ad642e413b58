import type { Content } from '../Content';
import { hollow } from '../lords';
import { RELIVE } from '../maps';

const SEA = 22;
const FIRST = 22_001;
const MAPS: [name: string, beast: string][] = [
  ['浅滩', '草丛灰兔'],
  ['雾海', '寒潭水蛟'],
  ['沉船湾', '裂岩石傀'],
  ['暗流', '墨沼玄龟'],
  ['归墟', '云海银蛟'],
];
const SIZE = 44;

/** Maps that are entered on a daily budget of time. */
export function write(c: Content): void {
  const ticket = c.item({
    name: '渡海符',
    icon: 'big-wave',
    quality: 4,
    stack: 99,
    useType: 170,
    useMode: 1,
    useParam: '60',
    description: '使用后，今日多留半个时辰。',
  });
  const box = 22_001;
  c.row('box', box, { items: ['赤晶', '灵羽', '经验丹', '龙骨'].map(name => `${c.id('item', name)}-1`).join(';') });
  c.row('lang', FIRST, '海上每一刻都有妖兽出没。时间用完，船便自己返航。');
  for (const [at, [name, beast]] of MAPS.entries()) {
    const id = FIRST + at;
    c.row('conditions', id, { conditionType: 1, conditionParam: 1 + 15 * at, txt: `${1 + 15 * at}级开启` });
    c.row('mapPlay', id, { id, name, mapType: SEA, typeCondition: id, showRewards: box, text: FIRST });
    const herds = [14, 30].map(x => ({ monster: c.id('monster', beast), x, y: 14, radius: 6, count: 6 }));
    c.map({ id, name, img: id, cls: 1, safe: 0, ...RELIVE }, { ground: hollow(SIZE), start: [SIZE / 2, 32], npcs: [], herds });
  }
  c.row('global', 350_010, { value: `0;${ticket}` });
}
