import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Answer } from '../core/Answer';
import { Capability } from '../core/Capability';
import type { CallBack3 } from '../core/callbacks';
import { GameDefine } from '../core/GameDefine';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import * as live from '../core/live';
import { js_gameVars, Vars } from '../core/settings';
import { clock } from '../engine/clock';
import { Stage } from '../engine/Stage';
import { NetManager } from '../net/NetManager';
import { pageInsets, readFractions } from '../shell/safeArea';
import { usePreset } from './capability';
import { GameState, GameStateManager } from './GameStateManager';
import { GameTime } from './GameTime';
import { GameVersionController } from './GameVersionController';
import { Main } from './Main';
import { PlatformManager } from './PlatformManager';
import { Reconnection } from './Reconnection';
import { LoadingState, State } from './states';
import { ZorvGame } from './ZorvGame';

const settings = { ...js_gameVars };
const vars = { ...Vars };
const before = { ...live };

beforeEach(() => {
  clock.freeze(1000);
  vi.spyOn(console, 'log').mockImplementation(() => {});
});
afterEach(() => {
  for (const name of Object.keys(js_gameVars)) delete (js_gameVars as Record<string, unknown>)[name];
  Object.assign(js_gameVars, settings);
  Object.assign(Vars, vars);
  const { goLive, ...owners } = before;
  goLive(owners);
  vi.restoreAllMocks();
  clock.release();
});

it('runs the logic when more than a tenth of a second has passed, once after a stall, and past a member that fails', () => {
  const game = new ZorvGame();
  vi.spyOn(ZorvGame, 'Instance', 'get').mockReturnValue(game);
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const steps: number[] = [];
  game.addUpdateLogic({
    updateLogic: () => {
      throw new Error('broken');
    },
  });
  game.addUpdateLogic({ updateLogic: ({ elapsedGameTime }) => steps.push(elapsedGameTime) });
  const main = new Main();
  GameTime.InstanceLogic.totalGameTime = 1000;
  for (const now of [1100, 1101, 6101]) main.enterFrameHandler(now);
  expect(steps).toEqual([101, 5000]);
});

describe('a lost connection', () => {
  let alerts: string[][];
  let calls: string[];
  let state: number;
  let game: Reconnection;
  let question: { disposed: boolean; closeUI(): void } | undefined;
  let answer: (result: number) => void;

  const fire = (event: number) => GameEventCenter.dispatch(event);
  /** Lets the question come and presses its n-th button. */
  const press = (result: number) => {
    clock.advance(3300);
    answer(result);
  };
  const RESUME = 2;

  beforeEach(() => {
    alerts = [];
    calls = [];
    question = undefined;
    state = State.map;
    const note = (name: string) => () => void calls.push(name);
    live.goLive({
      gd: {
        serv: { stopHeartBeats() {}, serverHeartBeat() {}, reconnecting: false },
        player: { restartServer: false },
        way: { askAgain() {} },
        chat: { lineLost() {} },
      } as never,
      uim: { getUI: () => undefined, hide() {}, getMain: () => undefined } as never,
      emIns: { firstPlayer: { standFree() {} } } as never,
      platform: { apiLeaveGame: note('leave') } as never,
      alerts: {
        showAlert(_text: string, _title: string, buttons: string[], callback: { exec(result: number): void }) {
          alerts.push(buttons);
          answer = result => callback.exec(result);
          return (question = { disposed: false, closeUI: note('closed') });
        },
      } as never,
    });
    vi.spyOn(GameStateManager.Instance, 'current', 'get').mockImplementation(() => state);
    for (const name of ['disconnect', 'reconnect'] as const) vi.spyOn(NetManager.Instance, name).mockImplementation(note(name));
    vi.stubGlobal('apiReloadGame2', note('reload'));
    game = new Reconnection();
    game.watch();
  });
  afterEach(() => {
    for (const event of [GameEvent.CONNECTION_LOST, GameEvent.CONNECTION_FAILED, GameEvent.RECONNECTED])
      GameEventCenter.removeListener(event, game);
    vi.unstubAllGlobals();
  });

  it('asks nobody when it is back within the grace time', () => {
    fire(GameEvent.CONNECTION_LOST);
    clock.advance(3000);
    fire(GameEvent.RECONNECTED);
    clock.advance(5000);
    expect([alerts, game.reconnectActivate]).toEqual([[], false]);
  });

  it('is resumed on the map, and the fourth vain press starts the game anew', () => {
    for (let time = 1; time <= 4; time++) {
      fire(time === 1 ? GameEvent.CONNECTION_LOST : GameEvent.CONNECTION_FAILED);
      press(RESUME);
    }
    expect(alerts).toEqual(Array(4).fill(['重 连', '刷新游戏']));
    expect(calls.filter(name => name === 'reconnect').length).toBe(3);
    expect(calls.at(-1)).toBe('reload');
  });

  it('starts the game anew when the role is not on its map yet', () => {
    state = State.createRole;
    fire(GameEvent.CONNECTION_LOST);
    press(RESUME);
    expect(calls).toEqual(['leave', 'closed', 'reload']);
  });

  it('comes back by itself with the app, also when the loss shows late', () => {
    game.isActivate = false;
    fire(GameEvent.CONNECTION_LOST);
    clock.advance(10_000);
    expect(alerts).toEqual([]);
    game.activate();
    expect(calls).toContain('reconnect');
    fire(GameEvent.RECONNECTED);

    calls.length = 0;
    game.activate();
    clock.advance(1000);
    fire(GameEvent.CONNECTION_LOST);
    clock.advance(1100);
    expect(calls).toContain('reconnect');
  });

  it('comes back by itself when the phone has changed its network, but not while the zone answers', () => {
    const arrived = vi.spyOn(NetManager.Instance, 'arrived', 'get').mockReturnValue(1);
    game.activate();
    arrived.mockReturnValue(2);
    clock.advance(5000);
    expect(calls).toEqual([]);
    game.activate();
    clock.advance(5000);
    expect([calls, alerts]).toEqual([['disconnect', 'reconnect'], []]);
  });

  it('means nothing while the game loads, and a zone that is not there yet is tried again', () => {
    const loading = new LoadingState('ws://zone');
    GameStateManager.Instance.curState = loading;
    state = State.loading;
    fire(GameEvent.CONNECTION_FAILED);
    clock.advance(5000);
    expect(alerts).toEqual([]);
    loading.loaded = true;
    fire(GameEvent.CONNECTION_FAILED);
    press(RESUME);
    expect([calls, live.gd.serv.reconnecting]).toEqual([['leave', 'closed', 'reconnect'], false]);
    GameStateManager.Instance.curState = null;
  });

  it('is asked about after a return when nobody stands on the map', () => {
    live.goLive({ emIns: {} as never });
    game.isActivate = false;
    fire(GameEvent.CONNECTION_LOST);
    game.activate();
    clock.advance(3300);
    expect(alerts.length).toBe(1);
  });

  it('is lost again when the zone takes the connection but not the login', () => {
    fire(GameEvent.CONNECTION_LOST);
    press(RESUME);
    clock.advance(13_500);
    expect(alerts.length).toBe(2);
  });

  it('leads to a new login after an announced restart, with one question however often it is told', () => {
    live.gd.player.restartServer = true;
    fire(GameEvent.CONNECTION_LOST);
    fire(GameEvent.CONNECTION_FAILED);
    expect(alerts).toEqual([['确定']]);
    answer(1);
    expect([calls.at(-1), live.gd.player.restartServer, question?.disposed]).toEqual(['reload', false, false]);
  });
});

it('switches states by hand and by what a state asks for', () => {
  const manager = new GameStateManager();
  const seen: string[] = [];
  class Named extends GameState {
    override enter(): void {
      seen.push(`enter ${this.gameState()}`);
    }
    override exit(): void {
      super.exit();
      seen.push(`exit ${this.gameState()}`);
    }
  }
  manager.init([new Named(1), new Named(3)]);
  manager.changeGameState(1);
  manager.updateLogic({ totalGameTime: 0 });
  manager.curState!.setStateTo(3);
  manager.updateLogic({ totalGameTime: 0 });
  expect([seen, manager.current]).toEqual([['enter 1', 'exit 1', 'enter 3'], 3]);
});

it.each([
  ['by version and size', 'assets/ui/bag_bg.png', {}, 'cdn/resource/3f/3fa2c91b_20480.png'],
  ['by the second manifest when it says the same', 'both.png', {}, 'cdn/resource/aabbXY_7.png'],
  ['by the first manifest when they differ', 'other.png', {}, 'cdn/resource/cc/ccdd_7.png'],
  ['by its plain name when no manifest has it', 'new.png', {}, 'cdn/new.png'],
  ['not at all when it is an address', 'http://x/y.png', {}, 'http://x/y.png'],
  ['not at all when its address leaves the protocol to the page', '//x/y.png', {}, '//x/y.png'],
  [
    'under the version in a mini-game host',
    'resource/assets/a.json',
    { isWX: true, resVersion: '100.1' },
    'cdn/resource/assets/a.json?v=100.1',
  ],
  ['by what a build puts in its place', 'a/icon/1.png', { uiModState: 1, resmodData: { 'icon/1.png': 'gold.png' } }, 'cdn/a/gold.png'],
  ['by its own name while replacing is off', 'a/icon/1.png', { resmodData: { 'icon/1.png': 'gold.png' } }, 'cdn/a/icon/1.png'],
])('finds a file %s', (_how, name, more, address) => {
  Vars.cdnServer = 'cdn/';
  Object.assign(js_gameVars, more, {
    allManifast: { 'assets/ui/bag_bg.png': { v: '3fa2c91b', s: 20480 }, 'both.png': { v: 'aabb', s: 7 }, 'other.png': { v: 'ccdd', s: 7 } },
    allbsManifast: { hashKey: 'XY', 'both.png': { v: 'aabb', s: 7 }, 'other.png': { v: 'ccee', s: 7 } },
  });
  expect(GameVersionController.getVirtualUrl(name)).toBe(address);
});

it('reads the insets of the page and of the app', () => {
  expect(pageInsets('30:20:40:41')).toEqual({ top: 30, bottom: 20, left: 40, right: 41 });
  expect(readFractions('0.1,0,0.05,x', 1000, 600)).toEqual({ left: 100, top: 0, right: 50, bottom: 0 });
});

it('overwrites the budgets of a device, and leaves what its row does not name', () => {
  const [capability, define] = [{ ...Capability }, GameDefine.MAX_MAP_CACHE];
  usePreset('perLevel9');
  expect([GameDefine.MAX_MAP_CACHE, Capability.WingCacheMax / 1_048_576]).toEqual([20, 120]);
  usePreset('perLevel10');
  expect([Capability.WingCacheMax / 1_048_576, Capability.SKIN_TIME_OUT]).toEqual([120, 8000]);
  usePreset('miniGameMediumCacheSize');
  expect(Capability.CLEAR_MAX_NUM).toBe(15);
  Object.assign(Capability, capability);
  GameDefine.MAX_MAP_CACHE = define;
});

it('goes on without what the host lacks, and tells the player when a service is missing', () => {
  const errors: string[] = [];
  live.goLive({ ncm: { err: (text: string) => errors.push(text) } as never, gd: { player: {}, serv: { servertime: 0 } } as never });
  const host = PlatformManager.Instance;
  const sent: string[] = [];
  host.msgCheck('hello', () => sent.push('hello'));
  host.openOnlineKf();
  host.apiPay();
  host.openWindowsWXQrcode('');
  host.apiFocus();
  const closed = '功能未开启，敬请期待！';
  expect([sent, errors, host.getSubscribeInterval()]).toEqual([['hello'], [closed, closed, '二维码参数异常！'], 600]);
});

it('offers a simpler display at the second sign of a slow device, and remembers the answer', () => {
  const asked: number[] = [];
  const showAlertById = (id: number, answer: CallBack3) => {
    asked.push(id);
    answer.exec(Answer.AGREE);
  };
  live.goLive({ alerts: { showAlertById } as never, cm: { tipsBox: { 85: {} } } as never });
  js_gameVars.mGoodEquipment = true;
  const rates = [1, 2].map(() => {
    const [game, stage] = [new ZorvGame(), { frameRate: 60 }];
    Object.assign(game, { stage });
    for (let sign = 0; sign < 6; sign++) {
      clock.advance(600);
      game.setFastState();
    }
    return stage.frameRate;
  });
  expect([asked, rates]).toEqual([[85], [30, 30]]);
});

it('keeps the limited height in the middle of the stage', () => {
  const stage = new Stage();
  live.goLive({ mStage: stage });
  const game = new ZorvGame();
  Object.assign(game, { stage, safeArea: { update() {} } });
  for (const [gameHeight, y] of [
    [600, 20],
    [0, 0],
  ] as const) {
    js_gameVars.gameHeight = gameHeight;
    game.onResizeHandler();
    expect([game.getStageHeight(), game.offsetView.y]).toEqual([gameHeight || 640, y]);
  }
});

it('hands a prepared order to the page that takes the payment', () => {
  const apiPay = vi.fn();
  vi.stubGlobal('apiPay', apiPay);
  live.goLive({
    cm: { recharge: { 3: { id: 3, rmb: 6, name: '一袋元宝' } } } as never,
    gd: { player: { roleName: '听松', level: 20, vipLevel: 1 }, serv: { servertime: 0 } } as never,
  });
  PlatformManager.Instance.payOrder({ rechargeId: 3, orderId: 'order-1', sign: 'signed' });
  const [, , name, money, , goods, , , , , , , order, level, , , , other] = apiPay.mock.calls[0]!;
  expect([name, money, goods, order, level, other[1]]).toEqual(['听松', 6, 3, 'order-1', 20, 'signed']);
  vi.unstubAllGlobals();
});
