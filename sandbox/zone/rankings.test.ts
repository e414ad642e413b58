import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { splitCosts } from '../../src/config/split';
import { strike } from './fight';
import { settle } from './neighbours';
import { playedZone, testZone } from './testZone';

const DAY = 24 * 60;
/** Rankings that are paid every night, and those that take longer. */
const NIGHTLY = ['世界首领排行奖励', '对决排行奖励', '巢穴排行奖励', '王者争霸每日奖励'];
const LATER = ['等级冲榜奖励', '长明冲榜奖励', '王者争霸赛季奖励', '战队排行奖励', '试剑台赛季奖励', '沙城捐赠奖励'];

it('pays all rankings by letter when their round is over: to who has left, after a night in which the zone slept, and once', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'zone-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const file = join(folder, 'characters.json');
  const { zone, client, player } = await playedZone();
  zone.characters.keepIn(file);
  zone.characters.add(player.character);
  settle(zone);
  const [nest] = Object.keys(zone.content.tables.nestReward!).map(Number) as [number];
  const { midnight: day } = zone;
  Object.assign(player.character, {
    level: 65,
    nests: { cleared: [nest], claimed: [], best: { nest, seconds: 60 } },
    king: { dan: 1, stars: 1, best: 1, fights: 4 },
    matches: { count: 3, taken: [], score: 90 },
    climber: { tier: 8, star: 9, point: 300, fights: 10, wins: 10, streak: 10, day, fought: 0, bought: 0 },
    duels: { day, score: 10 },
    struck: { [day]: 500 },
    donated: 90_000,
  });
  client.close();
  zone.characters.save();

  const later = await testZone();
  later.characters.keepIn(file);
  const letters = () => later.characters.get(player.lid)!.letters!.filter(({ title }) => title.endsWith('奖励'));
  later.clock(DAY);
  for (let ticks = 0; ticks < 2; ticks++) later.tick();
  expect(
    letters()
      .map(({ title }) => title)
      .sort(),
  ).toEqual([...NIGHTLY].sort());
  for (let days = 1; days < 60; days++) {
    later.clock(DAY);
    later.tick();
  }
  expect(
    letters()
      .map(({ title }) => title)
      .sort(),
  ).toEqual([...NIGHTLY, ...LATER].sort());
  expect(
    letters()
      .flatMap(({ items }) => splitCosts(items))
      .every(([item, count]) => item in later.content.tables.item && count > 0),
  ).toBe(true);
  const night = later.content.tables.shouchaorewardrank![1] as { reward: string };
  const nights = splitCosts(night.reward).map(([item, count]) => [item, 60 * count]);
  expect(splitCosts(letters().find(({ title }) => title === '巢穴排行奖励')!.items)).toEqual(nights);
  expect(later.characters.everybody.filter(one => one.letters?.some(({ title }) => title.endsWith('奖励')))).toHaveLength(1);
});

it('pays for the day that was over when the zone fell asleep for a week, nothing when its clock is set back, and goes on from there', async () => {
  const { zone, player } = await playedZone();
  settle(zone);
  zone.tick();
  const { midnight: day } = zone;
  const [nest] = Object.keys(zone.content.tables.nestReward!).map(Number) as [number];
  const nests = { cleared: [nest], claimed: [], best: { nest, seconds: 60 } };
  Object.assign(player.character, { nests, duels: { day, score: 10 }, struck: { [day]: 500 } });
  const [week, back, night] = [7, -7, 1].map(days => {
    zone.clock(days * DAY);
    zone.tick();
    return player.character.letters!.filter(({ title }) => /首领|对决|巢穴/.test(title)).map(({ items }) => items);
  });
  expect([week!.length, back]).toEqual([3, week]);
  expect(night).not.toEqual(back);
});

it('ranks what was done to the world boss in all fights of a day', async () => {
  const { zone, client, player } = await playedZone();
  client.ask(209006);
  client.ask(67012);
  const hurts: number[] = [];
  for (let fights = 0; fights < 2; fights++) {
    const boss = player.world.monsters.find(({ isBoss }) => isBoss)!;
    const before = boss.hp;
    strike(player, boss, 10101, zone.now);
    hurts.push(before - boss.hp);
    player.world.renew(zone.now);
  }
  client.ask(209001, 1);
  const { selfHurt, selfRank } = await client.hear(209002);
  expect([selfHurt.toNumber(), selfRank]).toEqual([hurts[0]! + hurts[1]!, 1]);
  expect(hurts[1]).toBeGreaterThan(0);
});
