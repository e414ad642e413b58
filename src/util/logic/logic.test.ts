import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { afterLoading, type Cm } from '../../config/cm';
import { Capability } from '../../core/Capability';
import { activityTimes, cm, gd, goLive, ncm, platform, sceneManager, uim } from '../../core/live';
import { js_gameVars, Vars, zara } from '../../core/settings';
import type { UIData } from '../../core/UIData';
import type { Gd } from '../../data/gd';
import { clock } from '../../engine/clock';
import { Press } from '../../net/Press';
import { CommonUtils } from '../CommonUtils';
import { Html } from '../Html';
import { Logic } from '../Logic';

const before = { activityTimes, cm, gd, ncm, platform, sceneManager, uim };
const page = { ...js_gameVars };
const vars = { ...Vars };
/** What windows, notices, host and stores were asked for, in short. */
let calls: string[];

const note =
  (name: string) =>
  (...args: unknown[]) =>
    void calls.push([name, ...args.map(String)].join(' '));

function windowCall(name: string) {
  return (uiType: number, data?: UIData) => {
    const record = data?.data as { type?: number } | null;
    calls.push([name, uiType, ...(data ? [record?.type ?? '-', ...data.args] : [])].join(' '));
    return undefined;
  };
}

/** It stands already. */
const OPEN = 560;

/** Conditions 1 (holds) and 2 (doesn't, and says so). */
const tables = () => ({
  conditions: { 1: { conditionType: 17 }, 2: { conditionType: 14, txt: '还早' } },
  open_level: {},
  deliver: {},
  killSB: { 5: { condition2: 2 }, 6: { condition2: 1 } },
  iconLinker: {},
  recharge: {},
  activitys: {},
  global: {},
  item: {},
  rein: {},
  title: {},
  ring: {},
  textstyle2: {},
  lang: {},
});
const stores = () => ({
  union: { haveUnion: false, unionWarList: {}, unionAllianceList: {} },
  boss: { insType: 0 },
  serv: { openDay: 1, servertime: 0 },
  recharge: { firstChargeState: 0, RechargeCnt: 0 },
  activity: {},
  arpgInst: {},
  map: { curMapId: 1 },
  angler: { onceRedDic: {} },
  player: { level: 40, uid: 'me', sex: 1, career: 1, reinId: 0 } as Record<string, unknown>,
  inst: { sendReqEnterArpgMapMessaged: note('enter') },
  bag: {
    held: {} as Record<number, number>,
    bagDic: {} as Record<string, object>,
    itemPro: {},
    itemSurplusNum: {} as Record<number, number>,
  },
});
let content: ReturnType<typeof tables>;
let state: ReturnType<typeof stores>;

beforeEach(() => {
  calls = [];
  content = tables();
  state = stores();
  Object.assign(state.bag, { getCount: (item: number) => state.bag.held[item] ?? 0 });
  const windows = {
    show: windowCall('show'),
    showOrHide: windowCall('toggle'),
    hide: note('hide'),
    getUI: (uiType: number) => (uiType === OPEN ? {} : undefined),
  };
  const host = { buyGoods: note('buy'), openWindowsUrl: note('url'), reqOrderInfo: note('order'), reportCustomEvent: note('report') };
  goLive({
    cm: content as unknown as Cm,
    gd: state as unknown as Gd,
    uim: windows as unknown as typeof uim,
    ncm: { err: note('err') } as unknown as typeof ncm,
    platform: { ...host, showPay: (id: number, done: (answer: string) => void) => done(`paid ${id}`) } as unknown as typeof platform,
    sceneManager: { travelTo: (place: { id: number }) => calls.push(`travel ${place.id}`) > 0 } as unknown as typeof sceneManager,
    activityTimes: {
      checkActivityState: () => true,
      checkActivityFirstDay: () => 1,
      checkActivityLastTime: () => undefined,
      mergeRedEquipTime: () => 1,
    } as never,
  });
});
afterEach(() => {
  clock.release();
  goLive(before);
  for (const field in js_gameVars) delete js_gameVars[field as 'ip'];
  Object.assign(js_gameVars, page);
  Object.assign(Vars, vars);
  delete zara.isIOSbuild;
  delete zara.rechargeData;
});

describe('open levels', () => {
  test.each([
    ['no row', undefined, true, true, []],
    ['a condition that holds', { openCondition: 1 }, true, true, []],
    ['a condition that does not', { openCondition: 2, tips: '40级开放' }, false, true, ['err 40级开放']],
    ['the same without words of its own', { openCondition: 2 }, false, true, ['err 还早']],
    ['an excluded platform, without a word', { platform: '4#5', openCondition: 1, tips: 'x' }, false, true, []],
    ['other platforms only', { Openplatform: 4, conceal: 1 }, false, false, []],
    ['its own platform only', { Openplatform: '4#5', conceal: 1 }, true, true, []],
    ['a button that hides', { openCondition: 1, conceal: 2 }, true, false, []],
    ['the second character', { openCondition: 1, openCondition1: 2, tips1: '英雄未开放' }, false, true, ['err 英雄未开放'], true],
  ])('%s', (_what, row, open, shown, told, alternative = false) => {
    js_gameVars.platform = '5';
    if (row) Object.assign(content.open_level, { 545: { 2: row } });
    expect(Logic.checkOpenLevel(545, 2, 0, false, alternative)).toBe(open);
    expect(calls).toEqual([]);
    Logic.checkOpenLevel(545, 2, 0, true, alternative);
    expect(calls).toEqual(told);
    expect(Logic.checkShowPageBtn(545, 2)).toBe(shown);
  });

  test('a review build for foreign stores opens two windows to everybody', () => {
    Object.assign(content.open_level, { 577: { 0: { openCondition: 2, conceal: 2 } } });
    js_gameVars.foreignSH = zara.isIOSbuild = true;
    expect([Logic.checkOpenLevel(577), Logic.checkShowPageBtn(577)]).toEqual([true, true]);
  });
});

describe('links', () => {
  test.each([
    ['', []],
    ['547', ['toggle 547']],
    ['547#1#2', ['toggle 547 - 1 2']],
    ['506#1#2#3', ['toggle 506 - 0']],
    ['204', ['toggle 302']],
    ['204#8#你好', ['show 302 - 1 8 你好']],
    ['536#61', ['show 536 - 61']],
    ['546', ['show 546']],
    ['577#0#5', ['err 还早']],
    ['577#0#6', ['show 577 - 0 6']],
    ['509', ['toggle 509']],
    ['573#427003', ['report 1', 'toggle 573 - 427003']],
    ['1#547#3', ['toggle 547 - 3']],
  ])('window link "%s"', (link, made) => {
    Logic.checkLinkOpen(link);
    expect(calls).toEqual(made);
  });

  test('a text for the chat of a desktop, which stands open, is shown there', () => {
    Object.assign(uim, { getUI: () => ({}) });
    Capability.mobileUI = false;
    Logic.checkLinkOpen2('1#204#8#你好');
    Capability.mobileUI = true;
    expect(calls).toEqual(['show 204 - 1 8 你好']);
  });

  test('what the player has done changes a link', () => {
    state.union.haveUnion = true;
    state.boss.insType = 12;
    js_gameVars.banshu = true;
    for (const link of ['506#1#2', '509', '536#61']) Logic.checkLinkOpen(link);
    expect(calls).toEqual(['toggle 506 - 1 2', 'toggle 509 - 12', 'toggle 536 - 61']);
  });

  test.each([
    ['1#547#3', ['toggle 547 - 3']],
    [`1#${OPEN}#3`, [`show ${OPEN} - 3`]],
    ['2#7', ['travel 7']],
    ['2#8', ['err 还早']],
    ['3#1001', ['toggle 792 - 1001']],
    ['4#30', ['enter 30']],
    ['2#9', ['err 敬请期待']],
    ['9#1', []],
    ['0', []],
    ['', []],
  ])('jump link "%s"', (link, made) => {
    Object.assign(content.deliver, { 7: { id: 7 }, 8: { id: 8, condition: 2 } });
    Logic.checkLinkOpen2(link);
    expect(calls).toEqual(made);
  });

  test('ways to get an item: open ones only, recommended ones first', () => {
    const ways = [{ id: 1 }, { id: 2, conditions: 2 }, { id: 3, recommend: 1 }, { id: 304, isCheck: 1 }, { id: 5 }];
    Object.assign(content.iconLinker, Object.fromEntries(ways.map(way => [way.id, way])));
    const row = { iconLink: '1&2&77&3&304&5', bset: 3 };
    expect(Logic.getWayVos(row)!.map(way => [way.id, way.isShow])).toEqual([
      [3, false],
      [1, true],
      [5, false],
    ]);
    expect(Logic.getWayVos(row, true)!.map(way => way.id)).toEqual([3, 1]);
    expect(Logic.getWayVos(null)).toBeUndefined();
  });

  test('all windows over the game close from the top, but the chat', () => {
    const layer = (name: string) => ({ name, getChildIndex: (view: { depth: number }) => view.depth });
    const view = (uiType: number, on: string, depth: number, more = {}) => ({
      uiType,
      depth,
      parent: layer(on),
      stage: {},
      visible: true,
      isInit: () => true,
      ...more,
    });
    const open = [
      view(501, 'popLayer', 0),
      view(669, 'popLayer', 1),
      view(502, 'popLayer', 2),
      view(503, 'popLayer', 3, { visible: false }),
      view(818, 'storyLayer', 0),
      view(202, 'mainLayer', 0),
    ];
    Object.assign(uim, { open });
    Logic.hideAllPopup();
    expect(calls).toEqual(['hide 502', 'hide 501', 'hide 818']);
  });
});

describe('payment', () => {
  beforeEach(() => {
    Vars.payType = 2;
    Object.assign(content.recharge, {
      1: { id: 1 },
      2: { id: 2, cost: '9#5' },
      3: { id: 3, cost: '9#5', cost2: '8#1' },
      4: { id: 4, condition: 2 },
    });
  });

  test.each([
    ['money', 1, {}, ['buy 1 0']],
    ['items', 2, { 9: 5 }, ['show 731 1']],
    ['money when the items are short', 2, { 9: 4 }, ['buy 2 0']],
    ['the first items although both are there', 3, { 9: 5, 8: 1 }, ['show 731 1']],
    ['the second items', 3, { 8: 1 }, ['show 731 2']],
    ['money when both are short', 3, {}, ['buy 3 0']],
    ['a word why not', 4, {}, ['err 还早']],
  ])('a row is paid with %s', (_what, id, held, made) => {
    state.bag.held = held;
    Logic.toPayByCfg(cm.recharge[id]);
    expect(calls).toEqual(made);
  });

  test.each([
    ['a QR page', 1, { erweiurl: 'x' }, {}, ['toggle 1000 -']],
    ['a code', 1, { erweicode: 'x' }, {}, ['toggle 10001 -']],
    ['the page of the host', 1, {}, { erweipage: 'x' }, ['toggle 10003 -']],
    ['the payment page', 1, { username: 'u', serverid: 7 }, {}, ['url u 7 1']],
    ['the SDK, closed in a review', 2, {}, { isWX: true, banshu: true, isIOS: true }, ['err 暂未开放']],
    ['a mini-game host', 0, {}, { isWX: true }, ['order 1 paid 1']],
    ['a quick-game host', 0, {}, { isVIVO: true }, ['order 1 ']],
    ['no host that can be paid', 0, {}, {}, []],
  ])('the route is %s', (_what, payType, settings, host, made) => {
    Object.assign(Vars, settings, { payType });
    Object.assign(js_gameVars, host);
    Logic.toPay(1);
    expect(calls).toEqual(made);
  });

  test.each([
    ['the payment page', 1, {}],
    ['the dialog of a mini-game host', 0, { isWX: true }],
  ])('a press that leads to %s counts as an order: a second tap out of habit opens no other one', (_, payType, host) => {
    Vars.payType = payType;
    Object.assign(js_gameVars, host);
    const press = new Press();
    press.run(() => Logic.toPay(1));
    expect(press.orders).toBe(true);
  });

  test.each([1, 0])('a page on which nobody can pay names what it lacks: payType %i', payType => {
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    Vars.payType = payType;
    Logic.toPay(1);
    expect(warn.mock.calls).toEqual([[expect.stringContaining('openWindowsUrl')]]);
  });

  test.each([
    [{ show: true, openday: 3 }, true],
    [{ show: true, openday: 5 }, false],
    [{ show: true }, false],
    [{ openday: 1 }, false],
    [undefined, false],
  ])('rows that a host may hide, with the gate %o', (gate, offered) => {
    state.serv.openDay = 4;
    zara.rechargeData = gate;
    expect(Logic.weMMCheck(1)).toBe(true);
    js_gameVars.pyByweChat = true;
    expect(Logic.weMMCheck(1)).toBe(offered);
    expect(Logic.weMMCheck(undefined)).toBe(true);
  });

  test('older zones keep the old first recharge', () => {
    Object.assign(content.global, { 38906: { value: '4#100&5#200' } });
    vi.spyOn(console, 'error').mockImplementation(() => {});
    Logic.init();
    vi.restoreAllMocks();
    Object.assign(js_gameVars, { platform: 5 });
    expect([199, 200].map(zone => Object.assign(Vars, { serverid: zone }) && Logic.checkIsOldFirstCharge())).toEqual([false, true]);
  });
});

describe('items', () => {
  test.each([
    ['a use type that the bag allows', { 21: 5 }, {}, true],
    ['another use type', { 21: 6 }, {}, false],
    ['no uses left', { 0: 77, 21: 5 }, {}, false],
    ['levels', { 21: 10, 22: '30#50' }, {}, true],
    ['levels that are over', { 21: 10, 22: '30#39' }, {}, false],
    ['levels in the first part', { 21: 232, 22: '30#39;1#99' }, {}, false],
    ['more behind the levels', { 21: 10, 22: '1#99;30#5' }, {}, true],
    ['an item for other purposes', { 0: 20445514, 21: 5 }, {}, false],
    ['a stack that waits until tomorrow', { 0: 1072, 21: 5 }, { extraType: [1, 2], extraValue: [9, 1] }, false],
    ['a stack that waited', { 0: 1072, 21: 5 }, { extraType: [1, 2], extraValue: [9, 3] }, true],
    ['unfinished goals', { 21: 210 }, { goals: [{ current: 1, target: 2 }] }, false],
    ['progress', { 21: 247 }, { extraExp: { current: { toNumber: () => 5 }, target: { toNumber: () => 5 } } }, true],
    ['no progress at all', { 21: 247 }, {}, false],
  ])('use from the bag: %s', (_what, row, entry, usable) => {
    Object.assign(content.global, { 66: { value: '5#10#210#232#247' } });
    state.bag.itemSurplusNum[77] = 0;
    state.bag.bagDic.lid = entry;
    expect(Logic.check_item_can_be_use({ 0: 1, 1: 3, ...row }, 'lid')).toBe(usable);
  });
});

test.each([
  [0, '零', '零'],
  [7, '柒', '七'],
  [10, '壹十', '十'],
  [12, '壹十貳', '十二'],
  [20, '貳十', '二十'],
  [105, '壹百零伍', '一百零五'],
  [1000, '壹千', '一千'],
  [1005, '壹千零伍', '一千零五'],
  [10_500, '壹万零伍百', '一万零五百'],
  [12_345, '壹万貳千叁百肆十伍', '一万二千三百四十五'],
])('%d as a numeral', (value, capital, plain) => {
  expect([Logic.SectionToChineseA(value), Logic.SectionToChinese(value)]).toEqual([capital, plain]);
});

test('small numbers', () => {
  expect([1500, 1550, 1555].map(Logic.attributePer)).toEqual(['15', '15.5', '15.55']);
  expect([0, 1, 9, 10].map(Logic.getNumberToRomon)).toEqual(['', 'Ⅰ', 'Ⅸ', '']);
});

test('series of slots', () => {
  expect([159, 167, 168, 0].map(Logic.isShenQi159_170)).toEqual([true, true, false, false]);
  expect([404, 723, 605, 612].map(Logic.isJueXing)).toEqual([true, true, false, true]);
  expect([Logic.isBaoshi(902, 1), Logic.isBaoshi(902, 3), Logic.isBaoshi(1102, 3)]).toEqual([true, false, true]);
});

describe('looks', () => {
  beforeEach(() => {
    Object.assign(content.item, { 1: { 17: '500/501', 18: 70, 23: 5 }, 2: { 17: 600, 23: 407 } });
    Object.assign(content.title, {
      9: { id: 9, type: 0, model: '800/801', effectmodel: 5, entermodel: '1/2', connecttitle: '10#1/11#0', roles: 2, wing: 2 },
      8: { id: 8, type: 1, entermodel: 3, connecttitle: '10' },
    });
  });

  test.each([
    ['clothes', [1, 1], 500],
    ['clothes for the other sex', [2, 1], 501],
    ['a look over the clothes', [1, 1, 0, 9], 800],
    ['a formation that no look covers', [1, 2, 6, 9], 600],
    ['a look that the table lacks', [1, 1, 0, 77], 500],
    ['no clothes', [1], 91018],
    ['no clothes, other sex', [2, 0], 91019],
    ['no weapon', [1, 0, 1], 0],
  ])('the model of %s', (_what, [sex, ...more], model) => {
    expect(Logic.getEquipId(sex!, ...more)).toBe(model);
  });

  test('what comes with an appearance', () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => {});
    expect(
      [1, 2].map(sex => [Logic.getConnectFashion(9, sex), Logic.getConnectEnterShow(9, sex), Logic.getEnterAnimModel(9, sex)]),
    ).toEqual([
      [10, 1, 1],
      [11, 0, 2],
    ]);
    expect([Logic.getConnectFashion(8, 1), Logic.getEnterAnimModel(8, 2), Logic.getWingId(0, 77)]).toEqual([0, 3, 0]);
    expect([Logic.showHead(9), Logic.showHead(77), Logic.hideWing(9), Logic.hideWing(77)]).toEqual([false, true, true, false]);
    expect(log).toHaveBeenCalledTimes(2);
    log.mockRestore();
  });
});

describe('name colours', () => {
  const other = { fighterObject: { uid: 'you', unionId: '7' } };
  test.each([
    ['nobody takes sides', '7', {}, {}, Html.New166],
    ['own guild at war', '5', { war: { 9: {} } }, {}, Html.New170],
    ['an ally', '7', { ally: { 7: {} } }, {}, Html.New170],
    ['a foe', '7', { war: { 7: {} } }, {}, Html.New171],
    ['another guild', '7', { war: { 9: {} } }, {}, Html.New172],
    ['no guild at all', undefined, { war: { 9: {} } }, {}, Html.New166],
    ['everybody is an enemy', '5', {}, { map: 1025, mode: 4 }, Html.New167],
    ['other guilds are enemies', '5', {}, { map: 1026, mode: 2 }, Html.New167],
    ['the fight mode of other maps', '5', {}, { map: 5, mode: 4 }, Html.New166],
  ])(
    '%s',
    (_what, guild, { war = {}, ally = {} }: { war?: object; ally?: object }, {
      map = 1,
      mode = 0,
    }: { map?: number; mode?: number }, color) => {
      Object.assign(state.player, { unionid: '5' });
      Object.assign(state.union, { unionWarList: war, unionAllianceList: ally });
      state.map.curMapId = map;
      Object.assign(state.arpgInst, { fightModel: mode });
      expect(Logic.getColorByUnionId(guild, 0, 0, other)).toBe(color);
    },
  );
});

test('what a channel gets is read again after a reload', () => {
  js_gameVars.channel = '12';
  Object.assign(content.global, { 370011: { value: '11&12' } });
  for (const step of afterLoading) step();
  expect([Logic.bMiniModel, Logic.bUseIcon]).toEqual([true, false]);
});

test('keys and currencies', () => {
  Object.assign(content.item, { 55: { 9: 3, 19: 'ticket' } });
  expect([CommonUtils.getUIByKey(77), CommonUtils.getUIByKey(1)]).toEqual([547, 0]);
  expect([499, 55].map(CommonUtils.getMoneyIcon)).toEqual(['bag_7', 'ui:item.3:ticket']);
});
