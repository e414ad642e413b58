import { isMiniGame, offered } from '../core/host';
import { js_gameVars } from '../core/settings';
import { DAY } from '../core/time';
import { clock } from '../engine/clock';
import { load } from '../engine/resources';
import { CheckType } from './agreements';
import { EnterGameInstance } from './EnterGameInstance';
import { fileLost } from './FaultView';
import { hostApi } from './miniGame';
import { type NServerData, zoneFrom, zonesFrom } from './NServerData';
import { type OperatorNotice, type SuperVipSetting, shell, type ZoneGroup } from './namespace';
import { readJson, readObject, textOf, zoneFile } from './operator';
import { QFPlatformManager } from './QFPlatformManager';
import { SceneManager } from './SceneManager';
import { SelectServerScene } from './SelectServerScene';

const TIMEOUT = 4000;
/** Who comes back after so many days is reported to the host. */
const LONG_AWAY = 6 * DAY;

type Answer = (text: string | object) => void;

interface OperatorTalk {
  getBGDataRequest(): void;
  onRequestBGData(second: boolean, answer?: Answer): Promise<void>;
  onGetData(answer: string | object): void;
  onLatelyList(text: string, failed?: boolean): void;
  onCopyRightCallBack(text: string): void;
  getLoginTime(text: string): void;
}

/** The super-member entry for the player's channel. */
export function superVipFor(entries: unknown): SuperVipSetting | undefined {
  if (!Array.isArray(entries)) return undefined;
  return (entries as SuperVipSetting[]).find(entry => Number(entry?.channel) === Number(js_gameVars.channel));
}

/** An address of the operator's service about the account's logins. */
const accountService = (address: string | undefined, type: string): string => {
  const { APIlocation = '', platform = '', username = '' } = js_gameVars;
  const query = new URLSearchParams({ type, platform, loginname: username, v: String(Math.floor(clock.wall)) });
  return `${address || `${APIlocation}pelnapi/query_loginname.php`}?${query}`;
};

/** What the shell asks the operator before the player chooses a zone: zones, recent logins, licence. */
export const TalkToPhp: OperatorTalk = {
  /** Asks the first root for the zone list, and the second one when that fails or takes too long. */
  getBGDataRequest(): void {
    let late = false;
    const timer = clock.after(TIMEOUT, () => {
      late = true;
      console.log('==》TIME_OUT');
      void TalkToPhp.onRequestBGData(true);
    });
    void TalkToPhp.onRequestBGData(false, text => {
      clock.cancel(timer);
      if (late) return;
      if (text) TalkToPhp.onGetData(text);
      else void TalkToPhp.onRequestBGData(true);
    });
  },

  async onRequestBGData(second: boolean, answer: Answer = TalkToPhp.onGetData): Promise<void> {
    console.log('==》', second ? 'RB' : 'RA');
    if (second && js_gameVars.APIlocationB) js_gameVars.APIlocation = js_gameVars.APIlocationB;
    const file = await readList();
    if (!file.ok) console.warn('zone list:', file.error);
    answer(file.ok ? file.data : '');
  },

  /** Reads the zone list, then asks where the account has played. */
  onGetData(answer: string | object): void {
    const list = typeof answer === 'string' ? readObject(answer) : (answer as Record<string, unknown>);
    if (!list) {
      if (answer) console.error('the zone list is no JSON object:', String(answer).slice(0, 200));
      return fileLost(getData);
    }
    const texts = ['title', 'domain', 'resver', 'g_EnterGameBG', 'g_LoadingBG', 'g_TargetUrl', 'g_RoleResIds'] as const;
    for (const name of texts) shell[name] = textOf(list[name]);
    shell.refer = zoneFrom(list.refer) ?? shell.refer;
    shell.wxgsServer = zoneFrom(list.wxgsServer) ?? shell.wxgsServer;
    shell.random_refer = zonesFrom(list.random_refer);
    shell.servers = zonesFrom(list.servers);
    shell.serverGroup = Array.isArray(list.serverGroup) ? (list.serverGroup as ZoneGroup[]).filter(group => group?.tag !== undefined) : [];
    shell.notices = Array.isArray(list.notices) ? (list.notices as OperatorNotice[]).filter(notice => notice?.title !== undefined) : [];
    shell.autoServer = Number(list.autoServer) || 0;
    shell.autoIsNew = Number(list.autoIsNew) || 0;
    shell.isInWhiteList = !!list.isInWhiteList;
    shell.isIOSbuild = !!list.isIOSbuild;
    shell.rechargeData = (list.rechargeData as typeof shell.rechargeData) ?? undefined;
    shell.superVipSetting = superVipFor(list.customerVip);
    js_gameVars.resver = shell.resver;
    void askRecentLogins();
  },

  /** The zones on which the account has played, the latest first. `failed`: nothing is known of it. */
  onLatelyList(text: string, failed = false): void {
    const answer = text ? readJson(text) : [];
    const unreadable = failed || !Array.isArray(answer);
    const entries = unreadable ? [] : (answer as unknown[]);
    if (entries.length === 0 && !unreadable && entersByItself()) {
      shell.curAutoSrEnter = true;
      shell.lastLoginList = [];
      return EnterGameInstance.Instance.enterGame(shell.refer);
    }
    shell.oldPlayerRefer = false; // that was another account
    const zones = entries.map(recentZone).filter(zone => zone !== null);
    shell.lastLoginList = zones;
    shell.isCreateRole = entries.some(entry => (entry as { role?: unknown })?.role === 1);
    agreedBefore(zones.length > 0);
    console.log('isCreateRole ', shell.isCreateRole, 'historyNum ', zones.length, 'statusNum ', js_gameVars.hwShowProtect);
    drawRecommended();
    void askLastLogin();
    if (js_gameVars.localNoRequired) SceneManager.Instance.changeScene(SelectServerScene);
    else void zoneFile(`versionInfo_${js_gameVars.channel}`).then(licence => TalkToPhp.onCopyRightCallBack(licence.ok ? licence.data : ''));
  },

  /** The licence of the game; a record without a holder says nothing. */
  onCopyRightCallBack(text: string): void {
    const { zz, cb, age } = readObject(text) ?? {};
    const holder = textOf(zz);
    if (holder.length > 1) js_gameVars.banHao = licenceLine(holder, textOf(cb), textOf(age));
    SceneManager.Instance.changeScene(SelectServerScene);
  },

  /** When the account played last. Who was away for long is led to the recommended zone. */
  getLoginTime(text: string): void {
    if (js_gameVars.WXGS) return;
    const { newDay, oldTime } = readObject(text) ?? {};
    if (!oldTime) return;
    const away = Math.floor(clock.wall / 1000) - Number(oldTime);
    if (newDay && away > Number(newDay) * DAY && !js_gameVars.debug && shell.refer.zara_id) {
      shell.oldPlayerRefer = true;
      const { _curSence } = SceneManager.Instance;
      // A late answer takes nothing away: no zone that is being entered, no open list, no tick.
      if (_curSence instanceof SelectServerScene && !EnterGameInstance.Instance.entering) _curSence.showZone();
    }
    if (away > LONG_AWAY) QFPlatformManager.Instance.dataReport(100, { subTime: away });
  },
};

const MINI_TRIES = 4;
let attempts = 0;

/** The zone list through the request of a mini-game host. */
export function miniRequestSInfo(): void {
  const { APIlocation, platform, isMY } = js_gameVars;
  attempts++;
  const header = { 'content-type': 'application/json' };
  const request = offered('request', hostApi());
  const failed = () => {
    console.log('getDataMini fail');
    if (attempts < MINI_TRIES) return miniRequestSInfo();
    fileLost(() => {
      attempts = 0;
      miniRequestSInfo();
    });
  };
  if (!request) return failed();
  request({
    url: `${APIlocation}new_server/${platform}/list_${platform}.txt?v=${Math.floor(clock.wall)}`,
    method: 'GET',
    data: {},
    [isMY ? 'headers' : 'header']: header,
    success: (answer: { data: string | object }) => TalkToPhp.onGetData(answer.data),
    fail: failed,
  });
}

/** Begins the road through the zone list. */
export function getData(): void {
  TalkToPhp.getBGDataRequest();
}

/** The same, through the host where it asks for files itself. */
export function readZones(): void {
  const { isWX, isQQ, isTT, isMY } = js_gameVars;
  if (isWX || isQQ || isTT || isMY) miniRequestSInfo();
  else getData();
}

/** Reads anew how the zones are that the start button and the line below it enter. The player goes on meanwhile: the choice stays as it is. */
export async function readStates(): Promise<void> {
  const [list, lately] = await Promise.all([readList(), readLately()]);
  const recent = lately.ok && readJson(lately.data);
  const now = list.ok && readObject(list.data);
  const refer = now && zoneFrom(now.refer);
  if (refer) Object.assign(shell, { refer, title: textOf(now.title), domain: textOf(now.domain) });
  if (Array.isArray(recent)) shell.lastLoginList = recent.map(recentZone).filter(zone => zone !== null);
}

const readList = () => zoneFile(js_gameVars.txt ? `list_en_${js_gameVars.platform}` : `list_${js_gameVars.platform}`);
const readLately = () => load(accountService(js_gameVars.latelyListUrl, 'lately'), 'text');

async function askRecentLogins(): Promise<void> {
  const answer = await readLately();
  if (!answer.ok) console.warn('recent logins:', answer.error);
  TalkToPhp.onLatelyList(answer.ok ? answer.data : '', !answer.ok);
}

async function askLastLogin(): Promise<void> {
  const answer = await load(accountService(js_gameVars.loginTimeUrl, 'last'), 'text');
  if (answer.ok) TalkToPhp.getLoginTime(answer.data);
}

/** A new account goes straight to the recommended zone, unless it has come back from one to choose another. */
function entersByItself(): boolean {
  if (shell.isCreateRoleScene) return false;
  const { isChild, debug, zaraType, username, WXGS } = js_gameVars;
  const { cdn_version, zara_id, show_state } = shell.refer;
  if (isChild || debug || Number(zaraType) !== 3 || !cdn_version || !zara_id || show_state === 4) return false;
  return !isMiniGame() || (!!username && !WXGS);
}

/** An entry is a zone array, or a record with the zone and whether the account has a role there. */
export const recentZone = (entry: unknown): NServerData | null =>
  zoneFrom(typeof entry === 'object' && entry !== null && 'role' in entry ? (entry as { server?: unknown }).server : entry);

/** Who has played before has agreed before. */
function agreedBefore(hasPlayed: boolean): void {
  if (shell.hasAnsweredTerms) return;
  const { isVIVO, isOPPO, isRONGYAO, noBaseLastSet } = js_gameVars;
  const asksAnew = isVIVO || isOPPO || isRONGYAO || noBaseLastSet;
  if (!asksAnew && hasPlayed && js_gameVars.hwShowProtect === '1') js_gameVars.hwShowProtect = '2';
  if (Number(js_gameVars.onlineCheck) === CheckType.login_uncheck) js_gameVars.hwShowProtect = hasPlayed ? '2' : '1';
}

function drawRecommended(): void {
  const { autoServer, autoIsNew, isIOSbuild, isCreateRole, random_refer } = shell;
  if (autoServer !== 1 || autoIsNew !== 1 || isIOSbuild || isCreateRole || random_refer.length === 0) return;
  const index = Math.floor(Math.random() * random_refer.length);
  console.log('zeng use random_refer ', index);
  shell.refer = random_refer[index]!;
}

const licenceLine = (holder: string, publisher: string, age: string): string =>
  `适龄提示：${age || 16}周岁以上 游戏著作权人：${holder}${publisher ? ` 出版单位：${publisher}` : ''}`;
