import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';

declare module '../data/gd' {
  interface Gd {
    niepan: NiepanData;
  }
}

/** The levels of nirvana have changed. */
const CHANGED = 576;

/** The nirvana level of each slot. */
export class NiepanData extends DataBase {
  NiePanDic: Record<number, { level: number }> = {};
  /** The same of the player who is looked at. */
  otherNiePanDic: Record<number, { level: number }> = {};

  setNiePanInfo(list: In<95002>): void {
    this.NiePanDic = Object.fromEntries(present(list).map(one => [one.index, one]));
    this.sendNotif(CHANGED);
  }
  setNiepanChangeInfo(entry: In<95003>): void {
    this.NiePanDic[entry.index] = entry;
    this.sendNotif(CHANGED);
  }
}
