import { afterEach, beforeEach, expect, test } from 'vitest';
import { Item } from '../config/item';
import { Capability } from '../core/Capability';
import { gd } from '../core/live';
import { Rect } from '../engine/Shape';
import { skin, withSkin } from '../engine/skin';
import { PopUpBase } from '../ui/PopUpBase';
import { testWindows } from '../ui/testWindows';
import '../game/features';
import { standInRow } from './placement';
import type { TipBase } from './TipBase';
import { TipsManager } from './TipsManager';

const SWORD = 1;
const BETTER = 2;
const PILL = 3;
const row = (name: string, slot = 0) => ({ [Item.name]: name, [Item.slot]: slot });
const item = { [SWORD]: row('木剑', 1), [BETTER]: row('铁剑', 1), [PILL]: row('回春丹') };

let world: ReturnType<typeof testWindows>;
let all: TipsManager;
beforeEach(() => {
  world = testWindows({ item });
  Object.assign(gd.bag, { itemSurplusNum: {} });
  all = new TipsManager();
  all.init();
  world.live({ tips: all });
});
afterEach(() => {
  all.closeTip();
  world.close();
});

/** A window that lies below the tooltips. */
const Under = withSkin(PopUpBase, skin('TestUnderTipSkin', { w: 1100, h: 600, parts: { ground: { kind: 'rect', w: 1100, h: 600 } } }));

/** The shown panels from left to right: main, second and third slot. */
const shown = () =>
  [all.curTip, all.secondTips, all.secondToolTips, all.thirdTips]
    .map(tip => (tip?.parent && tip.visible ? tip.constructor.name : '-'))
    .join(' ');

test.each([
  ['an item', 1, { itemId: PILL }, 3, 'ToolTipsSimple - - -'],
  ['a piece that only lies there', 0, { itemId: BETTER }, 3, 'ArmTipsSimple - - -'],
  ['a piece of the bag beside the worn one', 0, { itemId: BETTER }, 1, 'ArmTipsSimple ArmTipsSimple - -'],
  ['a plain text', 5, '勾选后显示', undefined, 'NormalTips - - -'],
  ['a type that nobody brought', 77, { itemId: PILL }, 3, '- - - -'],
])('tooltips tell about %s', (_, type, record, mode, expected) => {
  gd.player.equipInfo[1] = { itemId: SWORD, index: 1 } as never;
  all.showTips(type, record, mode);
  expect(shown()).toBe(expected);
  all.closeTip();
  expect(shown()).toBe('- - - -');
});

test('a further piece takes the third slot and keeps the second one', () => {
  gd.player.equipInfo[1] = { itemId: SWORD, index: 1 } as never;
  all.showTips(0, { itemId: BETTER }, 1);
  all.showTips(0, { itemId: SWORD }, 2, 0, 0, 3);
  expect(shown()).toBe('ArmTipsSimple ArmTipsSimple - ArmTipsSimple');
  all.showTips(1, { itemId: PILL }, 3);
  expect(shown()).toBe('ToolTipsSimple - - -');
});

test.each([true, false])('a tap elsewhere closes the tooltips, but not the tap that opened them (phone: %s)', phone => {
  Capability.mobileUI = phone;
  const under = world.open(Under);
  under.ground.on('tap', () => taps++ || all.showTips(1, { itemId: PILL, xx: 400, yy: 200 }, 3));
  let taps = 0;
  const after = [0, 0].map(() => {
    world.tap(under.ground);
    world.pass();
    return shown();
  });
  expect(after).toEqual(['ToolTipsSimple - - -', '- - - -']);
});

test.each([
  ['a tooltip keeps a tap on itself from what lies below', true, 1, { itemId: PILL }, 0],
  ['a list of choices goes with any tap beside it, on a desktop as well', false, 36, { btnNames: ['替换1称号'], p: { x: 700, y: 300 } }, 1],
])('%s', (_, mobile, type, record, pressed) => {
  Capability.mobileUI = mobile;
  const under = world.open(Under);
  let taps = 0;
  under.ground.on('tap', () => taps++);
  all.showTips(type, record, 3);
  world.pass();
  const { x, y } = all.curTip!;
  world.stage.touches.tap(x + (pressed ? -60 : 130), y + 40);
  expect([taps, shown()]).toEqual([pressed, '- - - -']);
});

test('what the mouse has opened ends with what it tells about, and not with a click on it', () => {
  Capability.mobileUI = false;
  const under = world.open(Under);
  const thing = under.addChild(new Rect(60, 60).setPosition(200, 200));
  thing.on('over', () => all.showTips(1, { itemId: PILL, xx: 400, yy: 200 }, 3)).on('out', () => all.closeTip());
  const { x, y } = thing.localToGlobal(30, 30);
  const seen = [
    () => world.stage.touches.hover(x, y),
    () => world.tap(thing),
    () => thing.dispose(),
    () => world.stage.touches.hover(x + 1, y),
  ];
  const after = seen.map(step => {
    step();
    world.pass();
    return shown();
  });
  expect(after).toEqual([...Array(3).fill('ToolTipsSimple - - -'), '- - - -']);
});

test('a tooltip that a link opened survives the tap on the link', () => {
  all.showTips(1, { itemId: PILL }, 3, 0, 0, 1, true);
  all.showTips(1, { itemId: PILL }, 3, 0, 0, 1, true);
  all.closeTip();
  expect(shown()).toBe('ToolTipsSimple - - -');
  all.closeTip();
  expect(shown()).toBe('- - - -');
});

test.each([
  ['right of its cell', [100, 160], 168],
  ['left of it where the right side is full', [1000, 1060], 732],
])('a tooltip stands %s', (_, edges, x) => {
  all.showTips(1, { itemId: PILL, xx: edges[0]! + 30, yy: 100, edges }, 3);
  expect([all.curTip!.x, all.curTip!.y]).toEqual([x, 100]);
});

test.each([
  ['as they were asked to', 200, 100, [200, 500, 800], 100],
  ['as far left as they need', 900, 500, [216, 516, 816], 220],
])('panels stand side by side %s', (_, x, y, xs, top) => {
  const panels = [300, 300, 300].map(width => ({ x: 0, y: 0, width, height: 400 }) as TipBase);
  Object.assign(panels[0]!, { x, y });
  standInRow(panels, 1136, 640);
  expect([panels.map(panel => panel.x), new Set(panels.map(panel => panel.y))]).toEqual([xs, new Set([top])]);
});
