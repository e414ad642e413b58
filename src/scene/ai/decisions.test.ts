import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fromZone } from '../../control/fromZone';
import { Capability } from '../../core/Capability';
import { tradeWindow } from '../../core/doors';
import { cm, emIns, gd } from '../../core/live';
import { heard } from '../../data/testGame';
import { clock } from '../../engine/clock';
import type { ARPGInstanceBase } from '../../map/ARPGInstanceBase';
import { drop, id, ME, monster, role, testWorld } from '../../map/testWorld';
import { State } from '../fsm';

const FIGHTS = 1;
const WALKS = 2;
const MANUAL = 3;
const ESCORTS = 4;
const PLAIN = 10101;
const EVERYBODY = 4;
const MONSTERS_THEN_PLAYERS = 1;

/** Blows of one test must not hold back those of the next: the decision makers live on. */
let begun = 0;
let world: ReturnType<typeof testWorld>;
let map: ARPGInstanceBase;
beforeEach(() => {
  begun += 60_000;
  clock.freeze(begun);
  world = testWorld({
    item: { 5: { 0: 5, 2: 'tooth' }, 6: { 0: 6, 2: 'pearl', 87: 1 } },
    map: { 1: { zdfight: MONSTERS_THEN_PLAYERS } },
    skill: { 7: { id: 7, kind: 3 }, 8: { id: 8, passive: 1 }, 11031: { id: 11031, kind: 0, reach: 2 } },
    mapnpc: { 7: { mapid: 1, x: 11, y: 12 } },
    monster: { 1: { id: 1, type: 9, model: 500 }, 2: { id: 2, type: 7, model: 501 }, 3: { id: 3, type: 4, isBoss: 1, model: 502 } },
  });
  Object.assign(gd.bag, { emptyItemGridCount: 5 });
  Object.assign(gd.arpgInst, { autoFightType: undefined, fightModel: EVERYBODY });
  map = world.enter(1, 10, 10);
  forget();
});
afterEach(() => {
  world.end();
  clock.release();
  vi.restoreAllMocks();
});

const forget = (): void => {
  for (const asked of [world.steps, world.blows, world.map]) asked.length = 0;
};
const wolf = (lid: number, x: number, y: number) => map.checkMonster([monster(id(lid), x, y)]);
const learn = (skill: number): void => void (gd.skill.roleSkillObject.skillDic[skill] = { level: 1 } as never);
const want = (key: number, value = 0): void => void (gd.player.settingDic[key] = { key, state: true, value } as never);
const strikes = (lid: number, x: number, y: number) => `send1 ${PLAIN} ${lid} ${x} ${y}`;
/** Requests in words: ids are compared by their digits. */
const told = (...asked: unknown[][][]) => asked.flat().map(request => request.join(' '));

it.each([
  ['strikes who stands beside it', () => wolf(30, 11, 10), [strikes(30, 11, 10)]],
  [
    'casts no skill that works by itself',
    () => {
      learn(8);
      wolf(30, 11, 10);
    },
    [strikes(30, 11, 10)],
  ],
  ['runs to who is far away', () => wolf(30, 16, 10), ['send2 12 10']],
  [
    'fetches what lies nearer than the next fight',
    () => {
      wolf(30, 18, 10);
      map.addEffDrop(drop(id(50), 10, 12));
    },
    ['send2 10 12'],
  ],
  [
    'fetches a treasure before what lies nearer',
    () => {
      map.addEffDrop(drop(id(50), 10, 12));
      map.addEffDrop(drop(id(51), 14, 10, 6));
    },
    ['send2 12 10'],
  ],
  [
    'fetches a treasure though an enemy stands beside it',
    () => {
      map.addEffDrop(drop(id(50), 6, 10, 6));
      wolf(30, 11, 10);
    },
    ['send2 8 10'],
  ],
  [
    'leaves everything on the ground while the bag is full',
    () => {
      Object.assign(gd.bag, { emptyItemGridCount: 0 });
      map.addEffDrop(drop(id(50), 10, 11));
      wolf(30, 11, 10);
    },
    [strikes(30, 11, 10)],
  ],
  [
    'fights players where there is no monster',
    () => map.updateView({ addPlayers: [role(id(20), 10, 11)] } as never),
    [strikes(20, 10, 11)],
  ],
  [
    'spares those of its own side in a war',
    () => {
      world.me.playerObject.league = 1;
      map.updateView({ addPlayers: [role(id(22), 10, 11, { group: 1 }), role(id(23), 11, 10, { group: 2 })] } as never);
    },
    [strikes(23, 11, 10)],
  ],
  [
    'follows the joystick before everything else',
    () => {
      wolf(30, 11, 10);
      gd.map.autoMoveDir = 6;
    },
    ['send2 8 10'],
  ],
  [
    'waits as a mage until it can cast',
    () => {
      wolf(30, 11, 10);
      world.me.playerObject.career = 2;
    },
    [],
  ],
  [
    'steps back from an enemy, if the player wants it to keep away,',
    () => {
      wolf(30, 11, 10);
      world.me.playerObject.career = 3;
      want(1199);
    },
    ['send2 8 10'],
  ],
  [
    'goes to where its thrust hits best, if the player wants that,',
    () => {
      wolf(30, 11, 10);
      learn(11031);
      want(1203);
    },
    ['send1 9 10'],
  ],
  [
    'comes no nearer than its first thrust needs, if the player wants that,',
    () => {
      wolf(30, 13, 10);
      learn(11031);
      want(1206);
    },
    ['send1 11 10'],
  ],
  [
    'goes near enough for a skill that the player has chosen',
    () => {
      wolf(30, 15, 10);
      gd.player.career = 3;
      Object.assign(cm.skill, { 9: { id: 9, reach: 2 } });
      learn(9);
      gd.skill.arpgNextSkill = 9;
      emIns.selectEntity('30');
    },
    ['send2 12 10'],
  ],
  [
    'calls its creature while there is none',
    () => {
      wolf(30, 11, 10);
      learn(7);
      want(1220, 7);
    },
    ['send1 7 0 10 10'],
  ],
  [
    'stays where it is during a trade',
    () => {
      wolf(30, 16, 10);
      vi.spyOn(tradeWindow, 'window', 'get').mockReturnValue({} as never);
    },
    [],
  ],
  [
    'does nothing while it is paralysed',
    () => {
      wolf(30, 11, 10);
      world.me.mabi = true;
    },
    [],
  ],
])('by itself the character %s', (_, prepare, expected) => {
  prepare();
  world.scene.update();
  gd.arpgInst.setAutoFight(FIGHTS);
  forget();
  world.run(100);
  gd.map.autoMoveDir = -1;
  expect(told(world.steps, world.blows).slice(0, 1)).toEqual(expected);
});

it('fights on alone when its creature does not come', () => {
  wolf(30, 11, 10);
  learn(7);
  want(1220, 7);
  world.scene.update();
  gd.arpgInst.setAutoFight(FIGHTS);
  world.run(1000);
  expect(told(world.blows)).toContain(strikes(30, 11, 10));
});

it('calls no other creature while one of several is left', () => {
  wolf(30, 11, 10);
  const beast = (lid: number) => ({ lid: id(lid), mid: 1, masterId: ME, x: 10, y: 9, hp: id(5), maxHp: id(5) });
  map.updateView({ addSlaves: [beast(40), beast(41)] } as never);
  map.exitView(id(41));
  learn(7);
  want(1220, 7);
  world.scene.update();
  gd.arpgInst.setAutoFight(FIGHTS);
  world.run(100);
  expect(told(world.blows).at(-1)).toBe(strikes(30, 11, 10));
});

it('bends down to what lies below its feet, even beside an enemy, and asks for it once', () => {
  map.addEffDrop(drop(id(50), 10, 10));
  wolf(30, 11, 10);
  world.scene.update();
  gd.arpgInst.setAutoFight(FIGHTS);
  world.run(100);
  expect(world.me.curFsm.getState()).toBe(State.pickup);
  world.run(1000);
  expect(told(world.map)).toEqual(['send69 50']);
  expect(told(world.blows).at(-1)).toBe(strikes(30, 11, 10));
});

it('fetches what falls at hand beside an enemy, though something lies farther away', () => {
  map.addEffDrop(drop(id(50), 17, 10));
  wolf(30, 11, 10);
  world.scene.update();
  gd.arpgInst.setAutoFight(FIGHTS);
  world.run(100);
  map.addEffDrop(drop(id(51), 10, 12));
  forget();
  world.run(2000);
  expect(told(world.steps)[0]).toBe('send2 10 12');
});

it.each([
  ['beside somebody to whom it was sent', { npc: 7 }],
  ['for the owner of a boss, who has gone', { owner: '20' }],
])('waits %s, but not for ever', (_, goal) => {
  gd.way.to = goal;
  wolf(30, 11, 10);
  world.scene.update();
  gd.arpgInst.setAutoFight(FIGHTS);
  forget();
  world.run(3000);
  expect(world.blows).toEqual([]);
  world.run(6000);
  expect(told(world.blows)[0]).toBe(strikes(30, 11, 10));
});

it.each([
  ['chosen', 30, () => emIns.selectEntity('30')],
  ['asked for by a task', 31, () => (gd.way.to = { monster: 2 })],
])('gathers a plant that was %s while it fights by itself, and never strikes it', (_how, lid, want) => {
  map.checkMonster([monster(id(lid), 12, 10, 2)]);
  world.scene.update();
  gd.arpgInst.setAutoFight(FIGHTS);
  want();
  forget();
  world.run(2000);
  gd.arpgInst.miningTargetUid = null;
  expect([told(world.steps), told(world.map), world.blows]).toEqual([['send1 11 10'], [`send41 1 ${lid}`], []]);
});

it('fights whom it can reach when there is no way to who is nearer', () => {
  for (const x of [12, 13, 14]) for (const y of [9, 10, 11]) if (x !== 13 || y !== 10) gd.map.addUnWalk(x, y);
  wolf(30, 13, 10);
  wolf(31, 10, 15);
  world.scene.update();
  gd.arpgInst.setAutoFight(FIGHTS);
  world.run(3000);
  expect(told(world.blows).at(-1)).toBe(strikes(31, 10, 15));
});

it('stays where a scroll has carried it', () => {
  gd.setting.guajitype = 0;
  gd.arpgInst.setAutoFight(FIGHTS);
  map.changePosition({ lid: ME, x: 40, y: 30, moveBack: 0 });
  forget();
  world.run(2000);
  expect([world.steps, world.me.gridX]).toEqual([[], 40]);
});

it('fights around its place also while a boss stands just beyond', () => {
  gd.setting.guajitype = 0;
  map.checkMonster([monster(id(30), 23, 10, 3)]);
  wolf(31, 10, 20);
  world.scene.update();
  gd.arpgInst.setAutoFight(FIGHTS);
  forget();
  world.run(200);
  expect(told(world.steps)[0]).toBe('send2 10 12');
});

it('goes for the only plant again when the zone let it have nothing, or when it has grown anew', () => {
  const grow = () => map.checkMonster([monster(id(31), 11, 10, 2)]);
  const want = () => {
    forget();
    gd.way.to = { monster: 2 };
    gd.arpgInst.setAutoFight(FIGHTS);
    world.run(300);
    return told(world.map);
  };
  grow();
  world.scene.update();
  const asked = [want()];
  fromZone(67056, undefined);
  asked.push(want());
  fromZone(67042, 1);
  asked.push(want());
  map.exitView(id(31));
  grow();
  world.scene.update();
  asked.push(want());
  expect(asked).toEqual([['send41 1 31'], ['send41 1 31'], [], ['send41 1 31']]);
});

it('goes on gathering while the player taps the plant again', () => {
  map.checkMonster([monster(id(31), 11, 10, 2)]);
  world.scene.update();
  const tap = () => {
    world.me.ai.attack('31');
    world.run(300);
  };
  tap();
  fromZone(67043, { lid: ME, time: 2000 });
  tap();
  const gathered = String(gd.arpgInst.miningTargetUid);
  gd.arpgInst.miningTargetUid = null;
  expect([told(world.map), gathered]).toEqual([['send41 1 31'], '31']);
});

it('stands beside no plant for ever that the zone says nothing of', () => {
  map.checkMonster([monster(id(31), 11, 10, 2)]);
  wolf(30, 10, 11);
  world.scene.update();
  emIns.selectEntity('31');
  gd.arpgInst.setAutoFight(FIGHTS);
  forget();
  world.run(4000);
  expect([told(world.map), world.blows.length > 0]).toEqual([['send41 1 31'], true]);
});

it.each([
  ['nobody in peace', 0, []],
  ['all but its guild', 2, [21, 22, 23]],
  ['everybody', 4, [20, 21, 22, 23]],
  ['all but its alliance', 6, [20, 22, 23]],
  ['all but its guild and the allied ones', 7, [21, 22]],
  ['all but its side in the war of alliances', 13, [20, 21, 23]],
])('may fight %s', (_who, mode, foes) => {
  const allied = { [String(id(8))]: { time: id(Number.MAX_SAFE_INTEGER) } };
  Object.assign(gd.union, { unionAllianceList: allied });
  gd.player.unionid = id(5);
  gd.arpgInst.fightModel = mode;
  const others = [{ unionId: id(5) }, { allianceId: id(6) }, { allianceGroup: 11 }, { unionId: id(8) }];
  map.updateView({
    addPlayers: [role(ME, 10, 10, { allianceId: id(6) }), ...others.map((more, at) => role(id(20 + at), 12, 12, more))],
    addPets: [{ lid: id(30), mid: 1, masterId: id(20), x: 12, y: 12, hp: id(5), maxHp: id(5) }],
    addSlaves: [{ lid: id(31), mid: 1, masterId: id(20), x: 12, y: 12, hp: id(5), maxHp: id(5) }],
  } as never);
  map.updateAsuram({ lid: ME, allianceId: id(6), allianceGroup: 11 });
  world.scene.update();
  const players = Object.values(emIns.getAllPlayer()).filter(player => !world.me.ai.checkContinue(player));
  const sparesBeast = world.me.ai.checkContinue(emIns.getEntity('31')!);
  gd.player.unionid = undefined;
  expect(players.map(({ uid }) => Number(uid))).toEqual(foes);
  expect(sparesBeast).toBe(!players.some(({ uid }) => uid === '20')); // as its master
  expect(world.me.ai.checkContinue(emIns.getEntity('30')!)).toBe(mode === 0); // their pets
});

it('fights monsters that are hidden for a calmer picture', () => {
  wolf(30, 11, 10);
  world.scene.update();
  emIns.getEntity('30')!.hideDisplay(true);
  gd.arpgInst.setAutoFight(FIGHTS);
  forget();
  world.run(1000);
  expect(world.blows.length).toBeGreaterThan(0);
});

it('lets a skill rest longer by what its special effects add', () => {
  learn(7);
  Object.assign(gd.skill.roleSkillObject.skillDic[7]!, { specialCd: 3000 });
  world.me.ai.WaiuseSkill(7);
  expect(gd.skill.skillCDs[7]).toBe(clock.now + 3000);
});

it('waits between two blows as long as it takes', () => {
  gd.player.attIntval = 900;
  wolf(30, 11, 10);
  world.scene.update();
  gd.arpgInst.setAutoFight(FIGHTS);
  forget();
  world.run(2600);
  expect(world.blows).toHaveLength(3);
});

it.each([
  ['after a quarter of an hour', 0, 1],
  ['later', 1, 0],
  ['never', 3, 0],
])('cruises on from a map %s, as the player has chosen', (_, setMin, times) => {
  const next = vi.spyOn(gd.xunhang, 'goNextMap').mockReturnValue(undefined);
  Object.assign(gd.xunhang, { state: 2, setMin, inMapTime: clock.now - 15 * 60_000 });
  gd.arpgInst.setAutoFight(FIGHTS);
  world.run(100);
  gd.xunhang.state = 0;
  expect(next).toHaveBeenCalledTimes(times);
});

it('gives the hunt up when the monster is not where it was sent', () => {
  gd.way.to = { monster: 9 };
  gd.xuanShang.curNeedMonsters = { 9: true };
  gd.arpgInst.setAutoFight(WALKS);
  world.me.ai.preMovePoint(12, 10);
  world.run(1500);
  expect([world.me.gridX, gd.arpgInst.autoFightType, gd.xuanShang.curNeedMonsters]).toEqual([12, MANUAL, { 9: false }]);
});

it.each([
  [11, 11, []],
  [12, 10, ['send1 11 10']],
])('stays beside its cart at %i, %i', (x, y, steps) => {
  gd.yabiao.lid = id(30);
  wolf(30, x, y);
  gd.arpgInst.setAutoFight(ESCORTS);
  forget();
  world.run(100);
  gd.yabiao.lid = undefined;
  expect(told(world.steps)).toEqual(steps);
});

it.each([
  ['where it has set out', 5594, 2, 5594],
  ['where carts of the own server run', 0, 1, 5279],
  ['where those between servers do', 0, 2, 6077],
])('looks for a cart out of sight %s', (_where, carMap, emsType, map) => {
  const goes = vi.spyOn(gd.map, 'gotoStagePoint').mockReturnValue(undefined);
  Object.assign(gd.yabiao, { lid: id(30), carGridX: 40, carGridY: 50, carMap, emsType });
  gd.arpgInst.setAutoFight(ESCORTS);
  world.run(100);
  gd.yabiao.lid = undefined;
  expect(goes).toHaveBeenLastCalledWith(40, 50, map);
});

it('goes on from cell to cell without a pause, and stops in front of a wall', () => {
  const { me } = world;
  me.ai.visit(me, 16, 10, true);
  while (me.gridX < 16 && clock.now < begun + 5000) world.run(20);
  expect(told(world.steps)).toEqual(['send2 12 10', 'send2 14 10', 'send2 16 10']);
  // Two runs are over when the third begins: 96 pixels each at 3.7 pixels for a sixtieth of a second.
  expect(clock.now - begun).toBeLessThan(2 * (96 / 3.7) * (1000 / 60) + 40);
});

it('follows an order to attack until the enemy is dead', () => {
  wolf(30, 14, 10);
  world.scene.update();
  world.me.ai.attack('30');
  expect([emIns.lastSelect, told(world.steps)]).toEqual(['30', ['send2 12 10']]);
  world.run(1500);
  expect(told(world.blows)).toContain(strikes(30, 14, 10));
  map.die({ lid: id(30), killerId: ME });
  forget();
  world.run(2000);
  expect([world.blows, world.steps]).toEqual([[], []]);
});

it('strikes from afar between two spells, though blades share the row of the plain attack', () => {
  gd.player.career = 2;
  Object.assign(cm.skill, { [PLAIN]: { id: PLAIN, reach: 2 } });
  wolf(30, 15, 10);
  world.scene.update();
  world.me.ai.attack('30');
  world.run(300);
  expect(told(world.steps, world.blows)).toEqual([strikes(30, 15, 10)]);
});

const aims = (isPhone = true) => {
  vi.spyOn(Capability, 'mobileUI', 'get').mockReturnValue(isPhone);
  Object.assign(cm.skill, { 10: { id: 10, reach: 3, releaseType: 2 } });
  learn(10);
};
it.each([FIGHTS, MANUAL])('casts an aimed skill at its place, also from nearby and beside a chosen foe (mode %i)', mode => {
  aims();
  wolf(30, 11, 10);
  world.scene.update();
  gd.arpgInst.setAutoFight(mode);
  emIns.selectEntity('30');
  forget();
  world.me.ai.WaiuseSkill(10, { x: 16, y: 10 });
  world.run(2000);
  expect(told(world.blows)).toContain('send1 10 0 16 10');
});

it('comes back for no aimed skill when it was led elsewhere', () => {
  aims();
  world.me.ai.WaiuseSkill(10, { x: 35, y: 10 });
  world.run(800);
  world.me.ai.visit(world.me, 12, 20, true);
  world.run(9000);
  expect([world.me.gridX, world.me.gridY]).toEqual([12, 20]);
});

it('strikes the chosen foe on a desktop, wherever the mouse is', () => {
  aims(false);
  wolf(30, 11, 10);
  world.scene.update();
  emIns.selectEntity('30');
  world.me.ai.WaiuseSkill(10, { x: 16, y: 18 });
  expect(told(world.blows)).toEqual(['send1 10 30 11 10']);
});

it('goes to whom a chosen skill shall hit, unless the player leads it away', () => {
  wolf(30, 16, 10);
  learn(11031);
  world.scene.update();
  emIns.selectEntity('30');
  world.me.ai.WaiuseSkill(11031);
  world.run(1500);
  expect([told(world.steps), told(world.blows).slice(0, 1)]).toEqual([['send2 12 10', 'send2 14 10'], ['send1 11031 30 16 10']]);
  gd.skill.skillCDs = {};
  world.me.setPosition(10, 10);
  world.me.ai.WaiuseSkill(11031);
  gd.map.autoMoveDir = 6;
  world.run(300);
  gd.map.autoMoveDir = -1;
  forget();
  world.run(1500);
  expect([world.steps, world.blows]).toEqual([[], []]);
});

it.each([
  ['goes on with a skill that was used, if the player wants that', true, 3],
  ['casts a skill once', false, 1],
])('%s', (_, on, casts) => {
  wolf(30, 11, 10);
  learn(11031);
  if (on) want(1200);
  world.scene.update();
  emIns.selectEntity('30');
  world.me.ai.WaiuseSkill(11031);
  world.run(1200);
  world.me.ai.stop(world.me);
  expect(told(world.blows).filter(blow => blow === 'send1 11031 30 11 10')).toHaveLength(casts);
});

it('goes on with the monsters while the player looks at somebody whom it spares, and then forgets him', () => {
  gd.arpgInst.fightModel = 0;
  map.updateView({ addPlayers: [role(id(20), 10, 11)] } as never);
  wolf(30, 11, 10);
  world.scene.update();
  gd.arpgInst.setAutoFight(FIGHTS);
  world.run(500);
  emIns.selectEntity('20');
  world.run(2000);
  expect(emIns.lastSelect).toBe('20');
  world.run(8000);
  expect(emIns.lastSelect).toBe('30');
  expect([...new Set(told(world.blows).filter(blow => blow.startsWith('send1 ')))]).toEqual([strikes(30, 11, 10)]);
});

it('helps the friend who is selected, and aims at the nearest enemy with what hurts', () => {
  vi.spyOn(Capability, 'mobileUI', 'get').mockReturnValue(true);
  gd.arpgInst.fightModel = 0;
  map.updateView({ addPlayers: [role(id(20), 10, 11)] } as never);
  wolf(30, 11, 10);
  learn(7);
  learn(11031);
  world.scene.update();
  emIns.selectEntity('20');
  world.me.ai.WaiuseSkill(7);
  world.me.ai.WaiuseSkill(11031);
  expect(told(world.blows)).toEqual(['send1 7 20 10 11', 'send1 11031 30 11 10']);
});

it('is sent to a monster, goes round whoever steps into its way, and strikes there', () => {
  wolf(30, 24, 10);
  world.scene.update();
  gd.map.gotoStagePoint(24, 10, gd.map.curMapId, { monster: 1 });
  world.run(600);
  expect(gd.arpgInst.autoFightType).toBe(WALKS);
  const { x, y } = world.me.pathArr![1]!;
  gd.map.addUnWalk(x, y);
  world.me.dingshen = true;
  world.run(1000);
  const rooted = world.me.gridX;
  world.run(500);
  expect([world.me.gridX, gd.arpgInst.autoFightType]).toEqual([rooted, WALKS]);
  world.me.dingshen = false;
  world.run(4000);
  expect([gd.arpgInst.autoFightType, emIns.lastSelect]).toEqual([FIGHTS, '30']);
  expect(told(world.blows)).toContain(strikes(30, 24, 10));
});

it('takes up its hunt again when the zone has taken a step back', () => {
  gd.xuanShang.curNeedMonsters = { 1: true };
  wolf(30, 24, 10);
  gd.map.gotoStagePoint(24, 10, gd.map.curMapId, { monster: 1 });
  world.run(600);
  map.changePosition({ lid: ME, x: 12, y: 10, moveBack: 1 });
  world.run(300);
  expect([gd.arpgInst.autoFightType, gd.xuanShang.curNeedMonsters]).toEqual([WALKS, { 1: true }]);
  world.run(5000);
  expect([gd.arpgInst.autoFightType, gd.xuanShang.curNeedMonsters]).toEqual([FIGHTS, { 1: true }]);
});

it('offers to call a boss back beside its tomb, as long as the player stands there and can pay', () => {
  world.end();
  const tomb = { id: 48, name: 'tomb', model: 1 };
  world = testWorld({
    npc: { 48: tomb },
    monster: { 9: { id: 9, name: 'boss', type: 4, model: 500 } },
    global: { 9901: { value: '48' }, 240009: { value: '2' } },
    getMonsterConfig: () => ({ id: 9, name: 'boss', type: 4, summonCost: '5#2' }),
  });
  map = world.enter(1, 10, 10);
  const told = heard(gd.player);
  const offers = () => told.map(([signal]) => signal).filter(signal => signal === 'tombNear' || signal === 'tombLeft');
  map.checkNpc([{ lid: id(60), mid: 9, x: 12, y: 10, nextReliveTime: 0 }]);
  Object.assign(gd.bag, { getCount: () => 1 });
  world.run(200);
  expect(offers()).toEqual([]);
  Object.assign(gd.bag, { getCount: () => 2 });
  world.run(200);
  world.me.setPosition(9, 10);
  world.run(200);
  expect(offers()).toEqual(['tombNear', 'tombLeft']);
  world.me.setPosition(10, 10);
  world.run(200);
  map.checkNpc([]);
  world.run(200);
  expect(offers()).toEqual(['tombNear', 'tombLeft', 'tombNear', 'tombLeft']);
  map.checkMonster([monster(id(60), 12, 10, 9)]);
  expect([emIns.lastSelect, gd.arpgInst.autoFightType]).toEqual(['60', FIGHTS]);
});
