import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Answer } from '../../core/Answer';
import type { CallBack3 } from '../../core/callbacks';
import { PcKeyBoardEvent } from '../../core/keyboard';
import { gd } from '../../core/live';
import { AnchorModel } from '../../net/modules/AnchorModel';
import { ChatModel } from '../../net/modules/ChatModel';
import { testWindows } from '../../ui/testWindows';
import { GmPop } from './GmPop';
import { LiveAssist } from './LiveAssist';
import { modelFactor } from './ModelChange';

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows();
  Object.assign(gd.liveassist, { leftCountList: [], tips: true });
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

test('the console sends commands, remembers them, and opens the window whose number is typed between two Escapes', () => {
  const send = vi.spyOn(ChatModel.ins(), 'send3').mockReturnValue(undefined);
  const window = world.open(GmPop);
  const press = (...keys: string[]) => {
    for (const key of keys) world.stage.emit(PcKeyBoardEvent.PCKeyDown, { key } as KeyboardEvent);
  };
  press('ArrowUp');
  for (const text of ['one', 'two']) {
    window.input.text = text;
    press('Enter');
  }
  expect(send.mock.calls.map(([, , text]) => text)).toEqual(['@one', '@two']);
  press('ArrowUp', 'ArrowUp', 'ArrowUp');
  expect(window.input.text).toBe('one');
  press('ArrowDown', 'ArrowDown');
  expect(window.input.text).toBe('two');

  const show = vi.spyOn(world.uim, 'show').mockReturnValue(undefined);
  press('Escape', 'x', 'Escape', 'Escape', '5', '4', '1', 'Escape');
  expect(show.mock.calls).toEqual([[541]]);
});

test('a streamer is asked before each gift until the box is ticked', () => {
  const send = vi.spyOn(AnchorModel.ins(), 'send1').mockReturnValue(undefined);
  const window = world.open(LiveAssist);
  const answer = (choice: number) => (world.questions.at(-1)![2] as CallBack3).exec(choice);
  for (const name of ['', '请输入角色名称']) {
    window.textinput.text = name;
    world.tap(window.btn_zl);
  }
  expect(world.notices.length).toBe(2);
  window.textinput.text = '小满';
  world.tap(window.btn_zl1);
  answer(Answer.CANCEL);
  world.tap(window.btn_zl1);
  answer(Answer.CANCEL_SELECT);
  expect([send.mock.calls, world.questions.length]).toEqual([[], 2]);
  world.tap(window.btn_zl1);
  expect([send.mock.calls, world.questions.length]).toEqual([[['小满', 2]], 2]);
});

test.each([
  [3999, 1],
  [4000, 0.9],
  [5000, 1],
  [18_999, 0.75],
  [19_000, 1],
])('model %i is shown at %f of its size', (model, factor) => expect(modelFactor(model)).toBe(factor));
