import { isMiniGame, offered, reloadPage } from '../core/host';
import type { Long } from '../net/Long';

type Next = () => void;

const hostObject = (): object | undefined => (globalThis as { platform?: object }).platform;

/** What the shell asks of a mini-game host. A host that doesn't offer something is as good as one that agrees. */
export class QFPlatformManager {
  static readonly Instance = new QFPlatformManager();

  /** An operation of the host; `everywhere` also outside of mini-game hosts. */
  private host(name: string, everywhere = false) {
    return everywhere || isMiniGame() ? offered(name, hostObject()) : undefined;
  }

  /** Reports a step of the start: 100 is the return after a long time. */
  dataReport(code: number, ...more: unknown[]): void {
    this.host('dataReport')?.(code, ...more);
  }
  repair(...args: unknown[]): void {
    this.host('repair')?.(...args);
  }
  zaRaCreateRole(account: unknown, roleId: Long): void {
    this.host('zaRaCreateRole')?.(account, roleId.toLongString());
  }
  setBigCacheStatus(...args: unknown[]): void {
    this.host('setBigCacheStatus', true)?.(...args);
  }
  get hasService(): boolean {
    return !!this.host('optionByType');
  }
  /** Customer service and other choices of the host. */
  doOptionByType(option: { typeId: number }): void {
    this.host('optionByType')?.(option);
  }
  showFavoriteGuide(): void {
    this.host('showFavoriteGuide')?.();
  }
  wxClearCache(): unknown {
    const clear = this.host('wxClearCache');
    if (clear) console.log('清楚微信缓存');
    return clear?.();
  }
  downLoadCfgZip(done?: Next, owner?: object): void {
    this.host('downLoadCfgZip')?.(done, owner);
  }

  /** The host looks at a text and goes on when it may be shown. */
  zaRaMsgCheck(text: string, next: Next): void {
    const check = this.host('zaRaMsgCheck', true);
    if (check) check(text, next);
    else next();
  }
  /** The host may ask the player before a zone is entered. */
  askEnterServer(next: Next): void {
    const ask = this.host('askEnterServer');
    if (ask) return void ask(next);
    console.log('走的是正常进入-------------');
    next();
  }
  /** Hosts that log in only when the player wants to play. */
  login(next: Next, owner?: object): void {
    const login = this.host('login');
    if (login) login(next, owner);
    else next.call(owner);
  }
  /** Starts the mini-game anew. */
  reload(text: string): void {
    const reload = this.host('reload');
    reloadPage(reload && (() => void reload(text)));
  }
}
