import { expect, it } from 'vitest';
import { Long } from '../../src/net/Long';
import { playedZone } from './testZone';

it('burns incense for half an hour, and tells when it is over', async () => {
  const { zone, client } = await playedZone('焚香人');
  const incense = zone.content.id('item', '聚灵香');
  zone.give('聚灵香', 1);
  client.ask(10004, 1, incense, Long.Zero, 0);
  expect(await client.hear(10090, list => list.length === 1)).toMatchObject([{ itemId: incense, quantity: 2 }]);
  expect(await client.hear(8110, value => value === 1)).toBe(1);
  zone.clock(31);
  expect(await client.hear(10090, list => list.length === 0)).toEqual([]);
  expect(await client.hear(8110, value => value === 0)).toBe(0);
});

it('gives a role one companion, which grows with it', async () => {
  const { zone, client } = await playedZone('携友人');
  client.ask(22002, 2, 1);
  expect(await client.hear(22001)).toMatchObject({ career: 2, sex: 1, level: 1 });
  zone.level(12);
  expect(await client.hear(22011)).toMatchObject({ curLevel: 12 });
  expect((await client.hear(22014)).equipChange).toHaveLength(8);
  client.ask(22003, true);
  expect(await client.hear(22004)).toMatchObject({ fight: true });
});
