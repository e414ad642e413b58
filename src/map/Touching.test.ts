import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Capability } from '../core/Capability';
import { emIns, gd } from '../core/live';
import { clock } from '../engine/clock';
import type { ARPGInstanceBase } from './ARPGInstanceBase';
import { drop, id, ME, monster, npc, role, testWorld } from './testWorld';

const FIGHTS = 1;
const MONSTERS = {
  1: { id: 1, name: 'wolf', type: 9, model: 500 },
  2: { id: 2, name: 'herb', type: 7, model: 501 },
  3: { id: 3, name: 'boar', type: 9, model: 502, gather: 1 },
};

let begun = 0;
let world: ReturnType<typeof testWorld>;
let map: ARPGInstanceBase;
beforeEach(() => {
  begun += 60_000;
  clock.freeze(begun);
  world = testWorld({ item: { 5: { 0: 5, 2: 'tooth' } }, skill: { 7: { id: 7, reach: 6 } }, monster: MONSTERS });
  gd.arpgInst.autoFightType = undefined;
  map = world.enter(1, 20, 20);
  world.run(20);
  world.notices.length = 0;
});
afterEach(() => {
  world.end();
  clock.release();
  vi.restoreAllMocks();
});

/** The middle of a cell on the stage; somebody's body is a little above it. */
const point = (x: number, y: number, up = 0): [number, number] => {
  const { scrollX, scrollY, root } = world.scene;
  return [(x * 48 + 24 + scrollX) * root.scaleX, (y * 32 + 16 - up + scrollY) * root.scaleY];
};
const tap = (x: number, y: number, up = 0) => world.stage.touches.tap(...point(x, y, up));
const asked = () => [...world.steps, ...world.blows.filter(([name]) => name === 'send1')].map(request => request.join(' '));

it.each([
  ['runs towards a point far away', 23, 20, {}, ['send2 22 20']],
  ['walks towards a near one', 22, 20, {}, ['send1 21 20']],
  ['walks while it is slowed', 25, 20, { conntRun: true }, ['send1 21 20']],
  ['takes the diagonal', 24, 24, {}, ['send2 22 22']],
  ['stays on its own cell', 20, 20, {}, []],
  ['stays where it is rooted', 25, 20, { dingshen: true }, []],
])('a tap: the character %s', (_, x, y, state, expected) => {
  Object.assign(world.me, state);
  tap(x, y);
  expect(asked()).toEqual(expected);
  expect(world.notices).toEqual('dingshen' in state ? [['err', '当前状态无法移动！！']] : []);
});

it('leads the character on as long as the finger stays', () => {
  world.stage.touches.begin(1, ...point(30, 20));
  world.run(1000);
  world.stage.touches.end(1, ...point(30, 20));
  const steps = asked().length;
  expect(steps).toBeGreaterThan(2);
  world.run(1000);
  expect([asked().length, world.me.isMove]).toEqual([steps, false]);
});

it('leads the character on while another finger taps elsewhere', () => {
  world.stage.touches.begin(1, ...point(30, 20));
  world.run(300);
  world.stage.touches.begin(2, 5, 5);
  world.stage.touches.end(2, 5, 5);
  const steps = asked().length;
  world.run(600);
  expect(asked().length).toBeGreaterThan(steps);
  world.stage.touches.end(1, ...point(30, 20));
});

it('leaves the character to the joystick while a finger rests on the ground', () => {
  gd.map.autoMoveDir = 2;
  world.stage.touches.begin(2, ...point(10, 20));
  world.run(300);
  expect(gd.map.lastTouchedPoint).toBeNull();
  world.stage.touches.end(2, ...point(10, 20));
  gd.map.autoMoveDir = -1;
});

it('says once that the character can not move, however long the finger stays', () => {
  world.stage.touches.begin(1, ...point(30, 20));
  world.run(300);
  world.me.dingshen = true;
  world.run(1000);
  world.stage.touches.end(1, ...point(30, 20));
  expect(world.notices).toEqual([]);
});

it('leaves the character to its fight unless the player wants to lead it', () => {
  gd.arpgInst.setAutoFight(FIGHTS);
  tap(25, 20);
  expect(asked()).toEqual([]);
  gd.player.settingDic[1301] = { key: 1301, state: true, state1: false, value: 0, value2: 0 };
  tap(25, 20);
  expect(asked()).toEqual(['send2 22 20']);
});

it('shows a waiting skill on phones where to strike, and leads the character again after that', () => {
  vi.spyOn(Capability, 'mobileUI', 'get').mockReturnValue(true);
  gd.skill.roleSkillObject.skillDic[7] = { level: 1 } as never;
  gd.skill.usingSkillid = 7;
  tap(22, 20);
  world.run(1000);
  tap(25, 20);
  expect(asked()).toEqual(['send2 22 20', 'send1 7 0 22 20']);
});

it('ends a fight with a tap on the ground', () => {
  map.checkMonster([monster(id(30), 21, 22)]);
  world.run(20);
  tap(21, 22, 20);
  world.run(1500);
  const struck = world.blows.length;
  tap(16, 20);
  world.run(3000);
  expect([struck > 0, world.blows.length]).toEqual([true, struck]);
});

it('does nothing while the connection is lost, and goes on when it is back', () => {
  map.checkMonster([monster(id(30), 21, 22)]);
  world.run(20);
  map.setsetAutoFight(50);
  tap(21, 22, 20);
  tap(25, 20);
  world.run(500);
  expect(asked()).toEqual([]);
  map.updateView({ addPlayers: [role(ME, 20, 20)] } as never);
  tap(25, 20);
  expect(asked()).toEqual(['send2 22 20']);
});

it('searches a corpse that can be searched, and touches no other dead', () => {
  map.checkMonster([monster(id(30), 23, 20, 3), monster(id(31), 23, 24)]);
  for (const lid of [30, 31]) map.die({ lid: id(lid), killerId: ME });
  world.run(20);
  tap(23, 24, 20);
  expect(emIns.lastSelect).toBeUndefined();
  tap(23, 20, 20);
  world.run(1500);
  expect(world.map.map(request => request.join(' '))).toEqual(['send41 1 30']);
});

it.each([
  ['what lies on the grave of a boss', 3, 20, ME, [1, undefined]],
  ['what lies behind the grave', 3, 19, ME, [1, undefined]],
  ['the grave, where what lies on it is for somebody else', 3, 20, id(9), [0, '30']],
  ['the beast that lives, not what lies at its feet', 1, 20, ME, [0, '30']],
])('a tap takes %s', (_, beast, row, ownerId, taken) => {
  const fetch = vi.spyOn(world.me.ai, 'fetch');
  map.checkMonster([monster(id(30), 23, 20, beast)]);
  if (beast === 3) map.die({ lid: id(30), killerId: ME });
  map.addEffDrop({ ...drop(id(50), 23, row), ownerId, ownerProtectedTime: 9e15 });
  world.run(20);
  tap(23, row);
  expect([fetch.mock.calls.length, emIns.lastSelect]).toEqual(taken);
});

it('visits an NPC, who speaks when the character has come near, and never strikes one', () => {
  map.addNpc(null, 0, 0);
  map.updateView({ addNpcs: [npc(id(40), 26, 20)] } as never);
  world.run(20);
  tap(26, 20, 40);
  expect([emIns.lastSelect, gd.way.to.npc]).toEqual(['40', 11]);
  world.run(3000);
  expect([gd.arpgInst.mDialogNPC?.uid, gd.way.to.npc, world.me.gridX]).toEqual(['40', undefined, 25]);
  expect(asked().filter(request => request.includes(' 10101 '))).toEqual([]);
});

it.each([
  ['speaks across the counter with an NPC', () => tap(26, 20, 40), '40'],
  ['walks towards the mark of a beast', () => gd.map.gotoStagePoint(26, 20, 1, { monster: 3 }), undefined],
])('%s whose side nobody reaches', (_, go, partner) => {
  map.updateView({ addNpcs: [npc(id(40), 26, 20)] } as never);
  for (const x of [25, 26, 27]) for (const y of [19, 20, 21]) gd.map.addUnWalk(x, y);
  world.run(20);
  go();
  world.run(3000);
  expect([gd.arpgInst.mDialogNPC?.uid, world.me.gridX]).toEqual([partner, 23]);
});

it('looks for no more than two ways to somebody whom a crowd surrounds', () => {
  map.updateView({ addNpcs: [npc(id(40), 30, 20)] } as never);
  for (let x = 26; x <= 34; x++) for (let y = 16; y <= 24; y++) if ([26, 34].includes(x) || [16, 24].includes(y)) gd.map.addUnWalk(x, y);
  world.run(20);
  const looks = vi.spyOn(gd.map, 'findPath');
  tap(30, 20, 40);
  expect(looks).toHaveBeenCalledTimes(2);
});

it.each([
  ['a tap on the ground', () => tap(12, 20)],
  ['a tap on a beast', () => tap(22, 24, 20)],
  ['the joystick', () => (gd.map.autoMoveDir = 6)],
])('visits nobody any more after %s', (_, order) => {
  map.updateView({ addNpcs: [npc(id(40), 28, 20)], addMonsters: [monster(id(30), 22, 24)] } as never);
  world.run(20);
  tap(28, 20, 40);
  order();
  world.run(600);
  gd.map.autoMoveDir = -1;
  expect(gd.way.to.npc).toBe(undefined);
});

it('goes to a plant and gathers it, and picks up what lies below the feet', () => {
  map.checkMonster([monster(id(30), 23, 20, 2)]);
  world.run(20);
  tap(23, 20, 20);
  world.run(1500);
  expect([world.me.gridX, world.map.map(request => request.join(' '))]).toEqual([22, ['send41 1 30']]);
  map.addEffDrop(drop(id(50), 22, 20));
  world.run(20);
  tap(22, 20);
  world.run(300);
  expect(world.map.at(-1)?.join(' ')).toBe('send69 50');
});
