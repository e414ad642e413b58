import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../core/live';
import { clock } from '../engine/clock';
import { DateUtil } from '../util/DateUtil';
import type { ARPGInstanceBase } from './ARPGInstanceBase';
import { drop, id, ME, testWorld } from './testWorld';

let world: ReturnType<typeof testWorld>;
let map: ARPGInstanceBase;
beforeEach(() => {
  clock.freeze(0);
  world = testWorld({ item: { 5: { 0: 5 }, 6: { 0: 6 } } });
  map = world.enter(1, 20, 20);
  const fallen = (lid: number, itemId: number, ownerId = ME) => ({ ...drop(id(lid), 20 + (lid % 5), 22, itemId), ownerId });
  map.updateView({ addItems: [fallen(50, 5), fallen(51, 6), fallen(52, 5, id(9)), fallen(53, 5), fallen(54, 5)] } as never);
  Object.assign(gd.player, { petOverTime: DateUtil.serverNow() / 1000 + 4, settingSqDic: { 6: false } });
  gd.bag.emptyItemGridCount = 2;
});
afterEach(() => {
  world.end();
  clock.release();
  vi.restoreAllMocks();
});

const seconds = (count: number) => clock.advance(count * 1001);

it('brings the own drops that the player wants and the bag has room for, as long as the pet is hired', () => {
  map.checkPetAttractTime();
  map.checkPetAttractTime();
  seconds(2);
  expect(world.map.map(String)).toEqual(['send69,50,53', 'send69,50,53']);
  const sent = world.map.length;
  gd.bag.emptyItemGridCount = 0;
  seconds(1);
  expect([world.map.length, world.open]).toEqual([sent, []]);
  seconds(2);
  expect(world.open).toEqual([852]);
});
