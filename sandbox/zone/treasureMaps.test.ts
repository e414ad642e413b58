import { expect, it } from 'vitest';
import { Long } from '../../src/net/Long';
import { TestClient } from './testClient';
import { playedZone } from './testZone';

it('leads to a hoard, which is dug up on the spot alone', async () => {
  const { zone, client } = await playedZone('寻宝人');
  zone.give('藏宝图');
  client.ask(10004, 1, zone.content.id('item', '藏宝图'), Long.Zero, 0);
  const { x, y } = await client.hear(67119);
  client.ask(67047);
  zone.goto(1002, x, y);
  await client.hear(67009);
  expect(client.heard).not.toContain(71022);
  client.ask(67047);
  expect(await client.hear(71022)).toMatchObject([{ itemId: 1 }]);
});

it('names the place again to who comes back, until it was dug up', async () => {
  const { zone, client } = await playedZone('寻宝人');
  zone.give('藏宝图');
  client.ask(10004, 1, zone.content.id('item', '藏宝图'), Long.Zero, 0);
  const place = await client.hear(67119);
  client.close();
  const back = await TestClient.play(zone, '寻宝人');
  expect(await back.hear(67119)).toEqual(place);
  Object.assign(zone.online[0]!, { world: zone.world(1002), x: place.x, y: place.y });
  back.ask(67047);
  await back.hear(71022);
  const later = await TestClient.play(zone, '寻宝人');
  expect(later.heard).not.toContain(67119);
});
