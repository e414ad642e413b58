import { beforeEach, expect, it } from 'vitest';
import type { TestClient } from './testClient';
import { playedZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
let client: TestClient;
beforeEach(async () => {
  ({ zone, client } = await playedZone('宠主'));
});

it('sends out an activated war pet, which runs after its master and becomes another one', async () => {
  const group = (name: string) => ({ mid: zone.content.id('monster', name) });
  for (let i = 0; i < 2; i++) zone.give('灵羽', 50);
  client.ask(103011, 1);
  for (const pet of [1, 2]) client.ask(103009, pet);
  client.ask(103011, 1);
  expect(await client.hear(103012)).toBe(1);
  const view = await client.hear(67001, ({ addPets }) => addPets.length > 0);
  expect(view.addPets).toMatchObject([group('青狐')]);
  const { lid } = view.addPets[0]!;
  const master = zone.online[0]!;
  zone.place(master, master.x + 6, master.y);
  await client.hear(68004, moved => moved.lid.equals(lid));
  client.ask(103011, 2);
  expect(await client.hear(103013)).toMatchObject({ rid: lid, skin: group('白鹤').mid });
});
