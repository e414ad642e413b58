import type { Content } from '../Content';
import { First, LORDS } from './lairs';

const PLACES = 8800;
/** Keeps the places out of the floors of the trials. */
const NO_FLOOR = 9999;
const GOD = 101;
const GREAT = 201;

/** Every evening the lords of the land are beasts of the invasion; the last of them is their god. */
export function write(c: Content): void {
  const ids = [1, 2, 3, 4, 5, GREAT, GOD];
  for (const [at, { name }] of LORDS.entries()) {
    const id = ids[at]!;
    const place = PLACES + at;
    c.row('hunshou_ruqin', id, { id, xingdou: place, monster: First.monster + at });
    c.row('xingdou', place, {
      ...{ id: place, name, groupId: PLACES, param: NO_FLOOR, map: First.field + at, monsterId: First.monster + at },
      ...{ deliver1: First.field + at, showRewards: `${First.box + at}#${First.box}`, condition: First.need + at, xscondition: '' },
      showText: `${LORDS[at]!.level}级可挑战`,
    });
  }
  c.row('global', 197001, { value: '1200#每日20:00开启&1200# 20:00开启' });
  c.row('yushoupu', 1, { id: 1, cost: `${c.id('item', '灵符')}#5`, attribute: '1#600|4#20|5#40' });
}
