import { beforeEach, expect, it } from 'vitest';
import type { In } from '../../src/net/records';
import { eventOf } from '../content/features/events';
import { happens } from './moments';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

it('pays for the tasks of an evening and for all of them, each once', async () => {
  const client = await TestClient.play(zone, '甲');
  const [first] = await client.hear(309001);
  const login = first!.beans.find(task => task!.isFinish)!.goalId;
  client.ask(309002, first!.cfgId, 0); // not all are done
  client.ask(309002, first!.cfgId, login);
  const day = (await client.hear(309003))!;
  expect([day.hasAllReward, day.beans.find(task => task!.goalId === login)!.isTaked]).toEqual([false, true]);
});

it('keeps over midnight what was done for an evening', async () => {
  const client = await TestClient.play(zone, '甲');
  const [player] = zone.online;
  for (let kills = 0; kills < 10; kills++) happens('slays', player!, player!.world.monsters[0]!);
  const isDone = (days: In<309001>) => days[0]!.beans.filter(task => task!.isFinish).length === 2;
  await client.hear(309001, isDone);
  client.forget();
  zone.clock(24 * 60);
  expect(isDone(await client.hear(309001))).toBe(true);
});

it('exchanges items as often as a row allows', async () => {
  const client = await TestClient.play(zone, '甲');
  zone.give('龙骨', 10);
  zone.give('灵羽', 99);
  const row = 3;
  for (let times = 0; times < 2; times++) client.ask(4127, row);
  client.ask(4127, 1);
  const made = await client.hear(4126, ({ beanList }) => beanList[0]!.changeCount === 1);
  expect([made.activityId, made.beanList[row - 1]!.changeCount]).toEqual([eventOf(311), 1]);
});

it('lets the one who paid most name the zone', async () => {
  const [rich, other] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  zone.characters.everybody[0]!.deeds!.yuan = 100;
  other.ask(4158, '乙城');
  expect(await other.hear(4159)).toMatchObject({ serverName: '', statue: 0 });
  rich.ask(4158, '甲城');
  expect(await rich.hear(4159)).toMatchObject({ serverName: '甲城', statue: 1 });
  rich.ask(4160, eventOf(19), 100);
  const { isReward, resetTime } = await rich.hear(4159, one => one.isReward.length > 0);
  expect(isReward).toEqual([100]);
  zone.clock(Math.ceil((1000 * resetTime - zone.now) / 60_000));
  rich.ask(4167);
  expect(await rich.hear(4159, ({ resetTime: next }) => next > resetTime)).toMatchObject({ serverName: '' });
});
