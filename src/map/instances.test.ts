import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { battlefields } from '../core/doors';
import { emIns, gd, goLive } from '../core/live';
import { heard, requests } from '../data/testGame';
import { clock } from '../engine/clock';
import { Group } from '../engine/Group';
import { Label } from '../engine/Label';
import { RoleModel } from '../net/modules/RoleModel';
import { AIManager } from '../scene/ai/AIManager';
import type { GuajiAINew } from '../scene/ai/GuajiAINew';
import { EntityInfo } from '../scene/info/EntityInfo';
import { layer, SceneLayer } from '../scene/layers';
import { Player } from '../scene/Player';
import { DateUtil } from '../util/DateUtil';
import { Html } from '../util/Html';
import type { ARPGCrownFallMap } from './controllers/owners';
import { instanceOf } from './instances';
import { checkActBtnState } from './leaving';
import { drop, id, ME, monster, role, testWorld } from './testWorld';

let world: ReturnType<typeof testWorld>;
const start = (map: object, tables: Record<string, unknown> = {}) => {
  world = testWorld({ map: { 1: map }, ...tables });
  gd.arpgInst.autoFightType = undefined;
};
beforeEach(() => {
  clock.freeze(0);
  start({});
});
afterEach(() => {
  world.end();
  clock.release();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it.each([
  [{ cls: 101, mapType: 101 }, 'ARPGVOTBMap', 0],
  [{ cls: 5, mapType: 101 }, 'ARPCallDragonMap', 0],
  [{ cls: 5 }, 'ARPGInstanceBase', 3],
  [{ cls: 5, automatic: 1 }, 'ARPGInstanceBase', 1],
  [{ cls: 96 }, 'ARPGSKLFMap', 3],
  [{ cls: 93 }, 'ARPGPaodianMap2', 0],
])('a map with %j is led by %s', (row, name, mode) => {
  const instance = instanceOf(row as never);
  expect([instance.constructor.name, instance.autoType]).toEqual([name, mode]);
});

it('tells rivals by red names where two sides fight, whoever comes when, and whatever else colours names', () => {
  start({ cls: 114 });
  const FRIEND = 0xd9d9d9;
  const map = world.enter(1, 5, 5);
  map.updateView({ addPlayers: [role(id(30), 6, 5, { group: 1 }), role(id(31), 7, 5, { group: 2 })] } as never);
  const colours = () => [30, 31].map(lid => (emIns.getEntity(String(lid)) as Player).playerObject.nameColor);
  gd.honourbattle.joinSide(1);
  const told = colours();
  map.updatePlayerPunishment({ rid: id(31), curNum: 0, isGray: true } as never);
  gd.group.updateTeamIcon();
  expect([told, colours()]).toEqual(Array(2).fill([FRIEND, Html.New165]));
});

it('names what lies on the ground as the player wishes, whenever it fell', () => {
  start({}, { item: { 5: { 0: 5, 2: 'tooth' } }, pickup_id: { 2500: { itemid: 5 } } });
  const map = world.enter(1, 5, 5);
  const wish = (isNamed: boolean) => gd.player.changeRoleSettingInfo({ key: 2500, state: true, state1: isNamed, value: 0, value2: 0 });
  const named = () =>
    layer(SceneLayer.txtInfo).children.filter(part => part instanceof Label && part.text === 'tooth' && part.visible).length;
  for (const lid of [50, 51]) map.addEffDrop(drop(id(lid), lid - 44, 5));
  world.run(100);
  const all = named();
  wish(false);
  const none = named();
  map.addEffDrop(drop(id(52), 8, 5));
  world.run(100);
  wish(true);
  expect([all, none, named()]).toEqual([2, 0, 3]);
});

it('fights at once for whoever has just called a dragon', () => {
  start({ cls: 5, mapType: 101 }, { xingdou: { 7: { id: 7, groupId: 102, monsterId: '1' } } });
  const map = world.enter(1);
  const told = heard(gd.arpgInst);
  gd.boss.callDragonTime = DateUtil.serverNow() - 1100;
  map.checkMonster([monster(id(30), 5, 5)]);
  expect(gd.arpgInst.autoFightType).toBe(3);
  gd.boss.callDragonTime = DateUtil.serverNow() - 900;
  map.checkMonster([monster(id(31), 5, 5)]);
  map.exitView(id(31));
  expect([gd.arpgInst.autoFightType, gd.boss.callDragonTime, gd.arpgInst.dragonBossLid?.toString()]).toEqual([1, 0, '31']);
  expect(told.map(([signal]) => signal).filter(signal => String(signal).startsWith('dragon'))).toEqual([
    'dragonCame',
    'dragonCame',
    'dragonGone',
  ]);
});

it('tells both stores of each change of the map', () => {
  const told = [heard(gd.arpgInst), heard(gd.player)];
  for (const map of [1, 2]) world.enter(map);
  expect([told[0]!.filter(([news]) => news === 'map'), told[1]!.filter(([news]) => news === 'map')]).toEqual([
    [['map'], ['map']],
    [['map'], ['map']],
  ]);
});

it('opens the activity buttons again also after several instances in a row', () => {
  start({}, { duplicate: { 2: { mapId: 2 }, 3: { mapId: 3 } } });
  const told = heard(gd.player);
  for (const [from, to] of [
    [1, 2],
    [2, 3],
    [3, 1],
  ] as const) {
    checkActBtnState({ id: from } as never, to);
    gd.boss.actBtnState = told.at(-1)![1] as boolean;
  }
  expect(told.map(([, state]) => state)).toEqual([false, false, true]);
});

it('fights around the place where the fight was switched on, once the player wants that', () => {
  const map = world.enter(1);
  const place = (state: boolean) => {
    gd.player.changeRoleSettingInfo({ key: 1147, state, state1: !state, value: 0, value2: 0 });
    map.setsetAutoFight(1);
    return (AIManager.getAI(3) as GuajiAINew).guajipoint;
  };
  expect([place(true), place(false)]).toEqual([[10, 10], null]);
  gd.xunhang.state = 2;
  expect(place(true)).toBeNull(); // a cruise would never fight
  gd.xunhang.state = 0;

  place(true);
  map.setsetAutoFight(50); // the line is lost
  emIns.firstPlayer!.standOn(30, 10);
  expect(place(true)).toEqual([10, 10]);
});

it('shows the taking of a point as long as the own guild takes it and the character stands there', () => {
  const xiandao = { 1: { npcid: 5, posX: 10, posY: 10, round: 3 } };
  start({ cls: 104 }, { xiandao });
  world.enter(1, 13, 10);
  gd.player.unionid = id(77);
  gd.serverWar.mizhenPointDic = { 5: { state: 1, occupyUnionId: id(77) } as never };
  clock.advance(100);
  expect(world.open).toEqual([218]);
  world.me.setPosition(14, 10);
  clock.advance(100);
  expect(world.open).toEqual([]);
});

it('colours players by their camp in the war of gods and demons', () => {
  start({ cls: 88 }, { global: { 18503: { value: '9#1#2' } } });
  const map = world.enter(1);
  gd.arpgInst.shenmoMyGroup = 2;
  const [colour, title, mark] = (['setNameColor', 'updateTitle', 'updateShenMo'] as const).map(name => vi.spyOn(Player.prototype, name));
  map.updateView({ addPlayers: [role(id(20), 11, 10, { group: 1 })] } as never);
  expect([colour, title, mark].map(told => told!.mock.lastCall)).toEqual([[0xe70909], [1, -1, -1], ['shenmo_m']]);
});

it('shows the time rift light, and asks the server for nothing', () => {
  start({ cls: 96 });
  const sent = requests(RoleModel.ins(), 'send23');
  const states = () => [1171, 1153].map(key => gd.player.getSetState(key));
  for (const [key, state] of [
    [1171, true],
    [1153, false],
  ] as const)
    gd.player.settingDic[key] = { key, state, state1: false, value: 0, value2: 0 };
  world.enter(1);
  world.enter(1); // from one rift to the next
  expect(states()).toEqual([false, true]);
  world.enter(2);
  expect(states()).toEqual([true, false]);
  expect(sent).toEqual([]);
});

it('takes the sign of the guild fight from the old owner and gives it to the new one', () => {
  start({ cls: 86 });
  const map = world.enter(1);
  map.updateView({ addPlayers: [role(id(20), 11, 10), role(id(21), 12, 10)] } as never);
  const looked = vi.spyOn(Player.prototype, 'checkDuplicateEntityEff');
  for (const owner of [20, 21]) gd.arpgInst.updateGangFightingWNFCOwner(id(owner));
  expect(looked.mock.contexts.map(player => (player as Player).uid)).toEqual(['20', '20', '21']);
});

it('lays the ring around the owner, even when he comes after the news', () => {
  start({ cls: 84 });
  const map = world.enter(1);
  gd.arpgInst.updateCrownFallInfo({ name: 'role 21', unionName: '' });
  map.updateView({ addPlayers: [role(id(20), 11, 10), role(id(21), 12, 10)] } as never);
  const rings = vi.spyOn(EntityInfo.prototype, 'removeEclipse');
  gd.arpgInst.updateCrownFallInfo({ name: 'role 20', unionName: '' });
  (map as ARPGCrownFallMap).updateOwner();
  expect(rings).toHaveBeenCalledTimes(1);
});

it('gives who stands up again the mark of the camp that the fall has taken', () => {
  start({ cls: 88 }, { global: { 18503: { value: '9#1#2' } } });
  const map = world.enter(1);
  map.updateView({ addPlayers: [role(id(20), 11, 10, { group: 1 })] } as never);
  map.die({ lid: id(20), killerId: id(7) });
  const mark = vi.spyOn(Player.prototype, 'updateShenMo');
  map.relive({ lid: id(20), hp: id(50), mp: id(50), inner: id(0), x: 12, y: 10 });
  expect(mark.mock.calls).toEqual([['shenmo_m']]);
});

it('lets the own character alone set out for the healer anew when it stands up again', () => {
  start({});
  const map = world.enter(1);
  map.updateView({ addPlayers: [role(id(20), 11, 10)] } as never);
  const anew = vi.spyOn(gd.setting, 'checkSuperGuajia');
  const times = [id(20), ME].map(lid => {
    map.die({ lid, killerId: id(7) });
    map.relive({ lid, hp: id(50), mp: id(50), inner: id(0), x: 12, y: 10 });
    return anew.mock.calls.length;
  });
  expect(times).toEqual([0, 1]);
});

it('lets the fight of a newcomer go on as soon as the word of comfort is closed, also without an answer', () => {
  start({}, { global: { 20001: { value: '80' } } });
  const map = world.enter(1);
  const word = Object.assign(world.stage.addChild(new Group()), { inView: true });
  goLive({ alerts: { showAlertById: () => word } as never });
  const goesOn = vi.spyOn(gd.task, 'fightOn').mockReturnValue();
  map.die({ lid: ME, killerId: id(20) });
  gd.arpgInst.setAutoFight(1);
  map.relive({ lid: ME, hp: id(50), mp: id(50), inner: id(0), x: 12, y: 10 });
  const behind = goesOn.mock.calls.length;
  word.inView = false;
  word.dispose();
  expect([behind, goesOn.mock.calls.length]).toEqual([0, 1]);
});

it('opens the hub of the nests for who leaves one for it, and for nobody who was home before he asked', () => {
  start({}, { duplicate: { 2: { mapId: 2 } } });
  const leave = (from: number): number[] => {
    world.enter(from);
    gd.player.openNest = true;
    world.enter(3 - from);
    return world.open;
  };
  expect([leave(1), leave(2), gd.player.openNest]).toEqual([[], [battlefields.type], false]);
});
