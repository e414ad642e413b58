import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { sampleContent } from '../content';
import { drawOf } from '../content/features/draws';
import type { Player } from './Player';
import type { TestClient } from './testClient';
import { playedZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
let client: TestClient;
let player: Player;
const { content } = sampleContent();

beforeEach(async () => {
  ({ zone, client, player } = await playedZone());
  zone.give('金锤', 90);
  zone.give('代金券', 900);
  zone.give('赤晶', 50);
  player.character.coins[2] = 100_000;
  Object.assign(player.character.deeds!, { yuan: 500, yuanToday: 500 });
});

/** What a page asks for besides its activity, what answers, and how many draws that makes. */
const DRAWS: [name: string, request: number, fields: number[], answer: number, draws: number][] = [
  ['灵符大转盘', 4030, [], 4029, 1],
  ['灵符转盘', 4150, [], 4151, 1],
  ['每日抽奖', 4350, [], 4352, 1],
  ['时装抽奖', 4353, [], 4352, 1],
  ['寻宝转盘', 4274, [], 4273, 1],
  ['金秋抽奖', 4088, [], 4087, 1],
  ['砸金蛋', 4132, [0], 4133, 1],
  ['幸运宝锤', 4289, [3], 4290, 1],
  ['雷霆转盘', 4132, [0], 4133, 1],
  ['翻牌有礼', 4132, [3], 4133, 1],
  ['炼器塔', 4141, [10], 4143, 10],
  ['仙灵抽卡', 4188, [10], 4190, 10],
  ['许愿树', 4315, [], 4318, 1],
  ['龙珠寻宝', 11011, [10], 11012, 10],
  ['幸运寻宝', 4281, [10], 11012, 10],
  ['水晶寻宝', 11011, [1], 11012, 1],
  ['琴殿寻宝', 4288, [1], 11012, 1],
];
it.each(DRAWS)('%s brings something', async (name, request, fields, answer, draws) => {
  const id = drawOf(name);
  client.forget();
  client.ask(request, id, ...fields);
  await client.hear(answer as 4133);
  expect(player.character.drawn!.counts).toEqual({ [id]: draws });
});

it('hides the chosen treasures in a layer, and leads on where one was found', async () => {
  const activityId = drawOf('圣殿宝匣');
  client.ask(4179, activityId, [20, 21, 22]);
  expect((await client.hear(4180)).special).toEqual([20, 21, 22]);
  client.ask(4182, activityId);
  const { cellBeans, nextIndex } = await client.hear(4183);
  expect(cellBeans).toHaveLength(24);
  expect(
    cellBeans
      .map(cell => cell!.specialIndex)
      .filter(Boolean)
      .sort(),
  ).toEqual([1, 2, 3]);
  expect(cellBeans.find(cell => cell!.index === nextIndex)!.specialIndex).toBeGreaterThan(0);
  client.forget();
  client.ask(4181, activityId);
  expect(await client.hear(4176)).toMatchObject({ floor: 2, cellBeans: [] });
});

it('turns cards until the chosen prize lies open', async () => {
  const activityId = drawOf('圣殿翻牌');
  client.ask(4307, activityId, 12);
  await client.hear(4305, ({ specialCfgId }) => specialCfgId === 12);
  client.ask(4309, activityId);
  const { turnList, specialIndex } = await client.hear(4305, record => record.turnList.length === 21);
  expect(turnList.find(card => card!.cfgId === 12)!.index).toBe(specialIndex);
  client.ask(4307, activityId, 13);
  expect(await client.hear(7002)).toContain('到下一层再选');
  client.ask(4306, activityId);
  await client.hear(4305, ({ floor }) => floor === 2);
  client.ask(4307, activityId, 13);
  await client.hear(4305, ({ specialCfgId }) => specialCfgId === 13);
});

it('climbs the tree bough by bough to the chosen prize', async () => {
  const activityId = drawOf('心愿灵树');
  client.ask(4316, activityId, 13);
  for (let wish = 0; wish < 13; wish++) client.ask(4315, activityId);
  const top = await client.hear(4317, ({ floor }) => floor === 5);
  expect(top.spList).toEqual([{ cfgId: 13, count: 1 }]);
});

it('turns out the chosen prize among the capsules, once', async () => {
  const activityId = drawOf('扭蛋机');
  const chosen = content.id('item', '龙骨');
  client.ask(4211, activityId, chosen);
  for (let draw = 0; draw < 10; draw++) client.ask(4210, activityId);
  const { rewards, itemCount } = await client.hear(4209, record => record.rewards.length === 10);
  expect([...rewards].sort((one, other) => one - other)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
  expect(itemCount.find(one => one!.itemId === chosen)!.count).toBe(2);
});

it('sells turns of the dials, a star, and lots of the koi', async () => {
  const recharge = content.tables.recharge as Record<number, { name: string }>;
  const buy = (name: string) => client.ask(39024, Number(Object.keys(recharge).find(id => recharge[Number(id)]!.name === name)));
  client.forget();
  buy('暴击转盘');
  expect((await client.hear(4205)).items).toHaveLength(1);
  buy('暴击礼包');
  await client.hear(4155, ({ buyCount, turnCount }) => buyCount - turnCount === 1);
  client.ask(4156, drawOf('暴击礼包'));
  await client.hear(4157);
  buy('翻倍转盘');
  await client.hear(4267, ({ beans }) => beans[0]!.count === 1);
  client.ask(4266, drawOf('翻倍转盘'), 1);
  await client.hear(4268);
  expect((await client.hear(4267, ({ beans }) => beans[1]!.display === 1)).beans[0]!.count).toBe(0);
  buy('观星台');
  await client.hear(4199, ({ activeStar }) => activeStar.length === 1);
  buy('锦鲤礼包');
  await client.hear(4302, ({ score }) => score === 10);
});

it('gives one of the best cards with each tenth draw', async () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.999); // else the least of them
  onTestFinished(() => void vi.restoreAllMocks());
  const best = String((content.tables.global![135_332] as { value: string }).value)
    .split('|')[0]!
    .split('#')
    .map(Number);
  client.forget();
  for (const count of [1, 1, 10]) client.ask(4188, drawOf('仙灵抽卡'), count);
  const drawn: number[] = [];
  while (drawn.length < 12) drawn.push(...(await client.hear(4190)).reward.map(card => card!.cfgId));
  expect(drawn.flatMap((card, at) => (best.includes(card) ? at + 1 : []))).toEqual([10]);
});
