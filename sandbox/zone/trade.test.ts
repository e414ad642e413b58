import { beforeEach, expect, it } from 'vitest';
import { CELLS, gain, take } from './bag';
import type { Player } from './Player';
import { TestClient } from './testClient';
import { heldBy, testZone } from './testZone';
import type { Zone } from './Zone';

const Step = { open: 0, stands: 1, agrees: 2 } as const;
const [GOODS, PRICE] = ['龙骨', '赤晶'] as const;

let zone: Zone;
let clients: [TestClient, TestClient];
let players: [Player, Player];
beforeEach(async () => {
  zone = await testZone();
  clients = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  players = zone.online as [Player, Player];
  gain(players[0], zone.content.id('item', GOODS), 5);
  gain(players[1], zone.content.id('item', PRICE), 3);
  await begin();
});

async function begin(): Promise<void> {
  clients[0].ask(356001, players[1].lid);
  await clients[1].hear(356002);
  clients[1].ask(356005, players[0].lid, true);
  for (const client of clients) {
    await client.hear(356003, ({ name }) => name !== '');
    client.forget();
  }
}
const entry = (of: 0 | 1, name: string) => players[of].character.bag.find(({ itemId }) => itemId === zone.content.id('item', name))!;
async function offer(of: 0 | 1, name: string, count: number): Promise<void> {
  const { lid, itemId } = entry(of, name);
  clients[of].ask(10029, lid, itemId, count);
  await clients[1 - of]!.hear(10030, ({ rid, itemList }) => rid.toNumber() === players[of].lid && (itemList![0]?.count ?? 0) === count);
}
async function go(of: 0 | 1, step: number): Promise<void> {
  clients[of].ask(356006, step);
  await clients[1 - of]!.hear(356004, told => told.uid.toNumber() === players[of].lid && told.step === step);
}
const over = () => Promise.all(clients.map(client => client.hear(356003, ({ name }) => name === '')));
const goods = () => players.map(player => [heldBy(player, GOODS), heldBy(player, PRICE)]);
const [BEFORE, SWAPPED] = [
  [
    [5, 0],
    [0, 3],
  ],
  [
    [3, 3],
    [2, 0],
  ],
];

const lockBoth = async () => {
  for (const of of [0, 1] as const) await go(of, Step.stands);
};
async function agree(): Promise<void> {
  await lockBoth();
  await go(0, Step.agrees);
  clients[1].ask(356006, Step.agrees);
  await over();
}
async function offerBoth(): Promise<void> {
  await offer(0, GOODS, 2);
  await offer(1, PRICE, 3);
}

it('swaps what two players offer, once both offers stand and both agree', async () => {
  await offerBoth();
  clients[0].ask(356006, Step.agrees); // nobody agrees to an offer that may still change
  await agree();
  expect(goods()).toEqual(SWAPPED);
});

it('opens the lock of whoever has agreed to an offer that changes', async () => {
  await offerBoth();
  await go(0, Step.stands);
  await offer(1, PRICE, 0);
  await clients[0].hear(356004, ({ step }) => step === Step.open);
  await go(1, Step.stands);
  clients[0].ask(356006, Step.agrees);
  await clients[0].hear(7002);
  expect(goods()).toEqual(BEFORE);
});

async function arrive(map: number): Promise<void> {
  zone.travel(players[0], map);
  clients[0].ask(67012);
  await clients[0].hear(67009);
}
const fill = (player: Player) => {
  const itemId = zone.content.id('item', '青竹戒指');
  while (player.character.bag.length < CELLS) gain(player, itemId, 1);
};
it.each<[string, () => unknown]>([
  ['has used up what he offers', () => take(players[0], entry(0, GOODS), 4)],
  ['has no room for what he gets', () => fill(players[0])],
  ['cancels', () => clients[0].ask(356006, 5)],
  ['loses the connection', () => players[0].session!.drop()],
  ['goes to another map', () => arrive(1002)],
  ['loads the game anew', () => TestClient.play(zone, '甲')],
])('gives nothing when one of them %s, and lets both trade again', async (_, happens) => {
  await offerBoth();
  await lockBoth();
  await go(1, Step.agrees);
  await happens();
  const before = goods();
  clients[0].ask(356006, Step.agrees);
  await clients[1].hear(356003, ({ name }) => name === '');
  expect(goods()).toEqual(before);
  players[0].character.bag.splice(CELLS - 1);
  clients[0] = await TestClient.play(zone, '甲');
  players = [zone.online.find(({ character }) => character.name === '甲')!, players[1]];
  await arrive(1001);
  await begin();
});

it('hands a piece over with all that was done to it', async () => {
  const ring = { lid: zone.characters.number(), itemId: zone.content.id('item', '青竹戒指'), count: 1, star: 3, cast: 2 };
  players[0].character.bag.push(ring);
  await offer(0, '青竹戒指', 1);
  await agree();
  expect(entry(1, '青竹戒指')).toMatchObject({ star: 3, cast: 2 });
});
