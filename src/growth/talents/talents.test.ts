import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { heard, requests } from '../../data/testGame';
import { NewnewtianfuModel } from '../../net/modules/NewnewtianfuModel';
import { testWindows } from '../../ui/testWindows';
import '../hints';
import '../../ui/hints/hintWorld';
import type { TianFuIcon } from './TianFuIcon';
import { TianFuLevelUpDialog } from './TianFuLevelUpDialog';
import { TianFuPanel } from './TianFuPanel';

const node = (group: number, first: object = {}, cls = 1) =>
  Object.fromEntries(
    [0, 1, 2].map(level => [
      level,
      { cls, classify: 1, group, level, maxlevel: 2, tips: `效果${level}`, ...(level < 2 && { cost: '7#2' }), ...(!level && first) },
    ]),
  );
const tables = {
  item: { 7: {}, 11000: {} },
  tianf: {
    1: {
      1: {
        1: node(1),
        2: node(2, { condition: '1#1', huchi: 3 }),
        3: node(3, { condition: '1#1', huchi: 2 }),
        // Either both of the first two, or the third one far enough.
        4: node(4, { condition: '1#2&2#1|3#2' }),
      },
    },
    2: { 1: { 5: node(5, {}, 2) } },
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

const learn = (levels: Record<number, number>, page = 1): void => {
  const beanlist = Object.entries(levels).map(([group, level]) => ({ mainPanel: page, subPanel: 1, group: Number(group), level }));
  gd.tianf.updateTianFInfo({ panelBeans: [{ mainPanel: page, beanlist, remainCount: 4 }], effectCls: 1, activeItemId: 0 });
};

it.each<[what: string, learned: Record<number, number>, rising: number[]]>([
  ['only what needs nothing at first', {}, [1]],
  ['one of a layer', { 1: 1 }, [1, 2, 3]],
  ['no partner of a learned node, but the learned one', { 1: 1, 2: 1 }, [1, 2]],
  ['what one of several lists opens', { 1: 2, 2: 1 }, [2, 4]],
  ['nothing at its highest level', { 1: 2, 3: 2 }, [4]],
])('lets the player learn %s', (_, learned, rising) => {
  learn(learned);
  const nodes = [1, 2, 3, 4].filter(one => gd.tianf.checkTianFUpgrade(gd.tianf.rowOf(1, 1, one)!));
  expect(nodes).toEqual(rising);
});

it('keeps nodes that a list leaves out, empties a page that comes back empty, and names what is missing', () => {
  const told = heard(gd.tianf);
  learn({ 1: 2, 3: 1 });
  learn({ 1: 1 });
  expect([gd.tianf.getTianFLevel(1, 1, 3), gd.tianf.levelSum(1), gd.tianf.checkTianFQianZhi(1, 1, 4)]).toEqual([1, 2, [false, 2, 3]]);
  expect([gd.tianf.getClsMaxGroup(1, 1), gd.tianf.getClsFirstGroup(1, 1)]).toEqual([3, 1]);
  learn({});
  gd.tianf.updateTianFuValidCls(3);
  expect([gd.tianf.getTianFLevel(1, 1, 3), gd.tianf.validCls, told.map(([id]) => id)]).toEqual([0, 3, ['all', 'all', 'all', 'page']]);
});

it('marks the pages on which something can be learned', () => {
  learn({ 1: 2, 2: 2, 4: 2 });
  expect(gd.tianf.checkAllTianFUpgrade()).toBe(true);
  expect(gd.angler.tianfuClsHint).toEqual({ 2: 1 });
});

it('draws the tree when the zone has answered, and joins what needs each other', () => {
  const sent = requests(NewnewtianfuModel.ins(), 'send3', 'send7');
  const page = game.open(TianFuPanel, new UIData(null, 1));
  expect([page.list_tf.data.length, page.txt_tfd.text]).toEqual([0, '2']);
  learn({ 1: 1 });
  game.pass();
  expect(page.list_tf.data.length).toBe(1);
  const [first] = (page.list_tf.cells[0] as unknown as { grp_icon: { children: TianFuIcon[] } }).grp_icon.children;
  const shown = () => [page.txt_tfd.text, first!.img_red.visible];
  const before = shown();
  Object.assign(gd.bag, { getCount: () => 0 });
  gd.bag.itemsChanged();
  expect([before, shown()]).toEqual([
    ['2', true],
    ['0', false],
  ]);
  game.tap(page.btn_qh);
  gd.tianf.updateTianFuValidCls(2);
  game.tap(page.btn_qh);
  expect([game.notices, sent]).toEqual([
    [['err', '当前天赋页已生效']],
    [
      ['send3', 1],
      ['send7', 1],
    ],
  ]);
});

it('offers a node for learning, says what shuts it out, and shows the last level without a price', () => {
  const sent = requests(NewnewtianfuModel.ins(), 'send1');
  learn({ 1: 1 });
  const dialog = game.open(TianFuLevelUpDialog, new UIData(null, 1, 1, 3));
  expect([dialog.btn_up.label, dialog.grp_huchi.visible]).toEqual(['激 活', false]);
  game.tap(dialog.btn_up);
  learn({ 2: 1 });
  expect([dialog.grp_up.visible, dialog.txt_need.text, sent]).toEqual([false, '本层天赋只能选择其中一个', [['send1', 1, 3]]]);
  learn({ 2: 0, 3: 2 });
  expect([dialog.btn_up.visible, dialog.txt_max.visible, dialog.txt_desc1.text]).toEqual([false, true, '当前等级：效果2']);
});
