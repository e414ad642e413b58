import { beforeEach, expect, it } from 'vitest';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

it('gives a territory to whoever fells its boss, and its box to everybody once', async () => {
  const client = await TestClient.play(zone, '甲');
  const { duplicateIds, otherDupIds } = await client.hear(67107);
  expect([duplicateIds, otherDupIds.length]).toEqual([[], 2]);
  client.ask(67108, otherDupIds[0], 0);
  await client.hear(67018);
  client.ask(67012);
  expect(await client.hear(67110)).toMatchObject({ ownerName: '', ownerGroup: 2 });
  const [player] = zone.online;
  player!.rewardFor(player!.world.monsters[0]!, zone.now);
  expect(await client.hear(67110)).toMatchObject({ ownerName: player!.character.name, ownerGroup: 1 });
  expect(await client.hear(67107)).toMatchObject({ duplicateIds: [otherDupIds[0]], dupIds: [] });
  client.ask(67116, otherDupIds[0]);
  expect(await client.hear(67107)).toMatchObject({ dupIds: [otherDupIds[0]] });
});
