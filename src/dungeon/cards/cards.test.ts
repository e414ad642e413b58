import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import '../../game/features';
import { Long } from '../../net/Long';
import { HuntModel } from '../../net/modules/HuntModel';
import { TuluModel } from '../../net/modules/TuluModel';
import { testWindows } from '../../ui/testWindows';
import type { QunXiongChouKaCardItem } from './QunXiongChouKaCardItem';
import { QunXiongChouKaResult } from './QunXiongChouKaResult';
import { QunXiongMiBaoPanel } from './QunXiongMiBaoPanel';
import { QunXiongStoragePop } from './QunXiongStoragePop';

const DRAW = 500_297;
const items = Object.fromEntries([1, 2, 3].map(id => [id, { 0: id, 2: `卡${id}`, 22: id === 3 ? 0 : id }]));
const tables = {
  item: items,
  box: { 9: { items: '1-1;2-1;3-1' } },
  activitys: { [DRAW]: { id: DRAW, param: '10' } },
  fortreasures: { 700001: { type: 10, showBoxid: 9 } },
  global: { 82001: { value: `${DRAW}#3` } },
  tulu: { 1: { id: 1, name: '星一', model: 0 }, 2: { id: 2, name: '星二', model: 0 } },
};

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
  world.live({ activityTimes: { checkActivityState: () => true } as never });
});
afterEach(() => world.close());

const record = (count: number) => ({
  activityId: DRAW,
  huntCount: 0,
  item: Array.from({ length: count }, () => ({ itemId: 1, count: 1 })),
});
const open = (count: number) => {
  const window = world.open(QunXiongChouKaResult, new UIData(record(count)));
  const cards = () => [...window.grp_card.children] as QunXiongChouKaCardItem[];
  const buttons = () => [window.btn_yj.visible, window.btn_ok.visible, window.btn_again.visible];
  return { window, cards, buttons };
};

it('deals ten cards in two rows, and lets the player go on once all are turned', () => {
  const { window, cards, buttons } = open(10);
  expect(buttons()).toEqual([false, false, false]);
  world.tap(cards()[0]!); // still dealing
  for (let i = 0; i < 11; i++) world.pass(310);
  expect([cards()[9]!.x, cards()[9]!.y, cards()[0]!.open]).toEqual([540, 195, false]);
  for (const card of cards().slice(0, 2)) {
    world.tap(card);
    world.tap(card);
  }
  for (let i = 0; i < 5; i++) world.pass(200);
  expect([gd.xunbao.qunXiongOpenCount, buttons()]).toEqual([2, [true, false, false]]);
  world.tap(window.btn_yj);
  for (let i = 0; i < 5; i++) world.pass(200);
  expect([gd.xunbao.qunXiongOpenCount, buttons()]).toEqual([10, [false, true, true]]);
});

it('leaves the cards of the last draw on the table over midnight', () => {
  const { cards } = open(10);
  for (let i = 0; i < 11; i++) world.pass(310);
  letTell(gd.xunbao, 'result', record(1) as never);
  const [drawn] = cards();
  world.pass(310);
  letTell(gd.serv, 'day');
  expect([cards().length, cards()[0] === drawn]).toEqual([1, true]);
});

it('lays a single card into the middle, open when turning is off, and draws again', () => {
  const sent = requests(HuntModel.ins(), 'send38');
  gd.xunbao.showQunXiongChouKaTween = false;
  const { window, cards, buttons } = open(1);
  for (let i = 0; i < 3; i++) world.pass(310);
  expect([cards()[0]!.x, cards()[0]!.y, cards()[0]!.open, buttons()]).toEqual([270, 98, true, [false, true, true]]);
  world.tap(window.btn_again);
  expect([window.btn_again.label, sent]).toEqual(['再抽1次', [['send38', DRAW, 1, 10]]]);
});

it('turns at once what lies face down when turning is switched off, and goes on after the last turn', () => {
  const { window, cards, buttons } = open(1);
  for (let i = 0; i < 3; i++) world.pass(310);
  world.tap(window.cb_tween);
  expect([cards()[0]!.open, buttons()]).toEqual([true, [true, false, false]]);
  for (let i = 0; i < 5; i++) world.pass(200);
  expect(buttons()).toEqual([false, true, true]);
  world.tap(window.cb_tween); // for the next cards
  expect([gd.xunbao.showQunXiongChouKaTween, buttons()]).toEqual([true, [false, true, true]]);
});

it('keeps the way on when turning is switched on over open cards', () => {
  gd.xunbao.showQunXiongChouKaTween = false;
  const { window, buttons } = open(10);
  for (let i = 0; i < 11; i++) world.pass(310);
  world.tap(window.cb_tween);
  expect([gd.xunbao.showQunXiongChouKaTween, buttons()]).toEqual([true, [false, true, true]]);
  world.tap(window.btn_ok);
  expect(world.uim.getUI(5000)).toBeFalsy();
});

it('shows the cards that were drawn, unless the player wants no result', () => {
  const page = world.open(QunXiongMiBaoPanel);
  const opens = () => {
    gd.xunbao.showActivityHuntResult(record(10) as never);
    const isOpen = !!world.uim.getUI(414);
    world.uim.hide(414);
    return isOpen;
  };
  const shown = opens();
  world.tap(page.check_hide);
  expect([shown, opens()]).toEqual([true, false]);
});

it('turns to the next prize every five seconds, round and round', () => {
  const page = world.open(QunXiongMiBaoPanel);
  const shown = [page.txt_name.text];
  for (let i = 0; i < 3; i++) {
    for (let second = 0; second < 5; second++) world.pass(1000);
    shown.push(page.txt_name.text);
  }
  world.tap(page.left_page);
  expect([...shown, page.txt_name.text]).toEqual(['星一', '星二', '卡3', '星一', '卡3']);
});

it('activates an entry with the second tap on its card, once', () => {
  const sent = requests(TuluModel.ins(), 'send5');
  gd.bag.qunXiongMaxCount = 40;
  Object.assign(gd.bag, { qunXiongBag: { 1: { lid: new Long(1, 0), itemId: 1, count: 1, gridIndex: 0 } } });
  const window = world.open(QunXiongStoragePop);
  const tapTwice = () => {
    for (let i = 0; i < 2; i++) world.tap(window.list_cards.cells[0]!);
  };
  expect(window.list_cards.data.items.map(cell => (cell.config ? 'card' : cell.storageSuo ? 'locked' : 'free')).lastIndexOf('free')).toBe(
    39,
  );
  tapTwice();
  gd.tuluData.tuluData[1] = { tid: 1, level: 0 };
  tapTwice();
  expect([sent, world.notices.at(-1)]).toEqual([[['send5', 1]], ['err', '已激活该图录']]);
});
