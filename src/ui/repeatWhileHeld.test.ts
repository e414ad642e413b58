import { expect, test, vi } from 'vitest';
import { keyboard } from '../core/keyboard';
import { skin, withSkin } from '../engine/skin';
import { PopUpBase } from './PopUpBase';
import { repeatWhileHeld } from './repeatWhileHeld';
import { testWindows } from './testWindows';

const Held = withSkin(PopUpBase, skin('HeldTestSkin', { frame: 'dialog', w: 300, h: 200, parts: { btn_act: { at: [100, 100] } } }));

/** A window with a held button, and how often that has acted. */
function held(pauses?: number[]) {
  const world = testWindows();
  const page = world.open(Held);
  const act = vi.fn();
  const answered = repeatWhileHeld(page, page.btn_act, { act, pauses });
  world.pass(1000);
  const { x, y } = page.btn_act.localToGlobal(10, 10);
  const hold = (ms: number, away = 0) => {
    world.stage.touches.begin(1, x, y);
    world.pass(ms);
    world.stage.touches.end(1, x + away, y);
    return act.mock.calls.length;
  };
  const key = () => {
    keyboard.tap(page.btn_act);
    return act.mock.calls.length;
  };
  return { world, act, answered, hold, key };
}

test.each([
  ['on the button', 0],
  ['beside it', -500],
])('a hold acts, letting go %s is no tap, and the next key is one', (_, away) => {
  const { world, hold, key } = held();
  expect([hold(500), hold(1500, away), key(), key()]).toEqual([1, 2, 3, 4]);
  world.close();
});

test('a held button waits for each answer, or goes on by itself, until it is let go', () => {
  const slow = held();
  slow.hold(3000);
  slow.answered(); // too late
  slow.world.pass(1000);
  expect(slow.act).toHaveBeenCalledTimes(1);
  slow.act.mockImplementation(() => slow.answered());
  expect(slow.hold(1550)).toBe(4);
  slow.world.close();

  const quick = held([400, 100]);
  expect([quick.hold(650), quick.hold(100)]).toEqual([3, 4]);
  quick.world.pass(1000);
  expect(quick.act).toHaveBeenCalledTimes(4);
  quick.world.close();
});
