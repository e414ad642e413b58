import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { lists, texts } from '../config/setting';
import { cm, gd } from '../core/live';
import { UIData } from '../core/UIData';
import { requests } from '../data/testGame';
import { clock } from '../engine/clock';
import type { Group } from '../engine/Group';
import type { List } from '../engine/List';
import { Scroller } from '../engine/Scroller';
import { XuanshangModel } from '../net/modules/XuanshangModel';
import '../map';
import '../ui';
import { testWindows } from '../ui/testWindows';
import type { UIBase } from '../ui/UIBase';
import { BossCrossZhizunPop } from './challenges/BossCrossZhizunPop';
import { BossMiJingPop, rechargeText } from './challenges/BossMiJingPop';
import { BossZhizunPop } from './challenges/BossZhizunPop';
import { sinceDay } from './crossServer/VOTBPop';
import { priceOf } from './crossServer/worldBossRules';
import { FengMoMiJing } from './dragonSleep/FengMoMiJing';
import { groupsOf, lastReachable, ShenJianMijing } from './dragonSleep/ShenJianMijing';
import '../game/features';
import { instancesOf } from './hints/instances';
import { ShenMoTime } from './prompts/ShenMoTime';

const HOLDS = 1;
const FAILS = 2;
const conditions = { [HOLDS]: { conditionType: 1, conditionParam: 0 }, [FAILS]: { conditionType: 1, conditionParam: 999 } };
const NOW = 1_000_000;
const level = (type: number, more: object = {}) => ({
  type,
  type1: 14,
  type2: type % 2,
  typeName: `${type}`,
  showid: type,
  mapid: 100 + type,
  deliver: type,
  ...more,
});

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({
    conditions,
    getMonsterConfig: (id: number) => ({ id, name: `首领${id}`, reliveDelay: '1800000#7|600000#30' }),
    bossTiaoZhan: { 1: level(1, { toLast: HOLDS }), 2: level(2), 3: level(3), 4: level(4), 5: level(5) },
    map: { 101: {}, 102: {}, 103: {}, 104: { condition: FAILS }, 105: {} },
    deliver: { 1: {}, 2: { condition: FAILS } },
    duplicate: {
      1: { id: 1, duplicateType: 74, groupId: 9 },
      2: { id: 2, duplicateType: 74, groupId: 8 },
      3: { id: 3, duplicateType: 74, groupId: 9, showCondition: FAILS },
    },
    global: { 220012: { value: '6#20&30#50' }, 370003: { value: 9 } },
  });
  gd.serv.servertime = NOW * 1000 - clock.now;
});
afterEach(() => world.close());

it('opens the secret realm on the deepest level that can be entered, without the pinned ones', () => {
  const sent = requests(XuanshangModel.ins(), 'send3');
  gd.xuanShang.shoulingtopdic = { 5: true };
  const times = [7, 8, 31].map(day => {
    gd.serv.openDay = day;
    const page = world.open(BossMiJingPop);
    return [(page.list_boss.data.items as { type: number }[]).map(({ type }) => type), page.txt_time.text];
  });
  const order = [2, 3, 4, 1];
  expect(times).toEqual(['30', '10', '0'].map(minutes => [order, `复活时间：${minutes}分钟`]));
  expect(sent[0]).toEqual(['send3', 1]);
});

it.each([
  ['keep the guide for those of the own server', BossCrossZhizunPop, 2],
  ['of the own server take it', BossZhizunPop, 0],
])('the greatest bosses %s', (_, Page, left) => {
  requests(XuanshangModel.ins(), 'send3', 'send6');
  gd.player.bossGuideType = 2;
  world.open(Page as typeof BossZhizunPop);
  expect(gd.player.bossGuideType).toBe(left);
});

it('names the next step of the recharge above the one that is reached', () => {
  expect([rechargeText(0), rechargeText(6), rechargeText(30)].map(text => text.replace(/<[^>]*>/g, ''))).toEqual([
    '今日再充值0/6元可增加20降妖值',
    '今日再充值6/30元可增加50降妖值',
    '今日额外次数已达上限',
  ]);
});

it('takes the realms of the dragon by their groups, and the instances by their kind', () => {
  const groups = groupsOf(14);
  expect(groups.map(group => group.map(({ type }) => type))).toEqual([
    [2, 4],
    [1, 3, 5],
  ]);
  expect(lastReachable(groups)).toBe(1);
  expect([instancesOf(1), instancesOf(0)].map(rows => rows.map(({ id }) => id))).toEqual([[1], [2]]);
});

it('asks more for each attempt at the boss of all servers', () => {
  const steps = '2#100&5#300';
  expect([5, 4, 3, 0].map(left => priceOf(steps, left))).toEqual([
    { price: 100, bought: 0, most: 5 },
    { price: 100, bought: 1, most: 5 },
    { price: 300, bought: 2, most: 5 },
    { price: 300, bought: 5, most: 5 },
  ]);
});

it('takes the part of a setting that began last', () => {
  gd.serv.openDay = 9;
  const { read } = lists(';', texts('='));
  expect([sinceDay(read('0=a;8=b;10=c')), sinceDay(read('10=c'))]).toEqual(['b', undefined]);
});

it('counts down to the war, and leaves once it has begun', () => {
  Object.assign(gd.arpgInst, { shenmostate: 2, shenmosytime: NOW + 272 });
  const counter = world.open(ShenMoTime);
  const texts = [counter.txt_count.text];
  for (let seconds = 0; seconds < 2; seconds++) {
    world.pass(1000);
    texts.push(counter.txt_count.text);
  }
  expect([texts, counter.txt_state.text]).toEqual([['2', '1', ''], '战斗开始！']);
});

it.each([
  ['groups of a realm', ShenJianMijing, 'list_groups'],
  ['sealed realms', FengMoMiJing, 'list_realms'],
])('lists %s anew when the zone tells of them, and keeps the one that the player chooses', (_what, Page, name) => {
  requests(XuanshangModel.ins(), 'send6');
  const realm = (id: number, condition: number) => ({ id, duplicateType: 78, condition, showCondition: condition });
  Object.assign(cm, { duplicate: { 1: realm(1, HOLDS), 2: realm(2, FAILS) }, deliver: { 1: {}, 2: {} } });
  for (const id of [2, 4]) cm.bossTiaoZhan[id]!.condition = FAILS;
  const page = world.open<UIBase>(Page, new UIData(null, 14));
  const list = (page as unknown as Record<string, List>)[name]!;
  const before = list.data.length;
  gd.player.level = 999;
  gd.xuanShang.setAllCsNumData([]);
  expect([before, list.data.length, list.selectedIndex]).toEqual([1, 2, 1]);
  world.pass();
  world.tap(list.cells[0]!);
  gd.xuanShang.setAllCsNumData([]);
  expect(list.selectedIndex).toBe(0);
});

it('keeps the chosen group of a realm while the player can reach none', () => {
  requests(XuanshangModel.ins(), 'send6');
  Object.assign(cm, { deliver: { 1: { condition: FAILS }, 2: { condition: FAILS } } });
  const page = world.open(ShenJianMijing, new UIData(null, 14));
  world.tap(page.list_groups.cells[1]!);
  gd.xuanShang.setAllCsNumData([]);
  expect(page.list_groups.selectedIndex).toBe(1);
});

it('keeps the map that fits the player at the top of the ways until he looks at another group', () => {
  requests(XuanshangModel.ins(), 'send3', 'send6');
  const maps = [101, 102, 103, 104, 105, 106, 107, 108];
  const row = (type: number, type2: number) => ({
    type,
    type1: 7,
    type2,
    showid: type,
    mapid: `${maps.join('#')}|109`,
    deliver: `${maps.join('#')}|109`,
  });
  Object.assign(cm, {
    bossTiaoZhan: { 71: row(71, 1), 72: row(72, 2) },
    deliver: Object.fromEntries([...maps, 109].map(id => [id, { showName: `${id}` }])),
    conditions: { ...conditions, 1200017: conditions[FAILS] },
    global: { 37101: { value: '1#甲&2#乙' }, 37102: { value: `1#${HOLDS}&2#${HOLDS}` } },
  });
  const page = world.open(BossZhizunPop);
  const scroller = () => (page.ways.children[0] as Group).children.find(part => part instanceof Scroller)!;
  page.ways.scrollTo(104);
  const led = scroller().scrollV;
  gd.xuanShang.setMapMonsterNumber([]);
  const afterAnswer = scroller().scrollV;
  world.tap(page.list_btns.cells[1]!);
  world.pass();
  expect([led > 0, afterAnswer === led, scroller().scrollV]).toEqual([true, true, 0]);
});

it('keeps the boss chosen that the player pins in place of another one', () => {
  const supreme = (type: number) => [type, level(type, { type1: 7, type2: 1, sort: type })];
  Object.assign(cm, {
    bossTiaoZhan: Object.fromEntries([1, 2, 3].map(supreme)),
    conditions: { ...conditions, 1200017: conditions[FAILS] },
  });
  requests(XuanshangModel.ins(), 'send3', 'send6');
  let pinned = [1];
  const tell = () => gd.xuanShang.setshoulingtop({ sortTypeList: pinned, mapPlaySortTypeList: [] });
  const asked = vi.spyOn(XuanshangModel.ins(), 'send8').mockImplementation((_, boss, on) => {
    pinned = [...pinned.filter(one => one !== boss), ...(on ? [Number(boss)] : [])];
    tell();
  });
  tell();
  const page = world.open(BossZhizunPop);
  world.tap(page.level_list.cells[2]!);
  world.pass(500);
  const chosen = page.level_list.selectedItem!.type;
  world.tap(page.cbox);
  asked.mockRestore();
  expect([chosen, pinned, page.level_list.selectedItem!.type]).toEqual([3, [3], 3]);
});
