import { expect, test, vi } from 'vitest';
import { keyboard } from '../core/keyboard';
import { clock } from '../engine/clock';
import { Rect } from '../engine/Shape';
import { skin, withSkin } from '../engine/skin';
import { Press } from '../net/Press';
import { pressOnce } from './onePress';
import { PopUpBase } from './PopUpBase';
import { testWindows } from './testWindows';

const ShopSkin = skin('OnePressTestSkin', {
  frame: 'dialog',
  w: 400,
  h: 300,
  parts: {
    btn_buy: { at: [100, 200], text: '购买' },
    txt_price: { at: [100, 170], text: '40/10' },
    txt_far: { at: [20, 60], text: '1' },
  },
});
class Shop extends withSkin(PopUpBase, ShopSkin) {}

const [BUY, ORDER] = [33_001, 44_025];
const LATE = 200;

const world = testWindows();
pressOnce(world.stage);

/** Taps a button at these moments; the zone answers each request late. Tells when the button was pressed. */
function taps(at: readonly number[], answer: (shop: Shop, count: number) => void, request = BUY, each = 1): number[] {
  const shop = world.open(Shop);
  world.pass(1000);
  const begun = clock.now;
  const pressed: number[] = [];
  shop.btn_buy.on('tap', () => {
    pressed.push(clock.now - begun);
    if (!request || pressed.length % each) return answer(shop, pressed.length);
    Press.asks(request);
    clock.after(LATE, () => {
      Press.hears(request + 1);
      answer(shop, pressed.length);
    });
  });
  for (const moment of at) {
    while (clock.now - begun < moment) world.pass(10);
    world.tap(shop.btn_buy);
  }
  for (let left = 200; left > 0; left--) world.pass(10);
  world.uim.hide(5000);
  return pressed;
}

const same = () => {};
const dearer = (shop: Shop) => {
  shop.txt_price.text = '40/30';
};
const otherWords = (shop: Shop) => {
  shop.btn_buy.label = '退货';
};
const less = (shop: Shop, count: number) => {
  shop.txt_price.text = `${40 - count}/10`;
  shop.txt_far.text = String(count);
};

test.each([
  ['a second tap out of habit is none', [0, 250], same, 1],
  ['who taps on and on means each tap', [0, 150, 300, 450, 600, 750], same, 6],
  ['what the player has left is no other price', [0, 150, 300, 450], less, 4],
  ['nobody pays a price that he could not read', [0, 150, 300, 450], dearer, 1],
  ['he may pay it once he has read it', [0, 900], dearer, 2],
  ['a button that means something else now rests', [0, 150, 300, 450], otherWords, 1],
  ['nobody takes back at once what he has just asked for', [0, 500], otherWords, 1],
])('%s', (_, moments, answer, times) => {
  expect(taps(moments, answer)).toHaveLength(times);
});

test('a page that has turned under the finger takes no second tap', () => {
  expect([taps([0, 200], otherWords, 0), taps([0, 900], otherWords, 0)]).toMatchObject([{ length: 1 }, { length: 2 }]);
});

test('what only counts up counts each tap, and an order for real money none but the first', () => {
  expect([taps([0, 100, 200], less, 0), taps([0, 150, 300, 450], same, ORDER)]).toMatchObject([{ length: 3 }, { length: 1 }]);
});

test('what acts at a double tap does so again and again', () => {
  expect(taps([0, 200, 500, 700, 1000, 1200], same, BUY, 2)).toHaveLength(6);
});

/** A shop whose button asks the zone. */
function asking() {
  const shop = world.open(Shop);
  world.pass(1000);
  const pressed = vi.fn(() => Press.asks(BUY));
  shop.btn_buy.on('tap', pressed);
  return [shop, pressed] as const;
}

test('what a busy page hears late belongs to the moment in which it was touched', () => {
  const [shop, pressed] = asking();
  const { x, y } = shop.btn_buy.localToGlobal(20, 10);
  for (const late of [0, 600]) {
    world.stage.touches.begin(1, x, y, late);
    world.stage.touches.end(1, x, y, late);
    world.pass(800);
  }
  world.pass(2000);
  world.uim.hide(5000);
  expect(pressed).toHaveBeenCalledTimes(1);
});

test('a key presses its own control, whatever lies over it', () => {
  const [shop, pressed] = asking();
  shop.addChild(new Rect(400, 300)).touchEnabled = true;
  for (const _ of [1, 2]) {
    keyboard.tap(shop.btn_buy);
    world.pass(2000);
  }
  world.uim.hide(5000);
  expect(pressed).toHaveBeenCalledTimes(2);
});
