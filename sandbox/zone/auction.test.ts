import { beforeEach, expect, it } from 'vitest';
import { TestClient } from './testClient';
import { heldBy, testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

const [CHARM, INGOT, WORLD] = [2, 20, 1];
const lists = async (client: TestClient, type = WORLD) => {
  client.ask(131001, type, 0, 0);
  return (await client.hear(131002, record => record.type === type)).productList!.map(product => product!);
};

it('sells to the highest bidder, returns what others bid, and pays the seller less the tax', async () => {
  const [seller, buyer] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  const [one, other] = zone.online;
  zone.give(CHARM, 10_000);
  zone.give('龙骨', 2);
  const bone = one!.character.bag.find(({ itemId }) => itemId === zone.content.id('item', '龙骨'))!;
  const [before, purse] = [one!.character.coins[CHARM]!, other!.character.coins[CHARM]!];
  seller.ask(131014, bone.lid, 1, 19, 99, CHARM, WORLD);
  await seller.hear(131002, record => record.type === 4 && record.productList!.length === 1);
  const own = (await lists(buyer)).at(-1)!;
  buyer.ask(131013, own.productId.toNumber(), 1);
  await buyer.hear(131003, record => record.type === 1);
  expect([other!.character.coins[CHARM], one!.character.coins[CHARM]]).toEqual([purse - 99, before + 90]);
  expect(heldBy(other!, '龙骨')).toBe(3);
});

it('gives a bid back that was exceeded', async () => {
  const [first, second] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  zone.give(INGOT, 50_000);
  const [one] = zone.online;
  const purse = one!.character.coins[INGOT]!;
  const { productId } = (await lists(first))[0]!;
  const id = productId.toNumber();
  first.ask(131012, false, id, 1000);
  await first.hear(131003, record => record.productInfo?.curBiddingPrice === 1000);
  expect(one!.character.coins[INGOT]).toBe(purse - 1000);
  second.ask(131012, false, id, 1000);
  second.ask(131012, false, id, 1100);
  await first.hear(131019, refund => refund.cost === 1000);
  expect(one!.character.coins[INGOT]).toBe(purse);
});
