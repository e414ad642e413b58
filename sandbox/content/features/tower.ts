import type { Content } from '../Content';
import { Ground } from '../Ground';
import { sale } from '../goods';

/** The kind of the tower's instances, the first of its maps, and who guards each floor. */
const TOWER = 69;
const FIRST_MAP = 1100;
const GUARDS = ['荒野灰狼', '引路灯妖', '竹林青蛇', '寒潭水蛟', '石径蛛母', '九尾雪狐', '枯藤老树', '裂岩石傀', '无面阴将', '断崖牛魔'];
const LEAVES = 97;
const GOD_TOWER = 1;
const SIZE = 30;

/** The god tower: ten floors with a guard each, their prizes, and the fund. */
export function write(c: Content): void {
  const held = (...goods: [string, number][]) => goods.map(([name, count]) => `${c.id('item', name)}#${count}`).join('&');
  const floors = GUARDS.map((guard, at) => {
    const floor = at + 1;
    const id = FIRST_MAP + floor;
    c.map(
      { id, name: `封神塔 ${floor}层`, img: id, cls: LEAVES, safe: 0, duplicate: 1, night: 1 },
      {
        ground: new Ground(SIZE, SIZE, 'c').patch('p', 4, 4, 22, 22),
        start: [15, 22],
        npcs: [],
        herds: [{ monster: c.id('monster', guard), x: 15, y: 11, radius: 1, count: 1 }],
      },
    );
    const showRewards = held(['强化石', floor], ['经验丹', 1 + Math.floor(at / 3)], ['赤晶', 1 + Math.floor(at / 4)], ['修为', 5 * floor]);
    c.row('duplicate', id, {
      id,
      mapId: id,
      duplicateType: TOWER,
      totalTime: 300,
      tips: `封神塔 ${floor}层`,
      showRewards,
    });
    return [floor, { id: floor, duplicate: id }] as const;
  });
  c.row('TowerDx', GOD_TOWER, Object.fromEntries(floors));
  const steps = [2, 4, 6, 8, 10].map((nun, at) => [at + 1, { id: at + 1, nun, reward: held(['赤晶', nun], ['灵羽', nun * 2]) }] as const);
  c.row('TowerFund', 1, Object.fromEntries(steps));
  c.rows('global', {
    135307: { value: held(['龙骨', 1]) },
    135308: { value: [`1#5#${c.id('item', '赤晶')}#2`, `6#10#${c.id('item', '龙骨')}#1`].join('&') },
    135321: { value: `1#${sale(c, '封神塔基金', 30)}` },
  });
}
