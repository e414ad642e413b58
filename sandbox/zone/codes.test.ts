import { afterEach, beforeEach, expect, it } from 'vitest';
import { sampleContent } from '../content';
import { TestClient } from './testClient';
import { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = new Zone(sampleContent().content);
  await zone.open(0);
});
afterEach(() => zone.close());

it('takes each gift code once', async () => {
  const client = await TestClient.play(zone, '甲');
  for (const code of ['lamp', 'lamp', 'nothing']) client.ask(27010, code);
  expect(await client.hear(7001)).toContain('兑换成功');
  expect([await client.hear(7002), await client.hear(7002)]).toEqual(['激活码已经使用过', '激活码不正确']);
});
