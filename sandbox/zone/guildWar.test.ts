/*
 * Checks the guild war from its calendar to its letters. The first case calls the season functions
 * on bare dates; the others play through clients against a zone, asking by message number and
 * waiting for the answer. Time moves only when a case calls zone.clock, which takes minutes, and
 * zone.tick then lets the zone act on the new time.
 */
import { beforeEach, expect, it } from 'vitest';
import { DAY, midnightOf, minutesTo } from './calendar';
import { battleNow, battlesOver, seasonOf, stageOf } from './guildSeason';
import { happens } from './moments';
import type { Player } from './Player';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
// Outcomes and open rounds are kept by zone, so a fresh one keeps the cases apart.
beforeEach(async () => {
  zone = await testZone();
});

// A zone begun on the 10th has its season from the 8th to the 16th: seven single battles, then two
// on each of the last two days, 11 in all. On the 15th at 22:10 the one of 21:30 is over, the
// eighth, and the ninth is in minute 10, hence at 8.
it.each([
  ['the first evening of a zone', '2027-03-10T21:30', 'runs', { at: 2, minute: 0 }, 2],
  ['an hour later', '2027-03-10T22:30', 'runs', undefined, 3],
  ['the second battle for the world', '2027-03-15T22:10', 'runs', { at: 8, minute: 10 }, 8],
  ['the day after', '2027-03-17T21:30', 'over', undefined, 11],
  ['the next month', '2027-04-07T21:30', 'toCome', undefined, 0],
])('has a season each month whose days stay: %s', (_, time, stage, battle, over) => {
  // The season functions read just these two fields, so the cast is enough.
  const at = { firstDay: midnightOf(Date.parse('2027-03-10T12:00+08:00')), now: Date.parse(`${time}+08:00`) } as Zone;
  expect([seasonOf(at).dateList[0], stageOf(at), battleNow(at), battlesOver(at)]).toEqual([8, stage, battle, over]);
});

it('leads sixteen guilds to the champion of the world', async () => {
  const client = await TestClient.play(zone, '甲');
  const { dateList } = seasonOf(zone);
  // Noon is used because midnight at +08:00 still falls on the day before in UTC. Despite its
  // name, first is today's date.
  const [first = 0, last = 0] = [new Date(zone.midnight + DAY / 2).getUTCDate(), dateList.at(-1)];
  // Goes to 23:59 of the last day, when all four world battles are over.
  zone.clock((zone.midnight + (last - first + 1) * DAY - 60_000 - zone.now) / 60_000);
  client.ask(237016, 1);
  const { scheduleInfo } = await client.hear(237017);
  // Each guild starts at round 1 and gains one per win, so only the champion reaches 5.
  expect([1, 2, 3, 4, 5].map(round => scheduleInfo.filter(one => one!.round >= round).length)).toEqual([16, 8, 4, 2, 1]);
});

it('lets every guild meet every other once, and pays in the maze for what was earned, once', async () => {
  const client = await TestClient.play(zone, '甲');
  client.ask(237005);
  const { roundList } = await client.hear(237006);
  const meetings = roundList.flatMap(day => {
    const ids = day!.resultList.map(side => side!.unionId.toString());
    // Neighbours in resultList are opponents. Sorting makes both orders of a pair equal, and eight
    // guilds give 8 * 7 / 2 = 28 pairs.
    return [0, 2, 4, 6].map(at => [ids[at], ids[at + 1]].sort().join());
  });
  expect(new Set(meetings).size).toBe(28);

  client.ask(237024);
  await client.hear(67018);
  client.ask(67012);
  expect(await client.hear(237033)).toMatchObject({ hasReward: [], personScore: 100 });
  // The repeated 1 and the 3 must add nothing to the list.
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
  zone.clock(60);
  zone.tick();
  const again = await TestClient.play(zone, '甲');
  expect(zone.online[0]!.world.id).toBe(zone.home);
  expect(await again.hear(237031)).toMatchObject({ isWin: 0 });
});

it('gives each guild a maze of its own, and a new battle to who has left the last one early', async () => {
  const clients = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')] as const;
  const come = async (client: TestClient) => {
    // Drops what was heard before, so that the answers awaited below belong to this visit.
    client.forget();
    client.ask(237024);
    await client.hear(67018);
    client.ask(67012);
    return client.hear(237033);
  };
  for (const [at, client] of clients.entries()) {
    client.ask(23004, ['听雨楼', '听松会'][at], 1, true, 1);
    await client.hear(23013);
    await come(client);
  }
  const [one, other] = zone.online as [Player, Player];
  expect(one.world === other.world).toBe(false);
  zone.travel(one, zone.home);
  clients[0].ask(67012);
  zone.clock(60);
  zone.tick();
  expect(await come(clients[0])).toMatchObject({ personScore: 100 });
  zone.tick();
  expect([one.world.id, other.world.id]).toEqual([1306, zone.home]);
});

it('pays who is away when a round ends as soon as he is back, once', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.give(2, 100_000);
  client.ask(23004, '听雨楼', 1, true, 1);
  await client.hear(23013);
  zone.clock(minutesTo(zone, 21 * 60 + 36));
  client.ask(237024);
  await client.hear(67018);
  client.ask(67012);
  await client.hear(237033);
  const [{ character, world }] = zone.online as [Player];
  zone.clock(2);
  zone.tick(); // the dragon comes
  // Sets off the moment directly instead of fighting; the kill it leaves is what the letter for
  // strikes pays for.
  happens('slays', zone.online[0]!, world.monsters[0]!);
  const paidFor = () => character.letters!.map(({ title }) => title).filter(title => title.includes('行会争霸'));
  let next = client;
  const told = [];
  // An hour ends the round, five minutes more bring nothing, and a day later one more round has
  // ended, without kills.
  for (const minutes of [60, 5, 24 * 60]) {
    next.close();
    zone.clock(minutes);
    next = await TestClient.play(zone, '甲');
    told.push(paidFor().length);
  }
  // Newest first: the last letter in the list was written first.
  expect([paidFor(), told]).toEqual([
    ['行会争霸奖励', '行会争霸奖励', '行会争霸杀敌奖励'],
    [2, 2, 3],
  ]);
});
