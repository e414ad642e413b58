import { afterEach, beforeEach, expect, test } from 'vitest';
import { Capability } from '../../core/Capability';
import { bagWindow, tradeWindow } from '../../core/doors';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import type { DisplayObject } from '../../engine/DisplayObject';
import { Long } from '../../net/Long';
import { BagModel } from '../../net/modules/BagModel';
import { TradeModel } from '../../net/modules/TradeModel';
import { testWindows } from '../../ui/testWindows';
import '../../game/features';
import type { TradePop } from './TradePop';

const PILL = 7;
const [ME, OTHER] = [500, 501];
const long = Long.createLongFromNumber;
const lid = long(9);
const entry = (count: number) => ({ lid, itemId: PILL, count, gridIndex: 0 }) as never;

let world: ReturnType<typeof testWindows>;
let sent: unknown[][];
let left: unknown[][];
beforeEach(() => {
  world = testWindows({ item: { [PILL]: { 0: PILL, 1: 3, 2: '丹药' } } });
  world.live({ tips: { showTips() {}, closeTip() {} } as never });
  sent = requests(BagModel.ins(), 'send29');
  left = requests(TradeModel.ins(), 'send6');
  gd.player.uid = long(ME);
  gd.trade.setPartner({ uid: long(OTHER), name: '' });
  world.pass(1000);
});
afterEach(() => world.close());

const offered = (count: number) => {
  gd.bag.tradeItemChange({ rid: long(ME), itemList: count ? [entry(count)] : [] } as never);
  world.pass();
};
const middle = (part: DisplayObject) => part.localToGlobal(part.width / 2, part.height / 2);

test.each([
  ['a finger', true],
  ['the mouse', false],
])('%s takes back what was offered', (_, phone) => {
  Capability.mobileUI = phone;
  offered(4);
  const [from, to] = [middle((tradeWindow.window as TradePop).itemList1.cells[0]!), middle(bagWindow.window!)];
  const { touches } = world.stage;
  touches.begin(1, from.x, from.y);
  if (!phone) touches.end(1, from.x, from.y);
  touches.move(1, to.x, to.y);
  if (!phone) touches.begin(1, to.x, to.y);
  touches.end(1, to.x, to.y);
  expect(sent).toEqual([['send29', lid, PILL, 0]]);
});

test('the last piece of a stack joins those that are on offer', () => {
  offered(4);
  gd.bag.offerInTrade(lid, PILL, 1);
  expect(sent).toEqual([['send29', lid, PILL, 5]]);
});

test('who closes the bag leaves the trade; one that is over is left by nobody', () => {
  bagWindow.close();
  expect([tradeWindow.window, left]).toEqual([undefined, [['send6', 5]]]);
  gd.trade.setPartner({ uid: long(OTHER), name: '' });
  gd.trade.setPartner({ uid: Long.Zero, name: '' });
  expect([tradeWindow.window, left.length]).toEqual([undefined, 1]);
});

const step = (uid: number, to: number) => gd.trade.setStep({ uid: long(uid), step: to });
const openTrade = () => tradeWindow.window as TradePop;

test('a second tap on the lock agrees to nothing', () => {
  step(OTHER, 1);
  world.tap(openTrade().btn_ok);
  step(ME, 1);
  world.tap(openTrade().btn_ok);
  expect(left).toEqual([['send6', 1]]);
  world.pass(1000);
  world.tap(openTrade().btn_ok);
  expect(left.at(-1)).toEqual(['send6', 2]);
});

test('whose lock opens again reads what the partner has changed', () => {
  const offers = (count: number) => gd.bag.tradeItemChange({ rid: long(OTHER), itemList: count ? [entry(count)] : [] } as never);
  offers(5);
  step(ME, 1);
  offers(0);
  step(ME, 0);
  const { txt_change, btn_ok } = openTrade();
  expect([txt_change.visible, txt_change.text, btn_ok.label]).toEqual([true, '对方取回了丹药×5，请重新锁定', '锁 定']);
});

test.each([
  ['done', [1, 2], ['show', '交易完成']],
  ['cancelled', [1], ['err', '交易已取消']],
])('a trade that is %s says so, once', (_, steps, word) => {
  for (const to of steps) for (const uid of [ME, OTHER]) step(uid, to);
  for (let times = 0; times < 2; times++) gd.trade.setPartner({ uid: Long.Zero, name: '' });
  expect(world.notices).toEqual([word]);
});

test.each([
  ['may have gone through', [ME, OTHER], ['show', '交易已结束，请查看背包']],
  ['was still open', [OTHER], ['err', '交易已取消']],
])('who comes back from a lost line after a trade that %s is told so', (_, standing, word) => {
  for (const uid of standing) step(uid, 1);
  gd.serv.reconnecting = true;
  tradeWindow.close();
  gd.serv.reconnecting = false;
  gd.trade.setPartner({ uid: Long.Zero, name: '' });
  expect(world.notices).toEqual([word]);
});

test('who accepts one of several invitations declines the others', () => {
  const answers = requests(TradeModel.ins(), 'send5');
  for (const uid of [7, 8]) gd.trade.setInvitation({ uid: long(uid), name: '' });
  gd.trade.answerInvitation(true);
  expect(answers).toEqual([
    ['send5', long(7), true],
    ['send5', long(8), false],
  ]);
});
