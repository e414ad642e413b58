import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { game, gd, reminders } from '../core/live';
import { DAY_MS } from '../core/time';
import { clock } from '../engine/clock';
import { UserModel } from '../net/modules/UserModel';
import { WorldGardenModel } from '../net/modules/WorldGardenModel';
import { NetManager } from '../net/NetManager';
import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    serv: ServerData;
  }
}

const BEAT = 3000;
/** A line that is silent for so many milliseconds is dead, though its socket is open. */
const SILENCE = 15_000;

/** The server's clock and calendar as the client knows them, and the state of the connection. */
export class ServerData extends DataBase {
  override readonly news = ['heartbeat', 'day'] as const;

  reconnecting = false;
  /** Nobody hears what is asked for now. */
  isLost = false;
  /** The game was entered: the role's base information has arrived once. */
  enterComp = false;
  loginName = ''; // account
  /** Server time minus the engine's timer, in milliseconds. */
  servertime = 0;
  /** How long the last heartbeat was under way, in milliseconds. */
  networkData = 0;

  /** Start of the current server day; 0 until the calendar is known. */
  curZeroTime = 0;
  /** 1 to 7, as the server numbers the days of the week. */
  curWeekDay = 0;
  openDay = 0; // today, counted from the opening of the zone
  createDay = 0; // today, counted from the creation of the role
  hefu = false; // the zone has been merged with others
  hefuDay = 0; // today, counted from the latest merge
  hefuCount = 0; // merges so far
  openTime = 0; // millisecond
  hefuTime = 0; // millisecond of the latest merge

  /** Engine time at which the last heartbeat went out; 0 when the next answer isn't one to a heartbeat. */
  _lastTime = 0;
  private _heartUintID = 0; // timer
  private arrived = 0; // messages that had arrived at the last look
  /** How long the page had run when it last heard of the zone. */
  private heardAt = 0;
  private mLastDate?: Date; // of the last heartbeat

  startHeartBeats(): void {
    this.heardAt = clock.ran;
    this.isLost = false;
    if (this._heartUintID) return;
    console.log('开始心跳');
    game.reconnect = 0;
    this._heartUintID = clock.every(BEAT, () => this.serverHeartBeat());
  }

  stopHeartBeats(): void {
    this.isLost = true;
    if (!this._heartUintID) return;
    console.log('停止心跳');
    clock.cancel(this._heartUintID);
    this._heartUintID = 0;
  }

  serverHeartBeat(): void {
    if (this.isLineDead()) return NetManager.Instance.lose();
    this._lastTime = clock.now;
    UserModel.ins().send9();
  }

  /** Nothing has come from the zone for a while in which the page ran. A hidden page doesn't count. */
  private isLineDead(): boolean {
    const { arrived } = NetManager.Instance;
    if (arrived !== this.arrived || !game.isActivate) this.heardAt = clock.ran;
    this.arrived = arrived;
    return clock.ran - this.heardAt >= SILENCE;
  }

  /** Sets the clock by the server's time, in milliseconds, and looks whether a day has begun. */
  heart(serverTime: number): void {
    const now = clock.now;
    this.servertime = serverTime - now;
    if (this._lastTime) this.networkData = now - this._lastTime;
    this.tell('heartbeat');
    this.isAnotherDay(serverTime);
  }

  /** Rolls one day at most: who slept through several midnights catches up by a day with each answer. */
  private isAnotherDay(serverTime: number): void {
    if (!this.curZeroTime) return;
    const first = !this.mLastDate;
    this.mLastDate = new Date(serverTime);
    if (first) return;
    if (serverTime >= this.curZeroTime + DAY_MS) {
      console.log('零点了');
      this.updateRoleData();
    }
    const seconds = serverTime / 1000;
    const { lilian, chat } = gd;
    if (lilian.vipShowDisTime > 0 && seconds > lilian.vipShowDisTime) lilian.tasksEnded();
    if (!chat.specAnnouceOpen) return;
    if (chat.specPlatAnnouceTime && chat.specPlatAnnouceTime >= seconds) return;
    if (chat.specPlatAnnouceTime) gd.chat.showSpecPlatAnnouce();
    chat.specPlatAnnouceTime = seconds + chat.specAnnouceInterval;
  }

  /** A new server day: the calendar moves on and what counts by the day begins anew. */
  private updateRoleData(): void {
    this.curWeekDay = (this.curWeekDay % 7) + 1;
    this.openDay++;
    this.createDay++;
    this.curZeroTime += DAY_MS;
    if (this.hefu) this.hefuDay++;
    gd.player.shareCount = 0;
    gd.activity.isFirstOpenLim = {};
    gd.paimai.checkKFPaimai();
    gd.activity.checkReqActivityData();
    GameEventCenter.dispatch(GameEvent.CHECK_BUTTON);
    reminders?.settime();
    this.tell('day');
    gd.angler.init();
    gd.angler.checkDailyOrWeekPointRewardHint();
    WorldGardenModel.ins().send2(20801);
    gd.newFakeVipData.dayChanged();
  }
}
