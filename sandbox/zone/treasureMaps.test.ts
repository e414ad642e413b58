import { expect, it } from 'vitest';
import { Long } from '../../src/net/Long';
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
