import { expect, it } from 'vitest';
import { strike } from './fight';
import type { Player } from './Player';
import { TestClient } from './testClient';
import { testZone } from './testZone';

const [TOWN, WILDS] = [1001, 1002];
const [PEACE, ALL] = [0, 4];
const WEAPON = 1;
const BLOW = 10_101;

/** Two of whom one is beaten by the other, each time anew. What the loser wears is a weapon and nothing else. */
async function rivals(map: number) {
  const zone = await testZone();
  const clients = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙')] as const;
  const [loser, winner] = zone.online as [Player, Player];
  for (const [at, one] of [loser, winner].entries()) {
    zone.travel(one, map);
    clients[at]!.ask(67012);
    await clients[at]!.hear(67009);
    Object.assign(one, { x: 60, y: 70, mode: ALL });
  }
  loser.character.worn = { [WEAPON]: loser.character.worn[WEAPON]! };
  const beat = () => {
    loser.relive(true);
    while (loser.hp > 0) strike(winner, loser, BLOW, zone.now);
  };
  const drops = () => [...loser.world.bodies.values()].filter(({ kind }) => kind === 'drop').map(({ lid }) => lid);
  return { zone, clients, loser, winner, beat, drops };
}

it('leaves a worn piece to whoever has beaten another player in the wilds, as it was', async () => {
  const { clients, loser, winner, beat, drops } = await rivals(WILDS);
  const piece = Object.assign(loser.character.worn[WEAPON]!, { awake: 2 });
  beat();
  expect(loser.character.worn).toEqual({});
  clients[0].ask(67069, drops()); // it is the winner's for a while
  clients[1].ask(67069, drops());
  expect([loser, winner].map(({ character }) => character.bag.filter(({ lid }) => lid === piece.lid))).toMatchObject([[], [piece]]);
  expect(drops()).toEqual([]);
});

it('pays with an insurance in place of the piece, and insures it anew for who wants that and can pay', async () => {
  const { zone, clients, loser, beat, drops } = await rivals(WILDS);
  const [client] = clients;
  zone.give('灵羽', 10);
  client.ask(116005, WEAPON);
  client.ask(116007, WEAPON);
  await client.hear(116006, ({ subtype, auto }) => subtype.includes(WEAPON) && auto.includes(WEAPON));
  client.forget();
  beat();
  expect(loser.character.insured).toEqual({ once: [WEAPON], always: [WEAPON] });
  beat();
  expect(await client.hear(116006, ({ subtype }) => !subtype.length)).toEqual({ subtype: [], auto: [WEAPON] });
  expect([loser.character.worn[WEAPON]?.count, drops()]).toEqual([1, []]);
  beat();
  expect([loser.character.worn[WEAPON], drops().length]).toEqual([undefined, 1]);
});

it.each([
  ['from who keeps the peace', WILDS, PEACE],
  ['near the town', TOWN, ALL],
])('takes nothing %s', async (_, map, mode) => {
  const { loser, beat, drops } = await rivals(map);
  loser.mode = mode;
  beat();
  expect([loser.character.worn[WEAPON]?.count, drops()]).toEqual([1, []]);
});
