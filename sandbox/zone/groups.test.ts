import { beforeEach, expect, it, vi } from 'vitest';
import { cast, strike } from './fight';
import { CASTLE } from './guild';
import type { Player } from './Player';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Drop } from './World';
import type { Zone } from './Zone';

const NAMES = ['甲', '乙', '丙'] as const;
/** Open country, two maps whose beasts belong to everybody there, and a boss that has an owner. */
const [WILDS, LANE, RIFT, TERRACE] = [1002, 2104, 1304, 2105];
/** A row of cells without walls, outside of the safe zone. */
const WILD_ROW = 30;
const BLOW = 10_101;

let zone: Zone;
let clients: TestClient[];
const player = (at: number): Player => zone.online.find(({ character }) => character.name === NAMES[at])!;

/** The first one leads; both others have asked to join, and he lets them in one after the other. */
beforeEach(async () => {
  zone = await testZone();
  clients = [];
  for (const name of NAMES) clients.push(await TestClient.play(zone, name));
  const [leader, ...others] = clients as [TestClient, TestClient, TestClient];
  leader.ask(101012);
  const { groupId } = (await leader.hear(101008, record => !!record?.groupBean))!.groupBean!;
  for (const other of others) other.ask(101006, groupId);
  const applicants = [
    await leader.hear(101011, ({ name }) => name === NAMES[1]),
    await leader.hear(101011, ({ name }) => name === NAMES[2]),
  ];
  for (const { roleId } of applicants) leader.ask(101005, roleId, true);
  for (const client of clients) await client.hear(101008, record => record?.groupBean?.members.length === 3);
  for (const client of clients) client.forget();
});

const arrive = (map: number) =>
  Promise.all(
    clients.map(async (client, at) => {
      zone.travel(player(at), map);
      client.ask(67012);
      await client.hear(67009);
    }),
  );

it('gives the lead to the next one when its leader stays away, and tells him when he is back', async () => {
  const [leader, second] = clients as [TestClient, TestClient, TestClient];
  leader.close();
  second.ask(101002, player(2).lid); // he may come back yet
  zone.clock(2);
  const { members } = (await second.hear(101008, record => record?.groupBean?.members[0]?.name === NAMES[1]))!.groupBean!;
  expect(members).toHaveLength(3);
  second.ask(101002, members[2]!.roleId);
  second.ask(101002, members[1]!.roleId);
  await second.hear(101008, record => record?.groupBean?.members.length === 1);
  const back = await TestClient.play(zone, NAMES[0]);
  expect((await back.hear(101008))?.groupBean).toBeNull();
});

it('never leaves the lead to somebody who has gone long ago', async () => {
  const [leader, second, third] = clients as [TestClient, TestClient, TestClient];
  const gone = player(1).lid;
  second.close();
  zone.clock(2);
  zone.tick();
  leader.ask(101003, gone);
  expect(await leader.hear(7002)).toBe('对方不在线');
  leader.ask(101001);
  const { members } = (await third.hear(101008, record => record?.groupBean?.members[0]?.name === NAMES[2]))!.groupBean!;
  expect(members).toHaveLength(2);
});

it('gives a boss to whom its bar names, and counts it for those of the group who are near', async () => {
  await arrive(TERRACE);
  const [owner, helper, far] = [0, 1, 2].map(player) as [Player, Player, Player];
  const boss = owner.world.monsters.find(({ isBoss }) => isBoss)!;
  for (const [one, x] of [
    [owner, 1],
    [helper, 2],
    [far, 30],
  ] as const)
    Object.assign(one, { x: boss.x + x, y: boss.y });
  const learned = [owner, helper, far].map(one => vi.spyOn(one, 'learn'));
  strike(owner, boss, BLOW, zone.now);
  boss.hp = 1;
  strike(helper, boss, BLOW, zone.now);
  expect(learned.map(({ mock }) => mock.calls.length)).toEqual([1, 1, 0]);
  expect([owner, helper].map(({ character }) => character.deeds!.kills)).toEqual([1, 0]);
});

it('lets what belongs to everybody on its map drop a share for each, and a boss as often as it still pays him', async () => {
  await arrive(LANE);
  const [slayer, other, tired] = [0, 1, 2].map(player) as [Player, Player, Player];
  tired.character.deeds!.bosses = { 2101: 5 };
  const boss = slayer.world.monsters.find(({ isBoss }) => isBoss)!;
  boss.hp = 1;
  strike(slayer, boss, BLOW, zone.now);
  const drops = [...slayer.world.bodies.values()].filter(({ kind }) => kind === 'drop') as Drop[];
  const shares = [slayer, other, tired].map(({ lid }) => drops.filter(({ owner }) => owner === lid).map(({ itemId }) => itemId));
  expect(shares[0]).toContain(zone.content.id('item', '强化石'));
  expect(shares).toEqual([shares[0], shares[0], []]);
  await arrive(RIFT);
  const beast = slayer.world.monsters[0]!;
  beast.facts = { ...beast.facts, drops: { 强化石: 100 } };
  slayer.rewardFor(beast, zone.now);
  const owners = [...slayer.world.bodies.values()].flatMap(body => (body.kind === 'drop' ? [(body as Drop).owner] : []));
  expect(owners.sort()).toEqual([slayer, other, tired].map(({ lid }) => lid).sort());
});

it.each([
  ['peace', WILDS, 0, [false, false]],
  ['the group', WILDS, 1, [false, true]],
  ['everybody', WILDS, 4, [true, true]],
  ['peace at the castle, which has its own,', CASTLE, 0, [true, true]],
])('hurts in the mode of %s whom it names', async (_, map, mode, hurt) => {
  await arrive(map);
  clients[2]!.ask(101001);
  await clients[2]!.hear(101008);
  const [own, ...others] = [0, 1, 2].map(player) as [Player, Player, Player];
  const { ground } = own.world.place;
  const wild = Array.from({ length: ground.columns }, (_, x) => x).find(x => ground.free(x, WILD_ROW) && !ground.isSafe(x, WILD_ROW));
  for (const one of [own, ...others]) Object.assign(one, { x: wild, y: WILD_ROW });
  own.mode = mode;
  const isHurt = others.map(one => {
    own.ready.clear();
    cast(own, BLOW, one.lid, one.x, one.y, zone.now);
    return one.hp < one.attributes[1]!;
  });
  expect(isHurt).toEqual(hurt);
});
