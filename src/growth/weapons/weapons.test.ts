import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { FashenModel } from '../../net/modules/FashenModel';
import { ShenbaoModel } from '../../net/modules/ShenbaoModel';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import '../../game/features';
import { ShengJianGMDialog } from '../tracks/ShengJianGMDialog';
import { BingHunPanel } from './BingHunPanel';
import { DouQiPanel } from './DouQiPanel';
import { HorcruxPanel } from './HorcruxPanel';

const [FAILS, CHARGE] = [9, 7];
const slots = (type: number, count: number, condition?: number) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [i + 1, { type, itemtype: i + 1, cost: `${CHARGE}#1`, condition }]));
const tables = {
  conditions: { [FAILS]: { conditionType: 1, conditionParam: 999, txt: '999级' } },
  item: { [CHARGE]: { 0: CHARGE } },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
  binghun: { 1: slots(1, 4), 2: slots(2, 6), 3: slots(3, 4, FAILS) },
  shenbao: { 1: { attribute: '1#5', cost: `${CHARGE}#1` }, 2: { attribute: '1#9', condition: FAILS, txt1: '为何' } },
  hunqi: {
    1: { 1: { id: 11, type: 1, name: '甲', sort: 2, cost: `${CHARGE}#3` } },
    2: { 1: { id: 21, type: 2, name: '乙', condition: FAILS } },
  },
  hqsuits: { 1: { 1: { suitnum: 1, attribute: '1#5' }, 2: { suitnum: 4, attribute: '1#9' } } },
  fashengm: { 13: { 1: { syattribute: '1#5', buff: 1 }, 2: { syattribute: '1#8', buff: 1, condition: FAILS } } },
  buff: { 1: { name: '剑鸣', tipstxt: '嗡' } },
};

let game: ReturnType<typeof testWindows>;
let showTips: ReturnType<typeof vi.fn>;
beforeEach(() => {
  game = testWindows(tables);
  showTips = vi.fn();
  game.live({ tips: { showTips, closeTip() {} } as never });
  Object.assign(gd.bag, { getCount: () => 1 });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});
const plain = (markup: string): string => markup.replace(/<[^>]*>/g, '');

it('opens a weapon soul when the one before it is complete', () => {
  const asked = vi.spyOn(FashenModel.ins(), 'send8').mockImplementation(() => {});
  const page = game.open(BingHunPanel);
  gd.fashen.updateBingHun([{ type: 1, activeList: [1, 2, 3] }]);
  game.pass();
  const second = page.list_souls.cells[1]!;
  game.tap(second);
  expect([page.list_souls.data.items, game.notices.at(-1)]).toEqual([
    [1, 2],
    ['err', '请先激活前置兵魂'],
  ]);
  expect([page.btn_up.visible, gd.fashen.checkBHHintByType(1), gd.fashen.checkBHHintByType(2)]).toEqual([false, true, false]);
  game.tap(page.list_slots.cells[3]!);
  game.tap(page.btn_up);
  gd.fashen.updateBingHun([{ type: 1, activeList: [1, 2, 3, 4] }]);
  game.pass();
  game.tap(second);
  expect([asked.mock.calls, page.list_slots.data.length, gd.fashen.checkBHHintByType(2)]).toEqual([[[4, 1]], 6, true]);
});

it('tells why the next stage of the sword soul is closed', () => {
  vi.spyOn(ShenbaoModel.ins(), 'send1').mockImplementation(() => {});
  const page = game.open(DouQiPanel);
  expect([page.txt_title.text, page.txt_attr1.text, page.btn_up.visible, page.txt_link.text]).toEqual([
    '剑魂0阶',
    '暂无属性 生命 › 5',
    true,
    '',
  ]);
  gd.shenbao.updateModel(1);
  game.pass();
  expect([page.btn_up.visible, page.txt_link.text]).toEqual([false, '为何']);
  game.tap(page.txt_link);
  expect(plain(String(game.notices.at(-1)![1]))).toBe('999级');
  gd.shenbao.updateModel(2);
  expect([page.txt_attr1.text, page.txt_link.text]).toEqual(['生命 9 已满级', '']);
});

it('offers vessels that are open, and tells what their pieces give together', () => {
  const page = game.open(HorcruxPanel);
  expect([page.list_tabs.data.length, page.txt_cost.text]).toEqual([1, '1/3']);
  gd.hunqi.setInfo([11]);
  expect(page.btn_up.visible).toBe(false);
  game.tap(page.btn_suit);
  expect(plain(showTips.mock.calls[0]![1])).toBe('当前套装效果\n(1/1)件甲\n生命：5\n(1/4)件甲\n生命：9');
});

it.each([
  [0, '激 活', '(下级：生命：5)\n嗡', ''],
  [1, '升 级', '生命：5 (下级：生命：8)\n嗡', '999级'],
  [2, '已满级', '生命：8\n嗡', ''],
])('shows rank %i of the holy sword beside the next one', (rank, button, gains, lock) => {
  gd.fashen.updateFsRank([{ type: 13, lv: rank }]);
  const dialog = game.open(ShengJianGMDialog);
  const shown = vi.spyOn(dialog.txt_gains, 'html', 'set');
  gd.fashen.updateFsRank([{ type: 13, lv: rank }]);
  expect([dialog.btn_up.label, plain(shown.mock.calls[0]![0]), dialog.txt_lock.text]).toEqual([button, gains, lock]);
});
