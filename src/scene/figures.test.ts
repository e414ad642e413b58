import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Item } from '../config/item';
import { alwaysRoutes } from '../control/sceneRoutes';
import { emIns, gd } from '../core/live';
import { heard } from '../data/testGame';
import { clock } from '../engine/clock';
import type { ARPGInstanceBase } from '../map/ARPGInstanceBase';
import { bean, drop, id, ME, monster, role, testWorld } from '../map/testWorld';
import { Pet } from '../net/beans';
import type { AnimalEntity } from './AnimalEntity';
import type { AnimationPlayer } from './AnimationPlayer';
import { AnimationType } from './AnimationType';
import { ARpgBuffManager } from './ARpgBuffManager';
import { SceneEffectManager } from './effects/SceneEffectManager';
import { EntityInfoType } from './info/EntityInfo';
import type { Monster } from './Monster';
import type { Player } from './Player';

const row = (rowId: number, more: object) => [rowId, { id: rowId, name: `row ${rowId}`, model: 500 + rowId, type: 9, ...more }];
const MONSTERS = Object.fromEntries([
  row(1, {}),
  row(2, { type: 1, scale: 50 }),
  row(3, { type: 4, circle: 1, scale: 150 }),
  row(4, { type: 4 }),
  row(5, { fixHurt: 2 }),
  row(6, { type: 3 }),
  row(7, { type: 10, scale: 50 }),
  row(8, { type: 8 }),
  row(9, { model: 999, scale: 120 }),
  row(10, { gather: 1 }),
]);

let world: ReturnType<typeof testWorld>;
let map: ARPGInstanceBase;
beforeEach(() => {
  clock.freeze(0);
  world = testWorld({
    monster: MONSTERS,
    global: { 39401: { value: '9' }, 34908: { value: '100' } },
    effect: { 1: { model: 80001 }, 7: { model: 80007 }, 500: { model: 80500 }, 623: { model: 80623 } },
    buff: { 3005: { id: 3005, buffeffect: 3005 }, 1010: { id: 1010, buffeffect: 1010 } },
    item: { 5: { [Item.id]: 5, [Item.name]: 'blade', [Item.quality]: 4, [Item.beam]: 7, [Item.icon]: 1 } },
    title: { 601: { effectmodel: 96001 } },
  });
  for (const key of [1131, 1171, 1192, 1195]) set(key, true);
  map = world.enter(1, 20, 20);
});
afterEach(() => {
  world.end();
  clock.release();
  vi.restoreAllMocks();
});

function set(key: number, state: boolean): void {
  gd.player.settingDic[key] = { key, state, state1: false, value: 0, value2: 0 };
  if (emIns?.firstPlayer) emIns.checkSystemSet(key);
}
const at = (lid: number) => emIns.getEntity(String(lid)) as AnimalEntity;
const come = (rowId: number) => {
  map.checkMonster([monster(id(30), 22, 20, rowId)]);
  world.run(20);
  return at(30);
};
const modelOf = (entity: AnimalEntity) => entity.animal?.modelOf(AnimationType.Monster);

it.each([
  ['a common one', 1, true, true],
  ['one whose bar and name are hidden by its row', 5, undefined, undefined],
  ['one whose name only its kind keeps back', 6, false, true],
])('shows name and bar of %s once it is chosen', (_, rowId, named, barred) => {
  set(1149, true);
  const entity = come(rowId);
  emIns.selectEntity('30');
  const info = entity._entityInfo as never as Record<'bar' | 'digits', { visible: boolean } | null>;
  const shown = () => [info.bar?.visible, info.digits?.visible];
  expect([entity._entityInfo?.getText(EntityInfoType.MONSTERNAME)?.visible, ...shown()]).toEqual([named, barred, barred]);
  emIns.selectEntity();
  expect(shown().map(Boolean)).toEqual([false, false]);
});

it.each([
  [1, 999, 1.2],
  [2, 999, 1.2],
  [3, 503, 1.2],
  [4, 999, 1.2],
  [6, 506, 1.2],
])('draws monster row %i simply when the player wants it', (rowId, model, scale) => {
  const entity = come(rowId);
  expect([modelOf(entity), entity.animal?.scale]).toEqual([500 + rowId, rowId === 3 ? 1.5 : 1]);
  set(2007, true);
  emIns.destoryEntity('30');
  expect([modelOf(come(rowId)), at(30).animal?.scale]).toEqual([model, scale]);
});

const pet = (lid: number, mid: number, masterId = ME) =>
  map.updateView({ addPets: [bean(Pet, { lid: id(lid), mid, masterId, x: 21, y: 21, hp: id(5), maxHp: id(5) })] } as never);

it('hides players, pets and common monsters as the settings say, but never the own side', () => {
  map.updateView({ addPlayers: [role(id(20), 21, 20, { unionId: id(5) })] } as never);
  come(2);
  pet(40, 7);
  pet(41, 7, id(20));
  world.run(20);
  const hidden = () => [20, 30, 40, 41].filter(lid => at(lid).getHideDisplay()).concat(world.me.getHideDisplay() ? 7 : []);
  expect([hidden(), at(40).animal?.scale]).toEqual([[], 0.5]);
  set(1171, false);
  expect(hidden()).toEqual([30]);
  set(1171, true);
  set(1172, true);
  expect(hidden()).toEqual([41]);
  set(1172, false);
  gd.player.unionid = id(5);
  gd.arpgInst.fightModel = 2;
  set(1154, true);
  expect(hidden()).toEqual([20]);
  const belongsTo = (unionId: number) => map.updateUnion({ lid: id(20), unionId: id(unionId), unionName: '', unionPosition: 1 });
  belongsTo(6);
  expect(hidden()).toEqual([]);
  belongsTo(5);
  expect(hidden()).toEqual([20]);
  gd.arpgInst.fightModel = 0;
  map.updateFightMode();
  expect(hidden()).toEqual([]);
  set(1153, true);
  expect(hidden()).toEqual([20]);
});

it('takes the flying sword from under whoever gets off it', () => {
  const ride = (horseState: number) => {
    map.updateHorseState({ lid: ME, horseState, horseType: 4 });
    return world.me.animal?.modelOf(AnimationType.FlyFashion);
  };
  map.updateFashion({ lid: ME, fashionType: 12, fashionId: 601 });
  expect([1, 2, 1].map(ride)).toEqual([96001, 0, 96001]);
});

it('draws others plainly while the player saves work', () => {
  map.updateView({
    addPlayers: [role(id(20), 21, 20, { career: 2, sex: 2, performerEquipBean: [{ equipIndex: 1, itemId: 5 }] as never })],
  } as never);
  world.run(20);
  set(1171, false);
  const { animal } = at(20) as Player;
  expect([animal?.modelOf(AnimationType.Weapon), animal?.modelOf(AnimationType.Wing)]).toEqual([0, 0]);
});

it('shows bars and digits of life from the moment the player wants them', () => {
  map.updateView({ addPlayers: [role(id(20), 21, 20, { hp: id(5), maxHp: id(5) })] } as never);
  world.run(20);
  const shown = (entity: Player) => {
    const { bar, digits } = entity._entityInfo as never as Record<'bar' | 'digits', { visible: boolean } | null>;
    return [bar?.visible ?? false, digits?.visible ?? false];
  };
  const other = at(20) as Player;
  expect([shown(world.me), shown(other)]).toEqual([
    [true, false],
    [true, false],
  ]);
  set(1149, true);
  set(1195, false);
  expect([shown(world.me), shown(other)]).toEqual([
    [false, true],
    [false, false],
  ]);
});

it('shows the bars of hurt and selected monsters alone, whenever the player came to want bars', () => {
  set(1195, false);
  map.checkMonster([monster(id(30), 22, 20), { ...monster(id(31), 23, 20), hp: id(20) }, monster(id(32), 24, 20)]);
  world.run(20);
  emIns.selectEntity('32');
  const bars = () => [30, 31, 32].map(lid => (at(lid)._entityInfo as unknown as { bar?: { visible: boolean } }).bar?.visible ?? false);
  const before = bars();
  gd.player.setRoleSettingInfo([{ key: 1195, state: true, state1: false, value: 0, value2: 0 }]);
  expect([before, bars()]).toEqual([
    [false, false, false],
    [false, true, true],
  ]);
});

it('names drops and lights them as the player wants it', () => {
  const beam = () => (at(50) as never as { _dropeff?: object })._dropeff !== undefined;
  const named = () => (at(50) as never as { _nameTextField: object | null })._nameTextField !== null;
  const fall = () => {
    map.addDrop(null);
    map.updateView({ addItems: [drop(id(50), 22, 20)] } as never);
    world.run(20);
  };
  fall();
  expect([named(), beam()]).toEqual([true, true]);
  set(2014, true);
  expect([named(), beam()]).toEqual([true, false]);
  set(2014, false);
  gd.player.settingXsDic[5] = false;
  fall();
  expect([named(), beam()]).toEqual([false, false]);
});

it('shows each drop on the same spot like the first one, and lets it be tapped', () => {
  const seen = [51, 52, 53].map(lid => {
    map.updateView({ addItems: [drop(id(lid), 22, 20)] } as never);
    world.run(20);
    const { display, x, y } = at(lid);
    const shown = display !== null && at(lid).hitTest(x, y);
    map.exitView(id(lid));
    world.run(1000);
    return shown;
  });
  expect(seen).toEqual([true, true, true]);
});

it('lets a corpse that can be searched sparkle as soon as it comes into view', () => {
  map.checkMonster([
    { ...monster(id(30), 22, 20, 10), hp: id(0) },
    { ...monster(id(31), 23, 20), hp: id(0) },
  ]);
  world.run(20);
  expect([30, 31].map(lid => [...at(lid)._effects].map(({ eid }) => eid))).toEqual([[500], []]);
});

it('colours the effect of a paralysis for as long as it lasts, also when its bearer comes back into view', () => {
  map.updateView({ addPlayers: [role(id(20), 21, 20)] } as never);
  world.run(20);
  const other = at(20);
  const effect = SceneEffectManager.Instance.addEntityEffect(other, 623, 0, 0)!;
  const colour = () => (effect as never as { animation: AnimationPlayer }).animation.movieOf(AnimationType.Effect)!.filter;
  const add = { targetId: '20', time: 0, param: '', zlHuanHuaId: 0, overLying: 0 };
  for (const [lid, buffid] of [
    [1, 3005],
    [2, 1010],
  ] as const)
    ARpgBuffManager.Instance.addBuff(other, { ...add, lid, buffid });
  other.setInView(false);
  other.setInView(true);
  expect(colour()).toBe('stone');
  ARpgBuffManager.Instance.removeBuff(other, 1);
  expect(colour()).toBe('stone');
  ARpgBuffManager.Instance.removeBuff(other, 2);
  expect(colour()).toBe(null);
});

it('tells the boss bar when a boss gets its life back', () => {
  come(1);
  const told = heard(gd.arpgInst);
  (alwaysRoutes[67071] as (record: object) => void)({ lid: id(30), recoverLeftTime: 77 });
  expect([(at(30) as Monster).monsterObject.nextRecoverHpTime, told]).toEqual([77, [['recovers']]]);
});

it('hides all names of players after a new life as before, and small crimes always', () => {
  map.updateView({ addPlayers: [role(id(20), 21, 20, { unionName: 'guild' })] } as never);
  world.run(20);
  const other = at(20) as Player;
  const lines = () =>
    [EntityInfoType.NICKNAME, EntityInfoType.UNIONNAME, EntityInfoType.ZUIE].map(line => {
      const label = other._entityInfo?.getText(line);
      return !!label?.visible && label.text !== '';
    });
  const crime = (punishmentNum: number) => {
    other.playerObject.punishmentNum = punishmentNum;
    other.updateZuiEValue();
  };
  crime(150);
  expect(lines()).toEqual([true, true, true]);
  crime(90);
  set(1192, true);
  expect(lines()).toEqual([true, true, false]);
  set(1192, false);
  map.die({ lid: id(20), killerId: ME });
  map.relive({ lid: id(20), hp: id(9), mp: id(9), inner: id(0), x: 20, y: 20 } as never);
  world.run(20);
  expect(lines()).toEqual([false, false, false]);
});
