import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import type { CheckName } from '../../ui/AnglerData';
import { answer, FAILS, HOLDS, hintWorld } from '../../ui/hints/hintWorld';

const NOON = Date.UTC(2026, 0, 5, 4) / 1000;

/** Stops the server's clock at a time in seconds. */
const at = (seconds: number): void => void (gd.serv.servertime = seconds * 1000 - clock.now);
const remind = (...monsters: number[]): void => {
  for (const id of monsters) gd.setting.allChuangShiRemind[id] = { monsterId: id, state: 1 } as never;
};
const attempts = (...groups: number[]): void =>
  answer(gd.boss, { getXdCountBean: (group: number) => ({ count: Number(groups.includes(group)) }), isXDBossOpen: () => true });

beforeEach(() => clock.freeze());
afterEach(() => clock.release());

it.each<[CheckName, string, number, boolean]>([
  ['checkWjhyBossHint', 'wjhyBossHint', 9, false],
  ['checkZQBossHint', 'zqBossHint', 10, false],
  ['checkQunxiongHint', 'qunxiongHint', 11, false],
  ['checkDuJieBossHint', 'dujieBossHint', 46, true],
  ['checkXiuLuoBossHint', 'xiuluoBossHint', 47, true],
  ['checkFeiJianBossHint', 'feijianBossHint', 48, true],
  ['checkDragoncCallHint', 'dragoncCallHint', 102, false],
  ['checkShengShouSLHint', 'shengShouSLHint', 64, true],
])('%s follows the attempts of its group', (check, flag, group, needsFloor) => {
  hintWorld();
  gd.kuafu.iskuafu = gd.boss.zqbossOpen = true;
  const lit = (): unknown => {
    (gd.angler[check] as () => void)();
    return (gd.angler as unknown as Record<string, unknown>)[flag];
  };
  attempts(group);
  const open = lit();
  answer(gd.boss, { isXDBossOpen: () => false });
  const shut = lit();
  attempts(group + 300);
  expect([open, shut, lit()]).toEqual([true, !needsFloor, false]);
});

it('lights a tab of the holy land for its boss, and puts it out again', () => {
  const told = hintWorld();
  const row = (id: number, monsterId: number, condition = HOLDS) => ({ id, groupId: 10, monsterId, condition });
  attempts(10);
  answer(gd.boss, {
    getZQBossArr: () => [row(1, 1), row(2, 2, FAILS)],
    getShengyuBoss: (floor: number) => (floor === 105 ? [row(3, 5), row(4, 6)] : [row(5, 7)]),
  });
  gd.boss.worldGardenBossInfo = {};
  gd.angler.checkShengyuHintAnger();
  expect(told).toEqual([]);
  gd.kuafu.iskuafu = true;
  remind(2, 5);
  gd.angler.checkShengyuHintAnger();
  const dots = () => [gd.angler.shengyuHint, gd.angler.shengyuHint1, gd.angler.shengyuHint2, gd.angler.shengyuHint6];
  expect([dots(), told]).toEqual([[true, false, false, true], ['hints']]);
  gd.setting.allChuangShiRemind = {};
  remind(6);
  gd.angler.checkShengyuHintAnger();
  expect(dots()).toEqual([false, false, false, false]);
});

it('wants a living creation boss of which the player is reminded', () => {
  const xingdou = { 5: { id: 5, groupId: 3, mapType: 46, monsterId: '71#72' } };
  hintWorld({ xingdou });
  at(NOON);
  attempts(3);
  const lit = (relive: number): boolean => {
    answer(gd.boss, { getBossInfoByMonsterID: (id: number) => (id === 72 ? { reliveTime: relive } : undefined) });
    gd.angler.checkzhBossHintAnger();
    return gd.angler.zhBossHint;
  };
  expect(lit(NOON)).toBe(false);
  remind(72);
  expect([lit(NOON), lit(NOON + 1)]).toEqual([true, false]);
});

it('names the last temple whose boss can be fought by this player', () => {
  hintWorld();
  attempts(1, 3);
  const entry = (groupId: number, param: number, attribute = '') => ({ groupId, param, attribute });
  gd.boss.shendianboss = { 10: [entry(1, 11), entry(2, 12), entry(3, 13, '60#5'), entry(1, 14, '61#5')] as never };
  gd.player.attribute = { 60: 5, 61: 4 };
  gd.angler.checkShendianHint();
  expect(gd.angler.shendianHint).toBe(13);
});

describe('bosses of maps', () => {
  const boss = (more: object) => ({ ownerDropCount: 1, surplusNum: 1, dieState: 0, mapcfg: { id: 7, monsterId: '71' }, ...more });
  const list = (...bosses: object[]): void => answer(gd.boss, { getBossListByType1: () => bosses });

  it('shows the first temple boss that is open, unless it is dead or nothing is left', () => {
    const told = hintWorld();
    const shown = (...bosses: object[]): number => {
      list(...bosses);
      gd.angler.checkbossshendianHint();
      return gd.angler.bossshendianHint;
    };
    const later = boss({ mapcfg: { id: 9, condition: FAILS } });
    const outgrown = boss({ mapcfg: { id: 8, toLast: HOLDS } });
    expect([shown(later, outgrown, boss({})), shown(boss({ dieState: 1 })), shown(boss({ surplusNum: 0 }))]).toEqual([7, 0, 0]);
    expect([shown(later), told.length]).toEqual([0, 3]);
  });

  it('needs a drop and a reminder for the holy sword, a drop for the elements', () => {
    const told = hintWorld();
    list();
    gd.angler.checkWuXing();
    gd.angler.checkShenJianBoss();
    expect(told).toEqual([]);
    list(boss({}), boss({ mapcfg: { id: 8, monsterId: '72' } }));
    const lit = (): unknown[] => {
      gd.angler.checkWuXing();
      gd.angler.checkShenJianBoss();
      return [gd.angler.wuxingHint, gd.angler.sjbossHint];
    };
    expect(lit()).toEqual([true, false]);
    gd.setting.updateChuangShiRemind([{ monsterId: 72, state: 1 }]);
    gd.angler.updateLogic();
    expect(gd.angler.sjbossHint).toBe(true);
  });
});

it('hunts demons from eleven on', () => {
  const told = hintWorld();
  answer(gd.boss, { getJMWorldHint: () => true });
  const lit = (seconds: number): boolean => {
    at(seconds);
    gd.angler.checkJiangMoHint();
    return gd.angler.jiangmoHint;
  };
  expect([lit(NOON - 3601), told.length, lit(NOON - 3600), told.length]).toEqual([false, 0, true, 1]);
});

it('tells the instances of the holy sword apart by their groups', () => {
  const duplicate = { 1: { id: 1, duplicateType: 74, groupId: 5 }, 2: { id: 2, duplicateType: 74, groupId: 6 } };
  hintWorld({ duplicate, global: { 370003: { value: '5#9' } } });
  const both = (left: Record<number, number>): boolean[] => {
    gd.boss.dupCountData = left;
    return [1, 0].map(kind => gd.angler.zhuanShuMiJingHint(kind));
  };
  expect([both({ 1: 1 }), both({ 2: 1 }), both({})]).toEqual([
    [true, false],
    [false, true],
    [false, false],
  ]);
});

it('takes the last storey of the tower of trials for all groups behind it', () => {
  const row = (duplicate: number) => ({ duplicate });
  const told = hintWorld({ tianguan: { 10: { 7: row(1) }, 3: { 2: row(2) } }, duplicate: { 1: { recommand: 500 }, 2: {} } });
  const lit = (group: number, storey: number, power: number): boolean => {
    gd.boss.tianGuanData = { group, storey, leftCount: 0 };
    gd.player.tuiJianMJValue = power;
    gd.angler.checkTianGuanHint();
    return gd.angler.tianguanHint;
  };
  expect([lit(12, 1, 500), lit(12, 1, 499), lit(3, 2, 0), told.length]).toEqual([true, false, true, 3]);
  expect([lit(4, 2, 900), told.length]).toEqual([false, 3]);
});

it('tells of the trial fund until its page was seen', () => {
  hintWorld();
  gd.angler.checkHJZTAngler();
  expect(gd.angler.red_hjztFund).toBe(true);
  gd.angler.red_hjztFundFirst = false;
  gd.angler.checkHJZTAngler();
  expect(gd.angler.red_hjztFund).toBe(false);
});

it('calls to the invasion while it goes on and a beast lives: on a map of it only for that beast', () => {
  hintWorld({
    gameactive: { 1: { activityid: 4 } },
    dailyActivityTime: { 4: { id: 4, activityType: 711, startTime: 720, overTime: 740 } },
    hunshou_ruqin: { 1: { id: 1, xingdou: 51 }, 2: { id: 2, xingdou: 52 }, 101: { id: 101, xingdou: 53 } },
    xingdou: { 51: { map: 81, monsterId: 71 }, 52: { map: 82, monsterId: 72 }, 53: { map: 83, monsterId: 73 } },
  });
  Object.assign(gd.serv, { openDay: 5, curZeroTime: (NOON - 12 * 3600) * 1000 });
  gd.xuanShang.mapMonster1Time = { 71: { reliveTime: 5 }, 72: { reliveTime: 0 }, 73: { reliveTime: 0 } };
  const lit = (seconds: number, map?: number): boolean => {
    at(seconds);
    gd.arpgInst.hunShouMapID = map;
    gd.angler.checkRuQinHint();
    return gd.angler.ruqinHint;
  };
  expect([lit(NOON - 1), lit(NOON), lit(NOON, 82), lit(NOON, 81), lit(NOON + 1200)]).toEqual([false, true, true, false, false]);
  gd.xuanShang.mapMonster1Time[72]!.reliveTime = 9;
  expect(lit(NOON)).toBe(false);
});

it('rewards the points of the holy beasts that were not taken yet', () => {
  hintWorld({ global: { 630001: { value: '10#1#1&20#1#1' } } });
  gd.player.SYFYInfo = { 100: 15 };
  gd.angler.checkShengShouBKHint();
  expect(gd.angler.jifenHint).toBe(true);
  gd.player.jifenList = { 10: true };
  gd.angler.checkShengShouBKHint();
  expect(gd.angler.jifenHint).toBe(false);
});
