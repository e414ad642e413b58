import { afterEach, beforeEach, expect, it } from 'vitest';
import { sampleContent } from '../content';
import { powerOf } from './rules';
import { TestClient } from './testClient';
import { Zone } from './Zone';

const ARTEFACT = 701;
let zone: Zone;
let client: TestClient;

beforeEach(async () => {
  zone = new Zone(sampleContent().content);
  await zone.open(0);
  client = await TestClient.play(zone, '观星客');
  zone.give('星尘', 2);
  zone.give('强化石', 9);
});
afterEach(() => zone.close());

it('lights a star for its cost, and strengthens only artefacts that are worn', async () => {
  expect(await client.hear(8064)).toEqual([]); // as it is at login
  const [role] = zone.online;
  const power = powerOf(role!.attributes);
  client.ask(12008, ARTEFACT);
  client.ask(8063, 1, 3);
  client.ask(8063, 1, 3); // can't be paid any more
  expect(await client.hear(8064)).toEqual([{ key: 1, maps: [{ key: 3, value: 1 }] }]);
  client.ask(1009);
  await client.hear(1010);
  expect(role!.character).toMatchObject({ stars: { 1: { 3: 1 } }, artefacts: {} });
  expect(powerOf(role!.attributes)).toBeGreaterThan(power);
});
