import { beforeEach, expect, it } from 'vitest';
import { activityOf } from '../content/features/packs';
import { minutesTo } from './calendar';
import { TestClient } from './testClient';
import { heldBy, testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

const packs = (table: string, page: number) =>
  Object.values(zone.content.tables[table]![activityOf(page)] as Record<number, { id: number; recharge?: number; time: number }>);

it('sells a pack up to its limit, and gives what comes for buying it once', async () => {
  const client = await TestClient.play(zone, '甲');
  const [pack] = packs('purchase', 46);
  zone.give('代金券', 100);
  client.ask(39024, pack!.recharge!);
  client.ask(39024, pack!.recharge!);
  expect(await client.hear(39011, list => list.length > 0)).toEqual([{ cfgId: pack!.id, hasDrawCount: 0, count: 1 }]);
  const [again] = packs('purchase', 35_016);
  client.ask(39024, again!.recharge!);
  client.ask(4270, activityOf(35_016), again!.id, 3); // too early
  client.ask(4270, activityOf(35_016), again!.id, 1);
  const gifts = await client.hear(4269, ({ BeanList }) => BeanList.some(gift => gift!.reward.length > 0));
  expect(gifts.BeanList[0]).toMatchObject({ rechargeId: again!.id, count: 1, reward: [1], buyCount: 8 });
});

it('opens a chain pack by pack, and a free box once a day', async () => {
  const client = await TestClient.play(zone, '甲');
  const activity = activityOf(200_009);
  client.ask(4369, activity, 4); // locked
  client.ask(4369, activity, 1);
  const chain = await client.hear(4370, ({ packList }) => packList.some(pack => pack!.count > 0));
  expect(chain.packList.map(pack => pack!.count)).toEqual([1, 0, 0, 0, 0, 0]);
  const [free] = packs('m_spbox', 51);
  client.ask(4115, 1, free!.id);
  client.ask(4115, 1, free!.id);
  client.ask(4369, activity, 1);
  const boxes = await client.hear(4114, ({ activityId, giftBean }) => activityId === activityOf(51) && giftBean[0]!.rewardCount > 0);
  expect(boxes.giftBean[0]!.rewardCount).toBe(1);
});

it('offers a role the next gift when one is bought, for money of the game too', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.give('元宝', 5000);
  const activityId = 570_001;
  const [gift] = Object.values(zone.content.tables.limitgift![activityId] as Record<number, { id: number }>);
  for (let bought = 0; bought < 4; bought++) client.ask(4192, gift!.id, activityId); // one more than there are
  const sold = await client.hear(4191, offer => offer.activityId === activityId && offer.isBuy === 1);
  expect(sold).toMatchObject({ cfgId: gift!.id, buyCount: 3 });
});

it('counts what was bought for a set on all days, and gives the prize of the set once', async () => {
  const client = await TestClient.play(zone, '甲');
  const set = activityOf(35_019);
  zone.give('代金券', 999);
  const bones = () => heldBy(zone.online[0]!, '龙骨');
  for (const { recharge } of packs('purchase', 35_019)) {
    const before = bones();
    client.ask(4276, set);
    expect(bones()).toBe(before); // some are missing
    client.ask(39024, recharge!);
    zone.clock(24 * 60);
  }
  const before = bones();
  for (let tries = 0; tries < 2; tries++) client.ask(4276, set);
  expect(bones() - before).toBe(1);
});

it('gives more to who buys an offer in its first hour', async () => {
  const client = await TestClient.play(zone, '甲');
  const [gift] = Object.values(zone.content.tables.limitgift![501_127] as Record<number, { recharge: number }>);
  zone.give('代金券', 999);
  const bones: number[] = [];
  for (const minute of [59, 61]) {
    zone.clock(minutesTo(zone, minute));
    const before = heldBy(zone.online[0]!, '龙骨');
    client.ask(39024, gift!.recharge);
    bones.push(heldBy(zone.online[0]!, '龙骨') - before);
  }
  expect(bones).toEqual([1, 0]);
});
