import { gd } from '../core/live';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';

declare module '../data/gd' {
  interface Gd {
    zhanqi: ZhanqiData;
  }
}

/** The war flag. */
export class ZhanqiData extends DataBase {
  override readonly news = ['banner'] as const;

  zhanqiLevel = 0; // stars of the present stage
  zhanqiRank = 0; // stage

  setZhanqiData({ rank, level }: In<315002>): void {
    Object.assign(this, { zhanqiRank: rank, zhanqiLevel: level });
    gd.angler.checkWarflagHit();
    this.tell('banner');
  }
}
