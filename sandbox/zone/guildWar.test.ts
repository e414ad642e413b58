import { beforeEach, expect, it } from 'vitest';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

it('lets every guild meet every other once, and pays in the maze for what was earned, once', async () => {
  const client = await TestClient.play(zone, '甲');
  client.ask(237005);
  const { roundList } = await client.hear(237006);
  const meetings = roundList.flatMap(day => {
    const ids = day!.resultList.map(side => side!.unionId.toString());
    return [0, 2, 4, 6].map(at => [ids[at], ids[at + 1]].sort().join());
  });
  expect(new Set(meetings).size).toBe(28);

  client.ask(237024);
  await client.hear(67018);
  client.ask(67012);
  expect(await client.hear(237033)).toMatchObject({ hasReward: [], personScore: 100 });
  for (const id of [1, 1, 3]) client.ask(237034, id);
  expect(await client.hear(237033)).toMatchObject({ hasReward: [1] });
  client.ask(237034, 2);
  expect(await client.hear(237033)).toMatchObject({ hasReward: [1, 2] });
});

it('takes home who comes back to the maze after the end of its battle, and tells him how it ended', async () => {
  const client = await TestClient.play(zone, '甲');
  client.ask(237024);
  await client.hear(67018);
  client.ask(67012);
  await client.hear(237033);
  client.close();
  await expect.poll(() => zone.online.length).toBe(0);
  zone.clock(60);
  zone.tick();
  const again = await TestClient.play(zone, '甲');
  zone.tick();
  expect(await again.hear(67018)).toMatchObject({ mid: zone.home });
  again.ask(67012);
  expect(await again.hear(237031)).toMatchObject({ isWin: 0 });
});
