import { installFonts, installLook } from '../art/install';
import { callPage, isMiniGame, isQuickGame } from '../core/host';
import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';
import { device } from '../engine/device';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { addresses, load, type ResourceList } from '../engine/resources';
import { Rect } from '../engine/Shape';
import type { Stage } from '../engine/Stage';
import { ease, stopTweens, tween } from '../engine/tween';
import { fetchProgram } from './MainLoadingScene';
import { miniGameHideLoading, miniGameShowLoading, showMiniGameModal } from './miniGame';
import { shell } from './namespace';
import { SceneManager } from './SceneManager';
import { SafeArea } from './safeArea';
import { startQFLogic, tryStartQFLogic } from './startLogic';
import { getData } from './TalkToPhp';
import { ZaraVersionController } from './ZaraVersionController';

/** Version of the shell's folder, and where its pictures lie in it. */
const VER = '1';
const PATH = '/assets/pqljpg/';
const FOLDER = `zara_resource${VER}/`;

/** Where the file utility of a host is, and how its sub-package with the game is called. */
const PACKAGES: Record<string, { wxFileUnitPath: string; subPackageName?: string; subPackagePath?: string }> = {
  isWX: { wxFileUnitPath: '../library/file-util' },
  isQQ: { wxFileUnitPath: '../library/file-util' },
  isTT: { wxFileUnitPath: '../library/file-util', subPackageName: 'subpackage', subPackagePath: '../subpackage/game' },
  isMY: { wxFileUnitPath: '../library/file-util', subPackageName: 'game', subPackagePath: '../subpackage/game' },
};

/** The first program of the page: prepares the stage and leads the player into a zone, where the game takes over. */
export class ZaRaMain extends Group {
  static readonly ver = VER;
  static readonly path = PATH;

  private cover: Group | null = null;

  constructor(private readonly root: Stage) {
    super();
    root.addChild(this);
  }

  async onAddToStage(): Promise<void> {
    const { username, platform, serverid } = js_gameVars;
    callPage('stageReady', username, platform, serverid);
    const scenes = SceneManager.Instance;
    scenes._stage = this.root;
    scenes.rootContainer = this;
    const safeArea = new SafeArea(this.root);
    const fit = () => {
      safeArea.update();
      scenes._curSence?.onResize(this.root.stageWidth, this.root.stageHeight);
    };
    this.root.on('resize', fit);
    fit();
    if (isMiniGame()) this.prepareHost();
    js_gameVars.bgImg ||= 'img/bg.png';
    js_gameVars.qufudata = { ver: VER, path: PATH };
    // A desktop shows the page as it stands; only a phone is turned.
    this.root.landscape = device.isPhone = js_gameVars.isMobile === 1;
    installLook();
    await Promise.all([this.loadList(), installFonts('shell')]);
    fetchProgram();
    this.onThemeLoadComplete();
  }

  private prepareHost(): void {
    const flag = Object.keys(PACKAGES).find(name => (js_gameVars as Record<string, unknown>)[name]);
    Object.assign(shell, flag && PACKAGES[flag]);
    if (flag === 'isWX' && js_gameVars.subPackageCount === 2) shell.wxFileUnitPath = '../../library/file-util';
    shell.subPackageName = js_gameVars.subPackageName || shell.subPackageName;
    this.createMiniGameFirstScene();
  }

  /** Mini-game hosts see this until the first screen stands. */
  createMiniGameFirstScene(): void {
    const { stageWidth, stageHeight } = this.root;
    const [x, y] = [stageWidth >> 1, stageHeight >> 1];
    this.cover = this.root.addChild(new Group());
    this.cover.addChild(new Rect(stageWidth, stageHeight, 0x0c1318));
    if (js_gameVars.showFirstImg) {
      const spinner = this.cover.addChild(new Image('img/juhua.png', 70, 70));
      Object.assign(spinner, { anchorOffsetX: 35, anchorOffsetY: 35, x, y });
      tween(spinner, { loop: true }).to({ rotation: 360 }, 1000, ease.circ.out).set({ rotation: 0 });
      spinner.on('removed', () => stopTweens(spinner));
    }
    if (!js_gameVars.showFirstLabel) return;
    const label = this.cover.addChild(new Label({ text: '加载中...', size: 16, bold: true }));
    label.setPosition(x - label.width / 2, y + 72);
  }

  /** The build lists its own pictures; whatever it lacks is drawn. */
  private async loadList(): Promise<void> {
    const file = await load(`${FOLDER}default.res.json`, 'json');
    if (!file.ok) console.warn('resource list:', file.error);
    const controller = new ZaraVersionController((file.ok ? file.data : {}) as ResourceList, FOLDER);
    addresses.of = name => controller.of(name);
    addresses.versioned = name => controller.getVirtualUrl(name);
  }

  private onThemeLoadComplete(): void {
    if (js_gameVars.uiModState) void this.loadResMapData();
    this.cover?.dispose();
    shell.canStartScene = true;
    tryStartQFLogic();
  }

  /** Names of pictures that a build replaces by others. */
  async loadResMapData(): Promise<void> {
    const { cdnServer = '', miniGameRoot = '', resUrl = '' } = js_gameVars;
    const root = isMiniGame() ? cdnServer.replace(miniGameRoot, miniGameRoot && 'assets/resource/') : resUrl;
    const address = `${root}cfgs/resmod1.json?v=${Math.floor(clock.wall)}`;
    console.log('resmod: ', address);
    const file = await load(address, 'json');
    if (file.ok) js_gameVars.resmodData = file.data as Record<string, string>;
  }
}

/** What pages, hosts and the game call by name. */
Object.assign(shell, {
  ZaRaMain,
  SceneManager,
  startQFLogic,
  tryStartQFLogic,
  getData,
  isMiniGame,
  isQuickGame,
  miniGameShowLoading,
  miniGameHideLoading,
  showMiniGameModal,
});
