import type { In } from '../net/records';
import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    cure: CureData;
  }
}

/** Quick cures by the healer. */
export class CureData extends DataBase {
  override readonly news = ['cooldown', 'counts'] as const;

  quickcurebol = false; // a quick cure costs something
  curetimes = 0; // quick cures so far, which raise the price
  /** When the free cure can be had again, in seconds of server time. */
  readyAt = 0;

  setReadyTime(time: In<344001>): void {
    this.readyAt = time;
    this.tell('cooldown');
  }
  setQuickCures({ quickcurebol, curetimes }: In<344003>): void {
    Object.assign(this, { quickcurebol, curetimes });
    this.tell('counts');
  }
}
