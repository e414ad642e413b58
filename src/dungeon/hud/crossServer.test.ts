import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import '../../game/features';
import { Long } from '../../net/Long';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { testWindows } from '../../ui/testWindows';
import { DateUtil } from '../../util/DateUtil';
import { H5CapTureStrongholdCtrl, H5KuafuWzzbCtrl } from './crossBattles';
import { H5KuafuPaodianCtrl, PaoDianProgress } from './springs';

const KINGS = 31;
const TEAMS = 79;
const names = { 1: { txt: '东寨', x: 4, y: 9 }, 3: { txt: '断桥' } };
const instance = (id: number) => [id, { id, mapId: 1, duplicateType: id, totalTime: 100 }] as const;

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  const duplicate = Object.fromEntries([KINGS, TEAMS].map(instance));
  world = testWindows({ duplicate, tipsBox: { 70: {} }, kuafuduodian: names, global: { 43901: { value: '60' } } });
  Object.assign(gd.map, { curMapId: 1 });
});
afterEach(() => world.close());

it('fills a bar until the springs pay, and forgets the rate of who has fallen', () => {
  const pays = (seconds: number, rate: number): void => {
    const nextRewardTimes = Long.createLongFromNumber(DateUtil.serverNow() + 1000 * seconds);
    gd.paodian.setPaoDianInfo({ rate, summaryRewardCount: 40, summaryScore: 8, nextRewardTimes });
  };
  pays(-5, 2);
  const bar = world.open(PaoDianProgress);
  world.pass(1000);
  expect([bar.img_pro.value, bar.bit_jb.text]).toEqual([0, '2 倍']);
  pays(15, 3);
  expect([bar.img_pro.value.toFixed(2), bar.bit_jb.text]).toEqual(['0.75', '3 倍']);
  gd.player.fell();
  expect([gd.paodian.rate, bar.bit_jb.text]).toEqual([1, '1 倍']);
  world.pass(16_000);
  expect(bar.img_pro.value).toBe(1);
});

it('leads onto the spring beside the character', () => {
  const page = world.open(H5KuafuPaodianCtrl);
  gd.arpgInst.nearSpring('20#22');
  world.tap(page.btn_spring);
  expect(gd.map.lastTouchedPoint).toEqual({ x: 20, y: 22 });
  gd.arpgInst.nearSpring();
  expect(page.btn_spring.visible).toBe(false);
});

it('lists the own side first, in the contest that is fought', () => {
  const fighter = (roleName: string, camp: number, exist = false) => ({ roleName, camp, exist, KillCount: 2, reliveCount: 1 });
  gd.honourbattle.myCamp = 2;
  gd.honourbattle.wzzbFightInfo = { duplicateInfoBean: [fighter('王', 1)] } as never;
  gd.tvt.duplicateArr = { 1: fighter('甲', 1), 2: fighter('乙', 2, true), 3: fighter('丙', 1), 4: fighter('丁', 2) } as never;
  const shown = (cfgId: number): string[] => {
    gd.arpgInst.cfgId = cfgId;
    const page = world.open(H5KuafuWzzbCtrl);
    const rows = page.list_members.cells.map(cell => (cell as unknown as { txt_name: { text: string } }).txt_name.text);
    world.uim.hide(5000);
    return rows;
  };
  expect(shown(TEAMS)).toEqual(['逃兵', '丁', '甲', '丙']);
  expect(shown(KINGS)).toEqual(['王']);
});

it('shows who holds the strongholds that have a name, and leads to them', () => {
  const left = requests(DuplicateModel.ins(), 'send3');
  gd.honourbattle.strongholdarr = Object.fromEntries([1, 2, 3].map(lid => [lid, { lid, belong: lid - 1 }]));
  gd.honourbattle.qzjdmayinfo = { team: 2 } as never;
  const page = world.open(H5CapTureStrongholdCtrl);
  expect([page.txt_name0.text, page.txt_name1.text, page.txt_name2.visible]).toEqual(['东寨(中)', '断桥(我)', false]);
  world.tap(page.txt_name0);
  expect(gd.map.lastTouchedPoint).toEqual({ x: 4, y: 9 });
  world.tap(page.btn_return);
  expect([world.questions.length, left.length]).toEqual([1, 0]);
});
