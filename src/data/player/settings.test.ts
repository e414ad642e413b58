import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Capability } from '../../core/Capability';
import { gd } from '../../core/live';
import { RoleModel } from '../../net/modules/RoleModel';
import { heard, requests, testGame } from '../testGame';

const setting = (key: number, state: boolean, value = 0, state1 = false) => ({ key, state, state1, value, value2: 0 });

let game: ReturnType<typeof testGame>;
let sent: unknown[][];
beforeEach(() => {
  game = testGame({ pickup_id: { 1300: { itemid: 55 } } });
  sent = requests(RoleModel.ins(), 'send23');
});
afterEach(() => {
  Capability.mobileUI = true;
  vi.restoreAllMocks();
});

it.each([
  ['at login on the phone', true, true, []],
  ['at login on the desktop, rounded', true, false, [['setRootScale', 1.1]]],
  ['changed, rounded down, on either', false, true, [['setRootScale', 1.05]]],
])('scales the desktop scene %s', (_, atLogin, mobileUI, expected) => {
  Capability.mobileUI = mobileUI;
  if (atLogin) gd.player.setRoleSettingInfo([setting(1185, true, 15)]);
  else gd.player.changeRoleSettingInfo(setting(1185, true, 15));
  expect(game.scene).toEqual(expected);
});

it('changes other settings when the player changes how others are shown, and none at login', () => {
  gd.player.setRoleSettingInfo([setting(1171, false)]);
  expect(sent).toEqual([]);
  gd.player.changeRoleSettingInfo(setting(1171, false));
  expect(sent).toHaveLength(10);
});

it('survives a reconnection: later records win, what is not sent again stays', () => {
  const { player } = gd;
  player.setRoleSettingInfo([setting(1147, true), setting(1300, false, 0, false), setting(2009, true)]);
  expect([gd.setting.guajitype, player.checkPinkuUp(55), player.checkShowDropName(55), player.checkPinkuUp(56)]).toEqual([
    0,
    false,
    false,
    true,
  ]);
  player.changeRoleSettingInfo(setting(1300, true));
  player.setRoleSettingInfo([setting(1147, false, 0, false)]);
  expect([gd.setting.guajitype, player.checkPinkuUp(55), player.getSetState(2009), player.getSetState(1)]).toEqual([
    1,
    true,
    true,
    undefined,
  ]);
});

it('tells of each change, and of every option that the master switch turns', () => {
  const options = [1152, 1153, 1154, 1155, 1156, 1157, 1158, 1159, 1160, 1165, 1168, 1150, 1151, 1171, 1172];
  gd.player.setRoleSettingInfo(options.map(key => setting(key, true)));
  sent.length = 0;
  const told = heard(gd.player);
  gd.player.changeRoleSettingInfo(setting(1152, false));
  expect(told.map(([id, one]) => [id, (one as { key: number } | undefined)?.key])).toEqual([
    ...options.map(key => ['setting', key]),
    ['shortcuts', undefined],
  ]);
  expect([gd.player.getSetState(1172), sent]).toEqual([false, []]);

  told.length = 0;
  gd.player.changeRoleSettingInfo(setting(2006, true));
  expect([told.map(([id]) => id), told[0]?.[1], gd.bag.autoRonglianBoo]).toEqual([['setting', 'setting', 'shortcuts'], 2006, true]);
});
