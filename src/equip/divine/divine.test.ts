import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Item } from '../../config/item';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { letTell } from '../../data/letTell';
import { heard, requests } from '../../data/testGame';
import { Long } from '../../net/Long';
import { ShenbingModel } from '../../net/modules/ShenbingModel';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { partsOf } from './pieces';
import { SBItemReplaceAlert } from './SBItemReplaceAlert';
import { SBqiangHuaPanel } from './SBqiangHuaPanel';
import { ShenbingPanel } from './ShenbingPanel';
import { progressOf } from './strengthening';
import { suitGains, suitWeapons } from './suit';

const SLOTS = [71, 72, 73, 74, 75];
const STONE = 4_003_018;
const CLOSED = 9;
/** A piece is the item "slot + step". */
const itemOf = (slot: number, step: number): number => slot * 10 + step;
const items = Object.fromEntries(
  SLOTS.flatMap(slot =>
    [1, 2, 3].map(step => [
      itemOf(slot, step),
      {
        [Item.id]: itemOf(slot, step),
        [Item.slot]: slot,
        [Item.step]: step,
        [Item.power]: step * 10,
        [Item.attributes]: `1#${step * 100}`,
      },
    ]),
  ),
);
const weapon = (id: number, lowest: number, more = {}) => ({
  id,
  group: `兽${id}`,
  equip: SLOTS.map(slot => `${slot}#${lowest}`).join('&'),
  ...more,
});
const tables = {
  conditions: { [CLOSED]: { conditionType: 1, conditionParam: 999 } },
  item: { ...items, [STONE]: { [Item.id]: STONE } },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
  shenbing: { 1: weapon(1, 1), 2: weapon(2, 2), 3: weapon(3, 1, { conditions: CLOSED }) },
  sbtaozhang: { 1: { type: 1, attribute: '1#1005|4#5000' }, 2: { type: 2, attribute: '1#1000' }, 3: { type: 3, attribute: '1#250' } },
  global: {
    53001: { value: '1' },
    53002: { value: '1#7' },
    53003: { value: '1#2|2#5' },
    53004: { value: '10#20#40' },
    145001: { value: '角#爪#鳞#睛#心' },
    145002: { value: '灵#玄#地' },
  },
};

let game: ReturnType<typeof testWindows>;
let sent: unknown[][];
beforeEach(() => {
  game = testWindows(tables);
  sent = requests(ShenbingModel.ins(), 'send2', 'send3', 'send5', 'send6', 'send8', 'send12', 'send13');
  hold();
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

const record = (index: number, step: number, lv = 0, experienceValue = 0) => ({
  index,
  itemId: step && itemOf(index, step),
  equipId: new Long(index, step),
  fromBean: null,
  shenBingIndex: 0,
  experienceValue,
  lv,
});
function fill(index: number, isUse: boolean, steps: Record<number, number>): void {
  const fragmentList = Object.entries(steps).map(([slot, step]) => record(Number(slot), step));
  gd.shenbing.setInfo({ shenBingList: [{ index, isUse, power: Long.Zero, fragmentList }], powerHistory: Long.Zero });
}
const whole = (step: number) => Object.fromEntries(SLOTS.map(slot => [slot, step]));
function hold(...pieces: [itemId: number, count?: number][]): void {
  const entries = pieces.map(([itemId, count = 1], i) => ({ itemId, count, lid: new Long(700 + i, 0), gridIndex: i }));
  gd.bag.itemList = entries;
  gd.bag.equipList = entries.filter(({ itemId }) => itemId !== STONE);
  Object.assign(gd.bag, { getCount: (id: number) => entries.find(({ itemId }) => itemId === id)?.count ?? 0 });
}

it('deploys whole weapons while there is room, and looks for better pieces only where they can go', () => {
  const asked = () => [1, 2, 3].map(id => [gd.shenbing.checkChuzhanHint(id), gd.shenbing.checkSBWear(id)]);
  fill(1, false, whole(1));
  hold([itemOf(73, 2)]);
  expect(asked()).toEqual([
    [true, true],
    [false, true],
    [false, false],
  ]);
  expect([gd.shenbing.checkSBWear(1, 73), gd.shenbing.checkSBWear(1, 74)]).toEqual([true, false]);
  gd.shenbing.sbLimitFunc(1);
  fill(2, true, { 71: 2 });
  expect(asked()).toEqual([
    [false, false],
    [false, true],
    [false, false],
  ]);
  hold([STONE]);
  expect(gd.shenbing.checkSBWear(2, 75)).toBe(true);
});

it.each([
  ['nothing is deployed', undefined, 2, true],
  ['it is no better than what is there', undefined, 1, false],
  ['the first weapon with a worse piece rests', 1, 2, false],
  ['the deployed weapon has a worse piece', 2, 3, true],
])('tells whether a piece improves a weapon: %s', (_, deployed, step, expected) => {
  gd.shenbing.sbLimit = 1;
  fill(1, deployed === 2, whole(1));
  fill(2, deployed === 1, whole(2));
  expect(gd.shenbing.checkIsBetterSubType(72, step)).toBe(expected);
});

it('keeps the record of a piece while it is strengthened, and empties slots', () => {
  fill(1, true, whole(1));
  const told = heard(gd.shenbing);
  const piece = gd.shenbing.getSBData(1, 71);
  for (const lv of [1, 2]) gd.shenbing.qianghauFragmen({ shenBingId: 1, fragmentInfo: record(71, 1, lv, 30) });
  expect([piece?.lv, gd.shenbing.sbStrengInfo.length, gd.shenbing.getSBStrengLv(String(piece?.lid))]).toEqual([2, 1, 2]);
  gd.shenbing.changeFragmen({ index: 1, power: Long.Zero, fragmentInfo: record(71, 0) });
  gd.shenbing.changeFragmen2({ index: 1, power: Long.Zero, fragmentInfo: [record(72, 0), null] });
  expect([SLOTS.map(slot => !!gd.shenbing.getSBData(1, slot)), told]).toEqual([
    [false, false, true, true, true],
    [['pieces'], ['pieces'], ['pieces'], ['pieces']],
  ]);
});

it.each([
  ['nothing yet', 0, 0, 0, [0, '0/10', 0, 0]],
  ['within the first level', 0, 4, 0, [0, '4/10', 0.4, 0]],
  ['more within it', 0, 4, 3, [0, '7/10', 0.4, 0.3]],
  ['exactly the next level', 0, 4, 6, [1, '0/20', 0, 0]],
  ['into the next level', 0, 4, 11, [1, '5/20', 0, 0.25]],
  ['beyond the last level', 1, 12, 999, [3, 'Max', 0, 1]],
  ['at the last level', 3, 70, 0, [3, 'Max', 1, 0]],
])('shows how far a piece is strengthened: %s', (_, level, experience, more, expected) => {
  const { level: reached, text, now, added } = progressOf(level, experience, more);
  expect([reached, text, Number(now.toFixed(6)), Number(added.toFixed(6))]).toEqual(expected);
});

it('adds shares of what the pieces of a weapon give, or of all deployed ones', () => {
  fill(1, true, whole(1));
  fill(2, true, whole(2));
  gd.shenbing.sbStrengInfo = [{ equipId: new Long(71, 1), experienceValue: 30, lv: 2 }];
  const plain = (suit: number, of: number) => suitGains(suit, suitWeapons(suit, of)).replace(/<[^>]*>/g, '');
  expect([plain(1, 1), plain(1, 3), plain(2, 1), plain(3, 1)]).toEqual(['生命：51', '', '生命：151', '生命加成：2.5%']);
});

it.each([
  ['a stone, which strengthens pieces', [STONE], '一键脱下'],
  ['a better piece', [itemOf(73, 2)], '一键穿戴'],
])('offers at once to change a weapon as the bag allows with %s', (_, pieces, label) => {
  fill(1, true, whole(1));
  hold(...pieces.map((id): [number] => [id]));
  const page = game.open(ShenbingPanel);
  expect([page.btn_yijian.label, gd.shenbing.checkSBWear(1)]).toEqual([label, true]);
});

it('sends whole weapons into battle, up to the limit', () => {
  fill(1, false, { 71: 1 });
  const page = game.open(ShenbingPanel);
  expect([page.list_weapons.data.length, page.curWarLabel.text, page.btn_yijian.label]).toEqual([2, '当前已出战：0/1', '一键脱下']);
  game.tap(page.btn_chuzhan);
  expect(game.notices.at(-1)).toEqual(['err', '穿齐装备后才可选择出战！']);
  fill(1, false, whole(1));
  letTell(gd.shenbing, 'pieces');
  game.tap(page.btn_chuzhan);
  gd.shenbing.changeZhan({ index: 1, isUse: true, powerHistory: Long.Zero, powerCurrent: Long.Zero });
  game.tap(page.btn_chuzhan);
  fill(2, false, whole(2));
  game.pass();
  game.tap(page.list_weapons.cells[1]!);
  game.tap(page.btn_chuzhan);
  expect([sent, game.notices.at(-1)]).toEqual([
    [
      ['send2', 1],
      ['send3', 1],
    ],
    ['err', '出战数已经达到上限'],
  ]);
});

it('tells one tap on a piece from two, and offers pieces for an empty slot', () => {
  const shown = vi.spyOn(game.uim, 'showOrHide').mockReturnValue(null as never);
  const offered = vi.spyOn(game.uim, 'show');
  fill(1, false, { 71: 1 });
  hold([itemOf(72, 1)], [itemOf(72, 3)]);
  const page = game.open(ShenbingPanel);
  game.live({ tips: { closeTip() {} } as never });
  const [horn, claw, scale] = page.list_parts.cells;
  game.tap(horn!);
  game.pass(450);
  expect([sent, shown.mock.calls.map(([type]) => type)]).toEqual([[], [441]]);
  game.tap(horn!);
  game.tap(horn!);
  game.pass(450);
  expect([sent, shown.mock.calls.length]).toEqual([[['send6', 1, 71]], 1]);
  game.tap(scale!);
  expect(game.notices.at(-1)).toEqual(['err', '没有装备可穿戴']);
  game.tap(claw!);
  expect(offered.mock.lastCall?.[1]?.data).toEqual({ sbid: 1, index: 72 });
});

it('replaces a piece by one that fits the weapon, and takes it off', () => {
  fill(2, false, { 71: 2 });
  hold([itemOf(71, 1)], [itemOf(71, 2)], [itemOf(71, 3)]);
  const open = () => game.open(SBItemReplaceAlert, new UIData({ sbid: 2, index: 71 }));
  const first = open();
  expect(first.list_pieces.data.items.map(({ itemId }) => itemId)).toEqual([2, 3, 2].map(step => itemOf(71, step)));
  expect(first.btn_replace.label).toBe('卸下');
  game.tap(first.btn_replace);
  const second = open();
  game.tap(second.list_pieces.cells[1]!);
  game.tap(second.btn_replace);
  expect([sent.map(String), first.disposed]).toEqual([['send6,2,71', `send5,2,71,${itemOf(71, 3)},702`], true]);
});

it('feeds what is chosen or everything, and asks before good pieces are lost', () => {
  fill(1, false, whole(1));
  hold([STONE, 3], [itemOf(74, 2)], [itemOf(71, 3)]);
  const window = game.open(SBqiangHuaPanel, new UIData(partsOf(1)[0]));
  expect([window.list_bag.data.length, window.btn_qianghua.label, window.txt_progress.text]).toEqual([2, '一键强化', '0/10']);
  game.tap(window.list_bag.cells[0]!);
  expect([window.btn_qianghua.label, window.txt_progress.text]).toEqual(['强化', '3/10']);
  game.tap(window.btn_qianghua);
  expect(sent.map(String)).toEqual([`send8,700,1,71,${new Long(71, 1)}`]);
  game.tap(window.list_bag.cells[0]!);
  game.tap(window.btn_qianghua);
  const answer = game.questions.at(-1)!;
  expect([sent.length, answer[1]]).toEqual([1, '强化材料中有高阶装备, 是否继续强化']);
  (answer[4] as { exec(answer: number): void }).exec(3);
  game.tap(window.btn_qianghua);
  expect([sent.length, game.questions.length]).toEqual([3, 1]);
});

it('feeds nothing to a piece at its last level, and lights no dot for it', () => {
  fill(1, true, whole(1));
  gd.shenbing.getSBData(1, 71)!.lv = 3;
  hold([STONE, 3]);
  const window = game.open(SBqiangHuaPanel, new UIData(partsOf(1)[0]));
  game.tap(window.btn_qianghua);
  expect([sent, gd.shenbing.checkSBWear(1, 71), gd.shenbing.checkSBWear(1)]).toEqual([[], false, true]);
});
