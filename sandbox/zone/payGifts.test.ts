import { expect, it } from 'vitest';
import { activityOf } from '../content/features/payments';
import { TestClient } from './testClient';
import { heldBy, playedZone, testZone } from './testZone';

const TIER = 2;

it('pays each gift for a payment once, and opens a first pack only when its owner does', async () => {
  const zone = await testZone();
  const client = await TestClient.play(zone, '甲');
  const { rmb } = zone.content.tables.recharge![TIER] as { rmb: number };
  const single = activityOf(171);
  const awards = Object.values(zone.content.tables.dbchongzhi![single] as Record<number, { id: number; rmb: number }>);
  const award = awards.findLast(one => one.rmb <= rmb)!;
  client.ask(4124, award.id); // nothing was paid yet
  zone.give('代金券', 1000);
  client.ask(39024, TIER);
  client.ask(4124, award.id);
  client.ask(4124, award.id);
  const { infoList } = await client.hear(4123, ({ infoList }) => infoList.some(one => one!.curRewardCount > 0));
  expect(infoList.find(one => one!.id === award.id)).toMatchObject({ curRewardCount: 1, CanReward: false });

  const [pack] = Object.values(zone.content.tables.purchase![activityOf(47)] as Record<number, { id: number; recharge: number }>);
  client.ask(39024, pack!.recharge);
  client.ask(39010, pack!.id);
  const packs = await client.hear(39011, list => list.some(one => one!.cfgId === pack!.id && one!.hasDrawCount > 0));
  expect(packs).toContainEqual({ cfgId: pack!.id, hasDrawCount: 1, count: 1 });
});

it('gives the same reward for each payment, up to so many', async () => {
  const { zone, client, player } = await playedZone();
  const activity = activityOf(100_003);
  const claim = () => client.ask(4001, activity, 1, activity, 1);
  zone.give('代金券', 1000);
  const bones = () => heldBy(player, '龙骨');
  const given: number[] = [];
  for (let payment = 0; payment < 7; payment++) {
    if (payment) client.ask(39024, TIER);
    const before = bones();
    for (let tries = 0; tries < 2; tries++) claim();
    given.push(bones() - before);
  }
  expect(given).toEqual([0, 1, 1, 1, 1, 1, 0]);
  expect(await client.hear(4085, ({ currentDrawRewardCount }) => currentDrawRewardCount === 5)).toMatchObject({ totalRechargeCount: 5 });
});
