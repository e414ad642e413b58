import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { fromZone } from '../../control/fromZone';
import { Answer } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import type { Button } from '../../engine/Button';
import '../../game/features';
import { Long } from '../../net/Long';
import { CommonbossModel } from '../../net/modules/CommonbossModel';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { MapModel } from '../../net/modules/MapModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { UnionModel } from '../../net/modules/UnionModel';
import { testWindows } from '../../ui/testWindows';
import { DateUtil } from '../../util/DateUtil';
import { NestTeamHurtRankList } from '../nest/NestTeamHurtRankList';
import { H5WorldGardenCtrl } from './goldBattle';
import { H5GSBoss } from './guildBosses';
import { H5UnionBossCtrl, H5UnionLzHurtRankCtrl } from './guildLords';
import { H5MapCtrl } from './H5DuplicateCtrl';
import { bigNumShow, DailyMoneyPop } from './pickups';
import { H5LingJieZhanChang } from './starBosses';
import { H5ChuanLingTaCtrl, H5GodTowerCtrl } from './timedPages';
import { H5VOTBCtrl } from './trackedBosses';
import { H5NestCtrl } from './waves';

const id = (value: number): Long => new Long(value, 0);
const BOSS = 71;
const now = (): number => Math.floor(DateUtil.serverNow() / 1000);
const tables = {
  monster: { 9: { id: 9, name: '山君', type: 14, isBoss: 1 } },
  duplicate: {
    7: { id: 7, mapId: 1, duplicateType: 69, totalTime: 100, tips: '旧塔' },
    8: { id: 8, mapId: 4, tips: '<font color="#FFF0C4">高</font>塔' },
  },
  mapPlay: { 2: { id: 2 }, 4: { id: 4 }, 5: { id: 5, showRewards: '51#1-3|51#2&52#1-99' } },
  item: { 51: { 0: 51 }, 52: { 0: 52 } },
  duplicatehh: { 7: { 1: { monsters: 9, upper: 10, item: '5#1' } }, 6: { 1: { monsters: 8 } } },
  xingdou: { 1: { groupId: 30, map: 1, monsterId: '9' } },
};

let world: ReturnType<typeof testWindows>;
let chosen: unknown[];
let inView: Record<string, object>;
beforeEach(() => {
  world = testWindows({ ...tables, tipsBox: { 70: {} }, global: { 340005: { value: '3' } } });
  chosen = [];
  inView = {};
  const config = tables.monster[9];
  const boss = { uid: String(BOSS), config, monsterObject: { config, monsterid: 9, id: id(BOSS), truehp: 30, maxHp: 100 } };
  const known = {
    getAllMonster: () => (inView[BOSS] ? { [BOSS]: boss } : {}),
    getAllPlayer: () => ({}),
    getEntity: (key: string) => inView[key],
    selectEntity: (key: string) => void chosen.push(key),
  };
  world.live({ emIns: known as never });
  Object.assign(gd.map, { curMapId: 1, config: { id: 1, cls: 100, name: '战场' } });
  Object.assign(gd.arpgInst, { cfgId: 7, createTime: now() - 40, setAutoFight: () => chosen.push('fights') });
  gd.player.uid = id(1);
});
afterEach(() => world.close());

it('stands in place of the tasks while a boss is in view, and leads to its owner', () => {
  const asked = requests(MapModel.ins(), 'send35');
  const told: unknown[] = [];
  gd.arpgInst.addObserver({ update: note => void (['comes', 'goes'].includes(String(note)) && told.push(note)) });
  inView[BOSS] = {};
  const page = world.open(H5VOTBCtrl);
  const own = (lid: number): unknown[] => {
    gd.arpgInst.setOwner({ bossId: id(BOSS), name: '一剑', lid: id(lid), x: 4, y: 5 } as never);
    return [page.btn_qiang.label, page.btn_qiang.enabled];
  };
  expect([page.txt_name.text, page.btn_qiang.enabled]).toEqual(['山君', false]);
  expect([own(1), own(2)]).toEqual([
    ['我是归属者', false],
    ['抢归属', true],
  ]);
  world.tap(page.btn_qiang);
  expect([asked.flat().join(), gd.map.lastTouchedPoint]).toEqual([`send35,${BOSS}`, null]);
  own(2);
  expect([gd.map.lastTouchedPoint, gd.way.to.owner]).toEqual([{ x: 4, y: 5 }, '2']);
  inView[2] = {};
  world.tap(page.btn_qiang);
  expect(chosen).toEqual(['2', 'fights']);
  delete inView[BOSS];
  gd.arpgInst.bossSign('bossGone');
  expect([page.parent, told.at(-1)]).toEqual([null, 'goes']);
});

it('fights the boss of the spirits itself until another player owns it, whoever owns the others', () => {
  inView = { [BOSS]: {}, 2: {}, 3: {} };
  gd.boss.xingdouData = { mid: 9, lid: id(BOSS) } as never;
  gd.boss.worldGardenBossNum = [{ groupId: 30, count: 1 }] as never;
  const page = world.open(H5LingJieZhanChang);
  for (const [name, lid] of [['', 0] as const, ['一剑', 2] as const]) {
    gd.arpgInst.setOwner({ name, lid: id(lid), bossId: id(BOSS) } as never);
    gd.arpgInst.setOwner({ name: '二刀', lid: id(3), bossId: id(BOSS + 1) } as never);
    world.tap(page.btn_go);
  }
  expect(chosen).toEqual(['fights', String(BOSS), 'fights', '2']);
});

it('shows the life of the boss that is followed now, as it was last in view', () => {
  inView[BOSS] = {};
  const follow = (lid: number): unknown => {
    gd.boss.nowGSBossData = { mid: 9, lid: id(lid) };
    letTell(gd.arpgInst, 'target');
    return page.bar_hp.visible && page.bar_hp.value;
  };
  const page = world.open(H5GSBoss);
  expect(follow(BOSS)).toBe(0.3);
  delete inView[BOSS];
  expect([follow(BOSS), follow(BOSS + 1), follow(BOSS)]).toEqual([0.3, false, 0.3]);
});

it('lists a boss that comes after its page, and asks who hurts it', () => {
  const asked = requests(CommonbossModel.ins(), 'send2');
  const field = world.open(H5WorldGardenCtrl);
  const ranks = world.open(H5UnionLzHurtRankCtrl, null, 5001);
  expect([field.list_boss.data.length, asked.length]).toEqual([0, 0]);
  inView[BOSS] = {};
  world.pass();
  expect([field.list_boss.data.length, asked.flat().join()]).toEqual([1, `send2,${BOSS}`]);
  world.pass(1000);
  expect([asked.length, ranks.list_rank.data.length]).toEqual([1, 0]);
});

it('lists the beasts of the guild that belong to the instance, and feeds them', () => {
  const sent = requests(UnionModel.ins(), 'send73');
  gd.union.unionBossDic[9] = { process: 3, state: 0 } as never;
  const page = world.open(H5UnionBossCtrl);
  const [cell, ...more] = page.list_beast.cells as unknown as { txt_name: { text: string }; btn_act: Button }[];
  world.tap(cell!.btn_act);
  expect([cell!.txt_name.text, cell!.btn_act.label, more.length, sent]).toEqual(['山君', '喂 养', 0, [['send73', 9]]]);
});

it('counts an instance down, and leaves a won tower at once', () => {
  const left = requests(DuplicateModel.ins(), 'send3');
  const page = world.open(H5GodTowerCtrl);
  expect(page.txt_time.text).toBe('倒计时：00:01:00秒');
  world.pass(10_000);
  expect(page.txt_time.text).toBe('倒计时：00:00:50秒');
  world.tap(page.btn_return);
  expect([left.length, world.questions.length]).toEqual([0, 1]);
  gd.godTower.setDupWin(true);
  world.pass(2000);
  expect([page.txt_time.text, page.btn_return.label]).toEqual(['挑战成功', '退出领奖']);
  world.tap(page.btn_return);
  expect(left).toHaveLength(1);
});

test.each([
  ['the instance', 1, ['旧塔', true, true], ['send3']],
  ['an instance that is also played', 4, ['高塔', true, true], ['send3']],
  ['where something is played', 2, ['荒原', false, true], ['send24']],
  ['the fields', 3, ['荒原', false, false], []],
])('tells of %s, where the character stands, and leaves by its own way', (_, map, told, requested) => {
  const left = [requests(DuplicateModel.ins(), 'send3'), requests(PlayModel.ins(), 'send24')];
  Object.assign(gd.map, { curMapId: map, config: { id: map, name: '荒原' } });
  gd.arpgInst.cfgId = map === 4 ? 8 : 7;
  const page = world.open(H5MapCtrl);
  expect([page.txt_name.text, page.txt_state.visible, page.btn_exit.visible]).toEqual(told);
  if (page.btn_exit.visible) world.tap(page.btn_exit);
  for (const question of world.questions) (question.find(part => part instanceof CallBack3) as CallBack3).exec(Answer.AGREE);
  expect(left.flat(2)).toEqual(requested);
});

it('tells what the bosses of a map pay on this day of the server', () => {
  Object.assign(gd.map, { curMapId: 5 });
  gd.arpgInst.cfgId = undefined;
  const shown = [3, 4].map(openDay => {
    gd.serv.openDay = openDay;
    return world.open(H5MapCtrl).list_items.data.items.map(({ itemId }) => itemId);
  });
  expect(shown).toEqual([[51], [51, 52]]);
});

test.each([
  [30, 99, '00:00:30', false],
  [0, 99, '00:01:39', true],
  [-5, 99, '00:00:00', false],
])('idle time: %i given, %i kept', (given, kept, text, canAdd) => {
  gd.arpgInst.dreamlandTime = kept;
  const page = world.open(H5ChuanLingTaCtrl, new UIData(given));
  expect([page.txt_time.text, page.btn_add.visible]).toEqual([text, canAdd]);
});

it('leads to what is left of a wave', () => {
  const page = world.open(H5NestCtrl);
  const wave = { wave: 2, totalWave: 5, killCount: 1, totalCount: 4, success: 0 };
  fromZone(83017, { ...wave, monsterList: [{ x: 3, y: 8, mid: 9 }] } as never);
  world.tap(page.txt_monster);
  expect([page.txt_wave.text, gd.map.lastTouchedPoint]).toEqual(['(第2/5波)', { x: 3, y: 8 }]);
  gd.nest.endRun({ success: 1 } as never);
  const left = requests(DuplicateModel.ins(), 'send3');
  world.tap(page.btn);
  expect([page.txt_monster.text, left.length]).toEqual(['恭喜通关成功', 1]);
});

it('tells a team who does how much in a nest', () => {
  const page = world.open(H5NestCtrl);
  const shown = (count: number) => {
    fromZone(
      83021,
      Array.from({ length: count }, (_, at) => ({ rid: id(at), hurt: id(500) })),
    );
    world.pass();
    return page.children.find(child => child instanceof NestTeamHurtRankList)?.list_hurts.data.length;
  };
  expect([shown(1), shown(2)]).toEqual([undefined, 2]);
});

test.each([
  [1_000_000, '1000000'],
  [1_000_001, '100.00w'],
  [1_234_567, '123.45w'],
  [2_000_000, '200w'],
])('%i picked up reads %s', (count, text) => {
  expect(bigNumShow(count)).toBe(text);
});

it('shows what was picked up for a while after each change', () => {
  gd.player.attribute[2018] = 500;
  Object.assign(gd.player, { dailyMoneyCount: id(300) });
  const counter = world.open(DailyMoneyPop);
  const shown = () => [counter.visible, counter.yb_grp.visible];
  expect(shown()).toEqual([true, true]);
  world.pass(3100);
  expect(counter.visible).toBe(false);
  gd.player.updateDailyMoneyCount(id(500));
  expect(shown()).toEqual([true, false]);
});
