import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { RoleModel } from '../../net/modules/RoleModel';
import { testWindows } from '../../ui/testWindows';
import { DateUtil } from '../../util/DateUtil';
import { GMChangeCareer } from './GMChangeCareer';

let game: ReturnType<typeof testWindows>;
beforeEach(() => {
  game = testWindows();
  vi.spyOn(RoleModel.ins(), 'send53').mockImplementation(() => {});
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('changes to another career once the pause is over, while changes are left', () => {
  const asked = vi.spyOn(RoleModel.ins(), 'send52').mockImplementation(() => {});
  gd.player.career = 2;
  const window = game.open(GMChangeCareer);
  game.tap(window.btn_left);
  const state = (leftConvertCount: number, pause = 0) => {
    const cdEndTime = pause && Math.ceil(DateUtil.serverNow() / 1000) + pause;
    gd.player.updateChangeCareerInfo({ leftConvertCount, cdEndTime });
    game.tap(window.btn_right);
    return game.notices.at(-1)?.[1];
  };
  expect([state(0), state(1, 90)]).toEqual(['剩余转职次数不足！', '还在冷却中！']);
  expect(window.txt_count.text).toMatch(/^1次 \(1分/);
  game.pass(91_000);
  expect(window.txt_count.text).toBe('1次');
  game.tap(window.btn_right);
  expect(asked.mock.calls).toEqual([[3]]);
});
