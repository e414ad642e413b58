import { expect, it } from 'vitest';
import { happens } from './moments';
import { playedZone } from './testZone';

it('teaches whoever stands in a training room every ten seconds, as much as its master says', async () => {
  const { zone, client, player } = await playedZone();
  zone.level(40);
  zone.goto(1301);
  client.ask(67012);
  client.forget();
  const before = player.character.exp;
  for (let seconds = 0; seconds < 20; seconds += 5) happens('passes', player.world, zone.now + 1000 * seconds);
  expect(player.character.exp - before).toBe(2 * 860);
});
