/**
 * What the host page tells the client. The page owns `js_gameVars` and may set more or fewer fields than these:
 * a missing one counts as unset. Whoever reads a further field adds it here by declaration merging.
 */
export interface StartSettings {
  resUrl?: string;
  APIlocation?: string;
  /** Platform, channel and sub-channel under which the host runs the game. */
  platform?: string;
  qudao?: string;
  channel?: string;
  subPackId?: string;
  username?: string;
  token?: string;
  ip?: string;
  /** Version of the content: part of every versioned file name. */
  resVersion?: string;
  /** Ending that is put behind addresses so that no cache answers: "?v=" and a number. */
  resver?: string;
  noCache?: boolean;
  serverid?: string | number;
  serverName?: string;
  cdnServer?: string;
  isMobile?: number;
  isAdroid?: number;
  debug?: number | boolean;
  /** Review build: hides the ways to pay. */
  banshu?: boolean;
  /** Review build of a mini-game host: other names and texts. */
  WXGS?: boolean;
  /** Review build for foreign stores. */
  foreignSH?: boolean;
  isIOS?: boolean;
  isWX?: boolean;
  isQQ?: boolean;
  isTT?: boolean;
  isMY?: boolean;
  isVIVO?: boolean;
  isOPPO?: boolean;
  isXIAOMI?: boolean;
  isHUAWEI?: boolean;
  isRONGYAO?: boolean;
  localNoRequired?: boolean;
}

/** What the login shell learned from the operator. Further facts are added by declaration merging. */
export interface ShellFacts {
  /** Build for the store of iOS devices. */
  isIOSbuild?: boolean;
}

const page = globalThis as { js_gameVars?: StartSettings; zara?: ShellFacts };

/** The page's own record, so that what the shell or the host changes later is seen everywhere. */
export const js_gameVars: StartSettings = (page.js_gameVars ??= {});

/** The shell's record; it stays on the page when the game takes over. */
export const zara: ShellFacts = (page.zara ??= {});

/** The settings most rules ask for, with defaults; filled from `js_gameVars` and the login before the game starts. */
export const Vars = {
  platform: '',
  qudao: '',
  username: '',
  token: '',
  appid: '',
  roleid: '',
  serverid: 0,
  /** Zone after merges; comes with the role. */
  mergedServerid: 0,
  $channel: 0,
  userIp: '192.168.1.1',
  cdnServer: '',
  banshu: false,
  debug: false,
  modelScale: false,
  middleVersion: 0,
  /** Draws maps that have a grid file from their tiles. */
  newmap: false,
  ThemeName: 'default.thm.json',
  /** 1 the web client, 2 the app client. */
  client: 1,
  weiduan: false,
  /** 1 web page, 2 the native SDK, else the mini-game host. */
  payType: 0,
  erweiurl: '',
  erweicode: '',
  otherneedmsg: '',
  is_adult: 0,
  is_BindMobile: 0,
  $focus: 0,
  $focusbonus: 0,
  $sharebonus: 0,
  $verify: 0,
  $verifybonus: 0,
  openLogTest: false,
};
