import type { Content } from '../Content';

/** The number by which the client knows merchants, and their store. */
const MERCHANT = 8607;
const STORE = 10;
const COPPER = 1;

const GOODS: [goods: string, price: number, more?: object][] = [
  ['金创药', 30, { count: 10 }],
  ['凝神散', 30, { count: 10 }],
  ['灯油', 50],
  ['狼牙', 80],
  ['强化石', 400, { singleLimit: '1#20', remind: 1 }],
  ['灵羽', 900, { singleLimit: '1#5', remind: 1 }],
];

/** A pedlar in town, who takes copper. */
export function write(c: Content): void {
  for (const [at, [goods, price, more]] of GOODS.entries()) {
    const id = 7790 + at;
    c.row('store', id, { id, sellId: STORE, index: at, itemId: c.id('item', goods), moneyType: COPPER, price, ...more });
  }
  const merchant = c.npc({
    id: MERCHANT,
    name: '挑夫阿贵',
    title: '挑夫阿贵',
    little: '杂货',
    depiction: '担子不大，要紧的都有。只收金币，不赊账。',
    model: 4304,
    dialog: 861,
    param: STORE,
  });
  c.places.get(1001)!.npcs.push({ id: merchant, x: 45, y: 54, dir: 4 });
}
