import { expect, it } from 'vitest';
import { strike } from './fight';
import { TestClient } from './testClient';
import { playedZone } from './testZone';

const WOLF = 83_001;
const TOWER = 1101;

it('tells who comes back whose the boss is, and that he lies dead until he stands up', async () => {
  const { zone, client, player } = await playedZone();
  client.forget();
  zone.goto(WOLF);
  await client.hear(67018, ({ mid }) => mid === WOLF);
  client.ask(67012);
  await client.hear(67009);
  const boss = player.world.monsters.find(one => one.isBoss)!;
  boss.provoke(player, 1);
  zone.drop();
  const back = new TestClient(zone);
  back.ask(1034, '甲');
  expect((await back.hear(67022)).lid.toNumber()).toBe(player.lid);
  while (player.hp) strike(boss, player, 10101, zone.now, 1, 1000);
  zone.drop();
  const again = new TestClient(zone);
  again.ask(1034, '甲');
  const reloaded = async () => (await TestClient.play(zone, '甲')).hear(67026);
  for (const { killerName, autoReliveTime } of [await again.hear(67026), await reloaded()])
    expect([killerName, autoReliveTime > 20_000]).toEqual([boss.name, true]);
});

it('tells who has loaded the page anew that he has won, as long as he stands there', async () => {
  const { zone, client, player } = await playedZone();
  zone.goto(TOWER);
  await client.hear(67018, ({ mid }) => mid === TOWER);
  client.ask(67012);
  await client.hear(67009);
  const [guard] = player.world.monsters;
  while (!guard!.died) strike(player, guard!, 10101, zone.now, 1, 1e9);
  const again = await TestClient.play(zone, '甲');
  expect((await again.hear(215006)).isSuccess).toBe(true);
});

it('gives a device its own role back while another one plays the second role of the account', async () => {
  const { zone, client, player } = await playedZone();
  const shell = new TestClient(zone);
  shell.ask(1001, '甲');
  shell.ask(1003, '乙', 1, 1);
  await shell.hear(1029);
  const other = new TestClient(zone);
  other.ask(1034, '甲');
  await other.hear(67018);
  client.close();
  const back = new TestClient(zone);
  back.ask(1034, '甲');
  expect((await back.hear(1035)).uid.toNumber()).toBe(player.lid);
  expect(zone.online).toHaveLength(2);
});

it('sells no more cells than have a price', async () => {
  const { client, player } = await playedZone();
  for (const count of [100_000_000, -5]) client.ask(10066, count);
  expect(player.character.shelves ?? 0).toBe(0);
});
