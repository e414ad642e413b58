import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { beforeEach, expect, it, onTestFinished } from 'vitest';
import type { Stack } from './Character';
import type { Player } from './Player';
import { TestClient } from './testClient';
import { heldBy, testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

const [CHARM, INGOT, WORLD, GUILD, ALL_SERVERS] = [2, 20, 1, 2, 8];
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
  expect([own.curBiddingPrice, own.banPrice]).toEqual([19, 99]);
  buyer.ask(131013, own.productId.toNumber(), 1);
  await buyer.hear(131003, record => record.type === 1);
  expect([other!.character.coins[CHARM], one!.character.coins[CHARM]]).toEqual([purse - 99, before + 90]);
  expect(heldBy(other!, '龙骨')).toBe(3);
});

it('tells where bids of any height begin', async () => {
  const client = await TestClient.play(zone, '甲');
  const bone = (await lists(client)).find(({ itemBean }) => itemBean!.itemId === zone.content.id('item', '龙骨'));
  expect(bone!.curBiddingPrice).toBeGreaterThan(1);
});

it('shows what somebody sells to his guild to its members alone', async () => {
  const [seller, member, stranger] = [
    await TestClient.play(zone, '甲'),
    await TestClient.play(zone, '乙'),
    await TestClient.play(zone, '丙'),
  ];
  zone.give('龙骨', 2);
  const [player] = zone.online;
  const { lid } = player!.character.bag.find(({ itemId }) => itemId === zone.content.id('item', '龙骨'))!;
  const offer = () => seller.ask(131014, lid, 1, 19, 99, CHARM, GUILD);
  offer();
  expect([await seller.hear(7002), heldBy(player!, '龙骨')]).toEqual(['您还没有行会', 2]);
  seller.ask(23004, '云海阁', 1, true, 1);
  member.ask(23001, player!.character.guild!.id);
  offer();
  const seen = await Promise.all([member, stranger].map(client => lists(client, GUILD)));
  expect(seen[0]!.length - seen[1]!.length).toBe(1);
  stranger.ask(131013, seen[0]!.at(-1)!.productId.toNumber(), 1);
  expect(await stranger.hear(7002)).toBe('该拍品已成交或下架');
});

it('takes what nobody wanted off the list of its seller, and gives it back', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.give('龙骨', 2);
  const [player] = zone.online;
  const { lid } = player!.character.bag.find(({ itemId }) => itemId === zone.content.id('item', '龙骨'))!;
  client.ask(131014, lid, 1, 19, 99, CHARM, ALL_SERVERS);
  const own = (count: number) => client.hear(131002, ({ type, productList }) => type === 4 && productList!.length === count);
  await own(1);
  zone.clock(3 * 24 * 60);
  await own(0);
  expect(await client.hear(7001, text => text.includes('无人出价'))).toContain('龙骨');
  expect(heldBy(player!, '龙骨')).toBe(2);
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

it('takes from whoever raises his own bid only what is new, and tells of no bid that came back', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.give(INGOT, 50_000);
  const { coins } = zone.online[0]!.character;
  const purse = coins[INGOT]!;
  const id = (await lists(client))[0]!.productId.toNumber();
  for (const price of [1000, 1200]) client.ask(131012, false, id, price);
  await client.hear(131003, record => record.productInfo?.curBiddingPrice === 1200);
  expect([coins[INGOT], client.heard.includes(131019)]).toEqual([purse - 1200, false]);
});

it('names the first price of goods for all servers, and tells a seller what has left his stall', async () => {
  const [seller, buyer] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  const [rare] = await lists(buyer, ALL_SERVERS);
  expect([rare!.curBiddingPrice > 0, rare!.maxBidderName]).toEqual([true, '']);
  zone.give(CHARM, 1000);
  const { lid } = putOnStall(seller, zone.online[0]!);
  await seller.hear(332003, stall => stall.items.length === 1);
  const goods = zone.online[0]!.character.stall!.goods[0]!.stack;
  expect([goods.lid === lid, goods.star]).toEqual([false, 3]);
  buyer.ask(332007, zone.online[0]!.lid, goods.lid); // not open yet
  expect(await buyer.hear(7002)).toBe('摊主已收摊');
  seller.ask(332006, 2);
  await buyer.hear(332002, stalls => stalls.length === 1);
  buyer.ask(332007, zone.online[0]!.lid, goods.lid);
  expect(await seller.hear(7001, text => text.startsWith('青竹戒指'))).toBe('青竹戒指 已售出，收入90灵符');
  expect(zone.online[1]!.character.bag.find(({ star }) => star)).toMatchObject({ itemId: goods.itemId, star: 3 });
});

it('lists a stack on a stall for the price of all its pieces', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.give('龙骨', 3);
  const { lid } = zone.online[0]!.character.bag.find(({ itemId }) => itemId === zone.content.id('item', '龙骨'))!;
  client.ask(332004, lid, 3, 50);
  const { items } = await client.hear(332003, stall => stall.items.length === 1);
  expect(items[0]!.price.toNumber()).toBe(150);
});

it('closes a stall when its time is over, and keeps what is left for its owner', async () => {
  const [seller, buyer] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  const [{ character }] = zone.online as [Player];
  putOnStall(seller, zone.online[0]!);
  seller.ask(332006, 2);
  await buyer.hear(332002, stalls => stalls.length === 1);
  zone.clock(8 * 60 + 1);
  expect(await buyer.hear(332002)).toEqual([]);
  expect(await seller.hear(332003, ({ countdown }) => !countdown && character.stall!.closesAt === 0)).toMatchObject({ items: [{}] });
});

const RING = '青竹戒指';
/** Something to which something was done stands on a stall. */
function putOnStall(client: TestClient, { character }: Player): Stack {
  const ring = { lid: zone.characters.number(), itemId: zone.content.id('item', RING), count: 1, star: 3 };
  character.bag.push(ring);
  client.ask(332004, ring.lid, 1, 100);
  return ring;
}

it('remembers goods and bids when it begins anew', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'zone-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const file = join(folder, 'characters.json');
  zone.characters.keepIn(file);
  const client = await TestClient.play(zone, '甲');
  zone.give(INGOT, 50_000);
  const purse = zone.online[0]!.character.coins[INGOT]!;
  putOnStall(client, zone.online[0]!);
  const { productId, itemBean } = (await lists(client))[0]!;
  client.ask(131012, false, productId.toNumber(), 1000);
  await client.hear(131003);
  zone.characters.save();

  zone = await testZone();
  zone.characters.keepIn(file);
  const [owner, other] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  const [one] = zone.online;
  const products = await lists(other);
  expect(products.filter(one => one.itemBean!.itemId === itemBean!.itemId)).toMatchObject([{ curBiddingPrice: 1000, maxBidderName: '甲' }]);
  zone.give(INGOT, 50_000);
  other.ask(131012, false, productId.toNumber(), 1100);
  await owner.hear(131019);
  owner.ask(332005, one!.character.stall!.goods[0]!.stack.lid);
  await owner.hear(332003);
  expect(one!.character.coins[INGOT]).toBe(purse + 50_000);
  expect(one!.character.bag.at(-1)).toMatchObject({ star: 3 });
});
