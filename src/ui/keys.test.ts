import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Capability } from '../core/Capability';
import { CallBack3 } from '../core/callbacks';
import { firstScreen, healer } from '../core/doors';
import { keyboard, PcKeyCode } from '../core/keyboard';
import { gd } from '../core/live';
import { typesThat } from '../core/windowTypes';
import { skin, withSkin } from '../engine/skin';
import '../game/features';
import { AlertDialog } from './AlertDialog';
import { CountPicker } from './dialogs/CountPicker';
import { GameStartDialog } from './dialogs/GameStartDialog';
import { pressOnce } from './onePress';
import { PopUpBase } from './PopUpBase';
import { testWindows } from './testWindows';
import { turns } from './turns';

const Asking = withSkin(
  PopUpBase,
  skin('TestAskingSkin', { frame: 'dialog', w: 300, h: 200, parts: { btn_no: { look: 'quiet' }, btn_yes: { look: 'main' } } }),
);

const HowMany = withSkin(
  PopUpBase,
  skin('TestHowManySkin', {
    frame: 'dialog',
    w: 300,
    h: 200,
    parts: {
      input_count: { digits: true, at: [20, 60], w: 80 },
      btn_less: { look: 'minus', at: [110, 60] },
      btn_buy: { look: 'main', at: [160, 120] },
    },
  }),
);

class Giving extends withSkin(
  PopUpBase,
  skin('TestGivingSkin', {
    frame: 'window',
    w: 300,
    h: 200,
    parts: { btn_other: { look: 'main' }, input_sum: { digits: true, at: [20, 60] }, btn_give: { look: 'main', at: [20, 120] } },
  }),
) {
  override get main() {
    return this.btn_give;
  }
}

let world: ReturnType<typeof testWindows>;
const prevented = vi.fn();
const press = (key: string, more: Partial<KeyboardEvent> = {}) =>
  world.stage.emit('keyDown', { key, keyCode: key.toUpperCase().charCodeAt(0), preventDefault: prevented, ...more } as never);

beforeEach(() => {
  world = testWindows();
  Capability.mobileUI = false;
});
afterEach(() => {
  Capability.mobileUI = true;
  world.close();
});

test('a question has all keys: Enter is its lit button, Esc a tap beside it, and what stands behind hears none', () => {
  const window = world.open(PopUpBase, null, 5000);
  const answers: number[] = [];
  const ask = (offRect = false) =>
    AlertDialog.showAlert('?', '', ['否', '是'], new CallBack3((answer: number) => void answers.push(answer)), { offRect })!;
  const asked = [ask(), ask(), ask(true)];
  press('Escape');
  const stubborn = !asked[2]!.disposed;
  press('Enter', { repeat: true });
  press('Enter');
  press('Escape');
  expect([stubborn, answers, asked.map(({ disposed }) => disposed), window.disposed]).toEqual([true, [1], [false, true, true], false]);
  press('Enter');
  press('Escape', { repeat: true });
  const stays = !window.disposed;
  press('Escape');
  expect([answers, stays, window.disposed]).toEqual([[1, 1], true, true]);
});

test.each([
  [false, 1],
  [true, 2],
])('the lit button of a question may be its first one: %s', (lightsFirst, given) => {
  const answers: number[] = [];
  AlertDialog.showAlert('?', '', ['否', '是'], new CallBack3((answer: number) => void answers.push(answer)), { lightsFirst });
  press('Enter');
  expect(answers).toEqual([given]);
});

test('Esc is the cross of a question that a tap beside it leaves open', () => {
  const asked = AlertDialog.showAlert('?', '', ['否', '是'], null, { showClose: true })!;
  asked.offRect = true;
  world.tap(asked['_rect']!);
  const stays = !asked.disposed;
  press('Escape');
  expect([stays, asked.disposed]).toEqual([true, true]);
});

test('Enter presses the lit button of a dialog', () => {
  const dialog = world.open(Asking, null, 5000);
  const pressed = vi.fn();
  dialog.btn_yes.on('tap', pressed);
  press('Enter');
  dialog.btn_yes.enabled = false;
  press('Enter');
  expect(pressed).toHaveBeenCalledTimes(1);
});

test('a dialog that asks for a number has the digits and Enter, and nobody behind it has any other key', () => {
  const behind = vi.fn();
  keyboard.take(world.stage, behind);
  const dialog = world.open(HowMany, null, 5000);
  const bought: number[] = [];
  const picker = new CountPicker({ input: dialog.input_count, less: dialog.btn_less }, () => {});
  Object.assign(picker, { maxNum: 99 }).set(10);
  dialog.btn_buy.on('tap', () => bought.push(picker.value));
  world.tap(dialog.btn_less);
  for (const key of ['3', 'q', 'Enter']) press(key);
  expect([bought, behind.mock.calls.length]).toEqual([[3], 0]);
});

test('Enter passes by a prompt, and presses what the player has opened before it', () => {
  const heard = vi.fn();
  keyboard.take(world.stage, heard);
  const pressed = vi.fn();
  const prompt = () => world.open(Asking, null, healer.type).btn_yes.on('tap', () => pressed('prompt'));
  prompt();
  press('Enter');
  world.open(Asking, null, 5000).btn_yes.on('tap', () => pressed('dialog'));
  prompt();
  press('Enter');
  expect([heard.mock.calls.length, pressed.mock.calls]).toEqual([1, [['dialog']]]);
});

test('Enter, meant for the chat, presses neither an offer that has just come nor what that covers', () => {
  const heard = vi.fn();
  keyboard.take(world.stage, heard);
  const pressed = vi.fn();
  world.open(Asking, null, 5001).btn_yes.on('tap', pressed);
  turns.offer('a pack', () => {
    const offer = world.open(Asking, null, 5000);
    offer.btn_yes.on('tap', pressed);
    return offer;
  });
  press('Enter');
  expect([heard.mock.calls.length, pressed.mock.calls.length]).toEqual([1, 0]);
});

test('the dialog of a task, which comes by itself, closes with Esc and leaves Enter to others', () => {
  const dialog = world.open(Asking, null, typesThat('yields')[0]);
  const pressed = vi.fn();
  dialog.btn_yes.on('tap', pressed);
  press('Enter');
  press('Escape');
  expect([pressed.mock.calls.length, dialog.disposed]).toEqual([0, true]);
});

test.each(['Enter', 'Escape'])('%s begins the game for who has just come, as a touch of the first screen does', key => {
  const led = vi.spyOn(gd.task, 'gotask').mockReturnValue();
  const screen = world.open(GameStartDialog, null, firstScreen.type);
  press(key);
  expect([screen.disposed, led.mock.calls.length]).toEqual([true, 1]);
});

test('Enter passes by a window that has no use for it', () => {
  const heard = vi.fn();
  keyboard.take(world.stage, heard);
  world.open(Asking, null, 5000);
  press('Enter');
  world.uim.hide(5000);
  world.open(PopUpBase, null, 5001);
  press('Enter');
  expect(heard).toHaveBeenCalledTimes(1);
});

test('Enter after a field presses what its page names, leads back there later, and never gets behind the window', () => {
  pressOnce(world.stage);
  const heard = vi.fn();
  keyboard.take(world.stage, heard);
  const { input_sum, btn_give } = world.open(Giving, null, 5000);
  const [given, led] = [vi.fn(), vi.spyOn(input_sum, 'setFocus')];
  btn_give.on('tap', given);
  vi.spyOn(input_sum, 'wasUsed', 'get').mockReturnValue(true);
  const steps = [{ target: { tagName: 'INPUT' } as never }, {}, {}].map(more => {
    press('Enter', more);
    world.pass(300);
    return [given.mock.calls.length, led.mock.calls.length];
  });
  expect([steps, heard.mock.calls.length]).toEqual([
    [
      [1, 0],
      [1, 0],
      [1, 1],
    ],
    0,
  ]);
});

test('the browser keeps keys that nobody uses, and those with Ctrl', () => {
  const heard: unknown[] = [];
  keyboard.take(world.stage, ({ keyCode }) => heard.push(keyCode) && keyCode !== PcKeyCode.B);
  prevented.mockClear();
  press('a');
  press('b');
  press('a', { ctrlKey: true });
  press('-', { keyCode: 173 }); // as Firefox has it
  expect([heard, prevented.mock.calls.length]).toEqual([[PcKeyCode.A, PcKeyCode.B, PcKeyCode.MINUS], 2]);
});
