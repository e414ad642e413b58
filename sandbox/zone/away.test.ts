import { beforeEach, expect, it } from 'vitest';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

const HOUR = 3_600_000;
let zone: Zone;

beforeEach(async () => {
  zone = await testZone();
});

it('lets a role gather for as long as it has time, and pays once', async () => {
  const gone = await TestClient.play(zone, '甲');
  gone.close();
  zone.clock(5 * 60);
  const client = await TestClient.play(zone, '甲');
  const { itemIds, remainTime, offTime } = await client.hear(4174, ({ itemIds }) => itemIds.length > 0);
  expect([remainTime, offTime, itemIds.length > 0]).toEqual([0, 7200, true]);
  client.forget();
  client.ask(4172, 1);
  expect((await client.hear(4174, ({ itemIds }) => itemIds.length === 0)).remainTime).toBe(0);
});

it('pays an absence once, also when a new day begins', async () => {
  const gone = await TestClient.play(zone, '甲');
  gone.close();
  zone.clock(60);
  const client = await TestClient.play(zone, '甲');
  const { itemIds } = await client.hear(4174, record => record.itemIds.length > 0);
  client.forget();
  zone.clock(24 * 60);
  expect((await client.hear(4174)).itemIds).toEqual(itemIds);
});

it('lets the robot hunt once its card was bought', async () => {
  const client = await TestClient.play(zone, '甲');
  client.ask(318003, 5, 1);
  expect((await client.hear(318002)).needOnHook).toBe(0);
  zone.online[0]!.character.robot!.until = zone.now + HOUR;
  client.ask(318005);
  client.ask(318003, 5, 1);
  expect(await client.hear(318002, ({ needOnHook }) => needOnHook > 0)).toMatchObject({ totalLeftTime: 8 * 3600, todayCanGetTime: 0 });
});
