import { beforeEach, expect, it } from 'vitest';
import { minutesTo } from './calendar';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

const WEEK = 7 * 24 * 60;
const COINS = 20_000;
let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

it('takes one bet a stage, tells how the race stands, and begins anew a week later', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.give('竞猜币', COINS);
  zone.clock(2 * WEEK + minutesTo(zone, 19 * 60 + 2, 7));
  client.ask(321001, 1);
  const before = await client.hear(321002);
  const [first] = before.peakPanelList;
  client.ask(321003, first!.rid, 500);
  expect((await client.hear(321004)).selfBettingCount.toNumber()).toBe(500);
  client.ask(321003, first!.rid, 500);
  client.ask(321012);
  expect(await client.hear(321013)).toHaveLength(1);
  zone.clock(14);
  client.ask(321001, 1);
  const { peakPanelList, selfBettingCount } = await client.hear(321002);
  expect([peakPanelList.slice(0, 4).map(one => one?.winCount), selfBettingCount.toNumber()]).toEqual([[1, 0, 1, 0], 0]);
  zone.clock(WEEK);
  client.ask(321012);
  expect(await client.hear(321013)).toEqual([]);
});

it('lets a guild take a flag by standing there, and pays for holding it', async () => {
  const client = await TestClient.play(zone, '乙');
  client.ask(23004, '听雨楼', 1, true, 1);
  await client.hear(23013);
  client.forget();
  zone.goto(1310, 28, 20);
  await client.hear(67018);
  client.ask(67012);
  const stateOf = (state: number) => client.hear(197004, flags => flags.some(flag => flag?.cfgId === 11 && flag.state === state));
  await stateOf(1);
  zone.clock(1);
  await stateOf(2);
  expect((await client.hear(197002, ({ personScore }) => personScore > 0)).personScore).toBe(5);
});
