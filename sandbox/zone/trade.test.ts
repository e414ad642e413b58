import { beforeEach, expect, it } from 'vitest';
import { TestClient } from './testClient';
import { heldBy, testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

it('swaps what two players offer, once both offers stand and both agree', async () => {
  const [first, second] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')];
  const [one, other] = zone.online as [(typeof zone.online)[0], (typeof zone.online)[0]];
  zone.give('龙骨', 2);
  const bone = zone.content.id('item', '龙骨');
  first.ask(356001, other.lid);
  await second.hear(356002);
  second.ask(356005, one.lid, true);
  await first.hear(356003, ({ name }) => name !== '');
  first.ask(10029, one.character.bag.find(({ itemId }) => itemId === bone)!.lid, bone, 2);
  await second.hear(10030, ({ itemList }) => itemList!.length === 1);
  first.ask(356006, 2); // nobody agrees to an offer that may still change
  for (const step of [1, 2])
    for (const client of [first, second]) {
      client.ask(356006, step);
      await first.hear(356004, told => told.step === step);
    }
  await second.hear(356003, ({ name }) => name === '');
  expect([heldBy(one, '龙骨'), heldBy(other, '龙骨')]).toEqual([0, 4]);
});
