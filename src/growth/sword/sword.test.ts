import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { heard, requests } from '../../data/testGame';
import { PintuModel } from '../../net/modules/PintuModel';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { FeiJianPinTuPanel } from './FeiJianPinTuPanel';
import { suitText } from './suitText';

const ITEM = 7;
const levels = (count: number, more = {}) =>
  Object.fromEntries(
    Array.from({ length: count }, (_, i) => [
      i + 1,
      { typename: '锋', groupname: '惊鸿', showtype: 1, attribute: `1#${i + 1}`, cost: `${ITEM}#${i + 1}`, ...more },
    ]),
  );
const six = (row: object) => Object.fromEntries([1, 2, 3, 4, 5, 6].map(piece => [piece, row]));
const counted = (txt2: string) => ({ showtype: 1, txt2, txt3: `${txt2}效`, buff: 1 });
const tables = {
  feijian: { 1: { level: 1 }, 2: { level: 2 }, 3: { level: 3 } },
  item: { [ITEM]: {} },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
  buff: { 1: { tipstxt: '<font color="#62E06A">气</font>' } },
  pintu: { 1: six(levels(3)), 2: six(levels(3, { showtype: 2 })), 3: { 1: levels(1) }, 4: six({ 0: { showtype: 1 }, ...levels(1) }) },
  pintusuit: {
    1: { 6: { 1: counted('一'), 2: counted('二') } },
    2: { 6: { 1: { showtype: 2, lv: 1, txt1: '优', txt3: '优效' }, 2: { lv: 2, txt2: '完', buff: 1 } } },
  },
};
let game: ReturnType<typeof testWindows>;
beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.bag, { getCount: () => 2 });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

const reach = (group: number, ...reached: number[]) => gd.pintu.setInfo(reached.map((lv, i) => ({ group, type: i + 1, lv })));

it.each([
  ['no piece', 1, [], '(0/6)一 一效 气'],
  ['five pieces at the second level', 1, [2, 2, 2, 2, 2, 1], '(6/6)一 一效 气 (5/6)二 二效 气'],
  ['the last tier', 1, [2, 2, 3, 2, 2, 2], '(6/6)二 二效 气'],
  ['grades', 2, [2, 1, 1, 1, 1, 1], '(6/6)优 优效 (1/6)完 气'],
])('tells what a puzzle gives with %s', (_, group, reached, expected) => {
  reach(group as number, ...(reached as number[]));
  const plain = suitText(group as number).replace(/<[^>]*>/g, '');
  expect(plain.split('\n').join(' ')).toBe(expected);
});

it('forgets pieces that the full list leaves out, and looks only at steps that can be paid', () => {
  gd.pintu.changeInfo({ group: 1, type: 2, lv: 1 });
  gd.pintu.changeInfo({ group: 1, type: 1, lv: 2 });
  expect([1, 2].map(piece => gd.pintu.getPinTuHint(1, piece))).toEqual([false, true]);
  gd.pintu.setInfo([{ group: 1, type: 1, lv: 3 }, null]);
  expect([gd.pintu.getPinTuLv(1, 2), gd.pintu.getPinTuHint(1, 1), gd.pintu.getPinTuHintByGroup(1)]).toEqual([0, false, true]);
});

it('opens the piece that is seen under the finger', () => {
  const page = game.open(FeiJianPinTuPanel, new UIData(null, 1, 1));
  const third = page.grp_puzzle.localToGlobal(290, 0);
  const opened = (x: number, y: number): string => {
    page.grp_piece.visible = false;
    game.stage.touches.tap(third.x + x, third.y + y);
    const sent = requests(PintuModel.ins(), 'send1');
    game.tap(page.btn_up);
    return String(sent[0]);
  };
  expect([opened(50, 120), opened(120, 120)]).toEqual(['send1,1,5', 'send1,1,3']);
});

it('shows the level of a piece beside the next one, until it is complete', () => {
  const page = game.open(FeiJianPinTuPanel, new UIData(null, 1, 1));
  const seen = () => [page.txt_name.text, page.btn_up.label, page.btn_up.enabled];
  game.stage.touches.tap(page.grp_puzzle.localToGlobal(20, 20).x, page.grp_puzzle.localToGlobal(20, 20).y);
  const first = seen();
  gd.pintu.changeInfo({ group: 1, type: 1, lv: 2 });
  const second = seen();
  gd.pintu.changeInfo({ group: 1, type: 1, lv: 3 });
  expect([first, second, seen()]).toEqual([
    ['锋lv.1', '激 活', true],
    ['锋lv.2', '升 级', true],
    ['锋lv.3', '已满级', false],
  ]);
});

it('asks to activate a piece that was never raised, also where its table starts at level 0', () => {
  const page = game.open(FeiJianPinTuPanel, new UIData(null, 1, 4));
  const { x, y } = page.grp_puzzle.localToGlobal(20, 20);
  game.stage.touches.tap(x, y);
  expect([page.txt_full0.visible, page.txt_name.text, page.btn_up.label]).toEqual([true, '锋lv.1', '激 活']);
});

it('opens the wanted puzzle, whose missing pieces are still to come', () => {
  const page = game.open(FeiJianPinTuPanel, new UIData(null, 1, 3));
  const { x, y } = page.grp_puzzle.localToGlobal(470, 270);
  game.stage.touches.tap(x, y);
  expect([page.list_tabs.selectedIndex, game.notices.at(-1), page.grp_piece.visible]).toEqual([2, ['err', '敬请期待'], false]);
});

it.each([
  ['a level', 2, 2],
  ['one behind the last', 4, 3],
])('keeps the flying sword at %s', (_, feiJianId, expected) => {
  const told = heard(gd.feijian);
  gd.feijian.updateFjlpData({ feiJianId, feiJianGenreId: 5, beans: [{ goalId: 1, curCount: 2, state: 0 }, null] });
  expect([gd.feijian.liupaiLevel, gd.feijian.liupaiId, gd.feijian.beans.length, told]).toEqual([expected, 5, 1, [['sword']]]);
});
