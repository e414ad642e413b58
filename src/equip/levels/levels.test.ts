import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cm, gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { EquipGridData } from '../../data/EquipGridData';
import type { Group } from '../../engine/Group';
import type { Label } from '../../engine/Label';
import { Long } from '../../net/Long';
import { ChanshiequipModel } from '../../net/modules/ChanshiequipModel';
import { GodcastModel } from '../../net/modules/GodcastModel';
import { QianghuaModel } from '../../net/modules/QianghuaModel';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { ChanShiEquipPanel } from './ChanShiEquipPanel';
import { ForgePop_sz } from './ForgePop_sz';
import { ForgePop_zh } from './ForgePop_zh';
import { baseBonus, JinglianEquipPanel } from './JinglianEquipPanel';
import { JueXingEquipPanel } from './JueXingEquipPanel';

const [HOLDS, FAILS] = [1, 2];
const cost = '7#1';
const step = (level: number, more: object = {}) => ({ level, cost, condition: HOLDS, attribute: '1#5', ...more });
const refining = { levelMax: 2, cost: '7#1|1;8#1|2', condition: HOLDS, attribute: '1#5', attadd: '100#9' };
const cast = (type: number, sort: number, more: object = {}) => ({ 1: step(1, { type, sort, ...more }) });
const tables = {
  conditions: { [HOLDS]: { conditionType: 1, conditionParam: 0 }, [FAILS]: { conditionType: 1, conditionParam: 999, txt: '还早' } },
  item: { 7: {}, 8: {}, 11: { 2: '刀', 23: 1 }, 14: { 2: '冠', 23: 4 }, 15: { 2: '甲', 23: 5 } },
  jinglian: { 1: { id: 1, subtype: 1, name: '武器', ...refining }, 2: { id: 2, subtype: 2, name: '左戒', ...refining }, 11: { id: 11 } },
  chanshi: { 3: { 1: step(1, { subtype: 1, pos: 150 }), 2: step(2, { subtype: 1, condition: FAILS }) } },
  shenZhu: { 1: cast(1, 3), 4: cast(4, 1, { condition: FAILS }), 5: cast(5, 2), 6: cast(6, 0) },
  zhuhun: { 404: { 1: step(1, { specialTips: '一' }), 2: step(2), 3: step(3, { specialTips: '三' }) } },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
};

let game: ReturnType<typeof testWindows>;
const sent: unknown[] = [];
beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.bag, { getCount: () => 9 });
  sent.length = 0;
  for (const [index, itemId] of [
    [1, 11],
    [4, 14],
    [5, 15],
    [404, 11],
  ] as const)
    gd.player.equipInfo[index] = Object.assign(new EquipGridData(), { index, itemId, lid: new Long(index, 0) });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it.each([
  ['50#10&100#20', 10, 5],
  ['50#10&100#20', 12, 7],
  ['50#10&100#20', 25, 15],
  ['30', 3, 0],
  ['30', 10, 3],
])('adds to base attributes by %s at level %i', (attadd, level, percent) => {
  expect(baseBonus(attadd, level)).toBe(percent);
});

it('refines only what is worn, up to its last level', () => {
  vi.spyOn(QianghuaModel.ins(), 'send12').mockImplementation(slot => void sent.push(slot));
  const page = game.open(JinglianEquipPanel);
  expect(page.equipList.data.length).toBe(2);
  game.tap(page.btn_update);
  game.tap(page.equipList.cells[1]!);
  game.tap(page.btn_update);
  expect([sent, game.notices.at(-1)]).toEqual([[1], ['err', '需要穿戴左戒']]);
  game.tap(page.equipList.cells[0]!);
  gd.forge.updateJinglianData([{ index: 1, level: 2 }]);
  expect([page.btn_update.label, page.btn_update.enabled, page.lab_curlv.text]).toEqual(['已满级', false, '+2']);
  expect(page.att_cur.text).toContain('基础属性 +2%');
});

it('tells what closes an heirloom instead of asking for it', () => {
  vi.spyOn(ChanshiequipModel.ins(), 'send1').mockImplementation(group => void sent.push(group));
  const page = game.open(ChanShiEquipPanel);
  expect(page.att_cur.text).toContain('基础属性 › +1.5%');
  game.tap(page.btn_update);
  gd.player.updateChanShiData([{ group: 3, level: 1 }]);
  game.tap(page.btn_update);
  expect([sent, game.notices.length]).toEqual([[3], 1]);
});

it('casts the first worn piece that can rise, in the order of the table', () => {
  vi.spyOn(GodcastModel.ins(), 'send1').mockImplementation(slot => void sent.push(slot));
  const page = game.open(ForgePop_sz);
  expect(page.equipList.data.items.map(entry => (entry as { slot: number }).slot)).toEqual([4, 5, 1]);
  game.tap(page.btn_update);
  expect(sent).toEqual([5]);
});

it.each([
  ['the first five', 0, 12, 0],
  ['the five around the last one that was passed', 7, 12, 380],
  ['the end, when fewer follow', 10, 12, 532],
])('shows of the milestones %s', (_, level, count, place) => {
  const { zhuhun } = cm;
  const levels = Array.from({ length: count }, (_row, i) => ({ level: i + 1, type: 404, specialTips: '技' }));
  Object.assign(cm, { zhuhun: { 404: Object.fromEntries(levels.map(row => [row.level, row])) } });
  gd.forge.zhuHunData = { 404: { type: 404, level } };
  expect(game.open(JueXingEquipPanel).scro_marks.scrollH).toBeCloseTo(place);
  Object.assign(cm, { zhuhun });
});

it('tells what an awakened piece adds in percent in one colour', () => {
  const { zhuhun } = tables;
  Object.assign(tables, { zhuhun: { 404: { 1: { level: 1, percentage: '1#500' } } } });
  gd.forge.zhuHunData = { 404: { type: 404, level: 1 } };
  const cyan = { color: 0x00ffff };
  const { viewport } = game.open(JueXingEquipPanel).att_cur;
  expect(((viewport as Group).children as Label[])[1]!.runs).toEqual([{ text: '5%', ...cyan }]);
  tables.zhuhun = zhuhun;
});

it('casts souls on fixed parts from the one that the window names, and on awakening slots that are worn', () => {
  expect(game.open(ForgePop_zh, new UIData(null, 7, 4)).equipList.selectedIndex).toBe(3);
  gd.forge.zhuHunData = { 404: { type: 404, level: 1 } };
  const page = game.open(JueXingEquipPanel, new UIData(null, 11, 3), 5001);
  expect([page.equipList.data.length, page.equipList.selectedIndex]).toEqual([1, 0]);
  expect(page.list_marks.data.items.map(mark => (mark as { isReached: boolean }).isReached)).toEqual([true, false]);
});

it.each([
  ['an awakened piece', JueXingEquipPanel, [false, false, '已满级']],
  ['a fixed part', ForgePop_zh, [true, false, '已满级']],
])('the button follows the next level, whatever that adds; at the last one it depends on the page: %s', (_what, Page, atLast) => {
  const button = (level: number) => {
    gd.forge.zhuHunData = { 404: { type: 404, level } };
    const { btn_update } = game.open(Page, new UIData(null, 7, 4));
    return [btn_update.visible, btn_update.enabled, btn_update.label];
  };
  const { zhuhun } = cm;
  Object.assign(cm, { zhuhun: { 404: { 1: step(1), 2: step(2, { attribute: undefined }) } } });
  expect([button(1), button(2)]).toEqual([[true, true, '升 级'], atLast]);
  Object.assign(cm, { zhuhun });
});

it('with nothing worn only the warning is there', () => {
  gd.player.equipInfo = {};
  const page = game.open(JueXingEquipPanel);
  const { lab_empty, img_now, att_cur, item, btn_update } = page;
  expect([lab_empty, img_now, att_cur, item, btn_update].map(({ visible }) => visible)).toEqual([true, false, false, false, false]);
});
