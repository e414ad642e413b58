import { isMiniGame } from '../core/host';
import { js_gameVars } from '../core/settings';
import { Connection2 } from '../net/Connection2';
import { checkVersionZFB } from './deviceCache';
import { miniGameShowLoading } from './miniGame';
import { mirrorSettings } from './mirrorSettings';
import type { NServerData } from './NServerData';
import { shell } from './namespace';
import { ZaraMessageHandler } from './ZaraMessageHandler';

/** The socket of a zone listens this far above the game port that the operator lists. */
const SOCKET_PORT = 8000;

/** Where the socket of a zone is: its own host, or the login relay that leads there. */
export function zoneAddress(zone: NServerData): string {
  const { zaraTest, isTxdt, forwardWs, ssl } = js_gameVars;
  const ownHost = zaraTest || !shell.domain;
  const host = ownHost ? zone.zara_name : `${isTxdt ? 's' : shell.title || 's'}${zone.sNum}-${shell.domain}`;
  const port = zone.gamePort + SOCKET_PORT;
  if (!ssl) return `ws://${host}:${port}`;
  return forwardWs && !ownHost ? `${shell.wxSocketConnect}?ip=${host}&port=${port}` : `wss://${host}:${port}`;
}

/** Takes the player into one zone. */
export class EnterGameInstance {
  static readonly Instance = new EnterGameInstance();

  mServerInfo: NServerData | null = null;
  readonly connection = new Connection2(ZaraMessageHandler.Instance);
  /** The socket address of the zone; the game connects there too. */
  address = '';
  /** What a player gets to see who has chosen a closed zone. */
  closed = (): void => {};

  /** A zone has been chosen and not been left again. */
  get entering(): boolean {
    return this.mServerInfo !== null;
  }

  enterGame(zone: NServerData): void {
    if (js_gameVars.WXGS || js_gameVars.powerTRS) zone = shell.wxgsServer;
    if (!zone.zara_id) return console.log('serverInfo', zone);
    if (zone.show_state === 4 && !shell.isInWhiteList) return this.closed();
    this.take(zone);
  }

  /** Once more into a zone that was lost, where the list has it now. */
  again(lost: NServerData): void {
    const { refer, lastLoginList = [] } = shell;
    const zone = [refer, ...lastLoginList].find(({ zara_id }) => zara_id === lost.zara_id) ?? lost;
    // What a mini-game host keeps was made ready for this content when the zone was chosen.
    if (zone.cdn_version === lost.cdn_version) this.doConnect(zone);
    else this.take(zone);
  }

  private take(zone: NServerData): void {
    Object.assign(js_gameVars, { serverid: zone.zara_id, serverName: zone.zara_name });
    if (zone.cdn_version) js_gameVars.resVersion = zone.cdn_version;
    this.mServerInfo = zone;
    if (isMiniGame() && shell.wxFileUnitPath) void checkVersionZFB(zone).then(() => this.doConnect(zone));
    else this.doConnect(zone);
  }

  doConnect(zone: NServerData): void {
    miniGameShowLoading('服务器连接中...');
    js_gameVars.qufunameshow = zone.zara_name;
    mirrorSettings();
    const address = zoneAddress(zone);
    const busy = this.connection.isOpen || this.connection.isConnecting;
    if (busy && address === this.address) return console.log('已有连接，勿重复');
    this.address = address;
    this.connection.connect(address);
  }

  /** Back to the choice of zones: the next one gets a connection of its own. */
  leave(): void {
    this.connection.close();
    this.mServerInfo = null;
  }
}
