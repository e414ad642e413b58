import type { Content } from '../Content';
import { reward } from '../goods';
import { hollow } from '../lords';

const SIZE = 56;
/** The valleys through which carts go: the villa's, the own one, and the one between servers; and the ways there. */
const VALLEYS = [
  { map: 5279, way: 5279, name: '货运山谷' },
  { map: 5591, way: 506_093, name: '镖路山谷' },
  { map: 5594, way: 506_094, name: '九州镖路' },
] as const;
/** Where a cart has to go, in cells. */
export const GOAL = { x: SIZE / 2, y: 8 } as const;
export const CART = 2990;
/** Who hands out the carts: he opens their window. */
const MASTERS = ['庄上镖头', '镖头老宋', '九州镖头'];
const MASTER = { little: '镖局', depiction: '镖车备好了，挑一辆上路吧。', model: 4305, dialog: 766 } as const;

/** Carts that players bring through a valley. */
export function write(c: Content): void {
  c.monster(
    { id: CART, name: '驮货玄龟', model: 4890, head: 4890, scale: 120, type: 1, bloodY: 110 },
    { level: 1, hp: 4000, attack: [0, 1], defence: 0, exp: 0 },
  );
  for (const [at, { map, way, name }] of VALLEYS.entries()) {
    const master = c.npc({ ...MASTER, name: MASTERS[at]!, title: MASTERS[at]! });
    // Left of where players arrive: on the right he would stand below the buttons of the home screen.
    const npcs = [{ id: master, x: SIZE / 2 - 3, y: SIZE - 12, dir: 4 }];
    c.map({ id: map, name, img: map, cls: 97, safe: 0 }, { ground: hollow(SIZE), start: [SIZE / 2, SIZE - 10], npcs, herds: [] });
    c.row('deliver', way, { id: way, showName: name, toMapId: map, toNpcId: master });
  }
  // The villa knows its carts by 0 and 1; elsewhere the plain cart names the price of the better one.
  const price = `${c.id('item', '灵符')}#2`;
  for (const type of [0, 1, 2])
    for (const biaolv of [1, 2]) {
      const id = type ? 10 * type + biaolv : biaolv - 1;
      const isPriced = type ? biaolv === 1 : biaolv === 2;
      c.row('biaoche', id, {
        id,
        type,
        biaolv,
        group: 1,
        condition: '',
        ...(isPriced && { cost: price }),
        reward: reward(c, biaolv === 1 ? '赤晶 3，灵羽 1' : '赤晶 9，灵羽 4，龙骨 1'),
        renounceReward: reward(c, '赤晶 1'),
        failreward: reward(c, '赤晶 1'),
      });
    }
  c.rows('global', {
    9401: { value: '5' }, // cells that the ring around the own cart reaches
    9604: { value: '1#3' },
    16501: { value: '1' },
    16502: { value: `${c.id('item', '赤晶')}#8` },
  });
}
