import { expect, it } from 'vitest';
import { neighboursOf, settle } from './neighbours';
import { TestClient } from './testClient';
import { testZone } from './testZone';

it('lets a newcomer find friends, a guild and open stalls, and settles a zone only once', async () => {
  const zone = await testZone();
  settle(zone);
  const count = neighboursOf(zone).length;
  settle(zone);
  expect(neighboursOf(zone)).toHaveLength(count);

  const client = await TestClient.play(zone, '甲');
  client.ask(349006, neighboursOf(zone)[0]!.id);
  expect((await client.hear(349003, ({ type, list }) => type === 1 && list.length > 0)).list).toHaveLength(1);
  client.ask(23002);
  const guilds = (await client.hear(23003)).unionInfo;
  client.ask(23001, guilds.find(one => one!.enterLevel <= 1)!.unionId);
  expect((await client.hear(23005, ({ memberList }) => memberList.length > 1)).unionInfo!.unionName).toBe('守灯人');
  expect((await client.hear(23028)).length).toBeGreaterThan(0);
  client.ask(332001, 2);
  expect((await client.hear(332002)).length).toBeGreaterThan(1);
});
