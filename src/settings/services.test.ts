import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { gd } from '../core/live';
import { js_gameVars, Vars } from '../core/settings';
import { UIData } from '../core/UIData';
import { requests } from '../data/testGame';
import { PlatformModel } from '../net/modules/PlatformModel';
import { SecondaryCodeModel } from '../net/modules/SecondaryCodeModel';
import { WelfareModel } from '../net/modules/WelfareModel';
import { testWindows } from '../ui/testWindows';
import { md5 } from '../util/md5';
import { InvitationPop } from './channel/InvitationPop';
import { claimOrShare, offeredKinds } from './channel/invitations';
import { TTLoginRewardsPanel } from './channel/TTLoginRewardsPanel';
import { openPage } from './host';
import { SecondaryPop } from './password/passwordWindows';
import type { SecondaryCode } from './password/SecondaryCode';
import { ErweiWXPayAlert } from './pay/payWindows';
import { BindMobileAlert } from './services/BindMobileAlert';
import { phoneLink } from './services/phoneLink';

let world: ReturnType<typeof testWindows>;
const before = { ...Vars };
const goal = (row: object) => ({ id: 1, reward: '', ...row });

beforeEach(() => {
  world = testWindows({
    supervip: {
      8: { channel: 8, phone: 'https://bind.example/{0}/{1}/{2}' },
      164: { channel: 164, phone: 'https://bind.example/?a=1' },
    },
    yaoQing: { 1: { 1: goal({ oper: '112', order: 9 }) }, 4: { 2: goal({ id: 2, channel: '8', order: 1 }) }, 5: { 3: goal({ id: 3 }) } },
    global: { 200802: { value: '1#2#3#4' } },
  });
});
afterEach(() => {
  world.close();
  Object.assign(Vars, before);
  delete js_gameVars.bindState;
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

const errors = () => world.notices.map(([, text]) => text);

test('a phone is bound in two steps; the code belongs to the number it was sent to', () => {
  js_gameVars.bindState = 4;
  const window = world.open(BindMobileAlert);
  const last = (name: string) => world.platform.findLast(([called]) => called === name)!;
  for (const number of ['12345678901', '1381234567', '138123456789']) {
    window.textinput.text = number;
    world.tap(window.btn_bind);
  }
  expect(errors()).toEqual(Array(3).fill('请输入正确的手机号码'));
  window.textinput.text = ' 13812345678 ';
  world.tap(window.btn_bind);
  const [, phone, sent] = last('apiSendVerifCode') as [string, string, (answer: object) => void];
  window.textinput.text = 'typed meanwhile';
  sent({ code: 1 });
  window.textinput.text = '4711';
  world.tap(window.btn_bind);
  const [, bound, code, done] = last('apiBindPhone') as [string, string, number, (answer: object) => void];
  expect([phone, bound, code]).toEqual([' 13812345678 ', ' 13812345678 ', 4711]);
  expect(window.btn_get.enabled).toBe(false);
  done({ code: 1 });
  expect([window.btn_get.enabled, window.btn_bind.label, Vars.is_BindMobile]).toEqual([true, '已绑定', 1]);
});

test.each([
  ['the channel pays', 1, 8, 2, true],
  ['the channel pays, not yet claimed', 1, 8, 1, false],
  ['a page', 2, 8, 1, true],
  ['a code', 3, 8, 1, false],
  ['by the channel number', undefined, 164, 2, true],
  ['by another channel number', undefined, 153, 1, true],
])('the window closes when the reward was claimed: %s', (_, bindState, channel, state, closes) => {
  if (bindState) js_gameVars.bindState = bindState;
  Vars.$channel = channel;
  const window = world.open(BindMobileAlert);
  gd.player.changeBindSJState(state);
  expect(window.disposed).toBe(closes);
});

test('links to bind a phone are signed where the channel wants it', () => {
  Object.assign(Vars, { $channel: 8, serverid: 3, username: 'lamp', roleid: '77' });
  expect(phoneLink()).toBe('https://bind.example/3/lamp/77');
  Object.assign(Vars, { $channel: 164 });
  gd.serv.servertime = 1_000_000_000_000;
  const link = new URL(phoneLink()!).searchParams;
  expect([link.get('actor'), link.get('sign')]).toEqual(['', md5(`3lamp${link.get('time')}`)]);
  Vars.$channel = 9;
  expect(phoneLink()).toBeUndefined();
});

test('an activation code is wanted, not the prompt', () => {
  const send = vi.spyOn(WelfareModel.ins(), 'send10').mockReturnValue(undefined);
  Vars.$channel = 8;
  const window = world.open(BindMobileAlert);
  for (const text of ['', '请输入激活码序列号', 'LAMP']) {
    window.textinput.text = text;
    world.tap(window.btn_get);
  }
  expect([send.mock.calls, errors()]).toEqual([[['LAMP']], ['输入内容不能为空', '输入内容不能为空']]);
});

test('only web pages are opened', () => {
  const open = vi.fn();
  vi.stubGlobal('open', open);
  for (const address of ['javascript:alert(1)', undefined, 'data:text/html,x', 'https://a.example']) openPage(address);
  expect(open.mock.calls.map(([address]) => address)).toEqual(['https://a.example']);
});

test('kinds of invitations show where a row of theirs names the platform or the channel', () => {
  Object.assign(Vars, { platform: '12', $channel: 8 });
  expect(offeredKinds()).toEqual([4, 1]);
  Object.assign(Vars, { platform: '7', $channel: 3 });
  expect([offeredKinds(), world.open(InvitationPop).list.data.length]).toEqual([[], 0]);
});

test('the game is shared once in half an hour, and a reached goal is claimed', () => {
  const claim = vi.spyOn(PlatformModel.ins(), 'send36').mockReturnValue(undefined);
  gd.player.invitationData = { 4: { 2: { yaoQingId: 2, isReceivePrize: 0 } } };
  gd.player.lastWxShareDic = { 4: gd.serv.servertime / 1000 - 600 };
  claimOrShare(4, 2);
  expect(errors()).toEqual(['每三十分钟只能分享一次']);
  gd.player.lastWxShareDic = {};
  claimOrShare(4, 2);
  expect(world.platform.at(-1)).toEqual(['invitationShare', 4]);
  gd.player.updateInvitationData({ yaoQingId: 2 });
  gd.player.invitationData[4]![2]!.isReceivePrize = 1;
  claimOrShare(4, 2);
  expect(claim.mock.calls).toEqual([[4, 2]]);
});

test('login rewards that can be claimed come first', () => {
  Object.assign(gd.player, { zmState: 2, zmLoginBean: { 1: 0, 2: 1, 3: 2 } });
  const window = world.open(TTLoginRewardsPanel, new UIData(null, 0));
  const rows = window.list.data.items;
  expect([rows.map(({ index }) => index), window.txt_progress.text]).toEqual([[2, 1, 0, 3], '已领取 2/4']);
});

test('ready codes change from one way to pay to the other', () => {
  Vars.platform = '112';
  const codes = { alipay_status: 1, alipay_qrcode: 'a', wechatpay_qrcode: 'w' };
  const window = world.open(ErweiWXPayAlert, new UIData(codes), 10_002);
  const shown = () => [window.txt_title.text, window.txt_change.text];
  const first = shown();
  world.tap(window.txt_change);
  expect([first, shown()]).toEqual([
    ['使用手机支付宝扫码支付', '切换微信支付'],
    ['使用手机微信扫码支付', '切换支付宝支付'],
  ]);
  world.tap(window.btn_close);
  expect(world.platform.at(-1)).toEqual(['onUserCancelRcharge']);
});

test.each([
  ['a first password', 0, [0, 1], 'send3'],
  ['another password', 1, [2, 3, 4], 'send4'],
  ['the lock', 1, [2], 'send5'],
])('Enter presses what the passwords were typed for: %s', (_, isSet, typed, request) => {
  const sent = requests(SecondaryCodeModel.ins(), 'send3', 'send4', 'send5');
  gd.secondaryCode.isSet = isSet;
  const window = world.open(SecondaryPop);
  const page = window.group_page.children[0] as SecondaryCode;
  for (const at of typed) page[`textinput${at as 0 | 1 | 2 | 3 | 4}`].text = 'geheim';
  window.pressMain();
  expect(sent.map(([name]) => name)).toEqual([request]);
});
