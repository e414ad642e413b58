import type { Long } from '../net/Long';

/** The account's roles on a zone, as the zone tells them; a slot without a name is empty. */
export interface RoleSlots {
  uid1: Long;
  uid2: Long;
  lastLoginUid: Long;
  roleName1: string;
  roleName2: string;
  level1: number;
  level2: number;
  career1: number;
  career2: number;
  sex1: number;
  sex2: number;
  /** The name that the zone proposes for a new role. */
  randomRoleName: string;
  needActiveCode: boolean;
}

/** Where a file lies on the content server: its version and size are its name there. */
export interface ManifestEntry {
  v: string;
  s: number | string;
}
export type Manifest = Record<string, ManifestEntry | undefined>;

type Flag = boolean | number;

declare module '../core/settings' {
  interface StartSettings {
    // The zone
    /** 3 enters the zone that the page names, 4 the one whose id it names; else the player chooses. */
    zaraType?: number;
    serverHost?: string;
    serverPort?: string | number;
    /** The zone's number in its host name, and the version of its content. */
    sNum?: string | number;
    cdn_version?: string;
    /** Connects over TLS. */
    ssl?: Flag;
    /** Connects through the login relay. */
    forwardWs?: string;
    /** Zone hosts begin with "s" whatever the operator's list says. */
    isTxdt?: Flag;
    /** The second root of the operator's files, for when the first one fails. */
    APIlocationB?: string;
    /** Reads the foreign zone list. */
    txt?: string;
    /** The operator's services that tell the account's recent zones and its last login. */
    latelyListUrl?: string;
    loginTimeUrl?: string;
    /** Review builds that play on one prepared zone. */
    powerTRS?: Flag;
    /** Never enters a zone by itself. */
    isChild?: Flag;
    /** Test builds: enters the first zone whose id contains this text. */
    skipServer?: string;

    // The login
    /** Without an account: shows the login screen, or waits for the login of the app. */
    showLogin?: Flag;
    waitname?: Flag;
    /** The account was logged out; only the app can log it in. */
    loginout?: Flag;
    ingameVersion?: string;
    /** Insets of the screen that the host knows: top, bottom, left and right, joined by ":". */
    safeTop?: string;

    // The content server
    publish?: Flag;
    qfLoadCount?: number;
    zara_version?: string;
    zaraCdnServer?: string;
    miniGameRoot?: string;
    uiModState?: Flag;
    resmodData?: Record<string, string>;
    allManifast?: Manifest;
    /** A second manifest; its addresses carry `hashKey`. */
    allbsManifast?: Manifest & { hashKey?: never };
    /** Version of the shell's folder and the path of its pictures. */
    qufudata?: { ver: string; path: string };

    // Pictures and texts of the shell
    bgImg?: string;
    bgImg2?: string;
    /** Keeps the proportions of the background instead of stretching it. */
    bgfix?: Flag;
    /** Pictures joined by "&" that are shown before the roles, and for how many seconds. */
    splashs?: string;
    isAddSplashs?: Flag;
    addSplashs?: string;
    splashsTime?: number;
    /** A notice picture over the zone choice. */
    ss_notice?: { image: string; is_force?: number; is_skip?: Flag };
    /** The licence line. */
    banHao?: string;
    _16Url?: string;
    slowTip?: Flag;
    hideLoadingTips?: Flag;
    isClearCache?: Flag;
    showFirstImg?: Flag;
    showFirstLabel?: Flag;

    // Agreements
    /** "1" not agreed, "2" agreed; unset: nobody asks. */
    hwShowProtect?: string;
    needNotAgree?: number;
    defaultCheck?: number;
    onlineCheck?: number;
    isWXFirstIn?: Flag;
    noBaseLastSet?: Flag;
    userProtect?: string;
    privacyProtect?: string;
    childPrivacyProtect?: string;
    logoutTxt?: string;
    /** The app shows the user agreement. */
    canShowProtectBtn?: Flag;
    /** A channel whose agreements are rich texts within the game. */
    channelDrumlin?: Flag;
    showCreateGX?: Flag;

    // Roles
    createRoleMsg?: RoleSlots;
    /** Name of the latest create request. */
    createRoleName?: string;
    /** Name of the zone that is being entered. */
    qufunameshow?: string;
    roleid?: string;
    /** Channels without new roles. */
    canCtRole?: Flag;
    /** Creates the role by itself when the player does nothing. */
    createTime?: Flag;
    /** Chooses among the sets of role pictures. */
    ctRoleModel?: number;
    subGameID?: string | number;

    // Mini-game hosts
    subPackageCount?: number;
    subPackageName?: string;
    MVersionTxt?: string;
    isLHCSGX?: Flag;
  }
}
