import { beforeEach, expect, it } from 'vitest';
import { splitCosts } from '../../src/config/split';
import { pay } from './bag';
import { countPayment } from './firstCharge';
import { TestClient } from './testClient';
import { playedZone, testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

const INGOT = 20;
const PREMIUM = 2;
const coins = (money = INGOT) => zone.online[0]!.character.coins[money];

it('sells what the purse pays for, up to the limit of the day', async () => {
  const client = await TestClient.play(zone, '甲');
  const stone = Object.values(zone.content.tables.store!).find(row => (row as { singleLimit?: string }).singleLimit === '1#20') as {
    id: number;
  };
  zone.give(INGOT, 150);
  client.ask(16001, stone.id, 21, 0);
  client.ask(16001, stone.id, 2, 0);
  expect(await client.hear(16004)).toMatchObject({ storeId: stone.id, dayBuyNum: 2 });
  expect(coins()).toBe(110);
  client.ask(16001, stone.id, 1, 0); // the third of a day has the highest price
  await client.hear(16004, record => record?.dayBuyNum === 3);
  expect(coins()).toBe(30);
});

it('takes bound money first, and free money for the rest, whichever a price names; others are paid with free money only', async () => {
  const { player } = await playedZone();
  const { coins } = player.character;
  Object.assign(coins, { 20: 100, 41: 30 });
  const left = (isPaid: boolean) => [isPaid, coins[20], coins[41]];
  expect(left(pay(player, '20#101', true))).toEqual([false, 100, 30]);
  expect(left(pay(player, '20#10', true))).toEqual([true, 90, 30]);
  expect(left(pay(player, '20#70&41#51'))).toEqual([false, 90, 30]);
  expect(left(pay(player, '20#20'))).toEqual([true, 90, 10]);
  expect(left(pay(player, '41#50'))).toEqual([true, 50, 0]);
});

it('takes nothing for new bounties once no more can be accepted today', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.give(INGOT, 1000);
  client.ask(102006);
  for (const bounty of (await client.hear(102007)).taskList) client.ask(102008, bounty!.taskId);
  for (let times = 0; times < 3; times++) client.ask(102010, 1); // two are free
  expect(await client.hear(7002)).toBe('今日接取次数已用完');
  expect(coins()).toBe(1000);
});

it('lets the vault take more on a day on which the role has paid', async () => {
  const { client, player } = await playedZone();
  countPayment(player, 6);
  await client.hear(4186, ({ limitCount }) => limitCount === 20);
});

it('gives everything that a row of the shop sells together', async () => {
  const client = await TestClient.play(zone, '甲');
  const [bundle] = Object.values(zone.content.tables.store!).filter(row => String((row as { itemId: unknown }).itemId).includes('&')) as [
    { id: number; itemId: string; price: number; moneyType: number },
  ];
  zone.give(bundle.moneyType, bundle.price);
  client.ask(16001, bundle.id, 1, 0);
  await client.hear(16004);
  const { bag } = zone.online[0]!.character;
  for (const [itemId, count] of splitCosts(bundle.itemId))
    expect(bag.reduce((sum, one) => sum + (one.itemId === itemId ? one.count : 0), 0)).toBeGreaterThanOrEqual(count);
});

it('takes vouchers for a tier once they are enough, and then gives the reward for what was paid', async () => {
  const client = await TestClient.play(zone, '甲');
  const purse = coins(PREMIUM)!;
  client.ask(39024, 1);
  zone.give('代金券', 6);
  client.ask(39024, 1);
  expect(await client.hear(39002, ({ cfgId }) => cfgId.length > 0)).toMatchObject({ first: [1] });
  expect(coins(PREMIUM)).toBe(purse + 60);
  client.ask(39025, 2);
  client.ask(39025, 1);
  expect(await client.hear(39026, claimed => claimed.length > 0)).toEqual([1]);
});

it('sells a discounted gift once for each full payment, and pays for a burden once the level is reached', async () => {
  const client = await TestClient.play(zone, '甲');
  const [gift] = Object.keys(zone.content.tables.onefold!).map(Number) as [number];
  const [burdens] = Object.values(zone.content.tables.clean![1]!) as { activityId: number }[];
  const { character } = zone.online[0]!;
  zone.give(INGOT, 1000);
  client.ask(4129, gift, gift); // nothing was paid yet
  client.ask(4001, burdens!.activityId, 1, 2, 1); // asks for level 30
  expect([coins(), character.burdens]).toEqual([1000, []]);

  character.deeds!.yuan = 700;
  zone.level(30);
  client.ask(4129, gift, gift);
  client.ask(4129, gift, gift); // takes another payment
  client.ask(4001, burdens!.activityId, 1, 2, 1);
  client.ask(4001, burdens!.activityId, 1, 1, 1); // of the same kind
  expect(await client.hear(4095, ({ count }) => count > 0)).toMatchObject({ count: 1, state: 0 });
  expect(await client.hear(4099, list => list.length > 0)).toEqual([{ type: 1, count: 1 }]);
  expect(coins()).toBe(680);
});

it('sells packs of the day and packs for members, which are claimed once they are paid', async () => {
  const client = await TestClient.play(zone, '甲');
  const { vipfuli, m_spbox } = zone.content.tables;
  const [pack] = Object.values(vipfuli!) as { recharge: number }[];
  const daily = Object.values(m_spbox![21_000]!).find(row => (row as { recharge?: number }).recharge) as { id: number; recharge: number };
  zone.give('代金券', 20);
  client.ask(39024, daily.recharge);
  const isBought = (box: { cfgId: number; rewardCount: number } | null) => box?.cfgId === daily.id && box.rewardCount === 1;
  await client.hear(4114, ({ activityId, giftBean }) => activityId === 21_000 && giftBean.some(isBought));
  client.ask(39014, pack!.recharge); // not paid yet
  client.ask(39024, pack!.recharge);
  expect((await client.hear(39015, packs => packs[0]?.state === 1))[0]).toMatchObject({ cfgId: pack!.recharge, hasBuyTimes: 1 });
  client.ask(39014, pack!.recharge);
  await client.hear(39015, packs => packs[0]?.state === 0 && packs[0].hasBuyTimes === 1);
});

it('tells everybody what is left of goods that are limited for the whole server', async () => {
  const [one, other] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  const rows = Object.values(zone.content.tables.store!) as { id: number; sellId: number; allLimit?: string }[];
  const { id, sellId } = rows.find(({ allLimit }) => allLimit === '2#50')!;
  zone.give(INGOT, 1e9);
  one.ask(16001, id, 49, 0);
  other.ask(16002, sellId);
  expect((await other.hear(16003)).storeInfo.find(row => row!.storeId === id)).toMatchObject({ lifeBuyNum: 0, serverLifeBuyNum: 49 });
  other.ask(16001, id, 2, 0);
  expect(await other.hear(7002)).toBe('已经售罄');
});
