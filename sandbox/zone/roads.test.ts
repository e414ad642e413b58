import { expect, it } from 'vitest';
import { deedsOf } from './activity';
import { heldBy, playedZone } from './testZone';

it('gives what finished tasks have still to give when a role ascends', async () => {
  const { zone, client, player } = await playedZone();
  zone.level(10);
  zone.give('灵羽', 10);
  const feathers = heldBy(player, '灵羽');
  Object.assign(deedsOf(player), { signedAt: zone.midnight, kills: 10 });
  client.ask(336001);
  await client.hear(336002, ({ feishengId }) => feishengId === 2);
  expect([heldBy(player, '灵羽') - feathers, heldBy(player, '经验丹')]).toEqual([-5, 1]);
});
