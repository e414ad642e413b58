/*
 * Plays through the sign-in, activity goals, the trial and self-paying tasks as a client would,
 * and checks that rewards come once and only when due. Requests go out by number through the test
 * client; the answers, the bag and the coins show what the zone made of them. Moving the clock
 * over midnight or a whole week shows which counts last. The shared zone is replaced before each
 * test, though the later tests work on one of their own from playedZone.
 */
import { beforeEach, expect, it } from 'vitest';
import { splitCosts } from '../../src/config/split';
import { mondayOf } from './calendar';
import { drawnOf } from './prizes';
import { TestClient } from './testClient';
import { heldBy, playedZone, testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

/**
 * In minutes, the unit that zone.clock takes, while zone.now and the payments further down are in
 * milliseconds.
 */
const DAY = 24 * 60;
/**
 * Looks at the first player online in the shared zone. Tests that take their zone from playedZone
 * shadow that variable only inside themselves, so they have to use heldBy instead.
 */
const holds = (name: string): number => heldBy(zone.online[0]!, name);

it('signs a day once, opens the next at midnight, and pays for the sum of days once', async () => {
  const client = await TestClient.play(zone, '甲');
  const before = holds('金创药');
  client.ask(8097);
  /** The first goal of the story is to sign: the zone tells by itself that it is met. */
  const toldSigns = async () => (await client.hear(8099))[0]!.goalList[0]!.now.toNumber();
  expect(await toldSigns()).toBe(0);
  // The second request finds signedAt already at today's midnight and is dropped.
  for (let tries = 0; tries < 2; tries++) client.ask(27002, 1);
  expect(await toldSigns()).toBe(1);
  // Day 2 is next in order, but today is already signed, so it stays in state 0 while day 1 shows
  // 3.
  client.ask(27002, 2);
  const signed = await client.hear(27001, record => record.curIsQianDao);
  expect(signed.qiandaoList.slice(0, 2).map(day => day?.state)).toEqual([3, 0]);
  for (let tries = 0; tries < 2; tries++) client.ask(27005, 1);
  client.ask(27005, 2);
  expect((await client.hear(27001, record => record.getGiftList.length > 0)).getGiftList).toEqual([1]);
  expect(holds('金创药') - before).toBe(10);
  // Midnight opens day 2. The sums already paid aren't reset with the counts of the day, so the
  // list still holds 1.
  zone.clock(DAY);
  client.ask(27002, 2);
  expect((await client.hear(27001, record => record.qiandaoDay === 2)).getGiftList).toEqual([1]);
});

it('gives the reward of a goal once, and only when it is reached', async () => {
  const client = await TestClient.play(zone, '甲');
  const claim = (at: number) => client.ask(4001, 101, 1, 10_100 + at, 1);
  // Too early: the goal is still in state 0, so the handler returns without paying or answering.
  claim(0);
  zone.level(2);
  await client.hear(4012, goal => goal.goal === 10_100 && goal.state === 1);
  // Counted after the level has risen, so that nothing received before the claims gets into the
  // five.
  const stones = holds('强化石');
  claim(0);
  claim(0);
  claim(1);
  expect(await client.hear(4002)).toMatchObject({ activityId: 101, goal: 10_100, state: 2 });
  client.ask(4003, 1);
  const { activityList } = await client.hear(4004, group => group.activityList.some(one => one?.activityId === 101));
  const race = activityList.find(one => one?.activityId === 101)!;
  expect(race.goalBean.map(goal => goal?.rewardState)).toEqual([2, 0, 0, 0]);
  expect(holds('强化石') - stones).toBe(5);
});

it('counts the claimed goals of the trial as points, and pays for them once', async () => {
  const client = await TestClient.play(zone, '甲');
  const feathers = () => holds('灵羽');
  zone.level(60);
  const claim = (kind: number, id: number) => client.ask(4107, kind, id);
  const before = feathers();
  // With no goal claimed yet this must pay nothing. If it did, its feathers would land in
  // `earned`, the later claims would be refused, and the last difference would be 0 instead of 10.
  claim(2, 1);
  for (const goal of [2, 2, 3, 1, 7]) claim(1, goal); // the third asks for monsters
  expect((await client.hear(4106, ({ huoyue }) => huoyue === 30)).huoyue).toBe(30);
  const earned = feathers() - before;
  for (let tries = 0; tries < 2; tries++) claim(2, 1);
  expect(await client.hear(4109, taken => taken.length > 0)).toEqual([1]);
  expect(feathers() - before - earned).toBe(10);
});

/** The sign-in and the card for life have requests of their own, and an investment pays who has bought it. */
const OWN_REQUESTS = [99, 35_018];
const INVESTMENT = 501;

it('pays every goal of every activity to who has reached it', async () => {
  const { zone, client, player } = await playedZone();
  zone.level(100);
  const { character } = player;
  const { activitygoals, activitys, purchase } = zone.content.tables as unknown as {
    activitygoals: Record<number, { goal: number; type: number; showReward: string }[]>;
    activitys: Record<number, { name: string; showType: number }>;
    purchase: Record<number, Record<number, { id: number }>>;
  };
  // Goals of type 11 count draws by activity, so every activity is credited with 1000.
  const often = Object.fromEntries(Object.keys(activitys).map(id => [id, 1000]));
  Object.assign(drawnOf(player), { counts: often });
  const packs = Object.values(purchase).flatMap(all => Object.values(all));
  character.purchases = packs.map(({ id }) => [-id, 100, zone.now]);
  const climber = { tier: 8, star: 0, point: 0, fights: 1000, wins: 0, streak: 0, day: zone.midnight, fought: 0, bought: 0 };
  // One payment of 100 on each of 40 days in a row, starting with today and going back.
  const payments = Array.from({ length: 40 }, (_, days) => ({ rmb: 100, day: zone.midnight - days * 24 * 3_600_000 }));
  const missing: unknown[] = [];
  for (const [id, goals] of Object.entries(activitygoals)) {
    const { name, showType } = activitys[Number(id)]!;
    if (OWN_REQUESTS.includes(showType)) continue;
    zone.give(2, 10_000);
    if (showType === INVESTMENT) client.ask(4259, 1, Number(id));
    for (const { goal, type, showReward } of goals) {
      // The bag is emptied for every goal, so an item found afterwards can't be left over from an
      // earlier claim.
      Object.assign(character, { climber, bag: [] });
      const ofWeek = { monday: mondayOf(zone.now), kills: 1e6, logins: 7 };
      const deeds = { kills: 1e6, slain: 1e6, ofWeek, logins: 100, yuan: 1e6, yuanToday: 1e6, payments, signedAt: zone.midnight };
      Object.assign(character.deeds!, deeds);
      client.ask(4001, Number(id), type, goal, 1);
      // A reward can mix items and currencies, and currencies are kept in coins rather than in the
      // bag, so each part is looked for in both places.
      const isGiven = splitCosts(showReward).every(
        ([item]) => character.bag.some(({ itemId }) => itemId === item) || character.coins[item],
      );
      // Collected instead of asserted at once, so that one run names all the goals that didn't
      // pay.
      if (!isGiven) missing.push([name, goal, showReward]);
    }
  }
  expect(missing).toEqual([]);
});

it('keeps what was done for goals over midnight, and forgets what belongs to a day or a week with them', async () => {
  const { zone, client, player } = await playedZone();
  const [monster] = player.world.monsters;
  const race = 10_301;
  const [ofDay, ofWeek] = [80_201, 2_000_101];
  const reached = async (...goals: number[]) => {
    const states: Record<number, number> = {};
    for (const group of [1, 8, 200]) {
      // The same groups are asked for again after the clock has moved, so earlier answers have to
      // go, or an old list with the same groupId could be read.
      client.forget();
      client.ask(4003, group);
      const { activityList } = await client.hear(4004, ({ groupId }) => groupId === group);
      for (const one of activityList.flatMap(list => list?.goalBean ?? [])) if (one) states[one.goal] = one.now.toNumber();
    }
    return goals.map(goal => states[goal]);
  };
  const slay = (count: number) => {
    for (let kill = 0; kill < count; kill++) player.rewardFor(monster!, zone.now);
  };
  slay(8);
  zone.clock(DAY);
  slay(1);
  // Eight kills before midnight and one after: the race has all 9, the goal of the day 1, and that
  // of the week 9, which needs both days to lie in the same week. Seven days later only the race
  // keeps its count.
  expect(await reached(race, ofDay, ofWeek)).toEqual([9, 1, 9]);
  zone.clock(7 * DAY);
  expect(await reached(race, ofDay, ofWeek)).toEqual([9, 0, 0]);
});

it('pays tasks as soon as they are done, each time once, whether or not anybody looks', async () => {
  const { zone, client, player } = await playedZone();
  const [monster] = player.world.monsters;
  player.rewardFor(monster!, zone.now); // which also pays for the login
  const before = heldBy(player, '狼牙');
  // Starts at 1 because one kill came before `before` was read; these 24 bring the total to 25.
  for (let kill = 1; kill < 25; kill++) {
    if (kill === 12) zone.clock(10); // another hour, the same count
    player.rewardFor(monster!, zone.now);
  }
  expect(heldBy(player, '狼牙') - before).toBe(20);
  // Asking for the list must not pay again what the kills have already paid.
  client.ask(4003, 212);
  expect(heldBy(player, '狼牙') - before).toBe(20);
});
