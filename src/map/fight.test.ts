import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Item } from '../config/item';
import { cm, emIns, gd } from '../core/live';
import { clock } from '../engine/clock';
import type { Long } from '../net/Long';
import type { AnimalEntity } from '../scene/AnimalEntity';
import { AnimationType } from '../scene/AnimationType';
import { SceneEffectManager } from '../scene/effects/SceneEffectManager';
import type { Player } from '../scene/Player';
import { DateUtil } from '../util/DateUtil';
import type { ARPGInstanceBase } from './ARPGInstanceBase';
import { id, ME, monster, role, testWorld } from './testWorld';

const [FOE, OTHER] = [id(30), id(20)];
const FLIES = 601;
const HITS = 602;
const effect = (row: number) => [row, { model: 80000 + row, action: 1 }];
const item = (model: string, more: object = {}) => ({ [Item.model]: model, ...more });

let world: ReturnType<typeof testWorld>;
let map: ARPGInstanceBase;
beforeEach(() => {
  clock.freeze(0);
  world = testWorld({
    global: {},
    effect: Object.fromEntries([1, 2, 3, FLIES, HITS].map(effect)),
    skill: { 10: { id: 10, action: 1 }, 11: { id: 11 } },
    skills_condition: { 10: { 1: { effLevelID: 10 } }, 11: { 1: { effLevelID: 11 } } },
    skillEffects: {
      10: [
        { type: 2, effect: FLIES, pos: 1 },
        { type: 1, effect: HITS },
        { type: 1, effect: 1, fromcareer: 2 },
      ],
      11: [{ type: 1, effect: HITS }],
    },
    buff: {
      1: { buffeffect: 3005 },
      2: { buffeffect: 3148 },
      3: { buffeffect: 70 },
      4: { bufferType: 1108, cdShow: 1 },
      5: { bufferType: 3268, parameter: '0&3000#1' },
      6: { buffeffect: 7003 },
      7: { buffeffect: 1019, parameter: '77', name: 'rabbit' },
    },
    bufferEffects: { 70: [{ effect: 3 }] },
    item: { 1: item('700'), 2: item('701'), 3: item('800') },
    title: { 50: { model: '900', weapons: 1 }, 51: { model: '901' } },
  });
  map = world.enter(1, 20, 20);
  map.updateView({ addPlayers: [role(OTHER, 22, 20)], addMonsters: [monster(FOE, 24, 20)] } as never);
  for (const key of [1171, 1195]) gd.player.settingDic[key] = { key, state: true } as never;
  world.run(20);
});
afterEach(() => {
  world.end();
  clock.release();
  vi.restoreAllMocks();
});

const foe = () => emIns.getEntity(FOE.toString()) as AnimalEntity;
const other = () => emIns.getEntity(OTHER.toString()) as Player;
const cast = (skillId: number, attackerId = ME) =>
  map.skill({ attackerId, targetId: FOE, skillId, level: 1, x: 24, y: 20, dir: 2 } as never);
/** Rows of the effects that play now. */
const playing = (): number[] => {
  const manager = SceneEffectManager.Instance;
  return Array.from({ length: 400 }, (_, at) => manager.getEffect(at)?.eid).filter(eid => eid !== undefined && eid > 0) as number[];
};

it('gives the buffs that a skill brings', () => {
  map.skill({ attackerId: ME, targetId: FOE, skillId: 11, level: 1, bufferList: [{ lid: FOE, bid: 9, buffId: 1, endTime: 0 }] } as never);
  expect(foe().mabi).toBe(true);
});

it('lets a skill fly to its target and burst there, without what other careers see', () => {
  cast(10);
  expect(playing()).toEqual([FLIES]);
  world.run(400);
  expect(playing()).toEqual([HITS]);
  world.run(4000);
  expect(playing()).toEqual([]);
});

it('bursts at once when nothing flies, and leaves out the skills of others when the player wants it', () => {
  cast(11);
  expect(playing()).toEqual([HITS]);
  world.run(4000);
  gd.player.settingDic[1171]!.state = false;
  cast(11, OTHER);
  cast(12, OTHER);
  expect(playing()).toEqual([]);
});

const buff = (bid: number, buffId: number, lid = FOE, endTime = 0) =>
  map.addBuff({ lid, bid, buffId, endTime, buffCdEndTime: 99, param: '', zlHuanHuaId: 0, overLying: 0 });

it('derives states and colours from the buffs that are left, and shows each effect once', () => {
  const tint = vi.spyOn(foe(), 'setBodyFilter');
  buff(1, 1);
  buff(2, 2);
  buff(3, 3);
  buff(4, 3);
  expect([foe().mabi, tint.mock.lastCall, playing()]).toEqual([true, ['green'], [3]]);
  map.removeBuff({ lid: FOE, bid: 1 });
  map.removeBuff({ lid: FOE, bid: 2 });
  expect([foe().mabi, tint.mock.lastCall, playing()]).toEqual([false, [null], [3]]);
  buff(5, 999);
  buff(6, 1, FOE, DateUtil.serverNow() / 1000 + 2);
  expect(foe().mabi).toBe(true);
  world.run(2500);
  expect([foe().mabi, Object.keys(foe().fighterObject.arpgBuffList)]).toEqual([false, ['3', '4']]);
});

it('keeps a buff that was given anew until its new end, and tells once that it is gone', () => {
  const lasts = (seconds: number) => buff(6, 1, FOE, DateUtil.serverNow() / 1000 + seconds);
  lasts(1);
  lasts(4);
  const told = vi.spyOn(gd.arpgInst, 'buffWent');
  world.run(2000);
  expect(foe().mabi).toBe(true);
  world.run(4000);
  expect([foe().mabi, told.mock.calls.length]).toEqual([false, 1]);
});

it('shows the buffs with which somebody comes, until they are over', () => {
  const performerBufferBean = [{ cfgId: 1, bid: 9, ownerId: ME, endTime: DateUtil.serverNow() / 1000 + 1, param: '' }];
  map.updateView({ addPlayers: [role(id(21), 21, 21, { performerBufferBean })] } as never);
  const guest = () => emIns.getEntity('21')!.mabi;
  world.run(20);
  expect(guest()).toBe(true);
  world.run(1500);
  expect(guest()).toBe(false);
});

it('lets the own character go that came back without the buff that held it, or whose buff is over', () => {
  const own = () => emIns.firstPlayer!;
  const comeBack = (...performerBufferBean: { cfgId: number; bid: number; ownerId: Long; endTime: number; param: string }[]) => {
    map.updateView({ addPlayers: [role(ME, 20, 20, { performerBufferBean })] } as never);
    return own().mabi;
  };
  const endTime = DateUtil.serverNow() / 1000 + 1;
  buff(6, 1, ME, endTime);
  expect([own().mabi, comeBack({ cfgId: 1, bid: 6, ownerId: ME, endTime, param: '' })]).toEqual([true, true]);
  world.run(1500);
  expect(own().mabi).toBe(false);
  buff(7, 1, ME);
  expect([own().mabi, comeBack()]).toEqual([true, false]);
});

it('hides the names of all others from who is blinded, also of those who come, until it is himself again', () => {
  const own = () => emIns.firstPlayer!;
  const seen = () => [own(), ...Object.values(emIns.getAllPlayer()).filter(one => !one.isFirst)].map(one => one._entityInfo!.visible);
  buff(6, 6, ME);
  buff(7, 7, ME);
  map.updateView({ addPlayers: [role(id(21), 21, 21)] } as never);
  world.run(20);
  expect([seen(), own().animal!.modelOf(AnimationType.FSBody)]).toEqual([[true, false, false], 77]);
  map.updateView({ addPlayers: [role(ME, 20, 20)] } as never);
  expect([seen(), own().animal!.modelOf(AnimationType.FSBody)]).toEqual([[true, true, true], 0]);
});

it('shows the own character as the zone tells of it when the connection is back', () => {
  map.updateHenShinModel({ rid: ME, model: 900 });
  map.updateView({ addPlayers: [role(ME, 20, 20, { performerEquipBean: [{ equipIndex: 5, itemId: 1 }] })] } as never);
  const { animal } = emIns.firstPlayer!;
  expect([animal!.modelOf(AnimationType.FSBody), animal!.modelOf(AnimationType.Body)]).toEqual([0, 700]);
});

it('keeps the own cooldowns also while the character is not there', () => {
  gd.skill.skillCDs = { 16101: clock.now + 1000, 18101: clock.now + 9000 };
  map.exitView(ME);
  buff(1, 4, ME);
  buff(2, 5, ME);
  expect([
    gd.player.fuhuoState,
    gd.player.spBuffCd[4],
    gd.skill.skillCDs[16101]! - clock.now,
    gd.skill.skillCDs[18101]! - clock.now,
  ]).toEqual([2, 99, 3000, 9000]);
});

it('leaves the own cooldowns alone when somebody else is silenced', () => {
  gd.skill.skillCDs = { 16101: clock.now + 1000 };
  buff(2, 5);
  expect(gd.skill.skillCDs[16101]! - clock.now).toBe(1000);
});

it('takes life below a lowered maximum, and gives the dead a new life where the zone says', () => {
  const change = (...updateList: [number, number][]) =>
    map.updateAttr({ lid: FOE, updateList: updateList.map(([updateType, value]) => ({ updateType, value: id(value) })) });
  change([1, 40], [77, 3]);
  const { fighterObject: fighter } = foe();
  expect([fighter.truehp, fighter.delayhp, fighter.maxHp]).toEqual([50, 40, 40]);
  map.die({ lid: FOE, killerId: ME });
  world.run(200);
  expect([foe().isDead, foe()._entityInfo, gd.map.checkCanStand(24, 20)]).toEqual([true, null, true]);
  map.relive({ lid: FOE, hp: id(30), mp: id(0), inner: id(0), x: 26, y: 21 });
  world.run(200);
  expect([foe().isDead, foe().gridX, foe().x, fighter.truehp, foe()._entityInfo !== null]).toEqual([false, 26, 26 * 48 + 24, 30, true]);
});

const shown = () => {
  world.run(200);
  return [AnimationType.Body, AnimationType.Weapon].map(layer => other().animal?.modelOf(layer));
};

it('shows at once who was transformed, and who is himself again', () => {
  const body = (model: number) => {
    map.updateHenShinModel({ rid: OTHER, model });
    return other().animal!.modelOf(AnimationType.FSBody);
  };
  expect([body(900), body(0)]).toEqual([900, 0]);
});

it('shows what players wear: appearances over pieces, and special pieces over both', () => {
  const equip = (equipIndex: number, itemId: number) => map.updateEquip({ lid: OTHER, equip: { equipIndex, itemId } });
  equip(1, 3);
  equip(5, 1);
  expect(shown()).toEqual([700, 800]);
  map.updateFashion({ lid: OTHER, fashionType: 0, fashionId: 50 });
  expect(shown()).toEqual([900, 800]);
  map.updateFashion({ lid: OTHER, fashionType: 0, fashionId: 51 });
  expect(shown()).toEqual([901, 0]);
  equip(407, 2);
  map.updateFashion({ lid: OTHER, fashionType: 0, fashionId: 0 });
  expect(shown()).toEqual([701, 800]);
  equip(407, 0);
  expect(shown()).toEqual([700, 800]);
  other().playerObject.valdorWeaponId = 3;
  map.updateFashion({ lid: OTHER, fashionType: 1, fashionId: 51 });
  map.updateFashion({ lid: id(99), fashionType: 1, fashionId: 51 });
  expect(shown()).toEqual([700, 800]);
});

it('puts the bearer of some buffs into another body for as long as they last', () => {
  Object.assign(cm.global, { 990110: { value: '2' } });
  other().playerObject.fashenDefModel = 950;
  buff(1, 2, OTHER);
  expect(shown()).toEqual([950, 0]);
  map.removeBuff({ lid: OTHER, bid: 1 });
  expect(shown()).toEqual([91018, 0]);
});
