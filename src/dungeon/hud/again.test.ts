import { afterEach, beforeEach, expect, it } from 'vitest';
import { ARPGEntityControl } from '../../control/ARPGEntityControl';
import { BiQiControl } from '../../control/BiQiControl';
import { fromZone } from '../../control/fromZone';
import { gd } from '../../core/live';
import { NestControl } from '../nest/controls';
import '../../game/features';
import { clock } from '../../engine/clock';
import { Image } from '../../engine/Image';
import { Long } from '../../net/Long';
import { baseLayer } from '../../ui/MainLayer';
import { testWindows } from '../../ui/testWindows';
import { DateUtil } from '../../util/DateUtil';
import { H5ShenMoWarCtrl } from './campWar';
import { HomeSbkTip } from './castleSiege';
import { H5HonourBattleCtrl } from './crossBattles';
import { H5GangFightingWNFCCtrl } from './guildFight';
import { H5DuplicateCtrl } from './H5DuplicateCtrl';
import { H5QunXingCtrl } from './H5QunXingCtrl';
import { HomeYaBiaoCtrl } from './journeys';
import { H5BiQiCtrlFight } from './scores';
import { H5FengYingCtrl } from './sealValues';
import { H5Duplicate, H5GodTowerCtrl } from './timedPages';
import { H5NestCtrl } from './waves';
import { H5SummonBoss } from './worldBosses';

/** The pages at the left edge are made anew whenever the player comes back to them. */
const TYPE = 5000;
const TOMB = Long.createLongFromNumber(8);
const tables = {
  monster: { 9: { id: 9, name: '山君', summonCost: '5#2' } },
  item: { 5: { 2: '招魂幡' } },
  buff: { 1: { icon: 11, name: '甲' }, 2: { icon: 12, name: '乙' } },
  duplicate: { 7: { id: 7, mapId: 1, duplicateType: 48, totalTime: 600 } },
  lang: { 6059: '{0}占领' },
};
const now = (): number => Math.floor(DateUtil.serverNow() / 1000);

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
  gd.serv.servertime = 1e12 - clock.now;
  Object.assign(gd.map, { curMapId: 1, config: { id: 1, cls: 100, name: '战场' } });
  Object.assign(gd.arpgInst, { cfgId: 7, createTime: now() });
});
afterEach(() => world.close());
const again = <Page extends Parameters<typeof world.open>[0]>(Class: Page): InstanceType<Page> => {
  world.uim.hide(TYPE);
  return world.open(Class) as InstanceType<Page>;
};

it('goes on with the countdown of the six bosses', () => {
  new ARPGEntityControl().update(71082, { time: 600, mnum: 4 });
  world.open(H5Duplicate);
  world.pass(60_000);
  const page = again(H5Duplicate);
  expect([page.txt_time.text, page.txt_boss.text]).toEqual(['副本倒计时：00:09:00', '剩余BOSS：4/6']);
  gd.arpgInst.forgetRun();
  expect(again(H5Duplicate).txt_time.visible).toBe(false);
});

it('still tells the wave and what is left of it, and that it was the last one', () => {
  const control = new NestControl();
  control.update(83017, { wave: 2, totalWave: 5, killCount: 1, totalCount: 4, success: 0, monsterList: [{ x: 3, y: 8, mid: 9 }] });
  const page = world.open(H5NestCtrl);
  expect([page.txt_wave.text, page.txt_monster.text]).toEqual(['(第2/5波)', '当前剩余怪物： (1/4)']);
  control.update(83016, { success: true, itemBean: [] });
  expect([page.txt_monster.text, again(H5NestCtrl).txt_monster.text]).toEqual(['恭喜通关成功', '恭喜通关成功']);
});

it('keeps the end of a tower floor', () => {
  world.open(H5GodTowerCtrl);
  gd.godTower.setDupWin(true);
  const page = again(H5GodTowerCtrl);
  expect([page.txt_time.text, page.btn_return.label]).toEqual(['挑战成功', '退出领奖']);
});

it('tells at once that the boss has fallen', () => {
  const page = world.open(H5DuplicateCtrl);
  const told = [page.txt_state.text];
  gd.cangbaotu.getCbtBossState(1);
  expect([...told, page.txt_state.text]).toEqual(['BOSS状态：未击杀', 'BOSS状态：已击杀']);
});

it('has the score of the melee of who is in no ranking, until the next melee', () => {
  new BiQiControl().update(79007, { rank: 0, score: 350 });
  expect(world.open(H5BiQiCtrlFight).txt_corereward.text).toBe('积分：350');
  gd.arpgInst.forgetRun();
  expect(again(H5BiQiCtrlFight).txt_corereward.text).toBe('积分：0');
});

it('begins a battle between servers without the points of the last one', () => {
  fromZone(126008, { selfScore: 35, enemyScore: 20 });
  const { txt_own, txt_enemy } = world.open(H5HonourBattleCtrl);
  expect([txt_own.text, txt_enemy.text]).toEqual(['我方 35', '敌方 20']);
  fromZone(71001, { cfgId: 7, createTime: Long.createLongFromNumber(now() + 60), instnceId: TOMB });
  expect(again(H5HonourBattleCtrl).txt_own.text).toBe('我方 0');
});

it('tells how many bosses and players are on a map that takes of the seal value', () => {
  fromZone(67088, { mnum: 3, pnum: 12 });
  expect(world.open(H5FengYingCtrl).txt_num.text).toBe('剩余BOSS：3只\n玩家数量：12名');
});

it('still tells the place of the guild in the fight of the guilds', () => {
  gd.union.unionInfo = { unionId: TOMB } as never;
  gd.player.unionid = TOMB;
  gd.arpgInst.updateGangFightingUnionRankInfo([{ rank: 2, unionId: TOMB, unionName: '青云门', score: 90 }] as never);
  world.open(H5GangFightingWNFCCtrl);
  expect(again(H5GangFightingWNFCCtrl).txt_myUnionInfo.text).toBe('帮会排名：2\n帮会积分：90');
});

it('lets two buffs of the trial fly at once, each to its slot, and keeps them', () => {
  const control = new ARPGEntityControl();
  const win = (...won: number[]) =>
    control.update(
      67095,
      won.map(cfgId => ({ bid: 70 + cfgId, cfgId, ownerId: TOMB, endTime: 0, param: '' })),
    );
  const flying = () => baseLayer.get('tipLayer').children.filter(child => child instanceof Image).length;
  const slots = (page: H5QunXingCtrl) => [1, 2].map(at => page[`txt_buff${at as 1 | 2}`].visible && page[`txt_buff${at as 1 | 2}`].text);
  const page = world.open(H5QunXingCtrl);
  win(1);
  world.pass(1000);
  win(1, 2);
  expect([flying(), slots(page)]).toEqual([2, [false, false]]);
  world.pass(600);
  expect([flying(), slots(page)]).toEqual([1, ['甲', false]]);
  world.pass(1000);
  expect([flying(), slots(page)]).toEqual([0, ['甲', '乙']]);
  expect(slots(again(H5QunXingCtrl))).toEqual(['甲', '乙']);
});

it('offers to call a boss only beside its tomb', () => {
  const [lid, end] = [Long.createLongFromNumber(4), now() + 3];
  world.live({ arpgControl: { curInstance: { tombDic: { [TOMB.toString()]: end } } } as never });
  const near = { bossSummonData: { lid, mid: 9 }, showBossSummon: TOMB };
  Object.assign(gd.boss, near);
  const page = world.open(H5SummonBoss);
  world.tap(page.btn_go);
  expect([world.questions.at(-1)?.[3], page.txt_time.text]).toEqual([['招魂幡', 2, '山君'], '复活时间\n00:00:03']);
  for (let second = 0; second < 4; second++) world.pass(1000);
  expect([page.txt_time.text, page.btn_go.visible, again(H5SummonBoss).btn_go.visible]).toEqual(['已复活', false, false]);
});

it('shows each new holder of the castle for three seconds', () => {
  const taken = (unionName: string) => {
    gd.union.changeUnionData = { unionName };
    return world.open(HomeSbkTip, null, 3003);
  };
  taken('听雨楼');
  world.pass(2000);
  const tip = taken('青云门');
  world.pass(2000);
  expect([tip.lab_tip.text, !!world.uim.getUI(3003)]).toEqual(['青云门占领', true]);
  world.pass(1100);
  expect(world.uim.getUI(3003)).toBeFalsy();
});

it('counts to no end of the camp war that has passed', () => {
  const page = world.open(H5ShenMoWarCtrl);
  const shown = (end: number) => {
    fromZone(194001, { bossId: Long.Zero, state: 2, bossName: '', overTime: Long.createLongFromNumber(1000 * (now() + end)) });
    return page.txt_time.visible;
  };
  expect([shown(-5), shown(2)]).toEqual([false, true]);
  for (let second = 0; second < 4; second++) world.pass(1000);
  expect(page.txt_time.visible).toBe(false);
});

it('follows the cart, also when it sets out while the page stands open', () => {
  const { txt_time, txt_state, txt_pos } = world.open(HomeYaBiaoCtrl);
  const counts = { count: 1, countLimit: 3, crossCount: 0, crossCountLimit: 3, localCfgId: 11, crossCfgId: 0 };
  const told = (lid: Long, endTime: number) => {
    fromZone(105002, { ...counts, lid, endTime, type: 1, insure: false, auto: 0 });
    return txt_time.text;
  };
  expect([txt_time.text, told(TOMB, now() + 90), told(Long.Zero, 0)]).toEqual(['', '护送倒计时：00:01:30', '']);
  gd.yabiao.updateEmsState({ carGridX: 12, carGridY: 7, emsMove: 1 });
  world.second();
  expect([txt_state.text, txt_pos.text]).toEqual(['镖车状态：移动中...', '镖车位置:12,7']);
});
