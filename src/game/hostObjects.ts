import { reloadPage } from '../core/host';
import { gd } from '../core/live';
import { PlatformManager } from './PlatformManager';

/** Reports of the home page and the game centre, by their code. */
const CUSTOM_EVENTS: Record<number, string> = {
  0: 'center_setappc_icon_expo',
  1: 'center_setappc_icon_click',
  2: 'center_setappc_panel_expo',
  3: 'center_setappc_panel_click',
  4: 'center_setappc_prize_receive',
  10: 'revisit_icon_expo',
  11: 'revisit_icon_click',
  12: 'revisit_panel_expo',
  13: 'revisit_panel_click',
  14: 'revisit_prize_receive',
};

const option = (name: string): string | null => new URLSearchParams(globalThis.location?.search ?? '').get(name);

/** What the game talks to on a page without a host: most of it is only logged. */
class DebugPlatform {
  reload(): void {
    reloadPage();
  }
  startPay(): void {}
  apiPay(): void {}
  shareClickReport(): void {}
  onActiveBtnBeClick(): void {}
  isActiveBtnShow = (): boolean => false;
  getActiveBtnImageUrl = (): string => '';
  shareAppMessage = (data: unknown): void => console.log('分享参数=>', data);
  onUserFinishTutorial = (): void => console.log('完成新手引导');
  onUserViewSPView = (view: unknown): void => console.log('浏览界面', view);
  payReport2 = (record: unknown): void => console.log('------------充值完成回调', record);
  arrayBuffer2Json = (): string => '';

  isShowBackFlow = (): boolean => option('gameCenterBackflow') !== 'false';
  isShowHomePage = (): boolean => option('gameCenterBackflow') !== 'false';
  getBackFlowState = (): boolean => option('sourceChannel') === 'gamecenter';
  requestBackFlowInfo = (): void => gd.activity.requestBackFlowInfo();
  /** Tries the two ways back into the game that a host would offer. */
  go2Native(kind: number): void {
    const [text, added] = kind === 0 ? ['设首,向后端请求设置首页', '&homePage=1'] : ['跳转游戏中心复访', '&sourceChannel=gamecenter'];
    alert(text);
    location.href += added;
  }
  reportCustomEvent = (code: number): void => alert(`数据上报=>${CUSTOM_EVENTS[code] ?? ''}`);
  createGameClub = (): void => console.log('创建游戏圈');
  hideGameClub = (): void => console.log('隐藏游戏圈');
}

class DebugAdManager {
  init(_data?: unknown): void {}
}

/** The browser frees memory by itself. */
class DebugGcManager {
  triggerGC(): void {}
  addWinNum(): void {}
}

/** Gives the page the objects that its host didn't bring, so that nobody has to ask whether they are there. */
export function installHostObjects(): void {
  const page = globalThis as { platform?: object; adm?: object; gcm?: object; PlatformManager?: object };
  page.PlatformManager = PlatformManager; // hosts call the game through its `Instance`
  page.platform ??= new DebugPlatform();
  page.adm ??= new DebugAdManager();
  page.gcm ??= new DebugGcManager();
}
