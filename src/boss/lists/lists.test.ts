import { afterEach, beforeEach, expect, it } from 'vitest';
import { fromZone } from '../../control/fromZone';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { PlayModel } from '../../net/modules/PlayModel';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import { DateUtil } from '../../util/DateUtil';
import type { Mapplayinfo } from '../BossData';
import '../../game/features';
import { BossAnDianPop } from './BossAnDianPop';
import { MapBossList } from './MapBossList';
import { BOSS_TABS, bossesOf, tabOf } from './mapBossRules';
import { choose, PersonalBossPop } from './PersonalBossPop';

const HOLDS = 1;
const FAILS = 2;
const conditions = {
  [HOLDS]: { conditionType: 1, conditionParam: 0 },
  [FAILS]: { conditionType: 1, conditionParam: 999, txt: '需要999级' },
};
const instance = (id: number, more: object = {}) => ({
  id,
  duplicateType: 43,
  mapId: id,
  recommand: 100,
  tips: `<font color="#FFF0C4">首领</font>${id}`,
  ...more,
});
const play = (id: number, more: object = {}) => ({ id, name: `首领${id}`, mapType: 35, ...more });
const plays = [
  play(1, { condition: FAILS }),
  play(2, { toLast: HOLDS }),
  play(3),
  play(4, { toLast: FAILS }),
  play(5, { type: 2 }),
  play(6),
];

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({
    conditions,
    getMonsterConfig: (id: number) => ({ id, name: `首领${id}` }),
    duplicate: Object.fromEntries(
      [instance(1), instance(2), instance(3, { condition: FAILS }), instance(4, { condition: FAILS })].map(row => [row.id, row]),
    ),
    mapPlay: Object.fromEntries(plays.map(row => [row.id, row])),
  });
});
afterEach(() => world.close());

const keep = (...ids: number[]): void => {
  gd.boss.arpgBossListDic[35] = ids.map(id => ({ mapcfg: plays[id - 1], surplusNum: 1, dieState: 0 }) as unknown as Mapplayinfo);
};

it.each([
  ['the one that the player came for', { selPersonBossDupId: 3 }, 0, 2],
  ['the highest one that he is strong enough for', {}, 100, 1],
  ['the one before the first that he has not beaten', { fistKillArr: [0, 1, 2, 3] }, 0, 1],
  ['the last one once all are beaten', { fistKillArr: [0, 1, 2, 3, 4] }, 0, 3],
])('opens with %s', (_, state, strength, at) => {
  Object.assign(gd.boss, state);
  gd.player.tuiJianValue = strength;
  const rows = [instance(1), instance(2), instance(3, { condition: FAILS }), instance(4, { condition: FAILS })];
  expect(choose(rows, 0)).toBe(at);
  gd.player.settingDic2['3023-1'] = { state: true } as never;
  expect(choose(rows, 3)).toBe(0);
});

it('stands on the boss of a prompt, also when the page was open already', () => {
  requests(DuplicateModel.ins(), 'send42');
  gd.boss.selPersonBossDupId = 3;
  const first = world.open(PersonalBossPop).list_boss.selectedIndex;
  gd.boss.selPersonBossDupId = 2; // the prompt says it before the open page makes room for the next one
  world.uim.hide(5000);
  expect([first, world.open(PersonalBossPop).list_boss.selectedIndex]).toEqual([2, 1]);
});

it('reads the title of an instance as rich text', () => {
  requests(DuplicateModel.ins(), 'send42');
  const [row] = world.open(PersonalBossPop).list_boss.cells as unknown as { txt_name: { text: string } }[];
  expect(row!.txt_name.text).toBe('首领1');
});

it('leaves the choice to the player, whatever the zone tells meanwhile', () => {
  requests(DuplicateModel.ins(), 'send42');
  gd.player.tuiJianValue = 100;
  const page = world.open(PersonalBossPop);
  const first = page.list_boss.selectedIndex;
  world.tap(page.list_boss.cells[0]!);
  gd.boss.updateDuplicateCount({ duplicateId: 1, count: 1 });
  expect([first, page.list_boss.selectedIndex]).toEqual([1, 0]);
});

it('asks before a fight that is too hard, and waits for a boss that has not come back', () => {
  const sent = requests(DuplicateModel.ins(), 'send2', 'send42', 'send73');
  const page = world.open(PersonalBossPop);
  const press = (): void => world.tap(page.btn_tz);
  gd.serv.servertime = 1e9;
  gd.boss.dupTimeData = { 1: 1e6 + 999 };
  press();
  gd.boss.dupTimeData = {};
  press();
  gd.player.tuiJianValue = 80;
  press();
  expect([sent, world.notices.length, world.questions.length]).toEqual([[['send42'], ['send2', 1]], 1, 1]);
});

it('lists pinned bosses first, then open, outgrown and closed ones', () => {
  keep(1, 2, 3, 4, 5, 6);
  const listed = (tab: number): number[] => bossesOf(BOSS_TABS[tab]!).map(({ mapcfg }) => mapcfg.id);
  const plain = listed(1);
  gd.xuanShang.setshoulingtop({ sortTypeList: [], mapPlaySortTypeList: [1, 99, 5, 6] });
  expect([plain, listed(1), listed(5)]).toEqual([[3, 4, 6, 2, 1], [1, 6, 3, 4, 2], [5]]);
});

it('leads a player who was sent here to his boss, and lets him in while it still pays', () => {
  const sent = requests(PlayModel.ins(), 'send3', 'send9');
  Object.assign(gd.union, { renownList: {} });
  const window = world.open(BossAnDianPop, new UIData(null, 10, 1, 6));
  keep(2, 3, 6);
  letTell(gd.boss, 'bosses', 35);
  world.pass();
  const list = window.group_page.children[0] as MapBossList;
  expect(list).toBeInstanceOf(MapBossList);
  world.tap(list.btn_tz);
  gd.boss.arpgBossListDic[35]!.at(-1)!.surplusNum = 0;
  world.tap(list.btn_tz);
  expect([sent, world.notices]).toEqual([
    [
      ['send9', 35],
      ['send3', 6],
    ],
    [['err', '奖励次数不足无法进入']],
  ]);
});

it('asks for the attempt that has come back', () => {
  const sent = requests(PlayModel.ins(), 'send9');
  Object.assign(gd.union, { renownList: {} });
  keep(2, 3);
  gd.boss.countDown(gd.boss.arpgMapTimeDic, 35, DateUtil.serverNow() / 1000 + 3);
  world.open(BossAnDianPop, new UIData(null, 10, 1));
  const asked = [0, 5000].map(wait => {
    world.pass(wait);
    world.second();
    return sent.length;
  });
  expect(asked).toEqual([1, 2]);
});

it('shows nobody on a tab whose bosses are not listed, and knows the tab of each boss', () => {
  requests(PlayModel.ins(), 'send9');
  Object.assign(gd.union, { renownList: {} });
  keep(2, 3, 6);
  const window = world.open(BossAnDianPop, new UIData(null, 10, 1));
  const list = window.group_page.children[0] as MapBossList;
  const seen = [list.btn_tz.visible];
  world.tap(window.btn_world);
  seen.push(list.btn_tz.visible, list.txt_num.visible, list.model_grp.visible);
  expect([seen, [2, 5].map(tabOf)]).toEqual([
    [true, false, false, false],
    [1, 5],
  ]);
});

it('leads to a boss only where the window opened, and not on each return to its tab', () => {
  requests(PlayModel.ins(), 'send9');
  Object.assign(gd.union, { renownList: {} });
  keep(2, 3, 6);
  const window = world.open(BossAnDianPop, new UIData(null, 10, 1, 6));
  const list = window.group_page.children[0] as MapBossList;
  const chosen = [list.list_boss.selectedIndex];
  world.tap(window.btn_world);
  world.tap(window.btn_local);
  chosen.push(list.list_boss.selectedIndex);
  expect(chosen).toEqual([1, 0]);
});

it('keeps the boss that the player has chosen while the one that he was sent to is not listed', () => {
  requests(PlayModel.ins(), 'send9');
  Object.assign(gd.union, { renownList: {} });
  const window = world.open(BossAnDianPop, new UIData(null, 10, 1, 99));
  const list = window.group_page.children[0] as MapBossList;
  const tell = (): void => {
    keep(2, 3, 6);
    letTell(gd.boss, 'bosses', 35);
    world.pass();
  };
  tell();
  world.tap(list.list_boss.cells[1]!);
  tell();
  expect(list.list_boss.selectedIndex).toBe(1);
});

it('asks once when bosses are back that fall together while they are listed', () => {
  const sent = requests(PlayModel.ins(), 'send9');
  Object.assign(gd.union, { renownList: {} });
  keep(2, 3);
  gd.boss.arpgBossInfoDic = Object.fromEntries(gd.boss.arpgBossListDic[35]!.map(boss => [boss.mapcfg.id, boss]));
  world.open(BossAnDianPop, new UIData(null, 10, 1));
  for (const map of [2, 3, 99]) fromZone(73019, map);
  world.pass();
  expect(sent).toEqual([
    ['send9', 35],
    ['send9', 35],
  ]);
});
