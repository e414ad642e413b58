import { gd } from '../core/live';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';

declare module '../data/gd' {
  interface Gd {
    hunqi: HunQiData;
  }
}

/** The active pieces of the soul vessels. */
export class HunQiData extends DataBase {
  override readonly news = ['pieces'] as const;

  info: number[] = []; // pieces that are open

  setInfo(pieces: In<13043>): void {
    this.info = present(pieces);
    gd.angler.checkHunQiHint();
    this.tell('pieces');
  }
}
