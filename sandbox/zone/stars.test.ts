import { beforeEach, expect, it } from 'vitest';
import { powerOf } from './rules';
import type { TestClient } from './testClient';
import { playedZone } from './testZone';
import type { Zone } from './Zone';

const ARTEFACT = 701;
let zone: Zone;
let client: TestClient;

beforeEach(async () => {
  ({ zone, client } = await playedZone('观星客'));
  zone.give('星尘', 2);
  zone.give('强化石', 9);
});

it('lights a star for its cost, and strengthens only artefacts that are worn', async () => {
  expect(await client.hear(8064)).toEqual([]); // as it is at login
  const [role] = zone.online;
  const power = powerOf(role!.attributes);
  client.ask(12008, ARTEFACT);
  client.ask(8063, 1, 3);
  client.ask(8063, 1, 3); // can't be paid any more
  expect(await client.hear(8064)).toEqual([{ key: 1, maps: [{ key: 3, value: 1 }] }]);
  expect(role!.character).toMatchObject({ stars: { 1: { 3: 1 } }, artefacts: {} });
  expect(powerOf(role!.attributes)).toBeGreaterThan(power);
});

it('raises the pieces of a hero who was called, and illustrations, for what they cost', async () => {
  const { character } = zone.online[0]!;
  zone.give('灵羽', 8);
  client.ask(234008, 1, 1); // nobody has called him
  client.ask(76002, 1);
  expect(await client.hear(76003)).toMatchObject({ id: 1, level: 1 });
  character.starCards = { stacks: [], entries: [1], draws: 0 };
  client.ask(234008, 1, 1);
  client.ask(234008, 1, 1); // can't be paid any more
  expect(await client.hear(234012)).toEqual({ tid: 1, size: 1 });
  expect((await client.hear(234010)).tuLuEquipList.map(piece => piece?.level)).toEqual([1, 0, 0]);
  expect(character.heroPieces).toEqual({ 1: [1, 0, 0] });
});
