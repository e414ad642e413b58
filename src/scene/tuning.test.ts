import { afterEach, beforeEach, expect, it } from 'vitest';
import { cm, emIns } from '../core/live';
import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';
import { id, monster, testWorld } from '../map/testWorld';

let world: ReturnType<typeof testWorld>;
beforeEach(() => {
  clock.freeze(0);
  world = testWorld({ modelInfo: { 500: { 1: { intval: 100, standx: 88 } } } });
  world.enter(1, 10, 10).checkMonster([monster(id(30), 11, 10)]);
  world.run(20);
});
afterEach(() => {
  js_gameVars.debug = undefined;
  world.end();
  clock.release();
});

const wolf = () => emIns.getEntity('30')!.animal!;

it.each([
  [undefined, { intval: 100, standx: 88 }, 1],
  [true, { intval: 40, standx: 90, standy: 120, modelSize: 80 }, 2],
])('lets developers try out how a model is shown (debug: %s)', (debug, row, scale) => {
  js_gameVars.debug = debug;
  emIns.setModelInfo(500, 80, 90, 120, 1, 40);
  emIns.setNpcId(500, 2);
  expect([cm.modelInfo[500]![1], wolf().skin?.interval, wolf().scale]).toEqual([row, row.intval, scale]);
});
