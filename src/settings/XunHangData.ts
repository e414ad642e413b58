import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    xunhang: XunHangData;
  }
}

/** The automatic cruise over the chosen maps. */
export class XunHangData extends DataBase {
  state = 0; // 0 not bought, 1 not cruising, 2 cruising
  highstate = 0;
  mapSetNum = 3;
  setlist: Record<number, number> = {}; // slot -> map id
  index = 0;
  autoRelive = false;
  autoAttack = false;
  autoStart = false;
  findMonster = false;
  autoCall = false;
  setMin = 0;
  setRand = 0;
  autoBuy = true;
  inMapTime = 0;
  next_go = false;
  relive_go = false;
  firstOpen = true;
  sleepState = 0;
  mapList: number[] = [];
  isCanXH: Record<number, boolean> = {};
  needTime?: number;
  autoStartTime?: number;

  /** Ends the cruise: the next one starts at the first map. */
  endXunHang(): void {
    if (this.state === 0) return;
    this.state = 1;
    this.index = 0;
    this.sendNotif(987);
  }
}
