import { gd } from '../core/live';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';

declare module '../data/gd' {
  interface Gd {
    huashen: HuashenData;
  }
}

/** The avatar: its level, 0 for none, and 1 while it is shown. */
export class HuashenData extends DataBase {
  override readonly news = ['aura'] as const;

  huashenId = 0; // row of `huashen`, 0 none yet
  huashenState = 0; // 1 while it shows

  setInfo({ level, state }: In<214002>): void {
    this.huashenId = level;
    this.huashenState = state;
    gd.angler.checkHSHint();
    this.tell('aura');
  }
}
