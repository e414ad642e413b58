import { beforeEach, expect, it } from 'vitest';
import { TestClient } from './testClient';
import { playedZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
let client: TestClient;
beforeEach(async () => {
  ({ zone, client } = await playedZone());
});

const item = (name: string): number => zone.content.id('item', name);
const [ROLE, WEAPON] = [1, 1];

it('rewards the first piece of its kind once', async () => {
  zone.give('赤铜阔刀', 1);
  const { recycleCfgId, status } = (await client.hear(4078))!;
  expect(status).toBe(1);
  client.ask(4077, recycleCfgId);
  client.ask(4077, recycleCfgId);
  expect((await client.hear(4078, record => record!.status === 2))!.recycleCfgId).toBe(recycleCfgId);
  expect(zone.online[0]!.character.bag.find(one => one.itemId === item('灵羽'))?.count).toBe(2);
});

it('keeps an inscription in the piece, and gives it back for its price', async () => {
  for (const goods of ['破军刻纹', '灵羽', '赤晶']) zone.give(goods, goods === '破军刻纹' ? 1 : 20);
  const { mingWenList } = await client.hear(10011, ({ mingWenList: list }) => list.length > 0);
  client.ask(182002, ROLE, WEAPON, 1, mingWenList[0]!.lid); // the hole is still locked
  client.ask(182004, ROLE, WEAPON, 1);
  client.ask(182002, ROLE, WEAPON, 1, mingWenList[0]!.lid);
  const inlaid = await client.hear(182004, ({ mingWenListBean }) => !!mingWenListBean?.mingwen1?.mingWenId);
  expect(inlaid.mingWenListBean).toMatchObject({ mingwen1: { mingWenId: item('破军刻纹'), IsLock: false }, mingwen2: { IsLock: true } });
  client.ask(182005, true, WEAPON, 1);
  expect(await client.hear(182006)).toBe(true);
  client.ask(182003, ROLE, WEAPON, 1);
  expect((await client.hear(10011, ({ mingWenList: list }) => list.length > 0)).mingWenList[0]!.mingWenId).toBe(item('破军刻纹'));
});

it('tells of soul rings when they are put on, and of all that are worn after the next login', async () => {
  zone.give('弑神戒·壹', 1);
  const { lid } = zone.online[0]!.character.bag.find(one => one.itemId === item('弑神戒·壹'))!;
  client.ask(13017, 408, lid, false);
  const { type, equipChange } = await client.hear(81006);
  expect([type, equipChange[0]!.changeEquip!.itemId]).toEqual([1, item('弑神戒·壹')]);
  const again = await TestClient.play(zone, '甲');
  expect((await again.hear(81008))[0]!.equips.map(one => one?.index)).toEqual([408]);
});
