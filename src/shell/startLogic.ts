import { bridge } from '../core/bridge';
import { callPage, reloadPage } from '../core/host';
import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';
import { ConnectLoadingScene } from './ConnectLoadingScene';
import { EnterGameInstance } from './EnterGameInstance';
import { MainLoadingScene } from './MainLoadingScene';
import { mirrorSettings } from './mirrorSettings';
import { NServerData } from './NServerData';
import { shell } from './namespace';
import { SceneManager } from './SceneManager';
import { LoginScene, WaitLoginScene } from './scenes';
import { getData, readZones } from './TalkToPhp';

const SEPARATOR = '___';

/** The zone that the page itself names; none when a part of it is missing. */
function zoneOfPage(): NServerData | null {
  const { serverid, sNum, serverHost, serverPort, cdn_version = '' } = js_gameVars;
  if (!serverid || !sNum || !serverHost || !serverPort) return null;
  return Object.assign(new NServerData(), {
    zara_name: serverHost,
    zara_id: serverid,
    gamePort: Number(serverPort),
    sNum,
    cdn_version,
  });
}

/** The app tells account and token as one text; an empty one says nothing. The token may hold the separator too. */
function loggedIn(text: string): void {
  if (!text) return;
  const [username = '', ...token] = text.split(SEPARATOR);
  const another = username !== js_gameVars.username;
  Object.assign(js_gameVars, { username, token: token.join(SEPARATOR) });
  const { _curSence } = SceneManager.Instance;
  if (_curSence && !(_curSence instanceof MainLoadingScene)) {
    EnterGameInstance.Instance.leave(); // the zone knows another login
    getData();
  } else if (another) reloadPage();
  else mirrorSettings(); // the game sends the new token with its next login
}

/** Decides how the player reaches a zone. */
export function startQFLogic(): void {
  globalThis.document?.getElementById('h5-loading-page-lay')?.remove();
  const { zaraType, username, platform, serverid, isWX, isQQ, isTT, isMY, debug, showLogin, waitname, isAdroid } = js_gameVars;
  const scenes = SceneManager.Instance;
  const zone = Number(zaraType) === 3 ? zoneOfPage() : null;
  if (Number(zaraType) === 4) {
    callPage('pushServerInfo', username, platform, serverid);
    scenes.changeScene(ConnectLoadingScene);
  } else if (zone) {
    js_gameVars.resver = shell.resver = `?v=${Math.floor(clock.wall)}`;
    EnterGameInstance.Instance.enterGame(zone);
  } else if (isWX || isQQ || isTT || isMY || username || (!debug && !showLogin)) readZones();
  else if (waitname) {
    if (isAdroid) bridge.on('2002', loggedIn);
    scenes.changeScene(WaitLoginScene);
  } else scenes.changeScene(LoginScene);
}

/** Starts as soon as the first scene can be shown and the page knows account and address; the page may call it again. */
export function tryStartQFLogic(): void {
  const { username, ip } = js_gameVars;
  console.log(shell.canStartScene, username, ip);
  if (shell.canStartScene && username !== undefined && ip !== undefined) startQFLogic();
}
