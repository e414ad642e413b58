import { beforeEach, expect, it } from 'vitest';
import { minutesTo } from './calendar';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

/** Nests can be taken on some days alone. */
const saturday = (): void => zone.clock(minutesTo(zone, 11 * 60, 6));

it('guards a new holder for a while, and pays him when another takes his nest', async () => {
  saturday();
  const [one, other] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  one.ask(327003, 101, 0);
  expect(await one.hear(327004)).toMatchObject({ lootStatus: 1, moChaoInfoBean: { status: 1 } });
  other.ask(327003, 101, 1);
  expect(await other.hear(327004)).toMatchObject({ lootStatus: 4 });
  zone.clock(100);
  other.ask(327003, 101, 1);
  expect(await other.hear(327004)).toMatchObject({ lootStatus: 3 });
  one.forget();
  one.ask(327001);
  expect(await one.hear(327002)).toMatchObject({
    moChaoJiFen: 100,
    moChaoJiFenList: [{ jiFenId: 1, status: 1 }, ...Array(5).fill({ status: 0 })],
  });
  one.ask(327011, 1);
  expect(await one.hear(327012)).toMatchObject({ moChaoJiFenList: [{ jiFenId: 1, status: 2 }, ...Array(5).fill({ status: 0 })] });
});

it('renews the tries each day, and the score each week, which pays what was not claimed', async () => {
  saturday();
  const client = await TestClient.play(zone, '甲');
  client.ask(327003, 101, 0);
  await client.hear(327004);
  client.forget();
  zone.clock(24 * 60);
  client.ask(327001);
  const { roleMoChaoBean, moChaoJiFen } = await client.hear(327002, ({ moChaoInfoList }) => !moChaoInfoList.length);
  expect([roleMoChaoBean?.occupyCount, moChaoJiFen]).toEqual([3, 120]);
  zone.clock(24 * 60);
  client.forget();
  client.ask(327001);
  expect(await client.hear(327002)).toMatchObject({ moChaoJiFen: 0, total: 120, moChaoJiFenList: Array(6).fill({ status: 0 }) });
  expect(zone.online[0]!.character.letters!.map(({ title }) => title)).toContain('炼器积分奖励');
});

it('takes no nest on other days, and frees and pays one that was held as long as it can be', async () => {
  const client = await TestClient.play(zone, '甲');
  saturday();
  zone.clock(-24 * 60);
  client.ask(327003, 101, 0);
  expect(await client.hear(7002)).toContain('周六');
  zone.clock(24 * 60);
  client.ask(327003, 101, 0);
  await client.hear(327004);
  zone.clock(3 * 60);
  expect(await client.hear(327002, ({ moChaoJiFen }) => moChaoJiFen > 0)).toMatchObject({ moChaoJiFen: 120, moChaoInfoList: [] });
});
