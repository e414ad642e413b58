import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { FabaoModel } from '../../net/modules/FabaoModel';
import { FaqiModel } from '../../net/modules/FaqiModel';
import { testWindows } from '../../ui/testWindows';
import { Html } from '../../util/Html';
import '../../ui/hints/hintWorld';
import '../../game/features';
import { FaqiPop, FaqiPop_fq } from './artefactPages';
import { FaBaoPanel } from './FaBaoPanel';
import { suitText } from './suitText';

const ITEM = 7;
const levels = (group: number, type: number, count: number, more = {}) =>
  Array.from({ length: count }, (_, lv) => ({ group, groupname: '凡', type, name: `宝${type}`, lv, cost: `${ITEM}#1`, ...more }));
const CLOSED = 9;
const tables = {
  conditions: { [CLOSED]: { conditionType: 1, conditionParam: 999 } },
  item: { [ITEM]: { 0: ITEM, 2: '绑定灵石' } },
  faBao_new: {
    1: { 11: levels(1, 11, 13), 12: levels(1, 12, 3), 13: levels(1, 13, 2, { condition: CLOSED }) },
    2: { 21: levels(2, 21, 2, { groupcondition: CLOSED }) },
  },
  newfbsuit: { 1: { 2: { 1: { buffdesc: '<font color="#FFFFFF">甲</font>' }, 5: { buffdesc: '乙' } } } },
  faqi: { 1: { 0: { item1: `${ITEM}#2`, item2: '20#1', probability1: 3000, probability2: 500, upProbability: 5000 }, 1: {} } },
};

let game: ReturnType<typeof testWindows>;
let held = 0;
const sent: unknown[] = [];
beforeEach(() => {
  game = testWindows(tables);
  held = 5;
  sent.length = 0;
  Object.assign(gd.bag, { getCount: (id: number) => (id === ITEM ? held : 0) });
  vi.spyOn(FabaoModel.ins(), 'send3').mockImplementation(type => void sent.push(type));
  vi.spyOn(FaqiModel.ins(), 'send2').mockImplementation((way, type) => void sent.push([way, type]));
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('lists the treasures that are open, and keeps the tab of a closed group shut', () => {
  const page = game.open(FaBaoPanel);
  gd.fabao.updateFabaoData([{ type: 11, exp: 0, lv: 11 }]);
  game.pass();
  expect(page.list_items.data.length).toBe(2);
  expect([page.btn_up.label, page.list_stars.data.length]).toEqual(['提升', 10]);
  game.tap(page.list_items.cells[1]!);
  expect([page.btn_up.label, gd.fabao.fabaoData[21]]).toEqual(['激活', { type: 21, exp: 0, lv: 0 }]);
  game.tap(page.list_groups.cells[1]!);
  expect(page.list_items.data.length).toBe(2);
  gd.fabao.updateFabaoData([{ type: 12, exp: 0, lv: 2 }]);
  expect(page.btn_up.visible).toBe(false);
});

it('raises a treasure faster and faster while its button is held, until the price is missing', () => {
  gd.fabao.updateFabaoData([]);
  const page = game.open(FaBaoPanel);
  const { x, y } = page.btn_up.localToGlobal(10, 10);
  game.stage.touches.begin(1, x, y);
  const sums = [400, 50, 340, 260].map(ms => {
    game.pass(ms);
    return sent.length;
  });
  held = 0;
  game.pass(1000);
  game.stage.touches.end(1, x, y);
  expect([sums, sent.length, game.notices.at(-1)]).toEqual([[0, 1, 2, 3], 3, ['err', '消耗不足']]);
});

it('tells the highest level that enough treasures of a group have reached', () => {
  const words = (...reached: [type: number, lv: number][]) => {
    gd.fabao.updateFabaoData(reached.map(([type, lv]) => ({ type, exp: 0, lv })));
    return suitText(1).replace(/<\/?font[^>]*>/g, '');
  };
  expect(words([11, 7], [12, 6])).toBe('(2/2)件至臻法宝达到Lv.5\n乙\n');
  expect(words([11, 7], [12, 2])).toBe('(2/2)件至臻法宝达到Lv.1\n甲\n');
  expect(words([11, 7])).toBe('(1/2)件至臻法宝达到Lv.1\n甲\n');
  expect(Html.toEle(suitText(1)).find(({ text }) => text === '甲')?.color).toBe(0x9a9da0);
});

it('makes an artefact likelier to rise with each failure, up to a limit', () => {
  gd.faqi.updateFaqiData({ faqiBean: { type: 1, level: 3, failCount: 0 }, result: true });
  expect(gd.faqi.faqiData).toEqual([]);
  gd.faqi.setFaqiData([{ type: 2, level: 1, failCount: 0 }]);
  const page = game.open(FaqiPop_fq, new UIData(null, 1));
  const chances = [0, 3, 9].map(failCount => {
    gd.faqi.updateFaqiData({ faqiBean: { type: 1, level: 0, failCount }, result: false });
    return page.lab_rate.text;
  });
  expect([chances, page.txt_cost1.text]).toEqual([['进30%', '进45%', '进50%'], '灵石：2']);
  game.tap(page.btn_up1);
  game.tap(page.btn_up2);
  expect([sent, game.notices.at(-1)]).toEqual([[[1, 1]], ['err', '材料不足']]);
  gd.faqi.updateFaqiData({ faqiBean: { type: 1, level: 1, failCount: 0 }, result: true });
  expect([page.grp_up.visible, page.btn_full.visible]).toEqual([false, true]);
});

it('shows each artefact on its own tab', () => {
  gd.faqi.setFaqiData([{ type: 2, level: 3, failCount: 0 }]);
  const { page } = game.open(FaqiPop, new UIData(null, 1)) as unknown as { page: FaqiPop_fq };
  expect(page.txt_title.text).toBe('袈3阶');
});
