import { beforeEach, expect, it } from 'vitest';
import { Long } from '../../src/net/Long';
import { sampleContent } from '../content';
import type { Character } from './Character';
import { attributesOf } from './rules';
import { taskKill } from './tasks';
import type { TestClient } from './testClient';
import { heldBy, playedZone } from './testZone';
import type { Zone } from './Zone';

const INSCRIPTION = sampleContent().content.id('item', '长生铭文·壹');
/** A life-giving inscription in the first hole of a slot. */
const inscribed = (awake: number) => ({ 1: { itemId: INSCRIPTION, time: 0, awake } });

let zone: Zone;
let client: TestClient;
beforeEach(async () => {
  ({ zone, client } = await playedZone('悟客'));
  for (const name of ['悟道石', '图鉴残页', '赤晶']) zone.give(name, 60);
  client.forget();
});

const held = (name: string) => heldBy(zone.online[0]!, name);

it('puts the best parts into a divine weapon, strengthens them and sends it into battle', async () => {
  const { character } = zone.online[0]!;
  for (const part of ['灵兽角', '玄兽角', '灵兽爪', '灵兽鳞', '灵兽睛', '灵兽心']) zone.give(part, 1);
  zone.give('淬灵石', 12);
  const power = zone.online[0]!.attributes[5]!;
  client.ask(89002, 1); // it has no parts yet
  client.ask(89012, 1);
  const { fragmentInfo: horn } = await client.hear(89007);
  expect(horn).toMatchObject({ index: 71, itemId: zone.content.id('item', '玄兽角'), lv: 0 });
  const stone = character.bag.find(({ itemId }) => itemId === zone.content.id('item', '淬灵石'))!;
  client.ask(89008, [Long.createLongFromNumber(stone.lid)], 1, 71, horn!.equipId);
  expect((await client.hear(89009)).fragmentInfo).toMatchObject({ experienceValue: 12, lv: 1 });
  client.ask(89002, 1);
  expect(await client.hear(89004)).toMatchObject({ index: 1, isUse: true });
  expect([zone.online[0]!.attributes[5]! > power, held('灵兽角'), held('淬灵石')]).toEqual([true, 1, 0]);
  client.ask(89013, 1);
  expect((await client.hear(89014)).fragmentInfo).toHaveLength(5);
});

it('raises pieces of a puzzle for what they cost, and tells which bosses of the realm live', async () => {
  client.ask(329001, 1, 1);
  client.ask(329001, 1, 1);
  client.ask(329001, 1, 9); // no such piece
  expect(await client.hear(329002, ({ lv }) => lv === 2)).toEqual({ group: 1, type: 1, lv: 2 });
  expect(held('赤晶')).toBe(57);
  client.ask(162010, 4);
  expect((await client.hear(162001)).find(one => one?.groupId === 48)).toMatchObject({ count: 5 });
  expect((await client.hear(162003)).every(one => one?.reliveTime.isZero())).toBe(true);
});

it('teaches talents in their order and gives back what a reset frees', async () => {
  client.ask(323001, 1, 2); // needs the first node
  client.ask(323001, 1, 1);
  expect((await client.hear(323002)).tianfuBean).toMatchObject({ group: 1, level: 1 });
  for (const node of [2, 3, 4]) client.ask(323001, 1, node); // the last two share a layer
  await client.hear(323002);
  expect((await client.hear(323002)).tianfuBean).toMatchObject({ group: 3, level: 1 });
  expect(held('悟道石')).toBe(57);
  client.ask(323005, 1, [1, 2]);
  expect((await client.hear(323004)).panelBeans[0]?.beanlist.map(node => node?.level)).toEqual([0, 0, 0]);
  expect(held('悟道石')).toBe(60);
});

it('activates an entry of the collection book once', async () => {
  client.ask(231003, 1);
  expect(await client.hear(231004)).toEqual({ type: 1, eid: 1, level: 1 });
  client.ask(231003, 1);
  client.ask(231003, 2);
  expect(await client.hear(231004)).toMatchObject({ eid: 2 });
});

it('lets six ancient treasures complete their set, and takes layers from then on', async () => {
  const lids = () => zone.online[0]!.character.bag.filter(({ itemId }) => itemId >= 93_010 && itemId < 93_020);
  for (let piece = 93_010; piece < 93_016; piece++) zone.give(String(piece), 2);
  for (const { itemId } of [...lids()]) client.ask(10004, 1, itemId, Long.Zero, 0);
  client.ask(10004, 1, 93_010, Long.Zero, 0);
  await client.hear(222002, suit => suit?.count === 1);
  client.ask(222003, 12);
  expect(await client.hear(222002, suit => suit?.level === 1)).toMatchObject({ suitId: 12, count: 0, itemIds: { length: 6 } });
});

it('gives points for levels of talent, and teaches the nodes that they open', async () => {
  zone.give('天赋经验', 50);
  client.ask(230001);
  client.ask(230003, 2);
  client.ask(230003, 1);
  client.ask(230003, 2);
  expect(await client.hear(230005)).toMatchObject({ group: 1, level: 1 });
  expect(await client.hear(230005)).toMatchObject({ group: 2, level: 1 });
  await client.hear(230002, ({ geniusCount }) => geniusCount === 0);
});

it('lets a genre of the own career be chosen, another one for its price, and pays tasks that were done', async () => {
  const player = zone.online[0]!;
  for (const id of [4, 1, 2]) client.ask(339004, id); // the first one belongs to another career
  const chosen = async () => (await client.hear(339002, ({ feiJianGenreId }) => feiJianGenreId > 0)).feiJianGenreId;
  expect([await chosen(), await chosen(), held('赤晶')]).toEqual([1, 2, 40]);
  for (let hunted = 0; hunted < 12; hunted++) taskKill(player, zone.content.id('monster', '草丛灰兔'));
  client.ask(339005, 2); // not done
  client.ask(339005, 1);
  client.ask(339005, 1);
  const { beans } = await client.hear(339002, record => record.beans.some(task => task?.state));
  expect([beans[0], beans[1]?.state, held('强化石')]).toEqual([{ goalId: 339000, curCount: 10, state: 1 }, 0, 10]);
});

it.each<[what: string, has: Partial<Character>, life: number]>([
  ['two of six vessels and their suit', { vessels: [101, 102] }, 60 + 60 + 200],
  ['an aura', { aura: { level: 2, state: 1 } }, 800],
  ['a ring of light that was raised twice', { ring: { id: 8003, shown: 8003, count: 0 }, ringBoost: 1 }, 140 + 200],
  ['the second stage of the ascension', { records: { 336001: 2 } }, 1500],
  ['an entry of the book at its second level', { collected: { 1: 2 } }, 90],
  ['a learned talent', { genius: { level: 1, points: 0, nodes: { 1: 2 } } }, 80 + 40],
  ['two inscriptions, one of them awakened', { inscriptions: { 1: inscribed(131), 5: inscribed(0) } }, 286 + 260 + 500],
  ['inscriptions of a slot without a piece', { inscriptions: { 2: inscribed(0) } }, 0],
  ['two ancient treasures', { ancient: { 12: { itemIds: [93_010, 93_011], level: 0, count: 0 } } }, 120 + 150],
])('makes who has %s as strong as its page says', (_, has, life) => {
  const { character } = zone.online[0]!;
  const lifeOf = (role: Character) => attributesOf(zone.content, role)[1]!;
  expect(lifeOf({ ...character, ...has }) - lifeOf(character)).toBe(life);
});
