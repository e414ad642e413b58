/*
 * Checks which models, titles and sides a player gets from the data of a role. Some cases build a
 * game object straight from the role; the others put players on a map and change them by updates.
 * A player changed in view has to end up like one who arrives with the same things, so several
 * cases compare the two. Small tables of items, titles and rings stand in for the configuration.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Item } from '../config/item';
import { cm, emIns, gd } from '../core/live';
import { clock } from '../engine/clock';
import { id, ME, role, testWorld } from '../map/testWorld';
import { GameObjectCreator } from './GameObjectCreator';
import { EntityInfo, EntityInfoType } from './info/EntityInfo';
import type { Player } from './Player';

/**
 * Gives a pair of key and row for `Object.fromEntries`. The model is 1000 plus the item's id, so
 * an expected 1005 means that item 5 is shown.
 */
const piece = (itemId: number, more: object = {}) => [itemId, { [Item.id]: itemId, [Item.model]: 1000 + itemId, ...more }];
const ITEMS = Object.fromEntries([piece(1), piece(5), piece(407, { [Item.slot]: 407 }), piece(414)]);
const FULL_LOOKS = 1171;
const TITLES = {
  70: { model: '2070', weapons: 1, roles: 1 },
  71: { model: '2071', weapons: 0, roles: 0 },
  72: { model: '2072' },
  80: { type: 3 },
};

let world: ReturnType<typeof testWorld>;
beforeEach(() => {
  clock.freeze(0);
  world = testWorld({ item: ITEMS, title: TITLES, ring: { 9: { effect: 900 } } });
});
afterEach(() => {
  world.end();
  clock.release();
});

const worn = (...slots: [slot: number, itemId: number][]) => slots.map(([equipIndex, itemId]) => ({ equipIndex, itemId })) as never;
const looks = (...kinds: [kind: number, title: number][]) => kinds.map(([fashionType, fashionId]) => ({ fashionType, fashionId })) as never;
const make = (more: Parameters<typeof role>[3]) => GameObjectCreator.createRoleByBean(role(id(20), 1, 1, more));

// `clothItemId` stays 5 in each case, even where an appearance or piece 407 gives the visible
// model. In the last case 407 stands first in the list, so the clothes after it must not take its
// place, and title 71 no longer hides the weapon.
it.each([
  ['clothes, weapon and hat', worn([1, 1], [5, 5], [414, 414]), looks(), [1005, 1001, 1414]],
  ['an appearance in place of clothes', worn([1, 1], [5, 5]), looks([0, 70]), [2070, 1001, 92011]],
  ['an appearance that hides weapon and hat', worn([1, 1], [5, 5], [414, 414]), looks([0, 71]), [2071, 0, 0]],
  ['a piece that replaces clothes and their appearance', worn([407, 407], [5, 5], [1, 1]), looks([0, 71]), [1407, 1001, 92011]],
])('dresses a player in %s', (_, performerEquipBean, fashionList, models) => {
  const { clothModel, weaponModel, hatModel, clothItemId } = make({ performerEquipBean, fashionList });
  expect([[clothModel, weaponModel, hatModel], clothItemId]).toEqual([models, 5]);
});

// Each row gives the class of the map, then whether titles are on and which guild text is shown.
// Class 18 hides the title alone, class 36 both.
it.each([
  [36, [0, '']],
  [18, [0, '〔guild〕']],
  [1, [1, '〔guild〕']],
])('on maps of the class %i a player shows titles and guild as %j, also when they are new', (cls, shown) => {
  cm.map[1]!.cls = cls;
  const zone = world.enter(1, 20, 20);
  const joined = { unionId: id(5), unionName: 'guild', unionPosition: 0 };
  // Player 20 arrives with title and guild; 21 comes without them and gets the same by the two
  // updates below. Both must then show the same.
  zone.updateView({ addPlayers: [role(id(20), 21, 20, { fashionList: looks([3, 80]), ...joined }), role(id(21), 22, 20)] } as never);
  zone.updateFashion({ lid: id(21), fashionType: 3, fashionId: 80 });
  zone.updateUnion({ lid: id(21), ...joined });
  const titles = vi.spyOn(EntityInfo.prototype, 'setTitle');
  for (const key of ['20', '21']) {
    const player = emIns.getEntity(key) as Player;
    player.updateTitles();
    // Read right after `updateTitles`, so the last call belongs to this player; its second
    // argument tells whether titles are on.
    const [, on] = titles.mock.lastCall!;
    expect([Number(on), player._entityInfo?.getText(EntityInfoType.UNIONNAME)?.text ?? '']).toEqual(shown);
  }
  vi.restoreAllMocks();
});

// Each row has the pieces worn at first, the appearance as type and title, and the piece that is
// put on later.
it.each([
  [
    'a new weapon below a piece that replaces clothes',
    [
      [407, 407],
      [1, 1],
    ],
    [0, 71],
    [1, 5],
  ],
  ['new clothes on a mount', [[5, 5]], [13, 72], [407, 407]],
] as const)('shows %s as it would be seen by who comes', (_, had, look, [slot, itemId]) => {
  gd.player.settingDic[FULL_LOOKS] = { key: FULL_LOOKS, state: true } as never;
  const map = world.enter(1, 20, 20);
  const rider = (lid: number, ...pieces: (readonly [number, number])[]) =>
    role(id(lid), lid, 20, {
      performerEquipBean: worn(...(pieces as [number, number][])),
      fashionList: looks([...look]),
      horseState: 1,
      horseType: 2,
    });
  // Rider 21 arrives with what rider 20 will wear after the update: the old piece of that slot is
  // filtered out and the new one added. In the first case that is 407 and item 5 in slot 1.
  map.updateView({ addPlayers: [rider(20, ...had), rider(21, ...had.filter(([other]) => other !== slot), [slot, itemId])] } as never);
  world.run(20);
  map.updateEquip({ lid: id(20), equip: { equipIndex: slot, itemId } } as never);
  const [live, fresh] = ['20', '21'].map(key => (emIns.getEntity(key) as Player).animal!.models);
  expect(live).toEqual(fresh);
});

it('shows the guard that stands before the body in the list', () => {
  const models = [
    { type: 7, model: 70 },
    { type: 1, model: 10 },
    { type: 7, model: 71 },
    { type: 1, model: 11 },
  ] as never;
  // Of each type the first entry counts: 71 and 11 come later and must not replace 70 and 10.
  expect(make({ fashenList: models })).toMatchObject({ guardModel: 70, fashenModel: 10 });
});

it('counts the images of the own role and nobody else as the own side', () => {
  expect([make({ rid: ME }), make({})].map(({ group, sex }) => [group, sex])).toEqual([
    [1, 1],
    [3, 1],
  ]);
});

it('keeps the wings of a ring formation when other pieces change', () => {
  const map = world.enter(1, 20, 20);
  // Slot 431 holds 9, the key of the ring row whose effect is 900. The change of slot 5 afterwards
  // says nothing about the ring, so the wings must still be 900.
  map.updateView({ addPlayers: [role(id(20), 21, 20, { performerEquipBean: worn([431, 9]) })] } as never);
  map.updateEquip({ lid: id(20), equip: { equipIndex: 5, itemId: 5 } } as never);
  const { wingModel } = (emIns.getEntity('20') as Player).playerObject;
  expect(wingModel).toBe(900);
});
