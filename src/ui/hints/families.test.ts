import { describe, expect, it } from 'vitest';
import { gd } from '../../core/live';
import type { CheckName } from '../AnglerData';
import { answer, closed, FAILS, hintWorld } from './hintWorld';

/** Runs a check and reads its dot. */
function lit(check: CheckName, flag: string): boolean {
  (gd.angler[check] as (notify?: boolean) => unknown)();
  return !!(gd.angler as unknown as Record<string, unknown>)[flag];
}
/** The same rows under the keys of a nested table. */
const under = (keys: (string | number)[], rows: unknown): Record<string, unknown> =>
  keys.reduceRight((inner, key) => ({ [key]: inner }), rows) as Record<string, unknown>;

describe('things that rise level by level', () => {
  const LEVEL = 3;
  const wear = (slot: number, more: object = {}) => Object.assign(gd.player.equipInfo, { [slot]: { index: slot, itemId: 1, ...more } });
  type Case = [check: CheckName, flag: string, table: (string | number)[], store: () => unknown, costOn: 3 | 4, withBound?: boolean];
  const cases: Case[] = [
    ['checkXianLingUpHint', 'xlUpHint', ['reinxianling', 2], () => (gd.player.xl_upLevel = LEVEL), 4],
    ['checkXianLingZSHint', 'xlReinHint', ['reinxianling', 1], () => (gd.player.xl_reinLevel = LEVEL), 4],
    ['checkDuJieHint', 'dujieHint', ['dujie'], () => (gd.player.duJieCfgId = LEVEL), 4],
    ['checkShenYinHint', 'shenyinHint', ['shenyin'], () => (gd.player.shenyinLv = LEVEL), 4],
    ['checkXingXiuHint', 'xingXiuHint', ['starupgrade', 1, 2], () => (gd.player.xingXiuData = { 1: { 2: LEVEL } }), 4],
    ['checkSkillWakeHint', 'skillWakeHint', ['skillwake', 5], () => (gd.skill.skillAwakenList = { 5: LEVEL }), 4, true],
    ['checkRoleReinLevelUp', 'role_rein_levelup', ['rein'], () => (gd.player.reinId = LEVEL), 4, true],
    ['checkHSHint', 'huashenHint', ['huashen'], () => (gd.huashen.huashenId = LEVEL), 4, true],
    ['checkJunXianAngler', 'junxian', ['junxian'], () => (gd.lilian.junxian_lev = LEVEL), 3, true],
    ['checkJunXianRankHint', 'jxRankHint', ['jx_rank'], () => (gd.reputationTask.junxianId = LEVEL), 4],
    ['checkFjlpFeiJianHint', 'fjlpFeiJianHint', ['feijian'], () => (gd.feijian.liupaiLevel = LEVEL), 3],
    ['checkShenBaoHint', 'shenbaoHint', ['shenbao'], () => (gd.shenbao.shenbaoLv = LEVEL), 4, true],
    ['checkZlHint', 'zhulingHint', ['ringlv', 431], () => (gd.zhuling.ringLevelInfo = { 431: LEVEL }), 4, true],
    ['checkChanShiEquipHint', 'chanShiEquipHint', ['chanshi', 2], () => (gd.player.chanShiData = { 2: { group: 2, level: LEVEL } }), 4],
    ['checkGuJianEquipUp', 'gujianEquipHint', ['strengthengujian', 3331], () => wear(3331, { zhuLingLevel: LEVEL }), 4],
    [
      'checkGaunZhuHint',
      'gaunZhuHint',
      ['equipguanzhu', 5],
      () => {
        wear(5);
        gd.forge.guanZhuData = { 5: { index: 5, level: LEVEL } };
      },
      3,
    ],
    ['checkHuijiHint', 'huijiHint', ['titleStreng', 1, 9], () => (gd.fame.huijiArr = [{ titleId: 9, level: LEVEL }]), 4],
  ];

  it.each(cases)('%s', (check, flag, [table, ...keys], store, costOn, withBound = false) => {
    const at = (rows: object, held: Record<number, number>): boolean => {
      hintWorld({ item: { 7: { 14: 70 }, 8: {} }, [table!]: under(keys, rows) }, held);
      store();
      return lit(check, flag);
    };
    const rows = { 3: { cost: costOn === 3 ? '7#2' : '8#1' }, 4: { cost: costOn === 4 ? '7#2' : '8#1' } };
    expect({
      paid: at(rows, { 7: 2 }),
      short: at(rows, { 7: 1, 8: 1 }),
      bound: at(rows, { 70: 2 }),
      top: at({ 3: rows[3] }, { 7: 2, 8: 1 }),
    }).toEqual({ paid: true, short: false, bound: withBound, top: false });
  });

  it('are looked at again whenever the bag changes', () => {
    hintWorld();
    gd.angler.prepareCheckAll();
    expect(cases.map(([check]) => check).filter(check => !gd.angler.checkFuncQueue.includes(check))).toEqual([]);
  });
});

it('soul casting calls for the parts that its page lists', () => {
  hintWorld({ zhuhun: { 401: {}, 601: {} } });
  const at = (slot: number): boolean => {
    answer(gd.forge, { checkZhuHunUp: (one: unknown) => one === slot });
    return lit('checkZhuHunHint', 'zhuHunHint');
  };
  expect([at(401), at(601)]).toEqual([true, false]);
});

describe('dots that light when a store says so for any key of a table', () => {
  type Case = [check: CheckName, flag: string, table: string, store: keyof typeof gd, question: string];
  it.each<Case>([
    ['checkShenZhuHint', 'shenZhuHint', 'shenZhu', 'forge', 'checkShenZhuUp'],
    ['checkBingHunHint', 'binghunHint', 'binghun', 'fashen', 'checkBHHintByType'],
    ['checkPinTuHint', 'pintuHint', 'pintu', 'pintu', 'getPinTuHintByGroup'],
    ['checkTuluHint', 'tuluHint', 'tulu', 'tuluData', 'checkTuLuLevelHint'],
    ['checkTuluEquipHint', 'tuluEquipHint', 'tulu', 'tuluData', 'checkTuLuEquipHint'],
    ['checkGuanZhuUpHint', 'guanZhuUpHint', 'guanzhu', 'player', 'guanZhuUpHintByGroup'],
    ['checkFuWenTiaoXieHint', 'fwTiaoXieHint', 'fuwensuit', 'player', 'checkFWTiaoXiaoByType'],
    ['checkStoryLineHint', 'storyHint', '', 'player', 'storyHintByCfgId'],
  ])('%s', (check, flag, table, store, question) => {
    hintWorld({ [table]: { 5: {}, 7: {} } });
    gd.player.storyInfo = { 5: {}, 7: {} } as never;
    const at = (wanted: number): boolean => {
      answer(gd[store], { [question]: (key: unknown) => key === wanted });
      return lit(check, flag);
    };
    expect([at(7), at(6)]).toEqual([true, false]);
  });
});

describe('dots that a closed page puts out, and dots that it leaves alone', () => {
  it.each<[CheckName, string, number, number, boolean]>([
    ['checkChiBangHint', 'chiBangHint', 560, 14, false],
    ['checkJianZhongHint', 'jianZhongHint', 436, 2, true],
    ['checkShengShouXueMaiHint', 'shengShouXueMaiHint', 3040, 2, true],
    ['checkShengShouEquipHint', 'shengShouEquipHint', 3040, 3, true],
    ['checkMiBaoAnger', 'mibaoHint', 560, 16, true],
    ['checkWorldBoss', 'worldBossHint', 534, 0, true],
    ['checkAwakeUpHint', 'awakeUpHint', 708, 15, true],
    ['checkUnionAngler', 'union_redpackage', 506, 0, true],
    ['checkUnionDonateHint', 'unionDonateHint', 506, 0, false],
    ['checkFuliRetrieve', 'retrieve', 604, 5, true],
    ['checkdabaobkRed', 'dabaobkred', 629, 0, true],
    ['checkNewFakeVipHint', 'newFakeVipHint', 576, 0, true],
    ['checkStarArmBuild', 'starArmBuild', 518, 7, true],
    ['checkTianTiData', 'tianti_times', 590, 0, false],
    ['checkRoleReinLevelUp', 'role_rein_levelup', 507, 0, false],
  ])('%s', (check, flag, uiType, tab, stays) => {
    hintWorld(closed(uiType, tab));
    Object.assign(gd.angler, { [flag]: 1 });
    expect(lit(check, flag)).toBe(stays);
  });

  it('does nothing at all before the player has entered', () => {
    const told = hintWorld();
    gd.serv.enterComp = false;
    gd.angler.guardhint = true;
    gd.angler.checkGuardHint();
    expect([gd.angler.guardhint, told]).toEqual([true, []]);
  });
});

it('asks for the condition of a rebirth, or for that of the world where it counts', () => {
  const at = (condition: number, condition2: number, byWorld = false): number => {
    hintWorld({ rein: { 4: { condition, condition2 } } });
    gd.player.reinId = 3;
    answer(gd.player, { isJudgeWorldRein: () => byWorld });
    return gd.angler.checkReinHint();
  };
  expect([at(1, FAILS), at(FAILS, 1), at(FAILS, 1, true), at(FAILS, FAILS, true)]).toEqual([1, 0, 1, 0]);
});
