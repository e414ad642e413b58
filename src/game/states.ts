import { Capability } from '../core/Capability';
import { betweenServers, firstScreen, loading, phoneHome, platformReward, roleCreation } from '../core/doors';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { cm, gd, guim, sceneManager, uim } from '../core/live';
import { ResUrl } from '../core/ResUrl';
import { js_gameVars, zara } from '../core/settings';
import { clock } from '../engine/clock';
import { load } from '../engine/resources';
import { login } from '../net/MessageHandler';
import { RoleModel } from '../net/modules/RoleModel';
import { NetManager } from '../net/NetManager';
import { SceneManager } from '../shell/SceneManager';
import { Logic } from '../util/Logic';
import { GameState, GameStateManager } from './GameStateManager';
import { loadUiGroup } from './GameVersionController';

export const State = { start: 1, loading: 3, connected: 4, createRole: 5, home: 6, map: 8 } as const;
/** A zone that takes the connection but doesn't answer the login counts as lost. */
export const PATIENCE = 10_000;
const NEW_PLAYER_SETTING = 1202;

interface LoadingWindow {
  setText(text: string): void;
  setProgress(done: number, total: number): void;
}

/** The managers stand; loading begins with the next tick, when all of them do. */
class StartState extends GameState {
  override enter(): void {
    this.setStateTo(State.loading);
  }
}

/** Loads the interface's files and the config tables, then connects to the zone. */
export class LoadingState extends GameState {
  /** Only the connection is missing. */
  loaded = false;

  constructor(private readonly address: string) {
    super(State.loading);
  }

  override enter(): void {
    console.log('进入LoadingState');
    const view = loading.open() as LoadingWindow | undefined;
    view?.setText('加载UI资源...');
    void loadUiGroup('game', (loaded, total) => view?.setProgress(loaded, total)).then(() =>
      cm.initConfigItems(() => void this.onConfig()),
    );
  }

  private async onConfig(): Promise<void> {
    if (!js_gameVars.localNoRequired) await this.readVersion();
    this.loaded = true;
    NetManager.Instance.connect(this.address);
  }

  /** The version file belongs to the content; the game goes on without it. */
  private async readVersion(): Promise<void> {
    const { isAdroid, resver = '' } = js_gameVars;
    const root = isAdroid ? ResUrl.ImageServer.split('assets')[0] : ResUrl.Data;
    const file = await load(`${root}resourceVersion.json${resver}`, 'json');
    if (!file.ok) console.warn('content version:', file.error);
  }

  override exit(): void {
    super.exit();
    loading.close();
  }
}

/** The zone is connected for the first time: the role that was chosen before logs in. */
class ConnectedState extends GameState {
  private patience = 0;

  override enter(): void {
    // Before the login: where the zone answers at once, this state is over then.
    this.patience = clock.patience(PATIENCE, () => {
      NetManager.Instance.disconnect();
      GameEventCenter.dispatch(GameEvent.CONNECTION_LOST);
    });
    login.again();
  }
  override exit(): void {
    super.exit();
    clock.cancel(this.patience);
  }
}

/** The account has no role here: the window does the rest. */
class CreateRoleState extends GameState {
  override enter(): void {
    console.log('进入创角界面');
    roleCreation.open();
  }
  override exit(): void {
    super.exit();
    roleCreation.close();
  }
}

/** The role is known: greets new players, shows the home screen and goes on into the map. */
class HomeState extends GameState {
  enterCount = 0;

  override enter(): void {
    console.log('进入Home界面');
    this.enterCount++;
    Capability.isNewPlayer = !!gd.player.settingDic[NEW_PLAYER_SETTING]?.state;
    if (Capability.isNewPlayer) this.welcome();
    else this.goOn();
    if (this.isAbroad) betweenServers.open();
    sceneManager?.resize();
    SceneManager.Instance.clear();
    uim.showMain();
    const home = phoneHome.window as { showOrHideforMB?(visible: boolean): void } | undefined;
    if (this.enterCount > 1 && Capability.mobileUI) home?.showOrHideforMB?.(true);
    GameStateManager.Instance.changeGameState(State.map);
  }

  /** The role stands on the other side of a battle between servers. */
  private get isAbroad(): boolean {
    return gd.kuafu.loginState && Logic.checkOpenLevel(601, 0, 0, false);
  }

  private welcome(): void {
    RoleModel.ins().send23(NEW_PLAYER_SETTING, false, false, 0, -1);
    gd.task.listChanged(gd.task.currentMainTask);
    if (js_gameVars.WXGS) {
      gd.player.waitToStart = false;
      platformReward.open();
    } else firstScreen.open();
  }

  private goOn(): void {
    gd.player.waitToStart = false;
    // His task would take him home before he has read where he is.
    if (this.isAbroad) return;
    const task = gd.task.currentMainTask;
    if (guim?.ingGuide) {
      guim.ingGuide = false;
      gd.task.gotask(task);
      gd.task.pointOut(task);
    } else if (!(js_gameVars.foreignSH && zara.isIOSbuild)) gd.task.gotask(task);
  }
}

/** Every state of the game; the socket address is where the zone listens. */
export const gameStates = (address: string): GameState[] => [
  new StartState(State.start),
  new LoadingState(address),
  new ConnectedState(State.connected),
  new CreateRoleState(State.createRole),
  new HomeState(State.home),
  new GameState(State.map),
];
