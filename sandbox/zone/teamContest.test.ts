/*
 * Drives a whole zone from the client's side: test clients send numbered requests and wait for
 * numbered answers, and the tests compare these and the worlds in which the players stand. Each
 * test gets a zone of its own, so no team or sign-up is carried over. The order of dates matters:
 * a team signs up on the 5th, and the clock then moves to the 8th, where matches can start.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { Camp } from './Body';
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

/** The zone's clock comes to a time of January, when teams sign up until the 7th. */
const comeTo = (day: number, hour: number): void =>
  zone.clock((Date.parse(`2027-01-${String(day).padStart(2, '0')}T${hour}:30+08:00`) - zone.now) / 60_000);
const playerOf = (account: string): Player => zone.online.find(({ character }) => character.account === account)!;
/** A team takes part in the round, whose first match day comes. */
async function signUp(leader: TestClient): Promise<void> {
  // 20:30 on the 5th lies within the sign-up days, and 20:30 on the 8th within both a match day
  // and the hours of play. Signing up on the 8th would be refused.
  comeTo(5, 20);
  leader.ask(98007);
  await leader.hear(98003, team => team.signUp);
  comeTo(8, 20);
}
/** Two in one team, which has signed up; then it is the evening of a match day. */
async function team(one: TestClient, friend: TestClient): Promise<void> {
  // The accounts are fixed here, so `one` must play 甲 and `friend` 乙. The answer 98005 names the
  // leader, because the zone looks up the team by him.
  one.ask(98002, playerOf('乙').lid);
  await friend.hear(98004);
  friend.ask(98005, playerOf('甲').lid, true);
  await one.hear(98003, ({ teamInfoList }) => teamInfoList.length === 2);
  await signUp(one);
}
async function enter(client: TestClient): Promise<void> {
  await client.hear(67018, ({ mid }) => mid === RING);
  client.ask(67012);
  await client.hear(126045);
}
const fall = (one: Player | Monster): void => {
  // With 1 hp left a single blow is enough. The first monster of the victim's own map deals it, so
  // that map must hold one.
  one.hp = 1;
  strike(one.world.monsters[0]!, one, 10101, zone.now);
};

it('lets friends of one team travel together into a ring of their own, where somebody fights at their side, and goes on until the last of them has fallen', async () => {
  const [one, friend, other] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙'), await TestClient.play(zone, '丙')];
  await signUp(other);
  await team(one, friend);
  for (const leader of [one, other]) leader.ask(98013);
  await Promise.all([one, friend, other].map(enter));
  const [first, second, third] = ['甲', '乙', '丙'].map(account => playerOf(account).world);
  expect([first === second, first === third]).toEqual([true, false]);

  fall(playerOf('甲'));
  await friend.hear(126045, ({ otherTeamKillCount }) => otherTeamKillCount === 1);
  expect(playerOf('乙').world.id).toBe(RING);
  fall(playerOf('乙'));
  await friend.hear(126045, ({ otherTeamKillCount }) => otherTeamKillCount === 2);
  expect(playerOf('乙').world.id).toBe(RING);
  // Two members leave one place to a helper, so this third fall is the one that ends the match: 3
  // falls become `winKillCount` 3 for the rivals.
  fall(first!.monsters.find(({ figure }) => figure?.camp === Camp.own)!);
  await friend.hear(67018, ({ mid }) => mid === zone.home);
  friend.ask(67012);
  expect(await friend.hear(126046)).toMatchObject({ winCamp: 2, winKillCount: 3 });
  friend.ask(98016);
  friend.ask(98020);
  friend.ask(98028);
  // Older 98014 messages still wait in the client and say 10, so the condition skips them: the one
  // match started leaves 10 - 1 = 9. The defeat brought no points.
  expect([(await friend.hear(98017)).selfScore, (await friend.hear(98014, ({ leftTimes }) => leftTimes < 10)).leftTimes]).toEqual([0, 9]);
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

it('plays matches only on the days and in the hours of the round for which a team has signed up', async () => {
  const one = await TestClient.play(zone, '甲');
  const answer = async (request: number) => {
    one.forget();
    one.ask(request);
    return one.hear(7002);
  };
  comeTo(8, 20);
  const said = [await answer(98007)];
  comeTo(5, 20);
  one.ask(98007);
  expect(await one.hear(98003, team => team.signUp)).toMatchObject({ round: 1 });
  said.push(await answer(98013));
  comeTo(8, 14);
  said.push(await answer(98013));
  // The entry of the 5th ends at midnight + (10 - 5 + 1) days, the start of the 11th; on the 18th
  // the team therefore counts as not signed up.
  comeTo(18, 20);
  said.push(await answer(98013));
  expect(said).toEqual(['今日不是报名日', '今日没有比赛，本轮比赛日为8、9、10日', '比赛时间为12:00-13:00、20:00-22:00', '战队尚未报名']);
});

it('lets helpers of the zone fight on alone, and beat whom they meet', async () => {
  const one = await TestClient.play(zone, '甲');
  await signUp(one);
  one.ask(98013);
  await enter(one);
  const { world } = playerOf('甲');
  const helpers = world.monsters.filter(({ figure }) => figure?.camp === Camp.own);
  // The map's monsters include the helpers, who must outlast the fight, while everybody else is
  // left with 1 hp.
  for (const foe of world.monsters) foe.hp = helpers.includes(foe) ? 1e9 : 1;
  fall(playerOf('甲'));
  for (let now = zone.now; !world.isOver && now < zone.now + 60_000; now += 100) world.tick(now);
  await one.hear(67018, ({ mid }) => mid === zone.home);
  one.ask(67012);
  const { winCamp, rankList } = await one.hear(126046);
  expect([winCamp, rankList.reduce((sum, row) => sum + (row!.camp === Camp.own ? row!.killCount : 0), 0)]).toEqual([Camp.own, 3]);
});

it('takes nobody out of a fight with a boss, and says who is busy', async () => {
  const [one, friend] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  await team(one, friend);
  const { world, character } = playerOf('乙');
  // `hurts` names 乙 alone, so the leader's request must fail because of his friend, and nobody
  // travels.
  const boss = { isBoss: true, died: 0, hurts: new Map([[playerOf('乙'), 1]]) } as unknown as Monster;
  vi.spyOn(world, 'monsters', 'get').mockReturnValue([boss]);
  one.ask(98013);
  expect(await one.hear(7002)).toBe(`${character.name}正在与首领交战`);
  expect(playerOf('甲').world).toBe(world);
});
