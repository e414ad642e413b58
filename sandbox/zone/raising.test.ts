import { beforeEach, expect, it } from 'vitest';
import { Long } from '../../src/net/Long';
import { countPayment } from './firstCharge';
import { powerOf } from './rules';
import type { TestClient } from './testClient';
import { playedZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
let client: TestClient;
beforeEach(async () => {
  ({ zone, client } = await playedZone('炉客'));
  for (const name of ['赤晶', '灵羽', '龙骨', '青龙魂元', '修为']) zone.give(name, 50);
  zone.give('金币', 5000);
});

const role = () => zone.online[0]!;
const held = (name: string) => role().character.bag.find(stack => stack.itemId === zone.content.id('item', name));
const lidOf = (name: string) => new Long(held(name)!.lid, 0);

const WEAPON = 1;
it.each<[name: string, request: number, fields: unknown[], answer: number, told: unknown]>([
  ['god-casting', 185001, [WEAPON], 185002, { type: WEAPON, level: 1 }],
  ['fine-refining', 12012, [WEAPON], 12013, [{ index: WEAPON, level: 1 }]],
  ['an heirloom', 322001, [1], 322002, [{ group: 1, level: 1 }]],
  ['an infusion', 12010, [WEAPON], 12011, [{ index: WEAPON, level: 1 }]],
  ['cultivation', 212003, [], 212002, 1],
  ['spirit gathering', 211003, [], 211002, 2],
  ['a star', 207001, [10], 207002, { type: 10, star: 1 }],
  ['a beast soul', 169010, [1], 169011, [{ group: 1, level: 1 }]],
  ['a thunder-god part', 93002, [WEAPON, 2, 2, Long.Zero], 93003, { index: WEAPON, group: 2, level: 1 }],
  ['the ranger', 8067, [2, 0], 8068, [{ type: 2, level: 1 }]],
  ['a war pet', 103009, [1], 103010, { battlePetList: [{ group: 1, level: 1 }] }],
  ['a rebirth', 8009, [0], 8007, { cfgId: 2 }],
  ['the tribulation', 8082, [], 8081, 2],
  ['an infused star', 333001, [3], 333002, { group: 3, rank: 0, level: 1 }],
  ['a magic treasure', 207011, [2], 207012, [{ type: 2, lv: 1 }]],
  ['the fit of all mounts', 210001, [], 210002, 1],
  ['the war spirit', 210015, [], 210016, 1],
  ['the fit of a mount', 210011, [401], 210012, { type: 401, level: 1 }],
  ['the flying sword', 339001, [], 339002, { feiJianId: 1, feiJianGenreId: 0 }],
  ['a body treasure', 14003, [2], 14006, { type: 2, id: 201 }],
])('raises %s', async (_, request, fields, answer, told) => {
  const power = powerOf(role().attributes);
  client.forget();
  client.ask(request, ...fields);
  const record = await client.hear(answer as 12013);
  if (typeof told === 'object') expect(record).toMatchObject(told as object);
  else expect(record).toBe(told);
  expect(powerOf(role().attributes)).toBeGreaterThan(power);
});

it('gives a thunder-god part the rank of the piece that is handed in', async () => {
  zone.give('末日真刃', 1);
  client.ask(93002, WEAPON, 2, 1, lidOf('末日真刃'));
  expect(await client.hear(93003)).toMatchObject({ index: WEAPON, group: 2, level: 5 });
});

it('wears a demon sword, sets a rune into it and raises it', async () => {
  for (const name of ['魔装·裂风', '炎纹符石·二']) zone.give(name, 1);
  client.ask(13017, 3333, lidOf('魔装·裂风'), false);
  expect((await client.hear(13060)).gujianChange[0]).toMatchObject({ equipIndex: 3333, changeEquip: { zhuLingLevel: 0 } });
  const rune = held('炎纹符石·二')!;
  client.ask(325001, lidOf('炎纹符石·二'), rune.itemId, 3333, 1);
  expect((await client.hear(325003)).fuwenList).toMatchObject([{ place: 1, itemId: rune.itemId }]);
  client.ask(13068, 3333);
  expect((await client.hear(13060)).gujianChange[0]).toMatchObject({ changeEquip: { zhuLingLevel: 1 } });
});

it('keeps trigrams, antiques and realm pieces in bags of their own', async () => {
  client.forget();
  zone.give('离卦·二阶', 1);
  const { bagGossipList } = await client.hear(216006);
  client.ask(216003, 2, bagGossipList[0]!.lid);
  expect((await client.hear(216001))[1]).toMatchObject({ subtype: 2, itemId: zone.content.id('item', '离卦·二阶') });
  zone.give('蒙尘古物', 1);
  const { list } = await client.hear(10084);
  client.ask(337001, list[0]!.lid);
  expect(await client.hear(4368)).toMatchObject({ count: 1, countLimit: 5 });
  countPayment(role(), 6); // the page promises two more for that
  expect(await client.hear(4368)).toMatchObject({ count: 1, countLimit: 7 });
  zone.give('凡尘甲', 1);
  const realms = await client.hear(10084, ({ group }) => group === 2001);
  client.ask(13017, 6004, realms.list[0]!.lid, false);
  expect((await client.hear(13069)).equipChange).toMatchObject([{ equipIndex: 6004 }]);
});

it('fuses a star-arm into the worn weapon and splits it off again', async () => {
  zone.give('天狼星装·刃', 1);
  const weapon = role().character.worn[WEAPON]!;
  const piece = new Long(weapon.lid, 0);
  client.ask(119001, piece, WEAPON, lidOf('天狼星装·刃'));
  expect(await client.hear(119002)).toMatchObject({ result: true });
  expect([weapon.star, held('天狼星装·刃')]).toEqual([1, undefined]);
  client.ask(119003, piece, WEAPON);
  expect(await client.hear(119004)).toMatchObject({ result: true });
  expect([weapon.star, held('天狼星装·刃')?.count]).toEqual([undefined, 1]);
});
