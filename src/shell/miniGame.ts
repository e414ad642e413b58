import { offered } from '../core/host';
import { js_gameVars } from '../core/settings';

/** The host's own object, by the flag that says which host it is. */
const HOSTS = [
  ['isWX', 'wx'],
  ['isQQ', 'qq'],
  ['isTT', 'tt'],
  ['isMY', 'my'],
] as const;

/** The functions of the mini-game host that the shell runs in; none on a page. */
export function hostApi(): object | undefined {
  const host = HOSTS.find(([flag]) => js_gameVars[flag]);
  return host && (globalThis as unknown as Record<string, object | undefined>)[host[1]];
}

/** Shows a small box of the host while something is under way. */
export function miniGameShowLoading(text: string): void {
  offered('showLoading', hostApi())?.({ title: text, content: text, mask: true });
}

export function miniGameHideLoading(): void {
  offered('hideLoading', hostApi())?.({});
}

/** A question of the host with one button. */
export function showMiniGameModal(title: string, text: string, button: string, confirmed?: () => void): void {
  const done = () => confirmed?.();
  const alipay = !!js_gameVars.isMY;
  const show = offered(alipay ? 'alert' : 'showModal', hostApi());
  show?.({ title, content: text, showCancel: false, confirmText: button, buttonText: button, success: done });
}
