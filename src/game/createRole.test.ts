import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { js_gameVars, Vars } from '../core/settings';
import { Long } from '../net/Long';
import { UserModel } from '../net/modules/UserModel';
import { testWindows } from '../ui/testWindows';
import { CreateRoleUICtrl4 } from './CreateRoleUICtrl4';

const settings = { ...js_gameVars };
let game: ReturnType<typeof testWindows>;
beforeEach(() => {
  game = testWindows();
  vi.spyOn(console, 'log').mockImplementation(() => {});
});
afterEach(() => {
  game.close();
  for (const name of Object.keys(js_gameVars)) delete (js_gameVars as Record<string, unknown>)[name];
  Object.assign(js_gameVars, settings);
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('creates the role that was named beside another one, once until the zone answers, and tells the host of it', async () => {
  const none = { uid2: Long.Zero, roleName2: '', level2: 0, career2: 0, sex2: 0, lastLoginUid: Long.Zero };
  const first = { uid1: new Long(11, 0), roleName1: 'one', level1: 5, career1: 1, sex1: 1 };
  js_gameVars.createRoleMsg = { ...none, ...first, randomRoleName: '听松', needActiveCode: false };
  Vars.username = 'lin';
  const told: unknown[] = [];
  vi.stubGlobal('apiCreateRole', (...args: unknown[]) => told.push([args[0], args[1], args[7]]));
  const user = UserModel.ins();
  const [create, enter] = [vi.spyOn(user, 'send3'), vi.spyOn(user, 'send28')].map(spy => spy.mockReturnValue(undefined));
  vi.spyOn(user, 'send4').mockReturnValue(undefined);

  const window = game.open(CreateRoleUICtrl4);
  await Promise.resolve();
  game.tap(window.btn_create);
  window.txt_input.text = '闻笛';
  window.txt_input.emit('complete', '闻笛');
  game.tap(window.btn_tj);
  expect([create!.mock.calls.map(([name]) => name), enter!.mock.calls]).toEqual([['闻笛'], []]);

  user.sendNotif(1006, { code: 1, text: '' });
  expect([window.grp_tip.visible, window.txt_wordtip.text]).toEqual([true, '角色没有创建成功，请换个名字再试']);
  game.tap(window.btn_tj);
  expect(create!.mock.calls.length).toBe(2);
  user.sendNotif(1006, { code: 0, text: '' });
  user.sendNotif(1029, new Long(12, 0));
  expect(told).toEqual([['lin', '12', '闻笛']]);
});

it.each([
  ['with its own way to start anew', true, []],
  ['without one', false, [['1008', '']]],
])('starts anew for who goes back, on a page %s', (_, hasOwn, called) => {
  js_gameVars.isAdroid = 1;
  if (hasOwn) vi.stubGlobal('apiReloadGame2', () => undefined);
  const calls: unknown[] = [];
  vi.stubGlobal('nativeApp', { call: (...call: unknown[]) => calls.push(call) });
  const reloadGame = vi.fn();
  game.live({ game: { reloadGame } as never });
  game.tap(game.open(CreateRoleUICtrl4).btn_return);
  expect([calls, reloadGame.mock.calls.length]).toEqual([called, 1]);
});
