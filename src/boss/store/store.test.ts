import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import type { UIData } from '../../core/UIData';
import { heard, requests, testGame } from '../../data/testGame';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import '../../ui';
import '../hints';
import '../index';

const HOLDS = 1;
const FAILS = 2;
const conditions = { [HOLDS]: { conditionType: 1, conditionParam: 0 }, [FAILS]: { conditionType: 1, conditionParam: 999 } };
const world = (tables: Record<string, unknown> = {}) => testGame({ conditions, ...tables });
const long = Long.createLongFromNumber;

beforeEach(() => {
  clock.freeze();
});
afterEach(() => {
  for (const timer of [gd.boss.grTimerId, gd.boss.timerId]) clock.cancel(timer);
  clock.release();
});
/** The server's time in seconds. */
const NOW = 1_000_000;
const atNow = (): void => void (gd.serv.servertime = NOW * 1000 - clock.now);

const bossOf = (mapId: number, more: object = {}) => ({
  mapId,
  enterCount: 0,
  totalCount: 5,
  hp: long(50),
  totalHp: long(100),
  ownerName: '',
  lastOwnerName: '',
  nextAddTime: 0,
  reliveTime: long(0),
  reliveFixTime: long(0),
  selectState: 0,
  isDoubleChallenge: 0,
  ...more,
});

it('keeps the bosses of a type of map, and counts down to their return', () => {
  world({
    mapPlay: {
      3: { id: 3, mapType: 39, xscondition: FAILS },
      4: { id: 4, mapType: 39, xscondition: HOLDS, condition: FAILS },
      5: { id: 5, mapType: 39 },
    },
  });
  atNow();
  const told = heard(gd.boss);
  const relives = { reliveTime: long((NOW + 2) * 1000), hp: long(0) };
  const stateList = [bossOf(9, { enterCount: 9 }), bossOf(5, { enterCount: 2, ...relives }), null, bossOf(4), bossOf(3)];
  gd.boss.updateARPGBoss({ mapType: 39, stateList } as never);
  // A map that nobody knows doesn't count, and both kinds of bosses share their attempts.
  expect([gd.boss.arpgMapInfo[39], gd.boss.arpgMapInfo[35], told]).toEqual([
    { curNum: 2, maxNum: 5 },
    { curNum: 2, maxNum: 5 },
    [['bosses', 39]],
  ]);
  const listed = gd.boss.getBossListByType1(39, gd.boss.Play_Arpg);
  expect(listed.map(({ mapcfg, dieState, isCan, reliveTime }) => [mapcfg.id, dieState, isCan, reliveTime])).toEqual([
    [4, 0, 0, 0],
    [5, 1, 1, 2],
  ]);
  expect(gd.boss.getBossListByType1(39)).toEqual([]);
  const left = [gd.boss.arpgBossTimeDic[5]];
  for (let second = 0; second < 2; second++) {
    clock.advance(1000);
    left.push(gd.boss.arpgBossTimeDic[5]);
  }
  expect(left).toEqual([2, 1, 0]);
});

it('tells of each personal boss that is back, and leaves the last on the screen', () => {
  const { windows } = world();
  atNow();
  const told = heard(gd.boss);
  const boss = (duplicateId: number, count = 1, wait = 2) => ({ duplicateId, count, totalCount: 5, time: NOW + wait, nextAddTime: 0 });
  const beans = [boss(83_002), boss(83_001), boss(83_000), boss(83_003, 0), boss(83_004, 1, 0)];
  gd.boss.setDuplicateCount({ beans, doubleDuplicate: false });
  clock.advance(1000);
  expect(windows).toEqual([]);
  clock.advance(2000);
  const shown = windows.filter(([how]) => how === 'show').map(([, type, data]) => [type, (data as UIData).data]);
  expect([shown, gd.boss.grTimerId, told]).toEqual([
    [
      [851, 83_001],
      [851, 83_002],
    ],
    0,
    [['entries']],
  ]);
  gd.boss.setDuplicateCount({ beans: [boss(83_001, 4, 0)], doubleDuplicate: true });
  expect([gd.boss.dupCountData, gd.boss.dupDoubleState, told]).toEqual([{ 83001: 4 }, 1, [['entries'], ['entries']]]);
});

it('counts the drops of a group, never more than it may give', () => {
  world({ bossTiaoZhan: { 401: { showid: '7#8' } }, getMonsterConfig: (id: number) => (id === 7 ? { group: '3#5' } : {}) });
  gd.boss.setAllBossDropCount([{ group: 3, count: 4 }]);
  const counts = () => [gd.boss.getBossDropCount(7), gd.boss.getBossMaxCountById(7), gd.boss.getYsValleyCount(401)];
  const first = counts();
  gd.boss.updateAllBossAddDropCount({ group: 3, count: 2 });
  const added = counts();
  gd.boss.updateBossDropCount({ group: 3, count: 12 });
  expect([first, added, counts(), gd.boss.getBossDropCount(8)]).toEqual([[4, 5, 1], [4, 7, 3], [7, 7, 0], undefined]);
});

it('keeps each boss of the floors in its place, and asks for a map whose boss must be back', () => {
  world({ getMonsterConfig: (id: number) => ({ type: id === 30 ? 7 : 4 }) });
  atNow();
  const asked = requests(WorldGardenModel.ins(), 'send2');
  const boss = (configId: number, wait: number, mapId = 1) => ({
    configId,
    mapId,
    reliveTime: long((NOW + wait) * 1000),
    hp: long(0),
    maxHp: long(0),
  });
  gd.boss.setWorldGardenBossInfo([boss(10, 5), boss(20, -5), boss(30, -5, 2)]);
  gd.boss.setWorldGardenBossInfo([boss(40, 0), null, boss(20, 2), boss(30, 5, 2)] as never);
  expect([10, 20, 30, 40].map(id => gd.boss.getWorldGardenBossIndex(id))).toEqual([0, 1, 2, 3]);
  expect([gd.boss.kuangjingList, gd.boss.getBossInfoByMonsterID(20)?.reliveTime]).toEqual([{}, NOW + 2]);
  for (let second = 0; second < 6; second++) clock.advance(1000);
  expect([asked, gd.boss.timerId]).toEqual([[1, 1, 1, 2].map(map => ['send2', map]), 0]);
});

it('finds the floors that the player may know of', () => {
  const row = (id: number, groupId: number, param?: number, xscondition = HOLDS) => ({ id, groupId, param, xscondition });
  const rows = [row(1, 61, 1), row(2, 61, 2, FAILS), row(3, 62, 2), row(4, 9, 12), row(5, 61, 1), row(6, 10), row(7, 10), row(8, 10, 100)];
  world({ xingdou: Object.fromEntries(rows.map(one => [one.id, one])) });
  const ids = (floors: object) =>
    Object.entries(floors).map(([floor, listed]) => [Number(floor), ...listed.map(({ id }: { id: number }) => id)]);
  expect(ids(gd.boss.getXdslBossArr())).toEqual([
    [1, 1],
    [2, 3],
  ]);
  expect([gd.boss.getZQBossArr().map(({ id }) => id), ids(gd.boss.getZlslBossArr())]).toEqual([[7, 6], [[12, 4]]]);
});

it('celebrates a goal that is reached now, and finds what the next one needs', () => {
  world({
    goals: { 1: { id: 1, count: 3 }, 2: { id: 2, count: 1 }, 5: { id: 5, count: 9 } },
    xsGoals: { 1: { type: 1, goal: '1#2', monster: '11#12|13' }, 2: { type: 2, goal: '5', monster: '12' } },
  });
  const done = vi.spyOn(gd.task, 'bountyDone');
  const goals = (...counts: [number, number][]) => counts.map(([goalId, curCount]) => ({ goalId, curCount }));
  gd.xuanShang.setXuanShangGoals({ goals: goals([2, 1], [1, 2]), reward: [] });
  expect([done.mock.calls, gd.xuanShang.curGoalId, gd.xuanShang.curNeedMonsters]).toEqual([[], 1, { 11: true, 12: true }]);
  gd.xuanShang.setXuanShangGoals({ goals: goals([1, 3]), reward: [] });
  expect([done.mock.calls, gd.xuanShang.curGoalId, gd.xuanShang.isFinishReward()]).toEqual([[[]], undefined, true]);
  gd.xuanShang.setXuanShangGoals({ goals: [], reward: [1] });
  const { curType, curRewardType, monsterGoals } = gd.xuanShang;
  expect([gd.xuanShang.isAllFinish(1), curType, curRewardType, monsterGoals]).toEqual([false, 2, 1, { 11: 1, 12: 5, 13: 2 }]);
});

it('pins one challenge at a time, and knows a treasure that is still missing', () => {
  world({ bossTiaoZhan: { 901: { type: 901, type1: 9, showid: '71#72', param: '3#501#502', openCondition: HOLDS } } });
  atNow();
  const pin = requests(XuanshangModel.ins(), 'send8');
  gd.xuanShang.setshoulingtop({ sortTypeList: [7, 8, 9], mapPlaySortTypeList: [4] });
  gd.xuanShang.changeshoulingtop(8);
  expect(pin).toEqual([
    ['send8', 1, 7, false],
    ['send8', 1, 9, false],
  ]);
  const hint = (first: number, second: number): number => {
    const monsters = [first, second].map((wait, at) => ({ monsterId: 71 + at, reliveTime: NOW + wait }));
    gd.xuanShang.setMapMonsterTime({ monsters, maps: [] });
    return gd.xuanShang.checkJDBossHint();
  };
  gd.miBao.mibaoDate = [{ suitId: 3, itemIds: [501], level: 1, count: 1, maxLevel: 1 }];
  expect([hint(0, 5), hint(5, 0)]).toEqual([0, 901]);
});
