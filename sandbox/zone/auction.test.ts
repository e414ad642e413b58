import { beforeEach, expect, it } from 'vitest';
import { TestClient } from './testClient';
import { heldBy, testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

const [CHARM, INGOT, WORLD, ALL_SERVERS] = [2, 20, 1, 8];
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

it('names the first price of goods for all servers, and tells a seller what has left his stall', async () => {
  const [seller, buyer] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  const [rare] = await lists(buyer, ALL_SERVERS);
  expect([rare!.curBiddingPrice > 0, rare!.maxBidderName]).toEqual([true, '']);
  zone.give(CHARM, 1000);
  zone.give('青竹戒指');
  const [one] = zone.online;
  const ring = one!.character.bag.find(({ itemId }) => itemId === zone.content.id('item', '青竹戒指'))!;
  seller.ask(332004, ring.lid, 1, 100);
  const { items } = await seller.hear(332003, stall => stall.items.length === 1);
  buyer.ask(332007, one!.lid, items[0]!.itemBean!.lid);
  expect(await seller.hear(7001, text => text.startsWith('青竹戒指'))).toBe('青竹戒指 已售出，收入90灵符');
});
