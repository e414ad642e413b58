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
  await TestClient.play(zone, '甲');
  const { character } = zone.online[0]!;
  character.left = zone.now - 5 * HOUR;
  const client = await TestClient.play(zone, '甲');
  const { itemIds, remainTime, offTime } = await client.hear(4174);
  expect([remainTime, offTime, itemIds.length > 0]).toEqual([0, 7200, true]);
  client.ask(4172, 1);
  expect((await client.hear(4174, ({ itemIds }) => itemIds.length === 0)).remainTime).toBe(0);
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
