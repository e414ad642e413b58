import { expect, it } from 'vitest';
import { TestClient } from './testClient';
import { playedZone } from './testZone';

const REALM = 1314;

it('frees the point of whoever stays away, and lets him begin at home when he is back', async () => {
  const { zone, client: one, player } = await playedZone();
  const other = await TestClient.play(zone, '乙');
  for (const client of [one, other]) {
    client.ask(330016);
    client.ask(330011, 1, 1);
  }
  await one.hear(330014);
  expect(await other.hear(7002)).toBe('该据点已有队伍');
  one.ask(330015);
  one.ask(67012);
  await one.hear(67018, ({ mid }) => mid === REALM);
  one.close();
  zone.clock(2);
  zone.tick();
  other.ask(330011, 1, 1);
  await other.hear(330014);
  await TestClient.play(zone, player.character.account);
  expect(zone.online.map(({ world }) => world.id)).toEqual([zone.home, zone.home]);
});
