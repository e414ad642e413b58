import { installFonts } from '../art/install';
import { startFiles } from '../config/files';
import { isMiniGame, offered } from '../core/host';
import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';
import { fetchAhead, load } from '../engine/resources';
import { EnterGameInstance } from './EnterGameInstance';
import { fileLost } from './FaultView';
import { LoadingView } from './LoadingView';
import { hostApi, showMiniGameModal } from './miniGame';
import { mirrorSettings } from './mirrorSettings';
import { shell } from './namespace';
import { SceneBase } from './SceneManager';
import type { Manifest } from './settings';

const TRIES = 10;
/** So much of the way into the game is done when the game takes over. */
export const SHELL_LEG = 0.3;

/** The program of the game: fetched once, at the latest when it is needed. */
const loadMainModule = () => import('../game/Main');

/** Lets the browser fetch the program while the line has nothing else to do. It runs later, when it stops nobody's tap. */
export function fetchProgram(): void {
  const link = document.querySelector<HTMLLinkElement>('link[rel=program]');
  if (link) link.rel = 'prefetch';
}

/** Runs the program while the player still reads. */
export async function preloadGame(): Promise<void> {
  await loadMainModule().catch(() => {}); // whoever needs it asks again, and reports
}

/** The zone is chosen, and with it the version of the tables: they come behind the program, and the signs of the game's titles at last. */
export async function preloadTables(): Promise<void> {
  await preloadGame();
  await fetchAhead(startFiles());
  await installFonts('game');
}

/** One step of the road into the game. */
type Step = () => Promise<unknown>;

/** Loads the game's program and the list of its files, and starts it. */
export class MainLoadingScene extends SceneBase {
  private get loading(): LoadingView {
    return this.view as LoadingView;
  }
  private total = 0;
  private loaded = 0;
  private tryTimes = 0;

  override show(): void {
    LoadingView.shared ??= new LoadingView();
    this.put(LoadingView.shared).showsize = 0;
    LoadingView.shared.leg = [0, SHELL_LEG];
    js_gameVars.resVersion ??= '';
    void this.loadAll();
  }

  private async loadAll(): Promise<void> {
    const steps = this.steps();
    this.total = steps.length;
    this.loaded = 0;
    this.loading.showPregress(0, this.total);
    try {
      for (const step of steps) {
        await step();
        if (!this.view) return;
        this.loading.showPregress(++this.loaded, this.total);
      }
      if (js_gameVars.isTT) this.TTLoadSubPackage();
      else await this.startGameLogic();
    } catch (error) {
      console.error('the game could not be loaded:', error);
      fileLost(() => void this.loadAll());
    }
  }

  /** A build that isn't published names its files itself; the hosts of mini-games bring the program. */
  private steps(): Step[] {
    const manifest: Step = () => this.loadManifest();
    if (isMiniGame()) return [manifest];
    if (!js_gameVars.publish || js_gameVars.qfLoadCount === 1) return [loadMainModule];
    return [this.confirmVersion, loadMainModule, manifest];
  }

  /** Every versioned name depends on it. */
  private readonly confirmVersion: Step = async () => {
    if (!js_gameVars.resVersion) console.warn('the zone has no content version: files are asked for by their plain names');
  };

  /** Without the manifest every file is asked for by its plain name. */
  private async loadManifest(): Promise<void> {
    const file = await load(`allmanifest${js_gameVars.resVersion}.json`, 'json');
    if (file.ok) js_gameVars.allManifast = file.data as Manifest;
    else console.warn('manifest:', file.error);
  }

  private async startGameLogic(): Promise<void> {
    mirrorSettings();
    const { startGame } = await loadMainModule();
    startGame(this._stage, EnterGameInstance.Instance.address);
  }

  /** A host that keeps the program in a sub-package downloads it first. */
  private TTLoadSubPackage(): void {
    const load = offered('loadSubpackage', hostApi());
    if (!load) return void this.startGameLogic();
    const task = load({
      name: shell.subPackageName,
      success: () => {
        this.loading.showPregress(1, 1);
        clock.after(10, () => void this.startGameLogic());
      },
      fail: () => {
        console.log('分包加载失败:', ++this.tryTimes);
        if (this.tryTimes < TRIES) this.TTLoadSubPackage();
        else showMiniGameModal('加载失败', '游戏分包加载失败，请尝试重新进入游戏！！！', '我知道了');
      },
    }) as { onProgressUpdate?(run: (at: { totalBytesWritten: number; totalBytesExpectedToWrite: number }) => void): void } | undefined;
    task?.onProgressUpdate?.(at => this.loading.showPregress(at.totalBytesWritten, at.totalBytesExpectedToWrite));
  }
}
