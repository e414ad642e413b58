import { afterEach, beforeEach, expect, it } from 'vitest';
import { sampleContent } from '../content';
import { activityOf } from '../content/features/payments';
import { TestClient } from './testClient';
import { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = new Zone(sampleContent().content);
  await zone.open(0);
});
afterEach(() => zone.close());

const priceOf = (activity: number) => Number.parseInt(String((zone.content.tables.activitys![activity] as { param: string }).param), 10);

it('pays a fund back day by day, once each', async () => {
  const client = await TestClient.play(zone, '甲');
  const fund = activityOf(137);
  client.ask(4051, fund, 1); // not bought yet
  zone.give('代金券', 68);
  client.ask(39024, priceOf(fund));
  for (const day of [1, 1, 2]) client.ask(4051, fund, day);
  const state = await client.hear(4050, ({ activityId, hasDrawList }) => activityId === fund && hasDrawList.includes(1));
  expect(state).toMatchObject({ hasAttend: true, hasDrawList: [1, 0, 0, 0, 0, 0, 0] });
});

it('gives the reward of a card once a day while it lasts', async () => {
  const client = await TestClient.play(zone, '甲');
  const { rechargeId } = zone.content.tables.monthCard![1] as { rechargeId: number };
  zone.give('代金券', 30);
  client.ask(39024, rechargeId);
  client.ask(4138, 1);
  const { cardInfoList } = await client.hear(4137, list => list.cardInfoList[0]!.isDailyReward);
  expect(cardInfoList.map(card => [card!.expiredTime > 0, card!.isDailyReward])).toEqual([
    [true, true],
    [false, false],
  ]);
});

it('opens the second side of a pass to who has unlocked it', async () => {
  const client = await TestClient.play(zone, '甲');
  const pass = activityOf(165);
  zone.give('代金券', 68);
  client.ask(39024, priceOf(pass));
  const state = await client.hear(4146, ({ activityId, isPaid }) => activityId === pass && isPaid);
  expect(state.rewardTokenBeanList.map(level => level!.payRewardState)).toEqual([0, 0, 0, 0, 0, 0, 0]);
});
