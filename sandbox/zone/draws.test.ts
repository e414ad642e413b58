import { beforeEach, expect, it } from 'vitest';
import { Item } from '../../src/config/item';
import { Long } from '../../src/net/Long';
import { itemRow } from './rules';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

it('draws from a wheel as often as was earned, and smashes eggs and hunts for a price', async () => {
  const client = await TestClient.play(zone, '甲');
  expect((await client.hear(4087)).canDrawCount).toBe(1);
  for (let tries = 0; tries < 2; tries++) client.ask(4088, 5201);
  const drawn = await client.hear(4087, wheel => wheel.alreadyExtractIndex.length > 0);
  expect([drawn.alreadyExtractIndex.length, drawn.canDrawCount]).toEqual([1, 0]);

  /** Everything that was asked before is done. */
  const done = () => {
    client.ask(11013, 5203);
    return client.hear(11026);
  };
  const { character } = zone.online[0]!;
  Object.assign(character.coins, { 2: 0 });
  client.ask(4132, 5202, 3);
  await done();
  zone.give('金锤', 1);
  for (let tries = 0; tries < 2; tries++) client.ask(4132, 5202, 4);
  expect((await client.hear(4133)).eggPos).toBe(4);

  client.ask(11011, 5203, 10);
  await done();
  zone.give('金锤', 10);
  client.ask(11011, 5203, 10);
  const { item } = await client.hear(11012);
  const qualities = item.map(find => itemRow(zone.content, find!.itemId)[Item.quality]!);
  expect([new Set(item.map(find => find!.itemId)).size, character.drawn!.finds.length]).toEqual([item.length, 10]);
  expect(qualities).toEqual(qualities.toSorted((one, other) => other - one));
  expect(character.drawn).toMatchObject({ hunts: 10, eggs: { 5202: [{ eggPos: 4 }] } });
  client.ask(11006, 1, Long.createLongFromNumber(character.drawn!.finds[0]!.lid), 0, 0, 0);
  expect(character.drawn!.finds).toHaveLength(9);
  client.ask(11006, 1, Long.createLongFromNumber(0), 0, 0, 1);
  expect((await client.hear(11005, store => store.item.length === 0)).warehouseType).toBe(1);
  client.forget();
  client.ask(11018, 5203);
  expect((await client.hear(11007)).records).toHaveLength(10);
});
