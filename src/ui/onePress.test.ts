import { expect, test, vi } from 'vitest';
import { Capability } from '../core/Capability';
import { keyboard } from '../core/keyboard';
import { uim } from '../core/live';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import { List } from '../engine/List';
import { vertical } from '../engine/layouts';
import { Scroller } from '../engine/Scroller';
import { Rect } from '../engine/Shape';
import { skin, withSkin } from '../engine/skin';
import { Long } from '../net/Long';
import { Press } from '../net/Press';
import { BagEquipRender } from './item/BagEquipRender';
import type { CellRecord } from './item/CellRecord';
import { baseLayer } from './MainLayer';
import { fightKeys, folders, pressOnce } from './onePress';
import { PopUpBase } from './PopUpBase';
import { testWindows } from './testWindows';

const ShopSkin = skin('OnePressTestSkin', {
  frame: 'dialog',
  w: 400,
  h: 300,
  parts: {
    btn_buy: { at: [100, 200], text: '购买', look: 'main', w: 100 },
    btn_next: { at: [202, 200], text: '购买' },
    txt_price: { at: [100, 170], text: '40/10' },
    txt_far: { at: [20, 60], text: '1' },
  },
});
class Shop extends withSkin(PopUpBase, ShopSkin) {}
const [SHOP, OTHER] = [5000, 5001];

const [BUY, ORDER] = [33_001, 44_025];
const NEVER = Number.POSITIVE_INFINITY;

const world = testWindows();
pressOnce(world.stage);

const finger = (control: DisplayObject) => world.tap(control);
const key = (control: DisplayObject) => keyboard.tap(control);

interface Case {
  /** How long the zone takes. */
  late?: number;
  request?: number;
  /** Only each second tap asks. */
  each?: number;
  by?: (control: DisplayObject) => void;
}

/** Presses a button at these moments; the zone answers each request. Tells when the button was pressed. */
function taps(at: readonly number[], answer: (shop: Shop, count: number) => void, options: Case = {}): number[] {
  const { late = 200, request = BUY, each = 1, by = finger } = options;
  const shop = world.open(Shop);
  world.pass(1000);
  const begun = clock.now;
  const pressed: number[] = [];
  shop.btn_buy.on('tap', () => {
    pressed.push(clock.now - begun);
    if (!request || pressed.length % each) return answer(shop, pressed.length);
    Press.asks(request);
    if (late === NEVER) return;
    clock.after(late, () => {
      Press.hears(request + 1);
      answer(shop, pressed.length);
    });
  });
  for (const moment of at) {
    while (clock.now - begun < moment) world.pass(10);
    by(shop.btn_buy);
  }
  for (let left = 1000; left > 0; left--) world.pass(10);
  world.uim.hide(SHOP);
  return pressed;
}

const same = () => {};
const dearer = (shop: Shop, count: number) => {
  shop.txt_price.text = `40/${10 + count}`;
};
const otherWords = (shop: Shop) => {
  shop.btn_buy.label = '退货';
};
const less = (shop: Shop, count: number) => {
  shop.txt_price.text = `${40 - count}/10`;
  shop.txt_far.text = String(count);
};

test.each([
  ['what the player has left is no other price', [0, 150, 300, 450], less, 4],
  ['nobody pays a price that he could not read', [0, 150, 300, 450], dearer, 1],
  ['nor does he pay it before it has come', [0, 60, 120], dearer, 1],
  ['he may pay it once he has read it', [0, 900], dearer, 2],
  ['a button that means something else now rests', [0, 150, 300, 450], otherWords, 1],
  ['nobody takes back at once what he has just asked for', [0, 450], otherWords, 1],
  ['he takes it back once he has seen it', [0, 550], otherWords, 2],
])('%s', (_, moments, answer, times) => {
  expect(taps(moments, answer)).toHaveLength(times);
});

test.each([0, 200, 1500, NEVER])(
  'over a line of %d ms two quick taps ask once, more mean each one, and a later one counts at once',
  late => {
    const count = (moments: number[], request = BUY) => taps(moments, same, { late, request }).length;
    expect([count([0, 250]), count([0, 150, 300]), count([0, 150, 300, 450, 900])]).toEqual([1, 3, 5]);
    expect(taps([0, 500], same, { late })).toEqual([0, 500]);
    expect(count([0, 150, 300, 900, 1500], ORDER)).toBe(1);
  },
);

test('keys press like fingers', () => {
  const count = (moments: number[]) => taps(moments, same, { by: key }).length;
  expect([count([0, 250]), count([0, 150, 300]), count([0, 500])]).toEqual([1, 3, 2]);
});

test('a page that has turned under the finger takes no second tap, and what only counts up takes each', () => {
  const count = (moments: number[], answer: typeof less) => taps(moments, answer, { request: 0 }).length;
  expect([count([0, 200], otherWords), count([0, 500], otherWords), count([0, 100, 200], less)]).toEqual([1, 2, 3]);
});

test('what runs since a press stops half a second later', () => {
  const { btn_buy } = world.open(Shop);
  btn_buy.on('tap', () => {
    btn_buy.label = btn_buy.label === '停止' ? '自动' : '停止';
    Press.asks(BUY);
    clock.after(200, () => Press.hears(BUY));
  });
  world.pass(1000);
  const words = [500, 0].map(pause => {
    finger(btn_buy);
    world.pass(pause);
    return btn_buy.label;
  });
  world.uim.hide(SHOP);
  expect(words).toEqual(['停止', '自动']);
});

test('what acts at a double tap does so again and again', () => {
  expect(taps([0, 200, 500, 700, 1000, 1200], same, { each: 2 })).toHaveLength(6);
});

/** The lit buttons of a shop and of a question over it, which closes at a press, and how often both were pressed. */
function questionOverShop() {
  const [shop, question] = [world.open(Shop, null, SHOP), world.open(Shop, null, OTHER)];
  const counts = [0, 0];
  shop.btn_buy.on('tap', () => counts[0]!++);
  question.btn_buy.on('tap', () => {
    counts[1]!++;
    world.uim.hide(OTHER);
  });
  world.pass(1000);
  return { counts, shop, question };
}
const enter = () => world.stage.emit('keyDown', { key: 'Enter', keyCode: 13 } as KeyboardEvent);

test.each([
  ['a finger', (shop: Shop) => finger(shop.btn_buy)],
  ['Enter', enter],
])('what closes a window with %s never presses what lies below, but half a second later it does', (_, press) => {
  Capability.mobileUI = press !== enter;
  const { counts, shop } = questionOverShop();
  for (const pause of [200, 300, 0]) {
    press(shop);
    world.pass(pause);
  }
  Capability.mobileUI = true;
  world.uim.hide(SHOP);
  expect(counts).toEqual([1, 1]);
});

test('a window that closes as the finger lets go leaves the tap to nothing below it', () => {
  const [shop, welcome] = [world.open(Shop, null, SHOP), world.open(Shop, null, OTHER)];
  const pressed = vi.fn();
  shop.btn_buy.on('tap', pressed);
  welcome.btn_buy.on('end', () => world.uim.hide(OTHER));
  world.pass(1000);
  finger(shop.btn_buy);
  world.uim.hide(SHOP);
  expect(pressed).not.toHaveBeenCalled();
});

test('what a tap opens under the finger takes no second tap, but half a second later it does', () => {
  const ground = baseLayer.get('mainLayer').addChild(new Rect(1136, 640));
  ground.touchEnabled = true;
  const pressed = vi.fn();
  ground.on('tap', () => world.open(Shop).btn_buy.on('tap', pressed));
  const { btn_buy } = world.open(Shop);
  world.pass(1000);
  const { x, y } = btn_buy.localToGlobal(20, 10);
  world.uim.hide(SHOP);
  for (const pause of [200, 300, 0]) {
    world.stage.touches.tap(x, y);
    world.pass(pause);
  }
  expect(pressed).toHaveBeenCalledTimes(1);
  world.uim.hide(SHOP);
  ground.dispose();
});

test('who goes on to the next button presses it at once, unless it has just come under his finger', () => {
  const counts = [0, 1].map(comes => {
    const { btn_buy, btn_next } = world.open(Shop);
    const pressed = vi.fn();
    btn_buy.on('tap', () => (comes ? btn_next.setPosition(140, 200) : Press.asks(BUY)));
    btn_next.on('tap', pressed);
    world.pass(1000);
    const { x, y } = btn_next.localToGlobal(0, 10);
    for (const way of [-8, comes ? -8 : 8]) {
      world.stage.touches.tap(x + way, y);
      world.pass(150);
    }
    world.uim.hide(SHOP);
    return pressed.mock.calls.length;
  });
  expect(counts).toEqual([1, 0]);
});

test('a second tap on a button does not close what the first one has opened beside it', () => {
  const { btn_buy } = world.open(Shop);
  btn_buy.on('tap', () => (world.uim.getUI(OTHER) ? world.uim.hide(OTHER) : world.open(Shop, null, OTHER).setPosition(0, 400)));
  world.pass(1000);
  const open = [200, 300, 0].map(pause => {
    finger(btn_buy);
    world.pass(pause);
    return !!world.uim.getUI(OTHER);
  });
  world.uim.hide(SHOP);
  expect(open).toEqual([true, true, false]);
});

test('a second tap on a fight key doesn’t fall through to the map when the first one has opened a window there', () => {
  const ground = baseLayer.get('sceneLayer').addChild(new Rect(1136, 640));
  const { btn_buy } = world.open(Shop);
  const walks = vi.fn();
  ground.touchEnabled = true;
  ground.on('tap', walks);
  fightKeys.add(btn_buy);
  btn_buy.on('tap', () => world.uim.hide(SHOP));
  world.pass(1000);
  const { x, y } = btn_buy.localToGlobal(20, 10);
  for (const pause of [200, 300, 0]) {
    world.stage.touches.tap(x, y);
    world.pass(pause);
  }
  ground.dispose();
  expect(walks).toHaveBeenCalledTimes(1);
});

test('a tap on a window that nobody has seen yet is none, and the next one counts at once', () => {
  world.open(Shop);
  uim.hide(SHOP);
  world.pass(1000);
  const { btn_buy } = uim.show(SHOP) as Shop;
  const pressed = vi.fn();
  btn_buy.on('tap', pressed);
  const counts = [50, 0].map(pause => {
    world.stage.settle();
    finger(btn_buy);
    world.pass(pause);
    return pressed.mock.calls.length;
  });
  uim.hide(SHOP);
  expect(counts).toEqual([0, 1]);
});

test('a double tap unfolds a list, and a later one folds it again', () => {
  const { btn_buy, txt_far } = world.open(Shop);
  folders.add(btn_buy);
  btn_buy.on('tap', () => {
    txt_far.visible = !txt_far.visible;
  });
  world.pass(1000);
  const shown = [150, 350, 0].map(pause => {
    finger(btn_buy);
    world.pass(pause);
    return txt_far.visible;
  });
  world.uim.hide(SHOP);
  expect(shown).toEqual([false, false, true]);
});

test('a double tap on a thing chooses it, or takes one away, and a later tap the next', () => {
  const { btn_next } = world.open(Shop);
  const list = btn_next.parent!.addChild(new List<CellRecord>(BagEquipRender));
  list.selectable = false;
  const rows = [7, 8, 9].map((id): CellRecord => ({ lid: new Long(id, 0), itemId: 1 }));
  const goes = [choose, take].map(act => {
    list.data = rows;
    list.off('itemTap');
    list.on('itemTap', ({ item }) => act(item));
    world.pass(1000);
    return [150, 450, 0].map(pause => {
      world.stage.touches.tap(list.localToGlobal(30, 30).x, list.localToGlobal(30, 30).y);
      world.pass(pause);
      return act === choose ? !!rows[0]!.selected : list.data.length;
    });
  });
  function choose(row: CellRecord): void {
    row.selected = !row.selected;
    list.redraw(row);
  }
  function take(row: CellRecord): void {
    list.data = list.data.items.filter(one => one !== row);
  }
  world.uim.hide(SHOP);
  expect(goes).toEqual([
    [true, true, false],
    [2, 2, 1],
  ]);
});

test.each([
  ['a double tap takes one thing away, not the next that comes under the finger', 2, [1, 1, 1]],
  ['who taps on takes away one after the other', 10, [9, 9, 3]],
  ['who is impatient takes away what he sees', 3, [2, 2, 1]],
])('%s, also when the zone does it', (_, times, taken) => {
  const { btn_next } = world.open(Shop);
  const list = btn_next.parent!.addChild(new List<CellRecord>(BagEquipRender));
  list.selectable = false;
  let late = 0;
  list.on('itemTap', ({ item }) => {
    const take = () => (list.data = list.data.items.filter(one => one !== item));
    if (!late) return take();
    Press.asks(BUY);
    clock.after(late, () => {
      Press.hears(BUY + 1);
      take();
    });
  });
  const gone = [0, 200, 900].map(line => {
    late = line;
    list.data = Array.from({ length: 12 }, (_, id): CellRecord => ({ lid: new Long(id + 1, 0), itemId: 1 }));
    world.pass(1000);
    for (let tap = 0; tap < times; tap++) {
      world.stage.touches.tap(list.localToGlobal(30, 30).x, list.localToGlobal(30, 30).y);
      world.pass(300);
    }
    world.pass(3000);
    return 12 - list.data.length;
  });
  world.uim.hide(SHOP);
  expect(gone).toEqual(taken);
});

test('a long list that jumps under the finger takes no second tap for the row that has come there', () => {
  const window = world.open(Shop);
  const list = new List(BagEquipRender, vertical({ gap: 0 }));
  const scroller = window.addChild(new Scroller(list)).setSize(60, 250);
  list.data = Array.from({ length: 200 }, () => ({ itemId: 1 }));
  const tapped: number[] = [];
  list.on('itemTap', ({ index }) => {
    tapped.push(index);
    scroller.scrollV += (5 + (tapped.length % 5)) * 60;
  });
  const points = Array.from({ length: 20 }, (_, at) => scroller.localToGlobal(30, 30 + 40 * (at % 5)));
  for (const { x, y } of points) {
    world.pass(2000);
    world.stage.touches.tap(x, y);
    world.pass(50);
    world.stage.touches.tap(x, y);
  }
  expect(tapped).toHaveLength(points.length);
  world.uim.hide(SHOP);
});

test('each tap in a fight counts, whatever it opens', () => {
  const { btn_buy } = world.open(Shop);
  fightKeys.add(btn_buy);
  const pressed = vi.fn(() => {
    Press.asks(BUY);
    world.open(Shop, null, OTHER).setPosition(0, 400);
  });
  btn_buy.on('tap', pressed);
  world.pass(1000);
  for (const _ of [1, 2, 3]) {
    finger(btn_buy);
    world.pass(100);
  }
  world.uim.hide(SHOP);
  world.uim.hide(OTHER);
  expect(pressed).toHaveBeenCalledTimes(3);
});

test('what a busy page hears late belongs to the moment in which it was touched', () => {
  const { btn_buy } = world.open(Shop);
  const pressed = vi.fn(() => Press.asks(BUY));
  btn_buy.on('tap', pressed);
  world.pass(1000);
  const { x, y } = btn_buy.localToGlobal(20, 10);
  for (const late of [0, 600]) {
    world.stage.touches.begin(1, x, y, late);
    world.stage.touches.end(1, x, y, late);
    world.pass(800);
  }
  world.pass(2000);
  world.uim.hide(SHOP);
  expect(pressed).toHaveBeenCalledTimes(1);
});

test('a key presses its own control, whatever lies over it', () => {
  const shop = world.open(Shop);
  const pressed = vi.fn(() => Press.asks(BUY));
  shop.btn_buy.on('tap', pressed);
  shop.addChild(new Rect(400, 300)).touchEnabled = true;
  world.pass(1000);
  for (const _ of [1, 2]) {
    keyboard.tap(shop.btn_buy);
    world.pass(2000);
  }
  world.uim.hide(SHOP);
  expect(pressed).toHaveBeenCalledTimes(2);
});
