/** A shop: whoever taps the merchant sees his store, chooses how much he wants, and pays. */
import { SOUP } from './content.mjs';
import { give, MONEY, pay } from './role.mjs';

const MERCHANT = 42;
const STORE = 8000;
const ROW = { id: 1, sellId: STORE, itemId: SOUP, price: 5, moneyType: MONEY };

export const tables = {
  npc: { [MERCHANT]: { id: MERCHANT, name: '货郎', model: 3002, dialog: 779, param: STORE } },
  item: { [MONEY]: { 0: MONEY, 1: 1, 2: '灵符', 9: 3, 19: 'tied-scroll' } },
  store: { [ROW.id]: ROW },
};
export const npcs = [{ lid: 3, nid: MERCHANT, mapNpcId: MERCHANT, npcName: '货郎', x: 10, y: 8, dir: 4 }];

export const answers = {
  // He asks what the store has.
  16002: (me, store) => me.tell(16003, { storeClassId: store, storeInfo: store === STORE ? [{ storeId: ROW.id }] : [] }),

  // He buys: the zone tells what it brings, what money is left, and that the row was bought.
  16001(me, id, count) {
    const cost = ROW.price * count;
    if (id !== ROW.id || count < 1) return;
    if (cost > me.role.money) return me.tell(7002, '灵符不足');
    if (!give(me, SOUP, count)) return;
    pay(me, -cost);
    me.tell(16004, { storeId: id });
  },
};
