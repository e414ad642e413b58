import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { js_gameVars, Vars } from '../core/settings';
import { clock } from '../engine/clock';
import type { Label } from '../engine/Label';
import { Stage } from '../engine/Stage';
import { fileAnswer } from '../engine/testFile';
import { Connection2 } from '../net/Connection2';
import { BgView } from './BgView';
import type { Consent } from './Consent';
import { CreateRoleScence } from './CreateRoleScence';
import type { CreateRoleUICtrl4 } from './CreateRoleUICtrl4';
import { EnterGameInstance, zoneAddress } from './EnterGameInstance';
import { FaultView } from './FaultView';
import type { NoticeView } from './NoticeView';
import { zoneFrom } from './NServerData';
import { shell } from './namespace';
import { SceneManager } from './SceneManager';
import { SelectServerScene } from './SelectServerScene';
import { SelectView } from './SelectView';
import { startQFLogic } from './startLogic';
import { TalkToPhp } from './TalkToPhp';
import { ZaraMessageHandler } from './ZaraMessageHandler';

const zone = (id: number, state = 2) => [`zone ${id}`, id, state, 101, id, '1.0'];
const flush = async () => {
  for (let i = 0; i < 20; i++) await Promise.resolve();
};

/** The operator's files by a part of their address; anything else can't be had. */
let files: Record<string, unknown> = {};
let asked: string[] = [];
let connected: string[] = [];
const settings = { ...js_gameVars };
const facts = { ...shell };

beforeEach(() => {
  clock.freeze();
  asked = [];
  connected = [];
  files = { list_1: { refer: zone(1), title: 's', domain: 'zone.test' }, lately: [], versionInfo: {} };
  vi.stubGlobal('fetch', async (url: string) => {
    asked.push(url);
    const name = Object.keys(files).find(part => url.includes(part));
    return fileAnswer(files[name!]);
  });
  vi.spyOn(Connection2.prototype, 'connect').mockImplementation(address => void connected.push(address));
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  Object.assign(js_gameVars, { platform: '1', channel: '7', username: 'anna', APIlocation: 'http://a/', isMobile: 1, zaraType: 3 });
  const stage = new Stage();
  Object.assign(SceneManager.Instance, { _stage: stage, rootContainer: stage });
});

afterEach(() => {
  SceneManager.Instance.clear();
  FaultView.shown?.dispose();
  EnterGameInstance.Instance.leave();
  for (const name of Object.keys(js_gameVars)) delete (js_gameVars as Record<string, unknown>)[name];
  Object.assign(js_gameVars, settings);
  Object.assign(shell, facts);
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  clock.release();
});

describe('the way to a zone', () => {
  it('goes straight into the zone that the page names, and past a page that leaves out its port', async () => {
    Object.assign(js_gameVars, { serverid: 3, sNum: 3, serverHost: 'z3.test', serverPort: '101' });
    startQFLogic();
    expect(connected).toEqual(['ws://z3.test:8101']);
    delete js_gameVars.serverPort;
    startQFLogic();
    expect(asked[0]).toContain('http://a/new_server/1/list_1.txt?v=');
  });

  it('takes account and token from the app, also a token that holds what stands between them', () => {
    Object.assign(js_gameVars, { username: '', showLogin: true, waitname: true, isAdroid: 1 });
    startQFLogic();
    const app = globalThis as { fromNative?: (code: string, text: string) => void };
    app.fromNative!('2002', '');
    expect([js_gameVars.username, asked]).toEqual(['', []]);
    app.fromNative!('2002', 'lin___a1___b2');
    expect([js_gameVars.username, js_gameVars.token]).toEqual(['lin', 'a1___b2']);
  });

  it('starts anew for another account while the game runs, and keeps a new token for its next login', () => {
    const reload = vi.fn();
    vi.stubGlobal('apiReloadGame2', reload);
    Object.assign(js_gameVars, { username: '', showLogin: true, waitname: true, isAdroid: 1 });
    startQFLogic();
    SceneManager.Instance.clear();
    const { fromNative } = globalThis as unknown as { fromNative(code: string, text: string): void };
    const told = ['lin___1', 'lin___2', 'lin', 'bo___3'].map(text => {
      js_gameVars.username ||= 'lin';
      fromNative('2002', text);
      return [Vars.token, reload.mock.calls.length];
    });
    expect(told).toEqual([
      ['1', 0],
      ['2', 0],
      ['', 0],
      ['', 1],
    ]);
  });

  it('reads the page of the zone list that holds the wanted zone', async () => {
    Object.assign(js_gameVars, { zaraType: 4, serverid: 1203 });
    files = { serverlist_13: { refer: { 1203: zone(1203) }, domain: 'zone.test' } };
    startQFLogic();
    await flush();
    expect(connected).toEqual(['ws://s1203-zone.test:8101']);
  });

  it.each([
    ['a new account enters the recommended zone', [], {}, true],
    ['an empty answer is an empty list', '', {}, true],
    ['an unreadable answer leads to the choice: the account may have played', '<html>', {}, false],
    ['a child chooses', [], { isChild: 1 }, false],
    ['who has played chooses', [{ role: 0, server: zone(2) }], {}, false],
  ])('%s', async (_name, lately, more, enters) => {
    files.lately = lately;
    Object.assign(js_gameVars, more);
    startQFLogic();
    await flush();
    expect([connected.length, SceneManager.Instance._curSence instanceof SelectServerScene]).toEqual(enters ? [1, false] : [0, true]);
    if (Array.isArray(lately) && lately.length) expect([shell.lastLoginList![0]!.zara_id, shell.isCreateRole]).toEqual([2, false]);
  });

  it('lets a new account choose another zone when the recommended one is down', async () => {
    startQFLogic();
    await flush();
    ZaraMessageHandler.Instance.connectError();
    expect(shell.curAutoSrEnter).toBe(true);
    FaultView.shown!.btn_other.emit('tap', undefined as never);
    expect([SceneManager.Instance._curSence instanceof SelectServerScene, shell.curAutoSrEnter]).toEqual([true, false]);
  });

  it('reads the zones for who goes back from the one that the page named, and enters none of them by itself', async () => {
    Object.assign(js_gameVars, { serverid: 3, sNum: 3, serverHost: 'z3.test', serverPort: '101' });
    startQFLogic();
    SceneManager.Instance.changeScene(CreateRoleScence);
    (SceneManager.Instance._curSence as unknown as { view: CreateRoleUICtrl4 }).view.leave();
    await flush();
    expect([connected.length, SceneManager.Instance._curSence instanceof SelectServerScene, shell.refer.zara_id]).toEqual([1, true, 1]);
  });

  it('asks the second root when the first is silent, and says so when both fail', async () => {
    js_gameVars.APIlocationB = 'http://b/';
    files = {};
    vi.stubGlobal('fetch', (url: string) => {
      asked.push(url);
      return url.startsWith('http://a/') ? new Promise(() => {}) : Promise.reject(new Error('down'));
    });
    startQFLogic();
    clock.advance(4100);
    await flush();
    expect(asked.map(url => url.slice(0, 9))).toEqual(['http://a/', 'http://b/']);
    expect(FaultView.shown?.txt_text.text).toBe(shell.commonTips0);
  });

  it('leads who was away for long to the recommended zone, but never out of a zone that is being entered', () => {
    const scenes = SceneManager.Instance;
    shell.refer = zoneFrom(zone(1))!;
    const away = JSON.stringify({ newDay: 3, oldTime: clock.wall / 1000 - 4 * 86_400 });
    scenes.changeScene(SelectServerScene);
    const choice = scenes._curSence;
    EnterGameInstance.Instance.enterGame(shell.refer);
    TalkToPhp.getLoginTime(away);
    expect([shell.oldPlayerRefer, scenes._curSence === choice]).toEqual([true, true]);
    EnterGameInstance.Instance.leave();
    TalkToPhp.onLatelyList(JSON.stringify([zone(2)])); // the next account
    expect(shell.oldPlayerRefer).toBe(false);
  });

  it('takes nothing away from the player when the operator answers late', async () => {
    Object.assign(shell, { refer: zoneFrom(zone(1)), lastLoginList: [zoneFrom(zone(2))] });
    Object.assign(js_gameVars, { subPackId: '7', channelDrumlin: true });
    files.agreement_ = { check: 2 };
    const scenes = SceneManager.Instance;
    scenes.changeScene(SelectServerScene);
    const choice = () => scenes._curSence as unknown as { view: { consent: Consent; txt_server1: Label }; selectView: SelectView };
    const { consent, txt_server1: chosen } = choice().view;
    consent.clickCheckHW();
    (scenes._curSence as SelectServerScene).openSelectView();
    const list = choice().selectView;
    await flush();
    TalkToPhp.getLoginTime(JSON.stringify({ newDay: 3, oldTime: clock.wall / 1000 - 4 * 86_400 }));
    expect([consent.xySelected, list.disposed, chosen.text]).toEqual([true, false, '已选  zone 1']);
    scenes.changeScene(SelectServerScene); // back from a zone
    expect(choice().view.consent.xySelected).toBe(true);
  });
});

it.each([
  ['the usual host', {}, 'ws://s5-zone.test:8101'],
  ['over TLS', { ssl: true }, 'wss://s5-zone.test:8101'],
  ['a relay only helps over TLS', { forwardWs: '1' }, 'ws://s5-zone.test:8101'],
  ['through the relay', { ssl: true, forwardWs: '1' }, 'wss://relay?ip=s5-zone.test&port=8101'],
  ['a test page connects to the name itself', { zaraTest: true }, 'ws://zone 5:8101'],
])('finds the socket of a zone: %s', (_name, more, address) => {
  Object.assign(shell, { title: 's', domain: 'zone.test', wxSocketConnect: 'wss://relay' });
  Object.assign(js_gameVars, more);
  expect(zoneAddress(zoneFrom(zone(5))!)).toBe(address);
});

it('enters no closed zone, and connects anew for another one', () => {
  const enter = EnterGameInstance.Instance;
  Object.assign(shell, { title: 's', domain: 'zone.test' });
  enter.enterGame(zoneFrom(zone(1, 4))!);
  expect(connected).toEqual([]);
  // Review builds have a zone of their own, whatever the state of the others.
  Object.assign(shell, { wxgsServer: zoneFrom(zone(9)) });
  js_gameVars.WXGS = true;
  enter.enterGame(zoneFrom(zone(1, 4))!);
  expect(connected.splice(0)).toEqual(['ws://s9-zone.test:8101']);
  js_gameVars.WXGS = false;
  vi.spyOn(Connection2.prototype, 'isOpen', 'get').mockReturnValue(true);
  for (const id of [2, 2, 3]) enter.enterGame(zoneFrom(zone(id))!);
  expect(connected).toEqual(['ws://s2-zone.test:8101', 'ws://s3-zone.test:8101']);
  expect([js_gameVars.serverid, js_gameVars.serverName, js_gameVars.resVersion]).toEqual([3, 'zone 3', '1.0']);
});

it('finds a zone that has moved since the list was read, and stays there when no list can be had', async () => {
  Object.assign(shell, { title: 's', domain: 'old.test', refer: zoneFrom(zone(1)), lastLoginList: [] });
  EnterGameInstance.Instance.enterGame(shell.refer);
  for (const list of [files.list_1, { error: 'busy' }]) {
    files.list_1 = list;
    ZaraMessageHandler.Instance.connectError();
    await flush();
    FaultView.shown!.btn_retry.emit('tap', undefined as never);
  }
  expect(connected).toEqual(['ws://s1-old.test:8101', 'ws://s1-zone.test:8101', 'ws://s1-zone.test:8101']);
});

it('looks once at what a mini-game host keeps, however often the player tries again', async () => {
  const look = vi.fn();
  vi.stubGlobal('require', look);
  Object.assign(shell, { refer: zoneFrom(zone(1)), lastLoginList: [], wxFileUnitPath: 'files' });
  js_gameVars.isWX = true;
  EnterGameInstance.Instance.enterGame(shell.refer);
  ZaraMessageHandler.Instance.connectError();
  FaultView.shown!.btn_retry.emit('tap', undefined as never);
  await flush();
  expect([look.mock.calls.length, connected.length]).toEqual([1, 2]);
});

it('leads back to the zones from one that does not answer any more', () => {
  const scenes = SceneManager.Instance;
  shell.lastLoginList = [];
  scenes.changeScene(SelectServerScene);
  EnterGameInstance.Instance.enterGame(zoneFrom(zone(2))!);
  const open = vi.spyOn(Connection2.prototype, 'isOpen', 'get').mockReturnValue(true);
  const send = vi.spyOn(Connection2.prototype, 'send').mockImplementation(() => {});
  // The line died after the roles had come; whoever taps again asks for no second role.
  for (const name of ['听松', '望月']) ZaraMessageHandler.sendReqTemporaryCreateRoleMessage(name, 1, 1, '');
  expect(send).toHaveBeenCalledTimes(1);
  clock.advance(11_000);
  expect(FaultView.shown?.txt_text.text).toContain('zone 2');
  FaultView.shown!.btn_other.emit('tap', undefined as never);
  expect([FaultView.shown, EnterGameInstance.Instance.entering, scenes._curSence instanceof SelectServerScene]).toEqual([
    null,
    false,
    true,
  ]);
  open.mockReturnValue(false);
});

describe('the zone choice', () => {
  const open = () => {
    const opened: string[] = [];
    const view = new BgView(
      () => opened.push('zones'),
      () => opened.push('notice'),
    );
    SceneManager.Instance._stage.addChild(view);
    return { view, opened };
  };

  it('waits for the consent, then enters the last zone once in two seconds', () => {
    Object.assign(shell, { lastLoginList: [zoneFrom(zone(2))], refer: zoneFrom(zone(1)) });
    js_gameVars.defaultCheck = 0;
    const { view } = open();
    view.onStart();
    expect([view.gro_hw_not_agree.visible, EnterGameInstance.Instance.entering]).toEqual([true, false]);
    js_gameVars.hwShowProtect = '2';
    view.onStart();
    view.onStart();
    expect([js_gameVars.serverid, connected.length, view.txt_tips.visible]).toEqual([2, 1, true]);
    clock.advance(2100);
    expect(view.txt_tips.visible).toBe(false);
    view.dispose();
  });

  it('opens the notice of a closed zone, and the list when there is no zone at all', () => {
    shell.refer = zoneFrom(zone(1, 4))!;
    const { view, opened } = open();
    view.onStart();
    shell.refer = Object.assign(zoneFrom(zone(1))!, { zara_id: '' });
    clock.advance(2100);
    view.onStart();
    expect([opened, connected]).toEqual([['notice', 'zones'], []]);
    view.dispose();
  });

  it('asks for the zones anew once the player has read that his is closed, and leaves him where he is', async () => {
    shell.refer = zoneFrom(zone(1, 4))!;
    SceneManager.Instance.changeScene(SelectServerScene);
    EnterGameInstance.Instance.enterGame(shell.refer);
    const scene = SceneManager.Instance._curSence as unknown as { noticeView: NoticeView };
    scene.noticeView.btn_close.emit('tap', undefined as never);
    await flush();
    expect([shell.refer.show_state, connected, SceneManager.Instance._curSence === (scene as unknown)]).toEqual([2, [], true]);
  });

  it('gathers the newest zones over several groups, the newest first', async () => {
    Object.assign(shell, { serverGroup: [{ tag: 'b' }, { tag: 'a' }], lastLoginList: [zoneFrom(zone(1))] });
    files = { list_1_b: [zone(11), zone(12), zone(13)], list_1_a: Array.from({ length: 10 }, (_, i) => zone(i + 1)) };
    const view = new SelectView(() => {});
    SceneManager.Instance._stage.addChild(view);
    await flush();
    expect(view.list_zones.data.items.map(one => one.zara_id)).toEqual([13, 12, 11, 10, 9, 8, 7, 6, 5, 4]);
    view.dispose();
  });

  it('shows under a tab its own zones only, and says why there are none', async () => {
    Object.assign(shell, { serverGroup: [{ tag: 'b' }, { tag: 'a' }], lastLoginList: [zoneFrom(zone(1))] });
    files = { list_1_b: [zone(11)] };
    const view = new SelectView(() => {});
    SceneManager.Instance._stage.addChild(view);
    const choose = (index: number) => view.list_tabs.emit('itemTap', { item: view.dataPrivder1.items[index] } as never);
    const shown = () => [view.list_zones.data.items.map(one => one.zara_id), view.txt_none.visible && view.txt_none.text];
    choose(0); // the newest zones are still under way
    await flush();
    expect(shown()).toEqual([[1], false]);
    choose(2);
    await flush();
    expect(shown()).toEqual([[11], false]);
    choose(3);
    expect(shown()).toEqual([[], '正在读取区服列表…']);
    await flush();
    expect(shown()).toEqual([[], '区服列表读取失败，请再点一次左侧的分区']);
    view.dispose();
  });

  it('shows the hidden zones to testers only, at the fourth tap', () => {
    for (const tester of [false, true]) {
      shell.isInWhiteList = tester;
      const view = new SelectView(() => {});
      SceneManager.Instance._stage.addChild(view);
      for (let tap = 0; tap < 5; tap++) view.bg.emit('tap', undefined as never);
      expect(view.dataPrivder1.items.some(tab => tab.name === '隐藏服')).toBe(tester);
      view.dispose();
    }
  });
});
