import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd, goLive } from '../../core/live';
import { heard, requests, testGame } from '../../data/testGame';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { FightModel } from '../../net/modules/FightModel';
import { MapModel } from '../../net/modules/MapModel';
import type { Death } from '../../ui/AlertReliveDialog';
import { NpcDialogManager } from '../../ui/npc/NpcDialogManager';
import { Logic } from '../../util/Logic';
import '../index';

const ME = Long.fromString('7');
const SECOND = 1000;
/** The server's time at the start of each test, in seconds. */
const AT = 1_700_000_000;

let offers: Death[];
beforeEach(() => {
  clock.freeze(0);
  testGame({
    global: {
      221002: { value: '5#30#40&6#50#60' },
      422012: { value: '10#300' },
      42706: { value: '901#902#903' },
      42707: { value: '900' },
    },
    bossTiaoZhan: { 1: { type1: 13, mapid: 50, showid: '1#2#3', param: '100#200#300' } },
    getMonsterConfig: (row: number) => ({ id: row, name: `boss ${row}`, model: row }),
  });
  gd.player.uid = ME;
  gd.serv.servertime = AT * SECOND;
  offers = [];
  vi.spyOn(Logic, 'showReliveDialog').mockImplementation(data => void offers.push(data));
});
afterEach(() => {
  clock.release();
  vi.restoreAllMocks();
});

it('tells the zone of a new fight mode once', () => {
  const sent = requests(FightModel.ins(), 'send14');
  for (const mode of [1, 1, 3, 3]) gd.arpgInst.setAutoFight(mode);
  expect(sent).toEqual([
    ['send14', true],
    ['send14', false],
  ]);
});

it('remembers attackers for five seconds', () => {
  const hit = (attacker: string) =>
    gd.arpgInst.setAttackerRole({ attackerId: Long.fromString(attacker), targetId: ME, type: 1, hurtList: [{ targetId: ME }] } as never);
  hit('20');
  clock.advance(5 * SECOND);
  hit('21');
  expect(Object.keys(gd.arpgInst.attacketRole)).toEqual(['20', '21']);
  clock.advance(0.1 * SECOND);
  hit('21');
  expect(Object.keys(gd.arpgInst.attacketRole)).toEqual(['21']);
});

const death = { dieCount: 10, killerConfigId: 0, killerName: 'wolf', autoReliveTime: 30_000, leftFreeReliveCount: 2, currentDieCount: 3 };
it.each([
  ['a dead player waits', { canBuyRelive: 0, autoRelive: '0#0#0#0#9' }, {}, { id: 75, param: ['【wolf】'], times: 30, autoTime: 9 }],
  [
    'or pays, but never more than the most',
    { canBuyRelive: 1, hereReliveCost: '100#50#300' },
    {},
    { id: 74, cost: '2#300', txt: '免费(2次)' },
  ],
  ['a name that is markup is masked', { canBuyRelive: 3 }, { killerName: '<b>x' }, { id: 182, param: ['【***】'], auto: true }],
  ['the boss of a career bears its name', { canBuyRelive: 4 }, { killerConfigId: 900 }, { id: 130, param: ['【boss 902】'] }],
  ['without a countdown nothing is offered', { canBuyRelive: 0 }, { autoReliveTime: 0 }, undefined],
])('%s', (_, config, record, offer) => {
  Object.assign(gd.map, { config: { id: 1, cls: 1, ...config } });
  gd.arpgInst.worldBossZhiye = 2;
  const told = heard(gd.player);
  gd.arpgInst.reliveHandle({ ...death, ...record });
  if (offer) expect(offers[0]).toMatchObject(offer);
  else expect(offers).toEqual([]);
  expect(told).toEqual([['life'], ['died']]);
});

it('counts the bosses that are worth a visit', () => {
  const boss = (monsterId: number, more: object) => ({
    monsterId,
    isDie: false,
    reliveTime: Long.Zero,
    sweepCount: 0,
    addTime: 0,
    ...more,
  });
  gd.player.tuiJianMJValue = 150;
  const monsterList = [boss(1, {}), boss(2, {}), boss(3, { isDie: true, addTime: 5 }), boss(4, { sweepCount: 1 })];
  gd.arpgInst.updateDevildomRelics([{ mapId: 50, monsterList }] as never);
  const { devildomRelicsBossAlive, devildomRelicsBossKilled, devildomRelicsMapBoss, devildomRelicsBossSweepMap } = gd.arpgInst;
  expect([devildomRelicsBossAlive, devildomRelicsBossKilled, devildomRelicsMapBoss, devildomRelicsBossSweepMap]).toEqual([
    [1, 2],
    [3],
    { 50: [1] },
    [50],
  ]);
});

it('knows when all points will be back', () => {
  gd.arpgInst.updateDevildomPoint({ point: 7, nextTime: AT + 60 });
  expect(gd.arpgInst.devildomPointFullTime).toBe(AT + 60 + 2 * 300);
});

it('warns once before the beasts of the rift return, and asks for the next one when the wanted one is dead', () => {
  const sent = requests(MapModel.ins(), 'send82');
  const told = heard(gd.arpgInst);
  const { arpgInst } = gd;
  Object.assign(arpgInst, { findX: 30, findY: 40 });
  const ciyuanMonsters = [
    { monsterId: 5, state: 1 },
    { monsterId: 3209, state: 1 },
  ];
  arpgInst.updateSKLFAllMonsterData({ flushTime: AT + 200, ciyuanMonsters });
  expect([arpgInst.SKLFBossCount, arpgInst.SKLFMonsterCount]).toEqual([1, 1]);
  for (const pass of [1, 79, 1]) {
    clock.advance(pass * SECOND);
    arpgInst.checkShowNextReliveLeftTime();
  }
  arpgInst.updateSKLFMonsterDie({ monsterId: 5, state: 0 });
  arpgInst.updateSKLFMonsterDie({ monsterId: 3209, state: 0 });
  expect([told.map(([signal]) => signal), sent]).toEqual([
    ['riftMonsters', 'revivalTime', 'riftMonsterDied', 'riftMonsterDied', 'emptyRift'],
    [['send82']],
  ]);
});

it('counts each beast of the rift, though several are of one kind', () => {
  const { arpgInst } = gd;
  const ciyuanMonsters = Array.from({ length: 3 }, () => ({ monsterId: 5, state: 1 }));
  arpgInst.updateSKLFAllMonsterData({ flushTime: AT + 200, ciyuanMonsters });
  const left = [0, 0, 1, 0, 0].map(state => {
    arpgInst.updateSKLFMonsterDie({ monsterId: 5, state });
    return [arpgInst.SKLFMonsterCount, arpgInst.SKLFAllMonsterData?.[5]];
  });
  expect(left).toEqual([
    [2, 1],
    [1, 1],
    [2, 1],
    [1, 1],
    [0, 0],
  ]);
});

it('finds the dead of the battlefield near their points', () => {
  const monsterList = [{ x: 10, y: 10, monsterCfgId: 5, monsterHp: Long.Zero }];
  gd.arpgInst.updatePlayerAndMonsterBlood({ monsterList, playerList: [] });
  expect([gd.arpgInst.getMonsterIsDieByXY(12, 12, 5), gd.arpgInst.getMonsterIsDieByXY(12, 13, 5)]).toEqual([true, false]);
});

it.each([
  [{ dialog: 861, deliver: '1' }, 861],
  [{ deliver: '1' }, 18],
  [{}, 617],
])('an NPC with %j opens dialog %i, also while he takes a task that has no words', (row, dialog) => {
  const opened: unknown[] = [];
  goLive({ uim: { show: (type: number) => void opened.push(type), hide() {} } as never });
  vi.spyOn(NpcDialogManager.Instance, 'showTips').mockImplementation(kind => void opened.push(kind));
  Object.assign(gd.task, { isAbout: () => true, turnTo() {}, window: 0 });
  gd.arpgInst.openNPCDialog({ mapnpcid: 1, npcObject: { config: row } } as never);
  expect(opened).toEqual([dialog]);
  gd.arpgInst.mDialogNPC = undefined;
});
