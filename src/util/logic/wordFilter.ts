import { platform } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { clock } from '../../engine/clock';

declare module '../../core/settings' {
  interface StartSettings {
    /** Build on which a box tells of pay words that slipped into a text. */
    wxSelfChecking?: boolean;
  }
}

/** On review builds for iOS; the removals come first, so of these only "红包" is left to soften. */
const IOS_WORDS: [RegExp, string][] = [
  [/充值|首充|付款|累充|付费|消费|钱|额度|商城|商店/g, ''],
  [/元/g, '★'],
  [/真充/g, '超级'],
  [/充值|红包/g, '福利'],
];
const SOCIAL_WORDS = /APP|加好友|关注|公众号/g;
const PAY_WORDS = /充值|首充|付费|付款/;

let lastShowModalTime = 0;

/** A text without the words that a review build may not show. */
export function wxReplaceDangerStr(text: string): string {
  if (!js_gameVars.WXGS || typeof text !== 'string') return text;
  if (js_gameVars.isIOS) for (const [words, instead] of IOS_WORDS) text = text.replace(words, instead);
  return text.replace(SOCIAL_WORDS, '');
}

/** On self-checking builds: a box when a text holds a pay word, once a second at most. */
export function wxSelfChecking(text: string): void {
  if (!js_gameVars.wxSelfChecking || !text || !PAY_WORDS.test(text) || clock.now - lastShowModalTime <= 1000) return;
  lastShowModalTime = clock.now;
  platform.showModal('警告', '有充值相关字眼');
}

/** What every text passes on its way into a label. */
export function filterText(text: string): string {
  wxSelfChecking(text);
  return wxReplaceDangerStr(text);
}

/** True when a text holds a sign that is no Chinese character. */
export function checkMinggan1(text: string): boolean {
  return /[^\u4e00-\u9fa5]/.test(text);
}
