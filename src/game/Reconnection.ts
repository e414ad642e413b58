import { agreed, STAYING } from '../core/Answer';
import { bridge } from '../core/bridge';
import { CallBack3 } from '../core/callbacks';
import { currentMap } from '../core/currentMap';
import { roleCreation } from '../core/doors';
import { GameEvent, GameEventCenter, type IEventListener } from '../core/GameEventCenter';
import { hostReload, isMiniGame, reloadPage } from '../core/host';
import { alerts, emIns, gd, platform, type Question } from '../core/live';
import { js_gameVars, Vars } from '../core/settings';
import { clock } from '../engine/clock';
import { NetManager } from '../net/NetManager';
import { Lang } from '../util/Lang';
import { Logic } from '../util/Logic';
import { GameStateManager } from './GameStateManager';
import { LoadingState, PATIENCE, State } from './states';

declare module '../core/settings' {
  interface StartSettings {
    /** 1: a lost connection is always resumed, never reloaded. */
    reconectDevType?: number;
  }
}

/** How long a connection may be lost before the player is asked, and how late a loss can show after a return. */
const GRACE = 3200;
const LATE = 2000;
/** Who hears nothing for so much longer has another network than before, and his old line tells no loss. */
const SILENT = 2000;
const MOST_PRESSES = 3;

/** What becomes of the game when its connection is lost: it comes back by itself, or the player is asked. */
export class Reconnection implements IEventListener {
  /** A lost connection has not come back yet. */
  reconnectActivate = false;
  /** Presses of "重 连" since the last connection that held. */
  reconnect = 0;
  isActivate = true;
  alert: Question | undefined;
  private alertTimer = 0;
  private reconnectTimer = 0;
  private patience = 0;
  private lostAt = 0;

  /** Hears from now on what becomes of the connection. */
  watch(): void {
    for (const event of [GameEvent.CONNECTION_LOST, GameEvent.CONNECTION_FAILED, GameEvent.RECONNECTED])
      GameEventCenter.addListener(event, this);
  }

  centerEventHandler(eventId: number): void {
    if (eventId === GameEvent.RECONNECTED) this.back();
    else this.lost();
    Logic.hideReliveDialog();
  }

  private back(): void {
    this.clearAlertTimer();
    this.clearReconnectTimer();
    clock.cancel(this.patience);
    this.reconnectActivate = false;
    this.closeAlert();
    gd.way.askAgain(this.lostAt);
    this.lostAt = 0;
  }

  private lost(): void {
    clock.cancel(this.patience);
    this.lostAt ||= clock.ran;
    gd.serv.stopHeartBeats();
    gd.chat.lineLost();
    // While the game loads no connection is needed yet.
    if (GameStateManager.Instance.current === State.loading && !this.waitsForZone) return;
    console.log('断网l');
    this.reconnectActivate = true;
    platform.apiLeaveGame(Vars.username, Math.round(clock.wall / 1000));
    if (this.checkShowRestartServer()) return;
    if (this.isActivate) this.askSoon();
  }

  /** Everything is loaded and only the zone is missing. */
  private get waitsForZone(): boolean {
    const { curState } = GameStateManager.Instance;
    return curState instanceof LoadingState && curState.loaded;
  }

  private askSoon(): void {
    if (this.alert && !this.alert.disposed) return;
    this.clearAlertTimer();
    this.alertTimer = clock.after(GRACE, () => {
      this.alertTimer = 0;
      this.calm();
      this.ask();
    });
  }

  /** The own character stops fighting while nobody hears of it. */
  private calm(): void {
    if (!emIns?.firstPlayer) return;
    currentMap()?.setsetAutoFight(50);
    emIns.firstPlayer.standFree();
  }

  private ask(): void {
    const single = isMiniGame();
    const buttons = ['重 连', '刷新游戏'].slice(0, single ? 1 : 2).map(text => Lang.get(text));
    const answer = new CallBack3(single ? this.disConnectHandler2 : this.disConnectHandler, this);
    // To load the page anew takes far longer.
    const look = { ...STAYING, lightsFirst: true };
    this.alert = alerts.showAlert(Lang.get('您已断开连接，是否重新连接'), Lang.get('断开连接'), buttons, answer, look);
  }

  private closeAlert(): void {
    this.alert?.closeUI();
    this.alert = undefined;
  }

  disConnectHandler(result: number): void {
    if (agreed(result)) return this.reloadGame();
    this.closeAlert();
    if (++this.reconnect > MOST_PRESSES) return this.reloadGame();
    this.goOn(!!js_gameVars.isAdroid || Number(js_gameVars.reconectDevType) === 1);
  }

  disConnectHandler2(_result: number): void {
    this.closeAlert();
    this.goOn();
  }

  /** The player wants to play on. `stays`: the host is never loaded anew. */
  private goOn(stays = false): void {
    if (this.waitsForZone) {
      // A role that never logged in has nothing to resume.
      this.reconnectActivate = false;
      NetManager.Instance.reconnect();
    } else if (stays || this.canResume) this.doReConnect();
    else reloadPage(hostReload);
  }

  /** A role that isn't on its map yet can't go on where it was. */
  private get canResume(): boolean {
    return GameStateManager.Instance.current === State.map && !roleCreation.window;
  }

  doReConnect(): void {
    if (this.checkShowRestartServer()) return;
    gd.serv.reconnecting = true;
    const net = NetManager.Instance;
    if (isMiniGame()) net.reconnect2();
    else {
      net.disconnect();
      net.reconnect();
    }
    clock.cancel(this.patience);
    this.patience = clock.patience(PATIENCE, () => {
      net.disconnect();
      GameEventCenter.dispatch(GameEvent.CONNECTION_LOST);
    });
  }

  /** The app is seen again. */
  activate(): void {
    if (!emIns?.firstPlayer) {
      // Nobody stands on a map yet, but a loss in the background must not stay unsaid.
      if (this.reconnectActivate) this.askSoon();
      return;
    }
    this.clearReconnectTimer();
    if (this.reconnectActivate) this.resume();
    else {
      const net = NetManager.Instance;
      const { arrived } = net;
      gd.serv.serverHeartBeat();
      this.reconnectTimer = clock.after(LATE, () => {
        this.reconnectTimer = 0;
        if (this.reconnectActivate) this.resume();
        else
          this.reconnectTimer = clock.patience(SILENT, () => {
            if (arrived !== net.arrived) return;
            net.lose();
            this.resume();
          });
      });
    }
  }

  private resume(): void {
    console.log('尝试重连');
    this.calm();
    this.doReConnect();
  }

  /** After an announced restart only a new login helps. */
  checkShowRestartServer(): boolean {
    if (!gd.player.restartServer) return false;
    if (this.alert && !this.alert.disposed) return true;
    const answer = new CallBack3(this.serverReload, this);
    this.alert = alerts.showAlert('您已断开连接，点击重新登录', '提示', ['确定'], answer, STAYING);
    return true;
  }

  serverReload(): void {
    gd.player.restartServer = false;
    this.reConnect_SDK();
    this.reloadGame();
  }

  /** The channel's own login must come back first. */
  reConnect_SDK(): void {
    if (js_gameVars.isAdroid) bridge.call('1037');
  }

  reloadGame(): void {
    reloadPage(js_gameVars.isWX ? hostReload : undefined);
  }

  clearReconnectTimer(): void {
    clock.cancel(this.reconnectTimer);
    this.reconnectTimer = 0;
  }
  clearAlertTimer(): void {
    clock.cancel(this.alertTimer);
    this.alertTimer = 0;
  }
}
