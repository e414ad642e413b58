import { bridge } from '../core/bridge';
import { isMiniGame } from '../core/host';
import { platform } from '../core/live';
import { js_gameVars } from '../core/settings';

const COPY = '1011';

/** Puts a text on the clipboard: by the app around the page, by the host, or by the page itself. */
export function copyText(text: string): void {
  if (js_gameVars.isAdroid) bridge.call(COPY, text);
  else if (isMiniGame()) platform.setClipboardData(text);
  else copyOnPage(text);
}

/** A field that nobody sees: it also works where the page has no right to the clipboard. */
function copyOnPage(text: string): void {
  const field = document.createElement('textarea');
  field.value = text;
  field.style.cssText = 'position:fixed;opacity:0';
  document.body.append(field);
  field.select();
  document.execCommand('copy');
  field.remove();
}
