import { beforeEach, expect, it, vi } from 'vitest';
import { settle } from './bosses';
import { countLair, countShared } from './lairs';
import { spiritOf } from './lords';
import { TestClient } from './testClient';
import { playedZone, testZone } from './testZone';
import type { Zone } from './Zone';

const WOLF = 83_001;
let zone: Zone;

beforeEach(async () => {
  zone = await testZone();
});

it('pays for a personal boss, then tells when it is back and how often it still pays', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.level(40);
  client.forget();
  client.ask(71042);
  const before = (await client.hear(71061)).beans[0]!;
  expect(before).toMatchObject({ duplicateId: WOLF, count: 5, time: 0 });
  client.ask(71002, WOLF);
  await client.hear(67018, ({ mid }) => mid === WOLF);
  client.ask(67012);
  const wolf = zone.world(WOLF, zone.online[0]!.lid).monsters.find(one => one.isBoss)!;
  wolf.hp = 1;
  await client.hear(67001, view => view.addMonsters.some(one => one?.lid.toNumber() === wolf.lid));
  zone.place(zone.online[0]!, wolf.x, wolf.y);
  client.ask(69001, 10001, wolf.lid, wolf.x, wolf.y);
  expect((await client.hear(71012)).itemBean.length).toBeGreaterThan(3);
  await client.hear(71021, isWon => isWon === 1);
  const after = (await client.hear(71061)).beans[0]!;
  expect([after.count, after.time > zone.now / 1000]).toEqual([4, true]);
  // The attempt comes back when the table says so, and not before.
  const minutes = (after.nextAddTime - zone.now / 1000) / 60;
  expect(Math.round(minutes)).toBe(120);
  client.forget();
  zone.clock(minutes + 1);
  client.ask(71042);
  expect((await client.hear(71061)).beans[0]).toMatchObject({ count: 5, nextAddTime: 0 });
});

it('shows the result, which leads out, only when the last boss of a floor has fallen, though the first are back', async () => {
  await TestClient.play(zone, '甲');
  zone.goto(13_001);
  const [player] = zone.online;
  const concluded = vi.spyOn(player!, 'conclude');
  const results = player!.world.monsters.map(boss => {
    boss.provoke(player!, 1);
    boss.die(zone.now);
    settle(player!, boss, []);
    boss.rise();
    return concluded.mock.calls.length;
  });
  expect(results).toEqual([0, 0, 1]);
});

it('lets who has used up his attempts alone try again for a token', async () => {
  const DRAGON = 7401;
  const client = await TestClient.play(zone, '甲');
  const [player] = zone.online;
  for (let fights = 0; fights < 5; fights++) countLair(player!, DRAGON);
  zone.give('秘境令', 9);
  const use = () => client.ask(10004, 9, zone.content.id('item', '秘境令'), 0, 0);
  use();
  expect(await client.hear(71045)).toEqual({ duplicateId: DRAGON, count: 5 });
  expect(player!.character.bag.find(({ itemId }) => itemId === zone.content.id('item', '秘境令'))!.count).toBe(4);
});

it('makes who inspires himself before the lord of the guilds stronger there, some times for each money', async () => {
  const client = await TestClient.play(zone, '甲');
  const [player] = zone.online;
  zone.give('2', 1000);
  zone.goto(1312);
  await client.hear(67018, ({ mid }) => mid === 1312);
  for (let times = 0; times < 6; times++) client.ask(73039, 2);
  expect(await client.hear(7002)).toBe('鼓舞次数已用完');
  expect([spiritOf(player!), player!.character.coins[2]]).toEqual([150, 1150]);
  zone.goto(1001);
  expect(spiritOf(player!)).toBe(100);
});

it('doubles a fight with a personal boss for a sponsor: two attempts, twice the goods', async () => {
  const { zone, client, player } = await playedZone();
  zone.level(40);
  const won = (): number => {
    const before = player.character.bag.reduce((sum, { count }) => sum + count, 0);
    client.ask(71073, WOLF);
    return player.character.bag.reduce((sum, { count }) => sum + count, 0) - before;
  };
  client.ask(71081, 1);
  expect(await client.hear(7002)).toContain('第三档赞助');
  const once = won();
  const tier = zone.content.tables.killVip![3] as { store: number };
  zone.give(2, 1500);
  client.ask(16001, tier.store, 1, 0);
  client.ask(71081, 1);
  await client.hear(71061, ({ doubleDuplicate }) => doubleDuplicate);
  expect([once > 0, won()]).toEqual([true, 2 * once]);
  expect((await client.hear(71061, ({ beans }) => beans[0]!.count < 4)).beans[0]!.count).toBe(2);
});

it('lets a great boss stand clear of its foe, whose blade still reaches it', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.level(40);
  client.ask(71002, WOLF);
  await client.hear(67018, ({ mid }) => mid === WOLF);
  client.ask(67012);
  const [player] = zone.online;
  const boss = zone.world(WOLF, player!.lid).monsters.find(one => one.isBoss)!;
  await client.hear(67001, view => view.addMonsters.some(one => one?.lid.toNumber() === boss.lid));
  zone.place(player!, boss.x + 1, boss.y);
  boss.provoke(player!, 1);
  for (let step = 1; step < 8; step++) {
    player!.hp = 1e6;
    boss.act(zone.now + step * 500);
  }
  const { reach } = zone.content.skills.get(zone.content.id('skill', '断水'))!;
  expect([Math.abs(boss.x - player!.x), boss.y, reach]).toEqual([3, player!.y, 3]);
});

it('keeps what a role has pinned, and of which bosses it wants to hear', async () => {
  const client = await TestClient.play(zone, '甲');
  client.ask(108008, 1, 702, true);
  client.ask(108008, 2, 2101, true);
  expect(await client.hear(108009, pins => pins.mapPlaySortTypeList.length > 0)).toEqual({
    sortTypeList: [702],
    mapPlaySortTypeList: [2101],
  });
  client.forget();
  client.ask(73014, 2101, 1);
  await client.hear(73015);
  client.ask(73009, 35);
  const { stateList } = await client.hear(73010);
  expect(stateList.map(state => [state!.mapId, state!.selectState])).toEqual([
    [2101, 1],
    [2102, 0],
    [2103, 0],
    [2104, 0],
  ]);
});

it('lets players into the demon world, whose bosses cost strength', async () => {
  const client = await TestClient.play(zone, '甲');
  client.ask(71076);
  client.ask(73059);
  const [floor] = await client.hear(71078);
  expect([floor!.monsterList.length, (await client.hear(73060)).point]).toEqual([3, 100]);
  client.ask(71002, floor!.mapId);
  await client.hear(67018, ({ mid }) => mid === floor!.mapId);
});

it('counts the lords of the dark gate together, and takes stamina for a sealed realm', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.level(40);
  client.forget();
  client.ask(73009, 49);
  const { bossList } = await client.hear(73056);
  expect(bossList.map(floor => [floor!.ownerDropCount, floor!.bossStateList.length])).toEqual(Array(5).fill([5, 5]));
  client.ask(162010);
  const stamina = () => client.hear(8076, ({ key }) => key[0] === 2);
  expect((await stamina()).fenyinValue).toEqual([100]);
  client.ask(8083, 7801);
  expect((await stamina()).fenyinValue).toEqual([80]);
});

it('pays for the lords of the elements five times a day, wherever they were beaten', async () => {
  const client = await TestClient.play(zone, '甲');
  const [player] = zone.online;
  const [metal, wood] = [1341, 1342].map(map => zone.world(map).monsters[0]!);
  const pays = [metal, metal, wood, wood, wood, metal].map(lord => countShared(player!, lord!));
  expect(pays).toEqual([true, true, true, true, true, false]);
  const { stateList } = await client.hear(73010, ({ stateList: [first] }) => first?.ownerDropCount === 0);
  expect(stateList).toHaveLength(5);
});

it('tells how often the bosses of the world still pay, and merges two attempts for who wants that', async () => {
  const { zone, client, player } = await playedZone();
  const { mapid } = Object.values(zone.content.tables.bossTiaoZhan!).find(row => (row as { type1: number }).type1 === 201) as {
    mapid: number;
  };
  const lord = zone.world(Number(mapid)).monsters.find(({ isBoss }) => isBoss)!;
  const counts = [];
  for (const _ of [1, 2]) {
    countShared(player, lord);
    client.ask(67104);
    counts.push((await client.hear(67103)).count);
    client.ask(162012, -3);
  }
  expect(counts).toEqual([1, 3]);
});

it('brings a cart to its goal beside its owner, and takes back one that is given up', async () => {
  const client = await TestClient.play(zone, '甲');
  client.ask(346001, 506_093);
  await client.hear(67018, ({ mid }) => mid === 5591);
  client.ask(67012);
  client.ask(105001, 11, 1);
  await client.hear(105002);
  client.ask(105006);
  expect(await client.hear(105003)).toMatchObject({ result: 2, emsId: 11 });
  client.ask(105001, 11, 1);
  const { lid } = await client.hear(105002, ({ lid, count }) => count === 2 && !lid.isZero());
  const cart = zone.world(5591).monsters.find(one => one.lid === lid.toNumber());
  for (const one of [cart!, zone.online[0]!]) Object.assign(one, { x: 28, y: 10 });
  expect(await client.hear(105003)).toMatchObject({ result: 1 });
  await client.hear(105002, ({ lid, count }) => count === 2 && lid.isZero());
});
