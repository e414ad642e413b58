import { beforeEach, expect, it, vi } from 'vitest';
import { splitCosts } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { sendLogin } from './login';
import { powerOf } from './rules';
import type { TestClient } from './testClient';
import { heldBy, playedZone } from './testZone';
import type { Zone } from './Zone';

const WEAPON = 1;
let zone: Zone;
let client: TestClient;

beforeEach(async () => {
  ({ zone, client } = await playedZone('铁客'));
});

const role = () => zone.online[0]!;
const held = (name: string) => role().character.bag.find(stack => stack.itemId === zone.content.id('item', name));

it('raises a slot for its cost, level by level, and refuses what is not paid', async () => {
  const power = powerOf(role().attributes);
  client.ask(12003, WEAPON, 1);
  expect(client.heard).not.toContain(12004);
  zone.give('强化石', 3);
  client.ask(12003, WEAPON, 1);
  expect(await client.hear(12004)).toMatchObject({ result: 1, strengthenBean: { index: WEAPON, configId: 1 } });
  expect(held('强化石')?.count).toBe(2);
  expect(powerOf(role().attributes)).toBeGreaterThan(power);
});

it('opens a groove, takes a gem that fits, and gives it back', async () => {
  zone.give('赤晶', 2);
  for (const gem of ['赤炎石', '碧波石']) zone.give(gem, 1);
  client.ask(351005, WEAPON, 0);
  expect((await client.hear(351007)).grooveBeans).toEqual([{ equipIndex: WEAPON, grooveIndex: 0 }]);
  const [fire, water] = [held('赤炎石')!, held('碧波石')!];
  client.ask(351001, new Long(water.lid, 0), water.itemId, 0, WEAPON);
  client.ask(351001, new Long(fire.lid, 0), fire.itemId, 0, WEAPON);
  expect((await client.hear(351004)).jewelryBeans).toEqual([{ equipIndex: WEAPON, index: 0, jewelryId: fire.itemId }]);
  expect([held('赤炎石'), held('碧波石')?.count]).toEqual([undefined, 1]);
  client.ask(351002, 0, WEAPON);
  expect((await client.hear(351004)).jewelryBeans).toEqual([]);
  expect(held('赤炎石')?.count).toBe(1);
});

it('casts a piece through its stages and infuses the ring', async () => {
  zone.level(60);
  zone.give('沧浪阔刀');
  const blade = held('沧浪阔刀')!;
  client.ask(13017, WEAPON, new Long(blade.lid, 0), false);
  await client.hear(13005);
  zone.give('龙骨', 3);
  for (const stage of [1, 2]) {
    client.ask(13101, WEAPON, new Long(blade.lid, 0));
    const cast = await client.hear(13100, list => list.length > 0);
    expect(cast[0]).toMatchObject({ type: stage });
  }
  zone.give('灵羽', 3);
  client.ask(13044, 431);
  expect(await client.hear(13046)).toEqual({ index: 431, level: 1 });
});

it('casts a piece anew for its price, surer with more materials, and keeps a promise each fifth time', async () => {
  const player = zone.online[0]!;
  const [old, crystal, feather] = ['玄铁阔刀', '赤晶', '灵羽'].map(name => ({ itemId: zone.content.id('item', name), count: 1 }));
  for (const name of ['玄铁阔刀', '赤晶', '灵羽', '强化石']) zone.give(name, name === '玄铁阔刀' ? 1 : 90);
  player.character.casts = { 1: 4 };
  const extras = Array(8).fill(crystal);
  client.ask(354001, 1, old, [...extras, feather]); // one too many
  client.ask(354001, 1, crystal, []); // nothing that can be cast anew
  client.ask(354001, 1, old, extras);
  expect(await client.hear(354002)).toBe(true);
  client.ask(354003, 1);
  expect(await client.hear(354004)).toBe(5);
  expect(['寒玉阔刀', '玄铁阔刀', '赤晶', '灵羽'].map(name => heldBy(player, name))).toEqual([1, 0, 82, 90]);
});

it('leaves the main material of what has failed, and makes the next try surer, also after a login', async () => {
  const player = zone.online[0]!;
  const recipe = Object.values(zone.content.tables.compound_id!).find(row => (row as { probability4?: number }).probability4) as {
    id: number;
    itemid1: string;
    probability: number;
  };
  const costs = splitCosts(recipe.itemid1);
  for (const [itemId, count] of costs) zone.give(itemId, 2 * count);
  const held = () => costs.map(([itemId]) => player.character.bag.reduce((sum, one) => sum + (one.itemId === itemId ? one.count : 0), 0));
  const before = held();
  const luck = vi.spyOn(Math, 'random').mockReturnValue(recipe.probability / 10_000);
  client.ask(31003, recipe.id, 1, false);
  expect([await client.hear(31004), await client.hear(31009)]).toEqual([0, { configId: recipe.id, addRate: 1, failCount: 1 }]);
  expect([held()[0], held()[1]]).toEqual([before[0], before[1]! - costs[1]![1]]);
  client.forget();
  sendLogin(player);
  expect(await client.hear(31010)).toEqual([{ configId: recipe.id, addRate: 1, failCount: 1 }]);
  client.ask(31003, recipe.id, 1, false);
  expect([await client.hear(31004), await client.hear(31009)]).toEqual([1, { configId: recipe.id, addRate: 0, failCount: 0 }]);
  luck.mockRestore();
});
