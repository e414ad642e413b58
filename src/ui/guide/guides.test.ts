import { afterEach, beforeEach, expect, test } from 'vitest';
import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { PopUpBase } from '../PopUpBase';
import { testWindows } from '../testWindows';
import type { GuideStep } from './GuideBase';
import { GuideManager } from './GuideManager';
import { GuideView } from './GuideView';

const Tab = withSkin(ItemRenderer<string>, skin('TestGuidedTabSkin', { w: 80, h: 40, parts: { btn_tab: { w: 80, h: 40, touch: false } } }));
const Panel = withSkin(
  PopUpBase,
  skin('TestGuidedSkin', {
    w: 300,
    h: 200,
    parts: {
      btn_a: { text: '甲', at: [20, 20] },
      btn_b: { text: '乙', at: [20, 120] },
      list_tabs: { at: [200, 20], w: 80, h: 40, cell: Tab },
      scro_more: { at: [200, 80], w: 80, h: 60 },
      btn_far: { in: 'scro_more', text: '丙', at: [0, 200], w: 80, h: 40 },
    },
  }),
);

const step = (id: number, control: string, more = {}) => ({ id, direction: 3, control, ...more });
const guideStepCfg = {
  1: step(1, '5000#btn_a', { force: 1 }),
  2: step(2, '5000#btn_b'),
  3: step(3, '5000#btn_a'),
  4: step(4, '5000#btn_b'),
  5: step(5, '5000#nothing'),
  6: step(6, '5000#btn_a', { model: 1 }),
  7: step(7, '5000#btn_tab', { model: 1 }),
  8: step(8, '5000#btn_far', { model: 1 }),
};
const guideCfg = {
  10: { id: 10, steps: '1#2#3', task: '7#1', num: 1 },
  11: { id: 11, steps: '4', task: '8#1', num: 2 },
  12: { id: 12, steps: '4', task: '9#2', num: 0 },
  13: { id: 13, steps: '5', task: '9#1' },
  14: { id: 14, steps: '4', task: '6#1', delay: 3000 },
  15: { id: 15, steps: '6', task: '5#1', num: 1 },
  16: { id: 16, steps: '7#8', task: '5#2', num: 1 },
  17: { id: 17, steps: '3#5', num: 0 },
};

let world: ReturnType<typeof testWindows>;
let guides: GuideManager;
let sent: unknown[][];
beforeEach(() => {
  world = testWindows({ guideCfg, guideStepCfg, global: { 188: { value: '9' } } });
  guides = new GuideManager();
  sent = requests(RoleModel.ins(), 'send23');
});
afterEach(() => {
  guides.cancelNowGuide();
  world.close();
  delete js_gameVars.guide;
});

const reach = (id: number, state: number) => guides.update('shown', { id, state });
const started = () => sent.map(([, guide]) => guide);

test('a guide leads from control to control, and is over after the last one', () => {
  const panel = world.open(Panel);
  reach(7, 1);
  const guide = guides.get(10)!;
  const words: unknown[] = [];
  for (const button of [panel.btn_b, panel.btn_a, panel.btn_b, panel.btn_a]) {
    world.tap(button); // a wrong control changes nothing
    words.push([guide._curStep, guide._status]);
  }
  expect(words).toEqual([
    [0, 1],
    [1, 1],
    [2, 1],
    [0, 2],
  ]);
  expect([guide.view, guides.ingGuide, started()]).toEqual([null, false, [10]]);
});

test.each([
  ['its task starts it as often as its row says', [8, 8, 8], 1, [11, 11]],
  ['a task of the list 188 starts it every time, also without any left', [9, 9, 9], 2, [12, 12, 12]],
  ['another state of the task starts nothing', [7, 8], 5, []],
])('%s', (_, tasks, state, expected) => {
  for (const task of tasks) {
    reach(task, state);
    guides.cancelNowGuide();
  }
  expect(started()).toEqual(expected);
});

test('a start setting switches the guides off', () => {
  js_gameVars.guide = true;
  reach(7, 1);
  expect(started()).toEqual([]);
});

test('a guide that is started again while it waits for its control is over with its last step, too', () => {
  reach(8, 1);
  reach(8, 1);
  world.pass(300);
  const panel = world.open(Panel);
  world.pass(300);
  world.tap(panel.btn_b);
  world.pass(300);
  expect([guides.get(11)!._status, guides.get(11)!.view]).toEqual([2, null]);
});

test('a guide waits for its control up to ten seconds', () => {
  reach(8, 1);
  world.pass(5000);
  const panel = world.open(Panel);
  world.pass(300);
  expect(guides.get(11)!.view?.stage).toBe(world.stage);
  world.tap(panel.btn_b);
  expect(guides.get(11)!._status).toBe(2);
  reach(9, 1);
  world.pass(10_500);
  expect([guides.get(13)!._status, guides.ingGuide]).toEqual([0, false]);
});

test('a guide that has lost its way begins with its first step the next time', () => {
  const panel = world.open(Panel);
  guides.active(17);
  world.tap(panel.btn_a);
  world.pass(10_500);
  guides.active(17);
  expect([guides.get(17)!._curStep, guides.get(17)!.view?.stage]).toEqual([0, world.stage]);
});

test('a forced guide ends the running one; a delayed one starts later', () => {
  world.open(Panel);
  reach(8, 1);
  reach(7, 1);
  expect([guides.get(11)!._status, guides.get(10)!._status, guides.nowType]).toEqual([0, 1, 10]);
  guides.cancelNowGuide();
  reach(6, 1);
  expect(guides.get(14)!._status).toBe(0);
  world.pass(3000);
  expect(guides.get(14)!._status).toBe(1);
});

test('a guide that keeps touches from all but its control lets them pass while that rests or a window lies over it', () => {
  const masks = (): boolean => {
    world.pass(200);
    return guides.masks;
  };
  const panel = world.open(Panel);
  reach(5, 1);
  const before = masks();
  panel.btn_a.enabled = false;
  const resting = masks();
  panel.btn_a.enabled = true;
  world.open(Panel, null, 5001);
  const below = masks();
  world.uim.hide(5001);
  expect([before, resting, below, masks()]).toEqual([true, false, false, true]);
});

test('a guide leads to a tab, whose whole row is tapped, and to what lies beyond the edge of a scroller', () => {
  const panel = world.open(Panel);
  panel.list_tabs.data = ['丁'];
  world.pass(100);
  reach(5, 2);
  const steps: unknown[] = [];
  for (const control of [panel.list_tabs, panel.btn_far]) {
    world.pass(300);
    const { x, y } = control.localToGlobal(control.width / 2, control.height / 2);
    world.stage.touches.tap(x, y);
    world.pass(300);
    steps.push([guides.get(16)!._curStep, guides.get(16)!._status]);
  }
  expect(steps).toEqual([
    [1, 1],
    [0, 2],
  ]);
});

test('what a window points at by itself keeps no touches from the rest', () => {
  const panel = world.open(Panel);
  const pointer = new GuideView();
  pointer.init1({ ...guideStepCfg[6], _status: 0 } as GuideStep, panel.btn_a, false, world.stage);
  world.pass(200);
  const { x, y } = panel.btn_b.localToGlobal(10, 10);
  expect([pointer.visible, world.stage.touches.find(x, y)]).toEqual([true, panel.btn_b]);
  pointer.destroy();
});

test('the task store can name a guide: it ends the one before it, and can be ended itself', () => {
  gd.task.addObserver(guides);
  for (const named of [11, 12]) letTell(gd.task, 'shown', named);
  expect([started(), guides.get(11)!._status, guides.isRunning(12), guides.ingGuide]).toEqual([[11, 12], 0, true, true]);
  guides.cancelNowGuide();
  expect(guides.isAnyGuideActived()).toBe(false);
});
