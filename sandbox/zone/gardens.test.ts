import { beforeEach, expect, it } from 'vitest';
import { settle } from './bosses';
import { TestClient } from './testClient';
import { playedZone, rowsBelow, testZone } from './testZone';
import type { Zone } from './Zone';

/** The field of the youngest blue dragon, and its trial. */
const FIELD = 9600;
const TRIAL = 9650;
const GROUP = 61;
/** The lords of the sea. */
const SEA = 9;
let zone: Zone;

beforeEach(async () => {
  zone = await testZone();
});

it('counts a holy beast that fell for its group, gives points for it, and pays for them once', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.level(60);
  zone.goto(FIELD);
  await client.hear(67018, ({ mid }) => mid === FIELD);
  client.ask(67012);
  const beast = zone.world(FIELD).monsters.find(one => one.isBoss)!;
  beast.hp = 1;
  await client.hear(67001, view => view.addMonsters.some(one => one?.lid.toNumber() === beast.lid));
  zone.place(zone.online[0]!, beast.x, beast.y);
  client.ask(69001, 10001, beast.lid, beast.x, beast.y);
  const counts = await client.hear(162001);
  expect(counts.find(one => one!.groupId === GROUP)).toMatchObject({ count: 4, countLimit: 5 });
  expect(await client.hear(8076)).toEqual({ key: [100], fenyinValue: [100] });
  client.ask(162002, FIELD);
  const [state] = await client.hear(162003);
  expect([state!.configId, state!.reliveTime.toNumber() > zone.now]).toEqual([beast.monsterId, true]);
  for (const point of [200, 100]) client.ask(8084, point);
  expect(await client.hear(8085, taken => taken.length > 0)).toEqual([100]);
});

it('pays for a lord of the sea as often as its page says, once more for charms, and tells how often it still will', async () => {
  const { zone, client, player } = await playedZone();
  zone.level(100);
  zone.give('灵符', 1000);
  const { map, monsterId } = rowsBelow(zone.content.tables.xingdou).find(({ groupId }) => groupId === SEA)!;
  zone.goto(Number(map));
  client.ask(67012);
  const lord = player.world.monsters.find(one => one.monsterId === monsterId)!;
  const paid = [1, 2, 3, 4, 5, 6].map(() => !settle(player, lord, []));
  await client.hear(7001, words => words === '这类首领的奖励还剩4次');
  client.ask(162007, SEA);
  expect([...paid, !settle(player, lord, [])]).toEqual([true, true, true, true, true, false, true]);
});

it('lets a role into a trial while attempts are left, then for what it costs', async () => {
  const client = await TestClient.play(zone, '甲');
  const [player] = zone.online;
  player!.character.deeds = { ...player!.character.deeds!, bosses: { [TRIAL]: 5 } };
  client.forget();
  client.ask(71044, TRIAL);
  expect((await client.hear(71045)).count).toBe(0);
  client.ask(71002, TRIAL);
  client.ask(73032, 2951, 1);
  expect(await client.hear(73033)).toEqual([{ monsterId: 2951, state: 1 }]);
  const refused = player!.world.id;
  zone.give('赤晶', 5);
  client.ask(71002, TRIAL);
  await client.hear(67018, ({ mid }) => mid === TRIAL);
  expect([refused, player!.world.id]).toEqual([zone.home, TRIAL]);
});
