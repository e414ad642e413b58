import { expect, it, vi } from 'vitest';
import type { Cell } from '../../src/config/cm';
import { splitCosts, splitNum } from '../../src/config/split';
import { activityOf } from '../content/features/packs';
import { TestClient } from './testClient';
import { type AnyRow, rowsBelow, testZone } from './testZone';

type Ask = [request: number, ...fields: Cell[]];
interface Offer {
  price: Cell;
  goods: Cell;
  ask: Ask;
  /** Where goods are put into a cart first. */
  first?: Ask;
}
const VOUCHERS = '1146#6';
const CART = 144;
/** What is sold or exchanged, by its table: the price, the goods, and what the button asks for. */
const OFFERS: Record<string, (row: AnyRow) => Offer | false> = {
  store: ({ id, price, moneyType, itemId }) => ({ price: `${moneyType}#${splitNum(price)[0]}`, goods: itemId, ask: [16001, id, 1, 0] }),
  compound_id: ({ id, itemid1, product }) => ({ price: itemid1, goods: product, ask: [31003, id, 1] }),
  exchange: ({ id, goods, product }) => ({ price: goods, goods: product, ask: [4187, 0, id] }),
  change: ({ id, costid, reward }) => ({ price: costid, goods: reward, ask: [4127, id] }),
  limitgift: ({ id, activityId, buy, reward }) => !!buy && { price: buy, goods: reward, ask: [4192, id, activityId] },
  pack: ({ id, activityId, cost, item, recharge }) =>
    recharge ? { price: VOUCHERS, goods: item, ask: [39024, recharge] } : { price: cost, goods: item, ask: [4369, activityId, id] },
  packcondition: ({ id, activityId, cost, item }) => ({ price: cost, goods: item, ask: [4344, activityId, id] }),
  rental: ({ id, index, itemId, price }) => !!price && { price, goods: itemId, ask: [4196, id, index] },
  trolley: ({ id, itemId, moneyType, price }) => {
    const paid = Number(price) - 50 * Math.floor(Number(price) / 500);
    return { price: `${moneyType}#${paid}`, goods: itemId, first: [4255, id, 1], ask: [4256, activityOf(CART)] };
  },
  storeshanggu: ({ id, price }) => !!price && { price, goods: '', ask: [316002, id] },
};

/** How much of each thing lies anywhere in what a role has. */
function heldIn(value: unknown, sums = new Map<number, number>()): Map<number, number> {
  if (!value || typeof value !== 'object') return sums;
  const { itemId, mingWenId = itemId, count = 1 } = value as { itemId?: number; mingWenId?: number; count?: number };
  if (mingWenId) sums.set(mingWenId, (sums.get(mingWenId) ?? 0) + count);
  for (const part of Object.values(value)) heldIn(part, sums);
  return sums;
}

it('sells and exchanges everything once to whoever has the price', async () => {
  const zone = await testZone();
  const client = await TestClient.play(zone, '甲');
  zone.level(100);
  vi.spyOn(Math, 'random').mockReturnValue(0); // what may fail succeeds
  const { character } = zone.online[0]!;
  const held = () => new Map([...heldIn(character), ...Object.entries(character.coins).map(([id, count]) => [Number(id), count] as const)]);
  const broken: unknown[] = [];
  for (const [table, offerOf] of Object.entries(OFFERS))
    for (const row of rowsBelow(zone.content.tables[table])) {
      const offer = offerOf(row);
      if (!offer) continue;
      character.bag = [];
      const price = splitCosts(offer.price).filter(([, count]) => count);
      for (const cost of price) zone.give(...cost);
      const before = held();
      if (offer.first) client.ask(...offer.first);
      client.ask(...offer.ask);
      const after = held();
      const owed = new Map(price.map(([item, count]) => [item, -count]));
      for (const [item, count] of splitCosts(offer.goods)) owed.set(item, (owed.get(item) ?? 0) + (count || 1));
      const isMet = [...owed].every(([item, count]) => (after.get(item) ?? 0) - (before.get(item) ?? 0) === count);
      if (!isMet) broken.push([table, row, [...owed]]);
    }
  expect(broken).toEqual([]);
});

it('makes the offers of the ancient store once a day', async () => {
  const zone = await testZone();
  const client = await TestClient.play(zone, '甲');
  const FREE = 1;
  const { character } = zone.online[0]!;
  const held = () => character.bag.reduce((sum, { count }) => sum + count, 0);
  const given: boolean[] = [];
  for (const minutes of [0, 1, 24 * 60, 1]) {
    zone.clock(minutes);
    const before = held();
    client.ask(316002, FREE);
    given.push(held() > before);
  }
  expect(given).toEqual([true, false, true, false]);
});
