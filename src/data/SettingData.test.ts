import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../core/live';
import { clock } from '../engine/clock';
import { Long } from '../net/Long';
import { EmailModel } from '../net/modules/EmailModel';
import { Logic } from '../util/Logic';
import { requests, testGame } from './testGame';

const POTIONS = [501, 502, 503];
const own = { gridX: 4, gridY: 5, playerObject: { delayhp: 100, maxHp: 100, delayMp: 100, maxMp: 100, arpgBuffList: {} } };

let held: Record<number, number>;
let used: number[];
let bought: unknown[][];

beforeEach(() => {
  clock.freeze(10_000);
  held = {};
  used = [];
  bought = [];
  testGame(
    {
      global: { 16001: { value: '1' }, 16002: { value: '2' }, 990101: { value: POTIONS.join('#') }, 990102: { value: '3' } },
      store: { 1: { price: 10, moneyType: 6 }, 2: { price: 10, moneyType: 6 } },
    },
    { emIns: { firstPlayer: own } as never },
  );
  Object.assign(gd.bag, { getCount: (id: number) => held[id] ?? 0, sendReqUseItem: (_: number, id: number) => void used.push(id) });
  Object.assign(gd.store, { commonBuy: (row: { price: number }, count: number) => void bought.push([row.price, count]) });
  Object.assign(own.playerObject, { delayhp: 100, delayMp: 100 });
  requests(EmailModel.ins(), 'send10');
});
afterEach(() => {
  clock.release();
  vi.restoreAllMocks();
});

const turnOn = (values: Record<number, number>): void => {
  for (const [key, value] of Object.entries(values))
    gd.player.settingDic[Number(key)] = { key: Number(key), state: true, state1: false, value, value2: value };
};

it.each([
  ['at the threshold of hit points', { 1187: 30, 1230: 0 }, 30, 100, [501]],
  ['above it', { 1187: 30, 1230: 0 }, 31, 100, []],
  ['above it, but short of mana', { 1187: 30, 1188: 50, 1230: 0 }, 31, 50, [501]],
  ['with only the first potion in the bag', { 1187: 30, 1230: 0, 1232: 0 }, 10, 100, [501]],
  ['without leave to drink', { 1187: 30 }, 10, 100, []],
])('drinks %s', (_, settings, life, mana, expected) => {
  held[501] = 5;
  turnOn(settings);
  Object.assign(own.playerObject, { delayhp: life, delayMp: mana });
  gd.setting.checkHp();
  expect(used).toEqual(expected);
});

it('checks by itself until it is stopped, with a pause between two potions', () => {
  held[502] = 9;
  turnOn({ 1187: 50, 1231: 0 });
  own.playerObject.delayhp = 10;
  gd.setting.startCheck();
  gd.setting.startCheck();
  clock.advance(600);
  expect(used).toHaveLength(1);
  clock.advance(2800);
  expect(used).toHaveLength(1);
  clock.advance(600);
  expect(used).toHaveLength(2);
  gd.setting.stopcheck();
  clock.advance(9000);
  expect(used).toHaveLength(2);
});

it('does nothing for a dead character, and asks for the way to the healer once until the character is well', () => {
  held[501] = 5;
  turnOn({ 1187: 30, 1230: 0, 1178: 0, 2002: 50 });
  vi.spyOn(Logic, 'checkMapNpcIsNear').mockReturnValue(false);
  const goes = vi.spyOn(Logic, 'deliverToFindNpc').mockReturnValue(undefined as never);
  const live = (life: number) => {
    own.playerObject.delayhp = life;
    gd.setting.checkHp();
    return goes.mock.calls.length;
  };
  expect([live(0), used]).toEqual([0, []]);
  expect([40, 40, 60, 45].map(live)).toEqual([1, 1, 1, 2]);
  gd.setting.checkSuperGuajia(); // died on the way
  expect([45, 45].map(live)).toEqual([3, 3]);
});

it('casts the chosen skill when little life is left, unless a buff protects the character', () => {
  turnOn({ 1219: 20 });
  gd.skill.roleSkillObject.skillDic[20] = { skillId: 20, level: 1 };
  own.playerObject.delayhp = 15;
  gd.setting.checkHp();
  expect([gd.skill.arpgNextSkill, gd.skill.arpgNextSkillPoint]).toEqual([20, [4, 5]]);
});

it.each([
  ['to another place', 30, false, 1, [404]],
  ['home from where even less life is left', 20, false, 1, [405]],
  ['to another place without a scroll home', 20, false, 0, [404]],
  ['nowhere before that', 31, false, 1, []],
  ['nowhere from a safe place', 20, true, 1, []],
])('flees %s', (_, life, issafe, homeScrolls, expected) => {
  Object.assign(held, { 404: 1, 405: homeScrolls });
  turnOn({ 1140: 30, 1170: 20 });
  own.playerObject.delayhp = life;
  gd.arpgInst.issafe = issafe;
  gd.setting.checkHp();
  expect(used).toEqual(expected);
});

it('goes home once in five seconds, and on a cruise buys the scroll that it lacks but once', () => {
  held[405] = 2;
  gd.setting.goHome(1);
  gd.setting.goHome(1);
  expect(used).toEqual([405]);

  held = { 6: 1234 };
  Object.assign(gd.xunhang, { state: 2, highstate: 1, autoBuy: true });
  clock.advance(5000);
  gd.setting.goHome(1);
  clock.advance(4000); // the delivery is late
  expect([bought, used]).toEqual([[[10, 50]], [405]]);
  held[405] = 50;
  clock.advance(2000);
  gd.setting.goHome(1);
  expect(used).toEqual([405, 405]);
});

it.each([
  ['the own one', 7, 0, true],
  ['one of nobody', 0, 0, true],
  ['another player’s, still guarded', 8, 9, false],
  ['another player’s, free by now', 8, 11, true],
])('picks up %s', (_, owner, age, expected) => {
  gd.player.uid = Long.createLongFromNumber(7);
  gd.serv.servertime = 1_000_000 - clock.now;
  const dropObject = { dropdata: { 0: 5 }, ownerId: Long.createLongFromNumber(owner), dropTime: 1000 - age, protectedTime: 10_000 };
  expect(gd.setting.checkPick({ dropObject } as never)).toBe(expected);
  gd.player.settingSqDic[5] = false;
  expect(gd.setting.checkPick({ dropObject } as never)).toBe(false);
});
