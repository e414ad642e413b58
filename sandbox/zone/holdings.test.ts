import { beforeEach, expect, it } from 'vitest';
import { activityOf } from '../content/features/payments';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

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
  zone.clock(8 * 24 * 60);
  await client.hear(28011);
});

it('activates the daily privilege once a day, and counts its days', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.give('代金券', 50);
  for (const day of [1, 2]) {
    for (let tries = 0; tries < 2; tries++) client.ask(39024, 500_641);
    await client.hear(4203, ({ activityId, count }) => activityId === 500_641 && count === day);
    zone.clock(24 * 60);
  }
  const voucher = zone.content.id('item', '代金券');
  expect(zone.online[0]!.character.bag.find(({ itemId }) => itemId === voucher)!.count).toBe(50 - 2 * 6);
});

it('opens the second side of a pass to who has unlocked it', async () => {
  const client = await TestClient.play(zone, '甲');
  const pass = activityOf(165);
  zone.give('代金券', 68);
  client.ask(39024, priceOf(pass));
  const state = await client.hear(4146, ({ activityId, isPaid }) => activityId === pass && isPaid);
  expect(state.rewardTokenBeanList.map(level => level!.payRewardState)).toEqual([0, 0, 0, 0, 0, 0, 0]);
});

/** What pays, and what the zone then tells of the page. */
const SOLD: [name: string, page: number, price: (param: string) => number, told: number, is: Record<string, unknown>][] = [
  ['the pass that counts an item', 162, param => Number(param.split('#')[0]), 4122, { isPaid: true }],
  ['the pass whose rewards the zone chooses', 175, Number, 4292, { isPaid: true }],
  ['the great side of a pass', 35_025, param => Number(param.split('#')[1]), 4320, { isPaid: false, isPaidHight: true }],
  ['the side of days that costs money', 30_005, param => Number(param.split('&')[1]), 4195, { hasBuyByItem: false, hasBuyByZhiGou: true }],
  ['a fund whose rewards the zone chooses', 139, param => Number.parseInt(param, 10), 4295, { hasAttend: true }],
];
it.each(SOLD)('sells %s', async (_name, page, price, told, is) => {
  const client = await TestClient.play(zone, '甲');
  const { param } = zone.content.tables.activitys![activityOf(page)] as { param: string };
  zone.give('代金券', 200);
  client.forget();
  client.ask(39024, price(String(param)));
  expect(await client.hear(told as 4122, ({ activityId }) => activityId === activityOf(page))).toMatchObject(is);
});

it('gives the levels of a pass to who holds enough, each side once', async () => {
  const client = await TestClient.play(zone, '甲');
  const activity = activityOf(10_102) + 5000;
  const [first] = Object.values(zone.content.tables.milin!).filter(row => (row as { activityid: number }).activityid === activity) as [
    { id: number },
  ];
  client.ask(4121, first.id, 0); // holds nothing yet
  zone.give('狼牙', 40);
  for (const side of [0, 0, 1]) client.ask(4121, first.id, side); // the paid side is locked
  const { miLingBeanList } = await client.hear(
    4122,
    pass => pass.activityId === activity && pass.miLingBeanList.some(level => level!.freeRewardState),
  );
  expect(miLingBeanList[0]).toEqual({ id: first.id, freeRewardState: true, payRewardState: false });
  expect(zone.online[0]!.character.drawn!.boards![activity]!.taken).toHaveLength(1);
});

it('pays the tiers of an investment by their days, and all of them together once', async () => {
  const client = await TestClient.play(zone, '甲');
  const activity = activityOf(30_009);
  const { param } = zone.content.tables.activitys![activity] as { param: string };
  const prices = param
    .split('|')[1]!
    .split('&')
    .map(tier => Number.parseInt(tier, 10));
  zone.give('代金券', 200);
  client.ask(39024, prices[0]);
  client.ask(4201, activity, 1, 2, 0); // tomorrow
  client.ask(4201, activity, 1, 1, 0);
  client.ask(4201, activity, 0, 0, 1); // two tiers are missing
  const first = await client.hear(4200, ({ beanList }) => beanList.some(tier => tier!.reward.length));
  expect([first.beanList[0], first.otherReward]).toMatchObject([{ type: 1, day: 1, reward: [1], isActive: 1 }, 0]);
  for (const price of prices.slice(1)) client.ask(39024, price);
  client.ask(4201, activity, 0, 0, 1);
  expect((await client.hear(4200, ({ otherReward }) => otherReward === 1)).beanList.every(tier => tier!.isActive)).toBe(true);
});
