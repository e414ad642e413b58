/*
 * Checks what a returning player gets: goods for the time away, missed rewards that can be bought
 * back, and old saved balances converted on loading. Two tests set `left` on the character and
 * call sendAbsence directly, then read the answers, and the first also compares goods and coins.
 * Claims and starts are repeated, because nothing may be paid or converted twice.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { sendAbsence } from './absence';
import { Characters } from './Character';
import { minutesTo } from './calendar';
import { happens } from './moments';
import { heldBy, playedZone } from './testZone';

const HOURS = 3_600_000;

it('pays once for the time away, and sells what was missed since the last midnight once', async () => {
  const { zone, client, player } = await playedZone();
  const { character } = player;
  // The 30 hours are capped at a day: 1440 minutes, so 86,400 seconds and, at one per 30 minutes,
  // 48 stones. Leaving before midnight also fills the missed rewards.
  Object.assign(character, { left: zone.now - 30 * HOURS });
  sendAbsence(player);
  const earned = await client.hear(8037);
  expect([earned.offSummaryTime, earned.rewardList.length]).toEqual([24 * 3600, 2]);
  const stones = heldBy(player, '强化石');
  for (let tries = 0; tries < 2; tries++) client.ask(8038);
  await client.hear(8039);
  // Read once the goods for the absence are in, so only the 100 given and the price of 50 still
  // change it.
  const purse = character.coins[41]!;

  zone.give(41, 100);
  for (let tries = 0; tries < 2; tries++) client.ask(109002, 1, 1, 1);
  expect(await client.hear(109003)).toEqual({ index: 1, leftFindCount: 0 });
  await client.hear(7002, text => String(text).includes('没有可找回'));
  expect(heldBy(player, '强化石') - stones).toBe(48 + 10);
  expect(character.coins[41]).toBe(purse + 100 - 50);
});

it('brings bound ingots of an earlier version down to what they buy now, once', () => {
  const folder = mkdtempSync(join(tmpdir(), 'zone-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const file = join(folder, 'characters.json');
  writeFileSync(file, JSON.stringify([{ id: 1, coins: { 20: 500, 41: 4000 }, earned: { seconds: 600, goods: [[41, 800]] } }]));
  // The second start reads what the first one saved. 4000 became 100 and 800 became 20, a fortieth
  // each; converting again would shrink them further.
  for (let starts = 0; starts < 2; starts++) {
    const characters = new Characters();
    characters.keepIn(file);
    expect(characters.get(1)).toMatchObject({ coins: { 20: 500, 41: 100 }, earned: { seconds: 600, goods: [[41, 20]] } });
    characters.save();
  }
});

it('offers no reward again that the last day has paid', async () => {
  const { zone, client, player } = await playedZone();
  zone.level(60);
  const lamps = 1321;
  zone.clock(minutesTo(zone, 12 * 60 + 5));
  zone.goto(lamps);
  client.ask(67012);
  const offers = async (left: number) => {
    client.forget();
    player.character.left = left;
    sendAbsence(player);
    return (await client.hear(109001)).map(offer => offer!.index);
  };
  for (let fallen = 0; fallen < 20; fallen++) happens('slays', player, player.world.monsters[0]!);
  // Taken before the clock moves on: leaving now puts only the played day behind the player, while
  // leaving 24 hours earlier adds one without play.
  const today = zone.now;
  zone.clock(24 * 60);
  expect([(await offers(today)).includes(1), (await offers(today - 24 * HOURS)).includes(1)]).toEqual([false, true]);
});
