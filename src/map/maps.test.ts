import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { revival } from '../core/doors';
import { cm, emIns, gd, goLive, uim } from '../core/live';
import { heard, requests } from '../data/testGame';
import { clock } from '../engine/clock';
import { tweenCount } from '../engine/tween';
import { DeliverModel } from '../net/modules/DeliverModel';
import { SceneEffectManager } from '../scene/effects/SceneEffectManager';
import { id, ME, monster, npc, role, testWorld } from './testWorld';

let world: ReturnType<typeof testWorld>;
beforeEach(() => {
  clock.freeze(0);
  world = testWorld();
});
afterEach(() => {
  world.end();
  clock.release();
  vi.restoreAllMocks();
});

/** Everything that a map could leave behind. */
const rest = () => ({
  entities: emIns.size,
  effects: SceneEffectManager.Instance.count,
  observers: gd.arpgInst.observerCount + gd.player.observerCount,
  tweens: tweenCount(),
  displays: [0, 1, 8, 2, 3, 4, 5, 6, 7, 9, 10, 11].reduce((sum, layer) => sum + world.scene.getLayer(layer).numChildren, 0),
});

it.each([
  ['place', () => gd.map.gotoStagePoint(20, 10, 2, { monster: 1 })],
  ['mark', () => gd.way.leadOn(1)],
])('asks once for the way to another map, and walks on to the %s of the boss there', (_, leadOn) => {
  const way = { id: 5, toMapId: 2 };
  Object.assign(cm, { deliver: { 5: way, 6: { id: 6, toMapId: 2 } }, minimap: { 2: [{ mid: 1, x: 20, y: 10 }] } });
  const asked = requests(DeliverModel.ins(), 'send1');
  world.enter(1);
  gd.arpgInst.setAutoFight(1);
  world.scene.travelTo(way as never, false);
  leadOn();
  expect(asked).toEqual([['send1', 5]]);
  world.enter(2);
  const hunts = gd.way.to.monster;
  world.run(2000);
  expect(world.me.gridX).toBeGreaterThan(14);
  gd.map.gotoStagePoint(12, 10); // a way of its own: there it looks for nobody
  expect([hunts, gd.way.to.monster]).toEqual([1, undefined]);
});

it.each([
  [5, 'when that is the only one', {}],
  [9, 'only when there is no other one', { 9: { id: 9, toMapId: 2 } }],
])('reaches another map by the way to somebody there (%i) %s', (way, _, others) => {
  Object.assign(cm, { deliver: { 5: { id: 5, toNpcId: 7 }, ...others }, mapnpc: { 7: { mapid: 2, x: 5, y: 5 } } });
  const asked = requests(DeliverModel.ins(), 'send1');
  world.enter(1);
  gd.map.gotoStagePoint(20, 10, 2);
  expect(asked).toEqual([['send1', way]]);
});

it('tells the life of the own character when it comes: the home screen may have been there before; what waited for it comes once', () => {
  const told = heard(gd.arpgInst);
  const waited = vi.fn();
  gd.player.onArrival = waited;
  for (const map of [1, 2]) world.enter(map);
  expect(told.flat()).toEqual(expect.arrayContaining(['life', 'mana']));
  expect(waited).toHaveBeenCalledOnce();
});

it('asks about a new life until the dead stands up, also on another map', () => {
  vi.spyOn(uim, 'getUI').mockImplementation(type => (world.open.includes(type) ? ({} as never) : undefined));
  const map = world.enter(1);
  revival.open({ id: 1, param: [] });
  map.updateView({ addPlayers: [role(ME, 10, 10, { hp: id(0) })] } as never);
  const whileDead = world.open;
  world.enter(2);
  expect([whileDead, world.open]).toEqual([[revival.type], []]);
});

it('leaves nothing of ten maps behind', () => {
  const timers = new Set<number>();
  for (const make of ['every', 'after'] as const) {
    const original = clock[make];
    vi.spyOn(clock, make).mockImplementation((ms, run) => {
      const handle = original(ms, () => {
        if (make === 'after') timers.delete(handle);
        run();
      });
      timers.add(handle);
      return handle;
    });
  }
  const cancel = clock.cancel;
  vi.spyOn(clock, 'cancel').mockImplementation(handle => {
    timers.delete(handle);
    cancel(handle);
  });
  const visit = (map: number) => {
    const instance = world.enter(map);
    instance.updateView({
      addPlayers: [role(id(20), 12, 10)],
      addMonsters: [monster(id(30), 14, 10), monster(id(31), 15, 12)],
      addNpcs: [npc(id(40), 11, 8)],
    } as never);
    world.run(600);
    expect([emIns.size, rest().displays > 9]).toEqual([5, true]);
    instance.moveTo({ lid: id(20), x: 13, y: 11 });
    emIns.selectEntity('30');
    world.run(300);
  };
  visit(1);
  world.scene.destroy();
  world.run(5000);
  const before = { ...rest(), timers: timers.size };
  for (let n = 0; n < 10; n++) visit(1 + (n % 2));
  world.scene.destroy();
  world.run(5000);
  expect({ ...rest(), timers: timers.size }).toEqual(before);
  expect(before).toMatchObject({ entities: 0, effects: 0 });
});

it('asks on a map that the tables lack whether to load the page anew, once and only there', () => {
  const open = new Set<string>();
  const showAlert = (text: string) => {
    open.add(text);
    return { closeUI: () => open.delete(text) };
  };
  goLive({ alerts: { showAlert } as never });
  const asked = [99, 99, 1].map(map => {
    world.scene.changeMap(map);
    return open.size;
  });
  expect(asked).toEqual([1, 1, 0]);
});
