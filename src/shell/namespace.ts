import { zara } from '../core/settings';
import { NServerData } from './NServerData';

/** What the operator offers to players who pay much, one entry for each channel. */
export interface SuperVipSetting {
  channel: string | number;
  level?: number;
  rein_level?: number;
  openDay?: number;
  recharge?: number;
  condition?: string;
  activity?: string;
  disappear?: string;
  money1?: string | number;
  money2?: string | number;
  QRCode?: string;
  beautyCode?: string;
  /** What stands below the codes, and the code of the second stage. */
  text1?: string;
  QRCode2?: string;
  text2?: string;
}

/** A notice of the operator; `desc` is rich text. */
export interface OperatorNotice {
  id: number;
  /** What its tab says, where that isn't the title. */
  name?: string;
  title: string;
  desc: string;
  /** 1: the home screen has a button for it. */
  is_show?: number;
}

export interface ZoneGroup {
  tag: string | number;
  name?: string;
}

declare module '../core/settings' {
  interface ShellFacts {
    /** Testers see hidden zones and enter closed ones. */
    isInWhiteList?: boolean;
    wxSocketConnect?: string;
    superVipSetting?: SuperVipSetting;
    notices?: OperatorNotice[];
  }
}

/** Everything the shell knows while it runs. It is the page's `zara` record, which the game goes on reading. */
export const shell = Object.assign(zara, {
  /** The first scene can be shown. */
  canStartScene: false,

  // What the zone list says
  /** The recommended zone, those it may be drawn from, and whether it is. */
  refer: new NServerData(),
  random_refer: [] as NServerData[],
  autoServer: 0,
  autoIsNew: 0,
  /** The only zone of review builds. */
  wxgsServer: new NServerData(),
  /** Zones of the hidden group. */
  servers: [] as NServerData[],
  serverGroup: [] as ZoneGroup[],
  isInWhiteList: false,
  isIOSbuild: false,
  /** The parts of a zone's host name before and behind its number. */
  title: '',
  domain: '',
  resver: '',
  /** Pictures of the operator by channel, and the root of their addresses. */
  g_EnterGameBG: '',
  g_LoadingBG: '',
  g_TargetUrl: '',
  g_RoleResIds: '',

  // What is known of the account
  /** Zones of its recent logins, the latest first; none until they have been read. */
  lastLoginList: undefined as NServerData[] | undefined,
  isCreateRole: false,
  /** Away for so long that it is led to the recommended zone. */
  oldPlayerRefer: false,
  /** The shell entered the recommended zone by itself. */
  curAutoSrEnter: false,
  isSeeAgreement: false,
  /** The player has set the tick of the terms himself, or taken it away. */
  hasAnsweredTerms: false,

  isCreateRoleScene: false,

  // Mini-game hosts
  subPackageName: 'subpackage',
  subPackagePath: '../subpackage/main.min',
  wxFileUnitPath: '',
  /** The relay for relayed connections; the page sets it. */
  wxSocketConnect: zara.wxSocketConnect ?? '',

  commonTips0: '当前网络较差，建议切换网络后重新刷新游戏',
});
