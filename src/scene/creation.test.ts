import { afterEach, beforeEach, expect, it } from 'vitest';
import { Item } from '../config/item';
import { emIns } from '../core/live';
import { clock } from '../engine/clock';
import { id, ME, role, testWorld } from '../map/testWorld';
import { GameObjectCreator } from './GameObjectCreator';
import type { Player } from './Player';

const piece = (itemId: number, more: object = {}) => [itemId, { [Item.id]: itemId, [Item.model]: 1000 + itemId, ...more }];
const ITEMS = Object.fromEntries([piece(1), piece(5), piece(407), piece(414)]);
const TITLES = { 70: { model: '2070', weapons: 1, roles: 1 }, 71: { model: '2071', weapons: 0, roles: 0 }, 80: { type: 3 } };

let world: ReturnType<typeof testWorld>;
beforeEach(() => {
  clock.freeze(0);
  world = testWorld({ item: ITEMS, title: TITLES, ring: { 9: { effect: 900 } }, map: { 1: { cls: 36 }, 2: { cls: 18 } } });
});
afterEach(() => {
  world.end();
  clock.release();
});

const worn = (...slots: [slot: number, itemId: number][]) => slots.map(([equipIndex, itemId]) => ({ equipIndex, itemId })) as never;
const looks = (...kinds: [kind: number, title: number][]) => kinds.map(([fashionType, fashionId]) => ({ fashionType, fashionId })) as never;
const make = (more: Parameters<typeof role>[3]) => GameObjectCreator.createRoleByBean(role(id(20), 1, 1, more));

it.each([
  ['clothes, weapon and hat', worn([1, 1], [5, 5], [414, 414]), looks(), [1005, 1001, 1414]],
  ['an appearance in place of clothes', worn([1, 1], [5, 5]), looks([0, 70]), [2070, 1001, 92011]],
  ['an appearance that hides weapon and hat', worn([1, 1], [5, 5], [414, 414]), looks([0, 71]), [2071, 0, 0]],
  ['a piece that replaces clothes and their appearance', worn([407, 407], [5, 5], [1, 1]), looks([0, 71]), [1407, 1001, 92011]],
])('dresses a player in %s', (_, performerEquipBean, fashionList, models) => {
  const { clothModel, weaponModel, hatModel, clothItemId } = make({ performerEquipBean, fashionList });
  expect([[clothModel, weaponModel, hatModel], clothItemId]).toEqual([models, 5]);
});

it.each([
  [1, 0, ''],
  [2, 0, 'guild'],
  [undefined, 80, 'guild'],
])('on map %s a player has title %i and the guild name "%s"', (map, title, guild) => {
  if (map) world.enter(map, 20, 20);
  const { titleId, unionName } = make({ fashionList: looks([3, 80]), unionName: 'guild' });
  expect([titleId, unionName]).toEqual([title, guild]);
});

it('shows the guard that stands before the body in the list', () => {
  const models = [
    { type: 7, model: 70 },
    { type: 1, model: 10 },
    { type: 7, model: 71 },
    { type: 1, model: 11 },
  ] as never;
  expect(make({ fashenList: models })).toMatchObject({ guardModel: 70, fashenModel: 10 });
});

it('counts the images of the own role, its heroes and nobody else as the own side', () => {
  const hero = (masterId: typeof ME) => GameObjectCreator.createHero({ ...role(id(30), 1, 1, { sex: 0 }), masterId });
  expect([make({ rid: ME }), make({}), hero(ME), hero(id(21))].map(({ group, sex }) => [group, sex])).toEqual([
    [1, 1],
    [3, 1],
    [1, 1],
    [3, 1],
  ]);
});

it('keeps the wings of a ring formation when other pieces change', () => {
  const map = world.enter(1, 20, 20);
  map.updateView({ addPlayers: [role(id(20), 21, 20, { performerEquipBean: worn([431, 9]) })] } as never);
  map.updateEquip({ lid: id(20), equip: { equipIndex: 5, itemId: 5 } } as never);
  const { wingModel } = (emIns.getEntity('20') as Player).playerObject;
  expect(wingModel).toBe(900);
});
