import { operatorConsole, store } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import { js_gameVars } from '../../core/settings';

declare module '../../core/settings' {
  interface StartSettings {
    /** Texts that do something instead of being sent. */
    chatCommands?: Partial<typeof defaults>;
  }
}

declare module '../../bag/BagData' {
  interface BagData {
    /** What unlocks the developer's window. */
    gmString?: string;
  }
}

const defaults = {
  gmPhrase: '@青山xolp风起云落雨qqw',
  endReview: '@gm qtzre',
  gmButton: '@gm807',
  /** On this zone the developer's window needs no phrase. */
  testZone: 61_947,
};
const GM = '@gm';

const page = globalThis as { fighterror?: boolean; mylog?: boolean };

/** Does what a text asks for when it is a command, and tells whether it was one. Commands are never sent. */
export function obey(text: string): boolean {
  const { gmPhrase, endReview, gmButton, testZone } = { ...defaults, ...js_gameVars.chatCommands };
  if (text === endReview && js_gameVars.WXGS) {
    js_gameVars.banshu = false;
    store.open();
  } else if (text === gmPhrase) gd.bag.gmString = text;
  else if (text === GM && (gd.bag.gmString === gmPhrase || Number(js_gameVars.serverid) === testZone)) operatorConsole.open();
  else if (text === '@fighterror') page.fighterror = true;
  else if (js_gameVars.debug && text === '@doff') ncm.err('关闭脏区域渲染');
  else if (js_gameVars.debug && text === '@don') ncm.err('开启脏区域渲染');
  else if (page.mylog && (text === 'pmessage' || text === 'pobserver')) console.log(`${gd.chat.observerCount} watch the chat`);
  else if (text === gmButton) gd.chat.allowCommands();
  else return false;
  return true;
}
