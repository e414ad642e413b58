import { expect, test, vi } from 'vitest';
import { keyboard } from '../core/keyboard';
import { skin, withSkin } from '../engine/skin';
import { HeldButton } from './HeldButton';
import { PopUpBase } from './PopUpBase';
import { testWindows } from './testWindows';

const Held = withSkin(PopUpBase, skin('HeldButtonTestSkin', { frame: 'dialog', w: 300, h: 200, parts: { btn_act: { at: [100, 100] } } }));

test('a held button acts after a second, and letting it go is no tap, but the next key is one', () => {
  const world = testWindows();
  const page = world.open(Held);
  world.pass(1000);
  const act = vi.fn();
  new HeldButton(page, page.btn_act, () => 1, act);
  const { x, y } = page.btn_act.localToGlobal(10, 10);
  const counts = [500, 1500].map(ms => {
    world.stage.touches.begin(1, x, y);
    world.pass(ms);
    world.stage.touches.end(1, x, y);
    return act.mock.calls.length;
  });
  keyboard.tap(page.btn_act);
  expect([...counts, act.mock.calls.length]).toEqual([1, 2, 3]);
  world.close();
});
