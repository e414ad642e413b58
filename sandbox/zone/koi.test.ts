import { afterEach, expect, it, vi } from 'vitest';
import { splitCosts } from '../../src/config/split';
import { drawOf } from '../content/features/draws';
import { minutesTo } from './calendar';
import { playedZone } from './testZone';

const [KOI, STARS] = ['锦鲤抽奖', '观星台'].map(drawOf) as [number, number];
const SUNDAY = 7;

afterEach(() => void vi.restoreAllMocks());

/** Somebody with vouchers, who buys what a row of payments is called, and the letters that he got. */
async function gambler() {
  const { zone, client, player } = await playedZone();
  zone.tick();
  zone.give('代金券', 500);
  const recharge = zone.content.tables.recharge as Record<number, { name: string }>;
  const buy = (name: string) => client.ask(39024, Number(Object.keys(recharge).find(id => recharge[Number(id)]!.name === name)));
  const go = (minute: number, weekday?: number) => {
    zone.clock(minutesTo(zone, minute, weekday));
    zone.tick();
  };
  const won = (title: string) =>
    (player.character.letters ?? []).filter(letter => letter.title === `${title}奖励`).flatMap(({ items }) => splitCosts(items));
  return { zone, client, player, buy, go, won };
}

it('draws the koi each evening among the lots of the day, of which so many are sold', async () => {
  const { zone, client, player, buy, go, won } = await gambler();
  for (let tries = 0; tries < 4; tries++) buy('锦鲤礼包');
  expect(player.character.drawn!.boards![KOI]!.bought).toEqual({ 9: 3 });
  go(20 * 60 + 1);
  const prize = [[zone.content.id('item', '龙骨'), 10]];
  expect(won('锦鲤抽奖')).toEqual(prize);
  client.ask(4303, KOI);
  expect((await client.hear(4303)).roleBean).toMatchObject([{ name: '甲' }]);
  go(21 * 60);
  buy('锦鲤礼包'); // too late
  go(20 * 60 + 1); // nobody has lots today
  expect(won('锦鲤抽奖')).toEqual(prize);
});

it('draws a star on Sunday evening, pays whoever holds it, and sells new ones from Monday on', async () => {
  const { client, buy, go, won } = await gambler();
  vi.spyOn(Math, 'random').mockReturnValue(0); // the first star comes first, and is drawn
  buy('观星台');
  client.forget();
  go(21 * 60 + 1, SUNDAY);
  expect(won('观星台')).toHaveLength(1);
  client.ask(4003, 83);
  expect(await client.hear(4199)).toMatchObject({ activityId: STARS, count: 1, luckStar: 1, activeStar: [1] });
  go(1);
  client.forget();
  client.ask(4003, 83);
  expect(await client.hear(4199)).toMatchObject({ count: 0, luckStar: 0, activeStar: [] });
  go(21 * 60 + 1, SUNDAY);
  expect(won('观星台')).toHaveLength(1);
});
