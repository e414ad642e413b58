import { beforeEach, expect, it } from 'vitest';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

it('guards a new holder for a while, and pays him when another takes his nest', async () => {
  const [one, other] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  one.ask(327003, 101, 0);
  expect(await one.hear(327004)).toMatchObject({ lootStatus: 1, moChaoInfoBean: { status: 1 } });
  other.ask(327003, 101, 1);
  expect(await other.hear(327004)).toMatchObject({ lootStatus: 4 });
  zone.clock(100);
  other.ask(327003, 101, 1);
  expect(await other.hear(327004)).toMatchObject({ lootStatus: 3 });
  one.ask(327001);
  expect(await one.hear(327002)).toMatchObject({
    moChaoJiFen: 100,
    moChaoJiFenList: [{ jiFenId: 1, status: 1 }, ...Array(5).fill({ status: 0 })],
  });
  one.ask(327011, 1);
  expect(await one.hear(327012)).toMatchObject({ moChaoJiFenList: [{ jiFenId: 1, status: 2 }, ...Array(5).fill({ status: 0 })] });
});
