import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';

declare module '../data/gd' {
  interface Gd {
    niepan: NiepanData;
  }
}

const bySlot = <Entry extends { index: number }>(list: readonly (Entry | null)[]): Record<number, Entry> =>
  Object.fromEntries(present(list).map(one => [one.index, one]));

/** The nirvana level of each slot. */
export class NiepanData extends DataBase {
  override readonly news = ['changed'] as const;

  NiePanDic: Record<number, { level: number }> = {}; // by slot
  /** The same of the player who is looked at. */
  otherNiePanDic: Record<number, { level: number }> = {};

  setNiePanInfo(list: In<95002>): void {
    this.NiePanDic = bySlot(list);
    this.tell('changed');
  }
  setOther(list: In<6011>['niepanList']): void {
    this.otherNiePanDic = bySlot(list);
  }
  setNiepanChangeInfo(entry: In<95003>): void {
    this.NiePanDic[entry.index] = entry;
    this.tell('changed');
  }
}
