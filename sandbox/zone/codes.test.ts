import { beforeEach, expect, it } from 'vitest';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

it('takes each gift code once', async () => {
  const client = await TestClient.play(zone, '甲');
  for (const code of ['lamp', 'lamp', 'nothing']) client.ask(27010, code);
  expect(await client.hear(7001)).toContain('兑换成功');
  expect([await client.hear(7002), await client.hear(7002)]).toEqual(['激活码已经使用过', '激活码不正确']);
});
