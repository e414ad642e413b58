import { beforeEach, expect, it, vi } from 'vitest';
import { strike } from './fight';
import type { Monster } from './Monster';
import type { Player } from './Player';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

const [RING, ISLAND, ISLAND_BATTLE] = [1315, 1316, 5];
let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

const playerOf = (account: string): Player => zone.online.find(({ character }) => character.account === account)!;
/** Two in one team, which has signed up. */
async function team(one: TestClient, friend: TestClient): Promise<void> {
  one.ask(98002, playerOf('乙').lid);
  await friend.hear(98004);
  friend.ask(98005, playerOf('甲').lid, true);
  await one.hear(98003, ({ teamInfoList }) => teamInfoList.length === 2);
  one.ask(98007);
}
async function enter(client: TestClient): Promise<void> {
  await client.hear(67018, ({ mid }) => mid === RING);
  client.ask(67012);
  await client.hear(126045);
}
function fells(account: string): void {
  const player = playerOf(account);
  player.hp = 1;
  strike(player.world.monsters[0]!, player, 10101, zone.now);
}

it('lets friends of one team travel together into a ring of their own, and goes on until the last of them has fallen', async () => {
  const [one, friend, other] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙'), await TestClient.play(zone, '丙')];
  await team(one, friend);
  other.ask(98007);
  for (const leader of [one, other]) leader.ask(98013);
  await Promise.all([one, friend, other].map(enter));
  const [first, second, third] = ['甲', '乙', '丙'].map(account => playerOf(account).world);
  expect([first === second, first === third]).toEqual([true, false]);

  fells('甲');
  await friend.hear(126045, ({ otherTeamKillCount }) => otherTeamKillCount === 1);
  expect(playerOf('乙').world.id).toBe(RING);
  fells('乙');
  await friend.hear(67018, ({ mid }) => mid === zone.home);
  friend.ask(67012);
  expect(await friend.hear(126046)).toMatchObject({ winCamp: 2, winKillCount: 2 });
  friend.ask(98016);
  friend.ask(98020);
  friend.ask(98028);
  expect([(await friend.hear(98017)).selfScore, (await friend.hear(98014, ({ leftTimes }) => leftTimes < 10)).leftTimes]).toEqual([10, 9]);
  expect(await friend.hear(98029)).toMatchObject([{ name: playerOf('甲').character.name }]);
});

it('calls nobody who waits for a battle away from another fight', async () => {
  const client = await TestClient.play(zone, '甲');
  client.ask(126001, ISLAND_BATTLE);
  await client.hear(126002);
  client.forget();
  zone.goto(RING);
  client.ask(67012);
  await client.hear(67009);
  zone.clock(1);
  zone.tick();
  expect(playerOf('甲').world.id).toBe(RING);
  zone.goto(zone.home);
  client.ask(67012);
  await client.hear(67018, ({ mid }) => mid === ISLAND);
});

it('takes nobody out of a fight with a boss, and says who is busy', async () => {
  const [one, friend] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  await team(one, friend);
  const { world, character } = playerOf('乙');
  const boss = { isBoss: true, died: 0, hurts: new Map([[playerOf('乙'), 1]]) } as unknown as Monster;
  vi.spyOn(world, 'monsters', 'get').mockReturnValue([boss]);
  one.ask(98013);
  expect(await one.hear(7002)).toBe(`${character.name}正在与首领交战`);
  expect(playerOf('甲').world).toBe(world);
});
