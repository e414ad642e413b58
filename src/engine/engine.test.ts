import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Button, RadioButton, RadioGroup } from './Button';
import { Changed } from './Changed';
import { Component } from './Component';
import { clock } from './clock';
import type { DisplayObject } from './DisplayObject';
import { device } from './device';
import { Group } from './Group';
import { hiddenBeat } from './hiddenBeat';
import { Image } from './Image';
import { readKtx } from './ktx';
import { Label } from './Label';
import { Collection, ItemRenderer, List } from './List';
import { tile, vertical } from './layouts';
import { Pace } from './Pace';
import { load } from './resources';
import { rowsLayout } from './rows';
import { Scroller } from './Scroller';
import { Rect } from './Shape';
import { Slider } from './Slider';
import { fitDesign, Stage } from './Stage';
import { skin, withSkin } from './skin';
import { stopTweens, tween } from './tween';

let stage: Stage;
beforeEach(() => {
  clock.freeze();
  stage = new Stage();
});
afterEach(() => {
  stage.disposeChildren();
  clock.release();
});

test('a child that is added again moves to the top, and indexes are clamped', () => {
  const group = new Group();
  const [a, b, c] = [new Group(), new Group(), new Group()];
  group.addChild(a);
  group.addChildAt(b, 999);
  group.addChildAt(c, -5);
  expect(group.children).toEqual([c, a, b]);
  group.addChild(a);
  expect(group.children).toEqual([c, b, a]);
  group.removeChild(new Group());
  expect(group.numChildren).toBe(3);
});

test('what changes while others are brought up to date comes after them, and one that fails stops none', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const [changed, seen] = [new Changed<number>(), [] as number[]];
  for (const one of [3, 1, 2, 1]) changed.add(one);
  const update = (one: number): void => {
    seen.push(one);
    if (one === 1) changed.add(0);
    if (one === 2) throw new Error('broken');
  };
  for (let picture = 0; picture < 2; picture++) changed.settle('a number', update, (a, b) => a - b);
  expect(seen).toEqual([1, 2, 3, 0]);
  expect(log).toHaveBeenCalledOnce();
});

test('everything stays harmless after disposal', () => {
  const button = stage.addChild(new Button({ text: '确定' }));
  button.dispose();
  button.dispose();
  button.x = 5;
  button.scale = 2;
  button.label = '取消';
  stage.addChild(button);
  stage.settle();
  expect(stage.numChildren).toBe(0);
});

test('an object takes back the timers that still run when it ends, and keeps no others until then', () => {
  const group = new Group();
  const ran: string[] = [];
  for (let again = 0; again < 3; again++) {
    clock.cancel(group.after(10, () => ran.push('taken back')));
    group.after(10, () => ran.push('over'));
    clock.advance(20);
  }
  group.every(10, () => ran.push('for good'));
  const cancel = vi.spyOn(clock, 'cancel');
  group.dispose();
  clock.advance(50);
  expect([ran, cancel.mock.calls.length, clock.pending]).toEqual([['over', 'over', 'over'], 1, 0]);
});

test('what has ended starts nothing that would go on, and ends what it is given', () => {
  const group = new Group();
  const ran: string[] = [];
  group.dispose();
  group.after(10, () => ran.push('after'));
  group.every(10, () => ran.push('every'));
  const kept = group.keep(new Group());
  tween<Group>(group, { loop: true }).to({ x: 5 }, 10);
  clock.advance(50);
  expect([ran, kept.disposed, clock.pending]).toEqual([[], true, 0]);
});

test('points go through scale, turn and anchor and back', () => {
  const outer = stage.addChild(new Group());
  const inner = outer.addChild(new Rect(20, 10));
  Object.assign(outer, { x: 100, y: 50, scale: 2 });
  Object.assign(inner, { x: 30, y: 40, rotation: 90, anchorOffsetX: 10, anchorOffsetY: 5, scaleX: -1 });
  const on = inner.localToGlobal(10, 5);
  expect(on).toEqual({ x: 160, y: 130 });
  const there = inner.localToGlobal(3, 8);
  const back = inner.globalToLocal(there.x, there.y);
  expect(back.x).toBeCloseTo(3);
  expect(back.y).toBeCloseTo(8);
});

test('taps fall through groups without a ground, bubble to the parents and can be stopped', () => {
  const heard: string[] = [];
  const map = stage.addChild(new Rect(1136, 640));
  map.on('tap', () => heard.push('map'));
  const bar = stage.addChild(new Group());
  bar.setSize(1136, 640);
  bar.on('tap', () => heard.push('bar'));
  const button = bar.addChild(new Button({ text: '背包' }));
  button.on('tap', touch => {
    heard.push('button');
    if (heard.length > 4) touch.stop();
  });
  stage.touches.tap(500, 500);
  stage.touches.tap(20, 20);
  expect(heard).toEqual(['map', 'button', 'bar']);
  button.enabled = false;
  stage.touches.tap(20, 20);
  expect(heard).toHaveLength(3);
  bar.touchChildren = false;
  stage.touches.tap(20, 20);
  expect(heard.at(-1)).toBe('map');
});

test('a beat that was on its way when the page was shown is none', () => {
  const page = { hidden: true, addEventListener() {} };
  const worker = { postMessage() {}, onmessage() {} };
  vi.stubGlobal('document', page);
  vi.stubGlobal('Worker', function Worker() {
    return worker;
  });
  const run = vi.fn();
  hiddenBeat(run);
  worker.onmessage();
  page.hidden = false;
  worker.onmessage();
  vi.unstubAllGlobals();
  expect(run).toHaveBeenCalledOnce();
});

test('a touch counts from when the finger came, unless the page dates it by another clock', () => {
  const canvas = Object.assign(new EventTarget(), { setPointerCapture() {} });
  vi.stubGlobal('addEventListener', () => {});
  stage.touches.listen(canvas as never);
  vi.unstubAllGlobals();
  const late = [300, 10_000_000, -500].map(ago => {
    const event = Object.assign(new Event('pointerdown'), { pointerId: 1, clientX: 5, clientY: 5 });
    canvas.dispatchEvent(Object.defineProperty(event, 'timeStamp', { value: performance.now() - ago }));
    return Math.round((clock.now - stage.touches.at) / 100) * 100;
  });
  expect(late).toEqual([300, 0, 0]);
});

test('a finger hits small controls beside it, the nearest one first, and nothing through what covers them', () => {
  const heard: string[] = [];
  const hear = (name: string, control: DisplayObject) => control.on('tap', () => void heard.push(name));
  const put = (name: string, control: Group | Rect, x: number, y: number, on: Group = stage) => {
    hear(name, on.addChild(control));
    return control.setPosition(x, y);
  };
  const tap = (x: number, y: number) => {
    heard.length = 0;
    stage.touches.tap(x, y);
    return heard[0];
  };
  put('map', new Rect(1136, 640), 0, 0);
  put('left', new Button({ w: 20, h: 20 }), 100, 100);
  put('right', new Button({ w: 20, h: 20 }), 150, 100);
  expect([110, 80, 76, 130, 140, 155].map(x => tap(x, 110))).toEqual(['left', 'left', 'map', 'left', 'right', 'right']);

  // A cell with a cross on its corner.
  const cell = stage.addChild(new Group());
  cell.setSize(60, 60).setPosition(300, 100);
  cell.touchArea = true;
  hear('cell', cell);
  put('cross', new Button({ w: 16, h: 16 }), 48, -4, cell);
  expect([tap(330, 130), tap(345, 112), tap(375, 100)]).toEqual(['cell', 'cross', 'cross']);

  const window = stage.addChild(new Group()).setPosition(60, 60);
  window.addChild(new Rect(80, 80));
  expect([110, 145].map(x => tap(x, 110))).toEqual([undefined, 'right']);
  window.x = 122;
  expect([125, 118].map(x => tap(x, 110))).toEqual([undefined, 'left']);
});

test('rows that do nothing leave the touches beside a tab to it, rows that can be chosen keep theirs', () => {
  class Row extends ItemRenderer {
    protected override createChildren(): void {
      this.setSize(200, 40);
      this.addChild(new Rect(200, 40));
    }
    protected override selectedChanged(): void {}
  }
  const heard: string[] = [];
  const window = stage.addChild(new Component());
  window.addChild(new Button({ w: 100, h: 20 })).on('tap', () => void heard.push('tab'));
  const scroller = window.addChild(new Scroller()).setPosition(0, 24).setSize(200, 100) as Scroller;
  const list = scroller.addChild(new List(Row));
  list.data = [1, 2];
  const tapRow = (selectable: boolean): string | undefined => {
    list.selectable = selectable;
    stage.settle();
    heard.length = 0;
    stage.touches.tap(50, 34);
    return heard[0];
  };
  expect([false, true].map(tapRow)).toEqual(['tab', undefined]);
});

test('only the player changes a radio group loudly', () => {
  const group = new RadioGroup();
  const buttons = ['a', 'b'].map(value => Object.assign(new RadioButton({ text: value }), { value, group }));
  buttons[1].x = 200;
  for (const one of buttons) stage.addChild(one);
  const changed = vi.fn();
  group.on('change', changed);
  group.selectedValue = 'a';
  expect(changed).not.toHaveBeenCalled();
  stage.touches.tap(210, 10);
  expect(group.selectedValue).toBe('b');
  stage.touches.tap(210, 10);
  expect(changed).toHaveBeenCalledTimes(1);
});

test('a long text shrinks, then is cut; running text never starts a line with a comma, nor parts a number or a remark in brackets', () => {
  const name = new Label({ text: '远古传承赤霄焚岳诛仙剑', size: 14 });
  name.width = 100;
  expect(name.lines[0].pieces[0].text).toMatch(/^远古.*….*剑$/);
  expect(name.textWidth).toBeLessThanOrEqual(100);
  const story = new Label({ text: '一二三四五，六七', size: 20, wrap: true });
  story.width = 100;
  expect(story.lines.map(line => line.pieces.map(piece => piece.text).join(''))).toEqual(['一二三四', '五，六七']);
  expect(story.textHeight).toBe(60);
  story.text = '一二三四”。五';
  expect(story.lines.map(line => line.pieces.map(piece => piece.text).join(''))).toEqual(['一二三', '四”。五']);
  story.text = '一二三(+四)五';
  expect(story.lines.map(line => line.pieces.map(piece => piece.text).join(''))).toEqual(['一二三', '(+四)五']);
  story.text = '一二三12,000四';
  expect(story.lines.map(line => line.pieces.map(piece => piece.text).join(''))).toEqual(['一二三', '12,000四']);
});

test.each(['', '\n', '\n\n字', '字', '，'.repeat(10_000), '1'.repeat(10_000), '一二三，4567 '.repeat(1000)])(
  'a text fits or ends in any place: %.9s',
  text => {
    for (const size of [0, 1, 100, Number.NaN, Number.POSITIVE_INFINITY])
      for (const wrap of [false, true]) {
        const label = new Label({ text, wrap }).setSize(size, size) as Label;
        expect(label.lines.length).toBeGreaterThan(0);
        for (let width = 40; width > -40; width -= 20) label.cutTo(width);
        expect(label.textWidth).toBeLessThan(100);
      }
  },
);

test('on phones small texts grow until they can be read; marks and desktops keep their sizes', () => {
  const high = (size: number, exact = false) => new Label({ text: '灯', size, exact }).textWidth;
  expect([10, 14, 18, 20, 25].map(size => high(size))).toEqual([16, 17, 19, 20, 25]);
  expect(high(12, true)).toBe(12);
  const narrow = new Label({ text: '灯影灯影', size: 14 });
  narrow.width = 50;
  expect(narrow.lines[0].height).toBe(22);
  expect(narrow.lines[0].pieces[0].text).toBe('灯影灯…'); // 16 is the least
  device.isPhone = false;
  expect(high(14)).toBe(14);
  device.isPhone = true;
});

test('a tap on a link tells its address', () => {
  const label = stage.addChild(new Label());
  label.runs = [{ text: '前往' }, { text: '望月楼', href: 'go,5' }];
  const links: string[] = [];
  label.on('link', ({ href }) => links.push(href));
  stage.touches.tap(5, 5);
  stage.touches.tap(40, 5);
  expect(links).toEqual(['go,5']);
});

class NumberCell extends ItemRenderer<{ n: number }> {
  readonly label = this.addChild(new Label());
  protected override dataChanged(): void {
    this.label.text = this.data?.n;
    this.setSize(50, 20);
  }
}

test('a list reuses its cells, keeps the choice and tells of taps', () => {
  const rows = new Collection([{ n: 1 }, { n: 2 }, { n: 3 }]);
  const list = stage.addChild(new List(NumberCell, tile({ columns: 2, gap: 0 })));
  list.data = rows;
  const tapped: unknown[] = [];
  list.on('itemTap', ({ index }) => tapped.push(index));
  stage.settle();
  const [first] = list.cells;
  stage.touches.tap(90, 15); // beside the label of the second cell
  expect(tapped).toEqual([1]);
  expect(list.selectedItem).toEqual({ n: 2 });
  rows.replaceAll([{ n: 7 }]);
  stage.settle();
  expect(list.cells).toHaveLength(1);
  expect(list.cells[0]).toBe(first);
  expect((list.cells[0] as NumberCell).label.text).toBe('7');
});

test('no press between two pictures meets the new rows of a list, which lie in one place', () => {
  const list = stage.addChild(new List(NumberCell, tile({ columns: 2, gap: 0 })));
  const tapped: unknown[] = [];
  list.on('itemTap', ({ index }) => tapped.push(index));
  list.data = [{ n: 1 }, { n: 2 }, { n: 3 }];
  list.draw(); // as somebody does who asks how large it is
  stage.touches.tap(10, 15);
  stage.settle();
  stage.touches.tap(10, 15);
  expect(tapped).toEqual([0]);
});

test('edges follow the parent and can be animated', () => {
  const box = stage.addChild(new Group());
  box.setSize(400, 300);
  const right = box.addChild(new Rect(50, 20));
  Object.assign(right, { right: 10, bottom: 0 });
  const wide = box.addChild(new Rect(0, 20));
  wide.width = Number.NaN;
  Object.assign(wide, { left: 10, right: 10 });
  stage.settle();
  expect([right.x, right.y, wide.width]).toEqual([340, 280, 380]);
  tween(right as { right?: number }).to({ right: 110 }, 100);
  clock.advance(200);
  stage.settle();
  expect(right.x).toBe(240);
});

test('a finger scrolls the content and taps nothing', () => {
  const content = new Group();
  const button = content.addChild(new Button({ h: 400 }));
  const tapped = vi.fn();
  button.on('tap', tapped);
  const scroller = stage.addChild(new Scroller(content));
  scroller.setSize(100, 100);
  stage.touches.begin(1, 50, 90);
  for (let y = 90; y >= 30; y -= 10) {
    clock.advance(16);
    stage.touches.move(1, 50, y);
  }
  expect(scroller.scrollV).toBeGreaterThan(30);
  stage.touches.end(1, 50, 30);
  clock.advance(2000);
  expect(tapped).not.toHaveBeenCalled();
  expect(scroller.scrollV).toBeLessThanOrEqual(300);
  scroller.glideTo({ v: 999 });
  clock.advance(2000);
  expect(scroller.scrollV).toBe(300);
});

test('a list that got shorter comes back into view, unless a finger holds it', () => {
  const rows = new Group();
  const row = rows.addChild(new Rect(100, 900));
  const scroller = stage.addChild(new Scroller(rows)).setSize(100, 100) as Scroller;
  const shrink = (height: number) => {
    row.height = height;
    stage.settle();
    return scroller.scrollV;
  };
  scroller.scrollV = 800;
  const seen = [shrink(500)];
  stage.touches.begin(1, 50, 50);
  seen.push(shrink(300));
  stage.touches.end(1, 50, 50);
  clock.advance(1000);
  seen.push(scroller.scrollV);
  scroller.glideTo({ v: 0 });
  seen.push(shrink(150));
  clock.advance(1000);
  expect([...seen, scroller.scrollV]).toEqual([400, 400, 200, 50, 50]);
});

test('patience ends when the page has run so long, not when it has stood still', () => {
  const ends = vi.fn();
  clock.patience(1000, ends);
  clock.advance(60_000, 60_000);
  expect(ends).not.toHaveBeenCalled();
  clock.advance(1000);
  expect(ends).toHaveBeenCalledOnce();
});

test('a slow line has its time for a large file, and a server that says nothing is given up', async () => {
  vi.useFakeTimers();
  const ended = ({ signal }: { signal: AbortSignal }) =>
    new Promise<never>((_, fail) => signal.addEventListener('abort', () => fail(signal.reason)));
  const threeMinutes = () => new Promise<Blob>(done => setTimeout(() => done(new Blob(['{}'])), 180_000));
  vi.stubGlobal('fetch', async (url: string, request: { signal: AbortSignal }) => {
    if (url === 'silent') return ended(request);
    const blob = () => Promise.race([threeMinutes(), ended(request)]);
    return { ok: true, headers: new Headers({ 'content-length': '3000000' }), blob };
  });
  const answers = Promise.all([load('large', 'json'), load('silent', 'json')]);
  await vi.advanceTimersByTimeAsync(180_000);
  expect((await answers).map(({ ok }) => ok)).toEqual([true, false]);
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('tweens run in order, loop, and end when their object is let go', () => {
  const box = { x: 0, done: 0 };
  tween(box)
    .to({ x: 100 }, 100)
    .wait(50)
    .call(() => box.done++);
  clock.advance(112, 16);
  expect([box.x, box.done]).toEqual([100, 0]);
  clock.advance(100);
  expect(box.done).toBe(1);
  tween(box, { loop: true }).to({ x: 0 }, 50).to({ x: 10 }, 50);
  clock.advance(1000);
  expect(clock.pending).toBe(1);
  stopTweens(box);
  clock.advance(32);
  expect(clock.pending).toBe(0);
});

test('timers run in the order of their time, and one that throws stops nothing', () => {
  const order: string[] = [];
  const silence = vi.spyOn(console, 'error').mockImplementation(() => {});
  clock.after(30, () => order.push('late'));
  clock.after(10, () => {
    order.push('early');
    throw new Error('on purpose');
  });
  const repeat = clock.every(20, () => order.push('again'));
  clock.advance(48);
  clock.cancel(repeat);
  clock.advance(100);
  expect(order).toEqual(['early', 'again', 'late', 'again']);
  silence.mockRestore();
});

test.each([
  [1136, 640, 1136, 640],
  [2400, 1080, 1422, 640],
  [1024, 768, 1136, 852],
])('a screen of %i x %i shows a stage of %i x %i', (width, height, stageWidth, stageHeight) => {
  expect(fitDesign({ width, height }, { width: 1136, height: 640 })).toEqual({ width: stageWidth, height: stageHeight });
});

const BuySkin = skin('EngineTestSkin', {
  w: 300,
  h: 200,
  parts: {
    nameLabel: { kind: 'label', text: '金锤' },
    btn_less: { look: 'minus' },
    btn_buy: { text: '购买', look: 'main' },
    list_rows: { cell: NumberCell },
    img_corner: { at: [5, 6], w: 10, h: 10 },
  },
  rows: `nameLabel ~ btn_less
         list_rows
         ~ btn_buy`,
});
class BuyWindow extends withSkin(Component, BuySkin) {}

test('a skin places its parts line by line and gives them to the window', () => {
  const window = stage.addChild(new BuyWindow());
  stage.settle();
  expect(window.btn_buy.label).toBe('购买');
  expect(window.btn_less.x).toBe(300 - 34);
  expect(window.btn_buy.localToGlobal()).toEqual({ x: 300 - window.btn_buy.width, y: 156 });
  expect(window.list_rows.height).toBe(200 - 44 - 34 - 16);
  expect([window.img_corner.x, window.img_corner.y]).toEqual([5, 6]);
  expect(window.img_corner).toBeInstanceOf(Image);
});

test.each([
  [90, 60, 60],
  [60, 60, 60],
  [60.1, 60, 60.1],
  [120, 60, 60],
  [144, 60, 60],
  [50, 60, 50],
  [90, 30, 30],
])('draws on a display of %d pictures a second, asked for %i, %d', (display, asked, drawn) => {
  const pace = new Pace();
  let count = 0;
  for (let picture = 0; picture < display * 10; picture++) if (pace.isDue((picture * 1000) / display, asked)) count++;
  expect(Math.abs(count / 10 - drawn)).toBeLessThan(2);
});

test('pictures are painted once they can be seen', () => {
  const [own, window] = [new Image('own'), new Group()];
  const shown: string[] = [];
  const inside = window.addChild(new Image('inside'));
  for (const image of [own, inside]) image.on('complete', () => shown.push(String(image.source)));
  const settle = () => stage.settle(50);
  settle();
  window.visible = false;
  stage.addChild(window);
  stage.addChild(own);
  settle();
  expect(shown).toEqual(['own']);
  window.visible = true;
  settle();
  expect(shown).toEqual(['own', 'inside']);
});

/** A list of rows that can be chosen, and in it one that goes sideways. */
function scrolledRows() {
  const rows = new Group();
  const tapped = vi.fn();
  rows.addChild(new Button({ w: 200, h: 1000 })).on('tap', tapped);
  const across = Object.assign(new Scroller(Object.assign(new Group(), { width: 900, height: 50 })), { horizontal: true, vertical: false });
  rows.addChild(across).setSize(200, 50).setPosition(0, 100);
  const list = stage.addChild(new Scroller(rows));
  list.setSize(200, 300);
  stage.settle();
  const { touches } = stage;
  /** A finger that goes from a point by so much, in steps of a frame; it stays there. */
  const pull = (id: number, x: number, y: number, dx: number, dy: number) => {
    touches.begin(id, x, y);
    for (let step = 1; step <= 5; step++) {
      clock.advance(16);
      touches.move(id, x + (dx * step) / 5, y + (dy * step) / 5);
    }
  };
  return { list, across, tapped, touches, pull };
}

test('the touch that stops a gliding list chooses nothing, the next one does', () => {
  const { list, tapped, touches, pull } = scrolledRows();
  const ended = vi.fn();
  list.on('scrollEnd', ended);
  pull(1, 50, 280, 0, -200);
  touches.end(1, 50, 80);
  clock.advance(100);
  const at = list.scrollV;
  touches.tap(50, 280);
  clock.advance(1000);
  expect([list.scrollV, tapped.mock.calls.length, ended.mock.calls.length]).toEqual([at, 0, 1]);
  touches.tap(50, 280);
  expect(tapped).toHaveBeenCalledOnce();
});

test('a tap in a list may show another part of it', () => {
  const { list, tapped, touches } = scrolledRows();
  list.scrollV = 400;
  tapped.mockImplementation(() => void (list.scrollV = 0));
  touches.tap(50, 280);
  clock.advance(1000);
  expect(list.scrollV).toBe(0);
});

test('a tap that moves nothing tells of no scrolling', () => {
  const { list, touches } = scrolledRows();
  const told = vi.fn();
  list.on('scroll', told);
  touches.tap(50, 280);
  clock.advance(1000);
  expect(told).not.toHaveBeenCalled();
});

test('a finger that has rested lets a list go without a push', () => {
  const { list, touches, pull } = scrolledRows();
  pull(1, 50, 280, 0, -200);
  clock.advance(300);
  touches.end(1, 50, 80);
  clock.advance(1000);
  expect(list.scrollV).toBe(200);
});

test.each([
  ['upwards', 40, -60, 60, 0],
  ['sideways', -60, 40, 0, 60],
])('a list in a list moves only where the finger goes more its way: %s', (_, dx, dy, down, aside) => {
  const { list, across, pull } = scrolledRows();
  pull(1, 100, 120, dx, dy);
  expect([list.scrollV, across.scrollH].map(Math.abs)).toEqual([down, aside]);
});

test.each(['cancel', 'end'] as const)('a list that is pulled past its end comes back when the finger goes: %s', how => {
  const { list, touches, pull } = scrolledRows();
  pull(1, 50, 100, 0, 100);
  expect(list.scrollV).toBeLessThan(0);
  // A second finger takes the list over, and rests.
  touches.begin(2, 60, 200);
  touches.move(1, 50, 290);
  const at = list.scrollV;
  touches.end(1, 50, 290);
  expect(list.scrollV).toBe(at);
  if (how === 'end') touches.end(2, 60, 200);
  else touches.cancel(2);
  clock.advance(1000);
  expect(list.scrollV).toBeCloseTo(0);
});

test('a slider follows a finger that goes sideways and a tap, and lets the page scroll', () => {
  const rows = new Group();
  rows.addChild(new Rect(400, 1000));
  const slider = rows.addChild(new Slider({ w: 200 }));
  const scroller = stage.addChild(new Scroller(rows)).setSize(400, 300) as Scroller;
  const heard: unknown[] = [];
  slider.value = 70;
  slider.on('change', value => heard.push(value)).on('complete', value => heard.push(`${value}.`));
  const { touches } = stage;
  const pull = (x: number, y: number) => {
    touches.begin(1, 100, 20);
    touches.move(1, x, y);
    touches.end(1, x, y);
    clock.advance(1000);
  };
  pull(96, -20);
  expect([slider.value, heard, scroller.scrollV > 0]).toEqual([70, [], true]);
  scroller.scrollV = 0;
  pull(160, 30);
  touches.tap(20, 20);
  expect(heard).toEqual([80, '80.', 10, '10.']);
});

/** A KTX file with these numbers behind its mark, and so many bytes of notes and of blocks. */
function ktx(numbers: readonly number[], notes: number, blocks: number, isLittle = true): ArrayBuffer {
  const file = new ArrayBuffer(64 + notes + 4 + blocks);
  new Uint8Array(file).set([0xab, ...[...'KTX 11'].map(sign => sign.charCodeAt(0)), 0xbb, 13, 10, 26, 10]);
  const view = new DataView(file);
  for (const [at, number] of [0x04030201, ...numbers, notes, blocks].entries()) view.setUint32(12 + 4 * at, number, isLittle);
  new Uint8Array(file, 64 + notes + 4).fill(7);
  return file;
}
const head = (format: number, width: number, height: number, faces = 1) => [0, 1, 0, format, 0x1908, width, height, 0, 0, faces, 1];

test.each([
  ['four bits a pixel', ktx(head(0x8c02, 64, 32), 0, 1024), { width: 64, height: 32, size: 1024 }],
  ['two bits a pixel, behind notes, in the other order', ktx(head(0x8c01, 64, 32), 20, 512, false), { width: 64, height: 32, size: 512 }],
  ['a small picture fills whole blocks', ktx(head(0x8c03, 4, 4), 0, 32), { width: 4, height: 4, size: 32 }],
  ['a file that breaks off', ktx(head(0x8c02, 64, 32), 0, 1000), undefined],
  ['a size that no device takes', ktx(head(0x8c02, 60, 32), 0, 1024), undefined],
  ['a cube', ktx(head(0x8c02, 64, 32, 6), 0, 9999), undefined],
  ['another format', ktx(head(0x9274, 64, 32), 0, 1024), undefined],
  ['another file', new TextEncoder().encode('<html>'.repeat(20)).buffer, undefined],
])('reads compressed pictures: %s', (_, file, expected) => {
  const found = readKtx(file);
  expect(found ? { width: found.width, height: found.height, size: found.data.length } : undefined).toEqual(expected);
  expect(found?.data.every(byte => byte === 7) ?? true).toBe(true);
});

/** A thing that a page has many of. */
class Thing extends ItemRenderer<number> {
  override get comesInNumbers(): boolean {
    return true;
  }
  protected override createChildren(): void {
    this.setSize(50, 50);
  }
}

test('a list of things that come in numbers scrolls before the button beside it, and before the end of its page', () => {
  const page = stage.addChild(new Group()).setSize(400, 100);
  const button = page.addChild(new Button({ w: 100, h: 40 })).setPosition(280, 5);
  const list = page.addChild(new List(Thing, tile({ rows: 1, gap: 0 }))).setPosition(20, 0);
  const seen = (count: number) => {
    list.data = Array.from({ length: count }, (_, at) => at);
    stage.settle();
    const { parent } = list;
    return parent instanceof Scroller ? [parent.x, parent.width, parent.horizontal] : 'whole';
  };
  expect([seen(5), seen(8)]).toEqual(['whole', [20, 252, true]]);
  button.dispose();
});

test('such a list among rows scrolls in its place, and what stands below stays', () => {
  const page = stage.addChild(new Group()).setSize(400, 200);
  const [title, more] = [page.addChild(new Rect(50, 20)), page.addChild(new Rect(50, 30))];
  const list = page.addChild(new List(Thing, tile({ rows: 1, gap: 0 })));
  page.layout = rowsLayout([[title], [list], [more]]);
  const seen = (count: number) => {
    list.data = Array.from({ length: count }, (_, at) => at);
    page.contentChanged();
    stage.settle();
    return [list.localToGlobal(), more.y];
  };
  const few = seen(3);
  expect([seen(12), seen(12)]).toEqual([few, few]);
});

test('such a list stands where its page puts it, each time that it is filled', () => {
  const page = stage.addChild(new Group()).setSize(400, 100);
  const list = page.addChild(new List(Thing, tile({ rows: 1, gap: 0 })));
  const seen = [12, 12, 4, 12].map(count => {
    list.data = Array.from({ length: count }, (_, at) => at);
    list.x = count > 4 ? 10 : 100;
    stage.settle();
    return [list.localToGlobal().x, list.parent!.x + list.parent!.width];
  });
  expect(seen).toEqual([
    [10, 400],
    [10, 400],
    [100, 400],
    [10, 400],
  ]);
});

/** A row of a long list; some may be higher. */
class Line extends ItemRenderer<{ name: string; high?: boolean }> {
  static made = 0;
  static filled: string[] = [];
  protected override createChildren(): void {
    Line.made++;
    this.setSize(100, 20);
  }
  protected override dataChanged(): void {
    Line.filled.push(this.data.name);
    this.height = this.data.high ? 40 : 20;
  }
}

test('a long list that scrolls has cells for the rows in sight, and they stay below the finger', () => {
  Line.made = 0;
  const rows = Array.from({ length: 1000 }, (_, at) => ({ name: String(at), high: false }));
  const list = new List(Line, vertical({ gap: 5 }));
  const scroller = stage.addChild(new Scroller(list)).setSize(100, 200);
  const tapped = vi.fn();
  list.on('itemTap', ({ item }) => tapped(item.name));
  list.data = rows;
  const tapAt = (scrollV: number) => {
    scroller.scrollV = scrollV;
    stage.settle();
    stage.touches.tap(50, 30);
  };
  for (const place of [0, 250, 260, 12_500, 99_999, 0]) tapAt(place);
  expect(tapped.mock.calls.flat()).toEqual(['1', '11', '11', '501', '993', '1']);
  expect([Line.made < 20, list.height, scroller.maxV]).toEqual([true, 24_995, 24_795]);

  const cell = list.cells[1];
  Line.filled = [];
  list.data.itemUpdated(rows[1]!);
  list.data.itemUpdated(rows[1]!);
  stage.settle();
  expect([list.cells[1] === cell, Line.filled]).toEqual([true, ['1']]);

  scroller.height = 100;
  list.data.removeItemAt(0);
  stage.settle();
  expect(list.cells.map(({ data }) => data.name).slice(0, 3)).toEqual(['1', '2', '3']);
  expect(list.children.every(one => (one as Line).y === 25 * (one as Line).itemIndex)).toBe(true);

  // Rows of several sizes need cells of their own.
  list.data = rows.map((row, at) => ({ ...row, high: at === 500 }));
  tapAt(12_500);
  stage.settle();
  expect([list.numChildren, list.height]).toEqual([1000, 25_015]);
});

test('a mouse that rests over a long list hears of each row that comes below it, wherever it is', () => {
  const list = new List(Line, vertical({ gap: 5 }));
  const scroller = stage.addChild(new Scroller(list)).setSize(100, 200);
  list.data = Array.from({ length: 100 }, (_, at) => ({ name: String(at), high: false }));
  const over = vi.fn();
  list.on('itemTap', () => {});
  list.on('over', over);
  const turns = [10, 60, 85, 110, 135, 185].flatMap(y => [0, 1, 2, 3].map(turn => ({ y, turn })));
  for (const { y, turn } of turns) {
    scroller.scrollV = 500 * turn;
    stage.settle();
    stage.touches.hover(50, y);
  }
  expect(over).toHaveBeenCalledTimes(turns.length);
});

test('so has one below other things that scroll with it, and what was scrolled in a cell stays with its row', () => {
  class Strip extends ItemRenderer<number> {
    readonly inner = new Scroller(new Group());
    protected override createChildren(): void {
      this.setSize(100, 20);
      this.inner.horizontal = true;
      this.addChild(this.inner).setSize(100, 20).viewport!.setSize(300, 20);
    }
  }
  const page = new Group();
  page.layout = vertical({ gap: 0 });
  const head = page.addChild(new Rect(100, 400));
  const list = page.addChild(new List(Strip, vertical({ gap: 0 })));
  const scroller = stage.addChild(new Scroller(page)).setSize(100, 200);
  list.data = Array.from({ length: 500 }, (_, at) => at);
  const seen = () => {
    stage.settle();
    const rows = list.cells.filter(cell => scroller.contains(...(Object.values(cell.localToGlobal(5, 10)) as [number, number])));
    return [rows[0]?.data, rows.length, list.numChildren < 20];
  };
  const places = [0, 300, 400, 5400].map(at => {
    scroller.scrollV = at;
    return seen();
  });
  expect([...places, scroller.maxV]).toEqual([[undefined, 0, true], [0, 5, true], [0, 10, true], [250, 10, true], 10_200]);

  (list.cells.find(({ data }) => data === 250) as Strip).inner.scrollH = 80;
  head.height = 300; // what lies below comes up
  expect(seen()).toEqual([255, 10, true]);
  scroller.scrollV = 5300;
  expect(seen()).toEqual([250, 10, true]);
  scroller.scrollV = 0;
  stage.settle();
  expect((list.cells as Strip[]).map(({ inner }) => inner.scrollH).every(at => at === 0)).toBe(true);
});

test('running text stays within its height, smaller than is good to read if it must', () => {
  const label = stage.addChild(new Label({ text: '长'.repeat(90), size: 14, wrap: true })).setSize(200, 40);
  stage.settle();
  expect([label.textHeight <= 44, label.shownSize < 14]).toEqual([true, true]);
});
