import { expect, it } from 'vitest';
import { CART } from '../content/features/escort';
import { cast } from './fight';
import type { Player } from './Player';
import { TestClient } from './testClient';
import { heldBy, testZone } from './testZone';

const [VALLEY, PLAIN_CART, OWN, BLOW] = [5591, 11, 1, 10_101];

it('keeps a cart for who has left the game, and loses it in the end', async () => {
  const zone = await testZone();
  const client = await TestClient.play(zone, '甲');
  zone.travel(zone.online[0]!, VALLEY);
  client.ask(67012);
  await client.hear(67009);
  client.ask(105001, PLAIN_CART, OWN);
  await client.hear(105002, ({ type }) => type === OWN);
  client.close();
  zone.clock(2);
  zone.tick();
  expect(zone.stands(zone.characters.named('甲')!.id)).toBe(false);
  const back = await TestClient.play(zone, '甲');
  await back.hear(105002, ({ type }) => type === OWN);
  zone.clock(10);
  expect(await back.hear(105003)).toMatchObject({ result: 3 });
});

it('lets others rob a cart, not its owner, and counts their day', async () => {
  const zone = await testZone();
  const clients = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')] as const;
  const [owner, robber] = zone.online as [Player, Player];
  for (const [at, client] of clients.entries()) {
    zone.travel(zone.online[at]!, VALLEY, undefined, undefined, 0);
    client.ask(67012);
    await client.hear(67009);
  }
  clients[0].ask(105001, PLAIN_CART, OWN);
  await clients[0].hear(105002, ({ type }) => type === OWN);
  const cart = owner.world.monsters.find(({ monsterId }) => monsterId === CART)!;
  cart.hp = 1;
  for (const one of [owner, robber]) {
    Object.assign(one, { x: cart.x + 1, y: cart.y });
    cast(one, BLOW, cart.lid, cart.x, cart.y, zone.now);
  }
  expect([heldBy(owner, '赤晶'), heldBy(robber, '赤晶')]).toEqual([0, 2]);
  expect(await clients[1].hear(105010)).toEqual({ localCount: 1, crossCount: 0 });
  await clients[0].hear(105003, ({ result }) => result === 3);
  expect(heldBy(owner, '赤晶')).toBe(1);
});
