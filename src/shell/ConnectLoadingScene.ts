import { callPage } from '../core/host';
import { js_gameVars } from '../core/settings';
import { EnterGameInstance } from './EnterGameInstance';
import { faultView, fileLost } from './FaultView';
import { LoadingView } from './LoadingView';
import { zoneFrom } from './NServerData';
import { shell } from './namespace';
import { readObject, textOf, zoneFile } from './operator';
import { SceneBase } from './SceneManager';
import { superVipFor } from './TalkToPhp';

/** Reads the one page of the zone list that holds the zone named by the host, and enters that zone. */
export class ConnectLoadingScene extends SceneBase {
  override show(): void {
    LoadingView.shared = this.put(new LoadingView());
    LoadingView.shared.setText('正在连接服务器。。。。。');
    EnterGameInstance.Instance.closed = () => faultView('该区服暂未开放', () => void this.ask());
    void this.ask();
  }

  private async ask(): Promise<void> {
    const page = Math.ceil(Number(js_gameVars.serverid) / 100);
    const file = await zoneFile(`serverlist_${page}`);
    if (!file.ok || !this.onGetData(file.data)) {
      console.error('no zone', js_gameVars.serverid, 'on page', page, file.ok ? '' : file.error);
      fileLost(() => void this.ask());
    }
  }

  /** False when the page is unreadable or lacks the zone. */
  onGetData(text: string): boolean {
    const page = readObject(text);
    const list = page?.refer;
    const zone = zoneFrom(Array.isArray(list) ? list : (list as Record<string, unknown> | undefined)?.[String(js_gameVars.serverid)]);
    if (!page || !zone) return false;
    js_gameVars.resver = shell.resver = textOf(page.resver);
    shell.domain = textOf(page.domain);
    shell.title = textOf(page.title);
    shell.superVipSetting = superVipFor(page.customerVip);
    callPage('pushServerInfo2', js_gameVars.username, js_gameVars.platform, js_gameVars.serverid);
    EnterGameInstance.Instance.enterGame(zone);
    return true;
  }

  override hide(): void {
    // The view stays: the next scenes go on with it.
    this.view?.removeSelf();
    this.view = null;
  }
}
