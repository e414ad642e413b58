import { beforeEach, expect, it } from 'vitest';
import { minutesTo } from './calendar';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

it('finds an opponent, leads to him, and pays whoever beats him with a star', async () => {
  const client = await TestClient.play(zone, '甲');
  const { leftCount } = await client.hear(77002);
  client.ask(77003);
  const match = await client.hear(77004);
  client.ask(71017, match.uniqueDuplicateId, match.duplicateId);
  await client.hear(67018);
  client.ask(67012);
  await client.hear(67001);
  client.ask(71017, match.uniqueDuplicateId, match.duplicateId);
  const [player] = zone.online;
  const [foe] = player!.world.monsters;
  player!.rewardFor(foe!, zone.now);
  expect(await client.hear(77009)).toMatchObject({ result: true, rankStage: 1, star: 1, continuousWinCount: 1 });
  expect(await client.hear(77002, ({ attendCount }) => attendCount > 0)).toMatchObject({
    attendCount: 1,
    sucCount: 1,
    leftCount: leftCount - 1,
  });
});

it('gives a match back an hour after it was fought, one at a time', async () => {
  zone.clock(minutesTo(zone, 60)); // all come back at midnight
  const client = await TestClient.play(zone, '甲');
  const tell = () => {
    client.ask(77001);
    return client.hear(77002);
  };
  const { leftCount } = await client.hear(77002);
  zone.online[0]!.character.climber!.fought = 2;
  const left = [];
  for (const minutes of [0, 59, 1, 60]) {
    zone.clock(minutes);
    const told = await tell();
    left.push([told.leftCount - leftCount, Math.round(told.recoverCountDown / 60)]);
  }
  expect(left).toEqual([
    [-2, 60],
    [-2, 1],
    [-1, 60],
    [0, 0],
  ]);
});
