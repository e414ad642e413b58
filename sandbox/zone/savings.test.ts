import { beforeEach, expect, it } from 'vitest';
import { sampleContent } from '../content';
import { eventOf } from '../content/features/events';
import { activityOf } from '../content/features/payments';
import type { Player } from './Player';
import type { TestClient } from './testClient';
import { heldBy, playedZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
let client: TestClient;
let player: Player;
const { content } = sampleContent();

beforeEach(async () => {
  ({ zone, client, player } = await playedZone());
  for (const name of ['代金券', '灵羽', '赤晶']) zone.give(name, 100);
  Object.assign(player.character.deeds!, { yuan: 250, yuanToday: 50, kills: 100 });
  client.forget();
});

const held = (name: string) => heldBy(player, name);

it('sells a pack as often as payments have earned it', async () => {
  const id = activityOf(718);
  for (let tries = 0; tries < 3; tries++) client.ask(4258, id);
  await client.hear(7002);
  expect((await client.hear(4257, ({ count }) => count === 2)).racharge).toBe(250);
  expect(held('代金券')).toBe(60);
});

it('empties the pot once, and lets a reward be chosen once for each sum', async () => {
  client.ask(4363, activityOf(100_020));
  expect((await client.hear(4364)).money).toBe(0);
  for (const option of [600, 601]) client.ask(4323, option);
  await client.hear(7002);
  expect((await client.hear(4322)).chooseInfo).toEqual([{ group: 98, cfgId: 600 }]);
});

it('climbs the celebration floor by floor, also past those that cost money', async () => {
  for (const floor of [501, 500, 501, 502]) client.ask(4325, floor);
  await client.hear(4324, ({ hasReward }) => hasReward.length === 2);
  const { rechargeid } = (content.tables.activitymilin![activityOf(35_028)] as Record<number, { rechargeid: number }>)[502]!;
  client.ask(39024, rechargeid);
  expect((await client.hear(4324, ({ hasReward }) => hasReward.length === 3)).hasReward).toEqual([500, 501, 502]);
});

it('lights the lamps of the tree with the points of its goals', async () => {
  const id = eventOf(35_032);
  zone.level(60);
  client.ask(4362, id, 13); // 40 points
  client.ask(4362, id, 1);
  client.ask(4362, id, 13);
  expect(await client.hear(4361, ({ scoreReward }) => scoreReward.includes(13))).toMatchObject({ score: 40, scoreReward: [1, 13] });
});

it('takes back a piece for its price, and opens a box so many times a day', async () => {
  zone.give('流火阔刀');
  for (let tries = 0; tries < 2; tries++) client.ask(4077, 46_410);
  await client.hear(7002);
  expect((await client.hear(4064)).find(one => one!.recycleCfgId === 46_410)!.times).toBe(1);
  for (let tries = 0; tries < 4; tries++) client.ask(4206, 0, 1);
  await client.hear(7002);
  expect(await client.hear(4208, ([, second]) => second!.count === 3)).toBeTruthy();
});
