import { beforeEach, expect, it } from 'vitest';
import { Long } from '../../src/net/Long';
import { powerOf } from './rules';
import type { TestClient } from './testClient';
import { playedZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
let client: TestClient;
beforeEach(async () => {
  ({ zone, client } = await playedZone('试衣人'));
  for (const name of ['赤晶', '灵羽', '龙骨', '强化石']) zone.give(name, 90);
});

const role = () => zone.online[0]!;
const lidOf = (name: string) => new Long(role().character.bag.find(stack => stack.itemId === zone.content.id('item', name))!.lid, 0);

it('gives an appearance out of its box, shows it to everybody, raises it and takes it off', async () => {
  const [snow, phoenix] = [101, 102];
  client.forget();
  zone.give('朱雀羽衣匣', 1);
  client.ask(10004, 1, zone.content.id('item', '朱雀羽衣匣'), lidOf('朱雀羽衣匣'), 0);
  expect(await client.hear(33003)).toMatchObject({ titleId: phoenix });
  client.ask(33006, snow);
  expect(await client.hear(67027, look => look.fashionId === snow)).toMatchObject({ fashionType: 0 });
  const power = powerOf(role().attributes);
  client.ask(33024, snow);
  expect(await client.hear(33025)).toEqual([{ titleId: snow, level: 1 }]);
  expect(powerOf(role().attributes)).toBeGreaterThan(power);
  client.ask(33008, snow);
  expect(await client.hear(33009)).toBe(snow);
});

it('opens a hole, sets an inscription, betters it and takes it out again', async () => {
  zone.give('锋锐铭文·壹', 1);
  const item = (name: string) => zone.content.id('item', name);
  const told = async () => (await client.hear(213003)).newMingWenList![0];
  client.forget();
  client.ask(213005, 1, 1, 1);
  expect(await told()).toMatchObject({ itemId: 0, isLock: true });
  client.forget();
  client.ask(213001, 1, lidOf('锋锐铭文·壹'), item('锋锐铭文·壹'), 1, 1);
  expect(await told()).toMatchObject({ itemId: item('锋锐铭文·壹') });
  client.ask(357001, item('锋锐铭文·壹'), 0, 1, 1, 1);
  expect(await client.hear(357002)).toBe(item('锋锐铭文·贰'));
  client.ask(213002, 1, 1, 1);
  await client.hear(10003, change => change.itemList?.some(one => one?.itemId === item('锋锐铭文·贰')) ?? false);
});

it.each<[string, number, number[], number, unknown]>([
  ['a magic treasure', 57003, [11], 57004, [{ type: 11, lv: 1, exp: 0 }]],
  ['a slot of a weapon soul', 207008, [2, 1], 207007, [{ type: 1, activeList: [2] }]],
  ['the sword soul', 200001, [], 200002, 1],
  ['the aura', 214001, [], 214002, { level: 1, state: 1 }],
  ['a piece of a vessel', 13042, [101], 13043, [101]],
])('raises %s for its price', async (_, request, fields, answer, told) => {
  client.forget();
  client.ask(request, ...fields);
  expect(await client.hear(answer as 57004)).toEqual(told);
});
