import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cm, emIns, gd } from '../core/live';
import { heard } from '../data/testGame';
import { clock } from '../engine/clock';
import type { AnimalEntity } from '../scene/AnimalEntity';
import { Action } from '../scene/AnimationType';
import type { ARPGInstanceBase } from './ARPGInstanceBase';
import { id, ME, monster, role, testWorld } from './testWorld';

let world: ReturnType<typeof testWorld>;
let map: ARPGInstanceBase;
beforeEach(() => {
  clock.freeze(0);
  world = testWorld();
  gd.arpgInst.autoFightType = undefined;
  map = world.enter(1, 20, 20);
  map.updateView({ addPlayers: [role(id(20), 10, 10)], addMonsters: [monster(id(30), 10, 12)] } as never);
});
afterEach(() => {
  world.end();
  clock.release();
  vi.restoreAllMocks();
});

it.each([
  ['a monster that runs after the others', 30, 15, 12, 2, 7.4],
  ['a monster that walks', 30, 11, 12, 1, 1.48],
  ['a player who walks', 20, 12, 10, 1, 3.4],
  ['a player who runs', 20, 12, 10, 2, 3.7],
  ['a player who has fallen behind', 20, 14, 10, 1, 13.6],
])('%s has its speed', (_, lid, x, y, mode, speed) => {
  map.moveTo({ lid: id(lid), x, y }, mode);
  expect(emIns.getEntity(String(lid))?.movePostion?.speed).toBeCloseTo(speed);
});

it('lets who has fallen behind catch up, however many steps the zone has told since', () => {
  const walker = emIns.getEntity('20') as AnimalEntity;
  for (const x of [11, 12, 13, 14, 15]) map.moveTo({ lid: id(20), x, y: 10 });
  expect(walker.movePostion?.speed).toBeCloseTo(5 * 3.4);
});

it('lets the legs of others go on until their next step is told', () => {
  const walker = emIns.getEntity('20') as AnimalEntity;
  const actions: number[] = [];
  for (const x of [11, 12]) {
    map.moveTo({ lid: id(20), x, y: 10 });
    for (let i = 0; i < 3; i++) {
      world.run(100);
      actions.push(walker.action);
    }
  }
  expect([...new Set(actions), walker.x]).toEqual([2, 12 * 48 + 24]);
  world.run(200);
  expect(walker.action).toBe(1);
});

it('ignores steps of somebody who never came, and only corrects the own cell', () => {
  map.moveTo({ lid: id(99), x: 1, y: 1 });
  map.moveTo({ lid: ME, x: 21, y: 20 });
  expect([world.me.gridX, world.me.movePostion, world.me.x]).toEqual([21, null, 20 * 48 + 24]);
});

it('leaves afterimages of each charge, also of one that begins during another', () => {
  for (const x of [14, 18]) {
    map.ymcz({ attackerId: id(20), targetList: [], x, y: 10 });
    expect(emIns.getEntity('20')?.yeman).toBe(true);
  }
});

it('lets the dead lie when the last blow was a charge', () => {
  const wolf = emIns.getEntity('30') as AnimalEntity;
  map.die({ lid: id(30), killerId: id(20) });
  map.ymcz({ attackerId: id(20), targetList: [{ targetId: id(30), x: 14, y: 10 }], x: 13, y: 10 });
  world.run(1000);
  expect(wolf.action).toBe(Action.DIE);
});

it('takes a refused step back and goes on to where the character was going', () => {
  world.me.ai.visit(world.me, 26, 20, true);
  world.run(100);
  map.changePosition({ lid: ME, x: 20, y: 20, moveBack: 1 });
  expect([world.me.x, world.me.pathArr]).toEqual([20 * 48 + 24, null]);
  world.run(3000);
  expect(world.me.gridX).toBe(26);
});

it('replaces who comes a second time, and keeps the own character', () => {
  const { me } = world;
  const old = emIns.getEntity('30');
  map.checkMonster([monster(id(30), 3, 3)]);
  expect([old?.disposed, emIns.getEntity('30')?.gridX]).toEqual([true, 3]);
  map.updateView({ addPlayers: [role(ME, 25, 25)] } as never);
  expect([world.me === me, me.disposed, me.gridX]).toEqual([true, false, 25]);
});

it('announces special bosses when they come and when the last living one is gone', () => {
  cm.global = { 200901: { value: '1' } };
  const told = heard(gd.player);
  map.checkMonster([monster(id(33), 4, 5, 2), monster(id(31), 5, 5), monster(id(32), 6, 5)]);
  map.die({ lid: id(32), killerId: id(20) });
  for (const gone of [31, 30]) {
    map.exitView(id(gone));
    map.checkMonster([]);
  }
  const signals = told.flat().filter(signal => signal === 'ownerCame' || signal === 'ownerGone');
  expect(signals).toEqual(['ownerCame', 'ownerCame', 'ownerGone']);
});

it('follows a new order after a step was refused, and not the old one', () => {
  const { me } = world;
  gd.map.gotoStagePoint(40, 20);
  world.run(300);
  map.changePosition({ lid: ME, x: 20, y: 20, moveBack: 1 });
  gd.map.gotoStagePoint(20, 30);
  world.run(1000);
  expect([me.gridX, me.pathArr?.at(-1)]).toEqual([20, { x: 20, y: 30 }]);
  gd.map.gotoStagePoint(40, 20);
  map.changePosition({ lid: ME, x: 20, y: 22, moveBack: 1 });
  world.run(1000);
  expect(me.pathArr?.at(-1)).toEqual({ x: 40, y: 20 });
});

it('arrives also when the last step was refused', () => {
  const { me } = world;
  me.ai.visit(me, 21, 20, true);
  world.run(100);
  map.changePosition({ lid: ME, x: 20, y: 20, moveBack: 1 });
  world.run(1200);
  expect([me.gridX, me.gridY, me.pathArr]).toEqual([21, 20, null]);
});

it('tries a last step that is refused once more, and then stays', () => {
  const { me } = world;
  const goes = (): boolean => {
    world.run(700);
    const isOnItsWay = me.gridX === 21;
    map.changePosition({ lid: ME, x: 20, y: 20, moveBack: 1 });
    return isOnItsWay;
  };
  me.ai.visit(me, 21, 20, true);
  world.run(100);
  map.changePosition({ lid: ME, x: 20, y: 20, moveBack: 1 });
  expect([goes(), goes(), goes()]).toEqual([true, false, false]);
});
