import { afterEach, beforeEach, expect, it } from 'vitest';
import { fromZone } from '../../control/fromZone';
import { constellationTips } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { PlayModel } from '../../net/modules/PlayModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import '../../map';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import '../../game/features';
import { H5XingDouAlert } from '../owners/H5XingDouAlert';
import { assistantLink } from '../parts/assistant';
import { BossShendianPop } from '../temple/BossShendianPop';
import { DuJieBossPanel } from './DuJieBossPop';
import { FeiJianBossPanel, needsText } from './FeiJianBossPanel';
import type { Floor } from './rules';
import { WuJiangHaiYuPanel, XdslBossPop } from './strips';
import { WarlordsWarPanel } from './WarlordsWarPanel';

const HOLDS = 1;
const FAILS = 2;
const conditions = {
  [HOLDS]: { conditionType: 1, conditionParam: 0 },
  [FAILS]: { conditionType: 1, conditionParam: 999, txt: '需要999级' },
  3: { conditionType: 338, conditionParam: '1#1', txt: '拼图' },
  4: { conditionType: 245, conditionParam: '15#0#9', txt: '剑意' },
  5: { conditionType: 67, conditionParam: 99_999_999, txt: '23:59' },
};
const NOW = 1_000_000;
const row = (id: number, groupId: number, param: number, condition = HOLDS) => ({
  id,
  groupId,
  param,
  condition,
  name: '',
  map: 100 + param,
  monsterId: id,
  deliver1: 5,
  param1: '3#50',
});
const floors = (first: number, groupId: number) => [1, 2, 3].map(param => row(first + param, groupId, param, param === 3 ? FAILS : HOLDS));

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({
    conditions,
    getMonsterConfig: (id: number) => ({ id, name: `首领${id}` }),
    xingdou: Object.fromEntries(
      [
        ...floors(10, 9),
        ...floors(20, 61),
        ...floors(30, 46),
        ...floors(40, 11),
        row(49, 11, 2),
        ...[6, 7, 8, 9].map(param => row(44 + param, 48, param, param > 7 ? FAILS : HOLDS)),
      ].map(one => [one.id, one]),
    ),
    mapPlay: { 41: { id: 41, name: '金', mapType: 41, param: 10, monsterId: '1#2', param1: '3#50', attribute: '4#9', condition: HOLDS } },
  });
  gd.serv.servertime = NOW * 1000 - clock.now;
});
afterEach(() => world.close());

const count = (groupId: number, more: object = {}) => ({
  groupId,
  count: 1,
  buyCount: 1,
  isActive: 0,
  add2Time: 0,
  countLimit: 5,
  ...more,
});

it.each([
  ['the sea', WuJiangHaiYuPanel, 1, 2],
  ['the trial between servers', XdslBossPop, 0, 0],
  ['the ascension', DuJieBossPanel, 1, 1],
])('opens %s on its own floor, and shows a closed one only where it may', (_, Page, first, afterwards) => {
  requests(WorldGardenModel.ins(), 'send2', 'send8', 'send10');
  const page = world.open(Page as typeof XdslBossPop);
  const { list_Btn } = page;
  const opened = list_Btn.selectedIndex;
  expect((list_Btn.data.items as Floor[]).map(({ open }) => open)).toEqual([true, true, false]);
  world.tap(list_Btn.cells[2]!);
  expect([opened, list_Btn.selectedIndex]).toEqual([first, afterwards]);
});

it('shows the tick of a reminder once the zone has answered, and takes it away with the next tap', () => {
  requests(WorldGardenModel.ins(), 'send2', 'send10');
  const sent = requests(PlayModel.ins(), 'send32');
  const { btn_select: box } = world.open(DuJieBossPanel);
  const answer = (state: number): boolean => {
    world.tap(box);
    const before = box.selected;
    gd.setting.updateChuangShiRemind([{ monsterId: 32, state }] as never);
    return !before === (state === 1) && box.selected === (state === 1);
  };
  expect([answer(1), answer(0), sent]).toEqual([
    true,
    true,
    [
      ['send32', 32, 1],
      ['send32', 32, 0],
    ],
  ]);
});

it('names a boss by its monster where its row is left without a name', () => {
  requests(WorldGardenModel.ins(), 'send2', 'send8');
  const [first] = world.open(XdslBossPop).list_boss.cells as unknown as { txt_name: { text: string } }[];
  expect(first!.txt_name.text).toBe('首领11');
});

it('sells attempts up to their limit', () => {
  requests(WorldGardenModel.ins(), 'send2', 'send8');
  const page = world.open(XdslBossPop);
  const offer = (buyCount: number): unknown[] => {
    gd.boss.updateWorldGardenBossNum([count(9, { buyCount })]);
    world.tap(page.btn_add);
    return world.questions.splice(0).map(([, id, , args]) => [id, args]);
  };
  expect([offer(1), offer(3), world.notices]).toEqual([[[236, [50, 2]]], [], [['err', '购买次数已用完']]]);
  fromZone(162009, count(9, { count: 4 }));
  expect(page.lab_leftTimes.text).toContain('：4/');
});

it('asks for an attempt of the sea that is due', () => {
  const sent = requests(WorldGardenModel.ins(), 'send2', 'send8');
  gd.boss.worldGardenBossNum = [count(9, { add2Time: NOW + 60 })];
  const page = world.open(WuJiangHaiYuPanel);
  expect([page.lab_leftTimes.text, page.lab_next.text]).toEqual(['剩余归属次数：1/5', '00:01:00后恢复1次']);
  sent.length = 0;
  gd.boss.updateWorldGardenBossNum([count(9, { add2Time: NOW - 1 })]);
  expect(sent).toEqual([]); // the answer to a question must not ask the next one
  world.second();
  expect([sent, page.lab_next.text]).toEqual([[['send8', 9]], '']);
});

it('sweeps the maps of the sea as long as the player has the right to, and says so on the button', () => {
  const sent = requests(WorldGardenModel.ins(), 'send2', 'send8', 'send13');
  const page = world.open(WuJiangHaiYuPanel);
  const words = [0, 1, 0].map(right => {
    gd.player.attribute[1049] = right;
    world.second();
    return page.btn_go.label;
  });
  expect(words).toEqual(['前往挑战', '一键扫荡', '前往挑战']);
  gd.player.attribute[1049] = 1;
  world.tap(page.btn_go);
  expect(sent.at(-1)).toEqual(['send13', 102]);
});

it.each([
  [{}, true],
  [{ WXGS: true }, true],
  [{ WXGS: true, isIOS: true }, false],
])('offers the assistant who brings more attempts with the settings %j: %s', (settings, offered) => {
  const before = { WXGS: js_gameVars.WXGS, isIOS: js_gameVars.isIOS };
  Object.assign(js_gameVars, settings);
  const link = assistantLink({ activity: 1, row: 1, button: 1 });
  Object.assign(js_gameVars, before);
  expect(link.length > 0).toBe(offered);
});

it('tells what a map of the temple asks for, and refuses a visit that no longer pays', () => {
  requests(PlayModel.ins(), 'send9');
  const page = world.open(BossShendianPop, new UIData());
  world.tap(page.btn_go);
  expect([page.lab_tips.text, page.lab_leftTimes.text, world.notices]).toEqual(['：0/9', '今日剩余奖励次数：0/0', [['err', '次数不足']]]);
});

it('lists no beasts while all fields are closed', () => {
  requests(WorldGardenModel.ins(), 'send2', 'send10');
  requests(PlayModel.ins(), 'send36');
  for (const id of [41, 42, 43, 49]) Object.assign(cm.xingdou[id]!, { condition: FAILS });
  gd.kuafu.iskuafu = true;
  const page = world.open(WarlordsWarPanel);
  expect([page.list_Btn.selectedIndex, page.list_boss.data.length, page.btn_go.visible]).toEqual([0, 0, false]);
});

it('opens the battlefield only between servers, at a beast that lives', () => {
  const sent = requests(WorldGardenModel.ins(), 'send2', 'send10', 'send14');
  requests(PlayModel.ins(), 'send36');
  const closed = world.open(WarlordsWarPanel);
  const before = [closed.txt_closed.visible, sent.length];
  gd.kuafu.iskuafu = true;
  const beast = (configId: number, wait: number) => ({
    configId,
    mapId: 102,
    hp: Long.Zero,
    maxHp: Long.Zero,
    reliveTime: Long.createLongFromNumber(wait && (NOW + wait) * 1000),
  });
  gd.boss.setWorldGardenBossInfo([beast(42, 60), beast(49, 0)]);
  const page = world.open(WarlordsWarPanel, null, 5001);
  world.tap(page.list_Btn.cells[2]!);
  expect([before, page.list_Btn.selectedIndex, page.list_boss.selectedIndex]).toEqual([[true, 0], 1, 1]);
  expect(world.notices).toHaveLength(1);
  page.grp_sweep.visible = true;
  world.tap(page.list_Btn.cells[0]!);
  expect([page.list_Btn.selectedIndex, page.grp_sweep.visible]).toEqual([0, false]); // it was to sweep the other field
});

it.each([
  ['it can be fought', 1, 1, HOLDS, true],
  ['no attempt is left', 1, 0, HOLDS, false],
  ['its map is closed', 1, 1, FAILS, false],
  ['it belongs to others', 31, 0, FAILS, true],
])('reminds of a boss of the stars: %s', (_, monsterId, left, condition, isTold) => {
  world.live({ cm: { ...cm, map: { 101: { condition } }, xingdou: { 1: row(1, 10, 1), 31: row(31, 46, 1) } } as never });
  gd.boss.worldGardenBossNum = [count(10, { count: left })];
  expect(gd.arpgInst.checkMonsterRemind({ monsterId, mapId: 101 } as never)).toBe(isTold);
});

it('tells what the next floor of the sword realm asks for, and refuses those behind it', () => {
  requests(WorldGardenModel.ins(), 'send10');
  const page = world.open(FeiJianBossPanel);
  for (const at of [2, 3, 0]) world.tap(page.list_floors.cells[at]!);
  expect(world.notices.map(([, text]) => String(text).replace(/<[^>]*>/g, ''))).toEqual(['需要999级', '请先解锁上一层']);
  expect(page.list_floors.selectedIndex).toBe(0);
});

it('shows a boss of the sword realm as fallen once the zone has told', () => {
  requests(WorldGardenModel.ins(), 'send10');
  const page = world.open(FeiJianBossPanel);
  const state = () => (page.list_boss.cells[0] as unknown as { txt_state: { text: string } }).txt_state.text;
  const before = state();
  const reliveTime = Long.createLongFromNumber((NOW + 60) * 1000);
  gd.boss.setWorldGardenBossInfo([{ configId: 51, mapId: 107, hp: Long.Zero, maxHp: Long.Zero, reliveTime }]);
  expect([before, state(), page.lab_leftTimes.text]).toEqual(['已刷新', '00:01:00', '剩余归属次数：0']);
  clock.cancel(gd.boss.timerId);
});

it.each([
  ['puzzles and growth, each for itself', '3&4&1', '拼图\n剑意'],
  ['a time that has not come, and nothing else', '3&5', '23:59'],
])('lists %s', (_, condition, expected) => {
  Object.assign(gd.fashen, { typeList: {} });
  expect(needsText(condition).replace(/<[^>]*>/g, '')).toBe(expected);
});

it('leads from one boss of the map to the next in one window, until another map comes', () => {
  world.open(H5XingDouAlert, null, constellationTips.type);
  const isOpen = () => !!constellationTips.window;
  world.uim.showWay();
  const onTheWay = isOpen();
  world.uim.hideArpgEnterUI();
  expect([onTheWay, isOpen()]).toEqual([true, false]);
});
