import { ConfigManager } from '../config/ConfigManager';
import { GameObserverManager } from '../control/GameObserverManager';
import { agreed, question } from '../core/Answer';
import { Capability } from '../core/Capability';
import { appOffer } from '../core/doors';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { isMiniGame, offered } from '../core/host';
import { LocalCache } from '../core/LocalCache';
import { cm, emIns, type FrameMember, gd, goLive, type LogicMember, reminders, sceneManager, sounds } from '../core/live';
import { js_gameVars, Vars } from '../core/settings';
import { DataManager } from '../data/DataManager';
import { clock, guarded } from '../engine/clock';
import { Group } from '../engine/Group';
import type { Stage } from '../engine/Stage';
import { GameSceneManager } from '../map/GameSceneManager';
import { EntityManager } from '../scene/EntityManager';
import { startCreator } from '../scene/GameObjectCreator';
import { SafeArea } from '../shell/safeArea';
import { TipsManager } from '../tips/TipsManager';
import { alertState, startAlerts } from '../ui/AlertDialog';
import { AudioManager } from '../ui/AudioManager';
import { gameHeight } from '../ui/gameHeight';
import { GuideManager } from '../ui/guide/GuideManager';
import { baseLayer } from '../ui/MainLayer';
import { NoticeManager } from '../ui/notice/NoticeManager';
import { NpcDialogManager } from '../ui/npc/NpcDialogManager';
import { pressOnce } from '../ui/onePress';
import { turns } from '../ui/turns';
import { UIManager } from '../ui/UIManager';
import { SecondTimerUtil } from '../util/SecondTimerUtil';
import { watchAccount } from './account';
import { GameStateManager } from './GameStateManager';
import { PlatformManager } from './PlatformManager';
import { Reconnection } from './Reconnection';
import { SlowWatch } from './SlowWatch';
import { gameStates, State } from './states';

declare module '../core/settings' {
  interface StartSettings {
    /** A strong device: its pictures a second are never lowered. */
    mGoodEquipment?: boolean;
  }
}

const FAST_STATE_QUESTION = 85;
/** On a slow device: whether to draw half as many pictures a second. It is asked once. */
const askForFewer = question(85);
/** What the player of this device has answered to it. */
const FAST_STATE_ANSWER = 'simplerDisplay';
const SOUND_OF_MAP = 3;

/** The game while it runs: starts its parts in their order, runs the logic tick and follows the stage. */
export class ZorvGame {
  private static one?: ZorvGame;
  static get Instance(): ZorvGame {
    return (ZorvGame.one ??= new ZorvGame());
  }

  readonly baseLayer = baseLayer;
  readonly offsetView = new Group();
  readonly connection = new Reconnection();
  private readonly _renders = new Set<FrameMember>();
  private readonly _renderLogics: LogicMember[] = [];
  private stage!: Stage;
  private safeArea!: SafeArea;
  /** Counts the calls for a faster display; below 0 the player has been asked. */
  private tishi = 0;
  private lasttime = 0;

  /** Starts the game on the stage; its zone listens at the address. */
  init(stage: Stage, address: string): void {
    pressOnce(stage);
    this.stage = stage;
    stage.addChild(this.offsetView);
    baseLayer.initContainer(this.offsetView);
    goLive({ mStage: stage, game: this });
    DataManager.Instance.init();
    EntityManager.init();
    startCreator();
    GameSceneManager.start();
    watchAccount();
    GameObserverManager.Instance;
    ConfigManager.init();
    UIManager.create().init();
    startAlerts();
    NoticeManager.create();
    TipsManager.create();
    NpcDialogManager.Instance.init();
    GuideManager.create();
    AudioManager.create();
    GameStateManager.Instance.init(gameStates(address));
    GameStateManager.Instance.changeGameState(State.start);
    LocalCache.getInstance();
    this.addUpdateLogic(SecondTimerUtil.instance);
    this.addUpdateLogic(GameStateManager.Instance);
    this.addUpdateLogic({ updateLogic: () => gd.angler.updateLogic() });
    this.addUpdateLogic(GameSceneManager.Instance);
    PlatformManager.Instance;

    this.connection.watch();
    this.safeArea = new SafeArea(stage);
    stage.on('resize', this.onResizeHandler, this);
    stage.on('activate', this.activateHandler, this).on('deactivate', this.unactivateHandler, this);
    const pace = new SlowWatch(() => this.setFastState());
    clock.onFrame(now => {
      pace.picture(now, this.isActivate && !!emIns?.firstPlayer);
      for (const member of this._renders) guarded('frame update', () => member.update(now));
    });
    this.onResizeHandler();
  }

  get reconnect(): number {
    return this.connection.reconnect;
  }
  set reconnect(presses: number) {
    this.connection.reconnect = presses;
  }
  get isActivate(): boolean {
    return this.connection.isActivate;
  }

  changeState(state: number): void {
    GameStateManager.Instance.changeGameState(state);
  }
  reloadGame(): void {
    this.connection.reloadGame();
  }

  /** One logic tick. A member that fails doesn't stop the others. */
  updateLogicTime(gameTime: { totalGameTime: number; elapsedGameTime: number }): void {
    for (const member of this._renderLogics) guarded('logic update', () => member.updateLogic(gameTime));
  }
  addUpdateLogic(member: LogicMember): void {
    this._renderLogics.push(member);
  }
  addUpdate(member: FrameMember): void {
    this._renders.add(member);
  }
  removeUpdate(member: FrameMember): void {
    this._renders.delete(member);
  }

  getStageHeight = gameHeight;

  /** The stage has another size, or the phone was turned. */
  onResizeHandler(): void {
    const { stageWidth, stageHeight } = this.stage;
    const high = gameHeight();
    this.safeArea.update();
    sceneManager?.resize();
    console.log('stageW:', stageWidth, ',stageH:', high);
    GameEventCenter.dispatch(GameEvent.RESIZE, { w: stageWidth, h: high });
    this.offsetView.y = (stageHeight - high) / 2;
  }

  unactivateHandler(): void {
    this.connection.isActivate = false;
    sounds?.stopAllSound();
  }

  activateHandler(): void {
    this.connection.isActivate = true; // until then no sound begins
    if (emIns?.firstPlayer) {
      for (const player of Object.values(emIns.getAllPlayer())) player.standOn(player.gridX, player.gridY);
      sounds?.playNormal(SOUND_OF_MAP, gd.map.curMapId);
      reminders?.checkNext(0);
    }
    this.connection.activate();
    if (emIns?.firstPlayer) gd.player.cameBack();
  }

  /** The device is slow: at the second call the player is offered a simpler display, or gets it if he has agreed before. */
  setFastState(): void {
    if (this.tishi < 0 || clock.now - this.lasttime <= 1000) return;
    this.lasttime = clock.now;
    if (++this.tishi < 2) return;
    this.tishi = -1;
    const answer = LocalCache.getInstance().getValue(FAST_STATE_ANSWER);
    if (answer) this.fqCallBack(Number(answer));
    else if (cm.tipsBox[FAST_STATE_QUESTION]) this.askForFastState();
    if (isMiniGame()) this.requestFastState();
    if (Vars.client === 1 && !Capability.mobileUI) turns.offer(appOffer, () => appOffer.open('wd_bg2'), true);
    if (!js_gameVars.mGoodEquipment) this.slowFrames();
  }

  private askForFastState(): void {
    const ask = () => {
      const question = askForFewer.answered(answer => this.fqCallBack(answer));
      if (question) question.offRect = true;
      return question;
    };
    turns.offer(FAST_STATE_QUESTION, ask, true);
  }

  private fqCallBack(result: number): void {
    LocalCache.getInstance().putValue(FAST_STATE_ANSWER, String(result));
    if (!isMiniGame() && agreed(result)) this.requestFastState();
  }

  /** Half the pictures cost half the work. */
  private requestFastState(): void {
    this.stage.frameRate = 30;
  }

  private slowFrames(): void {
    const host = (['wx', 'qq', 'my'] as const).find(name => js_gameVars[`is${name.toUpperCase()}` as 'isWX']);
    if (host) offered('setPreferredFramesPerSecond', (globalThis as unknown as Record<string, object>)[host])?.(50);
  }

  /** Somebody else plays with this account now: nothing opens any more. */
  disposDingHao(): void {
    alertState.dinghaoing = true;
    this.connection.clearReconnectTimer();
    this.stage.off('activate', this.activateHandler, this).off('deactivate', this.unactivateHandler, this);
  }
}
