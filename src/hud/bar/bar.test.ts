import { afterEach, beforeEach, describe, expect, it, test } from 'vitest';
import { SlaveControl } from '../../control/player';
import { Capability } from '../../core/Capability';
import { PcKeyCode } from '../../core/keyboard';
import { cm, emIns, gd, uim } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { UIData } from '../../core/UIData';
import type { DataBase } from '../../data/DataBase';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import type { Button } from '../../engine/Button';
import type { DisplayObject } from '../../engine/DisplayObject';
import type { Group } from '../../engine/Group';
import { Long } from '../../net/Long';
import { FeijianModel } from '../../net/modules/FeijianModel';
import { MapModel } from '../../net/modules/MapModel';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { SlaveModel } from '../../net/modules/SlaveModel';
import '../../game/features';
import { pressOnce } from '../../ui/onePress';
import { PopUpBase } from '../../ui/PopUpBase';
import { hasDot, testWindows } from '../../ui/testWindows';
import type { UIBase } from '../../ui/UIBase';
import { HomeUiDownCtrl } from '../desktop/HomeUiDownCtrl';
import { bloodBuffText } from './BloodBuffs';
import { H5HomeUIDownCtrl } from './H5HomeUIDownCtrl';
import { SYSTEM_BUTTONS, systemRows } from './systemTable';
import { UPGRADES } from './upgradeTable';

const BAR = 220;
const CRUISE = 693;
const MAP = 547;
const closed = { 0: { openCondition: 1, openCondition1: 1 } };
const conditions = { 1: { conditionType: 1, conditionParam: 100 }, 480004: { conditionType: 1, conditionParam: 1 } };

let world: ReturnType<typeof testWindows>;
let bar: H5HomeUIDownCtrl;
/** Opens the bar of a character of level 60; all functions are open but those that are named. */
const start = (...shut: number[]) => {
  const open_level = Object.fromEntries(shut.map(id => [id, closed]));
  const buff = { 7: { bufferType: 1108 } };
  const global = { 350014: { value: '1500#800' } };
  world = testWindows({ conditions, open_level, buff, global, level: { 60: { upgrade: 1000 } } });
  Object.assign(gd.player, { level: 60, career: 1, exp: Long.createLongFromNumber(400) });
  Object.assign(gd.bag, { emptyItemGridCount: 40 });
  bar = world.open(H5HomeUIDownCtrl, null, BAR);
};
afterEach(() => {
  js_gameVars.WXGS = undefined;
  world.close();
});

const shown = () =>
  (bar.grp_sysBtns.children as Button[]).filter(({ visible, name }) => visible && SYSTEM_BUTTONS.some(({ part }) => part === name));
const places = () => shown().map(({ label, x, y }) => [label, x, y]);

describe('the panel of system buttons', () => {
  it('fills columns of four from the right, and keeps what has once appeared', () => {
    const open = [674, 545, 579, 591, 560];
    start(...SYSTEM_BUTTONS.map(({ window }) => window).filter(window => !open.includes(window)));
    world.tap(bar.btn_toggle);
    world.pass(400);
    const five = [
      ['游侠', 0, 0],
      ['装扮', 0, 74],
      ['设置', 0, 148],
      ['拍卖', 0, 222],
      ['光翼', -74, 0],
    ];
    expect(places()).toEqual(five);
    gd.player.setExpLevelUID({ levelPower: 0, curLevel: 100 });
    expect([shown().length, places().slice(0, 2)]).toEqual([24, five.slice(0, 2)]);
    gd.player.setExpLevelUID({ levelPower: 0, curLevel: 1 });
    expect(shown().length).toBe(24);
  });

  it('shows the pass of the dragon only once it is open', () => {
    start();
    world.tap(bar.btn_toggle);
    world.pass(400);
    expect(bar.btn_miLing.visible).toBe(false);
    gd.recharge.updateShenLongBox({ money: 0, isOpen: 1 });
    expect(bar.btn_miLing.visible).toBe(true);
  });

  it('leaves out what sells in the review build', () => {
    start();
    js_gameVars.WXGS = true;
    expect(systemRows().map(({ text }) => text)).toEqual(
      '游侠 装扮 设置 光翼 合成 社交 转生 强星 兵魂 行会 八卦 至尊 武魂 坐骑 战灵 魂宠 孵化 铭文 化身 四象 战鼓 魔装'.split(' '),
    );
  });

  it('tells of its dots on the key that opens it, a yellow one too', () => {
    start();
    const dots = () => bar.btn_toggle.children.filter(({ width }) => width === 12).length;
    world.tap(bar.btn_toggle);
    world.pass(400);
    Object.assign(gd.angler, { forgeCompoundYellow: 1 });
    gd.angler.redraw();
    expect(dots()).toBe(0);
    gd.player.showSkillKeys();
    expect(dots()).toBe(1);
    Object.assign(gd.angler, { forgeCompoundYellow: 0 });
    gd.angler.redraw();
    expect(dots()).toBe(0);
  });
});

describe('the readouts', () => {
  beforeEach(() => start());

  test.each([
    [400, '40%'],
    [996, '99%'],
    [1000, '99%'],
    [1250, '125%'],
  ])('tell experience %i of 1000 as %s: a full level that is not yet told reads one less', (exp, percent) => {
    const told: string[] = [];
    world.live({ tips: { showTips: (_kind: number, text: string) => told.push(text) } as never });
    gd.player.exp = Long.createLongFromNumber(exp);
    world.tap(bar.grp_b1);
    expect(told.join()).toContain(`60级${percent} `);
  });

  it('counts down to the next revival', () => {
    Object.assign(gd.serv, { servertime: 1_000_000 });
    const lid = Long.createLongFromNumber(5);
    gd.player.uid = lid;
    world.live({ emIns: { ...emIns, firstPlayer: {} } as never });
    const texts = [bar.txt_xx.text];
    const see = () => texts.push(bar.txt_xx.text);
    gd.arpgInst.addShowBuff({ lid, buffId: 7, endTime: 0, buffCdEndTime: 1003 });
    world.pass(1000);
    see();
    world.pass(1000);
    world.pass(1000);
    see();
    gd.arpgInst.removeShowBuff({ lid, buffId: 7 });
    see();
    expect(texts).toEqual(['不可复活', expect.stringMatching(/^复活剩余[12]s$/), '可复活', '不可复活']);
  });
});

describe('reminders', () => {
  beforeEach(() => start());

  test.each<[string, keyof H5HomeUIDownCtrl & string, () => DataBase, string, unknown, () => void, boolean]>([
    ['unread mail', 'email', () => gd.email, 'mails', undefined, () => gd.email.emails.push({ state: 1 } as never), true],
    ['read mail', 'email', () => gd.email, 'mails', undefined, () => gd.email.emails.push({ state: 2 } as never), false],
    ['invitations', 'invite', () => gd.group, 'invitations', 2, () => {}, true],
    ['no invitation', 'invite', () => gd.group, 'invitations', 0, () => {}, false],
    ['a wish for friendship', 'friend', () => gd.friend, 'list', { type: 5 }, () => gd.friend.applyList.push({} as never), true],
    ['other news of friends', 'friend', () => gd.friend, 'list', { type: 1 }, () => gd.friend.applyList.push({} as never), false],
    [
      'an entry of the collection that no dialog tells of',
      'xypRed',
      () => gd.bag,
      'suits',
      { id: 1 },
      () => Object.assign(gd.bag, { xiangyaopuTips: false }),
      true,
    ],
    ['one that a dialog tells of', 'xypRed', () => gd.bag, 'suits', { id: 1 }, () => {}, false],
  ])('%s', (_what, part, store, news, data, prepare, visible) => {
    prepare();
    store().sendNotif(news, data);
    expect((bar[part] as Group).visible).toBe(visible);
  });
});

it('asks once for what a function tells, as soon as it is open', () => {
  const sent = requests(FeijianModel.ins(), 'send3');
  start(3079);
  const counts = [80, 100, 101].map(curLevel => {
    gd.player.setExpLevelUID({ levelPower: 0, curLevel });
    return sent.length;
  });
  expect(counts).toEqual([0, 1, 1]);
});

it('has the key of the cruise from the level on that opens it', () => {
  start(CRUISE);
  const before = bar.grp_xunhang.visible;
  gd.player.setExpLevelUID({ levelPower: 0, curLevel: 100 });
  expect([before, bar.grp_xunhang.visible]).toEqual([false, true]);
});

it.each([
  ['phone', H5HomeUIDownCtrl],
  ['desktop', HomeUiDownCtrl],
])('reminds on the %s of what the zone has told before the bar opened', (_, Bar) => {
  start();
  world.uim.hide(BAR);
  Object.assign(gd.activity, { specialActivityBossEndTime: gd.serv.servertime / 1000 + 60 });
  Object.assign(gd.union, { unionRedPackList: [{ isGet: false, isNull: false }] });
  Object.assign(gd.tvt, { tvtInviteTipsList: { 7: {} } });
  const { spboss, unionRedbag, tvtInvite, kfjdInvite } = world.open<InstanceType<typeof Bar>>(Bar, null, BAR);
  expect([spboss, unionRedbag, tvtInvite, kfjdInvite].map(({ visible }) => visible)).toEqual([true, true, true, false]);
});

it('reminds of the last potion, and of first pieces whose window no longer opens by itself', () => {
  start();
  const seen = [bar.maiyao.visible, bar.firstget.visible];
  Object.assign(cm.global, { 990101: { value: '70' } });
  const potion = { itemId: 70, gridIndex: gd.bag.handItemGridStartIndex } as never;
  gd.bag.updateHandItem(potion);
  gd.bag.removeHandItem(potion);
  gd.bag.tryUpdateHandItems();
  Object.assign(cm.global, { 990101: undefined });
  gd.angler.activitySingleArmHint = 1;
  gd.bag.equipFirstGetTips = false;
  expect([seen, bar.maiyao.visible, bar.firstget.visible]).toEqual([[false, false], true, true]);
});

it.each([
  ['phone', H5HomeUIDownCtrl],
  ['desktop', HomeUiDownCtrl],
])('asks on the %s for the payments of the day, on every map and every day', (_, Bar) => {
  start();
  const sent = requests(RechargeModel.ins(), 'send36');
  world.uim.hide(BAR);
  world.open<UIBase>(Bar, null, BAR);
  sent.length = 0;
  gd.player.onMap();
  letTell(gd.serv, 'day');
  expect(sent.length).toBe(2);
});

it('brings the orders of the summoned creature with it, and takes them away', () => {
  start();
  const control = new SlaveControl();
  const seen = [2, 0].map(state => {
    control.update(355002, state);
    return bar.grp_petBtns.visible;
  });
  expect(seen).toEqual([true, false]);
});

it('takes every order for the summoned creature on desktops, too, and tells its skills where they are laid on keys', () => {
  start();
  world.uim.hide(BAR);
  Capability.mobileUI = false;
  const desktop = world.open(HomeUiDownCtrl, null, 203);
  new SlaveControl().update(355002, 1);
  const sent = requests(SlaveModel.ins(), 'send1');
  for (const order of [desktop.btn_pet_flow, desktop.btn_pet_fight, desktop.btn_pet_suo, desktop.btn_pet_rest]) {
    desktop.petStateBtnGro.visible = true;
    world.pass();
    world.tap(order);
  }
  const opened: unknown[] = [];
  world.live({ uim: { showOrHide: (type: number, data?: UIData) => void opened.push([type, data?.args[0]]) } as never });
  world.tap(desktop.btn_skill);
  world.tap(desktop.btn_kill);
  world.live({ uim: world.uim });
  expect([sent, opened]).toEqual([
    [1, 2, 3, 4].map(state => ['send1', state]),
    [
      [501, 3],
      [228, undefined],
    ],
  ]);
});

it('lights no dot on desktops whose page only phones have', () => {
  start();
  world.uim.hide(BAR);
  const desktop = world.open(HomeUiDownCtrl, null, BAR);
  const dots = () => [desktop.btn_skill, desktop.btn_cosplay].map(hasDot);
  const seen = (['skillWakeHint', 'huijiHeroHint', 'huijiHint'] as const).map(flag => {
    Object.assign(gd.angler, { [flag]: true });
    letTell(gd.angler, 'hints');
    return dots();
  });
  expect(seen).toEqual([
    [false, false],
    [false, false],
    [false, true],
  ]);
});

it('opens the fight modes with their key, and closes them with the same, with Esc and with any other key', () => {
  start();
  world.uim.hide(BAR);
  Capability.mobileUI = false;
  const desktop = world.open(HomeUiDownCtrl, null, 203);
  const layer = world.uim.getLayerByUIType(302);
  const modes = layer.children.at(-1) as Group;
  const shown = [PcKeyCode.H, PcKeyCode.H, PcKeyCode.H, PcKeyCode.ESCAPE, PcKeyCode.H, PcKeyCode.Q].map(keyCode => {
    world.stage.emit('keyDown', { keyCode } as KeyboardEvent);
    world.pass(1000);
    return modes.numChildren > 0;
  });
  expect([desktop.disposed, ...shown]).toEqual([false, true, false, true, false, true, false]);
});

it('opens and closes a window with its key; a double press or a held key only opens it', () => {
  start();
  world.uim.hide(BAR);
  Capability.mobileUI = false;
  pressOnce(world.stage);
  world.open(HomeUiDownCtrl, null, 203);
  world.open(class extends PopUpBase {}, null, MAP);
  world.uim.hide(MAP);
  const press = (pause: number, repeat = false) => {
    world.stage.emit('keyDown', { keyCode: PcKeyCode.M, repeat } as KeyboardEvent);
    world.pass(pause);
    return !!world.uim.getUI(MAP);
  };
  expect([press(150), press(30, true), press(600), press(600)]).toEqual([true, true, true, false]);
});

it('closes the fight modes with a second tap on their button, where none of them lies', () => {
  start();
  const { btn_ms } = bar;
  const { x, y } = btn_ms.localToGlobal(btn_ms.width / 2, btn_ms.height / 2);
  const modes = world.uim.getLayerByUIType(302).children.at(-1) as Group;
  const chosen = requests(MapModel.ins(), 'send29');
  const shown = [1, 2].map(() => {
    world.stage.touches.tap(x, y);
    world.pass(1000);
    return modes.numChildren;
  });
  expect([shown, chosen]).toEqual([[7, 0], []]);
});

it('feels the mouse on a desktop over all that tells something there', () => {
  start();
  world.uim.hide(BAR);
  Capability.mobileUI = false;
  const desktop = world.open(HomeUiDownCtrl, null, 203);
  const { hpGro, mpGro, txt_gj, txt_qg, btn_roleInfo } = desktop;
  const parts = { hpGro, mpGro, txt_gj, txt_qg, btn_roleInfo };
  const deaf = Object.entries(parts).filter(([, part]) => {
    const { x, y } = part.localToGlobal(part.width / 2, part.height / 2);
    let at: DisplayObject | null = world.stage.touches.find(x, y);
    while (at && at !== part) at = at.parent;
    return !at;
  });
  expect(deaf.map(([name]) => name)).toEqual([]);
});

it('keeps the buffs of long battles off a full row of keys', () => {
  start();
  for (const key of bar.grp_btn11.children) key.visible = true;
  world.pass();
  for (const news of ['meleeTime', 'shield'] as const) letTell(gd.arpgInst, news, { count: 1 });
  const { x, y } = bar.btn_horse.localToGlobal(bar.btn_horse.width / 2, bar.btn_horse.height / 2);
  expect([bar.xueZhanBuff2.visible, world.stage.touches.find(x, y) === bar.btn_horse]).toEqual([true, true]);
});

it('keeps a finger on life or mana from the map below', () => {
  start();
  const taken = [bar.hpGro, bar.mpGro].map(ball => {
    const { x, y } = ball.localToGlobal(ball.width / 2, ball.height / 2);
    return world.stage.touches.find(x, y).parent === ball;
  });
  expect(taken).toEqual([true, true]);
});

it('lets a performer open his window with the fifth tap on the corner of the strip', () => {
  start();
  gd.liveassist.setAnchor(1);
  const opened: number[] = [];
  world.live({ uim: { show: (type: number) => void opened.push(type) } as never });
  for (let tap = 0; tap < 5; tap++) world.tap(bar.grp_liveassist);
  world.live({ uim: world.uim });
  expect(opened).toEqual([677]);
});

it('warns of a full bag: with a dialog, and with a bubble once the player has ticked that away', () => {
  start();
  uim.show(217);
  const bubble = () => bar.grp_bag.children.length > 1;
  const seen = (free: number, wanted: boolean) => {
    Object.assign(gd.bag, { emptyItemGridCount: free, bagFullTipsDialog: wanted });
    letTell(gd.bag, 'items', false);
    return [bar.bagFullTip !== null, bubble()];
  };
  expect([seen(6, true), seen(5, true), seen(6, true), seen(5, false), seen(6, false)]).toEqual([
    [false, false],
    [true, false],
    [false, false],
    [false, true],
    [false, false],
  ]);
});

it('lets the player put the warning of a full bag away', () => {
  start();
  uim.show(217);
  Object.assign(gd.bag, { emptyItemGridCount: 2, bagFullTipsDialog: true });
  letTell(gd.bag, 'items', false);
  world.pass();
  world.tap(bar.bagFullTip!.btn_close);
  expect(bar.bagFullTip).toBeNull();
});

it('asks the zone to place the character better: a warrior has two settings for it', () => {
  start();
  const sent = requests(RoleModel.ins(), 'send23');
  const set = (key: number, state: boolean) => Object.assign(gd.player.settingDic, { [key]: { key, state } });
  set(1203, true);
  set(1206, false);
  world.tap(bar.btn_gw);
  gd.player.career = 2;
  set(1199, true);
  world.tap(bar.btn_gw);
  expect(sent.map(([, key, state]) => [key, state])).toEqual([
    [1203, true],
    [1206, true],
    [1199, false],
  ]);
});

it('counts some upgrades otherwise at the first look', () => {
  start();
  Object.assign(gd.player, { level: 0 });
  Object.assign(gd.angler, { qhHint10: 1 });
  const possible = (first: boolean) => UPGRADES.filter(row => row.possible(gd.angler, first)).map(({ name }) => name);
  expect([possible(true).includes('强星'), possible(false).includes('强星')]).toEqual([true, false]);
  expect([possible(true).includes('等级直升'), possible(false).includes('等级直升')]).toEqual([false, true]);
});

it('words the buffs of long battles by the map', () => {
  start();
  gd.map.config = { mapType: 52 } as never;
  expect(bloodBuffText(1, 3)).toMatch(/^血战（3层）.*15%伤害增加、8%伤害减免/);
  gd.map.config = { mapType: 1 } as never;
  expect([bloodBuffText(1, 3), bloodBuffText(2, 1)]).toEqual([expect.stringContaining('上限10层'), expect.stringContaining('上限3层')]);
});
