import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    serv: ServerData;
  }
}

/** The server's clock and calendar as the client knows them, and the state of the connection. */
export class ServerData extends DataBase {
  reconnecting = false;
  /** The game was entered: the role's base information has arrived once. */
  enterComp = false;
  loginName = '';
  /** Server time minus the engine's timer, in milliseconds. */
  servertime = 0;
  /** Start of the current server day; 0 until the calendar is known. */
  curZeroTime = 0;
  /** 1 Monday to 7 Sunday. */
  curWeekDay = 0;
  openDay = 0;
  createDay = 0;
  hefu = false;
  hefuDay = 0;
  hefuCount = 0;
  openTime = 0;
  hefuTime = 0;
}
