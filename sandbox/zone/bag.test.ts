import { expect, it } from 'vitest';
import { Long } from '../../src/net/Long';
import { heldBy, playedZone } from './testZone';

it.each([
  ['回城石', 4],
  ['青狐契', 4],
  ['踏雪灵契', 4],
  ['御兽令', 4],
  ['月下白狐卡', 4],
  ['星灯·灯芯', 4],
  ['称号灵石', 1], // there are four levels
  ['小回气丹', 5], // no strength was used today
  ['经验丹', 0],
])('takes no more of a stack of five %s than it has used', async (name, left) => {
  const { zone, client, player } = await playedZone();
  zone.give(name, 5);
  client.forget();
  client.ask(10004, 5, zone.content.id('item', name), Long.Zero, 0);
  client.ask(10052);
  await client.hear(10002); // the answer to what was asked last
  expect(heldBy(player, name)).toBe(left);
});
