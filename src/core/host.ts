import { js_gameVars, zara } from './settings';

/** The build that a foreign store of iOS devices reviews: it shows less. */
export const isForeignReview = (): boolean => !!js_gameVars.foreignSH && !!zara.isIOSbuild;

/** True inside a phone maker's quick-game host. */
export function isQuickGame(): boolean {
  const { isOPPO, isHUAWEI, isXIAOMI, isVIVO, isRONGYAO } = js_gameVars;
  return !!(isOPPO || isHUAWEI || isXIAOMI || isVIVO || isRONGYAO);
}

/** True inside any mini-game host. */
export function isMiniGame(): boolean {
  return !!(js_gameVars.isWX || js_gameVars.isTT || js_gameVars.isMY) || isQuickGame();
}

/** A function by its name, on the page or on an object of the host; none when it isn't offered. */
export function offered(name: string, owner: object | undefined = globalThis): ((...args: unknown[]) => unknown) | undefined {
  const run = (owner as Record<string, unknown> | undefined)?.[name];
  return typeof run === 'function' ? run.bind(owner) : undefined;
}

/** Calls a function of the page when the page defines it; tells whether it does. */
export function callPage(name: string, ...args: unknown[]): boolean {
  const run = offered(name);
  try {
    run?.(...args);
  } catch (error) {
    console.warn(`the page's ${name} failed:`, error);
  }
  return run !== undefined;
}

/** Tells the memory manager of the host that large data were let go, or that a window has closed. */
export function tellMemory(what: 'triggerGC' | 'addWinNum'): void {
  offered(what, (globalThis as { gcm?: object }).gcm)?.();
}

/** Has the host start the game anew: some have no page to load. */
export const hostReload = (): void => void offered('reload', (globalThis as { platform?: object }).platform)?.('刷新游戏');

/** Starts the whole game anew: in the page's own way when it has one, else in the host's, else by loading the page again. */
export function reloadPage(inHost?: () => void): void {
  const { username, platform, serverid } = js_gameVars;
  if (callPage('apiReloadGame2', username, platform, serverid)) return;
  if (inHost) return inHost();
  try {
    window.top!.location.reload();
  } catch {
    window.location.reload(); // a frame may not reload a page of another site
  }
}
